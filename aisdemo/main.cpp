// Writes "aisdemo.txt": 25 minutes of invented traffic in the eastern Solent, at an even number of bytes a second.
#include <cmath>
#include <fstream>
#include <iostream>
#include <numbers>

#include "aisdemo/encoder.h"

namespace zarvo::aisdemo {
namespace {

constexpr double kSeconds = 1500;
// Also the rate of the clock: `Feed` turns text length into time with it, so 24000 bytes are 100
// seconds.
constexpr double kBytesPerSecond = 240;
constexpr std::size_t kRoundsPerName = 20;  // about a minute and a half
constexpr double kDegree = std::numbers::pi / 180;
constexpr int kAtAnchor = 1;
constexpr int kFishing = 7;
constexpr int kHeadingAtAnchor = 250;

struct Point {
    double longitude;
    double latitude;
};

enum class Transponder { ClassA, ClassB, BaseStation };

// A vessel sails its track back and forth. With one point it lies there.
struct Voyage {
    Transponder transponder;
    Vessel vessel;
    double knots;
    // Needs at least one point. Several must not all coincide, or `FixAt` would never use up the
    // distance.
    std::vector<Point> track;
};

// Rows fill `Vessel` in the order of its fields, and those that leave out the status get 0, under
// way. The base station gives its MMSI alone, since its report holds nothing else of a vessel.
std::vector<Voyage> Traffic() {
    using enum Transponder;
    return {
        // Down the demo route the other way, so that it meets the simulator's boat wherever that is.
        {ClassA,
         {235900101, "SOLENT PETREL", "ZDAA1", "RYDE", 9900101, 60, 28, 12, 5},
         14,
         {{-1.245, 50.774}, {-1.212, 50.766}, {-1.186, 50.761}, {-1.166, 50.755}, {-1.156598, 50.747811}}},
        // Across the route.
        {ClassA,
         {235900102, "WIGHT HERON", "ZDAA2", "FISHBOURNE", 9900102, 69, 45, 30, 9},
         11,
         {{-1.170, 50.766}, {-1.200, 50.748}, {-1.208, 50.741}}},
        {ClassA,
         {235900103, "ISLAND DART", "ZDAA3", "PORTSMOUTH", 9900103, 40, 20, 12, 5},
         22,
         {{-1.118, 50.770}, {-1.160, 50.753}, {-1.162, 50.742}}},
        {ClassA,
         {235900104, "PILOT TERN", "ZDAA4", "ON STATION", 0, 50, 9, 7, 2},
         12,
         {{-1.225, 50.782}, {-1.198, 50.752}}},
        // In the fairway.
        {ClassA,
         {244900105, "NOORDERKIM", "PZAA5", "SOUTHAMPTON", 9900105, 70, 210, 50, 16},
         12,
         {{-1.120, 50.748}, {-1.165, 50.7615}, {-1.215, 50.773}, {-1.262, 50.781}}},
        {ClassA,
         {257900106, "NORDLYS AMBER", "LZAA6", "MONGSTAD", 9900106, 80, 150, 33, 14},
         10,
         {{-1.245, 50.765}, {-1.185, 50.753}, {-1.150, 50.742}, {-1.100, 50.735}}},
        {ClassA,
         {235900107, "STOUT OTTER", "ZDAA7", "FAWLEY", 9900107, 52, 14, 16, 6},
         8,
         {{-1.135, 50.760}, {-1.230, 50.786}}},
        {ClassA,
         {235900108, "GIRL MARIGOLD", "ZDAA8", "FISHING", 0, 30, 8, 6, 3, kFishing},
         3,
         {{-1.140, 50.754}, {-1.128, 50.762}}},
        // At anchor.
        {ClassA,
         {219900109, "SKARV TRADER", "OZAA9", "ESBJERG", 9900109, 70, 85, 15, 8, kAtAnchor},
         0,
         {{-1.186, 50.7465}}},
        {ClassA,
         {235900110, "MORNING CURLEW", "ZDAB1", "FOR ORDERS", 9900110, 80, 70, 20, 7, kAtAnchor},
         0,
         {{-1.134, 50.7505}}},
        {ClassB, {235900111, "IDLE PUFFIN", "ZDAB2", "", 0, 36, 7, 4, 2}, 0, {{-1.238, 50.755}}},
        // Yachts.
        {ClassB,
         {235900112, "SECOND REEF", "ZDAB3", "", 0, 36, 8, 4, 2},
         5.5,
         {{-1.176, 50.750}, {-1.186, 50.768}, {-1.204, 50.758}}},
        {ClassB,
         {235900113, "SALT LARK", "ZDAB4", "", 0, 37, 6, 4, 2},
         16,
         {{-1.262, 50.770}, {-1.215, 50.756}, {-1.140, 50.738}}},
        {ClassB, {227900114, "PETIT FULMAR", "FZAB5", "", 0, 36, 9, 5, 2}, 6.2, {{-1.148, 50.764}, {-1.150, 50.740}}},
        {BaseStation, {2329001}, 0, {{-1.141, 50.7745}}},
    };
}

// Walks the distance covered since the start of the feed along the track, leg by leg, and
// interpolates on the leg where it runs out. It keeps no state, so the same time gives the same
// fix.
Fix FixAt(const Voyage& voyage, double seconds) {
    std::vector<Point> loop = voyage.track;
    // A single point has no leg to walk, and the modulus below would be zero.
    if (loop.size() == 1)
        return {loop[0].latitude, loop[0].longitude, 0, 0,
                voyage.transponder == Transponder::ClassA ? kHeadingAtAnchor : kNoHeading};
    // Adds the way back without repeating the turning point: A, B, C becomes A, B, C, B, A, four
    // legs that end where they began.
    loop.insert(loop.end(), voyage.track.rbegin() + 1, voyage.track.rend());
    // Nautical miles: 12 knots for 1500 seconds make 5.
    double left = voyage.knots * seconds / 3600;
    for (std::size_t leg = 0;; leg = (leg + 1) % (loop.size() - 1)) {
        const Point from = loop[leg];
        const Point to = loop[leg + 1];
        // A minute of latitude is about one nautical mile; a minute of longitude shrinks with the
        // cosine of the latitude, to about 0.63 of that here.
        const double east = (to.longitude - from.longitude) * 60 * std::cos(from.latitude * kDegree);
        const double north = (to.latitude - from.latitude) * 60;
        const double length = std::hypot(east, north);
        if (left <= length) {
            // With east as the first argument, the angle runs clockwise from north. Due west is
            // -90 and becomes 270; a rounded 360 wraps to 0.
            const double course = std::fmod(std::round(std::atan2(east, north) / kDegree) + 360, 360);
            return {std::lerp(from.latitude, to.latitude, left / length),
                    std::lerp(from.longitude, to.longitude, left / length), course, voyage.knots,
                    voyage.transponder == Transponder::ClassA ? int(course) : kNoHeading};
        }
        left -= length;
    }
}

std::string Report(const Voyage& voyage, double seconds, bool withName) {
    const Fix fix = FixAt(voyage, seconds);
    const Vessel& vessel = voyage.vessel;
    if (voyage.transponder == Transponder::BaseStation) return BaseStationReport(vessel.mmsi, fix);
    if (voyage.transponder == Transponder::ClassB)
        return ClassBReport(vessel, fix) + (withName ? StaticDataReport(vessel) : "");
    // The last digit of the MMSI serves as sequence number, which has to be a single digit:
    // 235900104 uses 4.
    return PositionReport(vessel, fix) + (withName ? VoyageReport(vessel, vessel.mmsi % 10) : "");
}

// The vessels report in turn, and the length of the text so far is the clock.
std::string Feed() {
    const std::vector<Voyage> traffic = Traffic();
    std::string text;
    const auto seconds = [&text] { return double(text.size()) / kBytesPerSecond; };
    // Tested between rounds only, so the feed ends with a whole round, at the limit or a little
    // past it.
    for (std::size_t round = 0; seconds() < kSeconds; ++round) {
        for (std::size_t i = 0; i < traffic.size(); ++i) {
            // Round 1 names everyone early. Otherwise the index staggers the names: vessel 3 sends
            // its own in rounds 17 and 37, so the long messages don't bunch up.
            text += Report(traffic[i], seconds(), round == 1 || (round + i) % kRoundsPerName == 0);
        }
    }
    return text;
}

}  // namespace
}  // namespace zarvo::aisdemo

int main(int argc, char** argv) {
    if (argc != 2) {
        std::cerr << "usage: make_aisdemo FILE\n";
        return 2;
    }
    // Binary mode keeps CR LF as written on platforms that translate line ends.
    std::ofstream file(argv[1], std::ios::binary);
    // The flush brings write errors into the stream's state before that decides the exit code.
    file << zarvo::aisdemo::Feed() << std::flush;
    return file ? 0 : 1;
}
