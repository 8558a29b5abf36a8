#include "program/marks/store/type_names.h"
#include "program/menu/menus/letters.h"
#include "program/model/ais/texts.h"
#include "program/model/common/units.h"
#include "program/tracks/store/labels.h"
#include "tests/driver/driver.h"
#include "tests/driver/menus.h"

namespace zarvo::test {
namespace {

class InNorwegian : public ::testing::Test {
protected:
    InNorwegian() {
        NeedApplication();
        SetLanguage(Language::Norwegian);
    }
    ~InNorwegian() override { SetLanguage(Language::English); }
};

TEST_F(InNorwegian, TheWholeProgramSpeaks) {
    Driver d;
    d.Start();
    EXPECT_EQ(d[ctl::EditorSaveButton].Caption(), "LAGRE ENDRINGER");
    EXPECT_EQ(d[ctl::DistanceUnit].Text(), "Nautiske mil");
    ClickInMenu(d, {"Avslutte"});
    EXPECT_EQ(d.Question().trimmed(), "Vil du avslutte Zarvo?");
}

TEST_F(InNorwegian, AnEnglishTextMayHaveSeveralMeanings) {
    Driver d;
    EXPECT_EQ(d[ctl::FindTracksToolLabel].Caption(), "Seilas");
    EXPECT_EQ(d[ctl::TracksManagerTab].Caption(), "Spor");
}

TEST_F(InNorwegian, DatesDistancesAndKeys) {
    const QDateTime morning({2026, 1, 5}, {9, 7});
    const menu::Menu menu = menu::MenuFor(menu::MenuState::Main, {});
    const std::pair<QString, const char*> cases[] = {
        {ais::DistanceText(0.1, common::kMilesFeet, false), "608 Fot"},
        {ais::TimeStampText(morning), "5. Jan 2026 09:07"},
        {tracks::DateLabel("2017_10_25"), "25. Okt  2017"},
        {tracks::ListLabel("2017_03_11_1", true), "11.Mars 2017   1"},
        {marks::ReadTypeNames("C:\\Nowhere\\")[10], "Firkant Grøn"},
        {menu.buttons[std::size_t(menu::ButtonOfLetter(menu, 'U').value_or(0))].caption, "Avsl&utte"}};
    for (const auto& [text, expected] : cases) EXPECT_EQ(text, expected);
}

}  // namespace
}  // namespace zarvo::test
