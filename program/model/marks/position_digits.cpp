#include "program/model/marks/position_digits.h"

#include <algorithm>

#include "platform/core/text.h"
#include "program/model/chart/position_text.h"
#include "program/model/common/units.h"

namespace zarvo::marks {
namespace {

constexpr Micro kFarthestLatitude = 79'500'000;
constexpr Micro kFarthestLongitude = 179'990'000;

// The first box of each pair.
constexpr int kMinuteBoxes[] = {2, 9};
constexpr int kFractionBoxes[] = {4, 11};

constexpr int kLatitudeDegreeDigits = 2, kLongitudeDegreeDigits = 3;
constexpr int kMostTensOfMinutes = 5;
constexpr double kSixtiethsPerHundredth = 0.6;
constexpr int kMicroPerHundredth = 10'000;

Micro DegreesAndMinutes(const QString& text, int degreeDigits) {
    return text::RoundToInt(text::LeadingNumber(text.left(degreeDigits)) * kMicroPerDegree +
                            text::LeadingNumber(text.mid(degreeDigits)) * kMicroPerHundredth / kSixtiethsPerHundredth);
}

// Boxes `first` to `end` - 1, with a point before the last two.
QString Joined(const PositionDigits& digits, int first, int end) {
    QString text;
    for (int box = first; box < end; ++box) text += box == end - 2 ? "." + digits[box] : digits[box];
    return text;
}

bool IsDigit(const QString& text) { return text.size() == 1 && HasOnlyDigits(text); }

}  // namespace

Position PositionTextToMicro(const QString& lonText, const QString& latText, bool east, bool north) {
    const auto withSign = [](Micro value, bool positive) {
        return positive ? value : text::RoundToInt(-double(value));
    };
    return {withSign(DegreesAndMinutes(lonText, kLongitudeDegreeDigits), east),
            withSign(DegreesAndMinutes(latText, kLatitudeDegreeDigits), north)};
}

TypedPosition CheckTypedPosition(const PositionDigits& digits, bool south, bool west) {
    std::vector<int> faulty;
    bool complete = true;
    for (int box = 0; box < kPositionDigits; ++box) {
        complete = complete && !digits[box].isEmpty();
        if (!digits[box].isEmpty() && !IsDigit(digits[box])) faulty.push_back(box);
    }
    if (!faulty.empty()) return {PositionFault::NotDigits, {}, faulty};

    const Position position = PositionTextToMicro(Joined(digits, kLatitudeDigits, kPositionDigits),
                                                  Joined(digits, 0, kLatitudeDigits), !west, !south);
    if (!complete || position == Position{} || std::abs(position.lon) > kFarthestLongitude ||
        std::abs(position.lat) > kFarthestLatitude) {
        if (digits[kLatitudeDigits].toInt() > 1) faulty.push_back(kLatitudeDigits);
        return {PositionFault::NotValid, {}, faulty};
    }

    for (int box : kMinuteBoxes) {
        if (digits[box].toInt() > kMostTensOfMinutes) faulty.insert(faulty.end(), {box, box + 1});
    }
    if (!faulty.empty()) return {PositionFault::Minutes, {}, faulty};
    return {PositionFault::None, position, {}};
}

QString PositionFaultText(PositionFault fault) {
    switch (fault) {
        case PositionFault::NotDigits: return tr("The position must contain numbers only.");
        case PositionFault::Minutes: return tr("There is an error in the Minutes...");
        case PositionFault::NotValid: return tr("This is not a valid position.");
        case PositionFault::None: break;
    }
    return {};
}

PositionDigits DigitsOf(Position position) {
    const auto texts = chart::LatLonText(position, chart::PositionForm::Nmea);
    const auto digitsOf = [](const QString& text, int degreeDigits) {
        const int point = degreeDigits + 2;
        return text.left(point) + text.mid(point + 1, 2);
    };
    const QString all = digitsOf(texts.lat, kLatitudeDegreeDigits) + digitsOf(texts.lon, kLongitudeDegreeDigits);
    PositionDigits digits;
    for (int box = 0; box < kPositionDigits; ++box) digits[box] = all.mid(box, 1);
    return digits;
}

bool HasOnlyDigits(const QString& text) {
    return std::ranges::all_of(text, [](QChar c) { return c >= '0' && c <= '9'; });
}

std::optional<Micro> DecimalDegrees(const QString& whole, const QString& decimals) {
    const QString digits = decimals.mid(decimals.startsWith('.') || decimals.startsWith(',') ? 1 : 0).trimmed();
    if (!HasOnlyDigits(whole + digits)) return std::nullopt;
    return ToMicro(text::LeadingNumber("0" + whole + "." + digits));
}

std::optional<PositionDigits> DigitsFromSeconds(PositionDigits digits) {
    for (int box : kFractionBoxes) {
        const double seconds = text::LeadingNumber(digits[box] + digits[box + 1]);
        if (seconds >= common::kSecondsPerMinute) return std::nullopt;
        const QString hundredths = QString::asprintf("%02d", text::RoundToInt(seconds / kSixtiethsPerHundredth));
        digits[box] = hundredths.mid(0, 1);
        digits[box + 1] = hundredths.mid(1, 1);
    }
    return digits;
}

}  // namespace zarvo::marks
