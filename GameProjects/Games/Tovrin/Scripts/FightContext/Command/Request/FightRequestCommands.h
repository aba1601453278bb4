#pragma once
#include "GameLauncher/Command/ServiceCall.h"
#include "Tovrin/Scripts/FightContext/Command/Request/SongFightService.h"
#include "Tovrin/Scripts/GameContext/Define/HttpErrorCode.h"

namespace Tovrin {

// The battle's requests, made by the fight context: FightManager::SongFightContext()->GetCommand<T>(token).

// Chooses a sprite; with `isConfirm` for good. To choose it twice does no harm, so a lost answer is asked for that way.
class SelectedSpriteCommand : public RequestCommand<void, int, bool> {
public:
    SelectedSpriteCommand() : RequestCommand({.kind = RequestKind::Changes, .toast = true, .cancelled = ""}) {}

private:
    Task<CommonResult<>> Request(int spriteId, bool isConfirm) override;
    Task<CommonResult<>> LookUp(int spriteId, bool isConfirm) override { return Request(spriteId, isConfirm); }
    Task<Failed> OnFailure(Failed failure, int, bool) override;
};

// No toast: the server goes on without the report after a while.
class CommitEventFinishCommand : public RequestCommand<void, int64_t, std::string> {
public:
    CommitEventFinishCommand()
        : RequestCommand(
              {.kind = RequestKind::Reports,
               .log = true,
               .cancelled = "CanceledException",
               .cancelledLog = "CommitEventFinishCommand 被取消: {0}, err: HttpOperationCanceledException"}) {}

private:
    Task<CommonResult<>> Request(int64_t userId, std::string onFinishData) override;
};

class PostEmoteCommand
    : public ServerCall<&SongFightService::PostEmote, RequestManners{.kind = RequestKind::Changes,
                                                                     .toast = true,
                                                                     .log = true,
                                                                     .warned = RequestManners::AnyErrno}> {};

// For a player who has asked for it. The player goes on answering meanwhile.
class SwitchVoiceCommand : public RequestCommand<void, bool> {
public:
    SwitchVoiceCommand()
        : RequestCommand({.kind = RequestKind::Changes,
                          .toast = true,
                          .log = true,
                          .warned = HttpErrorCode::RealNameRequired,
                          .cancelled = "SwitchVoiceCommand 超时或被取消",
                          .cancelledLog = "SwitchVoiceCommand 超时或被取消 ErrCode: {0}"}) {}

private:
    Task<CommonResult<>> Request(bool isOpen) override;
};

// Unseen; Microphone repeats it, with what is true by then.
class TellVoiceCommand : public ServerCall<&SongFightService::RequestSwitchVoice, Manners::Changes> {};

class CommitAnswerCommand : public RequestCommand<CommitAnswerResponse, int, int64_t> {
public:
    CommitAnswerCommand()
        : RequestCommand({.kind = RequestKind::Changes,
                          .overlay = true,
                          .toast = true,
                          .log = true,
                          .untoasted = {HttpErrorCode::AnswerTooEarly}}) {}

private:
    Task<CommonResult<CommitAnswerResponse>> Request(int answerId, int64_t durationTime) override;
    Task<Failed> OnFailure(Failed failure, int, int64_t) override;
};

// Leaves a battle that goes on. Only a refusal keeps the player there: one who is in no room any more has left it, and
// after a lost answer the server is told until it has heard.
class QuitGameCommand : public RequestCommand<void, EnumQuitGameReasonType> {
public:
    QuitGameCommand()
        : RequestCommand({.kind = RequestKind::Changes,
                          .overlay = true,
                          .toast = true,
                          .log = true,
                          .cancelled = "QuitGameCommand 被取消"}) {}

private:
    Task<CommonResult<>> Request(EnumQuitGameReasonType reasonType) override;
    Task<CommonResult<>> LookUp(EnumQuitGameReasonType reasonType) override;

    int _roomId = 0;
};

// The snapshot, with the events from the start of the present round.
class SyncPlayStateCommand : public RequestCommand<SyncPlayResponse> {
public:
    SyncPlayStateCommand() : RequestCommand(Manners::Asks.Shown().Logged()) {}

private:
    Task<CommonResult<SyncPlayResponse>> Request() override;
};

} // namespace Tovrin
