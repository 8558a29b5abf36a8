// The exports that size, move, ask and draw the view.
#include <algorithm>

#include "engine/core/exports/frame.h"
#include "engine/drawing/chart_outlines.h"
#include "engine/drawing/chart_painter.h"

using namespace zarvo::engine;

namespace {

/// Not-a-number becomes the lower limit.
GeoPosition Clamped(double longitude, double latitude) {
    const auto clamp = [](double value, double limit) { return value >= -limit ? std::min(value, limit) : -limit; };
    return {clamp(latitude, 90), clamp(longitude, 180)};
}

template <class Work>
int WithMove(Work&& move) {
    return WithView([&](ChartView& view) { return move(view) != Move::NotAsked; });
}

}  // namespace

int klSetViewSize(int width, int height) {
    return Guarded([&] {
        Root().screenWidth = width;
        Root().screenHeight = height;
        return WithView([&](ChartView& view) {
            view.SetScreenSize(width, height);
            return KL_OK;
        });
    });
}

int klGetViewSize(int* width, int* height) {
    return WithView([&](ChartView& view) {
        Put(width, view.Width());
        return Put(height, view.Height());
    });
}

int klHasCellInView() {
    return WithView([](ChartView& view) { return view.Record().HasCell(); });
}

int klCentreAtRange(double longitude, double latitude, double range) {
    return WithMove([&](ChartView& view) { return view.CentreAtScale(Clamped(longitude, latitude), range); });
}

int klCentreOnPosition(double longitude, double latitude) {
    return WithMove([&](ChartView& view) { return view.CentreOnPosition(Clamped(longitude, latitude)); });
}

int klCentreOnPixel(int x, int y) {
    return WithMove([&](ChartView& view) { return view.CentreOnPixel({x, y}); });
}

int klCentreOnMercatorPoint(int mercatorX, int mercatorY) {
    return WithMove([&](ChartView& view) { return view.CentreOnPoint({mercatorX, mercatorY}); });
}

int klZoomOut(int step) {
    return WithMove([&](ChartView& view) { return view.ZoomStep(step); });
}

int klPan(int right, int down) {
    return WithMove([&](ChartView& view) { return view.Pan(right, down); });
}

int klZoomToRectangle(const int* rectangle) {
    return WithMove([&](ChartView& view) {
        return rectangle ? view.ZoomRectangle(rectangle[0], rectangle[1], rectangle[2], rectangle[3]) : Move::NotAsked;
    });
}

int klGetZoomIndex(int* zoomIndex) {
    return WithView([&](ChartView& view) { return Put(zoomIndex, view.GetZoomIndex()); });
}

int klGetRange(double* range) {
    return WithView([&](ChartView& view) { return Put(range, view.GetScale()); });
}

int klIsOverZoomed() {
    return WithView([](ChartView& view) { return view.IsOverZoomed(); });
}

int klPixelToPosition(int x, int y, double* longitude, double* latitude) {
    return WithView([&](ChartView& view) {
        const GeoPosition position = view.PixelToPosition({x, y});
        Put(longitude, position.longitude);
        return Put(latitude, position.latitude);
    });
}

int klPositionToPixel(double longitude, double latitude, int* x, int* y) {
    return WithView([&](ChartView& view) {
        const Pixel pixel = view.PositionToPixel(Clamped(longitude, latitude));
        Put(x, pixel.x);
        return Put(y, pixel.y);
    });
}

int klToggleSentences() {
    return WithView([](ChartView& view) {
        view.ToggleFlag();
        return KL_OK;
    });
}

int klDescribesInSentences() {
    return WithView([](ChartView& view) { return view.DescribesInSentences(); });
}

int klSetLanguage(int language) {
    return WithView([&](ChartView& view) {
        view.SetDataLanguage(language);
        return KL_OK;
    });
}

int klDrawView(klCanvas* canvas) {
    return WithView([&](ChartView& view) {
        if (!canvas || !view.Record().HasCell()) return KL_NO_VIEW;
        view.Painter().Draw(*canvas);
        return KL_OK;
    });
}

int klIsDrawIncomplete() {
    return WithView([](ChartView& view) { return view.Painter().IsIncomplete(); });
}

int klDrawCellBoundaries(klCanvas* canvas, int mode) {
    const auto draw = [&](ChartView& view) {
        if (!canvas) return KL_NO_VIEW;
        DrawChartOutlines(*canvas, view, static_cast<Boundaries>(mode));
        return KL_OK;
    };
    return WithView(draw, KL_NO_VIEW, KL_NO_MAP);
}
