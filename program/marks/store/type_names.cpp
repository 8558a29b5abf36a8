#include "program/marks/store/type_names.h"

#include "platform/core/files.h"
#include "platform/core/records.h"

namespace zarvo::marks {
namespace {

// Norwegian and English.
constexpr const char* kBuiltInNames[][2] = {
    {"Waypoint", "General WP"},
    {"Marina", "Marina"},
    {"Ankring", "Anchorage"},
    {"Moring", "Mooring"},
    {"Drivstoff", "Fuel"},
    {"Fiskeplass", "Fishing"},
    {"Dykking", "Diving"},
    {"Kart tekst", "Annotation"},
    {"Firkant Gul", "Square Yellow"},
    {"Firkant Rød", "Square Red"},
    {"Firkant Grøn", "Square Green"},
    {"Firkant Blå", "Square Blue"},
    {"Sirkel Gul", "Circle Yello"},
    {"Sirkel Rød", "Circle Red"},
    {"Sirkel Grønn", "Circle Green"},
    {"Sirkel Blå", "Circle Blue"},
};
static_assert(std::size(kBuiltInNames) == kMarkTypeCount);

}  // namespace

QString TypeNamesFile(Language language) { return language == Language::English ? "NMrksEn.rek" : "NMrksNo.rek"; }

TypeNames ReadTypeNames(const QString& dataFolder, Language language) {
    const QByteArray bytes = files::Read(dataFolder + TypeNamesFile(language)).value_or(QByteArray());
    TypeNames names;
    for (int type = 0; type < kMarkTypeCount; ++type) {
        RecordReader in(bytes, type * kRecordSlot);
        const QString stored = in.FixedText(kTypeNameLength);
        names[type] = in.Ok() ? stored : kBuiltInNames[type][int(language)];
    }
    return names;
}

bool WriteTypeNames(const QString& dataFolder, Language language, const TypeNames& names) {
    RecordWriter out;
    for (int type = 0; type < kMarkTypeCount; ++type)
        out.PadTo(type * kRecordSlot).FixedText(names[type], kTypeNameLength);
    return files::SaveIfChanged(dataFolder + TypeNamesFile(language), out.Data());
}

}  // namespace zarvo::marks
