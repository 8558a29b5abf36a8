// What a fuzz target is: some sound files, and what the program does with one of them.
//
// The files lie in a temporary base folder. The first byte of an input chooses one of them and the ways of using
// it; the rest takes its place for one try. The sound files are also the seeds.
#pragma once

#include <QByteArray>
#include <QString>
#include <bitset>
#include <vector>

namespace zarvo::fuzz {

struct File {
    QString name;  ///< From the base folder.
    QByteArray bytes;
    std::bitset<8> ways = {};  ///< Free choices for a target that can use a file in several ways.
};

// Each target defines these two.
std::vector<File> SoundFiles();
/// The file is in its place already.
void Try(const File& file);

void Put(const File& file);
/// What a writer of the program has left in the base folder.
File Written(const QString& name);
/// A file of the base folder that the build made.
File Shipped(const QString& name);
std::string NativePath(const QString& name);

/// Ends the run as a crash does, unless the claim holds.
void Require(bool claim, const char* what);

}  // namespace zarvo::fuzz
