// The marks in memory, kept in step with the program's mark folder.
#pragma once

#include "program/marks/marks.h"
#include "program/marks/store/mark_files.h"

namespace zarvo::marks {

MarkFolder FolderOf(const Program& p);
// Reads every mark file anew. Marks that the disk has refused, or whose files can't be read, stay as they are.
void ReloadMarks(Program& p);
// Writes a new mark to the file of its name and appends it. Says nothing; false when it was not written.
bool StoreNewMark(Program& p, MarkRecord mark);
bool StoreNewMark(Program& p, const MarkFolder& folder, MarkRecord mark);
// The mark and its file. False when the file stays, and the mark with it.
bool DeleteStoredMark(Program& p, const MarkRecord& mark);
// The first mark of this name, in any letter case; 0 when there is none.
int FindMarkByName(const Program& p, const QString& name);
// The index of the mark that this file holds; 0 when there is none.
int FindMarkByFile(const Program& p, const QString& file);

}  // namespace zarvo::marks
