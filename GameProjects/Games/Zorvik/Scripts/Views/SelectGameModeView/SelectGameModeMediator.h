#pragma once
#include "GameLauncher/Common/BasePanel/IMediatorAndroidBackPressedEvent.h"
#include "GameLauncher/Common/View/CanvasGroups.h"
#include "Zorvik/Scripts/GameContext/ViewElement/SelectGame/SelectGameModel.h"
#include "Zorvik/Scripts/Views/PopupOptionsView/PopupOptionsData.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/LevelGroups.h"
#include "framework/mvs/CommonResult.h"
#include "framework/view/BaseMediator.h"

namespace Zorvik {

class SelectGameModeView;

// The screen on which a level is chosen, a team gathers and a partner is sought. SelectGameModeViewCommand opens it.
class SelectGameModeMediator : public MediatorOf<SelectGameModeView>, public IMediatorAndroidBackPressedEvent {
public:
    using EStatus = SelectGameModel::EStatus;

    // Turns to that level; without one, to the last that is open. A room is that of MatchModel: where there is none any
    // more, the levels are shown. Showing them forgets the room without telling the server.
    void Show(const LevelConfigData* level, EStatus status, bool playAnimation);
    void ReUpdateView() { UpdateView(_selectPageIndex); }
    void SetDisable(Showing state);
    bool OnAndroidBackPressed() override;

    // These are in SelectGameModeMediatorRoom.cpp.

    // Back to the levels, from a room that is gone.
    void LoseRoom();
    // The same, and the server is told without being waited for.
    void GiveUpRoom();
    // Stops the search, unless a partner has been found.
    Task<> BackToTeamUp();
    // The main key: the host starts, the member gets ready or takes that back.
    Task<> OnMatchButtonClick();
    // After asking.
    Task<> Kick(int64_t userId);

private:
    static constexpr auto _LOG_TAG = "SelectGameModeMediator";

    void OnLoaded() override;
    void OnDestroy() override;
    static EStatus Status();
    void InitPanels();
    void InitKeys();
    void TurnTo(const LevelConfigData* level);
    int PageOf(const LevelConfigData* level) const;
    void OnBossPageChanged(int index);
    const LevelConfigData& LevelShownOn(int pageIndex) const;
    void UpdateView(int pageIndex);
    void ShowLayout(EStatus from, bool playAnimation);
    void OnOpenUnlockLevelPopup(const LevelConfigData* level);
    void OnReturnButtonClick();

    void FollowRoom();
    Task<> OpenRoom(const LevelConfigData* level);
    Task<> PickLevelForInvitation();
    Task<> PickTeamLevel();
    Task<> SwitchTeamupLevel(const LevelConfigData* level);
    Task<> StartMatch();
    Task<> ReadyTeamUp();
    Task<> BackToSelectLevel(bool isPopupMsgBox);
    Task<bool> Confirm(PopupOptionsData question, EnumPopupOptionType yes);
    void ShowRefusal(const Failed& failure);

    LevelGroups _levelGroups;
    int _selectPageIndex = 0;
    bool _isInit = false, _isProcessBack = false, _isOpeningRoom = false;
    // The room on show, or none, and what ends with it: requests, questions and lists.
    std::string _matchId;
    CancellationSource _room;
};

} // namespace Zorvik
