#include "program/model/ais/collision.h"

#include <QPointF>
#include <algorithm>
#include <cmath>

#include "platform/core/text.h"
#include "program/model/common/arithmetic.h"
#include "program/model/common/distance_text.h"

namespace zarvo::ais {
namespace {

constexpr double kLeastRelativeSpeed = 0.001;  // knots
constexpr float kLeastMovingSpeed = 0.3F;
constexpr double kPredictAfterSeconds = 3;
constexpr float kPredictAboveKnots = 0.9F;
constexpr double kAcknowledgementSeconds = 300;

// East and north, in knots.
QPointF Velocity(Motion motion) {
    const double angle = motion.course * common::kDegreesToRadians;
    return QPointF(std::sin(angle), std::cos(angle)) * motion.speed;
}

double Length(QPointF vector) { return std::sqrt(QPointF::dotProduct(vector, vector)); }

void Rearm(AisTargetRecord& target) {
    target.alarmSilenced = false;
    target.alarmTime = {};
}

}  // namespace

Position SailedOn(Position from, Motion motion, double seconds) {
    return common::DestinationPoint(from, motion.course, seconds * motion.speed / common::kSecondsPerHour);
}

std::optional<Position> PredictedPlace(const AisTargetRecord& target, Stamp moment) {
    const Motion motion = target.KnownMotion();
    const double age = Seconds(moment - target.positionTime).count();
    if (age < kPredictAfterSeconds || motion.speed <= kPredictAboveKnots) return std::nullopt;
    return SailedOn(target.Where(), motion, age);
}

Position PlaceNow(const State& ais, const AisTargetRecord& target, Stamp now) {
    return (ais.predictVessels ? PredictedPlace(target, now) : std::nullopt).value_or(target.Where());
}

Approach ClosestApproach(Position own, Motion ownMotion, Position target, Motion targetMotion) {
    const double east = std::remainder(ToDegrees(target.lon) - ToDegrees(own.lon), common::kFullCircle);
    const double north = ToDegrees(target.lat) - ToDegrees(own.lat);
    const QPointF offset =
        QPointF(east * std::cos(ToDegrees(own.lat) * common::kDegreesToRadians), north) * common::kMinutesPerDegree;
    const QPointF velocity = Velocity(targetMotion) - Velocity(ownMotion);
    const double speed = Length(velocity);
    const double hours = speed < kLeastRelativeSpeed ? 0 : -QPointF::dotProduct(offset, velocity) / (speed * speed);
    return {float(hours * common::kMinutesPerHour),
            text::RoundToInt(Length(offset + velocity * hours) * common::kMetresPerNm)};
}

AlarmLimits LimitsFor(const State& ais, double knots) {
    if (float(knots) < kLeastMovingSpeed) return {ais.stationaryCpaMetres, ais.stationaryTcpaMinutes};
    return {ais.movingCpaMetres, ais.movingTcpaMinutes};
}

AlarmState Evaluate(Approach approach, AlarmLimits limits) {
    if (approach.minutes <= 0 || approach.metres >= limits.metres) return AlarmState::Clear;
    return approach.minutes < limits.minutes ? AlarmState::Danger : AlarmState::Near;
}

bool ActOnAlarm(State& ais, AisTargetRecord& target, Stamp now) {
    if (target.alarmState == AlarmState::Danger) {
        target.alarmTime = now;
        return !target.alarmSilenced;
    }
    if (!target.alarmSilenced) return false;
    target.alarmState = AlarmState::Silenced;
    if (Seconds(now - target.alarmTime).count() > kAcknowledgementSeconds) {
        Rearm(target);
        CountSilencedAlarms(ais);
    }
    return false;
}

void SilenceAlarms(State& ais) {
    for (AisTargetRecord& target : ais.targets) {
        if (target.alarmState == AlarmState::Danger) target.alarmSilenced = true;
    }
    CountSilencedAlarms(ais);
}

void ResetAlarms(State& ais) {
    std::ranges::for_each(ais.targets, Rearm);
    CountSilencedAlarms(ais);
}

void CountSilencedAlarms(State& ais) {
    ais.silencedCount = int(std::ranges::count(ais.targets, true, &AisTargetRecord::alarmSilenced));
}

}  // namespace zarvo::ais
