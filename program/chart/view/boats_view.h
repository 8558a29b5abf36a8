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
View PresentView(const Program& p);
bool HasViewMoved(const Program& p, const View& since);

// The view as it is now is the boat's own. Until somebody moves it, it goes with her.
void NoteBoatsView(Program& p);
bool IsBoatsView(const Program& p, bool atAnyRange);

// For showing another view for a moment: one that was the boat's is so again.
struct LeftView {
    View view, boats;
};
LeftView LeaveView(const Program& p);
void ReturnToView(Program& p, const LeftView& left);

// She has just been put into her place: the middle, or where most is seen ahead.
void NoteCentred(Program& p);
// Nobody has moved the view since, but perhaps zoomed.
bool IsStillCentred(const Program& p);

}  // namespace zarvo::chart
