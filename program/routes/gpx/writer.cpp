#include "program/routes/gpx/writer.h"

#include <QStringList>
#include <QXmlStreamReader>

#include "program/routes/gpx/file_name.h"

namespace zarvo::routes {
namespace {

constexpr const char* kHeader =
    "<?xml version=\"1.0\" encoding=\"iso-8859-1\"?>\r\n"
    "<gpx version=\"1.0\"\r\n"
    " creator=\"Zarvo 1.0 - https://zarvo.example\"\r\n"
    " xmlns:xsi=\"http://www.w3.org/2001/XMLSchema-instance\"\r\n"
    " xmlns=\"http://www.topografix.com/GPX/1/0\"\r\n"
    " xsi:schemaLocation=\"http://www.topografix.com/GPX/1/0 "
    "http://www.topografix.com/GPX/1/0/gpx.xsd\">\r\n";
constexpr int kMicroDecimals = 6;
constexpr char32_t kLastLatin1 = 0xFF;

bool IsXmlCharacter(char32_t c) {
    const QChar::Category category = QChar::category(c);
    return category != QChar::Other_Control && category != QChar::Other_Surrogate && !QChar::isNonCharacter(c);
}

QString Escaped(const QString& plain) {
    QString escaped;
    for (const char32_t c : plain.toUcs4()) {
        if (c == U'&')
            escaped += "&amp;";
        else if (c == U'<')
            escaped += "&lt;";
        else if (c == U'>')
            escaped += "&gt;";
        else if (!IsXmlCharacter(c))
            escaped += u' ';
        else if (c > kLastLatin1)
            escaped += QString("&#%1;").arg(uint(c));
        else
            escaped += QChar(c);
    }
    return escaped;
}

QString Element(const QString& tag, const QString& content) {
    return '<' + tag + '>' + Escaped(content) + "</" + tag + '>';
}

// Decimal degrees without trailing zeros.
QString Degrees(Micro value) {
    QString number = QString::number(ToDegrees(value), 'f', kMicroDecimals);
    while (number.endsWith('0')) number.chop(1);
    if (number.endsWith('.')) number.chop(1);
    return number;
}

QString PointLine(const QString& tag, Position place, const QString& children) {
    return '<' + tag + " lat=\"" + Degrees(place.lat) + "\" lon=\"" + Degrees(place.lon) + "\">" + children + "</" +
           tag + '>';
}

QByteArray Document(QStringList body) {
    body << "</gpx>" << QString();
    return kHeader + body.join("\r\n").toLatin1();
}

// A route point's field goes out at its full width.
QString FieldOr(const QString& field, int width, const QString& whenBlank) {
    return field.trimmed().isEmpty() ? whenBlank : field.leftJustified(width);
}

}  // namespace

QByteArray RouteAsGpx(const QString& name, std::span<const RoutePointRecord> points) {
    QStringList body{"<rte>" + Element("name", name)};
    int number = 0;
    for (const RoutePointRecord& point : points) {
        const QString unnamed = "RP_" + QString::number(++number);
        body << PointLine("rtept", point.Place(),
                          Element("name", FieldOr(point.Name, kPointNameLength, unnamed)) +
                              Element("desc", FieldOr(point.Comment, kPointCommentLength, {})));
    }
    return Document(body << "</rte>");
}

QByteArray MarksAsGpx(std::span<const marks::MarkRecord> marks) {
    QStringList body;
    for (const marks::MarkRecord& mark : marks) {
        const QString notes = NotesOf(mark);
        body << PointLine("wpt", mark.Place(),
                          Element("name", mark.Name.trimmed()) + Element("cmt", notes) + Element("desc", notes) +
                              Element("sym", "q"));
    }
    return Document(body);
}

bool IsOwnGpx(const QByteArray& document) {
    QXmlStreamReader xml(document);
    return xml.readNextStartElement() && xml.attributes().value("creator").startsWith(u"Zarvo ");
}

QString NotesOf(const marks::MarkRecord& mark) {
    QStringList lines;
    for (const QString& line : mark.Comments) lines << line.trimmed();
    return lines.join(' ').trimmed();
}

QString GpxFileStemOf(const marks::MarkRecord& mark) { return SafeFileName(mark.Name.trimmed().replace('&', "&amp;")); }

}  // namespace zarvo::routes
