/*
 * Numbers a chart's texts and writes them once for each language. Id hands out numbers while
 * features are being encoded, and Write turns the collected texts into records, so a text added
 * after a Write is absent from what that call wrote.
 */
#include "chartmaker/writer/texts.h"

#include <QString>

#include "chartmaker/writer/records.h"
#include "platform/core/text.h"

namespace zarvo::chartmaker {
namespace {

using engine::kFirstTextId;

constexpr std::size_t kTextsPerRecord = 32;  // The engine searches a record from its start.

Bytes EncodeText(const std::string& text, bool wide) {
    ByteWriter out;
    if (wide) {
        for (const QChar c : QString::fromStdString(text)) out.U16(c.unicode());
    } else {
        out.Append(ToCodePage(text));
    }
    // The limit counts characters, or UTF-16 units in a wide language, which take two bytes each.
    if (out.bytes.size() > engine::kLongestChartText * (wide ? 2 : 1)) {
        throw ChartError("the text \"" + text.substr(0, 40) + "...\" is longer than 1,023 characters");
    }
    return out.bytes;
}

}  // namespace

std::string ToCodePage(const std::string& text) {
    const QString wide = QString::fromStdString(text);
    const QByteArray narrow = text::Encode(wide);
    // Going there and back exposes any character that the code page replaced.
    if (text::Decode(narrow) != wide) throw ChartError("the text \"" + text + "\" is not in code page 1252");
    return narrow.toStdString();
}

std::uint16_t TextTable::Id(const std::string& text) {
    if (const auto found = ids_.find(text); found != ids_.end()) return found->second;
    // Ids are 16 bits wide; the check comes before the text is added, so a refusal leaves the
    // table unchanged.
    if (kFirstTextId + texts_.size() > 0xFFFF) throw ChartError("the chart has too many texts");
    EncodeText(text, false);  // Refused here, where the caller can still name the feature.
    texts_.push_back(text);
    // The id is the first id plus the text's index, and Write counts the same way.
    return ids_[text] = static_cast<std::uint16_t>(kFirstTextId + texts_.size() - 1);
}

void TextTable::Write(ByteWriter& out, const Language& language, bool first) const {
    std::vector<std::pair<int, Bytes>> entries;
    for (int i = 0; i < std::ssize(texts_); ++i) {
        const auto found = language.translations.find(texts_[i]);
        const bool translated = found != language.translations.end();
        // Later languages leave out what they don't translate, so their ids may have gaps.
        if (translated || first) {
            entries.emplace_back(kFirstTextId + i, EncodeText(translated ? found->second : texts_[i], language.wide));
        }
    }
    for (std::size_t begin = 0; begin < entries.size(); begin += kTextsPerRecord) {
        const std::size_t end = std::min(begin + kTextsPerRecord, entries.size());
        ByteWriter content;
        // Each record opens with its lowest and highest id. 70 entries make records of 32, 32 and
        // 6.
        content.U16(entries[begin].first).U16(entries[end - 1].first);
        for (std::size_t i = begin; i < end; ++i) {
            content.U16(entries[i].first).U16(std::ssize(entries[i].second)).Append(entries[i].second);
        }
        WriteRecord(out, tag::Texts, content.bytes);
    }
    WriteEnd(out);
}

}  // namespace zarvo::chartmaker
