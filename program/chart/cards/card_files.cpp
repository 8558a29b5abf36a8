#include "program/chart/cards/card_files.h"

#include <QRegularExpression>
#include <algorithm>

#include "platform/core/files.h"
#include "platform/core/paths.h"
#include "platform/core/text.h"
#include "program/model/common/text_checks.h"

namespace zarvo::chart {
namespace {

constexpr int kNameLength = 40;
constexpr int kDescriptionLength = 500;
constexpr char kCharts[] = "*.kl2";
constexpr char kTagFile[] = ".cardtag";
constexpr char kNameFile[] = "cd.txt";
constexpr char kContentsFile[] = "contents.txt";
constexpr int kDeepestFolder = 16;
constexpr int kShortestName = 6;  // in "contents.txt": a blank before it does not end the name

constexpr char kUsedMarker[] = "DataEN\\cartrused.txt";
constexpr char kOkMarker[] = "DataEN\\cartok.txt";
constexpr char kLastMarker[] = "DataEN\\cartlast.txt";
constexpr char kMarkerLine[] = "Do not edit or delete this file";

// Beside the folder of the copies, so that a copying that is broken off is never listed.
constexpr char kStagingFolder[] = "C:\\PelChart.partial";

std::optional<QString> FirstLine(const QString& name) {
    constexpr int kLongestLine = 4096;
    if (!files::Exists(name)) return std::nullopt;
    auto bytes = files::Read(name, 0, kLongestLine);
    if (!bytes) return std::nullopt;
    return text::DecodeField(bytes->replace('\r', '\n').split('\n').front()).trimmed();
}

// "Downloaded 202301151230" becomes "Downloaded2023.01.15 - 12.30".
QString WithDownloadTime(const QString& line) {
    static constexpr QLatin1String kStored("yyyyMMddhhmm"), kShown("yyyy.MM.dd - hh.mm");
    const auto word = line.indexOf("Downloaded");
    auto at = word < 0 ? -1 : line.indexOf("20", word);
    if (at < 0 || at + kStored.size() > line.size()) return line;
    QString shown = line.left(at - 1);
    for (const QChar c : kShown) shown += c.isLetter() ? line[at++] : c;
    return shown;
}

// True when the marker had to be written.
bool KeepMarker(const QString& name, const QString& line, bool lineMatters) {
    const auto present = FirstLine(name);
    if (present && (!lineMatters || *present == line)) return false;
    (void)files::SaveLines(name, {line});  // logged; without its marker the card counts as new again
    return true;
}

bool CopyListed(const std::optional<files::Listing>& listing, const QString& from, const QString& to) {
    return listing && files::MakeFolder(to) && std::ranges::all_of(listing->files, [&](const QString& name) {
               return paths::IsPlainName(name) && files::Copy(from + name, to + name);
           });
}

bool CopyFiles(const QString& from, const QString& to, const QString& patterns = "*") {
    return CopyListed(files::ListWhole(from, patterns), from, to);
}

bool CopyTree(const QString& from, const QString& to, int depthLeft = kDeepestFolder) {
    const auto listing = files::ListWhole(from);
    return depthLeft > 0 && CopyListed(listing, from, to) &&
           std::ranges::all_of(listing->folders, [&](const QString& name) {
               return paths::IsPlainName(name) && CopyTree(from + name + "\\", to + name + "\\", depthLeft - 1);
           });
}

// The three-dimensional data are left on the card.
bool CopyCharts(const QString& card, const QString& copy) {
    const QString from = card + kChartFolder;
    const QString to = copy + kChartFolder;
    if (files::List(from + "3D", "*.tdm").isEmpty()) return CopyTree(card + "Pelagrim\\", copy + "Pelagrim\\");
    return CopyFiles(from, to) && CopyFiles(from + "image\\", to + "image\\") && CopyTree(from + "PB\\", to + "PB\\");
}

// Those that the card's new edition has under another file name, or has dropped. An old chart's deep water could hide a
// new shoal. A card that is pulled out lists as empty.
bool RemoveOtherCharts(const QString& card, const QString& copy) {
    const auto current = files::ListWhole(card + kChartFolder, kCharts),
               stored = files::ListWhole(copy + kChartFolder, kCharts);
    return current && stored && !current->files.isEmpty() &&
           std::ranges::all_of(stored->files, [&](const QString& name) {
               return current->files.contains(name, Qt::CaseInsensitive) || files::Remove(copy + kChartFolder + name);
           });
}

// Who reads the description goes by its date, so all else is new by then.
bool RenewCopy(const QString& card, const QString& copy) {
    return CopyFiles(card, copy, "*.pdf;*.xml") && CopyCharts(card, copy) && RemoveOtherCharts(card, copy) &&
           CopyFiles(card, copy, QString("%1;%2").arg(kNameFile, kContentsFile)) &&
           files::Copy(card + kTagFile, copy + kTagFile);
}

// "2023.01.15"
QString DateOf(const ChartListEntry& entry) {
    static const QRegularExpression date(R"(Downloaded(\d{4}\.\d\d\.\d\d))");
    return date.match(entry.Description).captured(1);
}

}  // namespace

QString CardRoot(char drive) { return QString(QChar(drive)) + ":\\"; }

QString CopyRoot(const QString& tag) { return kCopiesFolder + tag + "\\"; }

QStringList ChartFiles(const QString& root) { return files::List(root + kChartFolder, kCharts); }

ChartSizes ChartSizesOn(const QString& root) {
    ChartSizes sizes;
    for (const QString& name : ChartFiles(root)) sizes[name] = files::Size(root + kChartFolder + name);
    return sizes;
}

bool HasPilotBookPages(const QString& root) { return !files::List(root + kChartFolder + "image", "*.G1").isEmpty(); }

QString CleanCardText(const QString& text) { return QString(text).remove(QRegularExpression("[^A-Za-z0-9, ]")); }

ChartListEntry ParseContentsLine(const QString& line) {
    const QString cleaned = CleanCardText(line.trimmed()).replace("     ", "");
    const auto nameEnd = cleaned.indexOf(' ', kShortestName);
    ChartListEntry entry;
    entry.Description = WithDownloadTime(cleaned).trimmed().left(kDescriptionLength);
    entry.Name = (nameEnd < 0 ? cleaned : entry.Description.left(nameEnd)).left(kNameLength).trimmed();
    entry.described = true;
    return entry;
}

std::optional<QString> ReadCardTag(const QString& root) {
    auto tag = FirstLine(root + kTagFile);
    QString refused;
    if (!tag || tag->size() > kNameLength || *tag == "." || *tag == ".." || !paths::IsPlainName(*tag) ||
        !common::IsValidFileName(*tag, refused)) {
        return std::nullopt;
    }
    return tag;
}

ChartListEntry ReadListEntry(const QString& root, const QString& tag) {
    const auto contents = FirstLine(root + kContentsFile);
    ChartListEntry entry = contents ? ParseContentsLine(*contents) : ChartListEntry{};
    entry.Tag = tag;
    if (!contents) entry.Name = tag;
    if (const auto name = FirstLine(root + kNameFile)) {
        entry.Name = name->left(kNameLength);
        entry.named = true;
    }
    return entry;
}

QStringList RowsOf(const std::vector<ChartListEntry>& entries) {
    QStringList rows;
    for (const ChartListEntry& entry : entries) {
        const auto alike = std::ranges::count(entries, entry.Name, &ChartListEntry::Name);
        rows << (alike > 1 ? (entry.Name + "  " + DateOf(entry)).trimmed() : entry.Name);
    }
    return rows;
}

bool WriteCardName(const QString& root, const QString& name) { return files::SaveLines(root + kNameFile, {name}); }

bool NoteCardLoaded(const QString& root) {
    KeepMarker(kUsedMarker, kMarkerLine, false);
    const bool afterDemo = KeepMarker(kOkMarker, kMarkerLine, false);
    const bool otherFolder = KeepMarker(kLastMarker, (root + kChartFolder).chopped(1), true);
    return afterDemo || otherFolder;
}

void ForgetLastCard() {
    files::Remove(kOkMarker);
    files::Remove(kLastMarker);
}

bool CopyCard(const QString& cardRoot, const QString& tag) {
    if (files::FolderExists(CopyRoot(tag))) return RenewCopy(cardRoot, CopyRoot(tag));
    const QString staging = kStagingFolder;
    files::RemoveFolder(staging);
    // A card that is pulled out lists as empty, so it must still be there at the end.
    const bool copied = CopyFiles(cardRoot, staging + "\\") && CopyCharts(cardRoot, staging + "\\") &&
                        !ChartFiles(cardRoot).isEmpty() &&
                        files::Copy(cardRoot + kTagFile, staging + "\\" + kTagFile) &&
                        files::MakeFolder(kCopiesFolder) && files::Rename(staging, kCopiesFolder + tag);
    if (!copied) files::RemoveFolder(staging);
    return copied;
}

}  // namespace zarvo::chart
