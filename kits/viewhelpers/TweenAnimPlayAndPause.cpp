/*
 * Plays the animation on each enable, pauses it on each disable and kills it with the component;
 * without an animation these steps do nothing, and Awake has logged a warning.
 */
#include "kits/viewhelpers/TweenAnimPlayAndPause.h"
#include "foundation/Log.h"

namespace Orbel::Kit::OstrelSupport {

void TweenAnimPlayAndPause::Awake() {
    if (!_animation) _animation = Get<TweenAnimation>();
    if (!_animation) Log::Warning(this, "TweenAnimation is null!");
}

void TweenAnimPlayAndPause::OnEnable() {
    if (_animation) _animation->Play();
}

void TweenAnimPlayAndPause::OnDisable() {
    if (_animation) _animation->Pause();
}

void TweenAnimPlayAndPause::OnDestroy() {
    if (_animation) _animation->Kill();
}

} // namespace Orbel::Kit::OstrelSupport
