// What the message panel does under the pointer.
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/common/shorthands.h"
#include "program/helm/internal.h"

namespace zarvo::helm {
namespace {

void CloseMessage(Program& p) {
    common::PlaySound(p, SoundName::Shutter);
    if (!p.common.showMousePanel) common::HideMousePanel(p);
    p.ui[ctl::MessagePanel].Hide();
    chart::RedrawInFull(p);
}

void PointerOnText(Program& p) {
    p.ui[ctl::SettingsHelpText].Hide();
    common::MakeWayForPanel(p);
    p.ui[ctl::CloseMessageButton].SetFocus();
}

}  // namespace

void ConnectMessagePanel(Program& p) {
    p.ui[ctl::MessageText].OnMouseUp(common::AnyMouse([&p] { CloseMessage(p); }));
    p.ui[ctl::CloseMessageButton].OnClick([&p] { CloseMessage(p); });
    p.ui[ctl::MessageText].OnHover([&p] { PointerOnText(p); });
    p.ui[ctl::MessagePanel].OnHover([&p] { p.ui[ctl::SettingsHelpText].Hide(); });
}

}  // namespace zarvo::helm
