#pragma once
#include "Quillmarsh/Scripts/QuillmarshModule.h"
#include "engine/core/Enum.h"

namespace Quillmarsh {

namespace LyricsViewDefines {

// Init lasts while the song is laid out and the screen comes in. It is Playing or Paused by whether the player can
// play, and the clock runs only in Playing.
ENUM(GameState, Init, Playing, Paused, Over)
// Which part of a prop's key was tapped.
ENUM(EnumPropTriggerEventType, Use, Add)
// Ids of tweens.
ENUM(EnumAnimationName, FrozenEffect)

} // namespace LyricsViewDefines

} // namespace Quillmarsh
