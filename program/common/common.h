// What every room calls: questions and messages, waits, sounds and cursors, and the layout of the panels. The
// arithmetic and the text functions in model/ need no Program and can be included by themselves.
#pragma once

#include <QPoint>
#include <QRect>
#include <QString>
#include <functional>

#include "platform/ui/control_id.h"
#include "program/common/layout/measures.h"
#include "program/model/common/arithmetic.h"
#include "program/model/common/distance_text.h"
#include "program/model/common/state.h"
#include "program/model/common/text_checks.h"
#include "program/model/common/words.h"

namespace zarvo {
class Control;
class Program;
enum class SoundName;
struct PrintResult;
}  // namespace zarvo

namespace zarvo::common {

// ---- Questions and messages

enum class Buttons { Ok = 1, YesNo = 2 };
enum class AutomaticYes {
    No,
    After20Seconds,
    UnlessRefused,  // also Esc gives yes: for a question whose no deletes a track
};
enum class Asked {
    ByUser,
    ByItself,  // keys that are being typed do not answer it; every alarm question is such a one
};

// What a question waits for besides its answer. Once it has come there is nothing left to ask, and the question closes
// by itself, with no.
using Settled = std::function<bool()>;

// Asks in the floating question window and waits, with the navigation cycle running. True for yes
// or OK; false for no, Esc and the end of the program.
bool AskYesNo(Program& p, const Words& title, const Words& text, Buttons buttons,
              AutomaticYes automatic = AutomaticYes::No, Asked asked = Asked::ByUser, const Settled& settled = {});
// Asks in the main window's own panel, without automatic yes or alarm; for the start and the
// chart cards. An empty caption leaves "Yes" or "No".
bool AskYesNoCaptions(Program& p, const Words& title, const Words& text, Buttons buttons, bool focusOnYes,
                      const Words& yesCaption = {}, const Words& noCaption = {}, const Settled& settled = {});
// Puts the next question at this place instead of at the pointer (sets gbYesNoPlaced).
inline constexpr QPoint kUsualQuestionPlace{70, 160};
void PlaceQuestion(Program& p, int left = kUsualQuestionPlace.x(), int top = kUsualQuestionPlace.y());
// Likewise, in the middle of the chart.
void CentreQuestion(Program& p);
// Or a fifth of the chart from its top left corner.
void PlaceQuestionHigh(Program& p);
// Whether a question was answered so lately that the next dialog takes its place.
bool FollowsQuestion(const Program& p);

// Opens the input box and returns; with `refresh`, shows new texts in the box that is open.
void ShowInputBox(Program& p, const Words& prompt, const QString& text, bool refresh = false);
// Sets gsInputPurpose, opens the input box and waits for gbInputDone. The box's text.
QString AskForText(Program& p, const QString& purpose, const Words& prompt, const QString& text);
// Gives the floating copy the prompt and the text of the main window's panel.
void CopyInputTexts(Program& p);
// A press on a mark-type icon or on the data boxes' title: held for a second, it asks for a new
// name. The release ends the hold.
void StartMarkTypeHold(Program& p);
void StartFrameSetHold(Program& p);
void EndRenameHold(Program& p);

// Shows a notice in the message panel and returns.
void ShowMessage(Program& p, const Words& text);
// Hides the message panel, unless another message has taken the place of this one.
void WithdrawMessage(Program& p, const TextPair& text);
// Puts the message panel at the top, its right edge at `right`.
void PlaceMessage(Program& p, int right);
// Moves the message panel back inside the chart area.
void KeepMessageOnScreen(Program& p);
bool AskIfPrinterIsReady(Program& p);
// Says where a print went when there was no printer.
void TellPrintResult(Program& p, const PrintResult& result);
// A plain box with an OK button, for when the program can't go on. Waits.
void ShowMessageBox(Program& p, const QString& title, const QString& text);

enum class ModeButtons { None = 0, One = 1, OkAndCancel = 2, Hidden = 3 };
// Shows the yellow mode panel over the data boxes and returns.
void ShowModePanel(Program& p, const Words& title, const Words& firstLine, const Words& secondLine, ModeButtons buttons,
                   const Words& caption = {});
// Puts the mode panel over the data boxes, with its badge beside it.
void PlaceModePanel(Program& p);

// ---- The end of the program

// Whether the program has been ended. Code that goes on after a wait or a question asks this
// before it does lasting work.
bool HasEnded(const Program& p);
// Whether the program is closing with nobody there to answer.
bool IsUnattended(Program& p);
// The program is ending: the open questions are taken off the screen, to make way for its own.
void AbandonQuestions(Program& p);
// Nobody is there any more: the open question and the input box get their OK.
void ConfirmOpenDialogs(Program& p);
// The question window without buttons.
void ShowClosingNotice(Program& p, const Words& title);

// ---- Texts, waits, sounds, cursors and check boxes

// The text in the program's language.
QString Text(const Program& p, const Words& words);
// Seconds: long enough for the screen to show what was just changed.
inline constexpr double kMoment = 0.02;
// And for the user to see a few words, or to read a line.
inline constexpr double kGlanceSeconds = 1, kReadingSeconds = 2;
// Lets pending events run, and waits.
void WaitSeconds(Program& p, double seconds);
// Only the alarm and forced sounds are heard with the sound effects off. It starts at once; one that still plays is
// left alone.
void Playing(Program& p, SoundName sound, bool force = false);
// Tries the sound, and soon afterwards shows a message if alarms can't be heard.
void WarnIfAlarmsAreSilent(Program& p);

inline constexpr const char* kHandWhite = "HandWhite.cur";
inline constexpr const char* kHandBlack = "HandBlack.cur";
inline constexpr const char* kArrowCursor = "PilMedium.cur";
inline constexpr const char* kCrossCursor = "KorsMedium.cur";
// Changes the pointer's shape; cheap when it has that shape already.
void CursorChange(Program& p, const QString& name);
// gnLastActivity = now.
void NoteActivity(Program& p);
// Sets a check box or an option without running its handlers.
void Tick(Program& p, ControlId box, bool on = true);
// Sets an option and its check box.
void SetOption(Program& p, bool& option, ControlId box, bool on);
// Makes a combo show the row that begins with this number, or else the number with its unit,
// without running its handlers.
void ShowNumber(Program& p, ControlId combo, int number, const QString& unit = {});

// The distance in the user's unit, or always in nautical miles.
QString DistanceString(const Program& p, double distance, bool nauticalMiles = false);
QString DistanceStringShort(const Program& p, double distance);

// Whether an ordinary file matches the drive path, which may end in a pattern with "*" and "?".
bool FileExists(const Program& p, const QString& path);
// The present time as "10-Dec-2026 15:04:54.37".
QString MyTime(const Program& p);

// The texts on the chart picture, while the start has not drawn a chart yet.
inline constexpr int kStartTextLeft = 70, kStartTextTop = 70;
inline constexpr double kStartTextPoints = 18;
inline constexpr Colour kStartTextColour = colours::kLightGrey;

// The progress bar on the chart: shown one step wide, widened step by step, hidden.
void StartProgressBar(Program& p, int steps);
void StepProgressBar(Program& p);
void HideProgressBar(Program& p);

// ---- The screen and the pointer

inline constexpr QSize kLeastScreen{800, 574};
inline constexpr int kUsualDpi = 96, kLargeFontsDpi = 120;
int ScreenDpi(const Program& p);
inline bool IsScreenDpi96(const Program& p) { return ScreenDpi(p) == kUsualDpi; }
inline bool IsScreenDpi120(const Program& p) { return ScreenDpi(p) == kLargeFontsDpi; }

bool IsFullScreen(Program& p);
// Confines the pointer to the chart area in full screen, frees it in a normal window.
void NoMouseClip(Program& p);
// Confines the pointer to a rectangle of the screen, which is kept in grCursorClip.
void ClipPointer(Program& p, const QRect& rectangle);
// Moves the pointer sideways to x, or to just left of the data-box column.
void MovePointerToColumn(Program& p, int x);
void PointBesideColumn(Program& p);

// ---- Layout: each places one region from the panels that are visible now

bool AnyVisible(Program& p, std::initializer_list<ControlId> ids);
// Keys are text, not shortcuts: a field has them, or a panel stands that is full of fields.
bool IsTyping(Program& p);
// The last one ends on top.
void RaiseVisible(Program& p, std::initializer_list<ControlId> controls);
// The top of the bottom row of panels, in a window of any size.
int BottomRowTop(Program& p);
// Where the chart ends when no side panel is open.
int ChartRightEdge(Program& p);
// North arrow, prediction panel, warnings and the autopilot's stop panel.
void ArrangeTopPanels(Program& p);
void RaiseWarnings(Program& p);
// Manager, settings, data-box editor, AIS watch, tutorial, message; then the chart's width.
void ArrangeRightPanels(Program& p);
// The tool strip and the buttons right of it.
void ArrangeToolPanels(Program& p);
void PlaceTutorialAtEdge(Program& p);
// Puts the close-bearings panel at its home place.
void ReturnCloseBearingsPanel(Program& p);
// Centres a floating window on a point of the chart, clear of the edges and the data boxes.
void PlaceForm(Program& p, ControlId window, QPoint point);
// Whether a chart point is too near an edge for the mark editor to open beside it.
bool PointNearScreenEdge(Program& p, QPoint point);

// ---- The foot of the data-box column

// Gives the cursor panel and the VMG panel their place at the foot of the column.
void FitMousePanelToColumn(Program& p);
void RestoreMousePanelColours(Program& p);
// The mouse-position panel gives way to what it covered.
void HideMousePanel(Program& p);
// The pointer is on a panel: the mouse-position panel and the info panel give way.
void MakeWayForPanel(Program& p);
void ShowVmgPanel(Program& p);
// At the foot of the column; small above the cursor panel, or on the chart while something else has the column.
void ShowDepthWarning(Program& p);

// ---- The strips and buttons round the chart

// In full screen shows the tool strip, the buttons beside it and, while recording, the log menu.
void ShowTopStrip(Program& p);
void HideTopStrip(Program& p);
// The tool strip has one more tool while vessels are shown.
void FitToolStrip(Program& p, bool withAis);
void PlaceMoveBoatButton(Program& p, MoveBoatButton place);
// In full screen shows the corners that open the function-key bar.
void ShowCornerHotSpots(Program& p);
void PlaceRightHotSpot(Program& p);
void ShowLayerBarIfWanted(Program& p);
// Shows "Stop DR ?" in dead reckoning, else "Use DR ?", in the GPS-check frame.
void ShowModeSwitch(Program& p, bool deadReckoning);
// While the menu or a mode has the place of the data boxes, it waits for them to come back.
void ShowDeadReckoningPanelIfOn(Program& p);
void ShowNoStationsNoticeIfDue(Program& p);
// Puts the touch-screen RIGHT button at the middle of the chart's height.
void CentreRightButton(Program& p);
// Moves the touch-screen RIGHT button above the middle, as the full-width chart has it.
void RaiseRightButton(Program& p);
// Presses the touch screen's "RIGHT" button in, or releases it.
void SetTouchRightButton(Program& p, bool in);

// ---- Resting looks, for when the pointer is elsewhere

// White on this colour, unless the label has it already.
void RestLabel(Control& label, Colour back = colours::kBlack);
// If one of these label buttons is lit, all get their resting look.
void RestLabels(Program& p, std::initializer_list<ControlId> labels);
// Takes the hover highlight off the labels of the top strip, and folds the logbook menu.
void RestTopStrip(Program& p);
void FoldLogbookMenu(Program& p);
void UnfoldLogbookMenu(Program& p);
// The name of the data-box set gets the look that it has when the pointer is elsewhere.
void RestDataBoxSetName(Program& p);

// ---- Closing panels, putting them aside and bringing them back

// Tides, ports, photos, layers and the like.
bool IsInformationWindowOpen(const Program& p);
// Closes the information windows (tides, ports, photos, layers) and waits 0.2 seconds.
void HideFormsBeforeLoad(Program& p);
// When the tides have been switched off.
void HideTidePrediction(Program& p);
// Closes the AIS watch panel and drops its selection.
void CloseAisWatch(Program& p);
// Hides a visible panel and notes that it is to come back. False when it was not visible.
bool HideUntilLater(Control& panel, bool& reshow);
// The tool strip, the buttons beside it and the GPS check.
void PutToolStripAside(Program& p);
void PutGpsCheckAside(Program& p);
// Brings back the GPS-check frame if it was put aside.
void ReshowGpsCheck(Program& p);
// Brings back the tutorial if it was put aside.
void ReshowTutorial(Program& p);
// Moves the mouse-help window beyond the right edge of the screen, if the help is on.
void PutMouseHelpAside(Program& p);
void PutPortListAside(Program& p);
// A shown magnifier changes to its idle picture, and back.
void PauseMagnifier(Program& p);
void ResumeMagnifier(Program& p);
// The live picture or the idle one, as gbMagnifierPaused says.
void ShowMagnifierPicture(Program& p);

}  // namespace zarvo::common
