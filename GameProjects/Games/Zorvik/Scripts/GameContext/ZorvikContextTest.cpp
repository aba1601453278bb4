#include "Zorvik/Scripts/GameContext/ZorvikContext.h"
#include "GameLauncher/Common/CommonLanguage/CommonLanguages.h"
#include "GameLauncher/Common/CommonLanguage/ELanguageKey.h"
#include "GameLauncher/Model/NetStatusModel.h"
#include "GameLauncher/Model/TRTCModel.h"
#include "Zorvik/Scripts/GameContext/LobbyCatPools.h"
#include "Zorvik/Scripts/GameContext/Match/MatchModel.h"
#include "Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/ZorvHomeModel.h"
#include "Zorvik/Scripts/GameContext/ZorvLobbyController.h"
#include "Zorvik/Scripts/Scene/SceneMediators.h"
#include "Zorvik/Scripts/Views/ZorvHomeView/Cats/StageCatActor.h"
#include "Zorvik/Scripts/Views/ZorvHomeView/ZorvHomeMediator.h"
#include "Zorvik/Testing/ZorvikFixture.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/input/Input.h"

namespace Zorvik {

namespace {

class ZorvikStartUp : public ZorvikFixture {
protected:
    // Confirms the dialog, checks that it was the connection error, and then waits for the game to
    // close by itself.
    void ExpectErrorExit() {
        EXPECT_EQ(AnswerDialog(true), CommonLanguages::Get(ELanguageKey::ConnectionError));
        hand.WaitUntil([] { return !Game::Context(); }, "the game has not closed");
    }
};

TEST_F(ZorvikStartUp, ReachesTheHomeAndLeavesNothingBehind) {
    bool hadMultiTouch = Input::MultiTouchEnabled();
    // The second visit would stumble over anything the first had left. The number is also the
    // count of exit reports expected so far: one after the first close, two after the second.
    for (int visit : {1, 2}) {
        Start();
        EXPECT_TRUE(IsOpen<ZorvHomeMediator>());
        EXPECT_EQ(Game::Model<ZorvHomeModel>()->StageDataList().size(), 16);
        EXPECT_FALSE(Game::Model<TRTCModel>()->ScoreConfigStr.empty());
        EXPECT_EQ(Game::Text("354", 3), "3 days");
        // A weak pointer, so that the test itself does not keep the context alive when it later
        // waits for it to expire.
        std::weak_ptr<BaseContext> game = Game::Context();

        Close();
        EXPECT_FALSE(Scenes::IsLoaded("Scene_MainScene"));
        // The game's texts have gone with it, so the key comes back as it is.
        EXPECT_EQ(Game::Text("354"), "354");
        EXPECT_EQ(Input::MultiTouchEnabled(), hadMultiTouch);
        hand.WaitUntil([&] { return std::ssize(world.server.Requests("/v3/api/ostrel/exit")) == visit; },
                       "the exit was not reported");
        hand.WaitUntil([&] { return game.expired(); }, "something keeps the context alive");
    }
}

TEST_F(ZorvikStartUp, WithoutItsSettingsItEndsInTheErrorExit) {
    Refuse("config");
    BeginStart();
    ExpectErrorExit();
    // Shows that a failed start does not spoil the next one.
    Start();
}

TEST_F(ZorvikStartUp, AFailedHomeRequestStillStartsTheGame) {
    Refuse("home");
    Start();
    hand.See(CommonLanguages::Get(ELanguageKey::Retry));
    EXPECT_FALSE(Game::Model<ZorvHomeModel>()->IsRequestHomeSuccess);
}

TEST_F(ZorvikStartUp, AHomeRequestThatAnErrorCommandTakesDoesNotHangTheStart) {
    world.server.Fail("/v3/api/zorvik/home", {453007, "Over"}, 1);
    Start();
}

TEST_F(ZorvikStartUp, TheHostMayCloseItWhileItOpens) {
    for (auto path : {"config", "home"}) {
        // The server's count may include earlier starts, so only a request beyond it ends the
        // wait. Closing at "config" lands in OnResUpdateDone, closing at "home" in InitializeGame.
        auto before = Requests(path).size();
        BeginStart();
        hand.WaitUntil([&] { return Requests(path).size() > before; }, "it has not asked");
        Close();
        // Gives a late answer time to arrive, which must not carry on the start that was closed.
        hand.Wait(1);
        EXPECT_EQ(world.host.State().Value(), StandIns::GameLayerState::CloseGame);
        EXPECT_FALSE(IsLoading());
    }
}

TEST_F(ZorvikStartUp, BadStartParametersDoNotStopIt) {
    ExpectError("Json");
    StartAsVeteran("{\"roomId\": ");
    Close();
    // One bad value does not spoil the other: "x" is read as 0, and "2" still as 2.
    Start(R"({"roomId": "x", "isInterceptReEnterRoom": "2"})");
    EXPECT_EQ(Game::Model<ZorvHomeModel>()->ReEnterFightRoomId, 0);
    EXPECT_EQ(Game::Model<ZorvHomeModel>()->IsReEnterFightUpdateRes, 2);
}

TEST_F(ZorvikFixture, TheCamerasRestWithoutFocusAndTheBlurWithoutAPopup) {
    StartAsVeteran();
    // In the order main, fight, blur; only the blur depends on a popup.
    auto cameras = [] {
        return std::vector{Scenes::Find<MainSceneView>()->MainCamera->Enabled(),
                           Scenes::Find<FightSceneView>()->MainCamera->Enabled(),
                           Scenes::Find<BlurSceneView>()->MainCamera->Enabled()};
    };
    auto expect = [&](std::vector<bool> states) {
        hand.WaitUntil([&] { return cameras() == states; }, "the cameras are wrong");
    };
    expect({true, true, false});
    DB_AwardItem cat;
    cat.SetData(ZorvikItemType::cat, "C_007", 1, {}, 0);
    ZorvLobbyController::ExecuteReceiveAwardViewCommand(true, {cat});
    expect({true, true, true});
    world.host.SetFocus(false, true);
    expect({false, false, false});
    world.host.SetFocus(true);
    // The award view has stayed open while the focus was away, so the blur's camera comes back
    // too.
    expect({true, true, true});
    ZorvLobbyController::ExecuteReceiveAwardViewCommand(false);
    expect({true, true, false});
}

TEST_F(ZorvikFixture, TheCatsAreReusedAndOutliveTheHome) {
    StartAsVeteran();
    auto pools = ZorvLobbyController::LobbyCatPools();
    ExpectError("自动补充:2");
    // The pool is expected to add 2 cats and log it. The second call begins with the same cat, and
    // the list stays at 63, so nothing new was made for it.
    auto cats = pools->GetCatActorsForStage(63);
    EXPECT_EQ(pools->GetCatActorsForStage(1).front(), cats.front());
    EXPECT_EQ(pools->StageCatActorList().size(), 63);

    // Hung under the home, the cat would be destroyed together with it unless the pools took it
    // back first.
    cats.back()->Owner()->SetParent(ViewHelper::GetMediator<ZorvHomeMediator>()->ViewObject());
    ZorvLobbyController::ExecuteHomeViewCommand(false);
    hand.Wait(0.1);
    EXPECT_FALSE(IsOpen<ZorvHomeMediator>());
    EXPECT_TRUE(cats.back());
}

} // namespace

} // namespace Zorvik
