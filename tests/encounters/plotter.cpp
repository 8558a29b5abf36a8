#include "tests/encounters/plotter.h"

#include "aisparser/aisparser.h"
#include "program/model/ais/collision.h"
#include "program/model/ais/sentences.h"
#include "program/model/navigation/watches.h"

namespace zarvo::encounters {

using navigation::ReaderMode;

Plotter::Plotter() {
    navigation_.Leave(navigation::PositionSource::Simulator);
    ais_.decoderHandle = aisparser::InitAisparser();
}

Plotter::~Plotter() { aisparser::CloseAisparser(ais_.decoderHandle); }

void Plotter::WatchAnchor(QPointF anchor, double metres) {
    navigation_.anchorWatchOn = true;
    navigation_.anchorLat = ToMicro(Latitude(anchor));
    navigation_.anchorLon = ToMicro(Longitude(anchor));
    navigation_.anchorRadius = metres / common::kMetresPerNm;
}

bool Plotter::Hear(const std::string& gps, const std::string& ais) {
    clock_.Advance(std::chrono::seconds(1));
    const ReaderMode mode = navigation_.positionReceived ? ReaderMode::UnderWay : ReaderMode::Check;
    reader_.Read(QString::fromStdString(gps), mode, navigation_, clock_.Now());
    if (!ais.empty()) HandleAisSentences(ais_, QString::fromStdString(ais), {clock_, names_, navigation_.Boat()});
    const int vessels = JudgeTargets(ais_, ais::OwnShipOf(navigation_), clock_.Now()).vessels;
    return navigation::WatchAnchor(navigation_) == navigation::AnchorVerdict::Dragging || vessels > 0;
}

void Plotter::Silence() { SilenceAlarms(ais_); }

}  // namespace zarvo::encounters
