#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/content/pilotbook/page/page_builder.h"
#include "engine/content/pilotbook/page/page_document.h"

namespace zarvo::engine::pilotbook {
namespace {

constexpr PageSettings kSettings{400, 300};

std::string Repeated(const std::string& text, int count) {
    std::string all;
    while (count-- > 0) all += text;
    return all;
}

/// Each run as "x,y text", with a bar between them.
std::string Runs(const std::string& html, const PageSettings& settings = kSettings) {
    std::string all;
    const PageDocument page(html, settings);
    for (const PageRun& run : page.Layout().runs) {
        all += (all.empty() ? "" : "|") + std::to_string(run.x) + ',' + std::to_string(run.y) + ' ' + run.text;
    }
    return all;
}

TEST(Page, IsLaidOut) {
    const std::pair<std::string, std::string> cases[] = {
        {"Troms\xF8 &aring;&euro;", "10,16 Troms\xF8 \xE5\x80"},
        {"<meta charset=\"koi8-r\">\xE9", "10,16 \xE9"},
        {"a\r\n\tb &foo; c", "10,16 a b &foo c"},
        {"a<BR>b<br/>\r\n<BR>c", "10,16 a|10,30 b|10,58 c"},
        {"<HTML><HEAD><TITLE>Not shown</TITLE></HEAD><BODY>a<TT>b</TT></BODY></HTML>", "10,16 a|16,16 b"},
        {"<P>a</P>\r\n<P ALIGN=right>b</P>", "10,22 a|389,64 b"},
        {"<CENTER>abc</CENTER>", "193,19 abc"},
        {"<H3>ab</H3>c", "10,23 ab|10,41 c"},
        {"<PRE>a &amp; b\r\n\r\nc</PRE>", "365,14 a & b|389,38 c"},
        {"a<IMG WIDTH=100>b", "10,105 a|16,105 |116,105 b"},
        {Repeated("abcde ", 20), "10,16 " + Repeated("abcde ", 9) + "abcde|10,30 " + Repeated("abcde ", 10)},
        {"a<U>" + Repeated("w", 70) + "</U>", "10,16 a|16,16 |10,30 " + Repeated("w", 63) + "|10,44 wwwwwww"},
        {std::string("a\0b", 3), "10,16 a b"},
    };
    for (const auto& [html, runs] : cases) EXPECT_EQ(Runs(html), runs) << html;
    EXPECT_EQ(PageDocument(Repeated("abcde ", 20), kSettings).Layout().contentHeight, 41);
    EXPECT_EQ(Runs("ab", {12, 100}), "10,30 a|10,44 b") << "a view narrower than a letter";
}

TEST(Page, KeepsWhatItHasRoomFor) {
    const PageDocument page(Repeated("<A HREF=x>a</A><!--b-->", 260) + Repeated("c<BR>", 10000), kSettings);
    EXPECT_EQ(page.Layout().links.size(), 250u);
    EXPECT_EQ(page.Layout().links.back().runCount, 1u);
    EXPECT_EQ(page.Layout().comments.size(), 100u);
    EXPECT_EQ(page.Layout().runs.size(), 9999u);
}

TEST(Page, FindsItsSectionsAndLinks) {
    PageDocument page("<!-- A -->one<BR><!-- AB harbour --><A HREF>two</A><BR><!--ab-->", kSettings);
    EXPECT_EQ(page.FindPageComment(Seek::First, "ab").value().text, "two");
    EXPECT_EQ(page.FindPageComment(Seek::Next, "ab").value().y, page.Layout().contentHeight);
    EXPECT_FALSE(page.FindPageComment(Seek::Next, "ab"));
    EXPECT_EQ(page.FindPageComment(Seek::Previous, "ab").value().text, "two");

    EXPECT_FALSE(page.PageLinkAt({12, 29}));
    ASSERT_TRUE(page.PageLinkAt({28, 41}));
    EXPECT_EQ(page.SelectedLink()->target, "FILE-NOT-FOUND.htm");
    EXPECT_FALSE(page.StepPageLink(Seek::Next));
}

// The parser drops end tags without a beginning, so these go to the builder itself. "-x" ends the element x.
TEST(PageBuilder, KeepsTrackOfSizes) {
    const std::pair<std::vector<std::string>, int> cases[] = {{{"font +2"}, 2},
                                                              {{"font 0"}, 1},
                                                              {{"font -1"}, 6},
                                                              {{"big", "font x"}, 4},
                                                              {{"font 5", "font", "-font"}, 3},
                                                              {{"-font", "font 4", "-font"}, 3},
                                                              {{"font 2", "h2", "-h2"}, 2},
                                                              {{"h6", "-big", "-big"}, 6}};
    for (const auto& [steps, size] : cases) {
        PageBuilder builder;
        for (const std::string& step : steps) {
            if (step[0] == '-') {
                builder.End(step.substr(1));
            } else {
                builder.Begin(step.substr(0, 4), step.size() > 5 ? PageBuilder::Attributes{{"size", step.substr(5)}}
                                                                 : PageBuilder::Attributes{});
            }
        }
        builder.Text("a");
        EXPECT_EQ(builder.Finish().back().style.Size(), size) << testing::PrintToString(steps);
    }
}

}  // namespace
}  // namespace zarvo::engine::pilotbook
