/*
 * Plays the game through QuillmarshFixture and checks what becomes of a player's record: level
 * progress, goods, energy and the files on the device. Most cases share one shape: start, change
 * something through Data() or PlayerInfoPrefs, start again, and compare. What is expected after
 * the second start must therefore have come through storage or the server, not from memory. The
 * energy cases work on BaseData directly, and one case needs no running game at all.
 */
#include "Quillmarsh/Scripts/Data/GameDataHander.h"
#include "Quillmarsh/Scripts/Config/GlobalConfig.h"
#include "Quillmarsh/Scripts/Data/GameDataEx.h"
#include "Quillmarsh/Scripts/Data/GameEvents.h"
#include "Quillmarsh/Scripts/GameContext/Model/UserGameModel.h"
#include "Quillmarsh/Testing/QuillmarshFixture.h"
#include "engine/core/Format.h"
#include <algorithm>

namespace Quillmarsh {
namespace {

using PlayerRecord = QuillmarshFixture;

// Level 5 is passed and paid for, but nobody moves on before Restart. The start itself has to turn
// the passed level 5 into a New level 6.
TEST_F(PlayerRecord, APassPaysAndIsMovedOnAtTheNextStart) {
    StartAtLevel(5);
    Data().LevelData().UpdataLevelState(StyleType::T_00, LevelCompleteState::FirstSucceed);
    Data().GameData().GetRewards();
    Restart();
    EXPECT_EQ(Data().CurEnterLevel(), (LevelInfos{StyleType::T_00, 6, 0, LevelCompleteState::New}));
    EXPECT_EQ(Data().LevelData().GetTotalClearLevelNum(), 17);
    EXPECT_EQ(GameDataEx::GetItemsCountByType(Data().GameData(), ItemTypeEnum::Magnifier), 5);
    EXPECT_THAT(Data().GameData().toolsGuide, testing::ElementsAre(ItemTypeEnum::MarkPen, ItemTypeEnum::Magnifier));
    EXPECT_THAT(Data().WeekRecordData().WeekLevelClearNum.Values(), testing::ElementsAre(1));
}

// The whole text is compared, so field names, their order and the enum numbers are all fixed here:
// T_tiktok is 4 and New is 0. LevelId 1 is the default, as the locked entry gave none.
TEST(LevelData, AStyleThatBeganLockedIsNewOnceItIsChosen) {
    LevelData levels;
    levels.AddLevelState({.styleType = StyleType::T_tiktok, .LeveState = LevelCompleteState::Lock});
    levels.SelectStyle(StyleType::T_tiktok);
    EXPECT_EQ(WriteJson(levels), R"({"GameStyleRemind":{"Value":0},"LevelStyle":{"Value":4},"levelInfos":)"
                                 R"({"T_tiktok":{"styleType":4,"LevelId":1,"MapId":0,"LeveState":0}}})");
}

TEST_F(PlayerRecord, TheNewestCopyWinsAndATieGoesToTheDevice) {
    StartAtLevel(5);
    PlayerInfoPrefs::Write(UserData{.BaseData = {.AcornN = 1, .GoldN = 9}, .Version = 2, .TotalDataVersion = 5});
    // Another holder, for the screens keep what the game's own has. It has no way to the server.
    AllowError("The BaseContext is absent");
    auto data = std::make_shared<GameDataHander>();
    // Both calls use one holder. The second still finds 1 acorn after the first took 2, so taking
    // the server's copy must not replace the device's record of version 5.
    auto acornsAgainst = [&](int version) {
        // Doubled braces come out as single ones, and the lone pair takes the version.
        data->InitUserData(Format(R"({{"BaseData":{{"AcornN":2}},"TotalDataVersion":{}}})", version), true);
        return data->BaseData().AcornN;
    };
    EXPECT_EQ(acornsAgainst(6), 2);
    EXPECT_EQ(acornsAgainst(5), 1);
    // A text that is valid JSON but holds no record must throw, not pass for an empty record.
    EXPECT_THROW(data->InitUserData("null", true), Error);

    // Key items have a version of their own. At 3 against 3 the device wins, so acorns are 3,
    // while the gold of 9 still comes from the user record.
    PlayerInfoPrefs::Write(KeyItemsData{BaseData{.AcornN = 3}, {}, 3});
    EXPECT_TRUE(data->InitKeyItemsData(R"({"BaseData":{"AcornN":4},"Version":3})"));
    EXPECT_EQ(data->BaseData().AcornN, 3);
    EXPECT_EQ(data->BaseData().GoldN, 9);
    // Version 4 beats 3, yet the text has no BaseData, so the items are taken and the acorns stay
    // at 3.
    EXPECT_TRUE(data->InitKeyItemsData(R"({"Items":[{"itemType":3,"count":7}],"Version":4})"));
    EXPECT_EQ(data->BaseData().AcornN, 3);
    EXPECT_EQ(data->GameData().Items, (std::vector<ItemDataCount>{{ItemTypeEnum::Broom, 7}}));
    // Unlike InitUserData, this one answers broken text with an error in the log and false.
    ExpectError("InitKeyItemsData()");
    EXPECT_FALSE(data->InitKeyItemsData("{"));
}

TEST_F(PlayerRecord, EnergyKeepsItsClock) {
    StartAtLevel(5);
    int64_t now = SystemClock::UnixSeconds();
    struct Case {
        int64_t energy, fullIn, change, energyAfter, fullInAfter;
    };
    // Energy fills up to 30 at 120 seconds each. From 25 with 590 seconds left, adding 2 leaves
    // 590 - 240 = 350, so the 10 seconds already waited are kept. At 481 seconds the fifth missing
    // point is still due; at 480, which is 4 * 120, it has arrived and 25 becomes 26. Spending
    // stops at 0, and gains may pass 30 but stop at 9999999.
    for (auto [energy, fullIn, change, energyAfter, fullInAfter] : {Case{30, -50, -5, 25, 600},
                                                                    {25, 600, 5, 30, 0},
                                                                    {25, 590, 2, 27, 350},
                                                                    {45, 0, -20, 25, 600},
                                                                    {20, 1200, -50, 0, 3600},
                                                                    {20, 1200, 99999999, 9999999, 0},
                                                                    {25, 481, 0, 25, 481},
                                                                    {25, 480, 0, 26, 480},
                                                                    {10, -1, 0, 30, 0}}) {
        // The record keeps the moment at which energy is full, not the time left.
        BaseData data{.PowerN = energy, .recoveryPowerTime = {now + fullIn}};
        GameDataEx::AlterCurrency(data, EconomyType::Power, change);
        EXPECT_EQ(std::max<int64_t>(GameDataEx::GetPowerRecoverRemaining(data), 0), fullInAfter) << energy << change;
        EXPECT_EQ(UserGameModel::Ins()->Power.Value(), energyAfter) << energy << change;
    }

    // With no time per point nothing is left to wait for. Asking for the remaining time is enough
    // to fill 3 up to 30, even with 100 seconds on the clock.
    GlobalConfig::Ins()->PowerRecoverUnit = 0;
    BaseData data{.PowerN = 3, .recoveryPowerTime = {now + 100}};
    EXPECT_EQ(GameDataEx::GetPowerRecoverRemaining(data), 0);
    EXPECT_EQ(data.PowerN, 30);
}

TEST_F(PlayerRecord, AClockThatIsSetBackTakesNoEnergy) {
    StartAtLevel(5);
    hand.See("ResBarView");
    auto& goods = Data().BaseData();
    GameDataEx::AlterCurrency(goods, EconomyType::Power, -15);
    // The full moment now lies a day too far ahead. Taken as missing energy, that day alone would
    // be 86400 / 120 = 720 points and would empty the bar.
    SystemClock::Advance(-24 * 3600);
    hand.Wait(3);
    EXPECT_EQ(UserGameModel::Ins()->Power.Value(), 15);
    GameDataEx::AlterCurrency(goods, EconomyType::Power, 5);
    hand.Wait(3);
    EXPECT_EQ(UserGameModel::Ins()->Power.Value(), 20);
    // 20 of 30 leaves 10 points to wait for, counted from the new clock. The tolerance covers the
    // seconds that pass in the waits.
    EXPECT_NEAR(GameDataEx::GetPowerRecoverRemaining(goods), 10 * GlobalConfig::Ins()->PowerRecoverUnit, 10);
}

TEST_F(PlayerRecord, ARewardIsKeptThoughTheServerHasNeverTakenKeyItems) {
    Start();
    Refuse("user/data", -1);
    // Nothing saves explicitly after this, so Grant itself has to get the acorns onto the device.
    GameDataEx::Grant({{ItemTypeEnum::Acorn, 20}});
    hand.Wait(0.5);
    Close();
    Refuse("user/data", 0);
    Start();
    EXPECT_EQ(Data().BaseData().AcornN, 20);
}

TEST_F(PlayerRecord, WhatTheServerHasMissedIsSentAtTheNextStartAsItWasSaved) {
    AllowError("");
    StartAtLevel(5);
    hand.Wait(1);
    world.host.SetOnline(false);
    Data().Save();
    // Both copies must end with this number: sending the record late is not a new save and must
    // not raise the version.
    int64_t total = Data().UserData()->TotalDataVersion;
    Close();
    world.host.SetOnline(true);
    Start();
    hand.Wait(1);
    EXPECT_EQ(ServerRecord().TotalDataVersion, total);
    EXPECT_EQ(Data().UserData()->TotalDataVersion, total);
}

TEST_F(PlayerRecord, ASelectedStyleThatDoesNotExistGivesWayToTheFirst) {
    StartAtLevel(5);
    // A copy made by way of JSON, so the edits below leave the live record alone.
    auto record = ReadJson<UserData>(WriteJson(*Data().UserData()));
    record.LevelData.LevelStyle.Set(StyleType(9));
    // Makes the edited copy the newer one, or the server's could win at the start and hide the bad
    // style.
    record.TotalDataVersion += 10;
    PlayerInfoPrefs::Write(record);
    Restart();
    EXPECT_EQ(Data().CurEnterLevel().styleType, StyleType::T_00);
    EXPECT_EQ(Data().CurEnterLevel().LevelId, 5);
}

TEST_F(PlayerRecord, ADamagedLocalRecordIsReportedAndBeginsAnew) {
    StartAtLevel(5);
    Data().OptionTipsData().AddLookStyle(4);
    // The entry exists but is no JSON, so it counts as damaged and not as missing. A missing one
    // would be replaced without a report.
    PlayerInfoPrefs::SaveDataManager()->SetData(MapFilterData::Key, "{broken", MapFilterData::File);
    AllowError("Json");
    ExpectError("MapFilterData 数据已损坏");
    ExpectError(R"("classType":"MapFilterData","FileBreak":"True")");
    Restart();
    // A rebuilt record has no filters, so these four were added during the new start. The look
    // list is a separate record and must survive.
    EXPECT_EQ(Data().MapFilterData().musicFilter.size(), 4);
    EXPECT_TRUE(Data().OptionTipsData().IsLookedStyle(4));
}

TEST_F(PlayerRecord, TheNextUserKnowsNothingOfTheLast) {
    StartAtLevel(5);
    // This is held in memory and written to a file at once; the next user must meet neither.
    Data().TobeUploadLevelData().AddClearStageData(1, 5, 0);
    Close();
    StartAtLevel(6);
    EXPECT_THAT(Data().TobeUploadLevelData().GetDataList(), testing::IsEmpty());
}

} // namespace

} // namespace Quillmarsh
