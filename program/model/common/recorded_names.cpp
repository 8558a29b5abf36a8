#include "program/model/common/recorded_names.h"

#include "platform/core/text.h"

namespace zarvo::common {

RecordedNames::RecordedNames(const QStringList& names, qsizetype length) {
    for (const QString& name : names)
        names_.insert(text::Decode(text::Encode(name).left(length)).trimmed().toCaseFolded(), name);
}

QString RecordedNames::Identify(const QString& recorded) const {
    const QStringList names = names_.values(recorded.trimmed().toCaseFolded());
    return names.size() == 1 ? names.front() : QString();
}

}  // namespace zarvo::common
