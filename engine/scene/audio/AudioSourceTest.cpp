/*
 * Checks positions, looping, pausing and switching off by stepping the frame by set times, with
 * silent clips of known length.
 */
#include "engine/scene/audio/AudioSource.h"
#include "engine/tasks/Frame.h"
#include <gtest/gtest.h>

using namespace Engine;

namespace {

Held<AudioClip> Silence(int milliseconds) {
    // Eight samples a millisecond at 8000 a second: 2000 ms make 16000 samples.
    return std::make_shared<AudioClip>(std::vector<int16_t>(8 * milliseconds), 1, 8000);
}

TEST(AudioSource, StartsAtThePositionSetAndKeepsTheLengthOnceRunOut) {
    auto source = SceneObject::Create("Music")->Add<AudioSource>();
    source->SetClip(Silence(2000));
    source->SetPosition(1.5);
    source->Play();
    frame.Step(0.25);
    EXPECT_DOUBLE_EQ(source->Position(), 1.75);
    frame.Step(0.3);
    // 1.75 + 0.6 passes the end at 2 seconds, where the position stays.
    frame.Step(0.3);
    EXPECT_FALSE(source->IsPlaying());
    EXPECT_DOUBLE_EQ(source->Position(), 2);

    source->SetLoop(true);
    source->Play();
    // Nine steps make 2.25 seconds: one full round and 0.25 of the next.
    for (int step = 0; step < 9; ++step) frame.Step(0.25);
    EXPECT_DOUBLE_EQ(source->Position(), 0.25);
    source->Stop();
    EXPECT_DOUBLE_EQ(source->Position(), 0);
}

TEST(AudioSource, OneShotsOverlapAndFollowPauseAndSwitchingOff) {
    auto source = SceneObject::Create("Effects")->Add<AudioSource>();
    source->PlayOneShot(Silence(500));
    source->PlayOneShot(Silence(100));
    // The short shot has ended; the long one has 0.25 seconds left, which the 0.3 spent paused do
    // not use up.
    frame.Step(0.25);
    EXPECT_TRUE(source->IsPlaying());
    source->Pause();
    frame.Step(0.3);
    source->Resume();
    EXPECT_TRUE(source->IsPlaying());
    frame.Step(0.25);
    EXPECT_FALSE(source->IsPlaying());

    source->PlayOneShot(Silence(500));
    source->Owner()->SetActive(false);
    EXPECT_FALSE(source->IsPlaying());
}

} // namespace
