#include "Zorvik/Scripts/Views/DailyTaskView/FlyEffectTools.h"
#include "engine/motion/Tweens.h"
#include "kits/viewhelpers/MethodExtension.h"
#include <algorithm>

namespace Zorvik {

void FishCurrencyRewardReceiveAnim::PlayRewardReceive(Vec3 start, Vec3 end, std::function<void()> onReachedEnd) {
    Owner()->SetActive(true);
    fishIconImage->SetActive(true);
    rewardParticle->SetActive(false);
    GetTransform()->SetPosition(start);
    Tweens::Move(this, end, FishMoveDuration).SetEase(FishMoveEase).OnComplete([this, onReachedEnd] {
        fishIconImage->SetActive(false);
        rewardParticle->SetActive(true);
        onReachedEnd();
        Tweens::After(this, 0.7, [this] { Owner()->SetActive(false); }).SetClock(Clock::Real);
    });
}

void FlyEffectTools::PlayFishFlyAnimation(Ref<Transform> start, int64_t balance) {
    _count = balance;
    auto idle = std::ranges::find_if(_flyEffectList, [](auto& fish) { return !fish->IsAnimating(); });
    auto fish =
        idle != _flyEffectList.end() ? *idle : _flyEffectList.emplace_back(MethodExtension::CopyTargetComponent(Fish));
    fish->PlayRewardReceive(start->Position(), ResBoxItemPanel->DriedFishRes->IconImage->GetTransform()->Position(),
                            [this] { ResBoxItemPanel->SetDriedFishRes(_count, true); });
}

} // namespace Zorvik
