#pragma once
#include "Zorvik/Scripts/Views/SelectGameModeView/Animation/PageMove.h"
#include "engine/scene/Component.h"

namespace Zorvik {

// Takes the select screen from the levels, where it starts, to the team's room and back. A play stops the one before.
class RoomPageTransitionAnim : public Component {
public:
    static constexpr double FadeFastDuration = 0.28;

    // What fades out for the room, what fades in, and what rises into it one after another.
    std::vector<Ref<Transform>> directHideList, directShowList, moveUpAndShowList;
    // What fades out and takes no touches in the room.
    std::vector<Ref<Transform>> hideAndInactiveList;
    Ease FadeEase = Ease::OutQuad, MoveUpEase = Ease::OutCubic, BossMoveEase = Ease::OutCubic;
    FIELDS(directHideList, directShowList, moveUpAndShowList, hideAndInactiveList, FadeEase, MoveUpEase, BossMoveEase)

    // While the two stand as on the level page.
    void Init(Ref<Transform> bossName, Ref<Transform> bossAnchorPoint) { _label = {bossName, bossAnchorPoint}; }
    void PlayForward(Ref<Transform> boss, BossPose pose, bool playAnimation);
    void PlayReverse(const std::vector<Ref<Transform>>& bosses, BossPose pose, bool playAnimation);
    void ApplyPreRoomState() { PlayReverse({}, {}, false); }

private:
    static constexpr double MoveUpDuration = 0.42, MoveUpStagger = 0.1, BossMoveDuration = 0.45;
    static constexpr float MoveUpOffsetY = 180;

    void Awake() override;
    void FadePages(PageMove& move, bool isRoom);
    void Raise(PageMove& move, bool isRoom);

    std::vector<Vec2> _moveUpTargetPositions;
    BossLabel _label;
    Sequence _currentSequence;
};

} // namespace Zorvik
