#include "program/model/shell/upgrade.h"

#include "platform/core/files.h"
#include "platform/core/paths.h"

namespace zarvo::shell {
namespace {

constexpr const char* kMarkerFolder = "Security\\";

// The new name appears only once its contents and its marker are on the disk, and the old file
// goes last, so that a failure or a power cut at any point loses nothing.
void Convert(const QString& folder, const QString& oldName, const QString& extension, const QString& markerText) {
    const QString stem = paths::StemOf(oldName);
    const QString converted = folder + stem + extension;
    if (files::Exists(converted)) return;

    const QString temporary = converted + ".part";
    const QString marker = folder + kMarkerFolder + stem + ".txt";
    const bool done = files::Copy(folder + oldName, temporary) && files::SaveLines(marker, {markerText}) &&
                      files::Rename(temporary, converted);
    if (done) {
        files::Remove(folder + oldName);
        return;
    }
    files::Remove(temporary);
    files::Remove(marker);
}

void MakeSubfolders(const QString& folder, const QStringList& names) {
    if (!files::FolderExists(folder)) return;
    for (const QString& name : names) {
        if (!files::FolderExists(folder + name)) files::MakeFolder(folder + name);
    }
}

}  // namespace

void UpgradeDataFiles(const State& folders) {
    MakeSubfolders(folders.trackFolder, {"Security"});
    MakeSubfolders(folders.logFolder, {"Security", "CSV"});

    const QString markerText = tr("Do NOT change, rename or delete this file.");
    for (const QString& name : files::List(folders.trackFolder, "*.trx")) {
        Convert(folders.trackFolder, name, ".ntr", markerText);
    }
    for (const QString& name : files::List(folders.logFolder, "*.lgg")) {
        Convert(folders.logFolder, name, ".nlo", markerText);
    }
}

}  // namespace zarvo::shell
