/*
 * Moves the lobby's data from ZorvHomeService into ZorvHomeModel and brings the lobby back on
 * screen. GetHomeDataCommand makes a single try, and RequestHomeDataCommand builds on it with an
 * empty lobby and a box for further tries. Joining a camp and coming back to a stale home both go
 * through the latter. The commands meet in ZorvHomeModel, whose flags and request count tell the
 * others how far a request has come, so the order of the writes matters.
 */
#include "Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/HomeCommands.h"
#include "GameLauncher/Command/CommonGameCommand/CloseGameCommand.h"
#include "GameLauncher/Common/BaseNotice/NoticeModel.h"
#include "GameLauncher/Common/MessageBox/StandardMessageBoxes.h"
#include "GameLauncher/Common/RedPoint/RedPointModel.h"
#include "Zorvik/Scripts/GameContext/Command/ViewsCommand/NoticeCommands.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/RedPointNodeDefine.h"
#include "Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/ZorvHomeModel.h"
#include "Zorvik/Scripts/Views/NoticeView/NoticeMediator.h"
#include "Zorvik/Scripts/Views/ZorvHomeView/ZorvHomeMediator.h"
#include "engine/tasks/Wait.h"
#include "foundation/Log.h"
#include "framework/view/ViewHelper.h"

namespace Zorvik {

Task<CommonResult<ZorvHomeResponse>> GetHomeDataCommand::Request(ZorvikDefines::EnumMBTIType locationCampView,
                                                                 bool isSendDirty) {
    auto reply = co_await Game::Service<ZorvHomeService>()->RequestHome(Token());
    auto home = Game::Model<ZorvHomeModel>();
    // Before the update, whose subscribers read it.
    home->IsRequestHomeSuccess = true;
    home->UpdateHomeModel(reply, locationCampView, isSendDirty);
    co_return Success(reply);
}

Task<CommonResult<ZorvHomeResponse>> RequestHomeDataCommand::ExecuteCore(ZorvikDefines::EnumMBTIType locationCampView,
                                                                         bool isSendDirty) {
    auto token = Token();
    auto reply = co_await Game::Command<GetHomeDataCommand>(token)->Execute(locationCampView, isSendDirty);
    if (!reply.IsSuccess()) {
        auto home = Game::Model<ZorvHomeModel>();
        // Set before the default goes out, for the same reason as in GetHomeDataCommand:
        // subscribers read it during the update.
        home->IsRequestHomeSuccess = false;
        home->UpdateWithDefault(locationCampView, isSendDirty);
    }
    while (!reply.IsSuccess()) {
        // The first button leaves the game; any other result of the box means another try.
        if (co_await Game::Command<OpenRequestFailCommand>(token)->Execute() == EMessageBoxClickType::ClickBtn1) {
            Game::Command<CloseGameCommand>()->Execute();
            // IsSuccess() is true here, but userInfo is not set, so a caller must check it before
            // use.
            co_return Success(ZorvHomeResponse());
        }
        // Whoever waited has gone on with the empty lobby, and must be shown the real one.
        reply = co_await Game::Command<GetHomeDataCommand>(token)->Execute(locationCampView, true);
    }
    co_return reply;
}

Task<CommonResult<ZorvHomeResponse>> GetHomeRedPointCommand::Request() {
    auto home = Game::Model<ZorvHomeModel>();
    // The token comes through RedPointRefresh so that something newer can overtake this request.
    // Otherwise a late reply would bring back old dots or the cat worn before.
    auto reply = co_await Game::Service<ZorvHomeService>()->RequestHome(home->RedPointRefresh.Renew({Token()}));
    // Runs before UpdateNoticeData, which needs to know whether the cats have changed. A reply
    // without userInfo counts as no change, and its dots are still taken.
    bool hasOtherCats = reply.userInfo && home->UpdateSelfStageFromUserInfo(*reply.userInfo);
    home->UpdateNoticeData(reply.notice, hasOtherCats);
    // With the notices already open there is nothing to open.
    if (!ViewHelper::GetMediator<NoticeMediator>())
        co_await Game::Command<AutoOpenNoticeViewCommand>(Token())->Execute();
    co_return Success(reply);
}

Task<CommonResult<NoticeListData>> GetNoticesCommand::Request(bool isShowLoading) {
    // The overlay depends on the argument, so it is held here and not set in the constructor. It
    // lasts until the request ends, whether by an answer or an error.
    std::optional<LoadingHold> overlay;
    if (isShowLoading) overlay.emplace(this);
    auto list = co_await Game::Service<ZorvHomeService>()->GetNotices(Token());
    Game::Model<RedPointModel>()->SetRedShow(RedPointNodeDefine::ZorvHome_Notice,
                                             Game::Model<NoticeModel>()->IsShowRedPoint(list.notices));
    co_return Success(list);
}

// The failure itself is handed on unchanged; only the dot is cleared, since nothing is known of
// new notices.
Task<Failed> GetNoticesCommand::OnFailure(Failed failure, bool) {
    Game::Model<RedPointModel>()->SetRedShow(RedPointNodeDefine::ZorvHome_Notice, false);
    co_return failure;
}

Task<CommonResult<GetFactionResponseData>> GetFactionDataCommand::Request(ZorvikDefines::EnumMBTIType camp,
                                                                          bool isSendDirty) {
    auto reply = co_await Game::Service<ZorvHomeService>()->GetFaction(FactionIdOf(camp), Token());
    // A reply that names an unknown camp raises an Error here, and the command then fails with
    // code -1.
    Game::Model<ZorvHomeModel>()->UpdateCampData(reply, isSendDirty);
    co_return Success(reply);
}

Task<CommonResult<>> PostFactionCommand::Request(ZorvikDefines::EnumMBTIType camp) {
    co_await Game::Service<ZorvHomeService>()->PostFaction(FactionIdOf(camp), Token());
    // The home's request has an overlay of its own, which it lifts for its failure box.
    auto home = Game::Command<RequestHomeDataCommand>()->Execute(camp, true);
    // Released only after the home's request has been started. If this overlay stayed, it would
    // lie over the failure box, and the player could not press its buttons.
    ReleaseOverlay();
    // The home's result is not looked at: the camp has been joined by now, whatever becomes of the
    // refresh.
    co_await Quiet(home);
    co_return Success();
}

// Makes a single try with GetHomeDataCommand, as RequestHomeDataCommand would put up its box and
// keep asking. An empty result means that the join could not be confirmed.
Task<CommonResult<>> PostFactionCommand::LookUp(ZorvikDefines::EnumMBTIType camp) {
    auto home = co_await Game::Command<GetHomeDataCommand>(Token())->Execute(camp, true);
    // Success is checked first, because after a failure the model still holds the camp from
    // before, which says nothing about this join. If ENFP was wished and the fresh home says ENFP,
    // the join did arrive.
    bool hasJoined = home.IsSuccess() && Game::Model<ZorvHomeModel>()->UserInfoData().SelfCampType() == camp;
    co_return hasJoined ? Success() : CommonResult<>();
}

Task<CommonResult<>> PostFinishTestCommand::Request(ZorvikDefines::EnumMBTIType camp) {
    co_await Game::Service<ZorvHomeService>()->PostFinishTest(FactionIdOf(camp), Token());
    co_return Success();
}

Task<bool> ReturnHomeViewCommand::ExecuteCore(bool isShow) {
    auto home = ViewHelper::GetMediator<ZorvHomeMediator>();
    if (!home) {
        Log::Error(this, "ReturnHomeView 调用失败,主页不存在");
        co_return true;
    }
    home->SetDisable({.isShow = isShow});
    if (!isShow) co_return true;

    // Kept in a variable because it decides twice: whether to wait for the whole home, and what
    // AsyncShowView is told afterwards.
    bool isStale = Game::Model<ZorvHomeModel>()->GetNextRefreshDataDirty();
    if (isStale)
        co_await RefreshHome();
    else
        Forget(Game::Command<GetHomeRedPointCommand>()->Execute());
    // A fight may have taken its place meanwhile.
    if (home == ViewHelper::GetMediator<ZorvHomeMediator>()) Forget(home->AsyncShowView(0, isStale));
    co_return true;
}

// Waits until the model holds something to show, which can be well before the request ends. While
// the failure box is open the request is unfinished, yet the empty lobby is already there.
Task<> ReturnHomeViewCommand::RefreshHome() {
    auto token = Token();
    auto home = Game::Model<ZorvHomeModel>();
    // Read before the request starts. Read later, it could already include the step that is waited
    // for, and the wait would last as long as the box does.
    int count = home->RequestCount();
    // A failed request goes on behind its box, but has counted up by then.
    auto request = Game::Command<RequestHomeDataCommand>()->Execute(home->CurFocusCampType(), false);
    // With a count of 4 at the start, the wait ends at 5, be it through real data or the empty
    // lobby. Finished() covers a request that ends without counting up.
    co_await Wait::Until([=] { return request.Finished() || home->RequestCount() != count; }, token);
}

} // namespace Zorvik
