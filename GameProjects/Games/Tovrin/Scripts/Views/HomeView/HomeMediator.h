#pragma once
#include "GameLauncher/Common/View/ScreenMediator.h"
#include "Tovrin/Scripts/GameContext/Model/UserGameResponseData.h"
#include "Tovrin/Scripts/Views/HomeView/HomeView.h"

namespace Tovrin {

class HomeDressUp;
class RankMedalMediator;

// The first screen, and the one between duels. It waits in the cache while a duel runs, and asks the server for its
// data each time it is loaded.
class HomeMediator : public ScreenOf<HomeView> {
public:
    // Returns at once. Every reply but the game's first is followed by CheckDelayShow, and so is a failure. Of several
    // in a row a toast tells only the first: the last reply goes on showing, and after a while the server is asked
    // again.
    void RefreshData();
    // Whether the player sees the square, and the last reply that was asked for has come.
    bool IsSettled() const { return IsSquareSeen() && _refresh.Finished(); }
    // What needs the host's page: the medal, the music, and the guide or else the pop-ups.
    void CheckDelayShow();
    void ShowRankLevel();
    void ShowSeasonTime(const SeasonInfo& seasonInfo);
    // With the loops of the square.
    void PlayBGM(bool isPlay);
    void ShowTicketDesc(bool isShow);
    // For five seconds.
    void OnClickShowTicketDesc();
    void OnClickcCloseTicketDesc() { ShowTicketDesc(false); }
    void OnClickHomeBtn(bool isRefreshHome);
    void OnClickRankBtn();
    void OnClickRecordBtn();
    Task<> OnClickHideAllBtn() { return SlidePanels(false); }
    Task<> OnClickShowAllBtn() { return SlidePanels(true); }
    void RefrushShowAllBtnState(bool isShowAll);

    // HomeMediatorActions.cpp
    void OnClickDescBtn();
    void OnClickSeasonAwardBtn();
    void OnClickJoinChatBtn();
    void OnClickCloseBtn();
    void OnClickReceiveBtn();
    void OnClickBackPackBtn();
    void OnClickTaskBtn();
    void OnClickNoticeBtn();
    void OnClickSettingBtn();
    void OnClickSeasonHistoryBtn();
    void OnClickLeftBtnExpand();
    // Gives way to the matching screen, or tells why not.
    Task<> OnClickMatchBtnAsync();
    Task<> ShowTicketNotEnoughTip();

    // HomeMediatorPopups.cpp
    // Tells the news that the server has sent: season, unlocks, notices. It waits its turn while earlier news is being
    // told, while another tab or the host covers the square, and while the match key is at work.
    void ShowPopUpWindow();
    void OnClickSkipTweenBtn() { _show.Cancel(); }

private:
    using Unlocks = std::vector<UserNewUnlockDressUp>;

    void OnLoaded() override;
    void OnDestroy() override;
    Task<> LetLastTapPass();
    void BindKeys();
    Task<> Refresh(CancellationToken token);
    Task<> LoadHomeData(CancellationToken token);
    void ShowTickets();
    void ShowSeason();
    void ShowSquare();
    static bool NeedsMatchGuide();
    Task<> ShowMatchGuide(CancellationToken token);
    // False when it was selected already.
    bool SelectTab(Ref<HomeNavigationBtn> tab);
    void OnClickNavigationBtnBefore();
    void OnClickNavigationBtnAfter(bool isHomeBtn);
    Task<> SlidePanels(bool isShowAll);
    void SubmitMoveEvent(Vec2 normalizedPosition);
    void SubmitClickHideAllBtnEvent();

    Task<bool> HasTicket(CancellationToken token);
    Task<bool> IsClientCurrent(CancellationToken token);
    Task<bool> DoesServerAdmit(CancellationToken token);

    bool IsSquareSeen() const;
    bool IsSquareFree() const { return IsSquareSeen() && !View()->IsMasked(); }
    // Runs until all is told, and no reply that may bring more is awaited.
    Task<> TellNews(CancellationToken token);
    Task<> ShowSeasonSettlement(HomeNews news);
    Task<> ShowUnlocks(HomeNews news, CancellationToken token);
    Task<> AnnounceScenes(Unlocks unlocks);
    Task<> PlayDressUpShow(HomeNews news, CancellationToken token);
    Task<> ShowNewNotices(CancellationToken token);

    Task<> _refresh;
    bool _isRefreshDue = false;
    // The player waits for the next reply, and is told if it does not come.
    bool _isAwaited = false;
    // In seconds. It doubles with each failure, up to the longest.
    static constexpr double ShortestRetryPause = 5, LongestRetryPause = 60;
    double _retryPause = ShortestRetryPause;
    Subscription _retry;
    Ref<HomeDressUp> _dressUp;
    Held<RankMedalMediator> _rankMedal;
    Subscription _ticketDescTimer;
    bool _isFollowingHostFocus = false, _isShowAllState = true;

    Task<> _news;
    bool _areNoticesDue = false, _isSquareDue = false;
    CancellationSource _show;

    // For the reports of the visit and of the tour through the square.
    bool _isStatistics = false, _isSubmitHomeMove = false;
    float _homeMoveDistance = 0;
    int _clickHideCount = 0;
};

} // namespace Tovrin
