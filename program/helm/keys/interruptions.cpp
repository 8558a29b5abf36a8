// The keys while a question or an alarm stands. Those that were on their way to something else must not answer it
// unread, nor must the second press of a double one that asked it. Those that were typed behind an answer wait until it
// has taken effect.
#include "program/common/questions/question_stack.h"
#include "program/helm/internal.h"
#include "program/model/common/last_input.h"
#include "program/program.h"

namespace zarvo::helm {
namespace {

constexpr double kStillSeconds = 1, kDoublePressSeconds = 0.4;

struct Typing {
    std::optional<Stamp> lastKey;
    int lastCode = 0;
    std::optional<Stamp> question;  // when the one was shown that the last key found
    Stamp silencedAt{};             // the collision alarm, by a key
};

struct Postponed {
    int keys = 0;
    bool isDue = false;  // the key that comes now
};

std::optional<Stamp> ShownQuestion(const Program& p) {
    const common::OpenQuestion* question = p.Local<common::Questions>().Shown();
    return question ? std::optional(question->shownAt) : std::nullopt;
}

// Several keys can come at once, also while whoever has asked still has to go on.
bool Postpone(Program& p, const KeyEvent& key) {
    const common::Questions& questions = p.Local<common::Questions>();
    const bool justAnswered = !questions.waiting.empty() && !questions.Shown();
    Postponed& postponed = p.Local<Postponed>();
    if (std::exchange(postponed.isDue, false) || (!justAnswered && postponed.keys == 0)) return false;
    ++postponed.keys;
    p.waiter.Post([&p, &postponed, key] {
        --postponed.keys;
        postponed.isDue = true;
        p.ui.TypeKey(key);
    });
    return true;
}

// True when the key is spent.
bool ClaimKey(Program& p, const KeyEvent& key) {
    common::NoteActivity(p);
    p.Local<common::LastInput>().at = p.clock.Now();
    Typing& typing = p.Local<Typing>();
    bool& interrupted = p.common.typingInterrupted;
    const double still = typing.lastKey ? p.clock.SecondsSince(*typing.lastKey) : kStillSeconds;
    const std::optional<Stamp> question = ShownQuestion(p);
    const bool unread = common::IsUnread(p);
    // Nobody types Enter or Esc twice: that is somebody who wants the question to go.
    const bool insists =
        question && !unread && key.code == typing.lastCode && (key.code == key::kEnter || key.code == key::kEscape);
    if (still >= kStillSeconds || insists) interrupted = false;
    const bool askedIt = question != typing.question && key.code == typing.lastCode && still < kDoublePressSeconds;
    // At the start one thing follows the other, and the next one may be the button that gives up the GPS.
    const bool hurries =
        p.shell.starting && key.code == key::kEnter && key.code == typing.lastCode && still < kStillSeconds;
    typing = {p.clock.Now(), key.code, question, typing.silencedAt};
    const bool escape = key.code == key::kEscape;  // asks and silences nothing
    // The pop-up asks for any key, so that key must answer no question, nor must the second press of a double one.
    const bool silences = !escape && p.ui[ctl::FormAISalarm::Window].Loaded();
    const bool silenced = !escape && p.clock.SecondsSince(typing.silencedAt) < kStillSeconds;
    if (silences && !silenced && !interrupted) {
        p.ui[ctl::FormAISalarm::SilenceButton].Press();
        typing.silencedAt = p.clock.Now();
    }
    if (!question) return silences || hurries;
    return interrupted || unread || silences || silenced || (askedIt && !escape);
}

}  // namespace

void ConnectInterruptions(Program& p) {
    p.ui.OnAnyKey([&p](KeyEvent& key) { key.handled = Postpone(p, key) || ClaimKey(p, key); });
}

}  // namespace zarvo::helm
