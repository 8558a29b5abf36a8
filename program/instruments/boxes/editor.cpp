// The data-box editor: its buttons are dragged onto the boxes.
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/common/questions/escape_watch.h"
#include "program/common/questions/message_panel.h"
#include "program/common/shorthands.h"
#include "program/instruments/boxes/column.h"

namespace zarvo::instruments {
namespace {

constexpr QPoint kPointerInEditor{100, 100};
constexpr double kEmptyValueFont = 28;
constexpr Colour kPink = 0xFFC0C0, kLightGreen = 0x80FF80;

struct Source {
    ControlId button;
    Quantity quantity;     // none for a colour
    common::Wording text;  // a quantity's description, or a colour's name
    Colour colour = 0;
};

constexpr Source kSources[] = {
    {ctl::BoatSpeedSource, kWaterSpeed, QT_TR_NOOP("Boat Speed")},
    {ctl::SogSource, kGroundSpeed, QT_TRANSLATE_NOOP3("Zarvo", "Speed over ground", "in full")},
    {ctl::HeadingSource, kHeading, QT_TR_NOOP("Heading (magnetic)")},
    {ctl::CogSource, kGroundCourse, QT_TRANSLATE_NOOP3("Zarvo", "Course over ground", "in full")},
    {ctl::DepthSource, kDepth, QT_TR_NOOP("Depth")},
    {ctl::BearingToPointSource, kBearingToPoint, QT_TR_NOOP("Bearing to route point")},
    {ctl::DistanceToPointSource, kDistanceToPoint, QT_TR_NOOP("Distance to route point")},
    {ctl::CrossTrackErrorSource, kCrossTrackError, QT_TR_NOOP("Cross track error")},
    {ctl::PlannedCourseSource, kCourseLine, QT_TR_NOOP("Planned course to route point")},
    {ctl::TimeToPointSource, kTimeToPoint, QT_TR_NOOP("Time to go to route point")},
    {ctl::EtaAtPointSource, kArrivalAtPoint, QT_TR_NOOP("Time of arrival at route point")},
    {ctl::NextCourseSource, kNextCourse, QT_TR_NOOP("Course after next route point")},
    {ctl::DistanceToDestinationSource, kDistanceToDestination, QT_TR_NOOP("Distance to destination")},
    {ctl::TimeToDestinationSource, kTimeToDestination, QT_TR_NOOP("Time to go to destination")},
    {ctl::EtaAtDestinationSource, kArrivalAtDestination, QT_TR_NOOP("Time of arrival at destination")},
    {ctl::ApparentWindAngleSource, kApparentWindAngle, QT_TRANSLATE_NOOP3("Zarvo", "App Wind Angle", "in full")},
    {ctl::TrueWindAngleSource, kTrueWindAngle, QT_TR_NOOP("True Wind Angle")},
    {ctl::ApparentWindSpeedSource, kApparentWindSpeed, QT_TRANSLATE_NOOP3("Zarvo", "App Wind Speed", "in full")},
    {ctl::TrueWindSpeedSource, kTrueWindSpeed, QT_TR_NOOP("True Wind Speed")},
    {ctl::BeaufortSource, kBeaufort, QT_TRANSLATE_NOOP3("Zarvo", "Wind Beaufort", "in full")},
    {ctl::MagneticVariationSource, kMagneticVariation, QT_TR_NOOP("Magnetic Variation")},
    {ctl::LocalTimeSource, kLocalTime, QT_TR_NOOP("Local time")},
    {ctl::UtcTimeSource, kUtcTime, QT_TR_NOOP("UTC time")},
    {ctl::WhiteColour, kNoQuantity, QT_TR_NOOP("white"), colours::kWhite},
    {ctl::YellowColour, kNoQuantity, QT_TR_NOOP("yellow"), colours::kYellow},
    {ctl::OrangeColour, kNoQuantity, QT_TR_NOOP("orange"), colours::kOrange},
    {ctl::RedColour, kNoQuantity, QT_TR_NOOP("red"), colours::kRed},
    {ctl::PinkColour, kNoQuantity, QT_TR_NOOP("pink"), kPink},
    {ctl::GreenColour, kNoQuantity, QT_TR_NOOP("green"), kLightGreen},
    {ctl::LightBlueColour, kNoQuantity, QT_TR_NOOP("light blue"), colours::kCyan},
    {ctl::GreyColour, kNoQuantity, QT_TR_NOOP("grey"), colours::kSilver},
};

// The heights in the column's background at which a drop means each box.
constexpr std::pair<int, int> kDropSlots[kDataBoxes] = {{124, 169}, {190, 236}, {257, 302}, {323, 368},
                                                        {392, 434}, {457, 501}, {524, 567}, {592, 692}};

struct Editor {
    bool changed = false;  // and not yet saved
};

QString DragHint() { return tr("Drag and drop a box\r\non any bar in the panel"); }
bool IsEndButton(ControlId id) { return id == ctl::EditorCancelButton || id == ctl::EditorSaveButton; }

void ApplyDataBoxChange(Program& p, const Source& source, int index) {
    State& own = p.instruments;
    p.Local<Editor>().changed = true;
    common::PlaySound(p, SoundName::Arrow);
    if (source.quantity == kNoQuantity)
        own.dataBoxColours[CurrentSet(own)][index] = QString::number(SwapRedBlue(source.colour));
    else
        QuantityIn(own, index) = source.quantity;
    RefreshDataBoxes(p);
    for (int box = own.firstDataBox; box < BoxEnd(own); ++box) BoxControls(p, box).bar.Show();  // also of an empty one
}

std::optional<int> BoxAt(const Program& p, QPoint screen) {
    const Control* target = p.ui.At(screen);
    if (!target || target->Id() == ctl::DataBoxHeader) return std::nullopt;
    const ControlId id = target->Id();
    for (const ControlArray& parts : {ctl::DataBoxBars, ctl::DataBoxTitles, ctl::DataBoxValues, ctl::DataBoxUnits})
        if (parts.Holds(id)) return id.index;
    if (id != ctl::DataBoxBackground) return std::nullopt;
    const int y = screen.y() - target->ScreenPlace().top();
    const auto slot =
        std::ranges::find_if(kDropSlots, [y](const auto& range) { return y >= range.first && y <= range.second; });
    return slot == std::end(kDropSlots) ? std::nullopt : std::optional(int(slot - kDropSlots));
}

void Drop(Program& p, const Source& source, QPoint screen) {
    const std::optional<int> box = BoxAt(p, screen);
    if (!box || !EditorOpen(p) || *box < p.instruments.firstDataBox || *box >= BoxEnd(p.instruments)) return;
    ApplyDataBoxChange(p, source, *box);
    p.ui[ctl::ChartPicture].SetFocus();
}

void DescribeNone(Program& p, const QString& hint) {
    ShowEditorHint(p, hint);
    p.ui[ctl::EditorDescription].SetCaption("");
    for (Control* button : p.ui.Elements(ctl::DataBoxSources)) button->ResetBack();
}

void DescribeButton(Program& p, ControlId id) {
    const auto source = std::ranges::find(kSources, id, &Source::button);
    if (!IsEndButton(id) && source->quantity == kNoQuantity)
        return DescribeNone(p, tr("Drag and drop\r\nto change to ") + source->text);
    DescribeNone(p, id == ctl::EditorCancelButton ? tr("Click to\r\nCANCEL CHANGES\r\nand exit")
                    : id == ctl::EditorSaveButton ? tr("Click to\r\nSAVE CHANGES\r\nand exit")
                                                  : DragHint());
    if (!IsEndButton(id)) p.ui[ctl::EditorDescription].SetCaption(source->text);
    p.ui[id].SetBack(colours::kYellow);
}

void EndEdit(Program& p, bool save) {
    common::PlaySound(p, SoundName::Shutter);
    if (!save) LoadDataBoxConfig(p);
    p.Local<Editor>().changed = false;
    p.ui[ctl::DataBoxEditor].Hide();
    p.instruments.InvalidateDataBoxes();
    RefreshDataBoxes(p);
    if (save && !SaveDataBoxConfig(p).isEmpty()) common::ShowMessage(p, tr("Could not save the data boxes."));
    chart::RedrawInFull(p);
}

bool AskToEdit(Program& p) {
    const bool inManager =
        p.ui[ctl::ManagerPanel].Visible() && p.ui[ctl::ManagerTabs].Value() != int(marks::ManagerTab::Tracks);
    if (inManager || p.ui.State() == WindowState::Normal || common::IsPopupShown(p)) return false;
    const QString question =
        tr("Do you want to edit the data boxes in the frame '%1'?").arg(p.ui[ctl::DataBoxSetName].Caption());
    const QString warning = tr("The settings panel will close");
    return common::Ask(p, question, p.ui[ctl::SettingsPanel].Visible() ? warning : QString());
}

}  // namespace

void ShowEditorHint(Program& p, const QString& hint) { p.ui[ctl::EditorHint].SetCaption(hint); }

void EmptyBox(Program& p, int index) {
    const BoxControls box(p, index);
    box.title.SetCaption("");
    box.value.SetFontSize(kEmptyValueFont).SetCaption("").Hide();
    box.unit.SetCaption("");
    if (index < BoxEnd(p.instruments)) QuantityIn(p.instruments, index) = kBlank;
    p.Local<Editor>().changed = true;
}

void StartDataBoxEdit(Program& p) {
    if (!AskToEdit(p)) return;
    if (p.ui[ctl::SettingsPanel].Visible()) p.upstairs.CloseSettings(p);
    common::PutMouseHelpAside(p);
    chart::PutMagnifierAside(p);
    chart::RedrawInFull(p);
    DescribeNone(p, DragHint());
    common::HideMousePanel(p);

    Control& editor = p.ui[ctl::DataBoxEditor];
    editor.Move(p.ui[ctl::DataBoxColumn].Left() - editor.Width(), 0)
        .SetHeight(p.common.screenHeight + common::kTitleStripHeight)
        .Show()
        .Raise();
    p.ui.Hide({ctl::InfoPanel, ctl::FunctionKeyBar});
    p.pointer.MoveTo(editor.Place().topLeft() + kPointerInEditor);
    for (int index = p.instruments.firstDataBox; index < BoxEnd(p.instruments); ++index) {
        const BoxControls box(p, index);
        if (box.value.Caption().isEmpty()) box.title.SetCaption("");
        box.Show();
        box.bar.Raise();
    }
}

void CancelDataBoxEdit(Program& p) { EndEdit(p, false); }

bool SettleDataBoxEdit(Program& p) {
    if (!EditorOpen(p)) return true;
    const common::EscapeWatch escape(p);
    const bool searching = p.marks.mobActive;
    const bool save = p.Local<Editor>().changed && common::Ask(p, tr("Do you want to save the data boxes?"));
    if (EditorOpen(p)) EndEdit(p, save);
    return !escape.Pressed() && p.marks.mobActive == searching;
}

void ConnectEditor(Program& p) {
    for (const Source& source : kSources) {
        Control& button = p.ui[source.button];
        button.OnMouseDown([&p](const PointerState&) { common::SetPointerShape(p, common::kHandBlack); });
        button.OnPressEnd([&p, &source](const PointerState& pointer) { Drop(p, source, pointer.screen); });
        button.OnClick([&p] { common::PlaySound(p, SoundName::Shutter); });
    }
    for (Control* button : p.ui.Elements(ctl::DataBoxSources)) {
        common::FocusOnHover(*button);
        const auto describe = [&p, button] { DescribeButton(p, button->Id()); };
        button->OnHover(describe).OnGotFocus(describe);
    }
    p.ui[ctl::EditorCancelButton].OnClick([&p] { CancelDataBoxEdit(p); });
    p.ui[ctl::EditorSaveButton].OnClick([&p] { EndEdit(p, true); });
    p.ui[ctl::DataBoxEditor].OnHover([&p] { DescribeNone(p, tr("Drag and drop any box\r\non any bar in the panel")); });
}

}  // namespace zarvo::instruments
