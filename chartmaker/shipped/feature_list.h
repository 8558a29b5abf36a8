// The lists "features.txt" in "sources", one entry a line; sources/README.md explains them.
#pragma once

#include <functional>

#include "chartmaker/chart.h"

namespace zarvo::chartmaker {

struct Entry {
    std::string kind;
    std::vector<std::string> words;  ///< The bare ones after the kind.
    std::vector<std::string> texts;  ///< Those in quotes.
    Path points;
    Attributes attributes;
    Zoom zoom{0, kSeaStep};
    std::string source;  ///< File and line.

    const std::string& Word(std::size_t index) const;
    double Number(std::size_t index) const;
    /// Empty when there is none.
    std::string Text(std::size_t index) const { return index < texts.size() ? texts[index] : ""; }
    LonLat At() const;
};

using FeatureList = std::vector<Entry>;

FeatureList ReadFeatureList(const std::filesystem::path& file);

/// Calls `take` with each entry of a kind. All that it refuses are reported together, by file and line.
void ForEntries(const FeatureList& list, std::string_view kind, const std::function<void(const Entry&)>& take);

}  // namespace zarvo::chartmaker
