#include "engine/drawing/drawers/soundings.h"

#include <cmath>

namespace zarvo::engine {
namespace {

/// By `DepthUnit`.
constexpr double kUnitsPerMetre[] = {1, kFeetPerMetre, kFathomsPerMetre};
constexpr double kDeepestWithTenths = 30;

DepthUnit UnitOf(catalogue::Unit unit) {
    if (unit == catalogue::Unit::Feet) return DepthUnit::Feet;
    return unit == catalogue::Unit::Fathoms ? DepthUnit::Fathoms : DepthUnit::Metres;
}

void DrawSoundingText(Scene& scene, Pixel at, const SoundingText& text, Colour colour) {
    const std::string number = std::to_string(text.whole);
    const int length = static_cast<int>(number.size()), width = scene.Font(symbols::kNormalFont).width,
              height = scene.Font(symbols::kNormalFont).height;

    // A whole number is centred on its place; with tenths, the place lies between the two.
    const int left = text.tenths == 0 ? at.x - length * (width / 2 + 1) + 1 : at.x - length * width;
    const int base = text.tenths == 0 ? at.y + height / 2 : at.y;
    scene.WriteText({left, base - 1 - height}, number, symbols::kNormalFont, colour);
    if (text.tenths != 0)
        scene.WriteText({at.x, at.y - height + 5}, std::to_string(text.tenths), symbols::kSmallFont, colour);
    if (text.drying) scene.surface.Picture().FillRect({left, base + 1, width, 1}, colours::kBlack);
}

}  // namespace

SoundingText FormatSounding(double depth, DepthUnit stored, DepthUnit shown) {
    const double perMetre = kUnitsPerMetre[static_cast<int>(shown)];
    double value = std::abs(depth);
    if (stored != shown) value = value / kUnitsPerMetre[static_cast<int>(stored)] * perMetre;
    const auto thousandths = static_cast<std::uint64_t>(std::floor(value * 1000 + 0.5));
    return {static_cast<std::uint32_t>(thousandths / 1000),
            value > kDeepestWithTenths * perMetre ? 0 : static_cast<int>(thousandths % 1000 / 100), depth < 0};
}

void DrawSounding(Scene& scene, const FeatureRecord& sounding, Colour colour) {
    DrawSoundingText(scene, scene.transform.ToScreen(sounding.pixel),
                     FormatSounding(sounding.depth, UnitOf(sounding.depthUnit), scene.settings.depthUnit), colour);
}

}  // namespace zarvo::engine
