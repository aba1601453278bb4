#pragma once
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Panels/AnswerPanel/AnswerPanel.h"
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Panels/BottomPanel.h"
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Panels/EmojiAtlasPanel/EmojiAtlasPanel.h"
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Panels/OtherPanel.h"
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Panels/ScoreboardPanel/ScoreboardPanel.h"
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Panels/StagePanel/StagePanel.h"
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Panels/TopPanel/TopPanel.h"
#include "framework/view/BaseView.h"

namespace Tovrin {

class SubjectSettlementSyncAnimation;

// The board's panels, and all that a round shows in time.
//
// A task ends when the next thing may begin, which can be before its tweens have. It ends as cancelled with the token,
// and at once where a replay leaves it out. The tweens run on until the next round begins.
class SongQuizView : public BaseView {
public:
    Ref<CanvasGroup> Content;
    Ref<Tovrin::TopPanel> TopPanel;
    Ref<Tovrin::StagePanel> StagePanel;
    Ref<Tovrin::AnswerPanel> AnswerPanel;
    Ref<Tovrin::ScoreboardPanel> ScoreboardPanel;
    Ref<Tovrin::BottomPanel> BottomPanel;
    Ref<Tovrin::OtherPanel> OtherPanel;
    Ref<Tovrin::EmojiAtlasPanel> EmojiAtlasPanel;
    FIELDS(Content, TopPanel, StagePanel, AnswerPanel, ScoreboardPanel, BottomPanel, OtherPanel, EmojiAtlasPanel)

    // A round is being replayed: the animations jump to their ends.
    static bool IsSnapshotRecovery();
    // That round has reached its reveal: results, combos and score lines are left out.
    static bool IsAnnounceAnswerStart();

    // Clears away what the last round has left.
    void ResetView();

    // A round's opening, in SongQuizViewOpening.cpp.

    Task<> PlayEnterStartAnimation(CancellationToken token);
    void PlayDealerChangeAnimation();
    Task<> PlayReportRoundsAnimation(CancellationToken token);
    // The banner makes way for the question and the backs of the cards.
    Task<> PlayTransitionQuestionAnimation(CancellationToken token);
    // The cards turn over.
    Task<> PlayAnswerItemAnimation(CancellationToken token);
    void PlayAnswerItemToGrayAnimation() { AnswerPanel->ChooseAnswerGroup->SetGrayAnswerItems(); }

    // Its scores, in SongQuizViewScores.cpp.

    Task<> PlayAnswerResultAnimation(CancellationToken token);
    Task<> PlayComboEffectAnimation(EnumTeamCamp teamCamp, CancellationToken token);
    // A large copy of a sprite crosses in for an attack or a skill. Gives its seconds; 0 for any other type.
    float PlayPlayerBigElfShowTimeAnim(EnumTeamCamp teamCamp, EElfAnimationType animationType);
    // The user's lines, and the rival's. Both wait for the other's score, which may add lines to theirs.
    Task<> PlayScoreboardAnimation(CancellationToken token);
    Task<> PlayStagePlayerScoreboard(Ref<StagePlayerUI> stagePlayerUi, CancellationToken token);

    // Its end, in SongQuizViewReveal.cpp.

    // The round's points fly up, and both totals count on.
    Task<> PlayScoreboardFadeOutAnimation(CancellationToken token);
    // Only the right card stays.
    Task<> PlayAnswerRevealAnimation(CancellationToken token);

private:
    void FinishEntrance();
    void PlayRoundBanner();
    void PlayBasicScoreBanner();

    void OpenScoreboard();
    Task<> AddDisplayScoreItem(Held<SubjectSettlementSyncAnimation> column, std::vector<Ref<ScoreItem>> rows,
                               CancellationToken token);
    Task<> AddDisplayMiniScoreItem(Ref<DanmakuQueueAnim> queue, std::vector<Ref<ScoreItem>> rows,
                                   CancellationToken token);
    // Gives the seconds that the sprites need.
    float PlaySkillOfRow(const ScoreItem& row, EnumTeamCamp owner);
    Task<> ShowWaitTargetFinishText(CancellationToken token);

    Sequence FadeOutScoreboard();
    Task<> PlaySelfTotalScoreFlyAnimation(CancellationToken token);
    void PlaySelfScoreRollAnimation(Ref<PlayerInfoUI> playerInfo);
};

} // namespace Tovrin
