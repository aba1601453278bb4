#include "GameProjects/GameLauncher/Command/CommonBridgeCommand/DeviceCommands.h"
#include "GameProjects/GameLauncher/Command/CommonBridgeCommand/ScreenCommands.h"
#include "GameProjects/GameLauncher/Command/CommonGameCommand/CloseGameCommand.h"
#include "GameProjects/GameLauncher/Common/MessageBox/MessageBoxCommand.h"
#include "GameProjects/GameLauncher/Common/MessageBox/StandardMessageBoxes.h"
#include "GameProjects/Games/Tovrin/Scripts/Config/Tables.h"
#include "GameProjects/Games/Tovrin/Scripts/GameBridge/BridgeCommands.h"
#include "GameProjects/Games/Tovrin/Scripts/GameContext/Command/LobbyCommands.h"
#include "GameProjects/Games/Tovrin/Scripts/GameContext/Command/ViewCommands.h"
#include "GameProjects/Games/Tovrin/Scripts/GameContext/Config/LoadAllTablesCommand.h"
#include "GameProjects/Games/Tovrin/Scripts/GameContext/Define/HttpErrorCode.h"
#include "GameProjects/Games/Tovrin/Scripts/GameContext/Match/MatchCommands.h"
#include "GameProjects/Games/Tovrin/Scripts/GameContext/Model/UserGameModel.h"
#include "GameProjects/Games/Tovrin/Scripts/GameContext/Quiz.h"
#include "GameProjects/Games/Tovrin/Scripts/Views/HomeView/HomeMediator.h"
#include "GameProjects/Games/Tovrin/Scripts/Views/NoticeView/NoticeMediator.h"
#include "foundation/Log.h"

namespace Tovrin {

namespace {

// Base64 of the host's route {"url": "chatgroup/square", "target": "app", "data": {"category": "game"}}.
constexpr auto GroupChatLink = "ew0KICAgICJ1cmwiOiJjaGF0Z3JvdXAvc3F1YXJlIiwNCiAgICAidGFyZ2V0IjoiYXBwIiwNCiAgICAiZGF0YSI"
                               "6ew0KICAgICAgICAiY2F0ZWdvcnkiOiJnYW1lIg0KICAgIH0NCn0=";

// A toast says why it is not.
bool CheckSeasonOpen() {
    constexpr int DisabledText = 116, EndedText = 117;
    auto status = Quiz::Model<UserGameModel>()->SeasonInfo().seasonStatus.status;
    if (status != "disabled" && status != "end") return true;
    Quiz::Toast(status == "end" ? EndedText : DisabledText);
    return false;
}

} // namespace

void HomeMediator::OnClickDescBtn() {
    auto url = Quiz::Model<UserGameModel>()->ExplainUrl();
    if (url.empty()) return Log::Error(this, "ExplainUrl is Empty !");
    Quiz::Command<OpenWebViewCommand>()->Execute({.url = url});
}

void HomeMediator::OnClickSeasonAwardBtn() {
    auto user = Quiz::Model<UserGameModel>();
    if (user->RewardUrl().empty()) return Log::Error(this, "RewardUrl is Empty !");
    Quiz::Command<OpenWebViewCommand>()->Execute(
        {.url = Format("{}?id={}", user->RewardUrl(), user->SeasonInfo().seasonId)});
}

void HomeMediator::OnClickJoinChatBtn() { Quiz::Command<OpenHyperLinkCommand>()->Execute(GroupChatLink); }

void HomeMediator::OnClickCloseBtn() { Quiz::Command<CloseGameCommand>()->Execute(); }

void HomeMediator::OnClickReceiveBtn() {
    Quiz::Command<OpenSeasonRewardPanelCommand>()->Execute(Quiz::Model<UserGameModel>()->SeasonReward().seasonId);
}

void HomeMediator::OnClickBackPackBtn() { Quiz::Command<OpenBackpackCommand>()->Execute(EBackpackPageType::Prop); }

void HomeMediator::OnClickTaskBtn() {
    if (CheckSeasonOpen()) Quiz::Command<OpenDailyTaskPanelCommand>()->Execute();
}

void HomeMediator::OnClickNoticeBtn() {
    if (auto board = ViewHelper::LoadSubView<NoticeMediator>(Self(), false)) Forget(board->Show());
}

void HomeMediator::OnClickSettingBtn() { Forget(Quiz::Command<OpenOptionCommand>(Token())->Execute(false, Self())); }

void HomeMediator::OnClickSeasonHistoryBtn() { Quiz::Command<OpenSeasonScheduleCommand>()->Execute(); }

void HomeMediator::OnClickLeftBtnExpand() { View()->SetLeftAreaFolded(View()->HideBtnArea->ActiveSelf()); }

Task<> HomeMediator::OnClickMatchBtnAsync() {
    // The guide's copy of the key stands above the mask.
    if (View()->IsMasked() || !CheckSeasonOpen()) co_return;
    if (Quiz::Model<UserGameModel>()->CurrentTickets() <= 0) co_return Forget(ShowTicketNotEnoughTip());

    auto token = Token();
    auto mask = View()->HoldMask();
    if (!co_await Quiz::Command<RequestMicPermissionCommand>(token)->Execute()) co_return;
    if (!co_await IsClientCurrent(token)) co_return;
    if (!co_await DoesServerAdmit(token)) co_return;

    mask = {};
    ViewHelper::Remove<GuideMediator>();
    Quiz::Command<OpenMatchViewCommand>()->Execute(true);
    ViewHelper::Remove(Self(), false);
}

// Brings the configuration up to date on the way. Without a reply there is nothing to compare with.
Task<bool> HomeMediator::IsClientCurrent(CancellationToken token) {
    auto reply = co_await Quiet(Quiz::Command<GetResourceCommand>(token)->Execute());
    token.ThrowIfCancelled();
    auto resource = reply.Value;
    if (!resource) co_return true;

    auto version = Quiz::Command<CheckResVersionCommand>()->Execute(*resource);
    if (version == ECheckVersionResult::ResVersionTooLow) {
        co_await Quiet(Quiz::Command<OpenGameExceptionCommand>(token)->Execute());
        token.ThrowIfCancelled();
        Quiz::Command<CloseGameToAppCommand>()->Execute(false, "");
    }
    if (version != ECheckVersionResult::Latest) co_return false;
    if (resource->configId == Quiz::Model<Tables>()->ConfigId()) co_return true;
    auto tables = co_await Quiz::Command<LoadAllTablesCommand>(token)->Execute(resource->configId, resource->configUrl);
    co_return tables.success;
}

Task<bool> HomeMediator::DoesServerAdmit(CancellationToken token) {
    auto check = co_await Quiz::Command<MatchCheckCommand>(token)->Execute();
    if (check.IsSuccess()) co_return true;
    if (check.ErrorCode() == HttpErrorCode::TicketsNotEnough) Forget(ShowTicketNotEnoughTip());
    if (check.ErrorCode() == HttpErrorCode::Punishment)
        co_await Quiz::Command<MessageBoxCommand>(token)->OpenOneBtnBox(
            check.Error(), Quiz::Text(SongQuizViewDefines::Language::Ok), Self());
    co_return false;
}

Task<> HomeMediator::ShowTicketNotEnoughTip() {
    constexpr int QuestionText = 128, LaterText = 127;
    auto answer = co_await Quiz::Command<MessageBoxCommand>(Token())->OpenTwoBtnBox(
        Quiz::Text(QuestionText), Quiz::Text(LaterText), Quiz::Text(SongQuizViewDefines::Language::Ok), Self());
    if (answer == EMessageBoxClickType::ClickBtn2) Quiz::Command<OpenDailyTaskPanelCommand>()->Execute();
}

} // namespace Tovrin
