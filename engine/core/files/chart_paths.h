// From the paths that callers give to the files of a chart. Everything behind the exports works on native paths.
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace zarvo::engine {

/// A drive path ("C:\Charts\A1.kl2") or a native one, as a native path in the letter case that the disk has.
std::string NativePath(std::string_view path);
/// The path up to, without, its last separator.
std::string FolderOf(const std::string& path);
/// The entry of that name in the folder, in any letter case; when there is none, where it would be. A name that
/// holds a separator or is ".." gives the empty path, so a name read from a file cannot leave the folder.
std::string PathInFolder(const std::string& folder, std::string_view name);
/// The file beside a chart with the same name and another extension ("pp", "bp2"), in any letter case.
std::string CompanionPath(const std::string& chartPath, std::string_view extension);
/// The files "*.kl2" of a folder, in the order of their names.
std::vector<std::string> ListChartFiles(const std::string& folder);

}  // namespace zarvo::engine
