// The route manager's list.
#pragma once

#include <QStringList>

#include "program/model/common/words.h"

namespace zarvo {
class Program;
}

namespace zarvo::routes {

// The names of the selected routes, in the list's order.
QStringList SelectedRoutes(const Program& p);
// An OK notice; the chart is redrawn after it.
void Refuse(Program& p, const QString& title, const QString& text = {});

}  // namespace zarvo::routes
