#include "engine/core/chart/cartridge_map.h"

#include <algorithm>
#include <cmath>

#include "engine/core/chart_engine.h"
#include "engine/core/errors.h"
#include "engine/core/files/chart_paths.h"

namespace zarvo::engine {
namespace {

constexpr std::size_t kMaxOpenCharts = 40;
/// Opening a card, and making room for a view, keep one place free.
constexpr std::size_t kUsualOpenCharts = kMaxOpenCharts - 1;

int LevelOf(float scale) {
    constexpr double kOverLn2 = 1.4426950420544162;
    return kZoomIndexOfRangeOne - static_cast<int>(std::log(scale) * -kOverLn2);
}

}  // namespace

int CCartridgeMap::Open(const std::string& folder) {
    // A second card starts with the base chart alone up to this count; views open the others as they need them.
    const std::size_t earlierCount = records_.size();
    records_.clear();
    Close();
    DestroyViews();
    ForgetContent();

    if (const int result = RegisterChart(NativePath(Engine().baseChartPath)); result != kOpened) return result;
    for (const std::string& path : ListChartFiles(folder)) RegisterChart(path);

    if (const int result = OpenBaseChart(); result != kOpened) return result;
    for (std::size_t i = earlierCount; i < records_.size() && entries_.size() < kUsualOpenCharts; ++i)
        OpenChart(records_[i]);
    return kOpened;
}

void CCartridgeMap::Close() {
    CloseCharts();
    entries_.clear();
    for (CartridgeChartRecord& record : records_) record.open = false;
}

int CCartridgeMap::RegisterChart(const std::string& path) {
    if (const int result = AddChart(path); result != kOpened) return result;
    CartridgeChartRecord& record = records_.emplace_back();
    record.path = path;
    record.cells = OpenCharts().back()[MainFile]->cells;
    for (const MapDirectoryEntry& cell : record.cells) {
        const Box& all = record.bounds;
        record.bounds = {std::min(all.x0, cell.bounds.x0), std::min(all.y0, cell.bounds.y0),
                         std::max(all.x1, cell.bounds.x1), std::max(all.y1, cell.bounds.y1)};
        record.maximumLevel = std::max(record.maximumLevel, cell.maximumLevel);
        record.minimumLevel = std::min(record.minimumLevel, cell.minimumLevel);
    }
    CloseCharts();
    return kOpened;
}

int CCartridgeMap::OpenBaseChart() {
    CartridgeChartRecord& base = records_.front();
    if (const int result = AddChart(base.path); result != kOpened) return result;
    ParseChartHeader();
    base.open = true;
    return kOpened;
}

bool CCartridgeMap::OpenChart(CartridgeChartRecord& record) {
    if (entries_.size() >= kMaxOpenCharts || AddChart(record.path) != kOpened) return false;
    ParseChartHeader();
    record.open = true;
    OpenCompanions();
    return true;
}

void CCartridgeMap::ParseChartHeader() {
    const ChartFile& file = *OpenCharts().back()[MainFile];
    CartridgeChartEntry& entry = entries_.emplace_back();
    if (ReadChartHeader(*file.data, entry.header) != status::kOk) return;
    for (int note = 0; note < kNoteCount; ++note) file.texts.LookUpText(entry.header.notes[note], entry.notes[note]);
    // What cannot be read stays empty: a flaw in a header does not keep the chart from being shown.
    try {
        ReadInformation(entry.header, file.texts, entry.information);
    } catch (const CPelagrimException&) {
    }
    try {
        entry.extents = ConvertExtents(entry.header.extents);
    } catch (const CPelagrimException&) {
    }
}

bool CCartridgeMap::SelectCharts(MercatorPoint point, float scale) {
    if (records_.empty()) return false;
    const int level = LevelOf(scale);
    std::vector<CartridgeChartRecord*> open, toOpen;
    for (CartridgeChartRecord& record : records_) {
        const bool needed = &record == &records_.front() ||
                            (level < records_.front().minimumLevel && record.minimumLevel <= level &&
                             level <= record.maximumLevel && BoxOutcode(point.x, point.y, record.bounds) == Inside);
        if (needed) (record.open ? open : toOpen).push_back(&record);
    }

    const std::size_t room = kUsualOpenCharts - std::min(entries_.size(), kUsualOpenCharts);
    if (open.size() + toOpen.size() > kMaxOpenCharts) toOpen.resize(std::min(toOpen.size(), room));
    bool changed = toOpen.size() > room || entries_.empty();
    if (changed) {
        Close();
        OpenBaseChart();
        toOpen.insert(toOpen.end(), open.rbegin(), open.rend());
    }
    for (CartridgeChartRecord* record : toOpen) changed |= OpenChart(*record);
    lacksChart_ = std::ranges::any_of(toOpen, [](const CartridgeChartRecord* record) { return !record->open; });
    return changed;
}

std::vector<MapDirectoryEntry> CCartridgeMap::AllCells() const {
    std::vector<MapDirectoryEntry> cells;
    for (const CartridgeChartRecord& record : records_)
        cells.insert(cells.end(), record.cells.begin(), record.cells.end());
    return cells;
}

const CCartridgeMap::CartridgeChartEntry* CCartridgeMap::Entry(int chart) const {
    return chart >= 0 && chart < static_cast<int>(entries_.size()) ? &entries_[chart] : nullptr;
}

std::optional<ChartHeaderRecord> CCartridgeMap::GetHeader(Query, int chart) const {
    return Entry(chart) ? std::optional(Entry(chart)->header) : std::nullopt;
}

std::optional<std::string> CCartridgeMap::GetNote(int index, int chart) const {
    CheckNoteIndex(index);
    return Entry(chart) ? std::optional(Entry(chart)->notes[index]) : std::nullopt;
}

std::optional<ChartInformation> CCartridgeMap::GetChartInformation(int chart) const {
    return Entry(chart) ? std::optional(Entry(chart)->information) : std::nullopt;
}

std::optional<ChartExtents> CCartridgeMap::GetExtents(int chart) const {
    return Entry(chart) ? std::optional(Entry(chart)->extents) : std::nullopt;
}

}  // namespace zarvo::engine
