#include "engine/content/pictures/panoramic_photo.h"

#include "engine/content/pictures/picture_files.h"
#include "engine/core/files/chart_paths.h"
#include "engine/core/files/data_file.h"

namespace zarvo::engine {

void PanoramicPhoto::SetFolder(const std::string& chartFolder) { imageFolder_ = PathInFolder(chartFolder, "Image"); }

bool PanoramicPhoto::Open(PictureCache& cache, Canvas& canvas, std::string_view name, QRect view) {
    for (const char* extension : {".jpg", ".jp2", ".g1"}) {
        const std::string path = PathInFolder(imageFolder_, std::string(name) + extension);
        if (!DataFile::Open(path)) continue;
        path_ = path;
        view.setWidth(static_cast<int>((view.width() + std::int64_t{7}) / 8 * 8));
        if (!Show(cache, canvas, view, {})) return false;
        view_ = view;
        scroll_ = {};
        return true;
    }
    return false;
}

bool PanoramicPhoto::Scroll(PictureCache& cache, Canvas& canvas, int direction) {
    constexpr std::int64_t kStep = 20;
    const auto back = [](int& at) { at = static_cast<int>(std::max<std::int64_t>(at - kStep, 0)); };
    const auto on = [](int& at, std::int64_t last) { at = static_cast<int>(std::min(at + kStep, last)); };
    switch (direction) {
        case Left: back(scroll_.rx()); break;
        case Right: on(scroll_.rx(), picture_.width - view_.width()); break;
        case Up: back(scroll_.ry()); break;
        case Down: on(scroll_.ry(), picture_.height - view_.height()); break;
        default: return false;
    }
    return Show(cache, canvas, view_, scroll_);
}

bool PanoramicPhoto::Show(PictureCache& cache, Canvas& canvas, QRect view, QPoint scroll) {
    PictureInfo info;
    if (GetPictureInfo(path_, info) != kPictureOk) return false;
    picture_ = info.size;
    PictureBitmap shown;
    if (!InitPictureBitmap(shown, {view.width(), view.height()}) ||
        DrawPictureFile(cache, path_, shown, {scroll.x(), scroll.y(), shown.width, shown.height}, shown.Whole()) !=
            kPictureOk) {
        return false;
    }
    const QImage rgb(shown.pixels.data(), shown.width, shown.height, qsizetype{kRgbBytes} * shown.width,
                     QImage::Format_RGB888);
    canvas.DrawImage(view.topLeft(), rgb.convertToFormat(QImage::Format_RGB32));
    return true;
}

}  // namespace zarvo::engine
