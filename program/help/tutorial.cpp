// The tutorial panel. Its pages are drawn from the texts and pictures of the folder "Help".
#include <QPainter>

#include "program/help/internal.h"
#include "program/help/texts.h"

namespace zarvo::help {
namespace {

constexpr int kMargin = 12, kFooter = 22;
constexpr Colour kTitleColour = 0x12385C;
constexpr double kTitlePoints = 14, kTextPoints = 10.5;

struct Tutorial {
    explicit Tutorial(Program& p) : pages(ReadTutorial(p.shell.helpFolder)) {}

    std::vector<TutorialPage> pages;
};

// The picture takes the room that the text leaves.
void DrawPage(const Program& p, const TutorialPage& page, QPainter& painter, QRect room) {
    painter.setPen(QColor(kTitleColour));
    painter.setFont(Font{.size = kTitlePoints, .bold = true}.ToQt());
    QRect used;
    painter.drawText(room, Qt::TextWordWrap, page.title, &used);
    room.setTop(used.bottom() + kMargin);
    painter.setPen(Qt::black);
    painter.setFont(Font{.size = kTextPoints}.ToQt());
    painter.drawText(room, Qt::TextWordWrap, page.text, &used);
    room.setTop(used.bottom() + kMargin);
    if (page.picture.isEmpty() || room.isEmpty()) return;
    const QImage picture = Pictures::Load(p.shell.helpFolder + page.picture);
    const QSize size = picture.size().boundedTo(picture.size().scaled(room.size(), Qt::KeepAspectRatio));
    painter.drawImage(room.left() + (room.width() - size.width()) / 2, room.top(),
                      picture.scaled(size, Qt::KeepAspectRatio, Qt::SmoothTransformation));
}

}  // namespace

void ShowTutorialPage(Program& p) {
    const int number = p.help.tutorialPage = std::clamp(p.help.tutorialPage, 0, kLastTutorialPage);
    const auto& pages = p.Local<Tutorial>().pages;
    p.ui[ctl::TutorialChapter].Quietly()->SetIndex(
        int(std::ranges::upper_bound(kTutorialChapterStarts, number) - kTutorialChapterStarts.begin()) - 1);
    Control& sheet = p.ui[ctl::TutorialPage];
    sheet.ClearSurface();
    if (number >= std::ssize(pages) || sheet.Size().isEmpty()) return;
    QPainter painter(&sheet.Surface().Pixels());
    const QRect room = QRect(QPoint(), sheet.Size()).marginsRemoved(QMargins() + kMargin);
    DrawPage(p, pages[number], painter, room.adjusted(0, 0, 0, -kFooter));
    painter.setPen(QColor(colours::kGrey));
    painter.drawText(room, Qt::AlignBottom | Qt::AlignHCenter, QString("%1 / %2").arg(number + 1).arg(pages.size()));
}

void TurnTutorialPage(Program& p, int step) {
    p.help.tutorialPage += step;
    ShowTutorialPage(p);
}

void EndTutorial(Program& p) {
    p.ui[ctl::TutorialPanel].Hide();
    p.mouse.offerSimulatorRoute = true;
}

void ConnectTutorial(Program& p) {
    p.ui[ctl::TutorialBackButton].OnClick([&p] { TurnTutorialPage(p, -1); });
    p.ui[ctl::TutorialForwardButton].OnClick([&p] { TurnTutorialPage(p, 1); });
    p.ui[ctl::TutorialChapter].OnClick([&p] {
        p.help.tutorialPage = kTutorialChapterStarts.at(p.ui[ctl::TutorialChapter].Index());
        ShowTutorialPage(p);
    });
    p.ui[ctl::TutorialPage]
        .OnMouseUp([&p](const PointerState& pointer) {
            TurnTutorialPage(p, pointer.Left() ? 1 : pointer.Right() ? -1 : 0);
        })
        .OnResize([&p] {
            if (p.ui[ctl::TutorialPanel].Visible()) ShowTutorialPage(p);
        });
}

}  // namespace zarvo::help
