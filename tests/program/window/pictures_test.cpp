// A picture or sound that is missing is only logged, and the user meets a blank button or a silent alarm.
#include <QDirIterator>
#include <QRegularExpression>

#include "platform/core/files.h"
#include "tests/driver/driver.h"

namespace zarvo::test {
namespace {

// What the first group of the pattern finds in the program's sources and control tables.
QStringList NamedInSources(const QString& pattern) {
    const QRegularExpression expression(pattern);
    QStringList names;
    for (QDirIterator source(Shipped(PROGRAM_SOURCES), {"*.cpp", "*.h", "*.tsv"}, QDir::Files,
                             QDirIterator::Subdirectories);
         source.hasNext();) {
        QFile file(source.next());
        EXPECT_TRUE(file.open(QFile::ReadOnly));
        for (const auto& match : expression.globalMatch(QString::fromUtf8(file.readAll()))) names << match.captured(1);
    }
    names.removeDuplicates();
    EXPECT_FALSE(names.isEmpty()) << pattern.toStdString();
    return names;
}

}  // namespace

TEST(ShippedFiles, HoldEveryPictureCursorAndSoundThatIsNamed) {
    const Driver d;
    QStringList pictures = NamedInSources(R"(picture=(\S+))") +
                           NamedInSources(R"re("(?!Demo_)([A-Za-z]\w*\.(?:svg|gif|bmp|ico|cur|png|jpg))")re");
    for (const QByteArray& page : d.base.Read("Help/tutorial.tsv").split('\n').mid(1))
        if (!page.isEmpty()) pictures << "Help/" + page.split('\t').first();
    for (const QString& name : pictures) EXPECT_FALSE(Pictures::Load(name).isNull()) << name.toStdString();

    for (const char* name : {"alarm", "notify", "click", "shutter", "arrow"})
        EXPECT_TRUE(files::Exists(QString("Sounds/") + name + ".wav")) << name;
}

}  // namespace zarvo::test
