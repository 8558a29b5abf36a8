// The bearings panel and its commands.
#include "program/common/layout/layout.h"
#include "program/common/shorthands.h"
#include "program/instruments/bearings/bearings.h"

namespace zarvo::instruments {
namespace {

constexpr Colour kHighlight = colours::kMarkerYellow;

void SetLevel(Program& p, BearingInfo level) {
    p.instruments.bearingInfoLevel = p.instruments.savedBearingInfoLevel = level;
    chart::RedrawInFull(p);
}

void ShowTimeCalculation(Program& p) {
    p.ui[ctl::BearingSpeedFrame].Show().Raise();
    SetLevel(p, BearingInfo::Max);
}

void Reverse(Program& p) {
    ReverseBearings(p);
    chart::RedrawInFull(p);
}

struct Entry {
    ControlId picture, label;
    void (*command)(Program&);
};

constexpr Entry kEntries[] = {
    {ctl::CloseBearingsEntry, ctl::CloseBearingsEntryText, CloseBearings},
    {ctl::TimeCalculationEntry, ctl::TimeCalculationEntryText, ShowTimeCalculation},
    {ctl::ReverseBearingsEntry, ctl::ReverseBearingsEntryText, Reverse},
    {ctl::CreateRouteEntry, ctl::CreateRouteEntryText, nullptr},  // routes/editing/from_bearings.cpp
    {ctl::LevelHeadingEntry, ctl::LevelHeadingEntryText, nullptr},
    {ctl::LevelMinEntry, ctl::LevelMinEntryText, [](Program& p) { SetLevel(p, BearingInfo::Min); }},
    {ctl::LevelMedEntry, ctl::LevelMedEntryText, [](Program& p) { SetLevel(p, BearingInfo::Med); }},
    {ctl::LevelMaxEntry, ctl::LevelMaxEntryText, [](Program& p) { SetLevel(p, BearingInfo::Max); }},
    {ctl::CrossCountBack, ctl::CloseSerialBearings, CloseBearings},
};

void EntryGotFocus(Program& p, const Entry& entry) {
    common::MakeWayForPanel(p);
    p.ui[entry.picture].SetBack(kHighlight);
    p.ui[entry.label].SetBold(true);
}

void ConnectEntry(Program& p, const Entry& entry) {
    Control &picture = p.ui[entry.picture], &label = p.ui[entry.label];
    // With cross bearings only closing works.
    const auto run = [&p, &entry] {
        if (entry.command && (entry.command == CloseBearings || !p.instruments.crossBearings)) entry.command(p);
    };
    label.OnClick(run);
    if (entry.picture != ctl::CrossCountBack) picture.OnClick(run);
    label.OnHover([&p, &picture] {
        p.ui[ctl::FunctionKeyBar].Hide();
        picture.SetFocus();
    });
    common::FocusOnHover(picture);
    picture.OnGotFocus([&p, &entry] { EntryGotFocus(p, entry); });
    picture.OnLostFocus([&picture, &label] {
        picture.SetBack(colours::kLightGrey);
        label.SetBold(false);
    });
}

}  // namespace

void ConnectBearingsPanel(Program& p) {
    for (const Entry& entry : kEntries) ConnectEntry(p, entry);
    p.ui[ctl::CloseBearingsPicture].OnLostFocus([&p] { p.ui[ctl::CloseBearingsPicture].SetBack(colours::kYellow); });
    for (const ControlId close : {ctl::CloseBearingsPicture, ctl::CloseBearingsLabel})
        p.ui[close].OnMouseUp(common::AnyMouse([&p] { CloseBearings(p); }));
    p.ui[ctl::BearingNoticeText].OnMouseDown(common::AnyMouse([&p] {
        p.ui[ctl::BearingNotice].Hide();
        chart::RedrawInFull(p);
    }));
    p.ui[ctl::CrossBearingCount].OnHover([&p] { p.ui[ctl::CrossCountBack].SetBack(colours::kLightGrey); });
}

}  // namespace zarvo::instruments
