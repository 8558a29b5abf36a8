// The screen is measured once, before anything is laid out.
#include "platform/core/files.h"
#include "platform/core/text.h"
#include "program/common/common.h"
#include "program/helm/helm.h"
#include "program/program.h"
#include "program/shell/state.h"

namespace zarvo::helm {
namespace {

constexpr int kLongestExplanation = 2500;

// Without its explanation the refusal is left out.
bool RefuseLargeFonts(Program& p, QSize screen) {
    const auto explanation =
        files::Read(p.shell.gsDataFolder + p.Say({"Storskrift.txt", "largefonts.txt"}), 0, kLongestExplanation);
    if (!explanation) return false;
    const QString title = p.Say({"             Din skjermoppløsning er ", "           Your screen resolution is "}) +
                          QString("%1 x %2.").arg(screen.width()).arg(screen.height());
    common::ShowMessageBox(p, title, text::Decode(*explanation));
    return true;
}

}  // namespace

bool SetupScreenSize(Program& p) {
    common::State& measures = p.common;
    measures.gnScreenWidth = p.screen.size.width();
    measures.gnScreenHeight = p.screen.size.height() - (common::kTitleStripHeight - 1);
    p.ui[ctl::ChartPicture].SetPlace({0, common::kTitleStripHeight, measures.gnScreenWidth, measures.gnScreenHeight});

    const QSize whole = p.screen.size;
    if (common::IsScreenDpi120(p) && RefuseLargeFonts(p, whole)) return false;
    if (whole.height() >= common::kLeastScreen.height()) return true;
    common::ShowMessageBox(p, "      The program will not run on this PC",
                           "You need a screen resolution of at least 800 x 574 pixels.");
    return false;
}

}  // namespace zarvo::helm
