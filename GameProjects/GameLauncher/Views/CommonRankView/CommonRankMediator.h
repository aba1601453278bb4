#pragma once
#include "GameLauncher/Common/BasePanel/IMediatorAndroidBackPressedEvent.h"
#include "GameLauncher/Define/EGameName.h"
#include "GameLauncher/Views/CommonRankView/CommonRankView.h"
#include "GameLauncher/Views/NetworkStateView/NetworkStateMediator.h"

namespace GameLauncher {

// The running game's four rank boards, which are fetched again every five minutes.
//     ViewHelper::LoadSubView<CommonRankMediator>(home)->SetData({}, "分");
class CommonRankMediator : public MediatorOf<CommonRankView>, public IMediatorAndroidBackPressedEvent {
public:
    // The two rows of tabs.
    using FirstLevelPage = RankRange;
    using SecondLevelPage = RankPeriodType;

    // What stands behind every score: the last unit that any panel was given.
    static const std::string& ShowUnit();

    // Starts fetching. The loading image is the network banner's. For an unknown game the panel removes itself.
    // `closeAct` is called when the user has closed it.
    void SetData(std::function<void()> closeAct = {}, const std::string& showUnit = {},
                 Ref<SceneObject> loadingImage = {});

    // The selected page, which may still be sliding in.
    int AimPageIndex() const { return _aimPage.Index(); }
    void OnPageToggleClick(FirstLevelPage first, SecondLevelPage second) { SelectPageToggle({first, second}); }
    // To the page before or after the selected one, by the direction's sign, if there is one.
    void DoLoopDragScroll(int direction);

protected:
    void OnLoaded() override;
    void OnDestroy() override;

private:
    using State = NetworkStateMediator::State;
    // How its last request went, and what the last good one said of the player.
    struct Board {
        State state = State::Connect;
        // Not after a request that was only cancelled.
        bool lacksData = false;
        std::optional<RankData> me;
    };

    bool OnAndroidBackPressed() override;

    void Close();
    void InitToggles();
    void SelectPageToggle(RankPage page);
    void OpenBanner(Ref<SceneObject> loadingImage);
    void Retry();
    Task<> RequestAllRankListData();
    Task<> RequestServerRankData(RankPage page, CancellationToken token);
    void ShowState(const Board& board);
    void RefreshMyRankData();

    EGameName _currentGame = EGameName::Common;
    std::function<void()> _closeAction;
    RankPage _aimPage;
    std::array<Board, RankPage::Count> _boards;
    Held<NetworkStateMediator> _banner;
};

} // namespace GameLauncher
