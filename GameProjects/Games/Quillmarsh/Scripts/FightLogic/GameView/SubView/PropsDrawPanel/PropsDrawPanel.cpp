/*
 * Moves the shared effects onto a prop's icon and back, and slides two clouds in and out. The
 * cloud slides are owned by this component, so a new slide or a reset kills the last one before it
 * places or hides the clouds.
 */
#include "Quillmarsh/Scripts/FightLogic/GameView/SubView/PropsDrawPanel/PropsDrawPanel.h"
#include "engine/motion/Tweens.h"

namespace Quillmarsh {

void PropsDrawPanel::ResetView() {
    ShowGramophoneEffect(nullptr);
    ShowBroomEffect(nullptr);
    FrozenTargetEffect->Owner()->SetActive(false);
    Tweens::Kill(this);
    ShowClouds(false);
}

void PropsDrawPanel::Carry(Ref<SceneObject> effect, Ref<Transform> icon) {
    // It goes with the icon when the screen is destroyed.
    if (!effect) return;
    // Without an icon the effect returns under this panel, so it does not perish with the icon it
    // rode on.
    effect->SetParent(icon ? icon->Owner() : Owner());
    effect->SetActive(bool(icon));
}

Tween PropsDrawPanel::PlayCloudTween(bool isForward) {
    constexpr float Away = 975, LeftClosed = -195, RightClosed = 255;
    auto drift = [](Ref<Transform> cloud, float x) { return Tweens::SlideX(cloud, x, 0.5).SetEase(Ease::OutCubic); };
    Tweens::Kill(this);
    auto clouds = Sequence::Create(this);
    if (!isForward)
        return clouds.Append(drift(LeftCloud, -Away)).Join(drift(RightCloud, Away)).OnComplete([this] {
            ShowClouds(false);
        });
    // Closing starts from fully out, 975 to either side, even when it interrupts a parting;
    // parting starts from wherever the clouds are.
    LeftCloud->SetAnchoredPosition({-Away, 0});
    RightCloud->SetAnchoredPosition({Away, 0});
    ShowClouds(true);
    return clouds.Append(drift(LeftCloud, LeftClosed)).Join(drift(RightCloud, RightClosed)).AppendInterval(0.4);
}

void PropsDrawPanel::ShowClouds(bool isShown) {
    for (auto& cloud : {LeftCloud, RightCloud}) cloud->Owner()->SetActive(isShown);
}

} // namespace Quillmarsh
