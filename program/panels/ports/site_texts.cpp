#include "program/panels/ports/site_texts.h"

#include <QRegularExpression>
#include <QStringList>
#include <algorithm>

#include "platform/core/text.h"
#include "program/model/common/units.h"

namespace zarvo::panels {
namespace {

constexpr const char* kLineEnd = "\r\n";
constexpr int kLatitudeDigits = 2, kLongitudeDigits = 3;
constexpr int kPhotoNameLength = 10;
constexpr int kAddressLineOrder[] = {0, 1, 3, 2};

double ParseCoordinate(const QString& field, int degreeDigits, QChar negativeLetter) {
    // Counted from the end of the degrees, in "° 54'.500N".
    constexpr int kMinutesAt = 2, kFractionAt = 5, kLetterAt = 9;
    const QString rest = field.mid(degreeDigits);
    const QString minutes = rest.mid(kMinutesAt, 2) + rest.mid(kFractionAt, kLetterAt - kFractionAt);
    const double degrees =
        text::LeadingNumber(field.left(degreeDigits)) + text::LeadingNumber(minutes) / common::kMinutesPerDegree;
    return rest.mid(kLetterAt, 1).toUpper() == negativeLetter ? -degrees : degrees;
}

bool TellsNothing(const QString& line) {
    constexpr const char* kFilterTexts[] = {"Unknown",
                                            "UNKNOWN",
                                            "Not Set",
                                            "local ID of",
                                            "only in Norwegian",
                                            "No system",
                                            "Not based on a system of fixed marks",
                                            "Excellent",
                                            "Data not available"};
    return std::any_of(std::begin(kFilterTexts), std::end(kFilterTexts),
                       [&line](const char* text) { return line.contains(text); });
}

// A height, a width and a depth look alike without their names.
bool HasLength(const QString& line) {
    static const QRegularExpression kLength(R"(\d *(Millimeters|Meters|Feets|Fathoms|Nautical Miles)$)");
    return line.contains(kLength);
}

QString PhotoNameIn(const QString& text) {
    const QString label = "file name :";
    const auto at = text.indexOf(label);
    if (at < 0 || !text.contains("Panoramic Photo")) return {};
    QString name;
    for (const QChar c : text.mid(at + label.size(), kPhotoNameLength)) {
        if (c >= '0' && c <= '9') name += c;
    }
    return name;
}

}  // namespace

Position ParseSitePosition(const QString& latitude, const QString& longitude) {
    return chart::ToPosition(
        {ParseCoordinate(longitude, kLongitudeDigits, 'W'), ParseCoordinate(latitude, kLatitudeDigits, 'S')});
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
        for (const int line : kAddressLineOrder) text += "\t" + contact.address[line].trimmed() + kLineEnd;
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
        const QString value = colon < 0 || HasLength(line) ? line : line.mid(colon + 2);
        if (values.isEmpty() || values.last() != value) values << value;
    }
    while (!values.isEmpty() && values.last().isEmpty()) values.removeLast();
    return {values.join(kLineEnd), PhotoNameIn(lines.join(kLineEnd))};
}

}  // namespace zarvo::panels
