// The program's one door to the chart engine. The library is found by name and bound once; the
// methods turn its result codes, walks and text buffers into plain values. Positions are degrees
// here, ranges nautical miles, points pixels of the chart.
#pragma once

#include <QPoint>
#include <QRect>
#include <QSize>
#include <QString>
#include <QStringList>
#include <memory>
#include <optional>
#include <vector>

#include "program/model/chart/engine_types.h"

namespace zarvo {
class Canvas;
class Program;
class WindowHost;
}  // namespace zarvo

namespace zarvo::chart {

struct EngineExports;

class Engine {
public:
    // Hears the engine's messages, and that it can't go on after the last of them.
    class Listener {
    public:
        virtual ~Listener() = default;
        virtual void Tell(const QString& caption, const QString& text) = 0;
        virtual void GiveUp() = 0;
    };

    // Without the library, or without one of its exports, the call in question fails.
    Engine();
    ~Engine();

    void ReportTo(Listener& listener);
    // The bound functions; a test watches or replaces them here.
    EngineExports& Exports() { return *exports_; }

    // Charts.
    bool HasChart() const;
    bool SetBaseChart(const QString& path);
    bool OpenChart(const QString& path);
    // Opens every chart of a folder ("D:\Pelagrim\Charts\"); gives the engine's code, 1 for success.
    // A folder of which no chart can be opened is a failure.
    int LoadCartridge(const QString& folder);
    bool IsDriveRemovable(QChar letter) const;

    // The view.
    bool SetViewSize(QSize size);
    bool CentreOn(Degrees centre, double range);
    // The place last given to it. Where a pixel is asked instead, the view creeps away by some metres each time.
    Degrees AskedCentre() const { return askedCentre_; }
    bool CentreOnPixel(QPoint pixel);
    // One step of 200 pixels towards each sign that is not 0; right and down are positive.
    bool Pan(int xSign, int ySign);
    void SetRotation(int degrees);
    std::optional<double> Range() const;
    bool IsOverZoomed() const;
    // How far the hand has dragged the saved picture. Until the view is set anew or drawn, all places go with it.
    void SetShift(QPoint shift) { shift_ = shift; }
    QPoint Shift() const { return shift_; }
    std::optional<Degrees> PositionAt(QPoint pixel) const;
    // The pixel lies nearer to a pole than the projection reaches.
    bool IsBeyondProjection(QPoint pixel) const;
    std::optional<QPoint> PixelAt(Degrees position) const;

    // Drawing, and the one saved copy of a drawn picture.
    bool Draw(Canvas& canvas);
    // The last draw succeeded, but a chart file could not be read in full.
    bool IsDrawIncomplete() const;
    bool SavePicture(Canvas& canvas, QSize size);
    // False only when there is no saved copy.
    bool PaintSavedPicture(Canvas& canvas, QSize size);
    void DropSavedPicture();

    // What is drawn, and how.
    void UseSymbolSet(SymbolSet set);
    bool SetDepthUnit(DepthUnit unit);
    // Three depth tints, with the safety depth applied.
    void ShadeBySafetyDepth();
    void SetSafetyDepth(double depth);
    void SetZoomMode(int mode);
    void UseEnglishTexts();
    void SetLayer(int position, bool on);
    bool IsLayerOn(int position) const;
    void ShowChartBoundaries(bool on);
    bool ChartBoundariesShown() const;
    void ShowLightSectors(bool on);
    bool LightSectorsShown() const;

    // The chart has ports, tide stations or current stations.
    bool HasServices() const;
    bool HasOutdoorSites() const;

    // Tides and currents. A prediction runs for 24 hours in steps of 6 minutes and is then read with
    // TideSamples, TideTurn or CurrentSamples.
    void SetLocalTimeOffset(int seconds);
    // The code of the tide station near the pixel, whose tide is then predicted.
    std::optional<int> PredictTideNear(QPoint pixel, const PredictionTime& from);
    bool PredictTide(int station, const PredictionTime& from);
    bool PredictCurrent(int station, const PredictionTime& from);
    std::vector<TideSample> TideSamples();
    std::optional<TideSample> TideTurn(bool high, bool first);
    std::vector<CurrentSample> CurrentSamples();
    QString TideStationName(int station);
    std::optional<Site> CurrentStationNear(QPoint pixel);
    std::vector<Station> TideStationsInView();
    std::vector<Station> CurrentStationsBetween(Degrees northEast, Degrees southWest);

    // Ports.
    std::vector<ListedPort> Ports();
    std::optional<Degrees> SitePosition(int code);
    // Gathers the directory entries at the pixel; true when a port is among them.
    bool FindPortNear(QPoint pixel);
    std::optional<NearSite> FirstNearSite();
    std::vector<ServiceRow> Services(int port);
    // Of a service of the port last given to Services.
    std::vector<ServiceContact> ServiceContacts(const QString& service);
    std::vector<PortDetail> PortDetails(int port);
    QStringList PhotoNames(int port);
    QStringList PilotBookTexts(int port);
    bool OpenPilotBook(WindowHost& parent, const QString& portName, QRect place);
    bool DrawPhoto(Canvas& canvas, const QString& name, QSize size);
    void ScrollPhoto(Canvas& canvas, PhotoStep step);

    // Chart objects. Picking gives their number; the walk draws each one's symbol and gives its text.
    std::optional<int> PickObjects(QPoint pixel);
    ObjectText DescribeObject(ObjectWalk walk, Canvas& symbol);

private:
    std::vector<Station> ListedStations(int kind);

    std::unique_ptr<EngineExports> exports_;
    QPoint shift_;
    Degrees askedCentre_;
};

// The program's engine, bound at the first call.
Engine& TheEngine(Program& p);
const Engine& TheEngine(const Program& p);

}  // namespace zarvo::chart
