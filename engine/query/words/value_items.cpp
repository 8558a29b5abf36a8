#include "engine/query/words/value_items.h"

#include <bitset>
#include <map>
#include <string_view>

#include "engine/catalogue/codes.h"

namespace zarvo::engine {
namespace {

constexpr int kNoClass = 255;

struct ClassRun {
    int firstClass, lastClass, firstItem;
};
constexpr ClassRun kClassRuns[] = {
    {0, cls::WRECKS, 1201},           {cls::addare, cls::poiwrk, 1361}, {cls::psgiio, cls::panpho, 1511},
    {cls::rutmrk, cls::vlybot, 2510}, {kNoClass, kNoClass, 1375},
};

}  // namespace

ValueNameIndexTable MakeValueNameIndexTable() {
    ValueNameIndexTable table;
    table.fill(valueitem::Empty);
    std::bitset<valueitem::Last + 1> taken;
    taken.set(valueitem::Empty).set(valueitem::Rocks);
    for (const ClassRun& run : kClassRuns)
        for (int code = run.firstClass, item = run.firstItem; code <= run.lastClass; ++code, ++item)
            taken.set(table[catalogue::GetClassIndex(code)] = item);

    // The values take the other items in their order.
    std::map<std::string_view, int> shared{{"Unpopulated", 0}, {"Not Applicable", 0}, {"Other", 0}};
    for (int index = 0, item = 0; index < catalogue::GetClassIndex(0); ++index) {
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
