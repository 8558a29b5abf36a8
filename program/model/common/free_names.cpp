#include "program/model/common/free_names.h"

#include <algorithm>

#include "platform/core/text.h"

namespace zarvo::common {

bool FreeNames::Block(const QString& name) {
    const qsizetype before = taken_.size();
    taken_.insert(name.toCaseFolded());
    return taken_.size() > before;
}

QString FreeNames::Take(const QString& wanted) {
    QString name = text::FitCharacters(wanted, longest_);
    int& number = lastNumber_[name.toCaseFolded()];
    while (!Block(name)) {
        number = std::max(number + 1, 2);
        const QString suffix = " " + QString::number(number);
        name = text::FitCharacters(wanted, longest_ - suffix.size()) + suffix;
    }
    return name;
}

}  // namespace zarvo::common
