// The window that lists the shortcut keys.
#include "program/helm/internal.h"

namespace zarvo::helm {
namespace {

namespace keys = ctl::FormKeyHelp;

constexpr int kKeyColumnWidth = 92;

void FillKeyHelp(Program& p) {
    Control& list = p.ui[keys::Keys];
    list.SetColumns({{.width = kKeyColumnWidth}, {}});
    for (const KeyHelpLine& line : KeyHelpLines()) list.Add(line.keys + u'\t' + line.action);
    p.ui[keys::ShortcutKeys].Quietly()->SetChecked(p.common.shortcutKeysOn);
}

}  // namespace

void ConnectKeyHelp(Program& p) {
    Control& window = p.ui[keys::Window];
    window.OnLoad([&p] { FillKeyHelp(p); }).OnUnload([&p, &window] {
        p.help.keyHelpLeft = window.Left() * kTwipsPerPixel;
        p.help.keyHelpTop = window.Top() * kTwipsPerPixel;
    });
    p.ui[keys::CloseButton].OnClick([&window] { window.Unload(); });
    p.ui[keys::ShortcutKeys].OnClick([&p] {
        p.ui[ctl::ShortcutKeysOption].SetChecked(p.common.shortcutKeysOn = p.ui[keys::ShortcutKeys].Checked());
    });
    // The keys are there to be tried, so the list must not keep them.
    p.ui[keys::Keys].OnMouseUp([&p](const PointerState&) { p.ui[ctl::ChartPicture].SetFocus(); });
}

}  // namespace zarvo::helm
