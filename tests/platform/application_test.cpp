/*
 * Runs each trial with a real Application in a child process and judges it by the exit code.
 */
#include "platform/ui/application.h"

#include <gtest/gtest.h>
#include <unistd.h>

#include <QCoreApplication>
#include <QEvent>

namespace zarvo::test {

// In a process of its own, which ends with 0 when the trial succeeds.
void ExpectInApplication(bool (*trial)(Application&)) {
    // This style starts the test program afresh for the child, so Qt doesn't run in a mere fork.
    GTEST_FLAG_SET(death_test_style, "threadsafe");
    const auto run = [trial] {
        char name[] = "test";
        char* arguments[] = {name, nullptr};
        int count = 1;
        qputenv("QT_QPA_PLATFORM", "offscreen");
        Application application(count, arguments, {});
        // Leaves without destructors or exit handlers, so the trial alone decides the code.
        _exit(trial(application) ? 0 : 1);
    };
    EXPECT_EXIT(run(), testing::ExitedWithCode(0), "");
}

TEST(Application, GoesOnWhenTheReaderOfItsMessagesHasLeft) {
    ExpectInApplication([](Application&) {
        int ends[2]{};
        // Writing to a pipe without a reader raises SIGPIPE, which by default would end the
        // process before write could return -1.
        return pipe(ends) == 0 && close(ends[0]) == 0 && write(ends[1], "GPS", 3) < 0;
    });
}

TEST(Application, EndsInOrderWithTheSession) {
    ExpectInApplication([](Application& application) {
        int endings = 0;
        application.OnTermination([&endings] { ++endings; });
        QEvent quit(QEvent::Quit);
        QCoreApplication::sendEvent(QCoreApplication::instance(), &quit);
        return endings == 1;
    });
}

}  // namespace zarvo::test
