// What the tide and current panels share: local time, and their clocks on the screen.
#pragma once

#include "platform/ui/control_id.h"
#include "program/chart/engine.h"
#include "program/model/common/words.h"
#include "program/panels/tides/prediction_clock.h"

namespace zarvo::panels {

// The engine, set to the saved local time. It forgets the offset whenever it reopens its charts, so
// every prediction gets the engine here.
chart::Engine& EngineInLocalTime(Program& p);
// Shows the offset window while no offset has been saved; true when it was shown. Says so when, by the GPS, that is not
// the offset of the PC's clock.
bool AskForMissingOffset(Program& p);

// Writes a clock into its six labels and makes its time that of the predictions.
void ShowClock(Program& p, const PredictionClock& clock, ControlArray labels);
chart::PredictionTime ChosenTime(const Program& p);

}  // namespace zarvo::panels
