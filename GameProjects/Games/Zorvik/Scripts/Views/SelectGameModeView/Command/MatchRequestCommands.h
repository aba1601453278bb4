#pragma once
#include "GameLauncher/Command/ServiceCall.h"
#include "Zorvik/Scripts/GameContext/Match/MatchApiService.h"

// One command for each request of MatchApiService. A refusal is the caller's to show, unless the command is Shown.
namespace Zorvik {

// Stores the levels' states in SelectGameModel before it ends.
class GetMatchHomeCommand : public RequestCommand<GetHomeResponseData> {
public:
    GetMatchHomeCommand() : RequestCommand(Manners::Asks.Shown()) {}

private:
    Task<CommonResult<GetHomeResponseData>> Request() override;
};

// Opens a room on a level, or for a save; the other id is empty.
class PostMatchCommand : public RequestCommand<PostMatchResponseData, std::string, std::string, int> {
public:
    PostMatchCommand() : RequestCommand({.kind = RequestKind::Changes, .overlay = true}) {}

private:
    Task<CommonResult<PostMatchResponseData>> Request(std::string levelId, std::string playId,
                                                      int voiceStatus) override;
    Task<Failed> OnFailure(Failed failure, std::string, std::string, int) override;

    // Cancelled when the player goes for another room.
    CancellationToken _entry;
};

class PatchMatchCommand : public ServerCall<&MatchApiService::PatchMatch, Manners::Changes> {};
class PatchMatchVoiceCommand : public ServerCall<&MatchApiService::PatchVoice, Manners::Changes.Shown()> {};
class PostJoinCommand : public ServerCall<&MatchApiService::PostJoin, Manners::Changes> {};
class PostPrepareCommand : public ServerCall<&MatchApiService::PostPrepare, Manners::Changes> {};
class GetSyncCommand : public ServerCall<&MatchApiService::GetSync, Manners::Asks> {};
class DeleteMatchCommand : public ServerCall<&MatchApiService::DeleteMatch, Manners::Changes> {};
class PostInviteCommand : public ServerCall<&MatchApiService::PostInvite, Manners::Changes.Logged()> {};
class PostMatchAcceptCommand : public ServerCall<&MatchApiService::PostMatchAccept, Manners::Changes.Logged()> {};
class PostRefuseCommand : public ServerCall<&MatchApiService::PostRefuse, Manners::Changes.Logged()> {};
class PostShareCommand : public ServerCall<&MatchApiService::PostShare, Manners::Changes.Logged()> {};
class PostMatchStartCommand : public ServerCall<&MatchApiService::PostMatchStart, Manners::Changes.Shown()> {};
class PostArchiveStartCommand : public ServerCall<&MatchApiService::PostArchiveStart, Manners::Changes.Shown()> {};
class PostStopMatchCommand : public ServerCall<&MatchApiService::PostStopMatch,
                                               RequestManners{.kind = RequestKind::Changes, .overlay = true}> {};
class PostChangeAcceptCommand : public ServerCall<&MatchApiService::PostChangeAccept, Manners::Changes> {};

class PostMembersCommand : public RequestCommand<void, std::string, int> {
public:
    PostMembersCommand() : RequestCommand(Manners::Changes) {}

private:
    Task<CommonResult<>> Request(std::string matchId, int roomId) override;
    Task<Failed> OnFailure(Failed failure, std::string, int) override;
};

// The snapshot of a fight that is to be entered again.
class GetSyncGameCommand : public RequestCommand<GameSyncResponse, int> {
public:
    GetSyncGameCommand() : RequestCommand(Manners::Asks) {}

private:
    Task<CommonResult<GameSyncResponse>> Request(int roomId) override;
};

} // namespace Zorvik
