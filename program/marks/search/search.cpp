#include "program/marks/search/search.h"

#include <algorithm>

#include "platform/core/text.h"
#include "program/model/common/arithmetic.h"
#include "program/model/common/text_checks.h"

namespace zarvo::marks {
namespace {

constexpr char kAnyDistanceText[] = "Any distance";

// The fields keep their full width, so a keyword runs from one into the next only when it is full.
QString SearchText(const MarkRecord& mark) {
    QString text = mark.Name.leftJustified(kMarkNameLength);
    for (const QString& comment : mark.Comments) text += " " + comment.leftJustified(kCommentLength);
    return text;
}

bool HasKeywords(const MarkRecord& mark, const QStringList& keywords) {
    if (keywords.isEmpty()) return true;
    const QString text = SearchText(mark);
    return std::all_of(keywords.begin(), keywords.end(),
                       [&](const QString& keyword) { return text.contains(keyword, Qt::CaseInsensitive); });
}

struct Hit {
    const MarkRecord* mark;
    double distance;  // 0 unless the order is by distance
    QByteArray name;  // as the list shows it; empty unless the order is by name

    bool operator<(const Hit& other) const {
        if (distance != other.distance) return distance < other.distance;
        if (name != other.name) return name < other.name;
        return mark->Type < other.mark->Type;
    }
};

}  // namespace

std::optional<std::vector<const MarkRecord*>> FindHits(std::span<const MarkRecord> marks,
                                                       const SearchCriteria& criteria) {
    QStringList keywords(criteria.keywords.begin(), criteria.keywords.end());
    keywords.removeAll(QString());

    std::vector<Hit> hits;
    for (const MarkRecord& mark : marks) {
        if (!IsMarkType(mark.Type) || !criteria.types[mark.Type]) continue;
        const double distance = common::DistanceInNM(criteria.origin, mark.Place());
        if (distance > criteria.radius || !HasKeywords(mark, keywords)) continue;
        if (hits.size() == kMostHits) return std::nullopt;
        hits.push_back({&mark, criteria.order == SearchOrder::ByDistance ? distance : 0,
                        criteria.order == SearchOrder::ByName
                            ? text::EncodeField(mark.Name.toUpper().leftJustified(kMarkNameLength))
                            : QByteArray()});
    }
    std::stable_sort(hits.begin(), hits.end());

    std::vector<const MarkRecord*> found;
    found.reserve(hits.size());
    for (const Hit& hit : hits) found.push_back(hit.mark);
    return found;
}

double SearchRadius(const QString& typed) {
    return typed.compare(kAnyDistanceText, Qt::CaseInsensitive) == 0 ? kAnyDistance : common::TypedNumber(typed);
}

int SavedRadius(const QString& typed) {
    const double radius = common::TypedNumber(typed);
    return radius == 0 ? kAnyDistance : std::max(text::RoundToInt(radius), 1);
}

QString SavedRadiusText(double radius) {
    return radius == kAnyDistance ? kAnyDistanceText : QString::number(radius) + " N.m.";
}

QStringList NewKeywords(const Keywords& typed, const QStringList& known) {
    QString knownText;
    for (const QString& keyword : known) knownText += " - " + keyword;
    QStringList added;
    for (const QString& keyword : typed) {
        if (!keyword.isEmpty() && !knownText.contains(keyword)) added += keyword;
    }
    return added;
}

}  // namespace zarvo::marks
