// The installed program: one voyage from its very first start to the start after it, and a night at anchor.
#include <QRegularExpression>

#include "aisdemo/encoder.h"
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/marks/store/mark_files.h"
#include "program/routes/files/route_store.h"
#include "program/tracks/store/voyage_store.h"
#include "tests/voyage/bridge.h"

namespace zarvo::test {
namespace {

using testing::ElementsAre;

// Up the fjord from Bergen: due north to the turn, then north-west.
constexpr Position kHarbour{5'270'000, 60'410'000};
// Longitude comes first. At this latitude a degree of longitude is about 0.494 as long as one of
// latitude, so 0.003375 x 60 x 0.494 gives 0.1 miles.
constexpr Position kOffTheLeg{5'273'375, 60'418'000};  // 0.1 miles east of it
constexpr Position kTurn{5'270'000, 60'423'000};
constexpr Position kNarrows{5'258'000, 60'429'000};
constexpr Position kLastPoint{5'258'000, 60'440'000};
// Due north of the turn by 0.010 degrees, or 0.6 miles, so a ferry on course 180 heads straight
// for a boat lying there.
constexpr Position kFerry{5'270'000, 60'433'000};
constexpr Position kWreck{5'279'000, 60'429'000};
// From the turn this is 0.12 miles north and 0.004 x 60 x 0.494 = 0.12 miles west, 0.17 in all,
// which the man overboard search has to show.
constexpr Position kAnchorage{5'266'000, 60'425'000};
constexpr Position kAdrift{5'266'000, 60'426'000};

// Places put in with the mouse land on whole pixels, so they are compared with this tolerance. It
// is well below the 0.17 miles between the turn and the anchorage.
constexpr double kAFewPixels = 0.02;  // miles

// Writes an angle the way NMEA wants it, the degrees padded to the given digits: 60'410'000 with 2
// becomes 6024.6000, and 5'270'000 with 3 becomes 00516.2000. Only for angles from zero up, since
// a negative one would give negative minutes too.
QByteArray DegreesAndMinutes(Micro angle, int digits) {
    return QString::asprintf("%0*d%07.4f", digits, angle / 1'000'000, angle % 1'000'000 * 60e-6).toLatin1();
}

MATCHER_P(IsAt, place, "") { return common::MilesBetween(arg.Place(), place) < kAFewPixels; }

class Voyage : public testing::Test {
protected:
    // Course and time stay the same wherever the boat is; only place and speed vary. N and E are
    // fixed, so places must lie north of the equator and east of Greenwich.
    void GpsSays(Position place, const QByteArray& knots = "6.0") {
        b.Repeat(Bridge::kGps, Sentence("GPRMC,120000,A," + DegreesAndMinutes(place.lat, 2) + ",N," +
                                        DegreesAndMinutes(place.lon, 3) + ",E," + knots + ",0.0,010625,,"));
    }

    // Looks for the new minutes of latitude on the screen, 25.38 for the turn, so that later steps
    // find the program at the new place. Longitude is not checked: a move along the same latitude
    // would pass before the program had taken it in.
    void SailTo(Position place, const QByteArray& knots = "6.0") {
        GpsSays(place, knots);
        b.See(ctl::BoatLatitude, QString::number(place.lat % 1'000'000 * 60e-6, 'f', 2));
    }

    void FerrySteers(int course) {
        const aisdemo::Vessel ferry{.mmsi = 257000001, .name = "FERRY", .shipType = 60};
        const aisdemo::Fix fix{kFerry.lat / 1e6, kFerry.lon / 1e6, double(course), 12, course};
        b.Repeat(Bridge::kAis,
                 QByteArray::fromStdString(aisdemo::PositionReport(ferry, fix) + aisdemo::VoyageReport(ferry)));
    }

    // The chart follows the boat only now and then; after this it lies as the model's does.
    void FindTheBoat() { b.Key({.code = key::kBackspace}); }

    // The pixel holds only for the chart as it lies at the moment of the call. Work it out anew
    // after anything that may move the chart.
    QPoint OnChart(Position place) { return b.model.On(ctl::ChartPicture, chart::PositionToPixel(b.model.P(), place)); }

    // Drops what was heard earlier, so that an order sent before the last change of place cannot
    // satisfy the pattern.
    void AwaitSteering(const QString& pattern) {
        b.TakeHeard(Bridge::kAutopilot);
        Await("a steering order like " + pattern,
              [&] { return !b.TakeHeard(Bridge::kAutopilot).filter(QRegularExpression(pattern)).isEmpty(); });
    }

    // The real program reads the real calendar, and its magnetic model will run out one day.
    void FinishTheStart() {
        // Stops at whichever comes first, a finished start or a question. A question about
        // anything but the magnetic model is left open for the caller to answer.
        b.model.RunUntil([this] { return b.model.P().shell.startupDone || b.model.QuestionOpen(); });
        if (b.model.Question().contains("magnetic")) b.Answer("magnetic variation is valid for");
    }

    void FirstStart() {
        b.Start();
        b.Click(ctl::CardList);
        b.Click(ctl::LoadChartButton);
        FinishTheStart();
        b.Answer("move the boat", ctl::FormYesNo::NoButton);
        b.See(ctl::GpsMessage, "GPS Simulator");
    }

    // The sentences must already be arriving when the search for a GPS begins. The program ends
    // here, so a StartWithGps() has to follow.
    void SetUpTheGps() {
        GpsSays(kHarbour);
        b.Choose({"HELP", "GPS Setup"});
        b.Click(ctl::FindGpsButton);
        b.Answer("must shut down and be restarted");
        b.AwaitEnd();
    }

    void StartWithGps(bool firstTime) {
        b.Start();
        b.Click(ctl::FormDisclaimer::AcceptButton);
        b.Click(ctl::LoadChartButton);
        b.Answer(firstTime ? "only a GPS" : "brief tutorial");  // that one comes only while she lies still
        FinishTheStart();
        // Every place in this test lies at 5 degrees east, so this holds for both the first and
        // the later start.
        b.See(ctl::BoatLongitude, "005");
        b.See(ctl::GpsMessage, "GPS signal OK");
    }

    // The harbour is not drawn. It becomes the first point in EngageTheAutopilot(), where the
    // route is led from the boat's position and saved again under the same name.
    void DrawTheRoute() {
        b.Choose({"ROUTE", "New Route"});
        b.See(ctl::ModeTitle, "Left Click a route point");
        b.ClickAt(OnChart(kTurn));
        b.See(ctl::ModeTitle, "Add, insert");
        b.Drag(OnChart(kTurn), OnChart(kNarrows));
        b.Drag(OnChart(kNarrows), OnChart(kLastPoint));
        b.Click(ctl::ModeConfirmButton);
        b.Answer("give the route a name", "Byfjorden");
    }

    // The boat must still lie in the harbour, because her position now becomes the start of the
    // route.
    void EngageTheAutopilot() {
        b.Choose({"AUTOPILOT", "Settings"});
        b.Select(ctl::AutopilotPortNumber, QString::number(Bridge::kAutopilot));
        b.Click(ctl::AutopilotOkButton);
        b.Answer("Is this correct?");
        b.Answer("send course information");
        b.Answer("always be ready");
        b.Answer("direct line from boat position");
        b.Click(ctl::ModeConfirmButton, "when OK");
        b.Answer("overwrite the old route", "Byfjorden");
        b.Answer("is sending course information");
        b.Answer("all these messages");
    }

    // East of a northbound leg the order is to steer left (L) by about 0.10 miles towards point
    // 002, the turn. Once the boat is at the turn, the order must name the next point, 003.
    void FollowTheRoute() {
        SailTo(kOffTheLeg);
        AwaitSteering("APB,A,A,0.(09|10|11),L,N,V,V,.*,002,");
        SailTo(kTurn);
        AwaitSteering("APB.*,003,");
    }

    // The boat lies at the turn, with the ferry coming down on her. The ferry turns away before
    // the settings are closed, so that she gives no further cause for alarm in the steps that
    // follow.
    void MeetTheFerry() {
        FerrySteers(180);
        b.Choose({"AIS", "Settings"});
        b.Select(ctl::AisPortNumber, QString::number(Bridge::kAis));
        b.Click(ctl::CheckAisPortButton);
        b.ClickAway(ctl::FormAISalarm::SilenceButton);
        FerrySteers(0);
        b.ClickAway(ctl::SettingsExitButton);
    }

    void MakeAMark() {
        FindTheBoat();
        // The key makes the mark where the pointer is, so the pointer has to be on the wreck
        // first.
        b.PointAt(OnChart(kWreck));
        b.Key({.code = 'Q', .shift = true});
        b.Fill(ctl::MarkName, "Wreck");
        b.ClickAway(ctl::MarkOkButton);
    }

    // Must begin at the turn: both the track and the MOB_ route are later expected to hold that
    // place, not the one the boat sails on to.
    void ManOverboard() {
        b.PointAt(b.See(ctl::MobCornerLabel));
        b.Click(ctl::MobButton);
        b.Answer("Man over board?");
        b.Answer("Take manual helm control");
        // Empties the autopilot's ear once the helm is manual. The test looks there again after
        // quitting, and whatever it then finds was sent after this point.
        b.TakeHeard(Bridge::kAutopilot);
        SailTo(kAnchorage);
        b.See(ctl::MobDistance, "0.17");

        // The search records a track. (One as short as this is dropped at the end.)
        const tracks::VoyageStore voyages{b.Path("Tracks/"), b.Path("LogBook/")};
        EXPECT_THAT(voyages.ReadTrack(voyages.TrackStems().value(0), 1), ElementsAre(IsAt(kTurn)));
        b.Click(ctl::MobCloseLabel);
        b.Answer("Stop 'Man over board' search?");
    }

    // Needs the boat at the anchorage when the watch starts. She then drifts 0.001 degrees north,
    // 0.06 miles or some 110 metres. The alarm is left on for the caller to stop or to listen to.
    void DragTheAnchor() {
        b.Choose({"CHART", "Anchor Watch"});
        b.Fill(ctl::AnchorFilter, "2");  // seconds
        b.Click(ctl::AnchorStartButton);
        b.See(ctl::AnchorWatchState, "Activated");
        SailTo(kAdrift, "0.5");
        b.See(ctl::AnchorWatchState, "ALARM");
    }

    void Quit() {
        b.PointAt(OnChart(kAdrift));  // the menu goes
        b.Choose({"Quit"});
        b.Answer("close Zarvo?");
        b.AwaitEnd();
    }

    void ExpectFilesOfTheVoyage() {
        const routes::RouteStore routes(b.Path("Routes/"));
        EXPECT_THAT(routes.Read("Byfjorden"),
                    testing::Optional(ElementsAre(IsAt(kHarbour), IsAt(kTurn), IsAt(kNarrows), IsAt(kLastPoint))));
        // The search left a route of one point, where the boat was when the button was pressed.
        EXPECT_THAT(routes.Read(routes.Names().filter("MOB_").value(0)), testing::Optional(ElementsAre(IsAt(kTurn))));

        const marks::MarkFolder marks(b.Path("WpMarks/"));
        EXPECT_THAT(marks.Read({marks::MarkFileName("Wreck")}), ElementsAre(IsAt(kWreck)));
    }

    // The route, the mark, and the ports of all three instruments.
    void FindItAllAgain() {
        FindTheBoat();
        b.PointAt(OnChart(kLastPoint));
        b.See(ctl::FormMouseHelp::HelpTitle, "Route point");
        b.PointAt(OnChart(kWreck));
        b.See(ctl::FormMouseHelp::HelpTitle, "Waypoint");

        // The alarm sounds without a visit to the AIS settings, which shows that the port was
        // remembered. StartWithGps() has shown the same for the GPS; the autopilot's port is read
        // from its form below.
        FerrySteers(180);
        b.ClickAway(ctl::FormAISalarm::SilenceButton);
        b.Choose({"AUTOPILOT", "Settings"});
        b.See(ctl::AutopilotPortNumber);
        EXPECT_EQ(b.model[ctl::AutopilotPortNumber].Text().toInt(), Bridge::kAutopilot);
    }

    // GoogleTest builds a new fixture for each test, so each has its own bridge and begins with a
    // first start.
    Bridge b;
};

// The steps form a chain: each relies on the place, the screen and the files that the ones before
// it left behind. A step that cannot go on throws Aground, which is caught here so that the
// screens are saved with the failure.
TEST_F(Voyage, FromTheFirstStartToTheNext) {
    try {
        FirstStart();
        SetUpTheGps();
        StartWithGps(true);
        DrawTheRoute();
        EngageTheAutopilot();
        FollowTheRoute();
        MeetTheFerry();
        MakeAMark();
        ManOverboard();
        DragTheAnchor();
        b.Click(ctl::AnchorStopButton);
        b.Answer("end the anchor watch?");
        Quit();
        EXPECT_THAT(b.TakeHeard(Bridge::kAutopilot), testing::IsEmpty()) << "steered after the man overboard";
        ExpectFilesOfTheVoyage();
        StartWithGps(false);
        FindItAllAgain();
        b.Terminate();
    } catch (const Aground& aground) {
        FAIL() << aground.what() << "\nThe screens are in " << b.SaveScreens().toStdString();
    }
}

// The anchor alarm is left on throughout while the sound server loses its output, stops, starts
// again and freezes. Each AwaitSound() counts only what is heard after it is called, so earlier
// alarms cannot stand in for later ones.
TEST_F(Voyage, TheAnchorAlarmIsHeardWhateverBefallsTheSoundServer) {
    using namespace std::chrono_literals;
    constexpr auto kSeveralAlarms = 3s;
    if (!SoundServer::Installed()) GTEST_SKIP() << "PulseAudio is not installed";
    try {
        FirstStart();
        SetUpTheGps();
        StartWithGps(true);
        SailTo(kAnchorage);
        DragTheAnchor();
        b.sound.AwaitSound("the alarm", kSeveralAlarms);
        // Long enough to tell a lasting alarm from one that sounds a few times and falls silent.
        std::this_thread::sleep_for(20s);
        b.sound.AwaitSound("the alarm to go on", kSeveralAlarms);
        b.sound.ReplaceOutput();
        b.sound.AwaitSound("the alarm on the new output", kSeveralAlarms);
        b.sound.Stop();
        // With the server gone, the new latitude must still appear on the screen, which shows that
        // the program has not got stuck on its sound. The pause after it lets alarms fall due
        // while nobody can play them.
        SailTo(kTurn);
        std::this_thread::sleep_for(kSeveralAlarms);
        b.sound.Start();
        b.sound.AwaitSound("the alarm on the new server", kSeveralAlarms);
        // Works only on a running server, hence after Start(). The move to another latitude below
        // then shows that the program still follows the GPS.
        b.sound.Freeze();
        std::this_thread::sleep_for(kSeveralAlarms);
        SailTo(kAdrift);
        b.Terminate();
    } catch (const Aground& aground) {
        FAIL() << aground.what() << "\nThe screens are in " << b.SaveScreens().toStdString();
    }
}

}  // namespace
}  // namespace zarvo::test
