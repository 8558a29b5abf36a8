// The real loudspeaker's files. Whether it sounds is heard in the voyage.
#include <gtest/gtest.h>

#include "tests/driver/doubles.h"
#include "tests/support/support.h"

namespace zarvo::test {

TEST(Sound, OnlyAnAlarmThatCouldNotBeReadAtTheStartIsAFault) {
    NeedApplication();
    const TemporaryBase base;
    const QByteArray wave = QByteArray::fromHex(
        "524946462800000057415645666D74201000000001000100225600004456000002001000646174610400000000000000");
    for (const char* file : {"Sounds/alarm.wav", "Sounds/notify.wav"}) base.Write(file, wave);
    {
        const Devices devices = Devices::Real();
        base.Write("Sounds/alarm.wav", wave.left(30));
        EXPECT_NE(devices.sound->Check().get(), SoundFault::NoFile) << "the disk has died under way";
    }
    const Devices devices = Devices::Real();
    EXPECT_EQ(devices.sound->Check().get(), SoundFault::NoFile);
}

}  // namespace zarvo::test
