#include "engine/drawing/features/attributes.h"

#include <algorithm>
#include <bit>
#include <utility>

namespace zarvo::engine {
namespace {

constexpr std::uint32_t kNoMarker = 0x10000;
constexpr std::uint32_t kShortestMarkerByte = 254;
constexpr std::size_t kDisplayControlSize = 5;

/// How the values of one type letter are stored.
struct StoredForm {
    AttributeValue::Kind kind = AttributeValue::None;
    int size = 0;  ///< Of the value, or of the count before a list or a text.
    std::uint32_t notSet = kNoMarker, unknown = kNoMarker;
    bool isSigned = false;
};

StoredForm FormOf(int code) {
    using Value = AttributeValue;
    switch (catalogue::GetAttributeType(code)) {
        case 'E': return {Value::Enumeration, 1, 255, 254};
        case 'L': return {Value::List, 1, 255, 254};
        case 'A':
        case 'S': return {Value::Text, 1, 255, 254};
        case 'B':
        case 'T': return {Value::TextId, 2, 1, 2};
        case 'G': return {Value::TwoByteCode, 2, 1, 2};
        case 'H': return {Value::Number, 2, 32767, 32766, code == attr::VALACM || code == attr::VALMAG};
        case 'J': return {Value::Number, 2, 65535, 65534};
        case 'K': return {Value::Number, 4, 0xFFFFFFFF, 0xFFFFFFFE};
        case 'M': return {Value::Number, 4, 0x7FFFFFFF, 0x7FFFFFFE, true};
        case 'I': return {Value::Signed, 4, 0x7FFFFFFF, 0x7FFFFFFE, true};
        case 'N': return {Value::Signed, 2};
        case 'O': return {Value::Unsigned, 2, 65535, 65534};
        case 'P': return {Value::Unsigned, 4, 0xFFFFFFFF, 0xFFFFFFFE};
        case 'D': return {Value::DisplayControl};
        default: return {};
    }
}

bool IsCounted(const StoredForm& form) {
    return form.kind == AttributeValue::List || form.kind == AttributeValue::Text;
}

}  // namespace

std::string_view AttributeValue::GetString() const {
    const std::string_view text(reinterpret_cast<const char*>(data_.data()), Is(Text) ? value_ : 0);
    return text.substr(0, text.find('\0'));
}

std::optional<DisplayControlEntry> AttributeValue::GetDisplayControl(int index) const {
    if (!Is(DisplayControl) || index < 0 || index >= static_cast<int>(value_)) return std::nullopt;
    const std::uint8_t* entry = &data_[index * kDisplayControlSize];
    using namespace displaycontrol;
    return DisplayControlEntry{entry[0] % kHidden,
                               (entry[0] & kHidden) != 0,
                               (entry[2] << 8) >> kFontShift & kFontBits,
                               {static_cast<std::int8_t>(entry[3]), static_cast<std::int8_t>(entry[4])}};
}

AttributeReader::AttributeReader(const FeatureRecord& feature)
    : cursor_(*feature.file->data, feature.attributes),
      end_(std::uint64_t{feature.attributes} + feature.attributesLength),
      mask_(feature.attributeMask),
      objectClass_(feature.objectClass),
      zoomSteps_(std::max(feature.maxZoom - feature.minZoom + 1, 0)),
      depthUnit_(feature.depthUnit) {}

int AttributeReader::NextCode() {
    if (code_ != 0) SkipValue();
    code_ = 0;
    while (code_ == 0 && mask_ != 0 && cursor_.Position() < end_) {
        const int slot = std::countl_zero(mask_);
        mask_ &= ~(std::uint64_t{1} << (catalogue::kSlotCount - 1 - slot));
        code_ = catalogue::GetClassSlotCode(objectClass_, slot);
    }
    return code_;
}

void AttributeReader::SkipValue() {
    const StoredForm form = FormOf(code_);
    if (IsCounted(form)) {
        const std::uint32_t count = cursor_.ReadByte();
        if (count < kShortestMarkerByte) cursor_.Skip(count);
    } else if (form.size != 0) {
        cursor_.Skip(form.size);
    } else {
        AttributeValue unused;
        Read(unused);
    }
}

void AttributeReader::ReadDisplayControl(AttributeValue& value) {
    value.value_ = zoomSteps_;
    for (int step = 0; step < zoomSteps_; ++step) {
        std::uint8_t* entry = &value.data_[step * kDisplayControlSize];
        entry[0] = cursor_.ReadByte();
        if (step > 0 && entry[0] == displaycontrol::kAsBefore)
            std::copy_n(entry - kDisplayControlSize, kDisplayControlSize, entry);
        else
            std::generate_n(entry + 1, kDisplayControlSize - 1, [this] { return cursor_.ReadByte(); });
    }
}

bool AttributeReader::Read(AttributeValue& value) {
    const StoredForm form = FormOf(code_);
    int divisor = 0, unit = 0;
    catalogue::GetAttributeUnit(code_, divisor, unit);
    value.code_ = std::exchange(code_, 0);
    value.kind_ = form.kind;
    value.state_ = AttributeValue::Valid;
    value.unit_ = static_cast<catalogue::Unit>(unit);
    if (value.unit_ == catalogue::Unit::Metres && depthUnit_ != catalogue::Unit::None) value.unit_ = depthUnit_;

    if (form.kind == AttributeValue::None) {
        unknownSize_ = true;
    } else if (form.kind == AttributeValue::DisplayControl) {
        ReadDisplayControl(value);
    } else {
        const std::uint32_t stored = form.size == 1   ? cursor_.ReadByte()
                                     : form.size == 2 ? cursor_.ReadU16()
                                                      : cursor_.ReadU32();
        std::int64_t whole = stored;
        if (form.isSigned)
            whole = form.size == 2 ? static_cast<std::int16_t>(stored) : static_cast<std::int32_t>(stored);
        divisor = std::max(divisor, 1);
        value.value_ = stored;
        if (stored == form.notSet)
            value.state_ = AttributeValue::NotSet;
        else if (stored == form.unknown)
            value.state_ = AttributeValue::Unknown;
        else if (IsCounted(form))
            cursor_.ReadBlock(value.data_.data(), stored);
        else if (form.kind == AttributeValue::Number)
            value.number_ = static_cast<float>(whole) / static_cast<float>(divisor);
        else if (form.kind == AttributeValue::Signed || form.kind == AttributeValue::Unsigned)
            value.value_ = static_cast<std::uint32_t>(whole / divisor);
    }
    if (!unknownSize_ && !cursor_.Ended() && cursor_.Position() <= end_) return true;
    value.state_ = AttributeValue::NotSet;
    mask_ = 0;
    return false;
}

std::optional<AttributeValue> AttributeReader::Next(int code) {
    for (int found = NextCode(); found != 0; found = NextCode()) {
        if (code != 0 && found != code) continue;
        if (AttributeValue value; Read(value)) return value;
    }
    return std::nullopt;
}

Status FindFeatureAttribute(const FeatureRecord& feature, int code, AttributeValue& value) {
    if (feature.attributesLength == 0) return status::kNoAttributes;
    const int slot = catalogue::FindClassSlot(feature.objectClass, code);
    if (slot < 0 || (feature.attributeMask >> (catalogue::kSlotCount - 1 - slot) & 1) == 0)
        return status::kAttributeNotPresent;
    AttributeReader reader(feature);
    int found = reader.NextCode();
    while (found != 0 && found != code) found = reader.NextCode();
    if (found == 0 || !reader.Read(value))
        return reader.MetUnknownSize() ? status::kAttributeWithoutSize : status::kAttributeMissing;
    if (value.IsValid()) return status::kOk;
    return value.GetState() == AttributeValue::NotSet ? status::kValueNotSet : status::kValueUnknown;
}

void ReadAttributeText(const FeatureRecord& feature, const AttributeValue& value, std::string& text) {
    text = value.GetString();
    if (const int id = value.GetTextId().value_or(0); id >= kFirstTextId) feature.file->texts.LookUpText(id, text);
}

std::string AttributeText(const FeatureRecord& feature, const AttributeValue& value) {
    std::string text;
    ReadAttributeText(feature, value, text);
    return text;
}

}  // namespace zarvo::engine
