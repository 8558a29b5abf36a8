// Asking whether what the crew relies on is to end: the steering, a watch, a search or a warning.
#pragma once

#include "program/common/questions/questions.h"

namespace zarvo::common {

// As `AskYesNo`, but half a minute without an answer is a no, for it may have been a drop of water that asked; and a
// yes is always heard.
bool AskToEnd(Program& p, const Question& question);
// The question of this title has no answer yet. Another one may stand over it.
bool IsAsked(Program& p, const TextPair& title);

}  // namespace zarvo::common
