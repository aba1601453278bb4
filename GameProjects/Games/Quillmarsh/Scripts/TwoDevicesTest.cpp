#include "Quillmarsh/Scripts/GameContext/Command/SaveCommands.h"
#include "Quillmarsh/Scripts/GameContext/Service/Claims.h"
#include "Quillmarsh/Scripts/GameContext/Service/UserDataService.h"
#include "Quillmarsh/Scripts/Views/PostcardView/Service/PostcardHelper.h"
#include "Quillmarsh/Scripts/Views/PurchaseAcornView/AcornCommands.h"
#include "Quillmarsh/Testing/LevelFixture.h"
#include "engine/io/Files.h"

// One user who plays on a phone and on a tablet.
namespace Quillmarsh {
namespace {

constexpr StandIns::Marsh::Postcard FirstCard{1, 1};

class TwoDevicesTest : public LevelFixture {
protected:
    // Closes the game here, and starts it on the other device, which has saves of its own.
    void ChangeDevice() {
        Close();
        auto saves = world.host.common.FileFolder() + "/game/Quillmarsh", others = saves + "-elsewhere";
        Files::Move(saves, saves + "-moving");
        if (Files::FolderExists(others)) Files::Move(others, saves);
        Files::Move(saves + "-moving", others);
        Start();
        hand.Wait(1);
    }
    void BuyAcorns() {
        EXPECT_TRUE(Await(Game::Command<PurchaseAcornCommand>()->Execute({.productId = 1, .gold = 60, .num = 600})));
    }
    void WinCard() {
        PostcardHelper::SendAttainPostcard(FirstCard.Id());
        hand.WaitUntil([] { return !Data().PostcardData().GetNextFailPostcard(); }, "the card is still waiting", 15);
    }
    // The game is left open here, while the other device buys acorns and passes three levels.
    void PlayElsewhere() {
        auto theirs = ReadJson<UserData>(WriteJson(*Data().UserData()));
        theirs.LevelData.GetLevelState(StyleType::T_00)->LevelId += 3;
        theirs.TotalDataVersion += 12;
        auto items = theirs.KeyItems();
        items.BaseData->AcornN += 600;
        items.Version += Claims::PurchaseLead + 3;
        Await(UserDataService::Ins()->PostSaveUserData(WriteJson(theirs), ""));
        Await(UserDataService::Ins()->PostKeyItemsData(WriteJson(items)));
    }
    void PassLevel() {
        Data().LevelData().UpdataLevelState(StyleType::T_00, LevelCompleteState::FirstSucceed);
        Data().GameData().GetRewards();
        Data().LevelData().EnterNextLevel(StyleType::T_00);
        hand.Wait(1);
    }
    static int Level() { return Data().CurEnterLevel().LevelId; }
};

TEST_F(TwoDevicesTest, EachGoesOnWhereTheOtherHasStopped) {
    world.wallet.SetGold(120);
    StartAtLevel(4, 30, 0);
    for (int times : {1, 2}) {
        BuyAcorns();
        WinCard();
        PassLevel();
        ChangeDevice();
        EXPECT_EQ(Data().BaseData().AcornN, times * 600);
        EXPECT_EQ(ServerUser().album.OwnCopies(FirstCard).size(), times);
        EXPECT_EQ(Level(), 4 + times);
    }
    ChangeDevice();
    EXPECT_EQ(Data().BaseData().AcornN, 1200);
    EXPECT_EQ(Level(), 6);
    EXPECT_EQ(world.wallet.Gold(), 0);
}

TEST_F(TwoDevicesTest, NothingIsBoughtWhileItIsUnknownWhatTheOtherHasBought) {
    world.wallet.SetGold(120);
    StartAtLevel(5, 30, 0);
    hand.Wait(1);
    auto theirs = Data().UserData()->KeyItems();
    theirs.BaseData->AcornN = 600;
    theirs.Version++;
    Await(UserDataService::Ins()->PostKeyItemsData(WriteJson(theirs)));

    Refuse("user/data");
    EXPECT_FALSE(Await(Game::Command<PurchaseAcornCommand>()->Execute({.productId = 1, .gold = 60, .num = 600})));
    EXPECT_EQ(world.wallet.Gold(), 120);
    LoseAnswer("user/data");
    BuyAcorns();
    EXPECT_EQ(Data().BaseData().AcornN, 1200);
}

TEST_F(TwoDevicesTest, WhatIsSavedHereDoesNotReplaceWhatTheOtherHasDoneMeanwhile) {
    StartAtLevel(5, 30, 0);
    hand.Wait(1);
    PlayElsewhere();
    EXPECT_TRUE(Await(Game::Command<ChangeKeyItemsCommand>()->Execute({.power = -5})));
    PassLevel();
    Restart();
    EXPECT_EQ(Data().BaseData().AcornN, 600);
    EXPECT_EQ(Level(), 8);
}

TEST_F(TwoDevicesTest, WhoComesBackGoesOnWhereTheOtherHasStopped) {
    StartAtLevel(5, 30, 0);
    hand.Wait(1);
    world.host.SetFocus(false);
    PlayElsewhere();
    world.host.SetFocus(true);
    hand.See("Level 8");
    hand.See("600");
    PassLevel();
    Restart();
    EXPECT_EQ(Level(), 9);
}

} // namespace
} // namespace Quillmarsh
