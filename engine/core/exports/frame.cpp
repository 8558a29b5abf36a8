#include "engine/core/exports/frame.h"

#include <algorithm>

namespace zarvo::engine {

int PutText(char* buffer, std::string_view text, std::size_t limit) {
    if (buffer) buffer[text.copy(buffer, std::min(limit, kTextLimit))] = '\0';
    return KL_OK;
}

}  // namespace zarvo::engine
