// The print server may take minutes to answer or never do so, and a long logbook takes long to paint. Both have threads
// of their own, while the window's thread goes on with the watch.
#include <cups/cups.h>

#include <QBuffer>
#include <QPainter>
#include <QPdfWriter>
#include <QPrinter>
#include <QPrinterInfo>
#include <QTemporaryFile>
#include <future>
#include <thread>
#include <utility>

#include "platform/core/files.h"
#include "platform/ui/devices/real.h"

namespace zarvo {
namespace {

constexpr QMarginsF kMarginPoints{36, 36, 36, 36};
constexpr Seconds kTimeToAnswer{5}, kTimeToTakeAJob{30}, kTimeToFinishAtTheEnd{1};
constexpr double kPollSeconds = 0.05;

QPageLayout::Orientation ToQt(Orientation orientation) {
    return orientation == Orientation::Portrait ? QPageLayout::Portrait : QPageLayout::Landscape;
}

QPageLayout PdfLayout(Orientation orientation) { return {QPageSize(QPageSize::A4), ToQt(orientation), kMarginPoints}; }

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

/// How far the texts reach, in the pixels of the screen's fonts.
double WidthOf(const std::vector<PrintPage>& pages) {
    double width = 0;
    for (const PrintPage& page : pages)
        for (const auto& [at, text, font] : page.texts)
            width = std::max(width, at.x() * kPixelsPerPoint + QFontMetricsF(font.ToQt()).horizontalAdvance(text));
    return width;
}

bool PaintPages(QPagedPaintDevice& device, const std::vector<PrintPage>& pages) {
    QPainter painter;
    if (!painter.begin(&device)) return false;
    // A table that is wider than the paper is set smaller.
    const double scale = std::min(device.logicalDpiX() / kPointsPerInch / kPixelsPerPoint,
                                  device.width() / std::max(WidthOf(pages), 1.0));
    painter.scale(scale, scale);
    for (const PrintPage& page : pages) {
        if (&page != &pages.front() && !device.newPage()) return false;
        Paint(painter, page);
    }
    return painter.end();
}

/// Empty when it failed.
QByteArray PaintPdf(const QString& title, const std::vector<PrintPage>& pages, const QPageLayout& layout) {
    QBuffer bytes;
    bytes.open(QIODevice::WriteOnly);
    QPdfWriter writer(&bytes);
    writer.setTitle(title);
    writer.setPageLayout(layout);
    return PaintPages(writer, pages) ? bytes.data() : QByteArray();
}

struct Paper {
    QString printer;
    QPageLayout layout;
};

/// Not valid without a default printer.
Paper PaperInPrinter(Orientation orientation) {
    const QPrinterInfo info = QPrinterInfo::defaultPrinter();
    if (info.isNull()) return {};
    QPrinter printer(info, QPrinter::HighResolution);
    printer.setPageSize(info.defaultPageSize());
    printer.setPageOrientation(ToQt(orientation));
    printer.setPageMargins(kMarginPoints, QPageLayout::Point);
    return {info.printerName(), printer.pageLayout()};
}

// Qt's own printing would drop the server's answer, and send a file that a full disk has cut short.
bool SendToPrinter(const QString& title, const QByteArray& pdf, const Paper& paper) {
    QTemporaryFile file;
    if (!file.open() || file.write(pdf) != pdf.size() || !file.flush()) return false;
    cups_option_t* options = nullptr;
    const int count = cupsAddOption("media", qPrintable(paper.layout.pageSize().key()), 0, &options);
    const QString queue = paper.printer.section('/', 0, 0);  // what follows is a set of the user's options
    const int job =
        cupsPrintFile(qPrintable(queue), qPrintable(file.fileName()), qUtf8Printable(title), count, options);
    cupsFreeOptions(count, options);
    return job != 0;
}

bool IsReady(const auto& answer) { return answer.wait_for(Seconds(0)) == std::future_status::ready; }

class SystemPrinter : public Printer {
public:
    // Qt's print support is not to be taken from a request that it is about to answer.
    ~SystemPrinter() override {
        if (lastRequest_.valid()) lastRequest_.wait_for(kTimeToFinishAtTheEnd);
    }

    QSizeF PageSize(Waiter& waiter, Orientation orientation) const override {
        return FindPaper(waiter, orientation).layout.paintRect(QPageLayout::Point).size();
    }

    PrintResult Print(Waiter& waiter, const QString& title, const std::vector<PrintPage>& pages,
                      Orientation orientation) override {
        const Paper paper = FindPaper(waiter, orientation);
        // Every way out waits for the painter, which needs the application's fonts.
        std::future<QByteArray> painting = std::async(std::launch::async, PaintPdf, title, pages, paper.layout);
        while (!IsReady(painting))
            if (!waiter.For(kPollSeconds)) return {};
        const QByteArray pdf = painting.get();
        if (pdf.isEmpty()) return {};
        const auto send = [=] { return SendToPrinter(title, pdf, paper); };
        if (!paper.printer.isEmpty() && AskServer<bool>(waiter, kTimeToTakeAJob, send)) return {true, {}};
        if (waiter.Ended()) return {};
        const QString name = UnusedPdfName();
        return {files::Save(name, pdf), name};
    }

private:
    /// That of a file without a printer.
    Paper FindPaper(Waiter& waiter, Orientation orientation) const {
        const Paper paper =
            AskServer<Paper>(waiter, kTimeToAnswer, [orientation] { return PaperInPrinter(orientation); });
        return paper.printer.isEmpty() ? Paper{{}, PdfLayout(orientation)} : paper;
    }

    /// `Answer()` when the time is up or the program ends; the request then runs on by itself.
    template <class Answer>
    Answer AskServer(Waiter& waiter, Seconds limit, std::function<Answer()> request) const {
        if (waiter.Ended()) return {};
        std::packaged_task<Answer()> task(std::move(request));
        std::future<Answer> answer = task.get_future();
        std::promise<void> over;
        std::future<void> before = std::exchange(lastRequest_, over.get_future());
        std::thread([before = std::move(before), task = std::move(task), over = std::move(over)]() mutable {
            over.set_value_at_thread_exit();
            if (before.valid()) before.wait();
            task();
        }).detach();
        for (double left = limit.count(); left > 0 && waiter.For(kPollSeconds); left -= kPollSeconds)
            if (IsReady(answer)) return answer.get();
        return {};
    }

    /// Qt's print support serves one thread at a time, so each request waits for the one before.
    mutable std::future<void> lastRequest_;
};

}  // namespace

std::unique_ptr<Printer> MakePrinter() { return std::make_unique<SystemPrinter>(); }

}  // namespace zarvo
