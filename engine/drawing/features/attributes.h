// The attributes of a feature: up to 64 values, packed in the order of its class's slots.
#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>

#include "engine/drawing/features/feature_reader.h"

namespace zarvo::engine {

/// How a name is written at one zoom index.
struct DisplayControlEntry {
    int justification = 0;
    bool hidden = false;
    int font = 0;
    Pixel offset;  ///< Right and up.
};

/// One decoded attribute. A getter of another kind, or of a value that is not valid, gives nothing.
class AttributeValue {
public:
    enum Kind { None, Number, Signed, Unsigned, Text, Enumeration, List, TwoByteCode, TextId, DisplayControl };
    enum State { Valid, NotSet, Unknown };

    int GetCode() const { return code_; }
    Kind GetKind() const { return kind_; }
    State GetState() const { return state_; }
    bool IsValid() const { return state_ == Valid; }
    catalogue::Unit GetUnit() const { return unit_; }

    std::optional<float> GetFloat() const { return Is(Number) ? std::optional(number_) : std::nullopt; }
    std::optional<std::int32_t> GetSigned() const { return Integer<std::int32_t>(Signed); }
    std::optional<std::uint32_t> GetUnsigned() const { return Integer<std::uint32_t>(Unsigned); }
    std::optional<int> GetEnum() const { return Integer<int>(Enumeration); }
    std::optional<int> GetTextId() const { return Integer<int>(TextId); }
    /// Up to the first zero.
    std::string_view GetString() const;
    std::span<const std::uint8_t> GetList() const { return {data_.data(), Is(List) ? value_ : 0}; }
    /// Entry 0 belongs to the feature's largest zoom index.
    std::optional<DisplayControlEntry> GetDisplayControl(int index) const;

private:
    friend class AttributeReader;

    bool Is(Kind kind) const { return kind_ == kind && IsValid(); }
    template <class T>
    std::optional<T> Integer(Kind kind) const {
        return Is(kind) ? std::optional(static_cast<T>(value_)) : std::nullopt;
    }

    int code_ = 0;
    Kind kind_ = None;
    State state_ = NotSet;
    catalogue::Unit unit_ = catalogue::Unit::None;
    std::uint32_t value_ = 0;  ///< The integer, or the number of bytes or entries in `data_`.
    float number_ = 0;
    std::array<std::uint8_t, 256> data_;
};

/// Walks the attributes of a feature in slot order. It copies what it needs of the feature; the file must stay open.
class AttributeReader {
public:
    explicit AttributeReader(const FeatureRecord& feature);

    /// The code of the next attribute, or 0 at the end. The walk also ends at an attribute whose size is not known.
    int NextCode();
    /// Decodes the attribute that `NextCode` has named. False when it cannot be decoded.
    bool Read(AttributeValue& value);
    /// The next attribute with this code; for code 0, the next of any.
    std::optional<AttributeValue> Next(int code = 0);
    /// Whether the walk was cut short by an attribute whose size is not known.
    bool MetUnknownSize() const { return unknownSize_; }

private:
    void SkipValue();
    void ReadDisplayControl(AttributeValue& value);

    FileCursor cursor_;
    std::uint64_t end_;
    std::uint64_t mask_;  ///< The slots not yet reached.
    int objectClass_, zoomSteps_;
    catalogue::Unit depthUnit_;
    int code_ = 0;  ///< Of the attribute at the cursor, while it is unread.
    bool unknownSize_ = false;
};

/// The first attribute with this code: `kOk`, `kValueNotSet` or `kValueUnknown`, else the reason why there is none.
Status FindFeatureAttribute(const FeatureRecord& feature, int code, AttributeValue& value);

/// The text that an attribute holds or names, from the feature's own file; empty when there is none.
std::string AttributeText(const FeatureRecord& feature, const AttributeValue& value);
/// The same into a text whose storage is reused.
void ReadAttributeText(const FeatureRecord& feature, const AttributeValue& value, std::string& text);

}  // namespace zarvo::engine
