#include "program/chart/view/boats_view.h"

#include "program/chart/view/view.h"
#include "program/model/common/arithmetic.h"
#include "program/program.h"

namespace zarvo::chart {
namespace {

struct BoatsView {
    View view;
    Position centredAt;  // when she was last put into her place in it
};

Position PresentCentre(const Program& p) { return ToPosition(ViewCentre(p).value_or(Degrees{})); }

// Close up, the position of a pixel is that of another one, some way off: both centres must have gone that way.
bool IsCentre(const Program& p, Position place) {
    constexpr int kRounding = 8;  // pixels
    return common::IsWithin(PositionToPixel(p, place), PositionToPixel(p, PresentCentre(p)), kRounding);
}

}  // namespace

View PresentView(const Program& p) { return {PresentCentre(p), TheEngine(p).Range().value_or(0)}; }

// The chart is turned and resized about its centre.
bool HasViewMoved(const Program& p, const View& since) {
    return since.range != TheEngine(p).Range().value_or(0) || !IsCentre(p, since.centre);
}

void NoteBoatsView(Program& p) { p.Local<BoatsView>().view = PresentView(p); }

void NoteCentred(Program& p) {
    NoteBoatsView(p);
    p.Local<BoatsView>().centredAt = PresentCentre(p);
    p.navigation.RestartCentringCount();
}

bool IsStillCentred(const Program& p) { return IsCentre(p, p.Local<BoatsView>().centredAt); }

bool IsBoatsView(const Program& p, bool atAnyRange) {
    const View& view = p.Local<BoatsView>().view;
    return atAnyRange ? IsCentre(p, view.centre) : !HasViewMoved(p, view);
}

LeftView LeaveView(const Program& p) { return {PresentView(p), p.Local<BoatsView>().view}; }

void ReturnToView(Program& p, const LeftView& left) {
    TheEngine(p).CentreOn(InDegrees(left.view.centre), left.view.range);
    RefreshChartRange(p);
    p.chart.InvalidatePicture();
    p.Local<BoatsView>().view = left.boats;
}

}  // namespace zarvo::chart
