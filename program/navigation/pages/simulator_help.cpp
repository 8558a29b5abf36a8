// The help of the simulator page's values and wind sides.
#include "program/help/help.h"
#include "program/navigation/panels/panels.h"

namespace zarvo::navigation {
namespace {

struct HelpLine {
    ControlId control;
    common::Wording help;
};
constexpr HelpLine kHelpLines[] = {
    {ctl::SimSpeed, QT_TR_NOOP("Use the scrollbar to change speed over ground")},
    {ctl::SimWindSpeed, QT_TR_NOOP("Use the scrollbar to change wind speed")},
    {ctl::SimWindAngle, QT_TR_NOOP("Use the scrollbar to change wind angle")},
    {ctl::WindFromPort, QT_TR_NOOP("Wind from port")},
    {ctl::WindFromStarboard, QT_TR_NOOP("Wind from starboard")},
};

}  // namespace

void ConnectSimulatorHelp(Program& p) {
    for (const HelpLine& line : kHelpLines) {
        p.ui[line.control].OnHover([&p, line] { help::ShowHint(p, line.help); });
    }
}

}  // namespace zarvo::navigation
