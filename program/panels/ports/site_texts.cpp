#include "program/panels/ports/site_texts.h"

#include <QStringList>
#include <algorithm>

#include "platform/core/text.h"

namespace zarvo::panels {
namespace {

constexpr const char* kLineEnd = "\r\n";

double ParseCoordinate(const QString& field, int degreeDigits, QChar negativeLetter) {
    const QString minutes = field.mid(degreeDigits + 2, 2) + field.mid(degreeDigits + 5, 4);
    const double degrees = text::LeadingNumber(field.left(degreeDigits)) + text::LeadingNumber(minutes) / 60;
    return field.mid(degreeDigits + 9, 1).toUpper() == negativeLetter ? -degrees : degrees;
}

bool TellsNothing(const QString& line) {
    constexpr const char* kFilterTexts[] = {
        "Unknown",      "UNKNOWN",           "Not Set",   "local ID of",
        "Signal group", "only in Norwegian", "No system", "Not based on a system of fixed marks",
        "Excellent",    "Data not available"};
    return std::any_of(std::begin(kFilterTexts), std::end(kFilterTexts),
                       [&line](const char* text) { return line.contains(text); });
}

QString PhotoNameIn(const QString& text) {
    const QString label = "file name :";
    const auto at = text.indexOf(label);
    if (at < 0 || !text.contains("Panoramic Photo")) return {};
    QString name;
    for (const QChar c : text.mid(at + label.size(), 10)) {
        if (c >= '0' && c <= '9') name += c;
    }
    return name;
}

}  // namespace

Position ParseSitePosition(const QString& latitude, const QString& longitude) {
    return chart::ToPosition({ParseCoordinate(longitude, 3, 'W'), ParseCoordinate(latitude, 2, 'S')});
}

QString TrimControlChars(const QString& text) {
    qsizetype first = 0;
    qsizetype end = text.size();
    while (first < end && text[first] <= ' ') ++first;
    while (first < end && text[end - 1] <= ' ') --end;
    return text.mid(first, end - first);
}

QString PortContactText(const std::vector<chart::PortDetail>& details) {
    QString text;
    for (const auto& detail : details) {
        text += detail.name.trimmed() + " - " + detail.value.trimmed() + kLineEnd;
    }
    return text;
}

QString ServiceContactText(const std::vector<chart::ServiceContact>& contacts) {
    QString text;
    for (const auto& contact : contacts) {
        text += contact.name.trimmed() + kLineEnd + "Address : " + kLineEnd;
        for (const int line : {0, 1, 3, 2}) text += "\t" + contact.address[line].trimmed() + kLineEnd;
        text += "Tel : " + contact.telephone.trimmed() + kLineEnd + kLineEnd;
    }
    return text;
}

ObjectInformation FilterObjectText(const QString& engineText) {
    QStringList lines = engineText.split(kLineEnd);
    lines.removeLast();  // what follows the last line end
    lines.removeIf(TellsNothing);

    QStringList values;
    for (const QString& line : lines) {
        const auto colon = line.indexOf(": ");
        const QString value = colon < 0 ? line : line.mid(colon + 2);
        if (values.isEmpty() || values.last() != value) values << value;
    }
    while (!values.isEmpty() && values.last().isEmpty()) values.removeLast();
    return {values.join(kLineEnd), PhotoNameIn(lines.join(kLineEnd))};
}

}  // namespace zarvo::panels
