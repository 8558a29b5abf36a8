// The key help.
#include "program/help/help.h"

#include "program/common/shorthands.h"
#include "program/help/internal.h"

namespace zarvo::help {
namespace {

namespace keys = ctl::FormKeyHelp;

}  // namespace

void ShowKeyHelp(Program& p) {
    Control& window = p.ui[keys::Window];
    const int top =
        p.help.keyHelpTop != 0 ? p.help.keyHelpTop / kTwipsPerPixel : p.ui[ctl::FunctionKeyBar].Top() - window.Height();
    common::MoveInside(p, window, {p.help.keyHelpLeft / kTwipsPerPixel, top}).Show();
    p.help.keyHelpOpen = true;
    KeepClearOfMouseHelp(p);
}

void KeepClearOfMouseHelp(Program& p) {
    if (!p.help.mouseHelpOpen) return;
    const QRect mouseHelp = p.ui[ctl::FormMouseHelp::Window].Place();
    for (const ControlId id : {keys::Window, ctl::FormLayersOnOff::Window}) {
        Control& window = p.ui[id];
        if (window.Visible() && window.Place().intersects(mouseHelp)) window.SetLeft(mouseHelp.width());
    }
}

void Connect(Program& p) {
    ConnectMouseHelp(p);
    ConnectTutorial(p);
}

}  // namespace zarvo::help
