// What a mark looks like on the chart: its symbol by type and size, and where its labels go. Pixels.
#pragma once

#include <QRect>
#include <QString>
#include <optional>
#include <vector>

#include "program/model/marks/records.h"

namespace zarvo::marks {

constexpr int kSymbolSizeCount = 5;

enum class SymbolShape { None, Circle, Box };

struct MarkSymbol {
    SymbolShape shape = SymbolShape::None;
    const char* text = "";
    Colour outline = 0;
    Colour fill = 0;
    Colour textColour = 0;
    int textSize = 0;  // points
    int radius = 0;
    // The drawn box of a box symbol, and the anchor of every symbol's labels; around (0, 0).
    QRect box;
};
MarkSymbol SymbolOf(int type, int size);

struct MarkLabel {
    QRect box;
    QString text;
};

struct MarkLabels {
    int textSize = 0;                  // points
    std::vector<MarkLabel> labels;     // the name, then the comments
    std::optional<QPoint> leaderFrom;  // a moved label has a line to its mark
};
MarkLabels LayOutLabels(const MarkRecord& mark, QPoint at, int size);

// The radius of the ring round a mark; none without an alarm zone, outside search-and-rescue mode.
std::optional<int> AlarmRingRadius(float alarmRadius, double pixelsPerMile, bool sarMode);
// Whether some of the ring's line lies in the picture.
bool IsRingInPicture(QPoint centre, int radius, QSize picture);

}  // namespace zarvo::marks
