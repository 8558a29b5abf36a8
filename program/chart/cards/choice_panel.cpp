// The chart-choice panel: choosing between the card and the copies, naming the card, copying it.
#include "program/chart/cards/cards.h"
#include "program/chart/controls/controls.h"
#include "program/common/common.h"
#include "program/common/questions/questions.h"
#include "program/model/shell/last_position.h"
#include "program/program.h"

namespace zarvo::chart {
namespace {

constexpr Colour kNoticeColour = colours::kMarkerYellow;

void ShowHeading(Program& p, bool shown) {
    for (const ControlId id : {ctl::ChartChoiceTitle, ctl::CancelStartButton}) p.ui[id].Show(shown).Raise();
}

QPoint PlaceOnPanel(const Program& p) {
    constexpr QPoint kInPanel{38, 80};
    return p.ui[ctl::ChartChoicePanel].Place().topLeft() + kInPanel;
}

// In black the copying notice can't be read, and only covers the panel.
void CoverPanel(Program& p, Colour colour) {
    ShowHeading(p, false);
    p.ui[ctl::CopyNoticeFrame].SetBack(colour).Show().Raise();
}

void UncoverPanel(Program& p) {
    p.ui[ctl::CopyNoticeFrame].Hide();
    ShowHeading(p, true);
}

void FocusOnChoice(Program& p) {
    const bool typed = !p.ui[ctl::ChartNameText].Text().isEmpty();
    const ControlId naming = typed ? ctl::ChartNameText : ctl::CardNamingFrame;
    for (const ControlId next : {ctl::CardList, ctl::LoadChartButton, naming, ctl::NameQuestionFrame})
        p.ui[next].SetFocus();  // the last one shown
}

void ShowChoice(Program& p, const ChartListEntry& entry, const QString& hint, bool canCopy) {
    p.ui[ctl::ChartChoiceHint].SetCaption(hint);
    p.ui[ctl::ChartDescription].SetText(entry.Description).Show();
    p.ui[ctl::LoadChartButton].Show();
    p.ui.Show({ctl::CopyCardButton, ctl::RenameChartButton}, canCopy);
}

void ChooseCopy(Program& p) {
    auto& choice = p.Local<CardChoice>();
    const int row = p.ui[ctl::CardCopyList].Index();
    if (row < 0 || row >= static_cast<int>(choice.cardCopies.size())) return;
    p.ui[ctl::ChartCountdown].Hide();
    choice.copyChosen = true;
    choice.cardChosen = false;
    p.chart.copyName = choice.cardCopies[row].Tag;
    ShowChoice(p, choice.cardCopies[row], tr("This chart will be loaded from your hard drive."), false);
    p.ui[ctl::CardList].SetIndex(-1);
}

QString CardHint(const CardChoice& choice) {
    if (choice.alreadyCopied) {
        return tr(
            "You can select this chart from the hard drive.\n\n"
            "If you have updated the card you may want to copy it to the hard drive again.");
    }
    if (choice.cardTagged) {
        return tr(
            "You can copy this card to the hard drive.\n\n"
            "If you do, Zarvo will no longer need the card to read the charts.");
    }
    return tr(
        "This card needs the Pelagrim card reader.\n\nIt must stay in the reader all the time for the chart to be "
        "read.");
}

void ChooseCard(Program& p) {
    auto& choice = p.Local<CardChoice>();
    if (!choice.cardFound) return;
    if (IsChartCardLoose(p)) {
        p.ui[ctl::CardList].Enable(false);
        p.ui[ctl::LoadChartButton].Enable(false);
        NotifyAndClose(p, {.title = tr("Zarvo must close. You must not remove the card while Zarvo is running.")});
        return;
    }
    if (p.ui[ctl::CardNamingFrame].Visible()) return;
    p.ui[ctl::ChartCountdown].Hide();
    choice.cardChosen = true;
    choice.copyChosen = false;
    p.ui.Hide({ctl::ClickCardLabel, ctl::CardPicture});
    ShowChoice(p, choice.card, CardHint(choice), choice.cardTagged);
    p.ui[ctl::CardCopyList].SetIndex(-1);
}

void CheckTypedName(Program& p) {
    const QString typed = p.ui[ctl::ChartNameText].Text();
    QString refused;
    const bool valid = common::IsValidFileName(typed.trimmed(), refused);
    QString question = typed + tr("\n\nDo you want to use this name?");
    if (!valid && refused.isEmpty()) {
        question = tr("The name field is empty.\nTry again.");
    } else if (!valid) {
        question = tr("The character ' %1 ' is not allowed.\nPlease correct the name.").arg(refused);
    }
    p.ui[ctl::NameQuestion].SetCaption(question);
    p.ui[ctl::NameYesButton].Show(valid);
    p.ui[ctl::NameNoButton].SetCaption(valid ? tr("No") : tr("Try again"));
    p.ui[ctl::NameQuestionFrame].Show().Raise();
    p.ui[valid ? ctl::NameYesButton : ctl::NameNoButton].SetFocus();  // the name is no longer in sight
}

void NameCard(Program& p, const QString& name) {
    auto& choice = p.Local<CardChoice>();
    if (!WriteCardName(choice.cardRoot, name)) {
        Notify(p, {.title = tr("The name could not be saved on the card."), .place = PlaceOnPanel(p)});
        return;
    }
    choice.card.Name = name;
    choice.card.named = true;
    p.ui[ctl::CardList].SetItems({name});
    for (ChartListEntry& copy : choice.cardCopies)
        if (copy.Tag == choice.card.Tag) copy.Name = name;
    int row = 0;
    for (const QString& text : RowsOf(choice.cardCopies)) p.ui[ctl::CardCopyList].SetItem(row++, text);
}

void EndNaming(Program& p) {
    p.ui.Hide({ctl::NameQuestionFrame, ctl::CardNamingFrame, ctl::ChartCountdown});
    ShowHeading(p, true);
    PromptForCardPress(p);
    p.ui[ctl::CardList].SetFocus();
}

bool AskToCopy(Program& p, bool again) {
    if (!again) {
        return common::AskAtStart(p, {.title = tr("Do you want to copy the charts on the card to the hard drive?"),
                                      .place = PlaceOnPanel(p),
                                      .focusOnYes = false});
    }
    return common::AskAtStart(p, {.title = tr("This chart is already on the hard drive. Do you want to copy it again?"),
                                  .text = tr("You should do this only if the card has been updated."),
                                  .place = PlaceOnPanel(p),
                                  .focusOnYes = false});
}

// The next start takes it up like the copy used last. The boat still lies in the waters of the chart before.
void ChooseNextTime(Program& p, const QString& tag) {
    shell::LastPositionRecord& last = p.shell.lastPosition;
    if (last.waters.isEmpty()) last.waters = last.chartCard;
    last.chartCard = tag;
    (void)shell::WriteLastPosition(p.shell);  // logged; then the user chooses
}

void CopyCardToDisk(Program& p) {
    const auto& choice = p.Local<CardChoice>();
    CoverPanel(p, colours::kBlack);
    if (AskToCopy(p, choice.alreadyCopied) && choice.cardTagged) {
        CoverPanel(p, kNoticeColour);
        p.waiter.Repaint();
        if (CopyCard(choice.cardRoot, choice.card.Tag)) {
            ChooseNextTime(p, choice.card.Tag);
            p.ui[ctl::ChartChoicePanel].Hide();
            NotifyAndClose(
                p, {.title = tr("The charts are copied from the card to the hard drive.\nZarvo must be restarted."),
                    .text = tr("The next time you start Zarvo you can start without the card."),
                    .place = PlaceOnPanel(p)});
            return;
        }
        CoverPanel(p, colours::kBlack);
        Notify(p, {.title = tr("The copying failed."), .place = PlaceOnPanel(p)});
    }
    UncoverPanel(p);
}

void AskToCancelStart(Program& p) {
    CoverPanel(p, colours::kBlack);
    if (common::AskAtStart(
            p,
            {.title = tr("Do you want to cancel\nZarvo start up?"), .place = PlaceOnPanel(p), .focusOnYes = false})) {
        p.upstairs.CloseProgram(p, shell::Close::Forced);
    } else {
        UncoverPanel(p);
        FocusOnChoice(p);
    }
}

QString CountdownText(const Program& p, int seconds) {
    const bool usedLast = p.chart.copyName == p.shell.lastCardName;
    return tr("Click 'Load the chart' or select another chart.\n\nIf you do nothing,\n") +
           (usedLast ? tr("the last-used card \n") : tr("the card \n")) + p.Local<CardChoice>().loadsByItself +
           tr("\n will automatically load in %1 seconds.").arg(seconds);
}

void LoadChosenChart(Program& p) {
    p.ui[ctl::ChartChoicePanel].Hide();
    p.Local<CardChoice>().choiceDone = true;
}

void ConnectLists(Program& p) {
    p.ui[ctl::CardList].OnHover([&p] {
        if (!p.ui[ctl::CardCopyList].Visible()) p.ui[ctl::CardList].SetBack(colours::kOrange);
    });
    p.ui[ctl::CardCopyList].OnClick([&p] { ChooseCopy(p); });
    p.ui[ctl::CardList].OnClick([&p] { ChooseCard(p); });
    for (const ControlId prompt : {ctl::CardPicture, ctl::ClickCardLabel})
        p.ui[prompt].OnClick([&p] { p.ui[ctl::CardList].SetIndex(0); });
    for (const ControlId list : {ctl::CardCopyList, ctl::CardList}) {
        p.ui[list].OnDoubleClick([&p] {
            if (p.ui[ctl::LoadChartButton].Visible()) LoadChosenChart(p);
        });
    }
}

}  // namespace

void PromptForCardPress(Program& p) {
    p.ui[ctl::LoadChartButton].Hide();
    p.ui[ctl::CardList].SetIndex(-1);
    for (const ControlId id : {ctl::CardPicture, ctl::ClickCardLabel}) p.ui[id].Show().Raise();
}

void WaitForChartChoice(Program& p, int top) {
    constexpr int kCountdownSeconds = 30;
    constexpr int kLookMilliseconds = 1000;
    auto& choice = p.Local<CardChoice>();
    Control& panel = p.ui[ctl::ChartChoicePanel];
    Control& countdown = p.ui[ctl::ChartCountdown];
    panel.SetTop(std::max(0, std::min(top, p.common.screenHeight - panel.Height()))).Show().Raise();
    countdown.Show(!choice.loadsByItself.isEmpty()).Raise();
    FocusOnChoice(p);

    Timer search(p.waiter, kLookMilliseconds, [&p] { OfferLateCard(p); });
    search.Start();
    const auto done = [&choice] { return choice.choiceDone; };
    for (int left = kCountdownSeconds; countdown.Visible() && !done() && !common::HasEnded(p); --left) {
        countdown.SetCaption(CountdownText(p, left));
        if (left == 0) LoadChosenChart(p);
        p.waiter.Until(done, 1);
    }
    p.waiter.Until(done);
}

void ConnectChartChoice(Program& p) {
    ConnectLists(p);
    p.ui[ctl::ContinueButton].OnClick([&p] { p.ui[ctl::ContinueButton].Hide(); });
    p.ui[ctl::LoadChartButton].OnClick([&p] { LoadChosenChart(p); });
    p.ui[ctl::CopyCardButton].OnClick([&p] { CopyCardToDisk(p); });
    p.ui[ctl::CancelStartButton].OnClick([&p] { AskToCancelStart(p); });
    p.ui[ctl::RenameChartButton].OnClick([&p] {
        ShowHeading(p, false);
        p.ui[ctl::LoadChartButton].Hide();
        p.ui[ctl::CardNamingFrame].Show().Raise();
        p.ui[ctl::ChartNameText].SetFocus();
    });
    Control& name = p.ui[ctl::ChartNameText];
    name.OnGotFocus([&name] { name.Select(int(name.Text().size())); });
    name.OnChange([&p] { p.ui[ctl::ChartCountdown].Hide(); });  // somebody is there to choose
    name.OnKeyDown([&p](KeyEvent& key) {
        if (key.code != key::kEnter) return;
        key.handled = true;
        CheckTypedName(p);
    });
    p.ui[ctl::TakeNameButton].OnClick([&p] { CheckTypedName(p); });
    p.ui[ctl::NameNoButton].OnClick([&p] {
        p.ui[ctl::NameQuestionFrame].Hide();
        p.ui[ctl::ChartNameText].SetFocus();
    });
    p.ui[ctl::NameYesButton].OnClick([&p] {
        NameCard(p, p.ui[ctl::ChartNameText].Text().trimmed());
        EndNaming(p);
    });
    p.ui[ctl::KeepNameButton].OnClick([&p] {
        if (const ChartListEntry card = p.Local<CardChoice>().card; !card.named) NameCard(p, card.Name);
        EndNaming(p);
    });
}

}  // namespace zarvo::chart
