#include "program/common/questions/printing.h"
#include "platform/core/paths.h"
#include "program/common/questions/message_panel.h"
#include "program/common/shorthands.h"

namespace zarvo::common {

bool AskIfPrinterIsReady(Program& p) {
    return Ask(p, tr("Is your printer ready to print?"),
               tr("Make sure that the printer is on-line and loaded with paper."));
}

void TellPrintResult(Program& p, const PrintResult& result) {
    if (result.pdf.isEmpty()) return;
    const QString file = paths::FileNameOf(result.pdf);
    if (!result.done) return TellNotSaved(p, file);
    ShowMessage(p, tr("No default printer. Saved as\n") + paths::Resolve(result.pdf));
}

}  // namespace zarvo::common
