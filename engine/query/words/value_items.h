// The numbering of the value name lists, which is the same in every language: from the catalogue's value index of an
// attribute's value, or of a class, to the item that names it.
#pragma once

#include <vector>

#include "engine/catalogue/catalogue.h"

namespace zarvo::engine {

namespace valueitem {
enum Item : int { ErrorText = 1, NotAvailable = 2, Unknown = 3, UnknownClass = 1375, Empty = 1376, Rocks = 1408 };
}

/// Values without a name have the empty item. "Unpopulated", "Not Applicable" and "Other" have one item each.
using ValueNameIndexTable = std::vector<int>;
ValueNameIndexTable MakeValueNameIndexTable();

}  // namespace zarvo::engine
