// The steps of the start that have a file of their own. Their order is in start.cpp.
#pragma once

namespace zarvo {
class Program;
}

namespace zarvo::shell {

inline constexpr const char* kWebAddress = "www.zarvo.example";
inline constexpr const char* kMailAddress = "post@zarvo.example";

// splash.cpp
void ShowSplash(Program& p);
void AdvanceSplash(Program& p);
// The splash gives way to the start picture and the banner on the main window.
void ShowStartScreen(Program& p);
void HideStartScreen(Program& p);

// first_values.cpp: gives the options their first look.
void ShowFirstValues(Program& p);

// first_chart.cpp: gives the engine its first chart. False when the program is ending instead.
bool LoadChartAtStartup(Program& p);

// disclaimer.cpp
void ConnectDisclaimer(Program& p);
// Shows the disclaimer and returns. Accepting it closes it; refusing it ends the program.
void ShowDisclaimer(Program& p);

// gps.cpp
void ShowDisclaimerAtStart(Program& p);
void DecideBetweenGpsAndSimulator(Program& p);
void OpenAisAtStart(Program& p);
void ShowGpsCheckPanel(Program& p);

// anchor.cpp: an anchor that was watched before the restart. Until it is watched again its crew is called, who may be
// asleep.
void AwaitAnchorWatch(Program& p);
void ResumeAnchorWatch(Program& p);
void TellOfUnwatchedAnchor(Program& p);

// offers.cpp
void OfferMouseHelp(Program& p);
void ChooseFirstRange(Program& p);
void OfferTutorial(Program& p);
void CheckMagneticModel(Program& p);
void StartDemo(Program& p);
void OfferToMoveBoat(Program& p);

// sar_mode.cpp
void ChooseSarMode(Program& p);

// ../shutdown.cpp: ends the program without saving anything.
void EndWithoutSaving(Program& p);

}  // namespace zarvo::shell
