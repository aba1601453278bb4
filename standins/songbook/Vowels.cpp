#include "standins/songbook/Vowels.h"
#include "engine/core/Strings.h"
#include <array>
#include <cmath>

namespace StandIns {
namespace {

constexpr float HighestOvertone = 5000;

struct Resonance {
    float level, width;
};
constexpr Resonance Resonances[] = {{1, 110}, {0.6, 140}, {0.35, 220}};

// Where a low throat has its resonances, in hertz.
std::array<float, 3> HertzOf(char vowel) {
    switch (vowel) {
    case 'a': return {750, 1250, 2600};
    case 'e': return {530, 1850, 2500};
    case 'i': return {330, 2200, 2900};
    case 'o': return {480, 880, 2500};
    default: return {350, 800, 2400};
    }
}

// The higher a voice, the smaller its throat, and the higher that sounds: 0.95 for the lowest singer, 1.2 for the
// highest.
float ThroatOf(const Singer& singer) { return 0.95f + (singer.middle - 54) / 64.f; }

// How much of an overtone the throat lets through.
float Passed(float hertz, char vowel, float throat) {
    float passed = 0;
    auto places = HertzOf(vowel);
    for (size_t i = 0; i < places.size(); ++i)
        passed += Resonances[i].level / std::hypot(1.f, (hertz - places[i] * throat) / Resonances[i].width);
    return passed;
}

} // namespace

char VowelOf(const std::string& syllable) {
    auto letters = ToLower(syllable);
    auto vowel = letters.find_first_of("aeiou");
    return vowel == letters.npos ? 'i' : letters[vowel];
}

Instrument VoiceOn(const Singer& singer, char vowel, float pitch) {
    auto voice = ReadInstrument(singer.voice);
    voice.partials.clear();
    float hertz = 440 * std::exp2((pitch - 69) / 12), sum = 0, power = 0;
    for (int overtone = 1; overtone * hertz < HighestOvertone; ++overtone) {
        float gain = Passed(overtone * hertz, vowel, ThroatOf(singer)) / std::pow(float(overtone), 0.75f);
        voice.partials.push_back({float(overtone), gain});
        sum += gain;
        power += gain * gain;
    }
    // The synthesiser brings the sum of all gains to 1, which leaves less power to a sound of many overtones.
    voice.volume *= sum / std::sqrt(power);
    return voice;
}

} // namespace StandIns
