#include <QPainter>
#include <QPrinter>
#include <QPrinterInfo>
#include <QTemporaryDir>

#include "platform/core/files.h"
#include "platform/ui/devices/real.h"

namespace zarvo {
namespace {

constexpr double kMarginPoints = 36;

void SetUp(QPrinter& printer, Orientation orientation) {
    if (QPrinterInfo::defaultPrinter().isNull()) {
        printer.setOutputFormat(QPrinter::PdfFormat);
        printer.setPageSize(QPageSize(QPageSize::A4));
    }
    printer.setPageOrientation(orientation == Orientation::Portrait ? QPageLayout::Portrait : QPageLayout::Landscape);
    printer.setPageMargins(QMarginsF(kMarginPoints, kMarginPoints, kMarginPoints, kMarginPoints), QPageLayout::Point);
}

QString UnusedPdfName() {
    for (int number = 1;; ++number)
        if (QString name = QString("Print_%1.pdf").arg(number); !files::Exists(name)) return name;
}

void Paint(QPainter& painter, const PrintPage& page) {
    for (const auto& [place, image] : page.pictures)
        painter.drawImage(QRectF(place.topLeft() * kPixelsPerPoint, place.size() * kPixelsPerPoint), image);
    for (const QLineF& line : page.lines) painter.drawLine(line.p1() * kPixelsPerPoint, line.p2() * kPixelsPerPoint);
    for (const auto& [at, text, font] : page.texts) {
        painter.setFont(font.ToQt());
        painter.drawText(QRectF(at * kPixelsPerPoint, QSizeF(1, 1)), Qt::TextDontClip | Qt::TextExpandTabs, text);
    }
}

bool PaintPages(QPrinter& printer, const std::vector<PrintPage>& pages) {
    QPainter painter;
    if (!painter.begin(&printer)) return false;
    const double scale = printer.resolution() / kPointsPerInch / kPixelsPerPoint;
    painter.scale(scale, scale);
    for (const PrintPage& page : pages) {
        if (&page != &pages.front() && !printer.newPage()) return false;
        Paint(painter, page);
    }
    return painter.end() && printer.printerState() != QPrinter::Error;
}

class SystemPrinter : public Printer {
public:
    QSizeF PageSize(Orientation orientation) const override {
        QPrinter printer(QPrinter::HighResolution);
        SetUp(printer, orientation);
        return printer.pageRect(QPrinter::Point).size();
    }

    PrintResult Print(const QString& title, const std::vector<PrintPage>& pages, Orientation orientation) override {
        QPrinter printer(QPrinter::HighResolution);
        SetUp(printer, orientation);
        printer.setDocName(title);
        if (printer.outputFormat() != QPrinter::PdfFormat) return {PaintPages(printer, pages), {}};

        // QPrinter leaves its file in the system's cache; the copy is on the disk.
        const QTemporaryDir scratch;
        if (!scratch.isValid()) return {};
        const QString draft = scratch.filePath("draft.pdf"), pdf = UnusedPdfName();
        printer.setOutputFileName(draft);
        return {PaintPages(printer, pages) && files::Copy(draft, pdf), pdf};
    }
};

}  // namespace

std::unique_ptr<Printer> MakePrinter() { return std::make_unique<SystemPrinter>(); }

}  // namespace zarvo
