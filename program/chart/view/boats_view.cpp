#include "program/chart/view/boats_view.h"

#include "program/chart/chart.h"
#include "program/model/common/arithmetic.h"
#include "program/program.h"

namespace zarvo::chart {
namespace {

struct BoatsView {
    View view;
};

}  // namespace

View PresentView(Program& p) { return {PixelToPosition(p, ChartCentre(p)), TheEngine(p).Range().value_or(0)}; }

// The chart is turned and resized about its centre.
bool HasViewMoved(Program& p, const View& since) {
    constexpr int kRounding = 8;  // pixels
    return since.range != TheEngine(p).Range().value_or(0) ||
           !common::IsWithin(PositionToPixel(p, since.centre), ChartCentre(p), kRounding);
}

void NoteBoatsView(Program& p) { p.Local<BoatsView>().view = PresentView(p); }

bool IsBoatsView(Program& p) { return !HasViewMoved(p, p.Local<BoatsView>().view); }

}  // namespace zarvo::chart
