#include "engine/core/view/chart_view.h"

#include <algorithm>
#include <utility>

#include "engine/content/directory/ports_directory.h"
#include "engine/core/chart/chart_map.h"
#include "engine/core/chart_engine.h"
#include "engine/core/errors.h"
#include "engine/drawing/chart_painter.h"
#include "engine/query/words/vocabulary.h"

namespace zarvo::engine {
namespace {

struct DataLanguage {
    int number;
    Vocabulary::Language describer;
    directory::LanguageCode ports;
    const char* texts;
};
constexpr DataLanguage kEnglish{0, Vocabulary::English, directory::kEnglish, "EN"};
constexpr DataLanguage kDataLanguages[] = {
    {23, Vocabulary::English, directory::kEnglish, "ZH"},  {35, Vocabulary::French, directory::kFrench, "EN"},
    {39, Vocabulary::German, directory::kGerman, "EN"},    {55, Vocabulary::Italian, directory::kItalian, "IT"},
    {56, Vocabulary::English, directory::kEnglish, "JA"},  {93, Vocabulary::English, directory::kEnglish, "RU"},
    {109, Vocabulary::Spanish, directory::kSpanish, "EN"},
};

int LimitSide(int pixels) { return std::clamp(pixels, 0, kLargestScreenSide); }

}  // namespace

ChartView::ChartView(ChartMap& map, const DisplaySettings& settings, int width, int height)
    : map_(map), settings_(settings), width_(AlignToFour(LimitSide(width))), height_(LimitSide(height)) {
    ResetPixelOffsets();
    if (map_.IsChartPresent(MainFile)) InitialView();
}

ChartView::~ChartView() = default;

void ChartView::SetDisplaySettings(const DisplaySettings& settings) {
    settings_.Assign(settings);
    ++placement_;
}

bool ChartView::UseSymbolLibrary(const std::string& name) {
    const std::shared_ptr<SymbolLibrary> library = map_.Engine().LoadSymbolLibrary(name);
    if (library) settings_.ReloadLibrary(library, name);
    return library != nullptr;
}

void ChartView::SetDataLanguage(int number) {
    const auto* found = std::find_if(std::begin(kDataLanguages), std::end(kDataLanguages),
                                     [number](const DataLanguage& each) { return each.number == number; });
    const DataLanguage& language = found != std::end(kDataLanguages) ? *found : kEnglish;
    describerLanguage_ = language.describer;
    map_.Directory().SetLanguage(language.ports);
    if (map_.SetTextLanguage(language.texts)) settings_.SetFontLanguage(number);
}

void ChartView::SetScreenSize(int width, int height) {
    MercatorPoint centre = PixelToMercator({width_ / 2, height_ / 2});
    centre.y = std::clamp(centre.y, -kMercatorYLimit, kMercatorYLimit);  // The pixel may reach past the chart's end.
    const std::pair before(width_, height_);
    width_ = AlignToFour(LimitSide(width));
    height_ = LimitSide(height);
    if (before != std::pair(width_, height_)) painter_.reset();
    ResetPixelOffsets();
    try {
        CentreOnPoint(centre);
    } catch (const PelagrimException&) {
        // The size holds also for a view that shows nothing.
    }
}

void ChartView::ResetPixelOffsets() {
    ++placement_;
    magnifyOffset_ = {width_ / 2, height_ / 2};
}

ScreenTransform ChartView::Transform() const {
    return {ScreenRotation(settings_.rotation, {width_ / 2, height_ / 2}), settings_.magnification, magnifyOffset_,
            height_};
}

MapRecord ChartView::ShownRecord(FileKind kind) const {
    MapRecord record = AlignRange(kind);
    const ScreenTransform transform = Transform();
    if (!transform.IsMagnified()) return record;
    if (record.levelOffset > 0) --record.zoomIndex;  // that of the scale on the screen
    for (const int x : {0, width_})
        for (const int y : {0, height_}) record.window.Include(record.LevelToMapUnits(transform.ToLevel({x, y})));
    return record;
}

MercatorPoint ChartView::PixelToMercator(Pixel pixel) const {
    const MapRecord record = AlignRange();
    return record.MapUnitsToMercator(record.LevelToMapUnits(Transform().ToLevel(pixel)));
}

GeoPosition ChartView::PixelToPosition(Pixel pixel) const {
    GeoPosition position;
    if (IsFailure(MercatorToDegrees(PixelToMercator(pixel), position)))
        throw PelagrimException(
            9313, "Internal Error - Unable To Convert Absolute Pixels To Decimal Degrees - Unexpected Error");
    return position;
}

Pixel ChartView::PositionToPixel(GeoPosition position) const {
    const auto refusal = [](int code, const char* reason) {
        return PelagrimException(
            code, std::string("Internal Error - Convert From Decimal Degrees To Absolute Pixels - ") + reason);
    };
    const MapRecord record = AlignRange();
    MapUnits units;
    const Status result = record.DegreesToMapUnits(position, units);
    if (result == status::kBadLatitude) throw refusal(kNoPixelAtLatitude, "Bad Latitude Encountered");
    if (result == status::kTruncated) throw refusal(kTooFarForPixels, "Output Value Was Truncated");
    if (IsFailure(result)) throw refusal(9317, "Unexpected Error");
    return Transform().ToScreen(record.MapUnitsToLevel(units));
}

ChartPainter& ChartView::Painter() {
    if (!painter_) painter_ = std::make_unique<ChartPainter>(*this);
    return *painter_;
}

}  // namespace zarvo::engine
