#pragma once
#include "GameLauncher/Views/ToastView/ToastMediator.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/Match/MatchModel.h"
#include "Zorvik/Scripts/Views/Common/ZorvUIButton.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include "engine/ui/text/Text.h"

namespace Zorvik {

class CatAnimFrameTimer;
class MatchPlayerUI;
class SelectGameModeMediator;
class ShowCatImage;

// The select screen's lower half while the player is in a team's room or searches for a partner, and the road from
// there into the fight. It follows MatchModel and SeatModel.
class MatchPanel : public Component {
public:
    using EScreenStatus = SelectGameModel::EStatus;

    Ref<CanvasGroup> PlayerArea, RoomKeys;
    Ref<MatchPlayerUI> HostPlayerUI, MemberPlayerUI;
    Ref<Zorvik::CatAnimFrameTimer> CatAnimFrameTimer;
    Ref<ZorvUIButton> MatchBtn, NotReadyMatchBtn, CancelMatchBtn, MicOnBtn, MicOffBtn;
    Ref<Text> MatchBtnText, MatchText;
    Ref<ToastView> SwitchLevelToast;
    Ref<CanvasGroup> MatchSuccessBg;
    Ref<Transform> MatchSuccessTitle;
    Ref<ShowCatImage> MatchSuccessCat;
    FIELDS(PlayerArea, RoomKeys, HostPlayerUI, MemberPlayerUI, CatAnimFrameTimer, MatchBtn, NotReadyMatchBtn,
           CancelMatchBtn, MicOnBtn, MicOffBtn, MatchBtnText, MatchText, SwitchLevelToast, MatchSuccessBg,
           MatchSuccessTitle, MatchSuccessCat)

    // It works until that screen is removed.
    void Init(Held<SelectGameModeMediator> screen);
    // With every redraw of the screen.
    void SetDataWithUpdateView();
    // Fetches the room again; one that the server no longer has is left.
    Task<> SyncMatch();

    static bool IsTeamUp() { return Game::Model<SelectGameModel>()->Status() == EScreenStatus::TeamUp; }
    static bool IsMatch() { return Game::Model<SelectGameModel>()->Status() == EScreenStatus::Match; }
    // A room without its messages is of no use.
    static bool IsConnected();
    void OnConnectionLost();

    bool IsMicOn() const { return Model()->IsOwnMicOn(); }
    void SetMicStatus(bool isOn);

    // A panel covers the screen until the fight or the server's refusal comes, and gives the room up when neither does.
    // WaitForFight is for a team. ShowMatchSuccessPanel greets a stranger, and ends with its fanfare.
    void WaitForFight();
    Task<> ShowMatchSuccessPanel();

private:
    static constexpr auto _LOG_TAG = "MatchPanel";

    static Held<MatchModel> Model();
    void InitKeys();
    void Watch();
    void Stop();
    void UpdateRoom();
    void UpdateMatchBtn();
    void StartMatchTime();
    void StopMatchTime();
    void ShowMatchTime(int seconds);
    void OnOwnCatIdChanged(const std::string& catId);
    void CheckConnection();
    Task<> LookForLostNews();
    void OnMatchStatusChanged(MatchModel::EStatus status);

    // MatchPanelVoice.cpp
    void OpenMicrophone();
    void TellPartnerOfMicrophone();
    void OnVoiceMessage(int cmdId, const std::string& data);

    // MatchPanelEntry.cpp
    Task<> OnMatchSuccess();
    Task<> Greet();
    Task<bool> EnterFight(IM_MatchSuccess fight);
    Task<bool> TryAgain(std::string step);
    Task<bool> ReportEntry(int roomId, CancellationToken token);
    // Ends when the fight has begun or was called off, whether that was heard of or not.
    Task<> AwaitStart(int roomId);
    void LimitTheWait();
    void CallOffEntry();
    void OnMatchFail();
    Task<> TellOfFailure(std::string reason);
    void OnGameStartFail();

    // MatchPanelOffer.cpp
    Task<> OnSwitchMatchLevel();
    Task<bool> AskToSwitch(const LevelConfigData* level, CancellationToken token);

    Held<SelectGameModeMediator> _screen;
    Held<ToastMediator> _switchLevelToastMediator;
    // In the last entry; set while it is still being tried.
    bool _isVoiceRefused = false;
    bool _isOfferOpen = false;
    Subscriptions _watches;
    Subscription _matchClock, _connectionCheck, _waitLimit, _microphone;
    // The room whose microphone that is, and its voice room.
    std::pair<std::string, std::string> _microphonePlace;
};

} // namespace Zorvik
