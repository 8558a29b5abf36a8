// The buttons that move and rescale the view: find the boat, pan, zoom and the scale presets.
#include "program/chart/chart.h"
#include "program/chart/controls/controls.h"
#include "program/chart/controls/tide_panel.h"
#include "program/chart/view/boats_view.h"
#include "program/chart/view/scales.h"
#include "program/chart/view/view.h"
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/common/shorthands.h"
#include "program/model/chart/claims.h"
#include "program/program.h"

namespace zarvo::chart {
namespace {

constexpr Colour kFocusColour = colours::kLightYellow;
constexpr double kWorldRange = 32;

void ColourPresets(Program& p, Colour marked) {
    for (int button = kFirstScaleButton; button <= kLastScaleButton; ++button) {
        p.ui[ctl::IconButtons[button]].SetBack(button == p.chart.scaleButton ? marked : colours::kLightGrey);
    }
}

void AfterChangeOfView(Program& p) {
    const double range = RefreshChartRange(p);
    if (p.ui[ctl::FormIconMenu::Window].Loaded()) {
        // The point at which the menu was opened is no longer under it.
        for (const ControlId atPoint : {ctl::FormIconMenu::NewMark, ctl::FormIconMenu::Info})
            p.ui[atPoint].Enable(false);
    }
    const bool world = range >= kWorldRange;
    if (world ? !TheEngine(p).ChartBoundariesShown() : p.chart.boundariesByScale) {
        TheEngine(p).ShowChartBoundaries(world);
        p.chart.boundariesByScale = world;
        RedrawInFull(p);
    }
    ShowTidePanelWithStations(p);
}

bool ShowBoatAtThisRange(Program& p) { return ShowBoat(p, p.chart.chartRange < kDetailRangeLimit); }

// Who has moved the view to another place, or works on the chart, zooms in there.
bool ZoomsWithBoat(const Program& p) {
    if (p.ui[ctl::FormIconMenu::Window].Loaded()) return false;
    return (p.chart.courseUp || IsStillCentred(p)) && !p.Local<Claims>().Any();
}

bool ChangeRange(Program& p, double range) {
    State& view = p.chart;
    const bool withBoat = ZoomsWithBoat(p);
    const Degrees centre = view.zoomAboutPoint ? Degrees{view.zoomPointLon, view.zoomPointLat}
                                               : Degrees{view.zoomCentreLon, view.zoomCentreLat};
    view.zoomAboutPoint = false;
    if (!TheEngine(p).CentreOn(centre, range)) return false;
    RefreshChartRange(p);
    view.InvalidatePicture();
    if (!withBoat || !ShowBoatAtThisRange(p)) DrawTheChart(p);
    return true;
}

bool Zoom(Program& p, const ZoomStep& step) {
    p.chart.scaleButton = p.chart.courseUp ? PresetOfRange(NamedRange(step.range, true)) : step.scaleButton;
    ColourPresets(p, colours::kYellow);
    if (!ChangeRange(p, step.range)) return false;
    ColourPresets(p, kChosenColour);
    return true;
}

void ConnectZoomPicture(Program& p, ControlId id, void (*zoom)(Program&), const QString& stem) {
    Control& picture = p.ui[id];
    picture.OnHover([&p, &picture] {
        if (common::IsFullScreen(p)) picture.SetFocus();
    });
    picture.OnGotFocus([&p, &picture, stem] {
        if (!common::IsFullScreen(p)) return;
        picture.SetPicture(stem + "_gul.svg");
    });
    picture.OnLostFocus([&picture, stem] { picture.SetPicture(stem + "_y.svg"); });
    picture.OnMouseUp(common::AnyMouse([&p, zoom] { zoom(p); }));
}

void ConnectPresetButton(Program& p, ControlId id, std::function<void()> click) {
    Control& button = p.ui[id].OnClick(std::move(click));
    common::FocusOnHover(button);
    button.OnGotFocus([&button] { button.SetBack(kFocusColour); }).OnLostFocus([&p, &button] {
        const int index = button.Id().index;
        const bool chosen = index >= kFirstScaleButton && index == p.chart.scaleButton;
        button.SetBack(chosen ? kChosenColour : colours::kLightGrey);
    });
}

}  // namespace

void ActOnView(Program& p, const std::function<bool()>& action) {
    if (!TakeZoomCentre(p)) return;
    common::PlaySound(p, SoundName::Shutter);
    if (action()) AfterChangeOfView(p);
}

void FindBoat(Program& p) {
    ActOnView(p, [&p] {
        p.chart.zoomAboutPoint = false;
        return ShowBoatAtThisRange(p);
    });
}

void Pan(Program& p, QPoint direction) {
    ActOnView(p, [&p, direction] {
        if (TheEngine(p).Pan(direction.x(), direction.y())) {
            DrawTheChart(p);
            TakeZoomCentre(p);
        }
        p.chart.zoomAboutPoint = false;
        return true;
    });
}

void ZoomIn(Program& p) {
    ActOnView(p, [&p] {
        const auto step = ZoomInFrom(RefreshChartRange(p));
        return step && Zoom(p, *step);
    });
}

void ZoomOut(Program& p) {
    ActOnView(p, [&p] {
        const auto step = ZoomOutFrom(RefreshChartRange(p));
        return step && Zoom(p, *step);
    });
}

void ChoosePreset(Program& p, ControlId preset) {
    ActOnView(p, [&p, preset] {
        p.chart.scaleButton = preset.index;
        // In course-up the engine's range is twice the one that the panel names.
        const bool doubled = p.chart.courseUp && p.ui[ctl::ScalePresetPanel].Visible();
        ChangeRange(p, PresetRange(preset.index) * (doubled ? 2 : 1));
        ColourPresets(p, kChosenColour);
        return true;
    });
}

void ConnectViewButtons(Program& p) {
    ConnectZoomPicture(p, ctl::ZoomInPicture, ZoomIn, "in");
    ConnectZoomPicture(p, ctl::ZoomOutPicture, ZoomOut, "out");
    ConnectPresetButton(p, ctl::PresetFindBoat, [&p] { FindBoat(p); });
    ConnectPresetButton(p, ctl::PresetZoomIn, [&p] { ZoomIn(p); });
    ConnectPresetButton(p, ctl::PresetZoomOut, [&p] { ZoomOut(p); });
    for (int button = kFirstScaleButton; button <= kLastScaleButton; ++button) {
        const ControlId preset = ctl::IconButtons[button];
        ConnectPresetButton(p, preset, [&p, preset] { ChoosePreset(p, preset); });
    }
}

}  // namespace zarvo::chart
