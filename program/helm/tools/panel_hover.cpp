// The pointer on the mode panel and on the text fields of the route panels.
#include "program/common/layout/layout.h"
#include "program/helm/internal.h"
#include "program/help/help.h"
#include "program/model/chart/state.h"
#include "program/program.h"

namespace zarvo::helm {

void ConnectPanelHover(Program& p) {
    Control& modePanel = p.ui[ctl::ModePanelBack];
    modePanel.OnHover([&modePanel] { modePanel.SetFocus(); });
    modePanel.OnGotFocus([&p] {
        help::ShowPanelMouseHelp(p);
        p.chart.PauseMagnifier();
    });

    for (Control* field : p.ui.Elements(ctl::RouteInfoTexts)) {
        field->OnGotFocus([&p] {
            help::ShowPanelMouseHelp(p);
            common::MakeWayForPanel(p);
        });
        field->OnHover([&p, field] {
            common::NoteActivity(p);
            field->SetFocus();
        });
    }

    p.ui[ctl::RouteTableSpeed].OnHover([&p] {
        common::NoteActivity(p);
        common::SetPointerShape(p, common::kHandBlack);
        p.ui[ctl::RouteTable].Raise();
        common::RaiseWarnings(p);
        help::ShowMouseHelp(p, {"Rutetabell", "Route"},
                            {"Gjennomsnittsfart for tidsberegninger", "Average speed for time calculations"});
    });
}

}  // namespace zarvo::helm
