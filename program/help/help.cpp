// The key help and the disclaimer.
#include "program/help/help.h"

#include "platform/core/files.h"
#include "program/common/common.h"
#include "program/common/shorthands.h"
#include "program/help/internal.h"
#include "program/shell/shell.h"

namespace zarvo::help {
namespace {

namespace keys = ctl::FormKeyHelp;
namespace disclaimer = ctl::FormDisclaimer;

constexpr int kKeyColumnWidth = 92;

void FillKeyHelp(Program& p) {
    Control& list = p.ui[keys::Keys];
    list.SetColumns({{.width = kKeyColumnWidth}, {}});
    for (const common::KeyHelpLine& line : common::KeyHelpLines()) list.Add(line.keys + u'\t' + p.Say(line.action));
    p.ui[keys::ShortcutKeys].Quietly()->SetChecked(p.common.gbShortcutKeys);
}

void ConnectKeyHelp(Program& p) {
    Control& window = p.ui[keys::Window];
    window.OnLoad([&p] { FillKeyHelp(p); }).OnUnload([&p, &window] {
        p.help.gnKeyHelpLeft = window.Left() * kTwipsPerPixel;
        p.help.gnKeyHelpTop = window.Top() * kTwipsPerPixel;
        p.help.gbKeyHelpShown = false;
    });
    p.ui[keys::CloseButton].OnClick([&window] { window.Unload(); });
    p.ui[keys::ShortcutKeys].OnClick([&p] {
        p.ui[ctl::ShortcutKeysOption].SetChecked(p.common.gbShortcutKeys = p.ui[keys::ShortcutKeys].Checked());
    });
    // The keys are there to be tried, so the list must not keep them.
    p.ui[keys::Keys].OnMouseUp([&p](const PointerState&) { p.ui[ctl::Kart1].SetFocus(); });
}

void AcceptDisclaimer(Program& p) {
    if (p.ui[disclaimer::DontShowAgain].Checked()) shell::SwitchDisclaimerOff(p);
    p.ui[disclaimer::Window].Unload();
    p.common.gbWaitDone = true;
}

void RefuseDisclaimer(Program& p) {
    if (p.Confirm(p.Say({"Trykk OK hvis du vil avbryte programmet", "Click OK to close Zarvo Pelagrim Mirel"})))
        shell::EndWithoutSaving(p);
}

}  // namespace

void ShowKeyHelp(Program& p) {
    Control& window = p.ui[keys::Window];
    const int top =
        p.help.gnKeyHelpTop != 0 ? p.help.gnKeyHelpTop / kTwipsPerPixel : p.ui[ctl::FR_Buttons].Top() - window.Height();
    common::MoveInside(p, window, {p.help.gnKeyHelpLeft / kTwipsPerPixel, top}).Show();
    p.help.gbKeyHelpShown = true;
    KeepKeyHelpClear(p);
}

void KeepKeyHelpClear(Program& p) {
    if (!p.help.gbKeyHelpShown || !p.help.gbMouseHelpShown) return;
    Control& window = p.ui[keys::Window];
    QRect mouseHelp = p.ui[ctl::FormMouseHelp::Window].Place();
    mouseHelp.moveLeft(0);  // it may be put aside just now
    if (window.Place().intersects(mouseHelp)) window.SetLeft(mouseHelp.width());
}

void ShowDisclaimer(Program& p) {
    const QString file = p.shell.gsDataFolder + p.Say({"Disclaimer_Nor.TXT", "Disclaimer_Eng.TXT"});
    p.ui[disclaimer::Terms].SetText(files::ReadLines(file).value_or(QStringList()).join(u'\n'));
    p.ui[disclaimer::Window].ShowModal();
    p.ui[disclaimer::AcceptButton].SetFocus();
}

void Connect(Program& p) {
    ConnectMouseHelp(p);
    ConnectKeyHelp(p);
    ConnectTutorial(p);
    p.ui[disclaimer::AcceptButton].OnClick([&p] { AcceptDisclaimer(p); });
    p.ui[disclaimer::CancelButton].OnClick([&p] { RefuseDisclaimer(p); });
}

}  // namespace zarvo::help
