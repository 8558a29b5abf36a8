// All files of some folders, to be compared before and after.
#pragma once

#include <QDirIterator>
#include <initializer_list>
#include <map>

#include "platform/core/files.h"

namespace zarvo::test {

using Files = std::map<QString, QByteArray>;

/// The names begin with the folder: "Routes/Trip.rou".
inline Files ReadFolders(const QString& base, std::initializer_list<const char*> folders) {
    Files files;
    for (const char* folder : folders)
        for (QDirIterator entry(base + '/' + folder, QDir::Files | QDir::NoSymLinks, QDirIterator::Subdirectories);
             entry.hasNext();)
            files[entry.next().mid(base.size() + 1)];
    for (auto& [name, bytes] : files) bytes = files::Read(base + '/' + name).value_or(QByteArray());
    return files;
}

inline Files WhatTheUserMade(const QString& base) {
    return ReadFolders(base, {"Routes", "WpMarks", "Tracks", "LogBook", "Pictures", "GpxRoutes", "GpxWaypoints"});
}

}  // namespace zarvo::test
