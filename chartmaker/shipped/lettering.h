// Keeps symbols, names and soundings from covering each other, at every zoom index of the ladder. What comes first
// has its way: the later things move aside, or leave the chart sooner as the range grows.
#pragma once

#include <array>
#include <unordered_map>

#include "chartmaker/shipped/seabed.h"
#include "symbols/fonts/chart_fonts.h"

namespace zarvo::chartmaker {

using enum symbols::ChartFontIndex;

constexpr int kLastSoundingZoom = kCoastStep + 1;

class Lettering {
public:
    Lettering(Chart& chart, LonLat centre);

    /// Keeps the place of a symbol free. Its box is in pixels from the position, y up.
    void Reserve(LonLat at, Zoom zoom, const Box& pixels);
    /// Centred on the position, or just above or below it.
    void AddName(LonLat at, const std::string& text, int font, Zoom zoom);
    /// Beside a symbol: a name and, below it in small letters, a remark. Either may be empty.
    void AddLabel(LonLat at, const std::string& name, const std::string& remark, Zoom zoom);
    /// Repeats a text over all cells of the ladder, so that every view shows it. Over-zoom would spread the
    /// texts too far apart, so there the symbol libraries' pattern of the same words joins them.
    void AddNotice(const std::string& text, const Seabed& seabed);
    /// Fills what is left, evenly at each zoom index.
    void AddSoundings(const Seabed& seabed, const Region& region);

private:
    double PixelSize(int zoom) const;
    Box BoxAt(XY at, int zoom, const Box& pixels) const;
    bool IsFree(XY at, int zoom, const Box& pixels) const;
    void Take(XY at, Zoom zoom, const Box& pixels);
    /// The largest zoom index up to which the box is free; below `zoom.min` when it never is.
    int FreeUpTo(XY at, Zoom zoom, const Box& pixels) const;
    /// The place just above or below a position where a text is free and crosses the least coast.
    XY FindRoom(XY near, int zoom, const Box& pixels, const Seabed& seabed) const;

    Chart& chart_;
    XY centre_;
    double finestPixel_;
    /// The boxes that are taken, in pixels, by zoom index and by the buckets that they touch.
    std::array<std::unordered_map<std::int64_t, std::vector<Box>>, kSeaStep + 1> taken_;
};

}  // namespace zarvo::chartmaker
