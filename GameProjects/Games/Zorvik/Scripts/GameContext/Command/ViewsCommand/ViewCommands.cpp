/*
 * Opens and closes the lobby's views. An opening typically fetches its data, loads the mediator
 * onto a layer and then fills it, and it ends early when the fetch is refused. Shop, gallery,
 * saved games and daily tasks first renew a cancellation slot in ViewOpeningsModel, so that a
 * later call for the same view cancels an opening under way. Because other commands can run at
 * each co_await, the code reads the seat's place and the open mediators again afterwards. The home
 * is hidden or brought back through ExecuteReturnHomeViewCommand.
 */
#include "Zorvik/Scripts/GameContext/Command/ViewsCommand/ViewCommands.h"
#include "GameLauncher/Common/Loading/LoadingCommand.h"
#include "Zorvik/Scripts/Config/Tables.h"
#include "Zorvik/Scripts/GameContext/Command/ViewsCommand/ViewOpeningsModel.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/LobbyCatPools.h"
#include "Zorvik/Scripts/GameContext/Match/MatchModel.h"
#include "Zorvik/Scripts/GameContext/Seat/SeatModel.h"
#include "Zorvik/Scripts/GameContext/ViewElement/LoadGameView/GetArchivesCommand.h"
#include "Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/ZorvHomeModel.h"
#include "Zorvik/Scripts/GameContext/ZorvLobbyController.h"
#include "Zorvik/Scripts/Scene/SceneMediators.h"
#include "Zorvik/Scripts/Views/ChooseCampView/ChooseCampMediator.h"
#include "Zorvik/Scripts/Views/DailyTaskView/DailyTaskMediator.h"
#include "Zorvik/Scripts/Views/LoadGameView/LoadGameMediator.h"
#include "Zorvik/Scripts/Views/ReceiveAwardView/ReceiveAwardMediator.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/SelectGameModeMediator.h"
#include "Zorvik/Scripts/Views/ShopView/ShopMediator.h"
#include "Zorvik/Scripts/Views/SkinGalleryView/SkinGalleryMediator.h"
#include "Zorvik/Scripts/Views/UnLockLevelView/UnLockLevelMediator.h"
#include "Zorvik/Scripts/Views/ZorvHomeView/ZorvHomeMediator.h"
#include "engine/tasks/Wait.h"
#include "foundation/Log.h"

namespace Zorvik {

namespace {

using Lobby = ZorvLobbyController;

Held<BaseMediator> LobbyLayer() { return ViewHelper::GetMediator<MainSceneViewMediator>(); }

Held<BlurSceneMediator> BlurLayer() { return ViewHelper::GetMediator<BlurSceneMediator>(); }

template <class T> bool IsOpen() { return bool(ViewHelper::GetMediator<T>()); }

// The slot is keyed by the mediator's type, so openings of different views do not disturb each
// other. The returned token is the one to load with: the next call for the same T cancels it.
template <class T> CancellationToken Supersede(CancellationToken token) {
    return Game::Model<ViewOpeningsModel>()->Supersede<T>(token);
}

// The returned token is dropped, since nothing is opened here. A pop-up without a view object has
// nothing to disable and is only removed from the layer.
template <class T> void CloseBlurredPopup() {
    Supersede<T>({});
    auto popup = ViewHelper::GetMediator<T>();
    if (!popup) return;
    if (popup->ViewObject()) popup->SetDisable({.isShow = false});
    BlurLayer()->RemoveSubView<T>();
}

// The seat is set to Home before the wait, so that any other place found afterwards means the
// player has moved on. In that case the select screen stays open for the new place.
Task<> CloseSelectScreenForHome() {
    auto seat = Game::Model<SeatModel>();
    seat->ChoosePlace(ESeat::Home);
    Game::Model<MatchModel>()->SetInviteTargetInfo({});
    co_await Lobby::ExecuteReturnHomeViewCommand(true);
    // An invitation may have been accepted while the home was fetched.
    if (seat->Place() == ESeat::Home) ViewHelper::Remove<SelectGameModeMediator>();
}

} // namespace

// An exception from Open closes the home again, so that no half-opened one is left behind, and the
// caller gets false instead of the exception.
Task<bool> ZorvHomeViewCommand::ExecuteCore(bool isOpen, bool isLoadHide) {
    try {
        if (isOpen)
            co_await Open(isLoadHide);
        else
            Close();
        co_return true;
    } catch (const std::exception& error) {
        Log::Exception(error);
        Close();
        co_return false;
    }
}

Task<> ZorvHomeViewCommand::Open(bool isLoadHide) {
    auto token = Token();
    auto home = co_await LoadView<ZorvHomeMediator>(LobbyLayer(), token, !isLoadHide);
    auto model = Game::Model<ZorvHomeModel>();
    // This must be read before the request starts, or a rise that happens at once would go
    // unnoticed. If the count is 3 here and the request fails, the wait below ends as soon as it
    // reads 4, although the request itself has not finished.
    int requestsBefore = model->RequestCount();
    // After a failure the count has risen while the request still asks whether to try again.
    auto request = Lobby::RequestHomeDataCommand(ZorvikDefines::EnumMBTIType::None, true);
    co_await Wait::Until([=] { return request.Finished() || model->RequestCount() != requestsBefore; }, token);
    if (isLoadHide) home->SetVisible(true);
}

// Without an open home this does nothing, so the handler above may call it however far Open got.
void ZorvHomeViewCommand::Close() {
    if (!IsOpen<ZorvHomeMediator>()) return;
    if (auto cats = Lobby::LobbyCatPools()) cats->Release();
    ViewHelper::Remove<ZorvHomeMediator>();
}

Task<> SelectGameModeViewCommand::ExecuteCore(bool isOpen, const LevelConfigData* level) {
    auto token = Token();
    if (!isOpen) co_return co_await CloseSelectScreenForHome();
    auto seat = Game::Model<SeatModel>();
    // The place changes before the fetch, so that the checks further down can tell a player who is
    // still choosing levels from one who has left.
    if (seat->Place() == ESeat::Home) seat->ChoosePlace(ESeat::Levels);
    // An open screen shows at once what has changed, and a room waits for no levels: they are fetched behind it.
    bool isWaiting = seat->Place() == ESeat::Levels && !IsOpen<SelectGameModeMediator>();
    // With the place at Levels and no screen open, the levels are fetched here first. In a room,
    // or with the screen open, this stays false without a request, and RenewLevels fetches them
    // after Show.
    bool hasLevels = isWaiting && co_await Lobby::RequestGetMatchHomeCommand();
    // Only a player who is still at Levels falls back to the home. One who entered a room while
    // the fetch failed goes on to see that room.
    if (isWaiting && !hasLevels && seat->Place() == ESeat::Levels) co_return seat->FallBackTo(ESeat::Home);
    // The player may have gone home meanwhile, or a fight may have begun.
    if (seat->Place() == ESeat::Home || seat->Place() == ESeat::Fight) co_return;
    // The level is a plain pointer that is used only after this wait, so it must stay valid until
    // Show has been called.
    auto select = co_await LoadView<SelectGameModeMediator>(LobbyLayer(), token);
    select->Show(level, true);
    if (!hasLevels) Forget(select->RenewLevels());
    co_await Lobby::ExecuteReturnHomeViewCommand(false);
}

Task<> ShopViewCommand::ExecuteCore(bool isOpen) {
    auto token = Supersede<ShopMediator>(Token());
    if (!isOpen) {
        auto shop = ViewHelper::GetMediator<ShopMediator>();
        // The home returns before the shop is removed, and stays away while the select screen is
        // open beneath.
        if (shop && !IsOpen<SelectGameModeMediator>()) co_await Lobby::ExecuteReturnHomeViewCommand(true);
        co_return ViewHelper::Remove<ShopMediator>();
    }
    // The hold is optional so that it can end and be replaced halfway through; leaving the method
    // early also releases it.
    std::optional<LoadingHold> loading(this);
    if (!co_await Lobby::RequestShopProductsCommand()) co_return;
    auto shop = co_await LoadView<ShopMediator>(LobbyLayer(), token);
    shop->ReLoadData();
    // No touches yet, but no spinner over the entrance either.
    loading.reset();
    loading.emplace(this, 10);
    co_await shop->AsyncShowView();
    // The shop may have been closed while it was appearing. Hiding the home then would leave
    // neither of them on the screen.
    if (IsOpen<ShopMediator>()) co_await Lobby::ExecuteReturnHomeViewCommand(false);
}

Task<> SkinGalleryViewCommand::ExecuteCore(bool isOpen, EnumSkinViewType type,
                                           ZorvikDefines::EnumIllustrationType forceTagType) {
    auto token = Supersede<SkinGalleryMediator>(Token());
    if (!isOpen) {
        if (!IsOpen<SkinGalleryMediator>()) co_return;
        // Over the select screen or the shop, closing the gallery must leave the home hidden,
        // because that other view still covers it.
        bool isOverHome = !IsOpen<SelectGameModeMediator>() && !IsOpen<ShopMediator>();
        if (isOverHome) co_await Lobby::ExecuteReturnHomeViewCommand(true);
        co_return BlurLayer()->RemoveSubView<SkinGalleryMediator>();
    }
    LoadingHold loading(this);
    if (!co_await Lobby::RequestGetIllustrationsCommand(type, ZorvikDefines::EnumIllustrationType::all)) co_return;
    // AddSubView is given no token, so a closing that came during the fetch has to be noticed
    // here, before either way of loading starts.
    token.ThrowIfCancelled();
    auto loaded = IsOpen<ReceiveAwardMediator>() ? BlurLayer()->AddSubView<SkinGalleryMediator>()
                                                 : LoadView<SkinGalleryMediator>(LobbyLayer(), token);
    auto gallery = co_await loaded;
    co_await gallery->ReLoadData(type, forceTagType);
    // ReLoadData is awaited, so the gallery may be gone by now, and then the home must stay.
    if (IsOpen<SkinGalleryMediator>()) co_await Lobby::ExecuteReturnHomeViewCommand(false);
}

Task<> LoadGameViewCommand::ExecuteCore(bool isOpen) {
    auto token = Supersede<LoadGameMediator>(Token());
    if (!isOpen) co_return ViewHelper::Remove<LoadGameMediator>();
    LoadingHold loading(this);
    // The same token serves the request and the load, so a closing calls off whichever of the two
    // is running.
    auto archives = co_await Context()->GetCommand<GetArchivesCommand>(token)->Execute(0);
    if (!archives.IsSuccess()) co_return;
    auto saves = co_await LoadView<LoadGameMediator>(LobbyLayer(), token);
    saves->ReLoadSavedData(true);
}

Task<> DailyTaskViewCommand::ExecuteCore(bool isOpen) {
    auto token = Supersede<DailyTaskMediator>(Token());
    if (!isOpen) co_return co_await Close();
    // An open view is left as it is, without a new request.
    if (IsOpen<DailyTaskMediator>()) co_return Log::Error("DailyTaskViewCommand", "The daily tasks are open already");
    LoadingHold loading(this);
    if (!co_await Lobby::RequestGetTasksCommand()) co_return;
    auto tasks = co_await LoadView<DailyTaskMediator>(LobbyLayer(), token);
    tasks->ReLoadData();
}

// The select screen is looked up again after its request, as it may have closed meanwhile.
Task<> DailyTaskViewCommand::Close() {
    auto tasks = ViewHelper::GetMediator<DailyTaskMediator>();
    if (!tasks) co_return;
    // It shows whether the day's first win has been claimed.
    if (IsOpen<SelectGameModeMediator>() && co_await Lobby::RequestGetMatchHomeCommand())
        if (auto select = ViewHelper::GetMediator<SelectGameModeMediator>()) select->ReUpdateView();
    // A mediator without a View has nothing to animate and is removed straight away.
    if (tasks->View()) co_await tasks->AsyncHideView();
    ViewHelper::Remove<DailyTaskMediator>();
}

// This view has no slot in ViewOpeningsModel: it loads with the command's own token, and closing
// acts on the mediator it finds.
Task<> ChooseCampViewCommand::ExecuteCore(bool isOpen, Held<BaseMediator> parent) {
    if (isOpen) {
        auto camps = co_await LoadView<ChooseCampMediator>(parent ? parent : LobbyLayer(), Token());
        camps->ReLoadData();
    } else if (auto camps = ViewHelper::GetMediator<ChooseCampMediator>()) {
        if (camps->View()) co_await camps->AsyncHideView();
        ViewHelper::Remove<ChooseCampMediator>();
    }
}

// The items are taken by value, so they live in the coroutine until the pop-up is there to receive
// them.
Task<> ReceiveAwardViewCommand::ExecuteCore(bool isOpen, std::vector<DB_AwardItem> items) {
    if (!isOpen) co_return CloseBlurredPopup<ReceiveAwardMediator>();
    auto popup = co_await BlurLayer()->AddSubView<ReceiveAwardMediator>();
    popup->ReLoadStageData(items);
}

// Unlike the callback, the level is not copied: it must remain valid until the pop-up has been
// added. A null level is logged before anything opens.
Task<> UnLockLevelViewCommand::ExecuteCore(bool isOpen, const LevelConfigData* level,
                                           std::function<void(const LevelConfigData&)> onClickEnterNewLevel) {
    if (!isOpen) co_return CloseBlurredPopup<UnLockLevelMediator>();
    if (!level) co_return Log::Error("无法打开关卡解锁界面, 缺少参数:LevelConfigData");
    auto popup = co_await BlurLayer()->AddSubView<UnLockLevelMediator>();
    popup->ReLoadStageData(*level, onClickEnterNewLevel);
}

} // namespace Zorvik
