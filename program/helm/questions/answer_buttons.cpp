// The four yes/no buttons: two of the question panel and two of the mode panel, with the floating
// copy of the question, and what follows an answer.
#include "program/chart/chart.h"
#include "program/common/layout/layout.h"
#include "program/common/questions/question_stack.h"
#include "program/common/shorthands.h"
#include "program/helm/internal.h"
#include "program/help/help.h"
#include "program/instruments/instruments.h"
#include "program/marks/marks.h"
#include "program/model/mouse/state.h"
#include "program/model/navigation/state.h"
#include "program/model/shell/state.h"
#include "program/program.h"
#include "program/routes/routes.h"

namespace zarvo::helm {
namespace {

constexpr QPoint kPointerOnButton{19, 19};

namespace copy = ctl::FormYesNo;

constexpr int kRunsWithEarlyRedraw = 7;

bool IsQuestionButton(ControlId button) { return button == ctl::QuestionYesButton || button == ctl::QuestionNoButton; }

void RecordAnswer(Program& p, bool yes) {
    if (common::Question* question = p.Local<common::Questions>().Shown()) question->answer = yes;
    p.common.questionOpen = false;
    p.common.AllowChartClicks();
}

void AnswerDuringStart(Program& p) {
    common::WaitSeconds(p, common::kMomentSeconds);
    p.ui[ctl::ChartPicture].ClearSurface();
    p.common.EndWait();
}

void RedrawForNewUser(Program& p) {
    if (p.shell.lastPosition.runCounter >= kRunsWithEarlyRedraw || p.chart.newCardLoaded) return;
    chart::RedrawInFull(p);
    if (p.navigation.simulating) p.navigation.boatSog = p.navigation.simulatedSpeed;
}

void AnswerWhilePlacingBoat(Program& p, ControlId button) {
    if (button == ctl::QuestionYesButton) p.chart.ReleaseView();
    p.common.LeaveModePanel();
    chart::RedrawInFull(p);
}

void LeaveModePanel(Program& p, ControlId button) {
    if (button == ctl::ModeConfirmButton) {
        if (p.shell.searchAndRescueOn) {
            p.ui[ctl::DataBoxColumn].Hide();
            common::PointBesideColumn(p);
        } else {
            instruments::ShowDataBoxes(p);
        }
    }
    if (p.common.tutorialPutAside) {
        p.ui[ctl::TutorialPanel].Show();
        common::ArrangeRightPanels(p);
    }
}

void CloseRouteEdit(Program& p) {
    routes::State& route = p.routes;
    if (route.pointCount == 1)
        route.StartFrom(routes::PointAt(p.navigation.Boat(), route.routePoints[1].Name, route.routePoints[1].Comment));
    // A point still picked up with Enter would hold the chart still for good.
    route.DropPoint();
    if (p.mouse.mouseMode == mouse::MouseMode::RoutePoint) p.mouse.SetMouseMode(mouse::MouseMode::Normal);
    route.EndEditing();
    p.chart.ReleaseView();
    instruments::ShowDataBoxes(p);
    if (route.needsSaving || route.justMerged) routes::OfferToSaveRoute(p);
}

void FollowUp(Program& p, common::AnswerPanel panel) {
    if (std::exchange(p.shell.askedByShutdown, false) || std::exchange(p.common.askedByTrackSave, false)) return;
    if (!p.routes.routeMode) {
        p.instruments.ReleaseTool();
    } else if (panel == common::AnswerPanel::Mode) {
        CloseRouteEdit(p);
    }
}

void CloseModePanel(Program& p) {
    if (p.navigation.simulating && p.routes.pointCount == 0) routes::ClearActiveRoute(p);
    p.ui.Hide({ctl::ModePanel, ctl::ModeBadge});
    p.routes.EndEditing();
    p.instruments.InvalidateDataBoxes();
    instruments::RenewDataBoxes(p);
    chart::RedrawInFull(p);
    common::WaitSeconds(p, 0);

    marks::SettleMarkPanel(p);
    p.marks.waypointMode = false;
    p.ui[ctl::EditPositionButton].Show();
    if (!p.ui[ctl::ModePanel].Visible()) {
        common::ShowCornerHotSpots(p);
        common::ShowTopStrip(p);
    }
    if (p.routes.autopilotStartPending) routes::TryToEngageAutopilot(p);
}

void BringPointerOntoChart(Program& p) {
    constexpr int kFromEdge = 50, kDown = 5;
    const int chartWidth = p.ui[ctl::ChartPicture].Width();
    const QPoint at = p.pointer.Position();
    if (at.x() > chartWidth) p.pointer.MoveTo({chartWidth - kFromEdge, at.y() + kDown});
}

void Answer(Program& p, ControlId button) {
    // Where the pointer can't be held on the question, it can reach the mode panel behind it.
    if (!IsQuestionButton(button) && common::IsQuestionShown(p)) return;

    const common::AnswerPanel panel = p.common.answerPanel;
    RecordAnswer(p, button == ctl::QuestionYesButton || button == ctl::ModeConfirmButton);
    p.ui[copy::Window].Unload();
    p.ui[ctl::QuestionPanel].Hide();
    common::ResetPointerBounds(p);
    p.common.questionPlaced = false;
    if (IsQuestionButton(button)) p.common.ClosePopup();
    if (p.shell.starting) return AnswerDuringStart(p);

    RedrawForNewUser(p);
    if (p.navigation.placingBoat) return AnswerWhilePlacingBoat(p, button);

    if (!IsQuestionButton(button)) LeaveModePanel(p, button);
    p.ui[ctl::ModeCancelButton].Hide();
    FollowUp(p, panel);
    p.ui[ctl::MenuHelpLine].SetCaption("");
    p.common.LeaveModePanel();
    p.chart.ReleaseView();
    if (panel == common::AnswerPanel::Mode) {
        CloseModePanel(p);
    } else {
        p.common.questionClosedAt = p.clock.Now();
    }
    if (!p.ui[ctl::ModePanel].Visible()) common::ShowDeadReckoningPanelIfOn(p);

    common::WaitSeconds(p, common::kMomentSeconds);
    BringPointerOntoChart(p);
    ShowHelpUnderPointer(p);
    p.common.EndWait();
    common::PlaySound(p, SoundName::Shutter);
    p.common.answerPanel = common::AnswerPanel::Mode;
}

// The keys stand for the answers, whichever button has the focus.
void AnswerByKey(Program& p, KeyEvent& key) {
    const bool yes = key.code == common::YesLetter(p) || key.code == key::kEnter || key.code == key::kSpace;
    if (!yes && key.code != 'N' && key.code != key::kBackspace) return;
    key.handled = true;
    p.ui[yes ? ctl::QuestionYesButton : ctl::QuestionNoButton].Press();
}

void LeaveForChart(Program& p, KeyEvent& key) {
    key.handled = true;
    constexpr int kFromEdge = 60;
    common::MovePointerToColumn(p, p.ui[ctl::ChartPicture].Width() - kFromEdge);
    p.ui[ctl::ChartPicture].SetFocus();
}

TextPair YesOrNoHelp() { return {"Bare klikk Ja eller Nei", "Just click Yes or No"}; }

void ShowQuestionHelp(Program& p) { help::ShowMouseHelp(p, {"Spørsmål", "Question"}, YesOrNoHelp()); }

void ShowButtonHelp(Program& p, ControlId button) {
    const bool modePanel = p.common.answerPanel == common::AnswerPanel::Mode;
    if (p.routes.routeMode) {
        if (!modePanel) return ShowQuestionHelp(p);
        help::ShowMouseHelp(p, {"Ruteendring", "Edit Route"},
                            common::ClickText({"Avslutte ruteendring", "Stop editing route"}));
    } else if (p.marks.waypointMode) {
        if (IsQuestionButton(button)) return help::ShowMouseHelp(p, {}, YesOrNoHelp());
        help::ShowMouseHelp(p, {"Avslutte", "Close"},
                            common::ClickText({"Avslutte operasjonen", "Exit waypoint mode"}));
    } else if (!modePanel) {
        if (p.ui[ctl::QuestionNoButton].Visible()) return ShowQuestionHelp(p);
        help::ShowMouseHelp(p, {"Fortsett", "Continue"}, {"Bare klikk OK", "Just click OK"});
    }
}

void ButtonGotFocus(Program& p, Control& button) {
    if (!p.common.answerHovered[button.Id().index]) p.pointer.MoveTo(button.ScreenPlace().topLeft() + kPointerOnButton);
    common::SetPointerShape(p, common::kHandBlack);
    if (p.shell.starting) return;
    common::MakeWayForPanel(p);
    ShowButtonHelp(p, button.Id());
}

void ConnectPanelButton(Program& p, Control& button) {
    const ControlId id = button.Id();
    button.OnClick([&p, id] { Answer(p, id); });
    button.OnKeyDown([&p](KeyEvent& key) { AnswerByKey(p, key); });
    button.OnGotFocus([&p, &button] { ButtonGotFocus(p, button); });
    button.OnLostFocus([&p, id] { p.common.answerHovered[id.index] = false; });
    button.OnHover([&p, &button, id] {
        common::NoteActivity(p);
        bool& taken = p.common.answerHovered[id.index];
        if (std::exchange(taken, true)) return;
        button.SetFocus();
        taken = button.HasFocus();
    });
}

void CopyPanel(Program& p) {
    p.ui[copy::QuestionTitle].SetCaption(p.ui[ctl::QuestionTitle].Caption());
    p.ui[copy::QuestionText].SetCaption(p.ui[ctl::QuestionText].Caption());
    p.ui[copy::YesButton].SetCaption(p.ui[ctl::QuestionYesButton].Caption()).Show();
    p.ui[copy::NoButton].SetCaption(p.ui[ctl::QuestionNoButton].Caption()).Show(!p.common.questionHasOnlyOk);
    p.common.questionWindowOpen = true;
    p.common.OpenPopup();
}

void RaiseCopy(Program& p) {
    if (p.common.questionWindowOpen) p.ui[copy::Window].Raise();
}

void ConnectFloatingCopy(Program& p) {
    Control& window = p.ui[copy::Window];
    ShareEscape(p, window);
    window.OnLoad([&p] { CopyPanel(p); });
    window.OnUnload([&p] {
        p.common.questionWindowOpen = false;
        p.common.ClosePopup();
    });
    for (Control* button : p.ui.Elements(copy::AnswerButtons)) {
        button->OnClick([&p, button] {
            if (!common::IsUnread(p)) p.ui[ctl::AnswerButtons[button->Id().index]].Press();
        });
        button->OnKeyDown([&p](KeyEvent& key) { AnswerByKey(p, key); });
        button->OnGotFocus([&p] { ShowQuestionHelp(p); });
        button->OnHover([button] { button->SetFocus(); });
    }
    p.ui.OnHover([&p, &window](Control& under) {
        if (under.IsInside(window)) common::NoteActivity(p);
        RaiseCopy(p);
    });
}

}  // namespace

void ConnectAnswerButtons(Program& p) {
    for (Control* button : p.ui.Elements(ctl::AnswerButtons)) ConnectPanelButton(p, *button);
    p.ui[ctl::ModeConfirmButton].OnKeyDown([&p](KeyEvent& key) {
        if (key.code == key::kLeft || key.code == key::kDown || key.code == key::kTab) LeaveForChart(p, key);
    });
    p.ui[ctl::ModePanelBack].OnKeyDown([&p](KeyEvent& key) {
        if (!key::Direction(key.code).isNull()) LeaveForChart(p, key);
    });
    ConnectFloatingCopy(p);
}

}  // namespace zarvo::helm
