#pragma once
#include "Zorvik/Scripts/FightContext/Model/Data/IMEvents.h"
#include "Zorvik/Scripts/FightContext/Model/Data/IMMessages.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameChallengeView/ChallengeMediatorBase.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SingerCardView/SingerCardView.h"

namespace Zorvik {

ENUM(ERecognitionStatus, None, Recognizing, Success, GiveUp, TimeEnd)

// The singer card. A roulette draws a singer, and both players sing that singer's songs until they have enough. The
// host listens to the own microphone and the server judges what it has heard (SingerCardRecognition.cpp).
class SingerCardMediator : public MediatorOf<SingerCardView, ChallengeMediatorBase> {
public:
    void RefreshRandomSingers(Held<IM_RandomSingerEvent> eventInfo, const IM_SingerProgressInfo& info,
                              CancellationToken token);
    // Ends when the roulette has settled on that singer.
    Task<> PlayRandomSingersTween(int64_t singerId, CancellationToken token, bool isPlayTween);

    // The singing page; the first call since the card was hidden opens the microphone and starts listening. The flag is
    // for a live message: it shows a ribbon for a new song, with which the task ends.
    Task<> RefreshView(IM_SingerProgressInfo info, CancellationToken token, bool isShowBroadcastMediator);
    // Who has sung the last song, else the most, else the first player. To be asked before SetResult.
    int64_t GetSuccessUserId() const;
    // Shows the final state. When both have given up it lingers.
    Task<> SetResult(CancellationToken token);

    ERecognitionStatus RecognitionStatus() const { return _recognitionStatus; }

private:
    void OnDisable() override;
    void OnDestroy() override;

    Ref<SingerCardPlayer> PanelOf(bool isOwn) const;
    // Whether this challenge is seen for the first time.
    bool NoteTurn();
    void UpdateSongProgress(const Held<IM_SingerCardUpdateEvent>& update, CancellationToken token);
    void UpdateGiveUpBtn(const std::vector<int64_t>& giveUpUserIds);
    Task<> OnClickGiveUpBtn();
    Task<> ShowNewSongs(Held<IM_SingerCardUpdateEvent> before);
    void ShowTip();

    void BeginRecognizing();
    void EndRecognizing(ERecognitionStatus status);
    void StartAcrRecognition();
    void RestartAcrRecognition();
    Task<> OnAcrRecognitionResult(int64_t costTimeMillis, std::string humming);
    void OnTimeEnd();
    // It is not called once the last refresh is out of date.
    Subscription After(double seconds, std::function<void()> action);

    IM_SingerProgressInfo _data;
    // The one shown last.
    Held<IM_SingerCardUpdateEvent> _cardUpdateEvent;
    bool _isOwnGiveUp = false;
    size_t _tipIndex = 0;
    // The challenge seen last.
    int _round = 0;
    int64_t _currentChallengePlayerId = 0;

    ERecognitionStatus _recognitionStatus = ERecognitionStatus::None;
    // From the start of one pass of the host's recognition until it is told to stop.
    bool _isPassRunning = false;
    // The results in a row that the server has counted as failed.
    int _failedCount = 0;

    CancellationSource _linkCt;
    Subscription _tipTimer, _endTimer, _passTimer, _selfVoiceOpenWatch;
};

} // namespace Zorvik
