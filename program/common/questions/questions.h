// Questions that wait for an answer.
#pragma once

#include <QPoint>
#include <QSize>
#include <QString>
#include <functional>
#include <optional>

#include "program/model/common/words.h"

namespace zarvo {
class Program;
}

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
    bool enterAnswers = true;  // else no button has the focus at first: Enter was pressed to get past what came before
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

// A plain box with an OK button, for when the program can't go on. Waits.
void ShowMessageBox(Program& p, const QString& title, const QString& text);

// ---- When the program ends

// The program is ending: the open questions are taken off the screen, to make way for its own.
void AbandonQuestions(Program& p);
// Nobody is there any more: the open question and the name box get their OK.
void ConfirmOpenDialogs(Program& p);
// The question window without buttons.
void ShowClosingNotice(Program& p, const QString& title);

}  // namespace zarvo::common
