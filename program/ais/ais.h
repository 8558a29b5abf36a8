// AIS: the vessels around the own ship, read from the receiver or the demo feed, drawn and listed,
// with the collision alarm and the tracks of followed ones. The reader of saved tracks is in
// follow/track_files.h.
#pragma once

#include <QString>

#include "program/model/ais/state.h"

namespace zarvo {
class Program;
}

namespace zarvo::ais {

void Connect(Program& p);

// ---- Start and end

void OpenAisDecoder(Program& p);
void CloseAisDecoder(Program& p);
// "Ais.rek" and the controls of the AIS settings page.
void LoadAisSettings(Program& p);
// The port and the own MMSI on that page. What was put in there without a save is dropped.
void ShowAisSettings(Program& p);
// Writes "Ais.rek", or says why not.
void SaveAisSettings(Program& p);
// Writes name, type and size of every named target to the cache.
void SaveAllAisStatic(const Program& p);
// Shutdown: offers to save the track of every followed vessel.
void SaveFollowedTracks(Program& p);

// ---- Input

// One read of the port or the demo feed; once a second.
void ReadAisInput(Program& p);
// Drops the targets that have fallen silent and rebuilds the list.
void AgeAisTargets(Program& p);
// Ends the demo, and opens the receiver's port. While that can't be done it is tried again each second, unless the GPS
// has that port: it would be lost to AIS when its plug slips out and in.
void OpenReceiver(Program& p, int port);
// Opens the port that the start left closed for want of a GPS, after the present handler.
void OpenWaitingAisPort(Program& p);
// Also cancels the test of a port.
void CloseReceiver(Program& p);
// Listens on a port for 20 seconds. With AIS data there it is the receiver's from then on, and saved.
void CheckAisPort(Program& p, int port);
// Also while the device on that port is unplugged.
bool IsTestingAisPort(const Program& p);
// Gives the receiver another port, which the caller saves. While vessels are heard, that is tested before.
void ChangeAisPort(Program& p, int port);
// Says why the receiver's port is still closed. The notice goes when it opens.
void TellOfClosedAisPort(Program& p);
// Reads the demo feed and clears the table. The caller switches demoFeedOn on.
void LoadAisDemo(Program& p);
// Empties the table and the list, and closes the panel and the alarm.
void ClearAisTargets(Program& p);
// Asks to start, or to stop, saving the raw input to a text file.
void AskToLogRawInput(Program& p);
// The stop question alone.
void AskToStopAisLog(Program& p);

// ---- The collision alarm

// Judges every target, wherever the view is; sounds the alarm, and opens or closes its pop-up.
void WatchForCollisions(Program& p);
// Hidden vessels raise no alarm, and a message says so.
void ShowAisTargets(Program& p, bool shown);
// Says that the collision alarm has been off since an earlier run, or can't be heard. The notice closes by itself.
void TellOfSilencedAis(Program& p);
// To be called each second.
void RemindOfSilencedAis(Program& p);

// ---- Drawing

// Draws the targets where they are now, and as they were last judged.
void DrawAisTargets(Program& p);
// False for a target that the user has filtered out. It shows all the same while it is selected or dangerous.
bool PassesAisFilter(const Program& p, const AisTargetRecord& target);
// All followed tracks and the loaded one, or only the points since the last full redraw.
void DrawAisTracks(Program& p, bool all);

// ---- Panels

// Fills the watch panel for selectedTarget, opens it, and draws the closest approach.
void ShowAisTargetInfo(Program& p);
// The target that the watch panel is about; null for none.
AisTargetRecord* SelectedTarget(Program& p);
void HideAisPanel(Program& p);
// Also deselects the vessel.
void CloseAisWatchPanel(Program& p);
void UpdateTargetList(Program& p);
// Gives the buttons of the AIS tool panel the captions and the shape of their present state.
void ShowAisToolStates(Program& p);

// ---- Followed vessels

// Asks how long to follow, and waits. After true the slot follows, and the caller stores MMSI, name
// and start text; after false it is still free.
bool AskFollowDuration(Program& p, int slot);
// Closes that window without an answer, if it is up.
void CancelFollowDuration(Program& p);
// Offers to save the slot's track, and leaves the slot free.
void SaveAisTrack(Program& p, int slot, const QString& name, const QString& secondLine = {},
                  const QString& heading = {});
// After the present handler has returned, offers to save the tracks of the followings that have run out.
void SaveEndedFollowingsSoon(Program& p);

// ---- Texts

// "Jan 5 '2026 09:07"; the last five characters are always the time of day.
QString NowStampText(const Program& p);

}  // namespace zarvo::ais
