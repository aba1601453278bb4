#pragma once
#include "Quillmarsh/Scripts/QuillmarshModule.h"
#include "engine/ui/graphics/CanvasGroup.h"

namespace Quillmarsh {

// A finger that drags along the first line.
class SelectFirstSentenceMask : public Component {
public:
    Ref<CanvasGroup> FingerAnimGroup;
    // Where the finger sets out, and where it lifts.
    float FingerFrom = 0, FingerTo = 0;
    FIELDS(FingerAnimGroup, FingerFrom, FingerTo)

    // Until the mask is hidden.
    void PlayFingerLoopAnim();

private:
    void OnDisable() override;
};

// Leaves only the second line's tiles to the finger.
class SelectSecondSentenceMask : public Component {
public:
    Ref<CanvasGroup> HoloMask;
    Ref<SceneObject> TipTextFitterContent;
    FIELDS(HoloMask, TipTextFitterContent)

    // Whether it dims the rest and says why. It takes the touches either way.
    void ShowHole(bool isShown);
};

} // namespace Quillmarsh
