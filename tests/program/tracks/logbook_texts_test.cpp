#include <gtest/gtest.h>

#include "program/panels/printing/print_layout.h"
#include "program/tracks/logbook/texts.h"
#include "tests/program/tracks/fixtures.h"
#include "tests/support/support.h"

namespace zarvo::tracks {
namespace {

const panels::Paper kPaper{70, 125, [](const QString& text) { return double(text.size()); }};

// The numbers of the entries on a page.
QStringList Numbers(const panels::PrintedPage& page) {
    QStringList numbers;
    for (const panels::PrintedText& item : page) {
        if (item.column == 20 && item.text.toInt() > 0) numbers << item.text;
    }
    return numbers;
}

TEST(LogbookTexts, CsvLine) {
    EXPECT_EQ(CsvCopy(LogEntries{FoggyEntry()}, {}).front(),
              "1,14:30,10.838300,57.907500,045,5.5,SW    ,10.0,0.00,0.00,Fog  light" + QString(70, ' '));
}

TEST(LogbookTexts, NoRemarkBreaksTheColumns) {
    LogbookRecord entry = FoggyEntry();
    entry.Remark = "\"Two,\r\nlines\nand more";
    entry.WindDirection = "N,E";
    EXPECT_EQ(CsvCopy({&entry, 1}, {}).front().section(',', 6).trimmed(),
              "N.E   ,10.0,0.00,0.00,'Two   lines and more");
}

TEST(LogbookTexts, AnEntryWithoutAGpsSaysSoBeforeItsRemark) {
    LogEntries entries(2, FoggyEntry());
    entries[0].Source = navigation::PositionSource::Estimate;
    entries[1].Source = navigation::PositionSource::Simulator;
    entries[1].Remark.clear();
    const char* const remarks[] = {"Estimated position - Fog  light", "GPS Simulator"};
    for (const int entry : {0, 1}) {
        EXPECT_EQ(PrintedRows(entries, {})[entry].back().trimmed(), remarks[entry]);
        EXPECT_EQ(CsvCopy(entries, {})[entry].section(',', 10).trimmed(), remarks[entry]);
    }
    EXPECT_EQ(ActiveRow(1, entries[0], {}).back(), "Estimated position - Fog, light");
}

TEST(LogbookTexts, ThePrintAndTheCopyHoldTheWholeRemark) {
    LogbookRecord entry = FoggyEntry();
    entry.Remark = QString(kRemarkLength, 'x');
    EXPECT_EQ(PrintedRows({&entry, 1}, {}).front().back(), entry.Remark);
    EXPECT_EQ(CsvCopy({&entry, 1}, {}).front().section(',', 10), entry.Remark);
}

TEST(LogbookTexts, TheWindIsInOneUnit) {
    LogEntries entries(3, FoggyEntry());
    entries[1].WindSpeed = 5.144f;
    entries[1].WindInMs = true;
    entries[2].WindSpeed = kNoWindSpeed;
    entries[2].WindInMs = true;
    const auto winds = [&](bool inMs) {
        QStringList winds;
        for (const QStringList& row : PrintedRows(entries, {.windInMs = inMs})) winds << row[kWindSpeedField];
        return winds.join(' ');
    };
    EXPECT_EQ(winds(false), "10.0 10.0 ");
    EXPECT_EQ(winds(true), "5.1 5.1 ");
    EXPECT_EQ(CsvCopy(entries, {})[1].section(',', 7, 7), "10.0");
}

TEST(LogbookTexts, UnknownWindAndTwelveHours) {
    LogbookRecord entry = FoggyEntry();
    entry.EntryTime.setTime({12, 5});
    entry.WindDirection = kNoWindDirection;
    entry.WindSpeed = kNoWindSpeed;
    entry.LegDistance = 9.999f;
    entry.TotalDistance = 123.4f;
    const LogDetails active = DetailsOf(ActiveRow(7, entry, {.twelveHours = true}), entry.EntryTime, false);
    EXPECT_EQ(active.entry, "7)   12:05 PM - 1 Jan 2005");
    EXPECT_EQ(active.wind, "---    - --- kts");
    EXPECT_EQ(PrintedRows({&entry, 1}, {}).front().join(',').trimmed(),
              "1,12:05,57º54.45' N,010º50.30' E,045º,5.5,,,10.00,123,Fog  light");
    EXPECT_EQ(CsvCopy({&entry, 1}, {}).front().section(',', 6, 7), "000,0.0");
}

TEST(PrintLayout, PagesHold46EntriesOr45Points) {
    LogbookRecord entry = FoggyEntry();
    entry.Remark.clear();
    const auto logbook = panels::LayOutLogbook(PrintedRows(LogEntries(47, entry), {}), "T", kPaper);
    ASSERT_EQ(logbook.size(), 2u);
    EXPECT_EQ(Numbers(logbook[1]), QStringList{"47"});

    QList<QStringList> points(46, {"1", "A", "B", "C", "D", "E", "F"});
    points[9] = {"1", "without the rest"};
    const auto route = panels::LayOutRouteTable(points, "Tur", 5, kPaper);
    EXPECT_EQ(Numbers(route[0]).size(), 45);
    EXPECT_EQ(route[0][0].text, "Route 'TUR' (Speed 05.0 knots)");
    EXPECT_EQ(std::ranges::count(route[0], QString("FROM LAST"), &panels::PrintedText::text), 3);
}

TEST(PrintLayout, RemarksPushNothingOffThePaper) {
    const QList<QStringList> rows = PrintedRows(LogEntries(100, FoggyEntry()), {});
    int entries = 0;
    for (const panels::PrintedPage& page : panels::LayOutLogbook(rows, "T", kPaper)) {
        entries += int(Numbers(page).size());
        EXPECT_LT(page.back().line, kPaper.lines);
    }
    EXPECT_EQ(entries, 100);
}

}  // namespace
}  // namespace zarvo::tracks
