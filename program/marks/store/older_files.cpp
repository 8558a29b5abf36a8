#include "program/marks/store/older_files.h"

#include <algorithm>

#include "platform/core/files.h"
#include "platform/core/log.h"
#include "platform/core/paths.h"
#include "platform/core/records.h"
#include "platform/core/text.h"
#include "program/model/common/free_names.h"
#include "program/model/common/text_checks.h"

namespace zarvo::marks {
namespace {

constexpr int kMostRecords = 4000;  // in one conversion
constexpr int kOldTypeCount = 8;    // they become the squares and circles

constexpr char kLegacyFile[] = "Marks.rek";
constexpr int kLegacyRecordSize = 96;
constexpr int kLegacyNotesLength = 80;

constexpr char kDatabaseFile[] = "Mark.rek";
constexpr int kDatabaseRecordSize = 177;
constexpr int kNotesLength = 120;
constexpr int kNotesLineLength = kNotesLength / kCommentCount;
constexpr char kNameCharacters[] = "1234567890abcdefghijklmnopqrstuvwxyzæøåäöABCDEFGHIJKLMNOPQRSTUVWXYZÆØÅÄÖ .-_()&";

void KeepOnly(const QString& file, const QByteArray& rest) {
    if (!(rest.isEmpty() ? files::Remove(file) : files::Save(file, rest))) Log("Converted marks are still in " + file);
}

MarkRecord ReadDatabaseRecord(const QByteArray& record) {
    RecordReader in(record);
    MarkRecord mark;
    mark.Lon = in.Int32();
    mark.Lat = in.Int32();
    mark.AlarmRadius = in.Single();
    mark.RadiusUnit = in.Int32();
    mark.Name = in.FixedText(kMarkNameLength).trimmed();
    const QString notes = text::Decode(in.Bytes(kNotesLength)).replace(QChar(0), ' ');
    if (notes.trimmed() != "Notes" && notes.trimmed() != "Notater") {
        for (int line = 0; line < kCommentCount; ++line) {
            mark.Comments[line] = notes.mid(line * kNotesLineLength, kNotesLineLength);
        }
    }
    mark.Type = SquareYellow + std::clamp(in.Int32(), 0, kOldTypeCount - 1);
    mark.ShowName = true;
    return mark;
}

}  // namespace

void ImportLegacyMarks(const QString& dataFolder) {
    if (files::Exists(dataFolder + kDatabaseFile)) return;
    const auto legacy = files::Read(dataFolder + kLegacyFile);
    if (!legacy) return;

    RecordWriter out;
    QByteArray rest;
    for (qsizetype offset = 0; offset + kLegacyRecordSize <= legacy->size(); offset += kRecordSlot) {
        RecordReader in(*legacy, offset);
        const Position place{in.Int32(), in.Int32()};
        if (place.lat == 0) break;
        if (offset == kMostRecords * kRecordSlot) {
            rest = legacy->mid(offset);
            break;
        }
        out.Int32(place.lon).Int32(place.lat).Bytes(in.Bytes(sizeof(float))).Int32(Meters);
        out.FixedText("No name", kMarkNameLength);
        out.FixedText(text::Decode(in.Bytes(kLegacyNotesLength)), kNotesLength);
        out.Int32(std::min(in.Int32(), kOldTypeCount - 1)).Int32(0);
    }
    if (files::Save(dataFolder + kDatabaseFile, out.Data())) KeepOnly(dataFolder + kLegacyFile, rest);
}

void LoadMarks(const QString& dataFolder, const MarkFolder& markFolder) {
    const auto database = files::Read(dataFolder + kDatabaseFile);
    if (!database) return;

    common::FreeNames names(kMarkNameLength);
    for (const QString& file : markFolder.Files()) names.Block(paths::StemOf(file));
    int replacedNames = 0;
    QByteArray rest;
    for (qsizetype index = 0; index < database->size() / kDatabaseRecordSize; ++index) {
        const QByteArray record = database->mid(index * kDatabaseRecordSize, kDatabaseRecordSize);
        if (index >= kMostRecords) {
            rest += record;
            continue;
        }
        MarkRecord mark = ReadDatabaseRecord(record);
        if (mark.Place() == Position{} || mark.Name.isEmpty()) continue;
        if (!common::CheckIfValid(kNameCharacters, mark.Name))
            mark.Name = "Waypoint " + QString::number(++replacedNames);
        mark.Name = names.Take(mark.Name);
        if (!markFolder.Save(mark)) rest += record;
    }
    KeepOnly(dataFolder + kDatabaseFile, rest);
}

}  // namespace zarvo::marks
