#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/motion/Sequence.h"
#include "engine/ui/graphics/CanvasGroup.h"

namespace Zorvik {

// How a pop-up comes and goes, in real time; the layout part ZorvPopup has one. The last call wins.
class PopupAnim : public Component {
public:
    static constexpr double ShowScaleDuration = 0.35, HideDuration = 0.32;

    // Without a body it moves its own object. The overlay may be absent.
    Ref<CanvasGroup> canvasGroup, overlayMask;
    Ease ShowFadeEase = Ease::OutQuad, ShowScaleEase = Ease::OutBack, AnticipationEase = Ease::OutQuad,
         HideScaleEase = Ease::InBack, HideFadeEase = Ease::InQuad;
    FIELDS(canvasGroup, overlayMask, ShowFadeEase, ShowScaleEase, AnticipationEase, HideScaleEase, HideFadeEase)

    // Call it when the view has loaded.
    void Init() { ResetToHidden(); }
    void ResetToHidden();
    // The overlay reacts once it has ended.
    void PlayShow(std::function<void()> onComplete = {});
    // Answers HideDuration. The overlay goes on taking touches until the next reset.
    double PlayHide(std::function<void()> onComplete = {});
    // PlayHide, and resumes HideDuration real seconds later: all that an AsyncHideView has to do.
    Task<> Hide(CancellationToken token);
    // The body's alpha and touches, at once.
    void SetBodyShown(bool isShown);

private:
    Ref<CanvasGroup> Body() const { return canvasGroup ? canvasGroup : GetOrAdd<CanvasGroup>(); }
    void SetTakesInput(bool takes);
    Sequence Restart();

    Sequence _currentSequence;
};

} // namespace Zorvik
