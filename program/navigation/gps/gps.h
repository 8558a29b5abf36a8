// What the files about the GPS ask of each other: reading it, testing its port, and the run mode that follows.
#pragma once

#include <functional>

#include "program/common/questions/questions.h"
#include "program/navigation/navigation.h"

namespace zarvo::navigation {

inline constexpr double kProbeSeconds = 7;
inline constexpr int kRecheckSeconds = 60;

inline QString GpsOkText() { return tr("GPS Signal OK"); }

// Whose the GPS port is; of several the last of these. A search alone stops its reading, for it may try another port.
enum class PortUse { Watch, Check, SetupTest, Search };
PortUse GpsPortUse(const Program& p);
// For as long as the handle lives. They may be given back in any order.
[[nodiscard]] std::shared_ptr<void> LendGpsPort(Program& p, PortUse use);

// input.cpp
// One reader cycle on what waits at the GPS port, with all that the user is told about it.
void ParseNmeaInput(Program& p);
// The position labels are red once the fix is more than 5 seconds old, and the line below them says why. True for red.
bool ShowFixState(Program& p);
// Stops the output at once, and then calls the crew to the helm.
void DisengageAutopilot(Program& p, const QString& title, const QString& text);

// check.cpp
void ConnectGpsCheck(Program& p);
// Lets the port-test timer run the reader in check mode until the GPS is confirmed or the check's time is up.
// `report` is called at the start, every 0.4 seconds with true, and at the end.
void RunReaderInCheckMode(Program& p, const std::function<void(bool step)>& report);
// For a question of the start about the missing GPS: reads the port on while `ask` waits. A fix settles the question;
// true then.
bool HearGpsBeside(Program& p, int port, const std::function<void(const common::Settled& fixHasCome)>& ask);
// To add to a text that no GPS answers: how to find it again when its port has no device, as on another PC. Else empty.
QString MissingDeviceNote(const Program& p);
// That dead reckoning goes on without a GPS, and why none answers, if that is known.
QString NoGpsText(Program& p);
// The start goes on with the GPS after all.
void TakeLateGps(Program& p);
// A check has found the GPS: the cycle goes on in GPS mode.
void ResumeWithGps(Program& p);
// A good fix has come in dead reckoning, outside a check.
void RegainFix(Program& p);

// start_report.cpp
// The GPS and the instruments that were heard.
void PrintSources(Program& p);
void PrintSimulatorNotice(Program& p);

// probe.cpp
// A port answered: it becomes the stored one.
void AdoptGpsPort(Program& p, int port);
// Runs `probe`, which says whether a GPS answers on that port, and adopts it then. Else the port in use is the stored
// one, or port 1.
bool ProbeForUser(Program& p, int port, const std::function<bool()>& probe);
// The check of the settings page outside the set-up. `showAlways` goes on to the GPS check also without an answer.
void CheckGpsPortDialog(Program& p, bool showAlways, int port, const QString& settings);

// port_finder.cpp
void ConnectPortFinder(Program& p);
void ShowFinderLines(Program& p, const QString& status, const QString& detail = {});
// The check of the settings page inside the set-up: a probe, then a wait for an accepted position.
void CheckSelectedGpsPort(Program& p, int port);

// check_label.cpp
void ConnectCheckLabel(Program& p);
// Shows the GPS-check frame with "Stop GPS checking".
void ShowCheckingLabel(Program& p);

}  // namespace zarvo::navigation
