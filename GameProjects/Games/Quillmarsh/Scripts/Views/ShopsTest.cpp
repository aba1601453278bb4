/*
 * Taps through the shops, the task list, the settings and the reward pop-ups, and checks what
 * reaches the player's data, the wallet and the tracking. Many tests disturb the traffic first:
 * Refuse makes the server say no, LoseRequest keeps a request from arriving, and LoseAnswer lets
 * the server act but drops its reply. What stays open is then settled by a later save, by
 * Claims::SettleAll or by a restart, and must be credited exactly once. Sums start from 50 acorns
 * and 24 energy; Pack1 gives 600 acorns for 60 gold.
 */
#include "Quillmarsh/Scripts/Data/GameDataEx.h"
#include "Quillmarsh/Scripts/FightLogic/GameView/LyricsMediator.h"
#include "Quillmarsh/Scripts/FightLogic/LyricsFightController.h"
#include "Quillmarsh/Scripts/FightLogic/LyricsFightManager.h"
#include "Quillmarsh/Scripts/GameContext/Command/SaveCommands.h"
#include "Quillmarsh/Scripts/GameContext/Model/SettingModel.h"
#include "Quillmarsh/Scripts/GameContext/Model/UserGameModel.h"
#include "Quillmarsh/Scripts/GameContext/Model/UserRedModel.h"
#include "Quillmarsh/Scripts/GameContext/Service/Claims.h"
#include "Quillmarsh/Scripts/GameContext/Service/TaskService.h"
#include "Quillmarsh/Scripts/GameContext/Service/UserDataService.h"
#include "Quillmarsh/Scripts/Utils/LanguageHelper.h"
#include "Quillmarsh/Scripts/Views/Common/FlyItemView/FlyItemMediator.h"
#include "Quillmarsh/Scripts/Views/GetItemView/GetItemMediator.h"
#include "Quillmarsh/Scripts/Views/MainSceneViewMediator.h"
#include "Quillmarsh/Scripts/Views/PurchaseAcornView/PurchaseAcornMediator.h"
#include "Quillmarsh/Scripts/Views/PurchaseEnergyView/PurchaseEnergyMediator.h"
#include "Quillmarsh/Scripts/Views/SettingView/SettingMediator.h"
#include "Quillmarsh/Scripts/Views/TaskView/TaskMediator.h"
#include "Quillmarsh/Testing/QuillmarshFixture.h"
#include "foundation/TimeHelper.h"
#include "setup/hand/VisibleObjects.h"

namespace Quillmarsh {
namespace {

using LyricsViewDefines::GameState;
using Setup::IsVisible;

// A player at level 5, with 24 energy and 50 acorns.
class Shops : public QuillmarshFixture {
protected:
    static constexpr auto ClaimPath = "daily/task/receive";

    void SetUp() override { StartAtLevel(5, 24, 50); }

    template <class T> Held<T> Open() {
        auto screen = ViewHelper::LoadSubView<MainSceneViewMediator, T>();
        hand.Wait(0.7);
        return screen;
    }

    // Further taps in quick succession, wherever they land.
    void TapThrice(const std::string& key) {
        hand.See(key);
        // Worked out once, because the first tap may close or cover the key, and the later ones
        // still have to land on the same spot.
        Vec2 point = Setup::WhereToTap(key);
        for (int i = 0; i < 3; ++i) {
            hand.Tap(point);
            hand.Wait(0.1);
        }
    }

    // Also waits for the toast to go, so that an old toast can't satisfy the next check.
    void SeeFailure() {
        hand.WaitUntil([&] { return !Toast().empty(); }, "no toast shows");
        hand.WaitUntil([&] { return Toast().empty(); }, "the toast stays");
    }

    // These three read the current data at each call, so they hold after a Restart as well.
    static int64_t Acorns() { return Data().BaseData().AcornN; }
    static int64_t Energy() { return Data().BaseData().PowerN; }
    static int64_t Owned(ItemTypeEnum type) { return GameDataEx::GetItemsCountByType(Data().GameData(), type); }
};

TEST_F(Shops, TooFewCoinsLeadToTheHostsRechargeAndThenBuyOnePack) {
    world.wallet.SetGold(0);
    auto shop = Open<PurchaseAcornMediator>();
    hand.Tap("Pack1/Btn_Purchase");
    hand.WaitUntil([&] { return world.host.screen.PressRow(1); }, "the recharge page has not opened");
    world.host.screen.ClosePage();
    hand.Wait(0.3);
    // The recharge has brought 60 gold and the shop shows it, but the pack is not bought by
    // itself: no product request has been sent.
    EXPECT_EQ(shop->View()->Text_Gold->GetText(), "60");
    EXPECT_TRUE(Requests("product").empty());

    // Now 120 gold, enough for two packs. The 60 left over show that three taps bought one.
    world.wallet.Add(60);
    TapThrice("Pack1/Btn_Purchase");
    hand.See("650");
    EXPECT_EQ(world.wallet.Gold(), 60);
    EXPECT_EQ(shop->View()->Text_Gold->GetText(), "60");
    ASSERT_EQ(Tracked("buyAcorn").size(), 1u);
    EXPECT_EQ(Tracked("buyAcorn")[0]["acornsBefore"].AsText(), "50");
}

TEST_F(Shops, AcornsAreSavedBeforeTheyFlyAndNoneComeOfARefusal) {
    world.wallet.SetGold(500);
    Refuse("products");
    Open<PurchaseAcornMediator>();
    EXPECT_FALSE(IsVisible("Pack1"));
    // The refused price list left no packs on show; this key asks for it again.
    hand.Tap("Btn_NetworkError");
    hand.See("x1800");
    Refuse("product");
    hand.Tap("Pack2/Btn_Purchase");
    SeeFailure();
    EXPECT_EQ(Acorns(), 50);

    hand.Tap("Pack2/Btn_Purchase");
    hand.See("AcornFly");
    // Read from the saved data while the acorns are still flying, so a game that ends in
    // mid-flight keeps them: 50 + 1800 = 1850. The pack costs 160 of the 500 gold.
    EXPECT_EQ(PlayerInfoPrefs::Read<UserData>()->BaseData.AcornN, 1850);
    Restart();
    EXPECT_EQ(Acorns(), 1850);
    EXPECT_EQ(world.wallet.Gold(), 340);
}

TEST_F(Shops, EnergyIsBoughtBeyondItsCapAndWonPacksAreUsedFirst) {
    GameDataEx::Grant({{ItemTypeEnum::Power_5, 1}});
    Open<PurchaseEnergyMediator>();
    // A refused save must leave both sides as they were: 24 energy, and the pack still owned.
    Refuse("user/data");
    hand.Tap("Pack2/Btn_Use");
    SeeFailure();
    EXPECT_EQ(Energy(), 24);
    EXPECT_EQ(Owned(ItemTypeEnum::Power_5), 1);

    // The later taps land where Btn_Use stood, whatever is there by then. 24 + 5 = 29 and
    // unchanged acorns show that one pack was used and none bought.
    TapThrice("Pack2/Btn_Use");
    hand.See("Texst_ProgressValue");
    hand.SeeGone("EnergyFly");
    EXPECT_EQ(Energy(), 29);
    EXPECT_EQ(Acorns(), 50);
    // 29 + 5 = 34 goes past the cap of 30, at a price of 40 acorns. Energy that is paid for is not
    // cut off at the cap.
    TapThrice("Pack2/Btn_Purchase");
    hand.See("Your energy is full");
    Restart();
    EXPECT_EQ(Energy(), 34);
    EXPECT_EQ(Acorns(), 10);
    EXPECT_EQ(Owned(ItemTypeEnum::Power_5), 0);
    EXPECT_EQ(Tracked("addPower").size(), 2u);
}

TEST_F(Shops, TheEnergyShopFollowsTheClock) {
    // Unlimited energy for three seconds; the shop has to change back to the normal bar by itself
    // when they are over.
    Data().BaseData().SetPowerInfinite(SystemClock::UnixSeconds() + 3);
    auto view = Open<PurchaseEnergyMediator>()->View();
    EXPECT_TRUE(IsVisible("Levels cost no energy for now"));
    hand.See("NormalEnergy");
    EXPECT_EQ(view->Texst_ProgressValue->GetText(), "24/30");
    // This time is when the energy will be full. With three seconds to go just one point is
    // missing, so the bar moves from 24/30 to 29/30, and then to full.
    Data().BaseData().SetRecoveryPowerTime(SystemClock::UnixSeconds() + 3);
    hand.Wait(1.1);
    EXPECT_EQ(view->Texst_ProgressValue->GetText(), "29/30");
    hand.See("Your energy is full");
}

TEST_F(Shops, TooFewAcornsOpenTheirShopOrSaySo) {
    Open<PurchaseEnergyMediator>();
    hand.Tap("Pack3/Btn_Purchase");
    hand.See("x3000");
    hand.Wait(0.7);
    // HideParent at work: the energy shop is out of sight beneath the acorn shop, and comes back
    // when that one closes.
    EXPECT_FALSE(IsVisible("PurchaseEnergyView"));
    hand.Tap("PurchaseAcornView/Frame/Panel/CloseKey");
    hand.See("PurchaseEnergyView");

    // With acorns not for sale there is no shop to lead to, so the same tap ends in a toast.
    UserGameModel::Ins()->IsCanBuyToken = false;
    hand.Tap("Pack3/Btn_Purchase");
    hand.WaitUntil([&] { return Toast() == "Not enough acorns"; }, "no toast shows");
    EXPECT_EQ(Energy(), 24);
}

TEST_F(Shops, APropIsBoughtWhileTheLevelWaits) {
    constexpr auto Marker = ItemTypeEnum::MarkPen;
    auto state = [] { return LyricsFightManager::Instance()->GameState(); };
    // Takes the three markers away, so that a tap on the key offers one for sale.
    GameDataEx::AddItem(Data().GameData(), Marker, -3);
    GameDataEx::Grant({{ItemTypeEnum::Acorn, 70}});
    Data().GameData().toolsGuide.push_back(ItemTypeEnum::Magnifier);
    LyricsFightController::Instance()->InitController();
    hand.WaitUntil([&] { return state() == GameState::Playing; }, "the level has not begun");
    hand.Wait(1);
    hand.Tap(LyricsFightController::LevelScreen()->View()->BottomPropsPanel->GetPropItem(Marker)->Owner());
    hand.Wait(0.7);

    auto tasks = Open<TaskMediator>();
    // A task must not lead out of a running level, so its key answers with a toast.
    hand.Tap("Btn_Go");
    EXPECT_EQ(Toast(), "Finish this level first");
    SeeFailure();
    Await(tasks->Close());

    Refuse("user/data");
    hand.Tap("Btn_Purchase");
    SeeFailure();
    // A failed purchase leaves the pop-up open and the level paused, with all 50 + 70 = 120
    // acorns.
    EXPECT_EQ(state(), GameState::Paused);
    EXPECT_EQ(Acorns(), 120);

    // 120 acorns would pay for two pieces at 60. The 60 acorns and one marker at the end show that
    // the three taps bought one, and the level goes on once the pop-up has closed.
    TapThrice("Btn_Purchase");
    hand.WaitUntil([&] { return state() == GameState::Playing; }, "the level does not go on");
    EXPECT_EQ(Tracked("buyItemSuccess").size(), 1u);
    Restart();
    EXPECT_EQ(Acorns(), 60);
    EXPECT_EQ(Owned(Marker), 1);
}

TEST_F(Shops, ATaskIsClaimedOnceAndNotWithoutTheServer) {
    // The home may be asking for its dots.
    AllowError("No network connection");
    // With the server down the list can't load; the error key loads it once the server is back.
    world.server.http.Stop();
    Open<TaskMediator>();
    SeeFailure();
    world.server.http.Start();
    hand.Tap("Btn_NetworkError");
    hand.See("Btn_Receive");
    Refuse(ClaimPath);
    hand.Tap("Btn_Receive");
    SeeFailure();
    EXPECT_EQ(Acorns(), 50);

    // Two taps on one reward of 20: the acorns end at 70, not 90, and the second tap causes no
    // failure toast.
    hand.Tap("Btn_Receive");
    hand.Tap("Btn_Receive");
    hand.See("×20");
    hand.Tap("GetItemView/Btn_Close");
    hand.See("Claimed");
    EXPECT_EQ(Toast(), "");
    EXPECT_FALSE(UserRedModel::Ins()->IsTaskRed.Value());
    Restart();
    EXPECT_EQ(Acorns(), 70);
}

TEST_F(Shops, AClaimOutlivesItsScreenAndIsNotOfferedAgain) {
    auto first = Open<TaskMediator>();
    hand.Tap("Btn_ReceiveAll");
    // The view goes while the claim is still under way, as the unchanged 50 acorns show. The claim
    // must finish without it, and the reopened list must show it as claimed.
    ViewHelper::Remove(first);
    EXPECT_EQ(Acorns(), 50);
    Open<TaskMediator>();
    hand.See("Claimed");
    EXPECT_EQ(Acorns(), 70);
}

TEST_F(Shops, APurchaseWhoseAnswerIsLostArrivesAllTheSame) {
    world.wallet.SetGold(100);
    Open<PurchaseAcornMediator>();
    // The server has taken the 60 gold, but the shop doesn't hear of it. It has to find the
    // purchase by itself and credit it with no toast.
    LoseAnswer("product");
    hand.Tap("Pack1/Btn_Purchase");
    hand.See("650");
    hand.See("40");
    EXPECT_EQ(Toast(), "");
}

TEST_F(Shops, AnOpenPurchaseIsNotOverwrittenAndArrivesOnce) {
    // Enough for three purchases of 60, one for each call of buyUnconfirmed.
    world.wallet.SetGold(180);
    auto buyUnconfirmed = [&] {
        auto shop = Open<PurchaseAcornMediator>();
        LoseAnswer("product");
        size_t sent = Requests("product").size();
        hand.Tap("Pack1/Btn_Purchase");
        hand.WaitUntil([&] { return Requests("product").size() > sent; }, "the server is not asked");
        // Set once the purchase has reached the server. Refusing user/data as well keeps the shop
        // from finding out that it went through, so the purchase stays open. The -1 lasts until a
        // call with 0 lifts it.
        Refuse("user/data", -1);
        SeeFailure();
        Await(shop->Close());
    };

    // Energy is spent next.
    buyUnconfirmed();
    Refuse("user/data", 0);
    // The first purchase must survive a save of something else: 50 + 600 = 650.
    EXPECT_TRUE(Await(Game::Command<ChangeKeyItemsCommand>()->Execute({.power = -5})));
    EXPECT_EQ(Acorns(), 650);

    // The game ends next: at once, and after a reward that has made the device's key items the newer ones.
    for (int64_t expected : {1250, 1857}) {
        buyUnconfirmed();
        if (expected == 1857) GameDataEx::Grant({{ItemTypeEnum::Acorn, 7}});
        Close();
        Refuse("user/data", 0);
        Start();
        hand.WaitUntil([&] { return Acorns() == expected; }, "the acorns are lost");
    }
    // One more start must not credit an already settled purchase again.
    Restart();
    hand.Wait(1);
    EXPECT_EQ(Acorns(), 1857);
    EXPECT_EQ(world.wallet.Gold(), 0);
}

TEST_F(Shops, APurchaseThatTheServerMakesLateIsCreditedAndHoldsUpNoLevel) {
    world.wallet.SetGold(100);
    auto shop = Open<PurchaseAcornMediator>();
    LoseRequest("product");
    hand.Tap("Pack1/Btn_Purchase");
    SeeFailure();
    // An open purchase must not block the saving of energy, or no level could start: 24 - 5 = 19.
    EXPECT_TRUE(Await(Game::Command<ChangeKeyItemsCommand>()->Execute({.power = -5})));
    EXPECT_EQ(Energy(), 19);

    // It arrives after the question, and before the next save.
    auto receipt = Claims::Open(ClaimKind::Purchase).at(0).keyItems;
    // Posting the stored receipt by hand plays the late arrival of the lost request.
    Await(UserDataService::Ins()->PostBuyProduct(1, receipt));
    // The device's own state follows, which knows nothing of the purchase yet and must not wipe it
    // out.
    Await(UserDataService::Ins()->PostKeyItemsData(WriteJson(Data().UserData()->KeyItems())));
    EXPECT_EQ(Acorns(), 50);
    // The next save brings the purchase to light: 50 + 600 + 7 = 657, with the energy still at 19.
    GameDataEx::Grant({{ItemTypeEnum::Acorn, 7}});
    hand.WaitUntil([] { return Acorns() == 657; }, "the acorns are lost");
    Restart();
    hand.Wait(1);
    EXPECT_EQ(Acorns(), 657);
    EXPECT_EQ(Energy(), 19);
    EXPECT_EQ(world.wallet.Gold(), 40);
}

TEST_F(Shops, NoPurchaseIsSentWhileTheServerMayStillHaveOneBeforeIt) {
    world.wallet.SetGold(500);
    Open<PurchaseAcornMediator>();
    LoseRequest("product");
    // The first try loses its request. The two after it, even the one for another pack, must not
    // be sent, because the first may still arrive and be charged.
    for (auto pack : {"Pack1", "Pack1", "Pack2"}) {
        hand.Tap(pack + std::string("/Btn_Purchase"));
        hand.WaitUntil([&] { return Toast().starts_with("The network is busy"); }, "no toast shows");
        SeeFailure();
    }
    EXPECT_TRUE(Requests("product").empty());
    // It comes at last, and the next try finds it.
    Await(UserDataService::Ins()->PostBuyProduct(1, Claims::Open(ClaimKind::Purchase).at(0).keyItems));
    // This tap finds the earlier purchase and settles it instead of buying another: one price of
    // 60 is gone from the 500 gold.
    hand.Tap("Pack1/Btn_Purchase");
    hand.See("650");
    hand.See("440");
    EXPECT_EQ(world.wallet.Gold(), 440);
}

TEST_F(Shops, APurchaseThatComesTwiceIsPaidOnce) {
    world.wallet.SetGold(500);
    AllowError("The key items are out of date");
    Open<PurchaseAcornMediator>();
    hand.Tap("Pack1/Btn_Purchase");
    hand.See("650");
    // The same data a second time. The server has to fault it, and neither gold nor acorns may
    // move again.
    auto again = UserDataService::Ins()->PostBuyProduct(1, Requests("product").at(0).Text("data"));
    hand.WaitUntil([&] { return again.Finished(); }, "the server does not answer");
    EXPECT_EQ(again.Status(), TaskStatus::Faulted);
    EXPECT_EQ(world.wallet.Gold(), 440);
    EXPECT_EQ(Acorns(), 650);
}

TEST_F(Shops, APurchaseThatIsGivenUpIsRefusedWhenItComesAfterAll) {
    world.wallet.SetGold(100);
    Open<PurchaseAcornMediator>();
    LoseRequest("product");
    hand.Tap("Pack1/Btn_Purchase");
    SeeFailure();
    auto receipt = Claims::Open(ClaimKind::Purchase).at(0).keyItems;
    // Puts the clock 61 seconds ahead, which is enough for SettleAll to give the purchase up.
    AOT::TimeHelper::VerifyTime(AOT::TimeHelper::TimestampMs() + 61'000, 0);
    Claims::Ins()->SettleAll();
    hand.WaitUntil([] { return Claims::Open(ClaimKind::Purchase).empty(); }, "the purchase stays open");
    hand.Wait(0.5);
    // Giving up must hold on the server too: the old receipt now faults and the 100 gold stay.
    auto late = UserDataService::Ins()->PostBuyProduct(1, receipt);
    hand.WaitUntil([&] { return late.Finished(); }, "the server does not answer");
    EXPECT_EQ(late.Status(), TaskStatus::Faulted);
    EXPECT_EQ(world.wallet.Gold(), 100);
}

TEST_F(Shops, APurchaseIsNotGivenUpBeforeTheServerWouldRefuseIt) {
    world.wallet.SetGold(100);
    Open<PurchaseAcornMediator>();
    LoseRequest("product");
    hand.Tap("Pack1/Btn_Purchase");
    SeeFailure();
    auto receipt = Claims::Open(ClaimKind::Purchase).at(0).keyItems;
    AOT::TimeHelper::VerifyTime(AOT::TimeHelper::TimestampMs() + 61'000, 0);
    size_t asked = Requests("user/data").size();
    Claims::Ins()->SettleAll();
    hand.WaitUntil([&] { return Requests("user/data").size() > asked; }, "the server is not asked");
    // Comes after SettleAll's first question has been sent, so it strikes the user/data request
    // that follows. The purchase is then not given up.
    Refuse("user/data");
    hand.Wait(0.5);
    // The server still accepts the receipt, so the device must have kept the purchase open, or the
    // 600 acorns would be paid for and lost.
    Await(UserDataService::Ins()->PostBuyProduct(1, receipt));
    Claims::Ins()->SettleAll();
    hand.WaitUntil([] { return Acorns() == 650; }, "the acorns are lost");
}

TEST_F(Shops, APurchaseKeepsWhatWasBoughtOnAnotherDevice) {
    world.wallet.SetGold(100);
    auto theirs = Data().UserData()->KeyItems();
    theirs.BaseData->AcornN += 600;
    // The other device's state lies PurchaseLead + 2 versions ahead on the server, while this
    // device makes two versions of its own without knowing of it.
    theirs.Version += Claims::PurchaseLead + 2;
    Await(UserDataService::Ins()->PostKeyItemsData(WriteJson(theirs)));
    for (int save = 0; save < 2; ++save) Data().AddVersion(true);
    Open<PurchaseAcornMediator>();
    hand.Tap("Pack1/Btn_Purchase");
    // 50 + 600 from the other device + 600 bought here. A purchase built on this device's old
    // state would end at 650.
    hand.WaitUntil([] { return Acorns() == 1250; }, "the other device's acorns are lost");
}

TEST_F(Shops, ATaskThatAnotherDeviceHasClaimedPaysNothing) {
    Open<TaskMediator>();
    hand.See("Btn_Receive");
    // Claims the task past the open list, as another device would. The list still offers it, so
    // the tap has to fail, pay nothing and bring the list up to date.
    Await(TaskService::Ins()->PostDailyTasksReceive(1));
    hand.Tap("Btn_Receive");
    SeeFailure();
    hand.See("Claimed");
    EXPECT_EQ(Acorns(), 50);
}

TEST_F(Shops, ClaimingAllPaysNothingThatAnotherDeviceHasClaimed) {
    Open<TaskMediator>();
    // A visit to the charts makes a second task ready, so that there are two rewards to claim.
    hand.Tap(Setup::FindVisible("Btn_Go").at(0));
    hand.WaitUntil([&] { return !world.host.screen.Pages().empty(); }, "the charts have not opened");
    world.host.screen.ClosePage();
    hand.WaitUntil([] { return Setup::FindVisible("Btn_Receive").size() == 2; }, "the list is out of date");
    Await(TaskService::Ins()->PostDailyTasksReceive(1));
    // The list still holds the task claimed elsewhere, so the first try fails as a whole and pays
    // no broom either. The second works from the renewed list and pays the broom alone, 3 + 1 = 4.
    hand.Tap("Btn_ReceiveAll");
    SeeFailure();
    EXPECT_EQ(Owned(ItemTypeEnum::Broom), 3);
    hand.Tap("Btn_ReceiveAll");
    hand.See("×1");
    EXPECT_EQ(Acorns(), 50);
    EXPECT_EQ(Owned(ItemTypeEnum::Broom), 4);
}

TEST_F(Shops, AClaimWhoseAnswerIsLostIsCreditedAtTheNextStart) {
    Open<TaskMediator>();
    hand.See("Btn_Receive");
    LoseAnswer(ClaimPath);
    // With the list refused too, the device can't learn that the server has granted the claim, and
    // keeps it open.
    Refuse("daily/tasks", -1);
    hand.Tap("Btn_Receive");
    SeeFailure();
    EXPECT_EQ(Acorns(), 50);
    Refuse("daily/tasks", 0);
    Restart();
    hand.WaitUntil([] { return Acorns() == 70; }, "the reward is lost");
    // The second restart checks that the reward of 20 is not credited again.
    Restart();
    Open<TaskMediator>();
    hand.See("Claimed");
    EXPECT_EQ(Acorns(), 70);
}

TEST_F(Shops, AClaimThatTheServerGrantsLateIsCredited) {
    Open<TaskMediator>();
    LoseRequest(ClaimPath);
    hand.Tap("Btn_Receive");
    SeeFailure();
    EXPECT_EQ(Acorns(), 50);
    // The lost claim reaches the server at last, sent by hand; SettleAll then has to notice it and
    // credit the 20 acorns.
    Await(TaskService::Ins()->PostDailyTasksReceive(1));
    Claims::Ins()->SettleAll();
    hand.WaitUntil([] { return Acorns() == 70; }, "the reward is lost");
}

TEST_F(Shops, ATaskThatIsLeftOpenOverMidnightIsCredited) {
    constexpr int64_t DayMs = 24 * 3600 * 1000;
    Open<TaskMediator>();
    hand.See("Btn_Receive");
    LoseAnswer(ClaimPath);
    Refuse("daily/tasks", -1);
    hand.Tap("Btn_Receive");
    SeeFailure();
    // A day later, with the list still refused. The claim must not lapse with its day: the 20
    // acorns are there as soon as SettleAll returns.
    AOT::TimeHelper::VerifyTime(AOT::TimeHelper::TimestampMs() + DayMs, 0);
    Claims::Ins()->SettleAll();
    EXPECT_EQ(Acorns(), 70);
}

TEST_F(Shops, TasksLeadIntoTheHostAndAllThatIsReadyIsClaimedTogether) {
    Open<TaskMediator>();
    hand.Tap(Setup::FindVisible("Btn_Go").at(0));
    hand.WaitUntil([&] { return !world.host.screen.Pages().empty(); }, "the charts have not opened");
    world.host.screen.ClosePage();
    hand.WaitUntil([] { return Setup::FindVisible("Btn_Receive").size() == 2; }, "the list is out of date");
    // One tap claims both rewards, 20 acorns and one broom, and shows them in one pop-up.
    hand.Tap("Btn_ReceiveAll");
    hand.See("×20");
    hand.See("×1");
    EXPECT_EQ(Acorns(), 70);
    EXPECT_EQ(Owned(ItemTypeEnum::Broom), 4);
    hand.Tap("GetItemView/Btn_Close");
    hand.SeeGone("GetItemView");

    for (bool leaves : {false, true}) {
        hand.Tap("Btn_Go");
        hand.WaitUntil([&] { return world.host.screen.AnswerDialog(leaves); }, "the host does not ask");
        hand.Wait(0.5);
        // The link is opened on both rounds, whatever the answer: leaves adds 0, then 1, so the
        // count is 1, then 2. Agreeing to leave closes the game.
        EXPECT_EQ(world.host.calls.Count("openHyperLink"), 1 + leaves);
    }
    hand.WaitUntil([] { return !Game::Context(); }, "the game has not closed");
}

TEST_F(Shops, TheSwitchesOutlastARestart) {
    Open<SettingMediator>();
    // Sound is turned once and ends off; vibration is turned twice and ends on.
    for (auto key : {"SoundSwitchButton", "ShakeSwitchButton", "ShakeSwitchButton"}) {
        hand.Tap(key);
        hand.Wait(0.2);
    }
    // One call for two taps on the switch: vibration gives its sample when it comes on, not when
    // it goes off.
    EXPECT_EQ(world.host.calls.Lines("setVibrate"), std::vector<std::string>{"setVibrate(200L)"});
    EXPECT_EQ(Tracked("changeSettings").size(), 3u);
    Restart();
    Open<SettingMediator>();
    EXPECT_TRUE(IsVisible("Sound off"));
    EXPECT_TRUE(IsVisible("Vibration on"));
}

TEST_F(Shops, TheRewardListAddsUpAndStaysUntilItIsTapped) {
    auto popUp = Open<GetItemMediator>();
    popUp->RefreshList("1,1;2,1;3,1");
    // The new list replaces the earlier one. Item 5 comes twice and adds up, 2 + 1 = 3; 77 gets no
    // entry; 9 counts 1.
    auto shown = popUp->SetData(GetItemType::ItemList, "5,2;77,4;5,1;9,1");
    hand.Wait(2);
    std::vector<std::string> counts;
    for (auto& entry : popUp->View()->GetItems->GetAllInChildren<GetItem>())
        counts.push_back(entry->NumText->GetText());
    EXPECT_EQ(counts, (std::vector<std::string>{"×3", "×1"}));
    // Two seconds don't close the pop-up; the task ends with the tap.
    EXPECT_FALSE(shown.Finished());
    hand.Tap("GetItemView/Btn_Close");
    Await(shown);
    EXPECT_FALSE(IsVisible("GetItemView"));
}

TEST_F(Shops, APostcardWaitsForATapAndCannotBeCutShort) {
    auto shown =
        Open<GetItemMediator>()->SetData(GetItemType::Postcard, GetItemMediator::PostcardData{101, {-3, -6, 0}});
    hand.Wait(5);
    EXPECT_FALSE(IsVisible("PostcardDetailItem"));
    // Nothing opens in the first five seconds. The first tap starts the postcard, and the others
    // must not close it early.
    TapThrice("GetItemView/Btn_Close");
    hand.Wait(2.5);
    EXPECT_TRUE(IsVisible("PostcardDetailItem"));
    Await(shown);
    EXPECT_FALSE(IsVisible("GetItemView"));

    auto popUp = Open<GetItemMediator>();
    shown = popUp->SetData(GetItemType::Postcard, GetItemMediator::PostcardData{101});
    TapThrice("GetItemView/Btn_Close");
    // Closing the game in the middle of it ends the task as cancelled, so a caller isn't left
    // waiting.
    Close();
    hand.Wait(0.1);
    EXPECT_EQ(shown.Status(), TaskStatus::Cancelled);
}

TEST_F(Shops, FlyingItemsAreRemovedAlsoWhenTheyAreCancelled) {
    FlyItemConfig flight{"tarnwick_token", true, {0, 0}, {2, 6}, 0.5, 0.5, 0.4, 0.5};
    auto flying = Open<FlyItemMediator>()->ShowFlyTwoItem(flight, flight, {});
    hand.See("ItemTemplate2");
    Await(flying);
    EXPECT_FALSE(ViewHelper::GetMediator<FlyItemMediator>());

    CancellationSource caller;
    flying = Open<FlyItemMediator>()->ShowFlyItem(flight, caller.Token());
    caller.Cancel();
    // Checked without a wait: cancelling ends the flight at once, as a success, and the view is
    // already removed.
    EXPECT_TRUE(flying.Succeeded());
    EXPECT_FALSE(ViewHelper::GetMediator<FlyItemMediator>());
}

} // namespace
} // namespace Quillmarsh
