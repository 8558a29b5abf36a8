// Stand-ins for the devices around the program.
#pragma once

#include <QStringList>
#include <map>
#include <set>

#include "platform/ui/devices.h"

namespace zarvo::test {

/// Makes the process's application object, once.
void NeedApplication();

struct Recorded {
    QList<SoundName> sounds;
    QStringList messageBoxes;
    std::vector<std::vector<PrintPage>> prints;
    bool confirms = true;  ///< the answer to a message box
    SoundFault soundFault = SoundFault::None;
    bool printerWorks = true;  ///< when not, the pages can't be saved either
    bool keysLocked = false;
};

class FakeSerialDevices {
public:
    struct Device {
        int baud = 0;  ///< what it talks at; opened at another rate it gives noise. 0 suits any
        SerialError refusal = SerialError::None;
        QByteArray written;          ///< by the program
        bool slow = false;           ///< what was written has not yet left
        QByteArray repeated;         ///< said once a second
        SerialSettings settings;     ///< of the last opening
        SerialLine* line = nullptr;  ///< while it is open
    };

    /// The device on that port, which is plugged in if it wasn't.
    Device& operator[](int number) { return devices[number]; }
    /// Lost when the port isn't open.
    void Send(int number, const QByteArray& bytes);
    void Unplug(int number);
    void SecondPassed();

    std::map<int, Device> devices;
    std::set<int> keptNumbers;  ///< these name their device also while it is unplugged
};

/// "$" + body + "*" + checksum + CR LF; a body that begins with "!" keeps that instead.
QByteArray Sentence(const QByteArray& body);

Devices FakeDevices(FakeSerialDevices& serial, Recorded& recorded);

}  // namespace zarvo::test
