#pragma once
#include "Quillmarsh/Scripts/QuillmarshModule.h"
#include "engine/ui/controls/Control.h"

namespace Quillmarsh {

// The game's key. Its click counts wherever the key lay before the press made it shrink.
class LyricsPointerHandler : public Control {
public:
    Event<> OnPointerClickEvent;

    // A key that is not interactable looks off, but moves and sounds unless that is switched off as well.
    void SetInteractable(bool isInteractable, bool isEnableAnim = true, bool isEnableAudio = true);

private:
    void Awake() override;
    void OnPointerDown(const PointerEvent& event) override;
    void OnPressLost(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent& event) override;
    bool ContainsAtScale(Vec2 screenPoint, Vec3 scale) const;

    // From a press until its release, unless a scroll view takes the finger over.
    std::optional<Vec3> _originScale;
};

} // namespace Quillmarsh
