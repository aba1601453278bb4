#pragma once
#include "Tovrin/Scripts/Tools/Components/Interactive/SongQuizComClickAnim.h"

namespace Tovrin {

// Only a flag: the sound of a tap is GlobalClickView's.
class SongQuizComClickAudio : public Component {
public:
    bool IsEnableAudio = true;
};

// Makes a key of the graphic on its object. A release inside its unpressed rectangle is a click, so that shrinking
// never makes a tap near the edge miss.
class SongQuizCombinePointerHandler : public Component {
public:
    // A click that nobody listens to is logged as an error.
    Event<> OnPointerClickEvent;

    // A key that is not interactable still moves. Without the animation there are no clicks either.
    void SetInteractable(bool isInteractable, bool isEnableAnim = true, bool isEnableAudio = true);
    Ref<SongQuizComClickAnim> ComAnim() const { return GetOrAdd<SongQuizComClickAnim>(); }
    Ref<SongQuizComClickAudio> ComAudio() const { return GetOrAdd<SongQuizComClickAudio>(); }

    FIELDS(_isInteractable)

private:
    void Awake() override;
    void OnPress();
    void OnRelease(const PointerEvent& event);
    bool UnpressedContains(Vec2 screenPoint) const;

    bool _isInteractable = true;
    Vec3 _originScale;
    Vec2 _originSize;
};

} // namespace Tovrin
