#include "Quillmarsh/Scripts/FightLogic/Prop/MagnifierAction.h"
#include "Quillmarsh/Scripts/FightLogic/GameView/SubView/PropsDrawPanel/PropsDrawPanel.h"
#include "Quillmarsh/Scripts/GameContext/Service/AudioService/AudioCommands.h"
#include "engine/motion/Tweens.h"
#include <cmath>
#include <numbers>

namespace Quillmarsh {

void MagnifierAction::OnRun(Vec3 start, const std::vector<Vec3>& positions) {
    if (positions.empty()) return Finish(ItemTypeEnum::Magnifier);
    Vec3 center = EffectLayer()->GetTransform()->ToWorld({20, -60, 0});
    FlyIcon(ItemTypeEnum::Magnifier, start, center, {},
            [this, target = positions.front()](auto icon) { PlayIconToTargetAnimation(icon, target); });
    PlaySound(ESoundName::ItemMagnifier_5);
}

void MagnifierAction::PlayIconToTargetAnimation(Ref<FlyIconItem> icon, Vec3 target) {
    AddToFlight(Sequence::Create(icon)
                    .Insert(0, PlayLocalRotationAnimation(icon->GetTransform(), 1))
                    .Insert(1.05, Tweens::Move(icon, target, 0.5))
                    .Insert(1.5, Tweens::Fade(icon->CanvasGroup, 0, 0.2))
                    .InsertCallback(1.55, OnMagnifierTargetAction)
                    .OnComplete([this] {
                        PutIconAway();
                        Finish(ItemTypeEnum::Magnifier);
                    }));
}

// Once clockwise round a point to its right.
Tween MagnifierAction::PlayLocalRotationAnimation(Ref<Transform> icon, double seconds) {
    constexpr float Radius = 80, Half = std::numbers::pi_v<float>;
    auto place = [icon, center = icon->LocalPosition() + Vec3{Radius, 0, 0}](float angle) {
        icon->SetLocalPosition(center + Vec3{std::cos(angle), std::sin(angle), 0} * Radius);
    };
    return Tweens::Value(icon, Half, -Half, seconds, place).SetEase(Ease::Linear);
}

} // namespace Quillmarsh
