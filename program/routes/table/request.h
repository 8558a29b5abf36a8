// The route table's logic, set up from the program's settings.
#pragma once

#include "program/routes/table/rows.h"

namespace zarvo {
class Program;
}

namespace zarvo::routes {

// The rows from point `first` to the route's end.
TableRequest RequestFor(const Program& p, int first, float speed);
TableFormat FormatFor(const Program& p, float speed);

}  // namespace zarvo::routes
