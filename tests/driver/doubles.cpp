#include "tests/driver/doubles.h"

#include <csignal>

#include "platform/ui/application.h"

namespace zarvo::test {
namespace {

class Line : public SerialLine {
public:
    Line(FakeSerialDevices& serial, int number) : serial_(serial), number_(number) { serial[number].line = this; }
    ~Line() override {
        if (Plugged()) serial_[number_].line = nullptr;
    }

    bool Write(const QByteArray& bytes) override {
        if (Plugged()) serial_[number_].written += bytes;
        return Plugged();
    }
    bool Sending() const override { return Plugged() && serial_[number_].slow; }

private:
    bool Plugged() const { return serial_.devices.contains(number_) && serial_[number_].line == this; }

    FakeSerialDevices& serial_;
    int number_;
};

class Ports : public SerialDevices {
public:
    explicit Ports(FakeSerialDevices& serial) : serial_(serial) {}

    std::vector<int> Numbers() const override {
        std::vector<int> numbers;
        for (const auto& [number, device] : serial_.devices) numbers.push_back(number);
        return numbers;
    }

    QString DeviceOf(int number) const override {
        const bool named = serial_.devices.contains(number) || serial_.keptNumbers.contains(number);
        return named ? QString::number(number) : QString();
    }

    void KeepNumber(int number) override {
        if (serial_.devices.contains(number)) serial_.keptNumbers.insert(number);
    }

    std::unique_ptr<SerialLine> Open(const QString& name, const SerialSettings& settings, SerialError& error) override {
        const int number = name.toInt();
        if (!serial_.devices.contains(number))
            error = SerialError::NoSuchPort;
        else
            error = serial_[number].line ? SerialError::InUse : serial_[number].refusal;
        if (error != SerialError::None) return nullptr;
        serial_[number].settings = settings;
        return std::make_unique<Line>(serial_, number);
    }

private:
    FakeSerialDevices& serial_;
};

struct Recorder : Sound, Printer, KeyLock, MessageBoxes {
    explicit Recorder(Recorded& record) : recorded(record) {}

    void Play(SoundName sound) override { recorded.sounds << sound; }
    std::future<SoundFault> LookForOutput() override { return Check(); }
    std::future<SoundFault> Check() override {
        std::promise<SoundFault> found;
        found.set_value(recorded.soundFault);
        return found.get_future();
    }
    void Lock(bool on) override { recorded.keysLocked = on; }
    bool Show(Waiter&, const QString&, const QString& text, bool) override {
        recorded.messageBoxes << text;
        return recorded.confirms;
    }

    QSizeF PageSize(Waiter&, Orientation orientation) const override {
        return orientation == Orientation::Portrait ? QSizeF(523, 770) : QSizeF(770, 523);
    }
    PrintResult Print(Waiter&, const QString&, const std::vector<PrintPage>& pages, Orientation) override {
        if (recorded.printerWorks) recorded.prints.push_back(pages);
        return {recorded.printerWorks, recorded.printerWorks ? QString() : "Print_1.pdf"};
    }

    Recorded& recorded;
};

}  // namespace

void NeedApplication() {
    static char name[] = "test";
    static char* arguments[] = {name, nullptr};
    static int count = 1;
    qputenv("QT_QPA_PLATFORM", "offscreen");
    sigset_t open;
    pthread_sigmask(SIG_SETMASK, nullptr, &open);
    [[maybe_unused]] static const Application* const application = new Application(count, arguments);
    pthread_sigmask(SIG_SETMASK, &open, nullptr);  // a signal ends the tests, and the programs that they start
}

void FakeSerialDevices::Send(int number, const QByteArray& bytes) {
    const Device& device = devices[number];
    if (!device.line || bytes.isEmpty()) return;
    device.line->received(device.baud == 0 || device.baud == device.settings.baud ? bytes
                                                                                  : QByteArray(bytes.size(), '\xF8'));
}

void FakeSerialDevices::Unplug(int number) {
    SerialLine* line = devices[number].line;
    devices.erase(number);
    if (line) line->failed();
}

void FakeSerialDevices::SecondPassed() {
    for (const auto& [number, device] : devices) Send(number, device.repeated);
}

QByteArray Sentence(const QByteArray& body) {
    const QByteArray text = body.startsWith('!') ? body : '$' + body;
    char sum = 0;
    for (const char c : text.mid(1)) sum = char(sum ^ c);
    return text + '*' + QByteArray(1, sum).toHex().toUpper() + "\r\n";
}

Devices FakeDevices(FakeSerialDevices& serial, Recorded& recorded) {
    NeedApplication();
    return {.clock = std::make_unique<ManualClock>(),
            .serial = std::make_unique<Ports>(serial),
            .sound = std::make_unique<Recorder>(recorded),
            .printer = std::make_unique<Recorder>(recorded),
            .keyLock = std::make_unique<Recorder>(recorded),
            .messageBoxes = std::make_unique<Recorder>(recorded)};
}

}  // namespace zarvo::test
