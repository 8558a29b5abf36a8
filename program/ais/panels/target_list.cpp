// The list of vessels in the AIS watch panel.
#include "program/ais/panels/panels.h"
#include "program/chart/chart.h"
#include "program/model/ais/collision.h"
#include "program/program.h"

namespace zarvo::ais {
namespace {

void GotFocus(Program& p) {
    if (p.shell.searchAndRescueOn && p.ui[ctl::DataBoxColumn].Visible()) {
        p.ui[ctl::AisWatchPanel].Raise();
        p.ui.Hide({ctl::MenuPanel, ctl::DataBoxColumn});
    }
}

void SelectTarget(Program& p, int row) {
    State& ais = p.ais;
    const int slot = row < std::ssize(ais.listRows) ? ais.listRows[row].slot : 0;
    if (slot != 0) {
        ais.Select(slot);
        const AisTargetRecord& target = ais.targets[slot];
        if (target.HasPosition()) chart::CentreChart(p, DrawnPlace(ais, target, p.clock.Now()));
    }
    ShowAisTargetInfo(p);
}

}  // namespace

void ConnectTargetList(Program& p) {
    Control& list = p.ui[ctl::AisTargetList];
    list.OnGotFocus([&p] { GotFocus(p); });
    list.OnClick([&p, &list] { SelectTarget(p, list.Index()); });
}

}  // namespace zarvo::ais
