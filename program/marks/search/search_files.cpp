#include "program/marks/search/search_files.h"

#include "platform/core/files.h"
#include "platform/core/records.h"
#include "platform/core/text.h"

namespace zarvo::marks {
namespace {

constexpr int kSearchRecordSize = 184;
constexpr int kKeywordLength = 32;

}  // namespace

std::vector<SavedSearchRecord> ReadSavedSearches(const QString& path) {
    const QByteArray bytes = files::Read(path).value_or(QByteArray());
    std::vector<SavedSearchRecord> searches;
    RecordReader in(bytes);
    while (in.Remaining() >= kSearchRecordSize && searches.size() < kMostSavedSearches) {
        const bool neverWritten = bytes[in.Offset()] == '\0';
        SavedSearchRecord search;
        search.Name = in.FixedText(kSearchNameLength).trimmed();
        for (bool& selected : search.Types) selected = in.Byte() == '1';
        search.Radius = in.Int32();
        search.FromBoat = in.Flag();
        search.SortByDistance = in.Flag();
        for (QString& keyword : search.Keywords) keyword = in.FixedText(kKeywordLength).trimmed();
        if (!neverWritten && !search.Name.isEmpty()) searches.push_back(search);
    }
    return searches;
}

bool WriteSavedSearches(const QString& path, const std::vector<SavedSearchRecord>& searches) {
    if (searches.empty()) return files::Remove(path);
    RecordWriter out;
    for (const SavedSearchRecord& search : searches) {
        out.FixedText(search.Name, kSearchNameLength);
        for (bool selected : search.Types) out.Byte(selected ? '1' : '0');
        out.Int32(search.Radius).Flag(search.FromBoat).Flag(search.SortByDistance);
        for (const QString& keyword : search.Keywords) out.FixedText(keyword, kKeywordLength);
    }
    return files::Save(path, out.Data());
}

QString KeywordFile() { return GetLanguage() == Language::Norwegian ? "keywords_no.txt" : "keywords_en.txt"; }

QStringList KeywordsOf(const QStringList& lines) {
    QStringList keywords;
    for (const QString& line : lines) {
        if (!line.trimmed().isEmpty()) keywords += line.trimmed();
    }
    return keywords;
}

bool AppendKeywords(const QString& path, const QStringList& keywords) {
    const QByteArray old = files::Read(path).value_or(QByteArray());
    const bool lineOpen = !old.isEmpty() && !old.endsWith('\n');
    return files::Append(path, (lineOpen ? "\r\n" : "") + text::EncodeLines(keywords));
}

}  // namespace zarvo::marks
