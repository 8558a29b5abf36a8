// The present room for panels and floating windows.
#pragma once

#include "program/model/common/placement.h"

namespace zarvo {
class Program;
}

namespace zarvo::common {

ChartArea ChartAreaOf(Program& p);
// A question must be seen whole, so in a normal window its room ends with the window.
ChartArea QuestionArea(Program& p);

}  // namespace zarvo::common
