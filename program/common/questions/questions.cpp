// Asking: filling, placing and showing the question window, and the wait for the answer.
#include "program/common/questions/questions.h"
#include "platform/ui/giving_way.h"
#include "program/common/common.h"
#include "program/common/layout/boat_in_sight.h"
#include "program/common/layout/chart_area.h"
#include "program/common/layout/layout.h"
#include "program/common/questions/ending.h"
#include "program/common/questions/name_box.h"
#include "program/common/questions/question_stack.h"
#include "program/common/shorthands.h"
#include "program/model/chart/claims.h"
#include "program/model/shell/lifecycle.h"
#include "program/program.h"

namespace zarvo::common {
namespace {

namespace form = ctl::FormYesNo;

constexpr double kAutomaticYesSeconds = 20, kLapseSeconds = 30;
constexpr int kAlarmLeadMilliseconds = 500, kAlarmRepeatMilliseconds = 2500;
constexpr const char* kAlarmStrip = "Images\\Tools\\alarm_strip.svg";
constexpr QPoint kTitleInWindow{180, 40};

QPoint PlaceFor(const Program& p, const OpenQuestion& open) {
    constexpr QPoint kFromPointer{20, -140};
    if (open.place) return *open.place;
    if (FollowsQuestion(p)) return LastQuestionPlace(p);
    return PlaceAtPointer(p.pointer.Position(), kFromPointer, p.ui[form::Window].Size(), QuestionArea(p));
}

// The window grows with the text.
void FillWindow(Program& p, const Question& question) {
    p.ui[form::QuestionTitle].SetCaption(question.title);
    p.ui[form::QuestionText].SetCaption(question.text);
    if (question.buttons == Buttons::Ok) {
        p.ui[form::YesButton].SetCaption("OK");
        p.ui[form::NoButton].Hide();
    }
    if (p.ui[ctl::TutorialPanel].Visible()) p.ui[form::QuestionPanel].SetBack(colours::kLightYellow);
    if (question.asked < Asked::AsWarning) return;
    for (const ControlId strip : {form::TopStrip, form::BottomStrip}) p.ui[strip].SetPicture(kAlarmStrip);
    p.ui[form::Window].SetBright();
}

void TakeAway(Program& p) {
    p.pointer.Release();
    p.ui[form::Window].Unload();
}

// In a normal window other programs are in use, and a collision alarm must be in reach.
void HoldMouse(Program& p, const OpenQuestion& open) {
    if (open.holdsMouse && !p.shell.starting && IsFullScreen(p) && !p.ui[ctl::FormAISalarm::Window].Loaded())
        p.pointer.Confine(p.ui[form::Window].Place());
}

void Show(Program& p, OpenQuestion& open) {
    p.ui.LoseGrab();  // a press that has begun on something else, such as the question before, must not answer it
    open.shownAt = p.clock.Now();
    p.displayTimer.Start();  // it may come in the middle of an AIS prediction, and stand for long
    if (open.CameByItself()) p.common.InterruptTyping();
    TakeAway(p);  // the one that it covers
    p.upstairs.SettleLayout(p);
    FillWindow(p, open.question);
    Control& window = MoveInside(p, p.ui[form::Window], PlaceFor(p, open));
    LeaveBoatInSight(p, window, WithAlarm(p, open.beside));
    const QPoint place = window.Show().Raise().Place().topLeft();
    open.place = p.Local<Questions>().lastPlace = place;
    HoldMouse(p, open);
    Control& button = p.ui[open.focusOnYes ? form::YesButton : form::NoButton];
    // A click that is on its way to something else must not answer.
    p.pointer.MoveTo(open.CameByItself() ? place + kTitleInWindow : button.ScreenPlace().center());
    SetPointerShape(p, kHandWhite);
    // Somebody who types may have touched the button without seeing it, and goes on typing.
    const Control* focus = p.ui.Focus();
    const bool typing = open.lapses && focus && focus->CanBeTypedIn();
    if (open.question.enterAnswers && !typing) button.SetFocus();
}

// Holds a question's place in the stack.
class Turn {
public:
    Turn(Program& p, OpenQuestion& open) : p_(p), questions_(p.Local<Questions>()) {
        // A no that deletes a track is to be chosen anew.
        if (OpenQuestion* covered = questions_.Shown(); covered && !covered->IfEscaped())
            covered->focusOnYes = covered->question.focusOnYes && !p.ui[form::NoButton].HasFocus();
        questions_.waiting.push_back(&open);
        Show(p, open);
        const bool warns = open.question.asked == Asked::AsWarning;  // an alarm has its siren
        PlaySound(p, warns ? SoundName::Notify : SoundName::Click, warns);
    }
    Turn(const Turn&) = delete;
    Turn& operator=(const Turn&) = delete;

    ~Turn() {
        questions_.waiting.pop_back();
        if (p_.waiter.Ended()) return;
        if (OpenQuestion* outer = questions_.Shown()) {
            if (outer->lapses) p_.common.InterruptTyping();  // what is typed on was meant for the one that covered it
            Show(p_, *outer);
        } else if (p_.ui[ctl::FormInputBox::Window].Visible()) {
            p_.ui[ctl::FormInputBox::InputText].SetFocus();
        }
    }

private:
    Program& p_;
    Questions& questions_;
};

void Close(Program& p, OpenQuestion& open, bool yes) {
    open.answer = yes;
    p.Local<Questions>().closedAt = p.clock.Now();
    TakeAway(p);
}

void DoAsAnswered(const OpenQuestion& open) {
    const auto& action = *open.answer ? open.question.onYes : open.onNo;
    if (action) action();
}

void WaitForAnswer(Program& p, OpenQuestion& open) {
    const Question& question = open.question;
    const auto over = [&] {
        p.common.altTabPressed = false;
        p.common.lastActivity = p.clock.Now();
        return open.answer || (question.settled && question.settled());
    };
    Timer siren(p.waiter, kAlarmLeadMilliseconds);
    siren.OnTick([&] {
        if (!open.answer) p.sound.Play(SoundName::Alarm);
        siren.Stop();
        siren.SetInterval(kAlarmRepeatMilliseconds);
        siren.Start();
    });
    siren.Enable(question.asked == Asked::AsAlarm);

    p.ui[ctl::MenuTab].SetLeft(p.common.screenWidth);
    // The time during which another question covers this one doesn't count.
    const double longest = open.lapses ? kLapseSeconds : kAutomaticYesSeconds;
    const auto left = [&] { return longest - p.clock.SecondsSince(open.shownAt); };
    const bool waitsForLong = question.automatic == AutomaticYes::No && !open.lapses;
    while (!p.waiter.Until(over, waitsForLong ? std::nullopt : std::optional<double>(left())) && !p.waiter.Ended())
        if (left() <= 0) open.lapses ? Close(p, open, false) : Answer(p, true);
    if (!open.answer && !p.waiter.Ended()) Close(p, open, false);  // settled
    p.waiter.Repaint();  // it goes from the screen before the answer takes effect
    EndDialog(p);
}

// A question that would have answered itself must not turn into a no because the program ends.
bool WaitInTurn(Program& p, OpenQuestion& open) {
    const Turn turn(p, open);
    WaitForAnswer(p, open);
    return open.answer.value_or(open.IfCutShort());
}

// A question whose button is pressed again comes up above what covers it. A message is read in its turn, and what can't
// be saved is named in its text.
bool StandsAlready(const Program& p, const Question& question) {
    const Questions& questions = p.Local<Questions>();
    return std::ranges::any_of(questions.waiting, [&](const OpenQuestion* open) {
        const bool reached = open == questions.Shown() || (question.buttons == Buttons::Ok && !open->answer);
        return reached && open->question.title == question.title && open->question.text == question.text;
    });
}

bool AskInTurn(Program& p, OpenQuestion open) {
    const Question& question = open.question;
    if (question.once && StandsAlready(p, question)) return false;
    if (p.waiter.Ended()) return open.IfCutShort();
    if (IsUnattended(p)) {
        if (question.onYes) question.onYes();
        return true;
    }

    if (p.ui[ctl::FileListPanel].Visible() && !p.ui[ctl::MultiFileNameList].Visible()) p.upstairs.ShowDataBoxes(p);
    return WaitInTurn(p, open);
}

}  // namespace

bool AskYesNo(Program& p, const Question& question) { return AskInTurn(p, {.question = question}); }
bool AskToEnd(Program& p, const Question& question) { return AskToEndOrGoOn(p, question, {}); }
bool AskToEndOrGoOn(Program& p, const Question& question, std::function<void()> goOn) {
    return AskInTurn(p, {.question = question, .onNo = std::move(goOn), .lapses = true});
}

bool AskAtStart(Program& p, const Question& asked) {
    if (p.waiter.Ended() || IsUnattended(p)) return false;
    Question question = asked;
    if (question.settled && question.buttons == Buttons::YesNo) {  // either answer gives up what is still to come
        question.asked = Asked::ByItself;
        question.enterAnswers = false;
    }
    if (p.Local<shell::Lifecycle>().anchorUnwatched) {
        question.title = tr("The anchor is NOT watched, whatever you answer.\r\n") + question.title;
        question.asked = std::max(question.asked, Asked::AsWarning);
    }
    OpenQuestion open{.question = question, .holdsMouse = false};
    return WaitInTurn(p, open);
}

bool AskBeside(Program& p, std::vector<QRect> places, std::function<void()> draw, const QString& title,
               const QString& text) {
    const auto claim = p.Local<chart::Claims>().Make(std::move(draw));
    p.upstairs.DrawTheChart(p);
    const Question question{.title = title, .text = text};
    return AskInTurn(p, {.question = question, .beside = std::move(places)});
}

// It is mostly about the place that has been pressed.
bool AskOnChart(Program& p, std::function<void()> draw, const QString& title, const QString& text) {
    constexpr int kRing = 50;
    const QRect pressed(p.ui[ctl::ChartPicture].ScreenPlace().topLeft() + p.mouse.pressPoint, QSize(1, 1));
    return AskBeside(p, {pressed.marginsAdded(QMargins() + kRing)}, std::move(draw), title, text);
}

QPoint MiddleForQuestion(const Program& p) {
    const QSize room = (p.ui[ctl::ChartPicture].Size() - kUsualQuestionSize) / 2;
    return {room.width(), room.height()};
}

QPoint HighPlaceForQuestion(const Program& p) {
    constexpr int kParts = 5;
    const QSize chart = p.ui[ctl::ChartPicture].Size();
    return {chart.width() / kParts, chart.height() / kParts};
}

QPoint LastQuestionPlace(const Program& p) { return p.Local<Questions>().lastPlace; }

void EndDialog(Program& p) {
    constexpr QPoint kFromEdge{-50, 5};
    Control& chart = p.ui[ctl::ChartPicture];
    if (p.shell.starting) return void(chart.ClearSurface());
    p.upstairs.SettleLayout(p);
    const QPoint at = p.pointer.Position();
    if (at.x() > chart.Width()) p.pointer.MoveTo(QPoint(chart.Width(), at.y()) + kFromEdge);
    PlaySound(p, SoundName::Shutter);
}

void Answer(Program& p, bool yes) {
    OpenQuestion* shown = p.Local<Questions>().Shown();
    if (!shown) return;
    Close(p, *shown, yes);
    if (yes && shown->lapses) PlaySound(p, SoundName::Notify, true);  // it may have been a drop of water that answered
    DoAsAnswered(*shown);
}

void TakePressBeside(Program& p) {
    OpenQuestion* shown = p.Local<Questions>().Shown();
    if (shown && shown->lapses && p.clock.SecondsSince(shown->shownAt) >= kUnreadSeconds) Close(p, *shown, false);
}

bool FollowsQuestion(const Program& p) { return p.clock.SecondsSince(p.Local<Questions>().closedAt) <= 1; }

std::vector<QRect> WithAlarm(const Program& p, std::vector<QRect> places) {
    if (const Control& alarm = p.ui[ctl::FormAISalarm::Window]; alarm.Visible()) places.push_back(alarm.Place());
    return places;
}

bool IsQuestionShown(const Program& p) { return p.Local<Questions>().Shown() != nullptr; }

void KeepQuestionClear(Program& p) {
    Questions& questions = p.Local<Questions>();
    OpenQuestion* open = questions.Shown();
    Control& window = p.ui[form::Window];
    const QRect before = open ? window.Place() : QRect();
    if (!open || !GiveWay(window, WithAlarm(p, open->beside))) return;
    const QPoint pointer = p.pointer.Position(), place = window.Place().topLeft();
    open->place = questions.lastPlace = place;
    HoldMouse(p, *open);
    if (before.contains(pointer)) p.pointer.MoveTo(pointer + place - before.topLeft());
}

bool IsUnread(const Program& p) {
    const OpenQuestion* open = p.Local<Questions>().Shown();
    return open && open->CameByItself() && p.clock.SecondsSince(open->shownAt) < kUnreadSeconds;
}

bool IsPopupShown(const Program& p) {
    return AnyVisible(p, {ctl::FormDimmer::Window, form::Window, ctl::FormInputBox::Window, ctl::FormInputTime::Window,
                          ctl::ManualLogEntry, ctl::AisPredictionPanel});
}

void DeclineQuestions(Program& p) {
    const Questions& questions = p.Local<Questions>();
    const OpenQuestion* shown = questions.Shown();
    if (!shown) return;
    for (OpenQuestion* open : questions.waiting) {
        if (open == shown || open->answer || open->CameByItself()) continue;  // it may not have been read
        open->answer = open->IfEscaped();
        DoAsAnswered(*open);
    }
    Answer(p, shown->IfEscaped());
}

void AbandonQuestions(Program& p) {
    for (OpenQuestion* open : p.Local<Questions>().waiting) open->answer = open->answer.value_or(open->IfCutShort());
    TakeAway(p);
}

void ConfirmOpenDialogs(Program& p) {
    if (IsQuestionShown(p))
        Answer(p, true);
    else
        ConfirmName(p);
}

void ShowClosingNotice(Program& p, const QString& title) {
    p.ui[form::QuestionTitle].SetCaption(title);
    p.ui.Hide({form::YesButton, form::NoButton});
    p.ui[form::Window].Move(LastQuestionPlace(p)).Show().Raise();
}

void ShowMessageBox(Program& p, const QString& title, const QString& text) {
    p.pointer.Release();
    p.MessageBox(text, title);
}

}  // namespace zarvo::common
