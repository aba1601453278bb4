#pragma once
#include "Quillmarsh/Scripts/QuillmarshModule.h"
#include "engine/scene/Component.h"
#include "engine/ui/input/PointerHandler.h"

namespace Quillmarsh {

// Plays the game's click when its object is pressed.
class LyricsComClickAudio : public Component, public IPressHandler {
public:
    bool IsEnableAudio = true;
    FIELDS(IsEnableAudio)

private:
    void OnPointerDown(const PointerEvent&) override;
};

} // namespace Quillmarsh
