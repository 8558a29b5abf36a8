#include "program/instruments/bearings/texts.h"

#include "platform/core/text.h"
#include "program/model/common/angle_text.h"
#include "program/model/common/arithmetic.h"
#include "program/model/common/count_text.h"
#include "program/model/common/units.h"

namespace zarvo::instruments {
namespace {

constexpr int kHour = common::kMinutesPerHour, kDay = common::kMinutesPerDay;

TextPair Filled(const TextPair& pattern, const QString& first, const QString& second) {
    return {pattern.norwegian.arg(first, second), pattern.english.arg(first, second)};
}

}  // namespace

QString BothWaysText(int bearing, double distance, const QString& suffix) {
    return common::DegreesText(bearing) +
           (distance < kLongestTwoWayBearing ? " - " + common::DegreesText(common::Reciprocal(bearing)) : "") + suffix;
}

QString LineOfPositionText(int bearing, const QString& suffix) {
    return common::ThreeDigits(bearing) + " - " + common::DegreesText(common::Reciprocal(bearing)) + suffix;
}

TextPair TimeToGoText(int minutes, double speed, bool withSpeed) {
    if (minutes < 0) return {};
    const QString knots = withSpeed ? text::Fixed(speed, 1) + " kt" : "";
    if (minutes < kHour)
        return TextPair{"  " + QString::number(minutes), " " + common::Counted(minutes, "minute")} +
               (withSpeed ? TextPair{" min. med ", " at "} : TextPair{" minutter", ""}) + knots;
    if (minutes < kDay)
        return Filled(withSpeed ? TextPair{"%1:%2 min. med ", "%1:%2 min. at "} : TextPair{"%1:%2 min", "%1 hr %2 min"},
                      QString::number(minutes / kHour), QString::asprintf("%02d", minutes % kHour)) +
               knots;
    const int hours =
        std::min(minutes % kDay / kHour + (minutes % kHour > kHour / 2 ? 1 : 0), common::kHoursPerDay - 1);
    return Filled(withSpeed ? TextPair{"%1 dag %2 timer - ", hours == 1 ? "%1 day %2 hour - " : "%1 day %2 hours - "}
                            : TextPair{"%1 d: %2 timer", "%1 day %2 hr"},
                  QString::number(minutes / kDay), QString::number(hours)) +
           knots;
}

}  // namespace zarvo::instruments
