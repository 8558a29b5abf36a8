#include "program/common/questions/name_box.h"
#include "program/common/common.h"
#include "program/common/layout/boat_in_sight.h"
#include "program/common/layout/chart_area.h"
#include "program/common/layout/layout.h"
#include "program/common/questions/question_stack.h"
#include "program/common/shorthands.h"

namespace zarvo::common {
namespace {

namespace box = ctl::FormInputBox;

struct NameBox {
    NameRequest request;  // of the box that was opened last
};

QPoint BoxPlace(const Program& p) {
    constexpr QPoint kFromPointer{0, -50};
    if (p.shell.starting || FollowsQuestion(p)) return LastQuestionPlace(p);
    return PlaceAtPointer(p.pointer.Position(), kFromPointer, p.ui[box::Window].Size(), QuestionArea(p));
}

void ProposeName(Program& p, const QString& name) {
    p.ui[box::InputText].SetText(name).SetFocus();
    p.ui[box::InputText].SelectAll();
    MakeWayForPanel(p);
}

void Close(Program& p) {
    p.chart.InvalidatePicture();
    p.ui[box::Window].Unload();
    p.upstairs.DrawTheChart(p);
}

std::optional<QString> Refusal(const NameRequest& request, const QString& name) {
    if (QString bad; !IsValidFileName(name, bad)) {
        if (bad.isEmpty()) return tr("The name field is empty. Try again.");
        return tr("The character ' %1 ' is not allowed. Please correct the name.").arg(bad);
    }
    return request.refusal ? request.refusal(name) : std::nullopt;
}

void Accept(Program& p, const QString& name) {
    const NameRequest request = p.Local<NameBox>().request;  // the next box may be opened meanwhile
    if (const auto refusal = Refusal(request, name)) {
        if (IsUnattended(p)) return Close(p);  // there is nobody to correct it
        p.ui[box::InputPrompt].SetCaption(*refusal);
        return ProposeName(p, name);
    }
    if (request.confirm && !request.confirm(name)) {
        if (p.ui[box::Window].Loaded()) ProposeName(p, name);
        return;
    }
    Close(p);
    if (request.onOk) request.onOk(name);
}

void Cancel(Program& p, const QString& /*name*/) {
    const auto onCancel = p.Local<NameBox>().request.onCancel;
    Close(p);
    if (onCancel) onCancel();
}

void End(Program& p, void (*end)(Program&, const QString& name)) {
    TakePressBeside(p);
    if (IsQuestionShown(p)) return;
    PlaySound(p, SoundName::Shutter);
    end(p, p.ui[box::InputText].Text().trimmed());
}

void PressByKey(Program& p, KeyEvent& key) {
    const bool ok = key.code == YesLetter();
    if (!ok && key.code != 'N' && key.code != key::kBackspace) return;
    key.handled = true;
    End(p, ok ? Accept : Cancel);
}

}  // namespace

void AskForName(Program& p, NameRequest request) {
    const NameRequest& asked = p.Local<NameBox>().request = std::move(request);
    const QString proposal = asked.proposal.trimmed();
    if (IsUnattended(p)) return Accept(p, proposal);
    p.ui[box::InputPrompt].SetCaption(asked.prompt);
    p.ui[box::InputText].SetMaxBytes(asked.bytes);
    Control& window = p.ui[box::Window].Move(BoxPlace(p));
    LeaveBoatInSight(p, window, WithAlarm(p));
    window.Show().Raise();
    constexpr QPoint kPointerInText{120, 6};
    p.pointer.MoveTo(p.ui[box::InputText].ScreenPlace().topLeft() + kPointerInText);
    ProposeName(p, proposal);
}

void AwaitName(Program& p) {
    p.waiter.Until([&p] { return !p.ui[box::Window].Loaded(); });
}

void ConfirmName(Program& p) {
    if (p.ui[box::Window].Visible()) End(p, Accept);
}

void ConnectNameBox(Program& p) {
    p.ui[box::OkButton].OnClick([&p] { End(p, Accept); });
    p.ui[box::CancelButton].OnClick([&p] { End(p, Cancel); });
    for (const ControlId button : {box::OkButton, box::CancelButton})
        p.ui[button].OnKeyDown([&p](KeyEvent& key) { PressByKey(p, key); });
    p.ui.OnHover([&p, &window = p.ui[box::Window]](Control& under) {
        if (under.IsInside(window) && !IsQuestionShown(p)) window.Raise();
    });
}

}  // namespace zarvo::common
