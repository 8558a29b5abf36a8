// The real printer, against print servers of the tests' own.
#include <cups/cups.h>
#include <gtest/gtest.h>
#include <sys/socket.h>
#include <sys/un.h>
#include <unistd.h>

#include <QScopeGuard>
#include <list>
#include <thread>

#include "platform/core/files.h"
#include "tests/driver/doubles.h"
#include "tests/support/support.h"

namespace zarvo::test {
namespace {

/// A socket at which the printer looks for its server.
int Listen(const TemporaryBase& base) {
    sockaddr_un address{.sun_family = AF_UNIX, .sun_path = {}};
    qstrncpy(address.sun_path, qPrintable(base.Path("server")), sizeof address.sun_path);
    const int server = socket(AF_UNIX, SOCK_STREAM, 0);
    EXPECT_EQ(bind(server, reinterpret_cast<sockaddr*>(&address), sizeof address), 0);
    EXPECT_EQ(listen(server, SOMAXCONN), 0);
    qputenv("CUPS_SERVER", address.sun_path);
    return server;
}

/// Has one queue, "Boat", with A5 in its tray.
class PrintServer {
public:
    explicit PrintServer(const TemporaryBase& base) : socket_(Listen(base)) {}
    ~PrintServer() {
        shutdown(socket_, SHUT_RDWR);
        accepting_.join();
        close(socket_);
    }

    QByteArray printed;   ///< The file of the last job.
    std::string ordered;  ///< The paper that it asked for.

private:
    static constexpr char kPaper[] =
        "*PPD-Adobe: \"4.3\"\n*FormatVersion: \"4.3\"\n*LanguageVersion: English\n*LanguageEncoding: ISOLatin1\n"
        "*PCFileName: \"A.PPD\"\n*Manufacturer: \"A\"\n*Product: \"(A)\"\n*ModelName: \"A\"\n*NickName: \"A\"\n"
        "*ShortNickName: \"A\"\n*PSVersion: \"(3010) 0\"\n*OpenUI *PageSize: PickOne\n*DefaultPageSize: A5\n"
        "*PageSize A4: \"\"\n*PageSize A5: \"\"\n*CloseUI: *PageSize\n*DefaultImageableArea: A5\n"
        "*ImageableArea A4: \"12 12 583 830\"\n*ImageableArea A5: \"12 12 408 583\"\n*DefaultPaperDimension: A5\n"
        "*PaperDimension A4: \"595 842\"\n*PaperDimension A5: \"420 595\"\n";

    void Accept() {
        std::list<std::jthread> connections;
        while (http_t* client = httpAcceptConnection(socket_, 1))
            connections.emplace_back([=, this] { Serve(client); });
    }

    void Serve(http_t* client) {
        char path[HTTP_MAX_URI];
        for (http_state_t state; (state = httpReadRequest(client, path, sizeof path)) != HTTP_STATE_ERROR;) {
            if (state == HTTP_STATE_WAITING) continue;
            http_status_t headers{};
            do headers = httpUpdate(client);
            while (headers == HTTP_STATUS_CONTINUE);
            if (headers != HTTP_STATUS_OK) break;
            if (httpGetExpect(client) == HTTP_STATUS_CONTINUE) httpWriteResponse(client, HTTP_STATUS_CONTINUE);
            if (state == HTTP_STATE_POST) {
                Answer(client);
            } else {
                httpSetLength(client, sizeof kPaper - 1);
                httpWriteResponse(client, HTTP_STATUS_OK);
                httpWrite2(client, kPaper, sizeof kPaper - 1);
            }
            httpFlushWrite(client);
        }
        httpClose(client);
    }

    void Answer(http_t* client) {
        ipp_t* request = ippNew();
        for (ipp_state_t state{}; state != IPP_STATE_DATA && state != IPP_STATE_ERROR;)
            state = ippRead(client, request);
        QByteArray file;
        char part[4096];
        for (ssize_t got; (got = httpRead2(client, part, sizeof part)) > 0;) file.append(part, got);
        if (!file.isEmpty()) printed = file;
        if (ipp_attribute_t* media = ippFindAttribute(request, "media", IPP_TAG_ZERO))
            ordered = ippGetString(media, 0, nullptr);

        ipp_t* answer = ippNewResponse(request);
        ippAddString(answer, IPP_TAG_PRINTER, IPP_TAG_NAME, "printer-name", nullptr, "Boat");
        ippAddString(answer, IPP_TAG_PRINTER, IPP_TAG_URI, "printer-uri-supported", nullptr,
                     "ipp://localhost/printers/Boat");
        ippAddInteger(answer, IPP_TAG_JOB, IPP_TAG_INTEGER, "job-id", 1);
        httpSetField(client, HTTP_FIELD_CONTENT_TYPE, "application/ipp");
        httpSetLength(client, ippLength(answer));
        httpWriteResponse(client, HTTP_STATUS_OK);
        for (ipp_state_t state{}; state != IPP_STATE_DATA && state != IPP_STATE_ERROR;)
            state = ippWrite(client, answer);
        ippDelete(answer);
        ippDelete(request);
    }

    const int socket_;
    std::thread accepting_{[this] { Accept(); }};
};

}  // namespace

TEST(Printer, TakesTheDefaultQueueAndThePaperInIt) {
    NeedApplication();
    const TemporaryBase base;
    PrintServer server(base);
    const Devices devices = Devices::Real();
    Waiter waiter(*devices.clock, devices.idle);
    const PrintPage page{.texts = {{{10, 10}, "Logbook", {}}}};
    EXPECT_TRUE(devices.printer->Print(waiter, "Log", {page}, Orientation::Portrait).pdf.isEmpty());
    EXPECT_EQ(server.ordered, "A5");
    EXPECT_TRUE(server.printed.contains("/MediaBox [0 0 420"));
}

TEST(Printer, TimersRunWhileThePrintServerHangsAndThePagesBecomeAFile) {
    NeedApplication();
    const TemporaryBase base;
    const int server = Listen(base);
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
