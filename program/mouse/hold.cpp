// What a hold of the left button does: information at a point of the chart, and two renamings.
#include "platform/core/records.h"
#include "program/common/layout/layout.h"
#include "program/common/questions/name_box.h"
#include "program/common/questions/rename_hold.h"
#include "program/instruments/instruments.h"
#include "program/marks/marks.h"
#include "program/mouse/objects.h"
#include "program/program.h"

namespace zarvo::mouse {

void AskForNewName(Program& p) {
    const std::optional<int> markType = p.mouse.heldMarkType;
    common::EndRenameHold(p);
    if (markType) {
        common::AskForName(
            p, {.prompt = tr("Change name on this type of Waypoint\n(max 10 characters)"),
                .proposal = marks::MarkTypeName(p, *markType),
                .bytes = marks::kTypeNameLength,
                .onOk = [&p, type = *markType](const QString& name) { marks::RenameMarkType(p, type, name); }});
    } else {
        common::AskForName(p, {.prompt = tr("Change name on frameset %1").arg(p.instruments.dataBoxSet),
                               .proposal = p.ui[ctl::DataBoxSetName].Caption(),
                               .bytes = kSlotText,
                               .onOk = [&p](const QString& name) { instruments::RenameDataBoxSet(p, name); }});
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
