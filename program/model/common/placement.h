// Where panels and floating windows go. Pixels of the screen.
#pragma once

#include <QPoint>
#include <QRect>
#include <QSize>
#include <vector>

namespace zarvo::common {

// The room that panels have: the screen, up to the data-box column.
struct ChartArea {
    int columnLeft = 0;
    int screenHeight = 0;
};

// A question or the input box at `offset` from the pointer. It opens to the left of the pointer
// when it would reach far into the column.
QPoint PlaceAtPointer(QPoint pointer, QPoint offset, QSize panel, const ChartArea& area);

// A window centred on a point of the chart, clear of the edges and the column.
QPoint PlaceAtChartPoint(QPoint point, QSize window, const ChartArea& area);

// The nearest place at which the message panel lies on the chart.
QPoint KeepOnChart(QPoint place, QSize panel, const ChartArea& area);

// The rightmost, and then the lowest, place in the room at which a panel covers none of the others. Where there is
// none, the room's lower right corner.
QPoint FreePlace(QSize panel, QRect room, const std::vector<QRect>& others);

}  // namespace zarvo::common
