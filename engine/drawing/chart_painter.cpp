#include "engine/drawing/chart_painter.h"

#include <QPolygon>
#include <algorithm>
#include <functional>
#include <utility>

#include "engine/core/chart/chart_map.h"
#include "engine/core/errors.h"
#include "engine/drawing/chart_outlines.h"
#include "engine/drawing/drawers/area_layer.h"
#include "engine/drawing/drawers/line_layer.h"
#include "engine/drawing/drawers/point_layer.h"
#include "engine/drawing/site_passes.h"
#include "platform/core/log.h"

namespace zarvo::engine {
namespace {

constexpr int kOutdoorPointLayers[] = {192, 196};

/// The outdoor presentations hide the sea marks, and only they show the outdoor points.
bool IsShown(const DisplaySettings& settings, const LayerRecord& layer) {
    const int group = catalogue::GetLayerGroup(layer.code);
    const bool hidden = settings.presentationOption != 0
                            ? group == layer::Anchorages || group == layer::Aids || layer.code == layercode::kSoundings
                            : layer.code == kOutdoorPointLayers[0] || layer.code == kOutdoorPointLayers[1];
    return !hidden && settings.IsLayerOn(layer.code);
}

/// Whether the view's cell is over-zoomed for want of a finer one. Those of range 1/4 are the finest that charts have.
bool StandsIn(const ChartView& view) {
    constexpr int kFinestZoom = 1;
    const MapRecord& record = view.Record();
    return view.IsOverZoomed() && record.zoomIndex - record.levelOffset > kFinestZoom;
}

}  // namespace

ChartPainter::ChartPainter(ChartView& view)
    : view_(view), surface_(view.Width(), view.Height()), mask_(surface_.Width(), surface_.Height()) {}

void ChartPainter::Draw(Canvas& target) {
    if (surface_.Width() == 0) return;
    CheckFiles();
    const unsigned failedBefore = FailedReads();
    bool areasDrawn = false;
    std::optional<PelagrimException> failure;
    try {
        DrawPasses(areasDrawn);
    } catch (const PelagrimException& error) {
        failure = error;
    }
    if (failure || FailedReads() != failedBefore) incomplete_ = true;
    target.ResetClip();
    if (areasDrawn) CopyTo(target);
    // Last, because the program goes on handling its events while the box is up, and may draw or close this view.
    if (failure && failure->IsFatal()) ShowFatalError(*failure);
}

/// A flaw in one layer must not keep the hazards of the later ones off the chart.
template <class Work>
void ChartPainter::DrawOrGiveUp(const LayerRecord& layer, Work draw) {
    try {
        draw();
    } catch (const PelagrimException& error) {
        if (!error.IsWarning()) throw;
        incomplete_ = true;
        Log(QString("Chart layer %1 was given up: %2 %3").arg(layer.code).arg(error.GetCode()).arg(error.what()));
    }
}

unsigned ChartPainter::FailedReads() const {
    unsigned count = 0;
    for (const FileKind kind : kFileKinds)
        if (const MapRecord& record = view_.Record(kind); record.HasCell()) count += record.file->data->FailedReads();
    return count;
}

void ChartPainter::CheckFiles() {
    const bool wasIncomplete = std::exchange(incomplete_, view_.Map().LacksChart(StandsIn(view_)));
    for (const FileKind kind : kFileKinds)
        if (const MapRecord& record = view_.Record(kind); record.HasCell() && !record.file->data->ReachesItsEnd())
            incomplete_ = true;
    if (wasIncomplete) view_.ReadDepthValuesAgain();
}

void ChartPainter::DrawPasses(bool& areasDrawn) {
    const DisplaySettings& settings = view_.Settings();
    settings.BindLibrary();
    Scene scene(settings, view_.Transform(), surface_, mask_);
    surface_.Picture().ResetClip();
    surface_.ClearToWhite();

    UseFile(scene, MainFile);
    CoverPastCell(scene);
    if (settings.unitMode == UnitMode::PicturesUnderDeepWater)
        DrawAreasAndPictures(scene);
    else
        DrawAreas(scene);
    areasDrawn = true;
    if (settings.unitMode == UnitMode::PicturesOverAreas) DrawPictures(scene);
    DrawDredgedOutlines(scene);
    DrawLines(scene);
    for (const FileKind kind : kFileKinds) {
        if (kind != MainFile) UseFile(scene, kind);
        DrawPoints(scene, kind);
    }
    scene.record = view_.ShownRecord();
    DrawSites(view_, scene);
    DrawChartOutlines(surface_.Picture(), view_, settings.chartBoundaries);
}

void ChartPainter::CoverPastCell(const Scene& scene) {
    const auto addBox = [this](Pixel low, Pixel high, auto place) {
        mask_.AddPolygon(
            std::array{place(low), place(Pixel{high.x, low.y}), place(high), place(Pixel{low.x, high.y}), place(low)});
    };
    // By the even-odd rule, what the picture and the cell share stays as it is.
    addBox({0, 0}, {surface_.Width(), surface_.Height()}, std::identity());
    if (const MapRecord& cell = scene.record; cell.HasCell())
        addBox(cell.MapUnitsToLevel({0, 0}), cell.MapUnitsToLevel({cell.entry.width, cell.entry.height}),
               [&scene](Pixel corner) { return scene.transform.Apply(corner); });
    mask_.DrawSolid(surface_, kOpaqueByte | colours::kSilver);
}

void ChartPainter::UseFile(Scene& scene, FileKind kind) {
    scene.record = view_.ShownRecord(kind);
    layers_.clear();
    if (!scene.record.HasCell()) return;
    LayerWalk walk(scene.record);
    for (LayerRecord layer; walk.NextLayerRecord(layer);) layers_.push_back(layer);
}

void ChartPainter::DrawAreas(Scene& scene) {
    for (const LayerRecord& layer : layers_) {
        if (!IsShown(scene.settings, layer) && layer.code != layercode::kLand) continue;
        if (layer.GetGeometry() != layer::Areas) break;
        DrawOrGiveUp(layer, [&] { AreaLayer(scene, layer).Draw(AreaPass::Ordinary); });
    }
}

void ChartPainter::DrawAreasAndPictures(Scene& scene) {
    for (const LayerRecord& layer : layers_)
        if (layer.code == layercode::kLand || (layer.code == layercode::kDepthAreas && IsShown(scene.settings, layer)))
            DrawOrGiveUp(layer, [&] { AreaLayer(scene, layer).Draw(AreaPass::Ordinary); });
    DrawPictures(scene);
    for (const LayerRecord& layer : layers_) {
        if (!IsShown(scene.settings, layer) || layer.code == layercode::kLand) continue;
        if (layer.GetGeometry() != layer::Areas) break;
        DrawOrGiveUp(layer, [&] { AreaLayer(scene, layer).Draw(AreaPass::OverPictures); });
    }
}

void ChartPainter::DrawPictures(Scene& scene) {
    const PictureFile* pictures = view_.Map().PictureFiles().Find(scene.record.file.get());
    if (!pictures) return;
    scene.blank = false;
    const std::array<QPoint, 4> corners = ChartCorners();
    Canvas& canvas = surface_.Picture();
    canvas.SetClip(QPolygon(QList<QPoint>(corners.begin(), corners.end())).boundingRect());
    try {
        const bool stale = tilesPlacement_ != view_.Placement();
        if (tiles_.Draw(*pictures, scene.record, scene.settings, scene.transform.magnifyOffset, stale, canvas))
            tilesPlacement_ = view_.Placement();
    } catch (const PelagrimException& error) {
        Log(QString("The top-down pictures were given up: ") + error.what());
    }
    canvas.ResetClip();
}

void ChartPainter::DrawDredgedOutlines(Scene& scene) {
    const auto isDepths = [](const LayerRecord& layer) { return layer.code == layercode::kDepthAreas; };
    for (auto layer = std::find_if(layers_.begin(), layers_.end(), isDepths);
         layer != layers_.end() && isDepths(*layer); ++layer)
        if (IsShown(scene.settings, *layer))
            DrawOrGiveUp(*layer, [&] { AreaLayer(scene, *layer).Draw(AreaPass::DredgedOutlines); });
}

void ChartPainter::DrawLines(Scene& scene) {
    for (const LayerRecord& layer : layers_)
        if (layer.GetGeometry() == layer::Lines && IsShown(scene.settings, layer))
            DrawOrGiveUp(layer, [&] { LineLayer(scene, layer).Draw(); });
}

void ChartPainter::DrawPoints(Scene& scene, FileKind kind) {
    for (const LayerRecord& layer : layers_) {
        const bool shown = kind == MainFile ? IsShown(scene.settings, layer) : scene.settings.IsLayerOn(layer.code);
        if (layer.GetGeometry() == layer::Points && shown)
            DrawOrGiveUp(layer, [&] { PointLayer(scene, layer).Draw(); });
    }
}

std::array<QPoint, 4> ChartPainter::ChartCorners() const {
    const ScreenTransform transform = view_.Transform();
    const auto corner = [&](int x, int y) {
        const Pixel pixel = transform.ToScreen({x, y});
        return QPoint(pixel.x, pixel.y);
    };
    const int width = surface_.Width(), height = surface_.Height();
    return {corner(0, 0), corner(width, 0), corner(width, height), corner(0, height)};
}

void ChartPainter::CopyTo(Canvas& target) {
    const int width = std::min(surface_.Width(), target.Width()), height = std::min(surface_.Height(), target.Height());
    const bool turned = view_.Settings().rotation != 0 && !view_.Transform().IsMagnified();
    if (!turned && surface_.SwapWith(target)) return;
    const std::array<QPoint, 4> corners = ChartCorners();
    for (int y = 0; y < height; ++y) {
        // Of a turned chart, the stretch of the row between the two sides that cross it.
        double left = turned ? width : 0, right = turned ? 0 : width;
        for (std::size_t i = 0; turned && i < corners.size(); ++i) {
            const QPointF a = corners[i], b = corners[(i + 1) % corners.size()];
            if ((a.y() < y) == (b.y() < y)) continue;
            const double x = a.x() + (b.x() - a.x()) * (y - a.y()) / (b.y() - a.y());
            left = std::min(left, x);
            right = std::max(right, x);
        }
        const auto first = static_cast<int>(std::clamp<double>(left + 0.5, 0, width));
        const auto end = static_cast<int>(std::clamp<double>(right + 0.5, first, width));
        std::copy_n(surface_.Row(surface_.Height() - 1 - y) + first, end - first,
                    reinterpret_cast<std::uint32_t*>(target.Pixels().scanLine(y)) + first);
    }
}

}  // namespace zarvo::engine
