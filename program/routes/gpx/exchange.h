// GPX documents to and from their folders, for routes and for marks. Folders are drive paths that end in a backslash.
#pragma once

#include "program/routes/gpx/reader.h"

namespace zarvo {
class Program;
}

namespace zarvo::routes {

// Makes the folder if need be. Says nothing; false when the file was not written.
bool SaveGpx(const QString& folder, const QString& file, const QByteArray& document);
// Where the user finds what was exported, and how to go on.
QString WhereGpxLies(const QString& folder);
// Asks before a file of another program is replaced, which may be the only copy.
bool MayReplaceGpx(Program& p, const QString& folder, const QString& file);
// What one of the readers finds in `name`.gpx, at least one. Nothing after a failure, which it has told the user;
// `none` ends the sentence on a file without any.
template <class Found>
std::optional<std::vector<Found>> LoadGpx(Program& p, const QString& folder, const QString& name,
                                          std::optional<std::vector<Found>> (*read)(const QByteArray&),
                                          const QString& none);

}  // namespace zarvo::routes
