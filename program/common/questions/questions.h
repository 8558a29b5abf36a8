// Questions that wait for an answer, notices, and the panels in which the user is told or asked something.
#pragma once

#include <QPoint>
#include <QSize>
#include <QString>
#include <functional>
#include <optional>

#include "program/model/common/words.h"

namespace zarvo {
class Program;
struct PrintResult;
}  // namespace zarvo

namespace zarvo::common {

enum class Buttons { Ok, YesNo };
enum class AutomaticYes {
    No,
    After20Seconds,
    UnlessRefused,  // also Esc gives yes: for a question whose no deletes a track
};
enum class Asked {
    ByUser,
    ByItself,   // keys that are being typed do not answer it
    AsWarning,  // likewise, and it stands between red strips
    AsAlarm,    // likewise, and it repeats the alarm while it waits
};

// What a question waits for besides its answer. Once it has come there is nothing left to ask, and the question closes
// by itself, with no.
using Settled = std::function<bool()>;

struct Question {
    QString title;
    QString text = {};
    Buttons buttons = Buttons::YesNo;
    AutomaticYes automatic = AutomaticYes::No;
    Asked asked = Asked::ByUser;
    Settled settled = {};
    // What a yes does at once. Whoever has asked goes on only when all that was opened meanwhile has been closed.
    std::function<void()> onYes = {};
    std::optional<QPoint> place = {};  // of its corner; else at the pointer
    bool focusOnYes = true;
    bool once = false;  // for a button in reach beside it: pressed again, it doesn't lay the same question on top
};

// Asks and waits, with the navigation cycle running. True for yes or OK, also where nobody is there to answer; false
// for no, Esc and the end of the program.
bool AskYesNo(Program& p, const Question& question);
// The same for the start and the chart cards: it leaves the mouse free, and nobody's answer is no.
bool AskAtStart(Program& p, const Question& question);
// Asks about something on the chart, which `draw` shows above each picture. Meanwhile only the boat moves there.
bool AskOnChart(Program& p, std::function<void()> draw, const QString& title, const QString& text = {});

bool IsQuestionShown(const Program& p);

// Places for a question: the usual one, the middle of the chart, and a fifth of the chart from its top left corner.
inline constexpr QPoint kUsualQuestionPlace{70, 160};
inline constexpr QSize kUsualQuestionSize{286, 201};  // a long text makes it higher
QPoint MiddleForQuestion(const Program& p);
QPoint HighPlaceForQuestion(const Program& p);
// Where the last question stood. The next dialog opens there.
QPoint LastQuestionPlace(const Program& p);

// A name that can't be a file's is refused in any case.
struct NameRequest {
    QString prompt;
    QString proposal;
    int bytes = 0;  // of the field that takes the name; 0 for a file's name
    // Why this name can't be taken. The box stays open for another one.
    std::function<std::optional<QString>(const QString& name)> refusal = {};
    // After a no, the box is open as it was.
    std::function<bool(const QString& name)> confirm = {};
    // Once the box is closed. Neither comes after Esc.
    std::function<void(const QString& name)> onOk = {};
    std::function<void()> onCancel = {};
};
// Opens the name box and returns. There is one, which always serves the last request.
void AskForName(Program& p, NameRequest request);
// Waits until no name box is open.
void AwaitName(Program& p);
void ConnectNameBox(Program& p);
// A press on a mark-type icon or on the data boxes' title: held for a second, it asks for a new
// name. The release ends the hold.
void StartMarkTypeHold(Program& p, int type);
void StartDataBoxSetHold(Program& p);
void EndRenameHold(Program& p);

inline constexpr double kMessageSeconds = 30;
// Shows a notice in the message panel and returns.
void ShowMessage(Program& p, const QString& text, bool isHeard = true);
// Somebody may still be reading it.
bool IsMessageNew(const Program& p);
// Hides the message panel, unless another message has taken the place of this one.
void WithdrawMessage(Program& p, const QString& text);
// Puts the message panel at the top, its right edge at `right`.
void PlaceMessage(Program& p, int right);
// Moves the message panel back inside the chart area.
void KeepMessageOnScreen(Program& p);
bool AskIfPrinterIsReady(Program& p);
// Says where a print went when there was no printer.
void TellPrintResult(Program& p, const PrintResult& result);
// A plain box with an OK button, for when the program can't go on. Waits.
void ShowMessageBox(Program& p, const QString& title, const QString& text);

// The yellow panel that stands over the data boxes while a chart mode is on.
struct ChartMode {
    QString title;
    QString text = {};
    QString note = {};
    QString button = {};              // its caption
    void (*end)(Program&) = nullptr;  // what the button does; there is none without it
};
// Shows the panel and returns.
void ShowModePanel(Program& p, const ChartMode& mode);
// Does what the panel's button does.
void PressModeButton(Program& p);
// Takes the panel away, and brings back what it covered.
void CloseModePanel(Program& p);
// Puts the mode panel over the data boxes, with its badge beside it.
void PlaceModePanel(Program& p);

// ---- When the program ends

// The program is ending: the open questions are taken off the screen, to make way for its own.
void AbandonQuestions(Program& p);
// Nobody is there any more: the open question and the name box get their OK.
void ConfirmOpenDialogs(Program& p);
// The question window without buttons.
void ShowClosingNotice(Program& p, const QString& title);

}  // namespace zarvo::common
