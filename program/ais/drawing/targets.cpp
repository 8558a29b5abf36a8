// The pass over the targets in view: each is placed, judged by the collision alarm, and drawn.
#include "platform/core/text.h"
#include "program/ais/drawing/drawing.h"
#include "program/ais/drawing/label_cache.h"
#include "program/ais/panels/panels.h"
#include "program/ais/targets/collision.h"
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/mouse/mouse.h"
#include "program/navigation/navigation.h"
#include "program/program.h"
#include "program/shell/shell.h"

namespace zarvo::ais {
namespace {

constexpr double kPredictAfterSeconds = 3;
constexpr float kPredictAboveKnots = 0.9F;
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

Motion OwnMotion(const Program& p) { return {double(p.navigation.gnBoatCog), p.navigation.gnBoatSog}; }

Position SailedOn(Position from, Motion motion, double seconds) {
    return common::DestinationPoint(from, motion.course, seconds * motion.speed / common::kSecondsPerHour);
}

Colour RingColour(AlarmState state) {
    return state == AlarmState::Danger     ? colours::kRed
           : state == AlarmState::Silenced ? colours::kGreen
                                           : colours::kOrange;
}

class Pass {
public:
    Pass(Program& program, Stamp moment)
        : p(program),
          ais_(p.ais),
          canvas_(chart::ChartCanvas(p)),
          scale_(ChartScale(p)),
          moment_(moment),
          hideStationary_(p.ui[ctl::HideStationaryTargets].Checked()) {}

    /// Gives the number of targets that call for the alarm.
    int Run() {
        for (AisTargetRecord& target : ais_.gaAisTargets) {
            if (target.sog > kHighestSpeed) target.sog = 0;
            if (!target.HasPosition() || target.mmsi == ais_.gnOwnMmsi) continue;
            const QPoint reportedAt = chart::LonLatToXY(p, target.Where());
            if (InView(reportedAt)) Handle(target, reportedAt);
        }
        canvas_.mix = MixMode::Copy;
        canvas_.brush = {};
        return alarms_;
    }

private:
    // Up to a mile outside the picture.
    bool InView(QPoint at) const {
        const int margin = scale_.Pixels(1);
        return at != QPoint(0, 0) && at != chart::kNoPoint && at.x() > -margin && at.y() > -margin &&
               at.x() < canvas_.Width() + margin && at.y() < canvas_.Height() + margin;
    }

    Position PlaceFigure(const AisTargetRecord& target, Motion motion, TargetFigure& figure) const {
        const double age = Seconds(moment_ - ais_.gaMmsiIndex[target.slot].lastHeard).count();
        if (!(ais_.gbPredictVessels || ais_.gbAisPredicting) || age < kPredictAfterSeconds ||
            motion.speed <= kPredictAboveKnots) {
            return target.Where();
        }
        const Position predicted = SailedOn(target.Where(), motion, age);
        const QPoint at = chart::LonLatToXY(p, predicted);
        if (at == chart::kNoPoint) return predicted;
        if (common::ScreenBearing(figure.at, at).distance > kShortestLineBack) figure.reportedAt = figure.at;
        figure.at = at;
        return predicted;
    }

    bool PassesFilter(const AisTargetRecord& target, double knots) const {
        return ais_.gbAisShowAll ||
               (target.distance < ais_.gnAisFilterRadius && (!hideStationary_ || knots > kStationarySpeed));
    }

    void Handle(AisTargetRecord& target, QPoint reportedAt) {
        const Motion motion = target.KnownMotion();
        TargetFigure figure{.at = reportedAt, .reportedAt = {}};
        target.approach =
            ClosestApproach(p.navigation.Boat(), OwnMotion(p), PlaceFigure(target, motion, figure), motion);
        const AlarmLimits limits = LimitsFor(ais_, motion.speed);
        AlarmState state = p.shell.gbSarMode ? AlarmState::Clear : Evaluate(target.approach, limits);
        figure.danger = state == AlarmState::Danger;

        const bool selected = target.slot == ais_.gnSelectedAisTarget;
        if (state == AlarmState::Clear && !selected && !ais_.gbAisPredicting && !PassesFilter(target, motion.speed))
            return;
        if (ais_.gbAisSoundAlarm && !ais_.gbAisPredicting && ActOnAlarm(ais_, target, state, p.clock.Now())) {
            const int radius = std::max(scale_.Pixels(limits.metres / common::kMetresPerNm), kSmallestLimitCircle);
            chart::DrawCircle(canvas_, figure.at, radius, kLimitPen);
            ++alarms_;
        }

        DrawTargetSymbol(canvas_, scale_, target, figure);
        const bool hovered = p.mouse.gbOverAisTarget && p.mouse.gnHoverMmsi == target.mmsi;
        if (hovered || (ais_.gbAisShowNames && (selected || motion.speed > kLabelAboveKnots)))
            DrawLabels(target, figure, state);
        if (hovered) ShowHoverBox(p, target);
        if (selected) chart::DrawCircle(canvas_, figure.at, kSelectionRadius, {colours::kBlack, 2});
        if (state != AlarmState::Clear) chart::DrawCircle(canvas_, figure.at, kStateRingRadius, {RingColour(state), 2});
    }

    // On the left when the vector would run through them, and there far enough out to leave the symbol free.
    void DrawLabels(const AisTargetRecord& target, const TargetFigure& figure, AlarmState state) {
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
        if (state != AlarmState::Near && state != AlarmState::Danger) return;
        const QString approach = "CPA: " + DistanceStringAIS(p, target.approach.metres / common::kMetresPerNm, false) +
                                 "/ " + MinSecString(p, target.approach.minutes, true);
        chart::DrawHaloText(canvas_, approach, corner + kApproachLine, figure.Ink(), LabelFont(kDetailSize));
    }

    Program& p;
    State& ais_;
    Canvas& canvas_;
    LabelCache& labels_ = p.Local<LabelCache>();
    ViewScale scale_;
    Stamp moment_;
    bool hideStationary_;
    int alarms_ = 0;
};

// False when nothing is drawn.
bool DrawTargetsAt(Program& p, Stamp moment) {
    State& ais = p.ais;
    if (!ais.gbShowAisGraphics || !ais.InputOn()) {
        CloseAisAlarm(p);
        return false;
    }
    if (p.mouse.gaPointerMoved[chart::kChartView]) return false;
    const auto numberIn = [&p](ControlId box) { return text::LeadingNumber(p.ui[box].Text()); };
    ais.gnTcpaMoving = float(numberIn(ctl::MovingTcpaLimit));
    ais.gnTcpaStationary = float(numberIn(ctl::StationaryTcpaLimit));
    ais.gnAisFilterRadius = numberIn(ctl::AisFilterRadius);
    ais.gbAisActive = true;
    chart::BoatToXY(p);

    const int alarms = Pass(p, moment).Run();
    if (alarms > 0) PlayAlarmSound(p);
    ShowAisAlarm(p, alarms);
    return true;
}

}  // namespace

ViewScale ChartScale(const Program& p) {
    return {p.chart.gaPixelsPerMile[chart::kChartView], text::RoundToInt(p.chart.gaViewRotation[chart::kChartView]),
            p.chart.gnVectorMinutes};
}

Approach AisCPA(Program& p, Position position, Motion motion) {
    chart::BoatToXY(p);
    return ClosestApproach(p.navigation.Boat(), OwnMotion(p), position, motion);
}

void DrawAisTargets(Program& p) { DrawTargetsAt(p, p.clock.Now()); }

// The own ship stands at its predicted place only while the picture is drawn, so nothing else can see it there.
void DrawPrediction(Program& p, Stamp moment) {
    const Position start{p.ais.gnPredictionBoatLon, p.ais.gnPredictionBoatLat};
    p.navigation.SetBoat(SailedOn(start, OwnMotion(p), Seconds(moment - p.ais.gnAisPredictionStart).count()));
    if (DrawTargetsAt(p, moment)) {
        DrawPredictedOwnShip(chart::ChartCanvas(p), ChartScale(p), chart::BoatToXY(p), chart::LonLatToXY(p, start),
                             OwnMotion(p));
    }
    p.navigation.SetBoat(start);
}

void DrawApproach(Program& p, const AisTargetRecord& target) {
    const ViewScale scale = ChartScale(p);
    const auto run = [&](Motion motion) {
        return scale.Offset(motion.course,
                            scale.Pixels(motion.speed * target.approach.minutes / common::kMinutesPerHour));
    };
    const QPoint own = chart::BoatToXY(p);
    const QPoint other = chart::LonLatToXY(p, target.Where());
    if (own == chart::kNoPoint || other == chart::kNoPoint) return;
    const QPoint ownThen = own + run(OwnMotion(p));
    const QPoint otherThen = other + run(target.KnownMotion());
    chart::DrawLine(p, ownThen, own, {p.shell.gaLineStyles[shell::kCourseLine].colour, kOwnRunWidth});
    chart::DrawLine(p, otherThen, other, {colours::kRed, 1, LineStyle::Dot});
    chart::DrawLine(p, otherThen, ownThen, {colours::kBlack, 1, LineStyle::Dot});
    for (const QPoint at : {ownThen, otherThen}) {
        chart::DrawLabelBox(p, " ", at - kHalfSquare, at + kHalfSquare, {.frame = {}, .fill = colours::kMagenta});
    }
}

}  // namespace zarvo::ais
