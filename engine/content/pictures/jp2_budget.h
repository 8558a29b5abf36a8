// The JPEG 2000 decoder sets memory aside for every tile, code block and packet that a header announces, before it
// reads any data: a file of a few hundred bytes could take gigabytes. So the headers are counted through first.
#pragma once

#include <cstdint>
#include <span>

namespace zarvo::engine {

/// False for too many tiles, components, code blocks or packets, and for a JP2 file whose headers can't be followed
/// the way the decoder will. Any other damage is left for the decoder to find.
bool FitsJp2Budget(std::span<const std::uint8_t> file);

}  // namespace zarvo::engine
