/*
 * Drives the home screen with taps, drags and waits, then checks which stage has come to rest,
 * which keys show and which requests went out. Seven tests start as a veteran and wait for the
 * first stage before they touch anything; two start as a newcomer, who has no stage to wait for.
 * Failing or held answers are set up before the gesture that is to meet them. Much is checked
 * after a fixed wait, so the pauses are part of what is tested.
 */
#include "Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/HomeCommands.h"
#include "Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/ZorvHomeModel.h"
#include "Zorvik/Scripts/GameContext/ViewElement/MainStages/DB_StageData.h"
#include "Zorvik/Scripts/GameContext/ZorvLobbyController.h"
#include "Zorvik/Scripts/Views/CampInfoView/CampInfoMediator.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/SelectGameModeMediator.h"
#include "Zorvik/Scripts/Views/SkinGalleryView/SkinGalleryMediator.h"
#include "Zorvik/Scripts/Views/ZorvHomeView/Cats/StageCatActor.h"
#include "Zorvik/Scripts/Views/ZorvHomeView/ZorvHomeMediator.h"
#include "Zorvik/Testing/ZorvikFixture.h"
#include "setup/hand/VisibleObjects.h"

namespace Zorvik {

class ZorvHomeTest : public ZorvikFixture {
protected:
    // Looked up afresh at each call, so it needs an open home with a loaded view.
    static Ref<MainStagesPanel> Stages() {
        return ViewHelper::GetMediator<ZorvHomeMediator>()->View()->MainStagesPanel;
    }
    // Until the stage of that rank has come to rest, with its keys.
    void ArriveAt(int rank) {
        // Right after a gesture the key of the stage being left may still be in sight, and See
        // would be content with it.
        hand.Wait(0.5);
        hand.See("LocationButton");
        hand.Wait(0.4);
        // An ASSERT in a helper ends the helper alone, so after a wrong rank the test still goes
        // on.
        ASSERT_EQ(Stages()->FocusStage()->DbStageData().RankNum, rank);
    }
    // By so many units, beginning on the leader.
    void Swipe(float distance) {
        auto from = Setup::WhereToTap("McCatButton");
        // The two keys count as 88 units apart, which makes the drag independent of the screen's
        // size. If they are 176 pixels apart, a unit is 2 pixels and Swipe(-200) drags 400 pixels
        // to the left.
        float pixelsPerUnit = (Setup::WhereToTap("HelpButton") - Setup::WhereToTap("QuitButton")).x / 88;
        hand.Drag({from, from + Vec2{distance * pixelsPerUnit, 0}}, 0.1);
    }
};

TEST_F(ZorvHomeTest, ASwipeTurnsOnePageAndOnlyNearLeadersStayLoaded) {
    StartAsVeteran();
    ArriveAt(1);
    EXPECT_FALSE(Setup::IsVisible("LeftArrowButton"));
    // A weak pointer does not keep the texture alive, so it can tell later whether the last owner
    // has let go.
    std::weak_ptr<Texture> firstLeader = Stages()->FocusStage()->StageFixedUI->McCatUVAnim->CatRawImage->GetTexture();
    EXPECT_FALSE(firstLeader.expired());

    // Each pair is a distance and the rank expected after it, starting from 1. Nothing lies before
    // the first stage, so 300 stays; 60 is too short to turn; 200 turns one page, and 340 still
    // only one.
    for (auto [distance, rank] : {std::pair{300, 1}, {-60, 1}, {-200, 2}, {-340, 3}}) {
        Swipe(distance);
        ArriveAt(rank);
    }
    EXPECT_FALSE(Setup::IsVisible("CampInfoView")) << "a drag is no tap";
    // Rank 3 is two stages away from the first leader, far enough for its texture to be dropped.
    EXPECT_TRUE(firstLeader.expired());

    // Counted beforehand, because the stages visited so far have sent requests of their own. The
    // way from 3 to 1 passes 2, yet may add only one.
    auto asked = Requests("faction").size();
    hand.Tap("Find me");
    ArriveAt(1);
    EXPECT_EQ(Requests("faction").size(), asked + 1) << "the stage on the way gets no focus";
    EXPECT_TRUE(Setup::IsVisible("Back to No. 1"));

    // Taken while the stage is at rest, since the swipe moves the leader. The second drag follows
    // without a wait, and the two together must still end on 2, not on 3.
    auto leader = Setup::WhereToTap("McCatButton");
    Swipe(-160);
    hand.Drag({leader, leader - Vec2{leader.x / 6, 0}}, 0.05);
    ArriveAt(2);
}

TEST_F(ZorvHomeTest, ANewcomersDoubleTapLeavesTheGuidesOfferOpen) {
    PublishNoNotices();
    Start();
    hand.See("StartGameButton");
    hand.Wait(1);
    // The point is read once, so that the second tap lands on the same spot even if the offer
    // already lies over the key.
    auto key = Setup::WhereToTap("StartGameButton");
    hand.Tap(key);
    hand.Wait(0.15);
    hand.Tap(key);
    hand.Wait(1);
    hand.See("Start the guide", 0);
}

TEST_F(ZorvHomeTest, AStageOutlastsAFailedRequestAndMidnight) {
    StartAsVeteran();
    ArriveAt(1);
    // The refusal meets the request of the second stage, which must come to rest with its keys all
    // the same.
    Refuse("faction");
    hand.Tap("RightArrowButton");
    ArriveAt(2);

    // The list counts from zero, so this is the third stage. Its type is noted before the day
    // changes and compared instead of the rank, which a new day may alter.
    auto next = Game::Model<ZorvHomeModel>()->StageDataList()[2].EnumMbtiType;
    Say("days 1");
    hand.Tap("RightArrowButton");
    hand.Wait(2);
    EXPECT_EQ(Stages()->FocusStage()->CurrentMBTIType(), next);
    EXPECT_TRUE(Stages()->ReLoadData(Game::Model<ZorvHomeModel>()->StageDataList())) << "each rank is given once";
}

TEST_F(ZorvHomeTest, ItsKeysWaitForNobodyOnTheStage) {
    StartAsVeteran();
    ArriveAt(1);
    // From here on requests stay unanswered, so the arrival at rank 2 proves that the keys do not
    // wait for them.
    world.host.answers.Inject("request", {.held = true});
    hand.Tap("RightArrowButton");
    ArriveAt(2);
    ZorvLobbyController::RequestHomeRedPointCommand();
    hand.Wait(0.5);
    EXPECT_GE(world.host.answers.HeldCount(), 2) << "the stage's cats and the red dots";
    EXPECT_FALSE(IsLoading());
    world.host.answers.ReleaseHeld();
}

TEST_F(ZorvHomeTest, AfterAFailedRefreshAndAnotherTryThePlayersCatsAreBack) {
    StartAsVeteran();
    ArriveAt(1);
    // Counts anew at each call, once before the failure and once after the recovery.
    auto cats = [] { return Setup::FindVisible("SelfStagePanel/CatScatterLayout").size(); };
    auto before = cats();
    // Has to stand before the refresh begins. Nothing lifts it later, so the test relies on its
    // hitting the first try only.
    Refuse("home");
    Game::Model<ZorvHomeModel>()->SetNextRefreshData(true);
    Run<ReturnHomeViewCommand>(true);
    hand.See("Retry");
    hand.Wait(1);
    hand.Tap("Retry");
    ArriveAt(1);
    EXPECT_EQ(cats(), before);
}

TEST_F(ZorvHomeTest, TheCatThatWasPutOnLastStandsOnTheStage) {
    StartAsVeteran();
    ArriveAt(1);
    // A stage without a cat, or a cat without data, gives an empty text, so the wait below can
    // keep asking while cats are exchanged.
    auto catOnStage = [] {
        auto cat = Stages()->FocusStage()->StageSelfCatUI->GetInChildren<StageCatActor>();
        return cat && cat->DbCatActorData() ? cat->DbCatActorData()->CatSkinTableId : "";
    };
    auto expectOnStage = [&](const char* cat) {
        hand.WaitUntil([&] { return catOnStage() == cat; }, Format("{} is not on the stage", cat));
    };
    // Leaves the gallery open, so the caller has to go back before the stage can be seen.
    auto putOnInGallery = [&](const char* cat) {
        ZorvLobbyController::ExecuteSkinGalleryViewCommand(true);
        hand.See(cat);
        hand.Wait(1);
        hand.Tap(cat);
        hand.Tap("Use");
    };
    // This page belongs to the host and covers the game, so it is awaited and pressed through the
    // host's screen. It is closed here, unlike the gallery.
    auto putOnTimedOneInBackpack = [&] {
        ZorvLobbyController::ExecuteOpenBackpackCommand(EBackpackPageType::LimitDressUp);
        hand.WaitUntil([&] { return world.host.screen.Covered().Value(); }, "the backpack has not opened");
        EXPECT_TRUE(world.host.screen.PressRow(0));
        world.host.screen.ClosePage();
    };
    expectOnStage("C_008");

    putOnInGallery("1_Biscuit");
    world.host.PressBack();
    expectOnStage("C_001");
    WaitUntilClosed<SkinGalleryMediator>();
    putOnTimedOneInBackpack();
    expectOnStage("C_008");

    // This time the gallery stays open beneath the backpack, so both choices are made before the
    // home is seen again, and the later one must win.
    putOnInGallery("1_Biscuit");
    // The mark on the cell shows that the first choice has been taken up before the second is
    // made.
    hand.See("1_Biscuit/Cell/TopTip");
    putOnTimedOneInBackpack();
    world.host.PressBack();
    WaitUntilClosed<SkinGalleryMediator>();
    expectOnStage("C_008");
}

TEST_F(ZorvHomeTest, AnInvitationLeavesNothingOfTheHomeOpenOverTheRoom) {
    StartAsVeteran();
    ArriveAt(1);
    hand.Tap("McCatButton");
    WaitFor<CampInfoMediator>();
    hand.Wait(0.6);
    Say("zorvik invite");
    AnswerDialog(true);
    WaitFor<SelectGameModeMediator>();
    // Nobody in the test closes the leader's panel; accepting the invitation has to do it.
    WaitUntilClosed<CampInfoMediator>();
}

TEST_F(ZorvHomeTest, ABeginnerIsOfferedOnlyTheGuide) {
    PublishNoNotices();
    Start();
    hand.See("TX_SY_StartGameGuide");
    // Gives the other keys time to turn up, else their absence would prove nothing.
    hand.Wait(1);
    for (auto key : {"ShopButton", "SettingButton", "ChangeCampButton"}) EXPECT_FALSE(Setup::IsVisible(key)) << key;
    hand.Tap("StartGameButton");
    hand.See("Start the guide");
    EXPECT_TRUE(Requests("match/home").empty());
}

TEST_F(ZorvHomeTest, TheTestSuggestsACampAndJoiningLeadsToItsStage) {
    StartAsVeteran();
    ArriveAt(1);
    hand.Tap("ChangeCampButton");
    hand.Wait(0.6);
    hand.Tap("YesButton");
    // A double tap answers one question.
    for (auto key : {"FastTestButton", "AnswerB", "CloseKey", "FastTestButton", "AnswerA", "AnswerA", "AnswerB",
                     "AnswerA", "AnswerB"}) {
        // The first round is broken off after one answer. In the second the quick pair of A counts
        // once, so A A B A B gives the four answers A, B, A, B, which are to lead to ESTJ.
        hand.Wait(0.3);
        hand.Tap(key);
    }
    hand.See("JoinCampButton");
    hand.Wait(0.6);
    EXPECT_TRUE(Setup::IsVisible(Game::Text("048")));
    hand.Tap("JoinCampButton");
    hand.SeeGone("JoinCampButton");
    hand.Wait(1);
    EXPECT_EQ(Stages()->FocusStage()->CurrentMBTIType(), ZorvikDefines::EnumMBTIType::ESTJ);
    // The round that was broken off must not have been reported.
    EXPECT_EQ(Requests("finish/test").size(), 1);

    hand.Tap("ChangeCampButton");
    hand.WaitUntil([&] { return Toast() == Game::Text("010"); }, "a second change is not refused");
    hand.Tap("McCatButton");
    hand.See(Game::Text("373"));
    world.host.PressBack();
    hand.SeeGone(Game::Text("373"));
}

} // namespace Zorvik
