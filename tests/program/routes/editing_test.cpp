#include "platform/core/files.h"
#include "program/chart/chart.h"
#include "program/menu/menu.h"
#include "tests/program/routes/aboard.h"

namespace zarvo::routes {
namespace {

// Route mode, on a saved route of three points.
class Editing : public Aboard {
protected:
    Editing() {
        d.P().TimerNMEA.SetGate(false);  // the simulated boat stays where it is
        RoutePoints points;
        for (const QPoint at : {QPoint(200, 200), QPoint(400, 200), QPoint(400, 500)}) {
            points.push_back(PointAt(chart::XYtoLonLat(d.P(), at)));
        }
        Activate("Three", points, 2);
        d.Do([this] { menu::DoCommand(d.P(), menu::Command::EditRoute); });
    }

    QPoint On(int x, int y) { return d.On(ctl::ChartPicture, {x, y}); }
    bool IsAt(int point, QPoint at) {
        return (chart::LonLatToXY(d.P(), Route().PlaceOf(point)) - at).manhattanLength() <= 2;
    }
};

TEST_F(Editing, AClickOnALegInsertsAPointThatIsOfferedForSaving) {
    d.ClickAt(On(300, 200));
    EXPECT_TRUE(IsAt(2, {300, 200}));
    d.Click(ctl::ModeConfirmButton);
    while (d.QuestionOpen()) d.Answer(true);
    AcceptName();
    EXPECT_EQ(d.base.Read("Routes/Three.rou").size(), 740);
    EXPECT_FALSE(Route().gbRouteChanged);
}

TEST_F(Editing, ALegThatRunsStraightUpTheScreenTakesAPoint) {
    Route().Reverse();
    d.ClickAt(On(402, 350));
    EXPECT_TRUE(IsAt(2, {402, 350}));
}

TEST_F(Editing, DraggingMovesAPointOrAppendsToTheLast) {
    d.Drag(On(400, 200), On(450, 150));
    d.Drag(On(400, 500), On(600, 550));
    ASSERT_EQ(Route().gnRouteCount, 4);
    EXPECT_TRUE(IsAt(2, {450, 150}) && IsAt(3, {400, 500}) && IsAt(4, {600, 550}));
}

TEST_F(Editing, KeysPickUpMoveAndDelete) {
    d.MouseMove(On(400, 200));
    d.Key(key::kEnter);
    d.Key(key::kRight);
    d.Key({.code = key::kDown, .shift = true});
    d.Key(key::kEnter);
    EXPECT_TRUE(IsAt(2, {410, 201}));

    d.Key(key::kBackspace);
    EXPECT_THAT(Question(), StartsWith("Do you want to delete route point no.2?"));
    d.Answer(true);
    EXPECT_EQ(Route().gnRouteCount, 2);
    EXPECT_TRUE(IsAt(Route().gnNextRoutePoint, {400, 500}));
}

TEST_F(Editing, LeavingRouteModeLetsGoOfAPickedPoint) {
    d.MouseMove(On(300, 200));  // on the first leg
    d.Key(key::kEnter);
    ASSERT_TRUE(Route().gbKeyMovePending && Route().gbRoutePointGrabbed);
    d.Key({.code = 'E', .ctrl = true});
    AcceptName();
    EXPECT_FALSE(Route().gbKeyMovePending || Route().gbRoutePointGrabbed);
}

TEST_F(Editing, TheRubberBandLeavesNoTrace) {
    const auto bandAt = [this](int x, int y) {
        DrawRouteRubberBand(d.P(), x, y, 2);
        return chart::ChartCanvas(d.P()).Image().copy();
    };
    const QImage first = bandAt(500, 300);
    EXPECT_NE(bandAt(520, 100), first);
    EXPECT_EQ(bandAt(500, 300), first);
}

TEST_F(Editing, AFailedSaveKeepsTheFileAndTheChanges) {
    const QByteArray before = d.base.Read("Routes/Three.rou");
    Route().Remove(3);
    const files::FailingDisk full(QString(".rou"));
    d.Do([this] { OfferToSaveRoute(d.P()); });
    AcceptName();
    EXPECT_THAT(Question(), testing::AllOf(StartsWith("Could not save"), HasSubstr("Three.rou")));
    d.Answer(true);
    EXPECT_EQ(d.base.Read("Routes/Three.rou"), before);
    EXPECT_TRUE(Route().gbRouteChanged);
}

}  // namespace
}  // namespace zarvo::routes
