// A position typed digit by digit: checking it, and filling its boxes from the other formats.
#pragma once

#include <QString>
#include <array>
#include <optional>
#include <vector>

#include "platform/core/types.h"

namespace zarvo::marks {

// The texts of the boxes: ddmmhh of the latitude, then dddmmhh of the longitude, where hh is
// hundredths of a minute, or seconds in the format that has them.
constexpr int kLatitudeDigits = 6;
constexpr int kPositionDigits = 13;
using PositionDigits = std::array<QString, kPositionDigits>;

// Positions in the form dddmm.mm and ddmm.mm.
Position PositionTextToMicro(const QString& lonText, const QString& latText, bool east, bool north);

enum class PositionFault { None, NotDigits, Minutes, NotValid };

struct TypedPosition {
    PositionFault fault = PositionFault::None;
    Position position;
    std::vector<int> faultyBoxes;
};
// An empty box, the position 0, 0 and one beyond the limits are `NotValid`. With a fault the position is 0, 0.
TypedPosition CheckTypedPosition(const PositionDigits& digits, bool south, bool west);
QString PositionFaultText(PositionFault fault);

// The hemispheres are left out.
PositionDigits DigitsOf(Position position);
// From the joined whole degrees and the decimals of a value, which may begin with a point or a comma. Nothing when
// there is anything else but digits.
std::optional<Micro> DecimalDegrees(const QString& whole, const QString& decimals);
// True for the empty text.
bool HasOnlyDigits(const QString& text);
// Nothing for 60 seconds or more.
std::optional<PositionDigits> DigitsFromSeconds(PositionDigits digits);

}  // namespace zarvo::marks
