#pragma once
#include "Zorvik/Scripts/FightContext/Model/Data/GuideFightRecords.h"
#include "Zorvik/Scripts/GameContext/Sounds.h"
#include "Zorvik/Scripts/Views/Fight/GameView/FightNewGuideView/NewGuideStepBase.h"
#include "engine/tasks/Cancellation.h"
#include "engine/tasks/Task.h"

namespace Zorvik {

class GameCard;
class PlayerData;

// The script of a new player's fight. It makes up the server's messages, shows them on the fight's own screens, and
// plays the partner. Every fight has one, which rests unless InitNewGuide is called.
//
// Most steps end on a step of the overlay, whose Next key or one of the taps below starts the next.
class FightNewGuideManager : public Shared {
public:
    // Opens an offered card's details, and runs its argument as they appear.
    using OpenDetails = std::function<Task<>(std::function<void()>)>;

    // Empty outside a fight.
    static Held<FightNewGuideManager> Ins();

    // Fills the model, and opens the screens and the overlay.
    void InitNewGuide(NewGuideGameResponseData guideData);
    void StartStep();
    void NextStep();
    // Stops the script where it stands, reports how far it has come, and goes home. Harmless twice.
    void CloseNewGuide();

    // What the screens call in place of their requests. Each does nothing unless the script is waiting for it.
    Task<> OnClickSelectCardBtn(Ref<GameCard> card, OpenDetails openCardDetails);
    void OnClickConfirmSelectCardBtn();
    void OnClickTableCardBtn(Ref<GameCard> card);
    void OnClickConfirmPlayCardBtn();
    // Ends with the time for singing, or at the score.
    Task<> OnClickSelectSnippetBtn(IM_SingSnippetInfo snippet);
    Task<> OnSubmitSingScore(int score);

    bool IsRunnig() const { return _isRunnig; }
    void SetPause(bool isPause) { _isRunnig = !isPause; }
    int64_t GetStayTimeMs() const;

private:
    using enum FightNewGuideStep;
    static constexpr int PassingScore = 50;

    // FightNewGuideScript.cpp. The steps in their order, then what they share.
    Task<> GuideGameStart();
    Task<> GuideFirstPlayerPickCard();
    Task<> GuideSecondPlayerPickCard();
    Task<> GuideFirstPlayerPlayCard();
    Task<> GuideFirstPlayerChallenge();
    Task<> GuideFirstSelectSnippet();
    Task<> GuideBossAction();
    Task<> GuideToEnd();

    Task<> ShowPassedTake();
    Task<> ShowFailedTake();
    Task<> PartnerPlays();
    Task<> PartnerSings();
    Task<> ShowTurn(int64_t userId, bool isPlayTween);
    Task<> ShowMove(Held<PlayerData> player, IM_CardInfo card);
    void OfferSnippets(IM_SelectSnippetInfo offer, int64_t durationMs);
    Task<> ShowChosenSnippet(int64_t userId, int snippetId);
    Task<> ShowSinging(IM_StartSingInfo turn);
    Task<> ReturnToTable();
    Task<> ShowLineBurst(bool isFirst);
    Task<> ShowBossHit(bool isFirst);

    // FightNewGuideManager.cpp
    bool IsAt(FightNewGuideStep step) const;
    void Tell(ELocalAudioName voice, FightNewGuideStep step);
    // Once the guide has been closed, waiting raises the cancellation.
    Task<> Played(Task<> animation);
    Task<> Pause(double seconds);
    void Report() const;

    std::optional<GuideFightRecords> _records;
    Held<FightNewGuideMediator> _overlay;
    CancellationSource _script, _singingTime;
    size_t _nextStep = 0;
    int64_t _startTime = 0;
    // For the report: how far the player has come.
    std::optional<std::string> _trackerGameStage;
    bool _isRunnig = true, _isScoreDue = false, _isFirstChallengeSuccess = false, _isFinishNewGuide = false;
};

} // namespace Zorvik
