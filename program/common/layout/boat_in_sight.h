#pragma once

#include <QRect>
#include <vector>

namespace zarvo {
class Control;
class Program;
}  // namespace zarvo

namespace zarvo::common {

// Moves a panel or window off these places and, where there is room for both, off the boat.
void LeaveBoatInSight(const Program& p, Control& panel, const std::vector<QRect>& beside);
// What stands for long moves only then: else she would push it along as she sails.
bool CoversBoat(const Program& p, const Control& panel);

}  // namespace zarvo::common
