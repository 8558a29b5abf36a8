// A mark's alarm radius as the editor shows and reads it. It is stored in nautical miles.
#pragma once

#include <QString>

namespace zarvo::marks {

// "0" for a unit that does not exist.
QString RadiusText(float radius, int unit);
// At most one nautical mile; 0 for a unit that does not exist.
float TypedRadius(const QString& typed, int unit);
bool IsRadiusCut(const QString& typed, int unit);
bool IsRadiusUnit(int unit);

}  // namespace zarvo::marks
