#pragma once
#include "GameLauncher/Command/ServiceCall.h"
#include "Zorvik/Scripts/FightContext/Service/FightApiService.h"
#include "Zorvik/Scripts/Views/Fight/RequestCommand/RoundCall.h"

// Requests of FightApiService as commands of the fight's context. Others lie beside the screens that make them.
namespace Zorvik {

// Tells the server that an event has been shown.
class EventCallbackCommand : public ServerCall<&FightApiService::EventCallback, Manners::Reports> {};

// Puts the boards into the fight model.
class GetPlayRankCommand : public RequestCommand<void> {
public:
    GetPlayRankCommand() : RequestCommand(Manners::Asks) {}

private:
    Task<CommonResult<>> Request() override;
};

// In the present round. After a lost answer its counts are 0.
class UsePropCommand : public TurnCommand<UsePropResponse, int, int> {
public:
    Task<CommonResult<UsePropResponse>> Execute(int propId, int cardId = 0) {
        return TurnCommand::Execute(propId, cardId);
    }

private:
    Task<CommonResult<UsePropResponse>> Request(int propId, int cardId) override;
};

// The guide vocal, of which no message tells. A singer whose answer is lost may have paid, and is to hear it.
class UseGuideVocalCommand : public UsePropCommand {
    Task<CommonResult<UsePropResponse>> LookUp(int, int) override { co_return Success(UsePropResponse{.isFree = 1}); }
};

// Chooses what to sing.
class PostSnippetCommand : public RoundCall<&FightApiService::SelectSnippet, Manners::Changes.Shown()> {};
// A refusal costs the player the song.
class PostScoreCommand : public ServerCall<&FightApiService::ReportSingScore,
                                           RequestManners{.kind = RequestKind::Reports, .toast = true}> {};
class PostRecordCommand : public ServerCall<&FightApiService::ReportSingRecord, Manners::Reports> {};

// Asks what counts of that which was recognised during a singer card. The next recognition says it again.
class PostSingCommand : public ServerCall<&FightApiService::ReportSingerSing, Manners::Asks> {};

// Gives up a singer card.
class DeleteChallengeCommand : public RoundCall<&FightApiService::AbandonSingerChallenge, Manners::Changes.Shown()> {};

// Asks the partner to save, and takes that back; agrees to the partner's wish, or refuses it.
class PostArchiveCommand : public OutcomeCall<&FightApiService::PostArchive, Manners::Changes.Shown()> {};
class PostArchiveCancelCommand : public OutcomeCall<&FightApiService::PostArchiveCancel, Manners::Changes.Shown()> {};
class PostArchiveAgreeCommand : public OutcomeCall<&FightApiService::PostArchiveAgree,
                                                   RequestManners{.kind = RequestKind::Changes, .toast = true}> {};
class PostArchiveRefuseCommand : public OutcomeCall<&FightApiService::PostArchiveRefuse, Manners::Changes.Shown()> {};

// Nothing in the game runs these. To pass is GiveUpPlayCardCommand; to revive, or not, is in ReviveCommands.h.
class DeleteRoundCommand : public ServerCall<&FightApiService::PlayerSkipRound, Manners::Changes.Logged()> {};
class PostReviveCommand : public ServerCall<&FightApiService::Revive, Manners::Changes.Logged()> {};
class PostSkipReviveCommand : public ServerCall<&FightApiService::SkipRevive, Manners::Changes.Logged()> {};
class PostResultCommand : public ServerCall<&FightApiService::ReportAcrResult, Manners::Reports> {};
class PostInvitationCommand : public ServerCall<&FightApiService::SaveInvitation, Manners::Changes.Logged()> {};
class PostPartnerOfflineCommand : public ServerCall<&FightApiService::PostPartnerOffline, Manners::Reports.Logged()> {};
class GetSyncPlayCommand : public RequestCommand<GameSyncResponse, std::string, int> {
public:
    GetSyncPlayCommand() : RequestCommand(Manners::Asks.Logged()) {}

private:
    Task<CommonResult<GameSyncResponse>> Request(std::string playId, int roomId) override;
};

} // namespace Zorvik
