#include "program/model/shell/positional_text.h"

#include <algorithm>

#include "platform/core/text.h"

namespace zarvo::shell {

void PositionalText::Put(Field field, const QString& value) {
    const QString fitted = value.left(field.length);
    text_.replace(field.position - 1, fitted.size(), fitted);
}

void PositionalText::PutNumber(Field field, double value) { Put(field, text::Fixed(value, 0, field.length)); }

double PositionalText::Number(Field field) const {
    constexpr double kLargest = 9999;  // no field is wider; noise such as "9e99" reads as more
    return std::clamp(text::LeadingNumber(Get(field)), -kLargest, kLargest);
}

int PositionalText::Whole(Field field) const { return text::RoundToInt(Number(field)); }

std::optional<int> PositionalText::Digit(Field field) const {
    const QString digit = Get(field);
    if (digit.size() != 1 || digit[0] < '0' || digit[0] > '9') return std::nullopt;
    return digit[0].digitValue();
}

}  // namespace zarvo::shell
