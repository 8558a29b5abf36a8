#include "engine/query/words/value_items.h"

#include <bitset>
#include <map>
#include <string_view>

#include "engine/catalogue/codes.h"

namespace zarvo::engine {
namespace {

constexpr int kLastStandardClass = cls::WRECKS, kFirstOwnClass = cls::addare, kUnknownClass = 218;

struct ClassRun {
    int firstClass, lastClass, firstItem;
};
constexpr ClassRun kClassRuns[] = {
    {0, kLastStandardClass, 1201},    {kFirstOwnClass, cls::poiwrk, 1361},  {cls::psgiio, cls::panpho, 1511},
    {cls::rutmrk, cls::vlybot, 2510}, {kUnknownClass, kUnknownClass, 1375},
};

}  // namespace

int ValueIndexOfClass(int code) {
    constexpr int kStandardBase = 2419, kOwnBase = 2339;
    if (code >= 0 && code <= kLastStandardClass) return 2 * code + kStandardBase;
    return 2 * (code >= kFirstOwnClass && code < kUnknownClass ? code : kUnknownClass) + kOwnBase;
}

ValueNameIndexTable MakeValueNameIndexTable() {
    ValueNameIndexTable table;
    table.fill(valueitem::Empty);
    std::bitset<valueitem::Last + 1> taken;
    taken.set(valueitem::Empty).set(valueitem::Rocks);
    for (const ClassRun& run : kClassRuns)
        for (int code = run.firstClass, item = run.firstItem; code <= run.lastClass; ++code, ++item)
            taken.set(table[ValueIndexOfClass(code)] = item);

    // The values take the other items in their order.
    std::map<std::string_view, int> shared{{"Unpopulated", 0}, {"Not Applicable", 0}, {"Other", 0}};
    for (int index = 0, item = 0; index < ValueIndexOfClass(0); ++index) {
        const char* name = catalogue::GetNameText(index);
        if (!name) continue;
        const auto same = shared.find(name);
        if (same != shared.end() && same->second != 0) {
            table[index] = same->second;
            continue;
        }
        do ++item;
        while (taken.test(item));
        table[index] = item;
        if (same != shared.end()) same->second = item;
    }
    return table;
}

}  // namespace zarvo::engine
