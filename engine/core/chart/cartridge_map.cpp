#include "engine/core/chart/cartridge_map.h"

#include <algorithm>
#include <cmath>
#include <iterator>
#include <span>

#include "engine/core/chart_engine.h"
#include "engine/core/errors.h"
#include "engine/core/files/chart_paths.h"

namespace zarvo::engine {
namespace {

/// Each keeps up to six files open.
constexpr std::size_t kMostOpenCharts = 39;
/// The base chart, which is open twice, counts once here.
constexpr std::size_t kMostNeededCharts = kMostOpenCharts - 1;

/// From the middle of a cell, on the longer axis; nothing for a place outside it.
std::optional<std::int32_t> DistanceFromMiddle(const Box& cell, MercatorPoint place) {
    if (BoxOutcode(place.x, place.y, cell) != Inside) return std::nullopt;
    const std::int32_t east = WrapMercatorX(place.x - cell.x0), width = WrapMercatorX(cell.x1 - cell.x0);
    return std::max(std::abs(east - width / 2), std::abs(place.y - (cell.y0 + cell.y1) / 2));
}

int LevelOf(float scale) {
    constexpr double kOverLn2 = 1.4426950420544162;
    return kZoomIndexOfRangeOne - static_cast<int>(std::log(scale) * -kOverLn2);
}

}  // namespace

int CartridgeMap::Open(const std::string& folder) {
    records_.clear();
    Close();
    DestroyViews();
    ForgetContent();

    if (const int result = RegisterChart(NativePath(Engine().baseChartPath)); result != kOpened) return result;
    hasBadChart_ = false;
    for (const std::string& path : ListChartFiles(folder))
        if (RegisterChart(path) != kOpened) hasBadChart_ = true;
    UseContentOf(folder);

    if (const int result = OpenBaseChart(); result != kOpened) return result;
    for (CartridgeChartRecord& record : std::span(records_).first(std::min(records_.size(), kMostNeededCharts)))
        OpenChart(record);
    return kOpened;
}

void CartridgeMap::Close() {
    CloseCharts();
    entries_.clear();
    for (CartridgeChartRecord& record : records_) record.open = false;
}

int CartridgeMap::RegisterChart(const std::string& path) {
    if (const int result = AddChart(path); result != kOpened) return result;
    records_.push_back({path, OpenCharts().back()[MainFile]->cells});
    CloseCharts();
    return kOpened;
}

int CartridgeMap::OpenBaseChart() {
    CartridgeChartRecord& base = records_.front();
    if (const int result = AddChart(base.path); result != kOpened) return result;
    ParseChartHeader();
    base.open = true;
    return kOpened;
}

bool CartridgeMap::OpenChart(CartridgeChartRecord& record) {
    if (AddChart(record.path) != kOpened) return false;
    ParseChartHeader();
    record.open = true;
    OpenCompanions();
    return true;
}

void CartridgeMap::ParseChartHeader() {
    const ChartFile& file = *OpenCharts().back()[MainFile];
    CartridgeChartEntry& entry = entries_.emplace_back();
    if (ReadChartHeader(*file.data, entry.header) != status::kOk) return;
    for (int note = 0; note < kNoteCount; ++note) file.texts.LookUpText(entry.header.notes[note], entry.notes[note]);
    // What cannot be read stays empty: a flaw in a header does not keep the chart from being shown.
    try {
        ReadInformation(entry.header, file.texts, entry.information);
    } catch (const PelagrimException&) {
    }
    try {
        entry.extents = ConvertExtents(entry.header.extents);
    } catch (const PelagrimException&) {
    }
}

std::vector<CartridgeMap::CartridgeChartRecord*> CartridgeMap::FindCharts(MercatorPoint place, int level) {
    std::vector<CartridgeChartRecord*> charts{&records_.front()};
    for (const MapDirectoryEntry& cell : records_.front().cells)
        if (level >= cell.minimumLevel) return charts;

    std::vector<std::pair<std::int32_t, CartridgeChartRecord*>> others;
    for (CartridgeChartRecord& record : std::span(records_).subspan(1)) {
        std::optional<std::int32_t> least;
        for (const MapDirectoryEntry& cell : record.cells) {
            if (!cell.IsUsable() || level < cell.minimumLevel || level > cell.maximumLevel) continue;
            const std::optional<std::int32_t> distance = DistanceFromMiddle(cell.bounds, place);
            if (distance && (!least || *distance < *least)) least = distance;
        }
        if (least) others.emplace_back(*least, &record);
    }
    std::ranges::sort(others);
    others.resize(std::min(others.size(), kMostNeededCharts - 1));
    for (const auto& [distance, record] : others) charts.push_back(record);
    return charts;
}

bool CartridgeMap::SelectCharts(MercatorPoint point, float scale) {
    if (records_.empty()) return false;
    const auto isClosed = [](const CartridgeChartRecord* record) { return !record->open; };
    const std::vector<CartridgeChartRecord*> charts = FindCharts(point, LevelOf(scale));
    // The farther half alone is no reason to open anything, or every move along a crowded coast would.
    const std::span needed = std::span(charts).first(std::min(charts.size(), kMostNeededCharts / 2));
    std::vector<CartridgeChartRecord*> toOpen;
    std::ranges::copy_if(needed, std::back_inserter(toOpen), isClosed);

    bool changed = entries_.empty() || entries_.size() + toOpen.size() > kMostOpenCharts;
    if (changed) {
        Close();
        OpenBaseChart();
        toOpen = charts;
    }
    for (CartridgeChartRecord* record : toOpen) changed |= OpenChart(*record);
    lacksChart_ = std::ranges::any_of(needed, isClosed);
    return changed;
}

std::vector<MapDirectoryEntry> CartridgeMap::AllCells() const {
    std::vector<MapDirectoryEntry> cells;
    for (const CartridgeChartRecord& record : records_)
        cells.insert(cells.end(), record.cells.begin(), record.cells.end());
    return cells;
}

const CartridgeMap::CartridgeChartEntry* CartridgeMap::Entry(int chart) const {
    return chart >= 0 && chart < static_cast<int>(entries_.size()) ? &entries_[chart] : nullptr;
}

std::optional<ChartHeaderRecord> CartridgeMap::GetHeader(Query, int chart) const {
    return Entry(chart) ? std::optional(Entry(chart)->header) : std::nullopt;
}

std::optional<std::string> CartridgeMap::GetNote(int index, int chart) const {
    CheckNoteIndex(index);
    return Entry(chart) ? std::optional(Entry(chart)->notes[index]) : std::nullopt;
}

std::optional<ChartInformation> CartridgeMap::GetChartInformation(int chart) const {
    return Entry(chart) ? std::optional(Entry(chart)->information) : std::nullopt;
}

std::optional<ChartExtents> CartridgeMap::GetExtents(int chart) const {
    return Entry(chart) ? std::optional(Entry(chart)->extents) : std::nullopt;
}

}  // namespace zarvo::engine
