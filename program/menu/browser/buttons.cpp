// OK and Cancel of the file list browser.
#include "program/common/common.h"
#include "program/instruments/instruments.h"
#include "program/menu/browser/file_list.h"
#include "program/program.h"

namespace zarvo::menu {
namespace {

constexpr int kPointerLeftOfColumn = 30;
constexpr QPoint kPointerAside{-50, 0};

void Close(Program& p, QPoint pointer) {
    p.ui[ctl::FileListPanel].Hide();
    if (p.shell.searchAndRescueOn) {
        p.pointer.MoveTo({p.ui[ctl::DataBoxColumn].Left() - kPointerLeftOfColumn, pointer.y()});
    } else {
        p.pointer.MoveTo(pointer + kPointerAside);
        instruments::ShowDataBoxes(p);
    }
}

void Click(Program& p, ControlId button) {
    p.ui[ctl::InfoPanel].Hide();
    common::PlaySound(p, SoundName::Shutter);
    const QPoint pointer = p.pointer.Position();
    if (button == ctl::FileListOkButton) ActOnFileList(p);
    Close(p, pointer);
}

}  // namespace

void CancelFileList(Program& p) { Click(p, ctl::FileListCancelButton); }

void ConnectFileListButtons(Program& p) {
    for (Control* button : p.ui.Elements(ctl::FileListButtons)) {
        button->OnClick([&p, button] { Click(p, button->Id()); });
        button->OnHover([button] { button->SetFocus(); });
    }
}

}  // namespace zarvo::menu
