#pragma once
#include "Zorvik/Scripts/Views/SelectGameModeView/Animation/PageMove.h"
#include "engine/scene/Component.h"

namespace Zorvik {

// Takes the team's room from waiting, where it starts, to searching and back. A play stops the one before.
class TeamPageMatchAnim : public Component {
public:
    std::vector<Ref<Transform>> idleStateList, matchingStateList;
    FIELDS(idleStateList, matchingStateList, _fadeEase, _bossMoveEase)

    // While the two stand as on the level page.
    void Init(Ref<Transform> bossName, Ref<Transform> bossAnchorPoint) { _label = {bossName, bossAnchorPoint}; }
    void PlayToMatching(Ref<Transform> boss, BossPose pose, bool playAnimation) {
        Play(true, boss, pose, playAnimation);
    }
    void PlayBackToIdle(Ref<Transform> boss, BossPose pose, bool playAnimation) {
        Play(false, boss, pose, playAnimation);
    }
    // Leaves the boss where it is.
    void ResetToIdleState() { Play(false, nullptr, {}, false); }

private:
    void Awake() override { ResetToIdleState(); }
    void Play(bool isMatching, Ref<Transform> boss, BossPose pose, bool playAnimation);

    Ease _fadeEase = Ease::OutQuad, _bossMoveEase = Ease::OutCubic;
    BossLabel _label;
    Sequence _currentSequence;
};

} // namespace Zorvik
