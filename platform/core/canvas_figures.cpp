// Lines, polygons and ellipses. An outline is gathered as runs of pixels, which are merged before they are painted:
// that is what lets the xor modes undo a figure, and lets its work be bounded by the clip instead of its size.
#include <numbers>
#include <utility>

#include "platform/core/canvas.h"

namespace zarvo {
namespace {

constexpr int kDashPeriod = 24;
constexpr int kHatchPeriod = 8;
constexpr double kFar = 1e9;

// One bit a pixel, lowest first.
std::uint32_t DashBits(LineStyle style) {
    switch (style) {
        case LineStyle::Dash: return 0b000000'111111111111111111;
        case LineStyle::Dot: return 0b000111'000111'000111'000111;
        case LineStyle::DashDot: return 0b000000'111'000000'111111111;
        case LineStyle::DashDotDot: return 0b000'111'000'111'000'111111111;
        default: return ~0U;
    }
}

bool OnHatch(FillStyle style, int x, int y) {
    const bool across = y % kHatchPeriod == 0, down = x % kHatchPeriod == 0;
    const bool rising = (x + y) % kHatchPeriod == 0, falling = (x - y) % kHatchPeriod == 0;
    switch (style) {
        case FillStyle::Horizontal: return across;
        case FillStyle::Vertical: return down;
        case FillStyle::UpDiagonal: return rising;
        case FillStyle::DownDiagonal: return falling;
        case FillStyle::Cross: return across || down;
        default: return rising || falling;
    }
}

int Ceiling(double x) {
    x = std::clamp(x, -kFar, kFar);
    return int(x) + (int(x) < x);
}

// Where the row crosses an edge, if it does; the lower end is excluded.
std::optional<double> Crossing(QPointF a, QPointF b, double y) {
    if ((a.y() <= y) == (b.y() <= y)) return std::nullopt;
    return a.x() + (y - a.y()) * (b.x() - a.x()) / (b.y() - a.y());
}

// Half the width of an ellipse at `dy` from its centre; negative when the row misses it.
double HalfWidth(double radiusX, double radiusY, double dy) {
    if (radiusX <= 0 || std::abs(dy) >= radiusY) return -1;
    return radiusX * std::sqrt(1 - dy * dy / (radiusY * radiusY));
}

struct Interval {
    double low = kFar, high = -kFar;

    void Take(double x) { low = std::min(low, x), high = std::max(high, x); }
    void TakeDisc(QPointF centre, double radius, double y) {
        if (const double half = HalfWidth(radius, radius, y - centre.y()); half >= 0) {
            Take(centre.x() - half);
            Take(centre.x() + half);
        }
    }
};

}  // namespace

inline void Canvas::AddRun(int y, double left, double right) {
    const int from = std::max(Ceiling(left), clip_.left()), to = std::min(Ceiling(right), clip_.right() + 1);
    if (from >= to || y < clip_.top() || y > clip_.bottom()) return;
    if (!runs_.empty() && runs_.back().y == y && from <= runs_.back().right && to >= runs_.back().left)
        runs_.back() = {y, std::min(from, runs_.back().left), std::max(to, runs_.back().right)};
    else
        runs_.push_back({y, from, to});
}

void Canvas::PaintRuns() {
    if (mix != MixMode::Copy) {
        std::ranges::sort(runs_, {}, [](const Run& run) { return std::pair(run.y, run.left); });
        for (std::size_t i = 1; i < runs_.size(); ++i) {
            if (runs_[i].y != runs_[i - 1].y) continue;
            runs_[i].left = std::max(runs_[i].left, runs_[i - 1].right);
            runs_[i].right = std::max(runs_[i].right, runs_[i].left);
        }
    }
    Paint(runs_, pen.colour);
    runs_.clear();
}

void Canvas::AddFill(int y, int left, int right) {
    left = std::max(left, clip_.left());
    right = std::min(right, clip_.right() + 1);
    if (brush.style == FillStyle::None || left >= right) return;
    if (brush.style == FillStyle::Solid) return fill_.push_back({y, left, right});
    for (int x = left; x < right; ++x)
        if (OnHatch(brush.style, x, y)) fill_.push_back({y, x, x + 1});
    PaintFill();  // a large hatched figure is too many runs to gather
}

void Canvas::PaintFill() {
    Paint(fill_, brush.colour);
    fill_.clear();
}

void Canvas::ThinLine(QPoint from, QPoint to, int& dashStep) {
    const double dx = double(to.x()) - from.x(), dy = double(to.y()) - from.y();
    const bool flat = std::abs(dx) >= std::abs(dy);
    const auto steps = std::int64_t(std::abs(flat ? dx : dy));
    if (steps == 0) return;
    // Only the steps whose major coordinate is inside the clip.
    const std::int64_t start = flat ? from.x() : from.y();
    const std::int64_t low = flat ? clip_.left() : clip_.top(), high = flat ? clip_.right() : clip_.bottom();
    const bool forward = (flat ? dx : dy) > 0;
    const std::int64_t first = std::max<std::int64_t>(forward ? low - start : start - high, 0);
    const std::int64_t last = std::min(forward ? high - start : start - low, steps - 1);
    const std::uint32_t dashes = DashBits(pen.style);
    const int firstDash = std::exchange(dashStep, int((dashStep + steps) % kDashPeriod));
    if (first > last) return;
    if (dashes == ~0U && (dx == 0 || dy == 0)) {
        const int least = int(forward ? start + first : start - last), most = int(least + last - first);
        if (flat) return AddRun(from.y(), least, most + 1);
        if (from.x() < clip_.left() || from.x() > clip_.right()) return;
        for (int y = least; y <= most; ++y) runs_.push_back({y, from.x(), from.x() + 1});
        return;
    }
    for (std::int64_t i = first; i <= last; ++i) {
        if (!(dashes >> (firstDash + i) % kDashPeriod & 1)) continue;
        const double x = std::floor(from.x() + dx * double(i) / double(steps) + 0.5);
        AddRun(Ceiling(std::floor(from.y() + dy * double(i) / double(steps) + 0.5)), x, x + 1);
    }
}

void Canvas::WideLine(QPoint from, QPoint to) {
    // An even width has no middle pixel: its extra one lies to the left and above.
    const QPointF offset = pen.width % 2 == 0 ? QPointF(-0.5, -0.5) : QPointF();
    const QPointF a = from + offset, b = to + offset;
    const double radius = pen.width / 2.0, length = std::hypot(b.x() - a.x(), b.y() - a.y());
    if (std::max(a.x(), b.x()) + radius < clip_.left() || std::min(a.x(), b.x()) - radius > clip_.right()) return;
    const QPointF side = length > 0 ? QPointF(a.y() - b.y(), b.x() - a.x()) * (radius / length) : QPointF();
    const int top = std::max(Ceiling(std::min(a.y(), b.y()) - radius), clip_.top());
    const int bottom = std::min(Ceiling(std::max(a.y(), b.y()) + radius), clip_.bottom());
    const QPointF a1 = a + side, b1 = b + side, a2 = a - side, b2 = b - side;
    for (int y = top; y <= bottom; ++y) {
        Interval row;
        if (const auto x = Crossing(a1, b1, y)) row.Take(*x);
        if (const auto x = Crossing(a2, b2, y)) row.Take(*x);
        row.TakeDisc(a, radius, y);
        row.TakeDisc(b, radius, y);
        AddRun(y, row.low, row.high);
    }
}

void Canvas::Outline(std::span<const QPoint> points, bool closed) {
    if (pen.style == LineStyle::None || points.size() < 2) return;
    int dashStep = 0;
    for (std::size_t i = 0; i < points.size() - (closed ? 0 : 1); ++i) {
        const QPoint from = points[i], to = points[(i + 1) % points.size()];
        if (pen.width > 1)
            WideLine(from, to);
        else
            ThinLine(from, to, dashStep);
    }
    PaintRuns();
}

void Canvas::Line(QPoint from, QPoint to) { Outline(std::array{from, to}, false); }
void Canvas::Polyline(std::span<const QPoint> points) { Outline(points, false); }

void Canvas::Polygon(std::span<const QPoint> points) {
    if (brush.style != FillStyle::None && points.size() >= 3) {
        const auto [top, bottom] = std::ranges::minmax(points, {}, [](QPoint point) { return point.y(); });
        for (int y = std::max(top.y(), clip_.top()); y <= std::min(bottom.y(), clip_.bottom()); ++y) {
            crossings_.clear();
            for (std::size_t i = 0; i < points.size(); ++i)
                if (const auto x = Crossing(points[i], points[(i + 1) % points.size()], y)) crossings_.push_back(*x);
            std::ranges::sort(crossings_);
            for (std::size_t i = 0; i + 1 < crossings_.size(); i += 2)
                AddFill(y, Ceiling(crossings_[i]), Ceiling(crossings_[i + 1]));
        }
    }
    PaintFill();
    Outline(points, true);
}

void Canvas::Rectangle(QRect rect) {
    rect = rect.normalized();
    if (rect.isEmpty()) return;
    const QRect inside = (pen.style == LineStyle::None ? rect : rect.adjusted(1, 1, -1, -1));
    if (inside.isValid())
        for (int y = std::max(inside.top(), clip_.top()); y <= std::min(inside.bottom(), clip_.bottom()); ++y)
            AddFill(y, inside.left(), inside.right() + 1);
    PaintFill();
    Outline(std::array{rect.topLeft(), rect.topRight(), rect.bottomRight(), rect.bottomLeft()}, true);
}

void Canvas::Ellipse(QRect bounds) {
    bounds = bounds.normalized();
    const double centreX = (double(bounds.left()) + bounds.right()) / 2,
                 centreY = (double(bounds.top()) + bounds.bottom()) / 2;
    const int width = pen.style == LineStyle::None ? 0 : std::max(pen.width, 1);
    const double grow = width > 1 ? (width - 1) / 2.0 : 0;
    const double radiusX = centreX - bounds.left() + 0.5 + grow, radiusY = centreY - bounds.top() + 0.5 + grow;
    const std::uint32_t dashes = width == 1 ? DashBits(pen.style) : ~0U;
    const auto addEdge = [&](int y, double left, double right) {
        if (dashes == ~0U) return AddRun(y, left, right);
        for (int x = std::max(Ceiling(left), clip_.left()); x < std::min(Ceiling(right), clip_.right() + 1); ++x) {
            const double along = (std::atan2(y - centreY, x - centreX) + std::numbers::pi) * radiusX;
            if (dashes >> std::int64_t(along) % kDashPeriod & 1) AddRun(y, x, x + 1);
        }
    };
    for (int y = std::max(Ceiling(centreY - radiusY), clip_.top());
         y <= std::min(Ceiling(centreY + radiusY), clip_.bottom()); ++y) {
        const double outer = HalfWidth(radiusX, radiusY, y - centreY);
        const double inner = std::max(HalfWidth(radiusX - width, radiusY - width, y - centreY), 0.0);
        if (outer < 0) continue;
        if (brush.style != FillStyle::None) AddFill(y, Ceiling(centreX - inner), Ceiling(centreX + inner));
        addEdge(y, centreX - outer, centreX - inner);
        addEdge(y, centreX + inner, centreX + outer);
    }
    PaintFill();
    PaintRuns();
}

void Canvas::Circle(QPoint centre, int radius) {
    radius = std::clamp(radius, 0, int(kFar / 4));
    Ellipse(QRect(centre - QPoint(radius, radius), centre + QPoint(radius, radius)));
}

}  // namespace zarvo
