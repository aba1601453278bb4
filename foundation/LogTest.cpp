/*
 * Checks where lines go and how they are put together. LogCapture holds what reaches the engine's
 * log, while informational lines are caught by a listener.
 */
#include "foundation/Log.h"
#include "engine/testing/LogCapture.h"
#include <gmock/gmock.h>

namespace AOT {
namespace {

auto Line(const std::string& before, const std::string& after) {
    // The whole line has to match, so a marker that is missing or not expected fails the test.
    return testing::MatchesRegex(before + " [0-2][0-9]:[0-5][0-9]:[0-6][0-9]\\.[0-9]{3} " + after);
}

struct Login {
    void Fail() const { Log::Error(this, "token expired", 401); }
};

template <class Part> constexpr bool FollowsAMessage = requires(Part part) { Log::Error("message", part); };
// For a bool the deleted overload fits as well as the template and wins as a non-template. An int
// or a pointer would need a conversion to bool, so the template takes them.
static_assert(FollowsAMessage<int> && FollowsAMessage<const char*> && !FollowsAMessage<bool>);

TEST(Log, InfoGoesToItsListenersOnly) {
    Testing::LogCapture log;
    std::vector<std::string> lines;
    auto listening = Log::InfoEvent.Subscribe([&](auto& tag, auto& text) { lines.push_back(tag + "|" + text); });
    // A null pointer and an empty optional are both written as "null", and a vector in brackets.
    Log::Info("Net", "a", nullptr, 3, std::optional<int>(), std::vector{1, 2});
    listening.Dispose();
    Log::Info("Net", "unheard");
    EXPECT_THAT(lines, testing::ElementsAre(Line("Net\\|", "a null 3 null \\[1, 2\\]")));
    EXPECT_TRUE(log.Entries().empty());
}

TEST(Log, ErrorsCarryTheMarkerUnlessTheyAskForTheRecentLines) {
    Testing::LogCapture log;
    Login().Fail();
    Log::Error("bare");
    Log::ErrorWithLastInfo("Login", "with trail");
    Log::Warning("Login", "slow:", std::runtime_error("late"));
    EXPECT_THAT(log.Errors(), testing::ElementsAre(Line("Login: ", "token expired 401\\[NoRecentLogs\\]"),
                                                   Line("", "bare\\[NoRecentLogs\\]"), Line("Login: ", "with trail")));
    EXPECT_EQ(log.Entries().back().type, LogType::Warning);
    EXPECT_THAT(log.Entries().back().text, Line("Login: ", "slow: runtime_error: late"));
}

TEST(Log, AListenerMayEndAnotherWhileALineGoesRound) {
    Subscription second;
    // Runs first, as it subscribed first, and ends the other before its turn. This happens inside
    // the call that holds the listeners' lock.
    auto first = Log::InfoEvent.Subscribe([&](auto&, auto&) { second.Dispose(); });
    second = Log::InfoEvent.Subscribe([](auto&, auto&) { FAIL(); });
    Log::Info("Net", "line");
}

} // namespace
} // namespace AOT
