/*
 * Measures the whole mix first, for its peak and the level of its sounding parts, and then applies
 * the one gain that follows, with a fade at the end, to a copy of the required length.
 */
#include "standins/songbook/Mastering.h"
#include <algorithm>
#include <cmath>

namespace StandIns {
namespace {

// Of full scale. MP3 overshoots a little, so the ceiling leaves it room.
constexpr double Loudness = 0.14, Ceiling = 0.85;
constexpr double FadeSeconds = 0.35, SilentSeconds = 0.1;

// Loudness is the root mean square of what sounds: pauses do not count.
double GainFor(const AudioClip& mix) {
    auto samples = mix.Samples();
    size_t window = mix.SampleRate() / 10, counted = 0;
    double energy = 0, peak = 1;
    for (int16_t sample : samples) peak = std::max(peak, std::abs(double(sample)));
    for (size_t start = 0; start < samples.size(); start += window) {
        double sum = 0;
        for (double sample : samples.subspan(start, std::min(window, samples.size() - start))) sum += sample * sample;
        if (std::sqrt(sum / window) < peak / 20) continue;
        energy += sum;
        counted += window;
    }
    // In a silent mix nothing is counted and the second term is NaN; std::min then keeps its first
    // argument, so their order matters.
    return INT16_MAX * std::min(Ceiling / peak, Loudness / std::sqrt(energy / counted));
}

} // namespace

Held<AudioClip> Mastered(const AudioClip& mix, int lengthMs) {
    auto mixed = mix.Samples();
    double gain = GainFor(mix), perSecond = mix.SampleRate() * mix.Channels();
    // The cast keeps a minute at 44100 Hz, 2.6 billion, from overflowing an int.
    std::vector<int16_t> samples(size_t(lengthMs) * mix.SampleRate() / 1000 * mix.Channels());
    for (size_t i = 0; i < std::min(samples.size(), mixed.size()); ++i) {
        // Full until 0.45 s before the end, and zero for the last 0.1 s: with 0.275 s left it is
        // (0.275 - 0.1) / 0.35 = 0.5.
        double fade = ((samples.size() - i) / perSecond - SilentSeconds) / FadeSeconds;
        samples[i] = int16_t(mixed[i] * gain * std::clamp(fade, 0., 1.));
    }
    return std::make_shared<AudioClip>(std::move(samples), mix.Channels(), mix.SampleRate());
}

} // namespace StandIns
