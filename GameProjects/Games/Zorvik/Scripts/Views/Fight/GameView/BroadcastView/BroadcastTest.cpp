/*
 * Checks in a running fight how banners end: cut off by the next one, cancelled by the caller, or
 * left to run out. Each test enters the fight, waits until it is at rest and then drives the
 * mediator directly, comparing the state of the returned tasks with what is on screen.
 */
#include "Zorvik/Scripts/FightContext/FightScreens.h"
#include "Zorvik/Scripts/Views/Fight/GameView/BroadcastView/BroadcastMediator.h"
#include "Zorvik/Testing/FightFixture.h"

namespace Zorvik {

namespace {

using enum BroadcastMediator::RoundBroadcastType;

class BroadcastTest : public FightFixture {
protected:
    void SetUp() override {
        FightFixture::SetUp();
        EnterFight();
        WaitUntilAtRest();
        banners = FightScreens::Banners();
    }
    void TearDown() override {
        // Let go before the fixture takes the fight down, so that the test doesn't hold the
        // mediator beyond it.
        banners = nullptr;
        FightFixture::TearDown();
    }

    Held<BroadcastMediator> banners;
};

TEST_F(BroadcastTest, ANewBannerCutsTheLastOffAndNothingStaysUp) {
    auto round = banners->ShowRoundBroadcast(RoundStart, {}, 0);
    hand.See("Round");
    EXPECT_TRUE(IsMasked());

    auto moon = banners->ShowStageBroadcast(ZorvikGameStageType::BloodMoon, {});
    // The round was cut off inside the call above, yet it counts as a success, and its mask is
    // already released.
    EXPECT_TRUE(round.Succeeded());
    EXPECT_FALSE(IsMasked());
    hand.See("Image/Text_Desc");

    CancellationSource caller;
    auto result = banners->ShowChallengeResult(false, caller.Token(), SingResultType::LowScorePass, Game::UserId());
    // The moon has ended too, but as cancelled.
    EXPECT_TRUE(moon.Finished() && !moon.Succeeded());
    hand.See("A miss");
    hand.See("Just made it");

    caller.Cancel();
    EXPECT_TRUE(result.Succeeded());
    for (auto& part : banners->ViewObject()->Children())
        if (part->Name() != "Frame") EXPECT_FALSE(part->ActiveSelf()) << part->Name();
}

TEST_F(BroadcastTest, AStrangerGetsNoBannerButTheChallengeItsResult) {
    // User 77 is no player of this fight, and the error logged for that has to be announced
    // beforehand.
    ExpectError("[战斗日志]");
    EXPECT_TRUE(banners->ShowRoundBroadcast(PlayCard, {}, 77).Succeeded());
    EXPECT_TRUE(banners->ShowSingResult(SingResultType::SingingWin, 77, {}).Succeeded());

    auto result = banners->ShowChallengeResult(true, {}, SingResultType::SingingWin, 77);
    // Without the strip the fade-out takes 0.2 s, and the whole banner ends between 1.9 and 2.1 s.
    hand.Wait(1.9);
    EXPECT_FALSE(result.Finished());
    EXPECT_FALSE(banners->View()->ChallengeResultSingResultParent->Owner()->ActiveSelf());
    hand.Wait(0.2);
    EXPECT_TRUE(result.Succeeded());
}

} // namespace

} // namespace Zorvik
