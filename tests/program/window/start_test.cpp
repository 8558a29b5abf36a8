#include "platform/ui/controls/table.h"
#include "program/window/control_tables.h"
#include "tests/driver/driver.h"

namespace zarvo::test {
namespace {

std::vector<std::string> FaultsOf(std::span<const std::string_view> tables) {
    NeedApplication();
    std::vector<std::string> faults;
    ReadControlTables(tables, [&](const QString& fault) { faults.push_back(fault.toStdString()); });
    return faults;
}

TEST(ControlTables, AreFreeOfFaults) { EXPECT_THAT(FaultsOf(ControlTables()), testing::IsEmpty()); }

TEST(ControlTables, EachKindOfFaultIsFound) {
    constexpr std::string_view kBroken[] = {
        "heading\n"
        "FormMain\t\t\twindow\t\tWindow\n"
        "FormMain\t\t\tknob\tWindow\tA\n"
        "FormMain\t\t\tlabel\tWindow\tA\t\t\tshiny\n"
        "FormMain\t\t\tlabel\tNowhere\tB\n"};
    EXPECT_THAT(FaultsOf(kBroken),
                testing::ElementsAre("FormMain.A has an unknown kind", "FormMain.A has the unknown word shiny",
                                     "FormMain.A stands twice", "FormMain.B has no container FormMain.Nowhere"));
}

}  // namespace
}  // namespace zarvo::test
