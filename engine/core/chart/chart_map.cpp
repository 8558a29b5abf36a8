#include "engine/core/chart/chart_map.h"

#include <algorithm>

#include "engine/content/directory/ports_directory.h"
#include "engine/content/pictures/panoramic_photo.h"
#include "engine/content/pilotbook/pilot_book_window.h"
#include "engine/core/chart_engine.h"
#include "engine/core/errors.h"
#include "engine/core/files/chart_paths.h"
#include "engine/core/view/chart_view.h"
#include "platform/core/log.h"

namespace zarvo::engine {
namespace {

constexpr const char* kExtensions[kFileKindCount] = {"kl2", "pp", "psg"};
constexpr int kCannotOpenFile = 9040;

bool HasAnyOf(const PortsDirectory& directory, std::initializer_list<Category> categories) {
    return std::any_of(categories.begin(), categories.end(),
                       [&](Category category) { return directory.GetCategoryCount(static_cast<int>(category)) > 0; });
}

}  // namespace

ChartMap::ChartMap(ChartEngine& root, const DisplaySettings& settings)
    : root_(root),
      settings_(settings),
      photo_(std::make_unique<PanoramicPhoto>()),
      portsDirectory_(std::make_unique<PortsDirectory>()),
      pilotBookWindow_(std::make_unique<PilotBookWindow>()) {}

ChartMap::~ChartMap() = default;

int ChartMap::Open(const std::string& path) {
    Close();
    ForgetContent();
    if (const int result = AddChart(path); result != kOpened) return result;
    try {
        OpenCompanions();
        UseContentOf(FolderOf(path));
    } catch (const PelagrimException& error) {
        Close();
        if (error.IsFatal()) EndAfterFatalError(error);
        return error.GetCode();
    }
    return kOpened;
}

void ChartMap::Close() {
    DestroyViews();
    CloseCharts();
}

void ChartMap::ForgetContent() {
    portsDirectory_->Clear();
    root_.Store<PictureCache>() = {};
}

void ChartMap::DestroyViews() { views_.clear(); }

void ChartMap::CloseCharts() {
    if (charts_.empty()) return;
    portsDirectory_->CloseAll();
    pictureFiles_.Clear();
    directories_ = {};
    textFiles_ = {};
    charts_.clear();
    defaultMapIndex_ = 0;
}

int ChartMap::OpenChartFile(const std::string& path, FileKind kind, ChartFiles& files) {
    const std::string filePath = CompanionPath(path, kExtensions[kind]);
    const auto log = [&filePath](const char* reason) {
        Log(QString("%1 was left out: %2").arg(filePath.c_str(), reason));
    };
    std::unique_ptr<DataFile> data = DataFile::Open(filePath);
    if (!data) {
        if (kind == MainFile) log("it can't be opened");
        return kCannotOpenFile;
    }
    try {
        files[kind] = ReadChartFile(std::move(data), filePath, kind);
    } catch (const PelagrimException& error) {
        log(error.what());
        if (!error.IsFatal()) return error.GetCode();
        ShowFatalError(error);
        return kFatalErrorShown;
    }
    for (const MapDirectoryEntry& entry : files[kind]->cells) directories_[kind].push_back({files[kind], entry});
    LoadTextResources(files[kind]);
    if (kind == MainFile) defaultMapIndex_ = 0;
    return kOpened;
}

int ChartMap::AddChart(const std::string& path) {
    ChartFiles files;
    const int result = OpenChartFile(path, MainFile, files);
    if (result == kOpened) charts_.push_back(files);
    return result;
}

void ChartMap::OpenCompanions() {
    ChartFiles files = charts_.back();
    const std::shared_ptr<ChartFile> chart = files[MainFile];
    OpenChartFile(chart->path, PhotoFile, files);
    OpenChartFile(chart->path, ServiceFile, files);
    charts_.back() = files;
    portsDirectory_->Load(*this, chart);
    pictureFiles_.SetUpPictureFile(chart);
}

void ChartMap::UseContentOf(const std::string& folder) {
    pilotBookWindow_->SetFolder(folder);
    photo_->SetFolder(folder);
}

bool ChartMap::IsChartPresent(FileKind kind) const {
    if (directories_[kind].empty()) return false;
    for (const ChartFiles& files : charts_)
        if (files[kind] && CheckChartMagic(*files[kind]->data) == status::kOk) return true;
    throw PelagrimException(8316, "Internal Warning - Chart Presence Failure - No Chart Found");
}

std::vector<MapDirectoryEntry> ChartMap::AllCells() const {
    return charts_.empty() ? std::vector<MapDirectoryEntry>() : charts_.front()[MainFile]->cells;
}

void ChartMap::LoadTextResources(const std::shared_ptr<ChartFile>& file) {
    if (textFiles_[file->kind] != file) file->texts.UseFirstLanguage();
    textFiles_[file->kind] = file;
}

bool ChartMap::SetTextLanguage(std::string_view code) { return Texts(MainFile).SetLanguage(code); }

ChartView& ChartMap::CreateView(int width, int height) {
    root_.BindToCurrentLibrary(settings_);
    return *views_.emplace_back(std::make_unique<ChartView>(*this, settings_, width, height));
}

void ChartMap::ApplySettingsToViews() {
    for (const auto& view : views_) view->SetDisplaySettings(settings_);
}

bool ChartMap::HasMarineDirectoryData() const {
    return HasAnyOf(*portsDirectory_, {Category::Port, Category::TideStation, Category::CurrentStation});
}

bool ChartMap::HasOutdoorDirectoryData() const {
    return HasAnyOf(*portsDirectory_, {Category::Outdoor9, Category::Outdoor7, Category::Outdoor10});
}

}  // namespace zarvo::engine
