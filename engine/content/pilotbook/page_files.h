// The page files under a chart's folder "PB". A page is named by its path from that folder, in any letter case, and
// no name or link leads out of it.
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace zarvo::engine::pilotbook {

using FolderPath = std::vector<std::string>;

struct PagePath {
    FolderPath folder;
    std::string file;
};

/// Follows a name with either kind of separator from a folder; nothing when it leaves "PB".
std::optional<PagePath> ResolvePage(FolderPath from, std::string_view name);

inline constexpr int kIndexPage = -1;
inline constexpr std::string_view kIndexName = "index";

/// A folder whose pages are "1.htm", "2.htm" and so on, and perhaps "index.htm".
struct NumberedBook {
    FolderPath folder;
    std::string extension;
    int lowest = 100, highest = 0;  ///< A page whose name is no number counts as 0.

    bool HasIndex() const { return lowest == kIndexPage; }
    int PageCount() const { return highest + (HasIndex() ? 1 : 0); }
    PagePath PathOf(int number) const;

    std::vector<int> numbers = {};  ///< Those that have a file, in ascending order.
};

/// The number of the page with this file name.
int PageNumber(std::string_view file);

/// The address under which the parser knows a page file: "FILE:///" and its name, with slashes only.
std::string PageAddress(std::string fileName);

class PageFiles {
public:
    PageFiles() = default;
    explicit PageFiles(const std::string& chartFolder);

    /// Empty when its folder is missing.
    std::string NativeFile(const PagePath& path) const;
    /// Whether it can be opened.
    bool CheckPageFile(const PagePath& path) const;
    std::optional<std::string> Read(const PagePath& path) const;
    /// The page of that name with the extension ".htm", else ".pbp", whichever the name has.
    std::optional<PagePath> FindPage(const PagePath& path) const;
    /// The book of the pages that lie beside this one and have its extension.
    NumberedBook ScanBookFolder(const PagePath& page) const;

private:
    std::string NativeFolder(const FolderPath& folder) const;

    std::string root_;
};

}  // namespace zarvo::engine::pilotbook
