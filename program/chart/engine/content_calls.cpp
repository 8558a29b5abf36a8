// The engine's tides, currents, ports, photos and object texts.
#include <array>

#include "platform/core/text.h"
#include "program/chart/engine.h"
#include "program/chart/engine/exports.h"

namespace zarvo::chart {
namespace {

constexpr int kSpanHours = 24;
constexpr int kSixMinuteStep = 2;
constexpr int kDegreesAndMinutes = 0;

// A text that an export reads or writes through a `char**`.
class Buffer {
public:
    Buffer() = default;
    explicit Buffer(const QString& start) { qstrncpy(bytes_.data(), text::Encode(start).constData(), bytes_.size()); }
    Buffer(const Buffer&) = delete;

    operator char**() { return &pointer_; }
    QString Text() const { return text::Decode(bytes_.data()); }

private:
    std::array<char, KL_TEXT_SIZE> bytes_{};
    char* pointer_ = bytes_.data();
};

QStringList ListedTexts(int count, const std::function<int(int, char**)>& entry) {
    QStringList texts;
    Buffer name;
    for (int i = 0; i < count; ++i) {
        if (entry(i, name) == KL_OK) texts << name.Text();
    }
    return texts;
}

}  // namespace

bool Engine::HasServices() const { return exports_->klHasPortsOrStations() == KL_OK; }

bool Engine::HasOutdoorSites() const { return exports_->klHasOutdoorPlaces() == KL_OK; }

void Engine::SetLocalTimeOffset(int seconds) { exports_->klSetLocalTimeOffset(seconds); }

std::optional<int> Engine::PredictTideNear(QPoint pixel, const PredictionTime& from) {
    int station = 0;
    pixel -= shift_;
    if (exports_->klPredictTideAt(pixel.x(), pixel.y(), kSpanHours, kSixMinuteStep, Buffer(from.date),
                                  Buffer(from.time), &station) < KL_OK) {
        return std::nullopt;
    }
    return station;
}

bool Engine::PredictTide(int station, const PredictionTime& from) {
    return exports_->klPredictTide(station, Buffer(from.date), Buffer(from.time), kSpanHours, kSixMinuteStep) == KL_OK;
}

bool Engine::PredictCurrent(int station, const PredictionTime& from) {
    return exports_->klPredictCurrent(station, Buffer(from.date), Buffer(from.time), kSpanHours, kSixMinuteStep) ==
           KL_OK;
}

std::vector<TideSample> Engine::TideSamples() {
    std::vector<TideSample> samples;
    Buffer kind, time;
    double height = 0;
    while (exports_->klNextTideSample(samples.empty(), kind, time, &height) == KL_OK)
        samples.push_back({time.Text(), height});
    return samples;
}

std::optional<TideSample> Engine::TideTurn(bool high, bool first) {
    Buffer kind, time;
    double height = 0;
    if (exports_->klGetHighOrLowWater(high, first, kind, time, &height) != KL_OK || time.Text() == "--:--")
        return std::nullopt;
    return TideSample{time.Text(), height};
}

std::vector<CurrentSample> Engine::CurrentSamples() {
    std::vector<CurrentSample> samples;
    Buffer kind, time, slack;
    double direction = 0, knots = 0;
    while (exports_->klNextCurrentSample(samples.empty(), kind, time, &direction, slack, &knots) == KL_OK) {
        samples.push_back({time.Text(), direction, knots});
    }
    return samples;
}

QString Engine::TideStationName(int station) {
    Buffer name;
    int x = 0, y = 0;
    exports_->klGetStationInMercator(station, KL_SITE_TIDE_STATION, name, &x, &y);
    return name.Text();
}

std::optional<Site> Engine::CurrentStationNear(QPoint pixel) {
    Buffer name;
    int station = 0, x = 0, y = 0;
    pixel -= shift_;
    if (exports_->klFindStationAt(pixel.x(), pixel.y(), KL_SITE_CURRENT_STATION, &station, name, &x, &y) < KL_OK)
        return std::nullopt;
    return Site{station, name.Text()};
}

std::vector<Station> Engine::ListedStations(int kind) {
    std::vector<Station> stations;
    Buffer name;
    Station station;
    int x = 0, y = 0;
    double scale = 0;
    for (int first = 1; exports_->klNextStation(first, &station.code, name, &x, &y, &scale) == KL_OK; first = 0) {
        if (exports_->klGetStation(station.code, kind, name, &station.position.lat, &station.position.lon) == KL_OK) {
            stations.push_back(station);
        }
    }
    return stations;
}

std::vector<Station> Engine::TideStationsInView() {
    int x0 = 0, y0 = 0, x1 = 0, y1 = 0;
    if (exports_->klGetViewInMercator(&x0, &y0, &x1, &y1) != KL_OK ||
        exports_->klListStationsInMercator(x0, y0, x1, y1, 1, KL_SITE_TIDE_STATION) < KL_OK)
        return {};
    return ListedStations(KL_SITE_TIDE_STATION);
}

std::vector<Station> Engine::CurrentStationsBetween(Degrees northEast, Degrees southWest) {
    if (exports_->klListStations(northEast.lon, northEast.lat, southWest.lon, southWest.lat, 1,
                                 KL_SITE_CURRENT_STATION) < KL_OK)
        return {};
    return ListedStations(KL_SITE_CURRENT_STATION);
}

std::vector<ListedPort> Engine::Ports() {
    std::vector<ListedPort> ports;
    Buffer code, name, kind, latitude, longitude;
    const auto step = [&](const auto& walk, int index) {
        return walk(index == 0, code, name, kind, latitude, longitude, kDegreesAndMinutes) == KL_OK;
    };
    int count = 0;
    exports_->klListPorts(&count);
    for (int i = 0; i < count && step(exports_->klNextPortAsText, i); ++i) {
        ports.push_back({{code.Text().toInt(), name.Text()}, latitude.Text(), longitude.Text(), {}});
        int attached = 0;
        exports_->klCountPortSubEntries(&attached);
        for (int k = 0; k < attached && step(exports_->klNextPortSubEntry, k); ++k) {
            ports.back().attached.push_back({code.Text().toInt(), name.Text()});
        }
    }
    return ports;
}

std::optional<Degrees> Engine::SitePosition(int code) {
    Buffer name, kind;
    Degrees position;
    if (exports_->klGetPort(code, name, &position.lat, &position.lon, kind) < KL_OK) return std::nullopt;
    return position;
}

bool Engine::FindPortNear(QPoint pixel) {
    pixel -= shift_;
    return exports_->klListSitesAt(pixel.x(), pixel.y(), KL_SITE_PORT) >= KL_OK;
}

std::optional<NearSite> Engine::FirstNearSite() {
    Buffer name, latitude, longitude;
    int code = 0, x = 0, y = 0;
    double scale = 0;
    if (exports_->klNextSite(1, &code, name, &x, &y, &scale) != KL_OK) return std::nullopt;
    exports_->klFormatMercatorPoint(x, y, latitude, longitude);
    return NearSite{{code, name.Text()}, latitude.Text(), longitude.Text()};
}

std::vector<ServiceRow> Engine::Services(int port) {
    constexpr short kWithProviders = 2;
    std::vector<ServiceRow> rows;
    if (exports_->klListPortServices(port) < KL_OK) return rows;
    Buffer group, entry;
    int item = 0, isService = 0;
    short match = 0;
    while (exports_->klNextPortService(rows.empty(), group, &item, &isService, entry, &match) == KL_OK) {
        rows.push_back({group.Text(), entry.Text(), match == kWithProviders});
    }
    return rows;
}

std::vector<ServiceContact> Engine::ServiceContacts(const QString& service) {
    std::vector<ServiceContact> contacts;
    const QByteArray wanted = text::Encode(service);
    Buffer name, telephone, street, town, postcode, state;
    while (exports_->klNextPortProvider(contacts.empty(), wanted.constData(), name, telephone, street, town, postcode,
                                        state) >= KL_OK) {
        contacts.push_back(
            {name.Text(), telephone.Text(), {street.Text(), town.Text(), postcode.Text(), state.Text()}});
    }
    return contacts;
}

std::vector<PortDetail> Engine::PortDetails(int port) {
    std::vector<PortDetail> details;
    for (int field = 0, count = exports_->klCountPortDetails(); field < count; ++field) {
        Buffer name, value;
        if (exports_->klGetPortDetail(port, field, name, value) == KL_OK)
            details.push_back({name.Text(), value.Text()});
    }
    return details;
}

QStringList Engine::PhotoNames(int port) {
    return ListedTexts(exports_->klListPortPhotos(port), exports_->klGetPortPhotoName);
}

QStringList Engine::PilotBookTexts(int port) {
    return ListedTexts(exports_->klListPortPilotPages(port), exports_->klGetPortPilotPageName);
}

bool Engine::OpenPilotBook(WindowHost& parent, const QString& portName, QRect place) {
    return exports_->klOpenPilotBook(&parent, text::Encode(portName).constData(), place.x(), place.y(), place.width(),
                                     place.height()) == KL_OK;
}

bool Engine::DrawPhoto(Canvas& canvas, const QString& name, QSize size) {
    return exports_->klDrawPhoto(&canvas, text::Encode(name).constData(), 0, 0, size.width(), size.height()) >= 0;
}

void Engine::ScrollPhoto(Canvas& canvas, PhotoStep step) { exports_->klScrollPhoto(&canvas, static_cast<int>(step)); }

std::optional<int> Engine::PickObjects(QPoint pixel) {
    int count = 0;
    pixel -= shift_;
    if (exports_->klPickObjectsAt(pixel.x(), pixel.y(), &count) != KL_OK) return std::nullopt;
    return count;
}

ObjectText Engine::DescribeObject(ObjectWalk walk, Canvas& symbol) {
    Buffer description;
    const int result = exports_->klDescribeObject(static_cast<int>(walk), &symbol, description);
    return {result, description.Text()};
}

}  // namespace zarvo::chart
