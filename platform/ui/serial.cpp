#include "platform/ui/serial.h"

#include "platform/core/log.h"

namespace zarvo {
namespace {
constexpr int kRetryMilliseconds = 1000;
}

std::optional<SerialSettings> SerialSettings::Parse(const QString& text) {
    const QStringList fields = text.toUpper().remove(u' ').split(u',');
    if (fields.size() != 4 || fields[1].isEmpty()) return std::nullopt;
    const SerialSettings settings{fields[0].toInt(), fields[1][0].toLatin1(), fields[2].toInt(), fields[3].toDouble()};
    const bool sound = settings.baud > 0 && QStringView(u"NEOMS").contains(fields[1][0]) && settings.dataBits >= 5 &&
                       settings.dataBits <= 8 && settings.stopBits >= 1 && settings.stopBits <= 2;
    return sound ? std::optional(settings) : std::nullopt;
}

SerialPort::SerialPort(SerialDevices& devices, Waiter& waiter)
    : devices_(devices), retry_(waiter, kRetryMilliseconds, [this] { error_ = Connect(); }) {}

SerialError SerialPort::Open(int number, const QString& settings) {
    Close();
    number_ = number;
    settings_ = settings;
    device_.clear();
    opened_ = false;
    error_ = Connect();
    if (error_ == SerialError::NoPermission) Log(ErrorText());
    return error_;
}

SerialError SerialPort::Connect() {
    const auto settings = SerialSettings::Parse(settings_);
    // The device is remembered by name: while it is unplugged, its number may pass to another adapter.
    if (device_.isEmpty()) device_ = devices_.DeviceOf(number_);
    if (device_.isEmpty()) return SerialError::NoSuchPort;
    if (!settings) return SerialError::BadSettings;
    SerialError error = SerialError::None;
    line_.reset();
    line_ = devices_.Open(device_, *settings, error);
    if (!line_) return error;
    lost_ = false;
    opened_ = true;
    retry_.Stop();
    line_->received = [this](const QByteArray& bytes) {
        buffer_ += bytes;
        if (buffer_.size() > capacity_) buffer_ = buffer_.right(capacity_);
    };
    line_->failed = [this] {
        Log("lost the serial device " + device_);
        lost_ = true;
        retry_.Start();
    };
    return SerialError::None;
}

bool SerialPort::AwaitDevice() {
    if (IsOpen() || error_ == SerialError::BadSettings) return false;
    lost_ = error_ == SerialError::NoSuchPort && !device_.isEmpty();
    retry_.Start();
    return true;
}

void SerialPort::Close() {
    line_.reset();
    retry_.Stop();
    buffer_.clear();
    lost_ = false;
}

bool SerialPort::Write(const QByteArray& bytes) { return IsOpen() && line_->Write(bytes); }

QString SerialPort::ErrorText() const {
    switch (error_) {
        case SerialError::None: return {};
        case SerialError::NoSuchPort: return QString("There is no serial port %1.").arg(number_);
        case SerialError::InUse: return device_ + " is in use.";
        case SerialError::NoPermission:
            return "No permission to use " + device_ + ". Add your user to the group \"dialout\" and log in again.";
        case SerialError::BadSettings: return device_ + " does not accept the settings " + settings_ + '.';
        case SerialError::Failed: break;
    }
    return device_ + " could not be opened.";
}

}  // namespace zarvo
