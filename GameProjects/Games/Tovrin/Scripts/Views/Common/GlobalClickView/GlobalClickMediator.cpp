/*
 * Looks for a new touch once a frame, plays the click sound and starts a burst at the touched
 * point. An effect is out of the idle list while it plays and returns a second later, so quick
 * taps do not share one.
 */
#include "Tovrin/Scripts/Views/Common/GlobalClickView/GlobalClickMediator.h"
#include "Tovrin/Scripts/GameContext/Audio/AudioCommands.h"
#include "engine/tasks/Wait.h"
#include "engine/ui/graphics/HitTest.h"
#include "kits/touch/InputHelper.h"

namespace Tovrin {

void GlobalClickView::Update() {
    auto touch = InputHelper::IsTouchDown() ? InputHelper::GetTouchPos() : std::nullopt;
    if (!touch) return;
    if (auto position = HitTest::ScreenToLocal(*GetTransform(), {touch->x, touch->y})) Forget(Burst(*position));
    PlaySound(EAudioName::Normal_Click);
}

Task<> GlobalClickView::Burst(Vec2 position) {
    if (_idleEffects.empty()) _idleEffects.push_back(Instantiate(ClickEffect, Owner()));
    auto effect = _idleEffects.back();
    _idleEffects.pop_back();

    Owner()->SetAsLastSibling();
    effect->GetTransform()->SetAnchoredPosition(position);
    effect->Owner()->SetActive(true);
    effect->Play();
    co_await Wait::Seconds(1, Token());

    // The effect may have been destroyed during the wait.
    if (!effect) co_return;
    effect->Owner()->SetActive(false);
    // With 20 already idle the surplus effect is destroyed, so a flurry of taps leaves no lasting
    // pile.
    if (_idleEffects.size() < MaxIdleEffects)
        _idleEffects.push_back(effect);
    else
        Destroy(effect->Owner());
}

} // namespace Tovrin
