#include "platform/ui/views/stage.h"

#include <QApplication>
#include <QPainter>
#include <QScreen>
#include <QStyleHints>
#include <QTimer>
#include <QWindow>

#include "platform/ui/snapshot.h"
#include "platform/ui/views/keys.h"
#include "platform/ui/views/stand_in.h"
#include "platform/ui/views/view.h"

namespace zarvo {
namespace {

// The window manager reports a new state and a new size apart; wait for both.
constexpr int kSettleMilliseconds = 120;
constexpr QEvent::Type kStandInMoved = QEvent::User;

bool IsOffScreen() { return QGuiApplication::platformName() == "offscreen"; }
bool IsWayland() { return QGuiApplication::platformName().startsWith("wayland"); }

// A held key goes on leading somewhere, and typing. It doesn't go on pressing: what the press has brought up by then is
// not what the user meant.
bool Repeats(const KeyEvent& key, const Control* focus) {
    constexpr int kLeading[] = {key::kTab, key::kPageUp, key::kPageDown};
    if (!key::Direction(key.code).isNull() || std::ranges::count(kLeading, key.code) != 0) return true;
    return focus && focus->CanBeTypedIn() && key.code != key::kEnter && key.code != key::kEscape;
}

MouseButton ButtonOf(Qt::MouseButtons buttons) {
    if (buttons & Qt::LeftButton) return MouseButton::Left;
    if (buttons & Qt::RightButton) return MouseButton::Right;
    return buttons & Qt::MiddleButton ? MouseButton::Middle : MouseButton::None;
}

class DimmingSheet : public QWidget {
public:
    explicit DimmingSheet(QWidget* parent) : QWidget(parent) { setAttribute(Qt::WA_TransparentForMouseEvents); }

    struct Shades {
        int main = kFullBrightness, popups = kFullBrightness;
        QRegion popupRegion;
        bool operator==(const Shades&) const = default;
    };
    void Set(const Shades& shades) {
        if (std::exchange(shades_, shades) != shades) update();
    }

private:
    void paintEvent(QPaintEvent*) override {
        QPainter painter(this);
        const auto shade = [&painter](const QRegion& region, int brightness) {
            for (const QRect& part : region) painter.fillRect(part, QColor(0, 0, 0, kFullBrightness - brightness));
        };
        shade(QRegion(rect()) - shades_.popupRegion, shades_.main);
        shade(shades_.popupRegion, shades_.popups);
    }

    Shades shades_;
};

}  // namespace

class Stage::Top : public QWidget {
public:
    explicit Top(Stage& stage) : stage_(stage) {
        // Else Qt takes the one in the desktop's corner.
        setScreen(QGuiApplication::primaryScreen());
        setFocusPolicy(Qt::TabFocus);  // a click on what is painted would unmark the text that has it
        settle_.setSingleShot(true);
        connect(&settle_, &QTimer::timeout, [this] { stage_.NoteWindowChange(); });
    }

    DimmingSheet sheet{this};
    StandIn standIn{*this};

private:
    bool event(QEvent* event) override {
        switch (event->type()) {
            case QEvent::LayoutRequest: stage_.Flush(); return true;
            case kStandInMoved: stage_.ReportStandIn(); return true;
            case QEvent::KeyPress:
            case QEvent::KeyRelease: stage_.Key(*static_cast<QKeyEvent*>(event)); return true;
            case QEvent::WindowDeactivate: stage_.controls_.LoseGrab(); break;
            case QEvent::WinIdChange:
                if (windowHandle()) windowHandle()->installEventFilter(this);
                break;
            case QEvent::Close:
                event->ignore();
                stage_.controls_.RequestClose();
                return true;
            case QEvent::Move:
            case QEvent::Resize:
            case QEvent::WindowStateChange:
                if (event->spontaneous()) settle_.start(kSettleMilliseconds);
                break;
            default: break;
        }
        return QWidget::event(event);
    }

    bool eventFilter(QObject*, QEvent* event) override {
        // On Wayland the whole picture is lost when the window's frame comes or goes. Qt then asks only this widget to
        // paint, and so nothing that its children cover.
        if (event->type() == QEvent::UpdateRequest)
            for (QWidget* child : findChildren<QWidget*>()) child->update();
        // No widget sees a touch. Left over, it becomes the mouse's events.
        constexpr QEvent::Type kTouches[] = {QEvent::TouchBegin, QEvent::TouchUpdate, QEvent::TouchEnd,
                                             QEvent::TouchCancel};
        if (std::ranges::count(kTouches, event->type()) == 0) return false;
        event->ignore();
        stage_.fingers_.Follow(*static_cast<QTouchEvent*>(event));
        return true;
    }

    Stage& stage_;
    QTimer settle_;
};

Stage::Stage(Controls& controls) : controls_(controls), top_(std::make_unique<Top>(*this)) {}
Stage::~Stage() = default;

void Stage::Queue(ControlData& data) {
    if (std::exchange(data.queued, true)) return;
    if (queue_.empty()) QCoreApplication::postEvent(top_.get(), new QEvent(QEvent::LayoutRequest));
    queue_.push_back(&data);
}

void Stage::Flush() {
    if (queue_.empty()) return;
    controls_.Settle();
    if (std::ranges::any_of(queue_, &ControlData::IsFloatingOrRed)) controls_.LetWindowsGiveWay();
    const std::vector<ControlData*> changed = std::exchange(queue_, {});
    for (ControlData* data : changed) data->queued = false;
    for (ControlData* data : changed) Follow(*data);
    for (ControlData* data : changed)
        if (data->parent && data->parent->Data().orderChanged) Follow(data->parent->Data());
    FollowDimming();
    FollowFocus();
}

QWidget& Stage::WidgetOf(ControlData& data) {
    if (!data.view) {
        QWidget* parent = data.parent ? &WidgetOf(data.parent->Data()) : top_.get();
        data.view = MakeFieldView(*this, data, parent);
        if (!data.view) data.view = MakePaintedView(*this, data, parent);
        data.view->Widget().hide();
        if (data.parent) data.parent->Data().orderChanged = true;
    }
    return data.view->Widget();
}

void Stage::Follow(ControlData& data, bool containerAppears) {
    if (!data.self->Shown()) {
        if (data.view) data.view->Widget().hide();
        return;
    }
    QWidget& widget = WidgetOf(data);
    const bool appears = containerAppears || widget.isHidden();
    widget.setGeometry(WidgetPlace(data));
    widget.setEnabled(data.now.enabled);
    data.view->Follow();
    if (appears)
        for (Control* child : data.children) Follow(child->Data(), true);
    if (std::exchange(data.orderChanged, false))
        for (Control* child : data.children)
            if (child->Data().view) child->Data().view->Widget().raise();
    widget.show();
    if (!data.parent) top_->setWindowTitle(data.Caption());
}

void Stage::FollowDimming() {
    DimmingSheet& sheet = top_->sheet;
    sheet.setVisible(controls_.brightness_ < kFullBrightness);
    if (sheet.isHidden()) return;
    sheet.setGeometry(controls_.Main().Place());
    sheet.Set({controls_.brightness_, controls_.popupBrightness_, controls_.BrightRegion()});
    sheet.raise();
}

void Stage::DimLike(QWidget& window, const ControlData& data) {
    constexpr QStringView kName = u"dimming";
    delete window.findChild<QWidget*>(kName.toString());
    auto* sheet = new DimmingSheet(&window);
    sheet->setObjectName(kName.toString());
    sheet->setGeometry(window.rect());
    sheet->Set({.main = controls_.BrightnessAt(data.self->ScreenPlace().center())});
    sheet->show();
}

void Stage::FollowFocus() {
    View* view = controls_.Focus() ? controls_.Focus()->Data().view : nullptr;
    QWidget& holder = view && view->Widget().focusPolicy() != Qt::NoFocus ? view->Widget() : *top_;
    if (holder.hasFocus() || QApplication::activePopupWidget()) return;
    // What is marked in a text stays so under a question, for what is typed afterwards is to replace it.
    const bool comesBack = controls_.focusBeneath_ != controls_.Focus();
    holder.setFocus(comesBack ? Qt::ActiveWindowFocusReason : Qt::OtherFocusReason);
}

void Stage::ShowWindow(WindowState state, QRect place) {
    if (state == WindowState::Minimised) return top_->showMinimized();
    if (state == WindowState::FullScreen) {
        // Without a window manager nobody else brings it back to the screen's corner. Wayland always has one, and there
        // the size from before the full screen is the one that the window has after it.
        if (!IsWayland())
            top_->setGeometry({top_->screen()->geometry().topLeft(), place.size()});
        else if (!top_->isVisible())
            top_->setGeometry(controls_.normalPlace_);
        // The off-screen platform has a screen of its own size, which is not the one that a test asked for.
        if (IsOffScreen())
            top_->show();
        else
            top_->showFullScreen();
    } else {
        top_->showNormal();
        top_->setGeometry(place);
    }
    top_->activateWindow();
}

void Stage::NoteWindowChange() {
    if (IsOffScreen()) return;
    if (top_->isMinimized()) return controls_.WindowChanged(WindowState::Minimised, {});
    if (top_->isMaximized() && !top_->isFullScreen()) top_->showFullScreen();
    // The desktop has never seen the normal window's place, and would leave it as large as the screen.
    if (!top_->isFullScreen() && controls_.State() == WindowState::FullScreen)
        return controls_.SetState(WindowState::Normal);
    controls_.WindowChanged(top_->isFullScreen() ? WindowState::FullScreen : WindowState::Normal, top_->geometry());
}

void Stage::SetMinimumSize(QSize size) { top_->setMinimumSize(size); }
bool Stage::IsActive() const { return top_->isActiveWindow(); }

void Stage::BringToFront() {
    top_->raise();
    top_->activateWindow();
}

void Stage::ShowAboveOthers() {
    if (IsOffScreen() || top_->isActiveWindow()) return;
    top_->raise();
    QApplication::alert(top_.get());
}

QImage Stage::Grab(QRect screen) {
    Flush();
    QCoreApplication::sendPostedEvents(nullptr, QEvent::MetaCall);  // scroll bars come and go by queued calls
    QImage picture(screen.size(), QImage::Format_RGB32);
    picture.fill(Qt::black);
    const QRect inside = screen & controls_.Main().Place();
    if (!inside.isEmpty())
        WidgetOf(controls_.Main().Data()).render(&picture, inside.topLeft() - screen.topLeft(), inside);
    return picture;
}

QImage Stage::Grab(const Control& control) {
    Stage& stage = *control.Data().owner->stage_;
    stage.Flush();
    QWidget& widget = stage.WidgetOf(control.Data());
    QImage picture(widget.size(), QImage::Format_ARGB32_Premultiplied);
    picture.fill(Qt::transparent);
    widget.render(&picture, {}, {}, QWidget::DrawChildren);
    return picture;
}

void Stage::MovePointer(QPoint screen) {
    // While another program has the keys, the mouse is at work there.
    if (!top_->isVisible() || !IsActive() || byFinger_) return;
    lastPress_.onDesktop = top_->mapToGlobal(screen);
    QCursor::setPos(lastPress_.onDesktop);
}

void Stage::MoveStandIn(QPoint screen, bool back) {
    standInIsBack_ = back;
    top_->standIn.ShowAt(screen);
    QCoreApplication::removePostedEvents(top_.get(), kStandInMoved);
    QCoreApplication::postEvent(top_.get(), new QEvent(kStandInMoved));
}

void Stage::ReportStandIn() {
    const Pointer& pointer = controls_.GetPointer();
    if (!pointer.LedByKeys() || pointer.Held() != MouseButton::None) return;
    const QScopedValueRollback liesStill(mouseLiesStill_, standInIsBack_);
    controls_.MouseMove({.screen = pointer.Position()});
}

void Stage::HideStandIn() { top_->standIn.GiveWay(); }

void Stage::SetCursor(const QString& name, const QImage& picture) {
    if (picture.isNull())
        return top_->standIn.SetShape(name == Pointer::kBusy     ? Qt::WaitCursor
                                      : name == Pointer::kHidden ? Qt::BlankCursor
                                                                 : Qt::ArrowCursor);
    // X11 shows the picture pixel for pixel, also where all else is scaled.
    const double scale = IsWayland() ? 1 : top_->devicePixelRatio();
    const QPoint tip = picture.offset() * scale;
    top_->standIn.SetShape(QCursor(QPixmap::fromImage(picture.scaled(picture.size() * scale)), tip.x(), tip.y()));
}

// A mouse that lies still works at the stand-in: its clicks, and the moves that Qt makes up when a widget comes or
// goes.
QPoint Stage::ScreenPoint(const QMouseEvent& event) const {
    const Pointer& pointer = controls_.GetPointer();
    if (pointer.LedByKeys() && event.globalPosition().toPoint() == desktopPointer_) return pointer.Position();
    const QPoint own = top_->mapFromGlobal(event.globalPosition()).toPoint();
    return pointer.Held() == MouseButton::None ? own : own + pressOffset_;
}

// Qt would not do: it sees no double press when the first one has carried the pointer away, as a menu does that opens
// another, and for it a press that was held back begins the next double one.
bool Stage::IsSecond(const Pressed& press) const {
    const QStyleHints& hints = *QGuiApplication::styleHints();
    const int reach = byFinger_ ? hints.touchDoubleTapDistance() : hints.mouseDoubleClickDistance();
    const QPoint way = press.onDesktop - lastPress_.onDesktop;
    return press.button == lastPress_.button &&
           press.time - lastPress_.time < quint64(hints.mouseDoubleClickInterval()) &&
           std::max(std::abs(way.x()), std::abs(way.y())) <= reach;
}

void Stage::Post(std::function<void()> event) {
    QMetaObject::invokeMethod(top_.get(), std::move(event), Qt::QueuedConnection);
}

void Stage::Press(const PointerState& pointer, QPoint onDesktop, quint64 time) {
    const Pressed press{time, pointer.button, onDesktop};
    const bool second = IsSecond(press);
    const Pressed before = std::exchange(lastPress_, press);  // what it opens may carry the pointer on
    const bool counts = second ? controls_.DoubleClick(pointer) : controls_.MouseDown(pointer);
    if (!counts) lastPress_ = before;
}

void Stage::Mouse(const QMouseEvent& event) {
    const auto held = event.modifiers();
    const bool moved = event.type() == QEvent::MouseMove;
    const bool finger = event.deviceType() == QInputDevice::DeviceType::TouchScreen;
    if (finger && !fingers_.FirstCounts()) return;
    // The desktop's pointer has no button down, and so would end the finger's press.
    if (moved && byFinger_ && !finger && controls_.GetPointer().Held() != MouseButton::None) return;
    byFinger_ = finger;
    const PointerState pointer{.button = ButtonOf(moved ? event.buttons() : event.button()),
                               .shift = held.testFlag(Qt::ShiftModifier),
                               .ctrl = held.testFlag(Qt::ControlModifier),
                               .alt = held.testFlag(Qt::AltModifier),
                               .screen = ScreenPoint(event)};
    const QPoint before = std::exchange(desktopPointer_, event.globalPosition().toPoint());
    pressOffset_ = pointer.screen - top_->mapFromGlobal(event.globalPosition()).toPoint();
    mouseLiesStill_ = moved && before == desktopPointer_;
    if (finger && event.type() == QEvent::MouseButtonRelease) fingers_.FirstIsLifted();
    if (moved)
        controls_.MouseMove(pointer);
    else if (event.type() == QEvent::MouseButtonRelease)
        controls_.MouseUp(pointer);
    else
        Press(pointer, desktopPointer_, event.timestamp());
    mouseLiesStill_ = false;
}

void Stage::Key(const QKeyEvent& event) {
    byFinger_ = false;
    const KeyEvent key = FromQt(event);
    const bool pressed = event.type() == QEvent::KeyPress;
    // Qt sees a repeat only when its release and its press arrive together. No finger does both at one moment.
    const std::pair moment(key.code, event.timestamp());
    const bool repeated = event.isAutoRepeat() || (pressed && moment.second != 0 && moment == lastRelease_);
    if (!pressed) lastRelease_ = moment;
    if (repeated && !(pressed && Repeats(key, controls_.Focus()))) return;
    if (pressed)
        controls_.TypeKey(key);
    else
        controls_.KeyUp(key);
}

void Stage::Type(ControlData& data, const KeyEvent& key) {
    Flush();
    if (!data.view) return;
    Qt::KeyboardModifiers held;
    held.setFlag(Qt::ShiftModifier, key.shift).setFlag(Qt::ControlModifier, key.ctrl).setFlag(Qt::AltModifier, key.alt);
    QKeyEvent event(QEvent::KeyPress, QtKeyOf(key.code), held, key.text);
    data.view->UseKey(event);
}

void Stage::TypeText(ControlData& data, const QString& text) {
    if (data.self->HasFocus())
        controls_.TypeKey({.text = text});
    else
        Type(data, {.text = text});
}

QImage SnapshotOf(const Control& control) { return Stage::Grab(control); }

}  // namespace zarvo
