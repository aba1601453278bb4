/*
 * Sounds at the press itself, before it is known whether a click comes of it.
 */
#include "Quillmarsh/Scripts/Views/Tools/LyricsComClickAudio.h"
#include "Quillmarsh/Scripts/GameContext/Service/AudioService/AudioCommands.h"

namespace Quillmarsh {

void LyricsComClickAudio::OnPointerDown(const PointerEvent&) {
    if (IsEnableAudio) PlaySound(ESoundName::Click);
}

} // namespace Quillmarsh
