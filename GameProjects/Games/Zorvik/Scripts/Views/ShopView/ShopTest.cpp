#include "Zorvik/Scripts/GameContext/Command/ViewsCommand/ViewCommands.h"
#include "Zorvik/Scripts/GameContext/ViewElement/Shop/ShopModel.h"
#include "Zorvik/Scripts/GameContext/ZorvLobbyController.h"
#include "Zorvik/Scripts/Views/PopupPurchaseItemView/PopupPurchaseItemMediator.h"
#include "Zorvik/Scripts/Views/ReceiveAwardView/ReceiveAwardMediator.h"
#include "Zorvik/Scripts/Views/ShopView/ShopMediator.h"
#include "Zorvik/Scripts/Views/SkinGalleryView/SkinGalleryMediator.h"
#include "Zorvik/Scripts/Views/ZorvHomeView/ZorvHomeMediator.h"
#include "Zorvik/Testing/ZorvikFixture.h"
#include "setup/hand/VisibleObjects.h"
#include "standins/games/zorvik/ZorvikStandIn.h"
#include "standins/games/zorvik/rules/Items.h"

namespace Zorvik {

namespace {

using Setup::IsVisible;
using PurchaseResult = ItemPurchaseDefines::EnumPurchaseResultType;

class ShopScreen : public ZorvikFixture {
protected:
    // With 300 fish and 100 diamonds.
    void SetUp() override {
        // The notices and the finished guide are set before Start, so that the game already finds
        // them when it loads the user.
        ZorvikFixture::SetUp();
        PublishNoNotices();
        world.games.Get<StandIns::ZorvikStandIn>().backstage.Change(
            [](auto& user) { user.guide = StandIns::CatBand::GuideState::finished; });
        Start();
    }
    void OpenShop() {
        Run<ShopViewCommand>(true);
        hand.Wait(0.5);
    }
    // A screen can be seen while its entrance still runs, so the helper waits on before the next
    // tap.
    void TapAndSee(const std::string& key, const std::string& screen) {
        hand.Tap(key);
        hand.See(screen);
        hand.Wait(0.7);
    }
    void PickCat(const std::string& name) {
        OpenShop();
        hand.Tap("Items");
        // Once Hammer is gone, the tap on Items has taken effect, and the cat is tapped in the
        // settled list.
        hand.SeeGone("Hammer");
        TapAndSee(name, "PopupPurchaseItemView");
    }
    // Needs the products in ShopModel, since it does not open the shop. It answers the result's
    // task rather than the popup, so a test can await the outcome after the popup has closed.
    Task<PurchaseResult> OfferHammerAsInAFight() {
        auto popup = ZorvLobbyController::ExecutePopupPurchaseItemViewCommand(
            true, {ZorvikItemType::hammer, StandIns::CatBand::Hammer, 2}, ViewHelper::GetMediator<ZorvHomeMediator>());
        hand.Wait(0.7);
        return popup->TaskResult;
    }
    static int64_t Fish() { return Game::Model<ShopModel>()->DriedFish().Value(); }
    static int64_t Diamonds() { return Game::Model<ShopModel>()->Diamond().Value(); }
};

TEST_F(ShopScreen, TheTuxIsBoughtAndWorn) {
    PickCat("Maestro");
    TapAndSee("BuyWithFish", "ReceiveAwardView");
    // The outfit cost all 300 fish. It is kept for good, so no duration is shown, and the keys for
    // buying give way to HasGotButton.
    EXPECT_EQ(Fish(), 0);
    EXPECT_FALSE(IsVisible("DurationBadge"));
    EXPECT_TRUE(IsVisible("HasGotButton"));
    EXPECT_FALSE(IsVisible("BuyWithFish") || IsVisible("BuyWithDiamonds"));

    TapAndSee("Wardrobe", "SkinGalleryView");
    // The new outfit is marked until it is worn. Then TopTip moves to it from Biscuit, as one cat
    // is worn at a time.
    EXPECT_TRUE(IsVisible("1_Maestro/Cell/NewTip"));
    TapAndSee("1_Maestro", "Keys/UseButton");
    TapAndSee("Keys/UseButton", "1_Maestro/Cell/TopTip");
    EXPECT_TRUE(IsVisible("ComeOnStageButton"));
    EXPECT_FALSE(IsVisible("0_Biscuit/Cell/TopTip"));

    // The screens are left in the reverse order of their opening: gallery, reward, popup, shop.
    // Each must be closed before the next is tapped.
    world.host.PressBack();
    WaitUntilClosed<SkinGalleryMediator>();
    hand.Tap("Continue");
    WaitUntilClosed<ReceiveAwardMediator>();
    hand.Tap("CloseButton");
    WaitUntilClosed<PopupPurchaseItemMediator>();
    EXPECT_TRUE(IsVisible("OwnedNode"));
    world.host.PressBack();
    WaitUntilClosed<ShopMediator>();
}

TEST_F(ShopScreen, TooFewDiamondsLeadToTheRechargeAndQuickTapsBuyOnce) {
    PickCat("Fuzz");
    // The first purchase is meant to be refused for lack of diamonds, so its error must not fail
    // the test.
    AllowError("450003");
    TapAndSee("BuyWithDiamonds", "Top up");
    hand.Tap("Top up");
    hand.WaitUntil([&] { return world.host.screen.Covered().Value(); }, "the recharge page has not opened");
    ASSERT_TRUE(world.host.screen.PressRow(2));
    world.host.screen.ClosePage();
    // The recharge adds 300 to the 100 diamonds. Waiting for the loading to end as well keeps the
    // next tap from being blocked.
    hand.WaitUntil([] { return Diamonds() == 400 && !IsLoading(); }, "the shop has not heard of the recharge");

    hand.Tap("7d");
    hand.See("500");
    // Both places are looked up beforehand, so the three taps follow at once, even if the first
    // one changes the popup.
    auto diamonds = Setup::WhereToTap("BuyWithDiamonds"), fish = Setup::WhereToTap("BuyWithFish");
    for (auto key : {diamonds, diamonds, fish}) hand.Tap(key);
    hand.See("DurationBadge");
    hand.Wait(0.7);
    // One request is the refused purchase, the other the first of the three taps. It takes 50 of
    // the 400 diamonds, and the fish stay untouched.
    EXPECT_EQ(Requests("product").size(), 2);
    EXPECT_EQ(Diamonds(), 350);
    EXPECT_EQ(Fish(), 300);

    hand.Tap("Bag");
    hand.WaitUntil([&] { return world.host.screen.Covered().Value(); }, "the backpack has not opened");
    world.host.screen.ClosePage();
    hand.Wait(1);
    hand.Tap("Continue");
    hand.WaitUntil([&] { return Toast() == "Limited-time outfits are in the wardrobe's bag"; },
                   "the user was not told");
    // An outfit for a limited time leads to a hint instead of the gallery, and it can still be
    // bought again.
    EXPECT_FALSE(IsOpen<SkinGalleryMediator>());
    EXPECT_TRUE(IsVisible("BuyWithDiamonds"));
}

TEST_F(ShopScreen, PropsAreCountedAndTheKeysShowTheTotal) {
    OpenShop();
    TapAndSee("Swap", "You have 2");
    hand.Tap("MinusButton");
    // The tap lands 50 to the right of the field's middle.
    hand.Tap(Setup::WhereToTap("InputNumField") + Vec2{50, 0});
    hand.Wait(0.1);
    hand.Type("5");
    // A piece costs 30 fish, so five make 150. The two backspaces bring the count back to one, two
    // taps on the plus make it three, and the total is 90.
    hand.See("150");
    hand.Strike(KeyCode::Backspace);
    hand.Wait(0.1);
    hand.Strike(KeyCode::Backspace);
    hand.Wait(0.1);
    hand.Tap("BuyItemCountPanel/AddButton");
    hand.Tap("BuyItemCountPanel/AddButton");
    hand.See("90");
    TapAndSee("BuyWithFish", "×3");
    // 300 less 90 leaves 210 fish, and the two pieces owned become five.
    EXPECT_EQ(Fish(), 210);
    EXPECT_TRUE(IsVisible("You have 5"));
    EXPECT_FALSE(IsVisible("Wardrobe"));
    hand.Tap(Vec2{60, 60});
    WaitUntilClosed<ReceiveAwardMediator>();
}

TEST_F(ShopScreen, InAFightThePopupClosesWithTheOutcomeEvenWhilePaused) {
    ASSERT_TRUE(Await(ZorvLobbyController::RequestShopProductsCommand()));
    auto bought = OfferHammerAsInAFight();
    // With the time scale at 0 the popup must still close and deliver its result, so neither may
    // depend on scaled time.
    frame.SetTimeScale(0);
    hand.Tap("BuyWithFish");
    EXPECT_EQ(Await(bought), PurchaseResult::Succeed);
    frame.SetTimeScale(1);
    EXPECT_FALSE(IsOpen<ReceiveAwardMediator>());

    Refuse("product");
    auto refused = OfferHammerAsInAFight();
    hand.Tap("BuyWithFish");
    EXPECT_EQ(Await(refused), PurchaseResult::Failed);

    // The second offer takes the place of the first, which ends as ExceptionCancellation. Closing
    // the second by command ends it as Cancel, so a caller can tell the two apart.
    auto replaced = OfferHammerAsInAFight(), closed = OfferHammerAsInAFight();
    ZorvLobbyController::ExecutePopupPurchaseItemViewCommand(false);
    EXPECT_EQ(Await(replaced), PurchaseResult::ExceptionCancellation);
    EXPECT_EQ(Await(closed), PurchaseResult::Cancel);
    // Only the first of the four offers was paid for, with 50 fish.
    EXPECT_EQ(Fish(), 250);
}

TEST_F(ShopScreen, OfManyRewardsTheLastAreInViewAndTheFirstScrollIn) {
    std::vector<DB_AwardItem> rewards(6);
    // The ids run from C_001 to C_006, Biscuit being the first.
    for (int i = 0; i < 6; i++) rewards[i].SetData(ZorvikItemType::cat, Format("C_00{}", i + 1), 1, {}, 0);
    Run<ReceiveAwardViewCommand>(true, rewards);
    hand.Wait(2);
    EXPECT_TRUE(IsVisible("Echo") && IsVisible("Blues"));
    EXPECT_FALSE(IsVisible("Biscuit"));
    // The finger moves to the right, which brings in the rewards on the left.
    hand.Drag({Vec2{30, 900}, Vec2{720, 900}}, 0.3);
    hand.See("Biscuit");
}

} // namespace

} // namespace Zorvik
