/*
 * Drives whole starts and closes of the game against a simulated host and server. The tests cover
 * what a new player finds, when the configuration is fetched again, how failed or interrupted
 * steps end, and what a close has to release. The later ones check what the host may ask for while
 * a level or the home is showing.
 */
#include "Quillmarsh/Scripts/GameContext/QuillmarshContext.h"
#include "GameLauncher/Common/CommonLanguage/CommonLanguages.h"
#include "Quillmarsh/Scripts/Config/GlobalConfig.h"
#include "Quillmarsh/Scripts/Config/LevelConfigHelper.h"
#include "Quillmarsh/Scripts/Data/GameEvents.h"
#include "Quillmarsh/Scripts/EventTrack/EventBlackboard.h"
#include "Quillmarsh/Scripts/GameContext/GameBridge/GameBridgeService.h"
#include "Quillmarsh/Scripts/GameContext/Service/GameMapDownloader.h"
#include "Quillmarsh/Scripts/Utils/LanguageHelper.h"
#include "Quillmarsh/Scripts/Utils/TimeHelper.h"
#include "Quillmarsh/Scripts/Views/HomeView/HomeMediator.h"
#include "Quillmarsh/Testing/QuillmarshFixture.h"
#include "engine/io/Files.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/input/Input.h"
#include "kit/bridge/app/AppBridgeService.h"
#include <algorithm>

namespace Quillmarsh {
namespace {

class StartUp : public QuillmarshFixture {
protected:
    // Counts over the whole test, not per start, so the expected numbers below add up.
    int DatabaseDownloads() {
        return std::ranges::count_if(world.cdn.http.Requests(),
                                     [](auto& request) { return request.path.ends_with(".db"); });
    }
};

TEST_F(StartUp, ANewUserHasThreeGuideLevelsReady) {
    Start();
    EXPECT_TRUE(Scenes::IsLoaded("Start"));
    // Exact equality holds because each of the eight steps adds 1/8, which a float stores without
    // rounding.
    EXPECT_EQ(InitLoadingModel::Ins()->LoadingProgress.Value(), 1);
    EXPECT_EQ(Data().BaseData().PowerN, 30);
    EXPECT_EQ(Data().LevelData().GetLevelState(StyleType::T_90)->LeveState, LevelCompleteState::Lock);
    EXPECT_EQ(GlobalConfig::Ins()->PowerRecoverUnit, 120);
    EXPECT_EQ(LevelConfigHelper::Ins()->GetStyleConfigLanguage(StyleType::T_90), "The 90s");
    EXPECT_EQ(LanguageHelper::GetInfinitePower(ItemTypeEnum::InfinitePower_60), "1 h");
    for (int level : {1, 2, 3}) EXPECT_TRUE(GameMapDownloader::Ins()->GetLevel(StyleType::T_00, level)->IsAllLoad());
    EXPECT_EQ(Tracked("enterGame").at(0)["source"], "常规进入游戏");
}

TEST_F(StartUp, TheConfigurationIsDownloadedOnlyWhenItHasChangedOrIsGone) {
    StartAtLevel(5);
    Restart();
    // Two starts, one download: the second start used the file on the device.
    EXPECT_EQ(DatabaseDownloads(), 1);
    EXPECT_EQ(Game::Text(26), "Broom");

    // This changes the configuration, as the recovery unit of 5 below shows, so the next start has
    // to download again.
    Say("quillmarsh hurry on");
    Restart();
    EXPECT_EQ(DatabaseDownloads(), 2);
    EXPECT_EQ(GlobalConfig::Ins()->PowerRecoverUnit, 5);

    // Read before the close, since the file is overwritten while no game runs.
    auto database = PlayerInfoPrefs::Read<LyricsConfigData>()->DBLocalPath;
    Close();
    Files::Write(database, "This is no database, whatever its name may say.");
    ExpectError("not a database");
    Start();
    EXPECT_EQ(DatabaseDownloads(), 3);

    // An empty file opens as a database without tables.
    Close();
    Files::Write(database, "");
    ExpectError("no such table");
    ExpectError("SetConfig error");
    Start();
    EXPECT_EQ(DatabaseDownloads(), 4);
}

TEST_F(StartUp, ALostAnswerIsAskedForOnceMore) {
    // One lost reply must not fail the start; no dialog is answered here.
    LoseAnswer("user/data");
    Start();
}

TEST_F(StartUp, AFailedStepIsTriedAgainOrLeft) {
    AllowError("error!");
    Refuse("user/data");
    BeginStart();
    // Answering false tries the step again, and the start then completes.
    EXPECT_EQ(AnswerDialog(false), CommonLanguages::Get("11022", "en"));
    WaitUntilRunning();
    Close();

    Refuse("user/data");
    BeginStart();
    // Answering true gives up, so the context goes away.
    AnswerDialog(true);
    hand.WaitUntil([] { return !Game::Context(); }, "the game still runs");
    // The one entry is from the first start; the one given up adds none.
    EXPECT_EQ(Tracked("enterGame").size(), 1);
}

TEST_F(StartUp, ACloseInAnyStepEndsItQuietly) {
    // The loader of the fonts logs its own cancellation.
    AllowError("Cancellation 被取消");
    // Each round closes the game once the bar has reached that many eighths: for 3 it waits for
    // 0.375, when three steps have ended.
    for (float eighths : {1, 2, 3, 4, 5, 6}) {
        BeginStart();
        auto isThere = [&] {
            return InitLoadingModel::Ins() && InitLoadingModel::Ins()->LoadingProgress.Value() >= eighths / 8;
        };
        hand.WaitUntil(isThere, "the step has not begun");
        Close();
        // Leaves time for a late error dialog, which a cancelled step must not show.
        hand.Wait(0.5);
        EXPECT_FALSE(world.host.screen.Dialog().Value()) << eighths;
    }
    EXPECT_THAT(Tracked("enterGame"), testing::IsEmpty());
    // After six interrupted starts a full one still has to work.
    Start();
}

TEST_F(StartUp, TheBackKeyLeavesUntilTheLoadingScreenGoes) {
    BeginStart();
    hand.WaitUntil([] { return bool(ViewHelper::GetMediator<HomeMediator>()); }, "the home has not been loaded");
    // The first guide's level is opened behind the loading screen.
    hand.Wait(0.3);
    // Below 1 the loading screen is still up, although the home already exists behind it.
    EXPECT_LT(InitLoadingModel::Ins()->LoadingProgress.Value(), 1);
    world.host.PressBack();
    hand.WaitUntil([] { return !Game::Context(); }, "the game still runs");
}

TEST_F(StartUp, ABrokenExtraFromTheHostDoesNotKeepThePlayerOut) {
    ExpectError("Json");
    // The text breaks off before any value, so the id stays 0, yet the event still names the
    // postcard as the way in.
    Start("{postcardId");
    EXPECT_EQ(EventBlackboard::Ins()->enterGamePostcardId, 0);
    EXPECT_EQ(Tracked("enterGame").at(0)["source"], "点击明信片进入游戏");
}

TEST_F(StartUp, TheCloseLeavesNothingBehind) {
    StartAtLevel(5);
    EXPECT_FALSE(Input::MultiTouchEnabled());
    int ticks = 0;
    // The subscription is kept past the close on purpose: two ticks fall within the 2.5 seconds,
    // and the 2 seconds after the close must add none.
    auto ticking = TimeHelper::Ins()->ElspsedCall.Subscribe([&](DateTime) { ticks++; });
    hand.Wait(2.5);
    DataEventListener::Hander()->Sender(MaskBlurEvent());
    // Weak pointers, so that the test itself does not keep the context or the record alive.
    std::weak_ptr<BaseContext> context = Game::Context();
    std::weak_ptr<UserData> record = Data().UserData();
    Close();
    hand.Wait(2);

    EXPECT_EQ(ticks, 2);
    EXPECT_TRUE(context.expired() && record.expired());
    EXPECT_FALSE(TimeHelper::Ins() || LanguageHelper::Ins());
    EXPECT_FALSE(DataEventListener::Hander()->Latest<MaskBlurEvent>());
    EXPECT_THAT(GlobalConfig::Ins()->ItemPricing, testing::IsEmpty());
    // With the table gone, a text id is shown as its own number.
    EXPECT_EQ(Game::Text(26), "26");
    EXPECT_TRUE(Input::MultiTouchEnabled());
    // The launcher's service outlives the game, so a handler left in it would reach into a closed
    // one.
    EXPECT_FALSE(Launcher::Service<AppBridgeService>()->OnIOSEnterBackgroundEvent);
    EXPECT_EQ(world.host.calls.Count("release"), 1);
    EXPECT_EQ(Tracked("exitGame").size(), 1);
}

TEST_F(StartUp, ALevelKeepsThePlayerFromOtherRoomsAndPostcards) {
    Start();
    // A new player is taken straight into a level, which is what blocks both requests below.
    hand.See("LyricsView");
    Say("quillmarsh postcards 1");
    Say("quillmarsh postcard open");
    world.host.AskToEnterOtherRoom("1");
    hand.Wait(0.5);
    EXPECT_EQ(Toast(), Game::Text(LanguageKey::FinishLevelFirst));
    // The host gets an answer even when it is a refusal.
    EXPECT_FALSE(world.host.calls.Calls("jumpToOtherRoom").at(0).arguments.at(0).As<bool>());
}

TEST_F(StartUp, TheHomeLetsThePlayerGoToPostcardsAndOtherRooms) {
    // Past the guide levels the start ends at the home, so the same two requests now go through.
    StartAtLevel(5);
    Say("quillmarsh postcards 1");
    Say("quillmarsh postcard open");
    hand.See("PostcardView");
    world.host.AskToEnterOtherRoom("1");
    hand.WaitUntil([] { return !Game::Context(); }, "the game still runs");
}

TEST_F(StartUp, TheHostSaysWhetherACopyWasShared) {
    StartAtLevel(5);
    for (bool isSure : {false, true}) {
        // The command is started before the dialog is answered and awaited only afterwards, since
        // its result is that answer.
        auto sharing = Game::Command<SharePostcardCommand>()->Execute(1);
        AnswerDialog(isSure);
        EXPECT_EQ(Await(sharing), isSure);
    }
}

} // namespace

} // namespace Quillmarsh
