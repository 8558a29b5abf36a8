// The settings panel.
#pragma once

#include "platform/ui/control_id.h"
#include "program/model/settings/state.h"

namespace zarvo {
class Program;
}

namespace zarvo::settings {

void Connect(Program& p);

// Selects the tab and sets its controls up, also when it is the current one. Doesn't open the panel.
void ShowTab(Program& p, Tab tab);
// Shows the page of the instrument tab that belongs to this button.
void ShowInstrumentPage(Program& p, ControlId chosen);
// During the GPS set-up it cancels that.
void CloseSettings(Program& p);

// These bring a group of controls in line with the program's state.
// The cross-track margin's bar and its labels, in the distance unit.
void ShowXteMargin(Program& p);
// The distances and times of the collision alarm, in cpaUnit, whose option it chooses.
void ShowCollisionLimits(Program& p);
// The sounder's unit and the warning depth, which is brought into the unit's range; sets depthUnitText.
void ShowDepthUnit(Program& p);
// Samples, colours and widths from lineStyles; sets boatColour.
void ShowLineStyles(Program& p);
// The simulator's speed and wind.
void ShowSimulatorControls(Program& p);

}  // namespace zarvo::settings
