#include "program/ais/ais.h"

#include "platform/core/text.h"
#include "program/ais/panels/panels.h"
#include "program/model/ais/texts.h"
#include "program/model/common/angle_text.h"
#include "program/model/common/arithmetic.h"
#include "program/program.h"

namespace zarvo::ais {

void Connect(Program& p) {
    ConnectAlarmWindow(p);
    ConnectToolPanel(p);
    ConnectWatchPanel(p);
    ConnectTargetList(p);
    ConnectPrediction(p);
    ConnectDurationWindow(p);
    p.ui[ctl::StopAisLogLabel].OnMouseUp([&p](const PointerState&) {
        if (p.ais.rawLogOn) AskToStopAisLog(p);
    });
}

QString DirectionText(const Program& p, double degrees) {
    const bool magnetic = p.settings.bearingsAreMagnetic;
    const int whole = text::RoundToInt(degrees);
    const int shown = magnetic ? common::NormaliseAngle(whole - p.instruments.boatVariation.degrees) : whole;
    return common::DegreesText(shown) + common::NorthMark(magnetic);
}

QString AisDistanceText(const Program& p, double distance, bool shortUnit) {
    return DistanceText(distance, p.settings.distanceUnit, shortUnit);
}

QString NowStampText(const Program& p) { return TimeStampText(p.clock.LocalTime()); }

}  // namespace zarvo::ais
