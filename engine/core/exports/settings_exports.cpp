// The exports that change and report the view's display settings. Most changes stay with the view; the layer switches
// and the light sectors go on to its map, and so outlive it, and the depth unit goes to the whole engine.
#include <algorithm>

#include "engine/core/exports/frame.h"

using namespace zarvo::engine;
using zarvo::symbols::PaletteColour;

namespace {

struct PaletteWalk {
    WalkList<PaletteColour> colours;
};

enum class Reach { View, Placement, Map, Engine };

void PassOn(ChartView& view, Reach reach) {
    if (reach == Reach::Placement) view.SetDisplaySettings(DisplaySettings(view.Settings()));
    if (reach == Reach::Engine) Root().PropagateSettings(DisplaySettings(view.Settings()));
    if (reach != Reach::Map) return;
    view.Map().Settings().Assign(view.Settings());
    view.Map().ApplySettingsToViews();
}

/// Changes nothing and gives 0 unless the value is `valid`.
template <class Change>
int Set(bool valid, Change&& change, Reach reach = Reach::View) {
    return WithView([&](ChartView& view) {
        if (!valid) return KL_NOTHING;
        change(view.Settings());
        PassOn(view, reach);
        return KL_OK;
    });
}

template <class T, class Read>
int Get(T* out, Read&& read) {
    return WithView([&](ChartView& view) { return Put(out, read(view.Settings())); });
}

bool Within(int value, int first, int last) { return value >= first && value <= last; }

template <class Mode>
bool IsMode(int value, Mode last) {
    return Within(value, 0, static_cast<int>(last));
}

/// Palette indexes.
std::span<const int> PresetShades(int count) {
    static constexpr int kTwo[] = {20, 17}, kThree[] = {20, 18, 17};
    if (count == 2) return kTwo;
    if (count == 3) return kThree;
    return std::span(kDefaultShades).first(Within(count, 1, kMaxDepthShades) ? count : 0);
}

PaletteColour ToPalette(int red, int green, int blue) {
    return {static_cast<std::uint16_t>(red), static_cast<std::uint16_t>(green), static_cast<std::uint16_t>(blue)};
}

}  // namespace

// clang-format off
int klSetSafetyDepth(double depth) { return Set(true, [&](auto& s) { s.safetyDepth = depth; }); }
int klGetSafetyDepth(double* depth) { return Get(depth, [](auto& s) { return s.safetyDepth; }); }
int klSetSafetyDepthShading(int on) { return Set(Within(on, 0, 1), [&](auto& s) { s.safetyDepthOn = on; }); }
int klGetSafetyDepthShading(int* on) { return Get(on, [](auto& s) { return s.safetyDepthOn; }); }
int klSetDepthShadeCount(int count) { return Set(true, [&](auto& s) { s.SetDepthShades(PresetShades(count)); }); }
int klGetDepthShadeCount(int* count) { return Get(count, [](auto& s) { return s.DepthShadeCount(); }); }
int klGetDepthUnit(int* code) { return Get(code, [](auto& s) { return static_cast<int>(s.depthUnit) + 1; }); }
int klSetRotation(int degrees) { return Set(true, [&](auto& s) { s.rotation = degrees; }); }
int klGetRotation(int* degrees) { return Get(degrees, [](auto& s) { return s.rotation; }); }
int klSetOverZoom(int mode) { return Set(IsMode(mode, ZoomMode::LimitedOverZoom), [&](auto& s) { s.zoomMode = ZoomMode(mode); }); }
int klGetOverZoom(int* mode) { return Get(mode, [](auto& s) { return s.zoomMode; }); }
int klSetShowAllFeatures(int on) { return Set(Within(on, 0, 1), [&](auto& s) { s.showAllFeatures = on; }); }
int klGetShowAllFeatures(int* on) { return Get(on, [](auto& s) { return s.showAllFeatures; }); }
int klSetLightSectors(int on) { return Set(true, [&](auto& s) { s.lightSectors = on; }, Reach::Map); }
int klGetLayer(int position, int* on) { return Get(on, [&](auto& s) { return s.IsLayerOn(position); }); }
int klGetTopDownPictures(short* mode) { return Get(mode, [](auto& s) { return s.unitMode; }); }
int klSetLightsAsStars(int on) { return Set(true, [&](auto& s) { s.SetStarLight(static_cast<char>(on)); }); }
int klSetPresentation(int option) { return Set(true, [&](auto& s) { s.presentationOption = option; }); }
// clang-format on

int klSetDepthShadeColours(int count, const int* colours) {
    const bool usable = colours && Within(count, 1, kMaxDepthShades);
    return Set(true, [&](auto& s) { s.SetDepthShades({colours, static_cast<std::size_t>(usable ? count : 0)}); });
}

int klSetDepthUnit(int code) {
    constexpr int kFeetCode = 3, kFathomsCode = 4;
    const DepthUnit unit = code == kFeetCode      ? DepthUnit::Feet
                           : code == kFathomsCode ? DepthUnit::Fathoms
                                                  : DepthUnit::Metres;
    const auto change = [&](DisplaySettings& s) { s.depthUnit = unit; };
    return Set(Within(code, 0, kFathomsCode), change, Reach::Engine);
}

int klSetCellBoundaries(int mode) {
    return Set(true, [&](auto& s) {
        s.chartBoundaries = IsMode(mode, Boundaries::AllAgain) ? static_cast<Boundaries>(mode) : Boundaries::All;
    });
}

int klGetCellBoundaries(int* mode) {
    return Get(mode,
               [](auto& s) { return s.chartBoundaries == Boundaries::AllAgain ? Boundaries::All : s.chartBoundaries; });
}

int klGetLightSectors(int* on) {
    return WithView([&](ChartView& view) {
        Put(on, view.Settings().lightSectors == 1);
        return Within(view.Settings().lightSectors, 0, 1);
    });
}

int klSetLayer(int position, int on) {
    const auto change = [&](DisplaySettings& s) { s.SetLayer(position, on == 1); };
    return Set(Within(position, 0, kLayerSwitchCount - 1), change, Reach::Map);
}

int klSetAllLayers(int on) {
    const auto change = [&](DisplaySettings& s) {
        s.SetAllLayers(on == 1);
        s.lightSectors = on == 1;
    };
    return Set(true, change, Reach::Map);
}

int klSetTopDownPictures(short mode) {
    const auto change = [&](DisplaySettings& s) {
        if (IsMode(mode, UnitMode::PicturesUnderDeepWater)) s.unitMode = static_cast<UnitMode>(mode);
    };
    return Set(true, change, Reach::Placement);
}

int klSetPictureBlending(int on, double weight) {
    const auto change = [&](DisplaySettings& s) {
        s.pictureOverlay = static_cast<std::uint8_t>(on);
        s.pictureWeight = static_cast<float>(weight);
    };
    return Set(true, change, Reach::Placement);
}

int klGetPictureBlending(unsigned char* on, double* weight) {
    return WithView([&](ChartView& view) {
        Put(on, view.Settings().pictureOverlay);
        return Put(weight, view.Settings().pictureWeight);
    });
}

int klGetPresentation(int* option) {
    return WithView([&](ChartView& view) { return option ? Put(option, view.Settings().presentationOption) : 0; });
}

int klSetPalette(const klColour* colours, int count) {
    return Set(true, [&](DisplaySettings& s) {
        std::vector<PaletteColour> palette;
        for (int i = 0; colours && i < std::min(count, KL_PALETTE_SIZE + 1); ++i)
            palette.push_back({colours[i].red, colours[i].green, colours[i].blue});
        s.SetPalette(palette);
    });
}

int klGetPalette(int* count, klColour* colours) {
    return WithView([&](ChartView& view) {
        const std::vector<PaletteColour> palette = view.Settings().GetPalette();
        for (std::size_t i = 0; colours && i < palette.size(); ++i)
            colours[i] = {palette[i].red, palette[i].green, palette[i].blue};
        return Put(count, palette.size());
    });
}

int klSetPaletteColour(int index, int red, int green, int blue) {
    return Set(Within(index, 0, KL_PALETTE_SIZE - 1), [&](DisplaySettings& s) {
        std::vector<PaletteColour> palette = s.GetPalette();
        palette[index] = ToPalette(red, green, blue);
        s.SetPalette(palette);
    });
}

int klNextPaletteColour(int first, int* count, int* red, int* green, int* blue) {
    return WithView([&](ChartView& view) -> int {
        WalkList<PaletteColour>& colours = Root().Store<PaletteWalk>().colours;
        if (first) {
            colours.Refill() = view.Settings().GetPalette();
            Put(count, colours.Count());
        }
        const PaletteColour* colour = colours.Step(first != 0);
        if (!colour) return KL_NOTHING;
        Put(red, colour->red);
        Put(green, colour->green);
        return Put(blue, colour->blue);
    });
}
