#include "program/ais/follow/track_files.h"
#include "tests/program/tracks/voyage.h"

namespace zarvo::tracks {
namespace {

using Browser = Voyage;

std::vector<ais::AisTrackPoint> VesselTrack(int mmsi, int count) {
    std::vector<ais::AisTrackPoint> points;
    for (const TrackPointRecord& point : TrackOf(count)) points.push_back({mmsi, point.Lon, point.Lat});
    return points;
}

TEST_F(Browser, LoadsAndDeletesTheTracksOfVessels) {
    const QString folder = d.P().shell.aisTrackFolder;
    ASSERT_TRUE(ais::WriteAisTrack(folder, {2024, 6, 1}, VesselTrack(111, 7), {"start", "end", "FIRST"}));
    ASSERT_TRUE(ais::WriteAisTrack(folder, {2024, 6, 2}, VesselTrack(222, 9), {"start", "end", "SECOND"}));
    OpenFileList(menu::FileListKind::LoadAisTrack);
    d.ClickRow(ctl::FileLabelList, 0);
    d.Click(ctl::FileListOkButton);
    EXPECT_TRUE(Tracks().loadedAisTrackShown);
    EXPECT_EQ(std::ssize(Tracks().loadedAisTrack), 5);
    EXPECT_EQ(Tracks().loadedAisTrackEnds[0].mmsi, 111);

    OpenFileList(menu::FileListKind::DeleteAisTracks);
    d.ClickRow(ctl::MultiFileNameList, 1);
    d.Click(ctl::FileListOkButton);
    EXPECT_THAT(Question(),
                AllOf(StartsWith("Do you want to delete this AIS track file?"), HasSubstr("2024_06_02_01")));
    d.Answer(true);
    EXPECT_EQ(files::List(folder, "*.aix;*.axx"), (QStringList{"2024_06_01_01.aix", "2024_06_01_01.axx"}));
}

TEST_F(Browser, StopsFollowingTheChosenVesselAndEscKeepsItsTrack) {
    ais::State& ais = d.P().ais;
    for (const int slot : {2, 7}) {
        ais.following[slot] = {.mmsi = slot,
                               .name = "VESSEL " + QString::number(slot),
                               .began = d.Time().Now() - std::chrono::hours(1),
                               .duration = 7200,
                               .capacity = 100,
                               .points = VesselTrack(slot, 10)};
    }
    OpenFileList(menu::FileListKind::FollowedVessels);
    d.ClickRow(ctl::FileLabelList, 0);
    d.Click(ctl::FileListOkButton);
    EXPECT_THAT(Question(), StartsWith("STOP tracking \r\nVESSEL 2 ?"));
    d.Run(21);
    EXPECT_THAT(Question(), StartsWith("Save the track of"));
    d.Key(key::kEscape);
    EXPECT_TRUE(!ais.following[2] && ais.following[7]);
    EXPECT_EQ(files::List(d.P().shell.aisTrackFolder, "*.aix").size(), 1);

    OpenFileList(menu::FileListKind::FollowedVessels);
    d.ClickRow(ctl::FileLabelList, 0);
    d.Click(ctl::FileListOkButton);
    ais.following[7].reset();  // it runs out meanwhile, and is saved
    d.Answer(true);
    EXPECT_EQ(Question(), "");
}

TEST_F(Browser, DeletesTheChosenVoyagesButNotTheRunningOne) {
    for (const char* stem : {"2024_06_01_1", "2024_06_02_1"}) {
        StoreTrack(stem, TrackOf(3));
        StoreLogbook(stem, {FoggyEntry()});
    }
    RecordUpTo(2);
    OpenFileList(menu::FileListKind::DeleteLogFiles);
    d[ctl::MultiFileLabelList].SetSelected(0);  // the last is chosen already
    d.Click(ctl::FileListOkButton);
    EXPECT_THAT(Question(), HasSubstr("\n01.June 2024 1\r\n21.June 2024 1\r\n"));
    d.Answer(true);
    EXPECT_THAT(Question(), StartsWith("You cannot delete the active track."));
    EXPECT_EQ(store.TrackStems(), (QStringList{"2024_06_02_1", kToday}));
    EXPECT_EQ(store.LogStems(), store.TrackStems());
}

TEST_F(Browser, DraftsARouteFromTheRowThatIsShownAndWarnsOfUnsavedEdits) {
    StoreTrack("2024_06_01_1", TrackOf(40));
    StoreTrack("2024_06_02_1", TrackOf(50));
    routes::State& route = d.P().routes;
    d.Do([this] { routes::LoadRoute(d.P(), "Dadeda_Vura"); });
    route.Remove(2);
    for (const bool yes : {false, true}) {
        OpenFileList(menu::FileListKind::RouteFromTrack);
        d.Key(key::kUp);
        d.Key(key::kEnter);
        d.Run(30);
        EXPECT_THAT(Question(), HasSubstr("Your active route will be closed."));
        d.Answer(yes);
        EXPECT_EQ(route.routeName, yes ? "Track_2024_06_01_1" : "Dadeda_Vura");
    }
    d.Click(ctl::RouteDraftLessButton);
    EXPECT_EQ(route.trackFilter, 5);
    d.Click(ctl::RouteDraftOkButton);

    // The closed browser does not act again, as on Enter in the list of AIS targets.
    d.Press(ctl::FileListOkButton);
    EXPECT_FALSE(d.QuestionOpen());
}

TEST_F(Browser, DeletesPicturesButNotTheDemoOnes) {
    const char* const phone = "IMG_20230715_143022.jpg";
    for (const char* picture : {"Boat.JPG", phone}) d.base.Write("Pictures/" + QString(picture), "x");
    const QStringList demos = files::List("Pictures", "Demo_*");
    OpenFileList(menu::FileListKind::DeletePictures);
    for (int row = 0; row < d[ctl::MultiFileNameList].Count(); ++row) d[ctl::MultiFileNameList].SetSelected(row);
    d.Click(ctl::FileListOkButton);
    EXPECT_THAT(Question(), AllOf(HasSubstr("Boat.JPG"), HasSubstr(phone)));
    d.Answer(true);
    EXPECT_THAT(Question(), StartsWith("Demo pictures will not be deleted"));
    EXPECT_EQ(files::List("Pictures"), demos);
}

TEST_F(Browser, AFileThatCannotBeDeletedIsNamed) {
    d.base.Write("AisTracks/Boat.axx", "x");
    for (const auto& [kind, file] : {std::pair(menu::FileListKind::DeletePictures, "Pictures/Boat.jpg"),
                                     {menu::FileListKind::DeleteAisTracks, "AisTracks/Boat.aix"}}) {
        d.base.Write(file, "x");
        OpenFileList(kind);
        ASSERT_TRUE(files::Remove(file) && files::MakeFolder(file));  // a folder resists
        d[ctl::MultiFileNameList].SetSelected(0);
        d.Click(ctl::FileListOkButton);
        d.Answer(true);
        EXPECT_THAT(Question(), HasSubstr("Boat"));
        d.Answer(true);
    }
    EXPECT_TRUE(files::Exists("AisTracks/Boat.axx")) << "the texts of a track that stays";
}

TEST_F(Browser, OnlyAGpxFileThatWasImportedIsRenamedAndCounted) {
    d.base.Write("GpxWaypoints/bad.gpx", "<gpx><wpt>");
    d.base.Write("GpxWaypoints/good.GPX", "<gpx>" + QByteArray("<wpt lat='1' lon='1'/>").repeated(12) + "</gpx>");
    d.base.Write("GpxWaypoints/route.gpx", "<gpx><rte><rtept lat='1' lon='1'/></rte></gpx>");
    OpenFileList(menu::FileListKind::GpxWaypoints);
    d[ctl::MultiFileNameList].SetSelected(0).SetSelected(1).SetSelected(2);
    d.Click(ctl::FileListOkButton);
    d.Answer(true);
    EXPECT_THAT(Question(), StartsWith("Could not read\nbad.gpx"));
    d.Answer(true);
    EXPECT_THAT(Question(), StartsWith("route.gpx has no waypoints."));
    d.Answer(true);
    EXPECT_THAT(Question(), StartsWith("1 files with 12 waypoints are imported."));
    EXPECT_EQ(files::List("GpxWaypoints"), (QStringList{"bad.gpx", "good.GP_", "route.gpx"}));
}

TEST_F(Browser, WaypointsThatAreHereAlreadyAreNotImportedAgain) {
    const auto import = [this](const QByteArray& more) {
        d.base.Write("GpxWaypoints/Favorites.gpx",
                     "<gpx><wpt lat='1' lon='1'><name>Rock</name></wpt><wpt lat='1' lon='2'><name>Rock</name></wpt>" +
                         more + "</gpx>");
        OpenFileList(menu::FileListKind::GpxWaypoints);
        d.ClickRow(ctl::MultiFileNameList, 0);
        d.Click(ctl::FileListOkButton);
        d.Answer(true);
        EXPECT_THAT(Question(), StartsWith("1 files with "));
    };
    import({});
    d.Answer(true);
    const QStringList before = files::List("WpMarks");
    import("<wpt lat='1' lon='3'><name>Rock</name></wpt>");
    EXPECT_THAT(Question(), HasSubstr("1 waypoints are imported. 2 were here already."));
    EXPECT_EQ(files::List("WpMarks").size(), before.size() + 1);
}

TEST_F(Browser, AnImportThatFailsCanBeDoneAgainWithoutDoubles) {
    d.base.Write("GpxWaypoints/in.gpx",
                 "<gpx><wpt lat='1' lon='1'><name>Quay</name></wpt><wpt lat='1' lon='2'><name>Pier</name></wpt></gpx>");
    const QStringList before = files::List("WpMarks");
    const auto import = [this] {
        OpenFileList(menu::FileListKind::GpxWaypoints);
        d.ClickRow(ctl::MultiFileNameList, 0);
        d.Click(ctl::FileListOkButton);
        d.Answer(true);
    };
    {
        const files::FailingDisk full(QString("Pier"));
        import();
        EXPECT_THAT(Question(), HasSubstr("Pier.mxx"));
        d.Answer(true);
    }
    import();
    EXPECT_EQ(files::List("WpMarks"), QStringList({"Pier.mxx", "Quay.mxx"}) + before);
}

TEST_F(Browser, EachRouteOfAGpxFileIsImportedUnderItsOwnName) {
    const QByteArray points = "<rtept lat='1' lon='1'/><rtept lat='2' lon='1'><name>Pier</name></rtept></rte>";
    d.base.Write("GpxRoutes/Plotter.gpx", "<gpx><metadata><name>All</name></metadata><rte><name>Home: 1/2</name>" +
                                              points + "<rte><name>Empty</name></rte><rte>" + points +
                                              "<rte><name>dadeda_vura</name>" + points + "</gpx>");
    OpenFileList(menu::FileListKind::GpxRoutes);
    d.ClickRow(ctl::MultiFileNameList, 0);
    d.Click(ctl::FileListOkButton);
    d.Answer(true);
    EXPECT_THAT(Question(), StartsWith("2 routes imported."));
    d.Answer(true);
    EXPECT_THAT(Question(), StartsWith("1 route(s) skipped"));
    EXPECT_EQ(files::List("Routes"),
              (QStringList{"Dadeda_Vura.rou", "Home_ 1_2.rou", "Plotter 2.rou", "Seattle_AIStest.rou"}));
}

TEST_F(Browser, RoutesOfOneNameInAGpxFileAreAllImportedAndOnlyOnce) {
    QByteArray routes;
    for (const char* name : {"Tur", "tur", "Tur 2", "Tur"})
        routes += QByteArray("<rte><name>") + name + "</name><rtept lat='1' lon='1'/><rtept lat='2' lon='1'/></rte>";
    d.base.Write("GpxRoutes/Plotter.gpx", "<gpx>" + routes + "</gpx>");
    for (const char* told : {"4 routes imported.", "4 route(s) skipped"}) {
        OpenFileList(menu::FileListKind::GpxRoutes);
        d.ClickRow(ctl::MultiFileNameList, 0);
        d.Click(ctl::FileListOkButton);
        d.Answer(true);
        EXPECT_THAT(Question(), StartsWith(told));
        d.Answer(true);
    }
    EXPECT_EQ(files::List("Routes").filter("tur", Qt::CaseInsensitive),
              (QStringList{"Tur 2.rou", "tur 3.rou", "Tur 4.rou", "Tur.rou"}));
}

TEST_F(Browser, AnImportedRouteNeverReplacesAStoredOne) {
    const QByteArray demo = d.base.Read("Routes/Dadeda_Vura.rou");
    const QByteArray gpx = "<gpx><rte><rtept lat='1' lon='1'/><rtept lat='2' lon='1'/></rte></gpx>";
    d.base.Write("GpxRoutes/bad.gpx", gpx.left(40));
    d.base.Write("GpxRoutes/dadeda_vura.gpx", gpx);
    d.base.Write("GpxRoutes/Day.round.gpx", gpx);
    d.base.Write("GpxRoutes/Marks.gpx", "<gpx><wpt lat='1' lon='1'/></gpx>");
    OpenFileList(menu::FileListKind::GpxRoutes);
    d[ctl::MultiFileNameList].SetSelected(0).SetSelected(1).SetSelected(2).SetSelected(3);
    d.Click(ctl::FileListOkButton);
    d.Answer(true);
    EXPECT_THAT(Question(), StartsWith("Could not read\nbad.gpx"));
    d.Answer(true);
    EXPECT_THAT(Question(), StartsWith("Marks.gpx has no route."));
    d.Answer(true);
    EXPECT_THAT(Question(), StartsWith("1 routes imported."));
    d.Answer(true);
    EXPECT_THAT(Question(), StartsWith("1 route(s) skipped"));
    EXPECT_EQ(files::List("Routes"), (QStringList{"Dadeda_Vura.rou", "Day.round.rou", "Seattle_AIStest.rou"}));
    EXPECT_EQ(d.base.Read("Routes/Dadeda_Vura.rou"), demo);
}

}  // namespace
}  // namespace zarvo::tracks
