// What AIS shows as text: the codes of a message, distances, time spans and time stamps.
#pragma once

#include <QDateTime>
#include <optional>

#include "program/model/ais/records.h"

namespace zarvo::ais {

// Nothing for a code that says nothing, so that the target keeps its text.
std::optional<QString> StatusText(int code);
std::optional<QString> ShipTypeText(int code);

// `distance` is nautical miles. Below half a mile it is shown in the small unit of the distance setting.
QString DistanceText(double distance, int unit, bool shortUnit);
// `capped` gives only "> 2 hour " to "> 5 hour " for long spans.
QString TimeSpanText(float minutes, bool capped);
// "Jan 5 '2026 09:07" or "5. Jan 2026 09:07".
QString TimeStampText(const QDateTime& time);

// "120 x 15 M"; empty when no size is known.
QString SizeText(const AisTargetRecord& target, int unit);
// Degrees a minute, negative to port; empty for kNoRateOfTurn.
QString RateOfTurnText(int rate);

// How long a vessel has been followed, and of how long.
QString FollowSummary(int elapsedSeconds, int durationSeconds, const QDateTime& start);
// From when to when a saved track runs, from its two time stamps.
QString SavedTrackSummary(const QString& startStamp, const QString& endStamp);

}  // namespace zarvo::ais
