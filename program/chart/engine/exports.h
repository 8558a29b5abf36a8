// The engine's functions that the program uses, each with its name in the library.
#pragma once

#include <functional>

#include "engine/krelo2.h"
#include "platform/core/library.h"

// clang-format off
#define ZARVO_ENGINE_EXPORTS(X) \
    X(klSetMessageHandler, klSetMessageHandler) X(klSetFatalHandler, klSetFatalHandler) \
    X(klHasChart, kl2100) X(klOpenChart, kl2110) X(klSetBaseChart, kl2404) X(klCountOpenCharts, kl2442) \
    X(qsiLoadCartridge, qsiLoadCartridge) X(qsiIsDriveRemovable, qsiIsDriveRemovable) \
    X(klSetViewSize, kl2300) X(klPan, kl2304) X(klGetRange, kl2307) X(klPixelToPosition, kl2310) \
    X(klSetRotation, kl2313) X(klCentreOnPixel, kl2339) X(klPositionToPixel, kl2340) X(klIsOverZoomed, kl2341) \
    X(klCentreAtRange, kl2343) X(klFormatMercatorPoint, kl2355) \
    X(klDrawView, kl2303) X(klIsDrawIncomplete, klIsDrawIncomplete) X(qsiCreateBitmap, qsiCreateBitmap) \
    X(qsiDrawSavedBitmapAtSpecifcCoords, qsiDrawSavedBitmapAtSpecifcCoords) X(qsiDestroyBitmap, qsiDestroyBitmap) \
    X(klUseUsSymbols, kl2319) X(klUseInternationalSymbols, kl2320) X(klUseEnlargedUsSymbols, kl2375) \
    X(klUseEnlargedInternationalSymbols, kl2376) X(klSetSafetyDepth, kl2312) X(klSetOverZoom, kl2314) \
    X(klSetLayer, kl2315) X(klSetSafetyDepthShading, kl2317) X(klSetDepthUnit, kl2318) X(klSetCellBoundaries, kl2321) \
    X(klGetCellBoundaries, kl2324) X(klGetLightSectors, kl2331) X(klGetLayer, kl2335) X(klSetLightSectors, kl2336) \
    X(klSetDepthShadeCount, kl2337) X(klSetLanguage, kl2407) \
    X(klHasPortsOrStations, kl2302) X(klHasOutdoorPlaces, kl2433) X(klSetLocalTimeOffset, kl2414) \
    X(klPredictTideAt, kl2338) X(klNextTideSample, kl2360) X(klGetHighOrLowWater, kl2361) X(klFindStationAt, kl2364) \
    X(klGetStationInMercator, kl2365) X(klPredictTide, kl2366) X(klPredictCurrent, kl2367) \
    X(klNextCurrentSample, kl2368) X(klGetViewInMercator, kl2409) X(klListStationsInMercator, kl2410) \
    X(klNextStation, kl2411) X(klGetStation, kl2434) X(klListStations, kl2435) \
    X(klListPorts, kl2140) X(klNextPortAsText, kl2142) X(klListSitesAt, kl2143) X(klNextSite, kl2144) \
    X(klCountPortSubEntries, kl2146) X(klNextPortSubEntry, kl2147) X(klGetPort, kl2352) X(klListPortServices, kl2358) \
    X(klNextPortService, kl2359) X(klCountPortDetails, kl2381) X(klGetPortDetail, kl2382) X(klListPortPhotos, kl2383) \
    X(klGetPortPhotoName, kl2384) X(klListPortPilotPages, kl2385) X(klGetPortPilotPageName, kl2386) \
    X(klOpenPilotBook, kl2387) X(klNextPortProvider, kl2388) X(klDrawPhoto, kl2378) X(klScrollPhoto, kl2380) \
    X(klPickObjectsAt, kl2377) X(klDescribeObject, kl2436)
// clang-format on

// The compiler objects to a name that is not the header's.
#define ZARVO_COMPARE(name, symbol) extern "C" decltype(name) name KL_SYMBOL(symbol);
ZARVO_ENGINE_EXPORTS(ZARVO_COMPARE)
#undef ZARVO_COMPARE

namespace zarvo::chart {

struct EngineExports {
    Library library{"krelo2"};

    // An export that is missing fails as one does that met something unexpected.
    template <class Function>
    std::function<Function> Bind(const char* symbol) const {
        if (Function* found = library.Find<Function>(symbol)) return found;
        return [](auto...) -> int { return KL_EXCEPTION; };
    }

// NOLINTNEXTLINE(bugprone-macro-parentheses): it declares a member
#define ZARVO_BIND(name, symbol) std::function<decltype(::name)> name = Bind<decltype(::name)>(#symbol);
    ZARVO_ENGINE_EXPORTS(ZARVO_BIND)
#undef ZARVO_BIND
};

}  // namespace zarvo::chart
