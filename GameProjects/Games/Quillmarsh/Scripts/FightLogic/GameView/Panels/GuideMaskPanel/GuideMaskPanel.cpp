/*
 * Returns the tutorial masks to rest, switching everything off before destroying the borrowed prop
 * key.
 */
#include "Quillmarsh/Scripts/FightLogic/GameView/Panels/GuideMaskPanel/GuideMaskPanel.h"

namespace Quillmarsh {

void GuideMaskPanel::ResetView() {
    for (auto& object : {Owner(), LevelGuideGroup, ItemGuideGroup, SelectFirstSentenceMask->Owner(),
                         SelectSecondSentenceMask->Owner(), ItemGuideControlMask, ItemClickEffectMask->Owner(),
                         MarkPenPropMask->Owner(), MagnifierPropMask->Owner(), BroomPropMask->Owner()})
        object->SetActive(false);
    // Switching off ends only the mask's tweens and overlay; the copied key would stay.
    ItemClickEffectMask->ResetView();
}

} // namespace Quillmarsh
