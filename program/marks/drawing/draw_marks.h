// The marks on the chart picture.
#pragma once

#include "program/marks/marks.h"

namespace zarvo::marks {

// Every mark in view whose type is shown.
void DrawAllMarks(Program& p);
// Of the drawn marks within 15 pixels of the point, the nearest; 0 when there is none.
int MarkAt(const Program& p, QPoint point);

}  // namespace zarvo::marks
