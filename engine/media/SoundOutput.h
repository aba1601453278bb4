#pragma once
#include "engine/core/Property.h"
#include "engine/media/AudioClip.h"

namespace Engine {

// The loudspeaker. Until a program opens it, voices keep their time and report their ends in silence.
namespace SoundOutput {

// Plays on the default device until the frame shuts down, also on one that comes later or takes another's place.
void Open();
const Property<bool>& HasDevice();

} // namespace SoundOutput

// Makes one voice heard. It decides nothing: the voice tells it once a frame where it should be.
class SoundChannel {
public:
    SoundChannel() = default;
    SoundChannel(const SoundChannel&) = delete;
    ~SoundChannel() { Stop(); }

    // `wraps` joins the clip's end to its start without a gap.
    void Follow(const Held<AudioClip>& clip, double position, float gain, bool wraps);
    void Stop();
    // Lets go of the sound without cutting off what the device, which lags a little, has yet to play.
    void RingOut();

private:
    unsigned _source = 0;
    // Which opening of the device the source belongs to.
    int _opening = 0;
};

} // namespace Engine
