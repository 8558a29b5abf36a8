// The labels round the chart as they look when the pointer is elsewhere, and the logbook menu, which folds then.
#include "program/common/layout/layout.h"
#include "program/common/shorthands.h"

namespace zarvo::common {

void RestLabel(Control& label, Colour back) {
    if (label.Back() != back) label.SetBack(back).SetFore(colours::kWhite);
}

void RestLabels(Program& p, std::initializer_list<ControlId> labels) {
    const auto lit = [&p](ControlId label) { return p.ui[label].Back() == colours::kYellow; };
    if (std::none_of(labels.begin(), labels.end(), lit)) return;
    for (const ControlId label : labels) WhiteOnBlack(p.ui[label]);
}

void RestDataBoxSetName(Program& p) {
    if (p.ui[ctl::DataBoxSetFrame].Back() != colours::kYellow) return;
    p.ui[ctl::DataBoxSetFrame].SetBack(colours::kDarkGreen);
    p.ui[ctl::DataBoxSetName].SetFore(colours::kWhite);
}

void UnfoldLogbookMenu(Program& p) {
    constexpr QSize kOpenLogbookMenu{148, 100};
    if (std::exchange(p.common.logbookMenuUnfolded, true)) return;
    for (const ControlId entry : {ctl::ShowLogbookLabel, ctl::MakeLogEntryLabel, ctl::StopLoggingLabel})
        WhiteOnBlack(p.ui[entry]);
    Resize(p.ui[ctl::LogbookMenu], kOpenLogbookMenu).Raise();
}

void FoldLogbookMenu(Program& p) {
    if (std::exchange(p.common.logbookMenuUnfolded, false)) Resize(p.ui[ctl::LogbookMenu], kFoldedLogbookMenu);
    RestLabel(p.ui[ctl::LogbookMenuTitle]);
}

void RestTopStrip(Program& p) {
    RestLabel(p.ui[ctl::FindBoatLabel]);
    RestLabel(p.ui[ctl::MoveBoatLabel]);
    FoldLogbookMenu(p);
}

}  // namespace zarvo::common
