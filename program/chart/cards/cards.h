// The chart card and the copies that were found at the start, and the user's choice among them.
#pragma once

#include <vector>

#include "program/chart/cards/card_files.h"
#include "program/common/layout/layout.h"
#include "program/common/questions/questions.h"
#include "program/model/common/words.h"

namespace zarvo {
class Program;
}

namespace zarvo::chart {

struct CardChoice {
    bool cardFound = false;
    bool cardTagged = false;
    bool alreadyCopied = false;
    QString cardRoot;
    ChartListEntry card;
    ChartSizes cardCharts;

    std::vector<ChartListEntry> cardCopies;
    QStringList emptyCopies;  // folders whose charts are missing or empty, as while a synchroniser is at work
    QString loadsByItself;    // the copy's name when nobody has to choose; else empty

    bool cardChosen = false;
    bool copyChosen = false;  // the one in copyName
    bool choiceDone = false;
};

bool IsCardInserted(const Program& p);
// The card that was found is not there any more. A quick look, at one of its charts.
bool IsChartCardLoose(const Program& p);
// Each fills its list in the chart-choice panel. Of two cards, one must be taken out first, or the program ends.
bool FindChartCard(Program& p);
bool ListCardCopies(Program& p);
// Lists a card that the desktop has mounted since. The choice made so far stays.
void OfferLateCard(Program& p);
// Each tells of a failure, and may end the program.
bool CheckBaseChart(Program& p);
bool LoadCartridge(Program& p);
bool LoadCardCopy(Program& p);

// Shows the chart-choice panel, and waits for its load button or the end of the countdown.
void WaitForChartChoice(Program& p, int top);
// The card's row is to be pressed before it can be loaded.
void PromptForCardPress(Program& p);

// A notice in the main window's own panel.
void Notify(Program& p, common::Question notice);
void NotifyAndClose(Program& p, const common::Question& notice);
// A line of the start-up texts on the still empty chart picture.
void PrintStartLine(Program& p, int y, const QString& line, double points = common::kStartTextPoints);

}  // namespace zarvo::chart
