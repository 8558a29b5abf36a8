/*
 * Fills a chart with ports, berths, service providers, stations and outdoor places from a list,
 * and encodes them into directories. AddPorts has PortMaker furnish each place, which also puts
 * provider points on the chart and links nearby photos, and then has DemoBook write pages for the
 * ports. Stations and outdoor places follow, and the icons' room is reserved in the lettering once
 * the directories are complete. Photos must be in the chart beforehand, since they are found by
 * searching its features.
 */
#include "chartmaker/shipped/content.h"

#include <algorithm>
#include <cmath>

#include "chartmaker/shipped/demo_book.h"
#include "chartmaker/shipped/demo_stations.h"

namespace zarvo::chartmaker {
namespace {

// The order counts: a value is the index into kSizes, is compared with an offer's least size, and
// is added to the level and the details.
enum PortSize { kQuay, kMarina, kHarbour };
constexpr std::string_view kSizes[] = {"quay", "marina", "harbour"};
constexpr int kQuayLevel = 6, kHarbourLevel = 8;  // shown up to the ranges 4 and 16
constexpr double kPhotoReach = 3500;              // metres
constexpr Zoom kProviderZoom{0, 1};
constexpr Box kPortPixels{0, 0, 23, 23}, kStationPixels{-11, -11, 11, 11}, kPlatePixels{-8, -8, 8, 8};

/// The zoom indexes at which a place of a level is drawn.
Zoom ZoomOf(int level) { return {0, level - 1}; }

/// Places ashore, the nearest first, so far apart that the services' icons don't touch.
std::vector<XY> PlotsNear(XY port, const Seabed& seabed) {
    constexpr double kPlotMetres = 45, kInlandMetres = 60;
    constexpr int kReach = 30;
    // Distances on the ground are multiplied by the seabed's stretch to get projected units. The
    // grid spans 30 steps of 45 m, or 1350 m, to each side of the port.
    const double step = kPlotMetres * seabed.Stretch();
    std::vector<XY> plots;
    for (int row = -kReach; row <= kReach; ++row) {
        for (int column = -kReach; column <= kReach; ++column) {
            const XY at{port.x + column * step, port.y + row * step};
            // The distance is negative on land, so a plot must lie more than 60 m inland. The nine
            // plots in the middle stay free for the port's own icon.
            if (seabed.DistanceFromCoast(at) < -kInlandMetres && (std::abs(row) > 1 || std::abs(column) > 1))
                plots.push_back(at);
        }
    }
    std::ranges::stable_sort(plots, {}, [port](XY at) { return std::hypot(at.x - port.x, at.y - port.y); });
    return plots;
}

// Without a provider the service is merely listed, and no point goes on the chart.
struct Offer {
    const char* group;
    const char* service;
    PortSize leastSize;
    const char* provider = nullptr;
    int category = 0;  ///< The provider's `catser`.
};

// Keep the rows of a group together: the book's page starts a new heading whenever the group
// changes. A quay gets three of these services and two providers, a marina seven and four, a
// harbour ten and six.
constexpr Offer kOffers[] = {
    {"Alongside", "Water", kQuay},
    {"Alongside", "Shore power", kMarina},
    {"Fuel and repairs", "Diesel", kQuay, "Demo Fuel", 21},
    {"Fuel and repairs", "Gasoline", kHarbour},
    {"Fuel and repairs", "Boatyard", kMarina, "Demo Boatyard", 1},
    {"Fuel and repairs", "Electrics", kHarbour, "Demo Electrics", 40},
    {"Ashore", "Stores", kQuay, "Demo Stores", 20},
    {"Ashore", "Restaurants-Bars", kMarina, "Demo Inn", 23},
    {"Ashore", "Laundry", kMarina},
    {"Ashore", "Taxi", kHarbour, "Demo Taxi", 6},
};

// One running number serves telephone numbers and provider ids alike, so the same maker has to
// furnish ports and berths; a second one on the same chart would repeat the ids.
class PortMaker {
public:
    PortMaker(Chart& chart, const Seabed& seabed, Lettering& lettering)
        : chart_(chart), seabed_(seabed), lettering_(lettering) {}

    void Furnish(Place& port, const std::string& sizeName) {
        // An unknown name gives the index one past the last size, which the next line turns into
        // an error.
        const int size = static_cast<int>(std::find(std::begin(kSizes), std::end(kSizes), sizeName) - kSizes);
        if (size == std::ssize(kSizes)) throw ChartError("unknown size of port");
        // For a marina `size` is 1, which makes level 7, 55 berths, a length of 21 m and a depth
        // of 3.5 m.
        port.level = kQuayLevel + size;
        port.details = {{"Tel.", NextTelephone()},
                        {"Address", "Demo Quay 1 (invented)"},
                        {"City name", port.name},
                        {"vhf", 12},
                        {"Transient Berths", 10 + 45 * size},
                        {"Opening", size == kQuay ? "Summer" : "All year"},
                        {"Max Length", std::to_string(12 + 9 * size) + " m"},
                        {"Approach Depth", std::to_string(2 + size) + ".5 m"}};
        const std::vector<XY> plots = PlotsNear(Project(port.at), seabed_);
        // There must be a plot for each row of kOffers, ten in all, even for a quay. That is more
        // than the providers need and keeps the index below in range.
        if (plots.size() < std::size(kOffers)) throw ChartError("it lies too far from land");
        for (const Offer& offer : kOffers) {
            if (size < offer.leastSize) continue;
            port.services.push_back({offer.group, offer.service});
            // The count of providers so far picks the plot, and AddProvider raises it, so each
            // provider gets the next nearest plot.
            if (offer.provider) AddProvider(port, offer, Unproject(plots[port.providers.size()]));
        }
        LinkPhotos(port);
    }

private:
    /// No network has numbers like these.
    std::string NextTelephone() { return "000 000 " + std::to_string(++serial_); }

    void AddProvider(Place& port, const Offer& offer, LonLat at) {
        // This comes first because it advances the serial, which then becomes the provider's id. A
        // first port takes 101 for itself and 102 for its first provider.
        const std::string telephone = NextTelephone();
        // Added before the street is made up, so that the first provider lives in "Demo Street 1".
        port.providers.push_back(static_cast<std::uint32_t>(serial_));
        chart_.AddPoint(layer::Services, cls::psgiio, at,
                        {{"uniqid", serial_},
                         {"catser", offer.category},
                         {"OBJNAM", std::string(offer.provider) + " (invented)"},
                         {"telnum", telephone},
                         {"strnam", "Demo Street " + std::to_string(port.providers.size())},
                         {"citynm", port.name}},
                        kProviderZoom);
        lettering_.Reserve(at, kProviderZoom, kPlatePixels);
    }

    void LinkPhotos(Place& port) const {
        const XY at = Project(port.at);
        for (const Feature& feature : chart_.features) {
            if (feature.objects[0].classCode != cls::panpho) continue;
            const XY eye = Project(feature.paths[0][0]);
            if (std::hypot(eye.x - at.x, eye.y - at.y) > kPhotoReach * seabed_.Stretch()) continue;
            // The id must be stored as an int under "uniqid"; a photo without it, or with another
            // type, ends in an exception.
            port.photos.push_back(
                static_cast<std::uint32_t>(std::get<int>(feature.objects[0].attributes.at("uniqid"))));
        }
    }

    Chart& chart_;
    const Seabed& seabed_;
    Lettering& lettering_;
    int serial_ = 100;
};

void AddPorts(Directory& ports, PortMaker maker, const FeatureList& list, DemoBook& book) {
    ForEntries(list, "port", [&](const Entry& entry) {
        Place& port = ports.Add(entry.Text(0), PlaceKind::Port, entry.At());
        maker.Furnish(port, entry.Word(0));
        // The page prints the services and details, so the port must be furnished first.
        book.AddPage(port, entry.Text(1));
    });
    ForEntries(list, "berth", [&](const Entry& entry) {
        Place& berth = ports.Add(entry.Text(0), PlaceKind::Port, entry.At());
        berth.parent = entry.Text(1);
        maker.Furnish(berth, "quay");
        // Furnish has just set the level of a quay, 6. A berth replaces it with 4 and so drops out
        // of view two zoom indexes earlier.
        berth.level = kQuayLevel - 2;
    });
}

Directory OutdoorPlaces(const FeatureList& list) {
    const std::map<std::string, PlaceKind> kinds = {
        {"7", PlaceKind::Outdoor7}, {"9", PlaceKind::Outdoor9}, {"10", PlaceKind::Outdoor10}};
    Directory places;
    ForEntries(list, "outdoor", [&](const Entry& entry) {
        if (!kinds.contains(entry.Word(0))) throw ChartError("unknown kind of outdoor place");
        Place& place = places.Add(entry.Text(0), kinds.at(entry.Word(0)), entry.At());
        place.level = kQuayLevel;
        place.services = {{"Outdoors", "Footpath"}};
        place.details = {{"Information", entry.Text(1) + " (Invented.)"},
                         {"Elevation", static_cast<int>(entry.Number(1))}};
    });
    return places;
}

void ReserveIcons(const Directory& directory, Lettering& lettering) {
    for (const Place& place : directory.places) {
        const bool station = place.kind == PlaceKind::TideStation || place.kind == PlaceKind::CurrentStation;
        const Box pixels = place.kind == PlaceKind::Port ? kPortPixels : station ? kStationPixels : kPlatePixels;
        // Room is kept at just the zoom indexes at which the icon is drawn; level 6 gives 0 to 5.
        lettering.Reserve(place.at, ZoomOf(place.level), pixels);
    }
}

}  // namespace

// The chart that stands alone has its ports embedded; those of a card have them in a file of their own.
void AddContent(Chart& chart, const Waters& waters, const std::filesystem::path& folder, const Seabed& seabed,
                Lettering& lettering) {
    const FeatureList list = ReadFeatureList(folder / "places.txt");
    // Stations go into `embedded` in both cases. Ports join them there when the chart stands alone
    // and otherwise go into `beside`.
    Directory embedded, beside;
    DemoBook book(chart, waters);
    AddPorts(waters.standsAlone ? embedded : beside, {chart, seabed, lettering}, list, book);
    // The index links to the pages collected so far, so it follows AddPorts.
    book.AddIndexes(folder);
    for (const char* kind : {"tide", "current"}) {
        ForEntries(list, kind, [&seabed](const Entry& entry) {
            // A distance of 0, right on the coast, counts as land too.
            if (seabed.DistanceFromCoast(Project(entry.At())) <= 0) throw ChartError("it lies on land");
        });
    }
    AddStations(embedded, list, kHarbourLevel);
    const Directory outdoors = OutdoorPlaces(list);
    for (const Directory* directory : std::array<const Directory*, 3>{&embedded, &beside, &outdoors})
        ReserveIcons(*directory, lettering);

    chart.directory = EncodeDirectory(embedded);
    if (!waters.standsAlone) chart.files[".bp2"] = EncodeDirectory(beside);
    chart.files[".bp3"] = EncodeDirectory(outdoors);
}

}  // namespace zarvo::chartmaker
