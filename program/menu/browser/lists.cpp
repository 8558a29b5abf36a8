// The lists of the file list browser, and what those of vessels and of pictures share with them: the keys, and what the
// pointer does.
#include "program/ais/follow/track_files.h"
#include "program/chart/chart.h"
#include "program/common/shorthands.h"
#include "program/instruments/instruments.h"
#include "program/menu/browser/file_list.h"
#include "program/model/ais/texts.h"
#include "program/program.h"
#include "program/routes/routes.h"

namespace zarvo::menu {
namespace {

constexpr int kSummaryHeight = 90;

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
    if (row < 0 || row >= ais::kFollowSlots) return;
    const auto& following = p.ais.following[p.Local<FileList>().followSlots[row]];
    if (!following) return;
    if (!following->points.empty()) {
        const ais::AisTrackPoint& last = following->points.back();
        chart::CentreChart(p, {last.lon, last.lat});
    }
    p.ui[ctl::InfoNotes].SetHeight(kSummaryHeight);
    if (ShowSummary(p, following->name,
                    ais::FollowSummary(int(following->elapsed), following->duration, following->startTime))) {
        p.ui[ctl::FileListTitle].SetCaption(tr("To stop this tracking click OK"));
    }
}

void ShowSavedTrack(Program& p, const QString& stem) {
    const std::optional<ais::AisTrackTexts> texts = ais::ReadAisTrackTexts(p.shell.aisTrackFolder + stem);
    if (texts) ShowSummary(p, texts->name + " ", ais::SavedTrackSummary(texts->start, texts->end));
}

void ShowRow(Program& p, int row) {
    const FileListKind kind = p.Local<FileList>().kind;
    if (kind == FileListKind::FollowedVessels) ShowFollowedVessel(p, row);
    if (kind == FileListKind::LoadAisTrack) ShowSavedTrack(p, p.ui[ctl::FileNameList].Item(row).trimmed());
}

// The pointer is taken off the list meanwhile, or it would take the focus again.
void PressKey(Program& p, KeyEvent& key) {
    constexpr int kAsideOnEnter = 300, kTopOnEnter = 10, kLeftOfColumn = 100;
    constexpr QPoint kAfterwards{-50, 0};
    const QPoint pointer = p.pointer.Position();
    if (key.code == key::kEnter) {
        p.pointer.MoveTo({pointer.x() - kAsideOnEnter, kTopOnEnter});
        p.ui[ctl::FileListOkButton].Press();
    } else if (key.code == key::kBackspace) {
        p.pointer.MoveTo({p.ui[ctl::DataBoxColumn].Left() - kLeftOfColumn, pointer.y()});
        instruments::ShowDataBoxes(p);
    } else {
        return;
    }
    key.handled = true;
    p.pointer.MoveTo(pointer + kAfterwards);
}

}  // namespace

void ConnectFileLists(Program& p) {
    for (Control* list : p.ui.Elements(ctl::BrowserLists)) {
        common::FocusOnHover(*list);
        list->OnMouseUp(common::RightButton([&p] { instruments::ShowDataBoxes(p); })).OnKeyDown([&p](KeyEvent& key) {
            PressKey(p, key);
        });
    }
    p.ui[ctl::FileListTitle].OnMouseUp(common::RightButton([&p] { instruments::ShowDataBoxes(p); }));
    p.ui[ctl::FileLabelList].OnClick([&p] { ShowRow(p, p.ui[ctl::FileLabelList].Index()); });
}

}  // namespace zarvo::menu
