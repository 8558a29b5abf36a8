// The settings files, to and from the program's state and the controls of the settings panel. Their
// formats are in model/. A saver returns false when it could not write; the old file then stays.
// A file whose bytes would not change is not written.
#pragma once

#include <QStringList>

#include "program/model/routes/records.h"
#include "program/model/shell/last_position.h"

namespace zarvo {
class Program;
}

namespace zarvo::shell {

inline constexpr const char* kWindowRectFile = "FRM.rek";
inline constexpr const char* kLineStylesFile = "LineColors.rek";
inline constexpr const char* kOnOffFile = "OnOff.rek";
inline constexpr const char* kXteFile = "XTE.rek";
inline constexpr const char* kDepthFile = "Depth.rek";
inline constexpr const char* kAnchorFile = "Anchor.rek";
inline constexpr const char* kPersonFile = "Person.rek";
inline constexpr const char* kMainSettingsFile = "String.rek";
inline constexpr const char* kPanelSettingsFile = "String2.rek";
inline constexpr const char* kRouteUnderWay = "UnderWay";

// Before any settings are read. A file that stays unreadable for some seconds gets the extension ".unread".
void PutUnreadSettingsAside(Program& p);
// Once the watch runs: names what the start could not read.
void TellOfUnreadFiles(Program& p);

// A file of the data folder; empty when it is missing or can't be read.
QByteArray ReadSettingsFile(const Program& p, const char* name);
bool HasSettingsFile(const Program& p, const char* name);
bool WriteSettingsFile(const Program& p, const char* name, const QByteArray& bytes);

// The shutdown's save of every settings file. Gives the names of those that failed.
QStringList SaveSettings(Program& p);
// From now until the shutdown, whatever the user is doing: a boat's PC is mostly ended by its main switch. The begin
// and the end of a search or an anchor watch, another route and another next point are saved at once.
void SaveSettingsEachMinute(Program& p);

// What the next start is to take up. Whatever is sailed on the demo chart, the route that the user came with stays, and
// so it does in search-and-rescue mode, which knows no route.
struct RouteToResume {
    QString name;                      // of its file; empty without one
    QString fileSeal;                  // of that file, as the route was read from it or saved to it
    int nextPoint = 0;                 // 0 without a route
    std::optional<Position> legStart;  // where her leg begins, when that is no route point
    bool isDirect = false;             // the crew has sent her from there
    bool needsSaving = false;          // the user has not declined that
    routes::RoutePoints unsaved;       // its points, unless the file has them so
};
// As the save that is under way has found it.
const RouteToResume& PresentRoute(const Program& p);
// A route that was changed, turned round or never named is kept as it is sailed, whether or not its user has declined
// to save it: after a restart the boat must not be led another way.
void LoadRouteUnderWay(Program& p);
bool SaveRouteUnderWay(Program& p);
// Its next point is known too, so that the main settings needn't tell it.
bool HasResumedRoute(const Program& p);

// Reads lastPosition, which is then kept for the whole run, and takes the GPS port from it.
void ReadLastPositionFile(Program& p);
// Restores the boat's position and the names of the last card, route and track.
void LoadLastPosition(Program& p);
bool SaveLastPosition(Program& p);
// Puts into lastPosition what only an orderly end stores: one more run, and the GPS port in use.
void NoteOrderlyEnd(Program& p);

void LoadWindowRect(Program& p);
bool SaveWindowRect(Program& p);
void LoadLineStyles(Program& p);
bool SaveLineStyles(Program& p);
void LoadOnOffFlags(Program& p);
bool SaveOnOffFlags(Program& p);
void LoadXteSettings(Program& p);
bool SaveXteSettings(Program& p);
void LoadDepthSettings(Program& p);
bool SaveDepthSettings(Program& p);
// Where the anchor lies that is watched; no power cut ends that.
std::optional<Position> StoredAnchor(const Program& p);
bool SaveAnchorWatch(Program& p);
// After a power cut in a man-overboard search.
void LeadToPerson(Program& p);
void TellOfPerson(Program& p);
bool SavePersonToFind(Program& p);

void LoadMainSettings(Program& p);
bool SaveMainSettings(Program& p);
void LoadPanelSettings(Program& p);
bool SavePanelSettings(Program& p);

}  // namespace zarvo::shell
