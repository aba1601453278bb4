/*
 * Checks the shared widgets inside a running game: keys, dialogs, resource bars, tutorial steps
 * and reward lists. The tests on the Widgets fixture start with just the main scene open, put a
 * widget under root with Open, Place or Teach, and then let time pass and fingers move through
 * hand. Many of the waits are chosen to fall inside or just after an animation, so a change to the
 * durations in LyricsCommonAnimate or LyricsComClickAnim calls for a look at them. The test that
 * sums rewards needs no game.
 */
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/Model/ApplicationFocusModel.h"
#include "Quillmarsh/Scripts/Config/GlobalConfig.h"
#include "Quillmarsh/Scripts/Data/GameDataEx.h"
#include "Quillmarsh/Scripts/Data/GameDataHander.h"
#include "Quillmarsh/Scripts/FightLogic/GameView/SubView/RewardListBox/RewardListBox.h"
#include "Quillmarsh/Scripts/GameContext/Service/AudioService/AudioService.h"
#include "Quillmarsh/Scripts/Utils/LanguageHelper.h"
#include "Quillmarsh/Scripts/Views/Common/DialogView/DialogMediator.h"
#include "Quillmarsh/Scripts/Views/Common/EnergyBarView/EnergyBarMediator.h"
#include "Quillmarsh/Scripts/Views/Common/TutorialView/TutorialCommands.h"
#include "Quillmarsh/Scripts/Views/Common/WarningDialogView/WarningDialogMediator.h"
#include "Quillmarsh/Scripts/Views/MainSceneViewMediator.h"
#include "Quillmarsh/Scripts/Views/ResBarView/ResBarMediator.h"
#include "Quillmarsh/Testing/QuillmarshFixture.h"
#include "engine/assets/Assets.h"
#include "engine/render/Camera.h"
#include "engine/scene/Template.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include "engine/ui/graphics/HitTest.h"

namespace Quillmarsh {

namespace {

// The running game of a player at level 4, with 24 energy and 200 acorns, whose screens are all closed.
class Widgets : public QuillmarshFixture {
protected:
    void SetUp() override {
        StartAtLevel(4, 24, 200);
        hand.Wait(0.5);
        root = ViewHelper::GetMediator<MainSceneViewMediator>();
        ViewHelper::RemoveAllSubView(root);
    }

    template <class T> Held<T> Open() { return ViewHelper::LoadSubView<T>(root); }

    Ref<SceneObject> Place(const char* part) {
        return Assets::Load<Template>(part).Get<Template>()->Instantiate(root->ViewObject());
    }

    // A key of 400 × 116 that counts its clicks.
    Ref<LyricsPointerHandler> CountingKey() {
        auto key = Place("MarshKey")->Get<LyricsPointerHandler>();
        // The counter belongs to the test and not to the key, so two keys made here would count
        // together.
        key->Keep(key->OnPointerClickEvent.Subscribe([this] { ++clicks; }));
        return key;
    }

    Ref<TutorialView> Teach(TutorialMediator::Data step, std::vector<Ref<Transform>> lifted = {}) {
        Game::Command<OpenTutorialCommand>()->Execute(step, lifted, root);
        return ViewHelper::GetMediator<TutorialMediator>()->View();
    }

    Held<MainSceneViewMediator> root;
    int clicks = 0;
};

TEST_F(Widgets, AKeyIsClickedWhereItLayBeforeItShrank) {
    auto key = CountingKey();
    Rect rest = HitTest::ScreenRect(*key->GetTransform());
    // Waits out the shrinking, which takes 0.1 seconds, before it slides to x and lifts. The
    // second wait outlasts the way back, so the next call starts from full size.
    auto releaseAt = [&](float x) {
        hand.Press(key->Owner());
        hand.Wait(0.2);
        EXPECT_NEAR(key->GetTransform()->LocalScale().x, 0.95, 0.001);
        hand.Slide({Vec2{x, rest.Center().y}}, 0.05);
        hand.Lift();
        hand.Wait(0.2);
        EXPECT_EQ(key->GetTransform()->LocalScale().x, 1);
    };
    releaseAt(rest.Max().x + 3);
    EXPECT_EQ(clicks, 0);
    // Three pixels inside the resting edge is already outside the shrunken key, and must still
    // count.
    releaseAt(rest.Max().x - 3);
    EXPECT_EQ(clicks, 1);
    // Only the click is switched off: releaseAt still expects the key to shrink to 0.95.
    key->SetInteractable(false);
    releaseAt(rest.Center().x);
    EXPECT_EQ(clicks, 1);
}

TEST_F(Widgets, ADialogTakesNoTapWhileItMovesAndIsGoneWhenItsTaskEnds) {
    auto dialog = Open<DialogMediator>();
    auto told = dialog->SetData("Locked", "Pass three levels");
    // ShowPanel with a mask takes 0.2 + 0.21 + 0.09 = 0.5 seconds. The first tap, at 0.3, falls
    // into the entrance and must do nothing; the second, at 0.6, comes after it.
    hand.Wait(0.3);
    Gestures::Tap(dialog->View()->Btn_Confirm->Owner());
    EXPECT_FALSE(dialog->IsClosing());
    hand.Wait(0.3);
    hand.Tap("Btn_Confirm");
    // A second Close during the exit must wait for that same exit. HidePanel with a mask takes 0.4
    // seconds, so both tasks are open after 0.3 and finished after 0.5.
    auto again = dialog->Close();
    hand.Wait(0.3);
    EXPECT_FALSE(told.Finished() || again.Finished());
    hand.Wait(0.2);
    EXPECT_TRUE(told.Finished() && again.Finished());
    EXPECT_FALSE(ViewHelper::GetMediator<DialogMediator>());
}

TEST_F(Widgets, APopUpMayBeClosedDuringItsEntranceAndRemovedDuringItsExit) {
    auto dialog = Open<DialogMediator>();
    hand.Wait(0.1);
    // At 0.1 seconds only the mask has begun to fade in. The exit first finishes the entrance and
    // then takes the panel away within 0.2 seconds. At 0.3 the mask is still fading, so the panel
    // is invisible but its touches are not yet back.
    auto closed = dialog->Close();
    hand.Wait(0.3);
    EXPECT_EQ(dialog->View()->Panel->Get<CanvasGroup>()->Alpha(), 0);
    EXPECT_FALSE(dialog->View()->Panel->Get<CanvasGroup>()->BlocksRaycasts());
    // Removal in the middle of the exit must still end the task of Close, or whoever awaits it
    // would hang.
    ViewHelper::Remove(dialog);
    EXPECT_TRUE(closed.Finished());
}

TEST_F(Widgets, OnlyConfirmingAnswersYes) {
    // Opens a new dialog for each act, so no answer can come from an earlier one.
    auto answerAfter = [&](std::function<void()> act) {
        auto answer = Open<WarningDialogMediator>()->SetData("Leave?");
        act();
        hand.Wait(0.1);
        return answer.Result();
    };
    EXPECT_TRUE(answerAfter([&] { hand.Tap("Btn_Confirm"); }));
    EXPECT_FALSE(answerAfter([&] { hand.Tap("Btn_Cancel"); }));
    // A dialog removed without an answer must end its task with a no.
    EXPECT_FALSE(answerAfter([] { ViewHelper::Remove<WarningDialogMediator>(); }));
}

TEST_F(Widgets, TheAcornBarGrowsWithItsCount) {
    auto bar = Open<ResBarMediator>()->View()->AcornBarView;
    EXPECT_EQ(bar->Text_Acorn->GetText(), "200");
    EXPECT_EQ(bar->ParentRect->Size().x, 210);
    // The amount is added to what the player has: 200 + 1234367 = 1234567.
    GameDataEx::AlterCurrency(Data().BaseData(), EconomyType::Acorn, 1234367);
    EXPECT_EQ(bar->Text_Acorn->GetText(), "1234567");
    EXPECT_NEAR(bar->ParentRect->Size().x, bar->Text_Acorn->PreferredWidth() + 120.62, 0.01);
}

TEST_F(Widgets, EnergyComesBackUntilItIsFull) {
    auto& data = Data().BaseData();
    GlobalConfig::Ins()->PowerRecoverUnit = 2;
    // With a point every 2 seconds and 24 of 30 in hand, 6 are missing, so energy is full 12
    // seconds from now. The next point is then 2 seconds away, which is what the countdown first
    // shows.
    data.SetRecoveryPowerTime(SystemClock::UnixSeconds() + 6 * 2);
    auto view = Open<ResBarMediator>()->View();
    EXPECT_EQ(view->Text_TimeCount->GetText(), Game::Text(LanguageKey::NextPointIn, "00:02"));
    EXPECT_EQ(view->EnergyBarView->Text_Energy->GetText(), "24/30");
    hand.See("25/30", 3.1);
    hand.See("30/30", 11);
    // Full energy leaves nothing to count down to.
    EXPECT_FALSE(view->Text_TimeCount->Owner()->ActiveSelf());
}

TEST_F(Widgets, TheCountdownReturnsWhenUnlimitedEnergyEnds) {
    auto view = Open<ResBarMediator>()->View();
    // For these 3 seconds the bar shows the time left instead of 24/30, and the countdown to the
    // next point is hidden. Both must return by themselves when the time is up.
    Data().BaseData().SetPowerInfinite(SystemClock::UnixSeconds() + 3);
    EXPECT_EQ(view->EnergyBarView->Text_Energy->GetText(), "00:03");
    hand.Wait(1.1);
    EXPECT_FALSE(view->Text_TimeCount->Owner()->ActiveSelf());
    hand.See("24/30", 3);
    EXPECT_TRUE(view->Text_TimeCount->Owner()->ActiveSelf());
}

TEST_F(Widgets, EnergyCountsUpTo999AndNeverDown) {
    auto bar = Open<ResBarMediator>()->GetSubView<EnergyBarMediator>();
    CancellationSource hurry;
    // The text stops at 999 although 5000 is asked for, and the fill stops at 1 although 999 is
    // far above 30.
    auto counting = bar->ShowNumberTween(24, 5000, hurry.Token());
    hand.Wait(0.1);
    EXPECT_FALSE(counting.Finished());
    hurry.Cancel();
    // Cancelling jumps to the final number and ends the task normally, unlike the animations of
    // LyricsCommonAnimate, whose tasks end as cancelled.
    EXPECT_NO_THROW(counting.Result());
    EXPECT_EQ(bar->View()->Text_Energy->GetText(), "999/30");
    EXPECT_EQ(bar->View()->EnergyProgress->FillAmount(), 1);
    // 19 is below 24, so nothing is counted: the number is set at once and the task comes back
    // finished.
    EXPECT_TRUE(bar->ShowNumberTween(24, 19, {}).Finished());
    EXPECT_EQ(bar->View()->Text_Energy->GetText(), "19/30");
}

TEST_F(Widgets, ATutorialLetsOnlyWhatItLiftsOrCutsOutBeTouched) {
    auto key = CountingKey();
    // Compares the counter before and after, since earlier taps have already raised it.
    auto tapCounts = [&] {
        int before = clicks;
        Gestures::Tap(key->Owner());
        return clicks > before;
    };
    // Three steps replace one another: the first lifts the key, the second lifts nothing and so
    // covers it, the third opens a hole over it.
    Teach({}, {key->GetTransform()});
    EXPECT_TRUE(tapCounts());
    Teach({});
    EXPECT_FALSE(tapCounts());
    Teach({.HoleSize = {140, 140}, .HoleSpritePath = "tarnwick_mask_circle"});
    EXPECT_TRUE(tapCounts());

    // Lifted once more, so that the removal has something to undo. The key must keep no Canvas
    // from it and still take taps.
    Teach({}, {key->GetTransform()});
    EXPECT_TRUE(Game::Command<RemoveTutorialCommand>()->Execute({}).Finished());
    EXPECT_FALSE(key->Get<Canvas>());
    EXPECT_TRUE(tapCounts());
}

TEST_F(Widgets, ATipPointsAtItsPlaceFromWithinTheScreen) {
    // The step reads this variable through a reference, so assigning to it below moves the tip
    // without a new step.
    Vec3 place{1, 2, 0};
    auto view =
        Teach({.IsForbidFadeIn = true, .GetTipWorldPosEvent = [&] { return place; }, .Tip = std::string(80, 'm')});
    EXPECT_EQ(view->TipContent->Size().x, 662);
    // For a place up and to the right, the tip lies below it and points with its top right corner.
    // Its text reaches far to the left from there, yet must not leave the screen.
    EXPECT_TRUE(view->TipTopRight->Owner()->ActiveSelf());
    EXPECT_LT(view->TipContent->Position().y, place.y);
    EXPECT_NEAR(view->TipTopRight->Position().x, place.x, 0.01);
    EXPECT_GT(HitTest::ScreenRect(*view->TipContent).Min().x, 0);

    // The opposite place: the pointer at the top right gives way to the one at the bottom left.
    place = {-1, -2, 0};
    hand.Wait(0.15);
    EXPECT_FALSE(view->TipTopRight->Owner()->ActiveSelf());
    EXPECT_NEAR(view->TipBottomLeft->Position().x, place.x, 0.01);
    // The step must go before the test returns, because it would otherwise go on reading place
    // after that variable has ceased to exist.
    ViewHelper::Remove<TutorialMediator>();
}

TEST_F(Widgets, AStepThatOpensDuringTheExitStaysButACancelledExitRemoves) {
    auto view = Teach({.Tip = "First"});
    auto removal = Game::Command<RemoveTutorialCommand>()->Execute({.isPlayHideAnimte = true});
    hand.Wait(0.2);
    // Opens in the middle of the exit. The exit must still finish its task, but without taking
    // along the view that now shows the second step.
    Teach({.Tip = "Second"});
    hand.Wait(1);
    EXPECT_TRUE(removal.Finished());
    // Stops the test here if the view is gone, as the next check reads from it.
    ASSERT_TRUE(view);
    EXPECT_TRUE(view->Hand->Owner()->ActiveSelf());

    CancellationSource leave;
    removal = Game::Command<RemoveTutorialCommand>(leave.Token())->Execute({.isPlayHideAnimte = true});
    // Cancelling cuts the exit short rather than calling it off, so the view is gone without any
    // wait.
    leave.Cancel();
    EXPECT_FALSE(view);
}

TEST_F(Widgets, TheCameraRestsOnlyWhenTheHostAsks) {
    auto focus = Launcher::Model<ApplicationFocusModel>();
    // Losing focus switches the camera off only if the flag is set; regaining it switches the
    // camera on in both cases.
    for (bool closesCamera : {true, false}) {
        focus->SetFocus(false, closesCamera);
        EXPECT_EQ(root->GetCamera()->Enabled(), !closesCamera);
        focus->SetFocus(true, closesCamera);
        EXPECT_TRUE(root->GetCamera()->Enabled());
    }
}

TEST_F(Widgets, EveryItemHasItsIconAndEverySoundItsClip) {
    // Items count from 1 and sounds from 0. An icon that equals the postcard's fails too, so
    // Postcard itself has to lie outside this range. Items added after Acorn_3000 are checked only
    // if the bound moves with them.
    for (int number = 1; number <= int(ItemTypeEnum::Acorn_3000); ++number) {
        auto url = RewardIconItem::GetItemUrl(ItemTypeEnum(number));
        EXPECT_TRUE(Assets::Contains(url) && url != RewardIconItem::GetItemUrl(ItemTypeEnum::Postcard)) << number;
    }
    for (int number = 0; number <= int(ESoundName::SwitchBackground_11); ++number)
        EXPECT_TRUE(Assets::Contains(Format("{}", ESoundName(number)))) << number;
}

TEST(RewardList, SumsEnergyAndOrdersTheRest) {
    using enum ItemTypeEnum;
    LevelConfigle level;
    level.RewardStamina = 3;
    level.FirstPassRewardTokens = 30;
    level.NotFirstPassRewardTokens = 15;
    // Names a postcard rather than an amount, so the list below expects one postcard, not 101.
    level.RewardPostcard = 101;
    ItemCounts items{{Broom, 2}, {Power_1, 2}, {Acorn_600, 1}, {InfinitePower_10, 4}, {Power_5, 1}};
    // The energy is 3 from the level, 2 from two Power_1 and 5 from one Power_5, 10 in all. The
    // four InfinitePower_10 appear with a count of 1, and the acorns are the 30 of a first pass.
    std::vector<ItemDataCount> expected{{Power, 10}, {InfinitePower_10, 1}, {Acorn, 30},
                                        {Broom, 2},  {Acorn_600, 1},        {Postcard, 1}};
    EXPECT_EQ(RewardListBox::RewardsOf(level, items, LevelCompleteState::FirstSucceed), expected);
    // After a failure the list offers NotFirstPassRewardTokens instead.
    expected[2].count = 15;
    EXPECT_EQ(RewardListBox::RewardsOf(level, items, LevelCompleteState::Failed), expected);
    EXPECT_TRUE(RewardListBox::RewardsOf({}, {}, LevelCompleteState::New).empty());
}

TEST_F(Widgets, ARewardListShowsItsLastLevelWithinItsWidth) {
    auto list = Place("RewardList")->Get<RewardListBox>();
    // Filled twice without a pause, so the icons of level 4 must be gone when those of level 10
    // are counted.
    list->SetData(StyleType::T_00, 4);
    list->SetData(StyleType::T_00, 10);
    hand.Wait(0.1);
    auto icons = list->Owner()->GetAllInChildren<RewardIconItem>();
    ASSERT_EQ(icons.size(), 5u);
    // The icons come in the order of the list, with energy first and acorns third; the timed one
    // between them alone shows its time.
    EXPECT_EQ(list->GetPowerIconTrans(), icons[0]->IconImage->GetTransform());
    EXPECT_EQ(list->GetAcornIconTrans(), icons[2]->IconImage->GetTransform());
    EXPECT_TRUE(icons[1]->TimeParent->ActiveSelf());
    EXPECT_FALSE(icons[2]->TimeParent->ActiveSelf());
    EXPECT_NEAR(HitTest::ScreenRect(*icons[4]->GetTransform()).Max().x,
                HitTest::ScreenRect(*list->GetTransform()).Max().x, 1);
}

} // namespace

} // namespace Quillmarsh
