// The numbered texts of one chart file, in each of its languages.
#pragma once

#include <map>

#include "chartmaker/chart.h"
#include "chartmaker/writer/byte_writer.h"

namespace zarvo::chartmaker {

/// UTF-8 to code page 1252; refuses a character that it lacks.
std::string ToCodePage(const std::string& text);

class TextTable {
public:
    /// Equal texts share an id.
    std::uint16_t Id(const std::string& text);
    /// The text records of a language and their end record. The first language holds every text.
    void Write(ByteWriter& out, const Language& language, bool first) const;

private:
    std::map<std::string, std::uint16_t> ids_;
    std::vector<std::string> texts_;
};

}  // namespace zarvo::chartmaker
