// The AIS watch panel, with all that is known of the selected target, and the small box about the one under the
// pointer.
#include "platform/core/text.h"
#include "program/ais/drawing/drawing.h"
#include "program/ais/panels/panels.h"
#include "program/chart/chart.h"
#include "program/common/layout/layout.h"
#include "program/common/shorthands.h"
#include "program/instruments/instruments.h"
#include "program/model/ais/collision.h"
#include "program/model/ais/table.h"
#include "program/model/ais/texts.h"
#include "program/panels/panels.h"
#include "program/program.h"

namespace zarvo::ais {
namespace {

void Show(Program& p, ControlId label, const QString& text, bool known = true) {
    p.ui[label].SetCaption(known ? text : QString());
}

QString SpeedText(const AisTargetRecord& target) {
    return target.sog > kHighestSpeed ? QString() : text::Fixed(target.sog, 1) + " kts";
}
QString NameText(const AisTargetRecord& target) {
    return target.PlainName().isEmpty() ? "Name not yet available" : target.PlainName();
}
bool HasCourse(const AisTargetRecord& target) { return target.sog != 0 && target.cog < kNoCourse; }

void OpenPanel(Program& p) {
    Control& panel = p.ui[ctl::AisWatchPanel];
    if (panel.Visible() || !common::IsFullScreen(p)) return;
    if (p.ui[ctl::PointerParkArea].Visible() || p.common.mouseParked || p.mouse.holdZoomActive) return;
    p.ui.Hide({ctl::InfoPanel, ctl::AisTargetPanel});
    panel.Show().Raise();
    panels::CloseViewer(p);
    p.upstairs.SettleLayout(p);  // the chart is being drawn
}

void ShowIdentity(Program& p, const AisTargetRecord& target) {
    Show(p, ctl::AisMmsi, QString::number(target.mmsi));
    Show(p, ctl::AisName, NameText(target));
    Show(p, ctl::AisShipType, target.shipType);
    Show(p, ctl::AisCallSign, target.callSign, !target.callSign.startsWith(u'@'));
    Show(p, ctl::AisImo, QString::number(target.imo), target.imo != 0);
    Show(p, ctl::AisNavStatus, target.status);
    Show(p, ctl::AisSize, SizeText(target, p.settings.distanceUnit));
    Show(p, ctl::AisDestination, target.destination, !target.destination.startsWith("@@@"));
}

void ShowMotion(Program& p, const AisTargetRecord& target) {
    const chart::PositionTexts position = chart::LatLonText(target.Where());
    const bool baseStation = target.name == "Base Station" || target.name == "Basestasjon";
    Show(p, ctl::AisPosition, position.lat + " - " + position.lon, target.TellsPosition());
    Show(p, ctl::AisSog, SpeedText(target), !baseStation);
    Show(p, ctl::AisCog, DirectionText(p, target.cog), HasCourse(target));
    Show(p, ctl::AisHeading, DirectionText(p, target.heading), target.heading != kNoHeading);
    Show(p, ctl::AisTurnRate, RateOfTurnText(target.rateOfTurn));
    const int age = text::RoundToInt(p.clock.SecondsSince(p.ais.mmsiIndex[target.slot].lastHeard));
    p.ui[ctl::AisAge].SetCaption(age == 0 ? tr("Updated") : tr("%1 sec since last update").arg(age));
}

// The yellow marks go by the limits for moving targets, also for one that lies still.
void ShowApproach(Program& p, const AisTargetRecord& target) {
    const bool known = !p.shell.searchAndRescueOn && target.HasPosition();
    const Approach approach = target.approach;
    const AlarmState state =
        known ? Evaluate(approach, {p.ais.movingCpaMetres, p.ais.movingTcpaMinutes}) : AlarmState::Clear;
    p.ui[ctl::AisCpa].SetBack(state != AlarmState::Clear ? colours::kYellow : colours::kWhite);
    p.ui[ctl::AisTcpa].SetBack(state == AlarmState::Danger ? colours::kYellow : colours::kWhite);
    if (known && approach.minutes > 0) DrawApproach(p, target);

    Show(p, ctl::AisBearing, DirectionText(p, target.bearing), known);
    Show(p, ctl::AisDistance, AisDistanceText(p, target.distance, false), known);
    Show(p, ctl::AisCpa, AisDistanceText(p, approach.metres / common::kMetresPerNm, false),
         known && approach.minutes >= 0);
    Show(p, ctl::AisTcpa, TimeSpanText(approach.minutes, true), known && approach.minutes >= 0);
}

void PointerOnPanel(Program& p) {
    if (!p.common.fullChart) instruments::ShowDataBoxes(p);
    if (!p.shell.searchAndRescueOn || !p.ui[ctl::DataBoxColumn].Visible()) return;
    p.ui[ctl::AisWatchPanel].Raise();
    p.ui.Hide({ctl::MenuPanel, ctl::DataBoxColumn});
}

void PutWatchPanelAway(Program& p) { common::CloseAisWatch(p); }

}  // namespace

AisTargetRecord* SelectedTarget(Program& p) {
    const int slot = p.ais.selectedTarget;
    return slot >= 1 && slot <= kCapacity && p.ais.targets[slot].slot != 0 ? &p.ais.targets[slot] : nullptr;
}

void CloseAisWatchPanel(Program& p) { chart::ClosePanel(p, PutWatchPanelAway); }

void ShowAisTargetInfo(Program& p) {
    if (SelectedTarget(p)) OpenPanel(p);
    AisTargetRecord* target = SelectedTarget(p);
    if (!target) return;
    ShowIdentity(p, *target);
    ShowMotion(p, *target);
    ShowApproach(p, *target);
}

void HideAisPanel(Program& p) {
    if (!p.ais.InputOn()) return;
    p.ais.Deselect();
    p.ui[ctl::AisWatchPanel].Hide();
    chart::RedrawInFull(p);
}

void UpdateTargetList(Program& p) {
    const int rows = BuildTargetList(p.ais);
    QStringList texts;
    int selectedRow = 0;
    for (int row = 0; row < rows; ++row) {
        texts << p.ais.listRows[row].text;
        if (p.ais.listRows[row].slot == p.ais.selectedTarget) selectedRow = row;
    }
    p.ui[ctl::AisTargetList].SetItems(texts).Quietly()->SetIndex(selectedRow);
}

void RenewAisList(Program& p) {
    Control& list = p.ui[ctl::AisTargetList];
    const int rows = RenewTargetList(p.ais);
    for (int row = 0; row < rows; ++row) {
        const QString& text = p.ais.listRows[row].text;
        if (row < list.Count())
            list.SetItem(row, text);
        else
            list.Add(text);
    }
}

void ShowHoverBox(Program& p, const AisTargetRecord& target) {
    Show(p, ctl::AisHoverName, NameText(target));
    Show(p, ctl::AisHoverType, target.shipType.trimmed());
    Show(p, ctl::AisHoverSpeed, SpeedText(target));
    Show(p, ctl::AisHoverCourse, DirectionText(p, target.cog), HasCourse(target));

    const bool columnShown = p.shell.searchAndRescueOn ? !p.ui[ctl::AisWatchPanel].Visible() : !p.common.fullChart;
    Control& box = p.ui[ctl::AisTargetPanel];
    if (box.Visible() || !p.routes.infoPanelOn || !columnShown) return;
    if (p.ui[ctl::SettingsPanel].Visible() || p.ui[ctl::ManagerPanel].Visible()) return;
    const Control& deadReckoning = p.ui[ctl::DeadReckoningPanel];
    box.SetTop(deadReckoning.Visible() ? deadReckoning.Bottom() : common::kInfoPanelTop).Show().Raise();
}

void ConnectWatchPanel(Program& p) {
    p.ui[ctl::AisWatchPanel].OnHover([&p] { PointerOnPanel(p); });
    p.ui[ctl::CloseAisWatchButton].OnClick([&p] { CloseAisWatchPanel(p); });
    p.ui[ctl::AisUpdateListButton].OnClick([&p] { UpdateTargetList(p); });
    p.ui[ctl::AisFindBoatButton].OnClick([&p] { chart::FindBoat(p); });
}

}  // namespace zarvo::ais
