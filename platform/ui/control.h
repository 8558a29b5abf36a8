// One control, window or panel. All its state is here, so it works the same on and off the screen; its widget is
// made when it is first seen and follows. Places are pixels inside the container.
//
// A Control lives as long as the program. Reading or changing a control of a floating window loads that window
// (except `Visible`, `Shown`, `Loaded` and the On... functions); unloading puts the table's state back. Handlers stay.
#pragma once

#include <QImage>
#include <QLine>
#include <QRect>
#include <QStringList>
#include <functional>
#include <memory>
#include <optional>
#include <vector>

#include "platform/core/canvas.h"
#include "platform/core/plain_window.h"
#include "platform/ui/control_id.h"
#include "platform/ui/input.h"

namespace zarvo {

struct ControlData;

enum class ControlKind {
    None,
    Window,
    Frame,
    Group,
    Picture,
    Image,
    Label,
    Button,
    Check,
    Option,
    Text,
    Combo,
    List,
    Tree,
    Scroll,
    Tabs,
    Page,
    Shape,
    Line
};
enum class Align { Left, Centre, Right };
/// What the pointer turns into over a control.
enum class PointerLook { Arrow, Hand, DarkHand };

/// A row of a list, combo or tree. Tabs in the text separate the columns of a list that has some.
struct ListItem {
    QString text;
    int parent = -1;  ///< in a tree: an earlier row
    int tag = 0;      ///< the caller's own
    std::optional<Colour> colour;
    bool bold = false;
    QImage icon;
    bool expanded = false;
    bool selected = false;
};

struct ListColumn {
    QString title;
    int width = 0;
    Align align = Align::Left;
};

class Control {
public:
    using Handler = std::function<void()>;
    using MouseHandler = std::function<void(const PointerState&)>;
    using KeyHandler = std::function<void(KeyEvent&)>;

    explicit Control(std::unique_ptr<ControlData> data);
    ~Control();

    ControlId Id() const;
    ControlKind Kind() const;
    const QString& Name() const;
    /// False for an element that no table has; everything on it is a harmless no-op.
    bool Exists() const;
    Control* Parent() const;
    /// Bottom first.
    const std::vector<Control*>& Children() const;
    Control& Window() const;
    bool IsInside(const Control& container) const;  ///< also when it is the container
    PointerLook PointerOver() const;                ///< as the table says
    bool TakesAnyFinger() const;  ///< it is urgent, and needn't wait for a finger that rests elsewhere

    // Handlers. Several may be registered for one event; they run in that order.
    /// A button, label or picture is clicked; a check box changes; an option is chosen; a row or tab is chosen.
    Control& OnClick(Handler handler);
    /// After the click handlers, when it was the user who pressed a button or changed a check box or option.
    Control& OnUserClick(Handler handler);
    Control& OnDoubleClick(Handler handler);
    /// A text changes, or the value of a scroll bar (also while it is dragged).
    Control& OnChange(Handler handler);
    /// The user scrolls a list.
    Control& OnScroll(Handler handler);
    Control& OnGotFocus(Handler handler);
    Control& OnLostFocus(Handler handler);
    Control& OnMouseDown(MouseHandler handler);
    /// The button is let go on the control. Off it, the user has taken the press back.
    Control& OnMouseUp(MouseHandler handler);
    /// The press is over, wherever the pointer is by now: what was dragged is dropped, and what repeated stops. Comes
    /// before the other.
    Control& OnPressEnd(MouseHandler handler);
    /// While a button is held, moves and the release go to the control that was pressed.
    Control& OnMouseMove(MouseHandler handler);
    /// The same, for a handler that needs neither place nor button.
    Control& OnHover(Handler handler);
    /// A window's key handlers see a key before those of its focused control.
    Control& OnKeyDown(KeyHandler handler);
    Control& OnKeyUp(KeyHandler handler);
    Control& OnResize(Handler handler);  ///< for the main window also a change of its state
    Control& OnLoad(Handler handler);
    Control& OnUnload(Handler handler);

    /// Runs the click handlers at once, also when the control is hidden or disabled.
    void Press();
    /// Runs the mouse handlers as if the event had come.
    void SendMouseDown(const PointerState& pointer = {.button = MouseButton::Left});
    void SendMouseUp(const PointerState& pointer = {.button = MouseButton::Left});
    void SendMouseMove(const PointerState& pointer = {});

    // Place. A negative size is refused. A value set here is no longer computed from the table.
    QRect Place() const;
    QRect ScreenPlace() const;  ///< inside the main window
    QSize Size() const { return Place().size(); }
    int Left() const { return Place().x(); }
    int Top() const { return Place().y(); }
    int Width() const { return Place().width(); }
    int Height() const { return Place().height(); }
    int Right() const { return Left() + Width(); }
    int Bottom() const { return Top() + Height(); }
    Control& SetLeft(int left);
    Control& SetTop(int top);
    Control& SetWidth(int width);
    Control& SetHeight(int height);
    Control& Move(int left, int top) { return SetLeft(left).SetTop(top); }
    Control& Move(QPoint topLeft) { return Move(topLeft.x(), topLeft.y()); }
    Control& Resize(int width, int height);
    Control& SetPlace(QRect place) { return Move(place.topLeft()).Resize(place.width(), place.height()); }
    Control& SetEnds(QPoint from, QPoint to);  ///< of a line
    QLine Ends() const;

    bool Visible() const;  ///< its own flag
    bool Shown() const;    ///< and those of all its containers
    /// A floating window comes to the front, beside what stands in red; the focus stays where it is.
    Control& Show(bool visible = true);
    Control& Hide() { return Show(false); }
    /// Hides what is visible, until it has been brought back for each reason (0 to 31) for which it was put aside.
    /// `Show` and `Hide` end them all. False when it was not there to be put aside.
    bool PutAside(int reason = 0);
    Control& BringBack(int reason = 0);
    Control& Raise();
    Control& Lower();
    bool Enabled() const;
    Control& Enable(bool enabled = true);
    /// Does nothing while the control isn't shown or enabled. On a container: its first control that takes the focus.
    void SetFocus();
    bool HasFocus() const;

    // Floating windows.
    bool Loaded() const;
    void Load() const;
    void Unload();
    /// While it is shown, nothing else but a `topmost` window takes mouse or keys. Returns at once.
    Control& ShowModal();
    /// It, or a panel, is dimmed only to the pop-ups' brightness (see `Controls::SetBrightness`).
    Control& SetBright(bool bright = true);
    /// For a panel that stands in red only at times (see docs/program.md). It also comes to the front of its new layer.
    Control& SetRed(bool red = true);
    /// Moves a window off what stands in red; true when it had to. For a second it then takes no press, which was aimed
    /// at its old place. Windows that are not `topmost` or `movable` do so by themselves.
    bool GiveWay();
    /// For the engine's pilot book, which makes its window inside this control.
    WindowHost& Host();

    // Look. Captions wrap and, where they must, shrink to fit.
    const QString& Caption() const;
    Control& SetCaption(const QString& caption);
    Control& ResetCaption();  ///< the table's
    Colour Back() const;
    Control& SetBack(Colour colour);  ///< of a shape: its fill
    Control& ResetBack();             ///< the table's
    Colour Fore() const;
    Control& SetFore(Colour colour);  ///< of a shape or line: its pen
    Control& ResetFore();
    Control& Light();                 ///< black on yellow, until the pointer is on something else
    Control& SetPenWidth(int width);  ///< of a shape, a line, or any other control's border
    Control& SetOval(bool oval);      ///< of a shape
    const Font& GetFont() const;
    Control& SetFont(const Font& font);
    Control& SetFontSize(double points);
    Control& SetBold(bool bold);
    /// By the names of pictures.h; an empty name removes it.
    Control& SetPicture(const QString& name);
    Control& SetPicture(const QImage& picture);
    const QString& PictureName() const;
    QImage Picture() const;
    /// What is drawn here shows in the control, whose size it keeps.
    Canvas& Surface();
    /// Wipes the surface to the back colour and the picture.
    void ClearSurface();

    // Text boxes and combos.
    const QString& Text() const;
    /// A combo shows the row of that text, if it has one, without a click.
    Control& SetText(const QString& text);
    Control& Select(int start, int length = 0);  ///< length 0 places the caret
    Control& SelectAll() { return Select(0, int(Text().size())); }
    Control& SetMaxBytes(int bytes);  ///< that the text may take in a field of the user's files; 0 for any
    bool CanBeTypedIn() const;

    // Check boxes and options. A change runs the click handlers, for an option only when it is chosen. Options of one
    // container exclude each other (groups, which only lay out, don't count as containers).
    bool Checked() const;
    Control& SetChecked(bool checked = true);

    // Scroll bars, and the current tab.
    int Value() const;
    /// False, and the old value stays, when it is out of range.
    bool SetValue(int value);
    int Min() const;
    int Max() const;
    /// The value is moved into the range. With `min` above `max` the bar runs the other way.
    Control& SetRange(int min, int max);
    Control& SetSteps(int small, int large);
    Control& ShowTab(int tab, bool shown);

    // Lists, combos and trees. A row out of range reads as empty and is not written.
    int Count() const;
    const std::vector<ListItem>& Items() const;
    QString Item(int row) const;
    QStringList Texts() const;
    /// Gives the row.
    int Add(const QString& text);
    int Add(ListItem item);
    Control& Insert(int row, ListItem item);
    Control& SetItem(int row, const QString& text);
    Control& SetItems(const QStringList& texts);
    Control& Clear();  ///< also the text
    Control& SetColumns(std::vector<ListColumn> columns);
    /// The current row; -1 for none. A change runs the click handlers, and gives `Text` the row's text.
    int Index() const;
    bool SetIndex(int row);
    bool Selected(int row) const;
    Control& SetSelected(int row, bool selected = true);
    std::vector<int> SelectedRows() const;
    int TopRow() const;
    Control& SetTopRow(int row);

    /// While the object lives, this control's handlers don't run: for showing a value without acting on it.
    class [[nodiscard]] Quiet {
    public:
        explicit Quiet(Control& control);
        ~Quiet();
        Quiet(const Quiet&) = delete;
        Quiet& operator=(const Quiet&) = delete;
        Control* operator->() const { return &control_; }

    private:
        Control& control_;
    };
    /// `control.Quietly()->SetChecked(on)`
    Quiet Quietly() { return Quiet(*this); }

    /// For the platform layer only.
    ControlData& Data() const { return *data_; }

private:
    std::unique_ptr<ControlData> data_;
};

}  // namespace zarvo
