// The windows that tell what the chart knows (tides, currents, ports, objects, photos), the picture viewer, and
// printing. Each window clears its own open flag when it is unloaded.
#pragma once

#include <QPoint>
#include <QStringList>

#include "program/model/panels/state.h"

class QImage;

namespace zarvo {
class Canvas;
class Program;
}  // namespace zarvo

namespace zarvo::panels {

void Connect(Program& p);

// ---- What lies at a point

// Each opens its window at a pixel of the chart; false when there is nothing of its kind there.
bool ShowTideStationAt(Program& p, QPoint pixel);
bool ShowCurrentStationAt(Program& p, QPoint pixel);
bool ShowPortInfoAtPoint(Program& p, QPoint pixel);
bool ShowServiceInfoAt(Program& p, QPoint pixel);

// ---- Tides and currents

// Sets the clock of the main window's prediction panel to the present.
void SetPredictionToNow(Program& p);
// Leaves it to the caller to arrange the panel's neighbours.
void SetPredictionPanelWide(Program& p, bool wide);
// Makes the opened prediction panel narrow again; false when it was not open.
bool FoldPredictionPanel(Program& p);
// Counts the current stations in view into currentStationsInView.
void CountStationsInView(Program& p);
// Counts the tide stations in view into tideStationsInView, and draws their gauges.
void DrawTideHeights(Program& p, bool countOnly);

// Start-up: reads the saved local time offset and gives it to the engine.
void LoadLocalTimeOffset(Program& p);
// Shows the offset window and returns when it has closed.
void ShowLocalTimeOffset(Program& p);

// ---- Ports

// Places and shows the list of the ports within portRangeMiles, when the chart has ports.
void ShowPortList(Program& p);
// The pointer is on the chart: the port list shrinks to a strip.
void NarrowPortList(Program& p);

// ---- Pictures

// Closes the viewer, if it is shown.
void CloseViewer(Program& p);
// Loads a picture file into the viewer and fits it to the box.
void LoadViewerPicture(Program& p, const QString& path);
void ClearViewerPicture(Program& p);
// Paints the viewer's picture again, at viewerZoom and where it was.
void PaintPictureZoomed(Program& p);
// Opens the viewer with the list of a picture folder; `open` loads a picture at once, and
// `pictures` chooses the user's folder over the organisation's.
void ShowPictureBrowser(Program& p, bool open, bool pictures);
// Opens the viewer on the first of a mark's pictures, with a button for each of the three; no name is no picture.
void ShowMarkPictures(Program& p, const QStringList& names);
// Shows a file of the picture folder in a preview box, scaled to its width.
void ShowPreview(const Program& p, Canvas& box, const QString& fileName);
// Start-up: deletes a left-over file of picture positions.
void ClearPicturePositions(const Program& p);

// ---- Printing

// Prints the picture as large as fits a page.
void PrintPictureFitted(Program& p, const QImage& picture);
// Both ask first. Each row holds the cells of one entry or route point.
void PrintLogbook(Program& p, const QList<QStringList>& rows, const QString& title);
void PrintRouteTable(Program& p, const QList<QStringList>& rows, const QString& routeName, float knots);

}  // namespace zarvo::panels
