#include "program/instruments/instruments.h"

#include "program/instruments/bearings/bearings.h"
#include "program/instruments/boxes/column.h"
#include "program/instruments/dials/dials.h"

namespace zarvo::instruments {
namespace {

void Offer(Program& p, std::initializer_list<ControlId> choices) {
    for (const ControlId choice : choices) p.ui[choice].ResetBack().Enable();
}

}  // namespace

void Connect(Program& p) {
    ConnectColumn(p);
    ConnectHeader(p);
    ConnectEditor(p);
    ConnectDials(p);
    ConnectBearingsPanel(p);
    ConnectBearingSpeed(p);
    ConnectBearingWindow(p);
}

void EnableInstrumentOptions(Program& p) {
    const auto& boat = p.navigation;
    if (boat.windReceived) {
        Offer(p, {ctl::ApparentWindAngleSource, ctl::TrueWindAngleSource, ctl::ApparentWindSpeedSource,
                  ctl::TrueWindSpeedSource, ctl::BeaufortSource});
    }
    if (boat.waterSpeedReceived) Offer(p, {ctl::BoatSpeedSource});
    if (boat.headingReceived) Offer(p, {ctl::HeadingSource});
    if (boat.depthReceived) {
        Offer(p, {ctl::InstrumentDepthMeters, ctl::InstrumentDepthFeet, ctl::DepthWarningOption, ctl::DepthSource});
        if (!boat.depthWarningOn) p.ui[ctl::WarningDepthText].SetCaption("");
    }
}

}  // namespace zarvo::instruments
