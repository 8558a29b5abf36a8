// The key help and the disclaimer.
#include "program/help/help.h"

#include "platform/core/files.h"
#include "program/common/shorthands.h"
#include "program/help/internal.h"
#include "program/shell/shell.h"

namespace zarvo::help {
namespace {

namespace keys = ctl::FormKeyHelp;
namespace disclaimer = ctl::FormDisclaimer;

void AcceptDisclaimer(Program& p) {
    if (p.ui[disclaimer::DontShowAgain].Checked()) shell::SwitchDisclaimerOff(p);
    p.ui[disclaimer::Window].Unload();
    p.common.EndWait();
}

void RefuseDisclaimer(Program& p) {
    if (p.Confirm(p.Say({"Trykk OK hvis du vil avbryte programmet", "Click OK to close Zarvo Pelagrim Mirel"})))
        shell::EndWithoutSaving(p);
}

}  // namespace

void ShowKeyHelp(Program& p) {
    Control& window = p.ui[keys::Window];
    const int top = p.help.gnKeyHelpTop != 0 ? p.help.gnKeyHelpTop / kTwipsPerPixel
                                             : p.ui[ctl::FunctionKeyBar].Top() - window.Height();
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

    ConnectTutorial(p);
    p.ui[disclaimer::AcceptButton].OnClick([&p] { AcceptDisclaimer(p); });
    p.ui[disclaimer::CancelButton].OnClick([&p] { RefuseDisclaimer(p); });
}

}  // namespace zarvo::help
