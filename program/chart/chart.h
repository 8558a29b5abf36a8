// The chart view: asking for a redraw, conversions between positions and pixels, moving the view, and the magnifier.
// The drawing primitives are in drawing/primitives.h, the engine in engine.h, the chart cards in cards/. What a redraw
// draws is in `scene`.
#pragma once

#include <QPoint>
#include <QScopedValueRollback>
#include <QSize>
#include <functional>
#include <optional>

#include "platform/ui/control_id.h"
#include "program/chart/drawing/primitives.h"
#include "program/chart/engine.h"
#include "program/common/layout/layout.h"
#include "program/model/chart/position_text.h"
#include "program/model/chart/state.h"

namespace zarvo::chart {

// Where the boat starts on the demo chart.
inline constexpr Position kDemoPosition{-1'156'598, 50'747'811};

void Connect(Program& p);

// ---- Asking for a redraw

// Redraws from the saved picture when it still holds, else through the engine.
void DrawTheChart(Program& p);
// Sets fullRedrawDue and redraws.
void RedrawInFull(Program& p);
// While the guard lives, a redraw is only noted. The next one that is carried out makes up for it.
[[nodiscard]] QScopedValueRollback<bool> DeferDrawing(Program& p);
void HideIfVisibleAndRedraw(Program& p, ControlId control);

// ---- Drawing on the chart

// The own ship with its rings and lines.
void DrawOwnBoat(Program& p, QPoint at);
void DrawNorthArrow(Program& p);
// The rings round a place that the user is asked about. Those for the boat are gone when drawn again.
void RingBoatTarget(Program& p, QPoint at, Colour outer = colours::kRed);
void RingMarkPlace(Program& p, QPoint at);
// In red, in the top left corner.
void PrintWarning(Program& p, const QString& text);
void PrintStartText(Program& p, const QString& text, int y = common::kStartTextTop,
                    Colour colour = common::kStartTextColour, double points = common::kStartTextPoints);
void ShowRangeIndicator(Program& p);
// Beside it, when the soundings are not in metres.
void PrintDepthUnit(Program& p);

// ---- Positions and pixels

// What PositionToPixel gives when the engine has no pixel for a position.
inline constexpr QPoint kNoPoint{-100, -100};

QSize ChartSize(const Program& p);
QPoint ChartCentre(const Program& p);
// (0, 0) when the engine has no position for the pixel.
Position PixelToPosition(const Program& p, QPoint pixel);
QPoint PositionToPixel(const Program& p, Position position);
// The own ship's pixel, which is also kept in boatScreenX and boatScreenY.
QPoint BoatPixel(Program& p);
// The position lies in the view of the last full redraw.
bool IsPositionInView(const Program& p, Position position);
// The pixel lies inside the chart picture, its edges left out.
bool IsInPicture(const Program& p, QPoint pixel);
// The index of the object of that type under the pixel; none while the manager is open.
std::optional<int> FindHitBox(const Program& p, HitType type, QPoint pixel);
// Reads the engine's range into chartRange.
double RefreshChartRange(Program& p);
// Turns the view (0 is north-up) in the engine and in the state; does not redraw.
void SetChartRotation(Program& p, double degrees);

// ---- Moving and sizing the view

// Centres at chartRange and redraws.
void CentreChart(Program& p, Position position);
void CentreChartAtPixel(Program& p, QPoint pixel);
// Does nothing without a position, while the view is held, or in search-and-rescue mode.
void CentreOnBoat(Program& p);
// Where the view ahead shows the boat.
QPoint ViewAheadTarget(const Program& p);
void SetChartWidth(Program& p, int width);
// Pans one step when the pointer is at an edge of the chart; edgePanned says whether it did.
void PanAtChartEdge(Program& p);
// Sets the view up anew at its own centre and range, after a drag.
void ReapplyViewScale(Program& p);

// ---- What the view's buttons do

// Runs an action of the icon menu: with the navigation timer stopped, the zoom centre taken, and the sound of a
// shutter. When it gives true, the steps that follow every change of view run too.
void ActOnView(Program& p, const std::function<bool()>& action);
// These are such actions, for the buttons and for all other callers.
void FindBoat(Program& p);
void ZoomIn(Program& p);
void ZoomOut(Program& p);
inline constexpr QPoint kPanUp{0, -1}, kPanRight{1, 0}, kPanDown{0, 1}, kPanLeft{-1, 0};
void Pan(Program& p, QPoint direction);
// A scale is named by its button: ctl::Scale2 is 2 miles.
void ChoosePreset(Program& p, ControlId preset);
// From kFirstLayerSet to kLastLayerSet.
void ChooseLayerSet(Program& p, int set);
// Says at the start that the set leaves out rocks and wrecks. The notice closes by itself.
void TellOfHiddenRocks(Program& p);

// ---- The panels over the chart

// Writes the pixel's position into the position labels.
void ShowMouseLatLon(Program& p, QPoint pixel);
// Shows the cursor-position panel, unless another panel has its place.
void ShowMousePanel(Program& p);
// Closes the panels of the tool strip.
void CloseToolPanels(Program& p, bool redraw);
// What every "X" does round its panel's own `close`: the chart gets the focus, and is redrawn afterwards.
// Does nothing while a pop-up is open, and no more when `mayClose` refuses.
void ClosePanel(Program& p, void (*close)(Program&), bool (*mayClose)(Program&) = nullptr);

// ---- The magnifier

// The user's two choices.
void SwitchMagnifier(Program& p, bool on);
void KeepMagnifierForZoom(Program& p, bool onlyInZoom);
// It makes way for what is to be seen or read, until the pointer is on the chart and nothing is in the way.
void PutMagnifierAside(Program& p);
void BringMagnifierBack(Program& p);
// During a hold zoom it stands beside the pointer, or is away. Then it returns to where the user has it.
void MoveMagnifierTo(Program& p, QPoint pointer);
void MoveMagnifierAway(Program& p);
void ReturnMagnifier(Program& p);
// Enlarges the square round a point of the chart picture.
void MagnifyAt(Program& p, QPoint centre);
// Mouse help and magnifier above the function-key bar. Redraws the chart.
void ArrangeLeft(Program& p);

// ---- The chart in use

// Start-up: hands symbols, depths and the layer set to the engine.
void InitChartDisplayOptions(Program& p);
// The card in use is back in a reader.
bool IsChartCardReinserted(Program& p);
// The card's tag, or the copy's; the same for both.
QString ChartInUse(const Program& p);

}  // namespace zarvo::chart
