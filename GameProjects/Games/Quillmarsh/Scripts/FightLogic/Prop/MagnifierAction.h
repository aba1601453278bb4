#pragma once
#include "Quillmarsh/Scripts/FightLogic/Prop/PropActionBase.h"

namespace Quillmarsh {

// Searches the board, and comes down on the tile of the line's first word.
class MagnifierAction : public PropActionBase {
public:
    // Called when it has reached the tile.
    std::function<void()> OnMagnifierTargetAction;

private:
    void OnRun(Vec3 start, const std::vector<Vec3>& positions) override;
    void PlayIconToTargetAnimation(Ref<FlyIconItem> icon, Vec3 target);
    static Tween PlayLocalRotationAnimation(Ref<Transform> icon, double seconds);
};

} // namespace Quillmarsh
