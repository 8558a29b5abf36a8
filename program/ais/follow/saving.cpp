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
#include "program/model/common/count_text.h"
#include "program/model/shell/state.h"
#include "program/program.h"

namespace zarvo::ais {
namespace {

using common::AutomaticYes;

constexpr int kShortTrackSeconds = 150;

struct SavingState {
    bool asking = false;
    common::Asked asked = common::Asked::ByUser;
};

bool Ask(Program& p, const TextPair& title, const QString& text, AutomaticYes automatic) {
    return common::AskYesNo(
        p, {.title = title, .text = text, .automatic = automatic, .asked = p.Local<SavingState>().asked});
}

bool WantsTrack(Program& p, int slot, const QString& name, const QString& secondLine, const QString& heading) {
    const int seconds = int(p.ais.followElapsed[slot]);
    const QString front = heading.isEmpty() ? QString() : heading + "\n";
    const TextPair question = front + TextPair{"Vil du lagre sporet av \n", "Save the track of \n"} + name + "... ?";
    if (!Ask(p, question, secondLine, AutomaticYes::UnlessRefused)) return false;
    const int minutes = seconds / common::kSecondsPerMinute;
    return seconds >= kShortTrackSeconds ||
           Ask(p,
               {"Denne sporingen har vart kun  " + QString::number(minutes) + " minutter. Vil du likevel lagre sporet?",
                "This track has lasted only  " + common::Counted(minutes, "minute") +
                    ". Do you really want to save it?"},
               p.ais.followedName[slot], AutomaticYes::UnlessRefused);
}

// However long the question has stood, and whatever the clock has been set to.
QString LastPointStampText(const Program& p, int slot) {
    if (p.ais.followedPointCount[slot] == 0) return p.ais.followStartText[slot];
    const Milliseconds age = p.clock.Now() - p.ais.followLastSample[slot];
    return TimeStampText(p.clock.LocalTime().addMSecs(-age.count()), p.ui.GetLanguage());
}

bool Write(Program& p, int slot, const QString& name) {
    const State& ais = p.ais;
    const int count = std::min(ais.followedPointCount[slot], ais.maxTrackPoints);
    const auto points =
        count > 0 ? std::span(ais.followedTracks[slot]).subspan(1, count) : std::span<const AisTrackPoint>();
    return WriteAisTrack(p.shell.aisTrackFolder, p.clock.LocalTime().date(), points,
                         {ais.followStartText[slot], LastPointStampText(p, slot), name});
}

bool WantsAnotherTry(Program& p, const QString& name) {
    if (common::IsUnattended(p)) {
        Log("the AIS track of " + name + " could not be saved");
        return false;
    }
    return Ask(p, {"AIS sporet kunne ikke lagres. Prøve igjen?", "The AIS track could not be saved. Try again?"}, {},
               AutomaticYes::No);
}

void SaveEndedFollowings(Program& p) {
    for (int slot = 0; slot < kFollowSlots && !p.Local<SavingState>().asking; ++slot) {
        if (!p.ais.followEnded[slot]) continue;
        const QScopedValueRollback asked(p.Local<SavingState>().asked, common::Asked::ByItself);
        SaveAisTrack(p, slot, p.ais.followedName[slot], {},
                     p.Say({"Denne loggingen er avsluttet. ", "This tracking is done.\n"}));
    }
}

}  // namespace

void SaveAisTrack(Program& p, int slot, const QString& vessel, const QString& secondLine, const QString& heading) {
    State& ais = p.ais;
    if (slot < 0 || slot >= kFollowSlots) return;
    const QScopedValueRollback asking(p.Local<SavingState>().asking, true);
    const QString name = vessel;  // may be the slot's own text, which is cleared below
    EndFollowing(ais, slot, p.clock);

    // A shutdown during a question saves the track itself, and so empties the slot.
    bool wanted = WantsTrack(p, slot, name, secondLine, heading);
    while (wanted && ais.followEnded[slot] && !Write(p, slot, name)) wanted = WantsAnotherTry(p, name);
    ClearAisTrackSlot(p, slot);
    if (!common::HasEnded(p)) chart::RedrawInFull(p);
}

void ClearAisTrackSlot(Program& p, int slot) {
    if (slot < 0 || slot >= kFollowSlots) return;
    EmptyFollowSlot(p.ais, slot);
    p.chart.followedPointsDrawn[slot] = 0;
}

void SaveEndedFollowingsSoon(Program& p) {
    EndFollowingsThatRanOut(p.ais, p.clock);
    if (std::ranges::count(p.ais.followEnded, true) > 0) p.waiter.Post([&p] { SaveEndedFollowings(p); });
}

void SaveFollowedTracks(Program& p) {
    for (int slot = 0; slot < kFollowSlots; ++slot) {
        if (p.ais.following[slot] || p.ais.followEnded[slot]) SaveAisTrack(p, slot, p.ais.followedName[slot]);
    }
}

}  // namespace zarvo::ais
