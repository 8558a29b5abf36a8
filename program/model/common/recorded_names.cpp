#include "program/model/common/recorded_names.h"

#include "platform/core/text.h"

namespace zarvo::common {

QStringList RecordedForms(const QString& name, qsizetype length) {
    QStringList forms{text::FitField(name, length).trimmed(), text::Decode(text::Encode(name).left(length)).trimmed()};
    forms.removeDuplicates();
    return forms;
}

RecordedNames::RecordedNames(const QStringList& names, qsizetype length) {
    for (const QString& name : names)
        for (const QString& form : RecordedForms(name, length)) names_.insert(form.toCaseFolded(), name);
}

QString RecordedNames::Identify(const QString& recorded) const {
    const QStringList names = names_.values(recorded.trimmed().toCaseFolded());
    return names.size() == 1 ? names.front() : QString();
}

}  // namespace zarvo::common
