#pragma once
#include "Tovrin/Scripts/TovrinModule.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/text/Text.h"

namespace Tovrin {

// The top tier's one star, with the count beside it. Both rest unmoved in their parents.
class KingStar : public Component {
public:
    Ref<Image> FullImage;
    Ref<CanvasGroup> TextContainer;
    Ref<Text> CountText;
    FIELDS(FullImage, TextContainer, CountText, _scaleEase, _shakeEase, _rotateEase, _fadeEase, _scaleBackDuration,
           _shakeDuration, _rotateDuration)

    void SetStarCount(int count);
    // Takes the place of a change that still runs. The token stops it where it stands.
    Task<> IncrementStarCount(int count, CancellationToken token);
    // Ends a change that runs, and puts star and number back to rest.
    void StopAnimation();
    void ResetElementsState();

private:
    Sequence Increase(int count);
    Sequence Decrease(int count);
    void ResetPositions();

    Ease _scaleEase = Ease::OutBack, _shakeEase = Ease::OutQuad, _rotateEase = Ease::OutQuad, _fadeEase = Ease::OutQuad;
    float _scaleBackDuration = 0.4, _shakeDuration = 0.025, _rotateDuration = 0.1;
    int _currentNumber = 0;
};

} // namespace Tovrin
