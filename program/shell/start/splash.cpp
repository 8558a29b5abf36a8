// What is on the screen until the first chart is.
#include "program/common/common.h"
#include "program/common/shorthands.h"
#include "program/program.h"
#include "program/shell/shell.h"
#include "program/shell/start/steps.h"

namespace zarvo::shell {
namespace {

constexpr int kBannerHeight = 26;
constexpr double kEmptyBarSeconds = 0.4, kFullBarSeconds = 0.5;

namespace splash = ctl::FormSplash;

constexpr const char* kStartPicture = "Start_800_600.jpg";
constexpr int kFullBar = 683;
constexpr int kBarStep = 170;

QRect StartPicturePlace(int screenWidth, int screenHeight) {
    struct Row {
        int leastScreenWidth;
        int width;
        double left;  // a share of the screen's width
    };
    constexpr Row kRows[] = {{1600, 900, 0.4}, {1150, 540, 0.5}, {1024, 450, 0.5}, {0, 300, 0.55}};
    const Row& row = *std::ranges::find_if(kRows, [&](const Row& r) { return screenWidth >= r.leastScreenWidth; });
    constexpr int kTop = 160, kLowScreen = 600, kWidthOnLowScreen = 300;
    constexpr QSize kProportions{4, 3};
    const int width = screenHeight < kLowScreen ? kWidthOnLowScreen : row.width;
    return {int(screenWidth * row.left), kTop, width, width * kProportions.height() / kProportions.width()};
}

QString InSpacedCapitals(const QString& text) {
    QStringList letters;
    for (const QChar letter : text.toUpper()) letters << letter;
    return letters.join(' ');
}

}  // namespace

void ShowSplash(Program& p) {
    p.ui[ctl::ChartPicture].SetBack(colours::kBlack).ClearSurface();
    p.ui.SetState(WindowState::FullScreen);
    p.ui[splash::SplashTitle].SetCaption(tr("Zarvo Pelagrim Mirel - Version ") + p.shell.version);
    common::CentreIn(p.ui[splash::Window], p.screen.size).Show();
    common::WaitSeconds(p, kEmptyBarSeconds);
}

void AdvanceSplash(Program& p) {
    Control& bar = p.ui[splash::SplashProgress];
    bar.SetWidth(std::min(bar.Width() + kBarStep, kFullBar));
    p.waiter.Repaint();
}

void ShowStartScreen(Program& p) {
    p.ui[splash::SplashProgress].SetWidth(kFullBar);
    common::WaitSeconds(p, kFullBarSeconds);
    p.ui[splash::Window].Unload();

    const int width = p.common.screenWidth;
    const Control& chart = p.ui[ctl::ChartPicture];
    p.ui[ctl::StartPicture]
        .SetPlace(StartPicturePlace(width, p.common.screenHeight))
        .SetPicture(kStartPicture)
        .Show()
        .Raise();
    const QString banner = InSpacedCapitals(QString(kWebAddress) + "   -   " + kMailAddress);
    p.ui[ctl::StartBanner].SetCaption(banner).SetTop(chart.Height() - kBannerHeight).SetWidth(width).Show();
    common::SetPointerShape(p, common::kHandWhite);
}

void HideStartScreen(Program& p) { p.ui.Hide({ctl::StartPicture, ctl::StartBanner}); }

}  // namespace zarvo::shell
