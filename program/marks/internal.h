// The handlers of the marks' panels, one function for each; Connect calls them all.
#pragma once

namespace zarvo {
class Program;
}

namespace zarvo::marks {

// What every button of MarkEditorButtons does first: it sounds, and gives the focus back to the chart.
void BeginMarkCommand(Program& p);
// Ends `ShowMarks(p, false)`. The next redraw shows them.
void RevealMarks(Program& p);

void ConnectMarkEditor(Program& p);
void ConnectTypePicker(Program& p);
void ConnectPictureLinks(Program& p);
void ConnectPositionEditor(Program& p);
void ConnectDisplayOptions(Program& p);
void ConnectSearchPanel(Program& p);
void ConnectSavedSearches(Program& p);
void ConnectKeywordEditor(Program& p);
void ConnectResultList(Program& p);
void ConnectManOverboard(Program& p);
void ConnectMobDriftPanel(Program& p);
void ConnectMarksExport(Program& p);

}  // namespace zarvo::marks
