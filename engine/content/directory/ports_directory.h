// A chart map's ports, tide and current stations and outdoor places. It answers "no data".
#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "engine/content/directory/sites.h"
#include "engine/core/geo/box.h"

namespace zarvo::engine {

class CChartMap;
struct ChartFile;

class CPortsDirectory {
public:
    using Records = std::vector<DirectoryRecord>;

    void Load(CChartMap&, const std::shared_ptr<ChartFile>&) {}
    void CloseAll() {}
    void SetLanguage(int) {}
    int GetCategoryCount(int) const { return 0; }

    void FindPortsInArea(const Box&, Records&) const {}
    void FindStationsInArea(const Box&, Records&, Category) const {}
    void FindPoisInArea(const Box&, Records&, Category) const {}
    bool IsPortVisibleAtScale(int, double) const { return false; }
    bool IsStationVisibleAtScale(double) const { return false; }
    bool IsPoiVisibleAtScale(int, double) const { return false; }
    std::optional<MercatorPoint> GetPortPosition(int) const { return {}; }
    std::optional<MercatorPoint> GetStationPosition(int) const { return {}; }
    std::optional<MercatorPoint> GetPoiPosition(int) const { return {}; }
};

}  // namespace zarvo::engine
