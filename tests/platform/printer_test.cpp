// The real printer, against a print server that takes connections and never answers.
#include <gtest/gtest.h>
#include <sys/socket.h>
#include <sys/un.h>
#include <unistd.h>

#include <QScopeGuard>

#include "platform/core/files.h"
#include "tests/driver/doubles.h"
#include "tests/support/support.h"

namespace zarvo::test {

TEST(Printer, TimersRunWhileThePrintServerHangsAndThePagesBecomeAFile) {
    NeedApplication();
    const TemporaryBase base;
    sockaddr_un address{.sun_family = AF_UNIX, .sun_path = {}};
    qstrncpy(address.sun_path, qPrintable(base.Path("server")), sizeof address.sun_path);
    const int server = socket(AF_UNIX, SOCK_STREAM, 0);
    ASSERT_EQ(bind(server, reinterpret_cast<sockaddr*>(&address), sizeof address), 0);
    ASSERT_EQ(listen(server, SOMAXCONN), 0);
    qputenv("CUPS_SERVER", address.sun_path);
    const Devices devices = Devices::Real();
    const auto hangUp = qScopeGuard([server] { close(server); });

    ManualClock clock;
    Waiter waiter(clock, [&](std::optional<Stamp> due, bool) { clock.Advance(due.value() - clock.Now()); });
    int ticks = 0;
    Timer watch(waiter, 250, [&] { ++ticks; });
    watch.Start();
    const PrintPage page{.texts = {{{10, 10}, "Logbook", {}}}};
    const PrintResult result = devices.printer->Print(waiter, "Log", {page, page}, Orientation::Portrait);

    EXPECT_GT(ticks, 0);
    EXPECT_TRUE(result.done);
    const QByteArray pdf = files::Read(result.pdf).value_or(QByteArray());
    EXPECT_TRUE(pdf.contains("/Count 2") && pdf.trimmed().endsWith("%%EOF"));
}

}  // namespace zarvo::test
