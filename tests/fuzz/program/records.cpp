// Routes, marks, saved searches, tracks, logbooks, AIS tracks and the AIS cache, also in their older forms: read, and
// turned into the tables and texts that show them.
#include "platform/core/records.h"
#include "platform/core/files.h"
#include "program/ais/follow/track_files.h"
#include "program/marks/search/search_files.h"
#include "program/marks/store/older_files.h"
#include "program/model/ais/static_cache.h"
#include "program/model/ais/texts.h"
#include "program/routes/files/route_store.h"
#include "program/routes/gpx/writer.h"
#include "program/routes/table/rows.h"
#include "program/tracks/logbook/texts.h"
#include "program/tracks/store/voyage_store.h"
#include "tests/fuzz/target.h"

namespace zarvo::fuzz {
namespace {

constexpr Position kPlace{10'500'000, 59'000'000};
constexpr int kMmsi = 257123450;
constexpr char kAisStem[] = "NPR\\2026_06_15_01";

void ShowRoute(const routes::RouteStore& store, const QString& name) {
    using namespace routes;
    ActiveRoute route;
    route.Replace(WithoutEndMarker(store.Read(name).value_or(RoutePoints())));
    if (route.pointCount == 0) return;
    const TableFormat format(1, 5, QDateTime({2026, 6, 15}, {12, 0}));
    format.Columns(TableRows(route, {.last = route.pointCount, .knots = 5, .boat = kPlace}));
    format.PrintedRows(TableRows(route, {.last = route.pointCount, .knots = 5}), "T");
    RouteAsGpx(name, route.Points());
}

void TryRoute() { ShowRoute(routes::RouteStore("Routes\\"), routes::kDemoRoute); }

void TryOldRoute() {
    const routes::RouteStore store("Routes\\");
    store.ConvertOldFiles();
    ShowRoute(store, "old");
    files::Remove(store.PathOf("old"));
}

void TryMark() { routes::MarksAsGpx(marks::MarkFolder("WpMarks\\").Read({"Pier.mxx"})); }

void ConvertMarks(const QString& data) {
    const marks::MarkFolder folder(data + "WpMarks\\");
    marks::ImportLegacyMarks(data);
    marks::LoadMarks(data, folder);
    routes::MarksAsGpx(folder.Read(folder.Files()));
    files::RemoveFolder(data);
}

void TryVoyage(const QString& stem) {
    using namespace tracks;
    const VoyageStore store{"Tracks\\", "LogBook\\"};
    store.ReadTrack(stem, kTrackCapacity);
    const LogEntries entries = store.ReadLogbook(stem);
    PrintedRows(entries, {.windInMs = true});
    CsvCopy(entries, {});
    for (const LogbookRecord& entry : entries) {
        DetailsOf(StoredRow(1, entry, {}), entry.EntryTime, entry.WindInMs);
        StoredLogbookTitle(stem, entry.EntryTime);
    }
}

void TryAisTrack() {
    const auto track = ais::ReadAisTrack(kAisStem, 100);
    const auto texts = ais::ReadAisTrackTexts(kAisStem);
    if (track && texts) ais::SavedTrackSummary(texts->start, texts->end);
}

void TryAisCache() {
    ais::AisTargetRecord target;
    target.mmsi = kMmsi;
    if (ais::StaticCache("AisBase\\").LoadAisStatic(target)) ais::SizeText(target, 1);
}

const std::map<QString, void (*)()> kReaders{
    {"Routes/Dadeda_Vura.rou", TryRoute},
    {"Routes/old.rut", TryOldRoute},
    {"WpMarks/Pier.mxx", TryMark},
    {"Old/Mark.rek", [] { ConvertMarks("Old\\"); }},
    {"Older/Marks.rek", [] { ConvertMarks("Older\\"); }},
    {"WpSearch.rek", [] { marks::ReadSavedSearches(marks::kSavedSearchFile); }},
    {"Tracks/2026_06_15_1.ntr", [] { TryVoyage("2026_06_15_1"); }},
    {"Tracks/converted.ntr", [] { TryVoyage("converted"); }},
    {"LogBook/2026_06_15_2.nlo", [] { TryVoyage("2026_06_15_2"); }},
    {"NPR/2026_06_15_01.aix", TryAisTrack},
    {"NPR/2026_06_15_01.axx", TryAisTrack},
    {"AisBase/257123450.rek", TryAisCache},
};

void WriteRoutesAndMarks() {
    Put(Shipped("Routes/Dadeda_Vura.rou"));
    Put({"Routes/old.rut", RecordWriter().FixedText("Pier", 33).Int32(kPlace.lon).Int32(kPlace.lat).PadTo(256).Data()});
    Put({"WpMarks/Pier.mxx", marks::EncodeMark({kPlace.lon, kPlace.lat, 0.1F, marks::Meters, "Pier", {"Fuel"}})});
    RecordWriter old;
    old.Int32(kPlace.lon).Int32(kPlace.lat).Single(0.1F).Int32(0).FixedText("Pier", 33).FixedText("Fuel", 120);
    Put({"Old/Mark.rek", old.PadTo(177).Data().repeated(2)});
    Put({"Older/Marks.rek", old.Data().left(128).repeated(2)});
    Require(marks::WriteSavedSearches(marks::kSavedSearchFile, {{"Fuel"}}), "the searches are written");
}

void WriteVoyagesAndAis() {
    const QDateTime time(QDate(2026, 6, 15), QTime(12, 0));
    const QByteArray track = tracks::EncodeTrack(tracks::TrackPoints(8, {kPlace.lon, kPlace.lat, "12:00", 5, 9}));
    Put({"Tracks/2026_06_15_1.ntr", track});
    Put({"Tracks/converted.ntr", track});
    Put({"Tracks/Security/converted.txt"});
    const tracks::LogbookRecord entry{time, kPlace.lat, kPlace.lon, "Reefed", 123, 5, "NW", 9, 1, 2};
    Put({"LogBook/2026_06_15_2.nlo", tracks::EncodeLogbook(tracks::LogEntries(2, entry))});

    const std::vector<ais::AisTrackPoint> points(4, {kMmsi, kPlace.lon, kPlace.lat});
    const QString stamp = ais::TimeStampText(time);
    Require(ais::WriteAisTrack("NPR\\", time.date(), points, {stamp, stamp, "NORDVIND"}), "the AIS track is written");
    ais::AisTargetRecord target;
    target.mmsi = kMmsi;
    target.name = "NORDVIND";
    target.latitude = target.longitude = 1;
    files::MakeFolder("AisBase");
    ais::StaticCache("AisBase\\").SaveAisStatic(target);
}

}  // namespace

std::vector<File> SoundFiles() {
    WriteRoutesAndMarks();
    WriteVoyagesAndAis();
    std::vector<File> sound;
    for (const auto& reader : kReaders) sound.push_back(Written(reader.first));
    return sound;
}

void Try(const File& file) { kReaders.at(file.name)(); }

}  // namespace zarvo::fuzz
