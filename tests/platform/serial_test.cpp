#include <gtest/gtest.h>
#include <pty.h>
#include <unistd.h>

#include <QDir>
#include <QFile>

#include "platform/ui/devices/real.h"
#include "tests/driver/doubles.h"
#include "tests/support/support.h"

namespace zarvo::test {
namespace {

// A pseudo-terminal behind a fixed name, as a USB adapter is behind its stable one.
class Adapter {
public:
    explicit Adapter(QString link) : link_(std::move(link)) {
        char name[64];
        int device = -1;
        openpty(&far, &device, name, nullptr, nullptr);
        close(device);
        QFile::link(name, link_);
    }
    ~Adapter() {
        close(far);
        QFile::remove(link_);
    }

    int far = -1;

private:
    QString link_;
};

}  // namespace

TEST(Serial, APseudoTerminalWorksAndComesBackAfterUnplugging) {
    constexpr double kPatience = 10;
    NeedApplication();
    const TemporaryBase base;
    const QString name = base.Path() + "/gps";
    base.Write("DataEN/ports.txt", "7 " + name.toUtf8() + '\n');
    const Devices devices = Devices::Real();
    Waiter waiter(*devices.clock);
    SerialPort port(*devices.serial, waiter);
    EXPECT_EQ(port.Open(7, "4800,N,8,1"), SerialError::NoSuchPort);

    std::optional<Adapter> adapter(name);
    EXPECT_EQ(port.Open(7, "4800,N,8,"), SerialError::BadSettings);
    ASSERT_EQ(port.Open(7, "4800,N,8,1"), SerialError::None);
    port.SetBufferSize(4);
    ASSERT_EQ(write(adapter->far, "$GPRMC", 6), 6);
    waiter.Until([&] { return port.Buffered() == 4; }, kPatience);
    EXPECT_EQ(port.Read(), "PRMC");

    adapter.reset();
    EXPECT_TRUE(waiter.Until([&] { return port.Lost(); }, kPatience));
    EXPECT_FALSE(port.Write("x"));

    adapter.emplace(name);
    ASSERT_TRUE(waiter.Until([&] { return port.IsOpen(); }, kPatience));
    EXPECT_TRUE(port.Write("x"));
    char sent = 0;
    EXPECT_EQ(read(adapter->far, &sent, 1), 1);
}

TEST(Serial, AKeptNumberStaysWithItsDevice) {
    NeedApplication();
    const TemporaryBase base;
    const QString folder = base.Path() + "/by-id/";
    QDir().mkpath(folder);
    base.Write("DataEN/ports.txt", "9 /dev/mine");
    std::optional<Adapter> ais(folder + "ais");
    const Adapter gps(folder + "gps"), pilot(folder + "pilot");
    const auto devices = MakeSerialDevices(folder);
    for (const int number : {2, 2, 9, 40}) devices->KeepNumber(number);
    ais.reset();
    EXPECT_EQ(devices->DeviceOf(2), folder + "gps");
    EXPECT_EQ(base.Read("DataEN/ports.txt"), "9 /dev/mine\r\n2 " + folder.toUtf8() + "gps\r\n");
}

TEST(Serial, TwoCablesOfOneMakeGoByTheirSockets) {
    NeedApplication();
    const TemporaryBase base;
    const QString names = base.Path() + "/by-id/", sockets = base.Path() + "/by-path/", shared = names + "usb-Maker";
    for (const QString& folder : {names, sockets}) QDir().mkpath(folder);
    const Adapter gps(sockets + "1"), ais(sockets + "2");
    const auto devices = MakeSerialDevices(names);
    base.Write("DataEN/ports.txt", "2 " + shared.toUtf8() + "\n9 /dev/mine\n");
    for (const char* foundLast : {"1", "2"}) {
        QFile::remove(shared);
        QFile::link(QFileInfo(sockets + foundLast).canonicalFilePath(), shared);
        for (const int number : {2, 1}) devices->KeepNumber(number);
        EXPECT_EQ(devices->DeviceOf(2), sockets + "1");
        EXPECT_EQ(devices->DeviceOf(1), sockets + "2");
    }
    EXPECT_EQ(base.Read("DataEN/ports.txt").count("\n"), 3);
}

}  // namespace zarvo::test
