// The window that asks how long a vessel is to be followed.
#include "program/ais/panels/panels.h"
#include "program/common/common.h"
#include "program/common/questions/questions.h"
#include "program/model/ais/slots.h"
#include "program/model/common/text_checks.h"
#include "program/program.h"

namespace zarvo::ais {
namespace {

namespace form = ctl::FormInputTime;

struct DurationState {
    std::optional<int> seconds;  // once OK has been accepted
};

void Accept(Program& p) {
    const double seconds = std::nearbyint(common::TypedNumber(p.ui[form::Hours].Text()) * common::kSecondsPerHour) +
                           std::nearbyint(common::TypedNumber(p.ui[form::Minutes].Text()) * common::kSecondsPerMinute);
    if (!(seconds > 0 && seconds <= kLongestFollowSeconds)) return;
    p.Local<DurationState>().seconds = int(seconds);
    p.ui[form::Window].Unload();
}

}  // namespace

bool AskFollowDuration(Program& p, int slot) {
    Control& window = p.ui[form::Window];
    std::optional<int>& seconds = p.Local<DurationState>().seconds;
    if (window.Visible()) return false;
    seconds.reset();
    window.Move(common::LastQuestionPlace(p)).Show();
    p.ui[form::Hours].SetFocus();
    p.waiter.Until([&window] { return !window.Loaded(); });
    if (seconds) StartFollowing(p.ais, slot, *seconds, p.clock);
    return seconds.has_value();
}

void CancelFollowDuration(Program& p) { p.ui[form::Window].Unload(); }

void ConnectDurationWindow(Program& p) {
    p.ui[form::Window]
        .OnLoad([&p] {
            p.ui[form::Hours].SetText("2");
            p.ui[form::Minutes].SetText("00");
        })
        .OnKeyDown([&p](KeyEvent& key) {
            if (key.code != key::kEscape) return;
            key.handled = true;
            CancelFollowDuration(p);
        });
    p.ui[form::OkButton].OnClick([&p] { Accept(p); }).OnHover([&p] { p.ui[form::OkButton].SetFocus(); });
}

}  // namespace zarvo::ais
