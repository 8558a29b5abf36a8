// The cells of a chart. Each is a complete map of a square, at one step of the zoom ladder; a view shows one cell.
#pragma once

#include <vector>

#include "chartmaker/writer/mercator.h"

namespace zarvo::chartmaker {

/// The steps of the ladder. A cell of step m and of the usual size spans 2^(m + 1) nautical miles. It serves the zoom
/// indexes m - 2 to m.
enum Step { kHarbourStep = 3, kCoastStep = 6, kSeaStep = 9, kWorldStep = 12 };

/// Zoom indexes: the last that a feature can store, and the finest that a view shows.
inline constexpr int kLastZoom = 15, kFinestViewZoom = -2;
/// Sizes in native units a side. The largest fill a screen of 3840 x 2160 at every range of their step, wherever in the
/// middle half of one the view is centred.
inline constexpr int kUsualCell = 16384, kLargestCell = 32768;

struct Cell {
    Box box;                ///< Mercator metres; x1 < x0 crosses the date line.
    int size = kUsualCell;  ///< Native units a side: a power of two from 512 to 32,768.
    int maxLevel = 9, minLevel = kFinestViewZoom;
    int minZoom = 0, maxZoom = kLastZoom;  ///< The cell takes the features that show at one of these zoom indexes.

    bool CrossesDateLine() const { return box.x1 < box.x0; }
    double Width() const { return static_cast<double>(box.x1) - box.x0 + (CrossesDateLine() ? 2.0 * kMaxX : 0); }
};

/// The eight cells that show the whole world from range 128 up.
std::vector<Cell> WorldCells();

/// The one cell of a step around a position.
Cell CellAround(LonLat centre, Step step);

/// Cells of one step that overlap by half and cover a region; the first lies around `centre`.
std::vector<Cell> StepCells(const Region& region, LonLat centre, Step step, int size = kUsualCell);

/// The cells of the three steps below the world's, the finest first, around the region's middle or a given centre.
std::vector<Cell> LadderCells(const Region& region);
std::vector<Cell> LadderCells(const Region& region, LonLat centre, int size = kUsualCell);

}  // namespace zarvo::chartmaker
