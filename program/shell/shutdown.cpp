// Every orderly end of the program: the work in progress is put away, then the settings are written.
#include "program/ais/ais.h"
#include "program/chart/engine.h"
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/common/questions/ending.h"
#include "program/common/questions/questions.h"
#include "program/common/shorthands.h"
#include "program/helm/helm.h"
#include "program/instruments/instruments.h"
#include "program/marks/marks.h"
#include "program/model/shell/lifecycle.h"
#include "program/navigation/navigation.h"
#include "program/program.h"
#include "program/routes/routes.h"
#include "program/shell/settings/settings_files.h"
#include "program/shell/shell.h"
#include "program/shell/start/steps.h"
#include "program/tracks/tracks.h"

namespace zarvo::shell {
namespace {

bool UserWantsToClose(Program& p) {
    Lifecycle& lifecycle = p.Local<Lifecycle>();
    if (std::exchange(lifecycle.askingToClose, true)) return false;
    const bool yes =
        common::AskToEnd(p, {.title = tr("Do you want to close Zarvo?"), .text = routes::NoteOnClosing(p)}) &&
        marks::SettleMarkPanel(p) && instruments::SettleDataBoxEdit(p);
    lifecycle.askingToClose = false;
    return yes;
}

void OfferToSaveRoute(Program& p) {
    const routes::State& route = p.routes;
    if (route.pointCount > 1 && (route.needsSaving || route.justMerged)) routes::OfferToSaveRoute(p);
}

void SaveWorkInProgress(Program& p) {
    marks::AbandonSearch(p);
    marks::SettleMarkPanel(p);
    tracks::SettleRemark(p);
    if (p.tracks.recording) tracks::StopRecording(p);
    tracks::FinishFiles(p);
    routes::CancelRouteMerge(p);
    const bool merged = p.routes.justMerged;
    OfferToSaveRoute(p);
    if (merged) OfferToSaveRoute(p);  // the user may have taken an unsaved route from before the merge back
    ais::SaveFollowedTracks(p);
}

void SaveSettingsOrTell(Program& p) {
    const QStringList failed = SaveSettings(p);
    if (failed.isEmpty()) return;
    common::AskYesNo(p, {.title = common::NotSavedText(failed.join(", ")),
                         .buttons = common::Buttons::Ok,
                         .automatic = common::AutomaticYes::After20Seconds});
}

void StopNavigation(Program& p) {
    p.displayTimer.SetGate(false);
    navigation::EndWatch(p);
    p.ui[ctl::FormAISalarm::Window].Unload();  // only the watch answers its buttons
}

}  // namespace

bool CloseProgram(Program& p, Close how) {
    Lifecycle& lifecycle = p.Local<Lifecycle>();
    if (how == Close::Unattended) {
        lifecycle.unattended = true;
        if (lifecycle.closing) common::ConfirmOpenDialogs(p);
    }
    if (how == Close::Ask && !lifecycle.closing && !UserWantsToClose(p)) return common::HasEnded(p);
    if (std::exchange(lifecycle.closing, true)) return true;
    if (how == Close::Ask) {  // the question has said so
        navigation::StopAnchorWatch(p);
        p.marks.personToFind.reset();
    }

    StopNavigation(p);
    helm::LockTaskSwitch(p, false);
    common::AbandonQuestions(p);
    if (!p.navigation.gpsFound) navigation::CloseGpsSetup(p);
    routes::StopAutopilotOutput(p);
    SaveWorkInProgress(p);
    common::ShowClosingNotice(p, tr("Zarvo is closing..."));
    p.waiter.Repaint();  // a slow disk may take its time
    chart::TheEngine(p).DropSavedPicture();
    if (lifecycle.settingsRead) SaveSettingsOrTell(p);
    ais::SaveAllAisStatic(p);
    common::CloseInformationWindows(p);
    if (!lifecycle.unattended) common::WaitSeconds(p, common::kGlanceSeconds);
    EndWithoutSaving(p);
    return true;
}

void EndWithoutSaving(Program& p) {
    p.Local<Lifecycle>().closing = true;
    StopNavigation(p);
    p.gpsPort.Close();
    ais::CloseAisDecoder(p);
    p.pointer.Release();
    p.waiter.End();
}

}  // namespace zarvo::shell
