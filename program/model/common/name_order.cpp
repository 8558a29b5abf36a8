#include "program/model/common/name_order.h"

#include <algorithm>

namespace zarvo::common {
namespace {

constexpr int kDigits = 20;  // to which each number is filled up, so that numbers compare as texts

QString SortKey(const QString& name) {
    QString key, number;
    const auto endNumber = [&] {
        if (!number.isEmpty()) key += std::exchange(number, {}).rightJustified(kDigits, '0');
    };
    for (const QChar letter : name.toCaseFolded()) {
        if (letter >= '0' && letter <= '9') {
            number += letter;
        } else {
            endNumber();
            key += letter;
        }
    }
    endNumber();
    return key;
}

}  // namespace

QStringList InNumberOrder(QStringList names) {
    std::ranges::stable_sort(names, {}, SortKey);
    return names;
}

}  // namespace zarvo::common
