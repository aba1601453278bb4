/*
 * Tests the game's widgets one at a time inside the running game. A test starts from the emptied
 * main scene and takes its widget from a layout of the game, from a layout written in the test, or
 * as a bare component on a new object. It then drives the widget through the simulated hand or by
 * direct calls, and checks what is visible, what was reported and when. Many waits are chosen to
 * fall between two events, so a change to a widget's timing can require new numbers here.
 */
#include "GameLauncher/Command/CommonGameCommand/OptionCommands.h"
#include "Tovrin/Scripts/GameContext/Command/ViewCommands.h"
#include "Tovrin/Scripts/GameContext/Model/AppMsgListenerModel.h"
#include "Tovrin/Scripts/Scene/MainSceneView.h"
#include "Tovrin/Scripts/Skeleton/ElfControl.h"
#include "Tovrin/Scripts/Tools/Components/AppRectComponents.h"
#include "Tovrin/Scripts/Tools/Components/Interactive/SongQuizCombinePointerHandler.h"
#include "Tovrin/Scripts/Tools/Components/SliderCountdown.h"
#include "Tovrin/Scripts/Views/Common/GlobalClickView/GlobalClickMediator.h"
#include "Tovrin/Scripts/Views/Common/UserPortraitView/UserPortraitMediator.h"
#include "Tovrin/Scripts/Views/InGame/SettleView/SettlementAnim.h"
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Panels/ScoreboardPanel/SubScoreUI.h"
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Panels/StagePanel/SkillTipPopup.h"
#include "Tovrin/Testing/TovrinFixture.h"
#include "engine/assets/Assets.h"
#include "engine/assets/testing/MemoryPackage.h"
#include "engine/core/Strings.h"
#include "engine/scene/Template.h"
#include "engine/ui/graphics/HitTest.h"
#include "foundation/TimeHelper.h"
#include "setup/hand/VisibleObjects.h"

namespace Tovrin {

namespace {

using enum EElfAnimationType;

// The running game, with all its screens closed.
class Widgets : public TovrinFixture {
protected:
    void SetUp() override {
        StartAsRegular();
        // Gives the start time to open its screens; one that opened after the removal below would
        // lie over the tested widget.
        hand.Wait(0.5);
        root = ViewHelper::GetMediator<MainSceneViewMediator>();
        ViewHelper::RemoveAllSubView(root);
    }

    Ref<SceneObject> Place(const char* part) {
        return Assets::Load<Template>(part).Get<Template>()->Instantiate(root->ViewObject());
    }
    // For a widget that no layout of the game has.
    Ref<SceneObject> Lay(std::string layout) {
        // The package lives only as long as this call, while the object made from its template
        // stays in the scene.
        Testing::MemoryPackage package("Samples");
        package.AddLayout("Sample", std::move(layout));
        return package.Package()->Load<Template>("Sample").Get<Template>()->Instantiate(root->ViewObject());
    }
    // Each call makes an object of its own under the main view, so two widgets of one test never
    // share a transform.
    template <class T> Ref<T> Add() { return SceneObject::Create("Tested", root->ViewObject())->Add<T>(); }

    Held<MainSceneViewMediator> root;
};

TEST_F(Widgets, EverySpriteHasItsNineAnimationsAndThreePictures) {
    // Seconds for each animation. The test expects one child per row, so a tenth animation needs a
    // row here and a new count below.
    const std::pair<EElfAnimationType, float> lengths[] = {
        {_idle, 1.2},     {_walk, 1.2},   {_trycast, 0.6},         {_selected_skill, 1.2},
        {_castfail, 0.8}, {_hitted, 0.6}, {_correct_victory, 1.2}, {_wrong_fail, 1.2},
        {_attack, 1}};
    auto elf = Add<ElfControl>();
    for (std::string code : {"TKL", "GETJ", "KLKL", "WLGD", "DW", "XJZW", "CY", "BZJ", "RSGJ", "SN", "YYY", "DM"}) {
        // Stops the test on failure, since the durations below mean nothing for a sprite that did
        // not load.
        ASSERT_TRUE(elf->InitAllAnimations(code));
        EXPECT_EQ(elf->Owner()->ChildCount(), 9) << code;
        for (auto [type, seconds] : lengths) EXPECT_FLOAT_EQ(elf->GetAnimationDuration(type), seconds) << code;
        // The pictures carry the code in lower case: for TKL the first name is
        // pelorin_choose_img_elf_tkl@2x.
        for (std::string kind : {"choose_img_elf", "playing_img_elf", "img_loading_elves"})
            EXPECT_TRUE(Assets::Contains(Format("pelorin_{}_{}@2x", kind, ToLower(code)))) << code;
    }
}

TEST_F(Widgets, ASpritePlaysWhatIsQueuedAndThenItsDefault) {
    auto elf = Add<ElfControl>();
    elf->InitAllAnimations("TKL");
    std::vector<EElfAnimationType> ended;
    elf->SetCompleteCallback([&](ElfControl&, EElfAnimationType type, const TrackEntry&) { ended.push_back(type); });
    elf->SetDefaultAnimation(_idle);
    for (auto type : {_attack, _hitted, _castfail}) elf->PlayAnimation(type, false);
    // The attack starts at once, which leaves two of the three waiting.
    EXPECT_EQ(elf->WaitPlayAnimationQueueCount(), 2);
    // The three take 1 + 0.6 + 0.8 = 2.4 seconds, and the default first ends at 3.6. Its second
    // round would end at 4.8, so at 3.9 exactly one idle has been reported.
    hand.Wait(3.9);
    EXPECT_EQ(ended, (std::vector{_attack, _hitted, _castfail, _idle}));
    EXPECT_TRUE(elf->IsAllAnimationFinishedExceptDefault());

    ended.clear();
    elf->PlayAnimation(_attack, false);
    elf->PlayAnimation(_hitted, false);
    elf->SetAllAnimationDuration(0.3);
    // With true the skill takes over at once: the running attack and the queued hit are dropped,
    // and neither reports an end.
    elf->PlayAnimation(_selected_skill, true);
    EXPECT_FLOAT_EQ(elf->GetAnimationDuration(_selected_skill), 0.3);
    hand.Wait(0.25);
    EXPECT_TRUE(ended.empty());
    hand.Wait(0.15);
    // By now 0.4 seconds have passed. The skill ended at 0.3, and the default after it would end
    // at 0.6; cleared in between, it must not report during the second that follows.
    elf->ClearAnimation(true);
    hand.Wait(1);
    EXPECT_EQ(ended, std::vector{_selected_skill});
    EXPECT_EQ(elf->Owner()->GetAllInChildren<ElfActionVisual>().size(), 1);
}

TEST_F(Widgets, ASpriteThatLacksSomethingStaysUsable) {
    auto elf = Add<ElfControl>();
    // Idle is named twice on purpose; the child count below shows that it is built once.
    elf->Init("DM", std::vector{_idle, _idle});
    elf->SetDefaultAnimation(_idle);
    // An expected error is announced before the call that logs it.
    ExpectError("elfCode");
    EXPECT_FALSE(elf->Init("", _idle));
    ExpectError("Show()");
    elf->PlayAnimation(_attack, false);
    EXPECT_EQ(elf->Owner()->ChildCount(), 1);
    // The refused Init and the unknown animation have left the earlier sprite in place.
    EXPECT_TRUE(Setup::IsVisible("DM_idle"));

    // Unlike an empty code, a code without any sprite is accepted: Init returns true, and the
    // control merely ends up with no size.
    EXPECT_TRUE(elf->Init("NOBODY", _idle));
    elf->PlayAnimation(_attack, true);
    EXPECT_EQ(elf->GetTransform()->Size(), Vec2{});
}

TEST_F(Widgets, TheCountdownRunsOnThroughAPauseAndFinishesOnce) {
    auto countdown = Place("CountdownBar")->Get<SliderCountdown>();
    int finished = 0;
    auto listening = countdown->OnCountdownFinished.Subscribe([&] { ++finished; });
    countdown->StartCountdown(120);
    // The number shown stops at 99, though 120 seconds are left.
    EXPECT_TRUE(Setup::IsVisible("99"));

    countdown->StartCountdown(7.5);
    countdown->PauseCountdown();
    hand.Wait(2);
    // A remainder of 7.5 is rounded up to 8, and the pause holds that number on the screen.
    EXPECT_TRUE(Setup::IsVisible("8"));
    countdown->ResumeCountdown();
    // The pause froze the display but not the time: 7.5 - 2 = 5.5 seconds are left, shown as 6 in
    // the very call that resumes.
    EXPECT_TRUE(Setup::IsVisible("6"));
    EXPECT_FALSE(Sound("Normal_CountdownTimer"));
    // There is no tick yet with 5.5 seconds left; the first has to come within 1.5 seconds, so
    // with at least 4 to go.
    hand.WaitUntil([&] { return Sound("Normal_CountdownTimer"); }, "it does not tick", 1.5);
    hand.WaitUntil([&] { return Sound("Normal_CountdownOver"); }, "its end does not sound", 6);
    // Leaves room for a second, wrong report of the end before the count is checked. The countdown
    // of 120 that was replaced must not have reported either.
    hand.Wait(0.5);
    EXPECT_EQ(finished, 1);

    // An end that is already reached finishes inside the call, as no frame passes before the next
    // check.
    countdown->StartCountdownUntil(TimeHelper::UtcSeconds());
    EXPECT_EQ(finished, 2);
    EXPECT_FALSE(countdown->IsCountingDown());
}

TEST_F(Widgets, AKeyIsClickedWhereItLayBeforeItShrank) {
    auto image = Add<Image>();
    image->GetTransform()->SetSize({400, 100});
    auto key = image->GetOrAdd<SongQuizCombinePointerHandler>();
    int clicks = 0;
    auto listening = key->OnPointerClickEvent.Subscribe([&] { ++clicks; });
    hand.Wait(0.1);
    Rect rest = HitTest::ScreenRect(*key->GetTransform());
    // At a scale of 0.9 the key loses a twentieth of its width on each side, 20 of 400, so a point
    // 4 inside the resting edge falls outside the shrunk key. The click must count all the same.
    Vec2 edge{rest.x + 4, rest.Center().y};

    hand.Press(edge);
    hand.Wait(0.3);
    EXPECT_FLOAT_EQ(key->GetTransform()->LocalScale().x, 0.9);
    hand.Lift();
    hand.Wait(0.5);
    EXPECT_EQ(clicks, 1);

    // Sliding off the key to the left cancels the click, and a key that is not interactable
    // ignores the tap, so the count stays at 1.
    hand.Drag({edge, edge - Vec2{40, 0}}, 0.1);
    hand.Wait(0.5);
    key->SetInteractable(false);
    hand.Tap(edge);
    hand.Wait(0.5);
    EXPECT_EQ(clicks, 1);

    // The slower release of a tap must not outlast the press that follows it.
    hand.Tap(rest.Center());
    hand.Press(rest.Center());
    hand.Wait(0.6);
    EXPECT_FLOAT_EQ(key->GetTransform()->LocalScale().x, 0.9);
    // Switched off in the middle of a press, the key has to regain its full size at once, or it
    // would come back shrunk.
    key->Owner()->SetActive(false);
    EXPECT_FLOAT_EQ(key->GetTransform()->LocalScale().x, 1);
}

TEST_F(Widgets, TheGuideLiftsACopyOfTheKeyAndGivesTheKeyBack) {
    using enum GuideMediator::EGuideType;
    auto key = Place("QuizKey");
    for (auto type : {MatchClickConfirm, HomeClickMatch}) {
        int clicks = 0;
        auto guide = ViewHelper::LoadSubView<GuideMediator>(root);
        auto step = guide->Show(type, key, [&] { ++clicks; }, {});
        // Moved only after the guide has opened. The tap below aims at the key's new place, so the
        // copy must have followed it there.
        key->GetTransform()->SetAnchoredPosition({0, type == HomeClickMatch ? -400.f : -200.f});
        hand.Wait(1);
        // The key itself is inactive during the step, so the tap that counts can only have landed
        // on the copy.
        EXPECT_FALSE(key->ActiveSelf());
        // The guide claims the back key but does not close, since the tap afterwards still has to
        // end the step.
        EXPECT_TRUE(guide->OnAndroidBackPressed());
        hand.Tap(HitTest::ScreenRect(*key->GetTransform()).Center());
        Await(step);
        EXPECT_EQ(clicks, 1);
        EXPECT_TRUE(key->ActiveSelf());
        // Checked after the step: the end of a step does not take the guide's hand away, and only
        // one of the two types has a hand.
        EXPECT_EQ(Setup::IsVisible("Hand"), type == HomeClickMatch);
    }
}

TEST_F(Widgets, TheGuidesHandLeavesAnAnswerToBeTapped) {
    auto key = Place("QuizKey");
    int clicks = 0;
    auto listening = key->Get<Button>()->Clicked.Subscribe([&] { ++clicks; });
    auto guide = ViewHelper::LoadSubView<GuideMediator>(root);
    // Show gets no click handler here. The counted click is that of the key's own button, so the
    // hand drawn over it must let the tap through.
    auto step = guide->Show(GuideMediator::EGuideType::GameClickAnswer, key, {}, {});
    hand.Wait(2);
    hand.Tap(key);
    hand.Wait(0.1);
    EXPECT_EQ(clicks, 1);
    // This guide leaves the back key to others, and the tap does not end its step. Removing the
    // guide does, which is what lets the last Await return.
    EXPECT_FALSE(guide->OnAndroidBackPressed());
    EXPECT_FALSE(step.Finished());
    ViewHelper::Remove(guide);
    Await(step);
}

TEST_F(Widgets, AFloodOfTapsLeavesNoMoreThanThePoolHolds) {
    Run<OpenGlobalClickCommand>();
    auto overlay = ViewHelper::GetMediator<GlobalClickMediator>()->ViewObject();
    // The taps follow each other at 0.01 seconds, far faster than their effects fade, so the
    // overlay has to grow beyond what it keeps.
    for (int tap = 0; tap < 26; ++tap) {
        hand.Tap(Vec2{300, 800});
        hand.Wait(0.01);
    }
    ASSERT_GT(overlay->ChildCount(), 21);
    // Long enough for the effects to run out. The surplus objects are then gone, 21 children
    // remain, and no particle system is found among them.
    hand.Wait(1.2);
    EXPECT_EQ(overlay->ChildCount(), 21);
    EXPECT_TRUE(overlay->GetAllInChildren<ParticleSystem>().empty());
}

TEST_F(Widgets, TheSettingsStoreAtOnceAndTellHowTheyWereClosed) {
    using enum OptionMediator::ECloseType;
    auto open = [&](bool withExit) {
        // The task is handed back without being awaited, so that the test can act while the
        // settings are open.
        auto shown = Game::Command<OpenOptionCommand>()->Execute(withExit, root);
        hand.Wait(0.5);
        EXPECT_EQ(Setup::IsVisible("ExitBtn"), withExit);
        return shown;
    };
    auto shown = open(true);
    hand.Tap("Music on");
    hand.See("Music off");
    // Read while the view is still open: the tap itself stores the option, and the sound is not
    // touched by it.
    EXPECT_FALSE(Run<GetOptionCommand>(OptionType::Music));
    EXPECT_TRUE(Run<GetOptionCommand>(OptionType::Sound));
    hand.Tap("ExitBtn");
    EXPECT_EQ(Await(shown), ClickExit);

    // A fresh view has to show the stored value. The back key, and below it a click on the host's
    // area, both count as closing, not as exit.
    shown = open(false);
    hand.See("Music off");
    world.host.PressBack();
    EXPECT_EQ(Await(shown), ClickClose);

    shown = open(false);
    EXPECT_FALSE(shown.Finished());
    Game::Model<AppMsgListenerModel>()->ClickAppArea();
    EXPECT_EQ(Await(shown), ClickClose);

    shown = open(true);
    // Removed from outside, without any choice by the user, the view must still end the task, or
    // its caller would wait forever.
    ViewHelper::Remove<OptionMediator>();
    hand.Wait(0.1);
    EXPECT_TRUE(shown.Finished());
    hand.SeeGone("MusicSwitch");
}

TEST_F(Widgets, APortraitWearsItsSidesRingAndKeepsItForABadAddress) {
    auto view = Place("UserPortraitView")->Get<UserPortraitView>();
    auto portrait = ViewHelper::ConnectMediator<UserPortraitMediator>(root, view);
    int clicks = 0;
    portrait->Show(false, "", [&] { ++clicks; });
    ExpectError("Not an address");
    portrait->Show(true, "no address");
    // The bad address stops the change of side: the ring still has the colour of the first call,
    // and the next valid Show gives the other one.
    EXPECT_EQ(view->Frame->GetColor(), Color::Rgb(0x74E6EF));
    hand.Tap(view->Owner());
    hand.Wait(0.1);

    portrait->Show(true, "");
    EXPECT_EQ(view->Frame->GetColor(), Color::Rgb(0xFDD171));
    hand.Tap(view->Owner());
    hand.Wait(0.1);
    // Two taps but one click: the failed Show kept the first call's handler, while the later Show
    // without a handler took it away.
    EXPECT_EQ(clicks, 1);
}

TEST_F(Widgets, TheRoomBelowTheHostsAreaIsMeasuredInLayoutUnits) {
    auto bottom = Add<AppRectBottomHeight>();
    bottom->OnChangeOstrelShowAreaEvent({0, 100, 750, 1300});
    EXPECT_FLOAT_EQ(bottom->GetTransform()->Size().y, 224 + 180);

    auto mask = Add<MaskRectUseAppTopRect>();
    mask->OnChangeOstrelShowAreaEvent({0, 100, 750, 1300});
    // The same area is given to the mask, yet it takes the size of the whole view.
    EXPECT_EQ(mask->GetTransform()->Size(), root->ViewTransform()->Size());
}

TEST_F(Widgets, SettlementElementsRiseIntoPlaceAndParticlesRepeatOnlyInThePhase) {
    auto animator = Add<SettlementAnim>();
    auto title = Add<Image>()->GetTransform();
    title->SetAnchoredPosition({30, 200});
    auto particles = Add<ParticleSystem>();
    // A single burst per round, whose particles live 0.4 seconds, so that the rounds can be told
    // apart by looking at the right moments.
    particles->Burst = 1;
    particles->Duration = 0.1;
    particles->Lifetime = {0.4, 0.4};
    std::vector<AnimationElement> elements{
        {.targetObject = title->Owner(), .delay = 0.2, .moveDistance = 50, .scaleFrom = 80},
        {.elementType = ElementType::ParticleEffect, .targetObject = particles->Owner(), .particleCycle = 1},
        {}};
    // Comes first, because InitializeElementState moves the elements to their starting places and
    // the resting places would be lost.
    animator->InitOriginalPositions(elements);
    animator->IsPhasePlaying = true;
    auto entrance = Sequence::Create(animator);
    for (int index = 0; auto& element : elements) {
        animator->InitializeElementState(element, elements);
        animator->PlayElementAnimation(element, index++, element.delay, entrance);
    }
    // The start lies moveDistance below the resting place, 200 - 50 = 150, and scaleFrom is a
    // percentage, so 80 gives 0.8.
    EXPECT_EQ(title->AnchoredPosition(), (Vec2{30, 150}));
    EXPECT_FLOAT_EQ(title->LocalScale().x, 0.8);

    // The title has arrived by now, and the first burst has died after about 0.4 seconds.
    hand.Wait(0.8);
    EXPECT_EQ(title->AnchoredPosition(), (Vec2{30, 200}));
    EXPECT_FALSE(particles->IsAlive());
    // At 2.2 seconds in all: with a cycle of one second, the burst of 2.0 is alive until 2.4.
    hand.Wait(1.4);
    EXPECT_TRUE(particles->IsAlive());
    animator->IsPhasePlaying = false;
    // At 3.2 seconds a burst of 3.0 would still be alive, so finding none shows that the
    // repetition has stopped with the phase.
    hand.Wait(1);
    EXPECT_FALSE(particles->IsAlive());

    animator->PlayImageHideAnimation(elements[0], Sequence::Create(animator));
    hand.Wait(0.6);
    // Hiding carries the title on upwards, 100 above its resting place, and not back to where it
    // rose from.
    EXPECT_EQ(title->AnchoredPosition(), (Vec2{30, 300}));
}

TEST_F(Widgets, ASkillsBubblePointsAtItsSpriteAndPopsUp) {
    auto bubble = Lay(R"(<SkillTipPopup with="NewBubbleAnim" field="NewBubbleAnim" size="400 120">
            <Image name="LeftTail" field="LeftLayoutImage" size="20"/>
            <Image name="RightTail" field="RightLayoutImage" size="20"/>
            <Text field="NameText" size="400 40"/>
            <Text field="SkillDesText" size="400 80"/>
        </SkillTipPopup>)")
                      ->Get<SkillTipPopup>();
    bubble->Init(EnumTeamCamp::RightSolo);
    bubble->SetData("Triplet", "One wrong card is covered.");
    hand.Wait(0.2);
    // Setting the data alone does not show the bubble.
    EXPECT_FALSE(Setup::IsVisible("Triplet"));

    // Despite its name, SetDisable with isShow set is what brings the bubble up.
    bubble->SetDisable({.isShow = true});
    hand.Wait(0.2);
    for (auto shown : {"RightTail", "Triplet", "One wrong card is covered."}) EXPECT_TRUE(Setup::IsVisible(shown));
    EXPECT_FALSE(Setup::IsVisible("LeftTail"));
    // No wait follows, so the reset has to hide the bubble at once, without an animation.
    bubble->ResetView();
    EXPECT_FALSE(Setup::IsVisible("Triplet"));
}

TEST_F(Widgets, ALineWithoutBonusesEndsWhereTheyWouldBegin) {
    // The field names match the members that the test reads below, such as ScoreChangeText and
    // SubItemTemplate.
    auto line = Lay(R"(<SubScoreUI size="400 300">
            <Text field="ScoreChangeText" size="100 40"/>
            <Object field="BottomArea" y="-50">
                <GridGroup field="GridLayoutGroup" size="400 40" cell-size="200 30" spacing="0 10">
                    <SubItem field="SubItemTemplate">
                        <Text field="NameText"/>
                        <Text field="ScoreText"/>
                    </SubItem>
                </GridGroup>
            </Object>
        </SubScoreUI>)")
                    ->Get<SubScoreUI>();
    line->Init();
    SettlementDetail::Item combo({.reason = "combo", .score = 30, .combo = 3}, 0);
    // The area for bonuses begins 50 below the top. Without any, the line ends there, so SetData
    // returns 50 and the height shrinks from 300 to 50.
    EXPECT_FLOAT_EQ(line->SetData(combo), 50);
    EXPECT_FLOAT_EQ(line->GetTransform()->Size().y, 50);
    EXPECT_EQ(line->ScoreChangeText->GetText(), "30");

    // The template row is filled directly, as this line has no bonus rows of its own.
    auto bonus = line->SubItemTemplate;
    bonus->SetData(combo);
    EXPECT_EQ(bonus->NameText->GetText(), "Combo x3");
    EXPECT_EQ(bonus->ScoreText->GetColor(), SongQuizViewDefines::GetScoreTextColor(true));
}

} // namespace

} // namespace Tovrin
