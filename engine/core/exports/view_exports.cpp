// The exports that size, move, ask and draw the view.
#include <algorithm>

#include "engine/core/exports/frame.h"
#include "engine/drawing/chart_outlines.h"
#include "engine/drawing/chart_painter.h"

using namespace zarvo::engine;

namespace {

/// Not-a-number becomes the lower limit.
CGeoPosition Clamped(double longitude, double latitude) {
    const auto clamp = [](double value, double limit) { return value >= -limit ? std::min(value, limit) : -limit; };
    return {clamp(latitude, 90), clamp(longitude, 180)};
}

template <class Work>
int WithMove(Work&& move) {
    return WithView([&](CChartView& view) { return move(view) != Move::NotAsked; });
}

}  // namespace

int kl2300(int width, int height) {
    return Guarded([&] {
        Root().screenWidth = width;
        Root().screenHeight = height;
        return WithView([&](CChartView& view) {
            view.SetScreenSize(width, height);
            return KL_OK;
        });
    });
}

int kl2309(int* width, int* height) {
    return WithView([&](CChartView& view) {
        Put(width, view.Width());
        return Put(height, view.Height());
    });
}

int kl2308() {
    return WithView([](CChartView& view) { return view.Record().HasCell(); });
}

int kl2343(double longitude, double latitude, double range) {
    return WithMove([&](CChartView& view) { return view.CentreAtScale(Clamped(longitude, latitude), range); });
}

int kl2342(double longitude, double latitude) {
    return WithMove([&](CChartView& view) { return view.CentreOnPosition(Clamped(longitude, latitude)); });
}

int kl2339(int x, int y) {
    return WithMove([&](CChartView& view) { return view.CentreOnPixel({x, y}); });
}

int kl2353(int mercatorX, int mercatorY) {
    return WithMove([&](CChartView& view) { return view.CentreOnPoint({mercatorX, mercatorY}); });
}

int kl2301(int step) {
    return WithMove([&](CChartView& view) { return view.ZoomStep(step); });
}

int kl2304(int right, int down) {
    return WithMove([&](CChartView& view) { return view.Pan(right, down); });
}

int kl2305(const int* rectangle) {
    return WithMove([&](CChartView& view) {
        return rectangle ? view.ZoomRectangle(rectangle[0], rectangle[1], rectangle[2], rectangle[3]) : Move::NotAsked;
    });
}

int kl2306(int* zoomIndex) {
    return WithView([&](CChartView& view) { return Put(zoomIndex, view.GetZoomIndex()); });
}

int kl2307(double* range) {
    return WithView([&](CChartView& view) { return Put(range, view.GetScale()); });
}

int kl2341() {
    return WithView([](CChartView& view) { return view.IsOverZoomed(); });
}

int kl2310(int x, int y, double* longitude, double* latitude) {
    return WithView([&](CChartView& view) {
        const CGeoPosition position = view.PixelToPosition({x, y});
        Put(longitude, position.longitude);
        return Put(latitude, position.latitude);
    });
}

int kl2340(double longitude, double latitude, int* x, int* y) {
    return WithView([&](CChartView& view) {
        const Pixel pixel = view.PositionToPixel(Clamped(longitude, latitude));
        Put(x, pixel.x);
        return Put(y, pixel.y);
    });
}

int kl2405() {
    return WithView([](CChartView& view) {
        view.ToggleFlag();
        return KL_OK;
    });
}

int kl2406() {
    return WithView([](CChartView& view) { return view.DescribesInSentences(); });
}

int kl2407(int language) {
    return WithView([&](CChartView& view) {
        view.SetDataLanguage(language);
        return KL_OK;
    });
}

int kl2303(klCanvas* canvas) {
    return WithView([&](CChartView& view) {
        if (!canvas || !view.Record().HasCell()) return KL_NO_VIEW;
        view.Painter().Draw(*canvas);
        return KL_OK;
    });
}

int klIsDrawIncomplete() {
    return WithView([](CChartView& view) { return view.Painter().IsIncomplete(); });
}

int kl2345(klCanvas* canvas, int mode) {
    const auto draw = [&](CChartView& view) {
        if (!canvas) return KL_NO_VIEW;
        DrawChartOutlines(*canvas, view, static_cast<Boundaries>(mode));
        return KL_OK;
    };
    return WithView(draw, KL_NO_VIEW, KL_NO_MAP);
}
