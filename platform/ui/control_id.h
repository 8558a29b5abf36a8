// How code names a control. The constants themselves are made from the control tables, in namespace ctl.
#pragma once

#include <cstdint>
#include <string_view>

namespace zarvo {

struct ControlId {
    static constexpr int kNoIndex = -1;

    std::uint32_t array = 0;
    int index = kNoIndex;

    bool operator==(const ControlId&) const = default;
    auto operator<=>(const ControlId&) const = default;
};

/// Controls that share a name and differ by index, with gaps.
class ControlArray {
public:
    /// "FormMain.CommandButtons"
    explicit constexpr ControlArray(std::string_view name) {
        for (const char c : name) hash_ = (hash_ ^ std::uint8_t(c)) * 16777619U;  // FNV-1a
    }

    /// By a number or an enum.
    template <class Index>
    constexpr ControlId operator[](Index index) const {
        return {hash_, static_cast<int>(index)};
    }
    constexpr ControlId Single() const { return {hash_}; }
    constexpr bool Holds(ControlId id) const { return id.array == hash_; }

private:
    std::uint32_t hash_ = 2166136261U;
};

}  // namespace zarvo
