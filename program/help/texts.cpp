#include "program/help/texts.h"

#include "platform/core/files.h"
#include "platform/core/log.h"

namespace zarvo::help {
namespace {

enum HelpColumn { kControls, kHelpEnglish, kHelpNorwegian };
enum TutorialColumn { kPicture, kTitleEnglish, kTextEnglish, kTitleNorwegian, kTextNorwegian };

std::vector<QStringList> ReadRows(const QString& file) {
    const auto bytes = files::Read(file);
    if (!bytes) Log("no help texts in " + file);
    std::vector<QStringList> rows;
    for (QString& line : QString::fromUtf8(bytes.value_or(QByteArray())).split(u'\n', Qt::SkipEmptyParts).mid(1))
        rows.push_back(line.replace("\\n", "\n").split(u'\t'));
    return rows;
}

}  // namespace

QHash<QString, TextPair> ReadControlHelp(const QString& folder) {
    QHash<QString, TextPair> help;
    for (const QStringList& row : ReadRows(folder + "mouse_help.tsv"))
        for (const QString& name : row[kControls].split(u' '))
            help[name.contains(u'.') ? name : "FormMain." + name] = {row.value(kHelpNorwegian),
                                                                     row.value(kHelpEnglish)};
    return help;
}

std::vector<TutorialPage> ReadTutorial(const QString& folder) {
    std::vector<TutorialPage> pages;
    for (const QStringList& row : ReadRows(folder + "tutorial.tsv"))
        pages.push_back({row[kPicture],
                         {row.value(kTitleNorwegian), row.value(kTitleEnglish)},
                         {row.value(kTextNorwegian), row.value(kTextEnglish)}});
    return pages;
}

}  // namespace zarvo::help
