// What the next start must know of a search that nobody has ended.
#pragma once

#include <QDateTime>
#include <QString>

#include "platform/core/types.h"

namespace zarvo::marks {

struct PersonToFind {
    QString route;  // leads there, in a file of this name
    Position place;
    QDateTime seenThere;  // the computer's time at which they were reckoned to be there
};

}  // namespace zarvo::marks
