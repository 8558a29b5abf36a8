#include "engine/core/chart_engine.h"

#include "engine/core/chart/cartridge_map.h"
#include "engine/drawing/symbol_library.h"

namespace zarvo::engine {
namespace {

/// A plain pointer, so that `Root` still answers while the root's members are being destroyed.
ChartEngine* root = nullptr;

struct DestroyAtUnload {
    ~DestroyAtUnload() { DestroyRoot(); }
};

}  // namespace

ChartEngine& Root() {
    if (!root) {
        static const DestroyAtUnload atUnload;
        root = new ChartEngine;
    }
    return *root;
}

void DestroyRoot() {
    delete root;
    root = nullptr;
}

ChartEngine::ChartEngine() {
    masterSettings_ = std::make_unique<DisplaySettings>(LoadSymbolLibrary(libraryName), libraryName);
}

ChartEngine::~ChartEngine() = default;

ChartMap* ChartEngine::FirstMap() { return chartMap_ ? chartMap_.get() : cartridgeMap_.get(); }

const DisplaySettings& ChartEngine::BoundMasterSettings() {
    if (!masterSettings_->HasLibrary()) BindToCurrentLibrary(*masterSettings_);
    return *masterSettings_;
}

ChartMap& ChartEngine::CreateChartMap() {
    if (!chartMap_) chartMap_ = std::make_unique<ChartMap>(*this, BoundMasterSettings());
    return *chartMap_;
}

ChartMap& ChartEngine::CreateCartridgeMap() {
    if (!cartridgeMap_) cartridgeMap_ = std::make_unique<CartridgeMap>(*this, BoundMasterSettings());
    return *cartridgeMap_;
}

bool ChartEngine::HasChart() const {
    const bool plain = chartMap_ && chartMap_->IsChartPresent(MainFile);
    const bool card = cartridgeMap_ && cartridgeMap_->IsChartPresent(MainFile);
    return plain || card;
}

void ChartEngine::PropagateSettings(const DisplaySettings& settings) {
    masterSettings_->Assign(settings);
    if (!chartMap_) return;
    chartMap_->Settings().Assign(settings);
    chartMap_->ApplySettingsToViews();
}

std::shared_ptr<SymbolLibrary> ChartEngine::LoadSymbolLibrary(const std::string& name) {
    std::shared_ptr<SymbolLibrary> library = FindLibraryHandle(name);
    if (library) return library;
    library = SymbolLibrary::Load(name);
    if (library) libraries_.push_back({name, library, library->Krelo2ssGetVersionNumber()});
    return library;
}

std::shared_ptr<SymbolLibrary> ChartEngine::FindLibraryHandle(const std::string& name) const {
    for (const SymbolLibraryEntry& entry : libraries_)
        if (entry.name == name) return entry.library;
    return nullptr;
}

void ChartEngine::BindToCurrentLibrary(DisplaySettings& settings) const {
    settings.ReloadLibrary(FindLibraryHandle(libraryName), libraryName);
}

}  // namespace zarvo::engine
