// The data-box editor: its buttons are dragged onto the boxes.
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/common/questions/escape_watch.h"
#include "program/common/questions/questions.h"
#include "program/common/shorthands.h"
#include "program/help/help.h"
#include "program/instruments/boxes/column.h"
#include "program/model/marks/state.h"

namespace zarvo::instruments {
namespace {

constexpr int kColumnOverlap = 10;
constexpr QPoint kPointerInEditor{100, 100};
constexpr double kEmptyValueFont = 28;
constexpr Colour kPink = 0xFFC0C0, kLightGreen = 0x80FF80;

struct Source {
    ControlId button;
    Quantity quantity;      // none for a colour
    const char* norwegian;  // a quantity's description, or a colour's name
    const char* english;
    Colour colour = 0;
};

constexpr Source kSources[] = {
    {ctl::BoatSpeedSource, kWaterSpeed, "Fart i vannet", "Boat Speed"},
    {ctl::SogSource, kGroundSpeed, "Fart over grunnen", "Speed over ground"},
    {ctl::HeadingSource, kHeading, "Kompasskurs", "Heading (magnetic)"},
    {ctl::CogSource, kGroundCourse, "Kurs over grunnen", "Course over ground"},
    {ctl::DepthSource, kDepth, "Dybde", "Depth"},
    {ctl::BearingToPointSource, kBearingToPoint, "Peilekurs RutePunkt", "Bearing to route point"},
    {ctl::DistanceToPointSource, kDistanceToPoint, "Avstand til RutePunkt", "Distance to route point"},
    {ctl::CrossTrackErrorSource, kCrossTrackError, "Kurslinje avvik", "Cross track error"},
    {ctl::PlannedCourseSource, kCourseLine, "Planlagt kurs til RP", "Planned course to route point"},
    {ctl::TimeToPointSource, kTimeToPoint, "Tid til RutePunkt", "Time to go to route point"},
    {ctl::EtaAtPointSource, kArrivalAtPoint, "Beregnet ankomst RutePunkt", "Time of arrival at route point"},
    {ctl::NextCourseSource, kNextCourse, "Kurs etter neste RutePunkt", "Course after next route point"},
    {ctl::DistanceToDestinationSource, kDistanceToDestination, "Avstand til rutens mål", "Distance to destination"},
    {ctl::TimeToDestinationSource, kTimeToDestination, "Tid til rutens mål", "Time to go to destination"},
    {ctl::EtaAtDestinationSource, kArrivalAtDestination, "Beregnet ankomst mål", "Time of arrival at destination"},
    {ctl::ApparentWindAngleSource, kApparentWindAngle, "Relativ vindvinkel", "App Wind Angle"},
    {ctl::TrueWindAngleSource, kTrueWindAngle, "Sann vindvinkel", "True Wind Angle"},
    {ctl::ApparentWindSpeedSource, kApparentWindSpeed, "Relativ vindhastighet", "App Wind Speed"},
    {ctl::TrueWindSpeedSource, kTrueWindSpeed, "Sann vindhastighet", "True Wind Speed"},
    {ctl::BeaufortSource, kBeaufort, "Vindstyrke Beaufort", "Wind Beaufort"},
    {ctl::MagneticVariationSource, kMagneticVariation, "Misvisning", "Magnetic Variation"},
    {ctl::LocalTimeSource, kLocalTime, nullptr, nullptr},
    {ctl::UtcTimeSource, kUtcTime, nullptr, nullptr},
    {ctl::WhiteColour, kNoQuantity, "hvit", "white", colours::kWhite},
    {ctl::YellowColour, kNoQuantity, "gul", "yellow", colours::kYellow},
    {ctl::OrangeColour, kNoQuantity, "orange", "orange", colours::kOrange},
    {ctl::RedColour, kNoQuantity, "rød", "red", colours::kRed},
    {ctl::PinkColour, kNoQuantity, "rosa", "pink", kPink},
    {ctl::GreenColour, kNoQuantity, "grønn", "green", kLightGreen},
    {ctl::LightBlueColour, kNoQuantity, "lysblå", "light blue", colours::kCyan},
    {ctl::GreyColour, kNoQuantity, "grå", "grey", colours::kSilver},
};

// The heights in the column's background at which a drop means each box.
constexpr std::pair<int, int> kDropSlots[kDataBoxes] = {{124, 169}, {190, 236}, {257, 302}, {323, 368},
                                                        {392, 434}, {457, 501}, {524, 567}, {592, 692}};

struct Editor {
    int dropBox = 0;  // of the last drop
    ControlId lastButton = ctl::BoatSpeedSource;
    bool highlightCleared = false;
    bool changed = false;  // and not yet saved
};

TextPair DragHint() {
    return {"Dra og slipp en boks\r\npå ett av panelfeltene", "Drag and drop a box\r\non any bar in the panel"};
}
bool IsEndButton(ControlId id) { return id == ctl::EditorCancelButton || id == ctl::EditorSaveButton; }

// In the current set, and on the screen.
void SetBoxColour(Program& p, int box, Colour colour) {
    State& own = p.instruments;
    if (box < BoxEnd(own)) own.dataBoxColours[CurrentSet(own)][box] = QString::number(SwapRedBlue(colour));
    BoxControls(p, box).value.SetFore(colour);
}

void ApplyDataBoxChange(Program& p, const Source& source, int index) {
    State& own = p.instruments;
    p.Local<Editor>().dropBox = index;
    p.Local<Editor>().changed = true;
    for (int other = own.firstDataBox; other < BoxEnd(own); ++other) BoxControls(p, other).bar.Show();
    common::PlaySound(p, SoundName::Arrow);
    if (source.quantity == kNoQuantity)
        SetBoxColour(p, index, source.colour);
    else
        QuantityIn(own, index) = source.quantity;

    const DataBoxTypeRecord& type = own.dataBoxTypes[QuantityIn(own, index)];
    const BoxControls box(p, index);
    box.bar.Show();
    if (type.title.isEmpty()) {
        box.value.SetCaption("");
        box.unit.SetCaption("");
        return;
    }
    box.title.SetCaption(type.title);
    box.unit.SetCaption(type.unit);
    ShowDataBoxValues(p);
}

void Drop(Program& p, const Source& source, QPoint screen) {
    const Control* target = p.ui.At(screen);
    if (!target || !EditorOpen(p)) return;
    const ControlId id = target->Id();
    if (ctl::DataBoxBars.Holds(id) && id != ctl::DataBoxHeader) {
        ApplyDataBoxChange(p, source, id.index);
        SetBoxColour(p, id.index, colours::kWhite);
    } else if (ctl::DataBoxTitles.Holds(id)) {
        ApplyDataBoxChange(p, source, id.index);
    } else if (ctl::DataBoxValues.Holds(id)) {
        ApplyDataBoxChange(p, source, id.index);
        RefreshDataBoxes(p);
        p.ui[ctl::ChartPicture].SetFocus();
    } else if (id == ctl::DataBoxBackground) {
        const int y = screen.y() - target->ScreenPlace().top();
        const auto slot =
            std::ranges::find_if(kDropSlots, [y](const auto& range) { return y >= range.first && y <= range.second; });
        ApplyDataBoxChange(p, source,
                           slot == std::end(kDropSlots) ? p.Local<Editor>().dropBox : int(slot - kDropSlots));
    }
}

void DescribeButton(Program& p, ControlId id) {
    Editor& editor = p.Local<Editor>();
    Control& description = p.ui[ctl::EditorDescription];
    const auto source = std::ranges::find(kSources, id, &Source::button);
    if (!IsEndButton(id) && source->quantity == kNoQuantity) {
        if (IsEndButton(editor.lastButton)) return;
        p.ui[editor.lastButton].ResetBack();
        description.SetCaption("");
        return ShowEditorHint(p, TextPair{"Dra og slipp\r\nfor å bytte til ", "Drag and drop\r\nto change to "} +
                                     TextPair{source->norwegian, source->english});
    }
    ShowEditorHint(p, id == ctl::EditorCancelButton
                          ? TextPair{"AVBRYT\r\nuten å lagre\r\nendringer", "Click to\r\nCANCEL CHANGES\r\nand exit"}
                      : id == ctl::EditorSaveButton
                          ? TextPair{"LAGRE\r\nFORANDRINGER\r\nog avslutt", "Click to\r\nSAVE CHANGES\r\nand exit"}
                          : DragHint());
    if (IsEndButton(id))
        description.SetCaption("");
    else if (source->english)
        description.SetCaption(TextPair{source->norwegian, source->english});
    p.ui[std::exchange(editor.lastButton, id)].ResetBack();
    p.ui[id].SetBack(colours::kYellow);
}

void ButtonGotFocus(Program& p, ControlId id) {
    Editor& editor = p.Local<Editor>();
    p.ui[ctl::EditorHint].Show();
    if (std::exchange(editor.highlightCleared, false) || id != editor.lastButton) DescribeButton(p, id);
    help::ShowDefaultMouseHelp(p);
}

void HoverOverFrame(Program& p) {
    ShowEditorHint(
        p, {"Dra og slipp en boks\r\npå en av de blå feltene", "Drag and drop any box\r\non any bar in the panel"});
    p.ui[ctl::EditorDescription].SetCaption("");
    if (!std::exchange(p.Local<Editor>().highlightCleared, true))
        for (const Source& source : kSources) p.ui[source.button].ResetBack();
    help::ShowPanelMouseHelp(p);
}

void EndEdit(Program& p, bool save) {
    common::PlaySound(p, SoundName::Shutter);
    if (!save) LoadDataBoxConfig(p);
    p.Local<Editor>().changed = false;
    p.ui[ctl::DataBoxEditor].Hide();
    p.instruments.InvalidateDataBoxes();
    RefreshDataBoxes(p);
    if (save && !SaveDataBoxConfig(p).isEmpty())
        common::ShowMessage(p, {"Kunne ikke lagre databoksene.", "Could not save the data boxes."});
    common::ArrangeRightPanels(p);
    chart::RedrawInFull(p);
}

bool AskToEdit(Program& p) {
    const bool inManager =
        p.ui[ctl::ManagerPanel].Visible() && p.ui[ctl::ManagerTabs].Value() != int(marks::ManagerTab::Tracks);
    if (inManager || p.ui.State() == WindowState::Normal || common::IsPopupShown(p)) return false;
    const TextPair question =
        TextPair{"Vil du redigere databoksene i panelet '", "Do you want to edit the data boxes in the frame '"} +
        p.ui[ctl::DataBoxSetName].Caption() + "'?";
    const TextPair warning{"Innstillingspanelet vil lukkes.", "The settings panel will close"};
    return common::Ask(p, question, p.ui[ctl::SettingsPanel].Visible() ? warning : TextPair());
}

}  // namespace

void ShowEditorHint(Program& p, const TextPair& hint) { p.ui[ctl::EditorHint].SetCaption(hint); }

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
    p.ui[ctl::EditorDescription].SetCaption("");
    p.ui[ctl::EditorHint].Show();
    ShowEditorHint(p, DragHint());
    common::HideMousePanel(p);

    Control& editor = p.ui[ctl::DataBoxEditor];
    editor.Move(p.ui[ctl::DataBoxColumn].Left() - editor.Width() + kColumnOverlap, 0)
        .SetHeight(p.common.screenHeight + common::kTitleStripHeight)
        .Show()
        .Raise();
    common::ArrangeRightPanels(p);
    p.ui[ctl::InfoPanel].Hide();
    common::ArrangeColumnFoot(p);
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
    const bool save = p.Local<Editor>().changed &&
                      common::Ask(p, {"Vil du lagre databoksene?", "Do you want to save the data boxes?"});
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
        button->OnGotFocus([&p, button] { ButtonGotFocus(p, button->Id()); });
    }
    p.ui[ctl::EditorCancelButton].OnClick([&p] { CancelDataBoxEdit(p); });
    p.ui[ctl::EditorSaveButton].OnClick([&p] { EndEdit(p, true); });
    p.ui[ctl::DataBoxEditor].OnHover([&p] { HoverOverFrame(p); });
}

}  // namespace zarvo::instruments
