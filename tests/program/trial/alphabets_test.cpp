// What the crew types, in any alphabet, goes through every file that holds texts and comes back as it was.
#include "program/marks/marks.h"
#include "program/marks/store/mark_store.h"
#include "program/menu/menu.h"
#include "program/routes/internal.h"
#include "program/routes/routes.h"
#include "program/tracks/tracks.h"
#include "tests/driver/driver.h"
#include "tests/driver/menus.h"
#include "tests/program/tracks/fixtures.h"
#include "tests/program/trial/typed_texts.h"

namespace zarvo::test {
namespace {

struct Words {
    const char* alphabet;
    QString name, note;
};

class Alphabets : public testing::TestWithParam<Words> {
protected:
    static constexpr int kGpsPort = 3;

    Alphabets() {
        d.serial[kGpsPort].repeated = Sentence("GPRMC,120000,A,5046.000,N,00112.000,W,0.0,0.0,010625,,");
        d.StartOnGps(kGpsPort);
    }

    Program& P() { return d.P(); }
    void Command(menu::Command command) {
        d.Do([=, this] { menu::DoCommand(P(), command); });
    }
    void SayYes() {
        while (d.QuestionOpen()) d.Answer(true);
    }
    void TypeInto(ControlId box, const QString& text) {
        d.Click(box);
        d[box].SelectAll();
        d.Type(text);
    }
    void Enter(const QString& text) {
        d.Type(text);
        d.Key(key::kEnter);
    }
    void Hold(ControlId id) {
        const QPoint at = d[id].ScreenPlace().center();
        d.MouseDown(at);
        d.Run(1.5);
        d.MouseUp(at);
    }

    void SetMark() {
        Command(menu::Command::WaypointMode);
        d.ClickAt(d.On(ctl::ChartPicture, {300, 250}));
        TypeInto(ctl::MarkName, name);
        TypeInto(ctl::MarkComment1, note);
        Hold(ctl::MarkIconFuel);
        Enter(name);
        d.Click(ctl::MarkOkButton);
        d.Click(ctl::ModeConfirmButton);
    }
    void SaveSearch() {
        Command(menu::Command::FindWaypoints);
        d.Click(ctl::AdvancedSearchButton);
        TypeInto(ctl::Keyword1, note);
        d.Click(ctl::SearchButton);
        SayYes();
        EXPECT_EQ(d[ctl::SearchResultList].Texts(), QStringList(name.toUpper()));
        d.Click(ctl::SaveSearchButton);
        d.Answer(true);
        Enter(name);
        d.Key(key::kEscape);
    }
    void DrawRoute() {
        Command(menu::Command::NewRoute);
        SayYes();
        d.ClickAt(d.On(ctl::ChartPicture, {300, 250}));
        d.Drag(d.On(ctl::ChartPicture, {300, 250}), d.On(ctl::ChartPicture, {420, 330}));
        d.Click(ctl::ModeConfirmButton);
        Enter(name);
        P().routes.selectedPoint = 1;
        test::PressInMenu(d, menu::MenuState::RoutePointPopup, "Rename RP");
        Enter(note);
    }
    void LogNote() {
        Command(menu::Command::ToggleRecording);
        SayYes();
        ASSERT_TRUE(d.RunUntil([this] { return P().tracks.recording && P().tracks.logEntryCount > 0; }, 90));
        d.Do([this] { tracks::ShowLogBook(P(), {}); });
        d.Click(ctl::NewLogEntryButton);
        d.Type(note);
        d.Click(ctl::ManualLogOkButton);
        d.Click(ctl::CloseLogbookButton);
    }

    void ExportAndRemove() {
        d.Do([this] { tracks::ShowLogBook(P(), log.LogStems().back() + tracks::kLogExtension); });
        d.Click(ctl::ExportLogbookButton);
        SayYes();
        const QByteArray csv = d.base.Read("LogBook/CSV/" + log.LogStems().back() + ".txt");
        EXPECT_TRUE(csv.startsWith("\xEF\xBB\xBF") && QString::fromUtf8(csv).contains(note));
        const int mark = marks::FindMarkByName(P(), name);
        EXPECT_TRUE(marks::ExportWaypointGpx(P(), mark) && routes::ExportRouteGpx(P(), name));
        EXPECT_TRUE(files::Remove("WpMarks\\" + name + ".mxx") && files::Remove("Routes\\" + name + ".rou"));
    }

    /// In what the program has the name or the note.
    QStringList Found() {
        QStringList found;
        for (const auto& [kind, texts] : ReadTypedTexts(d))
            if (texts.contains(name) || texts.contains(note) || texts.contains(name.toUpper())) found << kind;
        return found;
    }

    const QString name = GetParam().name, note = GetParam().note;
    const tracks::VoyageStore log = tracks::TestStore();
    Driver d;
};

TEST_P(Alphabets, ComeBackAfterAPowerCutARestartAndAnExport) {
    SetMark();
    SaveSearch();
    DrawRoute();
    LogNote();
    Hold(ctl::DataBoxSetName);
    Enter(name);
    const QStringList all{"active route", "comment",     "data boxes", "keyword",       "logbook",
                          "mark",         "route point", "search",     "search's word", "type"};
    EXPECT_EQ(Found(), all);
    d.Run(61);
    d.Reboot();
    d.Start();
    EXPECT_EQ(Found(), all) << "after a power cut";

    ExportAndRemove();
    d.Do([this] { P().ui.RequestClose(); });
    SayYes();
    d.Reboot();
    d.Start();
    d.Do([this] {
        EXPECT_EQ(marks::ImportGpxWaypoints(P(), name).value().added, 1);
        EXPECT_EQ(routes::ImportGpxRoutes(P(), name).value().added, 1);
        routes::LoadRoute(P(), name);
    });
    EXPECT_EQ(Found(), all) << "after an import";
}

INSTANTIATE_TEST_SUITE_P(, Alphabets,
                         testing::Values(Words{"Latin", "Żółw", "muł i ość"}, Words{"Greek", "Ψαρά", "λάσπη 5 μ"},
                                         Words{"Cyrillic", "Остров", "ил и якорь"}, Words{"Hebrew", "חיפה", "בוץ"},
                                         Words{"Arabic", "جزيرة", "طين"}, Words{"Thai", "ตรัง", "โคลน"},
                                         Words{"Japanese", "小豆島", "泥の底"}, Words{"Korean", "독도", "진흙"}),
                         [](const auto& words) { return std::string(words.param.alphabet); });

}  // namespace
}  // namespace zarvo::test
