// A started program for the tests of navigation and AIS, which can be put on a GPS and under autopilot.
#pragma once

#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/model/navigation/nmea/reader.h"
#include "program/navigation/navigation.h"
#include "program/routes/routes.h"
#include "program/shell/shell.h"
#include "tests/driver/program_test.h"
#include "tests/program/routes/fixtures.h"

namespace zarvo::test {

inline constexpr int kPilotPort = 2;

class Voyage : public ProgramTest {
protected:
    static constexpr int kGpsPort = 3;

    using ProgramTest::ProgramTest;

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

    /// On the first leg of the dogleg.
    void EngageAutopilot() {
        routes::State& route = d.P().routes;
        route.Replace(routes::Dogleg(), 2);
        route.autopilotPort = kPilotPort;
        route.showAutopilotMessages = false;
        d.serial[kPilotPort];
        d.Do([this] { routes::StartAutopilot(d.P()); });
        d.Answer(true);  // the leg is right
        ASSERT_TRUE(route.autopilotOn);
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
