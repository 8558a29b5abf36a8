// Serial ports by number, 1 to 50: first the lines "number device" of DataEN/ports.txt, then the other serial
// devices in the order of their stable names.
#pragma once

#include <QByteArray>
#include <QString>
#include <functional>
#include <memory>
#include <optional>
#include <vector>

#include "platform/ui/waiter.h"

namespace zarvo {

constexpr int kLastPortNumber = 50;

enum class SerialError { None, NoSuchPort, InUse, NoPermission, BadSettings, Failed };

struct SerialSettings {
    int baud = 4800;
    char parity = 'N';  ///< N, E, O, M or S
    int dataBits = 8;
    double stopBits = 1;

    /// From "4800,N,8,1".
    static std::optional<SerialSettings> Parse(const QString& text);
};

/// One open device.
class SerialLine {
public:
    virtual ~SerialLine() = default;
    virtual bool Write(const QByteArray& bytes) = 0;
    virtual bool Sending() const = 0;

    std::function<void(const QByteArray&)> received;
    std::function<void()> failed;  ///< the line has closed itself
};

class SerialDevices {
public:
    virtual ~SerialDevices() = default;
    /// The numbers that name a device now.
    virtual std::vector<int> Numbers() const = 0;
    /// Empty when the number names none.
    virtual QString DeviceOf(int number) const = 0;
    /// For a number that is being stored: from now on it names its present device, whatever else is plugged in.
    virtual void KeepNumber(int number) = 0;
    virtual std::unique_ptr<SerialLine> Open(const QString& device, const SerialSettings& settings,
                                             SerialError& error) = 0;
};

class SerialPort {
public:
    SerialPort(SerialDevices& devices, Waiter& waiter);

    /// Closes the port first. Starts with an empty buffer.
    SerialError Open(int number, const QString& settings);
    /// After an `Open` that failed: from now on the port is tried again each second, since its device may be plugged in
    /// late, or held by another program at first. A known device that is unplugged counts as lost. False when the port
    /// can never open.
    bool AwaitDevice();
    /// Also ends the waiting for a lost device.
    void Close();
    bool IsOpen() const { return line_ && !lost_; }
    /// Since the last `Open`, if only for a while.
    bool HasOpened() const { return opened_; }
    /// The device is unplugged, or has failed while open. The port opens again by itself when the device is back.
    bool Lost() const { return lost_; }
    /// Of the last `Open`.
    int Number() const { return number_; }
    const QString& Settings() const { return settings_; }
    /// Why the port is closed, in words for the user.
    QString ErrorText() const;

    /// Takes all that has arrived.
    QByteArray Read() { return std::exchange(buffer_, {}); }
    qsizetype Buffered() const { return buffer_.size(); }
    /// A full buffer drops its oldest bytes.
    void SetBufferSize(qsizetype bytes) { capacity_ = bytes; }
    /// False when the port is closed, or the device no longer takes what is sent.
    [[nodiscard]] bool Write(const QByteArray& bytes);
    /// Some of what was written has not yet left the port.
    bool Sending() const { return IsOpen() && line_->Sending(); }

private:
    SerialError Connect();

    SerialDevices& devices_;
    Timer retry_;
    std::unique_ptr<SerialLine> line_;
    QString device_, settings_;
    QByteArray buffer_;
    qsizetype capacity_ = 32768;
    int number_ = 0;
    SerialError error_ = SerialError::None;
    bool lost_ = false, opened_ = false;
};

}  // namespace zarvo
