// The exports that open charts and cards, and those that ask their headers.
#include <algorithm>
#include <cctype>

#include "engine/core/exports/frame.h"
#include "engine/core/files/chart_paths.h"
#include "engine/core/text/plain_text.h"
#include "platform/core/paths.h"

using namespace zarvo::engine;

namespace {

/// A view is made also for a chart that failed without a fatal error.
int OpenWithView(ChartMap& map, const char* path) {
    const int result = map.Open(NativePath(TextIn(path)));
    if (result == ChartMap::kFatalErrorShown) return KL_REFUSED;
    map.CreateView(Root().screenWidth, Root().screenHeight);
    return result;
}

int PutPosition(GeoPosition position, char** longitude, char** latitude) {
    std::string longitudeText, latitudeText;
    position.FormatText(longitudeText, latitudeText);
    PutText(longitude, longitudeText);
    return PutText(latitude, latitudeText);
}

int PutExtents(const ChartExtents& extents, char** east, char** north, char** west, char** south) {
    PutPosition(extents.second, east, north);
    return PutPosition(extents.first, west, south);
}

}  // namespace

int klOpenChart(const char* path, const char*, int) {
    return Guarded([&] { return OpenWithView(Root().CreateChartMap(), path); });
}

int klOpenCard(const char* folder, const char*, int) {
    return Guarded([&] { return OpenWithView(Root().CreateCartridgeMap(), folder); });
}

int klSetBaseChart(const char* path) {
    return Guarded([&] {
        Root().baseChartPath = TextIn(path);
        return KL_OK;
    });
}

int qsiLoadChart(const char* path) { return TextIn(path).empty() ? KL_REFUSED : klOpenChart(path, nullptr, 0); }

int qsiLoadCartridge(const char* folder) {
    constexpr int kOneBackslash = -6, kNoBackslash = -7, kNoDrive = -8;
    return Guarded([&] {
        const std::string path(WithoutOuterBlanks(TextIn(folder)));
        if (!path.starts_with('/')) {
            const auto backslashes = std::count(path.begin(), path.end(), '\\');
            if (backslashes < 2) return backslashes == 0 ? kNoBackslash : kOneBackslash;
            if (path[1] != ':') return kNoDrive;
        }
        return klOpenCard(path.c_str(), nullptr, 0);
    });
}

int qsiIsDriveRemovable(const char* const* drive) {
    if (!drive || !*drive) return KL_NOTHING;
    return Guarded([&] {
        const std::vector<char> cards = zarvo::paths::ScanCards();
        return std::count(cards.begin(), cards.end(), std::toupper(static_cast<unsigned char>(**drive))) != 0;
    });
}

int klHasChart() {
    return Guarded([] { return Root().HasChart(); });
}

int klCountOpenCharts() {
    return WithMap([](ChartMap& map) { return static_cast<int>(map.OpenCharts().size()); }, KL_NOTHING);
}

int klCountCells() {
    return WithMap([](ChartMap& map) { return map.GetMapDirectoryCount(); });
}

int klGetChosenCell() {
    return WithMap([](ChartMap& map) { return map.DefaultMapIndex(); });
}

int klGetInformationTexts(char** text2, char** text1, char** text3, char** text4, char** text5) {
    return klGetInformationTextsOfChart(text2, text1, text3, text4, text5, 0);
}

int klGetInformationTextsOfChart(char** text2, char** text1, char** text3, char** text4, char** text5, int chart) {
    const auto answer = [&](ChartMap& map) {
        const std::optional<ChartInformation> information = map.GetChartInformation(chart);
        char** const outs[] = {text1, text2, text3, text4, text5};
        for (std::size_t i = 0; i < std::size(outs); ++i) PutText(outs[i], information ? information->texts[i] : "");
        return information.has_value();
    };
    return WithMap(answer, KL_NOTHING);
}

int klGetNumbersAndNames(int* number1, int* number2, char** name1, char** name2) {
    return klGetNumbersAndNamesOfChart(number1, number2, name1, name2, 0);
}

int klGetNumbersAndNamesOfChart(int* number1, int* number2, char** name1, char** name2, int chart) {
    const auto answer = [&](ChartMap& map) -> int {
        const std::optional<ChartInfo> info = map.GetChartInfo(chart);
        if (!info) return KL_NOTHING;
        Put(number1, info->numbers[0]);
        Put(number2, info->numbers[1]);
        PutText(name1, info->names[0]);
        return PutText(name2, info->names[1]);
    };
    return WithMap(answer, KL_NOTHING);
}

int klGetExtents(double* east, double* north, double* west, double* south) {
    return klGetExtentsOfChart(east, north, west, south, 0);
}

int klGetExtentsOfChart(double* east, double* north, double* west, double* south, int chart) {
    return WithMap([&](ChartMap& map) -> int {
        const std::optional<ChartExtents> extents = map.GetExtents(chart);
        if (!extents) return KL_NOTHING;
        Put(east, extents->second.longitude);
        Put(north, extents->second.latitude);
        Put(west, extents->first.longitude);
        return Put(south, extents->first.latitude);
    });
}

int klGetExtentTexts(char** east, char** north, char** west, char** south) {
    return klGetExtentTextsOfChart(east, north, west, south, 0);
}

int klGetExtentTextsOfChart(char** east, char** north, char** west, char** south, int chart) {
    const GeoPosition nowhere = GeoPosition::Nowhere();
    const auto answer = [&](ChartMap& map) {
        return PutExtents(map.GetExtents(chart).value_or(ChartExtents{nowhere, nowhere}), east, north, west, south);
    };
    return WithMap(answer, KL_NOTHING);
}

int klGetNote(int index, char* text) {
    constexpr int kNoNote = -2;
    PutText(text, "");
    return WithMap([&](ChartMap& map) {
        const std::optional<std::string> note = map.GetNote(index, 0);
        if (!note) return kNoNote;
        PutText(text, *note);
        return static_cast<int>(note->size());
    });
}

int klGetCellExtentTexts(char** east, char** north, char** west, char** south) {
    return WithView([&](ChartView& view) {
        const auto [southWest, northEast] = view.Record().GetMapCorners();
        return PutExtents({southWest, northEast}, east, north, west, south);
    });
}

int klGetCellLevels(int* maximumLevel, int* minimumLevel) {
    return WithView([&](ChartView& view) {
        Put(maximumLevel, view.Record().entry.maximumLevel);
        return Put(minimumLevel, view.Record().entry.minimumLevel);
    });
}

int klFormatMercatorPoint(int mercatorX, int mercatorY, char** latitude, char** longitude) {
    return Guarded([&] { return PutPosition(GeoPosition(MercatorPoint{mercatorX, mercatorY}), longitude, latitude); });
}
