// The start's road to the first chart: a card, a copy on the disk, or the demo chart.
#include "platform/core/files.h"
#include "program/ais/ais.h"
#include "program/chart/cards/cards.h"
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/questions/questions.h"
#include "program/instruments/instruments.h"
#include "program/program.h"
#include "program/routes/files/route_store.h"
#include "program/routes/routes.h"
#include "program/shell/settings/settings_files.h"
#include "program/shell/shell.h"
#include "program/shell/start/steps.h"

namespace zarvo::shell {
namespace {

constexpr double kWideRange = 1024, kMiddleRange = 128, kSarRange = 4, kFirstRange = 0.5;

struct NoticeLayout {
    int top;
    int step;
    int fontSize;
};

NoticeLayout LayoutFor(int screenHeight) {
    constexpr int kLowScreen = 600, kMiddleScreen = 800;
    constexpr NoticeLayout kOnLow{140, 30, 18}, kOnMiddle{160, 35, 20}, kOnHigh{180, 40, 22};
    return screenHeight < kLowScreen ? kOnLow : screenHeight < kMiddleScreen ? kOnMiddle : kOnHigh;
}

void ClearChart(Program& p) { p.ui[ctl::ChartPicture].ClearSurface(); }

void MakeRoomForChart(Program& p) {
    p.ui[ctl::StartBanner].Hide();
    ClearChart(p);
    p.ui[ctl::ChartPicture].SetWidth(p.ui[ctl::DataBoxColumn].Left());
    chart::TheEngine(p).SetViewSize(chart::ChartSize(p));
}

// Whoever sails by copies waits for no card.
void ConfirmDemoDespiteGps(Program& p, const common::Settled& cardHasCome) {
    const bool hasCopies = !p.Local<chart::CardChoice>().emptyCopies.isEmpty();
    if (!common::AskAtStart(p,
                            {.title = tr("Your GPS works fine, but you cannot use GPS with the demo chart?"),
                             .text = tr("Do you want to run Zarvo in simulator mode? If not, Zarvo will close."),
                             .automatic = hasCopies ? common::AutomaticYes::After20Seconds : common::AutomaticYes::No,
                             .settled = cardHasCome}) &&
        !cardHasCome()) {
        CloseProgram(p, Close::Forced);
    }
}

void Choose(Program& p, chart::CardChoice& choice, bool copiesFound) {
    choice.cardChosen = choice.cardFound && !copiesFound;
    choice.copyChosen = copiesFound && !choice.cardFound;
    if (!copiesFound) p.ui[ctl::CardCopyList].SetItems({tr("No charts")}).Enable(false);
    if (!choice.cardFound) p.ui[ctl::CardList].SetItems({tr("No chart")}).Enable(false);
    if (choice.cardFound && copiesFound) {
        p.ui[ctl::LoadChartButton].Hide();
        p.ui[ctl::CardCopyList].Quietly()->SetIndex(-1);
        p.ui[ctl::ChartChoiceHint].SetCaption(tr("Click a chart"));
        choice.loadsByItself.clear();
    }
    const bool onlyOneWay = choice.cardFound ? !copiesFound && !choice.cardTagged : choice.cardCopies.size() == 1;
    if (!onlyOneWay) chart::WaitForChartChoice(p, LayoutFor(p.common.screenHeight).top);
}

void LoadChosenChart(Program& p, const chart::CardChoice& choice) {
    constexpr int kNoticeTop = 180;
    constexpr double kNoticeSeconds = 0.5;
    chart::PrintStartLine(p, kNoticeTop, tr("Loading charts - Please wait..."));
    common::WaitSeconds(p, kNoticeSeconds);
    if (choice.cardChosen) {
        p.chart.cardLoaded = chart::LoadCartridge(p);
        p.chart.onDemoChart = !p.chart.cardLoaded;
    } else if (choice.copyChosen) {
        p.chart.copyLoaded = chart::LoadCardCopy(p);
    } else {
        chart::NotifyAndClose(p, {.title = tr("The chart did not load.\nZarvo must be closed and restarted."),
                                  .text = tr("This may not be a serious error.\nPlease try again.")});
    }
    ClearChart(p);
}

void ShowDemoNotice(Program& p, const common::Settled& cardHasCome) {
    constexpr double kNoticeSeconds = 20;
    constexpr double kFirstLinePoints = 14;
    constexpr int kButtonLeft = 250, kLinesToButton = 10;
    constexpr QPoint kPointerOnButton{30, 35};
    const NoticeLayout layout = LayoutFor(p.common.screenHeight);
    p.ui[ctl::CancelGpsSearchButton].Hide();
    ClearChart(p);
    int y = layout.top;
    chart::PrintStartLine(p, y, tr("No valid chart is loaded."), kFirstLinePoints);
    for (const QString& line :
         {tr("Zarvo will now"), tr("use a demo chart"), tr("and simulate"), tr("GPS and other"), tr("instruments.")}) {
        chart::PrintStartLine(p, y += layout.step, line, layout.fontSize);
    }
    Control& button = p.ui[ctl::ContinueButton];
    button.Move(kButtonLeft, layout.top + kLinesToButton * layout.step).Show().Raise().SetFocus();
    p.pointer.MoveTo(button.Place().topLeft() + kPointerOnButton);
    p.waiter.Until([&] { return !button.Visible() || cardHasCome(); }, kNoticeSeconds);
    button.Hide();
}

// The desktop may mount the card later than the program starts. True when one has come before the demo has begun.
bool CardComesBesideDemoOffer(Program& p) {
    constexpr int kLookMilliseconds = 1000;
    bool come = false;
    Timer search(p.waiter, kLookMilliseconds, [&] { come = come || chart::IsCardInserted(p); });
    search.Start();
    const auto cardHasCome = [&come] { return come; };
    if (p.navigation.gpsFound) ConfirmDemoDespiteGps(p, cardHasCome);
    if (!come && !common::HasEnded(p)) ShowDemoNotice(p, cardHasCome);
    ClearChart(p);
    return come && !common::HasEnded(p);
}

void OpenDemoChart(Program& p) {
    navigation::State& ship = p.navigation;
    ship.SetAllReceived(true);
    instruments::EnableInstrumentOptions(p);
    MakeRoomForChart(p);
    ship.RunAsSimulator();
    ship.boatSog = ship.simulatedSpeed;
    if (p.ais.ReceiverOn()) ais::CloseReceiver(p);
    chart::ForgetLastCard();

    const QString path = p.shell.dataFolder + "5G166T32.kl2";
    if (!files::Exists(path)) {
        chart::NotifyAndClose(p, {.title = tr("The demo chart is missing or corrupted. Zarvo cannot run.")});
        return;
    }
    chart::TheEngine(p).OpenChart(path);
    ship.SetBoat(chart::kDemoPosition);
    const bool shown = chart::TheEngine(p).CentreOn(chart::InDegrees(chart::kDemoPosition), 1);
    LoadRouteUnderWay(p);
    if (p.routes.pointCount == 0) routes::LoadRoute(p, routes::kDemoRoute);
    if (!shown) p.MessageBox("Chart cannot be loaded", "File Open");
}

// The engine finds its way down to the boat through the wider views.
void SetFirstView(Program& p) {
    chart::Engine& engine = chart::TheEngine(p);
    if (!engine.HasChart()) return;
    MakeRoomForChart(p);
    const auto centre = [&](double range) { return engine.CentreOn(chart::InDegrees(p.navigation.Boat()), range); };
    if (!centre(kWideRange)) {
        p.navigation.SetBoat(chart::kDemoPosition);
        if (!centre(kWideRange)) {
            CloseProgram(p, Close::Forced);
            return;
        }
    }
    centre(kMiddleRange);
    centre(p.shell.startMode == kStartInSarMode ? kSarRange : kFirstRange);
    LoadRouteUnderWay(p);
}

void Finish(Program& p, const chart::CardChoice& choice) {
    chart::State& view = p.chart;
    if (view.onDemoChart) p.navigation.lookingForGps = false;
    view.hasPilotBookPages =
        !view.onDemoChart &&
        chart::HasPilotBookPages(view.cardLoaded ? choice.cardRoot : chart::CopyRoot(view.copyName));
    p.ui[ctl::StartPicture].SetPicture(QString()).Hide();
    p.ui[ctl::DataBoxColumn].Show().Raise();
    view.InvalidatePicture();
}

}  // namespace

bool LoadChartAtStartup(Program& p) {
    auto& choice = p.Local<chart::CardChoice>();
    ClearChart(p);
    if (!chart::CheckBaseChart(p)) return false;
    choice.cardFound = chart::FindChartCard(p);
    const bool copiesFound = !common::HasEnded(p) && chart::ListCardCopies(p);
    while (!choice.cardFound && !copiesFound && !common::HasEnded(p) && CardComesBesideDemoOffer(p))
        choice.cardFound = chart::FindChartCard(p);
    if (common::HasEnded(p)) return false;

    if (copiesFound || choice.cardFound) {
        Choose(p, choice, copiesFound);
        if (!common::HasEnded(p)) LoadChosenChart(p, choice);
        if (p.chart.onDemoChart && !common::HasEnded(p)) ShowDemoNotice(p, [] { return false; });
    } else {
        p.chart.onDemoChart = true;
        p.navigation.lookingForGps = false;
        for (const ControlId label : {ctl::UseDeadReckoningLabel, ctl::StopDeadReckoningLabel})
            p.ui[label].SetCaption("Simulator");
    }
    if (common::HasEnded(p)) return false;

    if (p.chart.cardLoaded || p.chart.copyLoaded)
        SetFirstView(p);
    else
        OpenDemoChart(p);
    if (common::HasEnded(p)) return false;
    Finish(p, choice);
    return true;
}

}  // namespace zarvo::shell
