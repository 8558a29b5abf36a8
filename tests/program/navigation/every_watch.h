// A boat with every watch on.
#pragma once

#include "aisdemo/encoder.h"
#include "program/ais/ais.h"
#include "program/marks/marks.h"
#include "program/tracks/tracks.h"
#include "tests/program/navigation/voyage.h"
#include "tests/program/tracks/fixtures.h"

namespace zarvo::test {

inline constexpr int kAisPort = 5;
inline constexpr Position kZoneMark{10'016'667, 59'050'000};
inline constexpr const char* kAtAnchor = "5903.000,N,01000.000,E";
inline constexpr const char* kInTheZone = "5903.000,N,01001.000,E";  // and off the leg
inline constexpr const char* kAtTheTurn = "5905.995,N,01000.000,E";

// Every watch at once: on a route under autopilot, with the anchor watch on, recording, a sounder and AIS.
class EveryWatch : public Voyage {
protected:
    EveryWatch() {
        tracks::StoreTrack("2024_06_20_1", tracks::TrackOf(3000));
        Begin();
    }

    void Begin() {
        Program& p = d.P();
        BoatAt(kAtAnchor);
        d.StartOnGps(kGpsPort);
        p.chart.chartRange = 2;
        d.Do([&p] { chart::CentreOnBoat(p); });
        Nav().depthWarningOn = p.routes.xteWarningOn = true;
        p.marks.Append({.Lon = kZoneMark.lon, .Lat = kZoneMark.lat, .AlarmRadius = 0.1F});
        p.routes.autopilotSettingsSaved = true;
        p.ais.alarmIsStrong = false;
        VesselSteers(0);
        d.Do([&p] { ais::CheckAisPort(p, kAisPort); });
        d.Run(2);
        d.Click(ctl::CloseMessageButton);
        d.Do([&p] {
            tracks::StartRecording(p);
            navigation::SetAnchorRadius(p, false, 50);
        });
        EngageAutopilot();
        d.Press(ctl::AnchorStartButton);
    }

    void BoatAt(const QByteArray& place) { Says("A," + place); }
    void LoseTheFix() { Says(QByteArray("V,") + kAtAnchor); }
    void Says(const QByteArray& fix) {
        d.serial[kGpsPort].repeated =
            Sentence("GPRMC,120000," + fix + ",6.0,0.0,010625,,") + Sentence("SDDBT," + feet + ",f,,M,,F");
    }
    // A mile ahead.
    void VesselSteers(double course) {
        d.serial[kAisPort].repeated =
            QByteArray::fromStdString(aisdemo::PositionReport({.mmsi = 1}, {59.066, 10, course, 20}));
    }

    QByteArray feet = "65.0";
};

}  // namespace zarvo::test
