#pragma once
#include "Zorvik/Scripts/Skeleton/BossControl.h"
#include "engine/render/Material.h"
#include "engine/scene/Component.h"
#include "engine/ui/graphics/ParticleSystem.h"

namespace Zorvik {

struct BossConfigData;
class BossBubbleUI;

// The boss on the stage, in the look of one of its four stages. Without a figure, what would move it warns instead.
class FightBossUI : public Component {
public:
    // Winning and failing are the boss's own.
    enum class EBossBubbleType { Entrance, Attack, Evolution, Win, Fail };

    Ref<SceneObject> SkeletonParent;
    FIELDS(SkeletonParent, _bossBubble, _oldEvolutionMat, _newEvolutionMat, _evolutionEffect)

    // The fight's boss as it is now, without a morph.
    void RefreshView();
    // The stage is brought into 1..4; the one that is shown changes nothing. An unknown boss is logged.
    void SetData(const std::string& bossId, int stage, bool isPlayAnimate);
    void Clear();

    void SetDefaultAnimation(EBossAnimationType type);
    // With its sound.
    void PlayAnimation(EBossAnimationType type, bool isLoop);
    float GetAnimationDuration(EBossAnimationType type);
    void SetAnimationCompleteEvent(std::function<void(EBossAnimationType)> handler) {
        _animationCompleteEvent = std::move(handler);
    }
    void PlayAttackEffect(const std::vector<Ref<Transform>>& targets, float duration);
    void SetAlpha(float alpha);
    // An empty handle without a figure.
    Tween DoFade(float targetAlpha, double duration, Ease ease);
    // One of its lines for the occasion; ends as BossBubbleUI::Show does.
    Task<> ShowBossBubble(EBossBubbleType type, CancellationToken token);

private:
    bool HasFigure() const;
    bool LoadRow(const std::string& bossId);
    Ref<BossControl> LoadFigure(int stage);
    void Morph(Ref<BossControl> from, Ref<BossControl> to);
    const std::vector<std::string>& LinesFor(EBossBubbleType type) const;

    Ref<BossBubbleUI> _bossBubble;
    Held<Material> _oldEvolutionMat, _newEvolutionMat;
    Ref<ParticleSystem> _evolutionEffect;

    const BossConfigData* _data = nullptr;
    int _stage = 0;
    Ref<BossControl> _nowBoss;
    Slot<EBossAnimationType> _animationCompleteEvent;
    Tween _morph;
};

} // namespace Zorvik
