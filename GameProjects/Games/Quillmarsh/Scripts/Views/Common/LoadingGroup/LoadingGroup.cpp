/*
 * Fades the loading sign in each time it is enabled, and hides its parts when it is disabled.
 */
#include "Quillmarsh/Scripts/Views/Common/LoadingGroup/LoadingGroup.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/graphics/CanvasGroup.h"

namespace Quillmarsh {

void LoadingGroup::OnEnable() {
    constexpr double Delay = 0.3, FadeSeconds = 0.2;
    SetAllActive(true);
    auto look = GetOrAdd<CanvasGroup>();
    look->SetAlpha(0);
    // A wait under 0.3 seconds shows nothing; the target lets OnDisable kill the fade.
    Tweens::Fade(look, 1, FadeSeconds).SetDelay(Delay).SetTarget(this);
}

void LoadingGroup::OnDisable() {
    Tweens::Kill(this);
    SetAllActive(false);
}

} // namespace Quillmarsh
