// The pass over the targets in view: each is placed, and drawn as the watch has judged it. Only the pictures of a
// prediction are judged here, and raise no alarm.
#include "platform/core/text.h"
#include "program/ais/drawing/drawing.h"
#include "program/ais/drawing/label_cache.h"
#include "program/ais/panels/panels.h"
#include "program/chart/chart.h"
#include "program/model/ais/collision.h"
#include "program/model/ais/texts.h"
#include "program/model/shell/records.h"
#include "program/program.h"

namespace zarvo::ais {
namespace {

constexpr float kLabelAboveKnots = 0.5F;
constexpr float kShortestLineBack = 10;  // pixels
constexpr int kSmallestLimitCircle = 30;
constexpr int kSelectionRadius = 20;
constexpr int kStateRingRadius = 12;
constexpr int kSymbolRoom = kStateRingRadius + 4;
constexpr int kLabelsRight = 23;
constexpr int kLabelsLeft = 120;
constexpr int kNameSize = 13;  // points
constexpr int kDetailSize = 11;
constexpr QPoint kNameLine{0, -14}, kApproachLine{0, 16};  // from the line of the type
constexpr int kEastwardFrom = 60, kEastwardTo = 120;       // degrees
constexpr Pen kLimitPen{kAlarmColour, 4};
constexpr int kOwnRunWidth = 3;
constexpr QPoint kHalfSquare{5, 5};

Colour RingColour(AlarmState state) {
    return state == AlarmState::Danger     ? colours::kRed
           : state == AlarmState::Silenced ? colours::kGreen
                                           : colours::kOrange;
}

ViewScale ChartScale(const Program& p) {
    return {p.chart.pixelsPerMile, text::RoundToInt(p.chart.chartRotation), p.chart.vectorMinutes};
}

struct Sighting {
    const AisTargetRecord* target;
    TargetFigure figure;
    Approach approach;
    AlarmState state;
};

class Pass {
public:
    Pass(Program& program, Stamp moment, const OwnShip& ownShip)
        : p(program),
          ais_(p.ais),
          canvas_(chart::ChartCanvas(p)),
          scale_(ChartScale(p)),
          moment_(moment),
          own_(ownShip) {}

    // No name may hide a symbol, nor that of a harmless vessel what is written at a dangerous one.
    void Run() {
        std::vector<Sighting> sightings;
        for (const AisTargetRecord& target : ais_.targets) {
            if (!target.HasPosition() || ais_.IsOwnShip(target)) continue;
            const Sighting seen = Sight(target);
            if (InView(seen.figure.at) && IsShown(seen)) sightings.push_back(seen);
        }
        std::ranges::stable_sort(sightings, {}, [](const Sighting& seen) { return seen.figure.danger; });
        for (const Sighting& seen : sightings) {
            if (IsLabelled(*seen.target)) DrawLabels(*seen.target, seen.figure, seen.state, seen.approach);
        }
        for (const Sighting& seen : sightings) DrawSymbol(*seen.target, seen.figure, seen.state);
        canvas_.mix = MixMode::Copy;
        canvas_.brush = {};
    }

private:
    // Up to a mile outside the picture.
    bool InView(QPoint at) const {
        const int margin = scale_.Pixels(1);
        return at != QPoint(0, 0) && at != chart::kNoPoint && at.x() > -margin && at.y() > -margin &&
               at.x() < canvas_.Width() + margin && at.y() < canvas_.Height() + margin;
    }

    Position PlaceFigure(const AisTargetRecord& target, TargetFigure& figure) const {
        const std::optional<Position> predicted =
            ais_.predictVessels || ais_.predicting ? PredictedPlace(target, moment_) : std::nullopt;
        if (!predicted) return target.Where();
        const QPoint at = chart::PositionToPixel(p, *predicted);
        if (at == chart::kNoPoint) return *predicted;
        if (figure.at != chart::kNoPoint && common::ScreenBearing(figure.at, at).distance > kShortestLineBack)
            figure.reportedAt = figure.at;
        figure.at = at;
        return *predicted;
    }

    Sighting Sight(const AisTargetRecord& target) const {
        const QPoint reportedAt = chart::PositionToPixel(p, target.Where());
        Sighting seen{&target, {.at = reportedAt, .reportedAt = {}}, target.approach, target.alarmState};
        const Position place = PlaceFigure(target, seen.figure);
        if (ais_.predicting && !own_.searching) {
            const Motion motion = target.KnownMotion();
            seen.approach = ClosestApproach(own_.place, own_.MotionBeside(motion), place, motion);
            seen.state = Evaluate(seen.approach, LimitsFor(ais_, target, own_));
        }
        seen.figure.danger = seen.state == AlarmState::Danger;
        return seen;
    }

    bool IsSelected(const AisTargetRecord& target) const { return target.slot == ais_.selectedTarget; }

    bool IsHovered(const AisTargetRecord& target) const {
        return p.mouse.objectUnder == mouse::ChartObject{chart::HitType::AisTarget, target.mmsi};
    }

    bool IsShown(const Sighting& seen) const {
        return seen.state != AlarmState::Clear || IsSelected(*seen.target) || ais_.predicting ||
               PassesAisFilter(p, *seen.target);
    }

    bool IsLabelled(const AisTargetRecord& target) const {
        return IsHovered(target) ||
               (ais_.showNames && (IsSelected(target) || target.KnownMotion().speed > kLabelAboveKnots));
    }

    void DrawSymbol(const AisTargetRecord& target, const TargetFigure& figure, AlarmState state) {
        if (ais_.soundAlarmOn && !ais_.predicting && figure.danger && !target.alarmSilenced) {
            const AlarmLimits limits = LimitsFor(ais_, target, own_);
            const int radius = std::max(scale_.Pixels(limits.metres / common::kMetresPerNm), kSmallestLimitCircle);
            chart::DrawCircle(canvas_, figure.at, radius, kLimitPen);
        }
        DrawTargetSymbol(canvas_, scale_, target, figure);
        if (IsHovered(target)) ShowHoverBox(p, target);
        if (IsSelected(target)) chart::DrawCircle(canvas_, figure.at, kSelectionRadius, {colours::kBlack, 2});
        if (state != AlarmState::Clear) chart::DrawCircle(canvas_, figure.at, kStateRingRadius, {RingColour(state), 2});
    }

    // On the left when the vector would run through them, and there far enough out to leave the symbol free.
    void DrawLabels(const AisTargetRecord& target, const TargetFigure& figure, AlarmState state, Approach closest) {
        const QString name = target.PlainName();
        const QString type = target.shipType.trimmed();
        QPoint corner = figure.at + QPoint(kLabelsRight, 0);
        if (target.cog > kEastwardFrom && target.cog < kEastwardTo) {
            const int width =
                std::max(labels_.Width(name, figure.Ink(), kNameSize), labels_.Width(type, figure.Ink(), kDetailSize));
            corner.setX(figure.at.x() - std::max(kLabelsLeft, width + kSymbolRoom));
        }
        labels_.Draw(canvas_, name, corner + kNameLine, figure.Ink(), kNameSize);
        labels_.Draw(canvas_, type, corner, figure.Ink(), kDetailSize);
        if ((state != AlarmState::Near && state != AlarmState::Danger) || closest.minutes <= 0) return;
        const QString approach = "CPA: " + AisDistanceText(p, closest.metres / common::kMetresPerNm, false) + "/ " +
                                 TimeSpanText(closest.minutes, true);
        chart::DrawHaloText(canvas_, approach, corner + kApproachLine, figure.Ink(), LabelFont(kDetailSize));
    }

    Program& p;
    const State& ais_;
    Canvas& canvas_;
    LabelCache& labels_ = p.Local<LabelCache>();
    ViewScale scale_;
    Stamp moment_;
    OwnShip own_;
};

// False when nothing is drawn.
bool DrawTargetsAt(Program& p, Stamp moment, const OwnShip& ownShip) {
    const State& ais = p.ais;
    if (!ais.showOnChart || !ais.InputOn()) return false;
    Pass(p, moment, ownShip).Run();
    return true;
}

}  // namespace

bool PassesAisFilter(const Program& p, const AisTargetRecord& target) {
    if (p.ais.showAll) return true;
    return target.distance < p.ais.filterRadius &&
           (!p.ais.hideStationary || target.KnownMotion().speed > kStationarySpeed);
}

void DrawAisTargets(Program& p) { DrawTargetsAt(p, p.clock.Now(), TheOwnShip(p)); }

void DrawPrediction(Program& p, Stamp moment) {
    const Position start{p.ais.predictionBoatLon, p.ais.predictionBoatLat};
    OwnShip then = TheOwnShip(p);
    then.place = SailedOn(start, then.motion, Seconds(moment - p.ais.predictionStart).count());
    if (!DrawTargetsAt(p, moment, then)) return;
    DrawPredictedOwnShip(chart::ChartCanvas(p), ChartScale(p), chart::PositionToPixel(p, then.place),
                         chart::PositionToPixel(p, start), then.motion);
}

void DrawApproach(Program& p, const AisTargetRecord& target) {
    const ViewScale scale = ChartScale(p);
    const auto run = [&](Motion motion) {
        return scale.Offset(motion.course,
                            scale.Pixels(motion.speed * target.approach.minutes / common::kMinutesPerHour));
    };
    const OwnShip ownShip = TheOwnShip(p);
    const QPoint own = chart::BoatPixel(p);
    const QPoint other = chart::PositionToPixel(p, PlaceNow(target, ownShip, p.clock.Now()));
    const QPoint drawnAt = chart::PositionToPixel(p, DrawnPlace(p.ais, target, p.clock.Now()));
    if (own == chart::kNoPoint || other == chart::kNoPoint || drawnAt == chart::kNoPoint) return;
    const QPoint ownThen = own + run(ownShip.MotionBeside(target.KnownMotion()));
    const QPoint otherThen = other + run(target.KnownMotion());
    chart::DrawLine(p, ownThen, own, {p.shell.lineStyles[shell::kCourseLine].colour, kOwnRunWidth});
    chart::DrawLine(p, otherThen, drawnAt, {colours::kRed, 1, LineStyle::Dot});
    chart::DrawLine(p, otherThen, ownThen, {colours::kBlack, 1, LineStyle::Dot});
    for (const QPoint at : {ownThen, otherThen}) {
        chart::DrawLabelBox(p, " ", at - kHalfSquare, at + kHalfSquare, {.frame = {}, .fill = colours::kMagenta});
    }
}

}  // namespace zarvo::ais
