/*
 * Lays out square cells in Mercator metres so that each has the ground size of its step. SideAt
 * finds the side for a latitude, CellAt builds the cell with its zoom range, and Centres spreads
 * cells over a region in one direction. StepCells combines these into rows and columns, and
 * LadderCells joins three steps. The world's cells are fixed instead of computed.
 */
#include "chartmaker/writer/cells.h"

#include <algorithm>
#include <cmath>

namespace zarvo::chartmaker {
namespace {

/// A cell that would reach past the projection's northern or southern end is moved back inside.
std::int32_t SouthEdge(std::int32_t centreY, std::int32_t side) {
    // The clamp needs a side of at most 2 * kMaxY, which the search in SideAt guarantees.
    return std::clamp(centreY - side / 2, -kMaxY, kMaxY - side);
}

/// The smallest side whose ground size is not below that of the step and the number of units.
std::int32_t SideAt(std::int32_t centreY, Step step, int size) {
    // A harbour cell of the usual size, step 3, wants 2 * 8 = 16 nautical miles; one of 8192 units
    // wants 8.
    const double wanted = std::ldexp(engine::kTwoNauticalMiles, step) * size / kUsualCell;
    std::int32_t low = 1, high = 2 * kMaxY;
    while (low < high) {
        const std::int32_t side = low + (high - low) / 2;
        const double y0 = SouthEdge(centreY, side);
        // Measured along the meridian. Mercator stretches with latitude, so the same ground size
        // needs a longer side further from the equator.
        const double ground = (Unproject({0, y0 + side}).lat - Unproject({0, y0}).lat) * engine::kMetresPerDegree;
        if (ground >= wanted) {
            high = side;
        } else {
            low = side + 1;
        }
    }
    // If even the full height falls short of the wanted size, the result is 2 * kMaxY.
    return low;
}

std::int32_t WrapX(std::int32_t x) { return x > kMaxX ? x - 2 * kMaxX : x < -kMaxX ? x + 2 * kMaxX : x; }

Cell CellAt(Point centre, Step step, int size) {
    const std::int32_t side = SideAt(centre.y, step, size);
    // Both edges are wrapped separately, which leaves x1 below x0 when the cell crosses the date
    // line.
    const std::int32_t x0 = centre.x - side / 2, y0 = SouthEdge(centre.y, side);
    Cell cell{.box = {WrapX(x0), y0, WrapX(x0 + side), y0 + side}, .size = size, .minZoom = step - 2, .maxZoom = step};
    if (step == kHarbourStep) cell.minZoom = 0;
    return cell;
}

/// Centres half a cell apart, the given one first, so that all of low to high is within a quarter cell of one.
template <class SideOf>
std::vector<std::int32_t> Centres(std::int32_t centre, std::int32_t low, std::int32_t high, SideOf sideOf) {
    std::vector<std::int32_t> centres{centre};
    // With a side of 400 and `high` at 450, a centre at 0 is followed by 200 and 400; the last
    // reaches 500. Each step uses the side at the centre it leaves.
    for (std::int32_t at = centre; at + sideOf(at) / 4 < high;) centres.push_back(at += sideOf(at) / 2);
    for (std::int32_t at = centre; at - sideOf(at) / 4 > low;) centres.push_back(at -= sideOf(at) / 2);
    return centres;
}

}  // namespace

std::vector<Cell> WorldCells() {
    constexpr std::int32_t kSide = 23'083'167;
    std::vector<Cell> cells;
    for (const std::int32_t x0 : {-11'541'583, 8'496'717, -3'044'867, -kMaxX}) {
        for (const std::int32_t y0 : {kMaxY - kSide, -kMaxY}) {
            cells.push_back({.box = {x0, y0, WrapX(x0 + kSide), y0 + kSide},
                             .maxLevel = kLastZoom,
                             .minLevel = 10,
                             .minZoom = kWorldStep - 2,
                             .maxZoom = kLastZoom});
        }
    }
    return cells;
}

Cell CellAround(LonLat centre, Step step) { return CellAt(ToMercator(centre), step, kUsualCell); }

std::vector<Cell> StepCells(const Region& region, LonLat centre, Step step, int size) {
    const Point low = ToMercator(region.southWest), high = ToMercator(region.northEast), middle = ToMercator(centre);
    std::vector<Cell> cells;
    const auto sideAt = [=](std::int32_t y) { return SideAt(y, step, size); };
    // Rows come first because the side depends on y; all cells of a row then share it.
    for (const std::int32_t y : Centres(middle.y, low.y, high.y, sideAt)) {
        const std::int32_t side = sideAt(y);
        for (const std::int32_t x : Centres(middle.x, low.x, high.x, [side](auto) { return side; })) {
            cells.push_back(CellAt({x, y}, step, size));
        }
    }
    return cells;
}

std::vector<Cell> LadderCells(const Region& region, LonLat centre, int size) {
    std::vector<Cell> cells;
    for (const Step step : {kHarbourStep, kCoastStep, kSeaStep}) {
        const std::vector<Cell> ofStep = StepCells(region, centre, step, size);
        cells.insert(cells.end(), ofStep.begin(), ofStep.end());
    }
    return cells;
}

std::vector<Cell> LadderCells(const Region& region) {
    const LonLat a = region.southWest, b = region.northEast;
    // The middle is taken in degrees, so it lies off the Mercator middle of a region that isn't
    // symmetrical about the equator.
    return LadderCells(region, {(a.lon + b.lon) / 2, (a.lat + b.lat) / 2});
}

}  // namespace zarvo::chartmaker
