// Before and after a print.
#pragma once

namespace zarvo {
class Program;
struct PrintResult;
}  // namespace zarvo

namespace zarvo::common {

bool AskIfPrinterIsReady(Program& p);
// Says where a print went when there was no printer.
void TellPrintResult(Program& p, const PrintResult& result);

}  // namespace zarvo::common
