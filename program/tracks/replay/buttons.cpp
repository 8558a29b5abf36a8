// The buttons and speed options of the replay panel.
#include "program/chart/chart.h"
#include "program/common/shorthands.h"
#include "program/tracks/internal.h"
#include "program/tracks/replay/replay.h"

namespace zarvo::tracks {
namespace {

constexpr std::array kReplaySpeeds{1, 2, 3, 4, 8};  // points a step, by option
constexpr int kGoButtonWidth = 64;

struct Replay {
    std::optional<int> layerSet;  // the one in use at Start; none unless the track runs
};

// The point that the replay has reached; before the start, the first.
std::optional<Position> ReplayPlace(const State& tracks) {
    const auto& points = tracks.oldTrackPoints;
    if (points.empty()) return std::nullopt;
    return points[tracks.replayedPointIndex < std::ssize(points) ? tracks.replayedPointIndex : 0].Place();
}

void CentreOnReplayPoint(Program& p) {
    if (const auto place = ReplayPlace(p.tracks)) chart::CentreChart(p, *place);
}

void MarkReplayPoint(Program& p) {
    if (const auto place = ReplayPlace(p.tracks)) RingReplayPlace(p, *place);
}

// Before the first start there is none to restore, and the view goes back to the boat.
void RestoreLayerSet(Program& p) {
    if (const auto set = p.Local<Replay>().layerSet) {
        chart::ChooseLayerSet(p, *set);
    } else {
        chart::FindBoat(p);
    }
}

void Run(Program& p, int direction) {
    p.tracks.replayDirection = direction;
    p.tracks.replayPaused = p.tracks.replayOver = false;
    ShowReplayButtons(p, true);
}

void Start(Program& p) {
    Run(p, kForwards);
    chart::DrawTheChart(p);
    p.Local<Replay>().layerSet = p.chart.layerSet;
    ReplayTrack(p);
    p.Local<Replay>().layerSet.reset();
}

void Resume(Program& p, int direction) {
    CentreOnReplayPoint(p);
    Run(p, direction);
}

void Pause(Program& p) {
    p.tracks.replayPaused = true;
    p.ui[ctl::ReplayPauseButton].SetCaption("Go").SetWidth(kGoButtonWidth);
    p.ui[ctl::ReplayBackButton].Show();
    RestoreLayerSet(p);
    DrawLoadedTrack(p);
}

}  // namespace

void ExitReplay(Program& p) {
    RestoreLayerSet(p);
    p.tracks.replayOver = true;
    p.tracks.replayRunning = false;
    p.tracks.replayedPointIndex = 0;
    p.ui.Hide({ctl::TrackReplayPanel, ctl::ModeBadge});
    ShowReplayButtons(p, false);
    p.ui[ctl::TutorialPanel].BringBack();
    chart::FindBoat(p);
}

void RingReplayPlace(Program& p, Position place) {
    constexpr int kWidth = 10;
    DrawReplayMark(p, chart::PositionToPixel(p, place), kWidth, MixMode::NotXor);
}

void ShowReplayButtons(Program& p, bool running) {
    const Control& start = p.ui[ctl::ReplayStartButton].Enable(!running);
    p.ui[ctl::ReplayPauseButton].Enable(running).SetCaption("Pause").SetWidth(start.Width());
    p.ui[ctl::ReplayBackButton].Hide();
}

void ConnectReplayPanel(Program& p) {
    for (Control* button : p.ui.Elements(ctl::ReplayButtons)) {
        common::FocusOnHover(*button);
        button->OnClick([&p] { common::PlaySound(p, SoundName::Shutter); });
    }

    p.ui[ctl::ReplayStartButton].OnClick([&p] { Start(p); });
    p.ui[ctl::ReplayPauseButton].OnClick([&p] {
        if (p.tracks.replayPaused)
            Resume(p, kForwards);
        else
            Pause(p);
    });
    p.ui[ctl::ReplayBackButton].OnClick([&p] { Resume(p, kBackwards); });
    p.ui[ctl::ReplayExitButton].OnClick([&p] { ExitReplay(p); });

    p.ui[ctl::ReplayZoomInButton].OnClick([&p] { chart::ZoomIn(p); });
    p.ui[ctl::ReplayZoomOutButton].OnClick([&p] { chart::ZoomOut(p); });
    p.ui[ctl::ReplayPanUpButton].OnClick([&p] { chart::Pan(p, chart::kPanUp); });
    p.ui[ctl::ReplayPanDownButton].OnClick([&p] { chart::Pan(p, chart::kPanDown); });
    p.ui[ctl::ReplayPanLeftButton].OnClick([&p] { chart::Pan(p, chart::kPanLeft); });
    p.ui[ctl::ReplayPanRightButton].OnClick([&p] { chart::Pan(p, chart::kPanRight); });
    p.ui[ctl::ReplayCentreButton].OnClick([&p] { CentreOnReplayPoint(p); });
    for (int index = ctl::ReplayZoomInButton.index; index <= ctl::ReplayPanDownButton.index; ++index) {
        p.ui[ctl::ReplayButtons[index]].OnClick([&p] { MarkReplayPoint(p); });
    }
    for (Control* option : p.ui.Elements(ctl::ReplaySpeeds)) {
        option->OnClick([&p, option] { p.tracks.replaySpeed = kReplaySpeeds.at(option->Id().index); });
    }
}

}  // namespace zarvo::tracks
