// The files of the waypoint search: the saved searches, and the keywords of each language.
#pragma once

#include <QStringList>
#include <vector>

#include "program/model/marks/records.h"

namespace zarvo::marks {

constexpr char kSavedSearchFile[] = "WpSearch.rek";
constexpr int kMostSavedSearches = 100;

// Records without a name are left out.
std::vector<SavedSearchRecord> ReadSavedSearches(const QString& path);
// Without searches there is no file.
[[nodiscard]] bool WriteSavedSearches(const QString& path, const std::vector<SavedSearchRecord>& searches);

QString KeywordFile();
// The lines, trimmed, without the empty ones.
QStringList KeywordsOf(const QStringList& lines);
[[nodiscard]] bool AppendKeywords(const QString& path, const QStringList& keywords);

}  // namespace zarvo::marks
