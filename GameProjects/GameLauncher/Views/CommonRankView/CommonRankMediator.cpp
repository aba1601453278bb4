/*
 * Runs the panel: it fetches the boards one after another, keeps how each request went and shows
 * the state of the selected page. Tabs and swipes both go through SelectPageToggle, which sets
 * _aimPage; the strip follows and reports Arrived, upon which the player's own row is refreshed.
 * Replies pass through RequestServerRankData into _boards, the strip and the banner. SetData needs
 * a loaded view, as it opens the banner inside it.
 */
#include "GameLauncher/Views/CommonRankView/CommonRankMediator.h"
#include "GameLauncher/Common/CommonLanguage/CommonLanguages.h"
#include "GameLauncher/Common/CommonLanguage/ELanguageKey.h"
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/Model/RunningGameModel.h"
#include "GameLauncher/Views/CommonRankView/CommonRankDragHandler.h"
#include "GameLauncher/Views/CommonRankView/GetRankListCommand.h"
#include "foundation/Common/TimerManager.h"
#include "foundation/Log.h"
#include "framework/view/ViewHelper.h"

namespace GameLauncher {
namespace {

constexpr double RefreshSeconds = 300;
constexpr Vec2 BannerPosition{0, -201.447f}, BannerSize{749, 1448.846f};
constexpr Color BannerColor = Color::Rgb(0xFFFFFF), BannerTextColor = Color::Rgb(0);
constexpr float BannerCorner = 32;

std::string scoreUnit = "分";

} // namespace

const std::string& CommonRankMediator::ShowUnit() { return scoreUnit; }

void CommonRankMediator::OnLoaded() {
    auto view = View();
    view->Text_ErrorTips->SetText(CommonLanguages::Get(ELanguageKey::ConnectionFailed));
    InitToggles();
    for (auto& board : view->HorizontalList->Boards)
        Keep(board->Get<CommonRankDragHandler>()->Swiped.Subscribe([this](int way) { DoLoopDragScroll(way); }));
    Keep(view->HorizontalList->Arrived.Subscribe([this] { RefreshMyRankData(); }));
    Keep(view->Btn_Close->Clicked.Subscribe([this] { Close(); }));
    SelectPageToggle({});
}

void CommonRankMediator::OnDestroy() {
    TimerManager::UnRegister(this);
    _banner = nullptr;
    _closeAction = nullptr;
}

// The screen that has opened it is hidden meanwhile, and so is not asked.
bool CommonRankMediator::OnAndroidBackPressed() {
    Close();
    return true;
}

void CommonRankMediator::Close() {
    // OnDestroy empties _closeAction, so a copy is taken before the removal and called after it.
    auto closed = _closeAction;
    ViewHelper::Remove(Self());
    if (closed) closed();
}

void CommonRankMediator::InitToggles() {
    auto init = [this](Ref<RankToggle> toggle, const char* name, std::function<RankPage()> page) {
        toggle->SetToggleName(CommonLanguages::Get(name));
        Keep(toggle->Clicked.Subscribe([this, page] { SelectPageToggle(page()); }));
    };
    auto &ranges = View()->RangeToggles, &periods = View()->PeriodToggles;
    // The range tabs name no period and so lead to the weekly board: from page 3, the friends'
    // all-time one, the world tab goes to page 0.
    init(ranges[0], ELanguageKey::WorldRank, [] { return RankPage{RankRange::World}; });
    init(ranges[1], ELanguageKey::FriendsRank, [] { return RankPage{RankRange::Friend}; });
    // The range is read at the click, not here, so the period changes within the range that is
    // selected then.
    init(periods[0], ELanguageKey::WeeklyRank, [this] { return RankPage{_aimPage.range, RankPeriodType::Week}; });
    init(periods[1], ELanguageKey::AllTimeRank, [this] { return RankPage{_aimPage.range, RankPeriodType::Total}; });
}

void CommonRankMediator::SetData(std::function<void()> closeAct, const std::string& showUnit,
                                 Ref<SceneObject> loadingImage) {
    _closeAction = std::move(closeAct);
    if (!showUnit.empty()) scoreUnit = showUnit;
    auto running = Launcher::Model<RunningGameModel>()->RunningGame();
    std::string gameId = running ? running->GameId() : "";
    auto game = ParseEnum<EGameName>(gameId);
    if (!game) {
        Log::Error("当前游戏错误, gameName:", gameId);
        // Removed without Close, so closeAct is not called for a game that is unknown.
        return ViewHelper::Remove(Self());
    }
    _currentGame = *game;
    OpenBanner(loadingImage);
    Forget(RequestAllRankListData());
    // Registered under this, the key by which OnDestroy ends it.
    TimerManager::Register(this, RefreshSeconds, [this] { Forget(RequestAllRankListData()); }, false);
}

void CommonRankMediator::OpenBanner(Ref<SceneObject> loadingImage) {
    _banner = ViewHelper::LoadSubView<NetworkStateMediator>(Self());
    _banner->SetNodeParent(View()->BannerParent);
    _banner->ViewObject()->SetParent(View()->BannerParent->Owner());
    _banner->SetPanel(BannerPosition, BannerSize, BannerColor, BannerTextColor, BannerCorner, loadingImage,
                      [this] { Retry(); });
}

void CommonRankMediator::Retry() {
    for (auto& board : _boards) {
        // Boards that have loaded keep Success while they are fetched again; only failed ones go
        // back to Connect.
        if (board.state == State::Fail) board.state = State::Connect;
        board.lacksData = false;
    }
    Forget(RequestAllRankListData());
}

Task<> CommonRankMediator::RequestAllRankListData() {
    if (_currentGame == EGameName::Common) co_return Log::Error("当前游戏为空,无法拉取游戏排行榜数据...", "通用排行榜");
    // Taken once for the whole round, so that a cancellation ends the loop and not just one
    // request.
    auto token = Token();
    for (int page = 0; page < RankPage::Count; ++page) co_await RequestServerRankData(RankPage::At(page), token);
}

Task<> CommonRankMediator::RequestServerRankData(RankPage page, CancellationToken token) {
    auto command = Launcher::Command<GetRankListCommand>(token);
    auto reply = co_await Quiet(command->Execute(RankType::Complete, page.range, page.period));
    auto& data = reply.Value;
    // Must stand before anything touches the members: the panel may be gone when the answer comes.
    token.ThrowIfCancelled();

    Board& board = _boards[page.Index()];
    board.state = data ? State::Success : State::Fail;
    // A cancelled request counts as failed for the banner but leaves the boards in view.
    board.lacksData = !data && !reply.Cancelled;
    // One board's success must not hide that the one in view has failed.
    ShowState(data ? _boards[AimPageIndex()] : board);
    // After a failed refresh the earlier rows and the own entry stay.
    if (!data) co_return;
    board.me = std::move(data->me);
    View()->HorizontalList->Boards[page.Index()]->SetData(std::move(data->ranks));
    RefreshMyRankData();
}

void CommonRankMediator::ShowState(const Board& board) {
    // OnLoaded selects the first page before SetData opens the banner, hence the test for null.
    if (_banner && _banner->GetState() != board.state) _banner->SetState(board.state);
    View()->HorizontalList->Owner()->SetActive(!board.lacksData);
    View()->Image_NetError->SetActive(board.lacksData);
}

void CommonRankMediator::SelectPageToggle(RankPage page) {
    _aimPage = page;
    auto view = View();
    // There are as many periods as ranges, so one loop serves both rows of tabs.
    for (int index = 0; index < RankPage::RankRangeNum; ++index) {
        view->RangeToggles[index]->SetSelected(index == int(page.range));
        view->PeriodToggles[index]->SetSelected(index == int(page.period));
    }
    ShowState(_boards[page.Index()]);
    view->HorizontalList->ScrollToRankPage(page.Index());
}

void CommonRankMediator::DoLoopDragScroll(int direction) {
    int page = AimPageIndex() + std::clamp(direction, -1, 1);
    // On the last page, 3, a further step gives 4, which is held at 3.
    SelectPageToggle(RankPage::At(std::clamp(page, 0, RankPage::Count - 1)));
}

void CommonRankMediator::RefreshMyRankData() {
    // Goes by the page that the strip reports, not by the selected one, which may still be sliding
    // in.
    auto& me = _boards[View()->HorizontalList->CurrentPageIndex()].me;
    View()->RankItemSelf->Owner()->SetActive(me.has_value());
    if (me) View()->RankItemSelf->SetData(*me);
}

} // namespace GameLauncher
