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
    KeepKeyHelpClear(p);
}

void KeepKeyHelpClear(Program& p) {
    if (!p.help.keyHelpOpen || !p.help.mouseHelpOpen) return;
    Control& window = p.ui[keys::Window];
    const QRect mouseHelp = p.ui[ctl::FormMouseHelp::Window].Place();
    if (window.Place().intersects(mouseHelp)) window.SetLeft(mouseHelp.width());
}

void Connect(Program& p) {
    ConnectMouseHelp(p);
    ConnectTutorial(p);
}

}  // namespace zarvo::help
