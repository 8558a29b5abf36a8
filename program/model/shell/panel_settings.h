// The contents of "String2.rek": panels, the start mode and the picture viewer's place.
#pragma once

#include <QString>
#include <optional>

namespace zarvo::shell {

// Where the radius of a waypoint search is measured from.
enum class SearchOrigin { Unchanged = 0, Boat = 3, ChartCentre = 4 };

struct PanelSettings {
    std::optional<int> bearingInfoLevel;
    bool layerBar = true;
    bool trackAtStart = false;
    std::optional<int> startMode;
    bool mousePanel = false;
    bool vmgPanel = false;
    SearchOrigin searchOrigin = SearchOrigin::Unchanged;
    int viewerLeft = 0;  // pixels; 0 is the default place
};

QString EncodePanelSettings(const PanelSettings& settings);
PanelSettings DecodePanelSettings(const QString& stored);

}  // namespace zarvo::shell
