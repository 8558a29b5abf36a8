// The program's language. The code has its texts in English, and translations/*.ts those of the others.
#include <QCoreApplication>
#include <QTranslator>

#include "platform/core/library.h"
#include "platform/core/log.h"
#include "platform/core/types.h"

namespace zarvo {
namespace {

Language chosen = Language::English;

}  // namespace

Language GetLanguage() { return chosen; }

void SetLanguage(Language language) {
    static QTranslator norwegian;
    chosen = language;
    QCoreApplication::removeTranslator(&norwegian);
    if (language == Language::English) return;
    if (!norwegian.load(Library::Folder() + "/Translations/norwegian.qm")) Log("no Norwegian texts");
    QCoreApplication::installTranslator(&norwegian);
}

QString tr(const char* text, const char* meaning) { return QCoreApplication::translate("Zarvo", text, meaning); }

}  // namespace zarvo
