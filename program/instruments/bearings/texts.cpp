#include "program/instruments/bearings/texts.h"

#include "platform/core/text.h"
#include "program/model/common/angle_text.h"
#include "program/model/common/arithmetic.h"
#include "program/model/common/units.h"

namespace zarvo::instruments {
namespace {

constexpr int kHour = common::kMinutesPerHour, kDay = common::kMinutesPerDay;

}  // namespace

QString BothWaysText(int bearing, double distance, const QString& suffix) {
    return common::DegreesText(bearing) +
           (distance < kLongestTwoWayBearing ? " - " + common::DegreesText(common::Reciprocal(bearing)) : "") + suffix;
}

QString LineOfPositionText(int bearing, const QString& suffix) {
    return common::ThreeDigits(bearing) + " - " + common::DegreesText(common::Reciprocal(bearing)) + suffix;
}

QString TimeToGoText(int minutes, double speed, bool withSpeed) {
    if (minutes < 0) return {};
    const QString knots = withSpeed ? text::Fixed(speed, 1) + " kt" : "";
    if (minutes == 1) return (withSpeed ? tr(" 1 minute at ") : tr(" 1 minute")) + knots;
    if (minutes < kHour) return (withSpeed ? tr(" %1 minutes at ") : tr(" %1 minutes")).arg(minutes) + knots;
    if (minutes < kDay)
        return (withSpeed ? tr("%1:%2 min. at ") : tr("%1 hr %2 min"))
                   .arg(QString::number(minutes / kHour), QString::asprintf("%02d", minutes % kHour)) +
               knots;
    const int hours =
        std::min(minutes % kDay / kHour + (minutes % kHour > kHour / 2 ? 1 : 0), common::kHoursPerDay - 1);
    return (!withSpeed   ? tr("%1 day %2 hr")
            : hours == 1 ? tr("%1 day %2 hour - ")
                         : tr("%1 day %2 hours - "))
               .arg(QString::number(minutes / kDay), QString::number(hours)) +
           knots;
}

}  // namespace zarvo::instruments
