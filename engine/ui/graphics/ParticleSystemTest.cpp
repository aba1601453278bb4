/*
 * Checks drawing order, lifetime, stopping and trails by stepping frames, then reading pixels or
 * counting particles. The tests share one motionless spark and change just the settings that they
 * are about.
 */
#include "engine/ui/graphics/ParticleSystem.h"
#include "engine/testing/Stepping.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include "engine/ui/graphics/SmallScreen.h"

namespace Engine::Testing {
namespace {

class ParticleSystemTest : public SmallScreen {
protected:
    // One that stands still at (50, 50) for a second.
    Ref<ParticleSystem> AddSpark(Ref<SceneObject> parent = {}) {
        // A rectangle without size puts the particle exactly at its centre, and at the default
        // size of 20 it covers 40 to 60 both ways. The empty AlphaOverLife keeps it fully opaque.
        auto system = Add<ParticleSystem>({50, 50, 0, 0}, parent);
        system->Burst = 1;
        system->Duration = 0.1;
        system->Speed = {};
        system->AlphaOverLife = {};
        return system;
    }
};

TEST_F(ParticleSystemTest, IsDrawnInTheOrderOfTheTreeAndFadesWithItsGroup) {
    auto spark = AddSpark();
    spark->Colors = {Red};
    spark->Owner()->Add<CanvasGroup>()->SetAlpha(0.5);
    // Added later, the box hides the spark's left half.
    AddBox({0, 0, 50, 100}, Blue);
    StepFrames(1);
    EXPECT_THAT(At(55, 50), Shows(Color{0.5, 0, 0}));
    EXPECT_THAT(At(45, 50), Shows(Blue));
    StepSeconds(1.1);
    EXPECT_THAT(At(55, 50), Shows(Black));
}

TEST_F(ParticleSystemTest, LivesUntilTheLastChildHasEnded) {
    auto parent = AddSpark();
    AddSpark(parent->Owner())->Lifetime = {2, 2};
    StepSeconds(1.5);
    // The parent's particle ended after one second, the child's lasts two.
    EXPECT_FALSE(parent->IsPlaying());
    EXPECT_TRUE(parent->IsAlive());
    StepSeconds(0.6);
    EXPECT_FALSE(parent->IsAlive());
}

TEST_F(ParticleSystemTest, StoppingKeepsTheParticlesUnlessItClears) {
    auto system = AddSpark();
    system->Burst = 0;
    system->Rate = 10;
    system->Looping = true;
    // At 10 a second 5.5 are owed, so five are born; none reaches its lifetime of one second
    // before the count.
    StepSeconds(0.55);
    system->Stop();
    StepSeconds(0.3);
    EXPECT_EQ(system->ParticleCount(), 5);
    system->Stop(ParticleStop::StopEmittingAndClear);
    EXPECT_FALSE(system->IsAlive());

    system->Simulate(0.35);
    EXPECT_EQ(system->ParticleCount(), 3);
    system->Owner()->SetActive(false);
    EXPECT_FALSE(system->IsAlive());
    system->Owner()->SetActive(true);
    // Enabling plays afresh and forgets the half particle owed, so 1.5 gives one.
    StepSeconds(0.15);
    EXPECT_EQ(system->ParticleCount(), 1);
}

TEST_F(ParticleSystemTest, ATrailStaysWhereItWasBorn) {
    auto spark = AddSpark();
    spark->LeavesTrail = true;
    StepFrames(1);
    spark->GetTransform()->SetAnchoredPosition({10, 10});
    StepFrames(2);
    EXPECT_THAT(At(50, 50), Shows(White));
    EXPECT_THAT(At(10, 10), Shows(Black));
}

} // namespace
} // namespace Engine::Testing
