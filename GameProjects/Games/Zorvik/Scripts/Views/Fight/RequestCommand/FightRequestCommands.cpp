#include "Zorvik/Scripts/Views/Fight/RequestCommand/FightRequestCommands.h"
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/FightContext/Service/FightApiService.h"

namespace Zorvik {

namespace {
Held<FightApiService> FightApi() { return Fight::Service<FightApiService>(); }
} // namespace

Task<CommonResult<>> EventCallbackCommand::Request(std::string params) {
    co_await FightApi()->EventCallback(params);
    co_return Success();
}

Task<CommonResult<>> GetPlayRankCommand::Request() {
    auto model = ZorvikFightModel::Ins();
    model->SetRankList(co_await FightApi()->GetPlayRank(model->PlayId()));
    co_return Success();
}

Task<CommonResult<GameSyncResponse>> GetSyncPlayCommand::Request(std::string playId, int roomId) {
    co_return Success(co_await FightApi()->SyncGamePlay(playId, roomId));
}

Task<CommonResult<UsePropResponse>> UsePropCommand::Request(int propId, int cardId) {
    auto model = ZorvikFightModel::Ins();
    co_return Success(co_await FightApi()->UseProp(model->RoomId(), model->PlayId(), model->Round(), propId, cardId));
}

Task<CommonResult<>> DeleteRoundCommand::Request(int roomId, std::string playId, int roundId) {
    co_await FightApi()->PlayerSkipRound(roomId, playId, roundId);
    co_return Success();
}

Task<CommonResult<>> PostReviveCommand::Request(int roomId, std::string playId, int roundId) {
    co_await FightApi()->Revive(roomId, playId, roundId);
    co_return Success();
}

Task<CommonResult<>> PostSkipReviveCommand::Request(int roomId, std::string playId, int roundId) {
    co_await FightApi()->SkipRevive(roomId, playId, roundId);
    co_return Success();
}

Task<CommonResult<>> PostSnippetCommand::Request(int roomId, std::string playId, int roundId, int snippetId) {
    co_await FightApi()->SelectSnippet(roomId, playId, roundId, snippetId);
    co_return Success();
}

Task<CommonResult<>> PostScoreCommand::Request(int roomId, std::string playId, int roundId, int snippetId, int score,
                                               int duration, std::string acrMusics) {
    co_await FightApi()->ReportSingScore(roomId, playId, roundId, snippetId, score, duration, acrMusics);
    co_return Success();
}

Task<CommonResult<>> PostRecordCommand::Request(int roomId, std::string playId, int roundId, int cardId, int snippetId,
                                                std::string audioUrl, int score) {
    co_await FightApi()->ReportSingRecord(roomId, playId, roundId, cardId, snippetId, audioUrl, score);
    co_return Success();
}

Task<CommonResult<PostSingerSingResponseData>> PostSingCommand::Request(int roomId, std::string playId, int roundId,
                                                                        int64_t singerId, int failedCount,
                                                                        int64_t acrCostTime, std::string musics,
                                                                        int mockSuccess) {
    co_return Success(co_await FightApi()->ReportSingerSing(roomId, playId, roundId, singerId, failedCount, acrCostTime,
                                                            musics, mockSuccess));
}

Task<CommonResult<>> PostResultCommand::Request(std::string roomId, std::string playId, int roundId, int cardId,
                                                int singerId, int singerSongSeq, std::string acrError,
                                                std::string audioUrl, std::string acrResult) {
    co_await FightApi()->ReportAcrResult(roomId, playId, roundId, cardId, singerId, singerSongSeq, acrError, audioUrl,
                                         acrResult);
    co_return Success();
}

Task<CommonResult<>> DeleteChallengeCommand::Request(int roomId, std::string playId, int roundId) {
    co_await FightApi()->AbandonSingerChallenge(roomId, playId, roundId);
    co_return Success();
}

Task<CommonResult<PostInvitationResponseData>> PostInvitationCommand::Request(int roomId, std::string playId) {
    co_return Success(co_await FightApi()->SaveInvitation(roomId, playId));
}

Task<CommonResult<>> PostArchiveCommand::Request(int roomId, std::string playId) {
    co_await FightApi()->PostArchive(roomId, playId, Token());
    co_return Success();
}

Task<CommonResult<>> PostArchiveCancelCommand::Request(int roomId, std::string playId) {
    co_await FightApi()->PostArchiveCancel(roomId, playId, Token());
    co_return Success();
}

Task<CommonResult<>> PostArchiveAgreeCommand::Request(int roomId, std::string playId, EPauseReason reason) {
    co_await FightApi()->PostArchiveAgree(roomId, playId, reason, Token());
    co_return Success();
}

Task<CommonResult<>> PostArchiveRefuseCommand::Request(int roomId, std::string playId, EPauseReason reason) {
    co_await FightApi()->PostArchiveRefuse(roomId, playId, reason, Token());
    co_return Success();
}

Task<CommonResult<>> PostPartnerOfflineCommand::Request(int roomId, std::string playId, int64_t partnerId) {
    co_await FightApi()->PostPartnerOffline(roomId, playId, partnerId, Token());
    co_return Success();
}

} // namespace Zorvik
