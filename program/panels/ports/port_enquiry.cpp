// What the chart's directory holds about one port, and the frame of its pilot book.
#include "platform/core/text.h"
#include "program/chart/chart.h"
#include "program/common/layout/layout.h"
#include "program/common/shorthands.h"
#include "program/panels/internal.h"
#include "program/panels/panels.h"
#include "program/panels/ports/photo_window.h"
#include "program/panels/ports/site_texts.h"
#include "program/program.h"

namespace zarvo::panels {
namespace {

namespace form = ctl::FormPortEnquiry;
namespace book = ctl::FormPilotBooks;

// A port's pilot book is offered only when it has more texts than this.
constexpr int kPilotBookThreshold = 2000;
constexpr int kHasContacts = 2;  // a service's tag

struct ShownPort {
    QString name;
};

void NarrowLayout(Program& p) {
    constexpr int kWidth = 263, kTreeHeight = 273, kHintTop = 410;
    p.ui.Hide({form::ContactCaption, form::ContactText, form::ServiceText, form::PhotoFrame, form::PilotBookFrame});
    p.ui[form::Window].SetWidth(kWidth);
    p.ui[form::ServiceTree].SetHeight(kTreeHeight);
    p.ui[form::CloseHint].SetTop(kHintTop);
}

void ListServices(Control& tree, const std::vector<chart::ServiceRow>& rows) {
    int group = -1;
    for (const chart::ServiceRow& row : rows) {
        if (group < 0 || row.group != tree.Item(group)) {
            group = tree.Add(row.group);
        } else if (row.hasContacts) {
            tree.Add({.text = row.entry, .parent = group, .tag = kHasContacts, .colour = colours::kBlue});
        } else {
            tree.Add({.text = row.entry, .parent = group});
        }
    }
    if (tree.Count() == 0) tree.Add("No Services Available");
}

void Offer(Control& list, Control& button, const QStringList& texts) {
    list.SetItems(texts);
    if (!texts.isEmpty()) list.SetIndex(0);
    button.Enable(!texts.isEmpty());
}

void ShowPortInfo(Program& p, const chart::NearSite& port) {
    chart::Engine& engine = chart::TheEngine(p);
    const int code = port.site.code;
    const QString& name = p.Local<ShownPort>().name = TrimControlChars(port.site.name);
    p.ui[form::PortName].SetCaption(name);
    p.ui[form::PortCode].SetCaption(QString::number(code));
    p.ui[form::PortLatitude].SetCaption(port.latitude);
    p.ui[form::PortLongitude].SetCaption(port.longitude);
    ListServices(p.ui[form::ServiceTree], engine.Services(code));
    Offer(p.ui[form::PhotoList], p.ui[form::ShowPhotoButton], engine.PhotoNames(code));

    const QStringList texts = engine.PilotBookTexts(code);
    const bool offered = texts.size() > kPilotBookThreshold;
    Offer(p.ui[form::PilotBookList], p.ui[form::ShowPilotBookButton], offered ? texts : QStringList());
    p.ui[form::PilotBookFrame].Show(offered);
    p.ui[form::ContactText].SetText(PortContactText(engine.PortDetails(code)));
}

void ShowServiceContacts(Program& p) {
    const Control& tree = p.ui[form::ServiceTree];
    const bool known = tree.Index() >= 0 && tree.Items()[tree.Index()].tag == kHasContacts;
    p.ui[form::ServiceText].SetText(
        known ? ServiceContactText(chart::TheEngine(p).ServiceContacts(tree.Item(tree.Index()))) : "");
}

void ShowChosenPhoto(Program& p) {
    const Control& list = p.ui[form::PhotoList];
    if (list.Index() < 0) return;
    const int rightmost = common::ChartRightEdge(p) - p.ui[ctl::FormPanoPhoto::Window].Width();
    const QPoint corner = p.ui[form::Window].Place().topLeft();
    ShowPanoramicPhoto(p, list.Item(list.Index()), {std::min(corner.x(), rightmost), corner.y()},
                       p.Local<ShownPort>().name);
}

// The engine makes its own window inside this one, and leaves room below for the button.
void ShowPilotBook(Program& p) {
    constexpr int kMargin = 10, kButtonRoom = 50;
    const QString port = p.Local<ShownPort>().name;
    p.ui[book::Window].Unload();
    p.ui[book::Title].SetCaption(port);
    Control& pages = p.ui[book::PageView];
    if (!port.isEmpty())
        chart::TheEngine(p).OpenPilotBook(pages.Host(), port,
                                          {kMargin, kMargin, pages.Width() - kMargin, pages.Height() - kButtonRoom});
    common::MoveInside(p, p.ui[book::Window], p.ui[form::Window].Place().topLeft()).Show();
    pages.SetFocus();
}

}  // namespace

bool ShowPortInfoAtPoint(Program& p, QPoint pixel) {
    chart::Engine& engine = chart::TheEngine(p);
    const auto port = engine.FindPortNear(pixel) ? engine.FirstNearSite() : std::nullopt;
    if (!port) return false;
    p.ui[form::Window].Unload();
    if (p.panels.infoOpenedByHold) {
        p.ui[form::CloseHint].SetCaption(tr("Move mouse to the chart to close the window."));
    }
    if (!p.chart.hasPilotBookPages) NarrowLayout(p);
    ShowPortInfo(p, *port);
    ShowAtChartPoint(p, form::Window, pixel);
    return true;
}

void ConnectPortEnquiry(Program& p) {
    ForgetHoldOnUnload(p, form::Window);
    p.ui[form::ServiceTree].OnClick([&p] { ShowServiceContacts(p); });
    p.ui[form::ShowPhotoButton].OnClick([&p] { ShowChosenPhoto(p); });
    p.ui[form::ShowPilotBookButton].OnClick([&p] { ShowPilotBook(p); });

    p.ui[book::ExitButton].OnClick([&p] { p.ui[book::Window].Unload(); });
}

}  // namespace zarvo::panels
