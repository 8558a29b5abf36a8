#include "platform/ui/controls/table.h"

#include <QHash>
#include <set>

#include "platform/ui/views/style.h"

namespace zarvo {
namespace {

enum Column { kForm, kControl, kIndex, kKind, kContainer, kName, kCaption, kPlace, kLook, kColumns };

// In the order of ControlKind.
constexpr std::u16string_view kKindNames[] = {u"none",   u"window", u"frame",  u"group", u"picture", u"image", u"label",
                                              u"button", u"check",  u"option", u"text",  u"combo",   u"list",  u"tree",
                                              u"scroll", u"tabs",   u"page",   u"shape", u"line"};

constexpr std::pair<std::u16string_view, bool Design::*> kDesignFlags[] = {
    {u"anyfinger", &Design::anyFinger},     {u"top", &Design::top},           {u"nowrap", &Design::nowrap},
    {u"autosize", &Design::autosize},       {u"stretch", &Design::stretch},   {u"multiline", &Design::multiline},
    {u"editable", &Design::editable},       {u"multi", &Design::multi},       {u"vertical", &Design::vertical},
    {u"movable", &Design::movable},         {u"default", &Design::isDefault}, {u"cancel", &Design::isCancel},
    {u"shortmiddle", &Design::shortMiddle}, {u"halo", &Design::halo},         {u"tab", &Design::tab},
    {u"topmost", &Design::topmost},         {u"aside", &Design::aside},       {u"clear", &Design::clear},
    {u"figures", &Design::figures},         {u"notice", &Design::notice},     {u"fleeting", &Design::fleeting},
    {u"uncovered", &Design::uncovered},     {u"pack", &Design::pack},         {u"editor", &Design::editor}};

Colour ColourOf(QStringView text) { return text.mid(1).toUInt(nullptr, 16); }
int Field(QStringView text, int n) { return text.split(u',').value(n).toInt(); }

// Gives the sides that the table leaves open.
void Offer(Properties& properties, std::initializer_list<std::pair<Side, Measure>> place) {
    for (const auto& [side, measure] : place)
        if (properties.measures[side].rule == Measure::Automatic) properties.measures[side] = measure;
}

struct Word {
    std::u16string_view name;
    void (*apply)(Design&, Properties&, QStringView value);
};

// clang-format off
constexpr Word kWords[] = {
    {u"column", [](Design& d, Properties&, QStringView) { d.flow = Flow::Column; }},
    {u"row", [](Design& d, Properties&, QStringView) { d.flow = Flow::Row; }},
    {u"grid", [](Design& d, Properties&, QStringView v) { d.flow = Flow::Grid, d.columns = std::max(v.toInt(), 1); }},
    {u"span", [](Design& d, Properties&, QStringView v) { d.span = std::max(v.toInt(), 1); }},
    {u"gap", [](Design& d, Properties&, QStringView v) { d.gap = v.toInt(); }},
    {u"pad", [](Design& d, Properties&, QStringView v) {
        d.pad = v.contains(u',') ? QMargins(Field(v, 0), Field(v, 1), Field(v, 2), Field(v, 3)) : QMargins() + v.toInt(); }},
    {u"hidden", [](Design&, Properties& p, QStringView) { p.visible = false; }},
    {u"disabled", [](Design&, Properties& p, QStringView) { p.enabled = false; }},
    {u"checked", [](Design&, Properties& p, QStringView) { p.checked = true; }},
    {u"red", [](Design&, Properties& p, QStringView) { p.red = true; }},
    {u"readonly", [](Design&, Properties& p, QStringView) { p.readOnly = true; }},
    {u"back", [](Design&, Properties& p, QStringView v) { p.back = ColourOf(v); }},
    {u"fore", [](Design&, Properties& p, QStringView v) { p.fore = ColourOf(v); }},
    {u"focus", [](Design& d, Properties&, QStringView v) { d.focusBack = ColourOf(v); }},
    {u"border", [](Design& d, Properties& p, QStringView v) {
        d.border = ColourOf(v), p.penWidth = std::max(p.penWidth, 1); }},
    {u"pen", [](Design&, Properties& p, QStringView v) { p.penWidth = v.toInt(); }},
    {u"size", [](Design&, Properties& p, QStringView v) { p.font.size = v.toDouble(); }},
    {u"font", [](Design&, Properties& p, QStringView v) { p.font.name = v.toString(); }},
    {u"bold", [](Design&, Properties& p, QStringView) { p.font.bold = true; }},
    {u"italic", [](Design&, Properties& p, QStringView) { p.font.italic = true; }},
    {u"left", [](Design&, Properties& p, QStringView) { p.align = Align::Left; }},
    {u"centre", [](Design&, Properties& p, QStringView) { p.align = Align::Centre; }},
    {u"right", [](Design&, Properties& p, QStringView) { p.align = Align::Right; }},
    {u"title", [](Design& d, Properties& p, QStringView) {
        d.inset = p.font.bold = true, p.font.size = style::kTitlePoints, p.back = style::kTitle, p.align = Align::Centre;
        Offer(p, {{kWidth, {Measure::Fill}}, {kHeight, {Measure::Fixed, style::kTitleHeight}}}); }},
    {u"close", [](Design&, Properties& p, QStringView) {
        p.font.size = style::kClosePoints;
        Offer(p, {{kLeft, {Measure::FromEnd, 2}}, {kTop, {Measure::Fixed, 1}},
                  {kWidth, {Measure::Fixed, style::kCloseSize.width()}},
                  {kHeight, {Measure::Fixed, style::kCloseSize.height()}}}); }},
    {u"heading", [](Design&, Properties& p, QStringView) { p.font.bold = true, p.fore = style::kTitle; }},
    {u"card", [](Design& d, Properties& p, QStringView) { d.card = true, p.penWidth = 1, p.back = colours::kWhite; }},
    {u"hand", [](Design& d, Properties&, QStringView) { d.pointerOver = PointerLook::Hand; }},
    {u"darkhand", [](Design& d, Properties&, QStringView) { d.pointerOver = PointerLook::DarkHand; }},
    {u"picture", [](Design&, Properties& p, QStringView v) { p.pictureName = v.toString(); }},
    {u"meaning", [](Design& d, Properties&, QStringView v) { d.meaning = v.toUtf8(); }},
    {u"max", [](Design&, Properties& p, QStringView v) { p.maxCharacters = v.toInt(); }},
    {u"bytes", [](Design&, Properties& p, QStringView v) { p.maxBytes = v.toInt(); }},
    {u"range", [](Design&, Properties& p, QStringView v) { p.value = p.min = Field(v, 0), p.max = Field(v, 1); }},
    {u"index", [](Design&, Properties& p, QStringView v) { p.index = v.toInt(); }},
    {u"oval", [](Design&, Properties& p, QStringView) { p.oval = true; }},
    {u"value", [](Design&, Properties& p, QStringView v) { p.value = v.toInt(); }},
    {u"step", [](Design&, Properties& p, QStringView v) { p.smallStep = v.toInt(); }},
};
// clang-format on

void ApplyWord(ControlData& data, QStringView word, const TableFaultHandler& fault) {
    const QStringView name = word.left(word.contains(u'=') ? word.indexOf(u'=') : word.size());
    const std::u16string_view key(name.utf16(), name.size());
    for (const auto& [flagName, flag] : kDesignFlags)
        if (flagName == key) return void(data.design.*flag = true);
    for (const Word& known : kWords)
        if (known.name == key) return known.apply(data.design, data.start, word.mid(name.size() + 1));
    fault(data.name + " has the unknown word " + word.toString());
}

Measure MeasureOf(QStringView text) {
    if (text.isEmpty() || text == u"-") return {};
    if (text == u"c") return {Measure::Centred};
    if (text[0] == u'*') return {Measure::Fill, text.mid(1).toInt()};
    if (text[0] == u'e') return {Measure::FromEnd, text.mid(1).toInt()};
    return {Measure::Fixed, text.toInt()};
}

void ApplyKindDefaults(ControlData& data) {
    switch (data.kind) {
        case ControlKind::Button: data.start.align = Align::Centre, data.start.font.bold = true; break;
        case ControlKind::Shape:
        case ControlKind::Line: data.start.penWidth = 1; break;
        case ControlKind::Window:
        case ControlKind::None: data.start.visible = false; break;
        default: break;
    }
}

// Gives a list or combo the rows that its caption holds.
void FillFromCaption(ControlKind kind, Properties& properties) {
    if (kind != ControlKind::Combo && kind != ControlKind::List) return;
    const QStringList rows = properties.caption.split(u'|');
    if (rows.size() == 1) {
        if (properties.text.isEmpty()) properties.text = rows[0];
        return;
    }
    properties.items.resize(rows.size());
    for (int row = 0; row < rows.size(); ++row) properties.items[row].text = rows[row];
    if (properties.index >= 0) properties.text = rows.value(properties.index);
}

std::unique_ptr<ControlData> ReadRow(const QList<QStringView>& cells, const TableFaultHandler& fault) {
    auto data = std::make_unique<ControlData>();
    const QString form = cells[kForm].toString() + u'.';
    data->name = form + cells[kName].toString();
    const ControlArray array((form + cells[cells[kControl].isEmpty() ? kName : kControl].toString()).toStdString());
    data->id = cells[kIndex].isEmpty() ? array.Single() : array[cells[kIndex].toInt()];

    const auto kind = std::ranges::find(kKindNames, std::u16string_view(cells[kKind].utf16(), cells[kKind].size()));
    if (kind == std::end(kKindNames))
        fault(data->name + " has an unknown kind");
    else
        data->kind = ControlKind(kind - std::begin(kKindNames));
    ApplyKindDefaults(*data);

    Properties& start = data->start;
    const auto place = cells[kPlace].split(u',');
    for (const Side side : {kLeft, kTop, kWidth, kHeight}) start.measures[side] = MeasureOf(place.value(side));
    for (const QStringView word : cells[kLook].split(u' ', Qt::SkipEmptyParts)) ApplyWord(*data, word, fault);
    start.caption = tr(cells[kCaption].toString().replace("\\n", "\n").toUtf8(), data->design.meaning);
    if (data->kind == ControlKind::Text) start.text = start.caption;
    FillFromCaption(data->kind, start);
    data->now = start;
    return data;
}

}  // namespace

std::vector<std::unique_ptr<Control>> ReadControlTables(std::span<const std::string_view> tables,
                                                        const TableFaultHandler& fault) {
    std::vector<std::unique_ptr<Control>> controls;
    const QString mainWindow = kMainForm + QString("Window");
    QStringList containers;
    QHash<QString, Control*> byName;
    std::set<ControlId> ids;
    for (const std::string_view table : tables) {
        const QString text = QString::fromUtf8(table.data(), qsizetype(table.size()));
        for (const QStringView line : QStringView(text).split(u'\n', Qt::SkipEmptyParts).mid(1)) {
            if (line.startsWith(u'#')) continue;
            auto cells = line.split(u'\t');
            cells.resize(std::max<qsizetype>(cells.size(), kColumns));
            Control* control = controls.emplace_back(std::make_unique<Control>(ReadRow(cells, fault))).get();
            byName[control->Name()] = control;
            if (!ids.insert(control->Id()).second && !control->Name().endsWith(u'.'))
                fault(control->Name() + " stands twice");
            containers << (control->Kind() == ControlKind::Window
                               ? mainWindow
                               : cells[kForm].toString() + u'.' + cells[kContainer].toString());
        }
    }
    for (std::size_t i = 0; i < controls.size(); ++i) {
        ControlData& data = controls[i]->Data();
        if (data.name == mainWindow) continue;
        data.parent = byName.value(containers[qsizetype(i)]);
        if (data.parent)
            data.parent->Data().inOrder.push_back(data.self);
        else
            fault(data.name + " has no container " + containers[qsizetype(i)]);
    }
    for (const auto& control : controls) {
        ControlData& data = control->Data();
        for (data.window = data.self; data.window->Kind() != ControlKind::Window && data.window->Parent();)
            data.window = data.window->Parent();
        data.children = data.inOrder;
        std::ranges::stable_sort(data.children, {}, [](Control* child) {
            return std::pair(child->Data().Layer(), child->Kind() == ControlKind::Label);
        });
    }
    return controls;
}

}  // namespace zarvo
