// The text of the AIS port, into the target table and on to the closest approach and the texts.
#include <QRegularExpression>
#include <cmath>

#include "aisdemo/encoder.h"
#include "aisparser/aisparser.h"
#include "program/model/ais/collision.h"
#include "program/model/ais/sentences.h"
#include "program/model/ais/table.h"
#include "program/model/ais/texts.h"
#include "tests/fuzz/program/checksums.h"
#include "tests/fuzz/target.h"

namespace zarvo::fuzz {
namespace {

constexpr Position kOwnShip{10'500'000, 59'000'000};

File WithoutChecksums(const QString& name, const std::string& lines) {
    return {name, QString::fromStdString(lines).replace(QRegularExpression(R"(\*..\r)"), "*").toLatin1()};
}

}  // namespace

std::vector<File> SoundFiles() {
    using namespace aisdemo;
    const Vessel vessel{257123450, "NORDVIND", "LABC", "BERGEN", 9123456, 70, 100, 20, 8};
    const Fix fix{59.02, 10.55, 225, 12.3, 224, -12};
    Bits extended(19, vessel.mmsi);
    extended.Zeros(8).Motion(fix).Zeros(10).Text(vessel.name, 20).Number(vessel.shipType, 8).Size(vessel).Zeros(11);
    return {WithoutChecksums("a", PositionReport(vessel, fix) + VoyageReport(vessel) + BaseStationReport(2570001, fix)),
            WithoutChecksums("b", ClassBReport(vessel, fix) + StaticDataReport(vessel) + extended.Sentences())};
}

void Try(const File& file) {
    static ais::State table;
    ManualClock clock;
    const ais::Surroundings around{clock, ais::StaticCache("C:\\Nowhere\\"), kOwnShip};
    table.decoderHandle = aisparser::InitAisparser();
    const QString text = LinesWithChecksums(file.bytes).join("");
    HandleAisSentences(table, text.first(text.size() / 2), around);
    HandleAisSentences(table, text.sliced(text.size() / 2), around);
    for (const auto& [mmsi, slot] : table.slotOfMmsi) {
        const ais::AisTargetRecord& target = table.targets[slot];
        ais::SizeText(target, 1);
        ais::RateOfTurnText(target.rateOfTurn);
        if (!target.TellsPosition()) continue;
        Require(std::abs(target.latitude) <= 90 && std::abs(target.longitude) <= 180, "the target is on earth");
        const auto approach = ais::ClosestApproach(kOwnShip, {90, 5}, target.Where(), {target.cog, target.sog});
        ais::Evaluate(approach, ais::LimitsFor(table, target, {}));
        Require(std::isfinite(target.distance), "the distance is a number");
    }
    BuildTargetList(table);
    DropAllTargets(table, around.cache);
    aisparser::CloseAisparser(table.decoderHandle);
}

}  // namespace zarvo::fuzz
