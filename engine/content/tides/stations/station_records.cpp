/*
 * Finds an entry's station record and decodes it into the form that predictions use, with units,
 * times and angles converted. The two loaders at the end fetch the record and choose a reader by
 * its class; a reader that meets a reference loads that record too and checks its class, so that
 * one reference cannot lead to another. Fields are taken through a StationFields that moves
 * forward as it reads, so the order of the reads must match the layout of the record.
 */
#include "engine/content/tides/stations/station_records.h"

#include "engine/content/tides/degrees.h"
#include "engine/content/tides/stations/station_fields.h"

#include <cmath>

namespace zarvo::engine::tides {
namespace {

using directory::DirectoryTable;
using directory::StationRecord;

constexpr std::size_t kMaxRecordSize = 1536;
constexpr std::size_t kMaxConstituents = 150;
constexpr std::size_t kValueSize = sizeof(float), kPairSize = 2 * kValueSize;
constexpr float kMetresPerFoot = 0.3048f, kMillimetresPerFoot = 304.8f;

std::optional<StationRecord> FindStation(const DirectoryTable& table, int entryCode, bool current, Category category) {
    const int sectionType = current ? directory::kCurrentStations : directory::kTideStations;
    const std::optional<std::uint32_t> offset = directory::GetEntryService(table, entryCode, sectionType, category);
    if (!offset) return std::nullopt;
    return directory::ReadStationRecord(table, {sectionType, *offset});
}

// Applied to records with a reference, ports and stream tables; a record read for its constituents
// is bounded by kMaxConstituents instead.
void CheckSize(const StationRecord& record) { Require(record.data.size() <= kMaxRecordSize, Fault::RecordTooLong); }

// Stations with constituents.

/// Reads the datum and the pairs of one of the record's tables, which share the rest of it.
void ReadConstituents(StationFields& fields, std::size_t tablesLeft, float scale, ConstituentSet& set) {
    const std::size_t size = fields.Remaining() / tablesLeft;
    // The datum's 4 bytes vanish in the division by 8: two tables left in 88 bytes are 44 each, so
    // 5 pairs.
    const std::size_t count = size / kPairSize;
    Require(count <= kMaxConstituents, Fault::RecordTooLong);
    // The tables must fill the rest of the record exactly; a stray byte is a fault.
    Require(fields.Remaining() == tablesLeft * (kValueSize + count * kPairSize), Fault::OutsideSection);
    set.datum = Truncated<std::int16_t>(fields.Required() * scale);
    for (std::uint16_t row = 0; row < count; ++row) {
        const float amplitude = fields.Required();
        if (amplitude == 0) {
            // The phase is passed over unread, so it may be missing, but the reader stays in step
            // with the pairs. `row` still advances, so the constituents that are kept hold their
            // place in the table.
            fields.Skip(kValueSize);
        } else {
            set.constituents.push_back(
                {ToTurnAngle(fields.Required()), Truncated<std::uint16_t>(amplitude * scale), row});
        }
    }
}

void ReadZone(const DirectoryTable& table, StationFields& fields, ConstituentSet& set) {
    set.zoneOffset = fields.Zone();
    set.timeShift = table.timeOffset - set.zoneOffset;
}

Arcminutes ReadDirection(StationFields& fields, std::size_t offset) {
    // A missing direction counts as 0. Adding a half before the floor rounds to the nearest
    // arcminute: 45.26 degrees is 2715.6, which becomes 2716.
    return static_cast<Arcminutes>(std::floor(WrapDegrees(fields.SkipTo(offset).Optional().value_or(0)) * 60 + 0.5));
}

StationRecord ConstantsOf(const DirectoryTable& table, const StationRecord& own, int referenceSection) {
    if (!HasReference(own)) return own;
    CheckSize(own);
    StationRecord reference = directory::ReadStationRecord(table, {referenceSection, own.reference.offset});
    // A reference must hold constituents itself, so a subordinate station cannot lean on another
    // one.
    Require(ClassOf(reference) == format::kConstants, Fault::WrongReference);
    return reference;
}

HarmonicTideStation LoadHarmonicTideStation(const DirectoryTable& table, const StationRecord& own) {
    const StationRecord source = ConstantsOf(table, own, directory::kTideStations);
    // The unit comes from the record with the constituents, and the same scale is used for a
    // subordinate station's offsets.
    const float scale = IsInFeet(source) ? kMillimetresPerFoot : 1000;
    HarmonicTideStation station;
    StationFields constants(source);
    ReadZone(table, constants, station.constants);
    ReadConstituents(constants.SkipTo(format::kMeanLevel), 1, scale, station.constants);
    if (!HasReference(own)) return station;

    StationFields fields(own);
    TideCorrections& corrections = station.corrections.emplace();
    corrections.timeShift = table.timeOffset - fields.Zone();
    // Braces evaluate left to right, so time, ratio and offset are read in record order; the
    // arguments of a function call would not promise that.
    corrections.high = {fields.Duration(), fields.Optional(), fields.Optional(scale)};
    corrections.low = {fields.Duration(), fields.Optional(), fields.Optional(scale)};
    return station;
}

CurrentCorrections LoadCurrentCorrections(const DirectoryTable& table, const StationRecord& own) {
    StationFields fields(own);
    CurrentCorrections corrections;
    corrections.timeShift = table.timeOffset - fields.Zone();
    corrections.slackBeforeFlood = fields.Duration();
    corrections.flood.time = fields.Duration();
    corrections.slackBeforeEbb = fields.Duration();
    corrections.ebb.time = fields.Duration();
    corrections.flood.ratio = fields.Optional();
    corrections.ebb.ratio = fields.Optional();
    // No offsets are read for currents; left empty, they would keep IsComplete false for good.
    corrections.flood.offset = corrections.ebb.offset = 0.0f;
    if (fields.Remaining() > 0)
        corrections.directions = {ReadDirection(fields, format::kSubordinateFloodDirection),
                                  ReadDirection(fields, format::kSubordinateEbbDirection)};
    return corrections;
}

HarmonicCurrentStation LoadHarmonicCurrentStation(const DirectoryTable& table, const StationRecord& own) {
    // The reference names its section here, while tides look among the tide stations whatever it
    // says.
    const StationRecord source = ConstantsOf(table, own, own.reference.sectionType);
    HarmonicCurrentStation station;
    station.components = static_cast<Components>(source.typeWord & format::kComponentBits);
    CurrentSet& first = station.constants;
    first.squared = (source.typeWord & format::kUnitBits) == format::kSquared;
    const float scale = first.squared ? 100 : 1000;

    StationFields fields(source);
    ReadZone(table, fields, first);
    first.directions = {ReadDirection(fields, format::kFloodDirection), ReadDirection(fields, format::kEbbDirection)};
    // Copied while it has a zone and a time shift but no constituents yet: a later copy would hold
    // the first table too, and ReadConstituents would append the second to it.
    ConstituentSet second = first;
    if (station.components == Components::One) {
        ReadConstituents(fields, 1, scale, first);
    } else {
        // The first call takes half of what is left, and the second then treats the remainder as a
        // single table.
        ReadConstituents(fields, 2, scale, first);
        ReadConstituents(fields, 1, scale, second);
        const Arcminutes axis = station.components == Components::NorthAndEast ? 0 : first.directions.flood;
        station.pair = {first, std::move(second), axis, first.directions};
    }
    if (HasReference(own)) station.corrections = LoadCurrentCorrections(table, own);
    return station;
}

// Standard and secondary ports.

Monthly ReadValues(StationFields& fields, std::size_t count, Given whenMissing = std::nullopt) {
    Monthly monthly;
    for (std::size_t i = 0; i < count; ++i) {
        const Given value = fields.Optional();
        monthly.values.push_back(value ? value : whenMissing);
    }
    return monthly;
}

Levels ReadLevels(StationFields& fields, const StationRecord& standard) {
    Levels levels;
    for (Given& level : levels) level = fields.Optional(IsInFeet(standard) ? kMetresPerFoot : 1);
    return levels;
}

StandardPort LoadStandardPort(const DirectoryTable& table, const StationRecord& record) {
    const bool counted = ClassOf(record) == format::kCountedPort;
    Require(counted || ClassOf(record) == format::kStandardPort, Fault::WrongReference);
    CheckSize(record);
    StationFields fields(record);
    // A counted port puts a byte with the number of values before each group; a plain one has a
    // single value. A count of 0 still yields one entry, so Monthly::In and the mean level find
    // one to look at.
    const auto group = [&](std::size_t most, Given whenMissing = std::nullopt) {
        const std::size_t count = counted ? static_cast<std::size_t>(fields.Byte()) : 1;
        Require(count <= most, Fault::OutsideSection);
        Monthly values = ReadValues(fields, count, whenMissing);
        if (count == 0) values.values = {whenMissing};
        return values;
    };

    StandardPort port;
    port.zone = fields.Zone();
    port.timeShift = table.timeOffset - port.zone;
    port.levels = ReadLevels(fields.SkipTo(format::kLevels), record);
    port.meanLevel = group(format::kMeanLevelsByDay).values;
    for (std::size_t term = 0; term < kMainTermCount; ++term) {
        // Without values, the terms from kQuadratic on become 0 and are left out of the curve; an
        // earlier term without an amplitude stays empty and is `Fault::NoData` once the port is
        // used.
        const Given whenMissing = term >= kQuadratic ? Given(0) : std::nullopt;
        port.phases[term] = group(format::kMonths, whenMissing);
        port.amplitudes[term] = group(format::kMonths, whenMissing);
    }
    if (counted && fields.Remaining() > 0) port.seasonalChange = group(format::kMonths);
    // Without a count to go by, the length tells: more than one leftover value means a full set of
    // months, and too few for that is a fault. Otherwise the change stays 0.
    if (!counted && fields.Remaining() > kValueSize) port.seasonalChange = ReadValues(fields, format::kMonths);
    return port;
}

DifferencePort LoadDifferencePort(const DirectoryTable& table, const StationRecord& own) {
    // A difference record without a reference ends in `Fault::WrongReference`, because
    // LoadStandardPort refuses its class.
    if (!HasReference(own)) return {LoadStandardPort(table, own), std::nullopt};
    CheckSize(own);
    const StationRecord standard =
        directory::ReadStationRecord(table, {directory::kTideStations, own.reference.offset});
    DifferencePort port{LoadStandardPort(table, standard), SecondaryDifferences{}};
    SecondaryDifferences& secondary = *port.secondary;
    secondary.varyWithTimeOfDay = (own.typeWord & format::kVariesWithTimeOfDay) != 0;
    StationFields fields(own);
    fields.SkipTo(format::kTimeDifferences);
    for (TimeDifference* difference : {&secondary.highWater, &secondary.lowWater}) {
        *difference = {fields.Duration(), fields.Duration(), fields.Duration(), fields.Duration()};
    }
    // The secondary port's height differences are scaled by the standard port's unit; its own unit
    // bits are not consulted.
    secondary.heights = ReadLevels(fields, standard);
    if (fields.Remaining() > 0) secondary.seasonalChange = ReadValues(fields, format::kMonths);
    return port;
}

StreamTable LoadStreamTable(const DirectoryTable& table, const StationRecord& own) {
    // The streams' header must be there, though nothing in it is used.
    directory::ReadKeyedBlock(table, format::kStreamsKey);
    CheckSize(own);
    StreamTable stream;
    StationFields fields(own);
    stream.timeBase = fields.SkipTo(format::kZone).Int16();
    fields.SkipTo(format::kStreamRows);
    for (StreamTable::Row& row : stream.rows) {
        // A row is 13 bytes: one skipped, the direction in two, the spring rate in four, two
        // skipped, the neap rate in four. The braces keep that order.
        row = {static_cast<float>(fields.Skip(1).Int16()), fields.Required(), fields.Skip(2).Required()};
        // One negative direction rejects the whole table, as a missing rate does.
        Require(row.direction >= 0, Fault::NoData);
    }
    Require(HasReference(own), Fault::NoData);
    stream.port = LoadStandardPort(table, directory::ReadStationRecord(table, own.reference));
    return stream;
}

StationRecord RequireStation(const DirectoryTable& table, int entryCode, bool current) {
    std::optional<StationRecord> record =
        FindStation(table, entryCode, current, current ? Category::CurrentStation : Category::TideStation);
    Require(record.has_value(), Fault::NoData);
    return std::move(*record);
}

}  // namespace

TideStation LoadTideStation(const DirectoryTable& table, int entryCode) {
    const StationRecord record = RequireStation(table, entryCode, false);
    switch (ClassOf(record)) {
        case format::kConstants:
        case format::kSubordinate: return LoadHarmonicTideStation(table, record);
        case format::kDifferences:
        case format::kStandardPort:
        case format::kCountedPort: return LoadDifferencePort(table, record);
        default: throw ContentError(Fault::UnknownStationClass);
    }
}

CurrentStation LoadCurrentStation(const DirectoryTable& table, int entryCode) {
    const StationRecord record = RequireStation(table, entryCode, true);
    switch (ClassOf(record)) {
        case format::kConstants:
        case format::kSubordinate: return LoadHarmonicCurrentStation(table, record);
        // The same class means a stream table here, though for tides it means a secondary port.
        case format::kDifferences: return LoadStreamTable(table, record);
        default: throw ContentError(Fault::UnknownStationClass);
    }
}

bool OpenStationService(const DirectoryTable& table, int entryCode, bool current) {
    // A record that fails to be read counts as none. Neither its class nor its reference is
    // checked here, so true does not promise that loading will succeed.
    return Attempt([&] { return FindStation(table, entryCode, current, Category::All).has_value(); }).value_or(false);
}

}  // namespace zarvo::engine::tides
