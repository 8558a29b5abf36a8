// Fills the table of clickable objects from what the chart shows.
#include "program/ais/ais.h"
#include "program/chart/chart.h"
#include "program/model/ais/collision.h"
#include "program/program.h"
#include "program/scene/scene.h"

namespace zarvo::scene {
namespace {

void Add(Program& p, chart::HitType type, int index, Position position) {
    p.chart.hitBoxes.Add(type, index, chart::BoxAround(chart::PositionToPixel(p, position)));
}

void AddIfInPicture(Program& p, chart::HitType type, int index, Position position) {
    const QPoint at = chart::PositionToPixel(p, position);
    if (chart::IsInPicture(p, at)) p.chart.hitBoxes.Add(type, index, chart::BoxAround(at));
}

void AddStandingObjects(Program& p) {
    for (int i = 1; i <= p.marks.Count(); ++i) {
        const marks::MarkRecord& mark = p.marks.markRecords[i];
        if (chart::IsPositionInView(p, mark.Place()) && p.marks.IsTypeShown(mark.Type))
            Add(p, chart::HitType::Mark, i, mark.Place());
    }
    if (p.marks.mobActive) {
        Add(p, chart::HitType::MobAlarm, 1, p.marks.MobTrackPosition(p.marks.mobAlarmPoint));
        Add(p, chart::HitType::MobPosition, 1, p.marks.MobTrackPosition(p.marks.mobFallPoint));
    }
    for (int i = 1; i <= p.routes.pointCount; ++i)
        AddIfInPicture(p, chart::HitType::RoutePoint, i, p.routes.PlaceOf(i));
}

void AddBearings(Program& p) {
    const instruments::State& tool = p.instruments;
    const auto& points = tool.bearingPoints;
    const int last = std::min(tool.lastBearingPoint, static_cast<int>(points.size()) - 1);
    if (last <= 0) return;
    for (int i = 0; i <= last; ++i) AddIfInPicture(p, chart::HitType::BearingPoint, i, points[i]);
    for (int i = 1; i <= last; ++i) {
        p.chart.hitBoxes.Add(
            chart::HitType::BearingLeg, i,
            chart::BearingLabelBox(chart::PositionToPixel(p, points[i - 1]), chart::PositionToPixel(p, points[i]),
                                   static_cast<int>(tool.bearingInfoLevel), tool.crossBearings));
    }
}

void AddAisTargets(Program& p) {
    const Stamp now = p.clock.Now();
    for (int slot = 1; slot <= ais::kCapacity; ++slot) {
        const ais::AisTargetRecord& target = p.ais.targets[slot];
        if (!target.HasPosition() || p.ais.IsOwnShip(target)) continue;
        const QPoint at = chart::PositionToPixel(p, ais::DrawnPlace(p.ais, target, now));
        if (!chart::IsInPicture(p, at)) continue;
        const bool dangerous = target.alarmState != ais::AlarmState::Clear;
        if (ais::PassesAisFilter(p, target) || dangerous || slot == p.ais.selectedTarget) {
            p.chart.hitBoxes.Add(chart::HitType::AisTarget, target.mmsi, chart::BoxAround(at));
        }
    }
}

void AddLoadedAisTrack(Program& p) {
    for (const int end : {0, 1}) {
        const ais::AisTrackInfo& info = p.tracks.loadedAisTrackEnds[end];
        AddIfInPicture(p, chart::HitType::AisTrackEnd, end, {info.lon, info.lat});
    }
}

}  // namespace

void BuildHitTable(Program& p, bool quick) {
    chart::HitTable& table = p.chart.hitBoxes;
    if (!quick) {
        table.Clear();
        AddStandingObjects(p);
        table.KeepRows();
    }
    table.DropMovingRows();
    AddBearings(p);
    if (p.ais.InputOn() && p.ais.showOnChart) AddAisTargets(p);
    if (p.tracks.loadedAisTrackShown) AddLoadedAisTrack(p);
}

}  // namespace zarvo::scene
