// The numbered texts of one chart file, in up to ten languages. A text that the current language lacks is taken from
// the first one.
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/catalogue/file_format.h"
#include "engine/core/files/record_cursor.h"

namespace zarvo::engine {

class TextResourceTable {
public:
    /// Binds the table to a file that outlives it and to that file's first language. Returns the number of languages.
    int Load(const DataFile& file);
    void UseFirstLanguage() { SelectLanguage(0); }

    bool HasLanguage(std::string_view code) const;
    /// By its two-letter code. False when the file lacks it, or has more text records than the index holds.
    bool SetLanguage(std::string_view code);

    /// In code page 1252, at most 1,023 characters. Throws 8317 for a text that is missing, 8328 for an invalid id.
    std::string GetText(int id) const;
    std::u16string GetTextW(int id) const;
    /// Without the exceptions: false, and the text empty.
    bool LookUpText(int id, std::string& text) const;
    bool LookUpText(int id, std::u16string& text) const;

private:
    struct Language {
        std::string code;
        bool wide;
        std::uint32_t firstRecord;
    };
    struct TextRecord {
        int firstId, lastId;
        std::uint32_t entries, end;
    };
    struct Index {
        std::vector<TextRecord> records;
        std::optional<std::uint32_t> continuation;  ///< The first record that did not fit.
    };
    struct StoredText {
        std::uint32_t position, size;
        bool wide;
    };

    void SelectLanguage(std::size_t language);
    const Index& CurrentIndex() const;
    std::optional<StoredText> Locate(int id, bool wideAllowed) const;
    std::optional<StoredText> SearchIndexed(int id) const;
    std::optional<StoredText> SearchInSequence(std::uint32_t start, const Language& language, int id) const;
    std::optional<StoredText> SearchRecord(const TextRecord& record, const Language& language, int id) const;
    template <class Text>
    bool Read(int id, Text& text) const;
    template <class Text>
    Text ReadOrThrow(int id) const;

    const DataFile* file_ = nullptr;
    std::vector<Language> languages_;
    std::size_t current_ = 0;
    mutable std::optional<Index>
        index_;  ///< Made by the first lookup, so that opening a chart does not read its texts.
};

}  // namespace zarvo::engine
