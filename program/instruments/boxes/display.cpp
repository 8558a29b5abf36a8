// Computes the data boxes' texts from the program's state and puts them on the screen.
#include "platform/core/text.h"
#include "program/common/layout/layout.h"
#include "program/instruments/boxes/column.h"
#include "program/instruments/boxes/config_files.h"
#include "program/instruments/boxes/quantities.h"
#include "program/model/navigation/own_ship.h"

namespace zarvo::instruments {
namespace {

constexpr double kLargestValueFont = 36;
constexpr int kValueHeight = 45;  // down to the next title bar
constexpr int kSmallValueDrop = 8, kNoUnitShift = 10, kClockShift = 15, kClockLength = 8;

template <class T>
std::optional<T> If(bool present, const T& value) {
    return present ? std::optional(value) : std::nullopt;
}

Readings TakeReadings(const Program& p) {
    const auto& boat = p.navigation;
    const auto& route = p.routes;
    const State& own = p.instruments;
    const Wind wind{boat.apparentWindAngle, boat.apparentWindSpeed, own.trueWindAngle, own.trueWindSpeed,
                    boat.apparentWindAngle < 0};
    return {.distanceUnit = p.settings.distanceUnit,
            .magnetic = p.settings.bearingsAreMagnetic,
            .twelveHours = p.settings.use12HourClock,
            .windInMs = p.settings.windInMs,
            .depthInMetres = p.settings.depthInMetres,
            .sog = boat.boatSog,
            .cog = boat.boatCog,
            .heading = boat.compassHeading,
            .trueHeading = navigation::TrueHeading(boat, own.boatVariation.degrees),
            .hasHeading = boat.headingReceived,
            .waterSpeed = If(boat.waterSpeedReceived, boat.waterSpeed),
            .depth = If(boat.depthReceived, float(boat.depth * p.settings.DepthPerMetre())),
            .wind = If(boat.windReceived && boat.apparentWindSpeed >= kLeastWind, wind),
            .variationDegrees = own.boatVariation.degrees,
            .variation = own.boatVariation.value,
            .variationSide = own.boatVariation.side,
            .localTime = p.clock.LocalTime(),
            .utcText = If(boat.InGpsMode(), boat.fix.UtcText()),
            .routeCount = route.pointCount,
            .nextPoint = route.nextPoint,
            .onDirectLine = route.ownLegStart.has_value(),
            .toPoint = {route.distanceToNext, route.timeToNextText, route.timeToNextInHours, route.etaAtNext,
                        route.etaDayAtNext},
            .toDestination = {route.distanceToEnd, route.timeToEndText, route.timeToEndInHours, route.etaAtEnd,
                              route.etaDayAtEnd},
            .bearingToPoint = route.bearingToNextText,
            .courseLine = route.legCourse,
            .nextCourse = route.nextLegCourse,
            .xte = route.xte,
            .xteMargin = If(route.xteWarningOn, route.xteMargin)};
}

double FontSizeFor(const QString& value) {
    constexpr double kByLength[] = {36, 36, 36, 36, 36, 28, 28, 22, 20, 18, 18}, kSmallest = 10;
    return value == "--- " || value.size() >= std::ssize(kByLength) ? kSmallest : kByLength[value.size()];
}

// The value in the size and at the place that its length asks for.
void ShowValue(Program& p, int index, const DataBoxTypeRecord& type) {
    const State& own = p.instruments;
    const double size = FontSizeFor(type.value);
    const int drop = size == kLargestValueFont ? 0 : kSmallValueDrop;
    const int shiftWithoutUnit = type.value.size() == kClockLength ? kClockShift : kNoUnitShift;
    BoxControls(p, index)
        .value.SetFontSize(size)
        .SetCaption(type.value)
        .SetHeight(kValueHeight - drop)
        .Move(own.dataBoxValueLeft[index] + (type.unit.isEmpty() ? shiftWithoutUnit : 0),
              own.dataBoxValueTop[index] + drop);
}

void ShowDataBox(Program& p, int index, const DataBoxTypeRecord& type, const QString& colour) {
    if (common::IsMenuInColumn(p)) return;
    const State& own = p.instruments;
    const BoxControls box(p, index);
    box.title.SetCaption(type.title);
    if (type.title.isEmpty()) {
        box.bar.Hide();
        box.value.Hide();
        box.unit.SetCaption("");
        return;
    }
    if (index != own.coveredDataBox) {
        box.bar.Show();
        box.value.Show();
        if (!type.unit.isEmpty()) box.unit.Show();
    }
    ShowValue(p, index, type);
    box.unit.SetCaption(type.unit);
    if (const auto stored = text::ParseNumber(colour)) box.value.SetFore(SwapRedBlue(text::RoundToInt(*stored)));
}

}  // namespace

void LoadDataBoxConfig(Program& p) {
    ReadDataBoxFiles(p.shell.dataFolder, p.instruments);
    p.instruments.dataBoxSet = CurrentSet(p.instruments);
    SetDataBoxTitles(p);
}

QStringList SaveDataBoxConfig(const Program& p) { return WriteDataBoxFiles(p.shell.dataFolder, p.instruments); }

void SetDataBoxTitles(Program& p) { WriteTitles(TakeReadings(p), p.instruments.dataBoxTypes); }

void ComputeDataBoxes(Program& p) {
    State& own = p.instruments;
    RenewBoatVariation(p);
    if (WriteValues(TakeReadings(p), own.dataBoxTypes)) own.InvalidateDataBoxes();
}

void ShowDataBoxValues(Program& p) {
    State& own = p.instruments;
    for (int box = own.firstDataBox; box < BoxEnd(own); ++box)
        ShowValue(p, box, own.dataBoxTypes[QuantityIn(own, box)]);
}

void RefreshDataBoxes(Program& p) {
    State& own = p.instruments;
    ComputeDataBoxes(p);
    SetDataBoxTitles(p);  // whoever moved the next route point, title and value name the same one
    for (int index = own.firstDataBox; index < kDataBoxes; ++index) {
        const BoxControls box(p, index);
        if (index < BoxEnd(own))
            ShowDataBox(p, index, own.dataBoxTypes[QuantityIn(own, index)], own.dataBoxColours[CurrentSet(own)][index]);
        else
            box.Show(false);
        box.unit.SetFore(box.value.Fore());
    }
    ShowDataBoxValues(p);
    if (own.dataBoxSet == CurrentSet(own))
        p.ui[ctl::DataBoxSetName].SetCaption(own.dataBoxSetNames[int(GetLanguage())][own.dataBoxSet]);
}

void RenewDataBoxes(Program& p) {
    SetDataBoxTitles(p);
    RefreshDataBoxes(p);
}

void HideDataBoxes(Program& p) {
    if (EditorOpen(p)) return;
    p.ui.Hide({ctl::DataBoxSetFrame, ctl::DataBoxHeaderLine, ctl::SteeringCompass});
    p.ui[ctl::DeadReckoningPanel].Hide();
    for (int box = p.instruments.firstDataBox; box < BoxEnd(p.instruments); ++box) BoxControls(p, box).Show(false);
    if (p.menu.menuHelpOn) p.ui[ctl::MenuHelpLine].Show();
}

void ShowDataBoxes(Program& p) {
    p.ui[ctl::MenuHelpLine].SetCaption("").Hide();
    if (p.ui[ctl::DataBoxSetFrame].Visible()) return;
    p.ui.Show({ctl::DataBoxSetFrame, ctl::DataBoxHeaderLine});
    if (EditorOpen(p)) return;
    p.ui.Hide({ctl::MenuPanel, ctl::FileListPanel});
    common::ShowDeadReckoningPanelIfOn(p);
    for (int index = p.instruments.firstDataBox; index < BoxEnd(p.instruments); ++index)
        if (const BoxControls box(p, index); !box.value.Caption().isEmpty() && !box.title.Caption().isEmpty())
            box.Show();
    if (p.instruments.showSteeringCompass) p.ui[ctl::SteeringCompass].Show().Raise();
    if (p.ui[ctl::TrackReplayPanel].Visible() && !p.ui[ctl::ModePanel].Visible()) p.ui[ctl::TrackReplayPanel].Raise();
}

}  // namespace zarvo::instruments
