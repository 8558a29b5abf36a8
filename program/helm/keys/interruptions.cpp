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

struct LastKey {
    Stamp at{};
    int code = 0;
    std::optional<Stamp> question;  // when the one was shown that it found
};

struct Silenced {
    Stamp at{};  // the collision alarm, by a key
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

// True when the key is the collision alarm's, whose window asks for any. It must answer no question, nor must the
// second press of a double one.
bool SilenceAlarm(Program& p) {
    Stamp& silencedAt = p.Local<Silenced>().at;
    const bool justSilenced = p.clock.SecondsSince(silencedAt) < kStillSeconds;
    if (!p.ui[ctl::FormAISalarm::Window].Loaded()) return justSilenced && ShownQuestion(p);
    if (!justSilenced && !p.common.typingInterrupted) {
        p.ui[ctl::FormAISalarm::SilenceButton].Press();
        silencedAt = p.clock.Now();
    }
    return true;
}

// True when the key is spent.
bool ClaimKey(Program& p, const KeyEvent& key) {
    common::NoteActivity(p);
    p.Local<common::LastInput>().at = p.clock.Now();
    const std::optional<Stamp> question = ShownQuestion(p);
    const LastKey last = std::exchange(p.Local<LastKey>(), {p.clock.Now(), key.code, question});
    const double still = p.clock.SecondsSince(last.at);
    const bool again = key.code == last.code, isEnter = key.code == key::kEnter, isEscape = key.code == key::kEscape;
    const bool unread = common::IsUnread(p);

    // Nobody types Enter or Esc twice: that is somebody who wants the question to go.
    const bool insists = question && !unread && again && (isEnter || isEscape);
    if (still >= kStillSeconds || insists) p.common.typingInterrupted = false;
    if (!isEscape && SilenceAlarm(p)) return true;
    const bool askedIt = again && !isEscape && question != last.question && still < kDoublePressSeconds;
    if (question) return p.common.typingInterrupted || unread || askedIt;
    // At the start one thing follows the other, and nobody has seen the next one yet.
    return p.shell.starting && again && isEnter && still < kStillSeconds;
}

}  // namespace

void ConnectInterruptions(Program& p) {
    p.ui.OnAnyKey([&p](KeyEvent& key) { key.handled = Postpone(p, key) || ClaimKey(p, key); });
}

}  // namespace zarvo::helm
