// Parses a page with libxml2 and feeds the builder. Nothing but the given bytes is read: no file, no network.
#pragma once

#include <string_view>
#include <vector>

#include "engine/content/pilotbook/page/tokens.h"

namespace zarvo::engine::pilotbook {

/// The page is code page 1252, whatever it declares. The address only names it.
std::vector<PageToken> ParsePage(std::string_view html, const std::string& address);

}  // namespace zarvo::engine::pilotbook
