// The control tables, compiled into the program. docs/program.md describes their columns.
#pragma once

#include <span>
#include <string_view>

namespace zarvo {

std::span<const std::string_view> ControlTables();

}  // namespace zarvo
