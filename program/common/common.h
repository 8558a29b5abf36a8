// What every room calls: texts, waits, sounds, cursors and check boxes. The arithmetic and the text functions in model/
// need no Program and can be included by themselves.
#pragma once

#include <QSize>
#include <QString>

#include "platform/ui/control_id.h"
#include "program/model/common/arithmetic.h"
#include "program/model/common/distance_text.h"
#include "program/model/common/state.h"
#include "program/model/common/text_checks.h"
#include "program/model/common/words.h"

namespace zarvo {
class Program;
enum class SoundName;
}  // namespace zarvo

namespace zarvo::common {

// Whether the program has been ended. Code that goes on after a wait or a question asks this
// before it does lasting work.
bool HasEnded(const Program& p);
// Whether the program is closing with nobody there to answer.
bool IsUnattended(const Program& p);

// Seconds in which the user sees a few words, or reads a line.
inline constexpr double kGlanceSeconds = 1, kReadingSeconds = 2;
// For the user to see or hear something. Everything else goes on meanwhile.
void WaitSeconds(Program& p, double seconds);
// Only the alarm and forced sounds are heard with the sound effects off. It starts at once; one that still plays is
// left alone.
void PlaySound(Program& p, SoundName sound, bool force = false);
// Tries the sound, and soon afterwards shows a message if alarms can't be heard.
void WarnIfAlarmsAreSilent(Program& p);
// To be called each second. While an alarm is on, it says once that the sound output has gone.
void WatchSoundOutput(Program& p);

inline constexpr const char* kHandWhite = "HandWhite.cur";
inline constexpr const char* kHandBlack = "HandBlack.cur";
inline constexpr const char* kArrowCursor = "PilMedium.cur";
inline constexpr const char* kCrossCursor = "KorsMedium.cur";
// Changes the pointer's shape; cheap when it has that shape already.
void SetPointerShape(Program& p, const QString& name);
// Somebody is there, or something is to be seen. Moves, presses and keys are noted by themselves.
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

// A panel stands that is full of fields.
bool IsEditorOpen(const Program& p);
// Keys are text, not shortcuts: such a panel stands, or a field has the focus.
bool IsTyping(const Program& p);
// A question or another panel keeps the user's input to itself: most handlers return at once.
bool IsPopupShown(const Program& p);

inline constexpr QSize kLeastScreen{800, 574};

}  // namespace zarvo::common
