#include "engine/core/chart/text_resources.h"

#include <algorithm>

#include "engine/core/chart/chart_header.h"
#include "engine/core/errors.h"

namespace zarvo::engine {
namespace {

constexpr std::size_t kLanguageCodeLength = 2;
constexpr std::size_t kMaxIndexedRecords = 4500;
constexpr int kLastInvalidId = 8;
constexpr int kWideTexts = 1;

}  // namespace

int TextResourceTable::Load(const DataFile& file) {
    if (file_ == &file) return static_cast<int>(languages_.size());
    *this = {};
    if (CheckChartMagic(file) != status::kOk)
        throw PelagrimException(8051, "Warning  - Unable To Load The Language Directory - Chart Not Present");
    RecordCursor cursor(file);
    if (cursor.FindRecord(tag::Languages) != tag::Languages)
        throw PelagrimException(9044,
                                "Fatal Error - Unable To Load The Language Directory - Language Directory Not Found");
    do {
        languages_.push_back(
            {cursor.ReadBytes(kLanguageCodeLength), cursor.ReadByte() == kWideTexts, cursor.ReadU32()});
    } while (cursor.IsInRecord() && languages_.size() < kMaxLanguages);
    file_ = &file;
    return static_cast<int>(languages_.size());
}

bool TextResourceTable::HasLanguage(std::string_view code) const {
    if (languages_.empty()) throw PelagrimException(9365, "Fatal Error - No Languages In Chart");
    return std::any_of(languages_.begin(), languages_.end(),
                       [&](const Language& language) { return language.code == code.substr(0, kLanguageCodeLength); });
}

bool TextResourceTable::SetLanguage(std::string_view code) {
    const bool found = HasLanguage(code);
    if (code.size() != kLanguageCodeLength) throw PelagrimException(8325, "Internal Warning - Invalid Language Code");
    if (!found) return false;
    std::size_t language = 0;
    while (languages_[language].code != code) ++language;
    SelectLanguage(language);
    return !CurrentIndex().continuation;
}

void TextResourceTable::SelectLanguage(std::size_t language) {
    if (language != current_) index_.reset();
    current_ = language;
}

const TextResourceTable::Index& TextResourceTable::CurrentIndex() const {
    if (index_) return *index_;
    Index& index = index_.emplace();
    RecordCursor cursor(*file_);
    for (std::uint32_t position = languages_[current_].firstRecord;; position = cursor.End()) {
        cursor.Seek(position);
        const int found = cursor.ReadRecordHeader();
        if (found == tag::End) break;
        if (found != tag::Texts) continue;
        if (index.records.size() == kMaxIndexedRecords) {
            index.continuation = position;
            break;
        }
        index.records.push_back({cursor.ReadU16(), cursor.ReadU16(), cursor.Position(), cursor.End()});
    }
    return index;
}

std::optional<TextResourceTable::StoredText> TextResourceTable::SearchRecord(const TextRecord& record,
                                                                             const Language& language, int id) const {
    FileCursor cursor(*file_, record.entries);
    while (cursor.Position() < record.end) {
        const int entryId = cursor.ReadU16();
        const std::uint32_t size = cursor.ReadU16();
        if (cursor.Ended() || entryId > id) break;
        if (entryId == id) return StoredText{cursor.Position(), size, language.wide};
        cursor.Skip(size);
    }
    return std::nullopt;
}

std::optional<TextResourceTable::StoredText> TextResourceTable::SearchInSequence(std::uint32_t start,
                                                                                 const Language& language,
                                                                                 int id) const {
    RecordCursor cursor(*file_, start);
    for (int found = cursor.ReadRecordHeader(); found != tag::End; found = cursor.NextRecord()) {
        if (found != tag::Texts) continue;
        const TextRecord record{cursor.ReadU16(), cursor.ReadU16(), cursor.Position(), cursor.End()};
        if (record.firstId <= id && id <= record.lastId) return SearchRecord(record, language, id);
    }
    return std::nullopt;
}

std::optional<TextResourceTable::StoredText> TextResourceTable::SearchIndexed(int id) const {
    const Index& index = CurrentIndex();
    const auto record = std::partition_point(index.records.begin(), index.records.end(),
                                             [id](const TextRecord& each) { return each.lastId < id; });
    if (record != index.records.end()) return SearchRecord(*record, languages_[current_], id);
    return index.continuation ? SearchInSequence(*index.continuation, languages_[current_], id) : std::nullopt;
}

std::optional<TextResourceTable::StoredText> TextResourceTable::Locate(int id, bool wideAllowed) const {
    if (id <= kLastInvalidId || !file_) return std::nullopt;
    std::optional<StoredText> text;
    if (wideAllowed || !languages_[current_].wide) text = SearchIndexed(id);
    const Language& first = languages_.front();
    if (!text && current_ != 0 && (wideAllowed || !first.wide)) text = SearchInSequence(first.firstRecord, first, id);
    return text;
}

template <class Text>
bool TextResourceTable::Read(int id, Text& text) const {
    using Character = typename Text::value_type;
    text.clear();
    const std::optional<StoredText> stored = Locate(id, sizeof(Character) > 1);
    if (!stored) return false;
    FileCursor cursor(*file_, stored->position);
    const std::uint32_t length = std::min(stored->wide ? stored->size / 2 : stored->size, kLongestChartText);
    while (text.size() < length) {
        const int character = stored->wide ? cursor.ReadU16() : cursor.ReadByte();
        if (character == 0) break;
        text.push_back(static_cast<Character>(character));
    }
    return true;
}

template <class Text>
Text TextResourceTable::ReadOrThrow(int id) const {
    Text text;
    if (Read(id, text)) return text;
    if (id <= kLastInvalidId)
        throw PelagrimException(8328, "Warning - Unable To Get The Resource Text - Resource Invalid");
    throw PelagrimException(8317, "Warning - Unable To Get The Resource Text - Resource Not Found");
}

bool TextResourceTable::LookUpText(int id, std::string& text) const { return Read(id, text); }
bool TextResourceTable::LookUpText(int id, std::u16string& text) const { return Read(id, text); }
std::string TextResourceTable::GetText(int id) const { return ReadOrThrow<std::string>(id); }
std::u16string TextResourceTable::GetTextW(int id) const { return ReadOrThrow<std::u16string>(id); }

}  // namespace zarvo::engine
