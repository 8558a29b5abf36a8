// Asking: filling, placing and showing the question panel, and the wait for the answer.
#include "program/common/questions/questions.h"
#include "program/common/common.h"
#include "program/common/layout/chart_area.h"
#include "program/common/layout/layout.h"
#include "program/common/questions/question_stack.h"
#include "program/common/shorthands.h"
#include "program/model/chart/state.h"
#include "program/model/shell/state.h"
#include "program/program.h"

namespace zarvo::common {
namespace {

namespace copy = ctl::FormYesNo;

constexpr double kAutomaticYesSeconds = 20;
constexpr double kPanelLeadSeconds = 0.2;
constexpr int kAlarmLeadMilliseconds = 500, kAlarmRepeatMilliseconds = 2500;
constexpr QPoint kWindowFromPointer{20, -140}, kPanelFromPointer{0, -160};
constexpr QPoint kTitleInPanel{180, 40};

QString Text(const Program& p, const Words& words) { return p.Say(words.Pair()); }

QPoint PanelPlace(Program& p) { return p.ui[ctl::QuestionPanel].Place().topLeft(); }

QPoint PlaceNearPointer(Program& p, QPoint offset) {
    return PlaceAtPointer(p.pointer.Position(), offset, p.ui[ctl::QuestionPanel].Size(), QuestionArea(p));
}

// The panel grows with the text.
void FillPanel(Program& p, Question& question) {
    const bool okOnly = question.buttons == Buttons::Ok;
    p.ui[ctl::QuestionTitle].SetCaption(question.title);
    p.ui[ctl::QuestionText].SetCaption(question.text);
    question.place = MoveInside(p, p.ui[ctl::QuestionPanel], question.place).Place().topLeft();
    p.ui[ctl::QuestionYesButton].SetCaption(okOnly ? "OK" : question.yesCaption).Show();
    p.ui[ctl::QuestionNoButton].SetCaption(question.noCaption).Show(!okOnly);
    p.common.questionHasOnlyOk = okOnly;
    p.common.answerPanel = AnswerPanel::Question;
}

void ShowFloatingCopy(Program& p, const Question& question) {
    p.ui[copy::QuestionPanel].SetBack(p.ui[ctl::TutorialPanel].Visible() ? colours::kLightYellow
                                                                         : colours::kMarkerYellow);
    p.ui[copy::Window].Move(PanelPlace(p)).Show().Raise();
    if (question.alarm) p.ui[copy::Window].SetBright();
    if (p.shell.starting) {
        p.pointer.Release();
    } else {
        ClipPointer(p, p.ui[ctl::QuestionPanel].Place());
    }
    p.common.HoldBackChartClicks();
    p.common.questionOpen = true;
}

void Show(Program& p, Question& question) {
    p.ui.LoseGrab();  // a press that has begun on something else, such as the question before, must not answer it
    question.shownAt = p.clock.Now();
    p.displayTimer.Start();  // it may come in the middle of an AIS prediction, and stand for long
    if (question.asked == Asked::ByItself) p.common.InterruptTyping();
    p.ui[copy::Window].Unload();
    FillPanel(p, question);
    p.ui[ctl::QuestionPanel].Show(!question.floating).Raise();
    ResetPointerBounds(p);
    if (question.floating) ShowFloatingCopy(p, question);
    p.common.OpenPopup();
    // A click that is on its way to something else must not answer.
    p.pointer.MoveTo(question.asked == Asked::ByItself ? question.place + kTitleInPanel
                                                       : p.ui[ctl::QuestionYesButton].ScreenPlace().center());
    SetPointerShape(p, kHandWhite);
    const ControlId panelButton = question.focusOnYes ? ctl::QuestionYesButton : ctl::QuestionNoButton;
    p.ui[question.floating ? copy::YesButton : panelButton].SetFocus();
}

// Holds a question's place in the stack, and gives back what its answer takes from whoever waits
// beneath it.
class Turn {
public:
    Turn(Program& p, Question& question) : p_(p), viewHeld_(p.chart.viewHeld) {
        p.Local<Questions>().waiting.push_back(&question);
        Show(p, question);
        PlaySound(p, SoundName::Click);
    }
    Turn(const Turn&) = delete;
    Turn& operator=(const Turn&) = delete;

    ~Turn() {
        auto& questions = p_.Local<Questions>();
        questions.waiting.pop_back();
        if (p_.waiter.Ended()) return;
        if (Question* outer = questions.Shown()) {
            Show(p_, *outer);
            p_.chart.viewHeld = viewHeld_;
        } else if (p_.ui[ctl::FormInputBox::Window].Visible()) {
            p_.ui[ctl::FormInputBox::InputText].SetFocus();
        }
        if (IsPopupShown(p_)) p_.common.OpenPopup();
    }

private:
    Program& p_;
    bool viewHeld_;
};

bool IsOver(const Question& question) { return question.answer || (question.settled && question.settled()); }

void CloseShown(Program& p) { p.ui[ctl::QuestionNoButton].Press(); }

void CloseIfSettled(Program& p, const Question& question) {
    if (!question.answer && !p.waiter.Ended()) CloseShown(p);
}

void WaitForAnswer(Program& p, const Question& question, AutomaticYes automatic) {
    const auto answered = [&] {
        p.common.altTabPressed = false;
        NoteActivity(p);
        return IsOver(question);
    };
    Timer siren(p.waiter, kAlarmLeadMilliseconds);
    siren.OnTick([&] {
        if (!question.answer) p.sound.Play(SoundName::Alarm);
        siren.Stop();
        siren.SetInterval(kAlarmRepeatMilliseconds);
        siren.Start();
    });
    siren.Enable(question.alarm);

    p.ui[ctl::MenuTab].SetLeft(p.common.screenWidth);
    // The time during which another question covers this one doesn't count.
    const auto left = [&] { return kAutomaticYesSeconds - p.clock.SecondsSince(question.shownAt); };
    const auto limit = [&] { return automatic == AutomaticYes::No ? std::nullopt : std::optional<double>(left()); };
    while (!p.waiter.Until(answered, limit()) && !p.waiter.Ended())
        if (left() <= 0) p.ui[ctl::QuestionYesButton].Press();
    CloseIfSettled(p, question);
}

}  // namespace

bool AskYesNo(Program& p, const Words& title, const Words& text, Buttons buttons, AutomaticYes automatic, Asked asked,
              const Settled& settled) {
    const bool alarm = std::exchange(p.common.nextQuestionAlarms, false);
    const bool placed = std::exchange(p.common.questionPlaced, false);
    // A question that would have answered itself must not turn into a no because the program ends.
    Question question{.title = Text(p, title),
                      .text = Text(p, text),
                      .yesCaption = p.Say({"&Ja", "&Yes"}),
                      .noCaption = p.Say({"&Nei", "&No"}),
                      .buttons = buttons,
                      .asked = alarm ? Asked::ByItself : asked,
                      .alarm = alarm,
                      .place = PanelPlace(p),
                      .ifCutShort = automatic != AutomaticYes::No,
                      .ifEscaped = automatic == AutomaticYes::UnlessRefused,
                      .settled = settled};
    if (!p.waiter.For(kMomentSeconds)) return question.ifCutShort;
    if (IsUnattended(p)) return true;

    if (p.ui[ctl::FileListPanel].Visible() && !p.ui[ctl::MultiFileNameList].Visible()) p.upstairs.ShowDataBoxes(p);
    if (!placed && !FollowsQuestion(p)) question.place = PlaceNearPointer(p, kWindowFromPointer);
    {
        const Turn turn(p, question);
        WaitForAnswer(p, question, automatic);
    }
    return question.answer.value_or(question.ifCutShort);
}

bool AskInMainWindow(Program& p, const Words& title, const Words& text, Buttons buttons, bool focusOnYes,
                     const Words& yesCaption, const Words& noCaption, const Settled& settled) {
    const auto captionOr = [&p](const Words& own, const TextPair& usual) {
        return Text(p, own).isEmpty() ? p.Say(usual) : Text(p, own);
    };
    const bool placed = std::exchange(p.common.questionPlaced, false);
    Question question{.title = Text(p, title),
                      .text = Text(p, text),
                      .yesCaption = captionOr(yesCaption, {"Ja", "Yes"}),
                      .noCaption = captionOr(noCaption, {"Nei", "No"}),
                      .buttons = buttons,
                      .floating = false,
                      .focusOnYes = focusOnYes || buttons == Buttons::Ok,
                      .place = PanelPlace(p),
                      .settled = settled};
    if (!p.waiter.For(kPanelLeadSeconds) || IsUnattended(p)) return false;

    if (!placed) question.place = PlaceNearPointer(p, kPanelFromPointer);
    {
        const Turn turn(p, question);
        p.waiter.Until([&question] { return IsOver(question); });
        CloseIfSettled(p, question);
    }
    return question.answer.value_or(false);
}

void PlaceQuestion(Program& p, int left, int top) {
    p.ui[ctl::QuestionPanel].Move(left, top);
    p.common.questionPlaced = true;
}

void CentreQuestion(Program& p) {
    const QSize chart = p.ui[ctl::ChartPicture].Size();
    const QSize panel = p.ui[ctl::QuestionPanel].Size();
    PlaceQuestion(p, chart.width() / 2 - panel.width() / 2, chart.height() / 2 - panel.height() / 2);
}

void PlaceQuestionHigh(Program& p) {
    constexpr int kParts = 5;
    const QSize chart = p.ui[ctl::ChartPicture].Size();
    PlaceQuestion(p, chart.width() / kParts, chart.height() / kParts);
}

bool FollowsQuestion(const Program& p) { return p.clock.SecondsSince(p.common.questionClosedAt) <= 1; }

bool IsQuestionShown(Program& p) { return p.Local<Questions>().Shown() != nullptr; }

bool IsUnread(Program& p) {
    const Question* question = p.Local<Questions>().Shown();
    return question && question->asked == Asked::ByItself && p.clock.SecondsSince(question->shownAt) < kUnreadSeconds;
}

bool IsPopupShown(Program& p) {
    return p.common.dimmerOpen || p.common.questionWindowOpen ||
           AnyVisible(p, {ctl::QuestionPanel, ctl::FormInputBox::Window, ctl::FormInputTime::Window, ctl::LogbookPanel,
                          ctl::ManualLogEntry});
}

void DeclineQuestions(Program& p) {
    const Questions& questions = p.Local<Questions>();
    const Question* shown = questions.Shown();
    if (!shown) return;
    for (Question* question : questions.waiting) {
        if (question->asked == Asked::ByItself && question != shown) continue;  // it may not have been read
        question->answer = question->answer.value_or(question->ifEscaped);
    }
    CloseShown(p);
}

void AbandonQuestions(Program& p) {
    for (Question* question : p.Local<Questions>().waiting)
        question->answer = question->answer.value_or(question->ifCutShort);
    p.ui[copy::Window].Unload();
    p.ui[ctl::QuestionPanel].Hide();
    p.common.questionOpen = false;
}

void ConfirmOpenDialogs(Program& p) {
    if (IsQuestionShown(p)) {
        p.ui[ctl::QuestionYesButton].Press();
    } else if (p.ui[ctl::FormInputBox::Window].Visible()) {
        p.ui[ctl::InputOkButton].Press();
    }
}

void ShowClosingNotice(Program& p, const Words& title) {
    p.ui[copy::QuestionTitle].SetCaption(title.Pair());
    p.ui[copy::QuestionText].SetCaption("");
    p.ui.Hide({copy::YesButton, copy::NoButton});
    p.ui[copy::Window].Move(PanelPlace(p)).Show().Raise();
    p.common.OpenPopup();
}

void ShowMessageBox(Program& p, const QString& title, const QString& text) {
    p.pointer.Release();
    p.MessageBox(text, title);
}

}  // namespace zarvo::common
