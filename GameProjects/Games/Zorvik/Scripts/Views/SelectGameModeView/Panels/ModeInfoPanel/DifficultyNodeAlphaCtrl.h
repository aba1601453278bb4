#pragma once
#include "engine/motion/Tweens.h"
#include "engine/ui/graphics/CanvasGroup.h"

namespace Zorvik {

// Fades the line that names the difficulty. Each call ends the fade before it.
class DifficultyNodeAlphaCtrl : public Component {
public:
    void PlayShow(double seconds) { Tweens::Fade(StoppedGroup(), 1, seconds).SetEase(Ease::OutQuad); }
    void PlayHide(double seconds) { Tweens::Fade(StoppedGroup(), 0, seconds).SetEase(Ease::OutQuad); }
    void SetAlpha(float alpha) { StoppedGroup()->SetAlpha(alpha); }

private:
    Ref<CanvasGroup> StoppedGroup() {
        auto group = GetOrAdd<CanvasGroup>();
        Tweens::Kill(group);
        return group;
    }
};

} // namespace Zorvik
