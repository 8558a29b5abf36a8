// The route-point info panel, and the placing of the chart's info panel.
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/common/shorthands.h"
#include "program/routes/internal.h"
#include "program/routes/table/request.h"
#include "program/routes/table/speed_box.h"

namespace zarvo::routes {
namespace {

constexpr int kHeightWithPicture = 198;
constexpr int kHeightWithNotes = 133;
constexpr int kCompactHeight = 68;
constexpr int kHeightInSarMode = 187;

struct PointInfo {
    float knots = 0;  // that its times are reckoned with; the speed box may already have another
};

// The way from the boat to a point at or after the next one.
void FillTexts(Program& p, int point, float speed) {
    const State& route = p.routes;
    TableRequest request = RequestFor(p, route.nextPoint, speed);
    request.last = point;
    request.boat = p.navigation.Boat();
    request.variation = nullptr;  // no course is shown
    const std::vector<TableRow> rows = TableRows(route, request);
    if (rows.empty()) return;

    const TableRow& row = rows.back();
    const TableFormat format = FormatFor(p, speed);
    const chart::PositionTexts place = chart::LatLonText(route.PlaceOf(row.point));
    p.ui[ctl::InfoRouteName].SetText(route.routeName);
    p.ui[ctl::InfoPointNumber].SetText(QString::number(row.point));
    p.ui[ctl::InfoPointName].SetText(row.name);
    p.ui[ctl::InfoPointPosition].SetText(place.lat.trimmed() + " - " + place.lon);
    p.ui[ctl::InfoPointDistance].SetText(format.InfoDistance(row.total.distance));
    p.ui[ctl::InfoPointTime].SetText(format.InfoTime(row.total.minutes));
    p.ui[ctl::InfoPointEta].SetText(format.InfoEta(row.total.minutes));
    if (speed >= kLeastTimedSpeed) return;
    p.ui[ctl::InfoPointTime].SetText("---");
    p.ui[ctl::InfoPointEta].SetText("---");
}

void ClosePointInfo(Program& p) {
    p.ui[ctl::RoutePointInfo].Hide();
    // The chart's keys may be drawing a route. Who types elsewhere goes on.
    if (!p.ui.Focus()) p.ui[ctl::ChartPicture].SetFocus();
}

void Recalculate(Program& p, float speed) {
    p.Local<PointInfo>().knots = speed;
    RenewPointInfo(p);
}

void OnPress(Program& p, ControlId button, bool coarse) {
    Control& box = p.ui[ctl::InfoSpeed];
    const float speed = ReadSpeed(box);
    const float step = coarse ? kCoarseSpeedStep : kFineSpeedStep;
    if (button == ctl::InfoRecalculateButton)
        Recalculate(p, speed);
    else if (button == ctl::InfoSpeedDownButton)
        StepSpeed(box, -step);
    else if (button == ctl::InfoSpeedUpButton)
        StepSpeed(box, step);
}

void ConnectButton(Program& p, ControlId id) {
    Control& button = p.ui[id];
    common::FocusOnHover(button);
    button.OnMouseDown([&p, id](const PointerState& pointer) { OnPress(p, id, pointer.Left()); });
    button.OnGotFocus([&p] { common::MakeWayForPanel(p); });
}

}  // namespace

void FillPointInfoPanel(Program& p, int point, float speed) {
    p.routes.infoPoint = point;
    p.Local<PointInfo>().knots = speed;
    FillTexts(p, point, speed);
}

void RenewPointInfo(Program& p) {
    if (!p.ui[ctl::RoutePointInfo].Visible()) return;
    if (p.routes.infoPoint < p.routes.nextPoint) return ClosePointInfo(p);
    FillTexts(p, p.routes.infoPoint, p.Local<PointInfo>().knots);
}

void PlaceInfoPanel(Program& p, bool withPicture, bool atTop, bool compact, int mark) {
    Control& panel = p.ui[ctl::InfoPanel];
    Control& picture = p.ui[ctl::InfoPicture];
    if (p.ui[ctl::ManagerPanel].Visible()) return;
    const bool columnCovered = p.ui[ctl::ModePanel].Visible() || p.ui[ctl::TrackReplayPanel].Visible();
    if (columnCovered || !(p.routes.infoPanelOn || atTop)) {
        panel.Hide();
        return;
    }
    p.routes.infoPanelMark = mark;
    const Control& reckoning = p.ui[ctl::DeadReckoningPanel];
    panel.SetTop(atTop ? 0 : reckoning.Visible() ? reckoning.Bottom() : common::kInfoPanelTop);
    panel.SetHeight(withPicture ? kHeightWithPicture : compact ? kCompactHeight : kHeightWithNotes);
    p.ui[ctl::InfoNotes].Show(!withPicture && !compact);
    picture.Show(withPicture).Raise();
    if (p.shell.searchAndRescueOn && atTop) {
        panel.SetHeight(kHeightInSarMode);
        picture.Hide();
    }
    if (p.shell.searchAndRescueOn && p.ui[ctl::AisWatchPanel].Visible()) return;
    panel.Show().Raise();
}

void ConnectRoutePointInfo(Program& p) {
    for (const ControlId id :
         {ctl::InfoRecalculateButton, ctl::InfoSpeedDownButton, ctl::InfoSpeedUpButton, ctl::InfoExitButton})
        ConnectButton(p, id);
    p.ui[ctl::InfoExitButton].OnMouseUp([&p](const PointerState&) {
        common::PlaySound(p, SoundName::Shutter);
        ClosePointInfo(p);
        chart::RedrawInFull(p);
    });

    OnSpeedEntered(p.ui[ctl::InfoSpeed], [&p](float knots) { Recalculate(p, knots); });

    for (Control* field : p.ui.Elements(ctl::RouteInfoTexts)) {
        common::FocusOnHover(*field);
        field->OnGotFocus([&p] { common::MakeWayForPanel(p); });
    }
}

}  // namespace zarvo::routes
