#include "program/common/ports.h"

#include "program/program.h"

namespace zarvo::common {
namespace {

constexpr double kProgressSeconds = 0.4;
constexpr double kClockStep = 0.001;
constexpr double kOldSeconds = 60;

struct RefusalNote {
    const SerialPort* port = nullptr;
    int number = 0;
    QString text;

    void EndIfOpened() {
        if (port && port->Number() == number && port->HasOpened()) *this = {};
    }
};

bool IsOurs(const Program& p, int number) {
    const auto has = [number](const SerialPort& port) { return port.IsOpen() && port.Number() == number; };
    return has(p.gpsPort) || has(p.aisPort) || has(p.aisTestPort) || has(p.autopilotPort);
}

}  // namespace

bool OpenAndGreet(Program& p, SerialPort& port, int number, const QString& settings) {
    RefusalNote& note = p.Local<RefusalNote>();
    note.EndIfOpened();
    // The autopilot's port stays open after its use, but keeps no receiver off it.
    if (!p.routes.autopilotOn && p.autopilotPort.Number() == number) p.autopilotPort.Close();
    const SerialError error = port.Open(number, settings);
    const bool refused = error == SerialError::NoPermission || (error == SerialError::InUse && !IsOurs(p, number));
    // The AIS receiver's is told at once, and not by the next text about the GPS.
    if (refused && &port != &p.aisPort) note = {&port, number, "\n" + port.ErrorText()};
    if (error != SerialError::None) return false;
    (void)port.Write(navigation::kPortGreeting);  // a receiver that only talks is no worse for not taking it
    return true;
}

QByteArray ReadNews(const Program& p, SerialPort& port, Stamp readBefore, QString& unfinished) {
    QByteArray received = port.Read();
    if (p.clock.SecondsSince(readBefore) < kOldSeconds) return received;
    unfinished.clear();
    return {};
}

QString TakeRefusalNote(Program& p) {
    RefusalNote& note = p.Local<RefusalNote>();
    note.EndIfOpened();
    return std::exchange(note, {}).text;
}

void ShowSerialSettings(Program& p, const std::array<ControlId, 4>& lists, const QString& settings) {
    for (std::size_t i = 0; i < lists.size(); ++i) {
        const QString value = settings.section(u',', int(i), int(i)).trimmed();
        Control& list = p.ui[lists[i]];
        for (int row = 0; row < list.Count() && !value.isEmpty(); ++row)
            if (list.Item(row).startsWith(value)) list.SetIndex(row);
    }
}

void WaitShowingProgress(Program& p, double limitSeconds, const std::function<bool()>& done,
                         const std::function<void()>& progress) {
    const Stamp start = p.clock.Now();
    while (!p.waiter.Until(done, std::min(kProgressSeconds, limitSeconds - p.clock.SecondsSince(start)))) {
        if (p.waiter.Ended() || p.clock.SecondsSince(start) >= limitSeconds - kClockStep) return;
        progress();
    }
}

}  // namespace zarvo::common
