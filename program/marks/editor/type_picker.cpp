// The icons of the mark types. In the editor a click chooses the type; there and in the settings a
// long press renames it.
#include "program/common/common.h"
#include "program/common/questions/questions.h"
#include "program/help/help.h"
#include "program/marks/drawing/mark_layout.h"
#include "program/marks/editor/mark_editor.h"
#include "program/marks/internal.h"
#include "program/model/mouse/state.h"
#include "program/program.h"

namespace zarvo::marks {
namespace {

constexpr int kFirstSettingsIcon = kMarkTypeCount;
constexpr double kLongestClick = 1;  // seconds
constexpr int kTipBelowIconTop = 4;

// The types from Annotation on are a clear picture over a coloured shape.
constexpr const char* kIconNames[Annotation] = {"Waypoint", "Marina",  "Anchorage", "Mooring",
                                                "Fuel",     "Fishing", "Diving"};

// Makes icon and shape number `icon` show a type.
void DressIcon(Program& p, int icon, int type) {
    const bool plain = type >= Annotation;
    p.ui[ctl::MarkIcons[icon]].SetPicture(QString("Images\\Marks\\%1.svg").arg(plain ? "Clear" : kIconNames[type]));
    const MarkSymbol symbol = SymbolOf(type, 0);
    p.ui[ctl::MarkIconShapes[icon]].SetOval(symbol.shape == SymbolShape::Circle).SetBack(symbol.fill).Show(plain);
}

void Press(Program& p, int icon) {
    if (common::IsPopupShown(p)) return;
    if (icon < kFirstSettingsIcon + kMarkTypeCount) {
        p.marks.selectedMarkType = icon % kMarkTypeCount;
        common::StartMarkTypeHold(p);
    }
    common::PlaySound(p, SoundName::Shutter);
}

void Release(Program& p, int icon) {
    if (common::IsPopupShown(p)) return;
    MarkRecord* mark = EditedMark(p);
    if (!mark || !IsMarkType(icon) || p.clock.SecondsSince(p.mouse.holdStartedAt) > kLongestClick) return;
    mark->Type = p.marks.selectedMarkType = icon;
    ShowMarkType(p, icon, true);
    ShowChosenType(p, icon);
    ShowEditedPosition(p);
    common::PlaySound(p, SoundName::Shutter);
}

void Hover(Program& p, const Control& icon) {
    if (p.mouse.markTypeHoldPending) return;
    common::SetPointerShape(p, common::kHandBlack);
    common::NoteActivity(p);
    const int type = icon.Id().index;
    if (!IsMarkType(type)) return;
    const int top = icon.ScreenPlace().top() - p.ui[ctl::MarkEditor].Top() + kTipBelowIconTop;
    p.ui[ctl::MarkTypeTip].SetText(MarkTypeName(p, type)).SetTop(top).Show().Raise();
    help::ShowMouseHelp(p, {"Merker", "Waypoints"},
                        {"VENSTRE_KLIKK\nEndre ikon på dette merket\n\n"
                         "VENSTRE_HOLD i 1 sek for å endre navn på denne merketypen",
                         "LEFT CLICK\nChange icon on this waypoint\n\nLEFT HOLD for 1 sec\nRename this type of mark"});
}

}  // namespace

void ShowChosenType(Program& p, int type) {
    if (IsMarkType(type)) DressIcon(p, ctl::CurrentMarkIcon.index, type);
}

void ConnectTypePicker(Program& p) {
    for (int type = 0; type < kMarkTypeCount; ++type) {
        DressIcon(p, type, type);
        DressIcon(p, kFirstSettingsIcon + type, type);
    }
    for (Control* icon : p.ui.Elements(ctl::MarkIcons)) {
        const int index = icon->Id().index;
        icon->OnMouseDown([&p, index](const PointerState&) { Press(p, index); });
        icon->OnPressEnd([&p](const PointerState&) { common::EndRenameHold(p); });
        icon->OnMouseUp([&p, index](const PointerState&) { Release(p, index); });
        icon->OnHover([&p, icon] { Hover(p, *icon); });
    }
}

}  // namespace zarvo::marks
