#include "program/model/shell/codecs.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>

#include "platform/core/paths.h"
#include "platform/core/records.h"
#include "platform/core/text.h"
#include "program/model/common/units.h"

namespace zarvo::shell {
namespace {

constexpr int kGpsSettingsLength = 10;
constexpr int kFixTimeLength = 12;
constexpr int kWidestLine = 50;
constexpr int kLargestWindow = 32767 * kTwipsPerPixel;
constexpr double kMostRuns = 1e8;

constexpr qsizetype Slot(int record) { return qsizetype{record - 1} * kRecordSlot; }

// The records of "OnOff.rek"; those between are written as off.
constexpr std::pair<int, bool OnOffFlags::*> kOnOffRecords[] = {
    {1, &OnOffFlags::twelveHourClock}, {2, &OnOffFlags::soundEffects},      {4, &OnOffFlags::rangeIndicator},
    {7, &OnOffFlags::layerBar},        {8, &OnOffFlags::safetyMargins},     {9, &OnOffFlags::steeringCompass},
    {10, &OnOffFlags::windInMetres},   {12, &OnOffFlags::magneticBearings},
};

// False for not-a-number too.
bool Within(double value, double least, double most) { return value >= least && value <= most; }

bool IsPlausible(Position place) {
    return Within(ToDegrees(place.lon), -common::kFullCircle, common::kFullCircle) &&
           Within(ToDegrees(place.lat), -common::kMostLatitude, common::kMostLatitude);
}

bool IsPlausible(const LastPositionRecord& record) {
    return IsPlausible(Position{record.lon, record.lat}) && Within(record.runCounter, 0, kMostRuns) &&
           record.runCounter == std::floor(record.runCounter) &&
           Within(record.gpsPort, -kUnknownGpsPort, kUnknownGpsPort);
}

}  // namespace

QByteArray EncodeLastPosition(const LastPositionRecord& record) {
    RecordWriter out;
    out.Int32(record.lon).Int32(record.lat).Single(record.runCounter).Int32(record.gpsPort);
    out.FixedText(record.chartCard, kLastNameLength).FixedText(record.route, kLastNameLength);
    out.FixedText(record.track, kLastNameLength).FixedText(record.gpsSettings, kGpsSettingsLength);
    out.Flag(record.disclaimerOff).Flag(record.gpsOnly);
    if (!record.waters.isEmpty() || record.fix) out.FixedText(record.waters, kLastNameLength);
    if (record.fix)
        out.FixedText(record.fix->time, kFixTimeLength).Int32(record.fix->place.lon).Int32(record.fix->place.lat);
    return out.Data();
}

std::optional<LastPositionRecord> DecodeLastPosition(const QByteArray& bytes) {
    RecordReader in(bytes);
    LastPositionRecord record;
    record.lon = in.Int32();
    record.lat = in.Int32();
    if (!in.Ok()) return std::nullopt;
    record.runCounter = in.Single();
    record.gpsPort = in.Int32();
    record.chartCard = in.FixedText(kLastNameLength).trimmed();
    record.route = in.FixedText(kLastNameLength).trimmed();
    record.track = in.FixedText(kLastNameLength).trimmed();
    record.gpsSettings = in.FixedText(kGpsSettingsLength).trimmed();
    record.disclaimerOff = in.Int16() == -1;
    record.gpsOnly = in.Int16() == -1;
    record.waters = in.FixedText(kLastNameLength).trimmed();
    if (!IsPlausible(record)) return std::nullopt;
    const LastPositionRecord::Fix fix{in.FixedText(kFixTimeLength).trimmed(), {in.Int32(), in.Int32()}};
    if (in.Ok() && !fix.time.isEmpty() && IsPlausible(fix.place)) record.fix = fix;
    return record;
}

std::optional<QString> StoredGpsSettings(const LastPositionRecord& record) {
    const QString& stored = record.gpsSettings;
    if (!stored.contains(',')) return std::nullopt;
    // The field is too short for the stop bits of the higher baud rates.
    if (stored.endsWith(',')) return stored + '1';
    return stored.count(',') == 2 ? stored + ",1" : stored;
}

QByteArray EncodeWindowRect(const WindowRectRecord& record) {
    return RecordWriter().Int32(record.left).Int32(record.top).Int32(record.width).Int32(record.height).Data();
}

std::optional<WindowRectRecord> DecodeWindowRect(const QByteArray& bytes) {
    RecordReader in(bytes);
    const WindowRectRecord record{in.Int32(), in.Int32(), in.Int32(), in.Int32()};
    const bool usable = Within(record.left, -kLargestWindow, kLargestWindow) &&
                        Within(record.top, -kLargestWindow, kLargestWindow) &&
                        Within(record.width, 1, kLargestWindow) && Within(record.height, 1, kLargestWindow);
    if (!usable) return std::nullopt;
    return record;
}

QByteArray EncodeAnchor(std::optional<Position> watched) {
    return watched ? RecordWriter().Int32(watched->lon).Int32(watched->lat).Data() : QByteArray();
}

std::optional<Position> DecodeAnchor(const QByteArray& bytes) {
    RecordReader in(bytes);
    const Position place{in.Int32(), in.Int32()};
    if (!in.Ok() || !IsPlausible(place)) return std::nullopt;
    return place;
}

QByteArray EncodePersonToFind(const std::optional<marks::PersonToFind>& person) {
    if (!person) return {};
    RecordWriter out;
    out.Int32(person->place.lon).Int32(person->place.lat).Date(person->seenThere);
    return out.Text(person->route).Data();
}

std::optional<marks::PersonToFind> DecodePersonToFind(const QByteArray& bytes) {
    RecordReader in(bytes);
    marks::PersonToFind person;
    person.place = {in.Int32(), in.Int32()};
    person.seenThere = in.Date();
    person.route = in.Text();
    if (!in.Ok() || !IsPlausible(person.place) || !paths::IsPlainName(person.route)) return std::nullopt;
    return person;
}

QByteArray EncodeLimitSetting(const LimitSettingRecord& record) {
    return RecordWriter().Int32(record.unit).Single(record.limit).Flag(record.warningOn).Data();
}

std::optional<LimitSettingRecord> DecodeLimitSetting(const QByteArray& bytes, float largestLimit) {
    RecordReader in(bytes);
    const int unit = in.Int32();
    const float limit = in.Single();
    if (!in.Ok() || !Within(limit, 0, largestLimit)) return std::nullopt;
    const int flag = in.Int16();
    if (std::abs(flag) > 1) return std::nullopt;
    return LimitSettingRecord{unit, limit, flag != 0};
}

QByteArray EncodeLineStyles(const LineStyles& styles) {
    RecordWriter out;
    for (int line = kHeadingLine; line <= kRouteLine; ++line) {
        const LineStyleRecord& style = styles[line];
        out.PadTo(Slot(line)).Int32(static_cast<int>(SwapRedBlue(style.colour))).Int32(style.width).Flag(style.shown);
    }
    return out.Data();
}

LineStyles DecodeLineStyles(const QByteArray& bytes) {
    LineStyles styles{};
    bool usable = true;
    for (int line = kHeadingLine; line <= kRouteLine; ++line) {
        RecordReader in(bytes, Slot(line));
        styles[line] = {SwapRedBlue(in.Int32()), in.Int32(), in.Int16() == -1};
        usable = usable && Within(styles[line].width, 1, kWidestLine);
    }
    if (usable) return styles;

    LineStyles defaults = kDefaultLineStyles;
    for (const Line kept : {kHeadingLine, kWindArrowLine}) defaults[kept].shown = styles[kept].shown;
    return defaults;
}

QByteArray EncodeOnOffFlags(const OnOffFlags& flags) {
    RecordWriter out;
    for (const auto& [record, member] : kOnOffRecords) out.PadTo(Slot(record)).Flag(flags.*member);
    return out.Data();
}

OnOffFlags DecodeOnOffFlags(const QByteArray& bytes, OnOffFlags defaults) {
    OnOffFlags flags = defaults;
    for (const auto& [record, member] : kOnOffRecords) {
        RecordReader in(bytes, Slot(record));
        const int value = in.Int16();
        if (in.Ok() && std::abs(value) <= 1) flags.*member = value != 0;
    }
    return flags;
}

QByteArray EncodeSettingsText(const QString& text) { return RecordWriter().Text(text).Data(); }

std::optional<QString> DecodeSettingsText(const QByteArray& bytes, const QString& defaults) {
    RecordReader in(bytes);
    const int length = in.Int16();
    if (!in.Ok() || !Within(length, 0, kRecordSlot - in.Offset())) return std::nullopt;

    const QByteArray stored = bytes.mid(in.Offset(), length);
    const auto noise = std::find_if(stored.begin(), stored.end(), [](char c) { return c < ' ' || c > '~'; });
    const QString readable = text::Decode(stored.left(noise - stored.begin()));
    if (readable.isEmpty()) return std::nullopt;
    return readable.size() == length ? readable : readable + defaults.mid(readable.size());
}

}  // namespace zarvo::shell
