#include "platform/ui/views/stand_in.h"

#include <QPainter>

namespace zarvo {
namespace {

// For the desktop's own shapes, whose pictures we don't have.
constexpr QPoint kArrow[] = {{0, 0}, {0, 16}, {4, 12}, {7, 18}, {9, 17}, {7, 11}, {11, 11}};
constexpr QSize kArrowSize{12, 19};

}  // namespace

StandIn::StandIn(QWidget& window) : QWidget(&window) {
    setAttribute(Qt::WA_TransparentForMouseEvents);
    hide();
}

void StandIn::SetShape(const QCursor& shape) {
    shape_ = shape;
    if (isHidden()) return parentWidget()->setCursor(shape_);
    ShowAt(place_);
    update();
}

void StandIn::ShowAt(QPoint place) {
    place_ = place;
    const QPixmap picture = shape_.pixmap();
    setGeometry(picture.isNull() ? QRect(place, kArrowSize) : QRect(place - shape_.hotSpot(), picture.size()));
    parentWidget()->setCursor(Qt::BlankCursor);
    raise();
    show();
}

void StandIn::GiveWay() {
    if (isHidden()) return;
    hide();
    parentWidget()->setCursor(shape_);
}

void StandIn::paintEvent(QPaintEvent*) {
    if (shape_.shape() == Qt::BlankCursor) return;
    QPainter painter(this);
    if (const QPixmap picture = shape_.pixmap(); !picture.isNull()) return painter.drawPixmap(0, 0, picture);
    painter.setPen(Qt::black);
    painter.setBrush(Qt::white);
    painter.drawPolygon(kArrow, std::size(kArrow));
}

}  // namespace zarvo
