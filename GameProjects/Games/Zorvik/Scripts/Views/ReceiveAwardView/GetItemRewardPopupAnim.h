#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/motion/Sequence.h"
#include "engine/ui/controls/ScrollView.h"
#include "engine/ui/graphics/CanvasGroup.h"

namespace Zorvik {

// The reward pop-up's show. The cards come one by one: up to three stay centred, and further ones push the earlier to
// the left, into a strip that scrolls.
class GetItemRewardPopupAnim : public Component {
public:
    static constexpr double MaskFadeDuration = 0.25, MaskTipFadeDuration = 0.25, ConfirmScaleDuration = 0.35,
                            ParticleScaleDuration = 0.4, RewardsStartDelay = 0.18, RewardItemInterval = 0.24,
                            RewardMoveDuration = 0.3, RewardScaleDuration = 0.3;
    static constexpr float ConfirmOvershoot = 1.4f, ParticleOvershoot = 1.2f, RewardItemSpacing = 200;

    Ref<CanvasGroup> maskRoot, maskTipRoot;
    Ref<SceneObject> confirmButton, rewardParticleRoot;
    Ref<ScrollView> rewardScrollRect;
    FIELDS(maskRoot, maskTipRoot, confirmButton, rewardParticleRoot, rewardScrollRect)

    // The cards are children of the strip's content.
    void PlayPopup(std::vector<Ref<Transform>> cards);
    // Stops, and hides everything.
    void ResetToInitialState();

private:
    static constexpr size_t CardsInView = 3;

    void ShowParts(bool show);
    void StartRewardSequence();
    // Answers the point of the content that is in the middle of the view.
    float UpdateContentSize();
    void ShowRewardStep(size_t step, float centre);

    std::vector<Ref<Transform>> _currentRewards;
};

} // namespace Zorvik
