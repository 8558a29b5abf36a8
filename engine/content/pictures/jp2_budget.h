// The JPEG 2000 decoder sets memory aside for every tile and code block that a header announces, before it reads any
// data: a file of a few hundred bytes could take gigabytes. So the headers are counted through first.
#pragma once

#include <cstdint>
#include <span>

namespace zarvo::engine {

/// False for too many tiles, components or code blocks. Any other damage is left for the decoder to find.
bool FitsJp2Budget(std::span<const std::uint8_t> file);

}  // namespace zarvo::engine
