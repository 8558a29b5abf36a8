// The questions that wait for an answer. They share one window: a question asked during another
// is answered first, and the outer one is then shown again. Every call gets its own answer.
#pragma once

#include <QRect>
#include <functional>
#include <optional>
#include <vector>

#include "platform/core/clock.h"
#include "program/common/questions/questions.h"

namespace zarvo::common {

struct OpenQuestion {
    const Question& question;
    std::function<void()> onNo = {};  // as `Question::onYes`
    bool holdsMouse = true;
    bool lapses = false;                           // without an answer it goes as by a no
    std::optional<QPoint> place = question.place;  // chosen when it is first shown, if nobody has
    std::vector<QRect> beside = {};                // what must be seen with it, in the main window
    bool focusOnYes = question.focusOnYes;         // not after "no" had been chosen when another covered it
    std::optional<bool> answer;
    Stamp shownAt{};  // since when it stands uncovered

    bool CameByItself() const { return question.asked != Asked::ByUser; }
    // The answer when the program ends first, and the one that Esc gives.
    bool IfCutShort() const { return question.automatic != AutomaticYes::No; }
    bool IfEscaped() const { return question.automatic == AutomaticYes::UnlessRefused; }
};

struct Questions {
    std::vector<OpenQuestion*> waiting;  // innermost last
    Stamp closedAt{};                    // when the last one was answered
    QPoint lastPlace = kUsualQuestionPlace;

    // The one on the screen, if any.
    OpenQuestion* Shown() const { return waiting.empty() || waiting.back()->answer ? nullptr : waiting.back(); }
};

// A key or a press in the first second of what has come up by itself was meant for something else.
inline constexpr double kUnreadSeconds = 1;

// As AskOnChart, but beside these places of the main window.
bool AskBeside(Program& p, std::vector<QRect> places, std::function<void()> draw, const QString& title,
               const QString& text);
// What a dialog must leave free: these places of the main window, and a collision alarm, to be read and silenced.
std::vector<QRect> WithAlarm(const Program& p, std::vector<QRect> places = {});
// Moves the open question off what has come up beneath it in red.
void KeepQuestionClear(Program& p);
// Whether a question was answered so lately that the next dialog takes its place.
bool FollowsQuestion(const Program& p);
// Whether it came by itself, and so lately that nobody can have read it.
bool IsUnread(const Program& p);
// A question that lapses without an answer lapses at once: a hand answers it, but rain falls beside it, and would in
// the end hit the yes.
void TakePressBeside(Program& p);
// Notes the answer to the question on the screen, and takes it away.
void Answer(Program& p, bool yes);
// What follows every answer, and the end of a chart mode: the pointer is back on the chart, and the shutter is heard.
void EndDialog(Program& p);
// Ends every open question as Esc does: with no, unless that would delete a track. One beneath that came by itself is
// shown again.
void DeclineQuestions(Program& p);

}  // namespace zarvo::common
