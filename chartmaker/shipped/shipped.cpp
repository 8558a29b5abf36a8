#include "chartmaker/shipped/shipped.h"

#include "chartmaker/shipped/coast.h"

namespace zarvo::chartmaker {
namespace {

constexpr Zoom kWorldZoom{kWorldStep - 2, 15};
constexpr Zoom kLadderZoom{0, kSeaStep};

std::vector<Waters> AllWaters() {
    return {
        {"solent", "The Solent", "5G166T32", {{-2.2, 50.3}, {0.3, 51.1}}, {-1.156598, 50.747811}, true},
        {"bergen", "Approaches to Bergen", "BERGEN", {{4.6, 59.9}, {5.8, 60.8}}, {5.2, 60.39}},
        {"gothenburg", "Gothenburg to Lysekil", "GOTEBORG", {{11.2, 57.5}, {12.3, 58.5}}, {11.68, 57.69}},
    };
}

void AddWorld(Chart& chart, const Rings& world) { AddCoast(chart, world, kWorldZoom); }

Chart MakeCoastalChart(const std::filesystem::path& sources, const Waters& waters, const Rings& world) {
    const std::filesystem::path folder = sources / waters.name;
    Chart chart(waters.title, waters.region);
    chart.header.name1 = waters.shortName;
    chart.cells = LadderCells(waters.region, waters.centre);
    AddCoast(chart, Inset(ReadCoast(folder / "coast.txt"), waters.region, world), kLadderZoom);
    if (waters.standsAlone) {
        for (const Cell& cell : WorldCells()) chart.cells.push_back(cell);
        AddWorld(chart, world);
    }
    AddContent(chart, waters, folder);
    return chart;
}

}  // namespace

Chart MakeShippedChart(const std::filesystem::path& sources, const std::string& name) {
    const Rings world = ReadCoast(sources / "world" / "coast.txt");
    for (const Waters& waters : AllWaters()) {
        if (waters.name == name) return MakeCoastalChart(sources, waters, world);
    }
    if (name != "world") throw ChartError("there is no chart \"" + name + '"');
    Chart chart("The World");
    chart.header.name1 = "PLANI";
    AddWorld(chart, world);
    return chart;
}

}  // namespace zarvo::chartmaker
