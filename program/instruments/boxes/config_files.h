// The five files of the data-box sets: records of 128 bytes.
#pragma once

#include <QStringList>

#include "program/model/instruments/records.h"

namespace zarvo::instruments {

// A file that is missing, and a record that is damaged, leave their entries as they are.
void ReadDataBoxFiles(const QString& folder, DataBoxConfig& config);
// Gives the names of the files that could not be written.
[[nodiscard]] QStringList WriteDataBoxFiles(const QString& folder, const DataBoxConfig& config);

}  // namespace zarvo::instruments
