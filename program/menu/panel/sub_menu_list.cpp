// OK and Cancel of the file list that opens in the menu's place, and of the picture list.
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/help/help.h"
#include "program/instruments/instruments.h"
#include "program/menu/menu.h"
#include "program/menu/panel/menu_panel.h"
#include "program/model/shell/state.h"
#include "program/model/tracks/state.h"
#include "program/program.h"

namespace zarvo::menu {
namespace {

constexpr int kPointerLeftOfColumn = 30;
constexpr QPoint kPointerAside{-50, 0};

void CloseFileList(Program& p, QPoint pointer) {
    p.ui[ctl::FileListPanel].Hide();
    p.pointer.Release();
    if (p.shell.gbSarMode) {
        p.pointer.MoveTo({p.ui[ctl::DataBoxColumn].Left() - kPointerLeftOfColumn, pointer.y()});
    } else {
        p.pointer.MoveTo(pointer + kPointerAside);
        instruments::DataBoxesShow(p);
    }
}

void Click(Program& p, ControlId button) {
    p.ui[ctl::InfoPanel].Hide();
    common::Playing(p, SoundName::Shutter);
    const QPoint pointer = p.pointer.Position();
    if (button == ctl::FileListOkButton) {
        p.tracks.gsFileListChoice = p.ui[ctl::FileNameList].Text();
        ActOnFileList(p, p.tracks.gnFileListIndex);
        common::ArrangeRightPanels(p);
    }
    if (button == ctl::FileListOkButton || button == ctl::FileListCancelButton) CloseFileList(p, pointer);
    p.tracks.gbDeleteList = false;
}

TextPair HelpText(Program& p, ControlId button) {
    if (button == ctl::FileListOkButton) return TextPair::Both("OK");
    if (button == ctl::FileListCancelButton) return {"Avbryt", "Cancel"};
    return p.help.gsMouseHelpText;
}

}  // namespace

void CancelFileList(Program& p) { Click(p, ctl::FileListCancelButton); }

void ConnectSubMenuList(Program& p) {
    for (Control* button : p.ui.Elements(ctl::Com_ListSub)) {
        button->OnClick([&p, button] { Click(p, button->Id()); });
        button->OnGotFocus([&p, button] {
            button->SetBack(p.shell.gnHighlightColour);
            help::ShowMouseHelp(p, {"Mushjelp", "Mouse Help"}, HelpText(p, button->Id()));
        });
        button->OnLostFocus([button] { button->SetBack(colours::kLightGrey); });
        button->OnHover([button] { button->SetFocus(); });
    }
}

}  // namespace zarvo::menu
