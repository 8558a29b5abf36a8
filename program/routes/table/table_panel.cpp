// The route table on the screen, page by page, and on paper.
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/common/shorthands.h"
#include "program/help/help.h"
#include "program/instruments/instruments.h"
#include "program/panels/panels.h"
#include "program/routes/internal.h"
#include "program/routes/table/request.h"
#include "program/routes/table/speed_box.h"

namespace zarvo::routes {
namespace {

constexpr int kLineHeight = 15;
constexpr int kColumnPadding = 8;
constexpr int kBottomHeight = 72;
constexpr int kButtonsInBottom = 4;
constexpr int kUnitsBelowButtons = 45;
constexpr int kScreenPixelsPerRow = 20;

struct ShownPage {
    TableRequest request;
};

int RowsPerPage(const Program& p, bool firstPage) {
    const int height = p.common.screenHeight;
    // M.O.B., the warnings and the autopilot's STOP button have the bottom row, and may come at any time.
    const int room = common::BottomRowTop(p) - p.ui[ctl::RouteColumnName].Top() - kColumnPadding - kBottomHeight;
    const int lines = room / kLineHeight;
    const int fitting = lines - lines / (kRowsPerGroup + 1);
    return std::max(std::min(height / kScreenPixelsPerRow + (firstPage ? 1 : 0), fitting), 2);
}

void ResetPaging(Program& p) {
    p.routes.tableCarriedDistance = 0;
    p.routes.tableCarriedMinutes = 0;
    p.routes.tableNextPageStart = 0;
    p.ui[ctl::RouteNextOrExitButton].SetCaption("EXIT");
}

bool IsPagePending(const Program& p) { return p.routes.tableNextPageStart > 0; }

void WriteHeadings(Program& p, float speed) {
    Control& box = p.ui[ctl::RouteTableSpeed];
    WriteSpeed(box, speed);
    const QString bearings = p.settings.bearingsAreMagnetic ? tr("Magnetic bearings") : tr("True bearings");
    ShowNameInRouteTable(p);
    p.ui[ctl::RouteTableUnits].SetCaption(
        bearings + tr(" - Distances in %1 - Speed: %2 knots").arg(FormatFor(p, speed).UnitWord(), box.Text()));
}

void FitPanelTo(Program& p, int lines) {
    for (Control* column : p.ui.Elements(ctl::RouteColumns)) column->SetHeight(lines * kLineHeight + kColumnPadding);
    const int bottom = p.ui[ctl::RouteColumnName].Bottom();
    p.ui[ctl::RouteTableBottom].SetTop(bottom);
    for (const ControlId id :
         {ctl::RouteFromBoatButton, ctl::FullRouteButton, ctl::RouteSpeedDownButton, ctl::RouteTableSpeed,
          ctl::RouteSpeedUpButton, ctl::PrintRouteButton, ctl::RouteNextOrExitButton}) {
        p.ui[id].SetTop(bottom + kButtonsInBottom);
    }
    p.ui[ctl::RouteTableUnits].SetTop(bottom + kButtonsInBottom + kUnitsBelowButtons);
    p.ui[ctl::RouteTable].SetHeight(bottom + kBottomHeight);
}

void NoteCarriedTotals(State& route, const TableRow& last) {
    route.tableCarriedDistance = last.total.distance;
    route.tableCarriedMinutes = text::RoundToInt(last.total.minutes);
}

// Gives the number of lines.
int WriteColumns(Program& p, const std::vector<TableRow>& rows, float knots) {
    const auto columns = FormatFor(p, knots).Columns(rows);
    for (int column = 0; column < kColumnCount; ++column)
        p.ui[ctl::RouteColumns[column]].SetCaption(columns[column].join('\n'));
    return int(columns[0].size());
}

void ShowPage(Program& p, TableRequest request) {
    State& route = p.routes;
    ResetPaging(p);
    request.last = request.first + RowsPerPage(p, !request.carried) - 1;
    const std::vector<TableRow> rows = TableRows(route, request);
    if (rows.empty()) return;

    const int lines = WriteColumns(p, rows, request.knots);
    WriteHeadings(p, request.knots);
    FitPanelTo(p, lines);
    if (!request.carried)
        p.ui.Show({ctl::RouteColumnEta, ctl::RouteEtaHeading, ctl::RouteColumnDay, ctl::RouteDayHeading},
                  request.boat.has_value());
    p.Local<ShownPage>().request = request;
    if (rows.back().point < route.pointCount) {
        NoteCarriedTotals(route, rows.back());
        route.tableNextPageStart = rows.back().point + 1;
        p.ui[ctl::RouteNextOrExitButton].SetCaption("NEXT");
    }
    if (route.pointCount > 1) p.ui[ctl::RouteTable].Show().Raise();
}

void ShowNextPage(Program& p) {
    const State& route = p.routes;
    TableRequest request = RequestFor(p, route.tableNextPageStart, p.Local<ShownPage>().request.knots);
    request.carried = Totals{route.tableCarriedDistance, float(route.tableCarriedMinutes)};
    ShowPage(p, request);
    chart::RedrawInFull(p);
}

void PrintTable(Program& p, float speed) {
    const QString north = p.settings.bearingsAreMagnetic ? "  M" : "  T";
    const ActiveRoute route = p.routes.AsUserLeft();
    panels::PrintRouteTable(p, FormatFor(p, speed).PrintedRows(TableRows(route, RequestFor(p, 1, speed)), north),
                            QString(p.routes.routeName), speed);
}

void CloseRouteTable(Program& p) {
    EmptyRouteTable(p);
    p.ui[ctl::RouteTable].Hide();
    chart::RedrawInFull(p);
}

void AskToPrint(Program& p) {
    Control& box = p.ui[ctl::RouteTableSpeed];
    const bool yes =
        common::Ask(p, tr("Do you want to print the route table based on boat speed %1 knots?").arg(box.Text()),
                    tr("Click NO to use another boat speed in the table."));
    if (!yes || p.routes.pointCount == 0) return;
    CloseRouteTable(p);
    p.routes.tableStartsAtBoat = false;
    PrintTable(p, ReadSpeed(box));
}

void OnButton(Program& p, ControlId button, bool fine) {
    Control& box = p.ui[ctl::RouteTableSpeed];
    const float speed = ReadSpeed(box);
    const float step = fine ? kFineSpeedStep : kCoarseSpeedStep;
    if (button == ctl::RouteNextOrExitButton && IsPagePending(p))
        ShowNextPage(p);
    else if (button == ctl::RouteFromBoatButton)
        ShowRouteTable(p, true, speed);
    else if (button == ctl::FullRouteButton)
        ShowRouteTable(p, false, speed);
    else if (button == ctl::RouteSpeedDownButton)
        StepSpeed(box, -step);
    else if (button == ctl::RouteSpeedUpButton)
        WriteSpeed(box, speed + step);
    else if (button == ctl::PrintRouteButton)
        AskToPrint(p);
    else
        CloseRouteTable(p);
}

help::HelpText NextOrExitHelp(const Program& p) {
    return {tr("Route", "route table"),
            common::ClickText(IsPagePending(p) ? tr("Look at the rest of the route") : tr("Exit route calculation"))};
}

void OnHover(Program& p) { p.ui[ctl::RouteTable].Raise(); }

}  // namespace

TableRequest RequestFor(const Program& p, int first, float speed) {
    TableRequest request;
    request.first = first;
    request.last = p.routes.pointCount;
    request.knots = speed;
    if (p.settings.bearingsAreMagnetic) {
        request.variation = [&p](Position place) { return instruments::VariationAtPosition(p, place).degrees; };
    }
    return request;
}

TableFormat FormatFor(const Program& p, float speed) { return {p.settings.distanceUnit, speed, p.clock.LocalTime()}; }

void EmptyRouteTable(Program& p) {
    for (Control* column : p.ui.Elements(ctl::RouteColumns)) column->SetCaption(QString());
    ResetPaging(p);
}

void ShowNameInRouteTable(Program& p) { p.ui[ctl::RouteTableName].SetCaption(p.routes.routeName); }

void ShowRouteTable(Program& p, bool fromBoat, float speed) {
    p.routes.tableStartsAtBoat = fromBoat;
    if (p.routes.pointCount == 0) return;
    TableRequest request = RequestFor(p, fromBoat ? p.routes.nextPoint : 1, speed);
    if (fromBoat) request.boat = p.navigation.Boat();
    ShowPage(p, request);
}

void RenewRouteTable(Program& p) {
    TableRequest& request = p.Local<ShownPage>().request;
    if (!request.boat || !p.ui[ctl::RouteTable].Visible()) return;
    request.boat = p.navigation.Boat();
    const std::vector<TableRow> rows = TableRows(p.routes, request);
    if (rows.empty()) return;
    WriteColumns(p, rows, request.knots);
    if (IsPagePending(p)) NoteCarriedTotals(p.routes, rows.back());
}

void DropRouteTable(Program& p) {
    if (p.ui[ctl::RouteTable].BringBack().Visible()) CloseRouteTable(p);
}

void ConnectRouteTable(Program& p) {
    for (Control* button : p.ui.Elements(ctl::RouteTableButtons)) {
        const ControlId id = button->Id();
        common::FocusOnHover(*button);
        button->OnHover([&p] { OnHover(p); });
        button->OnMouseUp([&p, id](const PointerState& pointer) { OnButton(p, id, pointer.Right()); });
        button->OnGotFocus([&p] { common::PutMouseHelpAside(p); });
    }
    help::TellHelp(p, ctl::RouteNextOrExitButton, [&p] { return NextOrExitHelp(p); });
    OnSpeedEntered(p.ui[ctl::RouteTableSpeed],
                   [&p](float knots) { ShowRouteTable(p, p.routes.tableStartsAtBoat, knots); });
    for (const ControlId id : {ctl::RouteTable, ctl::RouteTableName, ctl::RouteTableSpeed})
        p.ui[id].OnHover([&p] { OnHover(p); });
    for (Control* column : p.ui.Elements(ctl::RouteColumns)) {
        column->OnHover([&p] {
            OnHover(p);
            chart::PutMagnifierAside(p);
        });
    }
}

}  // namespace zarvo::routes
