#include <QCoreApplication>
#include <QMouseEvent>
#include <QPainter>
#include <QPainterPath>
#include <QScrollBar>
#include <cmath>

#include "platform/ui/controls/layout.h"
#include "platform/ui/views/stage.h"
#include "platform/ui/views/style.h"
#include "platform/ui/views/view.h"

namespace zarvo {
namespace {

using enum ControlKind;

constexpr int kSmallestFont = 7;  // pixels
constexpr double kCorner = 3;
constexpr int kTickBox = 16;
constexpr double kDisabledOpacity = 0.4;
constexpr QPoint kHalo[] = {{-1, -1}, {0, -1}, {1, -1}, {-1, 0}, {1, 0}, {-1, 1}, {0, 1}, {1, 1}};

// Draws in the largest size, up to the font's own, at which the text fits.
void DrawFitted(QPainter& painter, QRect room, QFont font, int flags, const QString& text) {
    int shift = 0;
    for (; font.pixelSize() > kSmallestFont; font.setPixelSize(font.pixelSize() - 1)) {
        const QFontMetrics metrics(font);
        const QRect needed = metrics.boundingRect(room, flags, text);
        if (needed.width() > room.width() || needed.height() - metrics.descent() > room.height()) continue;
        if (needed.height() <= room.height()) break;
        // The blank above and below the letters may stick out, but nothing of the letters themselves.
        const QRect letters = metrics.tightBoundingRect(text.simplified());
        const int top = needed.top() + metrics.ascent() + letters.top();
        const int bottom = needed.bottom() - metrics.descent() + letters.bottom() + 1;
        if (bottom - top >= room.height()) continue;
        shift = std::clamp(0, room.top() - top, room.bottom() - bottom);
        break;
    }
    painter.setFont(font);
    painter.drawText(room.translated(0, shift), flags | Qt::TextDontClip, text);
}

QRectF Inset(QRect rect, double penWidth) {
    return QRectF(rect).adjusted(penWidth / 2, penWidth / 2, -penWidth / 2, -penWidth / 2);
}

class PaintedView : public QWidget, public View {
public:
    PaintedView(Stage& stage, ControlData& data, QWidget* parent) : QWidget(parent), stage_(stage), data_(data) {
        setMouseTracking(true);
        setAttribute(Qt::WA_TransparentForMouseEvents, data.kind == Shape || data.kind == Line);
        setAttribute(Qt::WA_OpaquePaintEvent, IsPanel());
    }

    QWidget& Widget() override { return *this; }

    void Follow() override {
        if (data_.surface) data_.surface->ChangesShown();
        if (data_.parent) update();  // the main window's own look never changes
    }

    // Only the engine's page has a use for any: they scroll it.
    void UseKey(QKeyEvent& event) override {
        constexpr int kScrolling[] = {Qt::Key_Up,       Qt::Key_Down, Qt::Key_PageUp,
                                      Qt::Key_PageDown, Qt::Key_Home, Qt::Key_End};
        if (!data_.host || event.modifiers() != Qt::NoModifier || std::ranges::count(kScrolling, event.key()) == 0)
            return;
        for (QScrollBar* bar : findChildren<QScrollBar*>()) QCoreApplication::sendEvent(bar, &event);
    }

private:
    bool event(QEvent* event) override {
        const auto type = event->type();
        if (type < QEvent::MouseButtonPress || type > QEvent::MouseMove) return QWidget::event(event);
        stage_.Mouse(*static_cast<QMouseEvent*>(event));
        return true;
    }

    bool IsPanel() const {
        if (data_.design.clear) return false;
        return data_.kind == Window || data_.kind == Frame || data_.kind == Picture || data_.kind == Page ||
               data_.kind == Tabs;
    }

    bool IsGreyed() const { return !isEnabled() && !data_.design.tab; }

    void paintEvent(QPaintEvent* event) override {
        QPainter painter(this);
        if (data_.surface) {
            PaintSurface(painter, event->region());
            return PaintBorder(painter);
        }
        if (IsPanel() || (data_.now.back && data_.kind != Button && data_.kind != Shape && data_.kind != Line))
            painter.fillRect(rect(), QColor(data_.Ground()));
        painter.setRenderHint(QPainter::Antialiasing);
        if (IsGreyed() && !IsPanel()) painter.setOpacity(kDisabledOpacity);
        switch (data_.kind) {
            case Button: return PaintButton(painter);
            case Check:
            case Option: return PaintTick(painter);
            case Tabs: return PaintTabs(painter);
            case Shape: return PaintShape(painter);
            case Line: return PaintLine(painter);
            default: return PaintPlain(painter);
        }
    }

    // One rectangle at a time: under a clip of many, Qt wakes a thread on every core for a plain copy.
    void PaintSurface(QPainter& painter, const QRegion& region) const {
        // A scale that is not whole would double some rows and not others. Smoothing needs a part's neighbours too.
        const bool smooth = devicePixelRatio() != std::floor(devicePixelRatio());
        painter.setRenderHint(QPainter::SmoothPixmapTransform, smooth);
        for (const QRect& part : region) {
            const QRect source = smooth ? (part + (QMargins() + 2)) & data_.surface->Image().rect() : part;
            painter.setClipRect(part);
            painter.drawImage(source.topLeft(), data_.surface->Image(), source);
        }
        painter.setClipping(false);
    }

    void PaintCaption(QPainter& painter, QRect room) const {
        if (data_.Caption().isEmpty()) return;
        const int flags = int{Across(data_.now.align)} | (data_.design.top ? Qt::AlignTop : Qt::AlignVCenter) |
                          (data_.design.nowrap || data_.design.autosize ? 0 : Qt::TextWordWrap) |
                          (data_.kind == Button ? Qt::TextShowMnemonic : 0);
        const auto draw = [&](QPoint shift, Colour colour) {
            painter.setPen(QColor(colour));
            DrawFitted(painter, room.translated(shift), data_.now.font.ToQt(), flags,
                       WithBreaksInNames(data_.Caption()).remove(u'\r'));
        };
        if (data_.design.halo)
            for (const QPoint shift : kHalo) draw(shift, colours::kWhite);
        draw({}, data_.Ink());
    }

    void PaintPicture(QPainter& painter, QRect room) const {
        const QImage picture = data_.FittedPicture(room.size());
        painter.drawImage(
            room.topLeft() + QPoint((room.width() - picture.width()) / 2, (room.height() - picture.height()) / 2),
            picture);
    }

    void PaintBorder(QPainter& painter) const {
        const int width = data_.now.penWidth;
        if (width == 0) return;
        painter.setPen(QPen(QColor(data_.design.border.value_or(style::kEdge)), width, Qt::SolidLine, Qt::SquareCap,
                            Qt::MiterJoin));
        painter.setRenderHint(QPainter::Antialiasing);
        painter.drawRect(Inset(rect(), width));
    }

    void PaintPlain(QPainter& painter) const {
        PaintPicture(painter, rect());
        if (data_.kind == Label)
            PaintCaption(painter, data_.design.inset ? rect().adjusted(style::kInset, 0, -style::kInset, 0) : rect());
        if (data_.design.card) {
            painter.setPen(QColor(style::kTitle));
            DrawFitted(painter, {6, 3, width() - 12, style::kCardHeadingHeight}, Font{.bold = true}.ToQt(),
                       Qt::AlignVCenter, data_.Caption());
        }
        PaintBorder(painter);
    }

    void PaintButton(QPainter& painter) const {
        const QColor face(data_.Ground());
        const int edge = data_.self->HasFocus() ? 2 : 1;
        if (IsGreyed()) {
            // Fades towards light also on a dark panel, where the caption would otherwise vanish.
            QPainterPath outline;
            outline.addRoundedRect(rect(), kCorner, kCorner);
            painter.setOpacity(1);
            painter.fillPath(outline, QColor(style::kPanel));
            painter.setOpacity(kDisabledOpacity);
        }
        painter.setBrush(stage_.IsPressed(data_) ? face.darker(125) : face);
        painter.setPen(QPen(QColor(data_.self->HasFocus() ? style::kAccent : style::kEdge), edge));
        painter.drawRoundedRect(Inset(rect(), edge), kCorner, kCorner);
        QRect room = rect().adjusted(3, 2, -3, -2);
        if (data_.now.pictureName.isEmpty() && data_.now.picture.isNull()) return PaintCaption(painter, room);
        if (data_.Caption().isEmpty()) return PaintPicture(painter, rect().adjusted(2, 2, -2, -2));
        // With both, the picture stands beside the caption on a wide button and above it on any other.
        QRect pictureRoom = room;
        if (width() > 2 * height()) {
            pictureRoom.setWidth(room.height());
            room.setLeft(pictureRoom.right() + 2);
        } else {
            pictureRoom.setHeight(room.height() * 3 / 5);
            room.setTop(pictureRoom.bottom() + 1);
        }
        PaintPicture(painter, pictureRoom);
        PaintCaption(painter, room);
    }

    void PaintTick(QPainter& painter) const {
        const int top = (height() - kTickBox) / 2;
        const QRectF box(1.5, top + 0.5, kTickBox, kTickBox);
        const double corner = data_.kind == Option ? kTickBox / 2.0 : kCorner;
        const bool on = data_.now.checked;
        painter.setBrush(QColor(on ? style::kAccent : colours::kWhite));
        painter.setPen(
            QPen(QColor(on || data_.self->HasFocus() ? style::kTitle : style::kEdge), data_.self->HasFocus() ? 2 : 1));
        painter.drawRoundedRect(box, corner, corner);
        painter.setPen(QPen(Qt::white, data_.kind == Option ? 6 : 2.2, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
        const QPointF tick[] = {box.topLeft() + QPointF(3.5, 8.5), box.topLeft() + QPointF(6.8, 12),
                                box.topLeft() + QPointF(12.5, 4.5)};
        if (on) {
            if (data_.kind == Option)
                painter.drawPoint(box.center());
            else
                painter.drawPolyline(tick, 3);
        }
        PaintCaption(painter, rect().adjusted(style::kTickIndent, 0, 0, 0));
    }

    void PaintTabs(QPainter& painter) const {
        const std::vector<QRect> places = TabPlaces(data_);
        for (std::size_t i = 0; i < places.size(); ++i) {
            if (places[i].isNull()) continue;
            const ControlData& page = data_.inOrder[i]->Data();
            const Colour face = page.Seen() ? style::kAccent : style::kButton;
            painter.setOpacity(page.now.enabled ? 1 : kDisabledOpacity);
            painter.setBrush(QColor(face));
            const bool marked = page.Seen() && data_.self->HasFocus();
            painter.setPen(QPen(QColor(marked ? style::kTitle : style::kEdge), marked ? 3 : 1));
            painter.drawRoundedRect(Inset(places[i], 3), kCorner, kCorner);
            painter.setPen(QColor(style::InkOn(face)));
            DrawFitted(painter, places[i].adjusted(4, 2, -4, -2), Font{.bold = true}.ToQt(), Qt::AlignCenter,
                       page.Caption());
        }
    }

    QPen LinePen() const {
        if (data_.now.penWidth == 0) return Qt::NoPen;
        const Colour colour = data_.now.fore.value_or(data_.design.border.value_or(style::kInk));
        return {QColor(colour), double(data_.now.penWidth), Qt::SolidLine, Qt::RoundCap, Qt::MiterJoin};
    }

    void PaintShape(QPainter& painter) const {
        painter.setPen(LinePen());
        if (data_.now.back) painter.setBrush(QColor(*data_.now.back));
        const QRectF outline = Inset(rect(), data_.now.penWidth);
        if (data_.now.oval)
            painter.drawEllipse(outline);
        else
            painter.drawRect(outline);
    }

    void PaintLine(QPainter& painter) const {
        const QRect place = data_.now.place;
        const double centring = data_.now.penWidth % 2 / 2.0;
        const QPointF from = place.topLeft() - pos() + QPointF(centring, centring);
        painter.setPen(LinePen());
        painter.drawLine(from, from + QPointF(place.width(), place.height()));
    }

    Stage& stage_;
    ControlData& data_;
};

}  // namespace

View* MakePaintedView(Stage& stage, ControlData& data, QWidget* parent) { return new PaintedView(stage, data, parent); }

QRect WidgetPlace(const ControlData& data) {
    const QRect place = data.now.place;
    if (data.kind != Line) return place;
    const QRect box(std::min(place.x(), place.x() + place.width()), std::min(place.y(), place.y() + place.height()),
                    std::abs(place.width()), std::abs(place.height()));
    return box + (QMargins() + (data.now.penWidth + 1));
}

}  // namespace zarvo
