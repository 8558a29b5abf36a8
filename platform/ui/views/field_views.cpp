// The controls that Qt's own widgets show: text boxes, combos, scroll bars, lists and trees.
#include <QComboBox>
#include <QHeaderView>
#include <QKeyEvent>
#include <QLineEdit>
#include <QPainter>
#include <QPlainTextEdit>
#include <QScrollBar>
#include <QSlider>
#include <QTextBlock>
#include <QTreeWidget>

#include "platform/core/text.h"
#include "platform/ui/views/stage.h"
#include "platform/ui/views/style.h"
#include "platform/ui/views/view.h"

namespace zarvo {
namespace {

constexpr QSize kFingerRow{0, 24};  // the least height of a row that a finger hits

Qt::Alignment AlignmentOf(Align align) { return Qt::AlignVCenter | Across(align); }

// Takes over what is in the widget. The letters that its control has no room for are the last before the caret: they
// have just been typed or pasted.
void TakeTyped(ControlData& data, QString before, const QString& behind) {
    if (before + behind == data.self->Text()) return;
    const auto fits = [&data](const QString& text) { return data.FittedText(text) == text; };
    const bool whole = fits(before + behind);
    if (!whole) before = data.FittedText(before);
    while (!before.isEmpty() && !fits(before + behind)) before = text::FitCharacters(before, before.size() - 1);
    data.self->SetText(before + behind);
    if (!whole) data.self->Select(int(before.size() - before.count('\r')));
}

// The same, of a box for one line: a tab or a line's end that was pasted there becomes a blank.
void TakeLine(ControlData& data, const QString& shown, int caret) {
    QString typed = shown;
    for (QChar& letter : typed)
        if (letter < u' ') letter = u' ';
    TakeTyped(data, typed.left(caret), typed.mid(caret));
    if (typed != shown && typed == data.now.text) data.self->Select(caret);
}

// Lets the controls see mouse and keys first. What the widget then does is read back by `Report`, after the widget's
// own code has returned, so that a handler may change or refill it.
template <class Base>
class Field : public Base, public View {
public:
    Field(Stage& stage, ControlData& data, QWidget* parent) : Base(parent), stage_(stage), data_(data) {
        this->setMouseTracking(true);
        this->setContextMenuPolicy(Qt::PreventContextMenu);
        this->setFocusPolicy(Qt::TabFocus);
    }

    QWidget& Widget() override { return *this; }

    void Follow() override {
        const QSignalBlocker blocker(this);
        QPalette colours = this->palette();
        colours.setColor(QPalette::Base, QColor(data_.Ground()));
        colours.setColor(QPalette::Button, QColor(data_.kind == ControlKind::Combo ? data_.Ground() : style::kButton));
        for (const auto group : {QPalette::Active, QPalette::Inactive})
            for (const auto role : {QPalette::Text, QPalette::ButtonText, QPalette::PlaceholderText})
                colours.setColor(group, role, QColor(data_.Ink()));
        this->setPalette(colours);
        this->setFont(data_.now.font.ToQt());
        FollowValue();
        this->update();  // of the focus
    }

    void UseKey(QKeyEvent& event) override {
        Base::keyPressEvent(&event);
        Report(true);
    }

protected:
    virtual void FollowValue() = 0;
    /// `finished`: a key or a release, as against a press or a drag.
    virtual void Report(bool finished) = 0;

    // For a field that has no caret: Qt shows the focus only where its own Tab key has led it.
    void PaintFocus() {
        if (!data_.self->HasFocus()) return;
        QPainter painter(this);
        painter.setPen(QPen(QColor(style::kAccent), 2));
        painter.drawRect(this->rect().adjusted(1, 1, -1, -1));
    }

    bool focusNextPrevChild(bool) override { return false; }
    void keyPressEvent(QKeyEvent* event) override { stage_.Key(*event); }
    void keyReleaseEvent(QKeyEvent* event) override { stage_.Key(*event); }

    // Of a dead key or an input method. The widget only shows what is being composed; what comes of it is typed.
    void inputMethodEvent(QInputMethodEvent* event) override {
        data_.yieldsToHover = false;
        const QString composed = event->commitString();
        event->setCommitString({}, event->replacementStart(), event->replacementLength());
        stage_.Flush();
        Base::inputMethodEvent(event);
        Report(true);
        if (!composed.isEmpty()) stage_.TypeText(data_, composed);
    }

    void mousePressEvent(QMouseEvent* event) override {
        stage_.Mouse(*event);
        stage_.Flush();
        held_ = stage_.IsPressed(data_);  // not when the press was meant for something else
        if (!held_) return;
        Base::mousePressEvent(event);
        event->accept();
        Report(false);
    }

    void mouseDoubleClickEvent(QMouseEvent* event) override {
        if (data_.Has(Event::DoubleClick)) return stage_.Mouse(*event);
        stage_.Mouse(*event);
        held_ = stage_.IsPressed(data_);
        if (held_) Base::mouseDoubleClickEvent(event);
        event->accept();
    }

    void mouseMoveEvent(QMouseEvent* event) override {
        if (stage_.IsPressed(data_) && event->buttons()) {
            Base::mouseMoveEvent(event);
            Report(false);
        }
        event->accept();
        stage_.Mouse(*event);
    }

    // The wheel scrolls what is long. It must not change a value, such as an alarm's limit, that it only passes.
    void wheelEvent(QWheelEvent* event) override {
        if constexpr (std::is_base_of_v<QAbstractScrollArea, Base>)
            Base::wheelEvent(event);
        else
            event->ignore();
    }

    void mouseReleaseEvent(QMouseEvent* event) override {
        if (std::exchange(held_, false)) {
            const bool finished = stage_.IsPressed(data_);  // else the press has been taken back
            Base::mouseReleaseEvent(event);
            Report(finished);
        }
        event->accept();
        stage_.Mouse(*event);
    }

    Stage& stage_;
    ControlData& data_;

private:
    bool held_ = false;
};

class LineView : public Field<QLineEdit> {
public:
    using Field::Field;

    void UseKey(QKeyEvent& event) override {
        data_.untouched = false;
        Field::UseKey(event);
    }

private:
    void mouseReleaseEvent(QMouseEvent* event) override {
        if (std::exchange(data_.untouched, false) && !hasSelectedText()) selectAll();
        Field::mouseReleaseEvent(event);
    }

    void FollowValue() override {
        setReadOnly(data_.now.readOnly);
        setAlignment(AlignmentOf(data_.now.align));
        if (text() != data_.now.text) {
            setText(data_.now.text);
            if (isReadOnly()) home(false);  // of a long text the beginning shows
        }
        if (const auto range = std::exchange(data_.selection, std::nullopt))
            setSelection(std::clamp<int>(range->first, 0, int(text().size())), range->second);
    }

    void Report(bool) override { TakeLine(data_, text(), cursorPosition()); }
};

class ParagraphView : public Field<QPlainTextEdit> {
public:
    ParagraphView(Stage& stage, ControlData& data, QWidget* parent) : Field(stage, data, parent) {
        viewport()->setMouseTracking(true);
        setHorizontalScrollBarPolicy(Qt::ScrollBarAlwaysOff);
        if (data.now.readOnly && data.now.back) setFrameShape(NoFrame);
    }

private:
    // When the keys come back, it may be another text. Under a question it stays the same.
    void focusOutEvent(QFocusEvent* event) override {
        if (event->reason() != Qt::ActiveWindowFocusReason) document()->clearUndoRedoStacks();
        Field::focusOutEvent(event);
    }

    // Down to the last line that is shown whole.
    int BottomOfLines() const {
        const int room = viewport()->height();
        int bottom = 0;
        for (QTextBlock block = firstVisibleBlock(); block.isValid(); block = block.next()) {
            const QPointF corner = blockBoundingGeometry(block).topLeft() + contentOffset();
            for (int i = 0; i < block.layout()->lineCount(); ++i) {
                const int end = int(corner.y() + block.layout()->lineAt(i).rect().bottom());
                if (end > room) return bottom > 0 ? bottom : room;
                bottom = end;
            }
        }
        return room;
    }

    void paintEvent(QPaintEvent* event) override {
        QPaintEvent whole(event->rect() & QRect(0, 0, viewport()->width(), BottomOfLines()));
        Field::paintEvent(&whole);
    }

    QString Wanted() const { return QString(data_.now.text).remove(u'\r'); }

    void FollowValue() override {
        setReadOnly(data_.now.readOnly);
        if (toPlainText() != Wanted()) setPlainText(Wanted());
        if (const auto range = std::exchange(data_.selection, std::nullopt)) {
            const int last = document()->characterCount() - 1;
            QTextCursor cursor = textCursor();
            cursor.setPosition(std::clamp(range->first, 0, last));
            cursor.setPosition(std::clamp(range->first + range->second, 0, last), QTextCursor::KeepAnchor);
            setTextCursor(cursor);
        }
    }

    void Report(bool) override {
        const QString typed = toPlainText();
        const int caret = textCursor().position();
        if (typed != Wanted())
            TakeTyped(data_, typed.left(caret).replace("\n", "\r\n"), typed.mid(caret).replace("\n", "\r\n"));
    }
};

class ComboView : public Field<QComboBox> {
public:
    ComboView(Stage& stage, ControlData& data, QWidget* parent) : Field(stage, data, parent) {
        constexpr int kRowsShown = 16;
        setEditable(data.design.editable);
        if (isEditable()) setCompleter(nullptr);
        setInsertPolicy(NoInsert);
        setMaxVisibleItems(kRowsShown);
        setFocusPolicy(Qt::ClickFocus);
        // Queued: the list that has just closed is still on the stack.
        connect(this, &QComboBox::activated, this, [this](int row) { Choose(row); }, Qt::QueuedConnection);
    }

private:
    void Choose(int row) {
        if (row == data_.now.index)
            data_.self->Press();
        else
            data_.self->SetIndex(row);
    }

    void FollowValue() override {
        if (std::exchange(data_.itemsChanged, false)) {
            clear();
            for (const ListItem& item : data_.now.items) {
                addItem(QPixmap::fromImage(item.icon), item.text);
                setItemData(count() - 1, kFingerRow, Qt::SizeHintRole);
            }
        }
        setPlaceholderText(data_.now.text);
        if (currentIndex() != data_.now.index && !view()->isVisible()) setCurrentIndex(data_.now.index);
        if (!isEditable()) return;
        if (currentText() != data_.now.text) setEditText(data_.now.text);
        if (const auto range = std::exchange(data_.selection, std::nullopt))
            lineEdit()->setSelection(range->first, range->second);
    }

    void Report(bool finished) override {
        if (!finished || !isEditable() || currentIndex() != data_.now.index) return;
        TakeLine(data_, currentText(), lineEdit()->cursorPosition());
    }

    void paintEvent(QPaintEvent* event) override {
        QComboBox::paintEvent(event);
        PaintFocus();
    }

    void showPopup() override {
        QComboBox::showPopup();
        stage_.DimLike(*view()->window(), data_);
    }

    void focusInEvent(QFocusEvent* event) override {
        if (event->reason() == Qt::MouseFocusReason) data_.self->SetFocus();
        QComboBox::focusInEvent(event);
    }
};

class SliderView : public Field<QSlider> {
public:
    SliderView(Stage& stage, ControlData& data, QWidget* parent) : Field(stage, data, parent) {
        setOrientation(data.design.vertical ? Qt::Vertical : Qt::Horizontal);
        setInvertedControls(data.design.vertical);  // its least value is at the top
        connect(this, &QSlider::valueChanged, [this](int value) { data_.self->SetValue(value); });
    }

private:
    void FollowValue() override {
        constexpr int kLargeStepsInRange = 20;
        const Properties& now = data_.now;
        setRange(std::min(now.min, now.max), std::max(now.min, now.max));
        setInvertedAppearance((now.min > now.max) != data_.design.vertical);
        setSingleStep(now.smallStep);
        setPageStep(now.largeStep > 0 ? now.largeStep
                                      : std::max(now.smallStep, (maximum() - minimum()) / kLargeStepsInRange));
        setValue(now.value);
    }

    void Report(bool) override {}

    void paintEvent(QPaintEvent* event) override {
        QSlider::paintEvent(event);
        PaintFocus();
    }
};

class ListView : public Field<QTreeWidget> {
public:
    ListView(Stage& stage, ControlData& data, QWidget* parent) : Field(stage, data, parent) {
        viewport()->setMouseTracking(true);
        setRootIsDecorated(data.kind == ControlKind::Tree);
        setUniformRowHeights(true);
        setHorizontalScrollBarPolicy(Qt::ScrollBarAlwaysOff);
        setSelectionMode(data.design.multi ? ExtendedSelection : SingleSelection);
        if (data.design.shortMiddle) setTextElideMode(Qt::ElideMiddle);
        header()->setMinimumSectionSize(0);
        connect(verticalScrollBar(), &QScrollBar::valueChanged, [this](int row) {
            if (!signalsBlocked() && std::exchange(data_.now.topRow, row) != row) data_.Fire(Event::Scroll);
        });
    }

private:
    // A row that the lower edge would cut is neither shown nor chosen.
    bool IsCut(const QRect& row) const { return row.top() > 0 && row.bottom() >= viewport()->height(); }
    void drawRow(QPainter* painter, const QStyleOptionViewItem& option, const QModelIndex& index) const override {
        if (!IsCut(option.rect)) Field::drawRow(painter, option, index);
    }
    // Scrolling moves the picture, in which the cut row is missing.
    void scrollContentsBy(int dx, int dy) override {
        Field::scrollContentsBy(dx, dy);
        viewport()->update();
    }
    QModelIndex indexAt(const QPoint& at) const override {
        const QModelIndex index = Field::indexAt(at);
        return IsCut(visualRect(index)) ? QModelIndex() : index;
    }

    // Where one row is chosen, Ctrl takes it back only from the screen.
    QItemSelectionModel::SelectionFlags selectionCommand(const QModelIndex& index, const QEvent* event) const override {
        const auto command = Field::selectionCommand(index, event);
        const bool takesBack = !data_.design.multi && command.testFlag(QItemSelectionModel::Deselect);
        return takesBack ? QItemSelectionModel::NoUpdate : command;
    }

    void Refill() {
        const auto& columns = data_.now.columns;
        clear();
        rows_.clear();
        setColumnCount(std::max<int>(int(columns.size()), 1));
        setHeaderHidden(std::ranges::all_of(columns, [](const ListColumn& column) { return column.title.isEmpty(); }));
        for (int i = 0; i < int(columns.size()); ++i) {
            headerItem()->setText(i, columns[i].title);
            headerItem()->setTextAlignment(i, AlignmentOf(columns[i].align));
            setColumnWidth(i, columns[i].width);
        }
        QList<QTreeWidgetItem*> roots;
        for (const ListItem& item : data_.now.items) {
            auto* row = new QTreeWidgetItem(columns.empty() ? QStringList(item.text) : item.text.split(u'\t'));
            for (int i = 0; i < columnCount(); ++i) {
                row->setTextAlignment(i, AlignmentOf(columns.empty() ? data_.now.align : columns[i].align));
                if (item.colour) row->setForeground(i, QColor(*item.colour));
                if (item.bold) row->setFont(i, Font{data_.now.font.name, data_.now.font.size, true}.ToQt());
            }
            if (!item.icon.isNull()) row->setIcon(0, QPixmap::fromImage(item.icon));
            if (data_.design.shortMiddle) row->setSizeHint(0, kFingerRow);
            if (item.parent >= 0 && item.parent < rows_.size())
                rows_[item.parent]->addChild(row);
            else
                roots << row;
            rows_ << row;
        }
        addTopLevelItems(roots);
    }

    void FollowValue() override {
        const Properties& now = data_.now;
        const bool refilled = std::exchange(data_.itemsChanged, false);
        if (refilled) Refill();
        for (int row = 0; row < rows_.size(); ++row) {
            if (rows_[row]->isSelected() != now.items[row].selected) rows_[row]->setSelected(now.items[row].selected);
            if (rows_[row]->childCount() > 0) rows_[row]->setExpanded(now.items[row].expanded);
        }
        setAutoScroll(false);
        setCurrentItem(rows_.value(now.index), 0, QItemSelectionModel::NoUpdate);
        setAutoScroll(true);
        const bool asked = std::exchange(data_.scrollAsked, false);
        if (refilled || asked) {
            doItemsLayout();
            verticalScrollBar()->setValue(now.topRow);
        }
        if (std::exchange(data_.showIndex, false) && !asked && now.index >= 0) scrollToItem(rows_[now.index]);
        data_.now.topRow = verticalScrollBar()->value();
    }

    // The first arrow chooses the row that is marked, and doesn't pass it.
    void UseKey(QKeyEvent& event) override {
        const bool arrow = event.key() == Qt::Key_Up || event.key() == Qt::Key_Down;
        if (!arrow || !currentItem() || !selectedItems().isEmpty()) return Field::UseKey(event);
        setCurrentItem(currentItem(), 0, QItemSelectionModel::ClearAndSelect);
        Report(true);
    }

    // The control takes the widget's selection at once, but its click waits for the release.
    void Report(bool finished) override {
        if (data_.itemsChanged) return;
        Properties& now = data_.now;
        for (int row = 0; row < rows_.size(); ++row) {
            chosen_ |= std::exchange(now.items[row].selected, rows_[row]->isSelected()) != rows_[row]->isSelected();
            now.items[row].expanded = rows_[row]->isExpanded();
        }
        if (currentItem() && (chosen_ || currentItem()->isSelected())) {
            now.index = int(rows_.indexOf(currentItem()));
            now.text = now.items[now.index].text;
        }
        if (finished && std::exchange(chosen_, false) && now.index >= 0) data_.self->Press();
    }

    void mousePressEvent(QMouseEvent* event) override {
        // A click on the row that is already chosen counts too; one on a branch's arrow does not.
        const QPoint at = event->position().toPoint();
        chosen_ = event->button() == Qt::LeftButton && visualItemRect(itemAt(at)).contains(at);
        Field::mousePressEvent(event);
    }

    QList<QTreeWidgetItem*> rows_;
    bool chosen_ = false;
};

}  // namespace

View* MakeFieldView(Stage& stage, ControlData& data, QWidget* parent) {
    switch (data.kind) {
        case ControlKind::Text:
            if (data.design.multiline) return new ParagraphView(stage, data, parent);
            return new LineView(stage, data, parent);
        case ControlKind::Combo: return new ComboView(stage, data, parent);
        case ControlKind::Scroll: return new SliderView(stage, data, parent);
        case ControlKind::List:
        case ControlKind::Tree: return new ListView(stage, data, parent);
        default: return nullptr;
    }
}

}  // namespace zarvo
