// Asking whether what the crew relies on is to end: the steering, a watch, a search or a warning.
#pragma once

#include "program/common/questions/questions.h"

namespace zarvo::common {

// As `AskYesNo`, but half a minute without an answer is a no, for it may have been a drop of water that asked; and a
// yes is always heard.
bool AskToEnd(Program& p, const Question& question);
// `goOn` is done at once when somebody says no.
bool AskToEndOrGoOn(Program& p, const Question& question, std::function<void()> goOn);

}  // namespace zarvo::common
