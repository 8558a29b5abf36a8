// The settings panel, and the captions of the chosen language.
#pragma once

#include "program/settings/state.h"

namespace zarvo {
class Program;
}

namespace zarvo::settings {

enum class Tab { Chart, Route, Instrument, Graphics, Simulator, Other, Gps, Track, Waypoint };

void Connect(Program& p);

/// Sets the captions of the control tables, and the words of State, in gnLanguage.
void ApplyLanguageTexts(Program& p);
/// Selects the tab and sets its controls up, also when it is the current one. Doesn't open the panel.
void ShowTab(Program& p, Tab tab);
/// Writes the two collision-distance labels in the unit that is chosen beside them.
void ShowCpaLimits(Program& p);

}  // namespace zarvo::settings
