/*
 * Lists the level's controller and manager together with the types of its screen, so that the
 * caller gets them as one TypeList. The pause and time-over pop-ups are not among them.
 */
#include "Quillmarsh/Scripts/FightLogic/GameView/LyricsMediator.h"
#include "Quillmarsh/Scripts/FightLogic/LyricsFightController.h"
#include "Quillmarsh/Scripts/FightLogic/LyricsFightManager.h"
#include "Quillmarsh/Scripts/QuillmarshTypes.h"

namespace Quillmarsh {

TypeList LevelTypes() {
    return {
        Types<LyricsFightController, LyricsFightManager, WordItemAnimation, WordItem, WordPointBox, WordGridStagePanel,
              ProblemLyricItem, LyricsProblemPanel, CountDownUI, TopPanel, SingingSnail, SelectFirstSentenceMask,
              SelectSecondSentenceMask, ItemClickEffectMask, MarkPenPropMask, BroomPropMask, GuideMaskPanel, LyricsView,
              LyricsMediator>(),
    };
}

} // namespace Quillmarsh
