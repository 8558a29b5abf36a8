#include "platform/core/records.h"

#include <QTimeZone>

#include "platform/core/text.h"

namespace zarvo {
namespace {

constexpr qint64 kDayZero = 2'415'019;  // Julian day of 30 December 1899
constexpr double kFirstDay = -657'434, kEndOfDays = 2'958'466;
constexpr qint64 kMillisecondsPerDay = 86'400'000;

enum VariantType : std::int16_t { kEmpty = 0, kInt16 = 2, kInt32 = 3, kSingle = 4, kDouble = 5, kDate = 7, kText = 8 };

}  // namespace

double ToDayNumber(const QDateTime& time) {
    if (!time.isValid()) return 0;
    return double(time.date().toJulianDay() - kDayZero) +
           double(time.time().msecsSinceStartOfDay()) / kMillisecondsPerDay;
}

QDateTime FromDayNumber(double days) {
    if (!(days >= kFirstDay && days < kEndOfDays)) return {};
    const qint64 milliseconds = std::llround((days - kFirstDay) * kMillisecondsPerDay);
    return {QDate::fromJulianDay(kDayZero + qint64(kFirstDay) + milliseconds / kMillisecondsPerDay),
            QTime::fromMSecsSinceStartOfDay(int(milliseconds % kMillisecondsPerDay)), QTimeZone::utc()};
}

void RecordReader::Seek(qsizetype offset) {
    if (offset < 0 || offset > bytes_.size()) {
        ok_ = false;
        offset = bytes_.size();
    }
    offset_ = offset;
}

QByteArrayView RecordReader::Bytes(qsizetype count) {
    const bool whole = count >= 0 && count <= Remaining();
    const QByteArrayView field(bytes_.constData() + offset_, whole ? count : 0);
    Seek(whole ? offset_ + count : -1);
    return field;
}

QDateTime RecordReader::VariantDate() {
    switch (Int16()) {
        case kDate:
        case kDouble: return Date();
        case kInt16: Skip(2); break;
        case kInt32:
        case kSingle: Skip(4); break;
        case kText: Text(); break;
        default: break;
    }
    return {};
}

QString RecordReader::FixedText(qsizetype length) {
    QByteArrayView field = Bytes(length);
    while (field.endsWith(' ') || field.endsWith('\0')) field.chop(1);
    return text::DecodeField(field);
}

QString RecordReader::Text() { return text::DecodeField(Bytes(Value<std::uint16_t>())); }

RecordWriter& RecordWriter::VariantDate(const QDateTime& time) {
    return time.isValid() ? Int16(kDate).Date(time) : Int16(kEmpty);
}

RecordWriter& RecordWriter::FixedText(const QString& text, qsizetype length) {
    return Bytes(text::EncodeField(text::FitField(text, length)).leftJustified(length, ' '));
}

RecordWriter& RecordWriter::Text(const QString& text, qsizetype most) {
    const QByteArray bytes = text::EncodeField(text::FitField(text, most));
    return Value(std::uint16_t(bytes.size())).Bytes(bytes);
}

RecordWriter& RecordWriter::Bytes(QByteArrayView bytes) {
    bytes_.append(bytes);
    return *this;
}

RecordWriter& RecordWriter::PadTo(qsizetype offset) {
    if (offset > bytes_.size()) bytes_.append(offset - bytes_.size(), '\0');
    return *this;
}

}  // namespace zarvo
