// The drawing of AIS that only its own panels ask for.
#pragma once

#include "program/ais/ais.h"
#include "program/ais/drawing/symbols.h"
#include "program/model/ais/collision.h"

namespace zarvo::ais {

// As she is now.
OwnShip TheOwnShip(const Program& p);

// One picture of the prediction: the targets and the own ship as they will be at `moment`.
void DrawPrediction(Program& p, Stamp moment);
// Where the own ship and the target will be when they are closest.
void DrawApproach(Program& p, const AisTargetRecord& target);

}  // namespace zarvo::ais
