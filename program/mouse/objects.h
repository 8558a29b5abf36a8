// What a click does to the things on the chart. Points are pixels of the chart picture.
#pragma once

#include <QPoint>

#include "platform/ui/input.h"
#include "program/common/layout/layout.h"
#include "program/model/chart/state.h"
#include "program/model/menu/state.h"

namespace zarvo::mouse {

using common::IsFullScreen;
// The cross bearings are the pairs of points (0, 1), (2, 3) and (4, 5).
inline constexpr int kEndOfFirstCross = 1, kEndOfSecondCross = 3, kEndOfThirdCross = 5;

// mouse.cpp
QPoint ChartToScreen(const Program& p, QPoint pixel);
// In full screen only.
void OpenIconMenu(Program& p, QPoint at);
inline constexpr QPoint kPopUpFromPoint{0, -5};

// gestures/, each in the file of its thing
void OpenBoatMenu(Program& p);
void OpenMarkMenu(Program& p);
// False when the point has none now.
bool OpenRoutePointMenu(Program& p, int number, QPoint at);
// In route mode: asks, and is false where no point lies.
bool DeleteRoutePointAt(Program& p, QPoint at);
void ClickVessel(Program& p, int mmsi, MouseButton button);
void OfferToHideAisTrack(Program& p);
void ConnectAisTrackButton(Program& p);

// placing.cpp
void ChooseBoatPlace(Program& p, QPoint at, MouseButton button);
// While the anchor is being adjusted: false outside its circle.
bool MoveAnchor(Program& p, QPoint at);

// hold.cpp
void AskForNewName(Program& p);
void ShowInfoByHold(Program& p);

// point_actions.cpp
// What the chart knows about the place of the last press.
void ShowInfoAtPressPoint(Program& p);
void ConnectPointActions(Program& p);

}  // namespace zarvo::mouse
