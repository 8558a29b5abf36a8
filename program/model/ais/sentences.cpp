#include "program/model/ais/sentences.h"

#include <algorithm>
#include <cmath>
#include <type_traits>

#include "aisparser/aisparser.h"
#include "platform/core/text.h"
#include "program/model/ais/slots.h"
#include "program/model/ais/table.h"
#include "program/model/ais/texts.h"

namespace zarvo::ais {
namespace {

using namespace aisparser;
constexpr int kNoTurnCode = -128, kFastTurnCode = 127;
constexpr int kTenths = 10;
constexpr int kMessageTypeBits = 6;

constexpr qsizetype kLongestRemainder = 1024;
constexpr double kRateOfTurnScale = 4.733;
constexpr int kHighestRateOfTurn = 708;

// Trimmed, and cut before its padding unless that begins within the first two characters.
QString Unpadded(const char* field) {
    const QString text = QString::fromLatin1(field).trimmed();
    const qsizetype padding = text.indexOf(u'@');
    return padding >= 2 ? text.left(padding) : text;
}

void StorePosition(AisTargetRecord& target, int latitude, int longitude) {
    pos2ddd(latitude, longitude, &target.latitude, &target.longitude);
}

// Only reports of class A go on to tell a rate of turn.
void StoreMotion(AisTargetRecord& target, const aisparser::Motion& motion) {
    target.rateOfTurn = kNoRateOfTurn;
    StorePosition(target, motion.latitude, motion.longitude);
    target.cog = motion.course / double(kTenths);
    target.sog = float(motion.speed) / kTenths;
    target.heading = motion.heading;
}

void StoreShip(AisTargetRecord& target, int type, const Size& size) {
    target.shipType = ShipTypeText(type).value_or(target.shipType);
    target.toBow = size.toBow;
    target.toStern = size.toStern;
    target.beam = size.toPort + size.toStarboard;
}

void StoreRateOfTurn(AisTargetRecord& target, int code) {
    const bool known = code != kNoTurnCode;
    const int exact = std::min(text::RoundToInt(std::pow(code / kRateOfTurnScale, 2)), kHighestRateOfTurn);
    const int rate = std::abs(code) == kFastTurnCode ? kFastTurn : exact;
    target.rateOfTurn = !known ? kNoRateOfTurn : code < 0 ? -rate : rate;
    target.turnDirection = !known || code == 0 ? TurnDirection::None
                           : code > 0          ? TurnDirection::Starboard
                                               : TurnDirection::Port;
}

void Store(AisTargetRecord& target, const PositionReport& report) {
    StoreMotion(target, report.motion);
    target.status = StatusText(report.status).value_or(target.status);
    StoreRateOfTurn(target, report.rateOfTurn);
}

void Store(AisTargetRecord& target, const BaseStationReport& report) {
    StorePosition(target, report.latitude, report.longitude);
    target.cog = 0;
    target.sog = 0;
    target.name = tr("Base Station");
    target.shipType = ".";
}

void Store(AisTargetRecord& target, const VoyageReport& report) {
    target.imo = report.imo;
    target.name = Unpadded(report.name);
    target.callSign = Unpadded(report.callSign);
    target.destination = Unpadded(report.destination);
    StoreShip(target, report.shipType, report.size);
}

void Store(AisTargetRecord& target, const ClassBReport& report) { StoreMotion(target, report.motion); }

void Store(AisTargetRecord& target, const ExtendedClassBReport& report) {
    StoreMotion(target, report.motion);
    target.name = QString::fromLatin1(report.name).trimmed();
    StoreShip(target, report.shipType, report.size);
}

void Store(AisTargetRecord& target, const StaticDataReport& report) {
    if (report.part == 0) {
        const QString name = QString::fromLatin1(report.name);
        const qsizetype padding = name.trimmed().indexOf(u'@');
        target.name = padding >= 1 ? name.trimmed().left(padding) : name;
    } else {
        target.callSign = Unpadded(report.callSign);
        StoreShip(target, report.shipType, report.size);
    }
}

template <typename Report>
constexpr bool kTellsPosition = !std::is_same_v<Report, VoyageReport> && !std::is_same_v<Report, StaticDataReport>;

// Gives the vessel's slot, or 0.
template <typename Report>
int Decode(std::int32_t (*parse)(std::int32_t, Report*), State& ais, const Surroundings& around) {
    Report report{};
    if (parse(ais.decoderHandle, &report) != Ok || report.mmsi == 0) return 0;
    if (ais.FindSlot(report.mmsi) == 0) {
        AisTargetRecord newcomer;
        Store(newcomer, report);
        if (newcomer.HasPosition()) MakeRoomFor(ais, newcomer.Where(), around.ownShip, around.cache);
    }
    const int slot = SlotForMmsi(ais, report.mmsi, around.cache, around.clock.Now());
    if (slot == 0) return 0;
    AisTargetRecord& target = ais.targets[slot];
    target.mmsi = report.mmsi;
    Store(target, report);
    if (kTellsPosition<Report>) target.NoteFix(around.clock.Now());
    return slot;
}

int DecodeMessage(State& ais, const Surroundings& around) {
    switch (Get6Bit(ais.decoderHandle, kMessageTypeBits)) {
        case 1: return Decode(parse_ais_1, ais, around);
        case 2: return Decode(parse_ais_2, ais, around);
        case 3: return Decode(parse_ais_3, ais, around);
        case 4: return Decode(parse_ais_4, ais, around);
        case 5: return Decode(parse_ais_5, ais, around);
        case 18: return Decode(parse_ais_18, ais, around);
        case 19: return Decode(parse_ais_19, ais, around);
        case 24: return Decode(parse_ais_24, ais, around);
        default: return 0;
    }
}

// Only what follows the last "!" counts: a torn sentence may stand before it.
void HandleLine(QStringView line, State& ais, const Surroundings& around) {
    const qsizetype start = line.lastIndexOf(u'!');
    if (start < 0 || AssembleVdm(ais.decoderHandle, line.mid(start).toLatin1().constData()) != Ok) return;
    const int slot = DecodeMessage(ais, around);
    if (slot != 0 && line.mid(start + kTypeAfterStart).startsWith(u"VDO")) ais.targets[slot].ownTransponder = true;
}

}  // namespace

void HandleAisSentences(State& ais, const QString& text, const Surroundings& around) {
    const QString all = ais.unfinishedLine + text;
    const qsizetype wholeLength = all.lastIndexOf(u'\n') + 1;
    ais.unfinishedLine = all.right(std::min(all.size() - wholeLength, kLongestRemainder));
    const QStringView lines = QStringView(all).first(wholeLength);
    if (!lines.contains(u'!')) return;

    const Stamp began = around.clock.Now();
    for (const QStringView line : lines.tokenize(u'\n')) HandleLine(line, ais, around);

    for (AisTargetRecord& target : ais.targets) {
        if (target.latitude == 0 || !target.TellsPosition()) continue;
        const bool heardNow = ais.mmsiIndex[target.slot].lastHeard >= began;
        RecordFollowedPoints(ais, target, heardNow, around.clock);
    }
}

}  // namespace zarvo::ais
