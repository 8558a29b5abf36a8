// Puts the text copy of a logbook or a route table on paper.
#include <QFont>
#include <QFontMetricsF>

#include "platform/core/files.h"
#include "program/common/common.h"
#include "program/common/shorthands.h"
#include "program/instruments/instruments.h"
#include "program/panels/panels.h"
#include "program/panels/printing/print_layout.h"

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

void ShowDataBoxes(Program& p) {
    if (!p.common.gbFullChart) instruments::DataBoxesShow(p);
}

}  // namespace

void PrintLogBook(Program& p, const QString& textFile, const QString& title, bool isLogbook, float speed) {
    if (!common::AskIfPrinterIsReady(p)) return;
    const QStringList records = files::ReadLines(textFile).value_or(QStringList());
    const Language language = p.ui.GetLanguage();
    const Paper paper = PaperOf(p.printer.PageSize(p.waiter, Orientation::Portrait));
    const auto pages = isLogbook ? LayOutLogbook(records, title, language, paper)
                                 : LayOutRouteTable(records, title, speed, language, paper);
    if (pages.empty()) return;
    const PrintResult result = p.printer.Print(p.waiter, title, InPoints(pages), Orientation::Portrait);
    common::TellPrintResult(p, result);
    if (result.done) ShowDataBoxes(p);
}

void PrintCopy(Program& p, const QString& folder, const QString& stem, const QStringList& lines, const QString& title,
               bool isLogbook, float speed) {
    const QString temporary = folder + "TempFiles\\";
    const QString path = temporary + stem + ".txt";
    if (!files::MakeFolder(temporary) || !files::SaveLines(path, lines)) {
        common::TellNotSaved(p, stem + ".txt");
        return;
    }
    ShowDataBoxes(p);
    PrintLogBook(p, path, QString(title), isLogbook, speed);
    files::Remove(path);
}

}  // namespace zarvo::panels
