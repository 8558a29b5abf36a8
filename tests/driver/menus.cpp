#include "tests/driver/menus.h"

#include <gtest/gtest.h>

#include "program/menu/panel/menu_panel.h"

namespace zarvo::test {
namespace {

constexpr double kSettleSeconds = 1;

QString Plain(QString caption) { return caption.remove('&'); }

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

void ClickInMenu(Driver& d, const QStringList& captions) {
    d.Key({.code = 'M', .shift = true});
    for (const QString& words : captions) {
        const auto buttons = d.P().ui.Elements(ctl::MenuButtons);
        const auto button = std::ranges::find_if(
            buttons, [&](const Control* one) { return one->Shown() && Plain(one->Caption()).contains(words); });
        ASSERT_NE(button, buttons.end()) << words.toStdString();
        d.Click((*button)->Id());
    }
}

void PressInMenu(Driver& d, menu::MenuState menu, const QString& words) {
    d.Do([&] {
        const auto buttons = menu::MenuFor(menu, menu::GatherFacts(d.P())).buttons;
        const auto button = std::ranges::find_if(
            buttons, [&](const menu::MenuButton& one) { return Plain(one.caption).contains(words); });
        ASSERT_NE(button, buttons.end()) << words.toStdString();
        menu::PressButton(d.P(), menu, int(button - buttons.begin()));
    });
}

void StartReplay(Driver& d) {
    ClickInMenu(d, {"LOG", "Find Tracks"});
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
