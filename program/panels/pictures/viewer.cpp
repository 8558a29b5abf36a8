// The picture viewer beside the chart: a click zooms, a drag moves the picture.
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/common/shorthands.h"
#include "program/instruments/instruments.h"
#include "program/panels/internal.h"
#include "program/panels/panels.h"
#include "program/panels/pictures/zoomed_picture.h"
#include "program/program.h"

namespace zarvo::panels {
namespace {

constexpr double kZoomStep = 0.2;
constexpr float kLeastZoom = 0.3F;
constexpr float kGreatestZoom = 4;
constexpr int kLeastDrag = 4;  // pixels
// On a narrow screen the viewer takes half of the chart; only on a wide one can the user change its width.
constexpr int kNarrowScreen = 900, kWideScreen = 1029;
constexpr int kPictureListTop = 100;

struct Viewer {
    ZoomedPicture picture;
    QPoint press;
    std::optional<QPoint> lastDrag;
    bool pictureDragged = false;
};

void RecentrePicture(Program& p, QPoint point) {
    ZoomedPicture& picture = p.Local<Viewer>().picture;
    if (picture.image.isNull()) return;
    picture.Recentre(p.ui[ctl::ViewerPicture].Size(), p.panels.viewerZoom, point);
    PaintPictureZoomed(p);
}

void PanPicture(Program& p, QPoint at) {
    auto& viewer = p.Local<Viewer>();
    const auto last = std::exchange(viewer.lastDrag, at);
    if (!last || *last == at) return;
    viewer.pictureDragged = true;
    const QSize box = p.ui[ctl::ViewerPicture].Size();
    RecentrePicture(p, QPoint(box.width() / 2, box.height() / 2) + *last - at);
}

int ViewerLeft(Program& p) {
    const int stripEnd = p.ui[ctl::ZoomButtonFrame].Right();
    if (p.common.screenWidth < kNarrowScreen) return p.ui[ctl::DataBoxColumn].Left() / 2;
    if (p.common.screenWidth < kWideScreen) return stripEnd;
    // A place remembered from a wider screen may lie beyond the column.
    int& remembered = p.panels.viewerLeft;
    if (remembered < stripEnd || remembered >= p.ui[ctl::DataBoxColumn].Left()) remembered = stripEnd;
    return remembered;
}

void EnterViewer(Program& p) {
    if (common::IsPopupShown(p)) return;
    p.ui[ctl::PictureListPanel].Hide();
    p.ui[ctl::PictureListTab].Show(!p.ui[ctl::MarkPictureChoice].Visible());
    if (p.panels.viewerActive) {
        common::SetPointerShape(p, common::kHandWhite);
        PaintPictureZoomed(p);
        return;
    }
    p.ui[ctl::FunctionKeyBar].Hide();
    if (p.ui[ctl::MenuPanel].Visible() || p.ui[ctl::FileListPanel].Visible()) instruments::ShowDataBoxes(p);
    if (p.common.fullChart) p.ui[ctl::DataBoxColumn].Hide();
}

bool IsBlocked(const Program& p) { return common::IsPopupShown(p); }

void Press(Program& p, QPoint at) {
    if (IsBlocked(p)) return;
    if (!p.ui[ctl::SettingsPanel].Visible()) p.ui[ctl::PictureViewer].Raise();
    auto& viewer = p.Local<Viewer>();
    viewer.press = at;
    viewer.lastDrag.reset();
}

void LetPanelsGiveWay(Program& p) {
    common::MakeWayForPanel(p);
    if (!p.common.fullChart) {
        if (p.ui[ctl::MenuPanel].Visible()) instruments::ShowDataBoxes(p);
        return;
    }
    if (!p.ui[ctl::DataBoxColumn].Visible()) return;
    p.ui.Hide({ctl::DataBoxColumn, ctl::MenuPanel});
    chart::DrawTheChart(p);
}

void Move(Program& p, const PointerState& pointer) {
    if (IsBlocked(p)) return;
    p.ui[ctl::ViewerPicture].SetFocus();
    p.ui[ctl::FunctionKeyBar].Hide();
    if (!p.panels.viewerActive) return;
    if (pointer.Left() || pointer.Right()) {
        if (!common::IsNearerThan(pointer.at, p.Local<Viewer>().press, kLeastDrag)) PanPicture(p, pointer.at);
    } else {
        common::SetPointerShape(p, common::kHandWhite);
    }
    LetPanelsGiveWay(p);
}

// At its limit the zoom is only set, and shows with the next paint.
void Zoom(Program& p, QPoint at, bool out) {
    float& zoom = p.panels.viewerZoom;
    zoom = static_cast<float>(zoom + (out ? -kZoomStep : kZoomStep));
    if (out ? zoom < kLeastZoom : zoom > kGreatestZoom) {
        zoom = out ? kLeastZoom : kGreatestZoom;
    } else {
        RecentrePicture(p, at);
    }
}

void Release(Program& p, const PointerState& pointer) {
    if (IsBlocked(p)) return;
    const bool dragged = std::exchange(p.Local<Viewer>().pictureDragged, false);
    const bool out = pointer.Right() || p.mouse.touchCountsAsRight;
    if (p.panels.viewerActive && !dragged && !pointer.lost && (out || pointer.Left())) Zoom(p, pointer.at, out);
}

void PutViewerAway(Program& p) { p.ui.Hide({ctl::PictureViewer, ctl::PictureListPanel, ctl::PictureListTab}); }

}  // namespace

void CloseViewer(Program& p) {
    if (p.ui[ctl::PictureViewer].Visible()) chart::ClosePanel(p, PutViewerAway);
}

void LayoutPictureViewer(Program& p) {
    Control& frame = p.ui[ctl::PictureViewer];
    if (frame.Visible()) return;
    const int left = ViewerLeft(p);
    const int height = p.common.screenHeight;
    frame.SetPlace({left, common::kTitleStripHeight, p.ui[ctl::DataBoxColumn].Left() - left, height});
    p.ui.Show({ctl::WidenViewerButton, ctl::NarrowViewerButton}, p.common.screenWidth >= kWideScreen);
    for (const ControlId id : {ctl::PictureListPanel, ctl::PictureListTab})
        p.ui[id].Move(left - p.ui[id].Width(), kPictureListTop);
    frame.Show();
}

void LoadViewerPicture(Program& p, const QString& path) {
    ZoomedPicture& picture = p.Local<Viewer>().picture;
    if (!picture.Load(path)) return ClearViewerPicture(p);  // and not the picture of another place
    p.panels.viewerActive = true;
    p.panels.viewerZoom = picture.ZoomToFit(p.ui[ctl::ViewerPicture].Size());
    PaintPictureZoomed(p);
}

void ClearViewerPicture(Program& p) {
    p.Local<Viewer>().picture = {};
    p.ui[ctl::ViewerPicture].ClearSurface();
}

void PaintPictureZoomed(Program& p) {
    const ZoomedPicture& picture = p.Local<Viewer>().picture;
    if (!picture.image.isNull()) picture.Paint(p.ui[ctl::ViewerPicture].Surface(), p.panels.viewerZoom);
}

void ConnectPictureViewer(Program& p) {
    p.ui[ctl::ViewerPicture]
        .OnGotFocus([&p] { EnterViewer(p); })
        .OnMouseDown([&p](const PointerState& pointer) { Press(p, pointer.at); })
        .OnMouseMove([&p](const PointerState& pointer) { Move(p, pointer); })
        .OnPressEnd([&p](const PointerState& pointer) { Release(p, pointer); });
    p.ui[ctl::CloseViewerButton].OnClick([&p] { CloseViewer(p); });
}

}  // namespace zarvo::panels
