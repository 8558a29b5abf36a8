// Shared state of `common` and `helm`: the screen's measures, the window state, the open question and
// the pointer. Pixels unless a name says otherwise.
#pragma once

#include <QRect>
#include <QString>
#include <optional>

#include "platform/core/clock.h"

namespace zarvo::common {

inline constexpr int kOpaque = 255;
inline constexpr int kNoFunctionKey = -1;

// The "Move boat" button of the top strip is parked while a GPS places the boat.
enum class MoveBoatButton { InStrip, Parked };

// The display switches that keys, tools and menus share.
enum class Switch {
    MouseHelp = 1,
    CourseUp = 3,
    RouteLine = 4,
    RouteNumbers = 5,
    Marks = 6,
    Dimmer = 8,
    Track = 10,
    ViewAhead = 11,
    FullChart = 12,
    SoundEffects = 13,
    RangeRings = 14,
    TidesAndCurrents = 15,
    ChartBoundaries = 17,
    LightSectors = 18,
    AnnotationText = 19,
};

struct State {
    // The screen, measured once at the start.
    int screenWidth = 0;
    int screenHeight = 0;  // the chart picture's height in full screen

    // The main window.
    int normalStateCount = 0;  // times the window has become a normal window
    int mainAlpha = kOpaque;
    int popupAlpha = kOpaque;       // of the floating menus and alarms
    std::optional<int> savedAlpha;  // while the window is a normal one: mainAlpha of the full screen

    // The keyboard.
    bool taskSwitchLocked = false;
    int keyboardHook = 0;
    bool altTabPressed = false;
    bool altEscPressed = false;
    int escapeCount = 0;  // for EscapeWatch
    bool shortcutKeysOn = true;
    bool keyRedrawDone = false;  // the one redraw before the first shortcut key has been made
    // A question or an alarm has come up by itself since the keys were last still; they don't answer it.
    bool typingInterrupted = false;
    void InterruptTyping() { typingInterrupted = true; }

    Stamp messageShownAt;  // unset while the message panel is hidden

    // The pointer.
    Stamp lastActivity;
    QString cursorName;
    bool mouseParked = false;  // the full chart view is on

    // Panels and floating windows.
    bool fullChart = false;          // the data-box column is hidden
    bool cursorPanelWanted = false;  // the pointer is on the chart, or a bearing is being read
    bool logbookMenuUnfolded = false;
    MoveBoatButton moveBoatButton = MoveBoatButton::InStrip;
    int hoveredFunctionKey = kNoFunctionKey;  // function-key button under the pointer, 0 to 11
    double progressStepWidth = 0;

    // The next move over a function-key button counts as entering it.
    void ForgetHoveredFunctionKey() { hoveredFunctionKey = kNoFunctionKey; }

    // Options.
    bool soundEffectsOn = false;
    bool showMousePanel = false;
    bool showTouchRightButton = false;  // the "RIGHT" button of the touch screen is shown
    bool showLayerBar = true;
};

}  // namespace zarvo::common
