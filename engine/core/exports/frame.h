// The frame of every export: find the first chart map and its first view, do one thing, and turn every exception
// into a result. Also the one way in which a text reaches a caller's buffer, and the list behind a first/next walk.
//
//     int klIsOverZoomed() { return WithView([](ChartView& view) { return view.IsOverZoomed(); }); }
#pragma once

#include <cstddef>
#include <string_view>
#include <vector>

#include "engine/core/chart/chart_map.h"
#include "engine/core/chart_engine.h"
#include "engine/core/errors.h"
#include "engine/core/view/chart_view.h"
#include "engine/krelo2.h"

namespace zarvo::engine {

/// Runs `work`; an engine exception gives minus its code, any other `KL_EXCEPTION`.
template <class Work>
int Guarded(Work&& work) noexcept {
    try {
        return work();
    } catch (const PelagrimException& error) {
        return -error.GetCode();
    } catch (...) {
        return KL_EXCEPTION;
    }
}

template <class Work>
int WithMap(Work&& work, int noMap = KL_NO_MAP) noexcept {
    return Guarded([&]() -> int {
        ChartMap* map = Root().FirstMap();
        return map ? work(*map) : noMap;
    });
}

template <class Work>
int WithView(Work&& work, int noMap = KL_NO_MAP, int noView = KL_NO_VIEW) noexcept {
    return WithMap(
        [&](ChartMap& map) -> int {
            ChartView* view = map.FirstView();
            return view ? work(*view) : noView;
        },
        noMap);
}

/// Writes an out value unless its address is null. Returns `KL_OK`.
template <class T, class Value>
int Put(T* out, Value value) {
    if (out) *out = static_cast<T>(value);
    return KL_OK;
}

inline constexpr std::size_t kTextLimit = KL_TEXT_SIZE - 1;

/// Copies at most `limit` bytes (never more than `kTextLimit`) and a zero; a null buffer is skipped. Returns `KL_OK`.
int PutText(char* buffer, std::string_view text, std::size_t limit = kTextLimit);
inline int PutText(char** reference, std::string_view text, std::size_t limit = kTextLimit) {
    return PutText(reference ? *reference : nullptr, text, limit);
}

/// A caller's text; null is the empty text.
inline std::string_view TextIn(const char* text) { return text ? text : ""; }

/// The argument of a walk's first step. Some walks take any other number but 0 for it too.
inline constexpr int kFirstStep = 1;

/// What a query export fills and a walking export reads. A next step before any first step, or after the end, gives
/// null. Keep it in a struct of your own, held by the root: `Root().Store<NearSites>()`.
template <class T>
class WalkList {
public:
    /// Empties the list, unsets the cursor and hands out the elements for filling.
    std::vector<T>& Refill() {
        items_.clear();
        cursor_ = kUnset;
        return items_;
    }
    const std::vector<T>& Items() const { return items_; }
    int Count() const { return static_cast<int>(items_.size()); }

    T* First() { return MoveTo(0); }
    T* Next() { return Current() ? MoveTo(cursor_ + 1) : nullptr; }
    T* Step(bool first) { return first ? First() : Next(); }
    T* Current() { return cursor_ < items_.size() ? &items_[cursor_] : nullptr; }

private:
    static constexpr std::size_t kUnset = static_cast<std::size_t>(-1);

    T* MoveTo(std::size_t index) {
        cursor_ = index;
        return Current();
    }

    std::vector<T> items_;
    std::size_t cursor_ = kUnset;
};

}  // namespace zarvo::engine
