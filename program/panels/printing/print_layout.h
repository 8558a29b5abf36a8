// Lays the text copy of a logbook or a route table out as pages of aligned columns.
//
// Columns are counted from 1 in average characters of the printer's font, lines from 0.
#pragma once

#include <QStringList>
#include <functional>
#include <vector>

#include "platform/core/types.h"

namespace zarvo::panels {

struct PrintedText {
    int line = 0;
    int column = 0;
    QString text;
};
using PrintedPage = std::vector<PrintedText>;

struct Paper {
    int lines = 0;
    int columns = 0;
    std::function<double(const QString&)> widthOf;  // in columns
};

// Each row holds the cells of one entry or route point; an entry's remark follows its last column.
std::vector<PrintedPage> LayOutLogbook(const QList<QStringList>& rows, const QString& title, const Paper& paper);
std::vector<PrintedPage> LayOutRouteTable(const QList<QStringList>& rows, const QString& routeName, float knots,
                                          const Paper& paper);

}  // namespace zarvo::panels
