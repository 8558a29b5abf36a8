// The help texts, which are data in the folder "Help": tab-separated UTF-8 with a heading line; "\n" breaks a line.
#pragma once

#include <QHash>
#include <vector>

#include "program/help/help.h"

namespace zarvo::help {

// "mouse_help.tsv": the names of controls (several are separated by blanks), the text, a title where it is not the
// control's caption, and the second argument of `tr`.
QHash<QString, HelpText> ReadControlHelp(const QString& folder);

struct TutorialPage {
    QString picture;
    QString title;
    QString text;
};
// "tutorial.tsv": a picture in the folder, the title and the text.
std::vector<TutorialPage> ReadTutorial(const QString& folder);

}  // namespace zarvo::help
