#pragma once
#include "engine/media/AudioClip.h"
#include "standins/StandInsModule.h"

namespace StandIns {

// The synthesiser's mix as a recording: as loud as all others, short of clipping, and faded into silence at exactly
// that length. On any thread.
Held<AudioClip> Mastered(const AudioClip& mix, int lengthMs);

} // namespace StandIns
