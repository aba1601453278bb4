#pragma once
#include "Quillmarsh/Scripts/FightLogic/Prop/PropActionBase.h"

namespace Quillmarsh {

class WordItem;

// Searches the board, and comes down on the tile of the line's first word.
class MagnifierAction : public PropActionBase {
public:
    bool IsAtWork() const override;
    Task<> Explain(CancellationToken token) override;

private:
    static Ref<WordItem> FirstTile();
    void OnRun(Vec3 start, const std::vector<Vec3>& positions) override;
    void PlayIconToTargetAnimation(Ref<FlyIconItem> icon, Vec3 target);
    // The magnifier has reached the tile.
    void OnMagnifierTargetAction();
    static Tween PlayLocalRotationAnimation(Ref<Transform> icon, double seconds);
};

} // namespace Quillmarsh
