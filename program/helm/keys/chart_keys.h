// The shortcuts that work on the chart: at the pointer, along the route, and panning.
#pragma once

#include <QPoint>

namespace zarvo {
class Program;
}

namespace zarvo::helm {

// These do nothing at the pointer while it is not on the chart.
void CentreOnPointer(Program& p);
void GoToPointer(Program& p);
void MoveBoatToPointer(Program& p);
void NewMarkAtPointer(Program& p);
void NewMarkAtTypedPosition(Program& p);

// These do nothing for a number that is no point of the route.
void SteerToRoutePoint(Program& p, int number);
void LookAtRoutePoint(Program& p, int number);

// One step, and no more than ten steps a second while the key repeats.
void PanByKey(Program& p, QPoint direction);

}  // namespace zarvo::helm
