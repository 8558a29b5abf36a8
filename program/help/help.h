// Mouse-over help, the key help and the tutorial.
#pragma once

#include <functional>
#include <optional>

#include "platform/ui/control_id.h"
#include "program/model/common/words.h"
#include "program/model/help/state.h"

namespace zarvo {
class Program;
}

namespace zarvo::help {

void Connect(Program& p);

// Switches the mouse help on and shows its window at the left edge.
void ShowMouseHelpWindow(Program& p);

struct HelpText {
    QString title, text;
};
// What the mouse help tells of a control stands in "Help/mouse_help.tsv". Only where that depends on the moment, code
// gives the text by TellHelp; whenever it returns none, the table's holds.
void TellHelp(Program& p, ControlId control, std::function<HelpText()> help);
std::optional<HelpText> HelpOf(Program& p, const Control& control);
// Writes them into the help window, shown or not.
void ShowMouseHelp(Program& p, const QString& title, const QString& text);
// For a mouse that lies still: the text follows the moment. False when the control that it speaks of has gone.
bool RenewMouseHelp(Program& p);
// Tells of the control under the pointer.
void ShowDefaultMouseHelp(Program& p);
// Shows a text in the line at the foot of the settings panel.
void ShowHint(Program& p, const QString& hint);

// Moves the key help and the layer editor beside what stands in their corner: the mouse help, or the panel of a search
// for a person overboard.
void KeepLeftCornerClear(Program& p);

// Shows the key help at its kept place; unloading its window closes it.
void ShowKeyHelp(Program& p);

// Hides it for good; the caller lays out and redraws.
void EndTutorial(Program& p);
// Shows page tutorialPage.
void ShowTutorialPage(Program& p);
// One page on (1) or back (-1), within the tutorial.
void TurnTutorialPage(Program& p, int step);

}  // namespace zarvo::help
