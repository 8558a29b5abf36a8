// A chart card, or its copy: a folder of charts over the base chart. Every chart is registered with its header and
// its cells; as many as there is room for are open, and the others are opened when a view comes to them.
//
// The base chart is open twice, as chart 0 (its main file only) and as chart 1.
#pragma once

#include "engine/core/chart/chart_map.h"

namespace zarvo::engine {

class CartridgeMap : public ChartMap {
public:
    using ChartMap::ChartMap;

    /// Takes the folder. A chart that cannot be opened is passed over; a base chart that cannot gives its result.
    int Open(const std::string& folder) override;
    /// Closes the charts; the views stay.
    void Close() override;
    bool SelectCharts(MercatorPoint point, float scale) override;
    bool LacksChart(bool coarseStandsIn) const override { return lacksChart_ || (coarseStandsIn && hasBadChart_); }
    std::vector<MapDirectoryEntry> AllCells() const override;

    std::optional<std::string> GetNote(int index, int chart) const override;
    std::optional<ChartInformation> GetChartInformation(int chart) const override;
    std::optional<ChartExtents> GetExtents(int chart) const override;

private:
    /// The answers of one open chart, kept from the time of its opening.
    struct CartridgeChartEntry {
        ChartHeaderRecord header;
        std::array<std::string, kNoteCount> notes;
        ChartInformation information;
        ChartExtents extents;
    };
    struct CartridgeChartRecord {
        std::string path;
        std::vector<MapDirectoryEntry> cells;
        bool open = false;
    };

    std::optional<ChartHeaderRecord> GetHeader(Query query, int chart) const override;
    int RegisterChart(const std::string& path);
    int OpenBaseChart();
    bool OpenChart(CartridgeChartRecord& record);
    void ParseChartHeader();
    /// The charts that show a place at a level: the base chart, then those with a cell that lies closest round it.
    std::vector<CartridgeChartRecord*> FindCharts(MercatorPoint place, int level);
    const CartridgeChartEntry* Entry(int chart) const;

    std::vector<CartridgeChartEntry> entries_;   ///< One for each open chart.
    std::vector<CartridgeChartRecord> records_;  ///< The base chart first.
    bool lacksChart_ = false, hasBadChart_ = false;
};

}  // namespace zarvo::engine
