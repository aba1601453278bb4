#pragma once
#include "Quillmarsh/Scripts/FightLogic/GameView/Panels/GuideMaskPanel/ItemGuideMasks.h"
#include "Quillmarsh/Scripts/FightLogic/GameView/Panels/GuideMaskPanel/LevelGuideMasks.h"

namespace Quillmarsh {

// The masks of the level's tutorials, which LyricsView runs.
class GuideMaskPanel : public Component {
public:
    Ref<SceneObject> LevelGuideGroup, ItemGuideGroup;
    Ref<Quillmarsh::SelectFirstSentenceMask> SelectFirstSentenceMask;
    Ref<Quillmarsh::SelectSecondSentenceMask> SelectSecondSentenceMask;
    // Takes all touches but the board's while a prop shows what it does.
    Ref<SceneObject> ItemGuideControlMask;
    Ref<Quillmarsh::ItemClickEffectMask> ItemClickEffectMask;
    Ref<Quillmarsh::MarkPenPropMask> MarkPenPropMask, MagnifierPropMask;
    Ref<Quillmarsh::BroomPropMask> BroomPropMask;
    FIELDS(LevelGuideGroup, ItemGuideGroup, SelectFirstSentenceMask, SelectSecondSentenceMask, ItemGuideControlMask,
           ItemClickEffectMask, MarkPenPropMask, MagnifierPropMask, BroomPropMask)

    // Hides the panel, and all in it.
    void ResetView();
};

} // namespace Quillmarsh
