// A chart and its companions: opened alone and as a card, asked, drawn, moved and picked.
#include <QtEndian>

#include "chartmaker/pictures/pictures.h"
#include "chartmaker/writer/records.h"
#include "engine/core/chart/chart_file.h"
#include "engine/core/chart/chart_header.h"
#include "engine/core/files/record_cursor.h"
#include "platform/core/canvas.h"
#include "tests/fuzz/engine/fresh_engine.h"

namespace zarvo::fuzz {
namespace {

using namespace chartmaker;

constexpr LonLat kCentre{10, 50};
constexpr int kMiddle = FreshEngine::kSide / 2;

enum Way { kAsCard, kInRussian, kTurned, kZoomedOut, kOverLandOnly, kAsSentences };

/// About so many pixels from the centre at range 1.
LonLat At(double right, double up) { return {kCentre.lon + right * 1e-4, kCentre.lat + up * 6.5e-5}; }
Rings Square(double reach) { return Rectangle({At(-reach, -reach), At(reach, reach)}); }

Chart OneOfEverything() {
    Chart chart("Fuzz");
    chart.cells = {CellAround(kCentre, kHarbourStep), WorldCells().front()};
    chart.header.notes = {"A note"};
    chart.languages.push_back({"RU", true, {{"Bay", "Бухта"}}});
    chart.AddDepthArea(5, 10, Square(900));
    chart.AddDepthArea(0, 5, {Square(50)[0], Square(20)[0]});
    chart.AddLand({{At(-60, 30), At(0, 35), At(3, 37), At(-40, 4000)}});
    chart.AddArea(layer::Restricted, cls::RESARE, Square(30), {{"RESTRN", List{1, 7}}, {"INFORM", "Keep out"}});
    chart.AddArea(layer::Anchorages, cls::ACHARE, Square(40));
    chart.AddLine(layer::Depths, cls::DEPCNT, {At(-50, -3), At(0, 2), At(50, 1)}, {{"VALDCO", 5.0}});
    chart.AddLine(layer::Cables, cls::CBLSUB, {At(-70, -70), At(70, 70)});
    chart.AddLine(layer::Tracks, cls::RECTRC, {At(0, -70), At(0, 70)}, {{"ORIENT", 12.0}});
    chart.AddLine(layer::Pipelines, cls::PIPSOL, {At(-9, 0), At(9, 0)});
    chart.AddPoint(layer::Landmarks, cls::LNDMRK, kCentre);
    chart.AddPoint(layer::Wrecks, cls::WRECKS, At(3, 3), {{"CATWRK", 2}, {"VALSOU", 3.5}, {"WATLEV", Unknown{}}});
    const Attributes light{{"COLOUR", List{3}}, {"LITCHR", 2},    {"SIGGRP", "(2)"}, {"SIGPER", 10.0},
                           {"SECTR1", 10.0},    {"SECTR2", 80.0}, {"HEIGHT", 12.0},  {"VALNMR", 5.0}};
    chart.AddChain(kCentre, {{cls::BOYLAT, {{"BOYSHP", 2}, {"COLOUR", List{3, 1}}, {"OBJNAM", "Bay"}}},
                             {cls::TOPMAR, {{"TOPSHP", 5}}},
                             {cls::LIGHTS, light},
                             {cls::FOGSIG, {{"CATFOG", 2}}}});
    for (const int i : {1, 2, 3}) chart.AddSounding(At(15 * i, -20), 7.3 * i - 9);
    chart.AddName(At(-20, 20), "Bay").styles[3] = {.font = 1, .right = 4};
    chart.AddPoint(layer::Services, cls::psgiio, At(-2, 0), {{"uniqid", 1}, {"catser", 21}, {"OBJNAM", "Pump"}});

    QImage picture(32, 32, QImage::Format_RGB32);
    picture.fill(Qt::darkGreen);
    AddPhoto(chart, {1, "Pier", At(0, 2), 90, {}});
    SetTopDownPictures(chart, {{"a.jpg", {At(-40, -40), At(40, 40)}, picture.size(), EncodeJpeg(picture)}});
    return chart;
}

/// Feature records in the forms that the chart maker never writes, with an outline in front. They will lie at `place`.
ByteWriter OtherForms(std::uint32_t place, std::uint32_t& shapes, std::uint32_t& points) {
    using namespace engine::tag;
    constexpr int kMarked = 0x8000, kAlways = 0x0F, kHalfCell = 8192;
    ByteWriter out;
    const auto record = [&](int tag, const ByteWriter& content) {
        out.U16(kMarked | tag).U8(content.Position()).Append(content.bytes);
    };
    const auto box = [] { return ByteWriter().Zeros(4).U16(2 * kHalfCell).U16(2 * kHalfCell); };
    const auto item = ByteWriter().U8(0).U8(1).U32(place).bytes;
    WriteOutline(out, std::vector<chartmaker::Point>{{kHalfCell - 9, kHalfCell}, {kHalfCell + 9, kHalfCell + 1}});
    shapes = place + out.Position();
    record(SkipBox, box().U32(shapes));
    record(Shapes, box().U8(cls::PIPSOL).U8(kAlways).Append(item).U8(kAlways).Append(item));
    record(ShapesOfOneZoomWithExtras, box().U8(cls::PIPSOL).U8(kAlways).Append(item).U8(1).U32(0));
    WriteEnd(out);

    const XY centre = Project(kCentre);
    const auto frame = [&] {
        return ByteWriter().U32(std::lround(centre.x)).U32(std::lround(centre.y)).U16(99).U16(99);
    };
    points = place + out.Position();
    record(Points, frame().U8(kAlways).U8(cls::LNDMRK).Zeros(5).U8(cls::SILTNK).U8(0).U16(20).U16(20));
    record(PointsOfOneClass, frame().U8(cls::LNDMRK).U8(kAlways).U8(0).U16(40).U16(9));
    record(Soundings, frame().U8(cls::SOUNDG).U8(kAlways).U8(0).U16(EncodeDepth(12.3)).U16(60).U16(60));
    WriteEnd(out);
    return out;
}

/// Gives the pipelines and the landmarks of the first cell those features.
Bytes WithOtherForms(const Bytes& chart) {
    constexpr int kFirstFeatureOffset = 3;
    Put(FileOf("plain.kl2", chart));
    const auto file = ReadChartFile(engine::DataFile::Open(NativePath("plain.kl2")), {}, engine::MainFile);
    ByteWriter out{chart};
    std::uint32_t shapes = 0, points = 0;
    out.Append(OtherForms(out.Position(), shapes, points).bytes);
    engine::RecordCursor layers(*file->data, file->cells.front().layerTree);
    for (int tag = layers.ReadRecordHeader(); tag != engine::tag::End; tag = layers.NextRecord()) {
        const int code = layers.ReadByte();
        if (code == int{layer::Pipelines} + layer::Lines) out.PatchU32(layers.Start() + kFirstFeatureOffset, shapes);
        if (code == layer::Landmarks) out.PatchU32(layers.Start() + kFirstFeatureOffset, points);
    }
    return out.bytes;
}

/// So that damage to the checked bytes gets in too.
void MendChecksum(File file) {
    constexpr qsizetype kLengthPosition = 130, kFirstPosition = 128, kCheckSize = 4;
    if (file.bytes.size() < kLengthPosition + 2) return;
    const qsizetype place = kFirstPosition + qFromLittleEndian<quint16>(file.bytes.data() + kLengthPosition);
    if (place + kCheckSize > file.bytes.size()) return;
    qToLittleEndian(engine::ComputeChartCrc(*engine::DataFile::Open(NativePath(file.name))), file.bytes.data() + place);
    Put(file);
}

void AskAboutTheChart() {
    Text a, b, c, d, e;
    Done(klGetInformationTexts(a, b, c, d, e));
    Done(klGetNumbersAndNames(nullptr, nullptr, a, b));
    Done(klGetExtentTexts(a, b, c, d));
    Done(klGetCellExtentTexts(a, b, c, d));
    Done(klGetNote(0, a.Start()));
}

void Pick(Canvas& canvas) {
    Text a, b;
    int count = 0, objectClass = 0;
    Done(klPickObjectsAt(kMiddle, kMiddle, &count));
    for (int i = 0; i < count; ++i) Done(klDescribeObject(i == 0, &canvas, a));
    Walk([&](int first) { return klNextSentence(first, a); });
    Done(klPickFeaturesAt(kMiddle, kMiddle));
    for (int first = 1; Done(klStepToFeature(first, &objectClass, a, b)); first = 0) {
        Walk([&](int firstAttribute) { return klNextAttribute(firstAttribute, &objectClass, a, b); });
        Done(klGetFeaturePhoto(0, &objectClass, a, b));
    }
}

}  // namespace

std::vector<File> SoundFiles() {
    const Chart chart = OneOfEverything();
    const File main = FileOf("card/a.kl2", WithOtherForms(EncodeChart(chart)));
    Put(FileOf("world.kl2", EncodeChart(Chart("World"))));
    Put(FileOf("card/TOPDOWN/a.jpg", chart.files.at("TOPDOWN/a.jpg")));
    return {main, FileOf("card/a.pp", EncodeChart(chart, FileKind::Photos)),
            FileOf("card/a.psg", EncodeChart(chart, FileKind::Services)), FileOf("card/a.ap", chart.files.at(".ap"))};
}

void Try(const File& file) {
    if (!file.name.endsWith(".ap")) MendChecksum(file);
    const FreshEngine engine;
    klSetBaseChart(NativePath("world.kl2").c_str());
    const int opened = file.ways[kAsCard] ? klOpenCard((NativePath("card") + '/').c_str(), nullptr, 0)
                                          : klOpenChart(NativePath("card/a.kl2").c_str(), nullptr, 0);
    if (!Done(opened) || opened != KL_OK) return;

    constexpr int kRussian = 93;
    Canvas canvas({FreshEngine::kSide, FreshEngine::kSide});
    klSetLanguage(file.ways[kInRussian] ? kRussian : 0);
    klSetAllLayers(1);
    klSetTopDownPictures(file.name.endsWith(".ap") ? 1 + file.ways[kOverLandOnly] : 0);
    Done(klDrawView(&canvas));
    Done(klCentreAtRange(kCentre.lon, kCentre.lat, 1));
    Done(klDrawView(&canvas));
    AskAboutTheChart();
    if (file.ways[kAsSentences]) klToggleSentences();
    Pick(canvas);

    int x = 0, y = 0;
    double lon = 0, lat = 0;
    klSetRotation(file.ways[kTurned] ? 30 : 0);
    Done(klZoomOut(file.ways[kZoomedOut] ? 2 : -8));
    Done(klDrawView(&canvas));
    Done(klPositionToPixel(kCentre.lon, kCentre.lat, &x, &y));
    Done(klPixelToPosition(0, 0, &lon, &lat));
    Done(klPan(1, 1));
}

}  // namespace zarvo::fuzz
