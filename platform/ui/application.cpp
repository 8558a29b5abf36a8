#include "platform/ui/application.h"

#include <sys/signalfd.h>
#include <unistd.h>

#include <QApplication>
#include <QFontDatabase>
#include <QIcon>
#include <QScreen>
#include <QSocketNotifier>
#include <clocale>
#include <cmath>
#include <csignal>

#include "platform/core/files.h"
#include "platform/core/library.h"
#include "platform/ui/views/style.h"

namespace zarvo {
namespace {

class QtApplication : public QApplication {
public:
    using QApplication::QApplication;

    std::function<void()> onQuit;

private:
    // A session that ends asks each program first to save its data, but then the log-out may be cancelled.
    bool event(QEvent* event) override {
        if (event->type() != QEvent::Quit || !onQuit) return QApplication::event(event);
        onQuit();
        return true;
    }
};

}  // namespace

struct Application::Inside {
    Inside(int& argc, char** argv) : qt(argc, argv) {}

    QtApplication qt;
    std::unique_ptr<QSocketNotifier> signalWatch;
};

namespace {

void LoadShippedFonts() {
    const QString folder = Library::Folder() + "/Fonts/";
    if (!QFontDatabase::applicationFontFamilies(0).isEmpty()) return;
    for (const QString& file : files::List(folder, "*.ttf")) QFontDatabase::addApplicationFont(folder + file);
}

// True when it has asked. Qt reads the factor only as it starts, and only then can the screen be measured.
bool AskForLessScaling(QSize least) {
    constexpr const char* kFactor = "QT_SCALE_FACTOR";
    const QScreen* screen = QGuiApplication::primaryScreen();
    if (!screen || least.isEmpty()) return false;
    const QSizeF size = screen->size();
    const double room = std::min(size.width() / least.width(), size.height() / least.height());
    const double scale = screen->devicePixelRatio();
    const double wanted = std::max(1.0, std::floor(scale * room));  // a whole number keeps the chart sharp
    if (room >= 1 || wanted >= scale) return false;
    const double own = qEnvironmentVariable(kFactor).toDouble();
    return qputenv(kFactor,
                   QByteArray::number((own > 0 ? own : 1) * wanted / scale, 'g', QLocale::FloatingPointShortest));
}

sigset_t EndingSignals() {
    sigset_t set;
    sigemptyset(&set);
    for (const int number : {SIGTERM, SIGINT, SIGHUP}) sigaddset(&set, number);
    return set;
}

}  // namespace

Application::Application(int& argc, char** argv, QSize leastScreen) {
    // Qt starts threads now and later, which inherit the mask: only this thread is to see these signals.
    const sigset_t ending = EndingSignals();
    pthread_sigmask(SIG_BLOCK, &ending, nullptr);
    QApplication::setAttribute(Qt::AA_Use96Dpi);
    inside_ = std::make_unique<Inside>(argc, argv);
    if (AskForLessScaling(leastScreen)) {
        inside_.reset();
        inside_ = std::make_unique<Inside>(argc, argv);
    }
    std::signal(SIGPIPE, SIG_IGN);  // whoever reads the messages may leave before the program

    std::setlocale(LC_NUMERIC, "C");
    QApplication::setApplicationName("Zarvo");
    QApplication::setDesktopFileName("zarvo");  // by which Wayland finds the icon
    QApplication::setWindowIcon(QIcon(Library::Folder() + "/Images/zarvo.svg"));
    QApplication::setQuitOnLastWindowClosed(false);
    LoadShippedFonts();
    ApplyStyle(inside_->qt);
}

Application::~Application() = default;

void Application::OnTermination(const std::function<void()>& handler) {
    const sigset_t ending = EndingSignals();
    const int source = signalfd(-1, &ending, SFD_NONBLOCK | SFD_CLOEXEC);
    inside_->signalWatch = std::make_unique<QSocketNotifier>(source, QSocketNotifier::Read);
    QObject::connect(inside_->signalWatch.get(), &QSocketNotifier::activated, [source, handler] {
        signalfd_siginfo signal{};
        if (::read(source, &signal, sizeof signal) > 0) handler();
    });
    inside_->qt.onQuit = handler;
}

}  // namespace zarvo
