// The questions that wait for an answer. They share one panel: a question asked during another
// is answered first, and the outer one is then shown again. Every call gets its own answer.
#pragma once

#include <QPoint>
#include <optional>
#include <vector>

#include "program/common/questions/questions.h"

namespace zarvo::common {

struct Question {
    QString title;
    QString text;
    QString yesCaption;
    QString noCaption;
    Buttons buttons = Buttons::YesNo;
    Asked asked = Asked::ByUser;
    bool alarm = false;    // repeats the alarm while it waits
    bool floating = true;  // in the floating window, else in the main window's own panel
    bool focusOnYes = true;
    QPoint place;
    bool ifCutShort = false;  // the answer when the program ends first
    bool ifEscaped = false;   // and the one that Esc gives
    Settled settled;
    std::optional<bool> answer;
    Stamp shownAt;  // since when it stands uncovered
};

struct Questions {
    std::vector<Question*> waiting;  // innermost last

    // The one on the screen, if any.
    Question* Shown() const { return waiting.empty() || waiting.back()->answer ? nullptr : waiting.back(); }
};

// A key or a press in the first second of what has come up by itself was meant for something else.
inline constexpr double kUnreadSeconds = 1;

bool IsQuestionShown(Program& p);
// Whether a question was answered so lately that the next dialog takes its place.
bool FollowsQuestion(const Program& p);
// Whether it came by itself, and so lately that nobody can have read it.
bool IsUnread(Program& p);
// Whether a question or another panel stands that keeps the user's input to itself: what popupOpen should say.
bool IsPopupShown(Program& p);
// Ends every open question as Esc does: with no, unless that would delete a track. One beneath that came by itself is
// shown again.
void DeclineQuestions(Program& p);

}  // namespace zarvo::common
