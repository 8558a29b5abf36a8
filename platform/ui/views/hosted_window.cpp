#include "platform/ui/views/hosted_window.h"

#include <QCoreApplication>
#include <QMouseEvent>
#include <QPainter>
#include <QPointer>
#include <QPushButton>
#include <QScrollBar>

#include "platform/ui/views/stage.h"

namespace zarvo {
namespace {

// In the order of QAbstractSlider::SliderAction.
constexpr ScrollAction kActions[] = {ScrollAction::Thumb,    ScrollAction::LineDown, ScrollAction::LineUp,
                                     ScrollAction::PageDown, ScrollAction::PageUp,   ScrollAction::Top,
                                     ScrollAction::Bottom,   ScrollAction::Thumb};

class Pane : public QWidget {
public:
    Pane(QWidget& parent, QRect place, const QStringList& captions, PlainWindow::Handlers handlers)
        : QWidget(&parent), handlers_(std::move(handlers)) {
        setGeometry(place);
        const int inner = place.width() - PlainWindow::kScrollBarWidth;
        for (int i = 0; i < captions.size(); ++i) {
            const int width = inner / int(captions.size());
            buttons << new QPushButton(captions[i], this);
            buttons[i]->setGeometry(i * width, 0, width, PlainWindow::kButtonHeight);
            buttons[i]->setFocusPolicy(Qt::NoFocus);
            connect(buttons[i], &QPushButton::clicked, [this, i] { handlers_.button(i); });
        }
        bar.setGeometry(inner, 0, PlainWindow::kScrollBarWidth, place.height());
        bar.hide();
        connect(&bar, &QScrollBar::actionTriggered,
                [this](int action) { handlers_.scroll(kActions[action], bar.sliderPosition()); });
        show();
    }

    QImage picture;
    QList<QPushButton*> buttons;
    QScrollBar bar{Qt::Vertical, this};

private:
    void paintEvent(QPaintEvent*) override {
        QPainter painter(this);
        painter.drawImage(0, 0, picture);
    }
    void mousePressEvent(QMouseEvent* event) override {
        if (handlers_.press) handlers_.press(event->position().toPoint());
    }
    void mouseReleaseEvent(QMouseEvent* event) override {
        if (handlers_.release) handlers_.release(event->position().toPoint());
    }
    void wheelEvent(QWheelEvent* event) override {
        if (bar.isVisible()) QCoreApplication::sendEvent(&bar, event);
        event->accept();
    }

    PlainWindow::Handlers handlers_;
};

class HostedWindow : public PlainWindow {
public:
    explicit HostedWindow(Pane* pane) : pane_(pane) {}
    ~HostedWindow() override { delete pane_; }

    void ShowPicture(const QImage& picture) override {
        if (!pane_) return;
        pane_->picture = picture;
        pane_->update();
    }

    void EnableButton(int button, bool enabled) override {
        if (pane_ && button >= 0 && button < pane_->buttons.size()) pane_->buttons[button]->setEnabled(enabled);
    }

    void SetScrollBar(int documentHeight, int pageHeight, int position) override {
        constexpr int kWheelStep = 16;
        if (!pane_) return;
        pane_->bar.setRange(0, std::max(documentHeight - pageHeight, 0));
        pane_->bar.setPageStep(pageHeight);
        pane_->bar.setSingleStep(kWheelStep);
        pane_->bar.setValue(position);
        pane_->bar.setVisible(documentHeight > pageHeight);
    }

private:
    QPointer<Pane> pane_;
};

class Host : public WindowHost {
public:
    Host(Stage& stage, ControlData& container) : stage_(stage), container_(container) {}

    std::unique_ptr<PlainWindow> MakeWindow(QRect place, const QStringList& buttons,
                                            PlainWindow::Handlers handlers) override {
        return std::make_unique<HostedWindow>(
            new Pane(stage_.WidgetOf(container_), place, buttons, std::move(handlers)));
    }

private:
    Stage& stage_;
    ControlData& container_;
};

}  // namespace

std::unique_ptr<WindowHost> MakeWindowHost(Stage& stage, ControlData& container) {
    return std::make_unique<Host>(stage, container);
}

}  // namespace zarvo
