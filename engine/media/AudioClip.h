#pragma once
#include "engine/core/Enum.h"
#include "engine/core/Shared.h"
#include <cstdint>
#include <span>

namespace Engine {

ENUM(AudioFormat, Wav, Ogg, Mp3)

// A sound in memory, mono or stereo. It never changes, and any thread may make one.
class AudioClip : public Asset {
public:
    // 64 MB, which holds six minutes of stereo. A longer song is mixed down to mono, of which twelve fit. Silence needs
    // next to no room in a file.
    static constexpr size_t MaxSamples = 1 << 25;

    // The channels take turns in `samples`. Raises an Error for a rate or a number of channels that cannot be played.
    AudioClip(std::vector<int16_t> samples, int channels, int sampleRate);

    // WAV, Ogg, FLAC or MP3, told by the content. Both raise an Error for anything else, and for what is empty or too
    // long. Of more than two channels the first two are kept. A song takes a while: decode it in the background.
    static Held<AudioClip> Decode(std::string_view bytes);
    static Held<AudioClip> Load(const std::string& path);
    std::string Encode(AudioFormat format) const;

    // In seconds.
    double Length() const { return double(_samples.size()) / _channels / _sampleRate; }
    int Channels() const { return _channels; }
    int SampleRate() const { return _sampleRate; }
    std::span<const int16_t> Samples() const { return _samples; }

private:
    std::vector<int16_t> _samples;
    int _channels, _sampleRate;
};

} // namespace Engine
