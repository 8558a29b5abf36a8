#include "platform/ui/waiter.h"

#include <gtest/gtest.h>

#include "platform/ui/guarded.h"
#include "tests/driver/doubles.h"

namespace zarvo::test {
namespace {

struct WaiterTest : testing::Test {
    WaiterTest() { NeedApplication(); }

    ManualClock clock;
    Waiter waiter{clock, [this](std::optional<Stamp> due, bool) { clock.Advance(due.value() - clock.Now()); }};
    int ticks = 0;
};

}  // namespace

TEST_F(WaiterTest, EndingTheProgramEndsNestedWaits) {
    const auto never = [] { return false; };
    Timer ender(waiter, 500, [&] { waiter.End(); });
    Timer inner(waiter, 100, [&] { ticks += waiter.Until(never) ? 0 : 1; });
    ender.Start();
    inner.Start();
    EXPECT_FALSE(waiter.Until(never));
    EXPECT_EQ(ticks, 1);  // and it never ran inside its own tick
}

TEST_F(WaiterTest, StartingARunningTimerChangesNothing) {
    Timer timer(waiter, 250, [&] { ++ticks; });
    for (int i = 0; i < 10; ++i) {
        timer.Start();
        waiter.For(0.1);
    }
    EXPECT_EQ(ticks, 4);
}

TEST_F(WaiterTest, APauseKeepsTheBeat) {
    Timer timer(waiter, 250, [&] { ++ticks; });
    timer.Start();
    for (int i = 0; i < 10; ++i) {
        {
            const Timer::Pause pause(timer);
            waiter.For(0.1);
        }
        waiter.For(0);
    }
    EXPECT_EQ(ticks, 4);
}

TEST_F(WaiterTest, APauseLeavesTheTimerAsItFoundItOrAsAnotherHasLeftIt) {
    const auto nothing = [](Timer&) {};
    const auto start = [](Timer& timer) { timer.Start(); };
    const auto stop = [](Timer& timer) { timer.Stop(); };
    const auto pauseAgain = [](Timer& timer) { const Timer::Pause inner(timer); };
    struct Case {
        std::function<void(Timer&)> before, meanwhile;
        int ticksInPause, ticksAfter;
    };
    for (const Case& row : {Case{nothing, nothing, 0, 0},
                            {start, nothing, 0, 2},  // the tick that was held up, and the next
                            {start, pauseAgain, 0, 2},
                            {start, stop, 0, 0},
                            {start, start, 1, 1},
                            {nothing, start, 1, 1}}) {
        Timer timer(waiter, 100, [&] { ++ticks; });
        row.before(timer);
        {
            const Timer::Pause pause(timer);
            row.meanwhile(timer);
            waiter.For(0.1);
            EXPECT_EQ(std::exchange(ticks, 0), row.ticksInPause);
        }
        waiter.For(0.1);
        EXPECT_EQ(std::exchange(ticks, 0), row.ticksAfter);
    }
}

TEST_F(WaiterTest, AForbiddenWaitIsAFailureThatStopsNoTimer) {
    int failures = 0;
    const FailureListener listener([&](const char*) { ++failures; });
    Timer timer(waiter, 250, [&] {
        const auto noWaiting = waiter.ForbidWaiting();
        waiter.For(0);
    });
    timer.Start();
    waiter.For(1);
    EXPECT_EQ(failures, 4);
}

TEST_F(WaiterTest, AClosedGateKeepsATimerOff) {
    Timer timer(waiter, 250, [&] { ++ticks; });
    timer.SetGate(false);
    {
        const Timer::Pause pause(timer);
    }
    waiter.For(1);
    EXPECT_EQ(ticks, 0);
}

}  // namespace zarvo::test
