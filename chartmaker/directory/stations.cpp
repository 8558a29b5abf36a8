/*
 * Turns plain tide and current values into the byte records of a directory's stations. Each
 * EncodeStation starts a StationWriter with the zone, appends its values in a fixed order, padding
 * to the engine's offsets where the layout has gaps, and returns the bytes with a type word.
 * Derived stations also carry their reference's name, which is not part of the bytes. Input that
 * the layout can't express throws a ChartError.
 */
#include "chartmaker/directory/stations.h"

#include <algorithm>
#include <bit>
#include <cmath>

#include "chartmaker/writer/byte_writer.h"

namespace zarvo::chartmaker {

using namespace stationrecord;

namespace {

/// By row. The engine knows no constituent for the rows without a name.
constexpr std::string_view kConstituents[] = {
    "M2",   "S2",   "K1",     "O1",  "Sa",  "Ssa",  "Mm",   "MSf",    "Mf",      "S1",   "Q1",  "P1",
    "N2",   "nu2",  "K2",     "L2",  "2N2", "mu2",  "T2",   "M4",     "MS4",     "",     "J1",  "M1",
    "M3",   "M6",   "M8",     "OO1", "2Q1", "R2",   "S4",   "S6",     "lambda2", "rho1", "MK3", "2MK3",
    "MN4",  "2SM2", "sigma1", "",    "pi1", "psi1", "phi1", "theta1", "SO1",     "SO3",  "SK3", "MK4",
    "2MN6", "",     "2SM6",   "",    "",    "",     "",     "",       "",        "",     "",    "MSK6"};

// Its methods return StationWriter, not the base class, so that a chain can go on with floats and
// tables.
class StationWriter : public ByteWriter {
public:
    explicit StationWriter(int zone) { U16(0).U16(zone); }

    // The offset must not lie before the end of what is written: the difference is unsigned and
    // would wrap to a huge count.
    StationWriter& PadTo(std::size_t offset) {
        Zeros(offset - bytes.size());
        return *this;
    }
    // Zero is allowed, other magnitudes run from 1e-9 to 1e9. The test is negated so that NaN,
    // which fails every comparison, is refused too.
    StationWriter& Float(Given value) {
        if (value && *value != 0 && !(std::abs(*value) >= 1e-9 && std::abs(*value) <= 1e9)) {
            throw ChartError("a station's value is out of range");
        }
        // All ones is a NaN when read as a float, so no accepted number can be mistaken for a
        // missing value.
        U32(value ? std::bit_cast<std::uint32_t>(static_cast<float>(*value)) : 0xFFFFFFFF);
        return *this;
    }
    // The default type is what lets a braced list be passed, since a template can't deduce one
    // from braces.
    template <class Values = std::initializer_list<Given>>
    StationWriter& Floats(const Values& values) {
        for (const auto& value : values) Float(value);
        return *this;
    }
    // A row's position identifies its constituent, so an absent one still takes a row, with
    // amplitude and phase 0. The names must have passed RowsNeeded, as an unknown one would be
    // left out silently here.
    StationWriter& Table(const Harmonics& harmonics, std::size_t rows) {
        Float(harmonics.mean);
        for (std::size_t row = 0; row < rows; ++row) {
            const auto found = harmonics.waves.find(std::string(kConstituents[row]));
            const Wave wave = found == harmonics.waves.end() ? Wave{} : found->second;
            Floats({wave.amplitude, wave.phase});
        }
        return *this;
    }
};

// The table ends at the last constituent in use: M2 and K1 are rows 0 and 2, which gives 3 rows
// with an empty S2 between them. Without waves it is 0 rows. An empty name is refused explicitly
// because it would match the nameless rows.
std::size_t RowsNeeded(const Harmonics& harmonics) {
    std::size_t rows = 0;
    for (const auto& [name, wave] : harmonics.waves) {
        const auto* found = std::find(std::begin(kConstituents), std::end(kConstituents), name);
        if (name.empty() || found == std::end(kConstituents))
            throw ChartError("there is no constituent \"" + name + '"');
        if (wave.amplitude < 0) throw ChartError("the amplitude of " + name + " is negative");
        rows = std::max(rows, static_cast<std::size_t>(found - kConstituents) + 1);
    }
    return rows;
}

const std::vector<double>& CheckedSeasons(const std::vector<double>& changes) {
    if (!changes.empty() && changes.size() != kMonths) throw ChartError("a seasonal change needs twelve values");
    return changes;
}

}  // namespace

// Levels{} writes four missing values, which keep the place of the levels ahead of the table.
Station EncodeStation(const TideConstants& tide) {
    StationWriter out(tide.zone);
    out.PadTo(kLevels).Floats(Levels{}).Table(tide.harmonics, RowsNeeded(tide.harmonics));
    return {tide.feet ? kFeet : 0, out.bytes};
}

// Both tables get the row count of the longer one. The second set is checked and counted even when
// the form leaves its table out, so it can lengthen the first.
Station EncodeStation(const CurrentConstants& current) {
    const std::size_t rows = std::max(RowsNeeded(current.first), RowsNeeded(current.second));
    StationWriter out(current.zone);
    out.PadTo(kFloodDirection)
        .Float(current.floodDirection)
        .PadTo(kEbbDirection)
        .Float(current.ebbDirection)
        .Table(current.first, rows);
    // This relies on the engine's numbers for the two-table forms being the highest ones.
    if (current.form >= CurrentConstants::NorthAndEast) out.Table(current.second, rows);
    return {current.form, out.bytes};
}

Station EncodeStation(const SubordinateTide& tide) {
    StationWriter out(tide.zone);
    for (const SubordinateTide::Correction& at : {tide.high, tide.low}) out.Floats({at.minutes, at.ratio, at.offset});
    return {kSubordinate, out.bytes, tide.reference};
}

Station EncodeStation(const SubordinateCurrent& current) {
    StationWriter out(current.zone);
    out.Floats(current.minutes).Floats({current.floodRatio, current.ebbRatio});
    out.PadTo(kSubordinateFloodDirection)
        .Float(current.floodDirection)
        .PadTo(kSubordinateEbbDirection)
        .Float(current.ebbDirection);
    return {kSubordinate, out.bytes, current.reference};
}

// Only the counted layout can hold a mean level for each day.
Station EncodeStation(const StandardPort& port) {
    const bool counted = port.meanLevel.size() == kMeanLevelsByDay;
    if (!counted && port.meanLevel.size() != 1) throw ChartError("a mean level needs one value or ten");
    StationWriter out(port.zone);
    // In the counted layout a byte with the number of values precedes each group. An empty group
    // writes nothing, not even a count of 0.
    const auto group = [&](const std::vector<double>& values) {
        if (counted && !values.empty()) out.U8(std::ssize(values));
        out.Floats(values);
    };
    out.PadTo(kLevels).Floats(port.levels);
    group(port.meanLevel);
    // Phase comes before amplitude here, the reverse of the order in Table.
    for (const Wave& term : port.terms) {
        group({term.phase});
        group({term.amplitude});
    }
    group(CheckedSeasons(port.seasonalChange));
    return {counted ? kCountedPort : kStandardPort, out.bytes};
}

Station EncodeStation(const SecondaryPort& port) {
    StationWriter out(0);
    out.PadTo(kTimeDifferences);
    // The flag is set as soon as one pair differs: differences of 10 and 10 minutes leave it
    // clear, 10 and 25 set it.
    bool varies = false;
    for (const SecondaryPort::TimeDifference& at : {port.high, port.low}) {
        out.Floats({at.time1, at.difference1, at.time2, at.difference2});
        varies = varies || at.difference1 != at.difference2;
    }
    out.Floats(port.heightDifferences).Floats(CheckedSeasons(port.seasonalChange));
    return {kDifferences + (varies ? kVariesWithTimeOfDay : 0), out.bytes, port.reference};
}

Station EncodeStation(const StreamTable& stream) {
    StationWriter out(stream.zone * 60);
    out.PadTo(kStreamRows);
    // The 13 rows count from -6 to 6, with high water at 0, so the order of stream.rows decides
    // each row's hour.
    int hour = -6;
    for (const StreamTable::Row& row : stream.rows) {
        out.U8(hour++).U16(row.direction);
        out.Float(row.springRate).U16(0);
        out.Float(row.neapRate);
    }
    return {kDifferences, out.bytes, stream.reference};
}

}  // namespace zarvo::chartmaker
