// Packed little-endian records, field by field, with texts in any alphabet. Files are read and saved by files.h.
#pragma once

#include <QByteArray>
#include <QDateTime>
#include <QString>
#include <QtEndian>
#include <cstdint>

namespace zarvo {

/// Most files give each record a slot of this many bytes.
inline constexpr int kRecordSlot = 128;
/// What it holds of a text with its length in front.
inline constexpr int kSlotText = kRecordSlot - 2;

/// Dates in records count days since 30 December 1899; the fraction is the time of day, without a zone.
double ToDayNumber(const QDateTime& time);
/// Invalid for a number outside the years 100 to 9999.
QDateTime FromDayNumber(double days);

/// Reads fields in order. Past the end it gives zeros and empty texts, and `Ok` turns false.
class RecordReader {
public:
    explicit RecordReader(QByteArray bytes, qsizetype offset = 0) : bytes_(std::move(bytes)) { Seek(offset); }

    bool Ok() const { return ok_; }
    qsizetype Offset() const { return offset_; }
    qsizetype Remaining() const { return bytes_.size() - offset_; }
    void Seek(qsizetype offset);
    void Skip(qsizetype count) { Seek(offset_ + count); }

    std::uint8_t Byte() { return Value<std::uint8_t>(); }
    std::int16_t Int16() { return Value<std::int16_t>(); }
    std::int32_t Int32() { return Value<std::int32_t>(); }
    float Single() { return Value<float>(); }
    double Double() { return Value<double>(); }
    /// Two bytes; anything but 0 is true.
    bool Flag() { return Int16() != 0; }
    QDateTime Date() { return FromDayNumber(Double()); }
    /// A 2-byte type code and its value; invalid unless it holds a date.
    QDateTime VariantDate();
    /// `length` bytes, without the blanks and zeros that pad them.
    QString FixedText(qsizetype length);
    /// A 2-byte length, then the bytes.
    QString Text();
    QByteArrayView Bytes(qsizetype count);

    template <class T>
    T Value() {
        const QByteArrayView field = Bytes(sizeof(T));
        return field.isEmpty() ? T{} : qFromLittleEndian<T>(field.data());
    }

private:
    QByteArray bytes_;
    qsizetype offset_ = 0;
    bool ok_ = true;
};

class RecordWriter {
public:
    static constexpr qsizetype kLongestText = 0xFFFF;

    const QByteArray& Data() const { return bytes_; }

    RecordWriter& Byte(std::uint8_t value) { return Value(value); }
    RecordWriter& Int16(std::int16_t value) { return Value(value); }
    RecordWriter& Int32(std::int32_t value) { return Value(value); }
    RecordWriter& Single(float value) { return Value(value); }
    RecordWriter& Double(double value) { return Value(value); }
    /// Two bytes: -1 or 0.
    RecordWriter& Flag(bool value) { return Int16(value ? -1 : 0); }
    RecordWriter& Date(const QDateTime& time) { return Double(ToDayNumber(time)); }
    /// An invalid date is written as the empty variant.
    RecordWriter& VariantDate(const QDateTime& time);
    /// Cut or padded with blanks to `length` bytes.
    RecordWriter& FixedText(const QString& text, qsizetype length);
    /// A 2-byte length, then the bytes, of which there may be `most`.
    RecordWriter& Text(const QString& text, qsizetype most = kLongestText);
    RecordWriter& Bytes(QByteArrayView bytes);
    /// Zeros up to the offset, as between the slots of a random-access file.
    RecordWriter& PadTo(qsizetype offset);

    template <class T>
    RecordWriter& Value(T value) {
        char field[sizeof(T)];
        qToLittleEndian(value, field);
        return Bytes({field, sizeof(T)});
    }

private:
    QByteArray bytes_;
};

}  // namespace zarvo
