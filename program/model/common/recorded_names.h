// The files that names in records stand for: a record's text loses the letters that its code page lacks, and its end.
#pragma once

#include <QMultiHash>
#include <QStringList>
#include <limits>

namespace zarvo::common {

class RecordedNames {
public:
    // `length` is that of the record's field.
    explicit RecordedNames(const QStringList& names, qsizetype length = std::numeric_limits<qsizetype>::max());

    // The one name that is recorded as this text, in any letter case. Empty when there is none, or more than one.
    QString Identify(const QString& recorded) const;

private:
    QMultiHash<QString, QString> names_;
};

}  // namespace zarvo::common
