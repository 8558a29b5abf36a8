// A week at sea on the injected clock, recording, with 300 AIS targets coming and going.
//
// Goals: memory after the last day within 5 % of the first day's, and a cycle no slower. The argument is the days.
// The chart is drawn on every cycle, but to save time the window is painted only in the first hour of each day.
#include <unistd.h>

#include <QApplication>
#include <QWidget>
#include <fstream>

#include "aisdemo/encoder.h"
#include "bench/at_sea.h"
#include "bench/goals/goals.h"
#include "program/ais/ais.h"
#include "program/tracks/tracks.h"

namespace zarvo {
namespace {

constexpr int kTargets = 300, kReportSeconds = 30, kStaySeconds = 7200, kDaySeconds = 86400;
constexpr int kPaintedSeconds = 3600;
constexpr double kLatitude = 60.4, kLongitude = 5.25;

double ResidentMegabytes() {
    long size = 0, resident = 0;
    std::ifstream("/proc/self/statm") >> size >> resident;
    return double(resident * sysconf(_SC_PAGESIZE)) / 1e6;
}

// Up and down a mile off Bergen, on the sample card.
QByteArray FixAt(int second) {
    constexpr int kLegSeconds = 600;
    const int along = second % (2 * kLegSeconds);
    const double minutes = 15 + 2.02 * std::abs(along - kLegSeconds) / kLegSeconds;
    return test::Sentence("GPRMC,120000,A,6024.0000,N,005" + QByteArray::number(minutes, 'f', 4) + ",E,6.0," +
                          (along < kLegSeconds ? "270" : "90") + ",010625,,");
}

// The vessels lie within some 25 miles. Each stays two hours, and then another takes its place.
QByteArray ReportsAt(int second) {
    std::string reports;
    for (int place = second % kReportSeconds; place < kTargets; place += kReportSeconds) {
        const int age = second + place * kStaySeconds / kTargets;
        const int number = age / kStaySeconds * kTargets + place;
        const aisdemo::Vessel vessel{
            .mmsi = 235000000 + number, .name = "VESSEL " + std::to_string(number), .shipType = 70};
        const double east = double(age % kStaySeconds) / kStaySeconds * 0.2;
        reports += aisdemo::PositionReport(
            vessel, {kLatitude + (place / 20 - 7) * 0.05 + 0.02, kLongitude + (place % 20 - 11) * 0.06 + east, 90, 4});
        if (age % (12 * kReportSeconds) < kReportSeconds) reports += aisdemo::VoyageReport(vessel);
    }
    return QByteArray::fromStdString(reports);
}

void Sail(int days) {
    test::Driver d({1024, 768});
    Program& p = d.P();
    StartWithGps(d);
    d.serial[kAisPort].repeated = ReportsAt(0);
    d.Do([&p] { ais::CheckAisPort(p, kAisPort); });
    d.Run(5);
    d.Do([&p] { tracks::StartRecording(p); });

    double firstMemory = 0, firstCycle = 0;
    for (int day = 1, second = 0; day <= days; ++day) {
        const double start = bench::ProcessorSeconds();
        for (; second < day * kDaySeconds; ++second) {
            for (QWidget* window : QApplication::topLevelWidgets())
                window->setUpdatesEnabled(second % kDaySeconds < kPaintedSeconds);
            d.serial[kGpsPort].repeated = FixAt(second);
            d.serial[kAisPort].repeated = ReportsAt(second);
            d.Run(1);
            d.recorded.sounds.clear();
        }
        const double cycle = (bench::ProcessorSeconds() - start) * 1000 / kDaySeconds, memory = ResidentMegabytes();
        if (day == 1) firstMemory = memory, firstCycle = cycle;
        const std::string name = "At sea, day " + std::to_string(day);
        const QString load = QString::asprintf("%.1f MB with %zu targets and %d points", memory,
                                               p.ais.slotOfMmsi.size(), p.tracks.pointCount);
        bench::PrintFigure(name + ": memory", memory / firstMemory, bench::AtMost(1.05, "x the first day's"),
                           load.toStdString());
        bench::PrintFigure(name + ": a cycle", cycle / firstCycle, bench::NoGrowth("x the first day's"),
                           QString::asprintf("%.2f ms", cycle).toStdString());
    }
}

}  // namespace
}  // namespace zarvo

int main(int argc, char** argv) {
    qputenv("QT_QPA_PLATFORM", "offscreen");
    zarvo::Sail(argc > 1 ? std::atoi(argv[1]) : 7);
}
