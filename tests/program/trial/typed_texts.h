// All that the crew has typed and that is to last, wherever the program keeps it.
#pragma once

#include <QStringList>
#include <map>

#include "tests/driver/driver.h"

namespace zarvo::test {

/// By the kind of thing that has the texts: "mark", "route point". Without the empty ones.
using TypedTexts = std::map<QString, QStringList>;

TypedTexts ReadTypedTexts(Driver& d);

/// What was there before and is there no more, each with its kind.
QStringList LostTexts(const TypedTexts& before, const TypedTexts& after);

}  // namespace zarvo::test
