// The picture of a pointer that the keys have moved, on a desktop that won't move its own.
#pragma once

#include <QWidget>

namespace zarvo {

/// Sets the window's cursor, and hides it while standing in for it.
class StandIn : public QWidget {
public:
    explicit StandIn(QWidget& window);

    void SetShape(const QCursor& shape);
    void ShowAt(QPoint place);
    void GiveWay();

private:
    void paintEvent(QPaintEvent*) override;

    QCursor shape_;
    QPoint place_;
};

}  // namespace zarvo
