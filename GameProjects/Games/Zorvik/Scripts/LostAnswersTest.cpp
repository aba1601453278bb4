#include "Zorvik/Scripts/FightContext/FightManager.h"
#include "Zorvik/Testing/ChancyFightFixture.h"

namespace Zorvik {
namespace {

// A round by taps, in which the first answer to each request is lost, whether the server has done the work or has never
// heard of it.
class LostAnswersTest : public ChancyFightFixture, public testing::WithParamInterface<std::tuple<std::string, bool>> {
protected:
    void Lose(const std::string& request, int times) {
        auto path = "/v3/api/zorvik/" + request;
        if (std::get<bool>(GetParam()))
            world.server.replies.Inject(path, {.damaged = true}, times);
        else
            world.server.Fail(path, {504, "The network is busy"}, times);
    }
};

TEST_P(LostAnswersTest, CostNoTurn) {
    AllowError("The network is busy");
    Say("sing 95");
    Say("zorvik deal " + std::get<std::string>(GetParam()));
    EnterFight("106");
    // The first is the pick, the second the exchange.
    Lose("player/card", 2);
    for (auto* request : {"select/snippet", "sing/score", "songquiz/answer", "singer/sing", "event/callback"})
        Lose(request, 1);
    auto hasCounted = [this] { return Server().Rules().now.damage > 0 && IsAtTable(); };
    for (double end = frame.RealTime() + 150; !hasCounted(); hand.Wait(0.5)) {
        ASSERT_LT(frame.RealTime(), end) << Screen();
        TryMove();
    }
    ExpectServersState();
}

INSTANTIATE_TEST_SUITE_P(
    In, LostAnswersTest, testing::Combine(testing::Values("sing", "songquiz", "singer"), testing::Bool()),
    [](auto& info) { return std::get<std::string>(info.param) + (std::get<bool>(info.param) ? "Done" : "Unheard"); });

} // namespace
} // namespace Zorvik
