// The files that names in records stand for: a record may hold only the beginning, and earlier versions wrote "?" for
// each letter that code page 1252 lacks.
#pragma once

#include <QMultiHash>
#include <QStringList>

namespace zarvo::common {

// The name as a record's field of this length takes it. One that is too long, or has blanks round it, ends in a number,
// which tells it from others that would look alike there.
QString RecordedForm(const QString& name, qsizetype length);
// How a record's field of this length may give the name back.
QStringList RecordedForms(const QString& name, qsizetype length);

class RecordedNames {
public:
    // `length` is that of the record's field.
    RecordedNames(const QStringList& names, qsizetype length);

    // The one name that is recorded as this text, in any letter case. Empty when there is none, or more than one.
    QString Identify(const QString& recorded) const;

private:
    QMultiHash<QString, QString> names_;
};

}  // namespace zarvo::common
