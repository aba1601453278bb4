#pragma once
#include "engine/assets/packing/Score.h"
#include "engine/media/AudioClip.h"

namespace Engine {

// In stereo, and the same on every run. On any thread. Raises an Error for a score in which nothing sounds.
Held<AudioClip> Synthesise(const Score& score);

} // namespace Engine
