#include "platform/core/library.h"

#include <dlfcn.h>

#include <QFileInfo>

#include "platform/core/log.h"
#include "platform/core/paths.h"

namespace zarvo {
namespace {

QString FileOf(const QString& name) { return paths::Resolve(Library::Folder() + "/lib" + paths::StemOf(name) + ".so"); }

}  // namespace

Library::Library(const QString& name) {
    handle_ = dlopen(QFile::encodeName(FileOf(name)).constData(), RTLD_NOW | RTLD_LOCAL);
    if (handle_) return;
    error_ = QString::fromLocal8Bit(dlerror());
    Log(error_);
}

Library::~Library() {
    if (handle_) dlclose(handle_);
}

QString Library::Folder() {
    static constexpr char kInThisLibrary = 0;
    Dl_info self{};
    dladdr(&kInThisLibrary, &self);
    return QFileInfo(QFile::decodeName(self.dli_fname)).canonicalPath();
}

bool Library::IsInstalled(const QString& name) { return QFileInfo::exists(FileOf(name)); }

void* Library::Address(const char* name) const { return handle_ ? dlsym(handle_, name) : nullptr; }

}  // namespace zarvo
