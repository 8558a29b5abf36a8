/*
 * Builds chart objects for navigation marks and lights from short texts. MakeMark looks its kind
 * up in a fixed table and returns the buoy or beacon first, followed in some cases by a topmark.
 * MakeLights splits a light character with one regular expression, checks its rhythm against a
 * second table, and returns a single light or a copy for each sector. The functions share no
 * state, and a kind, character or sector that isn't recognised ends in a ChartError.
 */
#include "chartmaker/shipped/aids.h"

#include <QRegularExpression>
#include <algorithm>

namespace zarvo::chartmaker {
namespace {

enum Paint { kWhite = 1, kBlack, kRed, kGreen, kYellow = 6 };
enum BuoyShape { kCone = 1, kCan, kSphere, kPillar };
enum Topmark { kConeUp = 1, kBall = 3, kTwoBalls, kCylinder, kSaltire = 7, kWest = 10, kEast, kNorth = 13, kSouth };
constexpr int kPileBeacon = 5, kMinorRange = 4;

// Unused places in `colours` stay 0, which no Paint value uses, so the first 0 marks the end of
// the list.
struct MarkKind {
    std::string_view name;
    int buoyClass, beaconClass;
    BuoyShape shape;
    std::array<int, 3> colours;
    const char* category;
    int value;
    Topmark topmark;
};

constexpr MarkKind kMarks[] = {
    {"port", cls::BOYLAT, cls::BCNLAT, kCan, {kRed}, "CATLAM", 1, kCylinder},
    {"starboard", cls::BOYLAT, cls::BCNLAT, kCone, {kGreen}, "CATLAM", 2, kConeUp},
    {"north", cls::BOYCAR, cls::BCNCAR, kPillar, {kBlack, kYellow}, "CATCAM", 1, kNorth},
    {"east", cls::BOYCAR, cls::BCNCAR, kPillar, {kBlack, kYellow, kBlack}, "CATCAM", 2, kEast},
    {"south", cls::BOYCAR, cls::BCNCAR, kPillar, {kYellow, kBlack}, "CATCAM", 3, kSouth},
    {"west", cls::BOYCAR, cls::BCNCAR, kPillar, {kYellow, kBlack, kYellow}, "CATCAM", 4, kWest},
    {"danger", cls::BOYISD, cls::BCNISD, kPillar, {kBlack, kRed, kBlack}, "COLPAT", 1, kTwoBalls},
    {"safe", cls::BOYSAW, cls::BCNSAW, kPillar, {kRed, kWhite}, "COLPAT", 2, kBall},
    {"special", cls::BOYSPP, cls::BCNSPP, kPillar, {kYellow}, "CATSPM", 27, kSaltire},
};

constexpr std::pair<std::string_view, int> kCharacters[] = {
    {"F", 1},   {"Fl", 2}, {"LFl", 3}, {"Q", 4},      {"VQ", 5},
    {"Iso", 7}, {"Oc", 8}, {"Mo", 12}, {"Q+LFl", 25}, {"VQ+LFl", 26},
};

// Whatever isn't exactly R, G or Y gives white. This covers "Fl.10s", where the colour is left
// out, but also a text of several letters such as "WR".
List ColourOf(const QString& letter) {
    return {letter == "R" ? kRed : letter == "G" ? kGreen : letter == "Y" ? kYellow : kWhite};
}

}  // namespace

std::vector<Object> MakeMark(const std::string& kind, bool floating, const std::string& name) {
    const auto mark = std::ranges::find(kMarks, kind, &MarkKind::name);
    if (mark == std::end(kMarks)) throw ChartError("no mark is of the kind \"" + kind + '"');
    // North holds {kBlack, kYellow, 0} and yields two colours. East fills the array, so the search
    // runs to its end and yields three.
    const List colours(mark->colours.begin(), std::ranges::find(mark->colours, 0));
    std::vector<Object> objects{{floating ? mark->buoyClass : mark->beaconClass,
                                 {{floating ? "BOYSHP" : "BCNSHP", floating ? int{mark->shape} : kPileBeacon},
                                  {"COLOUR", colours},
                                  {mark->category, mark->value}}}};
    if (!name.empty()) objects[0].attributes["OBJNAM"] = name;
    // A can or a cone shows its side by its own shape.
    if (!floating || mark->shape == kPillar) {
        // The topmark has one colour: black if the mark has black anywhere, otherwise the first
        // colour. South (yellow, black) gets a black topmark, safe (red, white) a red one.
        const int paint = std::ranges::count(colours, kBlack) > 0 ? kBlack : colours[0];
        objects.push_back({cls::TOPMAR, {{"TOPSHP", int{mark->topmark}}, {"COLOUR", List{paint}}}});
    }
    return objects;
}

std::vector<Object> MakeLights(const std::string& character, const std::vector<std::string>& sectors) {
    if (character.empty()) return {};
    // The values are the numbers of the capture groups in the expression below. A group added or
    // moved there must be moved here too.
    enum Group { kRhythm = 1, kGroup, kLongFlash, kColours, kPeriod, kHeight, kRange };
    const QRegularExpression form(
        R"(^(LFl|Fl|F|VQ|Q|Iso|Oc|Mo)(\(\w+\))?(\+LFl)?\.?([WRGY]*)\.?(?:([\d.]+)s)?(?:(\d+)m)?(?:(\d+)M)?$)");
    const QRegularExpressionMatch parts = form.match(QString::fromStdString(character));
    // A text that doesn't fit the form leaves the captures empty, so the lookup below fails and
    // reports it. The lookup also turns down combinations that the form lets through: "Q+LFl" is
    // in the table, "Fl+LFl" isn't.
    const std::string rhythm = (parts.captured(kRhythm) + parts.captured(kLongFlash)).toStdString();
    const auto known = std::ranges::find(kCharacters, rhythm, &std::pair<std::string_view, int>::first);
    if (known == std::end(kCharacters)) throw ChartError('"' + character + "\" is no light character");

    Attributes light{{"LITCHR", known->second}, {"COLOUR", ColourOf(parts.captured(kColours))}};
    // For "Fl(2)R.10s12m7M" the range is 7, the group "(2)" with its brackets, the period 10 and
    // the height 12. Without a range the light gets kMinorRange; the other parts are left out when
    // the text lacks them.
    light["VALNMR"] = parts.hasCaptured(kRange) ? parts.captured(kRange).toInt() : kMinorRange;
    if (parts.hasCaptured(kGroup)) light["SIGGRP"] = parts.captured(kGroup).toStdString();
    if (parts.hasCaptured(kPeriod)) light["SIGPER"] = parts.captured(kPeriod).toDouble();
    if (parts.hasCaptured(kHeight)) light["HEIGHT"] = parts.captured(kHeight).toDouble();
    if (sectors.empty()) return {{cls::LIGHTS, light}};

    std::vector<Object> lights;
    for (const std::string& sector : sectors) {
        const auto limits = QRegularExpression(R"(^([WRGY])(\d+)-(\d+)$)").match(QString::fromStdString(sector));
        if (!limits.hasMatch()) throw ChartError('"' + sector + "\" is no sector");
        // The same `light` serves each round, so colour and both limits must be set anew each
        // time, while rhythm, period, height and range carry over. The sector's letter replaces
        // the colour from the character.
        light["COLOUR"] = ColourOf(limits.captured(1));
        light["SECTR1"] = limits.captured(2).toDouble();
        light["SECTR2"] = limits.captured(3).toDouble();
        lights.push_back({cls::LIGHTS, light});
    }
    return lights;
}

}  // namespace zarvo::chartmaker
