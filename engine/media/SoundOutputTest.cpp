/*
 * Plays a steady tone through a Voice and measures what OpenAL would send to the loudspeaker. The
 * three OpenAL functions defined here stand in front of the library's, so isPluggedIn decides
 * whether a device can be opened and counts as connected, and IsHeard renders from the loopback
 * device.
 */
#include "engine/media/Voice.h"
#include "engine/tasks/Frame.h"
#include "engine/testing/Stepping.h"
#define AL_ALEXT_PROTOTYPES
#include <AL/alext.h>
#include <algorithm>
#include <dlfcn.h>
#include <gtest/gtest.h>

using namespace Engine;

namespace {

// The loudspeaker: OpenAL mixes for it as always, but what it plays can be looked at.
constexpr int Rate = 44100;
ALCdevice* loudspeaker = nullptr;
bool isPluggedIn = false;

} // namespace

// The engine's calls come here first.
extern "C" {

ALCdevice* alcOpenDevice(const ALCchar*) {
    return loudspeaker = isPluggedIn ? alcLoopbackOpenDeviceSOFT(nullptr) : nullptr;
}

ALCcontext* alcCreateContext(ALCdevice* device, const ALCint*) {
    const ALCint format[] = {ALC_FREQUENCY,  Rate, ALC_FORMAT_CHANNELS_SOFT, ALC_MONO_SOFT, ALC_FORMAT_TYPE_SOFT,
                             ALC_FLOAT_SOFT, 0};
    // Calling alcCreateContext by name would come back to this function, so RTLD_NEXT finds the
    // library's own.
    static auto real = reinterpret_cast<decltype(&alcCreateContext)>(dlsym(RTLD_NEXT, "alcCreateContext"));
    return real(device, format);
}

void alcGetIntegerv(ALCdevice*, ALCenum, ALCsizei, ALCint* connected) { *connected = isPluggedIn; }

} // extern "C"

namespace {

bool IsHeard() {
    if (!SoundOutput::HasDevice().Value()) return false;
    std::vector<float> samples(Rate / 10);
    alcRenderSamplesSOFT(loudspeaker, samples.data(), ALCsizei(samples.size()));
    // The clip holds 20'000 of 32'768, about 0.6 of full scale, so sound and silence lie well on
    // either side of 0.1.
    return std::ranges::any_of(samples, [](float sample) { return std::abs(sample) > 0.1f; });
}

TEST(SoundOutputTest, ADeviceThatComesLaterOrComesBackIsHeard) {
    auto steady = std::make_shared<AudioClip>(std::vector<int16_t>(Rate, 20'000), 1, Rate);
    Voice voice;
    voice.Play(steady, {.repeats = Playback::Endless});
    SoundOutput::Open();
    // Starts without a device although Open was called already, then gains one, loses it and gains
    // another.
    for (bool plugged : {false, true, false, true}) {
        isPluggedIn = plugged;
        Testing::StepSeconds(3);
        EXPECT_EQ(IsHeard(), plugged);
    }
    frame.Shutdown();
    EXPECT_FALSE(SoundOutput::HasDevice().Value());
}

} // namespace
