#include "Tovrin/Scripts/FightContext/Command/Request/FightRequestCommands.h"
#include "GameLauncher/Common/Loading/LoadingCommand.h"
#include "Tovrin/Scripts/FightContext/ChooseCharacter/ChooseCharacterModel.h"
#include "Tovrin/Scripts/FightContext/Command/Request/SongFightService.h"
#include "Tovrin/Scripts/FightContext/FightController.h"
#include "Tovrin/Scripts/GameContext/Define/HttpErrorCode.h"
#include "Tovrin/Scripts/GameContext/Game.h"
#include "engine/core/Format.h"
#include "foundation/Log.h"
#include "kit/net/HttpService.h"

namespace Tovrin {

namespace {

Held<SongFightService> ServiceOf(const ICommand* command) { return command->Context()->GetService<SongFightService>(); }

std::string FailureLine(const char* command, const HttpRequestException& error) {
    return Format("{0} 失败: {1}, err: {2}", command, error.Errno(), error.Error());
}

Failed Toasted(const HttpRequestException& error) {
    if (!error.Error().empty()) Game::ToastText(error.Error());
    return Failure(error);
}

} // namespace

Task<CommonResult<>> SelectedSpriteCommand::ExecuteCore(int spriteId, bool isConfirm) {
    auto choice = Context()->GetModel<ChooseCharacterModel>();
    try {
        co_await ServiceOf(this)->RequestSelectedSprite(
            FightManager::RoomInfoModel()->RoomId(), choice->SelectSpriteData().playId, spriteId, isConfirm, Token());
        choice->SetSelectedSpriteId(spriteId);
        co_return Success();
    } catch (const HttpRequestException& error) {
        co_return Toasted(error);
    } catch (const HttpOperationCanceledException&) {
        co_return Failure(-1, "");
    }
}

Task<CommonResult<>> CommitEventFinishCommand::ExecuteCore(int64_t, std::string onFinishData) {
    try {
        co_await ServiceOf(this)->RequestEventFinish(onFinishData, Token());
        co_return Success();
    } catch (const HttpRequestException& error) {
        Log::Error(FailureLine("CommitEventFinishCommand", error));
        co_return Failure(error);
    } catch (const HttpOperationCanceledException& error) {
        Log::Error(Format("CommitEventFinishCommand 被取消: {0}, err: HttpOperationCanceledException", error.Errno()));
        co_return Failure(error.Errno(), "CanceledException");
    }
}

Task<CommonResult<>> PostEmoteCommand::ExecuteCore(int emoteId, int roomId, std::string source, std::string type) {
    try {
        co_await ServiceOf(this)->PostEmote(emoteId, roomId, source, type, Token());
        co_return Success();
    } catch (const HttpRequestException& error) {
        Log::Warning(this, error.Errno(), error.Error());
        co_return Toasted(error);
    } catch (const std::exception& error) {
        Log::Exception(error);
        co_return Failure(-1, error.what());
    }
}

Task<CommonResult<CommitAnswerResponse>> CommitAnswerCommand::ExecuteCore(int answerId, int64_t durationTime) {
    LoadingHold loading(this);
    auto room = FightManager::RoomInfoModel();
    auto sync = FightController::Instance()->SyncGameProcessor();
    int roundId = room->RoundsId();
    try {
        auto reply = co_await ServiceOf(this)->RequestCommitAnswer(room->RoomId(), room->PlayId(), roundId, answerId,
                                                                   durationTime, Token());
        sync->SetPlayerCommitAnswerResponse(roundId, answerId, int(durationTime), reply);
        co_return Success(reply);
    } catch (const HttpRequestException& error) {
        Log::Error(FailureLine("CommitAnswerCommand", error));
        co_return error.Errno() == HttpErrorCode::AnswerTooEarly ? Failure(error) : Toasted(error);
    }
}

Task<CommonResult<>> QuitGameCommand::ExecuteCore(EnumQuitGameReasonType reasonType) {
    if (reasonType == EnumQuitGameReasonType::cancel) co_return Success();
    LoadingHold loading(this);
    try {
        co_await ServiceOf(this)->RequestQuitGame(FightManager::RoomInfoModel()->RoomId(), EnumName(reasonType),
                                                  Token());
        co_return Success();
    } catch (const HttpRequestException& error) {
        Log::Error(FailureLine("QuitGameCommand", error));
        co_return Toasted(error);
    } catch (const HttpOperationCanceledException& error) {
        co_return Failure(error.Errno(), "QuitGameCommand 被取消");
    }
}

Task<CommonResult<>> SwitchVoiceCommand::ExecuteCore(bool isOpen) {
    try {
        co_await ServiceOf(this)->RequestSwitchVoice(FightManager::RoomInfoModel()->RoomId(), isOpen, Token());
        co_return Success();
    } catch (const HttpRequestException& error) {
        auto line = FailureLine("SwitchVoiceCommand", error);
        error.Errno() == HttpErrorCode::RealNameRequired ? Log::Warning(line) : Log::Error(line);
        co_return Toasted(error);
    } catch (const HttpOperationCanceledException& error) {
        Log::Error(Format("SwitchVoiceCommand 超时或被取消 ErrCode: {0}", error.Errno()));
        co_return Failure(error.Errno(), "SwitchVoiceCommand 超时或被取消");
    }
}

Task<CommonResult<SyncPlayResponse>> SyncPlayStateCommand::ExecuteCore() {
    LoadingHold loading(this);
    auto room = FightManager::RoomInfoModel();
    auto board = FightManager::ViewModel();
    bool knowsPlayers = board->TopPanelData->IsReady.Value() && board->StagePanelData->IsReady.Value();
    try {
        co_return Success(co_await ServiceOf(this)->RequestSyncPlayState(room->RoomId(), room->RoundStartEventId() - 1,
                                                                         !knowsPlayers, Token()));
    } catch (const HttpRequestException& error) {
        Log::Error(FailureLine("SyncPlayStateCommand", error));
        co_return Toasted(error);
    }
}

} // namespace Tovrin
