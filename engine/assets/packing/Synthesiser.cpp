/*
 * Renders a score as a stereo clip of 16-bit samples, from sine waves and filtered noise. Each
 * note becomes a mono sound that is panned and added to the mix of its track's start time. Echoes,
 * the folding of a loop, the search for the peak and the trimming then work on the whole mix, in
 * this order: the echoes too must run over into the loop's beginning and count towards the peak.
 * Pitch and loudness are found once per block, and the loudness moves in small steps between, so
 * that no jump is heard.
 */
#include "engine/assets/packing/Synthesiser.h"
#include "engine/core/Geometry.h"
#include <algorithm>
#include <array>
#include <cmath>
#include <map>
#include <random>

namespace Engine {

namespace {

// Pitches and levels are worked out once in so many samples.
constexpr int Block = 32;
constexpr float RoomSeconds = 1.2, BendSeconds = 0.022, VibratoHertz = 5.3;
// Of the loudest sample: what is quieter at the end is cut off.
constexpr float Inaudible = 0.002;
constexpr double FadeOutSeconds = 0.005;

using Samples = std::vector<float>;
using Stereo = std::array<Samples, 2>;

size_t ToSamples(double seconds, int rate) { return size_t(std::llround(seconds * rate)); }

// Stays below half the rate, beyond which a tone would come back as a false lower one. At a rate
// of 22050 the limit is 9922 Hz.
float HighestHertz(int rate) { return std::min(16000.f, rate * 0.45f); }

// Pitch 69 is 440 Hz, and 12 more double it. The bend counts in full at the start and shrinks to
// about a third in each BendSeconds; the vibrato grows in over the first 0.3 seconds.
float Hertz(const Instrument& instrument, const Note& note, float time) {
    float pitch = Lerp(note.pitch, note.endPitch, Clamp01(time / note.length));
    pitch += instrument.bend * std::exp(-time / BendSeconds);
    pitch += instrument.vibrato * Clamp01(time / 0.3f) * std::sin(2 * Pi * VibratoHertz * time);
    return 440 * std::exp2((pitch - 69) / 12);
}

// `speed` hastens the decay.
float Envelope(const Instrument& instrument, const Note& note, float time, float speed = 1) {
    float falling = std::exp(-std::max(time - instrument.attack, 0.f) * speed / instrument.decay);
    // Stays 1 until the note's length is over, then falls to 0 during the release. Squared, it
    // leaves a quarter of the level halfway through.
    float left = 1 - Clamp01((time - note.length) / instrument.release);
    return Clamp01(time / instrument.attack) * Lerp(instrument.sustain, 1.f, falling) * left * left;
}

// A sine wave is a point that goes round a circle, which needs no sine for each sample.
void AddPartial(Samples& sound, const Instrument& instrument, const Note& note, Instrument::Partial partial, int rate) {
    // With a damping of 0.5 the third partial decays at 1 + 0.5 * 2 = 2 times the speed of the
    // first.
    float speed = 1 + instrument.damping * std::max(partial.ratio - 1, 0.f), level = 0, highest = HighestHertz(rate);
    double x = 1, y = 0;
    // Handles whole blocks only; the extra samples that Tone adds make sure that the last one ends
    // after the release.
    for (size_t start = 0; start + Block <= sound.size(); start += Block) {
        float time = float(start + Block) / rate, hertz = Hertz(instrument, note, time) * partial.ratio;
        float target = hertz > highest ? 0 : partial.gain * Envelope(instrument, note, time, speed);
        // During the attack the level is still near zero, so silence proves nothing yet. A partial
        // that is too high may return as the pitch bends or glides down, so it doesn't end the
        // loop either.
        if (time > instrument.attack && hertz <= highest && std::max(level, target) < 1e-5f) break;
        // The angle for one sample. As x and y carry over from block to block, a change of pitch
        // leaves no break in the wave.
        double turn = 2 * Pi * hertz / rate, cosine = std::cos(turn), sine = std::sin(turn);
        float step = (target - level) / Block;
        for (float* sample = &sound[start]; sample != &sound[start] + Block; ++sample) {
            *sample += float(y) * (level += step);
            // Held back because the next line still needs the old x.
            double turned = x * cosine - y * sine;
            y = x * sine + y * cosine;
            x = turned;
        }
    }
}

// White noise through a state-variable filter.
void AddNoise(Samples& sound, const Instrument& instrument, const Note& note, int rate) {
    // Seeded by the note's start, so a score sounds the same at each rendering while repeated hits
    // differ.
    std::minstd_rand random(ToSamples(note.start, rate) + 1);
    float band = 0, low = 0, level = 0;
    for (size_t start = 0; start + Block <= sound.size(); start += Block) {
        float time = float(start + Block) / rate;
        // The limit also keeps the tangent below finite, as it would grow without bound towards
        // half the rate.
        float hertz = std::min(Hertz(instrument, note, time) * instrument.noisePitch, HighestHertz(rate));
        float g = std::tan(Pi * hertz / rate), target = instrument.noise * Envelope(instrument, note, time);
        if (instrument.noiseDecay > 0) target *= std::exp(-time / instrument.noiseDecay);
        // A low band lets less through than a high one.
        float step = (target * std::sqrt(5000 / hertz) - level) / Block;
        for (size_t i = start; i < start + Block; ++i) {
            float white = 2.f * float(random()) / float(random.max()) - 1;
            // `band` and `low` are the filter's memory. The output is solved for first, and both
            // are then moved on from that same value.
            float passed = (band + g * (white - low)) / (1 + g * (g + 1));
            band = 2 * passed - band;
            low += 2 * g * passed;
            sound[i] += passed * (level += step);
        }
    }
}

// Gains are divided by their sum, so adding partials changes the colour and not the loudness.
// Without partials the result is silence, ready for the noise.
Samples Tone(const Instrument& instrument, const Note& note, int rate) {
    Samples sound(ToSamples(note.length + instrument.release, rate) + 2 * Block);
    float total = 0, apart = std::exp2(instrument.chorus / 12);
    for (auto& partial : instrument.partials) total += partial.gain;
    for (auto [ratio, gain] : instrument.partials) {
        // The second voice is the weaker one, so that the two never cancel each other.
        AddPartial(sound, instrument, note, {ratio, gain / total * (instrument.chorus ? 0.75f : 1)}, rate);
        if (instrument.chorus) AddPartial(sound, instrument, note, {ratio * apart, gain / total * 0.35f}, rate);
    }
    return sound;
}

void AddTrack(Stereo& mix, const Score::Track& track, int rate) {
    // Equal power: a pan of 0 gives both sides about 0.71, and -1 gives everything to the left.
    float angle = (track.instrument.pan + 1) * Pi / 4, shares[] = {std::cos(angle), std::sin(angle)};
    // Music repeats its notes, and only their noise differs.
    std::map<std::tuple<float, float, size_t>, Samples> tones;
    for (auto& note : track.notes) {
        // Start and strength are missing from the key because they are applied later; the
        // instrument is, because the map serves one track.
        auto& tone = tones[{note.pitch, note.endPitch, ToSamples(note.length, rate)}];
        if (tone.empty()) tone = Tone(track.instrument, note, rate);
        // Noise goes into a copy, so that the kept tone can be used again.
        auto sound = tone;
        if (track.instrument.noise) AddNoise(sound, track.instrument, note, rate);
        size_t start = ToSamples(note.start, rate);
        for (int side : {0, 1}) {
            float gain = shares[side] * track.instrument.volume * note.strength;
            // Must come before the pointer is taken, since growing may move the samples.
            mix[side].resize(std::max(mix[side].size(), start + sound.size()));
            float* mixed = &mix[side][start];
            for (float sample : sound) *mixed++ += sample * gain;
        }
    }
}

// Damped echoes side by side, smeared by two all-pass filters. `spread` makes the two ears' rooms differ. It and the
// delays count samples of a rate of 44100, so that the room is as large at every rate.
void AddRoom(Samples& sound, float share, size_t spread, int rate) {
    auto lineOf = [&](size_t delay) { return Samples((delay + spread) * rate / 44100); };
    // Makes room for the echoes to die away after the last note.
    sound.resize(sound.size() + ToSamples(RoomSeconds * 1.5, rate));
    Samples room(sound.size());
    for (size_t delay : {1117, 1277, 1423, 1559, 1693, 1867}) {
        auto line = lineOf(delay);
        // Chosen so that an echo sinks to a thousandth in RoomSeconds: a line of 1117 samples at
        // 44100 gets about 0.86, and longer lines less.
        float feedback = std::pow(0.001f, float(line.size()) / rate / RoomSeconds), damped = 0;
        float *echo = line.data(), *end = echo + line.size(), *heard = room.data();
        for (float sample : sound) {
            *heard++ += *echo;
            // Mixes in some of the previous value, so high tones fade faster than low ones with
            // each round.
            damped = Lerp(*echo, damped, 0.35f);
            *echo = sample + damped * feedback;
            if (++echo == end) echo = line.data();
        }
    }
    for (size_t delay : {557, 227}) {
        auto line = lineOf(delay);
        for (size_t i = 0; i < room.size(); ++i) {
            float &held = line[i % line.size()], delayed = held;
            held = room[i] + delayed * 0.5f;
            room[i] = delayed - held * 0.5f;
        }
    }
    for (size_t i = 0; i < sound.size(); ++i) sound[i] += room[i] * share * 0.3f;
}

// The remainder wraps a tail longer than the loop round as often as needed. `length` must not be
// 0.
void Fold(Samples& sound, size_t length) {
    for (size_t i = length; i < sound.size(); ++i) sound[i % length] += sound[i];
    sound.resize(length);
}

void EndSoftlyAt(Samples& sound, size_t length, int rate) {
    // At most a quarter of a very short sound is faded.
    size_t fade = std::min(ToSamples(FadeOutSeconds, rate), length / 4);
    for (size_t left = 0; left < fade; ++left) sound[length - 1 - left] *= float(left) / fade;
}

float Peak(const Stereo& mix, size_t at) { return std::max(std::abs(mix[0][at]), std::abs(mix[1][at])); }

} // namespace

Held<AudioClip> Synthesise(const Score& score) {
    Stereo mix;
    // At least 1, so that Fold never divides by zero.
    size_t written = 1;
    for (auto& track : score.tracks) {
        AddTrack(mix, track, score.rate);
        written = std::max(written, ToSamples(track.end, score.rate));
    }
    for (int side : {0, 1}) {
        // The right side's lines are 23 samples longer.
        if (score.reverb) AddRoom(mix[side], score.reverb, side * 23, score.rate);
        if (score.loops) Fold(mix[side], written);
    }

    size_t length = mix[0].size();
    float peak = 0;
    for (size_t i = 0; i < length; ++i) peak = std::max(peak, Peak(mix, i));
    // Also keeps the scaling below from dividing by zero.
    if (peak == 0) throw Error("nothing sounds in this score");
    // A loop is neither trimmed nor faded, as both would break its seam. The trimming stops at the
    // loudest sample at the latest.
    if (!score.loops) {
        while (Peak(mix, length - 1) < peak * Inaudible) --length;
        for (auto& side : mix) EndSoftlyAt(side, length, score.rate);
    }

    // Left and right alternate. The peak lands on `level`: 0.7 becomes 22937 of 32767.
    std::vector<int16_t> samples(length * 2);
    for (size_t i = 0; i < samples.size(); ++i)
        samples[i] = int16_t(std::lround(mix[i % 2][i / 2] / peak * score.level * INT16_MAX));
    return std::make_shared<AudioClip>(std::move(samples), 2, score.rate);
}

} // namespace Engine
