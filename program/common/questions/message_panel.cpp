#include "program/common/questions/message_panel.h"
#include "platform/ui/giving_way.h"
#include "program/common/common.h"
#include "program/common/layout/boat_in_sight.h"
#include "program/common/layout/chart_area.h"
#include "program/common/layout/layout.h"
#include "program/program.h"

namespace zarvo::common {
namespace {

struct Message {
    bool isQuiet = false;
    int right = 0;  // of the room in which it was placed
};

void Put(Program& p, const QString& text) {
    p.common.messageShownAt = p.clock.Now();
    p.ui[ctl::MessageText].SetCaption(text);
    Control& panel = p.ui[ctl::MessagePanel];
    if (panel.Visible()) return;

    p.Local<Message>().right = 0;
    PlaceMessage(p, p.ui[ctl::DataBoxColumn].Left());
    panel.Show().Raise();
}

}  // namespace

void ShowMessage(Program& p, const QString& text) {
    if (!IsMessageNew(p)) PlaySound(p, SoundName::Notify, true);
    p.Local<Message>().isQuiet = false;
    Put(p, text);
}

void ShowQuietly(Program& p, const QString& text) {
    if (IsMessageNew(p)) return;
    p.Local<Message>().isQuiet = true;
    Put(p, text);
}

bool IsMessageNew(const Program& p) {
    return p.ui[ctl::MessagePanel].Visible() && !p.Local<Message>().isQuiet &&
           p.clock.SecondsSince(p.common.messageShownAt) <= kMessageSeconds;
}

void WithdrawMessage(Program& p, const QString& text) {
    if (p.ui[ctl::MessageText].Caption() == text) p.ui[ctl::MessagePanel].Hide();
}

void KeepMessageOnScreen(Program& p) {
    Control& panel = p.ui[ctl::MessagePanel];
    panel.Move(KeepOnChart(panel.Place().topLeft(), panel.Size(), ChartAreaOf(p)));
    std::vector<QRect> windows;
    for (const Control* window : p.ui.Main().Children())
        if (window->Kind() == ControlKind::Window && window->Visible()) windows.push_back(window->Place());
    GiveWay(panel, windows);
    if (CoversBoat(p, panel)) LeaveBoatInSight(p, panel, windows);
}

void PlaceMessage(Program& p, int right) {
    if (std::exchange(p.Local<Message>().right, right) == right) return;  // it may have given way since
    Control& message = p.ui[ctl::MessagePanel];
    message.Move(right - message.Width(), kTitleStripHeight);
    KeepMessageOnScreen(p);
}

void ReturnMessage(Program& p) { p.Local<Message>().right = 0; }

}  // namespace zarvo::common
