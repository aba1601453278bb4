#pragma once
#include "Tovrin/Scripts/FightContext/DataStruct/FightResponses.h"
#include "framework/mvs/BaseCommandAsync.h"
#include "framework/mvs/CommonResult.h"

namespace Tovrin {

// The battle's requests, made by the fight context: FightManager::SongFightContext()->GetCommand<T>(token).
// A refusal is a failure with the server's number and text, and unless said otherwise that text has been toasted.

// Chooses a sprite; with `isConfirm` for good.
class SelectedSpriteCommand : public BaseCommandResultAsync<CommonResult<>, int, bool> {
    Task<CommonResult<>> ExecuteCore(int spriteId, bool isConfirm) override;
};

// No toast: the server goes on without the report after a while.
class CommitEventFinishCommand : public BaseCommandResultAsync<CommonResult<>, int64_t, std::string> {
    Task<CommonResult<>> ExecuteCore(int64_t userId, std::string onFinishData) override;
};

class PostEmoteCommand : public BaseCommandResultAsync<CommonResult<>, int, int, std::string, std::string> {
    Task<CommonResult<>> ExecuteCore(int emoteId, int roomId, std::string source, std::string type) override;
};

// The player goes on answering meanwhile.
class SwitchVoiceCommand : public BaseCommandResultAsync<CommonResult<>, bool> {
    Task<CommonResult<>> ExecuteCore(bool isOpen) override;
};

// The following hold the loading overlay.

// Being too early is not toasted.
class CommitAnswerCommand : public BaseCommandResultAsync<CommonResult<CommitAnswerResponse>, int, int64_t> {
    Task<CommonResult<CommitAnswerResponse>> ExecuteCore(int answerId, int64_t durationTime) override;
};

class QuitGameCommand : public BaseCommandResultAsync<CommonResult<>, EnumQuitGameReasonType> {
    Task<CommonResult<>> ExecuteCore(EnumQuitGameReasonType reasonType) override;
};

// The snapshot, with the events from the start of the present round.
class SyncPlayStateCommand : public BaseCommandResultAsync<CommonResult<SyncPlayResponse>> {
    Task<CommonResult<SyncPlayResponse>> ExecuteCore() override;
};

} // namespace Tovrin
