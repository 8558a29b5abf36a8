#include "program/routes/files/route_store.h"

#include <algorithm>
#include <array>

#include "platform/core/files.h"
#include "platform/core/paths.h"
#include "platform/core/records.h"
#include "program/model/common/name_order.h"
#include "program/model/common/recorded_names.h"
#include "program/model/common/seal.h"

namespace zarvo::routes {
namespace {

constexpr int kLastNumberedName = 501;
constexpr OwnName kAutoRouteName{"AutoRoute", "AutoRoute"};  // of earlier versions
constexpr int kPositionBytes = 8;

struct Layout {
    int commentLength;
    int slotBytes;
};
constexpr Layout kRouteLayout{kPointCommentLength, kPointBytes};
constexpr Layout kOldRouteLayout{80, 128};
constexpr const char* kOldUnnamedPoint = "- - - - - - - - - - - - - - - - -";

RoutePoints Decode(const QByteArray& bytes, Layout layout) {
    const int recordBytes = kPointNameLength + kPositionBytes + layout.commentLength;
    RoutePoints points;
    for (qsizetype offset = 0; offset + recordBytes <= bytes.size(); offset += layout.slotBytes) {
        RecordReader record(bytes, offset);
        RoutePointRecord& point = points.emplace_back();
        point.Name = record.FixedText(kPointNameLength);
        point.Lon = record.Int32();
        point.Lat = record.Int32();
        point.Comment = record.FixedText(layout.commentLength);
    }
    return points;
}

bool HasNoPosition(const RoutePointRecord& point) { return point.Place() == Position{}; }

}  // namespace

QByteArray EncodePoints(std::span<const RoutePointRecord> points) {
    RecordWriter records;
    for (const RoutePointRecord& point : points) {
        records.FixedText(point.Name, kPointNameLength).Int32(point.Lon).Int32(point.Lat);
        records.FixedText(point.Comment, kPointCommentLength);
    }
    return records.Data();
}

RoutePoints DecodePoints(const QByteArray& bytes) { return Decode(bytes, kRouteLayout); }

QString SealOf(std::span<const RoutePointRecord> points) { return common::SealOf(EncodePoints(points)); }

bool IsSameRoute(const QString& name, const QString& other) { return name.compare(other, Qt::CaseInsensitive) == 0; }

bool IsProtectedRoute(const QString& name) { return IsSameRoute(name, kDemoRoute) || IsSameRoute(name, kAisDemoRoute); }

bool IsOwnName(const QString& name) {
    return std::ranges::any_of(std::array{kGoToName, kAutopilotGoToName, kAutoRouteName}, [&name](const OwnName& own) {
        return IsSameRoute(name, own.norwegian) || IsSameRoute(name, own.english);
    });
}

RoutePoints WithoutEndMarker(RoutePoints records) {
    if (!records.empty() && HasNoPosition(records.back())) records.pop_back();
    return records;
}

QString RouteStore::PathOf(const QString& name) const { return folder_ + name + ".rou"; }

bool RouteStore::Has(const QString& name) const { return paths::IsPlainName(name) && files::Exists(PathOf(name)); }

QStringList RouteStore::Names() const {
    QStringList names;
    for (const QString& file : files::ListWithHidden(folder_, "*.rou")) {
        if (const QString name = paths::StemOf(file); !name.isEmpty()) names << name;
    }
    return common::InNumberOrder(std::move(names));
}

QString RouteStore::Identify(const QString& recorded, qsizetype length) const {
    if (Has(recorded)) return recorded;
    return common::RecordedNames(Names(), length).Identify(recorded);
}

QString RouteStore::NumberedName(const QString& base) const {
    for (int number = 1;; ++number) {
        QString name = base + ' ' + QString::number(number);
        if (number == kLastNumberedName || !Has(name)) return name;
    }
}

QString RouteStore::FreeName(const QString& name) const {
    QString found = name;
    for (int number = 2; Has(found); ++number) found = name + ' ' + QString::number(number);
    return found;
}

std::optional<RoutePoints> RouteStore::Read(const QString& name) const {
    const auto bytes = paths::IsPlainName(name) ? files::Read(PathOf(name)) : std::nullopt;
    if (!bytes) return std::nullopt;
    return DecodePoints(*bytes);
}

bool RouteStore::IsCutShort(const QString& name) const {
    return Has(name) && files::Size(PathOf(name)) % kPointBytes != 0;
}

bool RouteStore::Holds(const QString& name, std::span<const RoutePointRecord> points) const {
    const auto stored = Read(name);
    return stored && WithoutEndMarker(*stored) == DecodePoints(EncodePoints(points));  // as a file has it
}

bool RouteStore::Write(const QString& name, std::span<const RoutePointRecord> points) const {
    return !points.empty() && paths::IsPlainName(name) && files::MakeFolder(folder_) &&
           files::SaveIfChanged(PathOf(name), EncodePoints(points));
}

bool RouteStore::Rename(const QString& name, const QString& newName) const {
    return Has(name) && paths::IsPlainName(newName) && !Has(newName) && files::Rename(PathOf(name), PathOf(newName));
}

bool RouteStore::Remove(const QString& name) const { return paths::IsPlainName(name) && files::Remove(PathOf(name)); }

void RouteStore::ConvertOldFiles() const {
    for (const QString& file : files::List(folder_, "*.rut")) {
        const auto bytes = files::Read(folder_ + file);
        if (!bytes) continue;
        RoutePoints points = Decode(*bytes, kOldRouteLayout);
        std::erase_if(points, HasNoPosition);
        for (RoutePointRecord& point : points) {
            if (point.Name == kOldUnnamedPoint) point.Name.clear();
        }
        if (Write(FreeName(paths::StemOf(file)), points)) files::Remove(folder_ + file);
    }
}

}  // namespace zarvo::routes
