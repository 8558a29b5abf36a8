/*
 * Puts together a chart by name: the world chart, or a coastal one from the folder of that name. A
 * coastal chart grows in steps that depend on each other: cells and land come first, then the
 * seabed shaped by that land, then the drawn coast, and after it the marks and texts, most of
 * which share one Lettering. The world's coast and names go into both kinds.
 */
#include "chartmaker/shipped/shipped.h"

#include "chartmaker/shipped/coast.h"
#include "chartmaker/shipped/content.h"
#include "chartmaker/shipped/draughtsman.h"
#include "chartmaker/shipped/illustrations.h"

namespace zarvo::chartmaker {
namespace {

constexpr Zoom kWorldZoom{kWorldStep - 2, kLastZoom};
constexpr Zoom kLadderZoom{0, kSeaStep};
constexpr char kNotice[] = "Demonstration chart - not for navigation";
constexpr int kLowestAstronomicalTide = 23, kMeanHighWaterSprings = 17;

// The first member serves both as the name to ask for and as the folder's name, so the two must
// match.
std::vector<Waters> AllWaters() {
    return {
        {"solent", "The Solent", "5G166T32", {{-2.2, 50.3}, {0.3, 51.1}}, {-1.156598, 50.747811}, true},
        {"bergen", "Approaches to Bergen", "BERGEN", {{4.6, 59.9}, {5.8, 60.8}}, {5.2, 60.39}},
        {"gothenburg", "Gothenburg to Lysekil", "GOTEBORG", {{11.2, 57.5}, {12.3, 58.5}}, {11.68, 57.69}},
    };
}

struct World {
    Rings land;
    FeatureList names;
};

// Writes straight to the chart, so Lettering does not know of these names and keeps nothing clear
// of them.
void AddWorldNames(Chart& chart, const World& world) {
    ForEntries(world.names, "name", [&chart](const Entry& entry) {
        chart.AddName(entry.At(), entry.Text(0), {static_cast<int>(entry.Number(0))}, entry.zoom);
    });
}

Header MakeHeader(const std::string& title, const std::string& shortName, std::vector<std::string> notes) {
    return {.name1 = shortName,
            .name2 = "ZARVO",
            .information = {title, "Zarvo", "First edition", "Mercator, WGS 84", "Depths in metres"},
            .notes = std::move(notes),
            .verticalDatum = kMeanHighWaterSprings,
            .soundingDatum = kLowestAstronomicalTide};
}

Chart MakeBaseChart(const World& world) {
    Chart chart("");
    chart.header =
        MakeHeader("The World", "PLANI", {"An overview only. The coasts are from Natural Earth (public domain)."});
    AddCoast(chart, world.land, kWorldZoom);
    AddWorldNames(chart, world);
    return chart;
}

Chart MakeCoastalChart(const std::filesystem::path& folder, const Waters& waters, const World& world) {
    // A chart that stands alone grows out of the base chart and so has the world names already.
    // Its header is replaced on the next line.
    Chart chart = waters.standsAlone ? MakeBaseChart(world) : Chart("");
    chart.header = MakeHeader(waters.title, waters.shortName,
                              {std::string(kNotice) + ". The coasts are real; depths, marks and all else are invented.",
                               "Coasts from GSHHG 2.3.7 (LGPL 3 or later) and Natural Earth (public domain)."});
    // Here the names are still missing, as MakeBaseChart was not called, and the cells that a new
    // Chart brings are dropped.
    if (!waters.standsAlone) {
        chart.cells.clear();
        AddWorldNames(chart, world);
    }
    const std::vector<Cell> ladder = LadderCells(waters.region, waters.centre, kLargestCell);
    // Has to happen before AddNotice, which spreads its texts over the cells that it finds in the
    // chart.
    chart.cells.insert(chart.cells.begin(), ladder.begin(), ladder.end());

    const FeatureList list = ReadFeatureList(folder / "features.txt");
    Rings land = SmoothCoast(ReadCoast(folder / "coast.txt"), waters.region);
    // Islands join the land before the Seabed is made, so that depths are measured from their
    // shores too.
    ForEntries(list, "island", [&](const Entry& entry) {
        Path ring = entry.points;
        ring.push_back(entry.At());
        land = Unite(land, SmoothCoast({ring}, waters.region));
    });
    const Seabed seabed(waters.region, land, list);
    seabed.AddTo(chart, land);
    const Rings coast = Inset(land, waters.region, world.land);
    AddCoast(chart, coast, kLadderZoom);

    // Holds a reference to the chart. The calls below stand in order of priority: what AddContent
    // and the Draughtsman place goes first, the notice moves aside for it, and the soundings get
    // the rest.
    Lettering lettering(chart, waters.centre);
    AddIllustrations(chart, waters, list, seabed);
    AddContent(chart, waters, folder, seabed, lettering);
    Draughtsman(chart, land, seabed, lettering).Draw(list);
    lettering.AddNotice(kNotice, seabed);
    lettering.AddSoundings(seabed, waters.region);
    // Added after the soundings, so the search for unsurveyed areas in AddSoundings does not meet
    // this one.
    chart.AddUnsurveyed(Subtract(Surroundings(waters.region), coast));
    return chart;
}

}  // namespace

// Reads the world's two files whatever the name, so they must be there even for a coastal chart.
// "world" is tested by itself because AllWaters has no such entry, and an unknown name ends in the
// ChartError.
Chart MakeShippedChart(const std::filesystem::path& sources, const std::string& name) {
    const World world{ReadCoast(sources / "world" / "coast.txt"), ReadFeatureList(sources / "world" / "features.txt")};
    if (name == "world") return MakeBaseChart(world);
    for (const Waters& waters : AllWaters()) {
        if (waters.name == name) return MakeCoastalChart(sources / name, waters, world);
    }
    throw ChartError("there is no chart \"" + name + '"');
}

}  // namespace zarvo::chartmaker
