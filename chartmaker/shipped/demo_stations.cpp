/*
 * Turns the words of tide and current entries into encoded stations and adds them to a directory.
 * The first word chooses the form, and a Values reader hands out the following words in order, so
 * the sequence of reads in each branch is the format of that entry. Several reads stand inside
 * braces, where C++ evaluates from left to right; in ordinary function arguments their order would
 * be open. An unknown form ends in a ChartError.
 */
#include "chartmaker/shipped/demo_stations.h"

#include <cctype>
#include <cmath>
#include <numbers>

namespace zarvo::chartmaker {
namespace {

constexpr double kTurn = 2 * std::numbers::pi;
constexpr double kTidalPeriod = 12.42;  // hours

/// The words of an entry after its first, one after the other.
class Values {
public:
    explicit Values(const Entry& entry) : entry_(entry) {}

    double Next() { return entry_.Number(next_++); }
    Levels Four() { return {Next(), Next(), Next(), Next()}; }
    Wave NextWave() { return {Next(), Next()}; }
    // Reads a leading number, then waves of a name and two numbers for as long as the next word
    // starts with a letter. A number ends the set, so a second set can follow directly, as its own
    // leading number shows where it begins.
    Harmonics NextHarmonics() {
        Harmonics harmonics{Next(), {}};
        while (next_ < entry_.words.size() && std::isalpha(static_cast<unsigned char>(entry_.Word(next_)[0]))) {
            const std::string& name = entry_.Word(next_++);
            harmonics.waves[name] = NextWave();
        }
        return harmonics;
    }

private:
    const Entry& entry_;
    std::size_t next_ = 1;
};

StandardPort ReadStandardPort(Values& in, bool counted) {
    StandardPort port{in.Four(), {in.Next()}, {}};
    // The number of terms is fixed by the type, so the entry must supply two numbers for each.
    for (Wave& term : port.terms) term = in.NextWave();
    if (!counted) return port;
    // A little higher at springs, two days after the moon, and in the autumn.
    const double mean = port.meanLevel[0];
    port.meanLevel = {2, mean};
    // Day 0 gets mean + 0.07 and day 7 the plain mean, so the list ends up with ten values: 2, the
    // mean and these eight.
    for (int day = 0; day <= 7; ++day) port.meanLevel.push_back(mean + 0.01 * (7 - day));
    port.seasonalChange = {0.04, 0, -0.04, -0.06, -0.06, -0.04, -0.02, 0, 0.02, 0.06, 0.08, 0.06};
    return port;
}

Station ReadTide(const Entry& entry) {
    constexpr double kSixHours = 360;
    const std::string& form = entry.Word(0);
    Values in(entry);
    if (form == "metres" || form == "feet") return EncodeStation(TideConstants{in.NextHarmonics(), 0, form == "feet"});
    if (form == "standard" || form == "counted") return EncodeStation(ReadStandardPort(in, form == "counted"));
    if (form == "subordinate") {
        return EncodeStation(
            SubordinateTide{entry.Text(1), {in.Next(), in.Next(), in.Next()}, {in.Next(), in.Next(), in.Next()}});
    }
    if (form != "secondary") throw ChartError("unknown form of tide");
    // The fixed 0 and 360 are minutes, six hours apart. The entry supplies only the value that
    // follows each of them, and four levels at the end.
    return EncodeStation(SecondaryPort{
        entry.Text(1), {0, in.Next(), kSixHours, in.Next()}, {0, in.Next(), kSixHours, in.Next()}, in.Four()});
}

StreamTable MakeStreamTable(const std::string& port, double flood, double ebb, double springRate, double floodHour) {
    StreamTable table{port, {}};
    double hour = -6;
    for (StreamTable::Row& row : table.rows) {
        // One cosine wave, rounded to tenths, with its top at `floodHour`. With a spring rate of 2
        // and flood hour 0, hour -6 gives -2.0 and hour 0 gives 2.0.
        const double rate = std::round(10 * springRate * std::cos(kTurn * (hour++ - floodHour) / kTidalPeriod)) / 10;
        // The sign only chooses the direction, with 0 counted as flood. The second rate is half
        // the first, so a row for -2.0 holds the ebb direction, 2.0 and 1.0.
        row = {static_cast<int>(rate < 0 ? ebb : flood), std::abs(rate), std::abs(rate) / 2};
    }
    return table;
}

Station ReadCurrent(const Entry& entry) {
    const std::map<std::string, CurrentConstants::Form> forms = {{"plain", CurrentConstants::Plain},
                                                                 {"squared", CurrentConstants::Squared},
                                                                 {"north-east", CurrentConstants::NorthAndEast},
                                                                 {"along-across", CurrentConstants::AlongAndAcross}};
    const std::string& form = entry.Word(0);
    Values in(entry);
    const double flood = in.Next();
    const double ebb = in.Next();
    if (form == "subordinate")
        return EncodeStation(SubordinateCurrent{entry.Text(1), in.Four(), in.Next(), in.Next(), flood, ebb});
    if (form == "table") {
        // Read into a variable first, because the order of two reads among the arguments of one
        // call isn't fixed.
        const double rate = in.Next();
        return EncodeStation(MakeStreamTable(entry.Text(1), flood, ebb, rate, in.Next()));
    }
    if (!forms.contains(form)) throw ChartError("unknown form of current");
    CurrentConstants current{flood, ebb, in.NextHarmonics(), forms.at(form)};
    // Forms with two components have a second set of harmonics. The comparison relies on them
    // standing after the others in the enum.
    if (current.form >= CurrentConstants::NorthAndEast) current.second = in.NextHarmonics();
    return EncodeStation(current);
}

}  // namespace

void AddStations(Directory& directory, const FeatureList& list, int level) {
    // The station is read before this runs, so an entry that can't be read throws without leaving
    // a half-filled place in the directory.
    const auto add = [&](const Entry& entry, PlaceKind kind, Station station) {
        Place& place = directory.Add(entry.Text(0), kind, entry.At());
        place.level = level;
        place.station = std::move(station);
    };
    ForEntries(list, "tide", [&](const Entry& entry) { add(entry, PlaceKind::TideStation, ReadTide(entry)); });
    ForEntries(list, "current", [&](const Entry& entry) { add(entry, PlaceKind::CurrentStation, ReadCurrent(entry)); });
}

}  // namespace zarvo::chartmaker
