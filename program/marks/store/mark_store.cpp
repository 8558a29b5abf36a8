#include "program/marks/store/mark_store.h"

#include <algorithm>

#include "platform/core/files.h"
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/marks/store/older_files.h"
#include "program/model/common/recorded_names.h"
#include "program/model/shell/lifecycle.h"
#include "program/program.h"
#include "program/routes/following/go_to.h"

namespace zarvo::marks {
namespace {

constexpr int kMostFilesWithoutProgress = 1000;
constexpr int kFullBarMargin = 10;

template <class Test>
int IndexOfFirst(const State& state, Test test) {
    const auto marks = state.Marks();
    const auto found = std::find_if(marks.begin(), marks.end(), test);
    return found == marks.end() ? 0 : int(found - marks.begin()) + 1;
}

std::vector<MarkRecord> MarksIn(const Program& p, const QStringList& fileNames, QStringList* unread = nullptr) {
    std::vector<MarkRecord> marks = FolderOf(p).Read(fileNames, unread);
    const common::RecordedNames pictures(files::List(p.shell.pictureFolder, "*.jpg"), kPictureNameLength);
    for (MarkRecord& mark : marks) {
        for (QString& picture : mark.Pictures) {
            if (const QString file = pictures.Identify(picture); !file.isEmpty()) picture = file;
        }
    }
    return marks;
}

void ReadMarks(Program& p, const QStringList& fileNames, QStringList* unread = nullptr) {
    p.marks.markRecords.assign(1, {});
    for (MarkRecord& mark : MarksIn(p, fileNames, unread)) p.marks.Append(std::move(mark));
}

void SayOnEmptyChart(Program& p, const QString& text) {
    p.ui[ctl::ChartPicture].ClearSurface();
    chart::PrintStartText(p, text);
    p.waiter.Repaint();
}

MarkRecord DemoMark() {
    constexpr Micro kLat = 50'768'352, kEnglishLon = -1'183'412, kNorwegianLon = -1'180'412;
    constexpr float kAlarmRadius = 0.1f;
    MarkRecord mark;
    mark.Lat = kLat;
    mark.AlarmRadius = kAlarmRadius;
    mark.RadiusUnit = Meters;
    mark.Pictures = {"Demo_Picture_3.jpg", "Demo_Picture_6.jpg", "Demo_Picture_5.jpg"};
    mark.ShowName = true;
    mark.Lon = GetLanguage() == Language::English ? kEnglishLon : kNorwegianLon;
    mark.Name = tr("WP Demo with 3 pictures");
    mark.Comments = {tr("This is a demo waypoint"), tr("with 3 JPG pictures attached"),
                     tr("Left-Click icon and select"), tr("Show Pictures")};
    return mark;
}

}  // namespace

MarkFolder FolderOf(const Program& p) { return MarkFolder(p.shell.markFolder); }

void LoadMarksAtStart(Program& p) {
    ImportLegacyMarks(p.shell.dataFolder);
    LoadMarks(p.shell.dataFolder, FolderOf(p));

    const QStringList fileNames = FolderOf(p).Files();
    QStringList& unread = p.Local<shell::Lifecycle>().unread;
    if (fileNames.size() <= kMostFilesWithoutProgress) return ReadMarks(p, fileNames, &unread);
    common::StartProgressBar(p, int(fileNames.size()));
    p.ui[ctl::ProgressBar].SetWidth(p.ui[ctl::ProgressFrame].Width() - kFullBarMargin);
    SayOnEmptyChart(p, tr("Loading your waypoint files..."));
    ReadMarks(p, fileNames, &unread);
    SayOnEmptyChart(p, tr("%1 waypoints loaded.").arg(p.marks.Count()));
    common::WaitSeconds(p, common::kGlanceSeconds);
    common::HideProgressBar(p);
}

void AddDemoMark(Program& p) {
    const MarkRecord demo = DemoMark();
    if (!FolderOf(p).HasFileFor(demo.Name)) StoreNewMark(p, demo);
    p.ui[ctl::MarkRadiusUnit].SetIndex(Meters);
}

void ReloadMarks(Program& p) {
    CancelMarkPanel(p);
    SaveRefusedMarks(p);
    const int goal = IndexOfFirst(p.marks, [&p](const MarkRecord& mark) { return routes::IsGoingTo(p, mark); });
    const std::vector<MarkRecord> before = p.marks.markRecords;
    QStringList unread;
    ReadMarks(p, FolderOf(p).Files(), &unread);
    for (const MarkRecord& mark : std::span(before).subspan(1)) {
        if (!mark.Refused && !unread.contains(mark.File)) continue;
        if (const int older = FindMarkByFile(p, mark.File))
            p.marks.markRecords[older] = mark;
        else
            p.marks.Append(mark);
    }
    const int now = goal > 0 ? FindMarkByFile(p, before[goal].File) : 0;
    if (now > 0) routes::NoteMovedMark(p, before[goal], p.marks.markRecords[now].Place());
}

void RenewCurrentMark(Program& p) {
    MarkRecord* mark = p.marks.CurrentMark();
    if (!mark || mark->Refused || mark->File.isEmpty()) return;
    std::vector<MarkRecord> stored = MarksIn(p, {mark->File});
    if (stored.empty()) return;
    stored.front().Name = mark->Name;
    const MarkRecord before = std::exchange(*mark, stored.front());
    if (before == stored.front()) return;
    const int current = p.marks.currentMark;  // a redraw finds what lies under the pointer
    chart::RedrawInFull(p);
    p.marks.currentMark = current;
    routes::NoteMovedMark(p, before, stored.front().Place());
}

bool SaveRefusedMarks(Program& p) {
    const MarkFolder folder = FolderOf(p);
    bool saved = true;
    for (MarkRecord& mark : std::span(p.marks.markRecords).subspan(1)) {
        if (!mark.Refused) continue;
        // Another PC has sent one of its name meanwhile.
        if (mark.File.isEmpty() && folder.HasFileFor(mark.Name))
            mark.Name = folder.FreeName(mark.Name, p.marks.Marks());
        saved &= folder.SaveAgain(mark);
    }
    return saved;
}

bool StoreNewMark(Program& p, MarkRecord mark) { return StoreNewMark(p, FolderOf(p), std::move(mark)); }

bool StoreNewMark(Program& p, const MarkFolder& folder, MarkRecord mark) {
    mark.File.clear();
    if (!folder.Save(mark)) return false;
    p.marks.Append(std::move(mark));
    return true;
}

bool DeleteStoredMark(Program& p, const MarkRecord& mark) {
    // It may have got its file since, on a disk that had been full.
    const int index = mark.File.isEmpty() ? FindMarkByName(p, mark.Name) : FindMarkByFile(p, mark.File);
    if (!FolderOf(p).Delete(index > 0 ? p.marks.markRecords[index] : mark)) return false;
    p.marks.Remove(index);
    return true;
}

int FindMarkByName(const Program& p, const QString& name) {
    const QString capitals = name.trimmed().toUpper();
    return IndexOfFirst(p.marks, [&](const MarkRecord& mark) { return mark.Name.toUpper() == capitals; });
}

int FindMarkByFile(const Program& p, const QString& file) {
    return file.isEmpty() ? 0 : IndexOfFirst(p.marks, [&](const MarkRecord& mark) { return mark.File == file; });
}

}  // namespace zarvo::marks
