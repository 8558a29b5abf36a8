// The engine's texts about ports and chart objects, made fit to show.
#pragma once

#include <QString>
#include <vector>

#include "program/model/chart/engine_types.h"

namespace zarvo::panels {

inline constexpr char kSiteMessageTitle[] = "Demo Information";

// From texts such as "59° 54'.500N" and "010° 44'.250E".
Position ParseSitePosition(const QString& latitude, const QString& longitude);

// Drops blanks and control characters at both ends.
QString TrimControlChars(const QString& text);
QString PortContactText(const std::vector<chart::PortDetail>& details);
QString ServiceContactText(const std::vector<chart::ServiceContact>& contacts);

struct ObjectInformation {
    QString text;       // the values alone, without the lines that tell nothing
    QString photoName;  // empty unless the object is a panoramic photo
};

ObjectInformation FilterObjectText(const QString& engineText);

}  // namespace zarvo::panels
