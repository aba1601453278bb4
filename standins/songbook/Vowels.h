#pragma once
#include "engine/assets/packing/Score.h"
#include "standins/songbook/Singer.h"

namespace StandIns {

// The vowel that a syllable is sung on, as one of "aeiou": 'o' for "Morn-", 'i' for "sky".
char VowelOf(const std::string& syllable);

// The singer's voice on that vowel at that pitch. No vowel is louder than another.
Instrument VoiceOn(const Singer& singer, char vowel, float pitch);

} // namespace StandIns
