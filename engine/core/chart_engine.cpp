#include "engine/core/chart_engine.h"

#include "engine/core/chart/cartridge_map.h"
#include "engine/drawing/symbol_library.h"

namespace zarvo::engine {
namespace {

/// A plain pointer, so that `Root` still answers while the root's members are being destroyed.
CChartEngine* root = nullptr;

struct DestroyAtUnload {
    ~DestroyAtUnload() { DestroyRoot(); }
};

}  // namespace

CChartEngine& Root() {
    if (!root) {
        static const DestroyAtUnload atUnload;
        root = new CChartEngine;
    }
    return *root;
}

void DestroyRoot() {
    delete root;
    root = nullptr;
}

CChartEngine::CChartEngine() {
    masterSettings_ = std::make_unique<CDisplaySettings>(LoadSymbolLibrary(libraryName), libraryName);
}

CChartEngine::~CChartEngine() = default;

CChartMap* CChartEngine::FirstMap() { return chartMap_ ? chartMap_.get() : cartridgeMap_.get(); }

const CDisplaySettings& CChartEngine::BoundMasterSettings() {
    if (!masterSettings_->HasLibrary()) BindToCurrentLibrary(*masterSettings_);
    return *masterSettings_;
}

CChartMap& CChartEngine::CreateChartMap() {
    if (!chartMap_) chartMap_ = std::make_unique<CChartMap>(*this, BoundMasterSettings());
    return *chartMap_;
}

CChartMap& CChartEngine::CreateCartridgeMap() {
    if (!cartridgeMap_) cartridgeMap_ = std::make_unique<CCartridgeMap>(*this, BoundMasterSettings());
    return *cartridgeMap_;
}

bool CChartEngine::HasChart() const {
    const bool plain = chartMap_ && chartMap_->IsChartPresent(MainFile);
    const bool card = cartridgeMap_ && cartridgeMap_->IsChartPresent(MainFile);
    return plain || card;
}

void CChartEngine::PropagateSettings(const CDisplaySettings& settings) {
    masterSettings_->Assign(settings);
    if (!chartMap_) return;
    chartMap_->Settings().Assign(settings);
    chartMap_->ApplySettingsToViews();
}

std::shared_ptr<SymbolLibrary> CChartEngine::LoadSymbolLibrary(const std::string& name) {
    std::shared_ptr<SymbolLibrary> library = FindLibraryHandle(name);
    if (library) return library;
    library = SymbolLibrary::Load(name);
    if (library) libraries_.push_back({name, library, library->Krelo2ssGetVersionNumber()});
    return library;
}

std::shared_ptr<SymbolLibrary> CChartEngine::FindLibraryHandle(const std::string& name) const {
    for (const SymbolLibraryEntry& entry : libraries_)
        if (entry.name == name) return entry.library;
    return nullptr;
}

void CChartEngine::BindToCurrentLibrary(CDisplaySettings& settings) const {
    settings.ReloadLibrary(FindLibraryHandle(libraryName), libraryName);
}

}  // namespace zarvo::engine
