#include "foundation/Common/TimerManager.h"
#include "engine/testing/LogCapture.h"
#include "engine/testing/Stepping.h"
#include <gtest/gtest.h>

namespace AOT {
namespace {

struct TimerManagerTest : testing::Test {
    Testing::LogCapture log;
    int calls = 0;
    std::function<void()> count = [this] { calls++; };

    int CallsAfter(double seconds) {
        frame.Step(seconds);
        return std::exchange(calls, 0);
    }
};

TEST_F(TimerManagerTest, ARepeatingTimerKeepsItsScheduleAndCatchesUp) {
    TimerManager::Register(this, 1, count, false);
    EXPECT_EQ(CallsAfter(0.4), 0);
    EXPECT_EQ(CallsAfter(0.65), 1);
    EXPECT_EQ(CallsAfter(2.55), 2);
    EXPECT_EQ(CallsAfter(0.4), 1);
    TimerManager::UnRegister(this);
    EXPECT_EQ(CallsAfter(5), 0);
}

TEST_F(TimerManagerTest, AOneShotTimerFiresOnceAfterALongFrameAndMayStartTheNext) {
    TimerManager::Register("retry", 1, [&] {
        count();
        TimerManager::UnRegister("retry");
        TimerManager::Register("retry", 1, [&] { TimerManager::Register("retry", 1, count); });
    });
    EXPECT_EQ(CallsAfter(3.5), 1);
    EXPECT_EQ(CallsAfter(1), 0);
    EXPECT_EQ(CallsAfter(1), 1);
    EXPECT_EQ(CallsAfter(1), 0);
}

TEST_F(TimerManagerTest, AnOwnerKeepsItsFirstTimerAndAPeriodMustBePositive) {
    TimerManager::Register("owner", 0, [] { FAIL(); });
    EXPECT_EQ(log.Count("Register fail! delayTime is unusable"), 1);
    TimerManager::Register("owner", 1, count);
    TimerManager::Register(std::string("owner"), 0.1, [] { FAIL(); });
    EXPECT_EQ(CallsAfter(1), 1);
}

TEST_F(TimerManagerTest, AFailingCallbackStaysDueAndStopsNoOther) {
    bool broken = true;
    TimerManager::Register("first", 1, [&] { broken ? throw Error("broken") : count(); });
    TimerManager::Register("second", 1, count);
    EXPECT_EQ(CallsAfter(1), 1);
    EXPECT_EQ(log.Count("Run() error:"), 1);
    broken = false;
    EXPECT_EQ(CallsAfter(0.01), 1);
    EXPECT_EQ(CallsAfter(5), 0);
}

TEST_F(TimerManagerTest, WhatIsRemovedDuringAPassIsNotCalledAnyMore) {
    auto removeBoth = [&] {
        count();
        TimerManager::UnRegister("first");
        TimerManager::UnRegister("second");
    };
    TimerManager::Register("first", 1, removeBoth, false);
    TimerManager::Register("second", 1, count);
    EXPECT_EQ(CallsAfter(3), 1);
}

TEST_F(TimerManagerTest, TheTimersGoWithTheManager) {
    TimerManager::Register("first", 1, [] { Destroy(TimerManager::Instance()->Owner()); });
    TimerManager::Register("second", 1, count, false);
    EXPECT_EQ(CallsAfter(1), 0);
    TimerManager::Register("third", 1, count);
    EXPECT_EQ(CallsAfter(1), 1);
}

} // namespace
} // namespace AOT
