#include "engine/query/symbol_pictures.h"

#include "engine/core/errors.h"
#include "engine/drawing/drawers/point_layer.h"
#include "engine/drawing/raster/line_pen.h"

namespace zarvo::engine {
namespace {

using symbols::LineRuleResult;

constexpr int kLineMargin = 20;
constexpr int kTickSpacing = 10, kTickLength = 5;
/// Routes have their lines only from this zoom index up.
constexpr int kRouteZoom = 4;
constexpr std::uint32_t kTickedDashes[] = {5, 5};

/// Draws one picture. Rows count from the top.
class SymbolPainter {
public:
    SymbolPainter(const ChartView& view, int size)
        : settings_(view.Settings()),
          zoom_(view.ShownRecord().zoomIndex),
          size_(size),
          transparent_(settings_.GetTransparentColour()),
          rules_(settings_.GetLibraryHandle()),
          surface_(size, size) {
        Fill(transparent_);
    }

    OwnBitmap MakePointSymbolPicture(std::span<const PickedFeature> group) {
        for (const PickedFeature& feature : group.first(std::min(group.size(), kLargestGroup))) {
            rules_.FillRuleAttributeGroups(feature.Record());
            if (const std::optional<PointRule> rule = rules_.Point(group.front().GetClassCode(), zoom_))
                Place(settings_.GetLibraryHandle().Bitmap(rule->symbol.bitmap),
                      {-rule->symbol.anchorX, -rule->symbol.anchorY});
        }
        return Finished({});
    }

    OwnBitmap MakeLineSymbolPicture(const PickedFeature& feature) {
        rules_.FillRuleAttributeGroups(feature.Record());
        const LineRules rules =
            rules_.Line(feature.GetClassCode() == cls::RCRTCL ? kRouteZoom : zoom_, settings_.presentationOption);
        int widths = 0;
        for (const LineRuleResult& line : rules.Lines()) widths += line.width;
        const int row = size_ / 2 - widths / 2 + 1, end = size_ - kLineMargin;
        for (const LineRuleResult& line : rules.Lines()) {
            DrawPath(std::array{QPoint(kLineMargin, row), QPoint(end, row)}, line);
            for (int x = kLineMargin + 2; KindOf(line) == PenKind::Ticked && x < end; x += kTickSpacing)
                DrawTick({x, row - 2}, Qt::Vertical, line);
        }
        if (rules.symbols)
            for (const LineSymbol& symbol : rules_.SymbolsOfLine(zoom_, settings_.presentationOption))
                Place(symbol.bitmap, symbol.offset);
        return Finished({});
    }

    /// A plain fill does not show inside an outline, but for a bridge's.
    OwnBitmap MakeAreaSymbolPicture(const PickedFeature& feature) {
        rules_.FillRuleAttributeGroups(feature.Record());
        const std::optional<AreaRule> rule = rules_.Area();
        if (!rule) return Finished({});
        const symbols::AreaRuleResult& area = rule->area;
        OwnBitmap layers;
        int layerCount = 0;
        for (const int number : std::span(area.patterns, area.fill ? area.patternCount : 0)) {
            const symbols::SymbolBitmap* pattern = settings_.GetLibraryHandle().Bitmap(number);
            if (pattern) OverlayBitmaps(layers, *pattern, transparent_);
            layerCount += pattern != nullptr;
        }
        if (area.outline) {
            if (layerCount >= symbols::kMaxAreaPatterns)
                throw PelagrimException(9900, "Fatal Error - The number of defined Patterns is Insufficient");
            if (feature.GetClassCode() == cls::BRIDGE) Fill(area.colour.Argb());
            DrawBorder(rule->outline);
        } else if (area.fill && area.patternCount == 0) {
            Fill(feature.GetClassCode() == cls::DEPARE ? kOpaqueByte | colours::kWhite : area.colour.Argb());
        }
        return Finished(std::move(layers));
    }

private:
    static PenKind KindOf(const LineRuleResult& line) { return static_cast<PenKind>(line.pen.style); }

    void Fill(std::uint32_t colour) { surface_.FillArea(0, 0, size_, size_, colour); }

    void Place(const symbols::SymbolBitmap* bitmap, Pixel fromCentre) {
        if (bitmap)
            TransparentBlitToDC(surface_.Picture(), {size_ / 2 + fromCentre.x, size_ / 2 + fromCentre.y}, *bitmap,
                                transparent_);
    }

    /// A ticked line comes without its ticks.
    void DrawPath(std::span<const QPoint> path, LineRuleResult line) {
        if (KindOf(line) == PenKind::Wavy) {
            surface_.pen = {line.colour.Argb()};
            for (std::size_t i = 1; i < path.size(); ++i)
                surface_.DrawWave({path[i - 1].x(), size_ - 1 - path[i - 1].y()},
                                  {path[i].x(), size_ - 1 - path[i].y()});
            return;
        }
        if (KindOf(line) == PenKind::Ticked)
            line.pen = {static_cast<std::uint32_t>(PenKind::ShortDashes), std::size(kTickedDashes), kTickedDashes};
        DrawPenPolyline(surface_.Picture(), path, line);
    }

    void DrawTick(QPoint start, Qt::Orientation way, const LineRuleResult& line) {
        const QPoint length = way == Qt::Vertical ? QPoint(0, kTickLength) : QPoint(kTickLength, 0);
        DrawPenPolyline(surface_.Picture(), std::array{start, start + length}, {line.colour, line.width, {}});
    }

    void DrawBorder(const LineRuleResult& line) {
        const bool ticked = KindOf(line) == PenKind::Ticked, wavy = KindOf(line) == PenKind::Wavy;
        const int near = ticked || wavy ? 3 : 1, far = size_ - (ticked ? 3 : wavy ? 4 : 2);
        DrawPath(std::array<QPoint, 5>{{{near, near}, {far, near}, {far, far}, {near, far}, {near, near}}}, line);
        for (int along = 5; ticked && along < far; along += kTickSpacing) {
            const int back = size_ - 1 - along;
            DrawTick({along, 1}, Qt::Vertical, line);
            DrawTick({back, size_ - kTickLength}, Qt::Vertical, line);
            DrawTick({size_ - kTickLength, along}, Qt::Horizontal, line);
            DrawTick({1, back}, Qt::Horizontal, line);
        }
    }

    /// What was drawn, over `under`.
    OwnBitmap Finished(OwnBitmap under) {
        OverlayBitmaps(under, {size_, size_, surface_.Row(size_ - 1)}, transparent_);
        return under;
    }

    const DisplaySettings& settings_;
    int zoom_, size_;
    std::uint32_t transparent_;
    FeatureRules rules_;
    DrawSurface surface_;
};

}  // namespace

OwnBitmap MakeSymbolPicture(const ChartView& view, std::span<const PickedFeature> object, int size) {
    SymbolPainter painter(view, size);
    switch (object.front().GetGeometry()) {
        case layer::Points: return painter.MakePointSymbolPicture(object);
        case layer::Lines: return painter.MakeLineSymbolPicture(object.front());
        default: return painter.MakeAreaSymbolPicture(object.front());
    }
}

}  // namespace zarvo::engine
