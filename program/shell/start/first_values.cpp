// What the controls show before the user has changed anything.
#include "platform/core/text.h"
#include "program/common/shorthands.h"
#include "program/instruments/instruments.h"
#include "program/model/common/angle_text.h"
#include "program/program.h"
#include "program/shell/start/steps.h"

namespace zarvo::shell {
namespace {

// The controls that show the start value of an option which no settings file holds.
void ShowOptions(Program& p) {
    for (const ControlId on :
         {ctl::RouteLineOption, ctl::RouteNumbersOption, ctl::ShortcutKeysOption, ctl::PredictVesselsOption,
          ctl::ReplaySpeed3, ctl::LogEvery10Minutes, ctl::WindFromPort}) {
        common::Tick(p, on);
    }
    p.ui[ctl::PreviousLogbookButton].Enable(false);
    p.ui[ctl::NextLogbookButton].Enable(false);
    p.ui[ctl::DataBoxSetName].SetCaption("PILOT");
    p.ui[ctl::ClockLabel].SetCaption(instruments::ClockText(p));
    p.ui[ctl::DrSpeed].SetCaption(text::Fixed(p.navigation.reckonedSpeed, 1));
    p.ui[ctl::DrCourse].SetCaption(common::DegreesText(p.navigation.reckonedCourse));
}

void ShowGpsSettings(Program& p) {
    const QString baud = p.navigation.gpsPortSettings.section(',', 0, 0);
    common::ShowNumber(p, ctl::GpsBaud, baud.toInt());
    if (baud != "4800") p.ui[ctl::GpsBaud].SetFore(colours::kDarkRed);
    const int port = p.shell.lastPosition.gpsPort;
    if (port > 0) common::ShowNumber(p, ctl::GpsPortNumber, port);
    common::Tick(p, ctl::GpsOnlyOption, p.navigation.gpsOnly);
}

}  // namespace

void ShowFirstValues(Program& p) {
    ShowOptions(p);
    ShowGpsSettings(p);
}

}  // namespace zarvo::shell
