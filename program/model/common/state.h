// Shared state of `common` and `helm`: the screen's measures, the window state, the open question,
// the pointer, and which panels were put aside. Pixels unless a name says otherwise.
#pragma once

#include <QRect>
#include <QString>
#include <array>
#include <optional>

#include "platform/core/clock.h"

namespace zarvo::common {

inline constexpr int kOpaque = 255;
inline constexpr int kNoHoverButton = -1;

// The panel that the four yes/no buttons serve.
enum class YesNoPanel { Question = 1, Mode = 2 };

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
    int gnScreenWidth = 0;
    int gnScreenHeight = 0;  // the chart picture's height in full screen

    // The main window.
    int gnNormalStateCount = 0;  // times the window has become a normal window
    int gnMainAlpha = kOpaque;
    int gnPopupAlpha = kOpaque;       // of the floating menus and alarms
    std::optional<int> gnSavedAlpha;  // while the window is a normal one: gnMainAlpha of the full screen
    bool gbDimmerShown = false;

    // The keyboard.
    bool gbTaskSwitchLocked = false;
    int gnKeyboardHook = 0;
    bool gbAltTabPressed = false;
    bool gbAltEscPressed = false;
    bool gbShiftDown = false;
    int gnEscapeCount = 0;  // for EscapeWatch
    bool gbShortcutKeys = true;
    bool gbKeyRedrawDone = false;  // the one redraw before the first shortcut key has been made
    // A question or an alarm has come up by itself since the keys were last still; they don't answer it.
    bool typingInterrupted = false;
    void InterruptTyping() { typingInterrupted = true; }

    // Questions, the input box and messages.
    bool gbPopupOpen = false;  // a modal panel or pop-up is open; most handlers return at once
    bool gbQuestionOpen = false;
    YesNoPanel gnYesNoPanelKind = YesNoPanel::Mode;
    bool gbYesNoPlaced = false;  // the caller placed the panel; it is not moved to the pointer
    Stamp gnYesNoClosedAt;
    bool gbOkOnly = false;
    bool gbYesNoFormShown = false;
    std::array<bool, 4> gaYesNoHover{};  // the button already took the focus from a mouse move
    bool gbAlarmQuestion = false;        // the next question repeats the alarm while it waits
    bool gbAskedByTrackSave = false;     // the answer has no follow-up actions
    bool gbModePanelUp = false;
    bool gbPanelNotice = false;  // a panel holds back the chart's ordinary click actions
    bool gbWaitDone = false;     // ends the general modal waits
    QString gsInputPurpose;
    bool gbInputDone = false;
    Stamp gnMessageShownAt;  // unset while the message panel is hidden

    // Something modal takes the user's input, or gives it back. Not counted: one closing frees all.
    void OpenPopup() { gbPopupOpen = true; }
    void ClosePopup() { gbPopupOpen = false; }
    // A modal wait runs from its beginning until anybody ends it.
    void BeginWait() { gbWaitDone = false; }
    void EndWait() { gbWaitDone = true; }
    // The mode panel no longer waits for its buttons; hiding it is up to the caller.
    void LeaveModePanel() { gbModePanelUp = false; }
    // While a panel wants the user's attention, a click on the chart doesn't do what it usually does.
    void HoldBackChartClicks() { gbPanelNotice = true; }
    void AllowChartClicks() { gbPanelNotice = false; }

    // The pointer.
    Stamp gnLastActivity;
    QString gsCursorName;
    QRect grCursorClip;
    bool gbMouseParked = false;  // the full chart view is on

    // Panels and floating windows.
    bool gbFullChart = false;  // the data-box column is hidden
    bool gbCheckGpsReshow = false;
    bool gbRouteTableReshow = false;
    bool gbTutorialReshow = false;
    bool gbWindReshow = false;
    bool gbMouseHelpReshow = false;
    bool gbKeyHelpReshow = false;
    bool gbToolPanelOpen = false;
    bool gbLogbookMenuOpen = false;
    MoveBoatButton gnMoveBoatButton = MoveBoatButton::InStrip;
    int gnHoverButton = kNoHoverButton;  // function-key button under the pointer, 0 to 11
    bool gbFloatMenuOpen = false;
    bool gbIconMenuOpen = false;
    int gnLastMenuHover = 0;
    double gnProgressStep = 0;

    // The next move over a function-key button counts as entering it.
    void ForgetHoverButton() { gnHoverButton = kNoHoverButton; }

    // Options.
    bool gbSoundEffects = false;
    bool gbMousePosPanel = false;
    bool gbTouchRightClick = false;  // the "RIGHT" button of the touch screen is shown
    bool gbLayerBarShown = true;

    // Esc: nothing waits for an answer or a text any more.
    void Abandon() {
        gbInputDone = true;
        gbQuestionOpen = false;
        EndWait();
        LeaveModePanel();
        ClosePopup();
        AllowChartClicks();
    }
};

}  // namespace zarvo::common
