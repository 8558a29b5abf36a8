// The screen is measured before anything is laid out, and again when the desktop changes it.
#include "platform/core/files.h"
#include "platform/core/text.h"
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/common/questions/questions.h"
#include "program/helm/internal.h"

namespace zarvo::helm {
namespace {

constexpr int kLargeFontsDpi = 120;
constexpr int kLongestExplanation = 2500;

QSize ChartRoom(const Program& p) { return p.ui.WindowPlace().size() - QSize(0, common::kTitleStripHeight - 1); }

// Without its explanation the refusal is left out.
bool RefuseLargeFonts(Program& p, QSize screen) {
    const auto explanation =
        files::Read(p.shell.dataFolder + (GetLanguage() == Language::Norwegian ? "Storskrift.txt" : "largefonts.txt"),
                    0, kLongestExplanation);
    if (!explanation) return false;
    const QString title = tr("           Your screen resolution is %1 x %2.").arg(screen.width()).arg(screen.height());
    common::ShowMessageBox(p, title, text::Decode(*explanation));
    return true;
}

}  // namespace

bool IsScreenMeasured(const Program& p) { return QSize(p.common.screenWidth, p.common.screenHeight) == ChartRoom(p); }

void MeasureScreen(Program& p) {
    const QSize room = ChartRoom(p);
    p.common.screenWidth = room.width();
    p.common.screenHeight = room.height();
    p.ui[ctl::ChartPicture].SetPlace({QPoint(0, common::kTitleStripHeight), room});
}

bool PrepareScreen(Program& p) {
    MeasureScreen(p);
    const QSize whole = p.ui.WindowPlace().size();
    if (p.screen.dotsPerInch == kLargeFontsDpi && RefuseLargeFonts(p, whole)) return false;
    if (whole.height() >= common::kLeastScreen.height()) return true;
    common::ShowMessageBox(p, "      The program will not run on this PC",
                           "You need a screen resolution of at least 800 x 574 pixels.");
    return false;
}

}  // namespace zarvo::helm
