// The inside of a Control, shared by the table reader, the layout, the input and the views.
#pragma once

#include <QMargins>
#include <array>

#include "platform/core/clock.h"
#include "platform/ui/control.h"

namespace zarvo {

class Controls;
class View;

/// One of left, top, width and height, as the table gives it.
struct Measure {
    enum Rule { Automatic, Fixed, Fill, FromEnd, Centred };
    Rule rule = Automatic;
    int value = 0;
};
enum Side { kLeft, kTop, kWidth, kHeight };
enum class Flow { None, Column, Row, Grid };

/// What never changes after the table is read.
struct Design {
    Flow flow = Flow::None;
    int columns = 1, span = 1, gap = 4;
    std::optional<QMargins> pad;
    QByteArray meaning;  // of the caption, for the translators
    std::optional<Colour> focusBack, border;
    PointerLook pointerOver = PointerLook::Arrow;
    bool pack = false, top = false, nowrap = false, autosize = false, card = false, stretch = false, multiline = false,
         editable = false, multi = false, vertical = false, movable = false, isDefault = false, isCancel = false,
         inset = false, shortMiddle = false, halo = false, tab = false, topmost = false, aside = false, clear = false,
         figures = false, notice = false, fleeting = false, uncovered = false, anyFinger = false, editor = false;
};

/// What code and the user change, and what unloading puts back.
struct Properties {
    std::array<Measure, 4> measures;
    QRect place;
    bool visible = true, enabled = true, checked = false, readOnly = false, modal = false, oval = false, bright = false,
         red = false;
    QString caption;
    std::optional<Colour> back, fore;
    Font font;
    Align align = Align::Left;
    int penWidth = 0;
    QString pictureName;
    QImage picture;
    QString text;
    int maxCharacters = 0, maxBytes = 0;  // 0 for any
    int value = 0, min = 0, max = 32767, smallStep = 1, largeStep = 0;
    std::vector<ListItem> items;
    std::vector<ListColumn> columns;
    int index = -1, topRow = 0;
};

enum class Event { Click, UserClick, DoubleClick, Change, Scroll, GotFocus, LostFocus, Resize, Load, Unload };
enum class MouseEvent { Down, PressEnd, Up, Move };

struct ControlData {
    ControlData();
    ~ControlData();

    Controls* owner = nullptr;
    Control* self = nullptr;
    ControlId id;
    ControlKind kind = ControlKind::None;
    QString name;
    bool exists = true;
    Control* parent = nullptr;
    Control* window = nullptr;
    std::vector<Control*> children;  // bottom first
    std::vector<Control*> inOrder;   // as in the table

    Design design;
    Properties start, now;
    bool loaded = false, unloading = false;  // of a window
    int quiet = 0;
    bool untouched = false;      // a box for figures: no click and no key since it got the focus, or since Enter
    bool yieldsToHover = false;  // the pointer has brought the focus here, or Enter has ended the typing
    unsigned asideFor = 0;       // a bit for each reason
    int opened = 0;              // of a panel or floating window: when, by the number of openings
    Stamp gaveWayAt{};           // when it was last moved off what stands in red, under the user's eyes
    std::unique_ptr<Canvas> surface;
    std::unique_ptr<WindowHost> host;

    std::vector<std::pair<Event, Control::Handler>> handlers;
    std::vector<std::pair<MouseEvent, Control::MouseHandler>> mouseHandlers;
    std::vector<Control::KeyHandler> keyDown, keyUp;

    // What the view has yet to follow.
    View* view = nullptr;
    bool queued = false, itemsChanged = true, orderChanged = true, scrollAsked = false, showIndex = false;
    std::optional<std::pair<int, int>> selection;

    /// Loads the window and gives the state; `Change` also tells the view.
    Properties& Read();
    Properties& Change();
    bool Has(Event event) const;
    void Fire(Event event);
    void Fire(MouseEvent event, const PointerState& pointer);

    bool IsFloating() const { return kind == ControlKind::Window && parent; }
    bool IsFloatingOrRed() const { return IsFloating() || now.red; }
    bool TakesFocus() const;
    /// Enabled, and so are its containers.
    bool Usable() const;
    /// Its own flag; of a page, that it is the current one.
    bool Seen() const;
    /// Siblings of a higher layer always lie above.
    enum StackLayer { kUnderControls, kControls, kEditors, kFloating, kNotice, kRed, kFleeting, kModal, kTopmost };
    StackLayer Layer() const;
    bool GiveWay(const std::vector<QRect>& others);
    bool IsBright() const { return now.bright || now.red || design.notice; }
    const QString& Caption() const;
    /// As much of the text as the limits allow.
    QString FittedText(const QString& text);
    /// The colour that lies behind its text, and the text's.
    Colour Ground() const;
    Colour Ink() const;
    /// The picture as it fits a room.
    QImage FittedPicture(QSize room) const;
};

}  // namespace zarvo
