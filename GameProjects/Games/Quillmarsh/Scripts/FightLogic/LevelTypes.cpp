#include "GameProjects/Games/Quillmarsh/Scripts/FightLogic/GameView/LyricsMediator.h"
#include "GameProjects/Games/Quillmarsh/Scripts/FightLogic/LyricsFightController.h"
#include "GameProjects/Games/Quillmarsh/Scripts/FightLogic/LyricsFightManager.h"
#include "GameProjects/Games/Quillmarsh/Scripts/QuillmarshTypes.h"
#include "framework/view/ViewInfoAttribute.h"

namespace Quillmarsh {

TypeList LevelTypes() {
    return {
        Declare<LyricsFightController>(),
        Declare<LyricsFightManager>(),
        Declare<WordItemAnimation>(),
        Declare<WordItem>(),
        Declare<WordPointBox>(),
        Declare<WordGridStagePanel>(),
        Declare<ProblemLyricItem>(),
        Declare<LyricsProblemPanel>(),
        Declare<CountDownUI>(),
        Declare<TopPanel>(),
        Declare<SingingSnail>(),
        Declare<SelectFirstSentenceMask>(),
        Declare<SelectSecondSentenceMask>(),
        Declare<ItemClickEffectMask>(),
        Declare<MarkPenPropMask>(),
        Declare<BroomPropMask>(),
        Declare<GuideMaskPanel>(),
        Declare<LyricsView>(),
        Declare<LyricsMediator>(ViewInfoAttribute{"LyricsView", &TypeOf<LyricsView>()}),
    };
}

} // namespace Quillmarsh
