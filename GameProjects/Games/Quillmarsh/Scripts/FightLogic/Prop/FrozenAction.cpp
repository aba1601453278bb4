#include "Quillmarsh/Scripts/FightLogic/Prop/FrozenAction.h"
#include "Quillmarsh/Scripts/FightLogic/GameView/SubView/PropsDrawPanel/PropsDrawPanel.h"

namespace Quillmarsh {

void FrozenAction::OnRun(Vec3 start, const std::vector<Vec3>&) {
    // Stop drops nothing here, so each use takes its callbacks along: one that is cut off leaves none to the next.
    stopAct.clear();
    EffectLayer()->FrozenTargetEffect->PlayFrozenPropAnimation(start, [callbacks = std::exchange(finishAct, {})] {
        for (auto& callback : callbacks) callback(ItemTypeEnum::Frozen);
    });
}

void FrozenAction::Hide() { EffectLayer()->FrozenTargetEffect->StopFrozenPropAnimation(); }

} // namespace Quillmarsh
