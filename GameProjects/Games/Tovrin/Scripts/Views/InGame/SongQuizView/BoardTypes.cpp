#include "GameProjects/Games/Tovrin/Scripts/TovrinTypes.h"
#include "GameProjects/Games/Tovrin/Scripts/Views/InGame/SongQuizView/DebugLabels.h"
#include "GameProjects/Games/Tovrin/Scripts/Views/InGame/SongQuizView/ForceWidthMatch.h"
#include "GameProjects/Games/Tovrin/Scripts/Views/InGame/SongQuizView/Panels/ScoreboardPanel/SubScoreUI.h"
#include "GameProjects/Games/Tovrin/Scripts/Views/InGame/SongQuizView/Panels/StagePanel/SkillTipPopup.h"
#include "GameProjects/Games/Tovrin/Scripts/Views/InGame/SongQuizView/SongQuizMediator.h"
#include "framework/view/ViewInfoAttribute.h"

namespace Tovrin {

TypeList BoardTypes() {
    return {
        Declare<SongQuizView>(),
        Declare<SongQuizMediator>(ViewInfoAttribute{"SongQuizView", &TypeOf<SongQuizView>()}),
        Declare<ForceWidthMatch>(),
        Declare<ReplayTestModelText>(),
        Declare<BottomPanel>(),
        Declare<OtherPanel>(),

        Declare<TopPanel>(),
        Declare<PlayerInfoUI>(),
        Declare<VirtualInfoPanel>(),
        Declare<TimeCountDownUI>(),

        Declare<StagePanel>(),
        Declare<StagePlayerUI>(),
        Declare<ComboEffectUI>(),
        Declare<SkillTipPopup>(),

        Declare<AnswerPanel>(),
        Declare<RoundsUI>(),
        Declare<RaiseQuestionUI>(),
        Declare<ChooseAnswerGroup>(),
        Declare<AnswerItem>(),

        Declare<EmojiAtlasPanel>(),
        Declare<EmojiContent>(),
        Declare<EmojiIconItem>(),
        Declare<GridLayoutScaler>(),

        Declare<ScoreboardPanel>(),
        Declare<MiniScoreboard>(),
        Declare<DanmakuQueueAnim>(),
        Declare<ScoreItem>(),
        Declare<QuestionDetailsUI>(),
        Declare<SkillDetailsUI>(),
        Declare<TotalScoreUI>(),
        Declare<SubScoreUI>(),
        Declare<SubItem>(),
    };
}

} // namespace Tovrin
