#include <gmock/gmock.h>

#include "program/marks/drawing/mark_layout.h"
#include "program/marks/search/search.h"
#include "program/marks/search/search_files.h"
#include "program/model/marks/position_digits.h"
#include "tests/support/support.h"

namespace zarvo::marks {
namespace {

// "_" is an empty box.
PositionDigits Digits(const QString& text) {
    PositionDigits digits;
    for (int box = 0; box < kPositionDigits; ++box) digits[box] = text.mid(box, 1).remove('_');
    return digits;
}

TEST(TypedPosition, IsCheckedAgainstTheLimits) {
    using enum PositionFault;
    const std::pair<const char*, PositionFault> cases[] = {
        {"7930001795940", None},     {"7930010100000", NotValid}, {"5900001795950", NotValid},
        {"0000000000000", NotValid}, {"5928_50103200", NotValid}, {"59 8_50103200", NotDigits},
        {"5960000103200", Minutes},  {"5928750106000", Minutes},  {"0000000100000", None},
    };
    for (const auto& [typed, fault] : cases)
        EXPECT_EQ(CheckTypedPosition(Digits(typed), false, false).fault, fault) << typed;
    EXPECT_EQ(CheckTypedPosition(Digits("5928750103200"), true, true).position, (Position{-10'533'333, -59'479'167}));
}

TEST(TypedPosition, OtherFormatsBecomeHundredthsOfAMinute) {
    EXPECT_EQ(DigitsOf({DecimalDegrees("010", "25").value(), DecimalDegrees("59", "5").value()}),
              Digits("5930000101500"));
    EXPECT_EQ(DigitsOf({DecimalDegrees("010", "99999").value(), DecimalDegrees("", "").value()}),
              Digits("0000000110000"));
    EXPECT_EQ(DigitsFromSeconds(Digits("5928030103259")), Digits("5928050103298"));
    EXPECT_EQ(DigitsFromSeconds(Digits("5928030103260")), std::nullopt);
}

TEST(MarkLayout, LabelsStackBesideTheSymbolAndAMovedOneHasALeader) {
    MarkRecord mark;
    mark.Name = "Buoy1";
    mark.Comments = {"twelve chars", "", "c"};
    mark.ShowComments = true;
    mark.LabelDx = 30;
    mark.LabelDy = -40;
    const MarkLabels layout = LayOutLabels(mark, {200, 100}, 2);
    ASSERT_EQ(layout.labels.size(), 3u);
    EXPECT_EQ(layout.labels[0].box, QRect(244, 50, 54, 20));
    EXPECT_EQ(layout.labels[1].box, QRect(244, 70, 106, 20));
    EXPECT_EQ(layout.labels[2].box, QRect(244, 87, 19, 20));
    EXPECT_EQ(layout.leaderFrom, QPoint((244 + 240 + 54) / 2, 70));
}

TEST(MarkLayout, ASmallAlarmZoneGetsATokenRing) {
    EXPECT_EQ(AlarmRingRadius(0.005f, 200, false), std::nullopt);
    EXPECT_EQ(AlarmRingRadius(0.005f, 200, true), 15);
    EXPECT_EQ(AlarmRingRadius(0.1f, 40, false), 15);
    EXPECT_EQ(AlarmRingRadius(0.1f, 200, false), 20);
}

TEST(MarkLayout, ARingIsDrawnWhereItsLineCrossesThePicture) {
    const QSize picture(800, 600);
    for (const QPoint outside : {QPoint(-200, 300), QPoint(999, 300), QPoint(400, -200), QPoint(400, 799)}) {
        EXPECT_TRUE(IsRingInPicture(outside, 250, picture));
        EXPECT_FALSE(IsRingInPicture(outside, 150, picture));
    }
    EXPECT_TRUE(IsRingInPicture({400, 300}, 450, picture));
    EXPECT_FALSE(IsRingInPicture({400, 300}, 550, picture));  // the whole picture lies in the zone
}

TEST(WaypointSearch, FiltersAndOrders) {
    const auto mark = [](const char* name, Micro lat, int type, const char* comment) {
        MarkRecord made;
        made.Lon = 10'000'000;
        made.Lat = lat;
        made.Name = name;
        made.Type = type;
        made.Comments[4] = comment;
        return made;
    };
    const std::vector<MarkRecord> marks = {mark("Mole", 59'200'000, Fuel, "Diesel, water"),
                                           mark("Zeta", 59'100'000, Diving, "cold WATER"),
                                           mark("alfa", 59'050'000, Marina, ""), mark("Odd", 59'000'000, 99, "")};
    const auto found = [&](const char* radius, SearchOrder order, Keywords keywords = {}) {
        SearchCriteria criteria{{}, {10'000'000, 59'000'000}, SearchRadius(radius), keywords, order};
        criteria.types.fill(true);
        QStringList names;
        const auto hits = FindHits(marks, criteria);
        for (const MarkRecord* hit : hits.value()) names += hit->Name;
        return names.join(' ');
    };
    EXPECT_EQ(found("10 N.m", SearchOrder::ByDistance), "alfa Zeta");
    EXPECT_EQ(found("10 N.m", SearchOrder::ByName), "alfa Zeta") << "the list shows capitals";
    EXPECT_EQ(found("any DISTANCE", SearchOrder::AsCollected), "alfa Mole Zeta");
    EXPECT_EQ(found("far", SearchOrder::ByName), "");
    EXPECT_EQ(found("100", SearchOrder::ByName, {"", "ATER", ""}), "Mole Zeta");
    EXPECT_EQ(found("100", SearchOrder::ByName, {"water", "", "zet"}), "Zeta");
}

TEST(WaypointSearch, ListsFiveHundredHitsAndNoMore) {
    const SearchCriteria criteria{.types = {true}};
    EXPECT_EQ(FindHits(std::vector<MarkRecord>(500), criteria).value().size(), 500u);
    EXPECT_FALSE(FindHits(std::vector<MarkRecord>(501), criteria));
}

TEST(WaypointSearch, NewKeywordsGetLinesOfTheirOwn) {
    const test::TemporaryBase base;
    base.Write("words.txt", "fuel dock");
    const QStringList added = NewKeywords({"dock", "Fuel", "ice"}, {"fuel dock"});
    ASSERT_TRUE(AppendKeywords("words.txt", added));
    EXPECT_EQ(base.Read("words.txt"), "fuel dock\r\nFuel\r\nice\r\n");
}

}  // namespace
}  // namespace zarvo::marks
