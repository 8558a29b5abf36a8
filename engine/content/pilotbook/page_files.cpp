#include "engine/content/pilotbook/page_files.h"

#include <algorithm>
#include <filesystem>

#include "engine/content/text_order.h"
#include "engine/core/files/chart_paths.h"
#include "engine/core/files/data_file.h"
#include "engine/core/text/plain_text.h"
#include "platform/core/text.h"

namespace zarvo::engine::pilotbook {
namespace {

/// Far more than the runs that a page can show.
constexpr std::size_t kMaxPageBytes = 2 << 20;

std::string StemOf(std::string_view file) { return std::string(file.substr(0, file.find('.'))); }

/// Empty for no such place. The name is code page 1252, the names on the disk are UTF-8.
std::string EntryOf(const std::string& folder, const std::string& name) {
    return folder.empty() ? folder : PathInFolder(folder, text::Decode(QByteArray::fromStdString(name)).toStdString());
}

}  // namespace

std::optional<PagePath> ResolvePage(FolderPath from, std::string_view name) {
    for (;;) {
        const std::size_t end = name.find_first_of("/\\");
        const std::string part(name.substr(0, end));
        if (end == std::string_view::npos) return PagePath{std::move(from), part};
        name.remove_prefix(end + 1);
        if (part == "..") {
            if (from.empty()) return std::nullopt;
            from.pop_back();
        } else if (!part.empty() && part != ".") {
            from.push_back(part);
        }
    }
}

PagePath NumberedBook::PathOf(int number) const {
    return {folder, (number == kIndexPage ? std::string(kIndexName) : std::to_string(number)) + extension};
}

int PageNumber(std::string_view file) {
    if (CompareTextNoCase(StemOf(file), kIndexName) == 0) return kIndexPage;
    return std::max(ParseInteger(StemOf(file)), 0);
}

std::string PageAddress(std::string fileName) {
    std::replace(fileName.begin(), fileName.end(), '\\', '/');
    return Folded(fileName).starts_with("file:") ? fileName : "FILE:///" + fileName;
}

PageFiles::PageFiles(const std::string& chartFolder) : root_(PathInFolder(chartFolder, "PB")) {}

std::string PageFiles::NativeFolder(const FolderPath& folder) const {
    std::string path = root_;
    for (const std::string& part : folder) path = EntryOf(path, part);
    return path;
}

std::string PageFiles::NativeFile(const PagePath& path) const { return EntryOf(NativeFolder(path.folder), path.file); }

bool PageFiles::CheckPageFile(const PagePath& path) const { return DataFile::Open(NativeFile(path)) != nullptr; }

std::optional<std::string> PageFiles::Read(const PagePath& path) const {
    const std::unique_ptr<DataFile> file = DataFile::Open(NativeFile(path));
    if (!file) return std::nullopt;
    return FileCursor(*file).ReadBytes(std::min<std::size_t>(file->Size(), kMaxPageBytes));
}

std::optional<PagePath> PageFiles::FindPage(const PagePath& path) const {
    for (const char* extension : {".htm", ".pbp"}) {
        PagePath page{path.folder, StemOf(path.file) + extension};
        if (CheckPageFile(page)) return page;
    }
    return std::nullopt;
}

NumberedBook PageFiles::ScanBookFolder(const PagePath& page) const {
    NumberedBook book{page.folder, page.file.substr(StemOf(page.file).size())};
    std::error_code error;
    for (std::filesystem::directory_iterator entry(NativeFolder(page.folder), error), end; !error && entry != end;
         entry.increment(error)) {
        const std::string file = Folded(entry->path().filename());
        if (!file.ends_with(book.extension)) continue;
        const int number = PageNumber(file);
        book.lowest = std::min(book.lowest, number);
        book.highest = std::max(book.highest, number);
        if (file == book.PathOf(number).file) book.numbers.push_back(number);
    }
    std::sort(book.numbers.begin(), book.numbers.end());
    return book;
}

}  // namespace zarvo::engine::pilotbook
