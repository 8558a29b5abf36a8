// The picture folders' browser, and the small previews.
#include <QDir>

#include "platform/core/files.h"
#include "platform/core/paths.h"
#include "program/chart/chart.h"
#include "program/common/questions/message_panel.h"
#include "program/common/shorthands.h"
#include "program/panels/internal.h"
#include "program/panels/panels.h"
#include "program/panels/pictures/zoomed_picture.h"
#include "program/program.h"

namespace zarvo::panels {
namespace {

constexpr QPoint kPointerOnListTab{15, 80};

void LoadBrowserPicture(Program& p, const QString& name) {
    if (const auto path = paths::Inside(p.panels.browserFolder, name)) LoadViewerPicture(p, *path);
}

void ShowListedPicture(Program& p) {
    const QString name = p.ui[ctl::PictureList].Text();
    if (name.isEmpty()) return;
    if (p.shell.isVksoEdition && !p.panels.browsesUserPictures) p.panels.browserPicture = name + ".jpg";
    LoadBrowserPicture(p, name + ".jpg");
}

void Preview(Program& p, const QString& fileName) { ShowPreview(p, p.ui[ctl::PicturePreview].Surface(), fileName); }

void PreviewListedPicture(Program& p) {
    const int row = p.panels.pictureIndex = p.ui[ctl::PictureFileList].Index();
    if (row >= 0 && row < static_cast<int>(p.panels.pictureFiles.size())) Preview(p, p.panels.pictureFiles[row]);
}

}  // namespace

void ShowPictureBrowser(Program& p, bool open, bool pictures) {
    State& state = p.panels;
    LayoutPictureViewer(p);
    if (p.shell.isVksoEdition) state.browsesUserPictures = pictures;
    state.browserFolder = p.shell.isVksoEdition && !pictures ? p.shell.vksoFolder : p.shell.pictureFolder;
    const QStringList names = files::List(state.browserFolder, "*.jpg");
    Control& list = p.ui[ctl::PictureList].Clear();
    Control& tab = p.ui[ctl::PictureListTab].Show(!names.isEmpty()).Raise();
    if (names.isEmpty()) {
        chart::DrawTheChart(p);
        const QString folder = QDir(paths::Resolve(state.browserFolder)).dirName();
        common::ShowMessage(p, tr("You have no JPG pictures\nin the %1 folder.").arg(folder));
        return;
    }
    state.pictureFiles.assign(names.begin(), names.end());
    for (const QString& name : names) list.Add(paths::StemOf(name));
    p.ui[ctl::MarkPictureChoice].Hide();
    state.viewerActive = true;
    chart::RedrawInFull(p);
    if (open) {
        LoadBrowserPicture(p, pictures ? names.first() : state.browserPicture);
    } else {
        p.ui[ctl::PictureListPanel].Show().Raise();
        p.pointer.MoveTo(tab.Place().topLeft() + kPointerOnListTab);
    }
}

void ShowPreview(const Program& p, Canvas& box, const QString& fileName) {
    const auto path = paths::Inside(p.shell.pictureFolder, fileName);  // the name comes from a mark's file
    if (!path || !files::Exists(*path)) return;
    ZoomedPicture picture;
    picture.Load(*path);
    picture.Paint(box, picture.ZoomToFit(box.Size()));
}

void ClearPicturePositions(const Program& p) { files::Remove(p.shell.dataFolder + "JpgPos.rek"); }

void ConnectPictureList(Program& p) {
    Control& tab = p.ui[ctl::PictureListTab];
    tab.OnHover([&tab] { tab.SetFocus(); }).OnGotFocus([&p] {
        if (!p.ui[ctl::MarkPicture1Button].Shown()) p.ui[ctl::PictureListPanel].Show().Raise();
    });
    p.ui[ctl::PictureList].OnClick([&p] { ShowListedPicture(p); });
}

void ConnectPicturePreview(Program& p) {
    for (const ControlId link : {ctl::PictureLink1, ctl::PictureLink2, ctl::PictureLink3}) {
        p.ui[link].OnMouseUp([&p, link](const PointerState&) {
            if (const QString name = p.ui[link].Caption().trimmed(); !name.isEmpty()) Preview(p, name);
        });
    }
    p.ui[ctl::PictureFileList].OnClick([&p] { PreviewListedPicture(p); });
}

}  // namespace zarvo::panels
