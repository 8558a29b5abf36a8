#include "symbols/fonts/chart_fonts.h"
#include "tests/content/fake_window.h"
#include "tests/content/fixture.h"

namespace zarvo::test {
namespace {

using namespace chartmaker;

class PilotBook : public ContentTest {
protected:
    int OpenBook(const std::string& port, const Names& labels, const std::map<std::string, std::string>& files) {
        Directory directory;
        directory.Add(port, PlaceKind::Port, {-1.1, 50.8}).pages = labels;
        Chart chart = ChartWith(directory);
        for (const auto& [name, html] : files) chart.files[name].assign(html.begin(), html.end());
        EXPECT_EQ(Open(chart), KL_OK);
        return klOpenPilotBook(static_cast<WindowHost*>(&host), PortNames().at(0).c_str(), 10, 10, 300, 200);
    }

    /// Where the window shows the word in the plain font, in any colours.
    std::optional<QPoint> Find(const std::string& word) const {
        const BitmapFont& font = symbols::ChartFont(0);
        Canvas pattern(QSize(static_cast<int>(word.size()) * font.width, font.height));
        pattern.DrawText({}, word, font);
        const auto matches = [&](int left, int top) {
            const QRgb paper = host.picture.pixel(left + pattern.Width() - 1, top);
            for (int x = 0; x < pattern.Width(); ++x) {
                for (int y = 0; y < pattern.Height(); ++y) {
                    if ((host.picture.pixel(left + x, top + y) == paper) != (pattern.Pixel({x, y}) == colours::kWhite))
                        return false;
                }
            }
            return true;
        };
        for (int y = 0; y + pattern.Height() <= host.picture.height(); ++y) {
            for (int x = 10; x + pattern.Width() <= host.picture.width(); x += font.width) {
                if (matches(x, y)) return QPoint(x, y);
            }
        }
        return std::nullopt;
    }

    /// Those of the words that are shown, and the arrows of the buttons that can be pressed.
    std::string Shown(const Names& words) const {
        std::string shown = host.enabled[FakeHost::kPrevious] ? "<" : "";
        for (const std::string& word : words) shown += Find(word) ? word : "";
        return shown + (host.enabled[FakeHost::kNext] ? ">" : "");
    }

    void Follow(const std::string& link) { host.Click(Find(link).value() + QPoint(3, 5)); }
    void Press(FakeHost::Button button) { host.handlers.button(button); }

    FakeHost host;
};

std::string Section(const std::string& port, const std::string& html) {
    return "<P><!-- " + port + " -->" + html + "<!-- END " + port + " --></P>\r\n";
}

TEST_F(PilotBook, ShowsOnlyThePortsSectionsOneAtATime) {
    ASSERT_EQ(OpenBook("Tromsø", {"\\ports\\gone.htm", "\\Ports\\NORTH.htm", "\\ports\\more.pbp"},
                       {{"pb/ports/north.htm",
                         Section("TROMS\xF8", "First") + Section("COVE", "Cove") + Section("Troms\xF8", "Second")},
                        {"pb/ports/more.pbp", Section("Cove", "Cove") + Section("Troms\xF8", "Third")}}),
              KL_OK);
    const Names words = {"First", "Cove", "Second", "Third"};
    EXPECT_EQ(Shown(words), "First>");
    for (const auto& [button, shown] : {std::pair(FakeHost::kNext, "<Second>"),
                                        {FakeHost::kNext, "<Third"},
                                        {FakeHost::kPrevious, "<Second>"},
                                        {FakeHost::kPrevious, "First>"}}) {
        Press(button);
        EXPECT_EQ(Shown(words), shown);
    }
}

TEST_F(PilotBook, TurnsNumberedPagesAndFollowsLinksWithinItsFolder) {
    const std::string links =
        "<BR><BR><A HREF=\"../../secret.htm\">Out</A><BR><BR><A HREF=\"..\\..\\PB/../secret.htm\">Round</A><BR><BR><A "
        "HREF=\"../other/7.htm\">Sibling</A>";
    ASSERT_EQ(OpenBook("Bay", {"\\book\\2.htm"},
                       {{"PB/book/1.htm", "One"},
                        {"PB/book/2.htm", "Two"},
                        {"PB/book/4.htm", "Four" + links},
                        {"PB/book/index.htm", "Contents"},
                        {"PB/other/6.htm", "Six"},
                        {"PB/other/7.htm", "Seven"},
                        {"PB/other/index.htm", "Others"},
                        {"PB/index.pbp", "Front"},
                        {"secret.htm", "Secret"},
                        {"index.htm", "Secret"}}),
              KL_OK);
    const Names words = {"One", "Two", "Four", "Contents", "Six", "Seven", "Others", "Front", "Secret"};
    EXPECT_EQ(Shown(words), "<Two>");
    Press(FakeHost::kNext);
    Follow("Out");
    Follow("Round");
    EXPECT_EQ(Shown(words), "<Four");
    Follow("Sibling");
    EXPECT_EQ(Shown(words), "<Seven");
    for (const auto& [button, shown] : {std::pair(FakeHost::kPrevious, "Others>"),
                                        {FakeHost::kNext, "<Six>"},
                                        {FakeHost::kIndex, "Front"},
                                        {FakeHost::kIndex, "Front"}}) {
        Press(button);
        EXPECT_EQ(Shown(words), shown);
    }
}

TEST_F(PilotBook, ScrollsALongPage) {
    std::string page = "Top";
    for (int line = 1; line < 40; ++line) page += "<BR>line";
    ASSERT_EQ(OpenBook("Bay", {"\\book\\1.htm"},
                       {{"PB/book/1.htm", page + "<BR><A HREF=2.htm>End</A>"}, {"PB/book/2.htm", "Two"}}),
              KL_OK);
    const int last = host.documentHeight - host.pageHeight;
    const struct {
        ScrollAction action;
        int position;
        const char* shown;
    } steps[] = {{ScrollAction::LineUp, 0, "Top>"},    {ScrollAction::PageDown, 140, ">"},
                 {ScrollAction::LineDown, 154, ">"},   {ScrollAction::Thumb, 7, "Top>"},
                 {ScrollAction::Bottom, last, "End>"}, {ScrollAction::PageDown, last, "End>"}};
    for (const auto& step : steps) {
        host.handlers.scroll(step.action, 7);
        EXPECT_EQ(host.position, step.position);
        EXPECT_EQ(Shown({"Top", "End"}), step.shown);
    }
    Follow("End");
    EXPECT_EQ(Shown({"Two"}), "<Two");
    EXPECT_EQ(host.position, 0);
}

TEST_F(PilotBook, SaysSoWhenItHasNoPageInsideItsFolder) {
    EXPECT_EQ(OpenBook("Bay", {"\\..\\1.htm"}, {{"PB/1.htm", "One"}, {"1.htm", Section("Bay", "Secret")}}), KL_NOTHING);
    EXPECT_EQ(Shown({"Secret", "One"}), "");
    EXPECT_FALSE(host.enabled[FakeHost::kIndex]);
    EXPECT_EQ(klOpenPilotBook(nullptr, "Bay", 0, 0, 300, 200), KL_NOTHING);
}

}  // namespace
}  // namespace zarvo::test
