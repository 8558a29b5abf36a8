#include "program/instruments/instruments.h"

#include "program/chart/state.h"
#include "program/instruments/bearings/bearings.h"
#include "program/instruments/boxes/column.h"
#include "program/instruments/dials/dials.h"
#include "program/navigation/state.h"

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
    auto& boat = p.navigation;
    if (boat.gbWindReceived) {
        Offer(p, {ctl::ApparentWindAngleSource, ctl::TrueWindAngleSource, ctl::ApparentWindSpeedSource,
                  ctl::TrueWindSpeedSource, ctl::BeaufortSource});
    } else {
        p.instruments.gbWindArrow = p.instruments.gbWindInstrument = false;
        for (const ControlId box :
             {ctl::WindArrowOption, ctl::SimWindArrowOption, ctl::WindInstrumentOption, ctl::SimWindInstrumentOption})
            p.ui[box].SetChecked(false);
    }
    if (boat.gbWaterSpeedReceived) Offer(p, {ctl::BoatSpeedSource});
    if (boat.gbHeadingReceived)
        Offer(p, {ctl::HeadingSource});
    else
        p.chart.gbShowHeadingLine = false;
    if (boat.gbDepthReceived) {
        Offer(p, {ctl::InstrumentDepthMeters, ctl::InstrumentDepthFeet, ctl::DepthWarningOption, ctl::DepthSource});
        p.ui[ctl::WarningDepthText].SetCaption("");
    } else {
        boat.gbDepthWarningOn = false;
        p.ui[ctl::DepthWarningOption].SetChecked(false);
        p.ui[ctl::SmallDepthPanel].Hide();
    }
}

}  // namespace zarvo::instruments
