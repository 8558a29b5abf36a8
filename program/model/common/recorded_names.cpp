#include "program/model/common/recorded_names.h"

#include "platform/core/text.h"

namespace zarvo::common {

QString RecordedForm(const QString& name, qsizetype length) {
    const QString kept = name.trimmed();  // the field's own padding ends in blanks too
    if (text::FitField(kept, length) == name) return name;
    const QString number = QString::asprintf("~%04X", qChecksum(name.toUtf8()));
    return text::FitField(kept, length - number.size()) + number;
}

QStringList RecordedForms(const QString& name, qsizetype length) {
    QStringList forms{RecordedForm(name, length), text::FitField(name, length).trimmed(),
                      text::Decode(text::Encode(name).left(length)).trimmed()};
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
