#pragma once
#include "GameLauncher/Common/BasePanel/IMediatorAndroidBackPressedEvent.h"
#include "GameLauncher/Common/View/CanvasGroups.h"
#include "Tovrin/Scripts/Views/InGame/SongQuizView/SongQuizView.h"
#include "framework/view/BaseMediator.h"

namespace Tovrin {

// The quiz board, from the end of the versus intro to the game's end. It decides nothing: it answers each state of the
// battle with the view's animations, reports when they have been seen, and hands the player's taps on.
//
// Each state's handler runs by itself, under the fight token that it finds at its start, and so ends with its round.
class SongQuizMediator : public MediatorOf<SongQuizView>, public IMediatorAndroidBackPressedEvent {
public:
    // Shows the board, or makes it invisible and lets touches through.
    void SetDisable(Showing state);
    bool OnAndroidBackPressed() override;

private:
    void OnLoaded() override;
    void InitView();
    // For the panels, which outlast the mediator by a moment.
    template <class Result, class... A> std::function<void(A...)> Callback(Result (SongQuizMediator::*handler)(A...));

    Task<> OnShowElfBattlesProgress();
    Task<> OnEnterReportRoundState();
    Task<> OnEnterAnswerQuestionsState();
    Task<> OpenCards(CancellationToken token);
    Task<> OnCommitAnswerWaitFinishState();
    Task<> CheckTimeCountDownUi(CancellationToken token);
    Task<> ShowAnswerPortrait(CancellationToken token);
    Task<> WaitForOtherEffectPlayFinish(CancellationToken token);
    Task<> WaitForSelfEffectPlayFinish(CancellationToken token);
    void EndAnswering();
    Task<> EndAnsweringWithRound(CancellationToken token);
    Task<> OnPublicAnswerState(bool isFinalRound);

    Task<> OnSelectAnswerCallBack(int answerItemId);
    void OnButtonPanelEventCallBack(EnumBottomPanelEventType eventType);
    Task<> ClickBackButton();
    void OnPortraitClickCallBack(int64_t userId);
    void OnClickEmojiCallBack();
    void OnPlaySpriteAnimationCallBack(int64_t userId, Ref<StagePlayerUI> stagePlayerUi, EElfAnimationType type);
    void OnPlayQuestionAudioEventCallBack(const std::vector<std::string>& audioUrls);
    void OnPlayAnswerAudioCallBack(const std::vector<std::string>& audioUrls);
};

} // namespace Tovrin
