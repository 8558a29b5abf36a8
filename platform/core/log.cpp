#include "platform/core/log.h"

#include <cstdio>
#include <mutex>

namespace zarvo {

void Log(const QString& line) {
    constexpr std::size_t kRemembered = 64;
    static std::array<std::size_t, kRemembered> recent{};
    static std::size_t next = 0;
    static std::mutex mutex;
    const std::scoped_lock lock(mutex);
    const std::size_t hash = qHash(line);
    if (std::ranges::find(recent, hash) != recent.end()) return;
    recent[next++ % recent.size()] = hash;
    std::fprintf(stderr, "zarvo: %s\n", line.toUtf8().constData());
}

}  // namespace zarvo
