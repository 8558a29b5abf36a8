// The two databases in which older versions kept the marks, and their conversion into mark files.
// A database loses only the records that were converted; the rest waits for the next start.
#pragma once

#include <QString>

#include "program/marks/store/mark_files.h"

namespace zarvo::marks {

// Turns "Marks.rek" of the data folder into "Mark.rek", unless there is one.
void ImportLegacyMarks(const QString& dataFolder);
// Turns "Mark.rek" into one file for each mark. No mark file is overwritten.
void LoadMarks(const QString& dataFolder, const MarkFolder& markFolder);

}  // namespace zarvo::marks
