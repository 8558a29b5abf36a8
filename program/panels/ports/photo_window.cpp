#include "program/panels/ports/photo_window.h"

#include "program/chart/chart.h"
#include "program/common/shorthands.h"
#include "program/panels/internal.h"
#include "program/program.h"

namespace zarvo::panels {
namespace {

constexpr int kStepRepeatMilliseconds = 200;
constexpr QPoint kErrorPlace{10, 10};

namespace form = ctl::FormPanoPhoto;
using chart::PhotoStep;

void Scroll(Program& p, PhotoStep step);

struct Photo {
    explicit Photo(Program& p) : TimerPano(p.waiter, kStepRepeatMilliseconds, [&p, this] { Scroll(p, heldStep); }) {}

    Timer TimerPano;
    PhotoStep heldStep{};
    bool drawn = false;  // else the engine would scroll some earlier photo
};

void Scroll(Program& p, PhotoStep step) {
    if (p.Local<Photo>().drawn) chart::TheEngine(p).ScrollPhoto(p.ui[form::PhotoView].Surface(), step);
}

void ConnectStep(Program& p, PhotoStep step, ControlId pad, int keyCode) {
    p.ui[pad]
        .OnMouseDown([&p, step](const PointerState&) {
            p.Local<Photo>().heldStep = step;
            p.Local<Photo>().TimerPano.Start();
        })
        .OnPressEnd([&p](const PointerState&) { p.Local<Photo>().TimerPano.Stop(); })
        .OnMouseUp([&p, step](const PointerState&) { Scroll(p, step); });
    p.ui[form::Window].OnKeyUp([&p, step, keyCode](KeyEvent& key) {
        if (key.code == keyCode) Scroll(p, step);
    });
}

}  // namespace

void ShowPanoramicPhoto(Program& p, const QString& name, QPoint corner, const QString& caption) {
    Control& window = p.ui[form::Window];
    window.Unload();
    if (!caption.isEmpty()) p.ui[form::Title].SetCaption(caption);
    Control& view = p.ui[form::PhotoView];
    view.ClearSurface();
    auto& photo = p.Local<Photo>();
    photo.drawn = !name.isEmpty() && chart::TheEngine(p).DrawPhoto(view.Surface(), name, view.Size());
    if (!photo.drawn && !name.isEmpty())
        chart::PrintTextOnChart(view.Surface(), kErrorPlace, colours::kBlack, 0, "Error File Not Found");
    common::MoveInside(p, window, corner).Show();
}

void ConnectPhotoWindow(Program& p) {
    p.ui[form::Window].OnUnload([&p] { p.Local<Photo>().TimerPano.Stop(); });
    p.ui[form::CloseButton].OnClick([&p] { p.ui[form::Window].Unload(); });
    common::FocusOnHover(p.ui[form::PhotoView]);
    ConnectStep(p, PhotoStep::Left, form::PadLeft, key::kLeft);
    ConnectStep(p, PhotoStep::Right, form::PadRight, key::kRight);
    ConnectStep(p, PhotoStep::Up, form::PadUp, key::kUp);
    ConnectStep(p, PhotoStep::Down, form::PadDown, key::kDown);
}

}  // namespace zarvo::panels
