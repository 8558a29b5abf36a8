// A control's text, tick, value and rows.
#include "platform/ui/controls.h"
#include "platform/ui/controls/control_data.h"

namespace zarvo {
namespace {

bool HasRow(ControlData& data, int row) { return row >= 0 && row < int(data.Read().items.size()); }

std::vector<ListItem>& ChangeItems(ControlData& data) {
    data.itemsChanged = true;
    return data.Change().items;
}

void ClearOptions(Control& container, const Control& chosen) {
    for (Control* child : container.Children()) {
        if (child->Kind() == ControlKind::Group) ClearOptions(*child, chosen);
        if (child->Kind() == ControlKind::Option && child != &chosen) child->SetChecked(false);
    }
}

}  // namespace

const QString& Control::Text() const { return data_->Read().text; }

Control& Control::SetText(const QString& text) {
    const QString cut = data_->FittedText(text);
    if (cut == Text()) return *this;
    if (Kind() == ControlKind::Combo) {
        const auto item =
            std::ranges::find(Items(), cut.trimmed(), [](const ListItem& row) { return row.text.trimmed(); });
        Quietly()->SetIndex(item == Items().end() ? -1 : int(item - Items().begin()));
    }
    data_->Change().text = cut;
    data_->Fire(Event::Change);
    return *this;
}

Control& Control::Select(int start, int length) {
    data_->Change();
    data_->selection = {start, length};
    return *this;
}

Control& Control::SetMaxBytes(int bytes) {
    data_->Change().maxBytes = bytes;
    return *this;
}

bool Control::CanBeTypedIn() const {
    return (Kind() == ControlKind::Text && !data_->now.readOnly) ||
           (Kind() == ControlKind::Combo && data_->design.editable);
}

bool Control::Checked() const { return data_->Read().checked; }

Control& Control::SetChecked(bool checked) {
    if (Checked() == checked) return *this;
    data_->Change().checked = checked;
    if (Kind() == ControlKind::Option) {
        if (!checked) return *this;
        Control* container = Parent();
        while (container->Kind() == ControlKind::Group) container = container->Parent();
        ClearOptions(*container, *this);
    }
    data_->Fire(Event::Click);
    return *this;
}

int Control::Value() const { return data_->Read().value; }
int Control::Min() const { return data_->Read().min; }
int Control::Max() const { return data_->Read().max; }

bool Control::SetValue(int value) {
    const bool tabs = Kind() == ControlKind::Tabs;
    if (value < std::min(Min(), Max()) || value > (tabs ? int(Children().size()) - 1 : std::max(Min(), Max())))
        return false;
    if (value == Value()) return true;
    data_->Change().value = value;
    if (tabs) {
        for (Control* page : Children()) page->Data().Change();
        data_->owner->ForgetWhatIsGone();
    }
    data_->Fire(tabs ? Event::Click : Event::Change);
    return true;
}

Control& Control::SetRange(int min, int max) {
    data_->Change().min = min;
    data_->now.max = max;
    SetValue(std::clamp(Value(), std::min(min, max), std::max(min, max)));
    return *this;
}

Control& Control::SetSteps(int small, int large) {
    data_->Change().smallStep = small;
    data_->now.largeStep = large;
    return *this;
}

Control& Control::ShowTab(int tab, bool shown) {
    data_->Change();
    for (Control* page : data_->inOrder)
        if (page->Id().index == tab) page->Show(shown);
    return *this;
}

int Control::Count() const { return int(Items().size()); }
const std::vector<ListItem>& Control::Items() const { return data_->Read().items; }
QString Control::Item(int row) const { return HasRow(*data_, row) ? Items()[row].text : QString(); }

QStringList Control::Texts() const {
    QStringList texts;
    for (const ListItem& item : Items()) texts << item.text;
    return texts;
}

int Control::Add(const QString& text) { return Add(ListItem{.text = text}); }

int Control::Add(ListItem item) {
    Insert(Count(), std::move(item));
    return Count() - 1;
}

Control& Control::Insert(int row, ListItem item) {
    if (row < 0 || row > Count()) return *this;
    auto& items = ChangeItems(*data_);
    items.insert(items.begin() + row, std::move(item));
    if (data_->now.index >= row) ++data_->now.index;
    return *this;
}

Control& Control::SetItem(int row, const QString& text) {
    if (!HasRow(*data_, row) || Item(row) == text) return *this;
    ChangeItems(*data_)[row].text = text;
    if (row == Index()) data_->now.text = text;
    return *this;
}

Control& Control::SetItems(const QStringList& texts) {
    Clear();
    for (const QString& text : texts) Add(text);
    return *this;
}

Control& Control::Clear() {
    if (Kind() == ControlKind::Text) return SetText({});
    ChangeItems(*data_).clear();
    data_->now.index = -1;
    data_->now.topRow = 0;
    data_->now.text.clear();
    return *this;
}

Control& Control::SetColumns(std::vector<ListColumn> columns) {
    ChangeItems(*data_);
    data_->now.columns = std::move(columns);
    return *this;
}

int Control::Index() const { return data_->Read().index; }

bool Control::SetIndex(int row) {
    if (row != -1 && !HasRow(*data_, row)) return false;
    const int old = Index();
    if (row == old && Text() == Item(row)) return true;
    Properties& now = data_->Change();
    if (!data_->design.multi) {
        if (old >= 0) now.items[old].selected = false;
        if (row >= 0) now.items[row].selected = true;
    }
    now.index = row;
    now.text = Item(row);
    data_->showIndex = true;
    if (row >= 0) data_->Fire(Event::Click);
    return true;
}

bool Control::Selected(int row) const { return HasRow(*data_, row) && Items()[row].selected; }

Control& Control::SetSelected(int row, bool selected) {
    if (!HasRow(*data_, row) || Selected(row) == selected) return *this;
    if (!data_->design.multi) {
        SetIndex(selected ? row : -1);
        return *this;
    }
    data_->Change().items[row].selected = selected;
    Quietly()->SetIndex(row);
    data_->Fire(Event::Click);
    return *this;
}

std::vector<int> Control::SelectedRows() const {
    std::vector<int> rows;
    for (int row = 0; row < Count(); ++row)
        if (Selected(row)) rows.push_back(row);
    return rows;
}

int Control::TopRow() const { return data_->Read().topRow; }

Control& Control::SetTopRow(int row) {
    if (!HasRow(*data_, row)) return *this;
    data_->Change().topRow = row;
    data_->scrollAsked = true;
    return *this;
}

}  // namespace zarvo
