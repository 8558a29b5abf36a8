#include <poll.h>
#include <sys/ioctl.h>

#include <QDir>
#include <QSerialPort>
#include <QSerialPortInfo>
#include <QTimer>

#include "platform/core/files.h"
#include "platform/ui/devices/real.h"

namespace zarvo {
namespace {

// More than this still unsent means that nobody is listening; stale steering orders must not pile up.
constexpr qint64 kLongestBacklog = 4096;
constexpr int kHangUpCheckMilliseconds = 250;
constexpr const char* kPortsFile = "DataEN/ports.txt";

QSerialPort::Parity ParityOf(char letter) {
    switch (letter) {
        case 'E': return QSerialPort::EvenParity;
        case 'O': return QSerialPort::OddParity;
        case 'M': return QSerialPort::MarkParity;
        case 'S': return QSerialPort::SpaceParity;
        default: return QSerialPort::NoParity;
    }
}

class Line : public SerialLine {
public:
    SerialError Open(const QString& device, const SerialSettings& settings) {
        if (!QFileInfo::exists(device)) return SerialError::NoSuchPort;
        if (const QFileInfo file(device); !file.isReadable() || !file.isWritable()) return SerialError::NoPermission;
        port_.setPortName(QFileInfo(device).canonicalFilePath());
        port_.setBaudRate(settings.baud);
        port_.setParity(ParityOf(settings.parity));
        port_.setDataBits(QSerialPort::DataBits(settings.dataBits));
        port_.setStopBits(settings.stopBits > 1 ? QSerialPort::TwoStop : QSerialPort::OneStop);
        if (!port_.open(QIODevice::ReadWrite)) {
            if (port_.error() == QSerialPort::PermissionError) return SerialError::InUse;
            return port_.error() == QSerialPort::UnsupportedOperationError ? SerialError::BadSettings
                                                                           : SerialError::Failed;
        }
        // Some receivers draw their power from these lines; a device without them works all the same.
        port_.setDataTerminalReady(true);
        port_.setRequestToSend(true);
        port_.clearError();
        QObject::connect(&port_, &QSerialPort::readyRead, [this] { received(port_.readAll()); });
        QObject::connect(&port_, &QSerialPort::errorOccurred, [this](QSerialPort::SerialPortError error) {
            if (error != QSerialPort::NoError) Fail();
        });
        // Newer versions of Qt raise no error for a device that has hung up, and read nothing from it for ever.
        QObject::connect(&hangUpCheck_, &QTimer::timeout, [this] {
            if (HasHungUp()) Fail();
        });
        hangUpCheck_.start(kHangUpCheckMilliseconds);
        return SerialError::None;
    }

    ~Line() override { port_.disconnect(); }

    bool Write(const QByteArray& bytes) override {
        if (port_.bytesToWrite() > kLongestBacklog || port_.write(bytes) != bytes.size()) return false;
        port_.flush();
        return port_.isOpen();
    }

    bool Sending() const override {
        int inDriver = 0;
        return port_.bytesToWrite() > 0 || (::ioctl(port_.handle(), TIOCOUTQ, &inDriver) == 0 && inDriver > 0);
    }

private:
    bool HasHungUp() const {
        pollfd device{.fd = port_.handle(), .events = 0, .revents = 0};
        return ::poll(&device, 1, 0) > 0 && (device.revents & (POLLHUP | POLLERR)) != 0;
    }

    void Fail() {
        if (!port_.isOpen()) return;
        hangUpCheck_.stop();
        port_.disconnect();
        port_.close();
        failed();
    }

    QSerialPort port_;
    QTimer hangUpCheck_;
};

// Of a line of the ports file.
int NumberIn(const QString& line) { return line.simplified().section(u' ', 0, 0).toInt(); }

std::map<int, QString> DeclaredDevices() {
    std::map<int, QString> devices;
    for (const QString& line : files::ReadLines(kPortsFile).value_or(QStringList())) {
        const QString words = line.simplified();
        const int number = NumberIn(line);
        if (number >= 1 && number <= kLastPortNumber && words.contains(u' ')) devices[number] = words.section(u' ', 1);
    }
    return devices;
}

QString RealName(const QString& device) { return QFileInfo(device).canonicalFilePath(); }

// The link of each device in a folder, by the device's real name.
std::map<QString, QString> LinksIn(const QString& folder) {
    std::map<QString, QString> links;
    for (const QFileInfo& link : QDir(folder).entryInfoList(QDir::System | QDir::Files, QDir::Name))
        links.emplace(link.canonicalFilePath(), link.filePath());
    return links;
}

// Cables of one make without serial numbers share one stable name, which leads to the cable that was found last. They
// go by their sockets.
QStringList StableNames(const QString& folder, const std::map<QString, QString>& makes) {
    const auto makeOf = [&](const QString& device) {
        const auto found = makes.find(device);
        return found == makes.end() ? QString() : found->second;
    };
    const std::map<QString, QString> names = LinksIn(folder),
                                     sockets = LinksIn(QDir::cleanPath(folder + "/../by-path"));
    QStringList nameless;
    for (const auto& [device, socket] : sockets)
        if (!names.contains(device)) nameless << makeOf(device);

    QStringList own, bySocket;
    for (const auto& [device, name] : names)
        if (!sockets.contains(device) || !nameless.contains(makeOf(device))) own << name;
    for (const auto& [device, socket] : sockets)
        if (nameless.contains(makeOf(device))) bySocket << socket;
    own.sort();
    bySocket.sort();
    return own + bySocket;
}

QStringList FoundDevices(const QString& stableNames) {
    std::map<QString, QString> makes;
    for (const QSerialPortInfo& port : QSerialPortInfo::availablePorts()) {
        makes[port.systemLocation()] =
            QString("%1 %2 ").arg(port.vendorIdentifier()).arg(port.productIdentifier()) + port.serialNumber();
    }
    QStringList others;
    for (const auto& [device, make] : makes) others << device;
    return StableNames(stableNames, makes) + others;
}

std::map<int, QString> NumberedDevices(const QString& stableNames) {
    std::map<int, QString> devices = DeclaredDevices();
    int number = 1;
    for (const QString& device : FoundDevices(stableNames)) {
        const QString real = RealName(device);
        if (std::ranges::any_of(devices, [&](const auto& known) { return RealName(known.second) == real; })) continue;
        while (devices.contains(number)) ++number;
        if (number <= kLastPortNumber) devices[number] = device;
    }
    return devices;
}

class SystemSerialDevices : public SerialDevices {
public:
    explicit SystemSerialDevices(QString stableNames) : stableNames_(std::move(stableNames)) {}

    std::vector<int> Numbers() const override {
        std::vector<int> numbers;
        for (const auto& [number, device] : NumberedDevices(stableNames_))
            if (QFileInfo::exists(device)) numbers.push_back(number);
        return numbers;
    }

    QString DeviceOf(int number) const override { return NumberedDevices(stableNames_)[number]; }

    void KeepNumber(int number) override {
        const QString known = DeviceOf(number);
        if (known.isEmpty()) return;
        const QStringList found = FoundDevices(stableNames_);
        const auto present = std::ranges::find(found, RealName(known), RealName);
        const QString device = present == found.end() ? known : *present;
        const bool declared = DeclaredDevices().contains(number);
        // A line stays, unless another cable has come to share the name that was kept in it.
        const bool shared = device != known && QFileInfo(known).dir() == QDir(stableNames_);
        if (declared && !shared) return;
        auto lines = files::Exists(kPortsFile) ? files::ReadLines(kPortsFile) : QStringList();
        if (!lines) return;
        if (declared) lines->removeIf([number](const QString& line) { return NumberIn(line) == number; });
        (void)files::SaveLines(kPortsFile, *lines << QString::number(number) + u' ' + device);  // it logs
    }

    std::unique_ptr<SerialLine> Open(const QString& device, const SerialSettings& settings,
                                     SerialError& error) override {
        auto line = std::make_unique<Line>();
        error = line->Open(device, settings);
        return error == SerialError::None ? std::move(line) : nullptr;
    }

private:
    QString stableNames_;
};

}  // namespace

std::unique_ptr<SerialDevices> MakeSerialDevices(const QString& stableNamesFolder) {
    return std::make_unique<SystemSerialDevices>(stableNamesFolder);
}

}  // namespace zarvo
