// A started program for the tests of navigation and AIS, which can be put on a GPS.
#pragma once

#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/model/navigation/nmea/reader.h"
#include "program/model/routes/state.h"
#include "program/navigation/navigation.h"
#include "program/shell/shell.h"
#include "tests/driver/program_test.h"

namespace zarvo::test {

class Voyage : public ProgramTest {
protected:
    static constexpr int kGpsPort = 3;

    /// What the GPS says each second from now on: at 10 degrees east, northbound.
    void GpsSays(const QByteArray& latitude = "5900.0000", const QByteArray& knots = "10.0") {
        d.serial[kGpsPort].repeated =
            Sentence("GPRMC,120000,A," + latitude + ",N,01000.0000,E," + knots + ",0.0,010625,,");
    }

    void StartInSimulator() {
        d.Start();
        d.Run(1);
    }

    /// Instruments that come later are read too.
    void StartWithGps(const QByteArray& instruments = {}) {
        GpsSays();
        d.serial[kGpsPort].repeated += instruments;
        d.StartOnGps(kGpsPort);
    }

    /// Once the GPS is silent: engages the autopilot a second before the fix is lost.
    void EngageAsTheFixIsLost() {
        ASSERT_TRUE(d.RunUntil([&] { return Nav().gnFailedCycles == navigation::kMostFailedCycles; }));
        d.Run(0.1);
        d.P().routes.gbAutopilotOn = true;
    }

    navigation::State& Nav() { return d.P().navigation; }
    QString Message() { return d[ctl::MessagePanel].Visible() ? d[ctl::MessageText].Caption() : QString(); }
    qsizetype Heard(SoundName sound) { return std::exchange(d.recorded.sounds, {}).count(sound); }
};

/// For `EXPECT_TRUE`, with the whole text in the failure.
inline testing::AssertionResult Has(const QString& text, const QString& part) {
    return testing::AssertionResult(text.contains(part)) << "in \"" << text.toStdString() << '"';
}

}  // namespace zarvo::test
