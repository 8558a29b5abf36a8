// A started program without a route, on a day in June, and the ways to its tracks.
#pragma once

#include "program/menu/browser/file_list.h"
#include "program/menu/menu.h"
#include "program/routes/routes.h"
#include "program/tracks/tracks.h"
#include "tests/driver/program_test.h"
#include "tests/program/tracks/fixtures.h"

namespace zarvo::tracks {

using namespace std::chrono_literals;
using testing::HasSubstr;
using testing::StartsWith;

inline constexpr const char* kToday = "2024_06_21_1";

class Voyage : public test::ProgramTest {
protected:
    Voyage() {
        d.Start();
        d.Time().SetLocalTime({{2024, 6, 21}, {12, 7, 30}, QTimeZone::utc()});
        d.Do([this] { routes::ClearActiveRoute(d.P()); });
    }

    State& Tracks() { return d.P().tracks; }
    int StoredPoints(const QString& stem) { return int(store.ReadTrack(stem, kLongTrackCapacity).size()); }

    void ToggleRecording() {
        d.Do([this] { menu::DoCommand(d.P(), menu::Command::ToggleRecording); });
        d.Answer(true);
    }

    // Jumps from one point's time to the next.
    void RecordUpTo(int points) {
        if (!Tracks().recording) ToggleRecording();
        for (int step = 0; step < 2 * points && Tracks().pointCount < points; ++step) {
            d.Time().Advance(9s);
            d.Run(1);
        }
        ASSERT_EQ(Tracks().pointCount, points);
    }

    void Choose(int row, ControlId button) {
        if (!d[ctl::ManagerPanel].Visible()) d.Do([this] { menu::DoCommand(d.P(), menu::Command::FindTracks); });
        d.ClickRow(ctl::TrackLabelList, row);
        d.Click(button);
    }

    void OpenFileList(menu::FileListKind kind) {
        d.Do([&] {
            menu::OpenMainMenu(d.P());
            menu::ShowFileList(d.P(), kind);
        });
    }

    VoyageStore store = TestStore();
};

}  // namespace zarvo::tracks
