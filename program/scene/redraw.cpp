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
#include "program/model/navigation/state.h"
#include "program/model/shell/state.h"
#include "program/panels/panels.h"
#include "program/program.h"
#include "program/routes/routes.h"
#include "program/scene/overlays.h"
#include "program/scene/scene.h"
#include "program/tracks/tracks.h"

namespace zarvo::scene {
namespace {

constexpr Pen kAnchorPen{colours::kBlue, 2};
constexpr double kNoReference = 999;  // degrees
constexpr int kAnchorDotRadius = 4;

QPoint AnchorPoint(Program& p) { return chart::LonLatToXY(p, {p.navigation.gnAnchorLon, p.navigation.gnAnchorLat}); }

// The own boat last, so that no name hides it.
void DrawVessels(Program& p) {
    if (p.ais.InputOn()) {
        ais::DrawAisTargets(p);
        if (p.ais.gnSelectedAisTarget != 0) ais::ShowAisTargetInfo(p);
    }
    chart::DrawOwnBoat(p, chart::BoatToXY(p));
}

void RedrawFromSavedPicture(Program& p) {
    p.chart.gbChartBitmapSaved = chart::TheEngine(p).PaintSavedPicture(chart::ChartCanvas(p), chart::ChartSize(p));
    if (p.tracks.gbShowTrack) tracks::DrawTrack(p, false);
    if (p.ais.InputOn()) ais::DrawAisTracks(p, false);
    DrawVessels(p);
    if (p.ais.InputOn() || p.instruments.gnLastBearingPoint > 0) BuildHitTable(p, true);
    if (p.navigation.gbAnchorWatchOn) {
        chart::DrawCircle(p, AnchorPoint(p), kAnchorDotRadius, kAnchorPen, MixMode::NotXor);
        chart::DrawLine(p, AnchorPoint(p), chart::BoatToXY(p), kAnchorPen, MixMode::NotXor);
    }
    LabelHoveredMark(p);
}

void ArrangeForOrientation(Program& p) {
    if (!p.chart.gbCourseUp) {
        p.ui[ctl::NorthIndicator].Hide();
        if (p.chart.gbTidesOn) panels::CountStationsInView(p);
    } else {
        if (p.chart.gbShowNorthArrow) chart::DrawNorthArrow(p);
        Control& picture = p.ui[ctl::ChartPicture];
        if (picture.Back() != colours::kWhite) picture.SetBack(colours::kWhite);
    }
    common::ArrangeTopPanels(p);
}

struct LastDraw {
    bool failed = false;
};

void RecordFailedDraw(Program& p) {
    const QString date = text::Format(p.clock.LocalTime(), "yyyy-mm-dd");
    const QString time = text::Format(p.clock.LocalTime(), "hh:nn:ss");
    const TextPair record{
        "Den " + date + " - kl." + time +
            " oppsto en meget sjelden feil i ChartDraw funksjonen. Vennligst send en email til Zarvo om dette.",
        "On " + date + " at " + time +
            " a rare error happened in the ChartDraw function. Please send an email to Zarvo about this."};
    if (!files::FolderExists(chart::kCopiesFolder)) return;
    (void)files::Append(QString(chart::kCopiesFolder) + "ChartDraw.txt", text::Encode(p.Say(record) + "\r\n\r\n"));
}

void WarnOfUnreadChart(Program& p) {
    constexpr QPoint kBelowRangeBar{35, 65};
    chart::DrawHaloText(p, p.Say({"KARTET KAN IKKE LESES", "THE CHART CANNOT BE READ"}), kBelowRangeBar, colours::kRed,
                        {.size = 18, .bold = true});
}

void DrawTracks(Program& p) {
    if (p.tracks.gbShowOldTrack) tracks::DrawLoadedTrack(p);
    if (p.tracks.gbShowTrack) {
        tracks::DrawTrack(p, true);
        p.chart.gnTrackPointsDrawn = p.tracks.gnTrackCount;
    }
    if (!p.ais.InputOn() && !p.tracks.gbLoadedAisTrackShown) return;
    ais::DrawAisTracks(p, true);
    for (int slot = 0; slot < ais::kFollowSlots; ++slot) {
        if (p.ais.gbFollowing[slot]) p.chart.gnFollowedPointsDrawn[slot] = p.ais.gnFollowedPointCount[slot];
    }
}

void DrawVoyage(Program& p) {
    chart::State& view = p.chart;
    const double pixelsPerMile = view.gaPixelsPerMile[chart::kChartView];
    view.gnRingRadius = chart::RingRadius(pixelsPerMile, view.gnRingSpacing).value_or(view.gnRingRadius);
    DrawTracks(p);
    if (p.navigation.gbAnchorWatchOn) {
        chart::DrawCircle(p, AnchorPoint(p), text::RoundToInt(p.navigation.gdAnchorRadius * pixelsPerMile), kAnchorPen,
                          MixMode::NotXor);
    }
    if (view.gnChartRange < chart::kDetailRangeLimit && view.gbTidesOn) panels::DrawTideHeights(p, true);
    marks::WaypointMode(p, marks::WaypointOperation::DrawAll);
    if (!p.shell.gbSarMode) {
        if (p.marks.gbMobActive)
            DrawMobDisplay(p);
        else
            routes::DrawActiveRoute(p);
    }
    common::ShowNoStationsNoticeIfDue(p);
}

void DrawStandingOverlays(Program& p, bool chartWhole) {
    chart::ComputePixelsPerMile(p);
    chart::RefreshChartRange(p);
    if (!p.tracks.gbReplayRunning) {
        DrawVoyage(p);
    } else if (p.tracks.gbShowOldTrack) {
        tracks::DrawLoadedTrack(p);
    }
    if (chart::TheEngine(p).IsOverZoomed()) chart::PrintWarning(p, "OVERZOOM");
    if (!chartWhole) WarnOfUnreadChart(p);
    if (p.instruments.gnLastBearingPoint > 0) instruments::DrawBearingLegs(p);
    if (p.chart.gbShowRangeIndicator) {
        chart::ShowRangeIndicator(p);
    } else if (p.ui[ctl::RangeBar].Visible()) {
        p.ui.Hide({ctl::RangeBar, ctl::RangeTextFrame, ctl::SmallCursorPosition});
    }
}

// No navigation cycle may draw the boat into the picture that is being saved.
bool CompleteAndSavePicture(Program& p, bool chartWhole) {
    const Timer::Pause pause(p.TimerNMEA);
    DrawStandingOverlays(p, chartWhole);
    return p.chart.gbChartBitmapSaved = chart::TheEngine(p).SavePicture(chart::ChartCanvas(p), chart::ChartSize(p));
}

void RedrawThroughEngine(Program& p) {
    chart::State& view = p.chart;
    chart::StoreViewBounds(p);
    ArrangeForOrientation(p);
    chart::TheEngine(p).DropSavedPicture();  // or it would be copied, only to be replaced
    view.gbChartBitmapSaved = false;
    const bool drawn = chart::TheEngine(p).Draw(chart::ChartCanvas(p));
    if (!drawn) chart::ChartCanvas(p).Clear(colours::kSilver);  // neither the old view nor the colour of water
    const bool failedBefore = std::exchange(p.Local<LastDraw>().failed, !drawn);
    if (!drawn && !failedBefore) RecordFailedDraw(p);
    const bool whole = drawn && !chart::TheEngine(p).IsDrawIncomplete();
    view.gbRedrawChart = !whole;  // the next redraw tries again
    if (!CompleteAndSavePicture(p, whole)) return;

    // Without a reference position nothing can tell that the saved picture still holds.
    const chart::Degrees reference =
        chart::TheEngine(p).PositionAt(chart::kReferencePixel).value_or(chart::Degrees{kNoReference, kNoReference});
    view.gnViewRefLon = reference.lon;
    view.gnViewRefLat = reference.lat;
    view.gnLastChartSaveTime = p.clock.Now();
    p.ui[ctl::ChartPicture].Lower();

    DrawVessels(p);
    BuildHitTable(p, false);
    chart::RefreshChartRange(p);
}

bool IsViewUnchanged(Program& p) {
    return chart::TheEngine(p).PositionAt(chart::kReferencePixel) ==
           chart::Degrees{p.chart.gnViewRefLon, p.chart.gnViewRefLat};
}

}  // namespace

void DrawTheChart(Program& p) {
    if (p.marks.gbMobActive) WatchMobDisplay(p);
    ShowHoveredObjectInfo(p);
    const chart::Engine& engine = chart::TheEngine(p);
    if (!engine.HasChart() ||
        (!engine.PositionAt(chart::kReferencePixel) && !engine.IsBeyondProjection(chart::kReferencePixel)))
        return;
    p.chart.gaScaleRefreshed[chart::kChartView] = true;  // either road wipes a rubber band
    if (p.chart.gbChartBitmapSaved && !p.chart.gbRedrawChart && IsViewUnchanged(p)) {
        RedrawFromSavedPicture(p);
    } else {
        RedrawThroughEngine(p);
    }
}

}  // namespace zarvo::scene
