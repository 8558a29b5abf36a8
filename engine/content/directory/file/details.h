// The named details of an entry: telephone, depths, opening hours and the like.
#pragma once

#include <string_view>
#include <variant>
#include <vector>

#include "engine/content/directory/file/directory_table.h"

namespace zarvo::engine::directory {

/// A number that stands for something and means nothing to a reader.
struct DetailCode {
    std::uint32_t code = 0;
    bool operator==(const DetailCode&) const = default;
};

using DetailValue = std::variant<std::int64_t, float, DetailCode, std::string>;

struct DetailResult {
    std::string name;  ///< In the selected language.
    std::vector<DetailValue> values;
};

/// The field of that English name. Nothing when the entry has none, or when a value is unknown or not applicable.
std::optional<DetailResult> GetEntryDetail(const DirectoryTable& table, int code, std::string_view fieldName);

}  // namespace zarvo::engine::directory
