// Whatever happens to the power or the disk, every file is the old one or the new one, the next start works, and no
// failure is shown as a success.
#include <QProcess>
#include <QThread>
#include <random>

#include "platform/core/files.h"
#include "program/marks/store/mark_store.h"
#include "program/routes/routes.h"
#include "program/shell/shell.h"
#include "program/tracks/tracks.h"
#include "tests/driver/driver.h"
#include "tests/program/trial/stored_files.h"

namespace zarvo::test {
namespace {

constexpr int kRouteLengths[] = {40, 60};
constexpr int kUnits[] = {3, 7};

Files UserFiles(const QString& base) { return ReadFolders(base, {"Routes", "WpMarks", "Tracks", "LogBook", "DataEN"}); }

/// A short trip that writes every kind of file and ends with the shutdown. Gives all that the user was told.
QStringList Trip(Driver& d, int number, const std::function<void()>& progress = [] {}) {
    Program& p = d.P();
    QStringList told;
    const auto step = [&](std::function<void()> action, double seconds = 0) {
        d.Do(std::move(action));
        d.Run(seconds);
        for (; d.QuestionOpen() && !d.Ended(); d.Answer(true)) told << d.Question();
        if (d[ctl::MessagePanel].Visible()) told << d[ctl::MessageText].Caption();
        progress();
    };
    step([&] {
        routes::RoutePoints points;
        for (int i = 0; i < kRouteLengths[number % 2]; ++i)
            points.push_back(routes::PointAt({-1'200'000 - 20'000 * i, 50'760'000}));
        p.routes.Replace(points);
        routes::SaveRouteAs(p, "Trip");
    });
    step([&] {
        if (!marks::StoreNewMark(p, {.Lon = 1, .Lat = 2, .Name = QString("Mark %1").arg(number)}))
            told << "the mark was not stored";
    });
    step([&] { tracks::StartRecording(p); });
    for (int i = 0; i < 4; ++i) step([] {}, 90);
    step([&] {
        p.settings.distanceUnit = kUnits[number % 2];
        p.routes.needsSaving = false;  // else the shutdown asks for its name
        shell::CloseProgram(p, shell::Close::Forced);
    });
    EXPECT_TRUE(d.RunUntil([&] { return d.Ended(); }));
    return told;
}

constexpr QSize kSmallScreen{800, 600};

}  // namespace

// The victim of the next test. It prints its folder, and then how many points each track file is known to hold.
TEST(PowerCut, DISABLED_SailsUntilItIsKilled) {
    constexpr int kMostTrips = 100;
    Driver d(kSmallScreen);
    for (int trip = 0; trip < kMostTrips; ++trip, d.Reboot()) {
        d.Start();
        Trip(d, trip, [&] {
            if (trip > 0)
                std::cout << "@" << d.base.Path().toStdString() << '|' << d.P().tracks.trackFile.toStdString() << '|'
                          << d.P().tracks.pointsFlushed << std::endl;
        });
    }
}

// ZARVO_POWER_CUTS sets their number, and ZARVO_POWER_CUT_SEED their delays.
TEST(PowerCut, LosesNothingThatWasWritten) {
    constexpr int kLongestLife = 600, kPatience = 120'000;  // milliseconds
    const unsigned seed =
        qEnvironmentVariable("ZARVO_POWER_CUT_SEED", QString::number(std::random_device{}())).toUInt();
    std::mt19937 random(seed);
    for (int cut = qEnvironmentVariable("ZARVO_POWER_CUTS", "5").toInt(); cut > 0; --cut) {
        const auto delay = random() % (kLongestLife * 1000);
        SCOPED_TRACE(testing::Message() << "ZARVO_POWER_CUT_SEED=" << seed << ", cut after " << delay
                                        << " microseconds");
        NeedApplication();
        QProcess victim;
        victim.start(QFileInfo("/proc/self/exe").canonicalFilePath(),
                     {"--gtest_also_run_disabled_tests", "--gtest_filter=*SailsUntilItIsKilled"});
        QByteArray said;
        while (!said.contains('@') && victim.waitForReadyRead(kPatience)) said += victim.readAll();
        QThread::usleep(delay);
        victim.kill();
        victim.waitForFinished();
        said += victim.readAll();
        ASSERT_TRUE(said.contains('@')) << said.toStdString();
        const QStringList last = QString(said.mid(said.lastIndexOf('@') + 1)).trimmed().split(u'|');
        const Files left = UserFiles(last[0]);
        QDir(last[0]).removeRecursively();

        Driver d(kSmallScreen);
        for (const auto& [name, bytes] : left) d.base.Write(name, bytes);
        d.Start();
        Program& p = d.P();
        EXPECT_THAT(kUnits, testing::Contains(p.settings.distanceUnit));
        EXPECT_GE(p.marks.Marks().size(), files::List("WpMarks", "*.mxx").size());
        d.Do([&] { routes::LoadRoute(p, "Trip"); });
        EXPECT_THAT(kRouteLengths, testing::Contains(p.routes.pointCount));
        if (last[2].toInt() < 2) continue;  // the start drops a track of one point
        const tracks::TrackPoints track =
            tracks::Voyages(p).ReadTrack(paths::StemOf(last[1]), tracks::kLongTrackCapacity);
        EXPECT_GE(std::ssize(track), last[2].toInt()) << last[1].toStdString();
    }
}

TEST(FullDisk, EachWriteInTurnFailsWithoutHarmAndIsTold) {
    struct Outcome {
        Files before, after;
        QStringList told;
        QString failed;
    };
    Files afterFirstTrip;
    const auto tripFailingAt = [&](int failing) {
        Driver d(kSmallScreen);
        for (const auto& [name, bytes] : afterFirstTrip) d.base.Write(name, bytes);
        d.Start();
        Outcome outcome{.before = UserFiles(d.base.Path())};
        {
            int write = 0;
            const files::FailingDisk disk([&](const QString& path) {
                if (++write == failing) outcome.failed = path;
                return write == failing;
            });
            outcome.told = Trip(d, afterFirstTrip.empty() ? 0 : 1);
        }
        outcome.after = UserFiles(d.base.Path());
        d.Reboot();
        d.Start();
        return outcome;
    };
    afterFirstTrip = tripFailingAt(0).after;
    const Outcome sound = tripFailingAt(0);

    for (int failing = 1;; ++failing) {
        Outcome outcome = tripFailingAt(failing);
        if (outcome.failed.isEmpty()) return RecordProperty("writes", failing - 1);
        SCOPED_TRACE(outcome.failed.toStdString());
        for (const auto& [name, wanted] : sound.after) {
            // A notice takes time, so places and times differ from the sound trip's; a whole file has its size.
            const QByteArray &left = outcome.after[name], &old = outcome.before[name];
            const bool grows = name.startsWith("Tracks/");  // its old state is a shorter one
            const bool keptOld =
                outcome.failed.endsWith(name) && (grows ? left.size() < wanted.size() : left == old && wanted != old);
            const bool whole = grows ? left.size() >= wanted.size() : left.size() == wanted.size();
            EXPECT_TRUE(keptOld || whole)
                << name.toStdString() << ": " << left.size() << " bytes for " << wanted.size();
            EXPECT_TRUE(!keptOld || outcome.told != sound.told)
                << name.toStdString() << " was not written, and nothing was said";
        }
    }
}

}  // namespace zarvo::test
