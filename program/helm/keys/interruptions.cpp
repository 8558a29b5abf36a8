// The keys while a question or an alarm has come up by itself. Those that were on their way to something else must not
// answer it unread.
#include "program/common/questions/question_stack.h"
#include "program/helm/internal.h"
#include "program/model/ais/state.h"
#include "program/program.h"

namespace zarvo::helm {
namespace {

constexpr double kStillSeconds = 1;

struct Typing {
    std::optional<Stamp> lastKey;
};

// True when the key is spent.
bool ClaimKey(Program& p, const KeyEvent& key) {
    common::NoteActivity(p);
    Typing& typing = p.Local<Typing>();
    bool& interrupted = p.common.typingInterrupted;
    if (!typing.lastKey || p.clock.SecondsSince(*typing.lastKey) >= kStillSeconds) interrupted = false;
    typing.lastKey = p.clock.Now();
    if (key.code == key::kEscape) return false;
    if (common::IsQuestionShown(p)) return interrupted;
    if (!p.ais.gbAisAlarmFormShown) return false;
    if (!interrupted) p.ui[ctl::FormAISalarm::SilenceButton].Press();
    return true;
}

}  // namespace

void ConnectInterruptions(Program& p) {
    p.ui.OnAnyKey([&p](KeyEvent& key) { key.handled = ClaimKey(p, key); });
}

}  // namespace zarvo::helm
