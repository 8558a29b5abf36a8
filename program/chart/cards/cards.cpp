// Finding, listing and loading the chart card and its copies.
#include "program/chart/cards/cards.h"

#include <algorithm>

#include "platform/core/files.h"
#include "platform/core/paths.h"
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/common/questions/questions.h"
#include "program/common/shorthands.h"
#include "program/model/shell/lifecycle.h"
#include "program/program.h"

namespace zarvo::chart {
namespace {

// The roots of the removable drives that hold charts.
QStringList ChartCards(const Program& p) {
    QStringList roots;
    for (const char drive : paths::ScanCards()) {
        if (TheEngine(p).IsDriveRemovable(QChar(drive)) && !ChartFiles(CardRoot(drive)).isEmpty())
            roots << CardRoot(drive);
    }
    return roots;
}

void NoteCharts(CardChoice& choice) {
    const ChartSizes charts = ChartSizesOn(choice.cardRoot);
    if (!charts.empty()) choice.cardCharts = charts;  // else it has worked loose just now
}

void ListCard(Program& p, const CardChoice& choice) {
    p.ui[ctl::CardList].SetItems({choice.cardTagged ? choice.card.Name : "NO NAME"});
    if (!choice.cardTagged) return;
    if (!choice.card.named) {
        p.ui[ctl::CardNamingFrame].Show().Raise();
        if (!p.ui[ctl::ChartCountdown].Visible()) p.ui[ctl::CardNamingFrame].SetFocus();
    } else if (!choice.card.described) {
        PromptForCardPress(p);
    }
}

bool IsCopyOfCard(const CardChoice& choice, const QString& folder) {
    return choice.cardTagged && folder.compare(choice.card.Tag, Qt::CaseInsensitive) == 0;
}

ChartListEntry ReadCopy(CardChoice& choice, const QString& folder) {
    ChartListEntry copy = ReadListEntry(CopyRoot(folder), folder);
    if (copy.named && !copy.described) copy.Description = copy.Name;
    if (IsCopyOfCard(choice, folder)) {
        choice.alreadyCopied = true;
        if (copy.named && copy.Name != choice.card.Name && WriteCardName(CopyRoot(folder), choice.card.Name)) {
            copy.Name = choice.card.Name;
        }
    }
    return copy;
}

// The start goes on as soon as only one is left. False when the program closes instead.
bool AwaitOnlyCard(Program& p) {
    const auto oneAtMost = [&p] { return ChartCards(p).size() <= 1; };
    if (oneAtMost()) return true;
    Notify(p, {.title = tr("You can have only one Pelagrim card inserted.\n\nZarvo will shut down."),
               .text = tr("When Zarvo is closed, remove one of the cards - and restart Zarvo."),
               .asked = common::Asked::ByItself,
               .settled = oneAtMost,
               .place = common::kUsualQuestionPlace,
               .enterAnswers = false});
    if (oneAtMost()) return true;
    p.upstairs.CloseProgram(p, shell::Close::Forced);
    return false;
}

void TellCardFailure(Program& p, bool tagged, const common::Settled& cardIsBack) {
    common::Question notice{.title = tr("This may be an older card that needs the Pelagrim card reader."),
                            .text = tr("Charts bought before July 2010 can only be read with that reader."),
                            .settled = cardIsBack,
                            .place = common::kUsualQuestionPlace};
    if (tagged) {
        notice.title = tr("The charts on the card could not be read.");
        notice.text = tr("Check that the card sits properly in the reader.");
    }
    Notify(p, notice);
}

}  // namespace

void Notify(Program& p, common::Question notice) {
    notice.buttons = common::Buttons::Ok;
    common::AskAtStart(p, notice);
}

void NotifyAndClose(Program& p, const common::Question& notice) {
    Notify(p, notice);
    p.upstairs.CloseProgram(p, shell::Close::Forced);
}

void PrintStartLine(Program& p, int y, const QString& line, double points) {
    ChartCanvas(p).font.bold = true;
    PrintStartText(p, line, y, common::kStartTextColour, points);
}

bool CheckBaseChart(Program& p) {
    const QString path = p.shell.dataFolder + "plani.kl2";
    if (files::Exists(path) && TheEngine(p).SetBaseChart(path)) return true;
    common::Tell(p, tr("Zarvo cannot run without Pelagrim 'plani.kl2' chart."));
    p.upstairs.CloseProgram(p, shell::Close::Forced);
    return false;
}

bool IsCardInserted(const Program& p) { return !ChartCards(p).isEmpty(); }

bool FindChartCard(Program& p) {
    if (!AwaitOnlyCard(p)) return false;
    const QStringList cards = ChartCards(p);
    if (cards.isEmpty()) return false;
    auto& choice = p.Local<CardChoice>();
    choice.cardRoot = cards.first();
    const auto tag = ReadCardTag(choice.cardRoot);
    choice.cardTagged = tag.has_value();
    if (tag) choice.card = ReadListEntry(choice.cardRoot, *tag);
    NoteCharts(choice);
    ListCard(p, choice);
    return true;
}

bool ListCardCopies(Program& p) {
    const QStringList folders = files::ListFolders(kCopiesFolder);
    if (folders.isEmpty() || folders.size() > kMaxCopies) return false;
    auto& choice = p.Local<CardChoice>();
    const auto isWritten = [](const auto& chart) { return chart.second > 0; };  // a full disk leaves empty files
    for (const QString& folder : folders) {
        if (std::ranges::none_of(ChartSizesOn(CopyRoot(folder)), isWritten))
            choice.emptyCopies << paths::Resolve(kCopiesFolder + folder);
        else
            choice.cardCopies.push_back(ReadCopy(choice, folder));
    }
    p.Local<shell::Lifecycle>().unread += choice.emptyCopies;
    if (choice.cardCopies.empty()) return false;

    p.ui.Hide({ctl::ClickCardLabel, ctl::CardPicture});
    const auto last = std::ranges::find(choice.cardCopies, p.shell.lastCardName, &ChartListEntry::Tag);
    const int row = last == choice.cardCopies.end() ? 0 : int(last - choice.cardCopies.begin());
    const QStringList rows = RowsOf(choice.cardCopies);
    p.ui[ctl::CardCopyList].SetItems(rows).Quietly()->SetIndex(row);
    p.ui[ctl::LoadChartButton].Show();
    p.chart.copyName = choice.cardCopies[row].Tag;
    choice.loadsByItself = rows[row];
    return true;
}

void OfferLateCard(Program& p) {
    auto& choice = p.Local<CardChoice>();
    if (choice.cardFound || ChartCards(p).size() != 1 || !FindChartCard(p)) return;
    choice.cardFound = true;
    choice.alreadyCopied = std::ranges::any_of(
        choice.cardCopies, [&choice](const ChartListEntry& copy) { return IsCopyOfCard(choice, copy.Tag); });
    p.ui[ctl::CardList].Enable();
    p.ui.Hide({ctl::ClickCardLabel, ctl::CardPicture});
    p.ui[ctl::LoadChartButton].Show();
}

bool LoadCartridge(Program& p) {
    constexpr int kManyCharts = 20;
    constexpr int kNoticeTop = 210, kLineStep = 30;
    auto& choice = p.Local<CardChoice>();
    if (choice.cardCharts.size() > kManyCharts) {
        PrintStartLine(p, kNoticeTop, tr("This cartridge contains"));
        PrintStartLine(p, kNoticeTop + kLineStep, tr("many charts."));
        PrintStartLine(p, kNoticeTop + 2 * kLineStep, tr("It may take some time to load."));
    }
    p.waiter.Repaint();
    if (TheEngine(p).LoadCartridge(choice.cardRoot + kChartFolder) == kEngineSuccess) {
        const bool onGps = p.navigation.gpsFound && !p.navigation.Simulates();
        p.chart.newCardLoaded = NoteCardLoaded(choice.cardRoot) && !onGps;
        NoteCharts(choice);  // it may have been exchanged since it was found
        return true;
    }
    // A card that is in is broken. One that has worked loose is tried again.
    const auto cardIsBack = [&p, loose = !IsCardInserted(p)] { return loose && IsChartCardReinserted(p); };
    TellCardFailure(p, choice.cardTagged, cardIsBack);
    const bool demo =
        !cardIsBack() &&
        common::AskAtStart(p, {.title = tr("Do you want to start Zarvo Pelagrim Mirel with a demo chart?"),
                               .settled = cardIsBack,
                               .place = common::kUsualQuestionPlace});
    if (demo) return false;
    if (cardIsBack()) return LoadCartridge(p);
    p.upstairs.CloseProgram(p, shell::Close::Forced);
    return false;
}

bool LoadCardCopy(Program& p) {
    const QString root = CopyRoot(p.chart.copyName);
    const int result = TheEngine(p).LoadCartridge(root + kChartFolder);
    if (result == kEngineSuccess) return true;
    auto& choice = p.Local<CardChoice>();
    std::erase_if(choice.cardCopies, [&p](const ChartListEntry& copy) { return copy.Tag == p.chart.copyName; });
    if (!choice.cardCopies.empty()) {  // nobody may be there to choose
        p.Local<shell::Lifecycle>().unread << paths::Resolve(root);
        p.chart.copyName = choice.cardCopies.front().Tag;
        return LoadCardCopy(p);
    }
    NotifyAndClose(p, {.title = tr("The chart on the hard drive would not load. Zarvo will close."),
                       .text = paths::Resolve(root) + "\r\n" + tr("Error: %1").arg(result),
                       .place = common::kUsualQuestionPlace});
    return false;
}

bool IsChartCardLoose(const Program& p) {
    const auto& choice = p.Local<CardChoice>();
    if (choice.cardCharts.empty()) return false;
    const auto& [name, size] = *choice.cardCharts.begin();
    return files::Size(choice.cardRoot + kChartFolder + name) != size;
}

bool IsChartCardReinserted(Program& p) {
    auto& choice = p.Local<CardChoice>();
    const QStringList cards = ChartCards(p);
    const auto card = std::ranges::find_if(
        cards, [&](const QString& root) { return std::ranges::includes(ChartSizesOn(root), choice.cardCharts); });
    if (card == cards.end()) return false;
    choice.cardRoot = *card;  // it may have another letter now
    return true;
}

QString ChartInUse(const Program& p) {
    const auto& choice = p.Local<CardChoice>();
    if (!p.chart.cardLoaded) return p.chart.copyName;
    return choice.cardTagged || choice.cardCharts.empty() ? choice.card.Tag : choice.cardCharts.begin()->first;
}

}  // namespace zarvo::chart
