#include "platform/ui/controls/layout.h"

#include <QFontMetrics>

#include "platform/ui/views/style.h"

namespace zarvo {
namespace {

constexpr int kUnlimited = 10000;
constexpr int kDefaultPad = 6;
constexpr int kMostTabsInARow = 5;
// The natural sizes of what has no caption.
constexpr int kFieldLength = 100, kParagraphHeight = 80;
constexpr QSize kListSize(120, 100);

bool Flows(const ControlData& child) {
    const auto& measures = child.start.measures;
    return child.parent && child.parent->Data().design.flow != Flow::None && child.kind != ControlKind::None &&
           measures[kLeft].rule == Measure::Automatic && measures[kTop].rule == Measure::Automatic;
}

// A packed group that has nothing to show takes no room.
bool TakesRoom(const ControlData& control) {
    const bool mayVanish = control.kind == ControlKind::Group && control.design.pack;
    const auto shows = [](Control* child) { return child->Data().now.visible; };
    return control.now.visible && (!mayVanish || std::ranges::any_of(control.inOrder, shows));
}

std::vector<ControlData*> FlowingChildren(const ControlData& container) {
    std::vector<ControlData*> children;
    for (Control* child : container.inOrder)
        if (Flows(child->Data()) && (!container.design.pack || TakesRoom(child->Data())))
            children.push_back(&child->Data());
    return children;
}

QMargins Padding(const ControlData& container) {
    QMargins pad = container.design.pad.value_or(QMargins() + (container.kind == ControlKind::Group ? 0 : kDefaultPad));
    if (container.design.card && !container.Caption().isEmpty()) pad.setTop(pad.top() + style::kCardHeadingHeight);
    return pad;
}

QSize CaptionSize(const ControlData& control, int width) {
    const int flags = control.design.nowrap || control.design.autosize ? 0 : Qt::TextWordWrap;
    const QString text = control.Caption().isEmpty() ? " " : WithBreaksInNames(control.Caption());
    return QFontMetrics(control.now.font.ToQt())
        .boundingRect(QRect(0, 0, std::max(width, 1), kUnlimited), flags, text)
        .size();
}

QSize Arrange(const ControlData& container, QSize size, bool apply);

// The size that a control wants; its height is the one for `width`.
QSize NaturalSize(const ControlData& control, int width) {
    const auto captioned = [&](int extraWidth, int extraHeight, int leastHeight) {
        const QSize text = CaptionSize(control, width - extraWidth);
        return QSize(text.width() + extraWidth + 1, std::max(text.height() + extraHeight, leastHeight));
    };
    if (control.design.flow != Flow::None) return Arrange(control, {width, 0}, false);
    switch (control.kind) {
        case ControlKind::Label:
            return control.design.inset ? captioned(2 * style::kInset, 2 * style::kInset, 0) : captioned(0, 0, 0);
        case ControlKind::Button: return captioned(16, 6, style::kButtonHeight);
        case ControlKind::Check:
        case ControlKind::Option: return captioned(style::kTickIndent, 2, style::kTickHeight);
        case ControlKind::Text:
            return {kFieldLength, control.design.multiline ? kParagraphHeight : style::kFieldHeight};
        case ControlKind::Combo: return {kFieldLength, style::kFieldHeight};
        case ControlKind::Scroll:
            return control.design.vertical ? QSize(style::kFieldHeight, kFieldLength)
                                           : QSize(kFieldLength, style::kFieldHeight);
        case ControlKind::List:
        case ControlKind::Tree: return kListSize;
        case ControlKind::Line: return {0, 0};
        default: break;
    }
    QSize size = control.FittedPicture({}).size().expandedTo({0, 0});
    for (const Control* child : control.inOrder) {
        const auto& m = child->Data().now.measures;
        if (m[kWidth].rule == Measure::Fixed) size.rwidth() = std::max(size.width(), m[kLeft].value + m[kWidth].value);
        if (m[kHeight].rule == Measure::Fixed)
            size.rheight() = std::max(size.height(), m[kTop].value + m[kHeight].value);
    }
    return size;
}

// A fixed size, else `otherwise`.
template <class Otherwise>
int FixedOr(const ControlData& control, Side side, Otherwise otherwise) {
    const Measure& measure = control.now.measures[side];
    return measure.rule == Measure::Fixed ? measure.value : otherwise();
}
int WantedWidth(const ControlData& c) {
    return FixedOr(c, kWidth, [&] { return NaturalSize(c, kUnlimited).width(); });
}
int WantedHeight(const ControlData& c, int width) {
    return FixedOr(c, kHeight, [&] { return NaturalSize(c, width).height(); });
}
bool Fills(const ControlData& control, Side side) { return control.now.measures[side].rule == Measure::Fill; }

void Put(ControlData& control, QRect place) {
    place.moveTo(FixedOr(control, kLeft, [&] { return place.x(); }), FixedOr(control, kTop, [&] { return place.y(); }));
    const bool resized = place.size() != control.now.place.size();
    if (place != control.now.place) control.Change().place = place;
    if (resized && control.surface) control.surface->Resize(place.size(), control.Ground());
    LayOutInside(control);
    if (resized) control.Fire(Event::Resize);
}

// Gives the children that fill an equal share of what the others leave, up to the size that each may have.
void Share(const std::vector<ControlData*>& children, std::vector<int>& sizes, Side side, int room) {
    int filling = 0;
    for (std::size_t i = 0; i < sizes.size(); ++i) {
        if (Fills(*children[i], side))
            ++filling;
        else
            room -= sizes[i];
    }
    for (std::size_t i = 0; i < sizes.size(); ++i) {
        if (filling == 0 || !Fills(*children[i], side)) continue;
        const int most = children[i]->now.measures[side].value;
        sizes[i] = std::max(room, 0) / filling--;
        if (most > 0) sizes[i] = std::min(sizes[i], most);
        room -= sizes[i];
    }
}

QSize ArrangeColumn(const std::vector<ControlData*>& children, QRect room, int gap, bool apply) {
    std::vector<int> widths, heights;
    for (const ControlData* child : children) {
        widths.push_back(FixedOr(*child, kWidth,
                                 [&] { return room.width() > kUnlimited / 2 ? WantedWidth(*child) : room.width(); }));
        heights.push_back(WantedHeight(*child, widths.back()));
    }
    if (apply) Share(children, heights, kHeight, room.height() - gap * int(children.size() - 1));
    int y = 0;
    for (std::size_t i = 0; i < children.size(); y += heights[i++] + gap)
        if (apply) Put(*children[i], {room.x(), room.y() + y, widths[i], heights[i]});
    return {std::ranges::max(widths), y - gap};
}

QSize ArrangeRow(const std::vector<ControlData*>& children, QRect room, int gap, bool apply) {
    std::vector<int> widths;
    widths.reserve(children.size());
    for (const ControlData* child : children) widths.push_back(WantedWidth(*child));
    if (room.width() < kUnlimited / 2) Share(children, widths, kWidth, room.width() - gap * int(children.size() - 1));
    int x = 0, height = 0;
    for (std::size_t i = 0; i < children.size(); x += widths[i++] + gap) {
        const int own = FixedOr(*children[i], kHeight,
                                [&] { return apply ? room.height() : WantedHeight(*children[i], widths[i]); });
        height = std::max(height, own);
        if (apply) Put(*children[i], {room.x() + x, room.y() + (room.height() - own) / 2, widths[i], own});
    }
    return {x - gap, height};
}

QSize ArrangeGrid(const std::vector<ControlData*>& children, QRect room, int columns, int gap, bool apply) {
    if (room.width() > kUnlimited / 2) {
        int widest = 0;
        for (const ControlData* child : children) widest = std::max(widest, WantedWidth(*child) / child->design.span);
        room.setWidth((widest + gap) * columns - gap);
    }
    const auto edge = [&](int column) { return (room.width() + gap) * column / columns; };
    std::vector<QRect> cells;  // y counts rows
    std::vector<int> heights;
    std::vector<ControlData*> firsts;
    int column = columns;
    for (ControlData* child : children) {
        const int span = std::min(child->design.span, columns);
        if (column + span > columns) column = 0, heights.push_back(0), firsts.push_back(child);
        const int width = FixedOr(*child, kWidth, [&] { return edge(column + span) - edge(column) - gap; });
        cells.emplace_back(edge(column), int(heights.size()) - 1, width, 0);
        heights.back() = std::max(heights.back(), WantedHeight(*child, width));
        column += span;
    }
    if (apply) Share(firsts, heights, kHeight, room.height() - gap * int(heights.size() - 1));
    std::vector<int> tops{0};
    for (const int height : heights) tops.push_back(tops.back() + height + gap);
    for (std::size_t i = 0; apply && i < children.size(); ++i) {
        const int row = cells[i].y(), height = FixedOr(*children[i], kHeight, [&] { return heights[row]; });
        Put(*children[i],
            {room.x() + cells[i].x(), room.y() + tops[row] + (heights[row] - height) / 2, cells[i].width(), height});
    }
    return {room.width(), tops.back() - gap};
}

// Gives the size that the flowing children need; places them too when `apply` is set.
QSize Arrange(const ControlData& container, QSize size, bool apply) {
    const QMargins pad = Padding(container);
    const QRect room = QRect(QPoint(), size).marginsRemoved(pad);
    const auto children = FlowingChildren(container);
    const Design& design = container.design;
    if (children.empty()) return QSize(0, 0).grownBy(pad);
    if (design.flow == Flow::Column) return ArrangeColumn(children, room, design.gap, apply).grownBy(pad);
    if (design.flow == Flow::Row) return ArrangeRow(children, room, design.gap, apply).grownBy(pad);
    return ArrangeGrid(children, room, design.columns, design.gap, apply).grownBy(pad);
}

int StartOf(Measure measure, int size, int room) {
    if (measure.rule == Measure::FromEnd) return room - size - measure.value;
    return measure.rule == Measure::Centred ? (room - size) / 2 : measure.value;
}

void PlaceFree(ControlData& control) {
    const ControlData& container = control.parent->Data();
    const QSize room = container.now.place.size();
    if (control.kind == ControlKind::Page) {
        int top = 0;
        for (const QRect& tab : TabPlaces(container)) top = std::max(top, tab.bottom() + 1);
        return Put(control, {0, top, room.width(), std::max(room.height() - top, 0)});
    }
    const auto& m = control.now.measures;
    const auto rest = [&](Side start, Side size, int whole) {
        return std::max(whole - m[size].value - (m[start].rule == Measure::Fixed ? m[start].value : 0), 0);
    };
    const int width = Fills(control, kWidth) ? rest(kLeft, kWidth, room.width()) : WantedWidth(control);
    const int height = Fills(control, kHeight) ? rest(kTop, kHeight, room.height()) : WantedHeight(control, width);
    Put(control, {StartOf(m[kLeft], width, room.width()), StartOf(m[kTop], height, room.height()), width, height});
}

}  // namespace

void LayOutInside(ControlData& container) {
    if (container.design.flow != Flow::None) Arrange(container, container.now.place.size(), true);
    for (Control* child : container.inOrder)
        if (!Flows(child->Data()) && !child->Data().IsFloating()) PlaceFree(child->Data());
}

void LayOutAgain(ControlData& control) {
    if (!control.parent) return;
    if (Flows(control))
        LayOutAgain(control.parent->Data());
    else
        PlaceFree(control);
}

QString WithBreaksInNames(QString caption) { return caption.replace("_", "_\u200B"); }

std::vector<QRect> TabPlaces(const ControlData& tabs) {
    const int shown = int(std::ranges::count_if(tabs.inOrder, [](Control* page) { return page->Data().now.visible; }));
    const int rows = std::max((shown + kMostTabsInARow - 1) / kMostTabsInARow, 1), perRow = (shown + rows - 1) / rows;
    std::vector<QRect> places;
    int n = 0;
    for (const Control* page : tabs.inOrder) {
        places.emplace_back();
        if (!page->Data().now.visible) continue;
        const int row = n / perRow, column = n++ % perRow, inRow = std::min(perRow, shown - row * perRow);
        const int left = tabs.now.place.width() * column / inRow, right = tabs.now.place.width() * (column + 1) / inRow;
        places.back() = {left, row * style::kTabHeight, right - left, style::kTabHeight};
    }
    return places;
}

}  // namespace zarvo
