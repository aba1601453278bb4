/*
 * Lets the team fall and then works the revive screen by taps. One test goes from an empty wallet
 * through a recharge to a late revive, the other gives up. Fall() must come after the wallet is
 * set, as it plays on until the screen is open.
 */
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/Views/Fight/GameView/WaitReviveView/WaitReviveMediator.h"
#include "Zorvik/Testing/FightFixture.h"

namespace Zorvik {

namespace {

class WaitReviveTest : public FightFixture {
protected:
    void Fall() {
        Say("zorvik set team 1");
        Say("zorvik deal sing");
        Say("zorvik partner skill 0");
        score = 0;
        EnterFight();
        PlayUntil(IsOpen<WaitReviveMediator>);
        hand.Wait(0.5);
    }
};

TEST_F(WaitReviveTest, WithoutDiamondsThePlayerRechargesAndRevivesInTheLastSecond) {
    world.wallet.SetGold(0);
    Fall();
    hand.Tap("Btn_Revive");
    hand.See("RightButton");
    hand.Wait(0.5);
    hand.Tap("RightButton");
    hand.WaitUntil([&] { return world.host.screen.PressRow(1); }, "the recharge page has not opened");
    hand.Wait(0.5);
    world.host.screen.ClosePage();
    int64_t gold = world.wallet.Gold();
    hand.See(std::to_string(gold));

    // Waits for the last second of the countdown, so that the revive is sent shortly before the
    // screen's own timer would remove it.
    hand.See("1s", 30);
    hand.Tap("Btn_Revive");
    WaitUntilClosed<WaitReviveMediator>();
    WaitUntilAtRest();
    EXPECT_EQ(world.wallet.Gold(), gold - Model()->LevelData->ReviveConsume());
    // The first was tapped with an empty wallet and led to the recharge, the second was paid for.
    EXPECT_EQ(Requests("revive").size(), 2);
    EXPECT_GT(Model()->PlayerHp, 0);
    ExpectServersState();
}

TEST_F(WaitReviveTest, WhoGivesUpHasNoMoreKeys) {
    Fall();
    hand.See(Game::Text("181", 0, 2));
    hand.Tap("Btn_GiveUp");
    hand.See("TextText_GiveUpDone");
    // The keys go in the same RefreshView() that shows the text seen above, so no further wait is
    // allowed.
    hand.SeeGone("Btn_Revive", 0);
}

} // namespace

} // namespace Zorvik
