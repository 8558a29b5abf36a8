// A row of a table of keys.
#pragma once

#include <algorithm>
#include <span>

#include "program/helm/internal.h"

namespace zarvo::helm {

// A row matches whatever other modifiers are held as well.
enum class With { Any, Shift, Ctrl };

struct Shortcut {
    int code;
    With modifier;
    void (*action)(Program&);
    common::Wording help{};  // of the rows that the key help lists

    bool Matches(const KeyEvent& key) const {
        return code == key.code && (modifier == With::Any || (modifier == With::Shift ? key.shift : key.ctrl));
    }
};

// The first row that matches acts. True when there is one.
inline bool RunFirstMatch(Program& p, std::span<const Shortcut> rows, const KeyEvent& key) {
    const auto row = std::ranges::find_if(rows, [&key](const Shortcut& row) { return row.Matches(key); });
    if (row == rows.end()) return false;
    row->action(p);
    return true;
}

template <const ControlId& button>
void Press(Program& p) {
    p.ui[button].Press();
}

}  // namespace zarvo::helm
