/*
 * Drives the game from a fight to its settlement screen and checks what the player then sees,
 * hears and can leave by. Fights are set up with Say commands before they are entered, then played
 * to their result, and the screen is worked by taps and back presses. Refusals of the room
 * requests are arranged before the key that leaves is pressed, because leaving is what sends those
 * requests. One test needs no fight at all and shows the rank popup by itself on the home view.
 */
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/GameContext/Sounds.h"
#include "Zorvik/Scripts/Views/ChooseCampView/ChooseCampMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/WaitReviveView/WaitReviveMediator.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/SelectGameModeMediator.h"
#include "Zorvik/Scripts/Views/ZorvHomeView/ZorvHomeMediator.h"
#include "Zorvik/Scripts/Views/ZorvSettlementView/ZorvSettlementMediator.h"
#include "Zorvik/Scripts/Views/ZorvSettlementView/ZorvSettlementRankUpMediator.h"
#include "Zorvik/Testing/FightFixture.h"
#include "standins/games/zorvik/ZorvikStandIn.h"
#include <gmock/gmock.h>

namespace Zorvik {

namespace {

class SettlementTest : public FightFixture {
protected:
    void EnterHopelessFight(const std::string& levelId) {
        Say("zorvik set team 1");
        Say("zorvik deal sing");
        Say("zorvik partner skill 0");
        score = 0;
        EnterFight(levelId);
    }
    // Waits for two things, because the fight's context can be gone while the next view is still
    // loading. Going back to the room must not start a new play.
    void WaitUntilInTheRoom() {
        hand.WaitUntil([] { return !Fight::Context() && !IsLoading(); }, "the fight is still there", 20);
        EXPECT_TRUE(IsOpen<SelectGameModeMediator>());
        EXPECT_THAT(Requests("play"), testing::IsEmpty());
    }
};

TEST_F(SettlementTest, AWinShowsItsGradeOffersToFollowAndLeadsBackOnce) {
    Say("zorvik set boss 1190");
    Say("zorvik deal sing");
    BeginFightAsMatched();
    PlayToTheSettlement();
    // This press falls within the entrance, when GoBack returns at once, so no room request may
    // follow it.
    world.host.PressBack();
    hand.Wait(3);
    EXPECT_THAT(Requests("match/sync"), testing::IsEmpty());
    hand.See("_rankImage");
    hand.SeeGone("_failedImage", 0);

    hand.Tap("Follow");
    hand.SeeGone("Follow");

    // The second press finds _leaving unfinished and is dropped, which is why at most one match
    // request is allowed below.
    world.host.PressBack();
    world.host.PressBack();
    WaitUntilInTheRoom();
    EXPECT_LE(Requests("match").size(), 1);
}

TEST_F(SettlementTest, ALossOffersNothingAndARoomThatIsGoneIsMadeAnew) {
    EnterHopelessFight("101");
    PlayUntil(IsOpen<WaitReviveMediator>);
    hand.WaitUntil(IsOpen<ZorvSettlementMediator>, "the fight is not settled", 40);
    hand.Wait(3);
    hand.See("LOST");
    hand.SeeGone("Follow", 0);
    hand.SeeGone("Seal", 0);

    // With the sync refused, the way back has to ask for a match instead, and exactly once.
    Refuse("match/sync", 3);
    hand.Tap("BackBtn");
    WaitUntilInTheRoom();
    EXPECT_EQ(Requests("match").size(), 1);
}

TEST_F(SettlementTest, ARoomThatCannotBeReturnedToIsLeft) {
    AllowError("match");
    Say("zorvik set boss 1190");
    Say("zorvik deal sing");
    BeginFightAsMatched();
    PlayToTheSettlement();
    hand.Wait(3);
    // Neither road is open here: the sync is cut off and a new match is refused. The player must
    // then not land on the mode selection, and the partner must not be left in an open room.
    world.server.http.Inject("/v3/api/zorvik/match/sync", {.cutAfter = 0}, 6);
    Refuse("match");
    world.host.PressBack();
    hand.WaitUntil([] { return !Fight::Context() && !IsLoading(); }, "the fight is still there", 20);
    EXPECT_FALSE(IsOpen<SelectGameModeMediator>());
    auto& teams = world.games.Get<StandIns::ZorvikStandIn>().teams;
    hand.WaitUntil([&] { return !teams.Current(); }, "the partner waits in an open room");
}

TEST_F(SettlementTest, AWinnerJoinsACampWithoutAHomeAndHearsItsMusicWhenTheRoomFails) {
    Say("zorvik set boss 1190");
    Say("zorvik deal sing");
    EnterFight();
    PlayToTheSettlement();
    // Show pauses the boss's music instead of ending the sound, so it must still be found, and be
    // paused.
    auto boss = Model()->BossData->ConfigData();
    auto music = Sound(BossAudioName(boss.BossMusic, EBossAudioType::bgm));
    EXPECT_TRUE(music && music->Paused());
    // The choice of a camp opens when the entrance completes, which takes 2.42 seconds because the
    // back key arrives last. After one second it must not be there yet.
    hand.Wait(1);
    EXPECT_FALSE(IsOpen<ChooseCampMediator>()) << "over the grade's entrance";
    WaitFor<ChooseCampMediator>();
    hand.Wait(0.6);
    hand.Tap("Camp_INFP");
    hand.Tap("YesButton");
    WaitUntilClosed<ChooseCampMediator>();
    hand.Wait(2);

    Refuse("match/sync", 3);
    Refuse("match");
    hand.Tap("BackBtn");
    hand.WaitUntil([] { return !Fight::Context() && !IsLoading(); }, "the fight is still there", 20);
    EXPECT_FALSE(IsOpen<SelectGameModeMediator>());
    hand.See("Change crew");
    EXPECT_TRUE(Sound("GameBGM"));
}

TEST_F(SettlementTest, ATableMayNumberTheDifficultyThatNamesTheBoard) {
    StartAsVeteran();
    auto home = WaitFor<ZorvHomeMediator>();
    // A difficulty may come as a name or as its number. Counting from none as 0, survival is 4 and
    // conquer is 5; an empty text is not survival and so names Conquest.
    for (auto [difficulty, board] :
         {std::pair("survival", "Survival"), {"4", "Survival"}, {"5", "Conquest"}, {"", "Conquest"}}) {
        auto popup = ViewHelper::LoadSubView<ZorvSettlementRankUpMediator>(home);
        // Nobody taps this popup away, so its Show is not awaited, and the view is removed by hand
        // before the next pair.
        Forget(popup->Show(3, difficulty, popup->Token()));
        hand.See(Format("Your place in {}!", board));
        ViewHelper::Remove(popup);
        hand.Wait(0.1);
    }
}

TEST_F(SettlementTest, AnEndlessRunNamesItsPlacesInTurnAndIsShared) {
    Say("zorvik set boss 90000");
    EnterHopelessFight("201");
    PlayToTheSettlement();
    // This tap comes during the popup's entrance, when Dismiss ignores it, so the place in
    // Survival must still stand a second later.
    hand.Tap("MaskBtn");
    hand.Wait(1);
    hand.See("Your place in Survival!");
    EXPECT_FALSE(IsOpen<ZorvSettlementFriendRankUpMediator>());
    hand.Tap("MaskBtn");
    WaitFor<ZorvSettlementFriendRankUpMediator>();
    EXPECT_FALSE(IsOpen<ZorvSettlementRankUpMediator>());
    hand.Wait(1);
    hand.Tap("MaskBtn");
    WaitUntilClosed<ZorvSettlementFriendRankUpMediator>();
    hand.See(std::to_string(Model()->BaseInfo.boss.deductedHpTotal));

    hand.Wait(2);
    hand.Tap("ShareBtn");
    hand.Wait(2);
    auto shares = world.host.calls.Calls("shareRecordImage");
    ASSERT_EQ(shares.size(), 1);
    EXPECT_THAT(shares[0].arguments.at(0).As<std::string>(), testing::StartsWith("iVBORw0KGgo"));
    EXPECT_EQ(shares[0].arguments.at(1).As<std::string>(), Model()->PlayId());
    // After the shot the screen must be as it was: the keys are back, and the name that only the
    // picture shows is hidden.
    hand.See("BackBtn");
    hand.SeeGone("ShareGameNameParent", 0);
}

} // namespace

} // namespace Zorvik
