// The exports that show and scroll a panoramic photo.
#include "engine/content/pictures/panoramic_photo.h"
#include "engine/core/exports/frame.h"

using namespace zarvo::engine;

int klDrawPhoto(klCanvas* canvas, const char* name, int x, int y, int width, int height) {
    constexpr int kNotShown = -1;
    const int result = WithMap([&](ChartMap& map) -> int {
        const bool shown =
            canvas && map.Photo().Open(Root().Store<PictureCache>(), *canvas, TextIn(name), {x, y, width, height});
        return shown ? KL_OK : kNotShown;
    });
    return result < kNotShown ? KL_EXCEPTION : result;
}

int klScrollPhoto(klCanvas* canvas, int direction) {
    return WithMap([&](ChartMap& map) {
        if (canvas) map.Photo().Scroll(Root().Store<PictureCache>(), *canvas, direction);
        return KL_OK;
    });
}
