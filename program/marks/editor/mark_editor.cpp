#include "program/marks/editor/mark_editor.h"

#include <algorithm>

#include "platform/core/text.h"
#include "program/chart/chart.h"
#include "program/common/layout/chart_area.h"
#include "program/common/questions/escape_watch.h"
#include "program/common/questions/message_panel.h"
#include "program/common/questions/questions.h"
#include "program/common/shorthands.h"
#include "program/marks/editor/alarm_radius.h"
#include "program/marks/internal.h"
#include "program/marks/search/search_panel.h"
#include "program/marks/store/mark_store.h"
#include "program/model/chart/claims.h"
#include "program/model/shell/lifecycle.h"
#include "program/panels/panels.h"
#include "program/program.h"
#include "program/routes/following/go_to.h"

namespace zarvo::marks {
namespace {

constexpr ControlId kCommentBoxes[kCommentCount] = {ctl::MarkComment1, ctl::MarkComment2, ctl::MarkComment3,
                                                    ctl::MarkComment4, ctl::MarkComment5};

struct Editing {
    bool open = false;
    bool isNew = false;
    int index = 0;                     // of the stored mark; kept here, since the pointer changes currentMark
    int number = 0;                    // another for each time that it is open
    MarkRecord asOpened;               // what OK would have stored then
    std::shared_ptr<void> claim = {};  // on the chart's view
};

// Its symbol is in the picture already, but perhaps under another one.
void RingEditedMark(Program& p) {
    if (!EditedMark(p)) return;
    const QPoint at = chart::PositionToPixel(p, EditCopy(p).Place());
    chart::RingMarkPlace(p, at);
    DrawMark(p, p.Local<Editing>().index, at.x(), at.y(), true);
}

void ShowPanel(Program& p) {
    Control& panel = p.ui[ctl::MarkEditor];
    PlaceMarkPanel(p);
    panel.Show().Raise();
    // What it would cut is hidden at once, not only by the next full redraw.
    if (Control& position = p.ui[ctl::SmallCursorPosition]; common::IsUnderPanel(p, position)) position.Hide();
    p.ui[ctl::MarkEditorTitle].SetCaption(p.Local<Editing>().isNew ? tr("New waypoint") : tr("Waypoint"));
    p.ui[ctl::EditPositionButton].Show(!p.marks.waypointMode);
    p.Local<Editing>().open = true;
    p.Local<Editing>().claim = p.Local<chart::Claims>().Make([&p] { RingEditedMark(p); });
    p.ui.LoseGrab();  // a press on the chart doesn't go on behind the panel
}

void FillBoxes(Program& p, const MarkRecord& mark) {
    p.ui[ctl::MarkName].SetText(mark.Name.isEmpty() ? "New Waypoint" : mark.Name);
    if (IsRadiusUnit(mark.RadiusUnit)) p.ui[ctl::MarkRadiusUnit].Quietly()->SetIndex(mark.RadiusUnit);
    p.ui[ctl::MarkAlarmRadius].SetText(p.Local<Editing>().isNew ? "0" : RadiusText(mark.AlarmRadius, mark.RadiusUnit));
    for (int line = 0; line < kCommentCount; ++line) p.ui[kCommentBoxes[line]].SetText(mark.Comments[line]);
    p.ui[ctl::ShowThisMarkName].Quietly()->SetChecked(mark.ShowName);
    p.ui[ctl::ShowThisMarkComments].Quietly()->SetChecked(mark.ShowComments);
    ShowChosenType(p, mark.Type);
}

// Nobody has typed another one.
bool IsRadiusAsStored(Program& p) {
    const MarkRecord& mark = EditCopy(p);
    return p.ui[ctl::MarkAlarmRadius].Text() == RadiusText(mark.AlarmRadius, mark.RadiusUnit);
}

// What OK stores.
MarkRecord TypedMark(Program& p) {
    MarkRecord mark = EditCopy(p);
    mark.Name = p.ui[ctl::MarkName].Text().trimmed();
    for (int line = 0; line < kCommentCount; ++line) mark.Comments[line] = p.ui[kCommentBoxes[line]].Text().trimmed();
    mark.RadiusUnit = p.ui[ctl::MarkRadiusUnit].Index();
    if (!IsRadiusAsStored(p)) mark.AlarmRadius = TypedRadius(p.ui[ctl::MarkAlarmRadius].Text(), mark.RadiusUnit);
    mark.ShowName = p.ui[ctl::ShowThisMarkName].Checked();
    mark.ShowComments = p.ui[ctl::ShowThisMarkComments].Checked();
    mark.TransparentText = false;
    std::stable_partition(mark.Pictures.begin(), mark.Pictures.end(),
                          [](const QString& picture) { return !picture.isEmpty(); });
    return mark;
}

void EditMark(Program& p, int index, bool isNew) {
    const MarkRecord mark = p.marks.markRecords[index];
    p.Local<Editing>() = {.open = true, .isNew = isNew, .index = index, .number = p.Local<Editing>().number};
    p.marks.currentMark = index;
    EditCopy(p) = mark;
    FillBoxes(p, mark);
    p.Local<Editing>().asOpened = TypedMark(p);
    p.ui[ctl::MarkEditPage].Show();
    ShowPanel(p);
    ShowEditedPosition(p);
    p.pointer.MoveTo(p.ui[ctl::MarkOkButton].ScreenPlace().center());
    p.ui[ctl::MarkOkButton].SetFocus();
}

void ClosePanel(Program& p) {
    p.Local<Editing>() = {.number = p.Local<Editing>().number + 1};
    p.ui.Hide({ctl::MarkEditor, ctl::MarkPictureLinks, ctl::MarkTypeTip});
    ResetPositionEditor(p);
    if (p.ui[ctl::PictureViewer].Visible()) panels::PaintPictureZoomed(p);
    chart::RedrawInFull(p);
}

bool IsOfAnotherMark(const Program& p, const QString& name, const MarkRecord& stored) {
    const bool isNewName = p.Local<Editing>().isNew || name != stored.Name;
    return isNewName && !name.isEmpty() && FolderOf(p).IsNameTaken(name, p.marks.Marks(), &stored);
}

// Says what is wrong with the name, if anything.
bool RefusesName(Program& p, const QString& name, const MarkRecord& stored) {
    QString bad;
    if (IsOfAnotherMark(p, name, stored)) {
        common::Tell(p, tr("This name is used by another waypoint"),
                     tr("Please change the name - or just add a number at the end of the name"));
    } else if (common::IsValidFileName(name, bad)) {
        return false;
    } else if (bad.isEmpty()) {
        common::Tell(p, tr("The name field is empty. You must type a name for this waypoint."));
    } else {
        common::Tell(p, tr("The character ' %1 ' is not allowed in file names. Please correct the name.").arg(bad));
    }
    return true;
}

// The zone stays as large in another unit.
void ChangeRadiusUnit(Program& p) {
    MarkRecord& mark = EditCopy(p);
    const bool asStored = IsRadiusAsStored(p);
    mark.RadiusUnit = p.ui[ctl::MarkRadiusUnit].Index();
    if (asStored) p.ui[ctl::MarkAlarmRadius].SetText(RadiusText(mark.AlarmRadius, mark.RadiusUnit));
}

// Taken for 0, a slip of the finger would leave the mark without its alarm zone.
bool IsRadiusTyped(Program& p) {
    const QString typed = p.ui[ctl::MarkAlarmRadius].Text().trimmed();
    const bool hasNoZone = typed.isEmpty() && EditCopy(p).AlarmRadius == 0;
    return hasNoZone || text::ParseNumber(typed).value_or(-1) >= 0;
}

bool RefusesRadius(Program& p) {
    if (IsRadiusTyped(p)) return false;
    common::Tell(p, tr("The alarm radius must be a number, 0 or more."));
    return true;
}

void ReturnTo(Program& p, ControlId box) {
    if (!p.Local<Editing>().open) return;
    p.ui[ctl::MarkEditor].Show().Raise();
    p.ui[box].SetFocus();
    p.pointer.MoveTo(p.ui[box].ScreenPlace().center());
}

// In search and rescue a mark is set where bearings cross, and they have then done their work.
void DropSearchBearings(Program& p) {
    instruments::State& tool = p.instruments;
    if (!p.shell.searchAndRescueOn || tool.lastBearingPoint <= 2 || !tool.crossBearings) return;
    tool.DropBearings();
    tool.ReleaseTool();
}

void Ok(Program& p) {
    MarkRecord* stored = EditedMark(p);
    if (!stored) return;
    const QString name = TypedMark(p).Name;
    if (RefusesName(p, name, *stored)) return ReturnTo(p, ctl::MarkName);
    if (RefusesRadius(p)) return ReturnTo(p, ctl::MarkAlarmRadius);

    const MarkRecord before = *stored;
    const bool renamed = name != before.Name;
    const bool zoneCut =
        !IsRadiusAsStored(p) && IsRadiusCut(p.ui[ctl::MarkAlarmRadius].Text(), p.ui[ctl::MarkRadiusUnit].Index());
    *stored = TypedMark(p);
    stored->File = before.File;  // a full disk may have taken it only since the editor was opened
    const bool saved = renamed ? FolderOf(p).SaveRenamed(*stored) : FolderOf(p).Save(*stored);
    RenameResultRow(p, before.File, *stored);
    p.marks.currentMark = p.Local<Editing>().index;
    DropSearchBearings(p);
    ClosePanel(p);
    routes::NoteMovedMark(p, before, stored->Place());
    if (zoneCut)
        common::ShowMessage(p, tr("The alarm zone of '%1' has a radius of 1 N.m. It can't be larger.").arg(name));
    if (!saved) common::TellNotSaved(p, name);
}

// When the program ends, nobody can correct them any more.
void DropRefusedTexts(Program& p, const MarkRecord& stored) {
    const MarkRecord& before = EditCopy(p);
    const QString name = TypedMark(p).Name;
    QString bad;
    if (IsOfAnotherMark(p, name, stored) || !common::IsValidFileName(name, bad))
        p.ui[ctl::MarkName].SetText(before.Name);
    if (!IsRadiusTyped(p)) p.ui[ctl::MarkAlarmRadius].SetText(RadiusText(before.AlarmRadius, before.RadiusUnit));
}

// With nobody there, a new mark is saved, and an old one stays as it was.
bool AskToSave(Program& p, const QString& name, bool isNew, const common::Settled& isClosed) {
    if (!isNew && common::IsUnattended(p)) return false;
    const QString unsaved = isNew ? tr("The waypoint is not saved yet.") : tr("The changes are not saved.");
    return common::AskYesNo(p, {.title = tr("Do you want to save '%1'?").arg(name),
                                .text = unsaved,
                                .automatic = isNew ? common::AutomaticYes::After20Seconds : common::AutomaticYes::No,
                                .settled = isClosed});
}

// Comments are shown only together with the name. Both act on the chart at once.
void DisplayBoxChanged(Program& p) {
    const bool showName = p.ui[ctl::ShowThisMarkName].Checked();
    if (!showName) p.ui[ctl::ShowThisMarkComments].Quietly()->SetChecked(false);
    if (MarkRecord* mark = EditedMark(p)) {
        mark->ShowName = showName;
        mark->ShowComments = p.ui[ctl::ShowThisMarkComments].Checked();
    }
    chart::RedrawInFull(p);
}

void ConnectEnterKey(Program& p, ControlId box, ControlId next) {
    p.ui[box].OnKeyDown([&p, box, next](const KeyEvent& event) {
        if (event.code != key::kEnter) return;
        p.ui[box].Select(0);
        p.pointer.MoveTo(p.ui[next].ScreenPlace().center());
        p.ui[next].SetFocus();
    });
}

// Whoever types at once names the new waypoint. Enter saves it as it is.
void BeginName(Program& p, KeyEvent& key) {
    const Editing& editing = p.Local<Editing>();
    Control& name = p.ui[ctl::MarkName];
    const bool unnamed = editing.isNew && name.Text() == editing.asOpened.Name;
    const bool writes = !key.text.trimmed().isEmpty() && key.text[0].isPrint();  // Delete has a text, too
    if (!unnamed || key.ctrl || key.alt || !writes) return;
    name.SetFocus();
    name.SetText(key.text);
    name.Select(int(key.text.size()));
    key.handled = true;
}

}  // namespace

MarkRecord& EditCopy(Program& p) { return p.marks.markRecords[0]; }

MarkRecord* EditedMark(Program& p) {
    const int index = p.Local<Editing>().index;
    return p.marks.IsMark(index) ? &p.marks.markRecords[index] : nullptr;
}

bool IsMarkPanelOpen(const Program& p) { return p.Local<Editing>().open; }

void PlaceMarkPanel(Program& p) {
    Control& panel = p.ui[ctl::MarkEditor];
    const ControlId neighbour = p.ui[ctl::ManagerPanel].Visible() ? ctl::ManagerPanel : ctl::DataBoxColumn;
    // In a low window it loses its title rather than its buttons.
    panel.Move(p.ui[neighbour].Left() - panel.Width(), std::min(p.ui.Main().Height() - panel.Height(), 0));
}

void OpenMarkPanel(Program& p) {
    if (IsMarkPanelOpen(p) || !p.marks.CurrentMark()) return;
    RevealMarks(p);
    RenewCurrentMark(p);
    EditMark(p, p.marks.currentMark, false);
}

void OpenEmptyEditor(Program& p) {
    CancelMarkPanel(p);
    p.Local<Editing>().isNew = true;
    p.ui[ctl::MarkPosition].SetCaption("");
    ShowPanel(p);
}

void EditNewMark(Program& p, Position position) {
    MarkRecord mark;
    mark.Lon = position.lon;
    mark.Lat = position.lat;
    mark.RadiusUnit = p.ui[ctl::MarkRadiusUnit].Index();
    mark.Name = FolderOf(p).FreeName(tr("New Waypoint"), p.marks.Marks());
    RevealMarks(p);
    ShowMarkType(p, GeneralMark, true);
    chart::DrawTheChart(p);
    p.ui[ctl::RouteFromTrackFrame].Hide();
    EditMark(p, p.marks.Append(mark), true);
}

void CancelMarkPanel(Program& p) {
    const Editing& editing = p.Local<Editing>();
    if (!editing.open) return;
    if (editing.isNew) {
        p.marks.Remove(editing.index);
    } else if (MarkRecord* mark = EditedMark(p)) {
        mark->Type = editing.asOpened.Type;
        mark->ShowName = editing.asOpened.ShowName;
        mark->ShowComments = editing.asOpened.ShowComments;
    }
    ClosePanel(p);
}

bool SettleMarkPanel(Program& p) {
    const Editing& editing = p.Local<Editing>();
    const common::EscapeWatch escape(p);
    const bool searching = p.marks.mobActive;
    // Behind the question its buttons, and the command pressed again, do their work.
    const auto isClosed = [&editing, number = editing.number] { return editing.number != number; };
    const MarkRecord* stored = EditedMark(p);
    if (stored && p.Local<shell::Lifecycle>().closing) DropRefusedTexts(p, *stored);
    const bool unsaved = stored && (editing.isNew || TypedMark(p) != editing.asOpened);
    if (unsaved && AskToSave(p, TypedMark(p).Name, editing.isNew, isClosed))
        Ok(p);
    else if (!isClosed())
        CancelMarkPanel(p);
    return !editing.open && !escape.Pressed() && p.marks.mobActive == searching;
}

void ShowEditedPosition(Program& p) {
    const chart::PositionTexts texts = chart::LatLonText(EditCopy(p).Place());
    p.ui[ctl::MarkPosition].SetCaption(texts.lat + " - " + texts.lon);
    chart::RedrawInFull(p);
}

void BeginMarkCommand(Program& p) {
    p.ui[ctl::MarkTypeTip].Hide();
    common::PlaySound(p, SoundName::Shutter);
    p.ui[ctl::ChartPicture].SetFocus();
}

void ConnectMarkEditor(Program& p) {
    for (Control* button : p.ui.Elements(ctl::MarkEditorButtons)) {
        common::FocusOnHover(*button);
        if (button->Id() == ctl::ShowMarksButton || button->Id() == ctl::HideMarksButton) continue;  // see ShowMarks
        button->OnClick([&p] { BeginMarkCommand(p); });
    }
    // A hand that lets go of the mouse to type may have moved the pointer, and with it the focus, off OK.
    for (const ControlId button : {ctl::MarkOkButton, ctl::MarkCancelButton, ctl::MarkPicturesButton})
        p.ui[button].OnKeyDown([&p](KeyEvent& key) { BeginName(p, key); });
    p.ui[ctl::MarkOkButton].OnClick([&p] { Ok(p); });
    p.ui[ctl::MarkCancelButton].OnClick([&p] { CancelMarkPanel(p); });
    p.ui[ctl::ShowThisMarkComments].OnClick([&p] {
        if (p.ui[ctl::ShowThisMarkComments].Checked()) p.ui[ctl::ShowThisMarkName].Quietly()->SetChecked(true);
    });
    for (ControlId box : {ctl::ShowThisMarkName, ctl::ShowThisMarkComments}) {
        p.ui[box].OnClick([&p] { DisplayBoxChanged(p); });
    }
    p.ui[ctl::MarkRadiusUnit].OnClick([&p] { ChangeRadiusUnit(p); });
    p.ui[ctl::MarkName].OnGotFocus([&p] { p.ui[ctl::MarkName].SelectAll(); });
    common::FocusOnHover(p.ui[ctl::MarkAlarmRadius]);
    for (ControlId ground : {ctl::MarkTypeTip, ctl::MarkEditor, ctl::MarkEditPage})
        p.ui[ground].OnHover([&p] { p.ui[ctl::MarkTypeTip].Hide(); });
    ConnectEnterKey(p, ctl::MarkName, kCommentBoxes[0]);
    for (int line = 1; line < kCommentCount; ++line) ConnectEnterKey(p, kCommentBoxes[line - 1], kCommentBoxes[line]);
}

}  // namespace zarvo::marks
