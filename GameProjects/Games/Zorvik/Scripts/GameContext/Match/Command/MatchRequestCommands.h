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

// Unseen, for a screen that is open already.
class RenewMatchHomeCommand : public ServerCall<&MatchApiService::GetHome, Manners::Asks> {};

// Opens a room on a level, or for a save; the other id is empty. Where the answer is lost, a second room takes the
// place of the first.
class PostMatchCommand
    : public ServerCall<&MatchApiService::PostMatch, RequestManners{.kind = RequestKind::Changes, .overlay = true}> {
    Task<CommonResult<PostMatchResponseData>> LookUp(std::string levelId, std::string playId, int voiceStatus) override;
};

// After a lost answer these fetch the room, so that it shows what has become of the change.
class PatchMatchCommand : public ServerCall<&MatchApiService::PatchMatch, Manners::Changes> {
    Task<CommonResult<>> LookUp(std::string matchId, std::string levelId) override;
};
class PostPrepareCommand : public ServerCall<&MatchApiService::PostPrepare, Manners::Changes> {
    Task<CommonResult<>> LookUp(std::string matchId, int prepared) override;
};
class DeleteMatchCommand : public ServerCall<&MatchApiService::DeleteMatch, Manners::Changes> {
    Task<CommonResult<>> LookUp(std::string matchId, EDeleteMatchReason, std::optional<int64_t> userId) override;
};

// The player has left that room, unless an invitation has led back into it meanwhile.
class LeaveMatchCommand : public RequestCommand<void, std::string> {
public:
    LeaveMatchCommand() : RequestCommand(Manners::Reports) {}

private:
    Task<CommonResult<>> Request(std::string matchId) override;
    Task<CommonResult<>> LookUp(std::string matchId) override;
};

class PatchMatchVoiceCommand : public ServerCall<&MatchApiService::PatchVoice, Manners::Changes.Shown()> {};
// Unseen; Microphone repeats it, with what is true by then.
class TellMatchVoiceCommand : public ServerCall<&MatchApiService::PatchVoice, Manners::Changes> {};
// One who is in the room may join it again.
class PostJoinCommand : public ServerCall<&MatchApiService::PostJoin, Manners::Changes> {
    Task<CommonResult<>> LookUp(std::string matchId) override;
};
class GetSyncCommand : public ServerCall<&MatchApiService::GetSync, Manners::Asks> {};
class PostInviteCommand : public ServerCall<&MatchApiService::PostInvite, Manners::Changes.Logged()> {};
class PostMatchAcceptCommand : public ServerCall<&MatchApiService::PostMatchAccept, Manners::Changes.Logged()> {};
class PostRefuseCommand : public ServerCall<&MatchApiService::PostRefuse, Manners::Changes.Logged()> {};
class PostShareCommand : public ServerCall<&MatchApiService::PostShare, Manners::Changes.Logged()> {};
// One who searches, or whose team is about to start, may start again.
class PostMatchStartCommand : public ServerCall<&MatchApiService::PostMatchStart, Manners::Changes.Shown()> {
    Task<CommonResult<>> LookUp(std::string matchId) override;
};
// Unseen, for one who searches.
class KeepSearchingCommand : public ServerCall<&MatchApiService::PostMatchStart, Manners::Asks> {};
class PostArchiveStartCommand : public ServerCall<&MatchApiService::PostArchiveStart, Manners::Changes.Shown()> {
    Task<CommonResult<>> LookUp(std::string matchId, std::string playId) override;
};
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
