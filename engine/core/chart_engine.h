// The root of the library: the chart maps, the loaded symbol libraries, the master display settings and the results
// that query exports keep for walking exports. It is made by the first call of any export and destroyed at unload.
// One thread calls the engine; nothing here is guarded.
#pragma once

#include <memory>
#include <string>
#include <typeindex>
#include <unordered_map>
#include <vector>

#include "engine/drawing/display_settings.h"
#include "engine/krelo2.h"

namespace zarvo::engine {

class CartridgeMap;
class ChartMap;

inline constexpr const char* kInternationalSymbols = "krelo2ssInt.dll";
inline constexpr const char* kUsSymbols = "krelo2ssUs.dll";
inline constexpr const char* kEnlargedInternationalSymbols = "krelo2ssIntOE.dll";
inline constexpr const char* kEnlargedUsSymbols = "krelo2ssUsOE.dll";

struct SymbolLibraryEntry {
    std::string name;
    std::shared_ptr<SymbolLibrary> library;
    int version = 0;
};

class ChartEngine {
public:
    struct Handlers {
        klMessageHandler message = nullptr;
        void* messageContext = nullptr;
        klFatalHandler fatal = nullptr;
        void* fatalContext = nullptr;
    };

    ChartEngine();
    ~ChartEngine();
    ChartEngine(const ChartEngine&) = delete;
    ChartEngine& operator=(const ChartEngine&) = delete;

    /// The map that the exports work on: the plain chart map, else the cartridge map, else null.
    ChartMap* FirstMap();
    /// Both make their map at the first call.
    ChartMap& CreateChartMap();
    ChartMap& CreateCartridgeMap();
    bool HasChart() const;
    /// Copies settings into the master settings, the plain chart map and its views.
    void PropagateSettings(const DisplaySettings& settings);

    /// Null when it does not load. A library stays loaded, with its palette, as long as the root lives.
    std::shared_ptr<SymbolLibrary> LoadSymbolLibrary(const std::string& name);
    /// Null when it has not been loaded.
    std::shared_ptr<SymbolLibrary> FindLibraryHandle(const std::string& name) const;
    const std::vector<SymbolLibraryEntry>& Libraries() const { return libraries_; }
    /// Throws 9810 when the current library is not loaded.
    void BindToCurrentLibrary(DisplaySettings& settings) const;

    /// The one object of a type that lives as long as the library: a result list, a cache. Made on first use.
    template <class T>
    T& Store() {
        std::shared_ptr<void>& store = stores_[typeid(T)];
        if (!store) store = std::make_shared<T>();
        return *static_cast<T*>(store.get());
    }

    Handlers handlers;
    /// The symbol library that new views get.
    std::string libraryName = kInternationalSymbols;
    /// As the caller gave it; a card opens it as its chart 0.
    std::string baseChartPath;
    /// The size that new views get.
    int screenWidth = 512, screenHeight = 512;

private:
    const DisplaySettings& BoundMasterSettings();

    std::vector<SymbolLibraryEntry> libraries_;
    std::unique_ptr<DisplaySettings> masterSettings_;
    std::unordered_map<std::type_index, std::shared_ptr<void>> stores_;
    std::unique_ptr<ChartMap> chartMap_;
    std::unique_ptr<CartridgeMap> cartridgeMap_;
};

ChartEngine& Root();
/// Destroys the root as unloading the library does; the next call finds a fresh engine.
void DestroyRoot();

}  // namespace zarvo::engine
