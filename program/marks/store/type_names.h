// The names of the sixteen mark types, which the user may change; one file for each language.
#pragma once

#include <QString>
#include <array>

#include "program/model/marks/records.h"

namespace zarvo::marks {

using TypeNames = std::array<QString, kMarkTypeCount>;

QString TypeNamesFile();
// Names that the file does not give are the built-in ones.
TypeNames ReadTypeNames(const QString& dataFolder);
[[nodiscard]] bool WriteTypeNames(const QString& dataFolder, const TypeNames& names);

}  // namespace zarvo::marks
