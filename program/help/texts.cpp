#include "program/help/texts.h"

#include "platform/core/files.h"
#include "platform/core/log.h"

namespace zarvo::help {
namespace {

enum HelpColumn { kControls, kHelp, kHelpTitle, kMeaning };
enum TutorialColumn { kPicture, kTitle, kText };

std::vector<QStringList> ReadRows(const QString& file) {
    const auto bytes = files::Read(file);
    if (!bytes) Log("no help texts in " + file);
    std::vector<QStringList> rows;
    for (QString& line : QString::fromUtf8(bytes.value_or(QByteArray())).split(u'\n', Qt::SkipEmptyParts).mid(1))
        rows.push_back(line.replace("\\n", "\n").split(u'\t'));
    return rows;
}

}  // namespace

QHash<QString, HelpText> ReadControlHelp(const QString& folder) {
    QHash<QString, HelpText> help;
    for (const QStringList& row : ReadRows(folder + "mouse_help.tsv")) {
        const auto translated = [&row](HelpColumn column) {
            return tr(row.value(column).toUtf8(), row.value(kMeaning).toUtf8());
        };
        for (const QString& name : row[kControls].split(u' '))
            help[name.contains(u'.') ? name : "FormMain." + name] = {translated(kHelpTitle), translated(kHelp)};
    }
    return help;
}

std::vector<TutorialPage> ReadTutorial(const QString& folder) {
    std::vector<TutorialPage> pages;
    for (const QStringList& row : ReadRows(folder + "tutorial.tsv"))
        pages.push_back({row[kPicture], tr(row.value(kTitle).toUtf8()), tr(row.value(kText).toUtf8())});
    return pages;
}

}  // namespace zarvo::help
