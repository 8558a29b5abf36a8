// The redraw. The full path has the engine draw the view, adds what stands still and saves the
// picture; the quick path puts that picture back. Both end with what moves.
#include "platform/core/files.h"
#include "platform/core/text.h"
#include "program/ais/ais.h"
#include "program/chart/cards/card_files.h"
#include "program/chart/view/scales.h"
#include "program/chart/view/view.h"
#include "program/common/layout/layout.h"
#include "program/instruments/instruments.h"
#include "program/marks/marks.h"
#include "program/model/chart/claims.h"
#include "program/panels/panels.h"
#include "program/program.h"
#include "program/routes/editing/highlight.h"
#include "program/routes/routes.h"
#include "program/scene/overlays.h"
#include "program/scene/scene.h"
#include "program/tracks/tracks.h"

namespace zarvo::scene {
namespace {

constexpr Pen kAnchorPen{colours::kBlue, 2};
constexpr double kNoReference = 999;  // degrees
constexpr int kAnchorDotRadius = 4;

QPoint AnchorPoint(const Program& p) {
    return chart::PositionToPixel(p, {p.navigation.anchorLon, p.navigation.anchorLat});
}

// The own boat last, so that no name hides it.
void DrawVessels(Program& p) {
    if (p.ais.InputOn()) {
        ais::DrawAisTargets(p);
        if (p.ais.selectedTarget != 0) ais::ShowAisTargetInfo(p);
    }
    chart::DrawOwnBoat(p, chart::BoatPixel(p));
}

bool IsDragged(const Program& p) { return !chart::TheEngine(p).Shift().isNull(); }

void RedrawFromSavedPicture(Program& p) {
    p.chart.pictureSaved = chart::TheEngine(p).PaintSavedPicture(chart::ChartCanvas(p), chart::ChartSize(p));
    if (p.tracks.showTrack) tracks::DrawTrack(p, false);
    if (p.ais.InputOn()) ais::DrawAisTracks(p, false);
    DrawVessels(p);
    // What the hand has taken hold of stays that while it drags the chart.
    const bool objectsMove = p.ais.InputOn() || p.instruments.lastBearingPoint > 0;
    if (objectsMove && !IsDragged(p)) BuildHitTable(p, true);
    if (p.navigation.anchorWatchOn) {
        chart::DrawCircle(p, AnchorPoint(p), kAnchorDotRadius, kAnchorPen, MixMode::NotXor);
        chart::DrawLine(p, AnchorPoint(p), chart::BoatPixel(p), kAnchorPen, MixMode::NotXor);
    }
    LabelHoveredMark(p);
}

void ArrangeForOrientation(Program& p) {
    if (!p.chart.courseUp) {
        p.ui[ctl::NorthIndicator].Hide();
        if (p.chart.tidesOn) panels::CountStationsInView(p);
    } else {
        if (p.chart.showNorthArrow) chart::DrawNorthArrow(p);
        Control& picture = p.ui[ctl::ChartPicture];
        if (picture.Back() != colours::kWhite) picture.SetBack(colours::kWhite);
    }
}

struct LastDraw {
    bool failed = false;
};

void RecordFailedDraw(const Program& p) {
    const QString date = p.clock.LocalTime().toString("yyyy-MM-dd");
    const QString time = p.clock.LocalTime().toString("HH:mm:ss");
    const QString record =
        tr("On %1 at %2 a rare error happened in the ChartDraw function. Please send an email to Zarvo about this.")
            .arg(date, time);
    if (!files::FolderExists(chart::kCopiesFolder)) return;
    (void)files::Append(QString(chart::kCopiesFolder) + "ChartDraw.txt", text::Encode(record + "\r\n\r\n"));
}

void WarnOfUnreadChart(Program& p) {
    constexpr QRect kBelowRangeBar{35, 65, 350, 30};
    constexpr int kGap = 10;
    QRect place = kBelowRangeBar.translated(p.ui[ctl::ChartPicture].Place().topLeft());
    for (const ControlId id : {ctl::AnchorSetupPanel, ctl::AnchorWatchPanel, ctl::MobPanel}) {
        const Control& panel = p.ui[id];
        if (panel.Visible() && panel.Place().intersects(place)) place.moveLeft(panel.Right() + kGap);
    }
    chart::DrawHaloText(p, tr("THE CHART CANNOT BE READ"), place.topLeft() - p.ui[ctl::ChartPicture].Place().topLeft(),
                        colours::kRed, {.size = 18, .bold = true});
}

void DrawTracks(Program& p) {
    if (p.tracks.showOldTrack) tracks::DrawLoadedTrack(p);
    if (p.tracks.showTrack) {
        tracks::DrawTrack(p, true);
        p.chart.trackPointsDrawn = p.tracks.pointCount;
    }
    if (!p.ais.InputOn() && !p.tracks.loadedAisTrackShown) return;
    ais::DrawAisTracks(p, true);
    for (auto& following : p.ais.following) {
        if (following) following->pointsDrawn = int(following->points.size());
    }
}

void DrawVoyage(Program& p) {
    chart::State& view = p.chart;
    const double pixelsPerMile = view.pixelsPerMile;
    view.ringRadius = chart::RingRadius(pixelsPerMile, view.ringSpacingChoice).value_or(view.ringRadius);
    DrawTracks(p);
    if (p.navigation.anchorWatchOn) {
        chart::DrawCircle(p, AnchorPoint(p), text::RoundToInt(p.navigation.anchorRadius * pixelsPerMile), kAnchorPen,
                          MixMode::NotXor);
    }
    if (view.chartRange < chart::kDetailRangeLimit && view.tidesOn) panels::DrawTideHeights(p, true);
    marks::WaypointMode(p, marks::WaypointOperation::DrawAll);
    if (!p.shell.searchAndRescueOn) {
        if (p.marks.mobActive)
            DrawMobDisplay(p);
        else
            routes::DrawActiveRoute(p);
    }
    common::ShowNoStationsNoticeIfDue(p);
}

void DrawStandingOverlays(Program& p, bool chartWhole) {
    chart::ComputePixelsPerMile(p);
    chart::RefreshChartRange(p);
    if (!p.tracks.replayRunning) {
        DrawVoyage(p);
    } else if (p.tracks.showOldTrack) {
        tracks::DrawLoadedTrack(p);
    }
    if (chart::TheEngine(p).IsOverZoomed()) chart::PrintWarning(p, "OVERZOOM");
    if (!chartWhole) WarnOfUnreadChart(p);
    chart::PrintDepthUnit(p);
    if (p.instruments.lastBearingPoint > 0) instruments::DrawBearingLegs(p);
    if (p.chart.showRangeIndicator) {
        chart::ShowRangeIndicator(p);
    } else if (p.ui[ctl::RangeBar].Visible()) {
        p.ui.Hide({ctl::RangeBar, ctl::RangeTextFrame, ctl::SmallCursorPosition});
    }
}

// No navigation cycle may draw the boat into the picture that is being saved.
bool CompleteAndSavePicture(Program& p, bool chartWhole) {
    const Timer::Pause pause(p.displayTimer);
    DrawStandingOverlays(p, chartWhole);
    return p.chart.pictureSaved = chart::TheEngine(p).SavePicture(chart::ChartCanvas(p), chart::ChartSize(p));
}

void RedrawThroughEngine(Program& p) {
    chart::State& view = p.chart;
    chart::TheEngine(p).SetShift({});  // the new picture has not been dragged
    view.pictureSaved = false;
    chart::StoreViewBounds(p);
    ArrangeForOrientation(p);
    const bool drawn = chart::TheEngine(p).Draw(chart::ChartCanvas(p));
    if (!drawn) chart::ChartCanvas(p).Clear(colours::kSilver);  // neither the old view nor the colour of water
    const bool failedBefore = std::exchange(p.Local<LastDraw>().failed, !drawn);
    if (!drawn && !failedBefore) RecordFailedDraw(p);
    const bool whole = drawn && !chart::TheEngine(p).IsDrawIncomplete();
    view.fullRedrawDue = !whole;  // the next redraw tries again
    if (!CompleteAndSavePicture(p, whole)) return;

    // Without a reference position nothing can tell that the saved picture still holds.
    const chart::Degrees reference =
        chart::TheEngine(p).PositionAt(chart::kReferencePixel).value_or(chart::Degrees{kNoReference, kNoReference});
    view.pictureReferenceLon = reference.lon;
    view.pictureReferenceLat = reference.lat;
    view.pictureSavedAt = p.clock.Now();
    p.ui[ctl::ChartPicture].Lower();

    DrawVessels(p);
    BuildHitTable(p, false);
    chart::RefreshChartRange(p);
}

// Beyond the projection there is no reference position, and only the hand can be known to move nothing else.
bool IsViewUnchanged(const Program& p, QPoint reference) {
    const auto position = chart::TheEngine(p).PositionAt(reference);
    return position ? *position == chart::Degrees{p.chart.pictureReferenceLon, p.chart.pictureReferenceLat}
                    : IsDragged(p);
}

}  // namespace

void DrawTheChart(Program& p) {
    SettleLayout(p);  // which gives the chart its width
    if (p.marks.mobActive) WatchMobDisplay(p);
    ShowHoveredObjectInfo(p);
    const chart::Engine& engine = chart::TheEngine(p);
    const QPoint reference = chart::kReferencePixel + engine.Shift();
    if (!engine.HasChart() || (!engine.PositionAt(reference) && !engine.IsBeyondProjection(reference))) return;
    p.chart.rubberBandWiped = true;  // either road wipes a rubber band
    // One that the hand drags is made anew at the release.
    if (p.chart.pictureSaved && (IsDragged(p) || !p.chart.fullRedrawDue) && IsViewUnchanged(p, reference)) {
        RedrawFromSavedPicture(p);
    } else {
        RedrawThroughEngine(p);
    }
    if (!p.Local<chart::Claims>().Any()) return;
    p.Local<chart::Claims>().Draw();
    routes::DrawCarriedPoint(p);
    chart::DrawOwnBoat(p, chart::BoatPixel(p));  // on top
}

}  // namespace zarvo::scene
