// The waypoint tab of the manager: the search's criteria and its result list.
#pragma once

#include "platform/ui/control_id.h"
#include "program/marks/marks.h"
#include "program/marks/search/search.h"
#include "program/program.h"

namespace zarvo::marks {

constexpr ControlId kKeywordBoxes[kKeywordCount] = {ctl::Keyword1, ctl::Keyword2, ctl::Keyword3};

// Sets the tab up for the simple search, over all types, and runs it.
void StartSimpleSearch(Program& p);
// Searches now, and from now on whenever a criterion changes.
void Search(Program& p);
// Fills the result list from the tab's controls.
void SearchWaypoints(Program& p);
// The mark that a row of the result list shows; 0 when it is gone.
int MarkOfResultRow(const Program& p, int row);
// The mark that this file held has been saved under another name. Nothing when it isn't listed.
void RenameResultRow(Program& p, const QString& file, const MarkRecord& mark);

std::array<bool, kMarkTypeCount> TickedTypes(const Program& p);
Keywords TypedKeywords(const Program& p);
// Asks whether typed keywords that the lists lack are to be kept.
void OfferToKeepKeywords(Program& p);
// Closes the editor of the keywords. What was typed there waits for its Save or Cancel, also in a manager that has been
// closed meanwhile.
void CloseUnchangedKeywords(Program& p);

}  // namespace zarvo::marks
