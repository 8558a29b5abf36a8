// Where the view lies, and whether somebody has moved it away from the boat.
#pragma once

#include "platform/core/types.h"

namespace zarvo {
class Program;
}

namespace zarvo::chart {

// However wide the picture is, and whichever way it is turned.
struct View {
    Position centre;
    double range = 0;
};
View PresentView(Program& p);
bool HasViewMoved(Program& p, const View& since);

// The view has been centred for the boat. Until somebody moves it, it goes with her, at any range.
void NoteBoatsView(Program& p);
// The view as it is now, wherever she is in it, is hers as long as nobody changes it.
void LeaveViewToBoat(Program& p);
bool IsBoatsView(Program& p);

}  // namespace zarvo::chart
