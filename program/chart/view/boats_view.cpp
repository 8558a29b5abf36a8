#include "program/chart/view/boats_view.h"

#include "program/chart/chart.h"
#include "program/model/common/arithmetic.h"
#include "program/program.h"

namespace zarvo::chart {
namespace {

struct BoatsView {
    View view;
    bool centred = false;  // on her, and nobody has moved it since: then it is hers at any range
};

bool IsCentre(Program& p, Position place) {
    constexpr int kRounding = 8;  // pixels
    return common::IsWithin(PositionToPixel(p, place), ChartCentre(p), kRounding);
}

}  // namespace

View PresentView(Program& p) { return {PixelToPosition(p, ChartCentre(p)), TheEngine(p).Range().value_or(0)}; }

// The chart is turned and resized about its centre.
bool HasViewMoved(Program& p, const View& since) {
    return since.range != TheEngine(p).Range().value_or(0) || !IsCentre(p, since.centre);
}

void NoteBoatsView(Program& p) { p.Local<BoatsView>() = {PresentView(p), true}; }

void LeaveViewToBoat(Program& p) {
    BoatsView& own = p.Local<BoatsView>();
    own = {PresentView(p), own.centred && IsCentre(p, own.view.centre)};
}

bool IsBoatsView(Program& p) {
    const BoatsView& own = p.Local<BoatsView>();
    return own.centred ? IsCentre(p, own.view.centre) : !HasViewMoved(p, own.view);
}

}  // namespace zarvo::chart
