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
int OpenWithView(CChartMap& map, const char* path) {
    const int result = map.Open(NativePath(TextIn(path)));
    if (result == CChartMap::kFatalErrorShown) return KL_REFUSED;
    map.CreateView(Root().screenWidth, Root().screenHeight);
    return result;
}

int PutPosition(CGeoPosition position, char** longitude, char** latitude) {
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

int kl2110(const char* path, const char*, int) {
    return Guarded([&] { return OpenWithView(Root().CreateChartMap(), path); });
}

int kl2373(const char* folder, const char*, int) {
    return Guarded([&] { return OpenWithView(Root().CreateCartridgeMap(), folder); });
}

int kl2404(const char* path) {
    return Guarded([&] {
        Root().baseChartPath = TextIn(path);
        return KL_OK;
    });
}

int qsiLoadChart(const char* path) { return TextIn(path).empty() ? KL_REFUSED : kl2110(path, nullptr, 0); }

int qsiLoadCartridge(const char* folder) {
    constexpr int kOneBackslash = -6, kNoBackslash = -7, kNoDrive = -8;
    return Guarded([&] {
        const std::string path(WithoutOuterBlanks(TextIn(folder)));
        if (!path.starts_with('/')) {
            const auto backslashes = std::count(path.begin(), path.end(), '\\');
            if (backslashes < 2) return backslashes == 0 ? kNoBackslash : kOneBackslash;
            if (path[1] != ':') return kNoDrive;
        }
        return kl2373(path.c_str(), nullptr, 0);
    });
}

int qsiIsDriveRemovable(const char* const* drive) {
    if (!drive || !*drive) return KL_NOTHING;
    return Guarded([&] {
        const std::vector<char> cards = zarvo::paths::ScanCards();
        return std::count(cards.begin(), cards.end(), std::toupper(static_cast<unsigned char>(**drive))) != 0;
    });
}

int kl2100() {
    return Guarded([] { return Root().HasChart(); });
}

int kl2442() {
    return WithMap([](CChartMap& map) { return static_cast<int>(map.OpenCharts().size()); }, KL_NOTHING);
}

int kl2200() {
    return WithMap([](CChartMap& map) { return map.GetMapDirectoryCount(); });
}

int kl2394() {
    return WithMap([](CChartMap& map) { return map.DefaultMapIndex(); });
}

int kl2344(char** text2, char** text1, char** text3, char** text4, char** text5) {
    return kl2438(text2, text1, text3, text4, text5, 0);
}

int kl2438(char** text2, char** text1, char** text3, char** text4, char** text5, int chart) {
    const auto answer = [&](CChartMap& map) {
        const std::optional<ChartInformation> information = map.GetChartInformation(chart);
        char** const outs[] = {text1, text2, text3, text4, text5};
        for (std::size_t i = 0; i < std::size(outs); ++i) PutText(outs[i], information ? information->texts[i] : "");
        return information.has_value();
    };
    return WithMap(answer, KL_NOTHING);
}

int kl2393(int* number1, int* number2, char** name1, char** name2) { return kl2441(number1, number2, name1, name2, 0); }

int kl2441(int* number1, int* number2, char** name1, char** name2, int chart) {
    const auto answer = [&](CChartMap& map) -> int {
        const std::optional<ChartInfo> info = map.GetChartInfo(chart);
        if (!info) return KL_NOTHING;
        Put(number1, info->numbers[0]);
        Put(number2, info->numbers[1]);
        PutText(name1, info->names[0]);
        return PutText(name2, info->names[1]);
    };
    return WithMap(answer, KL_NOTHING);
}

int kl2311(double* east, double* north, double* west, double* south) { return kl2439(east, north, west, south, 0); }

int kl2439(double* east, double* north, double* west, double* south, int chart) {
    return WithMap([&](CChartMap& map) -> int {
        const std::optional<ChartExtents> extents = map.GetExtents(chart);
        if (!extents) return KL_NOTHING;
        Put(east, extents->second.longitude);
        Put(north, extents->second.latitude);
        Put(west, extents->first.longitude);
        return Put(south, extents->first.latitude);
    });
}

int kl2396(char** east, char** north, char** west, char** south) { return kl2440(east, north, west, south, 0); }

int kl2440(char** east, char** north, char** west, char** south, int chart) {
    const CGeoPosition nowhere = CGeoPosition::Nowhere();
    const auto answer = [&](CChartMap& map) {
        return PutExtents(map.GetExtents(chart).value_or(ChartExtents{nowhere, nowhere}), east, north, west, south);
    };
    return WithMap(answer, KL_NOTHING);
}

int kl2GetNotes(int index, char* text) {
    constexpr int kNoNote = -2;
    PutText(text, "");
    return WithMap([&](CChartMap& map) {
        const std::optional<std::string> note = map.GetNote(index, 0);
        if (!note) return kNoNote;
        PutText(text, *note);
        return static_cast<int>(note->size());
    });
}

int kl2395(char** east, char** north, char** west, char** south) {
    return WithView([&](CChartView& view) {
        const auto [southWest, northEast] = view.Record().GetMapCorners();
        return PutExtents({southWest, northEast}, east, north, west, south);
    });
}

int kl2397(int* maximumLevel, int* minimumLevel) {
    return WithView([&](CChartView& view) {
        Put(maximumLevel, view.Record().entry.maximumLevel);
        return Put(minimumLevel, view.Record().entry.minimumLevel);
    });
}

int kl2355(int mercatorX, int mercatorY, char** latitude, char** longitude) {
    return Guarded([&] { return PutPosition(CGeoPosition(MercatorPoint{mercatorX, mercatorY}), longitude, latitude); });
}
