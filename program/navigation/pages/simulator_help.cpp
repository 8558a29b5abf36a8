// The help of the simulator page's values and wind sides, and of the start-mode options.
#include "program/help/help.h"
#include "program/navigation/pages/port_page.h"
#include "program/navigation/panels/panels.h"

namespace zarvo::navigation {
namespace {

struct HelpLine {
    ControlId control;
    common::Wording help;
};
constexpr HelpLine kHelpLines[] = {
    {ctl::SimSpeed, {"Bruk rullgardin til å endre båtens fart", "Use the scrollbar to change speed over ground"}},
    {ctl::SimWindSpeed, {"Bruk rullgardin til å endre vindens hastighet", "Use the scrollbar to change wind speed"}},
    {ctl::SimWindAngle, {"Bruk rullgardin til å endre vindvinkel", "Use the scrollbar to change wind angle"}},
    {ctl::WindFromPort, {"Vind fra babord side", "Wind from port"}},
    {ctl::WindFromStarboard, {"Vind fra styrbord side", "Wind from starboard"}},
};

}  // namespace

void ConnectSimulatorHelp(Program& p) {
    for (const HelpLine& line : kHelpLines) {
        p.ui[line.control].OnHover([&p, line] { help::ShowHint(p, line.help.Pair()); });
    }
    for (const ControlId option : {ctl::StartAsk, ctl::StartSearchAndRescue, ctl::StartNavigation}) {
        p.ui[option].OnHover([&p, option] { help::ShowMouseHelp(p, {"Oppstart", "Startup"}, p.ui[option].Caption()); });
    }
}

}  // namespace zarvo::navigation
