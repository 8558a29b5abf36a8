#include "tests/driver/driver.h"

namespace zarvo::test {

TEST(ControlTables, AreFreeOfFaults) {
    testing::internal::CaptureStderr();
    const Driver d;
    EXPECT_THAT(testing::internal::GetCapturedStderr(), testing::Not(testing::HasSubstr("control table")));
}

}  // namespace zarvo::test
