#include "program/model/ais/collision.h"

#include <QPointF>
#include <algorithm>
#include <cmath>
#include <limits>

#include "platform/core/text.h"
#include "program/model/common/arithmetic.h"
#include "program/model/navigation/watches.h"

namespace zarvo::ais {
namespace {

constexpr double kLeastRelativeSpeed = 0.001;  // knots
constexpr float kLeastMovingSpeed = 0.3F;
constexpr float kFastestSwing = 2;  // of a vessel at anchor
constexpr double kPredictAfterSeconds = 3;
constexpr double kLeastAlarmSeconds = 5;  // a boat that rolls meets the limits only now and then
constexpr double kAcknowledgementSeconds = 300;

// East and north, in knots.
QPointF Velocity(Motion motion) {
    const double angle = motion.course * common::kDegreesToRadians;
    return QPointF(std::sin(angle), std::cos(angle)) * motion.speed;
}

double Length(QPointF vector) { return std::sqrt(QPointF::dotProduct(vector, vector)); }

double Age(Stamp then, Stamp now) { return Seconds(now - then).count(); }

// Metres to its farther end; 0 when AIS tells none, or one that no ship has.
int HullFromAerial(const AisTargetRecord& target) {
    constexpr int kLongest = 400;
    const int metres = std::max(target.toBow, target.toStern);
    return metres > kLongest ? 0 : metres;
}

void Rearm(AisTargetRecord& target) {
    target.alarmSilenced = false;
    target.alarmTime = {};
}

// True when the target calls for the alarm.
bool ActOnAlarm(State& ais, AisTargetRecord& target, Stamp now) {
    if (target.alarmState == AlarmState::Danger) target.alarmTime = now;
    const double calmSeconds = Age(target.alarmTime, now);
    if (calmSeconds < kLeastAlarmSeconds) {
        target.alarmState = AlarmState::Danger;
        return !target.alarmSilenced;
    }
    if (!target.alarmSilenced) return false;
    target.alarmState = AlarmState::Silenced;
    if (calmSeconds > kAcknowledgementSeconds) {
        Rearm(target);
        CountSilencedAlarms(ais);
    }
    return false;
}

bool Judge(State& ais, AisTargetRecord& target, const OwnShip& own, Stamp now) {
    target.alarmState = AlarmState::Clear;
    if (!target.TellsPosition() && target.lastFix && Age(target.lastFix->time, now) > ais.timeoutSeconds)
        target.lastFix.reset();
    if (!target.HasPosition()) return false;
    const Position place = PlaceNow(target, own, now);
    const common::Leg way = common::CourseDistance(own.place, place);
    target.bearing = way.course;
    target.distance = way.distance;
    if (ais.IsOwnShip(target)) return false;

    const Motion motion = target.KnownMotion();
    target.approach = ClosestApproach(own.place, own.MotionBeside(motion), place, motion);
    if (!ais.showOnChart || own.searching) return false;
    target.alarmState = Evaluate(target.approach, LimitsFor(ais, target, own));
    return ais.soundAlarmOn && ActOnAlarm(ais, target, now);
}

// One that only goes on calling comes behind those in danger.
float MinutesLeft(const AisTargetRecord& target) {
    return target.approach.minutes > 0 ? target.approach.minutes : std::numeric_limits<float>::max();
}

}  // namespace

Position SailedOn(Position from, Motion motion, double seconds) {
    return common::DestinationPoint(from, motion.course, seconds * motion.speed / common::kSecondsPerHour);
}

std::optional<Position> PredictedPlace(const AisTargetRecord& target, Stamp moment, float leastKnots) {
    const Motion motion = target.KnownMotion();
    if (!target.lastFix || float(motion.speed) < leastKnots) return std::nullopt;
    const double age = Age(target.lastFix->time, moment);
    if (age < kPredictAfterSeconds) return std::nullopt;
    return SailedOn(target.Where(), motion, age);
}

Position PlaceNow(const AisTargetRecord& target, const OwnShip& own, Stamp now) {
    const float leastKnots = own.liesStill ? kLeastMovingSpeed : kLeastPredictedSpeed;
    return PredictedPlace(target, now, leastKnots).value_or(target.Where());
}

Position DrawnPlace(const State& ais, const AisTargetRecord& target, Stamp now) {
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

OwnShip OwnShipOf(const navigation::State& nav) {
    const navigation::Motion way = nav.MeanWay();
    return {nav.Boat(), {double(way.course), way.speed}, navigation::LiesStill(nav)};
}

Motion OwnShip::MotionBeside(Motion target) const {
    return liesStill && target.speed < kFastestSwing ? Motion{} : motion;
}

AlarmLimits LimitsFor(const State& ais, const AisTargetRecord& target, const OwnShip& own) {
    const float speed = float(target.KnownMotion().speed);
    if (speed >= (own.liesStill ? kFastestSwing : kLeastMovingSpeed))
        return {ais.movingCpaMetres, ais.movingTcpaMinutes};
    if (!own.liesStill) return {ais.stationaryCpaMetres, ais.stationaryTcpaMinutes};
    if (speed < kLeastMovingSpeed) return {};
    const int hull = HullFromAerial(target);
    const double metresPerMinute = speed * common::kMetresPerNm / common::kMinutesPerHour;
    return {ais.stationaryCpaMetres + hull, ais.stationaryTcpaMinutes + float(hull / metresPerMinute)};
}

AlarmState Evaluate(Approach approach, AlarmLimits limits) {
    if (approach.minutes <= 0 || approach.metres >= limits.metres) return AlarmState::Clear;
    return approach.minutes < limits.minutes ? AlarmState::Danger : AlarmState::Near;
}

CollisionAlarm JudgeTargets(State& ais, const OwnShip& own, Stamp now) {
    CollisionAlarm alarm;
    for (AisTargetRecord& target : ais.targets) {
        if (!Judge(ais, target, own, now)) continue;
        ++alarm.vessels;
        if (!alarm.nearest || MinutesLeft(target) < MinutesLeft(*alarm.nearest)) alarm.nearest = &target;
    }
    return alarm;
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
