// The local time offset of the predictions: its window and its file.
#include <algorithm>

#include "platform/core/files.h"
#include "program/common/common.h"
#include "program/common/questions/message_panel.h"
#include "program/model/common/units.h"
#include "program/panels/internal.h"
#include "program/panels/panels.h"
#include "program/panels/tides/predictions.h"
#include "program/panels/tides/time_offset.h"
#include "program/program.h"

namespace zarvo::panels {
namespace {

namespace form = ctl::FormLocalTimeOffset;

QString OffsetFile(const Program& p) { return p.shell.dataFolder + "offsetutc.txt"; }

void TakeOffset(Program& p, const OffsetTexts& texts) {
    p.panels.timeOffsetSeconds = OffsetSeconds(texts);
    p.panels.timeOffsetKnown = true;
    p.ui[ctl::PredictionZone].SetCaption(ZoneText(p.panels.timeOffsetSeconds));
    EngineInLocalTime(p);
}

// By the GPS, at the offset that the user has entered. Null without an offset, or a clock that is seen to run.
QTime TimeByGps(const Program& p) {
    const navigation::Fix& fix = p.navigation.fix;
    if (!p.panels.timeOffsetKnown || !fix.clockRuns) return {};
    return fix.Utc().addSecs(qint64(fix.Age(p.clock.Now())) + p.panels.timeOffsetSeconds).time();
}

// The predictions for "now" are those for what the PC's clock shows.
bool IsClockAtOffset(const Program& p) {
    constexpr int kMostSecondsOff = 15 * common::kSecondsPerMinute;
    const QTime gps = TimeByGps(p);
    const int off = std::abs(gps.secsTo(p.clock.LocalTime().time()));
    return !gps.isValid() || std::min(off, 24 * common::kSecondsPerHour - off) <= kMostSecondsOff;
}

// Summer time may have begun. It is told with each tide, but another notice only once.
void TellOfOtherTimeOffset(Program& p) {
    if (IsClockAtOffset(p) || common::IsMessageNew(p)) return;
    const QString shown = p.clock.LocalTime().toString("HH:mm"), expected = TimeByGps(p).toString("HH:mm"),
                  zone = ZoneText(p.panels.timeOffsetSeconds);
    common::ShowMessage(
        p, tr("Tides and currents are computed for the wrong time. The PC shows %1, but at your time offset (%2) it is "
              "%3. Has summer time begun? Choose \"Tide and Current\" in the chart menu.")
               .arg(shown, zone, expected));
}

void Save(Program& p) {
    const OffsetTexts texts{p.ui[form::Sign].Text() == "-" ? "-" : "+", p.ui[form::Hours].Text(),
                            p.ui[form::Minutes].Text()};
    TakeOffset(p, texts);
    p.ui[form::Window].Unload();
    if (!files::SaveLines(OffsetFile(p), {texts.sign, texts.hours, texts.minutes})) {
        common::ShowMessage(p, tr("The time offset could not be saved. It holds until Zarvo is closed."));
    }
}

void KeepAccepted(Program& p, ControlId id, QString (*accepted)(const QString&)) {
    Control& box = p.ui[id];
    box.OnChange([&box, accepted] { box.SetText(accepted(box.Text())); });
}

}  // namespace

chart::Engine& EngineInLocalTime(Program& p) {
    chart::Engine& engine = chart::TheEngine(p);
    if (p.panels.timeOffsetKnown) engine.SetLocalTimeOffset(p.panels.timeOffsetSeconds);
    return engine;
}

void LoadLocalTimeOffset(Program& p) {
    const auto lines = files::Exists(OffsetFile(p)) ? files::ReadLines(OffsetFile(p)) : std::nullopt;
    if (lines && lines->size() >= 3) TakeOffset(p, {lines->at(0), lines->at(1), lines->at(2)});
}

void ShowLocalTimeOffset(Program& p) {
    Control& window = p.ui[form::Window];
    if (window.Visible()) return;
    const OffsetTexts texts = OffsetTextsOf(p.panels.timeOffsetSeconds);
    p.ui[form::Sign].SetText(texts.sign);
    p.ui[form::Hours].SetText(texts.hours);
    p.ui[form::Minutes].SetText(texts.minutes);
    // Clear of the data boxes: with its first digits covered, a value would read as another.
    constexpr int kTop = 200;
    window
        .Move(std::max(p.ui[ctl::DataBoxColumn].Left() - window.Width(), 0),
              std::min(kTop, p.common.screenHeight - window.Height()))
        .Show()
        .Raise();
    p.ui[form::Sign].SetFocus();
    p.waiter.Until([&window] { return !window.Visible(); });
}

// A file that is cut short is no better than none: the times would silently be UTC.
bool AskForMissingOffset(Program& p) {
    if (!p.panels.timeOffsetKnown) LoadLocalTimeOffset(p);
    const bool missing = !p.panels.timeOffsetKnown;
    if (missing) ShowLocalTimeOffset(p);
    TellOfOtherTimeOffset(p);
    return missing;
}

void ConnectOffsetWindow(Program& p) {
    KeepAccepted(p, form::Sign, AcceptedSign);
    KeepAccepted(p, form::Hours, AcceptedHours);
    KeepAccepted(p, form::Minutes, AcceptedMinutes);
    p.ui[form::SaveButton].OnClick([&p] { Save(p); });
    p.ui[form::CancelButton].OnClick([&p] { p.ui[form::Window].Unload(); });
}

}  // namespace zarvo::panels
