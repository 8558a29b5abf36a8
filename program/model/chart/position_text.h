// Positions as degrees and minutes with two decimals.
#pragma once

#include <QString>

#include "platform/core/types.h"

namespace zarvo::chart {

enum class PositionForm {
    Display,  // 010º30.50' E
    Nmea,     // 01030.50,E
};

struct PositionTexts {
    QString lon;
    QString lat;
};

// A coordinate of exactly 0 counts as west or south.
PositionTexts LatLonText(Position position, PositionForm form = PositionForm::Display);

}  // namespace zarvo::chart
