// The go-to to a mark, when that is moved.
#pragma once

#include "program/model/marks/records.h"

namespace zarvo {
class Program;
}

namespace zarvo::routes {

// Whether the go-to leads to the place where the mark is.
bool IsGoingTo(const Program& p, const marks::MarkRecord& mark);
// The mark has been changed. If it lay where the boat is going, and no longer does, the user is told.
void NoteMovedMark(Program& p, const marks::MarkRecord& before, Position now);

}  // namespace zarvo::routes
