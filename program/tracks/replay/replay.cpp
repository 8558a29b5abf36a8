// The replay's loop. It runs inside the click of Start; the other buttons steer it through the
// shared state while it waits.
#include "program/tracks/replay/replay.h"

#include "platform/core/paths.h"
#include "platform/core/text.h"
#include "program/chart/chart.h"
#include "program/common/layout/layout.h"
#include "program/common/shorthands.h"
#include "program/instruments/instruments.h"
#include "program/model/common/arithmetic.h"
#include "program/tracks/internal.h"

namespace zarvo::tracks {
namespace {

constexpr int kMarkRadius = 10;
constexpr int kFollowBeyond = 200;  // pixels from the middle
constexpr float kLeastWind = 0.1f;
constexpr int kRunningMarkWidth = 4, kPausedMarkWidth = 6;

double SecondsPerStep(int speed) {
    constexpr double kBySpeed[] = {0.5, 0.25, 0.1, 0.05}, kFastest = 0.02;
    return speed >= 1 && speed <= std::ssize(kBySpeed) ? kBySpeed[speed - 1] : kFastest;
}

bool IsOver(const Program& p) { return p.tracks.replayOver || p.waiter.Ended(); }

void ShowLabels(Program& p, const TrackPointRecord& point) {
    const QString knots = tr(" kts");
    const QString wind = p.settings.windInMs ? text::Fixed(point.WindSpeed * common::kMsPerKnot, 1) + " m/s"
                                             : text::Fixed(point.WindSpeed, 1) + knots;
    p.ui[ctl::ReplayTime].SetCaption(point.Time);
    p.ui[ctl::ReplaySpeed].SetCaption("SOG: " + text::Fixed(point.Sog, 1) + knots);
    p.ui[ctl::ReplayWind].SetCaption(point.WindSpeed > kLeastWind ? tr("Wind: ") + wind : " ");
    p.ui.Show({ctl::ReplayTime, ctl::ReplaySpeed, ctl::ReplayWind});
}

void KeepInMiddle(Program& p, Position place) {
    const QPoint middle(chart::ChartSize(p).width() / 2, p.common.screenHeight / 2);
    if (!common::IsWithin(chart::PositionToPixel(p, place), middle, kFollowBeyond)) chart::CentreChart(p, place);
}

// The mark of a pause stands in the middle of the chart.
void WaitInPause(Program& p, Position place) {
    State& tracks = p.tracks;
    chart::CentreChart(p, place);
    DrawReplayMark(p, chart::PositionToPixel(p, place), kPausedMarkWidth);
    p.waiter.Until([&] { return tracks.replayOver || !tracks.replayPaused; });
}

void RunThroughTrack(Program& p) {
    State& tracks = p.tracks;
    if (tracks.oldTrackPoints.empty()) return;
    int index = tracks.replayDirection == kForwards ? 0 : int(tracks.oldTrackPoints.size()) - 1;
    chart::CentreChart(p, tracks.oldTrackPoints[index].Place());
    while (!IsOver(p)) {
        tracks.replayRunning = true;
        index += tracks.replaySpeed * tracks.replayDirection;
        if (index >= std::ssize(tracks.oldTrackPoints) || index <= 0) return;
        tracks.replayedPointIndex = index;
        const TrackPointRecord point = tracks.oldTrackPoints[index];
        chart::DrawTheChart(p);
        DrawReplayMark(p, chart::PositionToPixel(p, point.Place()), kRunningMarkWidth);
        ShowLabels(p, point);

        p.waiter.For(SecondsPerStep(tracks.replaySpeed));
        if (tracks.replayPaused && !IsOver(p)) WaitInPause(p, point.Place());
        if (IsOver(p)) return;
        KeepInMiddle(p, point.Place());
        common::NoteActivity(p);
    }
}

// The stem of the stored track that comes next in the direction of the replay.
std::optional<QString> FollowingTrack(Program& p) {
    State& tracks = p.tracks;
    ListTrackAndLogFiles(p);
    const auto& names = tracks.trackFileNames;
    const int step = tracks.replayDirection;
    for (int entry = tracks.replayedTrackIndex + step; entry >= 0 && entry < std::ssize(names); entry += step) {
        const QString stem = paths::StemOf(names[entry]);
        if (!IsBeingRecorded(p, stem) && HasTrackPoints(p, stem)) return stem;
    }
    return std::nullopt;
}

bool GoOnToFollowingTrack(Program& p) {
    const std::optional<QString> stem = FollowingTrack(p);
    const QString question = p.tracks.replayDirection == kForwards
                                 ? tr("Do you also want to run a replay of the next track?")
                                 : tr("Do you also want to run a replay of the previous track backwards?");
    if (!stem || !common::Ask(p, question, tr("Click NO if you only want to display the track"))) {
        return false;
    }
    LoadOldTrack(p, *stem);
    p.chart.InvalidatePicture();
    return true;
}

}  // namespace

void RaiseReplayPanel(Program& p) {
    p.ui[ctl::ReplayTitle].SetCaption(ReplayTitle(p));
    Control& panel = p.ui[ctl::TrackReplayPanel];
    panel.Move(p.ui[ctl::DataBoxColumn].Left() + 2, common::kTitleStripHeight)
        .SetHeight(p.common.screenHeight)
        .Show()
        .Raise();
}

void DrawReplayMark(Program& p, QPoint at, int width, MixMode mix) {
    chart::DrawCircle(p, at, kMarkRadius, {colours::kBlue, width}, mix);
}

void ReplayTrack(Program& p) {
    State& tracks = p.tracks;
    p.ui[ctl::FunctionKeyBar].Hide();
    instruments::ShowDataBoxes(p);
    p.chart.courseUp = false;
    chart::SetChartRotation(p, 0);
    if (GetLanguage() == Language::Norwegian) {
        const double simulated = p.ui[ctl::SimWindSpeedBar].Value() * common::kMsPerKnot;
        p.ui[ctl::SimWindSpeed].SetCaption(text::Fixed(simulated, 1) + " m/s");
    }
    while (!IsOver(p)) {
        RaiseReplayPanel(p);
        RunThroughTrack(p);
        if (IsOver(p) || GoOnToFollowingTrack(p) || IsOver(p)) continue;
        common::PlaySound(p, SoundName::Shutter);
        ExitReplay(p);
        p.chart.InvalidatePicture();
        chart::CentreOnBoat(p);
    }
    ShowReplayButtons(p, false);
    tracks.replayPaused = tracks.replayOver = tracks.replayRunning = false;
}

}  // namespace zarvo::tracks
