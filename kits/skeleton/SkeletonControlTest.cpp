/*
 * Runs the controls on the rig "test_cat" in a small canvas and checks playing, speed, skin,
 * fading and logging. The fixture builds the scene through its member initializers, then SetUp
 * loads the rig and makes "idle" the default. The tests move time on in explicit steps, so times
 * and colours can be compared with worked-out values.
 */
#include "engine/assets/testing/PackedContent.h"
#include "engine/render/Screen.h"
#include "engine/testing/LogCapture.h"
#include "engine/testing/Stepping.h"
#include "engine/ui/input/TestCanvas.h"
#include "kits/skeleton/SkeletonAnimationControl.h"
#include "kits/skeleton/SkeletonGraphicControl.h"
#include <gmock/gmock.h>

namespace Orbel::Kit::SkeletonExtension {
namespace {

using testing::ElementsAre;
using Testing::StepSeconds;

class SkeletonControlTest : public testing::Test {
protected:
    void SetUp() override {
        Testing::UseContent({"Common", "TestGame"});
        graphic->SetRig(Assets::Load<Rig>("test_cat").Get<Rig>());
        // Must follow SetRig, because a default that the rig does not have is refused.
        control->SetDefaultAnimation("idle");
    }
    std::string Playing() const { return graphic->Track()->Current()->Name(); }

    // Members are built in this order, and each of the next three needs the one before it.
    Testing::TestCanvas canvas;
    Ref<SceneObject> cat = canvas.Place("Cat", {160, 20, 0, 0});
    Ref<SkeletonGraphic> graphic = cat->Add<SkeletonGraphic>();
    Ref<SkeletonGraphicControl> control = cat->Add<SkeletonGraphicControl>();
    std::vector<std::string> notes;
};

TEST_F(SkeletonControlTest, ASinglePlayReportsItsEventsAndGivesWayToTheDefault) {
    auto note = [this](std::string prefix) {
        return [this, prefix](auto&, auto&, const RigEvent& event) { notes.push_back(prefix + event.name); };
    };
    // Subscribed before the callback for all events, yet expected after it: the order does not
    // depend on who came first.
    Subscription named = control->SetEventCallback("land", note("named "));
    Subscription all = control->SetEventCallback(note(""));
    Subscription done = control->SetCompleteCallback([&](auto&, auto& entry) { notes.push_back(entry.Name()); });
    // Binds a second time; a hook left over from the first would double the notes.
    control->InitComponent();
    control->PlayAnimation("victory");
    // The extra 0.05 seconds carry the time past the end, so that the completion is reported and
    // "idle" is back.
    StepSeconds(control->GetAnimationDuration("victory") + 0.05);
    EXPECT_THAT(notes, ElementsAre("jump", "land", "named land", "victory"));
    EXPECT_TRUE(Playing() == "idle" && control->IsLoop());

    // Queued, so "idle" plays on until its pass ends within the five seconds below.
    control->PlayAnimation("victory", false, true);
    EXPECT_EQ(Playing(), "idle");
    StepSeconds(5);
    EXPECT_EQ(Playing(), "victory");
    // Enabling brings back the default, even though "victory" is looping.
    cat->SetActive(false);
    cat->SetActive(true);
    EXPECT_EQ(Playing(), "idle");
}

TEST_F(SkeletonControlTest, TheTimeScaleReachesThePresentEntryAndThenAll) {
    control->SetTimeScale(2);
    frame.Step(0.1);
    // A step of 0.1 at scale 2 gives 0.2.
    EXPECT_NEAR(graphic->Track()->Current()->time, 0.2, 1e-6);
    control->PlayAnimation("victory");
    frame.Step(0.1);
    // The new entry has its own scale of 1; the doubled speed now comes from the track, so its
    // time is again 0.2.
    EXPECT_EQ(control->TimeScale(), 1);
    EXPECT_NEAR(graphic->Track()->Current()->time, 0.2, 1e-6);
}

TEST_F(SkeletonControlTest, DrawsItsSkinAndFreezesAtOnce) {
    Screen::SetSize(320, 460);
    auto belly = [] { return Screen::Capture().At(160, 400); };
    constexpr Pixel Cream{0xFF, 0xF3, 0xDC, 255}, White{255, 255, 255, 255};
    frame.Step();
    EXPECT_EQ(belly(), Cream);
    control->SetSkin("calico");
    control->PlayAnimation("victory");
    StepSeconds(0.45);
    EXPECT_NE(belly(), White);
    // No step lies between this call and the capture, so the first pose has to be drawn without
    // waiting for a frame.
    control->ResetAndPauseAnimation();
    Bitmap frozen = Screen::Capture();
    EXPECT_EQ(belly(), White);
    StepSeconds(2);
    EXPECT_TRUE(Screen::Capture() == frozen);
}

TEST_F(SkeletonControlTest, FadesFromItsPresentAlphaUntilItIsDestroyed) {
    control->SetColor({1, 0, 0, 0.5});
    Tween fade = control->DoFade(0, 0.4);
    frame.Step(0.1);
    Destroy(control);
    frame.Step(0.1);
    // A quarter of the fade has passed, 0.1 of 0.4 seconds, so alpha is 0.5 - 0.5 * 0.25 = 0.375.
    // The step after Destroy must not lower it further.
    EXPECT_EQ(graphic->GetColor(), (Color{1, 0, 0, 0.375}));
    EXPECT_FALSE(fade.IsActive());
}

TEST_F(SkeletonControlTest, WhatIsMissingIsLoggedAndChangesNothing) {
    Testing::LogCapture log;
    control->PlayAnimation("fly");
    control->SetSkin("gold");
    // The default set here is "idle", but this asks for an animation named "default", which the
    // rig lacks.
    EXPECT_EQ(control->DefaultDuration(), 0);
    EXPECT_EQ(Playing(), "idle");
    // There is no graphic on this element, so binding logs the last of the texts below and both
    // calls find nothing to act on.
    auto unbound = SceneObject::Create("Empty")->Add<SkeletonAnimationControl>();
    unbound->PlayAnimation("idle");
    unbound->ResetAndPauseAnimation();
    for (auto* text :
         {"is not have animation: fly", "no skin 'gold'", "animation is null!", "SkeletonAnimation is null!"})
        EXPECT_TRUE(log.Contains(text)) << text;
}

} // namespace
} // namespace Orbel::Kit::SkeletonExtension
