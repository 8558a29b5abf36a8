// Names for things that others have given the same name.
#pragma once

#include <QHash>
#include <QSet>
#include <QString>

namespace zarvo::common {

// Hands out names of which no two are alike in any letter case: "Buoy", then "Buoy 2", "Buoy 3" and so on.
class FreeNames {
public:
    explicit FreeNames(qsizetype longest) : longest_(longest) {}  // in characters

    // False when it was taken already.
    bool Block(const QString& name);
    QString Take(const QString& wanted);

private:
    qsizetype longest_;
    QSet<QString> taken_;  // case folded
    QHash<QString, int> lastNumber_;
};

}  // namespace zarvo::common
