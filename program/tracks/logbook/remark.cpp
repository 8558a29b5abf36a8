// The box for the remark of the chosen entry. What is typed there is lost only by Esc or a no.
#include "program/common/questions/escape_watch.h"
#include "program/common/shorthands.h"
#include "program/tracks/internal.h"

namespace zarvo::tracks {
namespace {

// What the box showed before the user typed.
struct ShownRemark {
    QString stem;  // of its logbook
    int row = -1;
    QString text;
};

QString TypedRemark(const Program& p) { return TypedText(p, ctl::RemarkText).trimmed(); }

}  // namespace

QString TypedText(const Program& p, ControlId box) {
    return QString(p.ui[box].Text()).remove('\r').replace('\n', "\r\n");
}

void EndTyping(Program& p) { p.ui[ctl::SaveRemarkButton].Enable(false); }

void ShowRemark(Program& p, int row, const QString& remark) {
    p.ui[ctl::RemarkText].Quietly()->SetText(remark);
    p.ui[ctl::ClearRemarkButton].Enable(!remark.isEmpty());
    p.Local<ShownRemark>() = {p.tracks.shownLogName, row, TypedRemark(p)};
}

std::optional<int> RowOfTypedRemark(const Program& p) {
    const ShownRemark& shown = p.Local<ShownRemark>();
    return shown.row >= 0 && TypedRemark(p) != shown.text ? std::optional(shown.row) : std::nullopt;
}

bool IsRemarkBegun(const Program& p) { return RowOfTypedRemark(p) && IsBeingRecorded(p, p.Local<ShownRemark>().stem); }

bool SaveRemark(Program& p) {
    const ShownRemark shown = p.Local<ShownRemark>();
    if (shown.row < 0) {
        EndTyping(p);
        return true;
    }
    const bool active = IsBeingRecorded(p, shown.stem);
    const QString remark = TypedRemark(p);
    if (active) {
        RecorderOf(p).SetRemark(shown.row + 1, remark);
    } else if (!Voyages(p).WriteRemark(shown.stem, shown.row + 1, remark)) {
        p.ui[ctl::LogbookPanel].Show().Raise();  // Esc drops the remark only there
        common::Tell(p, LogbookNotSavedText());
        return false;
    }
    if (p.ui[ctl::LogbookPanel].Visible()) {
        FillLogbook(p, active ? QString() : shown.stem + kLogExtension);
        SelectLogRow(p, shown.row);
    } else {
        CancelRemark(p);
    }
    EndTyping(p);
    return true;
}

void DeleteRemark(Program& p) {
    const ShownRemark shown = p.Local<ShownRemark>();
    const QString typed = TypedRemark(p), lost = typed.isEmpty() ? shown.text : typed;
    if (!lost.isEmpty() &&
        !common::Ask(p, tr("Do you want to delete this note?"), tr("It will be lost forever:\r\n") + lost)) {
        return;
    }
    if (p.tracks.shownLogName != shown.stem) return;
    SelectLogRow(p, shown.row);  // a new entry may have taken its place
    p.ui[ctl::RemarkText].SetText({});
    SaveRemark(p);
}

bool SettleRemark(Program& p) {
    if (!RowOfTypedRemark(p)) return true;
    const QString old = p.Local<ShownRemark>().text;
    const common::EscapeWatch escape(p);
    const auto mayReplace = [&] {
        return !common::IsUnattended(p) &&
               common::Ask(p, tr("Save the changed note?"), tr("The old one will be lost:\r\n") + old);
    };
    if (old.isEmpty() || mayReplace()) return SaveRemark(p);
    ShowRemark(p, p.Local<ShownRemark>().row, old);
    return !escape.Pressed();
}

void CancelRemark(Program& p) { ShowRemark(p, -1, {}); }

void DiscardVoyage(Program& p, const QString& stem) {
    RecorderOf(p).Discard(stem);
    if (p.Local<ShownRemark>().stem == stem) CancelRemark(p);
}

void ConnectRemark(Program& p) {
    Control& remark = p.ui[ctl::RemarkText];
    remark.OnMouseDown([&p](const PointerState&) { p.ui[ctl::SaveRemarkButton].Enable(); });
    remark.OnChange([&p, &remark] {
        p.ui[ctl::ClearRemarkButton].Enable(!remark.Text().isEmpty());
        if (!remark.Text().isEmpty()) p.ui[ctl::SaveRemarkButton].Enable();
    });
}

}  // namespace zarvo::tracks
