// Steps that the actions of several menus and the commands share.
#pragma once

#include "program/common/shorthands.h"
#include "program/marks/marks.h"
#include "program/menu/browser/file_list.h"
#include "program/menu/menu.h"
#include "program/settings/settings.h"

namespace zarvo::menu {

using common::Ask;
using common::Tell;

// Hides the menu, lets the screen follow, and redraws the chart.
void CloseMenuAndRedraw(Program& p);

void OpenSettingsOn(Program& p, settings::Tab tab);
inline constexpr int kUsualPointerTop = 190;
// Puts the pointer into the settings panel, at this height, and brings the data boxes back.
void EnterSettings(Program& p, int y = kUsualPointerTop);
// Opens the settings on the page of the Instrument tab that this button shows.
void OpenInstrumentPage(Program& p, ControlId pageButton);
// Opens the manager, after letting go of a selected vessel.
void OpenManager(Program& p, marks::ManagerTab tab);
void OpenFileList(Program& p, FileListKind kind);
// Offers the GPX files of that kind for import.
void OpenGpxList(Program& p, FileListKind kind);

// Hides an open tutorial, to come back later. False when it was not open.
bool PutTutorialAside(Program& p);
// Closes an open tutorial through the help menu, which stays the current one.
void CloseTutorial(Program& p);
// With a vessel selected: lets go of it, closes its panel and redraws.
void ReleaseAisTarget(Program& p);

// Asks, with `whenEmpty` as the text for a route without points, and empties the route on yes.
void AskToCancelRoute(Program& p, const QString& title, const QString& whenEmpty);

}  // namespace zarvo::menu
