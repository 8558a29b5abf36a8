/*
 * Turns the entries of a feature list into chart objects and lettering, and checks positions
 * against the coast and the depths. Draw goes through the list kind by kind; the steps take layer,
 * class and measures from an entry's words, add figures to the chart and reserve the room that
 * symbols need. Labels met on the way gather in labels_ and are placed last, after the names. A
 * step refuses an entry by throwing ChartError; ForEntries collects the refusals of one kind and
 * then throws, so the kinds after it are not drawn.
 */
#include "chartmaker/shipped/draughtsman.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "chartmaker/shipped/aids.h"
#include "chartmaker/shipped/coast.h"
#include "engine/catalogue/catalogue.h"

namespace zarvo::chartmaker {
namespace {

// For a point, Land and Sea are demands on its position, and Either leaves it unchecked. For an
// area, Land means that it is cut at the coast; for a line, that its corners are rounded.
enum class Ground { Land, Sea, Either };

struct LayerName {
    std::string_view name;
    layer::Group group;
    Ground ground;
};

// An entry picks its row by the first word after its kind. Sea areas are not cut at the coast,
// since AddArea looks for Ground::Land alone.
constexpr LayerName kLayers[] = {
    {"anchorages", layer::Anchorages, Ground::Sea},
    {"buildings", layer::Buildings, Ground::Land},
    {"cables", layer::Cables, Ground::Either},
    {"control", layer::ControlPoints, Ground::Land},
    {"culture", layer::Culture, Ground::Either},
    {"land", layer::Land, Ground::Either},
    {"landmarks", layer::Landmarks, Ground::Land},
    {"restricted", layer::Restricted, Ground::Sea},
    {"seabed", layer::SeaBed, Ground::Sea},
    {"aids", layer::Aids, Ground::Sea},
    {"obstructions", layer::Obstructions, Ground::Sea},
    {"offshore", layer::Offshore, Ground::Sea},
    {"pipelines", layer::Pipelines, Ground::Either},
    {"railways", layer::Railways, Ground::Land},
    {"cautions", layer::Cautions, Ground::Sea},
    {"roads", layer::Roads, Ground::Land},
    {"rocks", layer::Rocks, Ground::Sea},
    {"settlements", layer::Settlements, Ground::Land},
    {"tracks", layer::Tracks, Ground::Sea},
    {"transport", layer::Transport, Ground::Land},
    {"unsurveyed", layer::Unsurveyed, Ground::Sea},
    {"vegetation", layer::Vegetation, Ground::Land},
    {"waste", layer::Waste, Ground::Sea},
    {"waters", layer::WaterLines, Ground::Sea},
    {"wrecks", layer::Wrecks, Ground::Sea},
};

// Pixels from the symbol's position, low corner first, then the high one, with y growing
// northwards, as the arcs in AddAid need it.
constexpr Box kAidPixels{-8, -3, 10, 27}, kFlarePixels{0, -14, 14, 0}, kSymbolPixels{-10, -8, 10, 14};
constexpr double kArcPixels = 80;
constexpr double kLeastBuoyDepth = 1;
constexpr double kShoreMetres = 40;  // The distance from the coast is known only so well.
constexpr int kLocalRoad = 7, kTower = 17, kLightSupport = 33;

// The result refers to the constant table and so stays valid. An unknown name refuses the entry;
// there is no default layer.
const LayerName& LayerOf(const Entry& entry) {
    const auto found = std::ranges::find(kLayers, entry.Word(0), &LayerName::name);
    if (found == std::end(kLayers)) throw ChartError("no layer is named " + entry.Word(0));
    return *found;
}

Object ObjectOf(const Entry& entry) {
    Object object{catalogue::FindClassCode(entry.Word(1)), entry.attributes};
    if (object.classCode == 0) throw ChartError("no class is named " + entry.Word(1));
    // The first quoted text becomes the name, or INFORM where the class has no slot for OBJNAM,
    // and replaces an attribute of that name written in the entry. Without a text the attributes
    // stay as listed.
    if (!entry.Text(0).empty())
        object.attributes[catalogue::FindClassSlot(object.classCode, attr::OBJNAM) < 0 ? "INFORM" : "OBJNAM"] =
            entry.Text(0);
    return object;
}

/// Dangers stay as long as the soundings, or the water between these would look clean.
Zoom ZoomOf(const Entry& entry, const LayerName& layer) {
    return catalogue::IsDangerLayer(layer.group) ? Zoom{0, kLastSoundingZoom} : entry.zoom;
}

/// Beyond the finest step a label leaves the chart one zoom index before its symbol.
Zoom LabelZoom(Zoom symbol) { return {symbol.min, symbol.max > kHarbourStep ? symbol.max - 1 : symbol.max}; }

/// A closed curve around a centre; `roughness` 0 gives a circle.
Curve Blob(XY centre, double radius, double roughness) {
    constexpr int kPoints = 72;
    Curve curve;
    for (int i = 0; i <= kPoints; ++i) {
        // The points are 5 degrees apart. The modulo gives the 73rd the very angle of the first,
        // so the curve closes exactly, without a rounding error.
        const double angle = 2 * std::numbers::pi * (i % kPoints) / kPoints;
        const XY out{radius * std::cos(angle), radius * std::sin(angle)};
        // The noise is read at the point's own place, so a shape is the same in each run but
        // differs from town to town. As Noise stays within -1 and 1, a roughness of 0.45 keeps the
        // radius between 0.55 and 1.45 times the given one.
        const double scale = 1 + roughness * Noise({centre.x + out.x, centre.y + out.y}, radius * 0.8, 6);
        curve.push_back({centre.x + out.x * scale, centre.y + out.y * scale});
    }
    return curve;
}

}  // namespace

// Call it once per Draughtsman: labels_ is not cleared, so a second call would place the labels of
// the first again. After a refusal the chart keeps what was added up to then.
void Draughtsman::Draw(const FeatureList& list) {
    using Add = void (Draughtsman::*)(const Entry&);
    constexpr std::pair<std::string_view, Add> kSteps[] = {
        {"town", &Draughtsman::AddTown},
        {"area", &Draughtsman::AddArea},
        {"line", &Draughtsman::AddLine},
        {"light", &Draughtsman::AddLight},
        {"buoy", &Draughtsman::AddMark},
        {"beacon", &Draughtsman::AddMark},
        {"buoyed", &Draughtsman::AddBuoyedChannel},
        {"point", &Draughtsman::AddPoint},
    };
    for (const auto& step : kSteps)
        ForEntries(list, step.first, [&](const Entry& entry) { (this->*step.second)(entry); });

    // Photos just get their room here, so that names and labels can take account of it;
    // AddIllustrations adds the photos themselves.
    ForEntries(list, "photo",
               [this](const Entry& entry) { lettering_.Reserve(entry.At(), entry.zoom, kSymbolPixels); });

    ForEntries(list, "town", [this](const Entry& entry) {
        constexpr double kCityMetres = 1500;
        // The name is split into two zoom ranges that do not overlap: large up to near.max, normal
        // from near.max + 1. A radius of 1500 metres keeps the large letters up to kCoastStep, one
        // of 1499 up to kHarbourStep. The large range starts at 0, whatever minimum the entry
        // gives.
        const Zoom near{0,
                        std::min(entry.zoom.max, entry.Number(0) >= kCityMetres ? int{kCoastStep} : int{kHarbourStep})};
        lettering_.AddName(entry.At(), entry.Text(0), kLargeFont, near);
        if (entry.zoom.max > near.max)
            lettering_.AddName(entry.At(), entry.Text(0), kNormalFont, {near.max + 1, entry.zoom.max});
    });
    ForEntries(list, "name", [this](const Entry& entry) {
        lettering_.AddName(entry.At(), entry.Text(0), static_cast<int>(entry.Number(0)), entry.zoom);
    });
    for (const Label& label : labels_) lettering_.AddLabel(label.at, label.name, label.remark, label.zoom);
}

void Draughtsman::AddTown(const Entry& entry) {
    const XY centre = Project(entry.At());
    if (seabed_.DistanceFromCoast(centre) > 0) throw ChartError("it lies at sea");
    // The entry gives metres on the ground; Stretch turns them into the chart's Mercator metres.
    // The outline may cross the coast, as Intersect cuts it there, but the uncut curve goes to
    // AddStreets, which tests the coast itself.
    const double radius = entry.Number(0) * seabed_.Stretch();
    const Curve limit = Blob(centre, radius, 0.45);
    chart_.AddArea(layer::Buildings, cls::BUAARE, Intersect({ToPath(limit)}, land_), {{"OBJNAM", entry.Text(0)}},
                   {0, std::min(entry.zoom.max, kCoastStep + 1)});
    AddStreets(centre, radius, limit);
}

/// A grid that is turned, bent and has gaps, as far as the town and the land reach.
void Draughtsman::AddStreets(XY centre, double radius, const Curve& limit) {
    const QPolygonF town = ToPolygon(limit);
    const double block = 170 * seabed_.Stretch(), turn = 0.5 * Noise(centre, 1000, 7);
    // The grid reaches 1.5 radii from the centre because the outline can bulge to 1.45. Without
    // stretch a radius of 1500 gives 13 blocks to each side, thus 27 streets in each direction,
    // before built() drops what lies outside.
    const int count = static_cast<int>(1.5 * radius / block), seed = static_cast<int>(centre.x);
    const auto corner = [&](int i, int j) {
        const XY at{centre.x + block * (i * std::cos(turn) - j * std::sin(turn)),
                    centre.y + block * (i * std::sin(turn) + j * std::cos(turn))};
        // The shift changes over about six blocks, so neighbouring corners move nearly together
        // and a street bends instead of zigzagging.
        return XY{at.x + 0.8 * block * Noise(at, 6 * block, 8), at.y + 0.8 * block * Noise(at, 6 * block, 9)};
    };
    const auto built = [&](XY at) {
        return seabed_.DistanceFromCoast(at) < -2 * kShoreMetres && town.containsPoint({at.x, at.y}, Qt::OddEvenFill);
    };
    Rings streets;
    for (const bool across : {false, true}) {
        for (int i = -count; i <= count; ++i) {
            Curve street;
            for (int j = -count; j <= count; ++j) street.push_back(across ? corner(j, i) : corner(i, j));
            AddStretches(streets, ToPath(street), [&](std::size_t j) {
                const XY a = street[j - 1], b = street[j];
                // Both ends and the middle must be on built ground, or a piece could leap a narrow
                // inlet. Scatter spreads over -1 to 1, so the limit 0.55 keeps roughly 78 pieces
                // in 100; adding `across` to the seed gives the two directions different gaps.
                return built(a) && built(b) && built({(a.x + b.x) / 2, (a.y + b.y) / 2}) &&
                       Scatter(i, static_cast<int>(j), seed + across) < 0.55;
            });
        }
    }
    // All streets share one object: it is added with an empty path, and its paths are set
    // afterwards.
    chart_.AddLine(layer::Roads, cls::roaedg, {}, {{"catroa", kLocalRoad}}, {0, kHarbourStep}).paths = streets;
}

void Draughtsman::AddArea(const Entry& entry) {
    const LayerName& layer = LayerOf(entry);
    const Object object = ObjectOf(entry);
    const bool ashore = layer.ground == Ground::Land;
    Rings rings{entry.points};
    // A single point is the centre of a figure whose radius in metres is the third word after the
    // kind; several points are the outline itself.
    if (entry.points.size() == 1)
        rings = {ToPath(Blob(Project(entry.At()), entry.Number(2) * seabed_.Stretch(), ashore ? 0.5 : 0))};
    chart_.AddArea(layer.group, object.classCode, ashore ? Intersect(rings, land_) : rings, object.attributes,
                   ZoomOf(entry, layer));
}

void Draughtsman::AddLine(const Entry& entry) {
    const LayerName& layer = LayerOf(entry);
    const Object object = ObjectOf(entry);
    Path path = entry.points;
    // The first pass cuts the listed corners by up to 600, the second those that remain by up to
    // 300.
    if (layer.ground == Ground::Land || object.classCode == cls::FERYRT)
        path = ToPath(RoundCorners(RoundCorners(ToCurve(path), 600), 300));
    // The rounded line is tested, not the listed points, since a cut corner can carry it over a
    // headland that the points clear.
    if (object.classCode == cls::FERYRT || object.classCode == cls::RECTRC) RequireWater(ToCurve(path));
    chart_.AddLine(layer.group, object.classCode, path, object.attributes, ZoomOf(entry, layer));
}

void Draughtsman::AddPoint(const Entry& entry) {
    const LayerName& layer = LayerOf(entry);
    const Object object = ObjectOf(entry);
    const Zoom zoom = ZoomOf(entry, layer);
    for (const LonLat& at : entry.points) {
        const double distance = seabed_.DistanceFromCoast(Project(at));
        // A point 25 metres from the coast, on either side, is refused for a Land and for a Sea
        // layer, but passes for Either. Points listed before a refused one are on the chart
        // already.
        if (layer.ground == Ground::Land && distance > -kShoreMetres) throw ChartError("it lies at sea");
        if (layer.ground == Ground::Sea && distance < kShoreMetres) throw ChartError("it lies on land");
        chart_.AddPoint(layer.group, object.classCode, at, object.attributes, zoom);
        lettering_.Reserve(at, zoom, kSymbolPixels);
        // The label goes by the entry's own zoom, even where ZoomOf gave the symbol another, so a
        // danger can stay on the chart without its label.
        labels_.push_back({at, entry.Text(0), entry.Text(1), LabelZoom(entry.zoom)});
    }
}

// Marks, lights and channel buoys all end here. The lights follow the structure's objects in one
// chain at one position. The zoom passed in is the symbol's; the stored label gets the one from
// LabelZoom.
void Draughtsman::AddAid(const Label& label, std::vector<Object> objects, const std::vector<Object>& lights) {
    objects.insert(objects.end(), lights.begin(), lights.end());
    chart_.AddChain(label.at, objects, label.zoom);
    lettering_.Reserve(label.at, label.zoom, kAidPixels);
    for (const Object& light : lights) {
        lettering_.Reserve(label.at, label.zoom, kFlarePixels);
        if (!light.attributes.contains("SECTR1")) continue;
        // Both limits must be present and be doubles. Otherwise the standard library throws its
        // own exception, which ForEntries does not catch.
        const double first = std::get<double>(light.attributes.at("SECTR1")),
                     last = std::get<double>(light.attributes.at("SECTR2"));
        // A sector across north has its last limit below its first: 350 to 20 runs on to 380 and
        // reserves seven boxes. They follow each other about 7 pixels apart on the arc.
        for (double bearing = first; bearing <= (last < first ? last + 360 : last); bearing += 5) {
            // Sector limits are bearings from seaward, so the arc lies on the opposite side of the
            // light: 90 gives x = -80, west of it.
            const double angle = Radians(bearing);
            const int x = static_cast<int>(-kArcPixels * std::sin(angle)),
                      y = static_cast<int>(-kArcPixels * std::cos(angle));
            lettering_.Reserve(label.at, label.zoom, {x - 2, y - 2, x + 2, y + 2});
        }
    }
    labels_.push_back(label);
    labels_.back().zoom = LabelZoom(label.zoom);
}

void Draughtsman::AddMark(const Entry& entry) {
    const bool floating = entry.kind == "buoy";
    const XY at = Project(entry.At());
    if (seabed_.DistanceFromCoast(at) < kShoreMetres) throw ChartError("it lies on land");
    if (floating && seabed_.Depth(at) < kLeastBuoyDepth) throw ChartError("it lies aground");
    std::vector<Object> objects = MakeMark(entry.Word(0), floating, entry.Text(0));
    // The attributes of such an entry describe a fog signal, not the mark itself.
    if (!entry.attributes.empty()) objects.push_back({cls::FOGSIG, entry.attributes});
    AddAid({entry.At(), entry.Text(0), entry.Text(1), entry.zoom}, objects, MakeLights(entry.Text(1)));
}

void Draughtsman::AddLight(const Entry& entry) {
    // There is no test against the coast here, so a light may stand ashore or in the water.
    std::vector<Object> objects{
        {cls::LNDMRK, {{"OBJNAM", entry.Text(0)}, {"CATLMK", kTower}, {"FUNCTN", kLightSupport}}}};
    if (!entry.attributes.empty()) objects.push_back({cls::FOGSIG, entry.attributes});
    // Arcs have a fixed size on the screen; from far off a sector light is shown as a plain one.
    constexpr int kSectorZoom = 4;
    // The words after the kind give the sectors. With them and a zoom up to 6, the light is added
    // with sectors for 0 to kHarbourStep and plain for 4 to 6, each with a label of its own. The
    // two ranges join without gap or overlap if kSectorZoom is kHarbourStep + 1. Up to a maximum
    // of 4, one light with sectors serves throughout.
    const bool twice = !entry.words.empty() && entry.zoom.max > kSectorZoom;
    AddAid({entry.At(), entry.Text(0), entry.Text(1), twice ? Zoom{0, kHarbourStep} : entry.zoom}, objects,
           MakeLights(entry.Text(1), entry.words));
    if (twice)
        AddAid({entry.At(), entry.Text(0), entry.Text(1), {kSectorZoom, entry.zoom.max}}, objects,
               MakeLights(entry.Text(1)));
}

// Tests 101 places on each leg, both ends included, so the spacing grows with the leg: 50 metres
// on one of 5 kilometres. The first bad place ends the test. A line of fewer than two points
// passes.
void Draughtsman::RequireWater(const Curve& line) const {
    constexpr int kSamples = 100;
    for (std::size_t i = 1; i < line.size(); ++i) {
        for (double sample = 0; sample <= kSamples; ++sample) {
            const XY at{std::lerp(line[i - 1].x, line[i].x, sample / kSamples),
                        std::lerp(line[i - 1].y, line[i].y, sample / kSamples)};
            if (seabed_.DistanceFromCoast(at) > 0 && seabed_.Depth(at) >= kLeastBuoyDepth) continue;
            const LonLat where = Unproject(at);
            throw ChartError("it runs aground at " + std::to_string(where.lon) + ',' + std::to_string(where.lat));
        }
    }
}

/// A pair of numbered buoys at each point, counted from seaward. One that would lie aground is left out.
void Draughtsman::AddBuoyedChannel(const Entry& entry) {
    const Curve line = ToCurve(entry.points);
    RequireWater(line);
    for (std::size_t i = 0; i < line.size() && line.size() > 1; ++i) {
        // The channel's direction at a point runs from the point before to the one after; at the
        // two ends it is that of the single leg. The loop condition makes a channel of one point
        // draw nothing.
        const XY from = line[i == 0 ? 0 : i - 1], to = line[std::min(i + 1, line.size() - 1)];
        const double scale = entry.Number(0) * seabed_.Stretch() / std::hypot(to.x - from.x, to.y - from.y);
        for (const bool port : {false, true}) {
            const double side = port ? -scale : scale;
            // A positive side lies to the right when going from the first point to the last: on a
            // leg due north it adds to x, which puts the starboard buoy east.
            const XY at{line[i].x + (to.y - from.y) * side, line[i].y - (to.x - from.x) * side};
            if (seabed_.DistanceFromCoast(at) < kShoreMetres || seabed_.Depth(at) < kLeastBuoyDepth) continue;
            // The second point, i = 1, gets No 3 in green and No 4 in red. Numbers come from the
            // index, so a buoy left out leaves its number unused and the others keep theirs. The
            // three light characters repeat every three points.
            const std::string number = "No " + std::to_string(2 * i + 1 + port), colour = port ? "R" : "G";
            const std::string characters[] = {"Q." + colour, "Fl." + colour + ".3s", "Fl(2)" + colour + ".5s"};
            const std::string& character = characters[i % std::size(characters)];
            AddAid({Unproject(at), number, character, entry.zoom},
                   MakeMark(port ? "port" : "starboard", true, entry.Text(0) + ' ' + number), MakeLights(character));
        }
    }
}

}  // namespace zarvo::chartmaker
