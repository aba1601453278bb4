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

// The screen on which a level is chosen, a team gathers and a partner is sought. SelectGameModeViewCommand opens it,
// and from then on it follows SeatModel.
class SelectGameModeMediator : public MediatorOf<SelectGameModeView>, public IMediatorAndroidBackPressedEvent {
public:
    using EStatus = SelectGameModel::EStatus;

    // Shows where the player sits: a room on its level, else that level, or the last that is open.
    void Show(const LevelConfigData* level, bool playAnimation);
    void ReUpdateView() { UpdateView(_selectPageIndex); }
    // Fetches the levels behind the screen, and shows them. A failure leaves it as it is.
    Task<> RenewLevels();
    void SetDisable(Showing state);
    bool OnAndroidBackPressed() override;

    // The room on show is in SelectGameModeMediatorRoom.cpp.

    // What ends with the room on show, or with the levels: requests, questions and lists.
    CancellationToken RoomToken() const { return _room.Token(); }
    // For a search of which nothing has been heard for a while.
    Task<> KeepSearching();
    // Stops the search, unless a partner has been found.
    Task<> BackToTeamUp();
    // The main key: the host starts, the member gets ready or takes that back.
    Task<> OnMatchButtonClick();
    // After asking.
    Task<> Kick(int64_t userId);

private:
    static constexpr auto _LOG_TAG = "SelectGameModeMediator";

    void OnLoaded() override;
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

    void FollowSeat();
    Task<> OpenLevel(const LevelConfigData* level);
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
    EStatus _shown = EStatus::SelectLevel;
    CancellationSource _room;
};

} // namespace Zorvik
