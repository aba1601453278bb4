#pragma once
#include "Zorvik/Scripts/FightContext/Model/Data/IMEvents.h"
#include "Zorvik/Scripts/FightContext/Model/Data/IMMessages.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameChallengeView/ChallengeMediatorBase.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SingingView/SingingView.h"

namespace Zorvik {

class GuideVocal;
class SingingTake;

// The card that is shown while one player sings a snippet, of a sing card or a challenge card. The singer's has a
// SingingTake and a GuideVocal; the other player only listens.
class SingingMediator : public MediatorOf<SingingView, ChallengeMediatorBase> {
public:
    // Shows the card and begins the turn. Another call for the same turn keeps the take that is running.
    void RefreshView(const IM_StartSingInfo& data, CancellationToken token);
    // Ends the turn with the frame's result, and resumes when its banner has been shown.
    Task<> ShowResult(CancellationToken token);
    void UpdateSingProgress(const IM_ChallengeCardUpdateEvent& challengeEvent, CancellationToken token);
    void ShowVoiceEffect(bool isShow);

private:
    static constexpr auto LogTag = "SingingMediator";
    // Whoever submits sooner is asked whether that was meant, once in a fight.
    static constexpr double CheckSingingSeconds = 5;
    static constexpr auto RecognitionDurationKey = "G_032", ResultDurationKey = "G_033";
    static constexpr float DefaultRecognitionDuration = 3;

    void OnLoaded() override;
    void OnDisable() override;
    void OnDestroy() override;

    bool IsSinger() const;
    void ShowHeader();
    void OnUserSpeakingStatusChanged(int userId, bool hasVolume);
    void BeginSinging();
    Task<> OnClickSubmitBtn();
    // Stops the take, and waits for its score.
    Task<> SubmitScore();
    void StopSinging();
    void Clear();

    IM_StartSingInfo _data;
    CancellationSource _turn;
    Held<SingingTake> _take;
    Held<GuideVocal> _guideVocal;
    Subscription _endTimer, _speaking;
    bool _isPopTip = false;
};

} // namespace Zorvik
