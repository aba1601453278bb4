#pragma once
#include "GameLauncher/Command/ServiceCall.h"
#include "Zorvik/Scripts/FightContext/Service/FightApiService.h"
#include "Zorvik/Scripts/Views/Fight/RequestCommand/TurnCommand.h"

// The requests of FightApiService as commands of the fight's context.
namespace Zorvik {

// Tells the server that an event has been shown.
class EventCallbackCommand : public ServerCall<&FightApiService::EventCallback> {};

// Puts the boards into the fight model.
class GetPlayRankCommand : public RequestCommand<void> {
    Task<CommonResult<>> Request() override;
};

class GetSyncPlayCommand : public RequestCommand<GameSyncResponse, std::string, int> {
public:
    GetSyncPlayCommand() : RequestCommand(Manners::Logged) {}

private:
    Task<CommonResult<GameSyncResponse>> Request(std::string playId, int roomId) override;
};

// In the present round.
class UsePropCommand : public TurnCommand<UsePropResponse, int, int> {
public:
    Task<CommonResult<UsePropResponse>> Execute(int propId, int cardId = 0) {
        return TurnCommand::Execute(propId, cardId);
    }

private:
    Task<CommonResult<UsePropResponse>> Request(int propId, int cardId) override;
};

// Passes the turn.
class DeleteRoundCommand : public ServerCall<&FightApiService::PlayerSkipRound, Manners::Logged> {};
class PostReviveCommand : public ServerCall<&FightApiService::Revive, Manners::Logged> {};
class PostSkipReviveCommand : public ServerCall<&FightApiService::SkipRevive, Manners::Logged> {};

// Chooses what to sing.
class PostSnippetCommand : public ServerCall<&FightApiService::SelectSnippet, Manners::Shown> {};
class PostScoreCommand : public ServerCall<&FightApiService::ReportSingScore> {};
class PostRecordCommand : public ServerCall<&FightApiService::ReportSingRecord> {};

// What was recognised during a singer card.
class PostSingCommand : public ServerCall<&FightApiService::ReportSingerSing> {};
class PostResultCommand : public ServerCall<&FightApiService::ReportAcrResult> {};

// Gives up a singer card.
class DeleteChallengeCommand : public ServerCall<&FightApiService::AbandonSingerChallenge, Manners::Shown> {};
class PostInvitationCommand : public ServerCall<&FightApiService::SaveInvitation, Manners::Logged> {};

// Asks the partner to save.
class PostArchiveCommand : public ServerCall<&FightApiService::PostArchive, Manners::Shown> {};
class PostArchiveCancelCommand : public ServerCall<&FightApiService::PostArchiveCancel, Manners::Shown> {};
class PostArchiveAgreeCommand : public ServerCall<&FightApiService::PostArchiveAgree, RequestManners{.toast = true}> {};
class PostArchiveRefuseCommand : public ServerCall<&FightApiService::PostArchiveRefuse, Manners::Shown> {};
class PostPartnerOfflineCommand : public ServerCall<&FightApiService::PostPartnerOffline, Manners::Logged> {};

} // namespace Zorvik
