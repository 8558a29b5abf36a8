#include <gtest/gtest.h>

#include <QBuffer>

#include "program/panels/pictures/zoomed_picture.h"
#include "program/panels/ports/site_texts.h"
#include "program/panels/tides/prediction_clock.h"
#include "program/panels/tides/tide_texts.h"
#include "program/panels/tides/time_offset.h"
#include "tests/support/support.h"

namespace zarvo::panels {
namespace {

TEST(PredictionClock, StepsCarryThroughMonthsAndYears) {
    const struct {
        QDateTime from;
        int days, hours;
        const char *date, *time;
    } cases[] = {{{{2008, 3, 1}, {9, 5}}, -1, 0, "29 02 08", "090500"},
                 {{{2009, 3, 1}, {9, 5}}, -1, 0, "28 02 09", "090500"},
                 {{{2009, 1, 31}, {9, 5}}, 1, 0, "01 02 09", "090500"},
                 {{{2008, 12, 31}, {23, 59}}, 0, 1, "01 01 09", "005900"},
                 {{{2009, 1, 1}, {0, 30}}, 0, -1, "31 12 08", "233000"}};
    for (const auto& c : cases) {
        PredictionClock clock;
        clock.SetToNow(c.from);
        if (c.days != 0)
            clock.StepDay(c.days);
        else
            clock.StepHour(c.hours);
        EXPECT_EQ(clock.Texts().date, c.date);
        EXPECT_EQ(clock.Texts().time, c.time);
    }
}

TEST(TimeOffset, TheSignAppliesToHoursAndMinutesTogether) {
    EXPECT_EQ(OffsetSeconds({"-", "5", "30"}), -19800);
    EXPECT_EQ(OffsetSeconds({"-", "0", "30"}), -1800);
    EXPECT_EQ(OffsetSeconds({"", "2", ""}), 7200);
    const OffsetTexts texts = OffsetTextsOf(-1800);
    EXPECT_EQ(texts.sign + texts.hours + ":" + texts.minutes, "-0:30");
    EXPECT_EQ(AcceptedHours("15") + AcceptedHours("14") + AcceptedMinutes("45") + AcceptedSign("x"), "01445");
}

TEST(TideTexts, MissingTurnsComeFirstAndTheGaugeFillsTowardsHighWater) {
    EXPECT_EQ(TurnOrder({"14:10", "08:20", "08:05", ""}), (std::array{3, 1, 2, 0}));
    const auto gauge = [](std::initializer_list<double> heights) {
        std::vector<chart::TideSample> samples;
        for (const double height : heights) samples.push_back({{}, height});
        return std::pair(GaugeOf(samples).rising, GaugeOf(samples).level);
    };
    EXPECT_EQ(gauge({1, 2, 3, 4, 5, 4}), std::pair(true, 60));
    EXPECT_EQ(gauge({5, 4, 3, 2, 1, 2}), std::pair(false, 18));
    EXPECT_EQ(gauge({1, 2, 3, 4, 5, 6, 7}), std::pair(true, 54));
}

TEST(SiteTexts, PositionsAndObjectTextsAreRead) {
    EXPECT_EQ(ParseSitePosition("59° 54'.500N", "010° 15'.000W"), (Position{-10250000, 59908333}));
    EXPECT_EQ(FilterObjectText("Light\r\n\r\nColour : White\r\nCategory : Unknown\r\n\r\nrest").text,
              "Light\r\n\r\nWhite");
    EXPECT_EQ(FilterObjectText("Panoramic Photo\r\n\r\nphoto file name : 004711.jpg\r\n").photoName, "004711");
    EXPECT_EQ(FilterObjectText("Bridge\r\nWidth :  12.0  Meters\r\nHeight :  12.0  Meters\r\nUnit : Meters\r\n").text,
              "Bridge\r\nWidth :  12.0  Meters\r\nHeight :  12.0  Meters\r\nMeters");
    EXPECT_EQ(FilterObjectText("").text, "");
}

QByteArray Photo(const char* format) {
    QByteArray photo;
    QBuffer buffer(&photo);
    buffer.open(QIODevice::WriteOnly);
    QImage(40, 30, QImage::Format_RGB32).save(&buffer, format);
    return photo;
}

TEST(ZoomedPicture, IsKnownByItsContentsWhateverItsNameSays) {
    test::TemporaryBase base;
    const auto hex = QByteArray::fromHex;
    const QByteArray gif = "GIF89a" + hex("2800 1e00 800000 000000 ffffff 2c 0000 0000 0100 0100 00 02 02 4401 00 3b");
    const QByteArray fromTheTopDown = Photo("bmp").replace(22, 4, hex("e2ffffff"));
    for (const QByteArray& photo : {Photo("jpeg"), Photo("png"), gif, Photo("bmp"), fromTheTopDown}) {
        base.Write("photo.jpg", photo);
        ZoomedPicture picture;
        EXPECT_TRUE(picture.Load("photo.jpg"));
        EXPECT_EQ(picture.size, QSize(40, 30)) << photo.left(4).toHex().constData();
    }
}

TEST(ZoomedPicture, StandsAsThePhoneWasHeld) {
    test::TemporaryBase base;
    QByteArray photo = Photo("jpeg");
    photo.insert(
        2, QByteArray::fromHex("ffe10022 457869660000 4d4d002a00000008 0001 0112 0003 00000001 00060000 00000000"));
    base.Write("upright.jpg", photo);
    ZoomedPicture picture;
    ASSERT_TRUE(picture.Load("upright.jpg"));
    EXPECT_EQ(picture.size, QSize(30, 40));
    EXPECT_EQ(picture.image.size(), picture.size);
    EXPECT_EQ(picture.ZoomToFit({120, 80}), 2) << "a preview shows all of it";
}

}  // namespace
}  // namespace zarvo::panels
