/*
 * Reads a text file into entries and hands them out by kind. ReadFeatureList joins continuation
 * lines to their entry, and Parse sorts the tokens of each line into words, texts, points,
 * attributes and zoom. Their meaning is checked later, when a caller of ForEntries asks an entry
 * for a word, number or position and a missing one throws ChartError. A malformed line ends the
 * reading at once, whereas refusals in ForEntries are gathered.
 */
#include "chartmaker/shipped/feature_list.h"

#include <QRegularExpression>
#include <algorithm>
#include <fstream>

#include "engine/catalogue/catalogue.h"

namespace zarvo::chartmaker {
namespace {

constexpr std::string_view kKinds[] = {"seabed",  "island", "bank",  "channel", "town", "buoy",   "beacon",
                                       "light",   "buoyed", "point", "line",    "area", "name",   "photo",
                                       "picture", "port",   "berth", "outdoor", "tide", "current"};

double ToNumber(const QString& word) {
    bool ok = false;
    const double number = word.toDouble(&ok);
    if (!ok) throw ChartError('"' + word.toStdString() + "\" is no number");
    return number;
}

// A quoted value stays text, without its quotes. An unquoted one must be a number or, for an
// attribute of type L, numbers with commas: 3,1 gives the list {3, 1}.
Value ToValue(const std::string& name, const QString& word) {
    if (word.startsWith('"')) return word.mid(1, word.size() - 2).toStdString();
    if (catalogue::GetAttributeType(catalogue::FindAttributeCode(name)) != 'L') return ToNumber(word);
    List list;
    for (const QString& item : word.split(',')) list.push_back(static_cast<int>(ToNumber(item)));
    return list;
}

void Parse(Entry& entry, const QString& line) {
    enum Group { kName = 1, kValue, kText, kLongitude, kLatitude, kMinZoom, kMaxZoom };
    // The order of the alternatives matters: an attribute comes first, so that its quoted value is
    // not taken for a text, and the bare word comes last, as it matches anything.
    const QRegularExpression token(R"re((\w+)=("[^"]*"|\S+)|"([^"]*)"|(-?[\d.]+),(-?[\d.]+)|z(?:(\d+)-)?(\d+)|\S+)re");
    for (const QRegularExpressionMatch& match : token.globalMatch(line)) {
        if (match.hasCaptured(kName)) {
            const std::string name = match.captured(kName).toStdString();
            entry.attributes[name] = ToValue(name, match.captured(kValue));
        } else if (match.hasCaptured(kText)) {
            entry.texts.push_back(match.captured(kText).toStdString());
        } else if (match.hasCaptured(kLongitude)) {
            entry.points.push_back({ToNumber(match.captured(kLongitude)), ToNumber(match.captured(kLatitude))});
        } else if (match.hasCaptured(kMaxZoom)) {
            // A missing minimum converts to 0: z5 means 0 to 5, z2-5 means 2 to 5.
            entry.zoom = {match.captured(kMinZoom).toInt(), match.captured(kMaxZoom).toInt()};
        } else {
            (entry.kind.empty() ? entry.kind : entry.words.emplace_back()) = match.captured().toStdString();
        }
    }
    if (std::ranges::find(kKinds, entry.kind) == std::end(kKinds)) throw ChartError("unknown kind of entry");
}

}  // namespace

const std::string& Entry::Word(std::size_t index) const {
    if (index >= words.size()) throw ChartError("a word is missing");
    return words[index];
}

double Entry::Number(std::size_t index) const { return ToNumber(QString::fromStdString(Word(index))); }

LonLat Entry::At() const {
    if (points.empty()) throw ChartError("the position is missing");
    return points[0];
}

FeatureList ReadFeatureList(const std::filesystem::path& file) {
    std::ifstream in(file);
    if (!in) throw ChartError("cannot read " + file.string());
    FeatureList list;
    int number = 0;
    for (std::string line; std::getline(in, line);) {
        ++number;
        if (line.empty() || line.starts_with('#')) continue;
        // A leading space continues the entry above, even across blank lines and comments. The
        // source stays that of the entry's first line, so errors further down name that line too.
        if (!line.starts_with(' ') || list.empty())
            list.emplace_back().source = file.string() + ':' + std::to_string(number);
        try {
            Parse(list.back(), QString::fromStdString(line));
        } catch (const ChartError& error) {
            throw ChartError(list.back().source + ": " + error.what());
        }
    }
    return list;
}

void ForEntries(const FeatureList& list, std::string_view kind, const std::function<void(const Entry&)>& take) {
    std::string refusals;
    for (const Entry& entry : list) {
        try {
            // A refusal does not stop the loop: the entries after it are still taken, and one
            // exception at the end names all refused ones.
            if (entry.kind == kind) take(entry);
        } catch (const ChartError& error) {
            refusals += '\n' + entry.source + ": " + entry.Text(0) + ": " + error.what();
        }
    }
    if (!refusals.empty()) throw ChartError(refusals);
}

}  // namespace zarvo::chartmaker
