// What the user has made changes only by a command that names it, or after a question that says so.
#include "program/chart/chart.h"
#include "program/marks/marks.h"
#include "program/marks/store/mark_store.h"
#include "program/menu/browser/file_list.h"
#include "program/menu/menu.h"
#include "program/routes/files/route_store.h"
#include "program/routes/routes.h"
#include "program/tracks/tracks.h"
#include "tests/driver/driver.h"
#include "tests/driver/menus.h"
#include "tests/program/routes/fixtures.h"
#include "tests/program/tracks/fixtures.h"
#include "tests/program/trial/stored_files.h"

namespace zarvo::test {
namespace {

struct Step {
    const char* what;
    std::function<void()> act;
    QStringList files;  ///< that it makes, changes or removes
};

struct Way {
    const char* what;
    std::function<void()> go;
};

/// One kind of thing that the user makes.
struct Kind {
    explicit Kind(Driver& driver) : d(driver) {}
    virtual ~Kind() = default;

    /// From its making to its end, among others of its kind.
    virtual std::vector<Step> Life() = 0;
    /// Makes one that no file holds.
    virtual void MakeUnsaved() {}
    /// Whether that one is still there or in a file.
    virtual bool IsKept() { return true; }
    /// None when it is stored as soon as it is made.
    virtual std::vector<Way> WaysOut() { return {}; }

    // ---- As the user does it

    QPoint OnChart(QPoint at) { return d.On(ctl::ChartPicture, at); }
    void Command(menu::Command command) {
        d.Do([this, command] { menu::DoCommand(d.P(), command); });
    }
    void SayYes() {
        while (d.QuestionOpen()) d.Answer(true);
    }
    void ChooseFile(menu::FileListKind kind, ControlId list, int row) {
        d.Do([this, kind] {
            menu::OpenMainMenu(d.P());
            menu::ShowFileList(d.P(), kind);
        });
        d.ClickRow(list, row);
        d.Click(ctl::FileListOkButton);
    }
    void EndProgram() {
        d.Do([this] { d.P().ui.RequestClose(); });
    }
    void Restart() { d.Reboot(), d.Start(); }
    /// In time for an orderly end, with nobody there.
    void SwitchOff() {
        d.Do([this] { d.P().upstairs.CloseProgram(d.P(), shell::Close::Unattended); });
        Restart();
    }
    void Import(menu::FileListKind kind, const QString& folder, const QString& name) {
        ChooseFile(kind, ctl::MultiFileNameList, int(tracks::StemsIn(folder, ".gpx").indexOf(name)));
    }

    Driver& d;
};

constexpr QPoint kFirst{300, 250}, kSecond{420, 330}, kThird{520, 250}, kFourth{600, 400};

struct RouteKind : Kind {
    explicit RouteKind(Driver& driver) : Kind(driver) {
        EXPECT_TRUE(store.Write("Hjem", routes::Dogleg()) && store.Write("Saved_Route", routes::Northwards(4)));
        EXPECT_TRUE(tracks::StoreTrack("2024_06_01_1", tracks::TrackOf(40)));
        d.base.Write("GpxRoutes/Hjem.gpx", "<gpx creator='A friend'/>");
    }

    std::vector<Step> Life() override {
        return {
            {"make", [this] { Draw(), LeaveRouteMode("Tur"); }, {"Routes/Tur.rou"}},
            {"change, and decline to save", [this] { Edit(), Cancel(); }, {}},
            {"name a point of the changed route", [this] { NameFirstPoint("Quay"); }, {}},
            {"save by the menu",
             [this] { test::PressInMenu(d, menu::MenuState::Route, "Save Route as"), d.Key(key::kEnter); },
             {"Routes/Tur.rou"}},
            {"name a point of the saved route", [this] { NameFirstPoint("Pier"); }, {"Routes/Tur.rou"}},
            {"rename", [this] { Rename("Tur", "Ferie"); }, {"Routes/Ferie.rou", "Routes/Tur.rou"}},
            {"export", [this] { InManager("Ferie", ctl::RoutesToGpxButton); }, {"GpxRoutes/Ferie.gpx"}},
            {"restart", [this] { d.Run(61), Restart(); }, {}},
            {"go to a place", [this] { SailTo(kFourth); }, {"Routes/GoTo_route.rou"}},
            {"lengthen the way there", [this] { Edit(), d.Key(key::kEnter); }, {"Routes/New route 1.rou"}},
            {"go elsewhere", [this] { SailTo(kThird); }, {"Routes/GoTo_route.rou"}},
            {"delete", [this] { Delete("Ferie"); }, {"Routes/Ferie.rou"}},
            {"import", [this] { Import(menu::FileListKind::GpxRoutes, "GpxRoutes", "Ferie"); }, {"Routes/Ferie.rou"}},
            {"make another, and not replace the first", [this] { DrawAnother("Ferie", false); }, {"Routes/Ny.rou"}},
            {"make another, and replace the first", [this] { DrawAnother("Ferie", true); }, {"Routes/Ferie.rou"}},
            {"make one of a track", [this] { OfTrack(), d.Key(key::kEnter); }, {"Routes/Track_2024_06_01_1.rou"}},
            {"and again", [this] { OfTrack(), d.Key(key::kEnter); }, {"Routes/Track_2024_06_01_1 2.rou"}},
            {"and again, but not replace the first",
             [this] { OfTrack(), NameIt("Track_2024_06_01_1"), d.Answer(false), Cancel(); },
             {}},
        };
    }

    void MakeUnsaved() override {
        Draw();
        d.Key(key::kEscape);
        const auto points = d.P().routes.Points();
        unsaved.assign(points.begin(), points.end());
        ASSERT_EQ(unsaved.size(), 3);
    }

    bool IsKept() override {
        return std::ranges::equal(d.P().routes.Points(), unsaved) ||
               std::ranges::any_of(store.Names(), [this](const QString& name) { return store.Holds(name, unsaved); });
    }

    std::vector<Way> WaysOut() override {
        return {
            {"another route", [this] { InManager("Hjem", ctl::ActivateRouteButton); }},
            {"a merge", [this] { InManager("Hjem", ctl::MergeRoutesButton); }},
            {"a new route", [this] { Command(menu::Command::NewRoute); }},
            {"the menu's end of the route", [this] { test::PressInMenu(d, menu::MenuState::Route, "Cancel Route"); }},
            {"the route point's menu",
             [this] { test::PressInMenu(d, menu::MenuState::RoutePointPopup, "Cancel route"); }},
            {"a place to go to", [this] { GoTo(kFourth); }},
            {"a bearing line",
             [this] {
                 d.P().instruments.lastBearingPoint = 1;
                 d.Press(ctl::CreateRouteEntry);
             }},
            {"a track's route", [this] { ChooseTrack(); }},
            {"the demonstration of AIS", [this] { Command(menu::Command::AisSimulator); }},
            {"a simulator route",
             [this] {
                 d.P().mouse.offerSimulatorRoute = true;
                 Command(menu::Command::MoveBoat);
                 d.Answer(true);
                 d.ClickAt(OnChart(kFourth));
             }},
            {"a man overboard", [this] { d.Do([this] { d[ctl::MobButton].SendMouseDown(); }); }},
            {"the end of the program", [this] { EndProgram(); }},
        };
    }

    // ---- As the user does it

    void NameIt(const QString& name) {
        d.Type(name);
        d.Key(key::kEnter);
    }
    void Cancel() { d.Click(ctl::FormInputBox::CancelButton); }

    void Draw() {
        Command(menu::Command::NewRoute);
        SayYes();
        d.ClickAt(OnChart(kFirst));
        d.Drag(OnChart(kFirst), OnChart(kSecond));
        d.Drag(OnChart(kSecond), OnChart(kThird));
    }
    void LeaveRouteMode(const QString& name) {
        d.Click(ctl::ModeConfirmButton);
        NameIt(name);
    }
    /// Inserts a point, and leaves route mode up to the name box.
    void Edit() {
        Command(menu::Command::EditRoute);
        const routes::State& route = d.P().routes;
        const QPoint last = chart::PositionToPixel(d.P(), route.PlaceOf(route.pointCount));
        d.Drag(OnChart(last), OnChart(last + QPoint(60, 60)));
        d.Click(ctl::ModeConfirmButton);
    }
    void NameFirstPoint(const QString& name) {
        d.P().routes.selectedPoint = 1;
        test::PressInMenu(d, menu::MenuState::RoutePointPopup, "Rename RP");
        NameIt(name);
    }
    void InManager(const QString& name, ControlId button) {
        Command(menu::Command::FindRoutes);
        d.ClickRow(ctl::RouteList, int(d[ctl::RouteList].Texts().indexOf(name)));
        d.Click(button);
    }
    void Rename(const QString& name, const QString& newName) {
        InManager(name, ctl::RenameRouteButton);
        NameIt(newName);
        d.Click(ctl::ManagerExitButton);
    }
    void Delete(const QString& name) {
        InManager(name, ctl::DeleteRoutesButton);
        SayYes();
        d.Click(ctl::ManagerExitButton);
    }
    void GoTo(QPoint at) {
        d.Do([this, at] { routes::GoToPoint(d.P(), at); });
    }
    void SailTo(QPoint at) {
        GoTo(at);
        for (const bool yes : {true, false}) d.Answer(yes);  // the autopilot is not to steer
    }
    void ChooseTrack() { ChooseFile(menu::FileListKind::RouteFromTrack, ctl::FileLabelList, 0); }
    void OfTrack() {
        ChooseTrack();
        SayYes();
        d.Click(ctl::RouteDraftOkButton);
        d.Click(ctl::ModeConfirmButton);
    }
    void DrawAnother(const QString& name, bool replace) {
        Draw();
        LeaveRouteMode(name);
        EXPECT_TRUE(d.Question().contains("Replace the route '" + name)) << d.Question().toStdString();
        d.Answer(replace);
        if (!replace) NameIt("Ny");
    }

    routes::RouteStore store{"C:\\Routes\\"};
    routes::RoutePoints unsaved;
};

struct TrackKind : Kind {
    explicit TrackKind(Driver& driver) : Kind(driver) {
        for (const char* stem : {"2024_06_01_1", "2024_06_02_1", "Sommer"}) {
            EXPECT_TRUE(tracks::StoreTrack(stem, tracks::TrackOf(40)));
            EXPECT_TRUE(tracks::StoreLogbook(stem, {tracks::FoggyEntry()}));
        }
        d.Time().SetLocalTime({{2024, 6, 21}, {12, 7, 30}, QTimeZone::utc()});
    }

    std::vector<Step> Life() override {
        const QStringList voyage{"LogBook/2024_06_21_1.nlo", "Tracks/2024_06_21_1.ntr"};
        return {
            {"make", [this] { Record(35), StartOrStop(); }, voyage},
            {"make one that is not worth keeping", [this] { Record(5), StartOrStop(); }, {}},
            {"merge it", [this] { Merge(); }, {"Tracks/Merge_1 (01.Jun_1 and 21.Jun_1).ntr"}},
            {"and again", [this] { Merge(); }, {}},
            {"look at it", [this] { InManager(2, ctl::DisplayTrackButton); }, {}},
            {"delete", [this] { InManager(2, ctl::DeleteTracksButton); }, voyage},
            {"make another", [this] { Record(35), StartOrStop(); }, voyage},
        };
    }

    void MakeUnsaved() override { Record(35); }
    bool IsKept() override {
        return (d.P().tracks.recording && d.P().tracks.pointCount >= 35) ||
               store.ReadTrack("2024_06_21_1", tracks::kTrackCapacity).size() >= 35;
    }
    std::vector<Way> WaysOut() override {
        return {
            {"its end", [this] { StartOrStop(); }},
            {"a new day", [this] { d.Time().Advance(std::chrono::hours(24)), d.Run(5); }},
            {"the end of the program", [this] { EndProgram(); }},
        };
    }

    void StartOrStop() {
        Command(menu::Command::ToggleRecording);
        SayYes();
    }
    void Record(int points) {
        StartOrStop();
        EXPECT_TRUE(d.RunUntil([&] { return d.P().tracks.pointCount >= points; }, points * 11));
    }
    void InManager(int row, ControlId button) {
        if (!d[ctl::ManagerPanel].Visible()) Command(menu::Command::FindTracks);
        d.ClickRow(ctl::TrackLabelList, row);
        d.Click(button);
        SayYes();
    }
    void Merge() {
        InManager(0, ctl::MergeTracksButton);
        InManager(0, ctl::MergeTrack1Button);
        InManager(2, ctl::MergeTrack2Button);
        d.Click(ctl::TrackManagerExitButton);
    }

    tracks::VoyageStore store = tracks::TestStore();
};

struct RemarkKind : Kind {
    explicit RemarkKind(Driver& driver) : Kind(driver) {
        tracks::LogEntries entries(3, tracks::FoggyEntry());
        entries[1].Remark.clear();
        for (const char* stem : {"2024_06_01_1", "2024_06_02_1", "2024_06_03_1"})
            EXPECT_TRUE(tracks::StoreLogbook(stem, entries));
    }

    std::vector<Step> Life() override {
        const QStringList logbook{"LogBook/2024_06_02_1.nlo"};
        return {
            {"make", [this] { Type("Reefed"), d.Click(ctl::SaveRemarkButton); }, logbook},
            {"change, and not replace it", [this] { Type("Two "), Leave(), d.Answer(false); }, {}},
            {"change, and press Esc", [this] { Type("Two "), d.Key(key::kEscape); }, {}},
            {"change, as the power is switched off", [this] { Type("Two "), SwitchOff(); }, {}},
            {"change, and replace it", [this] { Type("Two "), Leave(); }, logbook},
            {"export", [this] { Open(), d.Click(ctl::ExportLogbookButton); }, {"LogBook/CSV/2024_06_02_1.txt"}},
            {"restart", [this] { Restart(); }, {}},
            {"delete", [this] { Open(), d.ClickRow(ctl::LogRemarks, 1), d.Click(ctl::ClearRemarkButton); }, logbook},
        };
    }

    void MakeUnsaved() override { Type("Reefed"); }
    bool IsKept() override { return store.ReadLogbook("2024_06_02_1")[1].Remark == "Reefed"; }
    std::vector<Way> WaysOut() override {
        return {
            {"another entry", [this] { d.ClickRow(ctl::LogTimes, 2); }},
            {"the X", [this] { Leave(); }},
            {"the button that hides the logbook", [this] { d.Click(ctl::HideLogbookButton); }},
            {"the logbook before", [this] { d.Click(ctl::PreviousLogbookButton); }},
            {"the next logbook", [this] { d.Click(ctl::NextLogbookButton); }},
            {"the list of logbooks", [this] { d.Click(ctl::ChooseLogbookButton); }},
            {"a smaller window",
             [this] {
                 d.Do([this] { d.P().ui.SetState(WindowState::Normal), d.P().ui.SetState(WindowState::FullScreen); });
                 Open();
             }},
            {"the end of the program", [this] { EndProgram(); }},
        };
    }

    void Open() { ChooseFile(menu::FileListKind::Logbooks, ctl::FileLabelList, 1); }
    void Type(const QString& text) {
        Open();
        d.ClickRow(ctl::LogRemarks, 1);
        d.Click(ctl::RemarkText);
        d.Type(text);
    }
    void Leave() { d.Click(ctl::CloseLogbookButton); }

    tracks::VoyageStore store = tracks::TestStore();
};

struct MarkKind : Kind {
    explicit MarkKind(Driver& driver) : Kind(driver) {
        Set("Żeba", kFirst);
        InPopup("Żeba", "Convert to GPX");
        for (const QString& name : {picture, QString(picture).replace('1', '2')})
            d.base.Write("Pictures/" + name, d.base.Read("Pictures/Demo_Picture_3.jpg"));
        d.base.Write("GpxWaypoints/Tur.gpx", "<gpx><rte><rtept lat='1' lon='1'/></rte></gpx>");
    }

    std::vector<Step> Life() override {
        return {
            {"make", [this] { Set("Łeba", kThird); }, {"WpMarks/Łeba.mxx"}},
            {"link a picture", [this] { LinkPicture(); }, {"WpMarks/Łeba.mxx"}},
            {"change, and cancel", [this] { Change("Łeba"), d.Click(ctl::MarkCancelButton); }, {}},
            {"change, as the power is switched off", [this] { Change("Łeba"), SwitchOff(); }, {}},
            {"export", [this] { InPopup("Łeba", "Convert to GPX"); }, {"GpxWaypoints/Łeba.gpx"}},
            {"restart", [this] { d.Run(61), d.Reboot(), d.Start(); }, {}},
            {"export the same", [this] { InPopup("Łeba", "Convert to GPX"); }, {}},
            {"change", [this] { Change("Łeba"), d.Click(ctl::MarkOkButton); }, {"WpMarks/Łeba.mxx"}},
            {"have its picture still", [this] { EXPECT_EQ(Mark("Łeba").Pictures[0], picture); }, {}},
            {"take a name that is in use", [this] { Rename("Łeba", "Żeba"), d.Key(key::kEscape); }, {}},
            {"rename", [this] { Rename("Łeba", "Havn"); }, {"WpMarks/Havn.mxx", "WpMarks/Łeba.mxx"}},
            {"delete in the same list", [this] { InList("Havn", ctl::DeleteMarksButton); }, {"WpMarks/Havn.mxx"}},
            {"import",
             [this] { Import(menu::FileListKind::GpxWaypoints, "GpxWaypoints", "Łeba"); },
             {"GpxWaypoints/Łeba.GP_", "GpxWaypoints/Łeba.gpx", "WpMarks/Łeba.mxx"}},
            {"export, and import again, which it has already",
             [this] {
                 InPopup("Łeba", "Convert to GPX");
                 Import(menu::FileListKind::GpxWaypoints, "GpxWaypoints", "Łeba");
             },
             {"GpxWaypoints/Łeba 2.GP_"}},
            {"import a route", [this] { Import(menu::FileListKind::GpxWaypoints, "GpxWaypoints", "Tur"); }, {}},
        };
    }

    void MakeUnsaved() override {
        Command(menu::Command::WaypointMode);
        d.ClickAt(OnChart(kThird));
        d.Click(ctl::MarkComment1);
        d.Type("Good crabs");
    }
    bool IsKept() override {
        const auto marks = d.P().marks.Marks();
        return std::ranges::any_of(marks, [this](const marks::MarkRecord& mark) {
            return mark.Comments[0] == "Good crabs" && d.base.Read("WpMarks/" + mark.File).contains("Good crabs");
        });
    }
    std::vector<Way> WaysOut() override {
        return {
            {"the end of waypoint mode", [this] { d.Click(ctl::ModeConfirmButton); }},
            {"a new mark", [this] { Command(menu::Command::NewWaypoint); }},
            {"the list of routes", [this] { Command(menu::Command::FindRoutes); }},
            {"an import", [this] { Import(menu::FileListKind::GpxWaypoints, "GpxWaypoints", "Żeba"); }},
            {"the end of the program", [this] { EndProgram(); }},
        };
    }

    // ---- As the user does it

    int IndexOf(const QString& name) { return marks::FindMarkByFile(d.P(), name + ".mxx"); }
    const marks::MarkRecord& Mark(const QString& name) { return d.P().marks.markRecords[IndexOf(name)]; }
    void InPopup(const QString& name, const char* button) {
        d.P().marks.currentMark = IndexOf(name);
        test::PressInMenu(d, menu::MenuState::MarkPopup, button);
        SayYes();
    }
    void Name(const QString& name) {
        d.Click(ctl::MarkName);
        d[ctl::MarkName].SelectAll();
        d.Type(name);
        d.Click(ctl::MarkOkButton);
    }
    void Set(const QString& name, QPoint at) {
        Command(menu::Command::WaypointMode);
        d.ClickAt(OnChart(at));
        Name(name);
        d.Click(ctl::ModeConfirmButton);
    }
    void Change(const QString& name) {
        InPopup(name, "Edit WP");
        d.Click(ctl::MarkComment1);
        d.Type("Good crabs");
    }
    void LinkPicture() {
        InPopup("Łeba", "Edit WP");
        d.Click(ctl::MarkPicturesButton);
        d.ClickRow(ctl::PictureFileList, int(d[ctl::PictureFileList].Texts().indexOf(picture)));
        for (const ControlId button : {ctl::AddPictureLink1, ctl::PictureLinksOkButton, ctl::MarkOkButton})
            d.Click(button);
    }
    void InList(const QString& name, ControlId button) {
        d.ClickRow(ctl::SearchResultList, int(d[ctl::SearchResultList].Texts().indexOf(name.toUpper())));
        d.Click(button);
    }
    void Rename(const QString& name, const QString& newName) {
        Command(menu::Command::FindWaypoints);
        InList(name, ctl::EditMarkButton);
        Name(newName);
    }

    const QString picture = "Gdańsk – innseilingen fra sjøen, med fyret om styrbord, 1.jpg";
};

using MakeKind = std::unique_ptr<Kind> (*)(Driver&);

struct UserWork : testing::TestWithParam<MakeKind> {};

/// Up to the next thing that is no question, with a yes to each. Gives what was asked.
QString SayYesToAll(Driver& d) {
    QString asked;
    for (; !d.Ended() && d.QuestionOpen(); d.Answer(true)) asked += d.Question() + '\n';
    return asked;
}

TEST_P(UserWork, EachStepOfALifeTouchesOnlyItsOwnFiles) {
    Driver d;
    d.Start();
    const auto kind = GetParam()(d);
    for (const Step& step : kind->Life()) {
        SCOPED_TRACE(step.what);
        const Files before = WhatTheUserMade(d.base.Path());
        step.act();
        SayYesToAll(d);
        const Files after = WhatTheUserMade(d.base.Path());
        QStringList touched;
        for (const auto& [name, bytes] : before)
            if (const auto now = after.find(name); now == after.end() || now->second != bytes) touched << name;
        for (const auto& [name, bytes] : after)
            if (!before.contains(name)) touched << name;
        touched.sort();
        EXPECT_EQ(touched, step.files);
    }
}

TEST_P(UserWork, IsLostOnlyAfterAQuestionThatSaysSo) {
    for (std::size_t number = 0;; ++number) {
        Driver d;
        d.Start();
        const auto kind = GetParam()(d);
        const std::vector<Way> ways = kind->WaysOut();
        if (number == ways.size()) return;
        SCOPED_TRACE(ways[number].what);
        kind->MakeUnsaved();
        ways[number].go();
        QString asked = SayYesToAll(d);
        if (d[ctl::FormInputBox::Window].Visible()) d.Key(key::kEnter);
        asked += SayYesToAll(d);
        EXPECT_TRUE(kind->IsKept() || asked.contains("will be lost")) << asked.toStdString();
    }
}

template <class OneKind>
std::unique_ptr<Kind> Make(Driver& d) {
    return std::make_unique<OneKind>(d);
}

INSTANTIATE_TEST_SUITE_P(Routes, UserWork, testing::Values(&Make<RouteKind>));
INSTANTIATE_TEST_SUITE_P(Tracks, UserWork, testing::Values(&Make<TrackKind>));
INSTANTIATE_TEST_SUITE_P(Remarks, UserWork, testing::Values(&Make<RemarkKind>));
INSTANTIATE_TEST_SUITE_P(Marks, UserWork, testing::Values(&Make<MarkKind>));

}  // namespace
}  // namespace zarvo::test
