#include "tests/driver/menus.h"

namespace zarvo::test {
namespace {

constexpr double kSettleSeconds = 1;

QStringList Entries(Driver& d) {
    QStringList captions;
    for (const Control* button : d.P().ui.Elements(ctl::MenuButtons))
        if (button->Shown() && button->Enabled()) captions << button->Caption();
    return captions;
}

void Walk(Driver& d, const QStringList& way, const QString& menuBefore,
          const std::function<void(const QStringList&)>& visit) {
    if (!ChooseInMenu(d, way)) return;
    const QString menu = d[ctl::MenuPanel].Visible() && !d.QuestionOpen() ? d[ctl::MenuTitle].Caption() : menuBefore;
    if (menu == menuBefore) return visit(way);
    for (const QString& caption : Entries(d)) Walk(d, way + QStringList(caption), menu, visit);
}

}  // namespace

void ClickInMenu(Driver& d, std::initializer_list<int> buttons) {
    d.Key({.code = 'M', .shift = true});
    for (const int button : buttons) d.Click(ctl::MenuButtons[button]);
}

void StartReplay(Driver& d) {
    ClickInMenu(d, {4, 3});
    d.ClickRow(ctl::TrackLabelList, 0);
    d.Click(ctl::ReplayTrackButton);
    d.Answer(true);
    d.Click(ctl::ReplayStartButton);
}

bool ChooseInMenu(Driver& d, const QStringList& captions) {
    d.Key(key::kEscape);
    d.Run(kSettleSeconds);
    d.Key({.code = 'M', .shift = true});
    for (const QString& caption : captions) {
        const auto chosen = [&] { return d.P().ui.Focus() && d.P().ui.Focus()->Caption() == caption; };
        for (auto step = Entries(d).size(); step > 0 && !chosen(); --step) d.Key(key::kDown);
        if (!chosen()) return false;
        d.Key(key::kEnter);
        d.Run(kSettleSeconds);
    }
    return true;
}

void WalkMenus(Driver& d, const std::function<void(const QStringList&)>& visit) { Walk(d, {}, {}, visit); }

}  // namespace zarvo::test
