// The mark editor: one panel with three pages, for the mark, its pictures and its typed position.
// It works on a copy of the mark, entry 0 of markRecords, which OK puts in the stored mark's place.
#pragma once

#include "program/marks/marks.h"

namespace zarvo::marks {

// Appends a mark with a free name, which has no file until OK, and opens the editor on it.
void EditNewMark(Program& p, Position position);
// Shows the panel without a mark, for the position page to make one.
void OpenEmptyEditor(Program& p);

MarkRecord& EditCopy(Program& p);
// Null while the editor is closed or has no mark yet.
MarkRecord* EditedMark(Program& p);
// Writes the copy's position into the panel, and shows the mark there on the chart.
void ShowEditedPosition(Program& p);

// The pages' own parts of opening and closing.
void ShowChosenType(Program& p, int type);
void ResetPositionEditor(Program& p);

}  // namespace zarvo::marks
