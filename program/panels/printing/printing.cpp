// Puts pictures, logbooks and route tables on paper.
#include <QFont>
#include <QFontMetricsF>

#include "program/common/layout/layout.h"
#include "program/common/questions/printing.h"
#include "program/instruments/instruments.h"
#include "program/panels/panels.h"
#include "program/panels/pictures/zoomed_picture.h"
#include "program/panels/printing/print_layout.h"
#include "program/program.h"

namespace zarvo::panels {
namespace {

// In points.
constexpr double kFontSize = 10;
constexpr double kLineHeight = 11.5;
constexpr double kColumnWidth = 4.42;  // the font's average character

Font PrinterFont() { return {.name = "Arial", .size = kFontSize}; }

Paper PaperOf(QSizeF size) {
    constexpr int kMeasuringSize = 100;  // pixels; large, so that no width is rounded
    QFont font = PrinterFont().ToQt();
    font.setPixelSize(kMeasuringSize);
    return {int(size.height() / kLineHeight), int(size.width() / kColumnWidth),
            [metrics = QFontMetricsF(font)](const QString& text) {
                return metrics.horizontalAdvance(text) * kFontSize / kMeasuringSize / kColumnWidth;
            }};
}

std::vector<PrintPage> InPoints(const std::vector<PrintedPage>& pages) {
    std::vector<PrintPage> sheets;
    for (const PrintedPage& page : pages) {
        PrintPage& sheet = sheets.emplace_back();
        for (const PrintedText& item : page) {
            sheet.texts.push_back(
                {{(item.column - 1) * kColumnWidth, item.line * kLineHeight}, item.text, PrinterFont()});
        }
    }
    return sheets;
}

// `layOut` makes the pages for the paper in the printer.
template <class LayOut>
void PrintText(Program& p, const QString& title, const LayOut& layOut) {
    if (!p.common.fullChart) instruments::ShowDataBoxes(p);
    if (!common::AskIfPrinterIsReady(p)) return;
    const auto pages = layOut(PaperOf(p.printer.PageSize(p.waiter, Orientation::Portrait)));
    if (!pages.empty())
        common::TellPrintResult(p, p.printer.Print(p.waiter, title, InPoints(pages), Orientation::Portrait));
}

}  // namespace

void PrintPictureFitted(Program& p, const QImage& picture) {
    const Orientation orientation = picture.width() > picture.height() ? Orientation::Landscape : Orientation::Portrait;
    PrintPage page;
    const QSizeF paper = p.printer.PageSize(p.waiter, orientation);
    page.pictures.push_back({QRectF({}, FittedSize(picture.size(), paper)), picture});
    common::TellPrintResult(p, p.printer.Print(p.waiter, "Zarvo", {page}, orientation));
}

void PrintLogbook(Program& p, const QList<QStringList>& rows, const QString& title) {
    PrintText(p, title, [&](const Paper& paper) { return LayOutLogbook(rows, title, paper); });
}

void PrintRouteTable(Program& p, const QList<QStringList>& rows, const QString& routeName, float knots) {
    PrintText(p, routeName, [&](const Paper& paper) { return LayOutRouteTable(rows, routeName, knots, paper); });
}

}  // namespace zarvo::panels
