/*
 * Answers the keys of the home screen. Many just run a command that opens a page or panel, while
 * OnClickMatchBtnAsync leads to the matching screen through a chain of checks: season, ticket,
 * microphone, client and configuration, and at last the server. The first check that fails ends
 * the chain, so each later one may rely on those before it. HasTicket works with the refresh state
 * that LoadHomeData keeps: it sets _isAwaited, waits for _refresh and reads _retry.
 */
#include "GameLauncher/Command/CommonBridgeCommand/DeviceCommands.h"
#include "GameLauncher/Command/CommonBridgeCommand/ScreenCommands.h"
#include "GameLauncher/Command/CommonGameCommand/CloseGameCommand.h"
#include "GameLauncher/Common/CommonLanguage/CommonLanguages.h"
#include "GameLauncher/Common/CommonLanguage/ELanguageKey.h"
#include "GameLauncher/Common/MessageBox/MessageBoxCommand.h"
#include "Tovrin/Scripts/Config/Tables.h"
#include "Tovrin/Scripts/GameBridge/BridgeCommands.h"
#include "Tovrin/Scripts/GameContext/Command/ExitCommands.h"
#include "Tovrin/Scripts/GameContext/Command/LobbyCommands.h"
#include "Tovrin/Scripts/GameContext/Command/ViewCommands.h"
#include "Tovrin/Scripts/GameContext/Config/LoadAllTablesCommand.h"
#include "Tovrin/Scripts/GameContext/Define/HttpErrorCode.h"
#include "Tovrin/Scripts/GameContext/Game.h"
#include "Tovrin/Scripts/GameContext/Match/MatchCommands.h"
#include "Tovrin/Scripts/GameContext/Model/UserGameModel.h"
#include "Tovrin/Scripts/Views/HomeView/HomeMediator.h"
#include "Tovrin/Scripts/Views/NoticeView/NoticeMediator.h"
#include "foundation/Log.h"

namespace Tovrin {

namespace {

// Base64 of the host's route {"url": "chatgroup/square", "target": "app", "data": {"category": "game"}}.
constexpr auto GroupChatLink = "ew0KICAgICJ1cmwiOiJjaGF0Z3JvdXAvc3F1YXJlIiwNCiAgICAidGFyZ2V0IjoiYXBwIiwNCiAgICAiZGF0YSI"
                               "6ew0KICAgICAgICAiY2F0ZWdvcnkiOiJnYW1lIg0KICAgIH0NCn0=";

// A toast says why it is not.
bool CheckSeasonOpen() {
    auto status = Game::Model<UserGameModel>()->SeasonInfo().seasonStatus.status;
    // Only these two statuses count as closed. Any other text passes, an empty one included, and
    // for a match the server still has its say in DoesServerAdmit.
    if (status != "disabled" && status != "end") return true;
    Game::Toast(status == "end" ? LanguageKey::SeasonHasEnded : LanguageKey::SeasonNotOpen);
    return false;
}

} // namespace

void HomeMediator::OnClickDescBtn() {
    auto url = Game::Model<UserGameModel>()->ExplainUrl();
    // Without an address there is nothing to open, so the tap ends in the log.
    if (url.empty()) return Log::Error(this, "ExplainUrl is Empty !");
    Game::Command<OpenWebViewCommand>()->Execute({.url = url});
}

void HomeMediator::OnClickSeasonAwardBtn() {
    auto user = Game::Model<UserGameModel>();
    if (user->RewardUrl().empty()) return Log::Error(this, "RewardUrl is Empty !");
    Game::Command<OpenWebViewCommand>()->Execute(
        {.url = Format("{}?id={}", user->RewardUrl(), user->SeasonInfo().seasonId)});
}

void HomeMediator::OnClickJoinChatBtn() { Game::Command<OpenHyperLinkCommand>()->Execute(GroupChatLink); }

void HomeMediator::OnClickCloseBtn() { Game::Command<CloseGameCommand>()->Execute(); }

void HomeMediator::OnClickReceiveBtn() {
    Game::Command<OpenSeasonRewardPanelCommand>()->Execute(Game::Model<UserGameModel>()->SeasonReward().seasonId);
}

void HomeMediator::OnClickBackPackBtn() { Game::Command<OpenBackpackCommand>()->Execute(EBackpackPageType::Prop); }

void HomeMediator::OnClickTaskBtn() {
    if (CheckSeasonOpen()) Game::Command<OpenDailyTaskPanelCommand>()->Execute();
}

void HomeMediator::OnClickNoticeBtn() {
    if (auto board = ViewHelper::LoadSubView<NoticeMediator>(Self())) Forget(board->Show());
}

void HomeMediator::OnClickSettingBtn() { Forget(Game::Command<OpenOptionCommand>(Token())->Execute(false, Self())); }

void HomeMediator::OnClickSeasonHistoryBtn() { Game::Command<OpenSeasonScheduleCommand>()->Execute(); }

// The present state is read from the area itself: active means that this tap folds, inactive that
// it unfolds.
void HomeMediator::OnClickLeftBtnExpand() { View()->SetLeftAreaFolded(View()->HideBtnArea->ActiveSelf()); }

Task<> HomeMediator::OnClickMatchBtnAsync() {
    // The guide's copy of the key stands above the mask.
    if (View()->IsMasked() || !CheckSeasonOpen()) co_return;
    // Taken once, so that the waits below belong to the visit in which the key was tapped.
    auto token = Token();
    if (!co_await HasTicket(token)) co_return;

    // The host may never answer for the person, who may turn elsewhere meanwhile, or tap again: that ends this wait.
    if (!co_await Game::Command<RequestMicPermissionCommand>(token)->Execute()) co_return;
    // No mask was held during the waits above, so the screen is looked at again. Of two taps that
    // both got this far, the first to go on holds the mask and the other ends here.
    if (View()->IsMasked() || !View()->NaviBtn_Home->IsSelect()) co_return;

    // Both holds are locals, so each early co_return below releases the mask and the loading sign
    // by itself.
    auto mask = View()->HoldMask();
    LoadingHold loading(this);
    if (!co_await IsClientCurrent(token)) co_return;
    if (!co_await DoesServerAdmit(token)) co_return;

    // The mask is given back while its view is still in place. The screen removes itself last,
    // after the matching screen has been opened, so nothing may use the view after that.
    mask = {};
    ViewHelper::Remove<GuideMediator>();
    Game::Command<OpenMatchViewCommand>()->Execute(true);
    ViewHelper::Remove(Self(), false);
}

// Tickets come back with time, so the server is asked anew before a player is sent away without one.
Task<bool> HomeMediator::HasTicket(CancellationToken token) {
    auto user = Game::Model<UserGameModel>();
    if (user->CurrentTickets() > 0) co_return true;
    LoadingHold loading(this);
    // Set before RefreshData, because a load that starts at once reads and clears it. If a refresh
    // is running already, the round after it takes the flag, and waiting for _refresh covers both.
    _isAwaited = true;
    RefreshData();
    co_await Attach(_refresh, token);
    if (user->CurrentTickets() > 0) co_return true;
    // Where the server has not answered, nobody knows.
    if (!_retry) Forget(ShowTicketNotEnoughTip());
    co_return false;
}

// Brings the configuration up to date on the way. Without a network there is no duel, as the player has been told;
// after a refusal there is nothing to compare with.
Task<bool> HomeMediator::IsClientCurrent(CancellationToken token) {
    auto reply = co_await Game::Command<GetResourceCommand>(token)->Execute();
    if (!reply.IsSuccess()) co_return true;

    auto& resource = reply.Value();
    auto version = Game::Command<CheckResVersionCommand>()->Execute(resource);
    // A client that is too old cannot be helped by new tables, so the game is closed. Any other
    // result but Latest stops the match as well, without closing it.
    if (version == ECheckVersionResult::ResVersionTooLow) Forget(CloseBrokenGame());
    if (version != ECheckVersionResult::Latest) co_return false;
    // The same id means that the loaded tables are current, and the download is spared.
    if (resource.configId == Game::Model<Tables>()->ConfigId()) co_return true;
    auto tables = co_await Game::Command<LoadAllTablesCommand>(token)->Execute(resource.configId, resource.configUrl);
    if (!tables.success) Game::ToastText(CommonLanguages::Get(ELanguageKey::NetworkBusy));
    // With tables that failed to load the match does not begin, and the toast above gives the
    // reason.
    co_return tables.success;
}

// Of the refusals only two are explained here, missing tickets with the offer of tasks and a
// punishment with the reply's own text. Whatever the error, the result is false.
Task<bool> HomeMediator::DoesServerAdmit(CancellationToken token) {
    auto check = co_await Game::Command<MatchCheckCommand>(token)->Execute();
    if (check.IsSuccess()) co_return true;
    if (check.ErrorCode() == HttpErrorCode::TicketsNotEnough) Forget(ShowTicketNotEnoughTip());
    if (check.ErrorCode() == HttpErrorCode::Punishment)
        Forget(
            Game::Command<MessageBoxCommand>(token)->OpenOneBtnBox(check.Error(), Game::Text(LanguageKey::Ok), Self()));
    co_return false;
}

Task<> HomeMediator::ShowTicketNotEnoughTip() {
    auto answer = co_await Game::Command<MessageBoxCommand>(Token())->OpenTwoBtnBox(
        Game::Text(LanguageKey::OutOfTickets), Game::Text(LanguageKey::Later), Game::Text(LanguageKey::Ok), Self());
    // The second button is Ok and leads to the tasks. Later, or any other answer, just ends the
    // tip.
    if (answer == EMessageBoxClickType::ClickBtn2) Game::Command<OpenDailyTaskPanelCommand>()->Execute();
}

} // namespace Tovrin
