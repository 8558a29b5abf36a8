#include "program/model/shell/panel_settings.h"

#include "program/model/shell/positional_text.h"

namespace zarvo::shell {
namespace {

using Field = PositionalText::Field;

constexpr Field kBearingInfoLevel{1};
constexpr Field kAlwaysOnes{2, 2};
constexpr Field kLayerBar{4};
constexpr Field kTrackAtStart{5};
constexpr Field kStartMode{6};
constexpr Field kMousePanel{7};
constexpr Field kVmgPanel{8};
constexpr Field kSearchOrigin{9};
constexpr Field kViewerLeft{10, 4};

SearchOrigin SearchOriginOf(std::optional<int> digit) {
    for (const SearchOrigin origin : {SearchOrigin::Boat, SearchOrigin::ChartCentre}) {
        if (digit == static_cast<int>(origin)) return origin;
    }
    return SearchOrigin::Unchanged;
}

}  // namespace

QString EncodePanelSettings(const PanelSettings& settings) {
    PositionalText text;
    const int level = settings.bearingInfoLevel.value_or(0);
    text.PutNumber(kBearingInfoLevel, level == 0 ? 1 : level);
    text.Put(kAlwaysOnes, "11");
    text.PutFlag(kLayerBar, settings.layerBar);
    text.PutFlag(kTrackAtStart, settings.trackAtStart);
    text.PutNumber(kStartMode, settings.startMode.value_or(0));
    text.PutFlag(kMousePanel, settings.mousePanel);
    text.PutFlag(kVmgPanel, settings.vmgPanel);
    text.PutNumber(kSearchOrigin, static_cast<int>(settings.searchOrigin));
    text.PutNumber(kViewerLeft, settings.viewerLeft);
    return text.Text();
}

PanelSettings DecodePanelSettings(const QString& stored) {
    const PositionalText text(stored);
    return {
        .bearingInfoLevel = text.Digit(kBearingInfoLevel),
        .layerBar = text.Get(kLayerBar) != "0",
        .trackAtStart = text.Flag(kTrackAtStart),
        .startMode = text.Digit(kStartMode),
        .mousePanel = text.Flag(kMousePanel),
        .vmgPanel = text.Flag(kVmgPanel),
        .searchOrigin = SearchOriginOf(text.Digit(kSearchOrigin)),
        .viewerLeft = text.Whole(kViewerLeft),
    };
}

}  // namespace zarvo::shell
