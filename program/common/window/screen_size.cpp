// The screen is measured once, before anything is laid out.
#include "platform/core/files.h"
#include "platform/core/text.h"
#include "program/common/setup.h"
#include "program/program.h"
#include "program/shell/state.h"

namespace zarvo::common {
namespace {

constexpr int kLongestExplanation = 2500;

// Without its explanation the refusal is left out.
bool RefuseLargeFonts(Program& p, QSize screen) {
    const auto explanation =
        files::Read(p.shell.gsDataFolder + p.Say({"Storskrift.txt", "largefonts.txt"}), 0, kLongestExplanation);
    if (!explanation) return false;
    const QString title = p.Say({"             Din skjermoppløsning er ", "           Your screen resolution is "}) +
                          QString("%1 x %2.").arg(screen.width()).arg(screen.height());
    ShowMessageBox(p, title, text::Decode(*explanation));
    return true;
}

}  // namespace

int ScreenDpi(const Program& p) { return p.screen.dotsPerInch; }

bool SetupScreenSize(Program& p) {
    State& measures = p.common;
    measures.gnScreenWidth = p.screen.size.width();
    measures.gnScreenHeight = p.screen.size.height() - (kTitleStripHeight - 1);
    p.ui[ctl::ChartPicture].SetPlace({0, kTitleStripHeight, measures.gnScreenWidth, measures.gnScreenHeight});

    const QSize whole = p.screen.size;
    if (IsScreenDpi120(p) && RefuseLargeFonts(p, whole)) return false;
    if (whole.height() >= kLeastScreen.height()) return true;
    ShowMessageBox(p, "      The program will not run on this PC",
                   "You need a screen resolution of at least 800 x 574 pixels.");
    return false;
}

}  // namespace zarvo::common
