#include "Zorvik/Scripts/GameContext/Command/ViewsCommand/ViewCommands.h"
#include "Zorvik/Scripts/GameContext/ViewElement/SkinGallery/SkinGalleryModel.h"
#include "Zorvik/Scripts/Views/SkinGalleryView/Panel/SkinScrollViewPanel/SkinGalleryItem.h"
#include "Zorvik/Scripts/Views/SkinGalleryView/SkinGalleryMediator.h"
#include "Zorvik/Scripts/Views/SkinGalleryView/SkinGalleryView.h"
#include "Zorvik/Testing/ZorvikFixture.h"
#include "foundation/TimeHelper.h"
#include "setup/hand/VisibleObjects.h"
#include "standins/games/zorvik/ZorvikStandIn.h"

namespace Zorvik {

namespace {

using Setup::IsVisible;

class GalleryScreen : public ZorvikFixture {
protected:
    // The veteran wears the punk, which has a day to run.
    void Open(EnumSkinViewType type = EnumSkinViewType::Gallery) {
        Run<SkinGalleryViewCommand>(true, type, ZorvikDefines::EnumIllustrationType::all);
        // Leaves time for the entrance, during which the back key does nothing.
        hand.Wait(1);
    }
    static std::string Selected() {
        // The skin's name is looked for under two object names. If neither is visible, at(0)
        // throws and the test fails.
        auto names = Setup::FindVisible("SkinNameText");
        if (names.empty()) names = Setup::FindVisible("Name/Label");
        return names.at(0)->Get<Text>()->GetText();
    }
};

TEST_F(GalleryScreen, SwipesAndTabsTurnThePageAndEachKeepsItsSelection) {
    StartAsVeteran();
    Open();
    EXPECT_EQ(Selected(), "Fuzz");
    hand.Tap("2_Maestro");
    hand.See("Not owned");
    hand.Tap("Not owned");

    // Neither drag may turn the page: 300 to the right has no page before the cats, and 110 to the
    // left is too short. The 400 to the left further down does turn it.
    for (float to : {700.f, 290.f}) {
        hand.Drag({Vec2{400, 450}, Vec2{to, 450}}, 0.3);
        hand.Wait(0.4);
        EXPECT_EQ(Selected(), "Maestro");
    }
    hand.Drag({Vec2{600, 450}, Vec2{200, 450}}, 0.3);
    hand.SeeGone("2_Maestro");
    EXPECT_EQ(Selected(), "Plain Sing");
    EXPECT_FALSE(IsVisible("LeftBuffUi"));
    hand.Wait(0.4);
    // Moves 370 along the list and only 10 across, so the grid scrolls and the page stays.
    hand.Drag({Vec2{300, 150}, Vec2{310, 520}}, 0.3);
    hand.See("11_Gold Singer/Cell/CardWindow/Card/CardNameText");
    EXPECT_EQ(Selected(), "Plain Sing");

    hand.Tap("Cats");
    EXPECT_EQ(Selected(), "Maestro");
    // The cats' page is back at its top, with the choice made there before the swipe.
    EXPECT_TRUE(IsVisible("2_Maestro"));
}

TEST_F(GalleryScreen, BonusesAreExplainedAndTheBackKeyClosesThemFirst) {
    StartAsVeteran();
    Open();
    hand.Tap("Badge_songquiz");
    hand.See(CardTypeName(ZorvikCardType::songquiz) + Game::Text("132") + " 5%");
    hand.Tap(Vec2{375, 300});
    hand.SeeGone("GalleryBuffInfoBubblePanel");
    hand.Tap("TotalBuffButton");
    hand.See("+5%");
    // The first press closes only the bonus pop-up; the second one closes the gallery.
    world.host.PressBack();
    hand.SeeGone("GalleryTotalBuffInfoPanel");
    EXPECT_TRUE(IsOpen<SkinGalleryMediator>());
    world.host.PressBack();
    WaitUntilClosed<SkinGalleryMediator>();
}

TEST_F(GalleryScreen, DressingUpOffersWhatIsOwnedAndDropsASkinThatHasRunOut) {
    StartAsVeteran();
    Open(EnumSkinViewType::DressUp);
    EXPECT_FALSE(IsVisible("LockTip"));
    hand.Tap("1_Biscuit");
    hand.Tap("Use");
    hand.See("1_Biscuit/Cell/TopTip");

    // Fuzz had a day to run, so after two it can no longer be put on. The attempt removes its
    // cell, and the selection falls to Biscuit, which is worn since the tap above.
    Say("days 2");
    AllowError("900019");
    hand.Wait(0.3);
    hand.Tap("0_Fuzz");
    hand.Tap("Use");
    hand.SeeGone("0_Fuzz");
    EXPECT_EQ(Selected(), "Biscuit");
    EXPECT_TRUE(IsVisible("ComeOnStageButton"));
}

TEST_F(GalleryScreen, WhatWasPutOnInTheBackpackShowsAfterwards) {
    StartAsVeteran();
    Open();
    hand.Tap("1_Biscuit");
    hand.Tap("Use");
    hand.See("1_Biscuit/Cell/TopTip");
    hand.Wait(0.3);
    hand.Tap("Gallery/BackpackButton");
    hand.WaitUntil([&] { return world.host.screen.Covered().Value(); }, "the backpack has not opened");
    ASSERT_TRUE(world.host.screen.PressRow(0));
    world.host.screen.ClosePage();
    hand.See("0_Fuzz/Cell/TopTip");
    // Fuzz is worn again, but the selection made before the backpack opened is kept. Biscuit
    // therefore offers "Use" once more.
    EXPECT_EQ(Selected(), "Biscuit");
    EXPECT_TRUE(IsVisible("Use"));
    Close();
}

TEST_F(GalleryScreen, ACellNeverShowsTheSkinThatItHeldBefore) {
    StartAsVeteran();
    Open();
    auto cell = Setup::FindVisible("0_Fuzz").at(0)->Get<SkinGalleryItem>();
    auto& cats = Game::Model<SkinGalleryModel>()->CatSkinItemDataList();
    // The cell already holds this skin, so the same icon must leave the picture on.
    cell->SetData(*cats[0], 0);
    EXPECT_TRUE(cell->CatSkinImage->Enabled()) << "a redraw must not blink";
    cell->SetData(*cats[1], 1);
    // Checked straight after the call, before the picture can have come: the silhouette must
    // already stand in for the old skin.
    EXPECT_TRUE(!cell->CatSkinImage->Enabled() && cell->CatNoDataSkinImage->Enabled());
    hand.WaitUntil([&] { return cell->CatSkinImage->Enabled() && !cell->CatNoDataSkinImage->Enabled(); }, "no picture");
}

TEST_F(GalleryScreen, OnlyACardsOutfitCanBeTakenOff) {
    StartAsVeteran();
    Open();
    // The button is forced into view for a cat, to reach the mediator's own refusal.
    ViewHelper::GetMediator<SkinGalleryMediator>()->View()->Gallery->AboutPanel->CancelUseButton->Owner()->SetActive(
        true);
    hand.Wait(0.1);
    ExpectError("猫咪皮肤不能取消使用");
    hand.Tap("CancelUseButton");
    hand.Tap("Cards");
    EXPECT_TRUE(IsVisible("ComeOnStageButton"));
    hand.Wait(0.3);
    hand.Tap("CancelUseButton");
    hand.WaitUntil([&] { return Toast() == "Taken off"; }, "the user was not told");
    EXPECT_FALSE(IsVisible("ComeOnStageButton"));
}

TEST_F(GalleryScreen, TheTimeLeftIsToldInItsLargestUnits) {
    StartAsVeteran();
    auto told = [](int64_t left) { return SkinAboutPanel::GetExpirationText(AOT::TimeHelper::UtcSeconds() + left); };
    // A full day or more is told as a date, and one second less in hours and minutes.
    EXPECT_THAT(told(86400), testing::StartsWith("Until 20"));
    EXPECT_EQ(told(86399), "23 h 59 min left");
    // The hour form starts above 3600 seconds and the minute form above 60, so exactly one hour
    // reads as 60 minutes and exactly one minute as less than one.
    EXPECT_EQ(told(3600), "60 min left");
    EXPECT_EQ(told(61), "1 min left");
    for (int left : {60, -5}) EXPECT_EQ(told(left), "Less than a minute left");
}

TEST(LoopGridAdapter, ColumnsFillTheWidth) {
    // Between 750 and 700 the missing 50 comes off the three gaps, 16.67 each, which takes 42.67
    // down to 26. Even a width of 0 must give one column.
    for (auto [width, count, spacing] : {std::tuple{750, 4, 42.67}, {700, 4, 26}, {200, 1, 0}, {0, 1, 0}}) {
        auto fit = LoopGridAdapter().PerformAdaptiveCalculation(width);
        EXPECT_EQ(fit.Count, count) << width;
        EXPECT_NEAR(fit.SpacingX, spacing, 0.01) << width;
    }
}

} // namespace

} // namespace Zorvik
