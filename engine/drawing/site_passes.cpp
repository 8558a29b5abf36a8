#include "engine/drawing/site_passes.h"

#include "engine/content/directory/blue_page_icons.h"
#include "engine/content/directory/ports_directory.h"
#include "engine/core/chart/chart_map.h"
#include "engine/core/errors.h"

namespace zarvo::engine {
namespace {

struct SitePass {
    Category kind;
    int layerSwitch;
};

constexpr SitePass kPorts{Category::Port, layerswitch::Ports};
constexpr SitePass kStations[] = {{Category::TideStation, layerswitch::TideStations},
                                  {Category::CurrentStation, layerswitch::CurrentStations}};
constexpr SitePass kOutdoorPlaces[] = {{Category::Outdoor9, layerswitch::Outdoor9},
                                       {Category::Outdoor7, layerswitch::Outdoor7},
                                       {Category::Outdoor10, layerswitch::Outdoor10}};
constexpr Colour kLeaderColour = Rgb(170, 0, 170);
constexpr int kLeaderOffset = 12;

class SitePainter {
public:
    SitePainter(ChartView& view, Scene& scene)
        : directory_(view.Map().Directory()),
          sites_(view.Sites()),
          area_(scene.record.WindowBox()),
          scale_(view.ShownScale()),
          scene_(scene) {}

    void DrawPorts() {
        if (!IsOn(kPorts)) return;
        directory_.FindPortsInArea(area_, sites_);
        for (const DirectoryRecord& port : sites_) {
            if (port.kind != kPorts.kind || !directory_.IsPortVisibleAtScale(port.code, scale_)) continue;
            const std::optional<MercatorPoint> icon = directory_.GetPortPosition(port.code);
            if (icon) DrawPortLeaderLine(port.position, *icon);
            DrawDirectoryIcon(icon, kPorts);
        }
    }

    /// Stations are listed also while their layer is off.
    void DrawStations(const SitePass& pass) {
        try {
            directory_.FindStationsInArea(area_, sites_, pass.kind);
        } catch (const PelagrimException&) {
            return;  // There are none.
        }
        if (!IsOn(pass)) return;
        for (const DirectoryRecord& station : sites_)
            if (station.kind == pass.kind && directory_.IsStationVisibleAtScale(station.code, scale_))
                DrawDirectoryIcon(directory_.GetStationPosition(station.code), pass);
    }

    void DrawOutdoorPlaces(const SitePass& pass) {
        if (!IsOn(pass)) return;
        directory_.FindPoisInArea(area_, sites_, pass.kind);
        for (const DirectoryRecord& place : sites_)
            if (place.kind == pass.kind && directory_.IsPoiVisibleAtScale(place.code, scale_))
                DrawDirectoryIcon(directory_.GetPoiPosition(place.code), pass);
    }

private:
    bool IsOn(const SitePass& pass) const { return scene_.settings.IsLayerOn(pass.layerSwitch); }
    MapUnits UnitsOf(MercatorPoint point) const { return scene_.record.ToMapUnits(point.x, point.y); }
    bool IsInView(MercatorPoint point) const { return scene_.record.IsPointInRecordView(UnitsOf(point)); }
    Pixel PlaceOf(MercatorPoint point) const {
        return scene_.transform.Apply(scene_.record.MapUnitsToLevel(UnitsOf(point)));
    }

    void DrawDirectoryIcon(std::optional<MercatorPoint> position, const SitePass& pass) {
        symbols::PointSymbolRecord symbol;
        if (position && IsInView(*position) &&
            scene_.library.GetDrawingBluePage(*IconCategoryOf(pass.kind), &symbol, scene_.record.zoomIndex))
            scene_.DrawPointSymbol(symbol, PlaceOf(*position));
    }

    void DrawPortLeaderLine(MercatorPoint port, MercatorPoint icon) {
        if (!IsInView(port)) return;
        const Pixel end = PlaceOf(icon);
        scene_.surface.pen = {kOpaqueByte | kLeaderColour};
        scene_.surface.DrawLine(PlaceOf(port), {end.x + kLeaderOffset, end.y + kLeaderOffset});
    }

    PortsDirectory& directory_;
    std::vector<DirectoryRecord>& sites_;
    Box area_;
    double scale_;
    Scene& scene_;
};

}  // namespace

void DrawSites(ChartView& view, Scene& scene) {
    view.Sites().clear();
    SitePainter painter(view, scene);
    if (view.Map().HasMarineDirectoryData()) {
        painter.DrawPorts();
        for (const SitePass& pass : kStations) painter.DrawStations(pass);
    }
    if (view.Map().HasOutdoorDirectoryData())
        for (const SitePass& pass : kOutdoorPlaces) painter.DrawOutdoorPlaces(pass);
}

}  // namespace zarvo::engine
