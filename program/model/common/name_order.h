// The order of names in lists.
#pragma once

#include <QStringList>

namespace zarvo::common {

// By alphabet, without regard to letter case, but with "New route 2" before "New route 10".
QStringList InNumberOrder(QStringList names);

}  // namespace zarvo::common
