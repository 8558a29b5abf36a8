// The small value types that every layer shares.
#pragma once

#include <QRgb>
#include <QString>
#include <cstdint>

namespace zarvo {

enum class Language { Norwegian = 0, English = 1 };

Language GetLanguage();
/// Between the `Application` and the `Program`, whose controls read their captions once.
void SetLanguage(Language language);

/// The text in the program's language. `meaning` tells it from the same English one that is translated otherwise.
QString tr(const char* text, const char* meaning = nullptr);

/// Millionths of a degree; east and north are positive.
using Micro = std::int32_t;
constexpr double kMicroPerDegree = 1'000'000.0;
constexpr double ToDegrees(Micro value) { return value / kMicroPerDegree; }
/// Rounds halves to even.
Micro ToMicro(double degrees);

struct Position {
    Micro lon = 0;
    Micro lat = 0;
    bool operator==(const Position&) const = default;
};

/// 0xRRGGBB; the top byte is ignored.
using Colour = QRgb;
constexpr Colour Rgb(int red, int green, int blue) {
    return Colour((red & 255) << 16 | (green & 255) << 8 | (blue & 255));
}
/// Files keep colours as 0x00BBGGRR. The conversion is its own inverse.
constexpr Colour SwapRedBlue(std::uint32_t value) { return Rgb(int(value), int(value >> 8), int(value >> 16)); }

namespace colours {
constexpr Colour kBlack = 0x000000, kWhite = 0xFFFFFF, kRed = 0xFF0000, kGreen = 0x00FF00, kBlue = 0x0000FF,
                 kYellow = 0xFFFF00, kMagenta = 0xFF00FF, kCyan = 0x00FFFF, kNavy = 0x000080, kDarkRed = 0xC00000,
                 kDarkGreen = 0x008000, kGrey = 0x808080, kSilver = 0xC0C0C0, kLightGrey = 0xE0E0E0, kOrange = 0xFF8000,
                 kPurple = 0x800080;
/// The grounds of what is pointed at, focused or chosen.
constexpr Colour kLightYellow = 0xFFFFC0, kMarkerYellow = 0xFFFF80, kLightOrange = 0xFFC080;
}  // namespace colours

/// Stored window places are in twips.
constexpr int kTwipsPerPixel = 15;

}  // namespace zarvo
