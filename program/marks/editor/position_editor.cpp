// The editor's page for a typed position, in three formats. It moves the mark being edited, or
// makes a new one.
#include "program/chart/chart.h"
#include "program/common/shorthands.h"
#include "program/marks/editor/mark_editor.h"
#include "program/marks/internal.h"
#include "program/model/marks/position_digits.h"
#include "program/program.h"

namespace zarvo::marks {
namespace {

constexpr Colour kFilled = colours::kLightYellow;

// Boxes that follow each other in InfoBoxes; typing moves on through them.
struct BoxRun {
    int first, last;

    constexpr BoxRun(ControlId firstBox, ControlId lastBox) : first(firstBox.index), last(lastBox.index) {}
    Control& At(Program& p, int place) const { return p.ui[ctl::InfoBoxes[first + place]]; }
    int Count() const { return last - first + 1; }
};

constexpr BoxRun kMain{ctl::LatDegree1, ctl::LonHundredth2};
constexpr BoxRun kSeconds{ctl::DmsLatDegree1, ctl::DmsLonSecond2};
constexpr BoxRun kSecondsLat{ctl::DmsLatDegree1, ctl::DmsLatSecond2};
constexpr BoxRun kSecondsLon{ctl::DmsLonDegree1, ctl::DmsLonSecond2};
constexpr BoxRun kDecimalLat{ctl::DecimalLatDegree1, ctl::DecimalLatFraction};
constexpr BoxRun kDecimalLon{ctl::DecimalLonDegree1, ctl::DecimalLonFraction};
constexpr BoxRun kAllRuns[] = {kMain, kSeconds, kDecimalLat, kDecimalLon};

struct Hemispheres {
    ControlId lat, lon;
};
constexpr Hemispheres kMainSides{ctl::LatHemisphere, ctl::LonHemisphere};
constexpr Hemispheres kSecondsSides{ctl::DmsLatHemisphere, ctl::DmsLonHemisphere};
constexpr Hemispheres kDecimalSides{ctl::DecimalLatHemisphere, ctl::DecimalLonHemisphere};

PositionDigits Read(Program& p, BoxRun run) {
    PositionDigits digits;
    for (int place = 0; place < kPositionDigits; ++place) digits[place] = run.At(p, place).Text();
    return digits;
}

void FillMainBoxes(Program& p, const PositionDigits& digits, bool lat = true, bool lon = true) {
    for (int place = 0; place < kPositionDigits; ++place) {
        if (place < kLatitudeDigits ? lat : lon) kMain.At(p, place).SetText(digits[place]);
    }
}

void Empty(Program& p, BoxRun run) {
    for (int place = 0; place < run.Count(); ++place) run.At(p, place).SetText("").SetBack(colours::kWhite);
}

bool HasTyped(Program& p, std::initializer_list<BoxRun> runs) {
    QString typed;
    for (BoxRun run : runs) {
        for (int place = 0; place < run.Count(); ++place) typed += run.At(p, place).Text();
    }
    return !typed.trimmed().isEmpty();
}

// Whether a digit is missing behind a typed one in a number of the run, whose numbers have so many digits: "10" in
// three boxes may have been meant for 10 or for 100.
bool LacksDigit(Program& p, BoxRun run, std::initializer_list<int> numbers) {
    int place = 0;
    for (const int length : numbers) {
        bool typed = false;
        for (const int end = place + length; place < end; ++place) {
            const bool blank = run.At(p, place).Text().trimmed().isEmpty();
            if (blank && typed) return true;
            typed = !blank;
        }
    }
    return false;
}

// Puts "0" into those of the first `count` boxes that are blank, and gives the texts of all of them.
QString FillWithZeros(Program& p, BoxRun run, int count) {
    QString joined;
    for (int place = 0; place < count; ++place) {
        Control& box = run.At(p, place);
        if (box.Text().trimmed().isEmpty()) box.SetText("0");
        joined += box.Text();
    }
    return joined;
}

void Tint(Program& p, Hemispheres sides, Colour colour) {
    p.ui[sides.lat].SetBack(colour);
    p.ui[sides.lon].SetBack(colour);
}

void TakeHemispheres(Program& p, Hemispheres from, bool lat, bool lon) {
    if (lat) p.ui[kMainSides.lat].SetIndex(p.ui[from.lat].Index());
    if (lon) p.ui[kMainSides.lon].SetIndex(p.ui[from.lon].Index());
    Tint(p, kMainSides, kFilled);
}

void TellFault(Program& p, PositionFault fault) { common::Tell(p, PositionFaultText(fault)); }

std::optional<Micro> ReadDecimal(Program& p, BoxRun run) {
    const int wholeDigits = run.Count() - 1;
    return DecimalDegrees(FillWithZeros(p, run, wholeDigits), run.At(p, wholeDigits).Text());
}

// A converted position leaves its boxes empty, and a second press must not take them for one of zeros. Nor must a
// latitude or longitude that was typed alone change the other.
void ConvertDecimal(Program& p) {
    const bool hasLat = HasTyped(p, {kDecimalLat}), hasLon = HasTyped(p, {kDecimalLon});
    if (!hasLat && !hasLon) return;
    if (LacksDigit(p, kDecimalLat, {2}) || LacksDigit(p, kDecimalLon, {3}))
        return TellFault(p, PositionFault::NotValid);
    const auto lat = ReadDecimal(p, kDecimalLat), lon = ReadDecimal(p, kDecimalLon);
    if (!lat || !lon) return TellFault(p, PositionFault::NotDigits);
    FillMainBoxes(p, DigitsOf({*lon, *lat}), hasLat, hasLon);
    TakeHemispheres(p, kDecimalSides, hasLat, hasLon);
    for (BoxRun run : {kDecimalLat, kDecimalLon}) Empty(p, run);
}

void ConvertSeconds(Program& p) {
    const bool hasLat = HasTyped(p, {kSecondsLat}), hasLon = HasTyped(p, {kSecondsLon});
    if (!hasLat && !hasLon) return;
    if (LacksDigit(p, kSeconds, {2, 2, 2, 3, 2, 2})) return TellFault(p, PositionFault::NotValid);
    if (!HasOnlyDigits(FillWithZeros(p, kSeconds, kSeconds.Count()))) return TellFault(p, PositionFault::NotDigits);
    const auto digits = DigitsFromSeconds(Read(p, kSeconds));
    if (!digits) return TellFault(p, PositionFault::NotValid);
    FillMainBoxes(p, *digits, hasLat, hasLon);
    TakeHemispheres(p, kSecondsSides, hasLat, hasLon);
    Empty(p, kSeconds);
}

void ShowOtherFormats(Program& p, bool shown) {
    p.ui[ctl::OtherFormats].Show(shown);
    p.ui[ctl::OtherFormatsButton].Show(!shown);
}

void ShowPage(Program& p, Position near, const QString& heading) {
    for (Hemispheres sides : {kMainSides, kSecondsSides, kDecimalSides}) {
        p.ui[sides.lat].SetIndex(near.lat < 0 ? 1 : 0);
        p.ui[sides.lon].SetIndex(near.lon < 0 ? 1 : 0);
    }
    p.ui[ctl::TypedPositionTitle].SetCaption(heading);
    ShowOtherFormats(p, false);
    p.ui[ctl::MarkEditPage].Hide();
    p.ui[ctl::TypedPosition].Show().Raise();
}

void EditPosition(Program& p) {
    if (!EditedMark(p)) return;
    FillMainBoxes(p, DigitsOf(EditCopy(p).Place()));
    p.ui[ctl::MarkEditorTitle].SetCaption(tr("Waypoint"));
    ShowPage(p, EditCopy(p).Place(), tr("Enter WP position", "of an old one"));
}

void Cancel(Program& p) {
    if (!EditedMark(p)) return CancelMarkPanel(p);
    ResetPositionEditor(p);
}

void ApplyTypedMarkPosition(Program& p) {
    if (!IsMarkPanelOpen(p)) return;
    if (p.ui[ctl::OtherFormats].Visible() && HasTyped(p, {kSeconds, kDecimalLat, kDecimalLon})) {
        common::Tell(p, tr("The position in the other format does not count yet. Press Convert or Reset below it."));
        return;
    }
    const TypedPosition typed =
        CheckTypedPosition(Read(p, kMain), p.ui[kMainSides.lat].Text() == "S", p.ui[kMainSides.lon].Text() == "W");
    if (typed.fault != PositionFault::None) {
        for (int place : typed.faultyBoxes) kMain.At(p, place).SetBack(colours::kWhite);
        return TellFault(p, typed.fault);
    }
    ResetPositionEditor(p);
    chart::CentreChart(p, typed.position);
    if (!EditedMark(p)) return EditNewMark(p, typed.position);
    EditCopy(p).Lon = typed.position.lon;
    EditCopy(p).Lat = typed.position.lat;
    ShowEditedPosition(p);
}

void MoveOn(Control& box, Control& next) {
    if (box.Text().isEmpty() || box.Text() == "*" || !next.Shown() || !next.Enabled()) return;
    box.SetBack(kFilled);
    next.SetBack(kFilled).SetFocus();
}

void ConnectMovingOn(Control& box, Control& next) {
    box.OnChange([&box, &next] { MoveOn(box, next); });
    // Typing the digit that is there already changes nothing, but must move on too.
    box.OnKeyDown([&box, &next](KeyEvent& key) {
        if (key.text.isEmpty() || key.text != box.Text()) return;
        key.handled = true;
        MoveOn(box, next);
    });
}

void ConnectBoxes(Program& p) {
    for (BoxRun run : kAllRuns) {
        for (int place = 0; place < run.Count(); ++place) {
            Control& box = run.At(p, place);
            // A later click puts the caret beside the digit, where there is no room for another.
            box.OnMouseUp([&box](const PointerState&) {
                if (box.Text().size() == 1) box.SelectAll();
            });
            if (place + 1 < run.Count()) ConnectMovingOn(box, run.At(p, place + 1));
        }
    }
}

}  // namespace

void ResetPositionEditor(Program& p) {
    ShowOtherFormats(p, false);
    p.ui[ctl::TypedPosition].Hide();
    p.ui[ctl::MarkEditPage].Show();
    for (BoxRun run : kAllRuns) Empty(p, run);
}

void OpenTypedPositionForNewMark(Program& p) {
    if (!SettleMarkPanel(p)) return;
    OpenEmptyEditor(p);
    ShowPage(p, p.navigation.Boat(), tr("Enter WP position"));
    Control& firstBox = kMain.At(p, 0);
    p.pointer.MoveTo(firstBox.ScreenPlace().center());
    firstBox.SetBack(colours::kYellow).SetFocus();
}

void ConnectPositionEditor(Program& p) {
    ConnectBoxes(p);
    p.ui[ctl::EditPositionButton].OnClick([&p] { EditPosition(p); });
    p.ui[ctl::TypedPositionOkButton].OnClick([&p] { ApplyTypedMarkPosition(p); });
    p.ui[ctl::TypedPositionCancelButton].OnClick([&p] { Cancel(p); });
    p.ui[ctl::ConvertDecimalButton].OnClick([&p] { ConvertDecimal(p); });
    p.ui[ctl::ConvertDmsButton].OnClick([&p] { ConvertSeconds(p); });
    p.ui[ctl::OtherFormatsButton].OnClick([&p] { ShowOtherFormats(p, true); });
    p.ui[ctl::CloseOtherFormatsButton].OnClick(
        [&p] { chart::ClosePanel(p, [](Program& p) { ShowOtherFormats(p, false); }); });

    const auto resets = [&p](ControlId button, const std::vector<BoxRun>& runs, Hemispheres sides) {
        p.ui[button].OnClick([&p, runs, sides] {
            for (BoxRun run : runs) Empty(p, run);
            Tint(p, sides, colours::kWhite);
            runs.front().At(p, 0).SetFocus();
        });
    };
    resets(ctl::ResetMainFormatButton, {kMain}, kMainSides);
    resets(ctl::ResetDmsButton, {kSeconds}, kSecondsSides);
    resets(ctl::ResetDecimalButton, {kDecimalLat, kDecimalLon}, kDecimalSides);
}

}  // namespace zarvo::marks
