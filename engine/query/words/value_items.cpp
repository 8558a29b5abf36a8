#include "engine/query/words/value_items.h"

#include <map>
#include <set>
#include <string_view>

#include "engine/catalogue/codes.h"

namespace zarvo::engine {
namespace {

struct ClassRun {
    int firstClass, firstItem;
};
/// New classes go on with the last run.
constexpr ClassRun kClassRuns[] = {{0, 1201}, {cls::addare, 1361}, {cls::psgiio, 1511}, {cls::rutmrk, 2510}};

}  // namespace

ValueNameIndexTable MakeValueNameIndexTable() {
    const int unknownClass = catalogue::GetClassIndex(catalogue::kUnknownClass);
    ValueNameIndexTable table(unknownClass + 1, valueitem::Empty);
    table[unknownClass] = valueitem::UnknownClass;
    std::set<int> taken{valueitem::UnknownClass, valueitem::Empty, valueitem::Rocks};
    for (int code = 0, item = 0; code < catalogue::kUnknownClass; ++code, ++item) {
        for (const ClassRun& run : kClassRuns)
            if (run.firstClass == code) item = run.firstItem;
        const int index = catalogue::GetClassIndex(code);
        if (index != unknownClass) taken.insert(table[index] = item);
    }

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
        while (taken.contains(item));
        table[index] = item;
        if (same != shared.end()) same->second = item;
    }
    return table;
}

}  // namespace zarvo::engine
