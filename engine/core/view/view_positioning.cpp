// Moving a view: for each kind of file, choose the cell that shows the new centre at the new scale and place it.
#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/core/chart/chart_map.h"
#include "engine/core/errors.h"
#include "engine/core/view/chart_view.h"
#include "engine/core/view/layer_walk.h"

namespace zarvo::engine {
namespace {

constexpr Status kNoFile = 0;
constexpr int kPanPixels = 200;
constexpr int kLargestZoomStep = 16;
/// Keeps a rounded scale from falling below the scale that it was rounded from.
constexpr double kScaleMargin = 0.01;
/// More doublings than lie between the smallest scale and the whole world.
constexpr int kMostAttempts = 40;

PelagrimException NoSuitableMaps() { return {8320, "Warning - Unable To Get A New View - No Suitable Maps"}; }

MercatorPoint ToCentre(GeoPosition position) {
    MercatorPoint centre;
    if (PositionToMercator(position, centre) != 0) throw NoSuitableMaps();
    return centre;
}

int Sign(int value) { return (value > 0) - (value < 0); }

/// A companion is left out where it has no cell, or could only be shown in another way than the chart.
bool TakesPart(Status companion, Status chart) {
    if (companion == status::kCoarserMap || companion == status::kOverZoomedMap) return companion == chart;
    return companion == status::kOk || companion == status::kViewUnchanged;
}

}  // namespace

void ChartView::InitialView() {
    const MapRecord& first = records_[MainFile] = MapRecord(map_.GetMapDirectory(MainFile).front());
    centre_ = first.GetMapCentre();
    const double scale = first.entry.maximumLevel > 0 ? first.entry.maximumLevel : first.EstimateMapScale();
    const Request request{centre_, centre_, centre_, scale, ChoiceMode::Centre};
    SelectCharts(request);
    NewView(request);
}

Move ChartView::CentreAtScale(GeoPosition position, double scale) {
    const MercatorPoint centre = ToCentre(position);
    return MoveTo({centre, centre, centre, scale, ChoiceMode::Centre}, {.badRange = 9372, .unexpected = 9375});
}

Move ChartView::CentreOnPosition(GeoPosition position) { return CentreAtScale(position, GetScale() + kScaleMargin); }

Move ChartView::CentreOnPoint(MercatorPoint point) {
    GeoPosition position;
    if (IsFailure(MercatorToDegrees(point, position))) throw NoSuitableMaps();
    return CentreOnPosition(position);
}

Move ChartView::ZoomStep(int step) {
    if (step == 0 || step > kLargestZoomStep || step < -kLargestZoomStep) return Move::NotAsked;
    const double scale = step > 0 ? GetScale() * (2 * step) : GetScale() / (-2 * step);
    if (scale > kLargestScale || scale < kSmallestScale) throw NoSuitableMaps();
    return MoveTo({centre_, centre_, centre_, scale, step > 0 ? ChoiceMode::ZoomOut : ChoiceMode::ZoomIn},
                  {.unexpected = 9334, .whenUnchanged = true});
}

bool ChartView::ShiftMagnifyWindow(int dx, int dy) {
    const Pixel shifted{magnifyOffset_.x + dx, magnifyOffset_.y + dy};
    const Pixel turned = Transform().rotation.RotatePoint(shifted);
    if (RectOutcode(turned.x, turned.y, {0, 0, width_, height_}) != Inside) return false;
    const Pixel before = std::exchange(magnifyOffset_, shifted);
    const MapRecord record = AlignRange();
    const UnitBox cell{{0, 0}, {record.entry.width, record.entry.height}};
    for (const int x : {0, width_})
        for (const int y : {0, height_})
            if (!cell.Contains(record.LevelToMapUnits(Transform().ToLevel({x, y})))) {
                magnifyOffset_ = before;
                return false;
            }
    return true;
}

Move ChartView::Pan(int right, int down) {
    if (right == 0 && down == 0) return Move::NotAsked;
    const int step = kPanPixels * kUnmagnified / settings_.magnification;
    const int dx = Sign(right) * step, dy = Sign(down) * step;
    // A magnified picture first moves inside what the view already shows; the view then follows it from there.
    if (Transform().IsMagnified() && ShiftMagnifyWindow(dx, -dy)) return Move::AsAsked;
    const Pixel target{width_ / 2 + dx, height_ / 2 + dy};
    MercatorPoint centre = ToCentre(PixelToPosition(target));
    // A doubled pixel's place lies beside what it shows. So that this doesn't add up, go the way between two of them.
    if (Transform().IsMagnified()) {
        const MapRecord record = AlignRange();
        const auto place = [&](Pixel pixel) { return record.LevelToMapUnits(Transform().ToLevel(pixel)); };
        const MapUnits from = place({width_ - magnifyOffset_.x, magnifyOffset_.y}), to = place(target);
        const MapUnits exact = record.ToMapUnits(centre_.x, centre_.y);
        centre = record.MapUnitsToMercator({exact.x + to.x - from.x, exact.y + to.y - from.y});
    }
    return MoveTo({centre, centre, centre, GetScale() + kScaleMargin, ChoiceMode::Centre}, {.unexpected = 9346});
}

Move ChartView::ZoomRectangle(int left, int top, int right, int bottom) {
    const MercatorPoint a = PixelToMercator({left, bottom}), b = PixelToMercator({right, top});
    Request request{{},
                    {std::min(a.x, b.x), std::min(a.y, b.y)},
                    {std::max(a.x, b.x), std::max(a.y, b.y)},
                    RangeForRectangle(a, b, kSmallestScale, height_),
                    ChoiceMode::ZoomIn};
    if (IsFailure(MidPointMercator(request.high, request.low, request.centre)))
        throw PelagrimException(9362, "Internal Error -  Calculating range failed - Unexpected Error");
    return MoveTo(request, {.badRange = 9325, .unexpected = 9328, .whenUnchanged = true});
}

bool ChartView::SelectCharts(const Request& request) {
    const auto scale = static_cast<float>(request.scale);
    if (!(scale >= kSmallestScale) || !std::isfinite(scale)) return false;
    return map_.SelectCharts(request.low, std::max<float>(scale / Magnification(), kSmallestScale));
}

Move ChartView::MoveTo(const Request& request, Refusals refusals) {
    const Request before{centre_, centre_, centre_, GetScale() + kScaleMargin, ChoiceMode::Centre};
    const auto recordsBefore = records_;
    const auto offsetsBefore = offsets_;
    const Pixel magnifyOffsetBefore = magnifyOffset_;
    const bool chartsChanged = SelectCharts(request);
    const Status result = NewView(request);
    if (result == status::kOk || (result == status::kViewUnchanged && !refusals.whenUnchanged)) return Move::AsAsked;
    if (result == status::kCoarserMap) return Move::Coarser;
    if (result == status::kOverZoomedMap) return Move::OverZoomed;

    centre_ = before.centre;
    records_ = recordsBefore;
    offsets_ = offsetsBefore;
    if (chartsChanged) {  // The chart in view may have been closed to make room.
        SelectCharts(before);
        NewView(before);
    }
    magnifyOffset_ = magnifyOffsetBefore;

    const std::string unable = "Unable To Get A New View - ";
    if (result == status::kNoSuitableMap) throw NoSuitableMaps();
    if (result == status::kViewUnchanged)
        throw PelagrimException(8321, "Warning - " + unable + "The View Has Not Changed");
    if (result == status::kBadRange && refusals.badRange != 0)
        throw PelagrimException(refusals.badRange, "Internal Error - " + unable + "A Bad Chart Range Encountered");
    throw PelagrimException(refusals.unexpected, "Internal Error - " + unable + "Unexpected Error");
}

Status ChartView::NewView(const Request& request) {
    if (!map_.IsChartPresent(MainFile)) return kNoFile;
    centre_ = request.centre;
    const Status result = ComputeKindView(request, MainFile);
    ResetPixelOffsets();  // Also for an unchanged record: at a cell's edge the centre moves all the same.
    for (const FileKind kind : {PhotoFile, ServiceFile})
        if (!TakesPart(ComputeKindView(request, kind), result)) records_[kind] = {};
    for (const FileKind kind : kFileKinds) PlaceRecord(kind);
    return result;
}

void ChartView::ReadDepthValuesAgain() {
    for (MapRecord& record : records_)
        if (record.HasCell()) ReadDepthValues(record);
}

void ChartView::PlaceRecord(FileKind kind) {
    MapUnits units;
    records_[kind].MercatorToMapUnits(centre_, units);
    const Pixel level = records_[kind].MapUnitsToLevel(units);
    offsets_[kind] = {width_ / 2 - level.x, height_ / 2 - level.y};
}

/// The scale at which an over-zoomed cell is shown; the zoom mode may refuse or limit the over-zoom.
float ChartView::SubstituteScale(CellChoice& choice, float asked) const {
    constexpr int kPixelsPerStep = 256;
    switch (settings_.zoomMode) {
        case ZoomMode::OverZoom: return asked;
        case ZoomMode::LimitedOverZoom:
            if (std::floor(choice.scale / asked + 0.5) * kPixelsPerStep <= width_) return asked;
            return choice.scale / static_cast<float>(std::max(width_ / kPixelsPerStep, 1));
        case ZoomMode::Native: break;
    }
    choice.result = status::kCoarserMap;
    return choice.scale;
}

Status ChartView::ComputeKindView(const Request& request, FileKind kind) {
    if (!map_.IsChartPresent(kind)) return kNoFile;
    if (!(request.scale >= kSmallestScale)) return status::kBadRange;

    const std::vector<MapCell>& directory = map_.GetMapDirectory(kind);
    const MercatorPoint corners[] = {request.low, request.high};
    auto scale = static_cast<float>(request.scale);
    ChoiceMode mode = request.mode;
    const auto choose = [&](std::span<const MercatorPoint> points) {
        const int shift = records_[kind].zoomShift;
        // A magnified picture shows what its scale on the screen calls for, where a cell has that.
        if (Transform().IsMagnified()) {
            const float times = Magnification();
            CellChoice finer = ChooseMapEntry(directory, points, scale / times, mode, shift);
            finer.scale *= times;
            int itsShift = 0;
            if (finer.result == status::kOk &&
                ScaleToZoomShift(directory[finer.index].entry, finer.scale, itsShift) == status::kOk)
                return finer;
        }
        return ChooseMapEntry(directory, points, scale, mode, shift);
    };

    // Zoom out until one cell shows both corners.
    for (int attempt = 0; attempt < kMostAttempts; ++attempt, mode = ChoiceMode::ZoomOut) {
        CellChoice choice = choose(corners);
        if (choice.result == status::kNoSuitableMap || IsFailure(choice.result)) return choice.result;
        const bool agreed = request.low == request.high || choice.SameAs(choose({&request.low, 1})) ||
                            choice.SameAs(choose({&request.high, 1}));
        if (!agreed) {
            scale = choice.scale * 2;
            continue;
        }
        if (choice.result == status::kOverZoomedMap) choice.scale = SubstituteScale(choice, scale);

        MapRecord record(directory[choice.index]);
        int shift = 0;
        ScaleToZoomShift(record.entry, choice.scale, shift);
        MapUnits centre, low, high;
        for (const Status step :
             {record.SetZoomShift(shift, width_, height_), record.MercatorToMapUnits(request.centre, centre),
              record.MercatorToMapUnits(request.low, low), record.MercatorToMapUnits(request.high, high)})
            if (IsFailure(step)) return step;
        record.SetViewOrigin(centre);
        if (!record.IsPointInRecordView(low) || !record.IsPointInRecordView(high)) {
            scale = std::max(choice.scale, record.scale) * 2;
            continue;
        }

        const bool unchanged = record.ShowsSameAs(records_[kind]);
        ReadDepthValues(record);
        map_.LoadTextResources(record.file);
        if (kind == MainFile) map_.SetDefaultMapIndex(choice.index);
        records_[kind] = std::move(record);
        return unchanged ? status::kViewUnchanged : choice.result;
    }
    return status::kNoSuitableMap;
}

}  // namespace zarvo::engine
