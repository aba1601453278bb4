#pragma once
#include "Zorvik/Scripts/FightContext/Model/Data/IMEvents.h"
#include "Zorvik/Scripts/FightContext/Model/Data/IMMessages.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameChallengeView/ChallengeMediatorBase.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SongQuizCardView/SongQuizCardView.h"

namespace GameLauncher {
class CommonUserPortraitMediator;
}

namespace Zorvik {

class ChallengeProgressItem;
class OptionItem;
class PlayerData;

// The quiz card: one player answers a few questions about songs, and the other watches.
class SongQuizCardMediator : public MediatorOf<SongQuizCardView, ChallengeMediatorBase> {
public:
    static constexpr auto Tag = "猜歌卡答题";

    // Shows a question.
    void RefreshView(const IM_SongquizProgressInfo& info, CancellationToken token);
    // Shows a question between a fade out and a fade in, with which the task ends.
    Task<> ShowUpdateSubjectTween(IM_SongquizProgressInfo info, CancellationToken token);
    // If the frame announces an answer, marks it at its time.
    void RefreshAnnounceAnswer();
    // From the frame's update, if it has one.
    void RefreshChallengeProgress(CancellationToken token, bool isPlayTween);
    void RefreshChallengeProgress(int subjectTotal, int correctSubjectNum, CancellationToken token, bool isPlayTween);

    static std::string GetCategoryTypeLanguage(IM_SubjectCategoryType categoryType);

private:
    void OnLoaded() override;
    void OnDisable() override;

    // Empty, and logged, for a stranger.
    Held<PlayerData> Answerer() const;
    void ShowQuestion();
    void ShowOptions();
    Task<> OnSubmitAnswer(int answerId);
    Task<> AnnounceAnswer(Held<IM_SongquizAnnounceAnswerEvent> answer);
    void MarkAnswer(int submittedId, int correctId);

    IM_SongquizProgressInfo _info;
    std::vector<Ref<OptionItem>> _optionItems;
    std::vector<Ref<ChallengeProgressItem>> _challengeProgressItems;
    Held<CommonUserPortraitMediator> _userPortraitMediator;
    // Of the question, and then of its announcement.
    CancellationSource _linkCt;
    bool _isSubmitting = false;
};

} // namespace Zorvik
