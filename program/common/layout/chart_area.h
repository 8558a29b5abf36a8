// The present room for panels and floating windows.
#pragma once

#include "program/model/common/placement.h"

namespace zarvo {
class Control;
class Program;
}  // namespace zarvo

namespace zarvo::common {

ChartArea ChartAreaOf(const Program& p);
// A question must be seen whole, so in a normal window its room ends with the window.
ChartArea QuestionArea(const Program& p);
// Whether an open panel covers some of it. A control that would be cut in two is better left out.
bool IsUnderPanel(const Program& p, const Control& control);

}  // namespace zarvo::common
