// One screen onto a chart map: its size, its own display settings, and for each kind of file the cell that it shows.
// It converts between pixels and positions (chart_view.cpp) and moves (view_positioning.cpp). Drawing is in
// engine/drawing, picking in engine/query.
#pragma once

#include <array>
#include <memory>
#include <string>
#include <vector>

#include "engine/core/view/cell_choice.h"
#include "engine/core/view/screen_transform.h"
#include "engine/drawing/display_settings.h"

namespace zarvo::engine {

class ChartMap;
class ChartPainter;
struct DirectoryRecord;

inline constexpr int kLargestScreenSide = 8192;

/// How a view was moved. A move that fails throws, and leaves the centre where it was.
enum class Move { AsAsked = 0, Coarser = 1, OverZoomed = 2, NotAsked = 5 };

class ChartView {
public:
    ChartView(ChartMap& map, const DisplaySettings& settings, int width, int height);
    ~ChartView();
    ChartView(const ChartView&) = delete;
    ChartView& operator=(const ChartView&) = delete;

    ChartMap& Map() const { return map_; }
    DisplaySettings& Settings() { return settings_; }
    const DisplaySettings& Settings() const { return settings_; }
    void SetDisplaySettings(const DisplaySettings& settings);
    /// False when the library does not load; the view then keeps the one that it has.
    bool UseSymbolLibrary(const std::string& name);
    /// Sets the languages of descriptions, directory and chart texts by the number of a data language.
    void SetDataLanguage(int number);
    int DescriberLanguage() const { return describerLanguage_; }
    /// Whether picked objects are described in sentences and not as lists of attributes.
    bool DescribesInSentences() const { return sentences_; }
    void ToggleFlag() { sentences_ = !sentences_; }

    /// The width is always a multiple of 4.
    int Width() const { return width_; }
    int Height() const { return height_; }
    void SetScreenSize(int width, int height);

    /// The cell that a kind of file shows; it has none when the kind takes no part in the view.
    const MapRecord& Record(FileKind kind = MainFile) const { return records_[kind]; }
    /// The same, with its origin at the screen's lower left corner.
    MapRecord AlignRange(FileKind kind = MainFile) const { return records_[kind].Aligned(centre_, offsets_[kind]); }
    /// That again, reading all that is drawn. A magnified picture fills the screen however it is turned and shifted.
    MapRecord ShownRecord(FileKind kind = MainFile) const;
    ScreenTransform Transform() const;
    double GetScale() const { return Record().GetRoundedScale(); }
    /// That of a magnified picture on the screen.
    double ShownScale() const { return GetScale() / Magnification(); }
    int GetZoomIndex() const { return Record().zoomIndex; }
    /// On the screen: also a cell that is magnified at its own scale.
    bool IsOverZoomed() const { return Record().HasCell() && Record().levelOffset < (Magnification() > 1 ? 1 : 0); }
    /// Changes whenever the picture has moved.
    int Placement() const { return placement_; }
    /// Expires with the view.
    std::weak_ptr<const void> Lifetime() const { return lifetime_; }

    /// Two of the codes with which `PositionToPixel` refuses.
    static constexpr int kTooFarForPixels = 8000, kNoPixelAtLatitude = 9316;
    /// Screen pixels, rows downward. Both throw where there is no answer.
    GeoPosition PixelToPosition(Pixel pixel) const;
    Pixel PositionToPixel(GeoPosition position) const;

    Move CentreAtScale(GeoPosition position, double scale);
    Move CentreOnPosition(GeoPosition position);
    Move CentreOnPoint(MercatorPoint point);
    Move CentreOnPixel(Pixel pixel) { return CentreOnPosition(PixelToPosition(pixel)); }
    /// 1 to 16 multiplies the scale by twice the step, -1 to -16 divides it.
    Move ZoomStep(int step);
    /// 200 pixels in the direction of the signs; 100 when the picture is doubled.
    Move Pan(int right, int down);
    Move ZoomRectangle(int left, int top, int right, int bottom);

    /// The directory entries that the last draw found in view.
    std::vector<DirectoryRecord>& Sites() { return sites_; }
    const std::vector<DirectoryRecord>& Sites() const { return sites_; }
    /// Made at the first draw, and anew after a change of size.
    ChartPainter& Painter();
    /// For a view that was placed while its file could not be read.
    void ReadDepthValuesAgain();

private:
    struct Request {
        MercatorPoint centre;
        MercatorPoint low, high;  ///< Corners that must both be in view.
        double scale;
        ChoiceMode mode;
    };
    /// The engine codes with which an operation refuses a move; 0 where it takes that as unexpected.
    struct Refusals {
        int badRange = 0, unexpected = 0;
        bool whenUnchanged = false;
    };

    float Magnification() const {
        return static_cast<float>(std::max(settings_.magnification, kUnmagnified)) / kUnmagnified;
    }
    MercatorPoint PixelToMercator(Pixel pixel) const;
    /// False, and nothing changed, when the middle of the magnified picture would leave the unmagnified one, or the
    /// picture its cell.
    bool ShiftMagnifyWindow(int dx, int dy);
    void ResetPixelOffsets();
    void InitialView();
    bool SelectCharts(const Request& request);
    Move MoveTo(const Request& request, Refusals refusals);
    Status NewView(const Request& request);
    Status ComputeKindView(const Request& request, FileKind kind);
    float SubstituteScale(CellChoice& choice, float asked) const;
    void PlaceRecord(FileKind kind);

    ChartMap& map_;
    DisplaySettings settings_;
    int width_, height_;
    std::array<MapRecord, kFileKindCount> records_;
    std::array<Pixel, kFileKindCount> offsets_;  ///< The screen's centre less the level pixel of `centre_`.
    MercatorPoint centre_;
    Pixel magnifyOffset_;
    int placement_ = 0;
    int describerLanguage_ = 0;
    bool sentences_ = false;
    std::vector<DirectoryRecord> sites_;
    std::unique_ptr<ChartPainter> painter_;
    std::shared_ptr<const void> lifetime_ = std::make_shared<char>();
};

}  // namespace zarvo::engine
