// The yellow panel that stands over the data boxes while a chart mode is on.
#pragma once

#include <QString>

namespace zarvo {
class Program;
}

namespace zarvo::common {

struct ChartMode {
    QString title;
    QString text = {};
    QString note = {};
    QString button = {};              // its caption
    void (*end)(Program&) = nullptr;  // what the button does; there is none without it
};
// Shows the panel and returns.
void ShowModePanel(Program& p, const ChartMode& mode);
// Does what the panel's button does.
void PressModeButton(Program& p);
// Takes the panel away, and brings back what it covered.
void CloseModePanel(Program& p);
// Only takes it away.
void HideModePanel(Program& p);
// Puts the mode panel over the data boxes, with its badge beside it.
void PlaceModePanel(Program& p);

}  // namespace zarvo::common
