// The icons of the mark types. In the editor a click chooses the type; there and in the settings a
// long press renames it.
#include "program/common/common.h"
#include "program/common/questions/rename_hold.h"
#include "program/marks/drawing/mark_layout.h"
#include "program/marks/editor/mark_editor.h"
#include "program/marks/internal.h"
#include "program/program.h"

namespace zarvo::marks {
namespace {

constexpr double kLongestClick = 1;  // seconds
constexpr int kTipBelowIconTop = 4;

// The types from Annotation on are a clear picture over a coloured shape.
constexpr const char* kIconNames[Annotation] = {"Waypoint", "Marina",  "Anchorage", "Mooring",
                                                "Fuel",     "Fishing", "Diving"};

// Makes an icon, and the shape behind it, show a type.
void DressIcon(Program& p, ControlId icon, ControlId shape, int type) {
    const bool plain = type >= Annotation;
    p.ui[icon].SetPicture(QString("Images\\Marks\\%1.svg").arg(plain ? "Clear" : kIconNames[type]));
    const MarkSymbol symbol = SymbolOf(type, 0);
    p.ui[shape].SetOval(symbol.shape == SymbolShape::Circle).SetBack(symbol.fill).Show(plain);
}

void Press(Program& p, int type) {
    if (common::IsPopupShown(p)) return;
    common::StartMarkTypeHold(p, type);
    common::PlaySound(p, SoundName::Shutter);
}

void Choose(Program& p, int type) {
    if (common::IsPopupShown(p)) return;
    MarkRecord* mark = EditedMark(p);
    if (!mark || p.clock.SecondsSince(p.mouse.holdStartedAt) > kLongestClick) return;
    mark->Type = EditCopy(p).Type = type;
    ShowMarkType(p, type, true);
    ShowChosenType(p, type);
    p.ui[ctl::MarkTypeTip].Hide();  // a finger that has chosen it doesn't hover over what is beneath
    ShowEditedPosition(p);
    common::PlaySound(p, SoundName::Shutter);
}

void ShowTip(Program& p, const Control& icon, int type) {
    if (p.mouse.heldMarkType) return;
    const int top = icon.ScreenPlace().top() - p.ui[ctl::MarkEditor].Top() + kTipBelowIconTop;
    p.ui[ctl::MarkTypeTip].SetText(MarkTypeName(p, type)).SetTop(top).Show().Raise();
}

}  // namespace

void ShowChosenType(Program& p, int type) {
    if (IsMarkType(type)) DressIcon(p, ctl::CurrentMarkIcon, ctl::CurrentMarkShape, type);
}

void ConnectTypePicker(Program& p) {
    for (int type = 0; type < kMarkTypeCount; ++type) {
        for (const auto& [icon, shape] : {std::pair(ctl::MarkIcons[type], ctl::MarkIconShapes[type]),
                                          {ctl::TypeIcons[type], ctl::TypeIconShapes[type]}}) {
            DressIcon(p, icon, shape, type);
            p.ui[icon]
                .OnMouseDown([&p, type](const PointerState&) { Press(p, type); })
                .OnPressEnd([&p](const PointerState&) { common::EndRenameHold(p); });
        }
        Control& choice = p.ui[ctl::MarkIcons[type]];
        choice.OnMouseUp([&p, type](const PointerState&) { Choose(p, type); });
        choice.OnHover([&p, &choice, type] { ShowTip(p, choice, type); });
    }
}

}  // namespace zarvo::marks
