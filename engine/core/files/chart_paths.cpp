#include "engine/core/files/chart_paths.h"

#include <QFile>

#include "platform/core/files.h"
#include "platform/core/paths.h"
#include "platform/core/text.h"

namespace zarvo::engine {
namespace {

/// The system's encoding; what is no text in that is taken as code page 1252, like the engine's other texts.
QString Decoded(std::string_view path) {
    const QByteArray bytes(path.data(), static_cast<qsizetype>(path.size()));
    const QString decoded = QFile::decodeName(bytes);
    return QFile::encodeName(decoded) == bytes ? decoded : text::Decode(bytes);
}

std::string Resolved(const QString& path) { return QFile::encodeName(paths::Resolve(path)).toStdString(); }

}  // namespace

std::string NativePath(std::string_view path) { return Resolved(Decoded(path)); }

std::string FolderOf(const std::string& path) { return path.substr(0, path.rfind('/')); }

std::string PathInFolder(const std::string& folder, std::string_view name) {
    if (name == ".." || name.find_first_of("/\\") != std::string_view::npos) return {};
    return Resolved(Decoded(folder) + u'/' + Decoded(name));
}

std::string CompanionPath(const std::string& chartPath, std::string_view extension) {
    if (chartPath.empty()) return {};
    const std::size_t dot = chartPath.find_last_of("./");
    const bool hasExtension = dot != std::string::npos && chartPath[dot] == '.';
    return NativePath(chartPath.substr(0, hasExtension ? dot : std::string::npos) + '.' + std::string(extension));
}

std::vector<std::string> ListChartFiles(const std::string& folder) {
    std::vector<std::string> charts;
    if (folder.empty()) return charts;
    for (const QString& name : files::List(Decoded(folder), "*.kl2"))
        charts.push_back(folder + '/' + QFile::encodeName(name).toStdString());
    return charts;
}

}  // namespace zarvo::engine
