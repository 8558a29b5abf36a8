// The handlers that the target list shares with the lists of followed vessels, of files and of pictures.
#include "program/ais/follow/track_files.h"
#include "program/ais/panels/panels.h"
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/help/help.h"
#include "program/instruments/instruments.h"
#include "program/model/ais/collision.h"
#include "program/model/ais/texts.h"
#include "program/model/shell/state.h"
#include "program/panels/panels.h"
#include "program/program.h"
#include "program/routes/routes.h"
#include "program/tracks/tracks.h"

namespace zarvo::ais {
namespace {

constexpr int kSummaryHeight = 90;
constexpr int kPointerRightMargin = 30;

void ShowHelp(Program& p, ControlId list) {
    common::CursorChange(p, common::kHandWhite);
    if (list == ctl::AisTargetList) {
        if (p.shell.gbSarMode && p.ui[ctl::DataBoxColumn].Visible()) {
            p.ui[ctl::AisWatchPanel].Raise();
            p.ui.Hide({ctl::MenuPanel, ctl::DataBoxColumn});
        }
        help::ShowMouseHelp(
            p, {"AIS Liste", "AIS List box"},
            {"VENSTRE_KLIKK\nfor å velge et annet fartøy\n\nDu kan også venstre-klikke på fartøyets merke i kartet.",
             "LEFT CLICK\nto select another vessel\n\nYou can also left-click the vessel's mark on the chart."});
    } else if (list == ctl::PictureList) {
        help::ShowMouseHelp(p, {"Liste", "List box"},
                            {"VENSTRE_KLIKK\nfor å velge bilde\n\n", "LEFT CLICK\nto select a picture\n\n"});
    } else if (list.index >= ctl::MultiFileNameList.index) {
        help::ShowMouseHelp(p, {"Liste", "List box"},
                            {"VENSTRE_KLIKK\nfor å velge én\n\nSHIFT/ CTRL + VENSTRE_KLIKK\nfor å velge mer enn "
                             "én\n\nHØYRE_KLIKK\nfor å avbryte",
                             "LEFT CLICK\nto select one\n\nSHIFT/ CTRL + LEFT_CLICK\nto select more than one\n\nRIGHT "
                             "CLICK\nto cancel and exit"});
    }
}

void NoteRow(Program& p, const Control& list) {
    tracks::State& browser = p.tracks;
    const bool targets = list.Id() == ctl::AisTargetList;
    if (targets) browser.gbLabelList = browser.gbDeleteList = false;
    if (list.Id() == ctl::PictureList || browser.gbLabelList) return;
    if (browser.gbDeleteList && list.Id() != ctl::MultiFileNameList)
        p.ui[ctl::MultiFileNameList].SetIndex(list.Index());
    browser.gnFileListIndex = targets ? std::max(list.Index(), 0) : list.Index();
}

void ShowPicture(Program& p, const QString& name) {
    if (name.isEmpty()) return;
    const bool organisations = p.shell.gbVksoEdition && !p.panels.gbBrowsePictures;
    const QString path = (organisations ? p.shell.gsVksoFolder : p.shell.gsPictureFolder) + name + ".jpg";
    if (organisations) {
        p.panels.gsBrowserPicture = name + ".jpg";
    }
    panels::LoadViewerPicture(p, path);
}

void SelectTarget(Program& p, int row) {
    State& ais = p.ais;
    const int slot = row >= 0 && row < std::ssize(ais.gaAisListRows) ? ais.gaAisListRows[row].slot : 0;
    if (slot != 0) {
        ais.Select(slot);
        const AisTargetRecord& target = ais.gaAisTargets[slot];
        if (!ais.gbAisSelectFromChart && target.HasPosition())
            chart::CenterChart(p, PlaceNow(ais, target, p.clock.Now()));
    }
    ShowAisTargetInfo(p);
}

// True when the info panel was hidden.
bool ShowSummary(Program& p, const QString& name, const QString& summary) {
    p.ui[ctl::InfoHeading].SetCaption(QString("  AIS"));
    p.ui[ctl::InfoName].SetCaption(name);
    p.ui[ctl::InfoNotes].SetCaption(summary);
    if (p.ui[ctl::InfoPanel].Visible()) return false;
    routes::PlaceInfoPanel(p, false, true, false);
    return true;
}

void ShowFollowedVessel(Program& p, int row) {
    const State& ais = p.ais;
    if (row < 0 || row >= kFollowSlots || p.tracks.gnFileListKind != tracks::kFollowedVesselsList) return;
    const int slot = p.tracks.gaFileListSlots[row];
    if (const int count = ais.gnFollowedPointCount[slot]; count > 0) {
        const AisTrackPoint& last = ais.gaFollowedTracks[slot][count];
        chart::CenterChart(p, {last.lon, last.lat});
    }
    p.ui[ctl::InfoNotes].SetHeight(kSummaryHeight);
    if (ShowSummary(
            p, ais.gsFollowedName[slot],
            FollowSummary(int(ais.gnFollowElapsed[slot]), ais.gnFollowDuration[slot], ais.gdFollowStart[slot]))) {
        p.ui[ctl::FileListTitle].SetCaption(
            TextPair{"Klikk OK for\nå stoppe et spor", "To stop this tracking click OK"});
    }
}

void ShowLabelledFile(Program& p, int row) {
    Control& names = p.ui[ctl::FileNameList];
    names.SetIndex(row);
    if (p.tracks.gnFileListKind != tracks::kLoadAisTrackList) return;
    const std::optional<AisTrackTexts> texts = ReadAisTrackTexts(p.shell.gsAisTrackFolder + names.Item(row).trimmed());
    if (texts) ShowSummary(p, texts->name + " ", SavedTrackSummary(texts->start, texts->end));
}

void Release(Program& p, const Control& list, const PointerState& pointer) {
    NoteRow(p, list);
    if (pointer.Right()) instruments::DataBoxesShow(p);
    if (list.Id() == ctl::PictureList) ShowPicture(p, list.Text());
    if (list.Id() == ctl::AisTargetList && pointer.Left()) SelectTarget(p, p.tracks.gnFileListIndex);
    if (list.Id() != ctl::FileLabelList) return;
    p.tracks.gnFileListIndex = list.Index();
    if (p.tracks.gbLabelList)
        ShowLabelledFile(p, list.Index());
    else
        ShowFollowedVessel(p, list.Index());
}

// The pointer is taken off the list meanwhile, or it would take the focus again.
void PressKey(Program& p, KeyEvent& key) {
    constexpr int kAsideOnEnter = 300, kTopOnEnter = 10, kLeftOfColumn = 100;
    constexpr QPoint kAfterwards{-50, 0};
    constexpr double kSettleSeconds = 0.2;
    const QPoint pointer = p.pointer.Position();
    if (key.code == key::kEnter) {
        p.pointer.MoveTo({pointer.x() - kAsideOnEnter, kTopOnEnter});
        common::WaitSeconds(p, common::kMoment);
        p.ui[ctl::FileListOkButton].Press();
        common::WaitSeconds(p, kSettleSeconds);
    } else if (key.code == key::kBackspace) {
        p.pointer.MoveTo({p.ui[ctl::DataBoxColumn].Left() - kLeftOfColumn, pointer.y()});
        instruments::DataBoxesShow(p);
    } else {
        return;
    }
    key.handled = true;
    p.pointer.MoveTo(pointer + kAfterwards);
}

void Hover(Program& p, Control& list) {
    common::NoteActivity(p);
    if (QRect clip = p.common.grCursorClip; list.Id() != ctl::PictureList && clip.isValid()) {
        clip.setRight(p.common.gnScreenWidth - kPointerRightMargin);
        common::ClipPointer(p, clip);
    }
    list.SetFocus();
}

}  // namespace

void ConnectLists(Program& p) {
    for (Control* list : p.ui.Elements(ctl::List_Sub)) {
        list->OnGotFocus([&p, list] { ShowHelp(p, list->Id()); })
            .OnMouseUp([&p, list](const PointerState& pointer) { Release(p, *list, pointer); })
            .OnHover([&p, list] { Hover(p, *list); })
            .OnKeyDown([&p](KeyEvent& key) { PressKey(p, key); });
    }
}

}  // namespace zarvo::ais
