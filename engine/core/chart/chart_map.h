// One opened chart: its three files, their cells and texts, what lies beside it (ports directory, photos, pilot book,
// top-down pictures) and the views made on it. `CartridgeMap` uses the same tables for all the charts of a card.
#pragma once

#include <array>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/chart/chart_header.h"
#include "engine/core/chart/picture_file_table.h"
#include "engine/core/view/map_record.h"
#include "engine/drawing/display_settings.h"

namespace zarvo::engine {

class ChartEngine;
class ChartView;
class PanoramicPhoto;
class PilotBookWindow;
class PortsDirectory;

/// The header's information fields with their texts.
struct ChartInformation {
    int code = 0;
    std::int32_t number = 0;
    std::array<std::string, 5> texts;
};

struct ChartInfo {
    std::array<int, 2> numbers;
    std::array<std::string, 2> names;
};

struct ChartExtents {
    GeoPosition first, second;  ///< South-west and north-east.
};

class ChartMap {
public:
    /// The files of one open chart by kind; null for a companion that it lacks.
    using ChartFiles = std::array<std::shared_ptr<ChartFile>, kFileKindCount>;

    /// The results of `Open` that are no engine code.
    static constexpr int kOpened = 1, kFatalErrorShown = 0;

    ChartMap(ChartEngine& root, const DisplaySettings& settings);
    virtual ~ChartMap();
    ChartMap(const ChartMap&) = delete;
    ChartMap& operator=(const ChartMap&) = delete;

    /// Takes a native path. `kOpened`, `kFatalErrorShown`, else the engine code of the failure.
    virtual int Open(const std::string& path);
    virtual void Close();
    /// On a card, opens the charts that a view at this place and scale needs. True when any was opened or closed.
    virtual bool SelectCharts(MercatorPoint, float /*scale*/) { return false; }
    /// A chart that the last selection needed could not be opened. Where a coarse cell stands in for a finer one, any
    /// chart that failed may be the one that is missing.
    virtual bool LacksChart(bool /*coarseStandsIn*/) const { return false; }

    const std::vector<ChartFiles>& OpenCharts() const { return charts_; }
    /// Throws 8316 when the files of that kind have cells but can no longer be read.
    bool IsChartPresent(FileKind kind) const;
    /// The cells of all open files of one kind.
    const std::vector<MapCell>& GetMapDirectory(FileKind kind) const { return directories_[kind]; }
    int GetMapDirectoryCount() const { return static_cast<int>(directories_[MainFile].size()); }
    /// The cells whose boundaries can be drawn: on a card also those of charts that are not open.
    virtual std::vector<MapDirectoryEntry> AllCells() const;
    /// The place in the main directory of the cell that a view chose last.
    int DefaultMapIndex() const { return defaultMapIndex_; }
    void SetDefaultMapIndex(int index) { defaultMapIndex_ = index; }

    // Header queries. `chart` counts the open charts of a card, which gives nothing, or code 0, for an index outside
    // them; a plain map ignores it. Codes are handed on as stored.
    std::optional<ChartInfo> GetChartInfo(int chart) const;
    int GetVerticalDatum(int chart) const { return Header(Query::VerticalDatum, chart).verticalDatum; }
    int GetSoundingDatum(int chart) const { return Header(Query::SoundingDatum, chart).soundingDatum; }
    int GetHorizontalDatum(std::array<int, 2>& values, int chart) const;
    int GetProjection(std::array<std::int32_t, 4>& parameters, int chart) const;
    int GetPositionalAccuracy(int chart) const { return Header(Query::PositionalAccuracy, chart).positionalAccuracy; }
    virtual std::optional<std::string> GetNote(int index, int chart) const;
    virtual std::optional<ChartInformation> GetChartInformation(int chart) const;
    virtual std::optional<ChartExtents> GetExtents(int chart) const;

    /// Makes a file the one whose texts answer for its kind. A change of file goes back to its first language.
    void LoadTextResources(const std::shared_ptr<ChartFile>& file);
    bool SetTextLanguage(std::string_view code);
    std::string GetResourceText(int id, FileKind kind) const { return Texts(kind).GetText(id); }
    std::u16string GetResourceTextWide(int id, FileKind kind) const { return Texts(kind).GetTextW(id); }

    ChartView& CreateView(int width, int height);
    ChartView* FirstView() { return views_.empty() ? nullptr : views_.front().get(); }
    DisplaySettings& Settings() { return settings_; }
    void ApplySettingsToViews();

    ChartEngine& Engine() { return root_; }
    PortsDirectory& Directory() { return *portsDirectory_; }
    PanoramicPhoto& Photo() { return *photo_; }
    PilotBookWindow& BookWindow() { return *pilotBookWindow_; }
    const ChartFileTable& PictureFiles() const { return pictureFiles_; }
    bool HasMarineDirectoryData() const;
    bool HasOutdoorDirectoryData() const;

protected:
    /// Before another chart or card, whose files may have the names of the last one's.
    void ForgetContent();

    /// Decides the codes and messages with which a header that cannot be read is refused.
    enum class Query {
        ChartInfo,
        Note,
        VerticalDatum,
        SoundingDatum,
        HorizontalDatum,
        Projection,
        PositionalAccuracy,
        ChartInformation,
        Extents,
    };
    virtual std::optional<ChartHeaderRecord> GetHeader(Query query, int chart) const;

    /// Opens one file of a chart and lists its cells. Returns as `Open` does, and leaves no trace when it fails.
    int OpenChartFile(const std::string& path, FileKind kind, ChartFiles& files);
    /// Opens the main file as the next open chart.
    int AddChart(const std::string& path);
    /// Opens the files that bear the name of the chart added last.
    void OpenCompanions();
    /// The photos and the pilot book lie in this folder.
    void UseContentOf(const std::string& folder);
    void CloseCharts();
    void DestroyViews();
    /// Fills `information` as far as the texts can be found, then throws.
    static void ReadInformation(const ChartHeaderRecord& header, const TextResourceTable& texts,
                                ChartInformation& information);
    static ChartExtents ConvertExtents(const Box& extents);
    static void CheckNoteIndex(int index);

private:
    ChartHeaderRecord Header(Query query, int chart) const {
        return GetHeader(query, chart).value_or(ChartHeaderRecord());
    }
    TextResourceTable& Texts(FileKind kind) const { return textFiles_[kind] ? textFiles_[kind]->texts : noTexts_; }

    ChartEngine& root_;
    DisplaySettings settings_;
    std::vector<ChartFiles> charts_;
    std::array<std::vector<MapCell>, kFileKindCount> directories_;
    ChartFiles textFiles_;
    mutable TextResourceTable noTexts_;
    int defaultMapIndex_ = 0;
    ChartFileTable pictureFiles_;
    std::unique_ptr<PanoramicPhoto> photo_;
    std::unique_ptr<PortsDirectory> portsDirectory_;
    std::unique_ptr<PilotBookWindow> pilotBookWindow_;
    std::vector<std::unique_ptr<ChartView>> views_;
};

}  // namespace zarvo::engine
