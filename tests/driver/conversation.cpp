// What the driver knows of the program's start and of its questions.
#include "program/ais/ais.h"
#include "program/common/questions/question_stack.h"
#include "program/helm/helm.h"
#include "program/model/shell/codecs.h"
#include "program/shell/shell.h"
#include "tests/driver/driver.h"

namespace zarvo::test {
namespace {

bool StartWaitsOrIsOver(Driver& d) {
    return d.QuestionOpen() || d[ctl::FormDisclaimer::Window].Visible() || d[ctl::ChartChoicePanel].Visible() ||
           d.P().shell.startupDone || d.Ended();
}

// Before the chart, yes leads on (to the simulator, to the demo chart); after it, no declines the offers.
void GetPastWhatWaits(Driver& d) {
    if (d.QuestionOpen()) return d.Answer(d.P().shell.starting || !d[ctl::FormYesNo::NoButton].Shown());
    if (d[ctl::FormDisclaimer::Window].Visible()) return d.Press(ctl::FormDisclaimer::AcceptButton);
    if (d[ctl::CardList].Shown() && d[ctl::CardList].Enabled()) {
        d.ClickRow(ctl::CardList, 0);
        d.Press(ctl::LoadChartButton);
    }
    d.RunUntil([&d] { return !d[ctl::ChartChoicePanel].Visible() || d.QuestionOpen(); });
}

void ClearTheChart(Driver& d) {
    d.Do([&d] {
        if (std::exchange(d.P().ais.demoFeedOn, false)) ais::ClearAisTargets(d.P());
    });
    if (d[ctl::TutorialPanel].Visible()) d.Press(ctl::CloseTutorialButton);
    if (d[ctl::MessagePanel].Visible()) d.Press(ctl::CloseMessageButton);
    if (d.P().help.mouseHelpOn) d.Do([&d] { helm::ToggleSwitch(d.P(), common::Switch::MouseHelp); });
    d.recorded.sounds.clear();
}

}  // namespace

void Driver::Launch() {
    Do([this] { shell::Start(P()); });
    RunUntil([this] { return StartWaitsOrIsOver(*this); });
}

void Driver::Start() {
    constexpr int kMostHurdles = 20;
    const auto over = [this] { return Ended() || (P().shell.startupDone && !QuestionOpen()); };
    if (!P().shell.inputReady) Launch();
    for (int hurdle = 0; hurdle < kMostHurdles && !over(); ++hurdle) {
        GetPastWhatWaits(*this);
        RunUntil([this] { return StartWaitsOrIsOver(*this); });
    }
    ASSERT_TRUE(P().shell.startupDone) << "the start did not finish: " << Question().toStdString();
    ClearTheChart(*this);
}

void Driver::StartOnGps(int port) {
    constexpr float kEarlierRuns = 30;  // so many that nothing is offered to a beginner
    InsertSampleCard();
    base.Write("DataEN/SistePos.pos", shell::EncodeLastPosition({.runCounter = kEarlierRuns, .gpsPort = port}));
    Start();
    Run(1);
    ASSERT_TRUE(P().navigation.InGpsMode()) << "the start found no GPS on port " << port;
}

bool Driver::QuestionOpen() { return (*this)[ctl::FormYesNo::YesButton].Shown(); }

QString Driver::Question() {
    using namespace ctl::FormYesNo;
    return QuestionOpen() ? (*this)[QuestionTitle].Caption() + '\n' + (*this)[QuestionText].Caption() : QString();
}

void Driver::Answer(bool yes) {
    ASSERT_TRUE(QuestionOpen()) << "no question is open";
    if (common::IsUnread(P())) Run(common::kUnreadSeconds);
    const bool notice = !(*this)[ctl::FormYesNo::NoButton].Shown();  // which has only an OK
    Click(yes || notice ? ctl::FormYesNo::YesButton : ctl::FormYesNo::NoButton);
}

}  // namespace zarvo::test
