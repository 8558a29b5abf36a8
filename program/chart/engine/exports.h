// The engine's exports that the program uses, under their own names.
#pragma once

#include <functional>

#include "engine/krelo2.h"
#include "platform/core/library.h"

// clang-format off
#define ZARVO_ENGINE_EXPORTS(X) \
    X(klSetMessageHandler) X(klSetFatalHandler) \
    X(kl2100) X(kl2110) X(kl2404) X(kl2442) X(qsiLoadCartridge) X(qsiIsDriveRemovable) \
    X(kl2300) X(kl2304) X(kl2307) X(kl2310) X(kl2313) X(kl2339) X(kl2340) X(kl2341) X(kl2343) X(kl2355) \
    X(kl2303) X(klIsDrawIncomplete) X(qsiCreateBitmap) X(qsiDrawSavedBitmapAtSpecifcCoords) X(qsiDestroyBitmap) \
    X(kl2319) X(kl2320) X(kl2375) X(kl2376) X(kl2312) X(kl2314) X(kl2315) X(kl2317) X(kl2318) X(kl2321) X(kl2324) \
    X(kl2331) X(kl2335) X(kl2336) X(kl2337) X(kl2407) \
    X(kl2302) X(kl2433) X(kl2414) X(kl2338) X(kl2360) X(kl2361) X(kl2364) X(kl2365) X(kl2366) X(kl2367) X(kl2368) \
    X(kl2409) X(kl2410) X(kl2411) X(kl2434) X(kl2435) \
    X(kl2140) X(kl2142) X(kl2143) X(kl2144) X(kl2146) X(kl2147) X(kl2352) X(kl2358) X(kl2359) X(kl2381) X(kl2382) \
    X(kl2383) X(kl2384) X(kl2385) X(kl2386) X(kl2387) X(kl2388) X(kl2378) X(kl2380) X(kl2377) X(kl2436)
// clang-format on

namespace zarvo::chart {

struct EngineExports {
    Library library{"krelo2"};

    // An export that is missing fails as one does that met something unexpected.
    template <class Function>
    std::function<Function> Bind(const char* name) const {
        if (Function* found = library.Find<Function>(name)) return found;
        return [](auto...) -> int { return KL_EXCEPTION; };
    }

// NOLINTNEXTLINE(bugprone-macro-parentheses): it declares a member
#define ZARVO_BIND(name) std::function<decltype(::name)> name = Bind<decltype(::name)>(#name);
    ZARVO_ENGINE_EXPORTS(ZARVO_BIND)
#undef ZARVO_BIND
};

}  // namespace zarvo::chart
