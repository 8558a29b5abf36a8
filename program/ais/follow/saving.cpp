// The end of a following: the questions about its track, and the saving.
#include <QScopedValueRollback>

#include "platform/core/log.h"
#include "program/ais/ais.h"
#include "program/ais/follow/track_files.h"
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/questions/questions.h"
#include "program/model/ais/slots.h"
#include "program/model/ais/texts.h"
#include "program/program.h"

namespace zarvo::ais {
namespace {

using common::AutomaticYes;

constexpr int kShortTrackSeconds = 150;

struct SavingState {
    bool asking = false;
    common::Asked asked = common::Asked::ByUser;
};

bool Ask(Program& p, const QString& title, const QString& text, AutomaticYes automatic) {
    return common::AskYesNo(
        p, {.title = title, .text = text, .automatic = automatic, .asked = p.Local<SavingState>().asked});
}

bool WantsTrack(Program& p, const Following& ended, const QString& name, const QString& secondLine,
                const QString& heading) {
    const int seconds = int(ended.elapsed);
    const QString front = heading.isEmpty() ? QString() : heading + "\n";
    const QString question = front + tr("Save the track of \n%1... ?").arg(name);
    if (!Ask(p, question, secondLine, AutomaticYes::UnlessRefused)) return false;
    const int minutes = seconds / common::kSecondsPerMinute;
    return seconds >= kShortTrackSeconds ||
           Ask(p,
               minutes == 1 ? tr("This track has lasted only  1 minute. Do you really want to save it?")
                            : tr("This track has lasted only  %1 minutes. Do you really want to save it?").arg(minutes),
               ended.name, AutomaticYes::UnlessRefused);
}

// However long the question has stood, and whatever the clock has been set to.
QString LastPointStampText(const Program& p, const Following& ended) {
    if (ended.points.empty()) return ended.startText;
    const Milliseconds age = p.clock.Now() - ended.lastSample;
    return TimeStampText(p.clock.LocalTime().addMSecs(-age.count()));
}

bool Write(const Program& p, const Following& ended, const QString& name) {
    return WriteAisTrack(p.shell.aisTrackFolder, p.clock.LocalTime().date(), ended.points,
                         {ended.startText, LastPointStampText(p, ended), name});
}

bool WantsAnotherTry(Program& p, const QString& name) {
    if (common::IsUnattended(p)) {
        Log("the AIS track of " + name + " could not be saved");
        return false;
    }
    return Ask(p, tr("The AIS track could not be saved. Try again?"), {}, AutomaticYes::No);
}

void SaveEndedFollowings(Program& p) {
    for (int slot = 0; slot < kFollowSlots && !p.Local<SavingState>().asking; ++slot) {
        if (!p.ais.following[slot] || !p.ais.following[slot]->ended) continue;
        const QScopedValueRollback asked(p.Local<SavingState>().asked, common::Asked::ByItself);
        SaveAisTrack(p, slot, p.ais.following[slot]->name, {}, tr("This tracking is done.\n"));
    }
}

}  // namespace

void SaveAisTrack(Program& p, int slot, const QString& vessel, const QString& secondLine, const QString& heading) {
    std::optional<Following>& following = p.ais.following[slot];
    if (!following) return;
    const QScopedValueRollback asking(p.Local<SavingState>().asking, true);
    EndFollowing(*following, p.clock);

    // A shutdown during a question saves the track itself, and so empties the slot.
    const Following ended = *following;
    const QString name = vessel;  // may be the slot's own text
    bool wanted = WantsTrack(p, ended, name, secondLine, heading);
    while (wanted && following && !Write(p, ended, name)) wanted = WantsAnotherTry(p, name);
    following.reset();
    if (!common::HasEnded(p)) chart::RedrawInFull(p);
}

void SaveEndedFollowingsSoon(Program& p) {
    EndFollowingsThatRanOut(p.ais, p.clock);
    if (std::ranges::any_of(p.ais.following, [](const auto& slot) { return slot && slot->ended; }))
        p.waiter.Post([&p] { SaveEndedFollowings(p); });
}

void SaveFollowedTracks(Program& p) {
    for (int slot = 0; slot < kFollowSlots; ++slot) {
        if (p.ais.following[slot]) SaveAisTrack(p, slot, p.ais.following[slot]->name);
    }
}

}  // namespace zarvo::ais
