/*
 * Checks that two devices with one user's record on the server neither lose nor count twice what
 * is won, bought or spent on either. A test acts here, lets the other device change the record,
 * brings the focus back, and compares the result with a sum worked out from both sides. The other
 * device is either played in full after a swap of save folders, or stands in as a change to the
 * user's data through PlayElsewhere. Faults are put on the replies before the focus returns, as
 * the return is what asks for news. StartAtLevel takes the level, the energy and the acorns in
 * this order.
 */
#include "Quillmarsh/Scripts/GameContext/Command/SaveCommands.h"
#include "Quillmarsh/Scripts/GameContext/Model/UserGameModel.h"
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
        // Two folders cannot trade names directly, so the saves step aside under a third name
        // first. On the first change there is no other folder yet, and the game starts without
        // saves.
        Files::Move(saves, saves + "-moving");
        if (Files::FolderExists(others)) Files::Move(others, saves);
        Files::Move(saves + "-moving", others);
        Start();
        hand.Wait(1);
    }
    void BuyAcorns() {
        EXPECT_TRUE(Await(Game::Command<PurchaseAcornCommand>()->Execute({.productId = 1, .gold = 60, .num = 600})));
    }
    // Returns only when no card is left to be sent, so that a change of device right after it
    // cannot leave the card behind.
    void WinCard() {
        PostcardHelper::SendAttainPostcard(FirstCard.Id());
        hand.WaitUntil([] { return !Data().PostcardData().GetNextFailPostcard(); }, "the card is still waiting", 15);
    }
    // The game is left open here, while three levels are passed on the other device, and acorns are won.
    void SpendAnEveningElsewhere() {
        PlayElsewhere(12, [](UserData& theirs) {
            theirs.LevelData.GetLevelState(StyleType::T_00)->LevelId += 3;
            theirs.BaseData.AcornN += 50;
        });
        hand.Wait(0.5);
    }
    // The focus goes before the other device plays and returns after it, and the 20 s leave room
    // for late answers and repeated requests.
    void LeaveForTheEvening() {
        world.host.SetFocus(false);
        hand.Wait(0.2);
        SpendAnEveningElsewhere();
        world.host.SetFocus(true);
        hand.Wait(20);
    }
    void OpenTasks() {
        hand.Tap("Btn_Task");
        hand.See("Btn_Receive");
        hand.Wait(1);
    }
    // The daily task, for 20 acorns.
    void Claim() {
        hand.Tap("Btn_Receive");
        hand.See("GetItemView/Btn_Close");
        hand.Wait(1);
        hand.Tap("GetItemView/Btn_Close");
        hand.Wait(1);
        hand.Tap("TaskView/Frame/Panel/CloseKey");
        hand.Wait(1);
    }
    // Looks twice, since a value may be right in memory and still be missing from what a restart
    // loads.
    void ExpectAfterRestartToo(int level, int64_t acorns) {
        for (bool isAgain : {false, true}) {
            if (isAgain) Restart();
            hand.Wait(1);
            EXPECT_EQ(Level(), level) << isAgain;
            EXPECT_EQ(Data().BaseData().AcornN, acorns) << isAgain;
        }
    }
    // Passes the level in the data alone, without a board. The result is set first, then the
    // rewards are taken, and then the next level is entered. It adds no acorns in these tests,
    // unlike ClearBoard.
    void PassLevel() {
        Data().LevelData().UpdataLevelState(StyleType::T_00, LevelCompleteState::FirstSucceed);
        Data().GameData().GetRewards();
        Data().LevelData().EnterNextLevel(StyleType::T_00);
        hand.Wait(1);
    }
    static int Level() { return Data().CurEnterLevel().LevelId; }
};

// The gold covers two packs at 60. The first round ends with 600 acorns, one card and level 5, the
// second, played on the other device, with 1200, two cards and level 6. The last change returns to
// the first device, whose own saves are a round behind and must catch up.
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
    // The higher version makes this the newer record, which the game here does not know of yet.
    theirs.Version++;
    Await(UserDataService::Ins()->PostKeyItemsData(WriteJson(theirs)));

    Refuse("user/data");
    EXPECT_FALSE(Await(Game::Command<PurchaseAcornCommand>()->Execute({.productId = 1, .gold = 60, .num = 600})));
    EXPECT_EQ(world.wallet.Gold(), 120);
    // A lost answer, unlike the refusal, does not stop the purchase. Their 600 are fetched before
    // the 600 bought are added, hence 1200.
    LoseAnswer("user/data");
    BuyAcorns();
    EXPECT_EQ(Data().BaseData().AcornN, 1200);
}

TEST_F(TwoDevicesTest, WhatIsSavedHereDoesNotReplaceWhatTheOtherHasDoneMeanwhile) {
    StartAtLevel(5, 30, 0);
    hand.Wait(1);
    SpendAnEveningElsewhere();
    EXPECT_TRUE(Await(Game::Command<ChangeKeyItemsCommand>()->Execute({.power = -5})));
    PassLevel();
    Restart();
    EXPECT_EQ(Data().BaseData().AcornN, 50);
    // The level passed here leads from 5 to 6 and gives way to the other's 8. Had the news been
    // taken in before, it would be 9, as in the next test.
    EXPECT_EQ(Level(), 8);
}

TEST_F(TwoDevicesTest, WhoComesBackGoesOnWhereTheOtherHasStopped) {
    StartAtLevel(5, 30, 0);
    hand.Wait(1);
    world.host.SetFocus(false);
    SpendAnEveningElsewhere();
    world.host.SetFocus(true);
    hand.See("Level 8");
    hand.See("50");
    PassLevel();
    Restart();
    EXPECT_EQ(Level(), 9);
}

// The acorns of the other device can be added during a level, but its levels must wait, as the
// board belongs to level 13. Clearing it adds 10 to the 50, and 13 + 3 = 16 wins over the 14
// reached here. Both ways out of the last pop-up must lead there.
TEST_F(TwoDevicesTest, WhoComesBackIntoALevelHasTheOthersAcornsAtOnceAndItsLevelsAfterwards) {
    for (bool isLeftInPopUp : {false, true}) {
        SCOPED_TRACE(isLeftInPopUp);
        StartAtLevel(13, 30, 0);
        hand.Wait(1);
        Enter();
        // A message is answered first. There is no news then, and none may wait for the home.
        for (bool isLong : {false, true}) {
            world.host.SetFocus(false);
            hand.Wait(1);
            if (isLong) SpendAnEveningElsewhere();
            world.host.SetFocus(true);
            hand.Wait(1);
            hand.Tap("PausePopupView/Frame/Content/Body/ContinueButton");
            hand.SeeGone("PausePopupView");
        }
        EXPECT_EQ(Data().BaseData().AcornN, 50);
        EXPECT_EQ(Level(), 13);
        ClearBoard();
        if (isLeftInPopUp)
            Restart();
        else
            hand.Tap("PassLevelPopupView/CloseButton");
        hand.Wait(1);
        ExpectAfterRestartToo(16, 60);
        Close();
    }
}

// Each way begins before the focus returns, so that the first request meets the fault, and ends 4
// s later. The later requests must then bring the news: after the third evening level 5 + 3 * 3 =
// 14 and 150 acorns.
TEST_F(TwoDevicesTest, WhatTheOtherHasWonArrivesHoweverLateTheServerAnswers) {
    AllowError("失败");
    StartAtLevel(5, 30, 0);
    hand.Wait(1);
    struct Way {
        const char* name;
        std::function<void()> begin, end;
    };
    int evenings = 0;
    for (auto& way :
         {Way{"the network wakes later", [&] { world.host.SetOnline(false); }, [&] { world.host.SetOnline(true); }},
          Way{"the answer is lost", [&] { LoseAnswer("user/data"); }, [] {}},
          Way{"it is refused", [&] { Refuse("user/data", -1); }, [&] { Refuse("user/data", 0); }}}) {
        SCOPED_TRACE(way.name);
        world.host.SetFocus(false);
        SpendAnEveningElsewhere();
        way.begin();
        world.host.SetFocus(true);
        hand.Wait(4);
        way.end();
        hand.Wait(15);
        evenings++;
        EXPECT_EQ(Level(), 5 + 3 * evenings);
        EXPECT_EQ(Data().BaseData().AcornN, 50 * evenings);
    }
}

// The list is claimed from either just after the news or before it, with the answer 3 s late. Both
// times the 20 acorns of the task join the other's 50, and neither record replaces the other.
TEST_F(TwoDevicesTest, WhatIsClaimedInAListThatWasLeftOpenStays) {
    for (double late : {0., 3.}) {
        StartAtLevel(5, 30, 0);
        hand.Wait(1);
        OpenTasks();
        world.host.SetFocus(false);
        SpendAnEveningElsewhere();
        if (late > 0) world.server.replies.Inject(RecordPath, {.lateSeconds = late}, 2);
        world.host.SetFocus(true);
        if (late == 0) hand.Wait(1);
        Claim();
        hand.Wait(late);
        ExpectAfterRestartToo(8, 70);
        Close();
    }
}

// The purchase fails before the server hears of it, so no 600 acorns may turn up later, and what
// is kept of it may not push aside the other's 50 acorns and three levels.
TEST_F(TwoDevicesTest, APurchaseThatNeverReachedTheServerCostsNothingThatTheOtherHasWon) {
    StartAtLevel(5, 30, 0);
    hand.Wait(1);
    LoseRequest("product");
    EXPECT_FALSE(Await(Game::Command<PurchaseAcornCommand>()->Execute({.productId = 1, .gold = 60, .num = 600})));
    world.host.SetFocus(false);
    SpendAnEveningElsewhere();
    hand.Wait(90);
    world.host.SetFocus(true);
    ExpectAfterRestartToo(8, 50);
}

TEST_F(TwoDevicesTest, ALateAnswerEndsNoUnlimitedEnergyAndGivesNoneTwice) {
    StartAtLevel(5, 5, 0);
    hand.Wait(1);
    world.host.SetFocus(false);
    SystemClock::Advance(24 * 60 * 60);
    // The other device goes from 5 to 30 energy and spends 28, which leaves the 2 expected at the
    // end.
    PlayElsewhere(12, [](UserData& theirs) {
        theirs.BaseData.Alter(EconomyType::Power, 25);
        theirs.BaseData.Alter(EconomyType::Power, -28);
    });
    hand.Wait(0.5);
    world.server.replies.Inject(RecordPath, {.lateSeconds = 2}, 2);
    world.host.SetFocus(true);
    hand.Wait(0.5);
    // Unlimited energy begins here while the answer is still out. The 3 s that follow outlast its
    // delay of 2 s, so the checks see what the answer has made of it.
    GameDataEx::AlterCount(Data().GameData().Items, ItemTypeEnum::InfinitePower_30, 1);
    GameDataEx::UseInfinitePower(GameDataEx::HeldInfinitePower().value());
    hand.Wait(3);
    EXPECT_TRUE(UserGameModel::Ins()->IsInfinitePower());
    EXPECT_EQ(Data().BaseData().PowerN, 2);
}

// After waking, the server's answer stays out for half a minute. Meanwhile a reward is claimed, or a level begun and a
// prop used. Then the tablet is taken up, which has all that.
TEST_F(TwoDevicesTest, WhatWasDoneBeforeTheOtherWasTakenUpCountsOnce) {
    AllowError("");
    for (bool isInLevel : {false, true}) {
        SCOPED_TRACE(isInLevel);
        StartAtLevel(12, 30, 300);
        hand.Wait(1);
        world.host.SetFocus(false);
        hand.Wait(1);
        world.server.replies.Inject(RecordPath, {.lateSeconds = 30}, 1);
        world.host.SetFocus(true);
        if (isInLevel) {
            hand.Tap("Btn_Start");
            hand.See("StartKey");
            hand.Wait(1);
            hand.Tap("StartKey");
            WaitForTurn();
            UseProp(ItemTypeEnum::Magnifier);
            hand.WaitUntil([] { return !Rules()->IsToolPlaying; }, "the prop does not end", 20);
        } else {
            OpenTasks();
            Claim();
        }
        LeaveForTheEvening();
        Restart();
        hand.Wait(1);
        // Claimed: 300 + 20 + 50 = 370. In the level: 300 + 50 = 350, with 5 of the 30 energy paid
        // for the start and one of three magnifiers used.
        EXPECT_EQ(Data().BaseData().AcornN, isInLevel ? 350 : 370);
        EXPECT_EQ(Data().BaseData().PowerN, isInLevel ? 25 : 30);
        EXPECT_EQ(Owned(ItemTypeEnum::Magnifier), isInLevel ? 2 : 3);
        Close();
    }
}

// The same, but the tablet was taken up before, and the player only glances elsewhere.
TEST_F(TwoDevicesTest, WhatIsWonOrBoughtBeforeTheAnswerOutlastsTheNextReturn) {
    for (bool isBought : {false, true}) {
        SCOPED_TRACE(isBought);
        StartAtLevel(12, 30, 300);
        hand.Wait(1);
        world.host.SetFocus(false);
        SpendAnEveningElsewhere();
        world.server.replies.Inject(RecordPath, {.lateSeconds = 30}, 1);
        world.host.SetFocus(true);
        hand.Wait(1);
        if (isBought) {
            KeyItemsChange pen{.acorns = -60, .items = {{ItemTypeEnum::MarkPen, 1}}};
            EXPECT_TRUE(Await(Game::Command<ChangeKeyItemsCommand>()->Execute(pen)));
            hand.Wait(1);
        } else {
            OpenTasks();
            Claim();
        }
        world.host.SetFocus(false);
        hand.Wait(1);
        world.host.SetFocus(true);
        hand.Wait(20);
        // Bought: 300 + 50 - 60 = 290 and a fourth pen. Claimed: 300 + 50 + 20 = 370. The level is
        // 12 + 3 in both.
        ExpectAfterRestartToo(15, isBought ? 290 : 370);
        EXPECT_EQ(Owned(ItemTypeEnum::MarkPen), isBought ? 4 : 3);
        Close();
    }
}

// The answer comes only when the app is in front again, after an evening with the tablet.
TEST_F(TwoDevicesTest, APaymentInWhichTheAppWasLeftCountsOnce) {
    struct Shop {
        const char *key, *pack, *path;
        int64_t acorns, energy;
    };
    // The first pack gives 300 + 600 + 50 = 950 acorns and leaves the energy at 10. The second
    // turns 40 acorns into 5 energy: 300 - 40 + 50 = 310.
    for (auto& shop : {Shop{"AcornBarView", "Pack1/Btn_Purchase", "/v2/api/game/product", 950, 10},
                       {"EnergyBarView", "Pack2/Btn_Purchase", RecordPath, 310, 15}}) {
        SCOPED_TRACE(shop.key);
        world.wallet.SetGold(100);
        StartAtLevel(12, 10, 300);
        hand.Wait(1);
        hand.Tap(shop.key);
        hand.See(shop.pack);
        hand.Wait(1);
        world.server.replies.Inject(shop.path, {.lateSeconds = 3}, 1);
        hand.Tap(shop.pack);
        // Shorter than the reply's 3 s, so the app is left with the payment still open.
        hand.Wait(0.5);
        LeaveForTheEvening();
        Restart();
        hand.Wait(1);
        EXPECT_EQ(Data().BaseData().AcornN, shop.acorns);
        EXPECT_EQ(Data().BaseData().PowerN, shop.energy);
        Close();
    }
}

// A level is passed where there is no network. There the player taps on the start key in vain, or leaves the game open.
TEST_F(TwoDevicesTest, APhoneWithoutANetworkDoesNotOutdoTheOther) {
    AllowError("");
    for (int taps : {5, 0}) {
        SCOPED_TRACE(taps);
        StartAtLevel(5, 30, 0);
        hand.Wait(1);
        world.host.SetOnline(false);
        PassLevel();
        // Noted after the level is passed. If failed payments or mere waiting raised these
        // versions, the phone's record would look newer than the tablet's and replace it.
        int64_t version = Data().UserData()->Version, total = Data().UserData()->TotalDataVersion;
        for (int tap = 0; tap < taps; tap++) {
            EXPECT_FALSE(Await(Game::Command<ChangeKeyItemsCommand>()->Execute({.power = -5})));
            EXPECT_EQ(Toast(), "Loading failed. Please try again");
        }
        if (taps == 0) hand.Wait(300);
        EXPECT_EQ(Data().UserData()->Version, version);
        EXPECT_EQ(Data().UserData()->TotalDataVersion, total);
        // The phone is closed before the network returns, so it cannot send its level before the
        // tablet has played.
        Close();
        world.host.SetOnline(true);
        SpendAnEveningElsewhere();
        Start();
        ExpectAfterRestartToo(8, 50);
        Close();
    }
}

} // namespace
} // namespace Quillmarsh
