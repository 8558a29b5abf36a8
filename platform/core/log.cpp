#include "platform/core/log.h"

#include <cstdio>

namespace zarvo {

void Log(const QString& line) {
    static std::array<std::size_t, 64> recent{};
    static std::size_t next = 0;
    const std::size_t hash = qHash(line);
    if (std::ranges::find(recent, hash) != recent.end()) return;
    recent[next++ % recent.size()] = hash;
    std::fprintf(stderr, "zarvo: %s\n", line.toUtf8().constData());
}

}  // namespace zarvo
