// The navigation warning and the terms of use, which the user must accept.
#include "platform/core/files.h"
#include "program/model/shell/last_position.h"
#include "program/program.h"
#include "program/shell/shell.h"
#include "program/shell/start/steps.h"

namespace zarvo::shell {
namespace {

namespace disclaimer = ctl::FormDisclaimer;

void AcceptDisclaimer(Program& p) {
    if (p.ui[disclaimer::DontShowAgain].Checked()) {
        p.shell.lastPosition.disclaimerOff = true;
        (void)WriteLastPosition(p.shell);  // logged
    }
    p.ui[disclaimer::Window].Unload();
}

void RefuseDisclaimer(Program& p) {
    if (p.Confirm(tr("Click OK to close Zarvo Pelagrim Mirel"))) EndWithoutSaving(p);
}

}  // namespace

void ShowDisclaimer(Program& p) {
    const QString file =
        p.shell.dataFolder + (GetLanguage() == Language::Norwegian ? "Disclaimer_Nor.TXT" : "Disclaimer_Eng.TXT");
    p.ui[disclaimer::Terms].SetText(files::ReadLines(file).value_or(QStringList()).join(u'\n'));
    p.ui[disclaimer::Window].ShowModal();
    p.ui[disclaimer::AcceptButton].SetFocus();
}

void ConnectDisclaimer(Program& p) {
    p.ui[disclaimer::AcceptButton].OnClick([&p] { AcceptDisclaimer(p); });
    p.ui[disclaimer::CancelButton].OnClick([&p] { RefuseDisclaimer(p); });
}

}  // namespace zarvo::shell
