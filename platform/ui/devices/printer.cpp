// Every use of QPrinter asks the print server, which may take minutes to answer or never do so. It is therefore
// used on threads of its own, while the window's thread goes on with the watch.
#include <QBuffer>
#include <QLibrary>
#include <QPainter>
#include <QPdfWriter>
#include <QPrinter>
#include <QPrinterInfo>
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

void SetUp(QPrinter& printer, Orientation orientation) {
    printer.setPageOrientation(ToQt(orientation));
    printer.setPageMargins(kMarginPoints, QPageLayout::Point);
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

bool PaintPages(QPagedPaintDevice& device, const std::vector<PrintPage>& pages) {
    QPainter painter;
    if (!painter.begin(&device)) return false;
    const double scale = device.logicalDpiX() / kPointsPerInch / kPixelsPerPoint;
    painter.scale(scale, scale);
    for (const PrintPage& page : pages) {
        if (&page != &pages.front() && !device.newPage()) return false;
        Paint(painter, page);
    }
    return painter.end();
}

// Qt drops the answer to a job, so the print server's library is asked what it was. It remembers that for each thread.
bool ServerTookTheJob() {
    constexpr int kFirstRefusal = 0x100;
    QLibrary cups("cups", 2);
    const auto lastStatus = reinterpret_cast<int (*)()>(cups.resolve("cupsLastError"));
    return !lastStatus || lastStatus() < kFirstRefusal;
}

PrintResult SaveAsPdf(const QString& title, const std::vector<PrintPage>& pages, Orientation orientation) {
    QBuffer bytes;
    bytes.open(QIODevice::WriteOnly);
    QPdfWriter writer(&bytes);
    writer.setTitle(title);
    writer.setPageLayout(PdfLayout(orientation));
    const QString name = UnusedPdfName();
    return {PaintPages(writer, pages) && files::Save(name, bytes.data()), name};
}

class SystemPrinter : public Printer {
public:
    // A job that is being painted needs the application's fonts.
    ~SystemPrinter() override {
        if (lastRequest_.valid()) lastRequest_.wait_for(kTimeToFinishAtTheEnd);
    }

    QSizeF PageSize(Waiter& waiter, Orientation orientation) const override {
        const QSizeF paper = PaperInPrinter(waiter, orientation);
        return paper.isValid() ? paper : PdfLayout(orientation).paintRect().size();
    }

    PrintResult Print(Waiter& waiter, const QString& title, const std::vector<PrintPage>& pages,
                      Orientation orientation) override {
        const auto print = [title, pages, orientation] {
            QPrinter printer(QPrinter::HighResolution);
            SetUp(printer, orientation);
            printer.setDocName(title);
            return PaintPages(printer, pages) && ServerTookTheJob();
        };
        const bool hasPrinter = PaperInPrinter(waiter, orientation).isValid();
        if (hasPrinter && AskServer<bool>(waiter, kTimeToTakeAJob, print)) return {true, {}};
        return waiter.Ended() ? PrintResult() : SaveAsPdf(title, pages, orientation);
    }

private:
    /// Not valid without a printer.
    QSizeF PaperInPrinter(Waiter& waiter, Orientation orientation) const {
        return AskServer<QSizeF>(waiter, kTimeToAnswer, [orientation] {
            if (QPrinterInfo::defaultPrinter().isNull()) return QSizeF();
            QPrinter printer(QPrinter::HighResolution);
            SetUp(printer, orientation);
            return printer.pageRect(QPrinter::Point).size();
        });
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
            if (answer.wait_for(Seconds(0)) == std::future_status::ready) return answer.get();
        return {};
    }

    /// Qt's print support serves one thread at a time, so each request waits for the one before.
    mutable std::future<void> lastRequest_;
};

}  // namespace

std::unique_ptr<Printer> MakePrinter() { return std::make_unique<SystemPrinter>(); }

}  // namespace zarvo
