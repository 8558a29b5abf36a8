// Draws a view: a fixed sequence of passes over the layers of its cells, on a surface that is then copied to the
// caller's canvas. The surface and the other buffers are kept from one draw to the next.
#pragma once

#include <vector>

#include "engine/content/pictures/raster_tiles.h"
#include "engine/core/view/layer_walk.h"
#include "engine/drawing/raster/polygon_mask.h"

namespace zarvo::engine {

class ChartView;
struct Scene;

class ChartPainter {
public:
    explicit ChartPainter(ChartView& view);

    /// A warning gives up its layer. An error ends the draw, and is shown when it is fatal; the target then gets what
    /// was drawn, provided that the areas were complete.
    void Draw(Canvas& target);
    /// The last draw lacks something, or comes from a file that can no longer be read in full.
    bool IsIncomplete() const { return incomplete_; }

private:
    template <class Work>
    void DrawOrGiveUp(const LayerRecord& layer, Work draw);
    /// The sum for the files in view.
    unsigned FailedReads() const;
    void CheckFiles();
    void DrawPasses(bool& areasDrawn);
    /// Silver where the cell ends, as for a chart that can't be drawn: white would pass for deep water.
    void CoverPastCell(const Scene& scene);
    void UseFile(Scene& scene, FileKind kind);
    void DrawAreas(Scene& scene);
    void DrawAreasAndPictures(Scene& scene);
    void DrawPictures(Scene& scene);
    void DrawDredgedOutlines(Scene& scene);
    void DrawLines(Scene& scene);
    void DrawPoints(Scene& scene, FileKind kind);
    /// Where the turn and the magnification put the corners of the view.
    std::array<QPoint, 4> ChartCorners() const;
    /// Of a turned chart at its own size only the turned rectangle: no features were read for the rest.
    void CopyTo(Canvas& target);

    ChartView& view_;
    DrawSurface surface_;
    PolygonMask mask_;
    std::vector<LayerRecord> layers_;  ///< Of the file being drawn.
    RasterTiles tiles_;
    int tilesPlacement_ = -1;  ///< The view's placement when the tiles were last drawn.
    bool incomplete_ = false;
};

}  // namespace zarvo::engine
