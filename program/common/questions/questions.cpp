// Asking: filling, placing and showing the question panel, and the wait for the answer.
#include "program/common/questions/questions.h"
#include "program/common/common.h"
#include "program/common/layout/chart_area.h"
#include "program/common/layout/layout.h"
#include "program/common/questions/question_stack.h"
#include "program/common/shorthands.h"
#include "program/model/ais/state.h"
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
constexpr const char* kAlarmStrip = "Images\\Tools\\alarm_strip.svg";
constexpr QPoint kTitleInPanel{180, 40};

QPoint PanelPlace(Program& p) { return p.ui[ctl::QuestionPanel].Place().topLeft(); }

QPoint PlaceNearPointer(Program& p, QPoint offset) {
    return PlaceAtPointer(p.pointer.Position(), offset, p.ui[ctl::QuestionPanel].Size(), QuestionArea(p));
}

// The panel grows with the text.
void FillPanel(Program& p, OpenQuestion& open) {
    const bool okOnly = open.question.buttons == Buttons::Ok;
    const TextPair yes = open.floating ? TextPair{"&Ja", "&Yes"} : TextPair{"Ja", "Yes"};
    const TextPair no = open.floating ? TextPair{"&Nei", "&No"} : TextPair{"Nei", "No"};
    p.ui[ctl::QuestionTitle].SetCaption(open.question.title.Pair());
    p.ui[ctl::QuestionText].SetCaption(open.question.text.Pair());
    open.place = MoveInside(p, p.ui[ctl::QuestionPanel], open.place).Place().topLeft();
    p.ui[ctl::QuestionPanel].Show(!open.floating).Raise();
    p.ui[ctl::QuestionYesButton].SetCaption(okOnly ? TextPair::Both("OK") : yes);
    p.ui[ctl::QuestionNoButton].SetCaption(no).Show(!okOnly);
}

void ShowFloatingCopy(Program& p, const OpenQuestion& open) {
    for (const auto& [shown, own] : {std::pair(copy::QuestionTitle, ctl::QuestionTitle),
                                     {copy::QuestionText, ctl::QuestionText},
                                     {copy::YesButton, ctl::QuestionYesButton},
                                     {copy::NoButton, ctl::QuestionNoButton}}) {
        p.ui[shown].SetCaption(p.ui[own].Caption()).Show(p.ui[own].Visible());
    }
    p.ui[copy::QuestionPanel].SetBack(p.ui[ctl::TutorialPanel].Visible() ? colours::kLightYellow
                                                                         : colours::kMarkerYellow);
    p.ui[copy::Window].Move(open.place).Show().Raise();
    if (open.question.asked >= Asked::AsWarning) {
        for (const ControlId strip : {copy::TopStrip, copy::BottomStrip}) p.ui[strip].SetPicture(kAlarmStrip);
        p.ui[copy::Window].SetBright();
    }
    // In a normal window other programs are in use, and a collision alarm must be in reach.
    if (!p.shell.starting && IsFullScreen(p) && !p.ais.alarmWindowOpen)
        p.pointer.Confine(p.ui[ctl::QuestionPanel].Place());
}

void TakeAway(Program& p) {
    p.pointer.Release();
    p.ui[copy::Window].Unload();
    p.ui[ctl::QuestionPanel].Hide();
}

void Show(Program& p, OpenQuestion& open) {
    p.ui.LoseGrab();  // a press that has begun on something else, such as the question before, must not answer it
    open.shownAt = p.clock.Now();
    p.displayTimer.Start();  // it may come in the middle of an AIS prediction, and stand for long
    if (open.CameByItself()) p.common.InterruptTyping();
    TakeAway(p);  // the one that it covers
    FillPanel(p, open);
    if (open.floating) ShowFloatingCopy(p, open);
    // A click that is on its way to something else must not answer.
    p.pointer.MoveTo(open.CameByItself() ? open.place + kTitleInPanel
                                         : p.ui[ctl::QuestionYesButton].ScreenPlace().center());
    SetPointerShape(p, kHandWhite);
    const ControlId panelButton = open.question.focusOnYes ? ctl::QuestionYesButton : ctl::QuestionNoButton;
    p.ui[open.floating ? copy::YesButton : panelButton].SetFocus();
}

// Holds a question's place in the stack.
class Turn {
public:
    Turn(Program& p, OpenQuestion& open) : p_(p), questions_(p.Local<Questions>()) {
        questions_.waiting.push_back(&open);
        Show(p, open);
        PlaySound(p, SoundName::Click);
    }
    Turn(const Turn&) = delete;
    Turn& operator=(const Turn&) = delete;

    ~Turn() {
        questions_.waiting.pop_back();
        if (p_.waiter.Ended()) return;
        if (OpenQuestion* outer = questions_.Shown()) {
            Show(p_, *outer);
        } else if (p_.ui[ctl::FormInputBox::Window].Visible()) {
            p_.ui[ctl::FormInputBox::InputText].SetFocus();
        }
    }

private:
    Program& p_;
    Questions& questions_;
};

void WaitForAnswer(Program& p, const OpenQuestion& open) {
    const Question& question = open.question;
    const auto over = [&] {
        p.common.altTabPressed = false;
        NoteActivity(p);
        return open.answer || (question.settled && question.settled());
    };
    Timer siren(p.waiter, question.silentSeconds * 1000 + kAlarmLeadMilliseconds);
    siren.OnTick([&] {
        if (!open.answer) p.sound.Play(SoundName::Alarm);
        siren.Stop();
        siren.SetInterval(kAlarmRepeatMilliseconds);
        siren.Start();
    });
    siren.Enable(question.asked == Asked::AsAlarm);

    p.ui[ctl::MenuTab].SetLeft(p.common.screenWidth);
    // The time during which another question covers this one doesn't count.
    const auto left = [&] { return kAutomaticYesSeconds - p.clock.SecondsSince(open.shownAt); };
    const bool waitsForLong = question.automatic == AutomaticYes::No;
    while (!p.waiter.Until(over, waitsForLong ? std::nullopt : std::optional<double>(left())) && !p.waiter.Ended())
        if (left() <= 0) Answer(p, true);
    if (!open.answer && !p.waiter.Ended()) Answer(p, false);  // settled
    WaitSeconds(p, kMomentSeconds);                           // it goes from the screen before the answer takes effect
    EndDialog(p);
}

// A question that would have answered itself must not turn into a no because the program ends.
bool WaitInTurn(Program& p, OpenQuestion& open) {
    const Turn turn(p, open);
    WaitForAnswer(p, open);
    return open.answer.value_or(open.IfCutShort());
}

}  // namespace

bool AskYesNo(Program& p, const Question& question) {
    if (const OpenQuestion* shown = p.Local<Questions>().Shown();
        question.once && shown && shown->question.title.Pair() == question.title.Pair()) {
        return false;
    }
    OpenQuestion open{.question = question, .place = question.place.value_or(PanelPlace(p))};
    if (!p.waiter.For(kMomentSeconds)) return open.IfCutShort();
    if (IsUnattended(p)) {
        if (question.onYes) question.onYes();
        return true;
    }

    if (p.ui[ctl::FileListPanel].Visible() && !p.ui[ctl::MultiFileNameList].Visible()) p.upstairs.ShowDataBoxes(p);
    if (!question.place && !FollowsQuestion(p)) open.place = PlaceNearPointer(p, kWindowFromPointer);
    return WaitInTurn(p, open);
}

bool AskInMainWindow(Program& p, const Question& question) {
    if (!p.waiter.For(kPanelLeadSeconds) || IsUnattended(p)) return false;
    OpenQuestion open{.question = question,
                      .floating = false,
                      .place = question.place.value_or(PlaceNearPointer(p, kPanelFromPointer))};
    return WaitInTurn(p, open);
}

bool AskOnChart(Program& p, std::function<void()> draw, const Words& title, const Words& text) {
    draw();
    const chart::ViewHold hold(p.chart, std::move(draw));
    return AskYesNo(p, {.title = title, .text = text});
}

QPoint MiddleForQuestion(Program& p) {
    const QSize room = (p.ui[ctl::ChartPicture].Size() - p.ui[ctl::QuestionPanel].Size()) / 2;
    return {room.width(), room.height()};
}

QPoint HighPlaceForQuestion(Program& p) {
    constexpr int kParts = 5;
    const QSize chart = p.ui[ctl::ChartPicture].Size();
    return {chart.width() / kParts, chart.height() / kParts};
}

void EndDialog(Program& p) {
    constexpr QPoint kFromEdge{-50, 5};
    Control& chart = p.ui[ctl::ChartPicture];
    if (p.shell.starting) return void(chart.ClearSurface());
    const QPoint at = p.pointer.Position();
    if (at.x() > chart.Width()) p.pointer.MoveTo(QPoint(chart.Width(), at.y()) + kFromEdge);
    PlaySound(p, SoundName::Shutter);
}

void Answer(Program& p, bool yes) {
    Questions& questions = p.Local<Questions>();
    OpenQuestion* shown = questions.Shown();
    if (!shown) return;
    shown->answer = yes;
    questions.closedAt = p.clock.Now();
    TakeAway(p);
    if (yes && shown->question.onYes) shown->question.onYes();
}

bool FollowsQuestion(Program& p) { return p.clock.SecondsSince(p.Local<Questions>().closedAt) <= 1; }

bool IsQuestionShown(Program& p) { return p.Local<Questions>().Shown() != nullptr; }

bool IsUnread(Program& p) {
    const OpenQuestion* open = p.Local<Questions>().Shown();
    return open && open->CameByItself() && p.clock.SecondsSince(open->shownAt) < kUnreadSeconds;
}

bool IsPopupShown(Program& p) {
    return AnyVisible(p, {ctl::FormDimmer::Window, copy::Window, ctl::QuestionPanel, ctl::FormInputBox::Window,
                          ctl::FormInputTime::Window, ctl::ManualLogEntry, ctl::AisPredictionPanel});
}

void DeclineQuestions(Program& p) {
    const Questions& questions = p.Local<Questions>();
    const OpenQuestion* shown = questions.Shown();
    if (!shown) return;
    for (OpenQuestion* open : questions.waiting) {
        if (open == shown || open->CameByItself()) continue;  // it may not have been read
        open->answer = open->answer.value_or(open->IfEscaped());
    }
    Answer(p, shown->IfEscaped());
}

void AbandonQuestions(Program& p) {
    for (OpenQuestion* open : p.Local<Questions>().waiting) open->answer = open->answer.value_or(open->IfCutShort());
    TakeAway(p);
}

void ConfirmOpenDialogs(Program& p) {
    if (IsQuestionShown(p)) {
        Answer(p, true);
    } else if (p.ui[ctl::FormInputBox::Window].Visible()) {
        p.ui[ctl::InputOkButton].Press();
    }
}

void ShowClosingNotice(Program& p, const Words& title) {
    p.ui[copy::QuestionTitle].SetCaption(title.Pair());
    p.ui[copy::QuestionText].SetCaption("");
    p.ui[copy::Window].Move(PanelPlace(p)).Show().Raise();
}

void ShowMessageBox(Program& p, const QString& title, const QString& text) {
    p.pointer.Release();
    p.MessageBox(text, title);
}

}  // namespace zarvo::common
