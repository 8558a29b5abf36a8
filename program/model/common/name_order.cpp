#include "program/model/common/name_order.h"

#include <QCollator>
#include <algorithm>

namespace zarvo::common {

QStringList InNumberOrder(QStringList names) {
    QCollator order(QLocale::English);
    order.setNumericMode(true);
    order.setCaseSensitivity(Qt::CaseInsensitive);
    std::ranges::stable_sort(names, order);
    return names;
}

}  // namespace zarvo::common
