// Reads the control tables. docs/program.md describes them.
#pragma once

#include <span>
#include <string_view>

#include "platform/ui/controls/control_data.h"

namespace zarvo {

/// What the names of the main window's controls begin with.
inline constexpr char kMainForm[] = "FormMain.";

using TableFaultHandler = std::function<void(const QString& fault)>;

/// The controls, linked to their containers, in the tables' order. Reading goes on after a faulty row or word.
std::vector<std::unique_ptr<Control>> ReadControlTables(std::span<const std::string_view> tables,
                                                        const TableFaultHandler& fault);

}  // namespace zarvo
