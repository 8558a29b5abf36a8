// The arithmetic of true wind and of the velocity made good. Knots and degrees.
#pragma once

#include <span>

namespace zarvo::instruments {

struct TrueWindValue {
    int angle = 0;  // off the bow, -180 to 180; port is negative
    float speed = 0;
};
TrueWindValue TrueWindOf(int apparentAngle, float apparentSpeed, float boatSpeed);

struct VmgMeans {
    float recent = 0;  // of the newer half of the samples
    float earlier = 0;
};
// Puts the velocity made good along a bearing in front of the samples, whose oldest drops out.
VmgMeans AddVmgSample(std::span<float> samples, int course, double bearing, float speed);

}  // namespace zarvo::instruments
