/*
 * Runs the freeze effect as one sequence owned by this component: the trail flies to the centre
 * while both edge layers fade in, then one fades out and the callback runs. Playing again,
 * stopping or disabling kills what is running.
 */
#include "Quillmarsh/Scripts/FightLogic/GameView/SubView/PropsDrawPanel/FrozenEffectUI.h"
#include "Quillmarsh/Scripts/GameContext/Service/AudioService/AudioCommands.h"
#include "engine/motion/Tweens.h"

namespace Quillmarsh {

void FrozenEffectUI::PlayFrozenPropAnimation(Vec3 start, std::function<void()> onComplete) {
    Tweens::Kill(this);
    Owner()->SetActive(true);
    Xuehua_tuowei->GetTransform()->SetPosition(start);
    for (auto& snow : {Xuehua_tuowei, Xuehua_baozha}) snow->Simulate(0);
    PlaySound(ESoundName::ItemFrozen_6);
    Sequence::Create(this)
        .Append(Tweens::Move(Xuehua_tuowei, CenterTargetTransform->Position(), 0.4))
        .Join(Tweens::Fade(BaozhaEdgeEffect, 1, 0.4).From(0.f))
        .Join(Tweens::Fade(TuoweiEdgeEffect, 1, 0.4).From(0.f))
        .Append(Tweens::Fade(TuoweiEdgeEffect, 0, 0.2).SetEase(Ease::Linear))
        .OnComplete(std::move(onComplete));
}

void FrozenEffectUI::StopFrozenPropAnimation() {
    Tweens::Kill(this);
    // These fades carry the id that Tweens::Kill(this) looks for; without it they would go on
    // dimming the edges of a new play.
    for (auto& edge : {BaozhaEdgeEffect, TuoweiEdgeEffect}) Tweens::Fade(edge, 0, 0.5).SetId(this);
}

void FrozenEffectUI::OnDisable() { Tweens::Kill(this); }

} // namespace Quillmarsh
