// The route under way is there again after a start, however the one before ended.
#include "platform/core/files.h"
#include "program/marks/store/mark_store.h"
#include "program/menu/menu.h"
#include "program/model/common/seal.h"
#include "program/routes/files/route_store.h"
#include "program/routes/following/go_to.h"
#include "program/routes/routes.h"
#include "program/shell/shell.h"
#include "tests/driver/program_test.h"
#include "tests/program/routes/fixtures.h"
#include "tests/program/trial/stored_files.h"

namespace zarvo::shell {
namespace {

constexpr int kGpsPort = 1;
constexpr double kUntilSaved = 61;

class RouteUnderWay : public test::ProgramTest {
protected:
    RouteUnderWay() {
        d.serial[kGpsPort].repeated = test::Sentence("GPRMC,120000,A,5900.1000,N,01000.0000,E,5.0,0.0,010625,,");
        d.StartOnGps(kGpsPort);
        Begin();
        SaveAs("Home");
        d.Run(kUntilSaved);
    }

    routes::State& Route() { return d.P().routes; }

    void Begin() { Route().Begin(routes::Dogleg(), 2); }
    void SaveAs(const QString& name) {
        d.Do([&] { routes::SaveRouteAs(d.P(), name); });
    }
    void TurnRound() {
        d.Do([this] { menu::DoCommand(d.P(), menu::Command::ReverseRoute); });
        d.Answer(true);
        d.Press(ctl::FormInputBox::CancelButton);  // the file is to keep its order
    }

    // What the crew sees of it.
    std::string Sailed() {
        const routes::ActiveRoute& route = Route();
        std::string text = route.routeName.toStdString() + (route.needsSaving ? " unsaved:" : ":");
        for (const routes::RoutePointRecord& point : route.Points())
            text += ' ' + std::to_string(point.Lat) + '/' + std::to_string(point.Lon);
        return text + " to " + std::to_string(route.nextPoint);
    }
    std::string SailedAfterRestart() {
        d.Reboot();
        d.Start();
        return Sailed();
    }
};

TEST_F(RouteUnderWay, IsTheOneBeforeOrAfterWhenThePowerGoesBetweenTwoWrites) {
    const struct {
        const char* name;
        std::function<void()> change;
    } changes[] = {{"turned round", [this] { TurnRound(); }},
                   {"another one, not saved", [this] { Begin(), Route().SetNext(3); }},
                   {"that one saved", [this] { SaveAs("Away"); }},
                   {"the first one again", [this] { d.Do([this] { routes::LoadRoute(d.P(), "Home"); }); }}};
    for (const auto& [name, change] : changes) {
        d.Run(kUntilSaved);
        const std::string before = Sailed();
        const test::Files stored = test::ReadFolders(d.base.Path(), {"Routes", "DataEN"});
        for (int writes = 0, failed = 1; failed > 0; ++writes) {
            SCOPED_TRACE(testing::Message() << name << ", after " << writes << " writes");
            for (const auto& [file, bytes] : stored) d.base.Write(file, bytes);
            ASSERT_EQ(SailedAfterRestart(), before);
            change();
            const std::string after = Sailed();
            int begun = failed = 0;
            {
                const files::FailingDisk powerCut([&](const QString&) { return begun++ >= writes && ++failed > 0; });
                d.Run(kUntilSaved);
            }
            const std::string sailed = SailedAfterRestart();
            EXPECT_TRUE(sailed == after || (failed > 0 && sailed == before)) << sailed;
        }
    }
}

TEST_F(RouteUnderWay, DoesNotReplaceTheNewerOneOfAnotherPcAfterARestart) {
    const routes::RouteStore store("C:\\Routes\\");
    ASSERT_TRUE(store.Write("Home", routes::Northwards(4)));  // by a synchroniser
    const std::string before = Sailed();
    d.Run(kUntilSaved);
    ASSERT_EQ(SailedAfterRestart(), before);
    Route().Move(3, routes::At(59.2, 10.2));
    d.Do([this] { routes::AskToSaveRoute(d.P()); });
    EXPECT_THAT(Caption(ctl::FormInputBox::InputPrompt), testing::StartsWith("Somebody else has changed"));
    d.Press(ctl::FormInputBox::OkButton);
    EXPECT_TRUE(store.Holds("Home", routes::Northwards(4)));
}

TEST_F(RouteUnderWay, GoesOnWithTheCornerAheadWhenAnotherPcHasShortenedIt) {
    Route().Insert(1, routes::PointAt(routes::At(58.9, 10)));
    Route().Insert(1, routes::PointAt(routes::At(58.8, 10)));
    SaveAs("Home");
    d.Run(kUntilSaved);
    ASSERT_EQ(Route().NextPlace(), routes::At(59.1, 10));
    ASSERT_TRUE(routes::RouteStore("C:\\Routes\\").Write("Home", routes::Dogleg()));  // while this one is off
    SailedAfterRestart();
    d.Run(30);
    EXPECT_EQ(Route().NextPlace(), routes::At(59.1, 10));
}

TEST_F(RouteUnderWay, IsNamedWhenItsFileHasGoneOrIsEmpty) {
    const std::function<void()> faults[] = {[this] { d.base.Write("Routes/Home.rou", ""); },
                                            [] { files::Remove("C:\\Routes\\Home.rou"); }};
    for (const auto& fail : faults) {
        fail();  // by another PC
        d.Reboot();
        QString asked;
        d.eachSecond = [&] { asked += d.Question(); };
        d.Start();
        d.eachSecond = nullptr;
        EXPECT_TRUE(asked.contains("Could not read\nHome.rou")) << asked.toStdString();
    }
}

TEST_F(RouteUnderWay, IsThereWhenTheDiskRefusesOneOfTheTwoFiles) {
    Begin();
    for (const char* file : {"String.rek", "UnderWay.rou"}) {
        d.Run(3 * kUntilSaved);
        const std::string before = Sailed();
        Route().Insert(3, routes::PointAt(routes::At(59.2, 10.2)));
        const std::string after = Sailed();
        {
            const files::FailingDisk refuses{QString(file)};
            d.Run(kUntilSaved);
        }
        EXPECT_EQ(SailedAfterRestart(), file == QString("String.rek") ? after : before);
    }
}

TEST_F(RouteUnderWay, LeadsBackWhenItIsTurnedRoundOnALegWhoseStartWasDeleted) {
    Route().Begin(routes::PointsAt({routes::At(58.9, 10), routes::At(58.95, 10), routes::At(59.1, 10)}), 3);
    Route().Remove(2);
    d.Run(kUntilSaved);
    SailedAfterRestart();
    TurnRound();
    EXPECT_EQ(Route().NextPlace(), routes::At(58.9, 10));
}

TEST_F(RouteUnderWay, IsTakenOverFromEarlierVersions) {
    TurnRound();
    Route().Move(2, routes::At(59.15, 10.1));
    const std::string sailed = Sailed();
    d.Run(kUntilSaved);
    const QByteArray stored = d.base.Read("DataEN/UnderWay.rou");
    const std::pair<const char*, QByteArray> cases[] = {
        {"it kept only the points", routes::EncodePoints(Route().Points())},
        {"it kept a seal behind the last record", stored + QByteArray(common::kSealLength, 'a')}};
    for (const auto& [version, file] : cases) {
        d.base.Write("DataEN/UnderWay.rou", file);
        EXPECT_EQ(SailedAfterRestart(), sailed) << version;
    }
}

TEST_F(RouteUnderWay, IsNotMadeOfADamagedFile) {
    Route().Insert(1, routes::PointAt(routes::At(58.9, 10)));
    d.Run(kUntilSaved);
    const QByteArray stored = d.base.Read("DataEN/UnderWay.rou");
    for (const QByteArray& damaged : {stored.chopped(1), stored.chopped(150), QByteArray(stored.size(), '\0')}) {
        d.base.Write("DataEN/UnderWay.rou", damaged);
        SailedAfterRestart();
        EXPECT_TRUE(std::ranges::equal(Route().Points(), routes::Dogleg())) << "the one of its file";
    }
}

TEST_F(RouteUnderWay, StillIsTheWayToAWaypoint) {
    marks::MarkRecord rock;
    rock.Name = "Rock";
    rock.Lon = 10'000'000, rock.Lat = 59'200'000;
    ASSERT_TRUE(marks::StoreNewMark(d.P(), rock));
    d.Do([&] { routes::GoToMark(d.P(), rock); });
    while (d.QuestionOpen()) d.Answer(d.Question().contains("navigate directly"));
    ASSERT_TRUE(routes::IsGoingTo(d.P(), rock));
    d.Run(kUntilSaved);
    d.Reboot();
    d.Start();
    ASSERT_EQ(Route().NextPlace(), rock.Place());
    EXPECT_TRUE(routes::IsGoingTo(d.P(), rock)) << "its menu has 'Stop GoTo', and a move is told";
}

}  // namespace
}  // namespace zarvo::shell
