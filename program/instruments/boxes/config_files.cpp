#include "program/instruments/boxes/config_files.h"

#include "platform/core/files.h"
#include "platform/core/records.h"

namespace zarvo::instruments {
namespace {

constexpr qsizetype kLengthField = 2, kNumberField = 4;
constexpr const char *kTypesFile = "Insdata", *kRowsFile = "InsRekkeTall", *kColoursFile = "InsRekkeFarge";
constexpr const char* kNameFiles[] = {"Rammesett0", "Rammesett1"};

// Cuts each text to the room that the record has left.
class Record {
public:
    Record(int numbers, int texts) : room_(kRecordSlot - numbers * kNumberField - texts * kLengthField) {}

    Record& Number(std::int32_t value) {
        writer_.Int32(value);
        return *this;
    }
    Record& Text(const QString& text) {
        const qsizetype before = writer_.Data().size();
        writer_.Text(text, room_);
        room_ -= writer_.Data().size() - before - kLengthField;
        return *this;
    }
    QByteArray Bytes() { return writer_.PadTo(kRecordSlot).Data(); }

private:
    RecordWriter writer_;
    qsizetype room_;
};

void Decode(RecordReader& in, DataBoxTypeRecord& type) {
    type = {in.Int32(), in.Text(), in.Int32(), in.Text(), in.Text(), in.Text()};
}
QByteArray Encode(const DataBoxTypeRecord& type) {
    constexpr int kNumbers = 2, kTexts = 4;
    return Record(kNumbers, kTexts)
        .Number(type.reserved1)
        .Text(type.title)
        .Number(type.reserved2)
        .Text(type.value)
        .Text(type.unit)
        .Text(type.reserved3)
        .Bytes();
}

void Decode(RecordReader& in, DataBoxRowRecord& row) {
    row.reserved = in.Int32();
    for (Quantity& type : row.types) {
        const int number = in.Int32();
        type = number >= 0 && number < kQuantities ? Quantity(number) : kNoQuantity;
    }
}
QByteArray Encode(const DataBoxRowRecord& row) {
    Record record(1 + kDataBoxes, 0);
    record.Number(row.reserved);
    for (const Quantity type : row.types) record.Number(type);
    return record.Bytes();
}

void Decode(RecordReader& in, DataBoxColourRecord& colours) {
    for (QString& colour : colours) colour = in.Text();
}
QByteArray Encode(const DataBoxColourRecord& colours) {
    Record record(0, kDataBoxes);
    for (const QString& colour : colours) record.Text(colour);
    return record.Bytes();
}

void Decode(RecordReader& in, QString& name) { name = in.Text(); }
QByteArray Encode(const QString& name) { return Record(0, 1).Text(name).Bytes(); }

// Record k of a file is entry k, for k from 1 to `last`.
template <class Entries>
void Read(const QString& file, Entries& entries, int last) {
    const QByteArray bytes = files::Read(file, 0, last * kRecordSlot).value_or(QByteArray());
    for (int k = 1; k <= last; ++k) {
        RecordReader in(bytes.mid((k - 1) * kRecordSlot, kRecordSlot));
        typename Entries::value_type entry;
        Decode(in, entry);
        if (in.Ok()) entries[k] = entry;
    }
}

using SaveFunction = bool(const QString& name, const QByteArray& bytes);

template <class Entries>
bool Write(const QString& file, const Entries& entries, int last, SaveFunction& save) {
    QByteArray bytes;
    for (int k = 1; k <= last; ++k) bytes += Encode(entries[k]);
    return save(file, bytes + files::Read(file, bytes.size()).value_or(QByteArray()));
}

}  // namespace

void ReadDataBoxFiles(const QString& folder, DataBoxConfig& config) {
    Read(folder + kTypesFile, config.dataBoxTypes, kUtcTime);
    Read(folder + kRowsFile, config.dataBoxRows, kDataBoxSets);
    Read(folder + kColoursFile, config.dataBoxColours, kDataBoxSets);
    for (const int language : {0, 1})
        Read(folder + kNameFiles[language], config.dataBoxSetNames[language], kDataBoxSets);
}

QStringList WriteDataBoxFiles(const QString& folder, const DataBoxConfig& config) {
    QStringList failed;
    const auto write = [&](const char* name, const auto& records, int count,
                           SaveFunction& save = files::SaveIfChanged) {
        if (!Write(folder + name, records, count, save)) failed << name;
    };
    write(kRowsFile, config.dataBoxRows, kDataBoxSets);
    write(kTypesFile, config.dataBoxTypes, kUtcTime, files::SaveUnflushed);  // what the boxes show: always new
    write(kColoursFile, config.dataBoxColours, kDataBoxSets);
    write(kNameFiles[0], config.dataBoxSetNames[0], kDataBoxSets);
    write(kNameFiles[1], config.dataBoxSetNames[1], kDataBoxSets);
    return failed;
}

}  // namespace zarvo::instruments
