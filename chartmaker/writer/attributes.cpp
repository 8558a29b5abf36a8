/*
 * Packs an object's named attributes into a block without names or field marks, so it can only be
 * read with the class and the slot mask. SlotsOf turns names into mask bits; the caller joins the
 * masks of objects that share a layout and passes the result to EncodeAttributes, which writes one
 * value for each set bit, lowest slot first. The catalogue's type letter picks the stored form.
 * Refusals are worded as the end of a sentence, to which callers add the name.
 */
#include "chartmaker/writer/attributes.h"

#include <cmath>

#include "engine/catalogue/catalogue.h"

namespace zarvo::chartmaker {
namespace {

/// How a type letter stores a number, and its two marks.
struct NumberForm {
    int width;
    // Numbers from low to high are accepted after rounding. The marks lie outside that range,
    // except for type N, where both are 0 and look like a stored 0.
    std::int64_t low, high, notSet, unknown;
};

// Leaves 254 and 255 free for the marks. For L, A and S it limits the count byte in front, not the
// items.
constexpr int kMaxCount = 253;

NumberForm FormOf(int code) {
    switch (catalogue::GetAttributeType(code)) {
        case 'E':
        case 'L':
        case 'A':
        case 'S': return {1, 0, kMaxCount, 255, 254};
        case 'B':
        case 'T':
        case 'G': return {2, 3, 0xFFFF, 1, 2};
        case 'H': return {2, code == attr::VALACM || code == attr::VALMAG ? -32768 : 0, 32765, 32767, 32766};
        case 'J':
        case 'O': return {2, 0, 65533, 65535, 65534};
        case 'N': return {2, 0, 65535, 0, 0};
        case 'K':
        case 'P': return {4, 0, 0xFFFFFFFD, 0xFFFFFFFF, 0xFFFFFFFE};
        case 'I':
        case 'M': return {4, INT32_MIN, 0x7FFFFFFD, 0x7FFFFFFF, 0x7FFFFFFE};
        default: throw ChartError("has no stored form");
    }
}

void WriteNumber(ByteWriter& out, const NumberForm& form, double number) {
    const double whole = std::round(number);
    // Negated so that NaN is refused too, and tested before the cast, which is undefined for a
    // double beyond the integer's range. With an upper end of 253, 253.4 passes as 253, but 253.5
    // rounds to 254 and is refused.
    if (!(whole >= static_cast<double>(form.low) && whole <= static_cast<double>(form.high))) {
        throw ChartError("is out of range");
    }
    out.Put(static_cast<std::int64_t>(whole), form.width);
}

double NumberOf(const Value& value) {
    if (const auto* whole = std::get_if<int>(&value)) return *whole;
    if (const auto* number = std::get_if<double>(&value)) return *number;
    throw ChartError("must be a number");
}

const std::string& TextOf(const Value& value) {
    if (const auto* text = std::get_if<std::string>(&value)) return *text;
    throw ChartError("must be a text");
}

void WriteValue(ByteWriter& out, int code, const Value* value, TextTable& texts) {
    const NumberForm form = FormOf(code);
    const char type = catalogue::GetAttributeType(code);
    if (!value || std::holds_alternative<Unknown>(*value)) {
        // A null pointer means not set. For L, A and S the mark takes the place of the count, and
        // nothing follows it.
        out.Put(value ? form.unknown : form.notSet, form.width);
    } else if (type == 'L') {
        const auto* given = std::get_if<List>(value);
        const List list = given ? *given : List{static_cast<int>(NumberOf(*value))};
        WriteNumber(out, form, static_cast<double>(list.size()));
        for (const int item : list) WriteNumber(out, {1, 0, 255, 0, 0}, item);
    } else if (type == 'A' || type == 'S') {
        const std::string text = ToCodePage(TextOf(*value));
        WriteNumber(out, form, static_cast<double>(text.size()));
        out.Append(text);
    } else if (type == 'B' || type == 'T') {
        out.U16(texts.Id(TextOf(*value)));
    } else {
        int divisor = 0, unit = 0;
        catalogue::GetAttributeUnit(code, divisor, unit);
        // The range applies to the scaled number: with a divisor of 10, 4.27 becomes 42.7 and is
        // stored as 43.
        WriteNumber(out, form, NumberOf(*value) * (type == 'E' || divisor == 0 ? 1 : divisor));
    }
}

/// One entry for each zoom index, the largest first.
void WriteDisplayControl(ByteWriter& out, const std::map<int, TextStyle>& styles, Zoom zoom) {
    using namespace engine::displaycontrol;
    std::optional<TextStyle> before;
    for (int index = zoom.max; index >= zoom.min; --index) {
        // A style holds from its index upwards, and the lowest one also serves the indexes below
        // it. With styles at 3 and 8, index 10 takes the one at 8, while 5 and 1 take the one at
        // 3.
        const auto above = styles.upper_bound(index);
        const TextStyle style =
            styles.empty() ? TextStyle{} : (above == styles.begin() ? above : std::prev(above))->second;
        // The first entry can't match, as nothing precedes it. A repeat takes one byte instead of
        // five.
        if (style == before) {
            out.U8(kAsBefore);
            continue;
        }
        if (style.font < 0 || style.font > 2) throw ChartError("names no chart font");
        out.U8(static_cast<int>(style.justify) + (style.hidden ? kHidden : 0)).U16(style.font << kFontShift);
        for (const int offset : {style.right, style.up}) WriteNumber(out, {1, -128, 127, 0, 0}, offset);
        before = style;
    }
}

SlotMask Bit(int slot) { return SlotMask{1} << (catalogue::kSlotCount - 1 - slot); }

}  // namespace

SlotMask SlotsOf(const Object& object, const Feature& feature) {
    const auto bitOf = [&object](const std::string& name) {
        const int code = catalogue::FindAttributeCode(name);
        const int slot = code == 0 ? -1 : catalogue::FindClassSlot(object.classCode, code);
        if (slot < 0) throw ChartError("its class has no attribute " + name);
        return Bit(slot);
    };
    SlotMask mask = feature.styles.empty() ? 0 : bitOf("dspcnt");
    for (const auto& attribute : object.attributes) mask |= bitOf(attribute.first);
    return mask;
}

Bytes EncodeAttributes(const Object& object, const Feature& feature, SlotMask mask, Zoom zoom, TextTable& texts) {
    ByteWriter out;
    for (int slot = 0; mask != 0; mask &= ~Bit(slot++)) {
        if (!(mask & Bit(slot))) continue;
        const int code = catalogue::GetClassSlotCode(object.classCode, slot);
        const std::string name = catalogue::GetAttributeAcronym(code);
        const auto found = object.attributes.find(name);
        try {
            // This slot is fed by the feature's styles. If only another feature put it in the
            // mask, default styles are written, which keeps the layout the same.
            if (code == attr::dspcnt) {
                WriteDisplayControl(out, feature.styles, zoom);
            } else {
                WriteValue(out, code, found == object.attributes.end() ? nullptr : &found->second, texts);
            }
        } catch (const ChartError& error) {
            throw ChartError(name + ": " + error.what());
        }
    }
    return out.bytes;
}

}  // namespace zarvo::chartmaker
