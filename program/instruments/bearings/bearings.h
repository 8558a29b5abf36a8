// The bearing tool. Its points form one chain of legs, or pairs (cross bearings): 0-1, 2-3 and 4-5.
#pragma once

#include "program/chart/chart.h"
#include "program/instruments/instruments.h"
#include "program/program.h"

namespace zarvo::instruments {

inline QPoint PixelOf(const Program& p, int point) {
    return chart::PositionToPixel(p, p.instruments.bearingPoints.at(point));
}
// What the label of the leg to this point says.
QString LegText(const Program& p, int end);
void ReverseBearings(Program& p);

void ConnectBearingsPanel(Program& p);
void ConnectBearingSpeed(Program& p);
void ConnectBearingWindow(Program& p);

}  // namespace zarvo::instruments
