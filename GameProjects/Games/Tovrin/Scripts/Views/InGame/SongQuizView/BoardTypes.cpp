/*
 * Gathers the types of the quiz screen into one TypeList: the view with its mediator, the panels,
 * the items inside them and small helpers such as the replay label. The list is built anew at each
 * call and nothing is kept. A type left out of it is simply not in the result.
 */
#include "Tovrin/Scripts/TovrinTypes.h"
#include "Tovrin/Scripts/Views/InGame/SongQuizView/DebugLabels.h"
#include "Tovrin/Scripts/Views/InGame/SongQuizView/ForceWidthMatch.h"
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Panels/ScoreboardPanel/SubScoreUI.h"
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Panels/StagePanel/SkillTipPopup.h"
#include "Tovrin/Scripts/Views/InGame/SongQuizView/SongQuizMediator.h"

namespace Tovrin {

TypeList BoardTypes() {
    return {
        Types<SongQuizView, SongQuizMediator, ForceWidthMatch, ReplayTestModelText, BottomPanel, OtherPanel, TopPanel,
              PlayerInfoUI, VirtualInfoPanel, TimeCountDownUI, StagePanel, StagePlayerUI, ComboEffectUI, SkillTipPopup,
              AnswerPanel, RoundsUI, RaiseQuestionUI, ChooseAnswerGroup, AnswerItem, EmojiAtlasPanel, EmojiContent,
              EmojiIconItem, GridLayoutScaler, ScoreboardPanel, MiniScoreboard, DanmakuQueueAnim, ScoreItem,
              QuestionDetailsUI, SkillDetailsUI, TotalScoreUI, SubScoreUI, SubItem>(),
    };
}

} // namespace Tovrin
