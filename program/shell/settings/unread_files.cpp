// Files of the user's that the start can't read: they are kept, and named once the watch runs.
#include "platform/core/files.h"
#include "program/ais/input/settings_file.h"
#include "program/common/shorthands.h"
#include "program/model/shell/codecs.h"
#include "program/model/shell/lifecycle.h"
#include "program/shell/settings/settings_files.h"

namespace zarvo::shell {
namespace {

constexpr char kSettingsFiles[] = "*.rek;*.pos;*.rou;*.txt;Ins*;Rammesett*";
constexpr char kAside[] = ".unread";

// Only the files without which the program would not watch as before; what the others lack gets its first value.
bool MakesSense(const QString& name, const QByteArray& bytes) {
    const bool zeros = bytes.count('\0') == bytes.size();  // as a disk leaves what it has lost
    if (name == kLastPositionFile) return !zeros && DecodeLastPosition(bytes);
    if (name == kMainSettingsFile) return DecodeSettingsText(bytes, {}).has_value();
    if (name == ais::kSettingsFile) return ais::HoldsAisSettings(bytes);
    if (bytes.isEmpty()) return true;  // nothing was watched or searched for
    return (name != kAnchorFile || DecodeAnchor(bytes)) && (name != kPersonFile || DecodePersonToFind(bytes));
}

// The next save would write over it.
void PutAside(const QString& path) {
    QString aside = path + kAside;
    for (int number = 2; files::Exists(aside); ++number) aside = path + kAside + QString::number(number);
    (void)files::Rename(path, aside);  // logged; a disk that refuses this will refuse the save, too
}

}  // namespace

void PutUnreadSettingsAside(Program& p) {
    constexpr int kMostSeconds = 5;  // for all of them: the watch doesn't run yet
    const QString folder = p.shell.dataFolder;
    QStringList unread = files::List(folder, kSettingsFiles);
    unread.removeIf([](const QString& name) { return name.contains(kAside); });  // by an earlier start
    const auto isRead = [&](const QString& name) {
        const auto bytes = files::ReadIfThere(folder + name);
        return bytes && MakesSense(name, *bytes);
    };
    unread.removeIf(isRead);
    for (int second = 0; second < kMostSeconds && !unread.isEmpty() && p.waiter.For(1); ++second)
        unread.removeIf(isRead);
    for (const QString& name : unread) PutAside(folder + name);
    p.Local<Lifecycle>().unread += unread;
}

void TellOfUnreadFiles(Program& p) {
    const QStringList unread = std::exchange(p.Local<Lifecycle>().unread, {});
    if (unread.isEmpty()) return;
    const bool anchor = unread.contains(kAnchorFile);
    const QString title =
        anchor ? tr("The anchor watch is off, for its file could not be read.") : tr("Could not read");
    common::AskYesNo(p, {.title = title,
                         .text = common::NamesOf(unread),
                         .buttons = common::Buttons::Ok,
                         .asked = anchor ? common::Asked::AsAlarm : common::Asked::ByItself});
}

}  // namespace zarvo::shell
