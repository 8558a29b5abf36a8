// A mark's pictures in the viewer, and the buttons that choose among them.
#include "platform/core/paths.h"
#include "program/panels/internal.h"
#include "program/panels/panels.h"
#include "program/program.h"

namespace zarvo::panels {
namespace {

constexpr ControlId kButtons[] = {ctl::MarkPicture1Button, ctl::MarkPicture2Button, ctl::MarkPicture3Button};

// Of the mark whose pictures were opened, whichever the pointer has found since.
struct OpenedPictures {
    QStringList names;
};

void Load(Program& p, int picture) {
    const QString name = p.Local<OpenedPictures>().names.value(picture);
    if (name.isEmpty()) return;
    if (const auto path = paths::Inside(p.shell.pictureFolder, name)) LoadViewerPicture(p, *path);
}

// The frame is cut after the button of the last picture; one picture needs none.
void ShowButtons(Program& p, const QStringList& names) {
    constexpr int kWidthForThree = 115, kWidthForTwo = 90;
    const int width = !names.value(2).isEmpty() ? kWidthForThree : !names.value(1).isEmpty() ? kWidthForTwo : 0;
    p.ui[ctl::MarkPictureChoice].SetWidth(width).Show().Raise();
}

}  // namespace

void ShowMarkPictures(Program& p, const QStringList& names) {
    p.panels.browsesUserPictures = true;
    p.Local<OpenedPictures>().names = names;
    LayoutPictureViewer(p);
    p.ui.Hide({ctl::PictureListPanel, ctl::PictureListTab});
    ShowButtons(p, names);
    Load(p, 0);
}

void ConnectMarkPictures(Program& p) {
    for (int picture = 0; picture < int(std::size(kButtons)); ++picture) {
        p.ui[kButtons[picture]].OnClick([&p, picture] { Load(p, picture); });
    }
}

}  // namespace zarvo::panels
