// The route folder: one ".rou" file a route, a plain sequence of 185-byte records (name 33,
// longitude 4, latitude 4, comment 144). A route's name is its file's name without the extension.
#pragma once

#include <QStringList>
#include <optional>

#include "program/model/routes/records.h"

namespace zarvo::routes {

inline constexpr const char* kDemoRoute = "Dadeda_Vura";
inline constexpr const char* kAisDemoRoute = "Seattle_AIStest";
inline constexpr const char* kSavedRouteName = "Saved_Route";  // what a search has put aside unsaved

// Letter case does not count, as it doesn't when a file is looked for.
bool IsSameRoute(const QString& name, const QString& other);
// The routes that come with the program, which the manager neither renames nor deletes.
bool IsProtectedRoute(const QString& name);

// The names under which the program itself keeps a route: the next of its kind replaces the file.
struct OwnName {
    const char* norwegian;
    const char* english;

    QString Now() const { return GetLanguage() == Language::Norwegian ? norwegian : english; }
};
inline constexpr OwnName kGoToName{"GoTo_rute", "GoTo_route"}, kAutopilotGoToName{"Autopilot_rute", "Autopilot_GoTo"};
bool IsOwnName(const QString& name);

// Of the file's points; what is too short for one is left alone.
inline constexpr int kPointBytes = 185;
QByteArray EncodePoints(std::span<const RoutePointRecord> points);
RoutePoints DecodePoints(const QByteArray& bytes);

// Of a file with just these points.
QString SealOf(std::span<const RoutePointRecord> points);

// A last record at 0, 0 is not a point of the route.
RoutePoints WithoutEndMarker(RoutePoints records);

class RouteStore {
public:
    explicit RouteStore(QString folder) : folder_(std::move(folder)) {}

    QString PathOf(const QString& name) const;
    bool Has(const QString& name) const;
    // In alphabetical order.
    QStringList Names() const;
    // The route that a name from a record stands for, whose field has this length. Empty when there is none, or more
    // than one.
    QString Identify(const QString& recorded, qsizetype length) const;
    // "base n" for the first free n from 1 to 501; "base 501" when all are taken.
    QString NumberedName(const QString& base) const;
    // This name, or the first free "name n" from 2.
    QString FreeName(const QString& name) const;

    // Every whole record; nothing when the file can't be read.
    std::optional<RoutePoints> Read(const QString& name) const;
    // Its end is missing, and perhaps more points than the last one.
    bool IsCutShort(const QString& name) const;
    // Whether the file of this name holds just these points.
    bool Holds(const QString& name, std::span<const RoutePointRecord> points) const;
    // The file is the old one or the new one, whatever happens meanwhile. A route without points is refused.
    [[nodiscard]] bool Write(const QString& name, std::span<const RoutePointRecord> points) const;
    // Never writes over another route.
    [[nodiscard]] bool Rename(const QString& name, const QString& newName) const;
    // True when the file is gone afterwards.
    [[nodiscard]] bool Remove(const QString& name) const;

    // Replaces each ".rut" file by a ".rou" file; one that can't be converted stays.
    void ConvertOldFiles() const;

private:
    QString folder_;
};

}  // namespace zarvo::routes
