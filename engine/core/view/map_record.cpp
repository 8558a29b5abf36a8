#include "engine/core/view/map_record.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace zarvo::engine {
namespace {

constexpr int kExtraLevels = 6;
constexpr std::int64_t kFarAway = std::int64_t{1} << 50;

/// Truncates; what does not fit, not-a-number included, becomes the limit.
std::int64_t Truncate(double value, std::int64_t limit) {
    const auto bound = static_cast<double>(limit);
    return value > -bound && value < bound ? static_cast<std::int64_t>(value) : value < 0 ? -limit : limit;
}

std::int32_t ToInt32(double value) {
    return static_cast<std::int32_t>(Truncate(value, std::numeric_limits<std::int32_t>::max()));
}

int NearestPowerOfTwo(double value) {
    return static_cast<int>(Truncate(std::floor(std::log(value) / kLn2 + 0.5), 1000));
}

int ShiftLimit(const MapDirectoryEntry& entry) { return std::min(entry.level, kExtraLevels + kNativeShift); }

std::int32_t IntoWorld(std::int64_t x) {
    if (x > kMercatorXLimit)
        x -= kWorldWidth;
    else if (x < -kMercatorXLimit)
        x += kWorldWidth;
    return ToInt32(static_cast<double>(x));
}

/// Moves a Mercator box so that its centre is `centre`.
Box Centred(const Box& box, MercatorPoint centre) {
    const std::int64_t west = box.CrossesDateLine() ? WrapMercatorX(box.x0) : box.x0;
    const std::int64_t east = box.CrossesDateLine() ? WrapMercatorX(box.x1) : box.x1;
    const std::int64_t dx = centre.x - (west + east) / 2;
    const std::int64_t dy = centre.y - (std::int64_t{box.y0} + box.y1) / 2;
    return {IntoWorld(west + dx), ToInt32(static_cast<double>(box.y0 + dy)), IntoWorld(east + dx),
            ToInt32(static_cast<double>(box.y1 + dy))};
}

}  // namespace

Status ScaleToZoomShift(const MapDirectoryEntry& entry, double scale, int& shift) {
    shift = NearestPowerOfTwo(scale / ScaleOfShift(entry, 0));
    if (shift > ShiftLimit(entry)) return status::kShiftAboveLimit;
    return shift < 0 ? status::kShiftBelowZero : status::kOk;
}

double ScaleOfShift(const MapDirectoryEntry& entry, int shift) {
    return std::ldexp(entry.referenceMetres / kTwoNauticalMiles, shift);
}

MapRecord::MapRecord(const MapCell& cell)
    : file(cell.file), entry(cell.entry), window{{-kFarAway, -kFarAway}, {kFarAway, kFarAway}}, visible(entry.bounds) {
    if (entry.width < 1 || entry.height < 1) return;
    const Box& bounds = entry.bounds;
    const double width = bounds.CrossesDateLine() ? WrapMercatorX(bounds.x1) - WrapMercatorX(bounds.x0)
                                                  : static_cast<double>(bounds.x1) - bounds.x0;
    metresPerUnitX = static_cast<float>(width / entry.width);
    metresPerUnitY = static_cast<float>((static_cast<double>(bounds.y1) - bounds.y0) / entry.height);
}

MapUnits MapRecord::LevelToMapUnits(Pixel pixel) const {
    return {(std::int64_t{pixel.x} << zoomShift) + origin.x, (std::int64_t{pixel.y} << zoomShift) + origin.y};
}

Pixel MapRecord::MapUnitsToLevel(MapUnits units) const {
    return {ClampPixel((units.x - origin.x) >> zoomShift), ClampPixel((units.y - origin.y) >> zoomShift)};
}

MercatorPoint MapRecord::MapUnitsToMercator(MapUnits units) const {
    const auto metres = [](std::int64_t value, float perUnit, std::int32_t edge) {
        return ToInt32(perUnit * static_cast<double>(value) + edge + (value < 0 ? -0.5 : 0.5));
    };
    return {IntoWorld(metres(units.x, metresPerUnitX, entry.bounds.x0)),
            metres(units.y, metresPerUnitY, entry.bounds.y0)};
}

MapUnits MapRecord::ToMapUnits(std::int64_t mercatorX, std::int64_t mercatorY) const {
    std::int64_t west = entry.bounds.x0;
    if (entry.bounds.CrossesDateLine()) {
        west = WrapMercatorX(entry.bounds.x0);
        if (mercatorX < 0) mercatorX += kWorldWidth;
    }
    return {Truncate(static_cast<double>(mercatorX - west) / metresPerUnitX + 0.5, kFarAway),
            Truncate(static_cast<double>(mercatorY - entry.bounds.y0) / metresPerUnitY + 0.5, kFarAway)};
}

Status MapRecord::MercatorToMapUnits(MercatorPoint point, MapUnits& units) const {
    units = {};
    if (point.y > kMercatorYLimit || point.y < -kMercatorYLimit) return status::kBadLatitude;
    if (point.x > kMercatorXLimit || point.x < -kMercatorXLimit) return status::kBadLongitude;
    const MapUnits exact = ToMapUnits(point.x, point.y);
    units = {ToInt32(static_cast<double>(exact.x)), ToInt32(static_cast<double>(exact.y))};
    if (units != exact) return status::kTruncated;
    return UnitBox{{0, 0}, {entry.width, entry.height}}.Contains(units) ? status::kOk : status::kOutsideMap;
}

Status MapRecord::DegreesToMapUnits(GeoPosition position, MapUnits& units) const {
    MercatorPoint point;
    const Status result = DegreesToMercator(position, point);
    return IsFailure(result) ? result : MercatorToMapUnits(point, units);
}

Status MapRecord::SetZoomShift(int shift, int widthInPixels, int heightInPixels) {
    if (entry.width < 1 || entry.height < 1) return status::kMapWithoutExtent;
    screenWidth = widthInPixels;
    screenHeight = heightInPixels;
    zoomShift = std::clamp(shift, 0, std::max(entry.level, 0));
    // At its coarsest the whole cell is one picture of the reference size, whatever the screen.
    const auto side = [&](int pixels) -> std::int64_t {
        return std::int64_t{pixels == 0 || shift >= entry.level ? kReferencePixels : pixels} << zoomShift;
    };
    screenUnits = {side(widthInPixels), side(heightInPixels)};
    ComputeRecordLevels();
    if (shift > ShiftLimit(entry)) return status::kShiftAboveLimit;
    return shift < 0 ? status::kShiftBelowZero : status::kOk;
}

void MapRecord::ComputeRecordLevels() {
    scale = static_cast<float>(ScaleOfShift(entry, zoomShift));
    zoomIndex = NearestPowerOfTwo(scale) + kZoomIndexOfRangeOne;
    levelOffset = zoomShift - kNativeShift;
}

std::int64_t MapRecord::ClampOrigin(std::int64_t centre, std::int64_t screen, std::int64_t cell) const {
    if (zoomShift == entry.level) return 0;
    return std::clamp<std::int64_t>(centre - screen / 2, 0, std::max<std::int64_t>(cell - screen, 0));
}

void MapRecord::SetViewOrigin(MapUnits centre) {
    origin = {ClampOrigin(centre.x, screenUnits.x, entry.width), ClampOrigin(centre.y, screenUnits.y, entry.height)};
    window = {origin, {origin.x + screenUnits.x, origin.y + screenUnits.y}};
    const MercatorPoint low = MapUnitsToMercator(window.low), high = MapUnitsToMercator(window.high);
    visible = {low.x, low.y, high.x, high.y};
}

MapRecord MapRecord::Aligned(MercatorPoint centre, Pixel offset) const {
    MapRecord aligned = *this;
    aligned.origin = LevelToMapUnits({-offset.x, -offset.y});
    const bool referencePicture = std::min(entry.width >> zoomShift, screenWidth) == kReferencePixels &&
                                  std::min(entry.height >> zoomShift, screenHeight) == kReferencePixels;
    if (!referencePicture) {
        aligned.visible = Centred(visible, centre);
        aligned.window = {aligned.origin, aligned.LevelToMapUnits({screenWidth, screenHeight})};
    }
    return aligned;
}

bool MapRecord::ShowsSameAs(const MapRecord& other) const {
    return file == other.file && entry.index == other.entry.index && zoomShift == other.zoomShift &&
           origin == other.origin && screenUnits == other.screenUnits;
}

bool MapRecord::MeetsView(const Box& mercatorBox) const {
    UnitBox box{ToMapUnits(mercatorBox.x0, mercatorBox.y0), ToMapUnits(mercatorBox.x1, mercatorBox.y1)};
    if (box.low.x > box.high.x) {  // It runs round the back of the world: only its rows can be judged.
        box.low.x = window.low.x;
        box.high.x = window.high.x;
    }
    return window.Meets(box);
}

Box MapRecord::WindowBox() const {
    const MercatorPoint low = MapUnitsToMercator(window.low), high = MapUnitsToMercator(window.high);
    if (static_cast<double>(window.high.x - window.low.x) * metresPerUnitX >= kWorldWidth)
        return {-kMercatorXLimit, low.y, kMercatorXLimit, high.y};
    return {low.x, low.y, high.x, high.y};
}

MercatorPoint MapRecord::GetMapCentre() const {
    MercatorPoint centre;
    MidPointMercator(entry.bounds.Low(), entry.bounds.High(), centre);
    return centre;
}

std::pair<GeoPosition, GeoPosition> MapRecord::GetMapCorners() const {
    return {GeoPosition(entry.bounds.Low()), GeoPosition(entry.bounds.High())};
}

double MapRecord::EstimateMapScale() const {
    constexpr double kMilesPerHalfDegree = kMilesPerDegree / 2;
    const auto [southWest, northEast] = GetMapCorners();
    return std::floor((northEast.latitude - southWest.latitude) * kMilesPerHalfDegree * 1000 + 0.5) * 0.001;
}

int MapRecord::GetDepthValueIndex(std::int32_t depth) const {
    return static_cast<int>(std::find(depthValues.begin(), depthValues.end(), depth) - depthValues.begin());
}

double MapRecord::GetRoundedScale() const {
    constexpr int kStepThousandths = 5;
    for (const double exact : {kSmallestScale, 2 * kSmallestScale})
        if (std::abs(scale - exact) <= exact / 2) return exact;
    const auto wholeSteps = Truncate(std::floor(scale * 1000.0 + 0.5), kFarAway) / kStepThousandths;
    return static_cast<double>(wholeSteps) * (kStepThousandths / 1000.0);
}

}  // namespace zarvo::engine
