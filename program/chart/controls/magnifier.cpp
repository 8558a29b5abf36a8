// The magnifier: a small window that shows the pointer's surroundings at twice their size.
#include "program/chart/chart.h"
#include "program/chart/controls/controls.h"
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/program.h"

namespace zarvo::chart {
namespace {

constexpr int kRetakeMilliseconds = 100;
constexpr QPoint kShotFromPointer{3, -20}, kShotFromPointerInHold{3, -10};

namespace form = ctl::FormMagnify;

constexpr int kShotSide = 205;
constexpr int kSourceSide = 102;

class Sampler {
public:
    explicit Sampler(Program& p) : p_(p), tmrRetake(p.waiter, kRetakeMilliseconds, [this] { Retake(); }) {}

    void Start() {
        last_ = {};
        tmrRetake.Start();
    }
    void Stop() { tmrRetake.Stop(); }

private:
    void Retake() {
        const bool live = p_.chart.magnifier == Magnifier::Live;
        p_.ui[form::LivePicture].Show(live);
        p_.ui[form::IdlePicture].Show(!live);
        const QPoint at = p_.pointer.Position() + (p_.mouse.holdZoomActive ? kShotFromPointerInHold : kShotFromPointer);
        if (!live || at == last_) return;
        last_ = at;
        MagnifyAt(p_, at);
    }

    Program& p_;
    Timer tmrRetake;
    QPoint last_;
};

// Left of the pointer and below it, as far as the chart has room.
QPoint CornerBeside(QPoint pointer, QSize window, int chartHeight) {
    constexpr int kGap = 80, kLeastRoom = 85, kBelow = 110, kNearFoot = 60, kOverFoot = 47;
    const int lowest = chartHeight - window.height();
    return {pointer.x() >= window.width() + kLeastRoom ? pointer.x() - kGap - window.width() : 0,
            pointer.y() <= lowest - kNearFoot ? pointer.y() + kBelow : lowest + kOverFoot};
}

// Mouse help stands on the function-key bar, and the magnifier on that.
void StackWindows(Program& p) {
    int y = p.ui[ctl::FunctionKeyBar].Top();
    const auto stackAbove = [&y](Control& window) {
        y -= window.Height();
        return window.SetTop(y).Top() * kTwipsPerPixel;
    };
    if (p.help.mouseHelpOn) p.help.mouseHelpTop = stackAbove(p.ui[ctl::FormMouseHelp::Window]);
    if (p.chart.IsMagnifierOpen()) stackAbove(p.ui[form::Window]);
}

void ShowChoices(Program& p) {
    common::Tick(p, ctl::MagnifierOption, p.chart.magnifier != Magnifier::Off);
    common::Tick(p, ctl::MagnifierZoomOnlyOption, p.chart.magnifierOnlyInZoom);
}

void Open(Program& p) {
    p.chart.magnifier = Magnifier::Paused;
    p.ui[form::Window].Show();
    ReturnMagnifier(p);
}

void Close(Program& p, Magnifier magnifier) {
    p.chart.magnifier = magnifier;
    p.ui[form::Window].Unload();
    ArrangeLeft(p);
}

// The pointer is on the magnifier itself, which can't show that.
void OnHover(Program& p) {
    common::ShowCursorPanel(p, false);
    p.chart.PauseMagnifier();
}

}  // namespace

void ArrangeLeft(Program& p) {
    StackWindows(p);
    RedrawInFull(p);
}

void SwitchMagnifier(Program& p, bool on) {
    if (on == (p.chart.magnifier != Magnifier::Off)) return;
    if (on)
        Open(p);
    else
        Close(p, Magnifier::Off);
    ShowChoices(p);
}

void KeepMagnifierForZoom(Program& p, bool onlyInZoom) {
    p.chart.magnifierOnlyInZoom = onlyInZoom;
    ReturnMagnifier(p);
    ShowChoices(p);
}

void PutMagnifierAside(Program& p) {
    if (p.chart.IsMagnifierOpen()) Close(p, Magnifier::Aside);
}

void BringMagnifierBack(Program& p) {
    if (p.chart.magnifier != Magnifier::Aside || p.marks.mobActive || common::IsInformationWindowOpen(p)) return;
    Open(p);
    p.chart.ResumeMagnifier();
}

void MoveMagnifierTo(Program& p, QPoint pointer) {
    if (!p.chart.IsMagnifierOpen()) return;
    Control& window = p.ui[form::Window].BringBack();
    window.Move(CornerBeside(pointer, window.Size(), ChartSize(p).height()));
}

void MoveMagnifierAway(Program& p) { p.ui[form::Window].PutAside(); }

void ReturnMagnifier(Program& p) {
    if (!p.chart.IsMagnifierOpen()) return;
    if (p.chart.magnifierOnlyInZoom)
        MoveMagnifierAway(p);
    else
        p.ui[form::Window].BringBack().SetLeft(0);
    StackWindows(p);
}

void MagnifyAt(Program& p, QPoint centre) {
    const QPoint corner =
        p.ui[ctl::ChartPicture].ScreenPlace().topLeft() + centre - QPoint(kSourceSide / 2, kSourceSide / 2);
    const QImage square = p.ui.Grab({corner, QSize(kSourceSide, kSourceSide)});
    p.ui[form::LivePicture].Surface().DrawStretched({0, 0, kShotSide, kShotSide}, square, {}, false);
}

void ConnectMagnifier(Program& p) {
    p.ui[form::Window]
        .OnLoad([&p] { p.Local<Sampler>().Start(); })
        .OnUnload([&p] { p.Local<Sampler>().Stop(); })
        .OnHover([&p] { p.chart.PauseMagnifier(); });
    p.ui[form::CloseButton].OnClick([&p] { KeepMagnifierForZoom(p, true); });

    for (const ControlId id : {form::CloseButton, form::Title, form::IdlePicture, form::LivePicture})
        p.ui[id].OnHover([&p] { OnHover(p); });
}

}  // namespace zarvo::chart
