// A click on the data box of the cross-track error switches its warning on.
#include "program/common/layout/layout.h"
#include "program/common/shorthands.h"
#include "program/instruments/instruments.h"
#include "program/routes/internal.h"

namespace zarvo::routes {
namespace {

void AskToActivateXte(Program& p) {
    if (!common::Ask(p, tr("Do you want to activate XTE (cross track error)?"),
                     tr("You can set / change your safety margin in Route Settings")))
        return;
    common::SetOption(p, p.routes.xteWarningOn, ctl::CrossTrackOption, true);
    ComputeXte(p);
}

}  // namespace

void ConnectXteOffer(Program& p) {
    for (int box = 0; box < instruments::kDataBoxes; ++box) {
        p.ui[ctl::DataBoxValues[box]].OnMouseUp([&p, box](const PointerState& pointer) {
            if (pointer.Left() && !common::IsPopupShown(p) && common::IsFullScreen(p) && instruments::OffersXte(p, box))
                AskToActivateXte(p);
        });
    }
}

}  // namespace zarvo::routes
