#include "Tovrin/Scripts/GameContext/TovrinContext.h"
#include "GameLauncher/Common/CommonLanguage/CommonLanguages.h"
#include "GameLauncher/Common/CommonLanguage/ELanguageKey.h"
#include "GameLauncher/Common/RedPoint/RedPointModel.h"
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/Model/GameConfigModel.h"
#include "Tovrin/Scripts/Config/Tables.h"
#include "Tovrin/Scripts/GameBridge/BridgeCommands.h"
#include "Tovrin/Scripts/GameContext/Command/ExitCommands.h"
#include "Tovrin/Scripts/GameContext/Command/LobbyCommands.h"
#include "Tovrin/Scripts/GameContext/Command/ViewCommands.h"
#include "Tovrin/Scripts/GameContext/Config/ConfigTableModel.h"
#include "Tovrin/Scripts/GameContext/Config/LoadAllTablesCommand.h"
#include "Tovrin/Scripts/GameContext/Match/MatchModel.h"
#include "Tovrin/Scripts/GameContext/Model/AppMsgListenerModel.h"
#include "Tovrin/Scripts/GameContext/Model/UserGameModel.h"
#include "Tovrin/Scripts/Scene/MainSceneView.h"
#include "Tovrin/Scripts/Views/HomeView/HomeMediator.h"
#include "Tovrin/Testing/TovrinFixture.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/input/Input.h"
#include "kit/net/HttpRequestException.h"
#include <algorithm>

namespace Tovrin {
namespace {

class TovrinStartUp : public TovrinFixture {
protected:
    // A failed start has two signs: the connection error is shown, and after its answer the
    // context goes away.
    void ExpectErrorExit() {
        EXPECT_EQ(AnswerDialog(true), CommonLanguages::Get(ELanguageKey::ConnectionError));
        hand.WaitUntil([] { return !Game::Context(); }, "the game has not closed");
    }
    // Publishes a configuration of one sprite, whose name is the text 1.
    std::string Publish(int id, std::string text = {}) {
        if (text.empty())
            text = Format(R"({{"sprites": {{"7": {{"spriteId": 7, "tag": "CY", "multiLang": [1, 2]}}}},
                "languages": [{{"id": "1", "text": {{"en": "Name {}"}}}}]}})",
                          id);
        // The id is part of the file name, so each configuration has an address of its own, and
        // Downloads finds them all by the common prefix.
        auto url = world.cdn.Upload(Format("test-config-{}.json", id), text);
        world.server.On("GET", "/v3/api/tovrin/resource", [=](const StandIns::ApiRequest&) {
            return Json(Json::Object{{"configId", id}, {"configUrl", url}});
        });
        return url;
    }
    int Downloads() {
        return std::ranges::count_if(world.cdn.http.Requests(),
                                     [](auto& request) { return request.path.contains("test-config"); });
    }
    static std::string SpriteName() { return Game::Model<ConfigTableModel>()->ElfSpriteTables().ValueOr(7)->Name(); }
};

TEST_F(TovrinStartUp, ReachesTheHomeAndLeavesNothingBehind) {
    bool hadMultiTouch = Input::MultiTouchEnabled();
    // The second visit would meet whatever the first had left: it must find the same tickets and
    // texts, and add a single exit report.
    for (int visit : {1, 2}) {
        Start();
        EXPECT_TRUE(ViewHelper::GetMediator<HomeMediator>());
        EXPECT_TRUE(Game::Model<UserGameModel>()->IsNewUser());
        EXPECT_EQ(Game::Model<UserGameModel>()->CurrentTickets(), 5);
        EXPECT_EQ(Game::Model<ConfigTableModel>()->ElfSpriteTables().ValueOr(1)->Name(), "Ping");
        EXPECT_THAT(Game::Model<ConfigTableModel>()->GetSkillById(106)->Desc(),
                    testing::HasSubstr("<color=#FFCE6F>25%</color>"));

        Close();
        EXPECT_FALSE(Scenes::IsLoaded("Scene_MainScene"));
        // With the game's texts removed, Text returns the id itself.
        EXPECT_EQ(Game::Text(LanguageKey::Leave), std::to_string(LanguageKey::Leave));
        EXPECT_EQ(Input::MultiTouchEnabled(), hadMultiTouch);
        hand.WaitUntil([&] { return int(world.server.Requests("/v3/api/ostrel/exit").size()) == visit; },
                       "the exit was not reported");
    }
}

TEST_F(TovrinStartUp, ARefusedRequestEndsInTheErrorExit) {
    Refuse("resource");
    BeginStart();
    ExpectErrorExit();
    Start();
}

// One time-out is made good by asking again, so the first start succeeds; two in a row lead to the
// error exit.
TEST_F(TovrinStartUp, SoDoesASecondTimeOut) {
    world.server.Fail("/v3/api/tovrin/resource", {4, "Too late"});
    Start();
    Close();
    world.server.Fail("/v3/api/tovrin/resource", {4, "Too late"}, 2);
    BeginStart();
    ExpectErrorExit();
}

TEST_F(TovrinStartUp, ACloseAtAnyMomentEndsItQuietly) {
    // A close while the fonts load is logged.
    AllowError("Cancellation 被取消");
    // Fourteen closes, from 0 to 39 frames after the launch (0 to 0.65 seconds), so that they meet
    // the start at different points. None may show a dialog, and the last Start must still work.
    for (int frames = 0; frames < 40; frames += 3) {
        BeginStart();
        hand.WaitUntil([] { return bool(Game::Context()); }, "the game has not been launched");
        hand.Wait(frames / 60.0);
        Close();
        EXPECT_FALSE(world.host.screen.Dialog().Value());
    }
    Start();
}

TEST_F(TovrinStartUp, TheConfigurationIsDownloadedOnlyWhenItsIdHasChanged) {
    // The home misses the user's own sprites in a configuration of one.
    AllowError("未找到指定id的精灵");
    Publish(0);
    Start();
    Restart();
    EXPECT_EQ(Downloads(), 1);
    EXPECT_EQ(SpriteName(), "Name 0");

    auto url = Publish(9);
    Restart();
    EXPECT_EQ(Game::Model<Tables>()->ConfigId(), 9);
    EXPECT_EQ(SpriteName(), "Name 9");
    EXPECT_TRUE(Run<LoadAllTablesCommand>(9, url).success);
    // The count was 1 for id 0; the restart with id 9 and the direct command bring it to 3.
    EXPECT_EQ(Downloads(), 3);
}

TEST_F(TovrinStartUp, ABadConfigurationLeavesTheSpritesAsTheyWere) {
    Publish(1);
    Start();
    AllowError("");
    int id = 1;
    // Cut off JSON, null, an effect with an unknown target and an id used twice, published as ids
    // 2 to 5. A failed load must leave both the sprites of configuration 1 and the current id free
    // of the bad one.
    for (auto text :
         {"{", "null", R"({"effects": [{"target": "Nobody"}]})", R"({"specialEffects": [{"id": 1}, {"id": 1}]})"}) {
        ++id;
        EXPECT_FALSE(Run<LoadAllTablesCommand>(id, Publish(id, text)).success) << text;
        EXPECT_NE(Game::Model<Tables>()->ConfigId(), id) << text;
        EXPECT_EQ(SpriteName(), "Name 1") << text;
    }
}

TEST_F(TovrinFixture, ThePackagedTablesFitEachOther) {
    Start();
    auto tables = Game::Model<Tables>();
    auto& sprites = Game::Model<ConfigTableModel>()->ElfSpriteTables();
    for (auto& item : tables->TbDressUpResConfig.DataList())
        EXPECT_TRUE(tables->TbDressUpConfig.GetOrDefault(item.DecorationID));
    for (auto& place : tables->TbSpriteShowConfig.DataList()) EXPECT_TRUE(sprites.Contains(place.SpriteID));
    // Together with the loop above, equal sizes mean that no sprite lacks a place, as long as none
    // has two.
    EXPECT_EQ(tables->TbSpriteShowConfig.DataList().size(), sprites.size());
}

TEST_F(TovrinFixture, AFailedHomeRequestKeepsTheLastReply) {
    Start();
    world.server.On("GET", "/v3/api/tovrin/home", [](const StandIns::ApiRequest&) {
        return Json::Parse(R"({"playNum": 3, "unclaimedTasks": 2, "isNewSeason": -1, "new": [{"stars": 4}]})");
    });
    int dots = 0;
    auto watching = Game::Model<RedPointModel>()->Regist("Task", [&](int count) { dots = count; });
    EXPECT_TRUE(Run<GetUserGameDataCommand>(false).IsSuccess());
    Refuse("home");
    EXPECT_FALSE(Run<GetUserGameDataCommand>(false).IsSuccess());

    auto user = Game::Model<UserGameModel>();
    // Two unclaimed tasks still make one dot, since the model passes on only whether there are
    // any. The refused request has not cleared it.
    EXPECT_EQ(dots, 1);
    EXPECT_FALSE(user->IsNewSeason());
    EXPECT_EQ(user->UserNewUnlockDressUp().at(0).stars, 4);
    // With a playNum of 3 the user is not new, so no guide is shown.
    EXPECT_FALSE(
        Await(Game::Command<ShowGuideCommand>()->Execute(GuideMediator::EGuideType::HomeClickMatch, {}, {}, {})).shown);
}

TEST_F(TovrinFixture, TheHostReachesTheGameAndTheGameTheHost) {
    Start();
    auto heard = Game::Model<AppMsgListenerModel>();
    world.host.Tell("refreshHomePage");
    hand.WaitUntil([&] { return heard->OnRefrushHomePage().Value() == 1; }, "the home was not refreshed");
    Run<OpenSeasonScheduleCommand>();
    hand.WaitUntil([&] { return !heard->OnAppNoticeIsHome().Value(); }, "the game does not know that it is covered");

    Run<ShowTabMaskCommand>(true, 10, 20, 30, 40);
    // The last number goes out first: 10, 20, 30, 40 arrives as 40, 10, 20, 30.
    EXPECT_EQ(world.host.calls.Lines("showTabMask").back(), "showTabMask(true, 40, 10, 20, 30)");
    EXPECT_EQ(Run<GetSeasonLevelResourceCommand>(4)->level, "silver");
    EXPECT_FALSE(Run<GetSeasonLevelResourceCommand>(99));
    EXPECT_EQ(Run<CheckResVersionCommand>(Run<GetResourceCommand>().Value()), ECheckVersionResult::Latest);
    for (bool isBridge : {false, true}) {
        Launcher::Model<GameConfigModel>()->SetIsBridge(isBridge);
        EXPECT_EQ(Run<GetUserCommand>().portrait, world.settings.user.portrait) << isBridge;
    }
}

TEST_F(TovrinFixture, TheCameraRestsWhileTheHostAsks) {
    Start();
    auto camera = Scenes::Find<MainSceneView>()->MainCamera;
    // The camera follows the focus a little later, so both changes are waited for.
    world.host.SetFocus(false, true);
    hand.WaitUntil([&] { return !camera->Enabled(); }, "the camera is still on");
    world.host.SetFocus(true);
    hand.WaitUntil([&] { return camera->Enabled(); }, "the camera is still off");
}

TEST_F(TovrinFixture, TheRoomGuardLeavesEveryRoomButTheMatchedOne) {
    Start();
    Game::Model<MatchModel>()->SetMatchGroupData({.roomId = 12});
    Game::Model<MatchModel>()->SetMatchSuccess(true);
    // While the home is open even the matched room 12 is left. Without it, 12 is kept and 11 is
    // left; that the second request names 11 shows that none was sent for 12 in between.
    EXPECT_FALSE(Run<NotNowRoomIdExitPlayCommand>(12));
    hand.WaitUntil([&] { return Requests("play").size() == 1; }, "the room was not left");
    ViewHelper::Remove<HomeMediator>();
    EXPECT_TRUE(Run<NotNowRoomIdExitPlayCommand>(12));
    EXPECT_FALSE(Run<NotNowRoomIdExitPlayCommand>(11));
    hand.WaitUntil([&] { return Requests("play").size() == 2; }, "the other room was not left");
    EXPECT_EQ(Requests("play")[1].Number("roomId"), 11);
    EXPECT_EQ(Requests("play")[1].Text("reason"), "other");
}

TEST_F(TovrinFixture, ARoomIsLeftOnceTheServerAnswersAndTheUserHearsOfTheFirstFailureOnly) {
    Start();
    StandIns::ApiError late(Kesto::Kit::Net::HttpErrno::Timeout, "late");
    world.server.Fail("/v3/api/tovrin/play", late, -1);
    // Five messages start one series of tries; the later four add no request of their own.
    for (int message = 0; message < 5; message++) EXPECT_FALSE(Run<NotNowRoomIdExitPlayCommand>(12));
    // Now, and after 1, 3, 7, 15 and 31 seconds.
    hand.Wait(30);
    // Subscribed only now, so the toast of the first failure is past; the try at 31 seconds falls
    // into the watched time.
    auto told = world.host.screen.Toast().SubscribeChanges([](auto&) { ADD_FAILURE() << "a repetition is toasted"; });
    hand.Wait(30);
    EXPECT_EQ(Requests("play").size(), 6);
    // The waits double, 1, 2, 4, 8 and 16 seconds, so the next try is due at 63. At 60 there have
    // been 6; the one at 63 succeeds and ends the series at 7.
    world.server.Fail("/v3/api/tovrin/play", late, 0);
    hand.Wait(120);
    EXPECT_EQ(Requests("play").size(), 7);
}

TEST_F(TovrinFixture, LeavingMidwayCanBeConfirmedOnlyAfterThreeSeconds) {
    StartAsRegular();
    auto answer = Game::Command<ExitMidwayCommand>()->Execute();
    hand.See("Leave(2)");
    hand.Tap("Leave(2)");
    // The tap on the counting button did nothing. 2.5 seconds outlast the two it still showed, and
    // the button, now without a number, can be used.
    hand.Wait(2.5);
    EXPECT_FALSE(answer.Finished());
    hand.Tap("Leave");
    EXPECT_EQ(Await(answer), EMessageBoxClickType::ClickBtn1);
}

} // namespace

} // namespace Tovrin
