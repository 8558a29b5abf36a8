#include "engine/content/directory/file/details.h"

#include <array>

#include "engine/content/directory/file/item_data.h"

namespace zarvo::engine::directory {
namespace {

using namespace detail;

constexpr std::size_t kMaxTextLength = 127;
constexpr int kListBit = 0x80;
constexpr int kScaleBits = 0x60, kScaleShift = 5;  // tenths, hundredths or thousandths

struct Field {
    int type = 0;
    int form = 0;  // without the list and scale bits
    bool isList = false;
    int decimals = 0;
    int nameText = 0;
    std::vector<int> choiceTexts;

    bool IsInlineText() const { return type == kText && form != kU16; }
    int Width() const { return form == kPlain ? 1 : form == kU32 || form == kI32 ? 4 : 2; }
    bool IsValid() const {
        switch (type) {
            case kChoice: return form == kPlain;
            case kText: return !isList && (form == kPlain || form == kU16 || form == kLongText);
            case kNumber: return form >= kU16 && form <= kI32;
            case kCode: return form == kU16 || form == kU32;
            default: return false;
        }
    }
};

Field ReadField(SectionReader& schema) {
    Field field;
    field.type = schema.Byte();
    const int form = schema.Byte();
    const int scale = field.type == kNumber ? form & kScaleBits : 0;
    field.isList = (form & kListBit) != 0;
    field.decimals = scale >> kScaleShift;
    field.form = form & ~kListBit & ~scale;
    field.nameText = schema.U16();
    const int choiceCount = schema.Byte();
    for (int i = 0; field.type == kChoice && i < choiceCount; ++i) field.choiceTexts.push_back(schema.U16());
    Require(field.IsValid(), Fault::BadDetailForm);
    return field;
}

/// Nothing for the two largest values, which mean "unknown" and "not applicable".
std::optional<std::int64_t> ReadNumber(SectionReader& data, int form) {
    const auto known = [](std::int64_t value, std::int64_t largest) {
        return value < largest - 1 ? std::optional(value) : std::nullopt;
    };
    switch (form) {
        case kU16: return known(data.U16(), UINT16_MAX);
        case kU32: return known(data.U32(), UINT32_MAX);
        case kI16: return known(data.I16(), INT16_MAX);
        default: return known(data.I32(), INT32_MAX);
    }
}

std::optional<DetailValue> DecodeDetailValue(const DirectoryTable& table, const Field& field, SectionReader& data) {
    if (field.IsInlineText()) return data.Bytes(data.Byte());
    if (field.type == kChoice) {
        const std::size_t choice = data.Byte();
        Require(choice >= 1 && choice <= field.choiceTexts.size(), Fault::OutsideSection);
        return table.GetLanguageText(field.choiceTexts[choice - 1], kMaxTextLength);
    }
    const std::optional<std::int64_t> number = ReadNumber(data, field.form);
    if (!number) return std::nullopt;
    if (field.type == kText) return table.GetLanguageText(static_cast<int>(*number), kMaxTextLength);
    if (field.type == kCode) return DetailCode{static_cast<std::uint32_t>(*number)};
    if (field.decimals == 0) return *number;
    constexpr std::array kDivisors = {1.0f, 10.0f, 100.0f, 1000.0f};
    return static_cast<float>(*number) / kDivisors[static_cast<std::size_t>(field.decimals)];
}

std::optional<DetailResult> DecodeDetail(const DirectoryTable& table, const Field& field, SectionReader& data) {
    DetailResult result{table.GetLanguageText(field.nameText, kMaxTextLength), {}};
    for (int left = field.isList ? data.Byte() : 1; left > 0; --left) {
        std::optional<DetailValue> value = DecodeDetailValue(table, field, data);
        if (!value) return std::nullopt;
        result.values.push_back(std::move(*value));
    }
    return result;
}

void SkipDetailValue(const Field& field, SectionReader& data) {
    data.Skip(field.IsInlineText() ? data.Byte() : field.Width() * (field.isList ? data.Byte() : 1));
}

std::vector<Field> ReadSchema(const Section& schemas, int sectionType) {
    std::vector<Field> fields;
    for (int number = 1; number <= schemas.count; ++number) {
        SectionReader record = schemas.Record(number);
        if (record.U32() != static_cast<std::uint32_t>(sectionType)) continue;
        const std::uint32_t start = record.U32();
        const std::uint32_t end = record.Skip(schemas.recordSize - 4).U32();  // the next record's start
        SectionReader schema = schemas.At(start).Skip(2);
        while (schemas.length - schema.Remaining() < end && schema.Remaining() >= kSchemaPadding) {
            fields.push_back(ReadField(schema));
        }
        break;
    }
    return fields;
}

}  // namespace

std::optional<DetailResult> GetEntryDetail(const DirectoryTable& table, int code, std::string_view fieldName) {
    const Section* schemas = table.FindSection(kDetailSchemas);
    for (const Item& item : GetEntryItems(table, code)) {
        const int sectionType = SectionOfServiceType(table, item.service).value_or(0);
        if (!schemas || sectionType < kFirstDetailSection) continue;
        const std::vector<Field> fields = ReadSchema(*schemas, sectionType);
        if (fields.empty()) continue;

        SectionReader bounds = table[sectionType].RecordFrom(item.value);
        const std::uint32_t start = bounds.U32();
        SectionReader data = table[sectionType].Between(start, bounds.U32());
        for (const Field& field : fields) {
            if (data.Remaining() == 0) break;
            if (table.GetEnglishText(field.nameText, kMaxTextLength) == fieldName) {
                return DecodeDetail(table, field, data);
            }
            SkipDetailValue(field, data);
        }
    }
    return std::nullopt;
}

}  // namespace zarvo::engine::directory
