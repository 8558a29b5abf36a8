#include "program/common/common.h"
#include "program/common/questions/questions.h"
#include "program/model/shell/lifecycle.h"
#include "program/navigation/navigation.h"
#include "program/program.h"
#include "program/shell/settings/settings_files.h"
#include "program/shell/start/steps.h"

namespace zarvo::shell {
namespace {

constexpr int kSirenMilliseconds = 2500;
constexpr double kSilentSeconds = 60;  // most starts take less

struct AnchorCall {
    explicit AnchorCall(Program& p) : siren(p.waiter, kSirenMilliseconds) {
        siren.OnTick([this, &p, since = p.clock.Now()] {
            if (!p.Local<Lifecycle>().anchorUnwatched) return siren.Stop();
            if (p.clock.SecondsSince(since) >= kSilentSeconds) common::PlaySound(p, SoundName::Alarm);
        });
        siren.Start();
    }
    Timer siren;
};

}  // namespace

void AwaitAnchorWatch(Program& p) {
    if (!StoredAnchor(p)) return;
    p.Local<Lifecycle>().anchorUnwatched = true;
    p.Local<AnchorCall>();
}

void ResumeAnchorWatch(Program& p) {
    const std::optional<Position> anchor = StoredAnchor(p);
    if (!anchor || p.chart.onDemoChart) return;
    navigation::StartAnchorWatch(p, *anchor);
    p.Local<Lifecycle>().anchorUnwatched = false;
}

void TellOfUnwatchedAnchor(Program& p) {
    bool& unwatched = p.Local<Lifecycle>().anchorUnwatched;
    if (!unwatched) return;
    common::AskYesNo(p, {.title = tr("The anchor is NOT watched."),
                         .text = tr("The demo chart can't do that. Insert the chart card and restart Zarvo."),
                         .buttons = common::Buttons::Ok,
                         .asked = common::Asked::AsWarning});
    unwatched = false;
}

}  // namespace zarvo::shell
