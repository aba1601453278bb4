#pragma once
#include "GameLauncher/Common/View/ScreenMediator.h"
#include "Quillmarsh/Scripts/Data/MapStruct.h"
#include "Quillmarsh/Scripts/Views/HomeView/HomeView.h"

namespace Quillmarsh {

// The first screen, to which every level returns. It lives as long as the game, and is hidden during a level.
class HomeMediator : public ScreenOf<HomeView> {
public:
    // "Level 4".
    static std::string LevelLabel(int level);
    // Whether all levels of the selected style are passed.
    static bool IsStyleOver();

    // Redraws all, and begins the welcome.
    void RefreshData();
    // Shows the style, which the caller has selected. All but the first showing sounds.
    void SwithStyle(StyleType style, bool isInit = false);
    void RefreshStartBtnState();
    void RefreshChangeStyleBtnState();
    void RefreshPostcardRed();

    // The player has tapped that postcard in the host app.
    void OnAppOpenPostcard(int postcardId);
    void OpenPostcardReceivePage(int64_t postcardId);

private:
    // In GameData::Guide.
    static constexpr int StyleGuideStep = 3;

    void OnLoaded() override;
    void OnEnable() override;
    void OnDestroy() override;

    void BindKeys();
    void ShowResBar();
    static void OnClickCloseBtn();
    void OnClickSettingBtn();
    static void OnClickRankBtn();
    static void OnClickTaskBtn();
    void OnClickPostcardBtn();
    void OnClickStyleChangeBtn();

    // The player is back in the app. The latest return counts.
    Task<> CatchUp(CancellationToken isLatest);

    // Hands over what waits for the player, unless the home is hidden or is doing that already. Its parts are in
    // HomeMediatorArrival.cpp.
    void BeginWelcome();
    Task<> Welcome(CancellationToken token);
    // Whether the guide shows.
    bool GuideStylePanel();
    Task<> ShowWonPostcard(CancellationToken token);
    void GuidePostcard();
    Task<> GetOrUserInfinitePower(CancellationToken token);
    void CheckContinue();

    // From the start key to the level's pop-up: HomeMediatorLevelEntry.cpp.
    void OnClickStartBtn();
    Task<> ContinueLevelStartPopup(CancellationToken token);
    Task<> LevelPanelPopup();
    void CancelLevelPanelPopupDownload();
    void CancelDownload();

    Task<> _welcome = CompletedTask();
    CancellationSource _return;
    // The host has asked for the last refresh, so the level's label stays still.
    bool _isAppReturnRefresh = false;
    // What the last level has left: the wish to play on, and the postcard that it won, or 0, with the level's map.
    bool _isContinue = false;
    int64_t _postcardId = 0;
    Held<MapStruct> _passed;

    CancellationSource _download;
    Subscription _downloadTimeout;
};

} // namespace Quillmarsh
