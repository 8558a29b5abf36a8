#include "program/marks/store/type_names.h"

#include "platform/core/files.h"
#include "platform/core/records.h"

namespace zarvo::marks {
namespace {

constexpr const char* kBuiltInNames[] = {
    QT_TR_NOOP("General WP"),    QT_TR_NOOP("Marina"),     QT_TR_NOOP("Anchorage"),    QT_TR_NOOP("Mooring"),
    QT_TR_NOOP("Fuel"),          QT_TR_NOOP("Fishing"),    QT_TR_NOOP("Diving"),       QT_TR_NOOP("Annotation"),
    QT_TR_NOOP("Square Yellow"), QT_TR_NOOP("Square Red"), QT_TR_NOOP("Square Green"), QT_TR_NOOP("Square Blue"),
    QT_TR_NOOP("Circle Yello"),  QT_TR_NOOP("Circle Red"), QT_TR_NOOP("Circle Green"), QT_TR_NOOP("Circle Blue"),
};
static_assert(std::size(kBuiltInNames) == kMarkTypeCount);

}  // namespace

QString TypeNamesFile() { return GetLanguage() == Language::English ? "NMrksEn.rek" : "NMrksNo.rek"; }

TypeNames ReadTypeNames(const QString& dataFolder) {
    const QByteArray bytes = files::Read(dataFolder + TypeNamesFile()).value_or(QByteArray());
    TypeNames names;
    for (int type = 0; type < kMarkTypeCount; ++type) {
        RecordReader in(bytes, type * kRecordSlot);
        const QString stored = in.FixedText(kTypeNameLength);
        names[type] = in.Ok() ? stored : tr(kBuiltInNames[type]);
    }
    return names;
}

bool WriteTypeNames(const QString& dataFolder, const TypeNames& names) {
    RecordWriter out;
    for (int type = 0; type < kMarkTypeCount; ++type)
        out.PadTo(type * kRecordSlot).FixedText(names[type], kTypeNameLength);
    return files::SaveIfChanged(dataFolder + TypeNamesFile(), out.Data());
}

}  // namespace zarvo::marks
