#pragma once
#include "Zorvik/Scripts/Views/Common/Currency/ResBoxItem.h"
#include "engine/motion/Ease.h"

namespace Zorvik {

// One fish on its way to the balance. Its object is on for as long as it flies and sparkles.
class FishCurrencyRewardReceiveAnim : public Component {
public:
    static constexpr double FishMoveDuration = 0.45;

    Ease FishMoveEase = Ease::InOutCubic;
    Ref<SceneObject> fishIconImage, rewardParticle;
    FIELDS(FishMoveEase, fishIconImage, rewardParticle)

    bool IsAnimating() const { return Owner()->ActiveSelf(); }
    // From and to places in the world.
    void PlayRewardReceive(Vec3 start, Vec3 end, std::function<void()> onReachedEnd);
};

// Flies claimed fish to the balance, which rolls on when they land.
class FlyEffectTools : public Component {
public:
    Ref<Zorvik::ResBoxItemPanel> ResBoxItemPanel;
    // The template, switched off.
    Ref<FishCurrencyRewardReceiveAnim> Fish;
    FIELDS(ResBoxItemPanel, Fish)

    void PlayFishFlyAnimation(Ref<Transform> start, int64_t balance);

private:
    std::vector<Ref<FishCurrencyRewardReceiveAnim>> _flyEffectList;
    // The latest balance, whichever fish lands.
    int64_t _count = 0;
};

} // namespace Zorvik
