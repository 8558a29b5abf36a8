// The magnifier: a small window that shows the pointer's surroundings at twice their size.
#include "program/chart/chart.h"
#include "program/chart/controls/controls.h"
#include "program/common/layout/layout.h"
#include "program/help/help.h"
#include "program/model/mouse/state.h"
#include "program/program.h"

namespace zarvo::chart {
namespace {

constexpr int kRetakeMilliseconds = 100;
constexpr QPoint kShotFromPointer{3, -20}, kShotFromPointerInHold{3, -10};

namespace form = ctl::FormMagnify;

constexpr int kShotSide = 205;
constexpr int kSourceSide = 102;

class Magnifier {
public:
    explicit Magnifier(Program& p) : p_(p), tmrRetake(p.waiter, kRetakeMilliseconds, [this] { Retake(); }) {}

    void Start() {
        last_ = {};
        tmrRetake.Start();
    }
    void Stop() { tmrRetake.Stop(); }

private:
    void Retake() {
        common::ShowMagnifierPicture(p_);
        const QPoint at =
            p_.pointer.Position() + (p_.mouse.gbHoldZoomActive ? kShotFromPointerInHold : kShotFromPointer);
        if (p_.chart.gbMagnifierPaused || at == last_) return;
        last_ = at;
        TakeShot(p_, at);
    }

    Program& p_;
    Timer tmrRetake;
    QPoint last_;
};

void OnLoad(Program& p) {
    p.ui[form::Window].SetLeft(0);
    p.Local<Magnifier>().Start();
}

void OnUnload(Program& p) {
    p.Local<Magnifier>().Stop();
    p.chart.gnMagnifierTop = p.ui[form::Window].Top() * kTwipsPerPixel;
    p.chart.gbMagnifierShown = false;
    ArrangeLeft(p);
}

void Park(Program& p) {
    p.chart.gnMagnifierLeft = kMagnifierParkedLeft;
    p.ui[form::Window].SetLeft(kMagnifierParkedLeft / kTwipsPerPixel);
}

// The pointer is on the magnifier itself, which can't show that.
void OnHover(Program& p, ControlId id, const TextPair& title = {}, const TextPair& text = {}) {
    p.ui[id].OnHover([&p, title, text] {
        p.ui[ctl::CursorPositionPanel].Hide();
        common::PauseMagnifier(p);
        if (!title.english.isEmpty()) help::ShowMouseHelp(p, title, text);
    });
}

}  // namespace

void ArrangeLeft(Program& p) {
    int y = p.ui[ctl::FunctionKeyBar].Top();
    const auto stackAbove = [&y](Control& window) {
        y -= window.Height();
        return window.SetTop(y).Top() * kTwipsPerPixel;
    };
    if (p.help.gbMouseHelpOn) p.help.gnMouseHelpTop = stackAbove(p.ui[ctl::FormMouseHelp::Window]);
    if (p.chart.gbMagnifierOn) p.chart.gnMagnifierTop = stackAbove(p.ui[ctl::FormMagnify::Window]);
    RedrawInFull(p);
}

void ShowMagnifier(Program& p) {
    p.ui[form::Window].SetLeft(p.chart.gnMagnifierLeft / kTwipsPerPixel).Show();
    p.chart.gbMagnifierShown = true;
}

void PutMagnifierAside(Program& p) {
    if (!p.chart.gbMagnifierShown) return;
    p.ui[form::Window].Unload();
    p.chart.gbMagnifierReshow = true;
}

void TakeShot(Program& p, QPoint centre) {
    const QPoint corner =
        p.ui[ctl::ChartPicture].ScreenPlace().topLeft() + centre - QPoint(kSourceSide / 2, kSourceSide / 2);
    const QImage square = p.ui.Grab({corner, QSize(kSourceSide, kSourceSide)});
    p.ui[form::LivePicture].Surface().DrawStretched({0, 0, kShotSide, kShotSide}, square, {}, false);
}

void ConnectMagnifier(Program& p) {
    p.ui[form::Window].OnLoad([&p] { OnLoad(p); }).OnUnload([&p] { OnUnload(p); }).OnHover([&p] {
        common::PauseMagnifier(p);
    });
    p.ui[form::CloseButton].OnClick([&p] { Park(p); });

    const TextPair title{"Kartlupe", "Magnifier"};
    const TextPair purpose{"Forstørrer det du peker på, slik at liten tekst blir lettere å lese.\n\n",
                           "Enlarges a small part of the chart to make the text easier to read.\n\n"};
    OnHover(p, form::CloseButton, {"Lukk vindu", "Close window"}, {"Lukk dette vinduet.", "Close this window."});
    OnHover(p, form::Title, title,
            purpose + TextPair{"Du bør zoome inn før du studerer kritiske kartdetaljer.",
                               "You should zoom in before you study critical chart details."});
    OnHover(p, form::IdlePicture, title,
            purpose + TextPair{"Høyre-klikk og hold knappen nede for å zoome inn samtidig.",
                               "To zoom in at the same time Right Click and Hold."});
    OnHover(p, form::LivePicture);
}

}  // namespace zarvo::chart
