// Fills the table of clickable objects from what the chart shows.
#include "program/ais/ais.h"
#include "program/chart/chart.h"
#include "program/model/ais/collision.h"
#include "program/model/instruments/state.h"
#include "program/model/marks/state.h"
#include "program/model/routes/state.h"
#include "program/model/tracks/state.h"
#include "program/program.h"
#include "program/scene/scene.h"

namespace zarvo::scene {
namespace {

void Add(Program& p, chart::HitType type, int index, Position position) {
    p.chart.gaHitBoxes.Add(type, index, chart::BoxAround(chart::LonLatToXY(p, position)));
}

void AddIfInPicture(Program& p, chart::HitType type, int index, Position position) {
    const QPoint at = chart::LonLatToXY(p, position);
    if (chart::IsInPicture(p, at)) p.chart.gaHitBoxes.Add(type, index, chart::BoxAround(at));
}

void AddStandingObjects(Program& p) {
    for (int i = 1; i <= p.marks.gnMarkCount; ++i) {
        const marks::MarkRecord& mark = p.marks.gaMarks[i];
        if (chart::isInView(p, mark.Place()) && p.marks.IsTypeShown(mark.Type))
            Add(p, chart::HitType::Mark, i, mark.Place());
    }
    if (p.marks.gbMobActive) {
        Add(p, chart::HitType::MobAlarm, 1, p.marks.MobTrackPosition(p.marks.gnMobStartTrackCount));
        Add(p, chart::HitType::MobPosition, 1, p.marks.MobTrackPosition(p.marks.gnMobTrackIndex));
    }
    for (int i = 1; i <= p.routes.gnRouteCount; ++i)
        AddIfInPicture(p, chart::HitType::RoutePoint, i, p.routes.PlaceOf(i));
}

void AddBearings(Program& p) {
    const instruments::State& tool = p.instruments;
    const auto& points = tool.gaBearingPoints;
    const int last = std::min(tool.gnLastBearingPoint, static_cast<int>(points.size()) - 1);
    if (last <= 0) return;
    for (int i = 0; i <= last; ++i) AddIfInPicture(p, chart::HitType::BearingPoint, i, points[i]);
    for (int i = 1; i <= last; ++i) {
        p.chart.gaHitBoxes.Add(
            chart::HitType::BearingLeg, i,
            chart::BearingLabelBox(chart::LonLatToXY(p, points[i - 1]), chart::LonLatToXY(p, points[i]),
                                   static_cast<int>(tool.gnBearingInfoLevel), tool.gbCrossBearings));
    }
}

void AddAisTargets(Program& p) {
    const Stamp now = p.clock.Now();
    for (int slot = 1; slot <= ais::kCapacity; ++slot) {
        const ais::AisTargetRecord& target = p.ais.gaAisTargets[slot];
        if (!target.HasPosition() || p.ais.IsOwnShip(target)) continue;
        const QPoint at = chart::LonLatToXY(p, ais::PlaceNow(p.ais, target, now));
        if (!chart::IsInPicture(p, at)) continue;
        const bool dangerous = target.alarmState != ais::AlarmState::Clear;
        if (ais::PassesAisFilter(p, target) || dangerous || slot == p.ais.gnSelectedAisTarget) {
            p.chart.gaHitBoxes.Add(chart::HitType::AisTarget, target.mmsi, chart::BoxAround(at));
        }
    }
}

void AddLoadedAisTrack(Program& p) {
    for (const int end : {0, 1}) {
        const ais::AisTrackInfo& info = p.tracks.gaLoadedAisTrackInfo[end];
        AddIfInPicture(p, chart::HitType::AisTrackEnd, end, {info.lon, info.lat});
    }
}

}  // namespace

void BuildHitTable(Program& p, bool quick) {
    chart::HitTable& table = p.chart.gaHitBoxes;
    if (!quick) {
        table.Clear();
        AddStandingObjects(p);
        table.KeepRows();
    }
    table.DropMovingRows();
    AddBearings(p);
    if (p.ais.InputOn() && p.ais.gbShowAisGraphics) AddAisTargets(p);
    if (p.tracks.gbLoadedAisTrackShown) AddLoadedAisTrack(p);
}

}  // namespace zarvo::scene
