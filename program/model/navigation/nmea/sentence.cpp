#include "program/model/navigation/nmea/sentence.h"

#include <algorithm>
#include <limits>

#include "platform/core/text.h"
#include "program/model/common/units.h"
#include "program/model/navigation/nmea/checksum.h"

namespace zarvo::navigation {
namespace {

constexpr qsizetype kTalkerLength = 2;
constexpr qsizetype kChecksumLength = 3;  // with its "*"
constexpr int kHexadecimal = 16;

// The text up to its line end, or up to the next sentence when the line is torn.
QStringView FirstLine(QStringView text) {
    const auto end =
        std::find_if(text.begin(), text.end(), [](QChar c) { return c == u'\r' || c == u'\n' || c == u'$'; });
    return text.first(end - text.begin());
}

// `text` begins at the sentence's talker.
Sentence SentenceAt(QStringView text, const NewLines& lines, const SentenceType& type) {
    const QStringView line = FirstLine(text);
    const qsizetype star = line.indexOf(u'*');
    Sentence sentence{.type = &type, .text = star < 0 ? line : line.left(star + kChecksumLength), .checked = true};
    sentence.complete = sentence.text.count(u',') >= type.commas;

    // Only a check believes that the device has been changed for one without checksums, and not of a torn line.
    const bool torn = text.mid(line.size()).startsWith(u'$');
    if (sentence.Sound()) lines.checkedTypes.insert(&type);
    if (lines.mode == ReaderMode::Check && sentence.complete && star < 0 && !torn) lines.checkedTypes.erase(&type);
    sentence.checked = star >= 0 || lines.checkedTypes.contains(&type);
    return sentence;
}

}  // namespace

bool Sentence::Sound() const {
    if (!complete || !checked) return complete;
    const qsizetype star = text.indexOf(u'*');
    if (star < 0) return false;
    QStringView sent = text.mid(star + 1);
    if (sent.size() == 2 && sent.front() == u'0') sent = sent.mid(1);
    return sent.compare(QString::number(Checksum(text), kHexadecimal), Qt::CaseInsensitive) == 0;
}

QStringView Sentence::Field(int number) const {
    QStringView rest = text;
    for (int i = 0; i < number; ++i) {
        const qsizetype comma = rest.indexOf(u',');
        if (comma < 0) return {};
        rest = rest.mid(comma + 1);
    }
    const qsizetype end = rest.indexOf(u',');
    return end < 0 ? rest : rest.first(end);
}

QChar Sentence::Letter(int number) const {
    const QStringView field = Field(number);
    return field.isEmpty() ? QChar() : field.front();
}

std::optional<double> Sentence::Number(int number) const {
    const QStringView field = Field(number);
    const auto numeric = [](QChar c) { return c == u'.' || (c >= u'0' && c <= u'9'); };
    if (field.isEmpty() || !std::all_of(field.begin(), field.end(), numeric)) return std::nullopt;
    const double value = text::LeadingNumber(field.toString());
    if (value > std::numeric_limits<int>::max()) return std::nullopt;
    return value;
}

std::optional<int> Sentence::Angle(int number) const {
    const std::optional<double> value = Number(number);
    if (!value || text::RoundToInt(*value) > common::kFullCircle) return std::nullopt;
    return text::RoundToInt(*value);
}

std::vector<Sentence> FindAll(const NewLines& lines, const std::vector<const SentenceType*>& types) {
    std::vector<Sentence> found;
    for (qsizetype at = kTalkerLength; at < lines.text.size(); ++at) {
        const QStringView rest = lines.text.mid(at);
        const auto type =
            std::ranges::find_if(types, [&](const SentenceType* t) { return rest.startsWith(t->letters); });
        if (type != types.end()) found.push_back(SentenceAt(lines.text.mid(at - kTalkerLength), lines, **type));
    }
    return found;
}

Sentence FindLast(const NewLines& lines, const SentenceType& type,
                  const std::function<bool(const Sentence&)>& acceptable) {
    const std::vector<Sentence> all = FindAll(lines, {&type});
    const auto last = std::find_if(all.rbegin(), all.rend(), acceptable);
    if (last != all.rend()) return *last;
    return all.empty() ? Sentence{} : all.back();
}

}  // namespace zarvo::navigation
