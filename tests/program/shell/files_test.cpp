#include <gtest/gtest.h>

#include <QRandomGenerator>

#include "platform/core/files.h"
#include "program/model/shell/codecs.h"
#include "program/model/shell/main_settings.h"
#include "program/model/shell/panel_settings.h"
#include "program/model/shell/upgrade.h"
#include "tests/support/support.h"

namespace zarvo::shell {
namespace {

const QString kStored =
    "50034108007O0500600008010110100101011111111111111110200007022210020000101105037005010002030010008002020008.0"
    "000000000000";

MainSettings SampleSettings() {
    MainSettings s;
    s.distanceUnit = 5;
    s.ringCount = 3;
    s.ringSpacing = 4;
    s.symbolSet = 3;
    s.safetyDepth = 8;
    s.nextPointOfNamedRoute = s.nextPoint = 7;
    s.onDirectLine = s.routeNeedsSaving = s.simulatedPlace = true;
    s.logInterval = 5;
    s.windWindow = {9000, 1207};
    s.maxViewAhead = s.mouseHelp = s.infoPanel = s.northArrow = s.autopilotMessages = true;
    s.markTypesShown.fill(true);
    s.markTypesShown.back() = false;
    s.markSymbolSize = 2;
    s.layerSet = 22;
    s.chartDepthUnit = 2;
    s.keyHelpWindow = {150, 3000};
    s.aisSoundAlarm = s.aisStrongAlarm = s.aisNames = true;
    s.aisFilterRadius = 5;
    s.aisLimits = AisAlarmLimits{370, 5, 100, 2};
    s.exportFormat = 3;
    s.simulatorSpeed = 10.001F;
    s.deadReckoningSpeed = 8.4F;
    s.anchorRadius = s.anchorFilter = 20;
    s.bearingSpeed = 8;
    return s;
}

MainSettings Reloaded(const MainSettings& settings) { return DecodeMainSettings(EncodeMainSettings(settings)); }

QByteArray Noise(int size) {
    QRandomGenerator random(size);
    QByteArray bytes;
    while (bytes.size() < size) bytes.append(static_cast<char>(random.bounded(256)));
    return bytes;
}

TEST(MainSettings, EverySettingHasItsPosition) {
    EXPECT_EQ(EncodeSettingsText(EncodeMainSettings(SampleSettings())), QByteArray("\x78\0", 2) + kStored.toLatin1());
    EXPECT_EQ(EncodeMainSettings(DecodeMainSettings(kStored)), kStored);
}

TEST(MainSettings, SomeValuesComeBackChanged) {
    MainSettings s = SampleSettings();
    s.nextPoint = s.nextPointOfNamedRoute = 1000;
    s.anchorRadius = 150;
    s.windWindow.setX(-150);
    s.bearingSpeed = 50.1F;
    const MainSettings back = Reloaded(s);
    EXPECT_EQ(back.nextPoint, 999);
    EXPECT_EQ(back.nextPointOfNamedRoute, 999);
    EXPECT_EQ(back.anchorRadius, 20);
    EXPECT_EQ(back.windWindow.x(), -15);
    EXPECT_EQ(back.bearingSpeed, 8);

    s.anchorInFeet = true;
    EXPECT_EQ(Reloaded(s).anchorRadius, 150);
}

TEST(PanelSettings, RoundTripAndEmptyText) {
    const QString stored = EncodePanelSettings({0, false, true, 1, true, false, SearchOrigin::ChartCentre, 640});
    EXPECT_EQ(stored, QString("1110111040640").leftJustified(120, '0'));
    EXPECT_EQ(EncodePanelSettings(DecodePanelSettings(stored)), stored);

    const PanelSettings empty = DecodePanelSettings("");
    EXPECT_TRUE(empty.layerBar);
    EXPECT_FALSE(empty.startMode);
}

TEST(Codecs, LastPositionKeepsFiveDigitBaudRates) {
    LastPositionRecord record;
    record.lon = 10752245;
    record.lat = 59913868;
    record.runCounter = 1;
    record.route = "Tjøme";
    record.gpsSettings = "38400,N,8,1";
    record.gpsOnly = true;
    const QByteArray bytes = EncodeLastPosition(record);
    EXPECT_EQ(bytes.left(16).toHex(), "f510a4008c3692030000803f00000000");
    EXPECT_EQ(bytes.mid(316), QByteArray("38400,N,8,\0\0\xff\xff", 14));

    const auto back = DecodeLastPosition(bytes);
    ASSERT_TRUE(back);
    EXPECT_EQ(back->route, "Tjøme");
    EXPECT_EQ(StoredGpsSettings(*back), "38400,N,8,1");
    EXPECT_EQ(DecodeLastPosition(bytes.left(20))->lat, record.lat);
}

TEST(Codecs, OneLineWithoutWidthResetsAllLines) {
    LineStyles styles = kDefaultLineStyles;
    styles[kHeadingLine] = {colours::kBlue, 5, true};
    const QByteArray bytes = EncodeLineStyles(styles);
    EXPECT_EQ(bytes.left(10).toHex(), "0000ff0005000000ffff");
    EXPECT_EQ(DecodeLineStyles(bytes)[kHeadingLine].colour, colours::kBlue);

    styles[kTrackLine].width = 0;
    const LineStyleRecord heading = DecodeLineStyles(EncodeLineStyles(styles))[kHeadingLine];
    EXPECT_EQ(heading.colour, colours::kDarkRed);
    EXPECT_TRUE(heading.shown);
}

TEST(Codecs, DamagedFilesGiveTheDefaults) {
    for (const QByteArray& bytes : {QByteArray(), QByteArray("\x01"), Noise(330), Noise(2000)}) {
        EXPECT_FALSE(DecodeLastPosition(bytes));
        EXPECT_FALSE(DecodeWindowRect(bytes));
        EXPECT_FALSE(DecodeLimitSetting(bytes, 1000));
        EXPECT_FALSE(DecodeSettingsText(bytes, kStored));
        EXPECT_EQ(DecodeLineStyles(bytes)[kRouteLine].width, 2);
        EXPECT_TRUE(DecodeOnOffFlags(bytes, {}).steeringCompass);
    }
    const QByteArray cutShort = EncodeSettingsText(QString(120, '3')).left(5);
    EXPECT_EQ(DecodeSettingsText(cutShort, kStored), "333" + kStored.mid(3));
}

TEST(Upgrade, CopiesWholeFilesAndLeavesAMarker) {
    const test::TemporaryBase base;
    const QByteArray track = Noise(20500 * 128);
    base.Write("Tracks/A.TRX", track);
    base.Write("Tracks/B.trx", "old");
    base.Write("Tracks/B.ntr", "new");
    base.Write("LogBook/A.lgg", "log");
    UpgradeDataFiles({});

    EXPECT_TRUE(base.Read("Tracks/A.ntr") == track);
    EXPECT_EQ(base.Read("Tracks/Security/A.txt").size(), 44);
    EXPECT_EQ(files::List("C:\\Tracks"), QStringList({"A.ntr", "B.ntr", "B.trx"}));
    EXPECT_EQ(base.Read("Tracks/B.ntr"), "new");
    EXPECT_EQ(base.Read("LogBook/A.nlo"), "log");
    EXPECT_TRUE(files::Exists("C:\\LogBook\\Security\\A.txt"));
}

TEST(Upgrade, AFailedWriteKeepsTheOldFile) {
    for (const char* failing : {"A.ntr", "A.txt"}) {
        const test::TemporaryBase base;
        base.Write("Tracks/A.trx", Noise(277));
        const files::FailingDisk disk(failing);
        UpgradeDataFiles({});
        EXPECT_EQ(files::List("C:\\Tracks"), QStringList({"A.trx"}));
    }
}

}  // namespace
}  // namespace zarvo::shell
