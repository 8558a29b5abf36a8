# Makes control_names.h (the constants of namespace ctl) and control_tables.cpp (the tables' text) in OUT.
cmake_minimum_required(VERSION 3.25)
file(GLOB tables ${CMAKE_CURRENT_LIST_DIR}/controls/*.tsv)

execute_process(COMMAND awk -f ${CMAKE_CURRENT_LIST_DIR}/names.awk ${tables} OUTPUT_VARIABLE names COMMAND_ERROR_IS_FATAL ANY)
file(CONFIGURE OUTPUT ${OUT}/program/window/control_names.h @ONLY CONTENT
    "#pragma once\n#include \"platform/ui/control_id.h\"\nnamespace zarvo::ctl {\n@names@}\n")

foreach(table ${tables})
    file(READ ${table} text)
    string(APPEND texts "R\"table(${text})table\"sv,\n")
endforeach()
file(WRITE ${OUT}/control_tables.cpp "#include \"program/window/control_tables.h\"
using namespace std::literals;
constexpr std::string_view kTables[] = {\n${texts}};
std::span<const std::string_view> zarvo::ControlTables() { return kTables; }\n")
