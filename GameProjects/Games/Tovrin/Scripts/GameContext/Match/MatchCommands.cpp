#include "Tovrin/Scripts/GameContext/Match/MatchCommands.h"
#include "GameLauncher/Common/Loading/LoadingCommand.h"
#include "Tovrin/Scripts/GameContext/Define/HttpErrorCode.h"
#include "Tovrin/Scripts/GameContext/Game.h"
#include "Tovrin/Scripts/GameContext/Match/MatchModel.h"
#include "Tovrin/Scripts/GameContext/Match/MatchService.h"
#include "foundation/Log.h"
#include "kit/net/HttpRequestException.h"

namespace Tovrin {

Task<JoinMatchResult> JoinMatchCommand::ExecuteCore(int64_t joinTimestampMs, std::string matchId) {
    try {
        auto reply = co_await Attach(Game::Service<MatchService>()->PostMatchRequest(joinTimestampMs, matchId, Token()),
                                     Token());
        if (!reply || !reply->tips) co_return {};
        Game::Model<MatchModel>()->SetMatchTips(*reply->tips);
        co_return {.ok = true};
    } catch (const HttpOperationCanceledException&) {
    } catch (const HttpRequestException& error) {
        Game::ToastText(error.Error());
        co_return {.code = error.Errno()};
    } catch (const std::exception& error) {
        Log::Exception(error);
    }
    co_return {.code = -1};
}

Task<CommonResult<bool>> MatchCheckCommand::ExecuteCore() {
    try {
        co_await Game::Service<MatchService>()->PostMatchCheckRequest(Token());
        co_return Success(true);
    } catch (const HttpRequestException& error) {
        if (error.Errno() != HttpErrorCode::Punishment && error.Errno() != HttpErrorCode::TicketsNotEnough)
            Game::ToastText(error.Error());
        co_return Failure(error);
    } catch (const std::exception& error) {
        Log::Exception(error);
        co_return Failure(-1, error.what());
    }
}

Task<ConfirmMatchResult> ConfirmMatchCommand::ExecuteCore(int roomId) {
    try {
        auto reply = co_await Game::Service<MatchService>()->PostMatchConfirm(roomId, Token());
        co_return {.error = reply ? reply->error : ""};
    } catch (const HttpOperationCanceledException&) {
    } catch (const HttpRequestException& error) {
        co_return {error.Errno(), error.Error()};
    } catch (const std::exception& error) {
        Log::Exception(error);
    }
    co_return {.code = -1};
}

Task<bool> ExitMatchCommand::ExecuteCore() {
    LoadingHold loading(this);
    try {
        auto reply = co_await Attach(Game::Service<MatchService>()->DeleteMatchRequest(), Token());
        co_return reply.has_value();
    } catch (const HttpOperationCanceledException&) {
    } catch (const HttpRequestException& error) {
        Game::ToastText(error.Error());
    } catch (const std::exception& error) {
        Log::Exception(error);
    }
    co_return false;
}

} // namespace Tovrin
