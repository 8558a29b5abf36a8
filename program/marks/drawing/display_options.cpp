// The marks' page of the settings: which types are drawn, what they are called, and how large.
#include "platform/core/text.h"
#include "program/chart/chart.h"
#include "program/common/questions/message_panel.h"
#include "program/common/shorthands.h"
#include "program/marks/internal.h"
#include "program/marks/marks.h"
#include "program/marks/store/type_names.h"
#include "program/program.h"

namespace zarvo::marks {
namespace {

// A hidden type can't be picked in the editor.
void ShowPickerIcon(Program& p, int type) {
    p.ui.Show({ctl::MarkIcons[type], ctl::MarkIconShapes[type]}, p.marks.IsTypeShown(type));
}

void ShowMarkTypeNames(Program& p) {
    for (int type = 0; type < kMarkTypeCount; ++type) {
        const QString caption = MarkTypeName(p, type);
        p.ui[ctl::ShownMarkTypes[type]].SetCaption(caption);
        p.ui[ctl::SearchedMarkTypes[type]].SetCaption(caption);
    }
}

void ConnectTypeBox(Program& p, int type) {
    Control& box = p.ui[ctl::ShownMarkTypes[type]];
    box.OnClick([&p, &box, type] {
        if (p.marks.showMarks) {
            ShowMarkType(p, type, box.Checked());
        } else {  // none was ticked
            for (int each = 0; each < kMarkTypeCount; ++each) ShowMarkType(p, each, each == type);
            RevealMarks(p);
        }
        chart::RedrawInFull(p);
    });
}

// The ticks tell what is drawn: none, as long as all are hidden.
void SetMarksShown(Program& p, bool shown) {
    p.marks.showMarks = shown;
    for (int type = 0; type < kMarkTypeCount; ++type)
        common::Tick(p, ctl::ShownMarkTypes[type], shown && !p.marks.typesHidden[type]);
}

QString HiddenMarksText() {
    return tr("All waypoints are hidden. Their alarm zones give no alarm until you show them again (Shift+W).");
}

}  // namespace

void RevealMarks(Program& p) {
    SetMarksShown(p, true);
    common::WithdrawMessage(p, HiddenMarksText());
}

void ShowMarks(Program& p, bool shown) {
    BeginMarkCommand(p);
    if (shown)
        RevealMarks(p);
    else
        SetMarksShown(p, false);
    chart::RedrawInFull(p);
    const bool silencesAlarms =
        !shown && !p.shell.searchAndRescueOn &&
        std::ranges::any_of(p.marks.Marks(), [](const MarkRecord& m) { return m.AlarmRadius > 0; });
    if (silencesAlarms) common::ShowMessage(p, HiddenMarksText());
}

void ShowMarkType(Program& p, int type, bool shown) {
    if (!IsMarkType(type)) return;
    p.marks.typesHidden[type] = !shown;
    common::Tick(p, ctl::ShownMarkTypes[type], shown && p.marks.showMarks);
    ShowPickerIcon(p, type);
}

QString MarkTypeName(const Program& p, int type) {
    const QString name = p.marks.markTypeNames.at(type).trimmed();
    return name == "Circle Yello" ? "Circle Yellow" : name;  // the files hold this one so
}

void RenameMarkType(Program& p, int type, const QString& name) {
    if (!IsMarkType(type)) return;
    p.marks.markTypeNames[type] = text::FitField(name, kTypeNameLength);
    ShowMarkTypeNames(p);
}

void LoadMarkTypeNames(Program& p) {
    p.marks.markTypeNames = ReadTypeNames(p.shell.dataFolder);
    ShowMarkTypeNames(p);
}

bool SaveMarkTypeNames(Program& p) { return WriteTypeNames(p.shell.dataFolder, p.marks.markTypeNames); }

void ConnectDisplayOptions(Program& p) {
    for (int type = 0; type < kMarkTypeCount; ++type) ConnectTypeBox(p, type);
    p.ui[ctl::ShowMarksButton].OnClick([&p] {
        for (int type = 0; type < kMarkTypeCount; ++type) ShowMarkType(p, type, true);
        ShowMarks(p, true);
    });
    p.ui[ctl::HideMarksButton].OnClick([&p] { ShowMarks(p, false); });
    p.ui[ctl::ShowAllMarkNames].OnClick([&p] {
        p.marks.showAllMarkNames = p.ui[ctl::ShowAllMarkNames].Checked();
        chart::RedrawInFull(p);
    });
    p.ui[ctl::MarkSymbolSize].OnClick([&p] {
        if (const int size = p.ui[ctl::MarkSymbolSize].Index(); size >= 0) p.marks.markSymbolSize = size;
        chart::RedrawInFull(p);
    });
}

}  // namespace zarvo::marks
