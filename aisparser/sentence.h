// One "!xxVDM" or "!xxVDO" line, checked and cut into its fields.
#pragma once

#include <string_view>

#include "aisparser/aisparser.h"

namespace zarvo::aisparser {

struct Sentence {
    int partCount = 0;
    int partNumber = 0;        // from 1
    char sequence = 0;         // the field's character; 0 when it is empty
    char channel = 0;          // likewise
    std::string_view payload;  // points into the line
    int fillBits = 0;
};

// Whatever follows the fill bits or the checksum is ignored: receivers put blanks and further fields there.
Result ReadSentence(std::string_view line, Sentence& sentence);

}  // namespace zarvo::aisparser
