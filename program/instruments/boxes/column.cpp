// How the data boxes answer the mouse.
#include "program/instruments/boxes/column.h"

#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/common/shorthands.h"
#include "program/help/help.h"

namespace zarvo::instruments {
namespace {

constexpr int kCompassBox = 0;
constexpr int kDeadReckoningBox = 1;  // the dead-reckoning panel lies over it

void ReleaseMousePanel(Program& p) {
    if (!p.instruments.bearingToolOn) common::HideMousePanel(p);
}

void ShowEmptyingHint(Program& p) { ShowEditorHint(p, tr("Right Click here\r\nto empty this field")); }

void PointerOnBox(Program& p) {
    if (EditorOpen(p)) return ShowEmptyingHint(p);
    common::SetPointerShape(p, common::kHandWhite);
}

bool UnderDeadReckoning(const Program& p, int box) { return box == kDeadReckoningBox && p.navigation.Reckons(); }

void OfferSimulatorButton(Program& p, const Control& bar) {
    Control& button = p.ui[ctl::SimulatorSpeedHelpButton];
    const Control& column = p.ui[ctl::DataBoxColumn];
    if (button.Visible())
        p.ui[ctl::ChartPicture].SetFocus();
    else if (p.navigation.Simulates() && !p.ui[ctl::SettingsPanel].Visible())
        button.Move(column.Left() + common::kCursorPanelInset, column.Top() + bar.Bottom() + 1).Show().Raise();
}

void HoverOverBox(Program& p, int index, bool onValue) {
    if (!common::IsFullScreen(p) || UnderDeadReckoning(p, index) || common::IsPopupShown(p)) return;
    const BoxControls box(p, index);
    p.ui[ctl::MenuTab].Hide();
    ReleaseMousePanel(p);
    if (onValue && index == kCompassBox) return;
    if (EditorOpen(p)) return ShowEmptyingHint(p);
    if (QuantityIn(p.instruments, index) == kGroundSpeed) return OfferSimulatorButton(p, box.bar);
    p.ui[ctl::SimulatorSpeedHelpButton].Hide();
    PointerOnBox(p);
    if (onValue && OffersXte(p, index)) box.value.SetCaption(tr("Click to activate"));
}

help::HelpText ValueHelp(Program& p, int index) {
    if (!OffersXte(p, index)) return {};
    return {"XTE", tr("RIGHT CLICK\r\nEdit the data boxes\r\n\r\nLEFT CLICK\r\nActivate XTE")};
}

void HoverOverBackground(Program& p) {
    if (!common::IsFullScreen(p)) return;
    if (common::IsPopupShown(p)) return;
    p.common.ForgetHoveredFunctionKey();
    ReleaseMousePanel(p);
    if (p.ui[ctl::MenuPanel].Visible()) p.ui[ctl::MenuHelpLine].SetCaption("");
    p.ui[ctl::DataBoxBackground].SetFocus();
    if (EditorOpen(p)) ShowEmptyingHint(p);
}

// By touch, everything is a right click while the "RIGHT" button is in.
bool IsRight(const Program& p, const PointerState& pointer) { return pointer.Right() || p.mouse.touchCountsAsRight; }
bool IsLeft(const Program& p, const PointerState& pointer) { return pointer.Left() && !IsRight(p, pointer); }

void AskToShowCompass(Program& p) {
    if (common::Ask(p, tr("Do you want to show the steering compass?"),
                    tr("You can turn it off again with a click on the compass.")))
        SetSteeringCompass(p, true);
}

void ConnectBox(Program& p, int index) {
    const BoxControls box(p, index);
    const auto editOrEmpty = [&p, index](const PointerState& pointer) {
        if (IsRight(p, pointer) && !common::IsPopupShown(p)) {
            if (EditorOpen(p))
                EmptyBox(p, index);
            else
                StartDataBoxEdit(p);
        }
    };
    for (Control* control : {&box.bar, &box.title, &box.value}) control->OnMouseUp(editOrEmpty);
    for (Control* label : {&box.title, &box.value, &box.unit})
        label->OnMouseDown(
            [&p](const PointerState& pointer) { p.instruments.dataBoxRefreshDue |= IsLeft(p, pointer); });

    box.bar.OnHover([&p, index] {
        if (common::IsPopupShown(p)) return;
        ReleaseMousePanel(p);
        if (!UnderDeadReckoning(p, index)) PointerOnBox(p);
    });
    box.title.OnHover([&p, index] { HoverOverBox(p, index, false); });
    box.value.OnHover([&p, index] { HoverOverBox(p, index, true); });
    if (index != kCompassBox) help::TellHelp(p, box.value.Id(), [&p, index] { return ValueHelp(p, index); });
    box.value.OnMouseDown([&p, index](const PointerState& pointer) {
        if (IsLeft(p, pointer) && index == kCompassBox && common::IsFullScreen(p) && !common::IsPopupShown(p))
            AskToShowCompass(p);
    });
    box.unit.OnHover([&p] {
        if (common::IsPopupShown(p)) return;
        ReleaseMousePanel(p);
        PointerOnBox(p);
    });
    box.unit.OnMouseUp([&p](const PointerState& pointer) {
        if (IsRight(p, pointer) && !EditorOpen(p)) StartDataBoxEdit(p);
    });
    p.instruments.dataBoxValueLeft[index] = box.value.Left();
    p.instruments.dataBoxValueTop[index] = box.value.Top();
}

}  // namespace

bool OffersXte(Program& p, int box) {
    return !EditorOpen(p) && QuantityIn(p.instruments, box) == kCrossTrackError && p.routes.pointCount > 0 &&
           !p.routes.xteWarningOn && !p.mouse.touchCountsAsRight;
}

void ConnectColumn(Program& p) {
    for (int index = 0; index < kDataBoxes; ++index) ConnectBox(p, index);
    p.ui[ctl::DataBoxColumn].OnHover([&p] { p.common.ForgetHoveredFunctionKey(); });
    p.ui[ctl::DataBoxEdge].OnHover([&p] { p.ui[ctl::DataBoxEdge].SetFocus(); });
    p.ui[ctl::DataBoxHeader].OnHover([&p] {
        if (!common::IsPopupShown(p)) ReleaseMousePanel(p);
    });
    const auto boxesInFront = [&p] { return !EditorOpen(p) && !p.ui[ctl::MenuPanel].Visible(); };
    p.ui[ctl::DataBoxBackground]
        .OnHover([&p] { HoverOverBackground(p); })
        .OnGotFocus([&p, boxesInFront] {
            if (boxesInFront()) PointerOnBox(p);
        })
        .OnMouseUp([&p, boxesInFront](const PointerState& pointer) {
            if (IsRight(p, pointer) && boxesInFront()) StartDataBoxEdit(p);
        });
}

}  // namespace zarvo::instruments
