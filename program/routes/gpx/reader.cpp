#include "program/routes/gpx/reader.h"

#include <QXmlStreamReader>
#include <array>
#include <cmath>

#include "platform/core/text.h"
#include "program/model/common/units.h"
#include "program/routes/gpx/file_name.h"

namespace zarvo::routes {
namespace {

// Far more than any field keeps; it bounds what entities can blow a text up to.
constexpr int kLongestText = 4096;
constexpr int kNameKeptWhenNumbered = 30;

// Of those found, the last one wins.
constexpr std::array<std::pair<const char*, marks::MarkType>, 6> kTypeKeywords{{
    {"light", marks::CircleYellow},
    {"waypoint", marks::GeneralMark},
    {"anchorage", marks::Anchorage},
    {"fuel", marks::Fuel},
    {"marina", marks::Marina},
    {"mooring", marks::Mooring},
}};

// Some programs write the decimal comma of their country, and some count on beyond the date line.
Micro Coordinate(QStringView attribute, double limit) {
    const double degrees = text::LeadingNumber(attribute.toString().replace(u',', u'.'));
    return std::abs(degrees) <= limit ? ToMicro(std::remainder(degrees, common::kFullCircle)) : 0;
}

// The text in front of the element's first child element. Reads to the element's end.
QString LeadingText(QXmlStreamReader& xml) {
    QString content;
    bool leading = true;
    while (!xml.atEnd() && xml.readNext() != QXmlStreamReader::EndElement) {
        if (xml.isStartElement()) {
            leading = false;
            xml.skipCurrentElement();
        } else if (leading && xml.isCharacters()) {
            content += xml.text().left(kLongestText - content.size());
        }
    }
    // Some programs write a letter and its accent as two signs.
    return content.normalized(QString::NormalizationForm_C);
}

GpxPoint ReadPoint(QXmlStreamReader& xml) {
    const QXmlStreamAttributes attributes = xml.attributes();
    const Position place{Coordinate(attributes.value("lon"), common::kFullCircle),
                         Coordinate(attributes.value("lat"), common::kMostLatitude)};
    std::optional<QString> name, comment, description;
    while (xml.readNextStartElement()) {
        const QStringView tag = xml.qualifiedName();
        auto* field = tag == u"name" ? &name : tag == u"cmt" ? &comment : tag == u"desc" ? &description : nullptr;
        if (field && !*field)
            *field = LeadingText(xml);
        else
            xml.skipCurrentElement();
    }
    return {place, name.value_or(""), comment.value_or(""), description.value_or("")};
}

GpxRoute ReadRoute(QXmlStreamReader& xml) {
    GpxRoute route;
    while (xml.readNextStartElement()) {
        if (xml.qualifiedName() == u"rtept")
            route.points.push_back(ReadPoint(xml));
        else if (xml.qualifiedName() == u"name" && route.name.isEmpty())
            route.name = LeadingText(xml);
        else
            xml.skipCurrentElement();
    }
    return route;
}

// Hands over the reader at each element's start; `take` may read on to that element's end. False unless the document is
// well-formed.
bool ReadElements(const QByteArray& document, const std::function<void(QXmlStreamReader&)>& take) {
    QXmlStreamReader xml(document);
    xml.setNamespaceProcessing(false);
    // The reader bounds each entity; the more of them there are, the less each may hold.
    constexpr qsizetype kMostFromEntities = 4'000'000;
    const qsizetype share = kMostFromEntities / (document.count(';') + 1);
    xml.setEntityExpansionLimit(static_cast<int>(std::min<qsizetype>(share, xml.entityExpansionLimit())));
    while (!xml.atEnd()) {
        xml.readNext();
        if (xml.isStartElement()) take(xml);
    }
    return !xml.hasError();
}

// Safe as a file's name.
QString MarkNameFrom(const QString& given) {
    const QString beginning = text::FitCharacters(given.trimmed(), marks::kMarkNameLength);
    const QString name = SafeFileName(beginning.trimmed());
    return name.isEmpty() ? "Waypoint" : name;
}

// Over the lines, broken at blanks. Many programs, and this one, write the same into both texts.
void TakeNotes(marks::MarkRecord& mark, const GpxPoint& point) {
    auto line = mark.Comments.begin();
    for (QString notes : {point.description, point.comment == point.description ? QString() : point.comment}) {
        for (notes = notes.simplified(); !notes.isEmpty() && line != mark.Comments.end(); ++line) {
            *line = text::FitField(notes, marks::kCommentLength);
            const qsizetype blank = notes.left(line->size() + 1).lastIndexOf(' ');
            if (*line != notes && blank > 0) line->truncate(blank);
            notes = notes.mid(line->size()).trimmed();
        }
    }
}

}  // namespace

std::optional<std::vector<GpxPoint>> ReadGpxWaypoints(const QByteArray& document) {
    std::vector<GpxPoint> points;
    const bool whole = ReadElements(document, [&](QXmlStreamReader& xml) {
        if (xml.qualifiedName() == u"wpt") points.push_back(ReadPoint(xml));
    });
    return whole ? std::optional(std::move(points)) : std::nullopt;
}

std::optional<std::vector<GpxRoute>> ReadGpxRoutes(const QByteArray& document) {
    std::vector<GpxRoute> routes;
    const bool whole = ReadElements(document, [&](QXmlStreamReader& xml) {
        if (xml.qualifiedName() == u"rte") routes.push_back(ReadRoute(xml));
    });
    std::erase_if(routes, [](const GpxRoute& route) { return route.points.empty(); });
    return whole ? std::optional(std::move(routes)) : std::nullopt;
}

RoutePointRecord RoutePointFromGpx(const GpxPoint& point) {
    return PointAt(point.place, point.name, text::FitField(point.description, kPointCommentLength).trimmed());
}

QString FreeMarkNames::NameFor(const QString& given) {
    QString name = MarkNameFrom(given);
    if (!isTaken_(name)) return name;
    QString base = text::FitCharacters(name, kNameKeptWhenNumbered);
    if (const QString unnumbered = "_00"; base.endsWith(unnumbered)) base.chop(unnumbered.size());
    int& number = lastNumbers_[base];
    do {
        const QString suffix = QString::asprintf("_%02d", ++number);
        name = text::FitCharacters(base, marks::kMarkNameLength - suffix.size()) + suffix;
    } while (isTaken_(name));
    return name;
}

marks::MarkRecord MarkFromGpx(const GpxPoint& point, FreeMarkNames& names) {
    marks::MarkRecord mark;
    mark.Lon = point.place.lon;
    mark.Lat = point.place.lat;
    mark.Name = names.NameFor(point.name);
    TakeNotes(mark, point);
    mark.Type = marks::SquareBlue;
    const QString searched = (mark.Name + point.description + point.comment).toLower();
    for (const auto& [keyword, type] : kTypeKeywords) {
        if (searched.contains(keyword)) mark.Type = type;
    }
    return mark;
}

}  // namespace zarvo::routes
