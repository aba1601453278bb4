#pragma once
#include "Zorvik/Scripts/GameContext/Command/RequestCommand.h"
#include "Zorvik/Scripts/GameContext/Match/MatchRecords.h"
#include "Zorvik/Scripts/GameContext/ViewElement/SelectGame/LevelStates.h"

// One command for each request of MatchApiService. A refusal is the caller's to show, unless the command says `toast`.
namespace Zorvik {

struct GameSyncResponse;

// Stores the levels' states in SelectGameModel before it ends.
class GetMatchHomeCommand : public RequestCommand<GetHomeResponseData> {
public:
    GetMatchHomeCommand() : RequestCommand({.overlay = true, .toast = true}) {}

private:
    Task<CommonResult<GetHomeResponseData>> Request() override;
};

// Opens a room on a level, or for a save; the other id is empty.
class PostMatchCommand : public RequestCommand<PostMatchResponseData, std::string, std::string, int> {
public:
    PostMatchCommand() : RequestCommand({.overlay = true}) {}

private:
    Task<CommonResult<PostMatchResponseData>> Request(std::string levelId, std::string playId,
                                                      int voiceStatus) override;
};

class PatchMatchCommand : public RequestCommand<void, std::string, std::string> {
    Task<CommonResult<>> Request(std::string matchId, std::string levelId) override;
};

class PatchMatchVoiceCommand : public RequestCommand<void, std::string, int> {
public:
    PatchMatchVoiceCommand() : RequestCommand({.overlay = true, .toast = true}) {}

private:
    Task<CommonResult<>> Request(std::string matchId, int voiceStatus) override;
};

class PostJoinCommand : public RequestCommand<void, std::string> {
    Task<CommonResult<>> Request(std::string matchId) override;
};

class PostPrepareCommand : public RequestCommand<void, std::string, int> {
    Task<CommonResult<>> Request(std::string matchId, int prepared) override;
};

class GetSyncCommand : public RequestCommand<PostMatchResponseData, std::string, ESyncAction> {
    Task<CommonResult<PostMatchResponseData>> Request(std::string matchId, ESyncAction action) override;
};

class DeleteMatchCommand : public RequestCommand<void, std::string, EDeleteMatchReason, std::optional<int64_t>> {
    Task<CommonResult<>> Request(std::string matchId, EDeleteMatchReason reason,
                                 std::optional<int64_t> userId) override;
};

class PostInviteCommand : public RequestCommand<PostInviteResponseData, std::string, std::optional<int64_t>> {
public:
    PostInviteCommand() : RequestCommand({.logAs = "PostInviteCommand"}) {}

private:
    Task<CommonResult<PostInviteResponseData>> Request(std::string matchId, std::optional<int64_t> userId) override;
};

class PostMatchAcceptCommand : public RequestCommand<PostMatchAcceptResponseData, std::string> {
public:
    PostMatchAcceptCommand() : RequestCommand({.logAs = "PostMatchAcceptCommand"}) {}

private:
    Task<CommonResult<PostMatchAcceptResponseData>> Request(std::string inviteId) override;
};

class PostRefuseCommand : public RequestCommand<void, std::string> {
public:
    PostRefuseCommand() : RequestCommand({.logAs = "PostRefuseCommand"}) {}

private:
    Task<CommonResult<>> Request(std::string inviteId) override;
};

class PostShareCommand : public RequestCommand<PostShareResponseData, std::string, std::string> {
public:
    PostShareCommand() : RequestCommand({.logAs = "PostShareCommand"}) {}

private:
    Task<CommonResult<PostShareResponseData>> Request(std::string matchId, std::string shareTo) override;
};

class PostMatchStartCommand : public RequestCommand<void, std::string> {
public:
    PostMatchStartCommand() : RequestCommand({.overlay = true, .toast = true}) {}

private:
    Task<CommonResult<>> Request(std::string matchId) override;
};

class PostArchiveStartCommand : public RequestCommand<void, std::string, std::string> {
public:
    PostArchiveStartCommand() : RequestCommand({.overlay = true, .toast = true}) {}

private:
    Task<CommonResult<>> Request(std::string matchId, std::string playId) override;
};

class PostStopMatchCommand : public RequestCommand<void, std::string, std::string> {
public:
    PostStopMatchCommand() : RequestCommand({.overlay = true}) {}

private:
    Task<CommonResult<>> Request(std::string matchId, std::string levelId) override;
};

class PostChangeAcceptCommand : public RequestCommand<void, std::string> {
    Task<CommonResult<>> Request(std::string inviteMatchId) override;
};

class PostMembersCommand : public RequestCommand<void, std::string, int> {
    Task<CommonResult<>> Request(std::string matchId, int roomId) override;
    Task<Failed> OnFailure(Failed failure, std::string, int) override;
};

// The snapshot of a fight that is to be entered again.
class GetSyncGameCommand : public RequestCommand<GameSyncResponse, int> {
    Task<CommonResult<GameSyncResponse>> Request(int roomId) override;
};

} // namespace Zorvik
