#include "platform/core/text.h"

#include <gtest/gtest.h>

#include <QLocale>

#include "tests/support/support.h"

namespace zarvo::text {

TEST(Text, RoundsHalvesAwayFromZeroAndHasAPointInAnyLocale) {
    QLocale::setDefault(QLocale(QLocale::NorwegianBokmal));
    const std::tuple<double, int, int, const char*> cases[] = {
        {0.25, 1, 0, "0.3"}, {-0.25, 1, 0, "-0.3"}, {-0.04, 1, 0, "0.0"}, {1.005, 2, 0, "1.01"}, {9.96, 1, 0, "10.0"},
        {-7, 0, 3, "-007"},  {1234, 0, 2, "1234"},  {2.5, 0, 0, "3"},     {5.5, 1, 4, "05.5"},   {NAN, 0, 0, "0"}};
    for (const auto& [value, decimals, width, expected] : cases)
        EXPECT_EQ(Fixed(value, decimals, width), expected) << value;
    EXPECT_EQ(Number(1.5), "1.5");
    QLocale::setDefault(QLocale::c());
}

TEST(Text, RoundsHalvesToEvenAndStaysInRange) {
    for (const auto& [value, whole] : {std::pair(2.5, 2), {3.5, 4}, {-2.5, -2}, {1e30, INT32_MAX}, {NAN, 0}})
        EXPECT_EQ(RoundToInt(value), whole);
}

TEST(Text, ReadsLeadingNumbers) {
    for (const auto& [text, value] :
         {std::pair(" 5 Nm", 5.0), {"-1.5e1x", -15}, {"+.5", 0.5}, {"Nm", 0}, {"nan", 0}, {"", 0}})
        EXPECT_EQ(LeadingNumber(text), value) << text;
}

TEST(Text, CodePageKeepsEveryByte) {
    QByteArray all;
    for (int byte = 0; byte < 256; ++byte) all += char(byte);
    EXPECT_EQ(Encode(Decode(all)), all);
    EXPECT_EQ(Encode("ø€Ж"), "\xF8\x80?");
}

TEST(Text, AFieldHoldsAnyAlphabetAndReadsOldBytesAsBefore) {
    for (const char* old : {"SØ–S", "CAFÉ…", "Strauß’"}) {
        const QByteArray bytes = Encode(old);
        ASSERT_TRUE(bytes.isValidUtf8());
        EXPECT_EQ(EncodeField(old), bytes);
        EXPECT_EQ(DecodeField(bytes), old);
    }
    for (const QString text : {"Łódź", "Ψαρά", "小豆島 🐟", "\u0081", ""})
        EXPECT_EQ(DecodeField(EncodeField(text)), text);
    EXPECT_EQ(EncodeField("aЖ"),
              "\x81"
              "a\xD0\x96");
    EXPECT_EQ(DecodeField("\x81\xFF"), "\u0081ÿ") << "not UTF-8";
}

TEST(Text, AFieldIsNeverCutWithinALetter) {
    for (const auto& [text, bytes, fitted] : {std::tuple("Остров", 8, "Ост"),
                                              {"Остров", 13, "Остров"},
                                              {"ééééЖ", 4, "éééé"},
                                              {"島島", 6, "島"},
                                              {"a🐟", 5, "a"},
                                              {"xИ\u0306", 5, "x"},
                                              {"Ж", 2, ""}})
        EXPECT_EQ(FitField(text, bytes), fitted) << text;
    EXPECT_EQ(FitCharacters("ab🐟", 3), "ab");
}

}  // namespace zarvo::text
