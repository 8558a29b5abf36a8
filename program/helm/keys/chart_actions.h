// What keys do on the chart: at the pointer, along the route, and panning.
#pragma once

#include <QPoint>
#include <optional>

namespace zarvo {
class Program;
}

namespace zarvo::helm {

inline constexpr int kKeyPanPixels = 80;

// The pixel of the chart picture under the pointer.
std::optional<QPoint> PointerOnChart(const Program& p);

// These do nothing at the pointer while it is not on the chart.
void CentreOnPointer(Program& p);
void GoToPointer(Program& p);
void MoveBoatToPointer(Program& p);
void NewMarkAtPointer(Program& p);
void NewMarkAtTypedPosition(Program& p);

// Nothing for a number that is no point of the route.
void SteerToRoutePoint(Program& p, int number);

void LookAtFirstRoutePoint(Program& p);
void LookAtPreviousRoutePoint(Program& p);
void LookAtNextRoutePoint(Program& p);
void LookAtLastRoutePoint(Program& p);

// One step, and no more than ten steps a second while the key repeats.
void PanByKey(Program& p, QPoint direction);

}  // namespace zarvo::helm
