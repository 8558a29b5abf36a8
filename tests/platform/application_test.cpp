#include "platform/ui/application.h"

#include <gtest/gtest.h>
#include <unistd.h>

namespace zarvo::test {

void SayWhenNobodyReads() {
    char name[] = "test";
    char* arguments[] = {name, nullptr};
    int count = 1, ends[2]{};
    qputenv("QT_QPA_PLATFORM", "offscreen");
    const Application application(count, arguments, {});
    const bool lost = pipe(ends) == 0 && close(ends[0]) == 0 && write(ends[1], "GPS", 3) < 0;
    _exit(lost ? 0 : 1);
}

TEST(Application, GoesOnWhenTheReaderOfItsMessagesHasLeft) {
    GTEST_FLAG_SET(death_test_style, "threadsafe");
    EXPECT_EXIT(SayWhenNobodyReads(), testing::ExitedWithCode(0), "");
}

}  // namespace zarvo::test
