/*
 * Drives a small animator through simulated time to check when waits end and what a reset changes.
 * MakeDoor supplies the one-second state and the three parameters with defaults that both tests
 * rely on.
 */
#include "foundation/Common/AnimatorExtension.h"
#include "engine/core/Json.h"
#include "engine/testing/Stepping.h"
#include <gtest/gtest.h>

namespace AOT {
namespace {

using namespace AnimatorExtension;
using Testing::StepSeconds;

Ref<Animator> MakeDoor() {
    auto animator = SceneObject::Create("Door")->Add<Animator>();
    animator->SetData(std::make_shared<AnimatorData>(Json::Parse(R"({
        "parameters": {"speed": 0.5, "count": 2, "locked": true},
        "clips": {"open": {"duration": 1}},
        "layers": {"Base": {"states": {"open": {}}}}})")));
    return animator;
}

TEST(AnimatorExtension, EveryWaitEndsOnceWhenTheStateHasPlayedOrTheAnimatorIsGone) {
    auto door = MakeDoor(), sameName = MakeDoor();
    std::string ended;
    auto note = [&](const std::string& state) { ended += state + " "; };
    // Two equal waits must both end, and the layer-qualified name must match too. Each callback
    // gets the name as it was passed in.
    for (auto state : {"open", "open", "Base.open", "never"}) AddFinishEvent(door, state, note);
    AddFinishEvent(sameName, "open", note);
    StepSeconds(0.9);
    EXPECT_EQ(ended, "");
    // 0.9 and 0.3 seconds make 1.2, past the clip's single second.
    StepSeconds(0.3);
    EXPECT_EQ(std::exchange(ended, ""), "open open Base.open open ");
    Destroy(door);
    frame.Step(1);
    // The wait for "never" ended in the stepped frame; this one ends inside the call, as the
    // animator is already gone.
    AddFinishEvent(door, "gone", note);
    EXPECT_EQ(ended, "never gone ");
}

TEST(AnimatorExtension, ResetsOneParameterOrAll) {
    auto door = MakeDoor();
    door->SetFloat("speed", 3);
    door->SetInteger("count", 9);
    door->SetBool("locked", false);
    SetAnimatorParameterToDefaultValue(door, "count");
    EXPECT_EQ(door->GetInteger("count"), 2);
    EXPECT_EQ(door->GetFloat("speed"), 3);
    SetAnimatorAllParameterToDefaultValue(door);
    EXPECT_EQ(door->GetFloat("speed"), 0.5);
    EXPECT_TRUE(door->GetBool("locked"));
}

} // namespace
} // namespace AOT
