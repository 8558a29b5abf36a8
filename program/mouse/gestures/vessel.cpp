// Clicks on AIS targets: selecting and following them, and hiding a loaded track.
#include "program/ais/ais.h"
#include "program/chart/chart.h"
#include "program/common/layout/layout.h"
#include "program/common/questions/questions.h"
#include "program/common/shorthands.h"
#include "program/model/ais/collision.h"
#include "program/model/ais/slots.h"
#include "program/mouse/objects.h"
#include "program/program.h"
#include "program/settings/settings.h"

namespace zarvo::mouse {
namespace {

struct Vessel {
    int mmsi;
    QString number;
    QString name;
};

Vessel VesselOf(const ais::AisTargetRecord& target) {
    const QString number = "MMSI no." + QString::number(target.mmsi);
    return {target.mmsi, number, target.PlainName().isEmpty() ? number : target.PlainName()};
}

void OfferToFollow(Program& p, const Vessel& vessel) {
    if (!ais::FreeFollowSlot(p.ais)) {
        common::Tell(p, tr("You can only track 10 AIS targets at the same time."));
        return;
    }
    if (!common::Ask(p, tr("Do you want to track \n%1 ?").arg(vessel.name), vessel.number)) {
        return;
    }
    const auto slot = ais::FreeFollowSlot(p.ais);
    if (!slot || !ais::AskFollowDuration(p, *slot)) return;
    ais::Following& following = *p.ais.following[*slot];
    following.startText = ais::NowStampText(p);
    following.mmsi = vessel.mmsi;
    following.name = vessel.name;
}

void OfferToStopFollowing(Program& p, const Vessel& vessel) {
    if (!common::AskYesNo(p, {.title = tr("STOP tracking \n%1 ?").arg(vessel.name),
                              .text = vessel.number,
                              .automatic = common::AutomaticYes::After20Seconds})) {
        return;
    }
    const auto slot = ais::FollowSlotOf(p.ais, vessel.mmsi);
    if (!slot) return;
    ais::SaveAisTrack(p, *slot, vessel.name, vessel.number);
    chart::RedrawInFull(p);
}

void OfferTracking(Program& p, const Vessel& vessel) {
    if (ais::FollowSlotOf(p.ais, vessel.mmsi))
        OfferToStopFollowing(p, vessel);
    else
        OfferToFollow(p, vessel);
}

void Deselect(Program& p) {
    common::CloseAisWatch(p);
    chart::RedrawInFull(p);
}

void Select(Program& p, int mmsi) {
    common::CloseInformationWindows(p);
    if (p.ui[ctl::SettingsPanel].Visible()) settings::CloseSettings(p);
    const int slot = p.ais.FindSlot(mmsi);
    if (slot == 0) return;
    p.ais.Select(slot);
    chart::DrawTheChart(p);
    ais::ShowAisTargetInfo(p);
    ais::UpdateTargetList(p);  // which marks it
}

// As a right click on the vessel does.
void TrackSelected(Program& p) {
    const ais::AisTargetRecord* target = ais::SelectedTarget(p);
    if (!target || !target->HasPosition()) return;
    const Vessel vessel = VesselOf(*target);
    const Position place = ais::DrawnPlace(p.ais, *target, p.clock.Now());
    chart::CentreChart(p, place);
    p.pointer.MoveTo(ChartToScreen(p, chart::PositionToPixel(p, place)));
    OfferTracking(p, vessel);
}

}  // namespace

void ClickVessel(Program& p, int mmsi, MouseButton button) {
    const int slot = p.ais.FindSlot(mmsi);
    if (slot == 0) {
        p.ui[ctl::AisTargetPanel].Hide();
    } else if (button == MouseButton::Right) {
        OfferTracking(p, VesselOf(p.ais.targets[slot]));
    } else if (p.ui[ctl::TutorialPanel].Visible()) {
        common::Tell(p, tr("You cannot show the AIS Watch when the Tutorial panel is displayed."));
    } else if (button == MouseButton::Left) {
        if (slot == p.ais.selectedTarget)
            Deselect(p);
        else
            Select(p, mmsi);
    }
}

void OfferToHideAisTrack(Program& p) {
    p.ui[ctl::AisTargetPanel].Hide();
    p.mouse.objectUnder.reset();
    if (!common::Ask(p, tr("Do you want to hide this AIS track?"), tr("The track will not be deleted."))) {
        return;
    }
    p.tracks.UnloadAisTrack();
    chart::RedrawInFull(p);
}

void ConnectAisTrackButton(Program& p) {
    p.ui[ctl::AisTrackButton].OnClick([&p] { TrackSelected(p); });
}

}  // namespace zarvo::mouse
