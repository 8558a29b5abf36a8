#include "platform/core/paths.h"
#include "platform/ui/devices.h"
#include "program/common/common.h"

namespace zarvo::common {

void TellPrintResult(Program& p, const PrintResult& result) {
    if (result.pdf.isEmpty()) return;
    ShowMessage(p, TextPair{"Ingen skriver. Lagret som\n", "No printer. Saved as\n"} + paths::FileNameOf(result.pdf));
}

}  // namespace zarvo::common
