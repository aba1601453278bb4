/*
 * Carries out the battle's requests: each takes room, play and round from the models, calls the
 * service and stores what the battle needs from the reply. Failures of the sprite choice and of an
 * answer pass through one check that asks for a resync when the room no longer exists. Quitting
 * treats that same error as success.
 */
#include "Tovrin/Scripts/FightContext/Command/Request/FightRequestCommands.h"
#include "Tovrin/Scripts/FightContext/ChooseCharacter/ChooseCharacterModel.h"
#include "Tovrin/Scripts/FightContext/FightController.h"
#include "Tovrin/Scripts/GameContext/Command/ExitCommands.h"

namespace Tovrin {

namespace {

// The battle may have ended without a word that has arrived; a snapshot tells.
Failed AskIfBattleIsGone(Failed failure) {
    auto controller = FightController::Instance();
    // The controller may be gone by the time a request fails; then there is nothing to resync. The
    // failure itself is returned unchanged either way.
    auto sync = controller ? controller->SyncGameProcessor() : nullptr;
    if (sync && failure.errorCode == HttpErrorCode::RoomNotExist) sync->TryReSyncGameContinueConnect();
    return failure;
}

} // namespace

Task<CommonResult<>> SelectedSpriteCommand::Request(int spriteId, bool isConfirm) {
    auto choice = Context()->GetModel<ChooseCharacterModel>();
    co_await CallService<&SongFightService::RequestSelectedSprite>(
        *this, FightManager::RoomInfoModel()->RoomId(), choice->SelectSpriteData().playId, spriteId, isConfirm);
    // Stored only after the service call has returned, so a refused choice leaves the earlier one
    // in place.
    choice->SetSelectedSpriteId(spriteId);
    co_return Success();
}

Task<Failed> SelectedSpriteCommand::OnFailure(Failed failure, int, bool) {
    co_return AskIfBattleIsGone(std::move(failure));
}

Task<CommonResult<>> CommitEventFinishCommand::Request(int64_t, std::string onFinishData) {
    co_await CallService<&SongFightService::RequestEventFinish>(*this, onFinishData);
    co_return Success();
}

Task<CommonResult<>> SwitchVoiceCommand::Request(bool isOpen) {
    co_await CallService<&SongFightService::RequestSwitchVoice>(*this, FightManager::RoomInfoModel()->RoomId(), isOpen);
    co_return Success();
}

Task<CommonResult<CommitAnswerResponse>> CommitAnswerCommand::Request(int answerId, int64_t durationTime) {
    auto room = FightManager::RoomInfoModel();
    auto sync = FightController::Instance()->SyncGameProcessor();
    // The round is read before the wait, as the room may move on meanwhile: an answer sent in
    // round 3 is filed under 3 even if round 4 has begun.
    int roundId = room->RoundsId();
    auto reply = co_await CallService<&SongFightService::RequestCommitAnswer>(*this, room->RoomId(), room->PlayId(),
                                                                              roundId, answerId, durationTime);
    sync->SetPlayerCommitAnswerResponse(roundId, answerId, int(durationTime), reply);
    co_return Success(reply);
}

Task<Failed> CommitAnswerCommand::OnFailure(Failed failure, int, int64_t) {
    co_return AskIfBattleIsGone(std::move(failure));
}

Task<CommonResult<>> QuitGameCommand::Request(EnumQuitGameReasonType reasonType) {
    // A cancelled quit succeeds without telling the server anything.
    if (reasonType == EnumQuitGameReasonType::cancel) co_return Success();
    // Kept in the command because LookUp needs the same room after a lost answer, when the model
    // may have changed.
    _roomId = FightManager::RoomInfoModel()->RoomId();
    try {
        co_await CallService<&SongFightService::RequestQuitGame>(*this, _roomId, EnumName(reasonType));
    } catch (const HttpRequestException& refusal) {
        // Only a missing room counts as having left; any other refusal goes on to the caller.
        if (refusal.Errno() != HttpErrorCode::RoomNotExist) throw;
    }
    co_return Success();
}

Task<CommonResult<>> QuitGameCommand::LookUp(EnumQuitGameReasonType reasonType) {
    // Nothing is asked here: LeaveRoom takes over telling the server, and the player can go.
    LeaveRoom(_roomId, reasonType);
    co_return Success();
}

Task<CommonResult<SyncPlayResponse>> SyncPlayStateCommand::Request() {
    auto room = FightManager::RoomInfoModel();
    auto board = FightManager::ViewModel();
    // Both panels must already have their players; if either lacks them, the basic data is
    // requested too.
    bool knowsPlayers = board->TopPanelData->IsReady.Value() && board->StagePanelData->IsReady.Value();
    co_return Success(co_await CallService<&SongFightService::RequestSyncPlayState>(
        *this, room->RoomId(), room->RoundStartEventId() - 1, !knowsPlayers));
}

} // namespace Tovrin
