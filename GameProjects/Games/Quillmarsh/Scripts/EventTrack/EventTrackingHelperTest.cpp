/*
 * Checks the tracking helper by sending one event after another and comparing its parameters with
 * an expected text. The level, the blackboard and the player's data are set up first and read back
 * by the checks below, so a change there alters many expected texts. The last check goes another
 * way: sending the app to the background must itself produce the pause panel's event.
 */
#include "Quillmarsh/Scripts/EventTrack/EventTrackingHelper.h"
#include "Quillmarsh/Scripts/Data/GameEvents.h"
#include "Quillmarsh/Scripts/EventTrack/EventBlackboard.h"
#include "Quillmarsh/Scripts/GameContext/Service/GameMapDownloader.h"
#include "Quillmarsh/Testing/QuillmarshFixture.h"
#include "engine/core/Strings.h"
#include "kit/bridge/app/AppBridgeService.h"

namespace Quillmarsh {

TEST_F(QuillmarshFixture, EveryEventFillsItsForm) {
    StartAtLevel(10);
    ASSERT_TRUE(Await(GameMapDownloader::Ins()->LoadCurrentLevel(StyleType::T_00)));
    auto board = EventBlackboard::Ins();
    board->gameId = "play";
    board->totalLyrics = 8;
    board->eliminateLyrics = 2;
    board->SetContinueAddTime(30);
    board->SetCostTime(12);
    // Clearing the calls first makes at(0) the event just sent. Each pair ends in a blank, which
    // is why the expected texts do too.
    auto info = [&](TrackingEventsEnum event, auto... arguments) {
        world.host.calls.Clear();
        EventTrackingHelper::Ins()->LogEventTracking(event, arguments...);
        auto name = EnumName(event);
        name[0] = char(std::tolower(name[0]));
        auto sent = Tracked(name).at(0);
        std::string pairs;
        for (auto& [key, value] : sent.Members()) pairs += key + "=" + value.AsText() + " ";
        return ReplaceAll(pairs, "style=T_00 difficulty=1 level=10 mapId=1101", "LEVEL");
    };

    using enum TrackingEventsEnum;
    EXPECT_EQ(info(ChangeSettings), "screen=主界面 sound=开 vibration=开 volume=100 playId=0 ");
    EXPECT_EQ(info(OpenPowerPanel, "a"), "source=a energy=30 ");
    EXPECT_EQ(info(AddPower, "a", 5, 35, 40), "source=a added=5 energyBefore=30 acornsPaid=40 ");
    EXPECT_EQ(info(OpenAcornPanel, "a"), "source=a acorns=200 ");
    EXPECT_EQ(info(BuyAcorn, 600, 800, 7, 60), "bought=600 acornsBefore=200 coins=7 coinsPaid=60 playId=0 ");
    // A style without a name is written as its number, here 9.
    EXPECT_EQ(info(SelectStyle, StyleType::T_00, StyleType(9)), "fromStyle=T_00 fromLevel=10 toStyle=9 toLevel=1 ");
    EXPECT_EQ(info(ClickStart), "LEVEL energy=30 unlimited=非无限体力 playId=play ");
    // The progress is 2 cleared of 8 lines, 25%; the 42 seconds are the 12 of cost plus the 30
    // added.
    EXPECT_EQ(info(ClickExitLevel), "LEVEL progress=25% seconds=42 playId=play ");
    EXPECT_EQ(info(CloseFailPanel), info(ClickExitLevel));
    EXPECT_EQ(info(SuccessPanel, 3, RewardItem{2, 10}),
              R"(LEVEL seconds=42 stars=3 reward={"Power":2,"Acorn":10,"PostcardID":0,"itemDatas":{}} playId=play )");
    Data().GameData().Items = {{ItemTypeEnum::Broom, 2}, {ItemTypeEnum::Frozen, 0}, {ItemTypeEnum::AddTime, 1}};
    // Frozen has a count of 0 and is left out of both lists, which otherwise keep the same order.
    EXPECT_EQ(info(LevelTimeout),
              "LEVEL progress=25% items=Broom|AddTime itemCounts=2|1 acorns=200 coins=0 playId=play ");
    EXPECT_EQ(info(ClickSkipLevel, "a", 1),
              "LEVEL progress=25% source=a paidWithAcorns=1 acorns=200 seconds=42 playId=play ");
    EXPECT_EQ(info(ClickContinueLevel, "a", 0),
              "LEVEL progress=25% seconds=42 source=a paidWithAcorns=0 acorns=200 playId=play ");
    // Braces in an item's name must arrive as they are, not be taken for a placeholder.
    EXPECT_EQ(info(BuyItemSuccess, "Pen: red, {1}", 60), "item=Pen: red, {1} acorns=200 price=60 playId=play ");
    EXPECT_EQ(info(UseItemSuccess, ItemTypeEnum::Broom), "item=Broom seconds=42 LEVEL progress=25% playId=play ");

    Launcher::Service<AppBridgeService>()->OnIOSEnterBackgroundEvent(true);
    EXPECT_EQ(Tracked("openPausePanel").at(0)["source"], "应用切换到后台");
}

} // namespace Quillmarsh
