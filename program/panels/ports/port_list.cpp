// The list of the ports near the chart's centre; a click on one takes the chart there.
#include "program/chart/chart.h"
#include "program/common/layout/boat_in_sight.h"
#include "program/common/layout/layout.h"
#include "program/common/shorthands.h"
#include "program/panels/internal.h"
#include "program/panels/panels.h"
#include "program/panels/ports/site_texts.h"
#include "program/program.h"

namespace zarvo::panels {
namespace {

namespace form = ctl::FormPortList;

constexpr int kLeastRange = 25;
constexpr int kNarrowWidth = 210;
constexpr int kFullWidth = 410;

struct ChosenSite {
    Position place;
};

struct ListWindow {
    bool narrow = false;
};

void BuildPortList(Program& p) {
    State& state = p.panels;
    state.portRangeMiles = std::max(state.portRangeMiles, kLeastRange);
    const Position centre = chart::PixelToPosition(p, chart::ChartCentre(p));
    Control& tree = p.ui[form::PortTree];
    for (const chart::ListedPort& port : chart::TheEngine(p).Ports()) {
        if (common::DistanceInNM(centre, ParseSitePosition(port.latitude, port.longitude)) >= state.portRangeMiles)
            continue;
        const int row = tree.Add({.text = port.site.name, .tag = port.site.code});
        for (const chart::Site& entry : port.attached) tree.Add({.text = entry.name, .parent = row, .tag = entry.code});
    }
    state.portCount = tree.Count();
}

QString TotalText(const State& state) {
    constexpr int kIndent = 8;
    const QString indent(kIndent, ' ');
    const QString count = QString::number(state.portCount);
    if (state.portRangeMiles == kAllPorts) {
        return indent + tr("This chart has %1 ports").arg(count);
    }
    return indent + count + tr(" ports within %1 N.m.").arg(state.portRangeMiles);
}

void Load(Program& p) {
    p.Local<ListWindow>() = {};
    BuildPortList(p);
    p.ui[form::PortCount].SetCaption(TotalText(p.panels));
}

void GoToChosenPort(Program& p) {
    const Control& tree = p.ui[form::PortTree];
    if (tree.Index() < 0) {
        common::Tell(p, kSiteMessageTitle, "Please select a Name");
        return;
    }
    const int code = tree.Items()[tree.Index()].tag;
    chart::ChoosePreset(p, ctl::Scale2);
    const auto position = chart::TheEngine(p).SitePosition(code);
    if (!position) {
        p.ui[form::Window].Unload();
        common::Tell(p, kSiteMessageTitle,
                     "Failed To Find the Specified Port - Please Ensure That You Click On The Port Name Only");
        return;
    }
    p.Local<ChosenSite>().place = chart::ToPosition(*position);
    chart::CentreChart(p, p.Local<ChosenSite>().place);
    p.ui[form::ZoomFrame].Show();
}

void ConnectZoom(Program& p, ControlId picture, void (*zoom)(Program&)) {
    p.ui[picture].OnClick([&p, zoom] {
        zoom(p);
        chart::CentreChart(p, p.Local<ChosenSite>().place);
    });
}

void Widen(Program& p) {
    p.Local<ListWindow>().narrow = false;
    p.ui[form::Window].SetWidth(kFullWidth).Raise();  // above the mouse help, which has the same corner
    p.ui[form::NarrowStrip].Hide();
}

}  // namespace

void ShowPortList(Program& p) {
    if (!chart::TheEngine(p).HasServices()) return;
    Control& window = p.ui[form::Window];
    window.Unload();                   // the range may be another now
    p.ui[ctl::FunctionKeyBar].Hide();  // the warnings would stand on them, under the window
    window.Move(0, std::max(common::BottomRowTop(p) - window.Height(), common::kTitleStripHeight)).Show();
    // A finger, unlike the mouse, doesn't cross the chart on its way, which would narrow the list.
    if (common::CoversBoat(p, window)) NarrowPortList(p);
}

void NarrowPortList(Program& p) {
    if (!p.ui[form::Window].Loaded() || std::exchange(p.Local<ListWindow>().narrow, true)) return;
    p.ui[form::Window].SetWidth(kNarrowWidth);
    p.ui[form::NarrowStrip].Show().Raise();
    p.ui[form::ZoomFrame].Hide();
}

void ConnectPortList(Program& p) {
    p.ui[form::Window].OnLoad([&p] { Load(p); });
    p.ui[form::PortTree].OnClick([&p] { GoToChosenPort(p); });
    ConnectZoom(p, form::ZoomInPicture, chart::ZoomIn);
    ConnectZoom(p, form::ZoomOutPicture, chart::ZoomOut);
    for (const ControlId id : {form::Title, form::PortCount, form::NarrowStrip, form::PortTree}) {
        p.ui[id].OnHover([&p] { Widen(p); });
    }
    for (const ControlId id : {form::CloseButton, form::CloseXButton}) {
        common::FocusOnHover(p.ui[id]);
        p.ui[id].OnClick([&p] { p.ui[form::Window].Unload(); });
    }
}

}  // namespace zarvo::panels
