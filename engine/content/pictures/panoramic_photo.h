// The photo that a chart map shows: a part of it, unscaled, that can be scrolled. Where it ends the view is black.
#pragma once

#include <string_view>

#include "engine/content/pictures/picture_cache.h"
#include "platform/core/canvas.h"

namespace zarvo::engine {

class PanoramicPhoto {
public:
    enum Direction { Left = 1, Right = 2, Up = 3, Down = 4 };

    /// The photos lie in its folder "Image".
    void SetFolder(const std::string& chartFolder);
    /// Shows the top left of NAME.jpg, else .jp2, else .g1. The view's width is rounded up to a multiple of 8.
    bool Open(PictureCache& cache, Canvas& canvas, std::string_view name, QRect view);
    bool Scroll(PictureCache& cache, Canvas& canvas, int direction);

private:
    bool Show(PictureCache& cache, Canvas& canvas, QRect view, QPoint scroll);

    std::string imageFolder_, path_;
    PictureSize picture_;
    QRect view_;
    QPoint scroll_;
};

}  // namespace zarvo::engine
