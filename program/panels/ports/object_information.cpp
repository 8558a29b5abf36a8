// The chart objects at a point, one at a time, each with its symbol and its text.
#include "program/chart/chart.h"
#include "program/common/layout/layout.h"
#include "program/common/shorthands.h"
#include "program/panels/internal.h"
#include "program/panels/panels.h"
#include "program/panels/ports/photo_window.h"
#include "program/panels/ports/site_texts.h"
#include "program/program.h"

namespace zarvo::panels {
namespace {

namespace form = ctl::FormServiceInfo;
using chart::ObjectWalk;

// The engine keeps the walk's place; this mirrors it.
struct Pager {
    int count = 0;
    int index = 0;
};

// Gives the photo's corner: beside this window, which moves as far as it must to keep its buttons in reach. Where the
// chart is wide enough for both, the data boxes stay free.
QPoint MakeRoomForPhoto(Program& p) {
    Control& window = p.ui[form::Window];
    const int photoWidth = p.ui[ctl::FormPanoPhoto::Window].Width();
    const int corner = p.ui[ctl::LeftCornerHotSpot].Right();  // no window covers it
    const int wanted = std::max(common::ChartRightEdge(p), corner + window.Width() + photoWidth);
    const int free = std::min(wanted, p.ui.Main().Width()) - window.Width();
    const bool roomOnRight = window.Left() < free / 2;
    const int left =
        roomOnRight ? std::min(window.Left(), free - photoWidth) : std::max(window.Left(), corner + photoWidth);
    window.SetLeft(std::max(0, std::min(left, free)));
    return {roomOnRight ? window.Right() : window.Left() - photoWidth, window.Top()};
}

void FillFeatureInformation(Program& p, ObjectWalk walk) {
    const Pager& pager = p.Local<Pager>();
    p.ui[form::ObjectCount].SetCaption(QString("No : %1 of %2").arg(pager.index + 1).arg(pager.count));
    p.ui[form::PreviousButton].Enable(pager.index > 0);
    p.ui[form::NextButton].Enable(pager.index != pager.count - 1);

    Control& symbol = p.ui[form::ObjectSymbol];
    symbol.ClearSurface();
    const chart::ObjectText object = chart::TheEngine(p).DescribeObject(walk, symbol.Surface());
    if (object.result != chart::kEngineSuccess) {
        symbol.ClearSurface();
        p.ui[form::ObjectText].SetText("Error " + QString::number(object.result));
        return;
    }
    const ObjectInformation information = FilterObjectText(object.text);
    p.ui[form::ObjectText].SetText(information.text);
    if (!information.photoName.isEmpty()) ShowPanoramicPhoto(p, information.photoName, MakeRoomForPhoto(p));
}

void ConnectPaging(Program& p, ControlId button, int step) {
    common::FocusOnHover(p.ui[button]);
    p.ui[button].OnClick([&p, button, step] {
        auto& pager = p.Local<Pager>();
        if (pager.index + step < 0 || pager.index + step >= pager.count) {
            p.ui[button].Enable(false);
            common::Tell(p, "No more objects available");
            return;
        }
        pager.index += step;
        FillFeatureInformation(p, step > 0 ? ObjectWalk::Next : ObjectWalk::Previous);
    });
}

}  // namespace

bool ShowServiceInfoAt(Program& p, QPoint pixel) {
    const auto count = chart::TheEngine(p).PickObjects(pixel);
    if (!count) return false;
    p.ui[form::Window].Unload();
    if (p.panels.infoOpenedByHold) {
        p.ui[form::CloseHint].SetCaption(tr("Move mouse to the chart to close the window"));
    }
    ShowAtChartPoint(p, form::Window, pixel);
    p.Local<Pager>() = {*count, 0};
    FillFeatureInformation(p, ObjectWalk::First);
    return true;
}

void ConnectObjectInformation(Program& p) {
    ForgetHoldOnUnload(p, form::Window);
    ConnectPaging(p, form::PreviousButton, -1);
    ConnectPaging(p, form::NextButton, 1);
    common::FocusOnHover(p.ui[form::ObjectText]);
    p.ui[form::CloseButton].OnClick([&p] { p.ui[form::Window].Unload(); });
}

}  // namespace zarvo::panels
