// What a hold of the left button does: information at a point of the chart, and two renamings.
#include "program/common/layout/layout.h"
#include "program/common/questions/questions.h"
#include "program/marks/marks.h"
#include "program/model/instruments/state.h"
#include "program/model/menu/state.h"
#include "program/model/mouse/state.h"
#include "program/model/panels/state.h"
#include "program/mouse/objects.h"
#include "program/program.h"

namespace zarvo::mouse {

void AskForNewName(Program& p) {
    const bool markType = p.mouse.markTypeHoldPending;
    common::EndRenameHold(p);
    p.common.inputPurpose = markType ? menu::purpose::ChangeUserMarkName : menu::purpose::ChangeFrameName;
    if (markType) {
        common::ShowInputBox(p,
                             {"Endre navn på denne type merke\n(max 10 tegn)",
                              "Change name on this type of Waypoint\n(max 10 characters)"},
                             marks::MarkTypeName(p, p.marks.selectedMarkType));
    } else {
        common::ShowInputBox(p,
                             TextPair{"Endre navn på rammesett ", "Change name on frameset "} +
                                 QString::number(p.instruments.dataBoxSet),
                             p.ui[ctl::DataBoxSetName].Caption());
    }
}

void ShowInfoByHold(Program& p) {
    common::CloseInformationWindows(p);
    p.panels.infoOpenedByHold = true;
    ShowInfoAtPressPoint(p);
    // Only these two windows clear the flag; left set, it would close the next one under the pointer.
    p.panels.infoOpenedByHold &= common::AnyVisible(p, {ctl::FormServiceInfo::Window, ctl::FormPortEnquiry::Window});
}

}  // namespace zarvo::mouse
