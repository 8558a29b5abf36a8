// The key help.
#include "program/help/help.h"

#include "program/common/layout/layout.h"
#include "program/common/shorthands.h"
#include "program/help/internal.h"

namespace zarvo::help {
namespace {

namespace keys = ctl::FormKeyHelp;

}  // namespace

void ShowKeyHelp(Program& p) {
    Control& window = p.ui[keys::Window];
    const int lowest = common::BottomRowTop(p) - window.Height();  // the warnings stand below it
    const int top = p.help.keyHelpTop != 0 ? std::min(p.help.keyHelpTop / kTwipsPerPixel, lowest) : lowest;
    common::MoveInside(p, window, {p.help.keyHelpLeft / kTwipsPerPixel, top}).Show();
    KeepLeftCornerClear(p);
}

void KeepLeftCornerClear(Program& p) {
    for (const ControlId id : {keys::Window, ctl::FormLayersOnOff::Window}) {
        Control& window = p.ui[id];
        const auto keepRightOf = [&window](const Control& panel) {
            if (window.Visible() && window.Place().intersects(panel.Place())) window.SetLeft(panel.Right());
        };
        if (p.help.mouseHelpOn) keepRightOf(p.ui[ctl::FormMouseHelp::Window]);
        if (const Control& search = p.ui[ctl::MobPanel]; search.Visible()) keepRightOf(search);
    }
}

void Connect(Program& p) {
    ConnectMouseHelp(p);
    ConnectTutorial(p);
}

}  // namespace zarvo::help
