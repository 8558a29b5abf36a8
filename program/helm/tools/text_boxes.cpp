// The text boxes, which stand in many panels: focus, cursor and help.
#include <cmath>
#include <limits>

#include "platform/core/text.h"
#include "program/common/common.h"
#include "program/helm/internal.h"
#include "program/help/help.h"
#include "program/model/common/text_checks.h"
#include "program/model/navigation/state.h"
#include "program/program.h"

namespace zarvo::helm {
namespace {

void CaretToEnd(Control& box) { box.Select(int(box.Text().size())); }

void ConnectAnchorBoxes(Program& p) {
    const auto explain = [&p](const TextPair& text) {
        common::SetPointerShape(p, common::kHandWhite);
        help::ShowMouseHelp(p, {"Ankervakt", "Anchor Watch"}, text);
    };
    Control& filter = p.ui[ctl::AnchorFilter];
    filter.OnHover([&filter] { filter.SetFocus(); });
    filter.OnGotFocus([explain] { explain({"Endre filter", "Edit filter"}); });
    filter.OnChange([&p, &filter] {
        const double typed = common::TypedNumber(filter.Text());
        if (std::abs(typed) <= std::numeric_limits<int>::max()) p.navigation.anchorFilter = text::RoundToInt(typed);
    });
    p.ui[ctl::AnchorInstructions].OnGotFocus([&p, explain] {
        CaretToEnd(p.ui[ctl::AnchorInstructions]);
        explain({});
    });
}

void ConnectLogbookBoxes(Program& p) {
    for (ControlId box : {ctl::RemarkText, ctl::ManualLogText})
        p.ui[box].OnGotFocus([&p] { common::SetPointerShape(p, common::kHandBlack); });
    Control& remark = p.ui[ctl::RemarkText];
    remark.OnMouseDown([&p](const PointerState&) { p.ui[ctl::SaveRemarkButton].Enable(); });
    remark.OnChange([&p, &remark] {
        p.ui[ctl::ClearRemarkButton].Enable(!remark.Text().isEmpty());
        if (!remark.Text().isEmpty()) p.ui[ctl::SaveRemarkButton].Enable();
    });
}

void ConnectInfoBoxes(Program& p) {
    for (Control* box : p.ui.Elements(ctl::InfoBoxes)) {
        box->OnMouseMove([&p](const PointerState& pointer) {
            if (pointer.button != MouseButton::None) return;
            common::NoteActivity(p);
            help::ShowDefaultMouseHelp(p);
            p.ui[ctl::SettingsHelpText].Hide();
        });
    }
    for (ControlId box : {ctl::TabInfoText24, ctl::AutopilotInfoText, ctl::AisInfoText}) {
        p.ui[box].OnGotFocus([&p, box] { p.ui[box].SelectAll(); });
    }
}

}  // namespace

void ConnectTextBoxes(Program& p) {
    for (Control* box : p.ui.Elements(ctl::TextBoxes)) {
        box->OnChange([&p] { common::NoteActivity(p); });
        box->OnMouseDown([&p](const PointerState&) { common::NoteActivity(p); });
        box->OnHover([&p] { common::NoteActivity(p); });
    }
    ConnectAnchorBoxes(p);
    ConnectLogbookBoxes(p);
    ConnectInfoBoxes(p);

    p.ui[ctl::ChartNameText].OnGotFocus([&p] {
        common::SetPointerShape(p, common::kHandWhite);
        CaretToEnd(p.ui[ctl::ChartNameText]);
    });
    p.ui[ctl::KeywordText].OnGotFocus([&p] { common::SetPointerShape(p, common::kHandBlack); });
    p.ui[ctl::KeywordText].OnHover([&p] {
        help::ShowDefaultMouseHelp(p);
        common::SetPointerShape(p, common::kHandBlack);
    });
}

}  // namespace zarvo::helm
