// The waypoint search: marks by type, distance and keywords.
#pragma once

#include <QStringList>
#include <optional>
#include <span>
#include <vector>

#include "program/model/marks/records.h"

namespace zarvo::marks {

using Keywords = std::array<QString, kKeywordCount>;

enum class SearchOrder { AsCollected, ByDistance, ByName };

struct SearchCriteria {
    std::array<bool, kMarkTypeCount> types{};
    Position origin;
    double radius = kAnyDistance;  // nautical miles
    Keywords keywords;             // trimmed; each must occur in the name or the comments
    SearchOrder order = SearchOrder::AsCollected;
};

constexpr std::size_t kMostHits = 500;

// The marks that fit; nothing when they are more than kMostHits. With equal keys they stay in the
// order of their types, then of `marks`.
std::optional<std::vector<const MarkRecord*>> FindHits(std::span<const MarkRecord> marks,
                                                       const SearchCriteria& criteria);

// From the text of the radius box: "10 N.m", "Any distance".
double SearchRadius(const QString& typed);
// The same for a saved search, which takes a text without a number as any distance.
int SavedRadius(const QString& typed);
QString SavedRadiusText(double radius);

// The keywords that are no piece of the known ones.
QStringList NewKeywords(const Keywords& typed, const QStringList& known);

}  // namespace zarvo::marks
