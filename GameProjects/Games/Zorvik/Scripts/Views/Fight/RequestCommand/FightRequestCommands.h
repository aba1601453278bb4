#pragma once
#include "Zorvik/Scripts/FightContext/Service/FightResponses.h"
#include "Zorvik/Scripts/GameContext/Command/RequestCommand.h"

// The requests of FightApiService as commands of the fight's context.
namespace Zorvik {

// Tells the server that an event has been shown.
class EventCallbackCommand : public RequestCommand<void, std::string> {
    Task<CommonResult<>> Request(std::string params) override;
};

// Puts the boards into the fight model.
class GetPlayRankCommand : public RequestCommand<void> {
    Task<CommonResult<>> Request() override;
};

class GetSyncPlayCommand : public RequestCommand<GameSyncResponse, std::string, int> {
public:
    GetSyncPlayCommand() : RequestCommand({.logAs = "GetSyncPlayCommand"}) {}

private:
    Task<CommonResult<GameSyncResponse>> Request(std::string playId, int roomId) override;
};

// In the present round.
class UsePropCommand : public RequestCommand<UsePropResponse, int, int> {
public:
    UsePropCommand() : RequestCommand({.overlay = true, .toast = true}) {}
    Task<CommonResult<UsePropResponse>> Execute(int propId, int cardId = 0) {
        return RequestCommand::Execute(propId, cardId);
    }

private:
    Task<CommonResult<UsePropResponse>> Request(int propId, int cardId) override;
};

// Passes the turn.
class DeleteRoundCommand : public RequestCommand<void, int, std::string, int> {
public:
    DeleteRoundCommand() : RequestCommand({.logAs = "DeleteRoundCommand"}) {}

private:
    Task<CommonResult<>> Request(int roomId, std::string playId, int roundId) override;
};

class PostReviveCommand : public RequestCommand<void, int, std::string, int> {
public:
    PostReviveCommand() : RequestCommand({.logAs = "PostReviveCommand"}) {}

private:
    Task<CommonResult<>> Request(int roomId, std::string playId, int roundId) override;
};

class PostSkipReviveCommand : public RequestCommand<void, int, std::string, int> {
public:
    PostSkipReviveCommand() : RequestCommand({.logAs = "PostSkipReviveCommand"}) {}

private:
    Task<CommonResult<>> Request(int roomId, std::string playId, int roundId) override;
};

// Chooses what to sing.
class PostSnippetCommand : public RequestCommand<void, int, std::string, int, int> {
public:
    PostSnippetCommand() : RequestCommand({.overlay = true, .toast = true}) {}

private:
    Task<CommonResult<>> Request(int roomId, std::string playId, int roundId, int snippetId) override;
};

class PostScoreCommand : public RequestCommand<void, int, std::string, int, int, int, int, std::string> {
    Task<CommonResult<>> Request(int roomId, std::string playId, int roundId, int snippetId, int score, int duration,
                                 std::string acrMusics) override;
};

class PostRecordCommand : public RequestCommand<void, int, std::string, int, int, int, std::string, int> {
    Task<CommonResult<>> Request(int roomId, std::string playId, int roundId, int cardId, int snippetId,
                                 std::string audioUrl, int score) override;
};

// What was recognised during a singer card.
class PostSingCommand : public RequestCommand<PostSingerSingResponseData, int, std::string, int, int64_t, int, int64_t,
                                              std::string, int> {
    Task<CommonResult<PostSingerSingResponseData>> Request(int roomId, std::string playId, int roundId,
                                                           int64_t singerId, int failedCount, int64_t acrCostTime,
                                                           std::string musics, int mockSuccess) override;
};

class PostResultCommand
    : public RequestCommand<void, std::string, std::string, int, int, int, int, std::string, std::string, std::string> {
    Task<CommonResult<>> Request(std::string roomId, std::string playId, int roundId, int cardId, int singerId,
                                 int singerSongSeq, std::string acrError, std::string audioUrl,
                                 std::string acrResult) override;
};

// Gives up a singer card.
class DeleteChallengeCommand : public RequestCommand<void, int, std::string, int> {
public:
    DeleteChallengeCommand() : RequestCommand({.overlay = true, .toast = true}) {}

private:
    Task<CommonResult<>> Request(int roomId, std::string playId, int roundId) override;
};

class PostInvitationCommand : public RequestCommand<PostInvitationResponseData, int, std::string> {
public:
    PostInvitationCommand() : RequestCommand({.logAs = "PostInvitationCommand"}) {}

private:
    Task<CommonResult<PostInvitationResponseData>> Request(int roomId, std::string playId) override;
};

// Asks the partner to save.
class PostArchiveCommand : public RequestCommand<void, int, std::string> {
public:
    PostArchiveCommand() : RequestCommand({.overlay = true, .toast = true}) {}

private:
    Task<CommonResult<>> Request(int roomId, std::string playId) override;
};

class PostArchiveCancelCommand : public RequestCommand<void, int, std::string> {
public:
    PostArchiveCancelCommand() : RequestCommand({.overlay = true, .toast = true}) {}

private:
    Task<CommonResult<>> Request(int roomId, std::string playId) override;
};

class PostArchiveAgreeCommand : public RequestCommand<void, int, std::string, EPauseReason> {
public:
    PostArchiveAgreeCommand() : RequestCommand({.toast = true}) {}

private:
    Task<CommonResult<>> Request(int roomId, std::string playId, EPauseReason reason) override;
};

class PostArchiveRefuseCommand : public RequestCommand<void, int, std::string, EPauseReason> {
public:
    PostArchiveRefuseCommand() : RequestCommand({.overlay = true, .toast = true}) {}

private:
    Task<CommonResult<>> Request(int roomId, std::string playId, EPauseReason reason) override;
};

class PostPartnerOfflineCommand : public RequestCommand<void, int, std::string, int64_t> {
public:
    PostPartnerOfflineCommand() : RequestCommand({.logAs = "PostPartnerOfflineCommand"}) {}

private:
    Task<CommonResult<>> Request(int roomId, std::string playId, int64_t partnerId) override;
};

} // namespace Zorvik
