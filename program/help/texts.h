// The help texts, which are data in the folder "Help": tab-separated UTF-8 with a heading line; "\n" breaks a line.
#pragma once

#include <QHash>
#include <vector>

#include "platform/core/types.h"

namespace zarvo::help {

// "mouse_help.tsv": the names of controls (several are separated by blanks), and the text.
QHash<QString, QString> ReadControlHelp(const QString& folder);

struct TutorialPage {
    QString picture;
    QString title;
    QString text;
};
// "tutorial.tsv": a picture in the folder, the title and the text.
std::vector<TutorialPage> ReadTutorial(const QString& folder);

}  // namespace zarvo::help
