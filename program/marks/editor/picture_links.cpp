// The editor's page that links up to three pictures to the mark. Its buttons change the copy at once.
#include <algorithm>

#include "platform/core/files.h"
#include "program/common/common.h"
#include "program/common/questions/message_panel.h"
#include "program/marks/editor/mark_editor.h"
#include "program/marks/internal.h"
#include "program/program.h"

namespace zarvo::marks {
namespace {

struct LinksBefore {
    decltype(MarkRecord::Pictures) links;
};

void ShowLinks(Program& p) {
    for (int link = 0; link < kPictureCount; ++link)
        p.ui[ctl::MarkEditorLabels[ctl::PictureLink1.index + link]].SetCaption(EditCopy(p).Pictures[link]);
}

void SetLink(Program& p, int link, const QString& picture) {
    EditCopy(p).Pictures[link] = picture;
    ShowLinks(p);
}

void Open(Program& p) {
    Control& list = p.ui[ctl::PictureFileList].Clear();
    const QStringList pictures = files::List(p.shell.pictureFolder, "*.jpg");
    if (pictures.isEmpty()) {
        return common::ShowMessage(p, tr("You have no JPG pictures in the Pictures folder"));
    }
    p.Local<LinksBefore>().links = EditCopy(p).Pictures;
    ShowLinks(p);
    p.panels.pictureFiles.assign(pictures.begin(), pictures.end());
    p.panels.pictureIndex = std::max(0, int(pictures.indexOf(EditCopy(p).Pictures[0])));
    p.ui[ctl::MarkPictureLinks].Show().Raise();
    list.SetItems(pictures).SetIndex(p.panels.pictureIndex);  // which previews it
}

void Cancel(Program& p) {
    EditCopy(p).Pictures = p.Local<LinksBefore>().links;
    p.ui[ctl::MarkPictureLinks].Hide();
}

}  // namespace

void ConnectPictureLinks(Program& p) {
    p.ui[ctl::MarkPicturesButton].OnClick([&p] { Open(p); });
    p.ui[ctl::PictureLinksOkButton].OnClick([&p] { p.ui[ctl::MarkPictureLinks].Hide(); });
    p.ui[ctl::PictureLinksCancelButton].OnClick([&p] { Cancel(p); });
    for (int link = 0; link < kPictureCount; ++link) {
        p.ui[ctl::MarkEditorButtons[ctl::AddPictureLink1.index + link]].OnClick(
            [&p, link] { SetLink(p, link, p.ui[ctl::PictureFileList].Text()); });
        p.ui[ctl::MarkEditorButtons[ctl::RemovePictureLink1.index + link]].OnClick(
            [&p, link] { SetLink(p, link, {}); });
    }
}

}  // namespace zarvo::marks
