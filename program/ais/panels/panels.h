// The panels and windows of AIS: each registers its own handlers.
#pragma once

#include "program/ais/ais.h"
#include "program/model/ais/collision.h"

namespace zarvo::ais {

void ConnectAlarmWindow(Program& p);
void ConnectToolPanel(Program& p);
void ConnectWatchPanel(Program& p);
void ConnectTargetList(Program& p);
void ConnectPrediction(Program& p);
void ConnectDurationWindow(Program& p);

// The pop-up is up while some targets call for the alarm. It says how many, and tells of the nearest.
void ShowAisAlarm(Program& p, const CollisionAlarm& alarm);
// Closes the alarm pop-up, if it is up.
void CloseAisAlarm(Program& p);
// Starts the chosen alarm sound and returns.
void PlayAlarmSound(Program& p);
// Shows the vessels that have come since the last update of the list, and the names that have become known.
void RenewAisList(Program& p);
// The small box about the target under the pointer.
void ShowHoverBox(Program& p, const AisTargetRecord& target);

// "045º T"; magnetic if the user has that on.
QString DirectionText(const Program& p, double degrees);
// "463 Meters", "1.25 N.m."; short: "463 m", "1.25 Nm".
QString AisDistanceText(const Program& p, double distance, bool shortUnit);

}  // namespace zarvo::ais
