#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/RequestCommand/FightRequestCommands.h"

#include "GameProjects/GameLauncher/Common/Loading/LoadingCommand.h"
#include "GameProjects/Games/Zorvik/Scripts/FightContext/Fight.h"
#include "GameProjects/Games/Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "GameProjects/Games/Zorvik/Scripts/FightContext/Service/FightApiService.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/Band.h"
#include "foundation/Log.h"
#include "kit/net/HttpRequestException.h"

namespace Zorvik {

namespace {

// What becomes of the server's refusal, or of a failure on the way there.
enum class OnRefusal { Nothing, Log, Toast };

// A call that takes no token is attached to it wherever the loading overlay is held, which must not outlast the
// command.
Held<FightApiService> FightApi() { return Fight::Service<FightApiService>(); }

template <class Reply> Task<CommonResult<Reply>> ResultOfCall(Task<Reply> call, OnRefusal onRefusal) {
    try {
        if constexpr (std::is_void_v<Reply>) {
            co_await call;
            co_return Success();
        } else {
            co_return Success(co_await call);
        }
    } catch (const HttpRequestException& error) {
        if (onRefusal == OnRefusal::Log) Log::Exception(error);
        if (onRefusal == OnRefusal::Toast) Band::Toast(error.Error());
        co_return Failure(error);
    } catch (const std::exception& error) {
        Log::Exception(error);
        co_return Failure(-1, Describe(error));
    }
}

Task<bool> CallSucceeds(Task<> call, OnRefusal onRefusal) {
    co_return (co_await ResultOfCall(call, onRefusal)).IsSuccess();
}

template <class Reply> Task<Reply> ReplyOrEmpty(Task<Reply> call) {
    auto result = co_await ResultOfCall(call, OnRefusal::Log);
    co_return result.IsSuccess() ? result.Value() : Reply{};
}

} // namespace

Task<> EventCallbackCommand::ExecuteCore(std::string params) {
    LoadingHold loading(this);
    co_await ResultOfCall(Attach(FightApi()->EventCallback(params), Token()), OnRefusal::Nothing);
}

Task<bool> GetPlayRankCommand::ExecuteCore() {
    LoadingHold loading(this);
    auto model = ZorvikFightModel::Ins();
    auto boards = co_await ResultOfCall(Attach(FightApi()->GetPlayRank(model->PlayId()), Token()), OnRefusal::Nothing);
    if (boards.IsSuccess()) model->SetRankList(boards.Value());
    co_return boards.IsSuccess();
}

Task<GameSyncResponse> GetSyncPlayCommand::ExecuteCore(std::string playId, int roomId) {
    return ReplyOrEmpty(FightApi()->SyncGamePlay(playId, roomId));
}

Task<CommonResult<UsePropResponse>> UsePropCommand::ExecuteCore(int propId, int cardId) {
    LoadingHold loading(this);
    auto model = ZorvikFightModel::Ins();
    auto call = FightApi()->UseProp(model->RoomId(), model->PlayId(), model->Round(), propId, cardId);
    co_return co_await ResultOfCall(Attach(call, Token()), OnRefusal::Toast);
}

Task<bool> DeleteRoundCommand::ExecuteCore(int roomId, std::string playId, int roundId) {
    return CallSucceeds(FightApi()->PlayerSkipRound(roomId, playId, roundId), OnRefusal::Log);
}

Task<bool> PostReviveCommand::ExecuteCore(int roomId, std::string playId, int roundId) {
    return CallSucceeds(FightApi()->Revive(roomId, playId, roundId), OnRefusal::Log);
}

Task<bool> PostSkipReviveCommand::ExecuteCore(int roomId, std::string playId, int roundId) {
    return CallSucceeds(FightApi()->SkipRevive(roomId, playId, roundId), OnRefusal::Log);
}

Task<CommonResult<bool>> PostSnippetCommand::ExecuteCore(int roomId, std::string playId, int roundId, int snippetId) {
    LoadingHold loading(this);
    auto call = FightApi()->SelectSnippet(roomId, playId, roundId, snippetId);
    auto result = co_await ResultOfCall(Attach(call, Token()), OnRefusal::Toast);
    co_return result.IsSuccess() ? Success(true) : result.AsFailure();
}

Task<bool> PostScoreCommand::ExecuteCore(int roomId, std::string playId, int roundId, int snippetId, int score,
                                         int duration, std::string acrMusics) {
    return CallSucceeds(FightApi()->ReportSingScore(roomId, playId, roundId, snippetId, score, duration, acrMusics),
                        OnRefusal::Nothing);
}

Task<bool> PostRecordCommand::ExecuteCore(int roomId, std::string playId, int roundId, int cardId, int snippetId,
                                          std::string audioUrl, int score) {
    return CallSucceeds(FightApi()->ReportSingRecord(roomId, playId, roundId, cardId, snippetId, audioUrl, score),
                        OnRefusal::Nothing);
}

Task<CommonResult<PostSingerSingResponseData>> PostSingCommand::ExecuteCore(int roomId, std::string playId, int roundId,
                                                                            int64_t singerId, int failedCount,
                                                                            int64_t acrCostTime, std::string musics,
                                                                            int mockSuccess) {
    auto call =
        FightApi()->ReportSingerSing(roomId, playId, roundId, singerId, failedCount, acrCostTime, musics, mockSuccess);
    return ResultOfCall(call, OnRefusal::Nothing);
}

Task<bool> PostResultCommand::ExecuteCore(std::string roomId, std::string playId, int roundId, int cardId, int singerId,
                                          int singerSongSeq, std::string acrError, std::string audioUrl,
                                          std::string acrResult) {
    auto call = FightApi()->ReportAcrResult(roomId, playId, roundId, cardId, singerId, singerSongSeq, acrError,
                                            audioUrl, acrResult);
    return CallSucceeds(call, OnRefusal::Nothing);
}

Task<bool> DeleteChallengeCommand::ExecuteCore(int roomId, std::string playId, int roundId) {
    LoadingHold loading(this);
    auto call = FightApi()->AbandonSingerChallenge(roomId, playId, roundId);
    co_return co_await CallSucceeds(Attach(call, Token()), OnRefusal::Toast);
}

Task<PostInvitationResponseData> PostInvitationCommand::ExecuteCore(int roomId, std::string playId) {
    return ReplyOrEmpty(FightApi()->SaveInvitation(roomId, playId));
}

Task<CommonResult<>> PostArchiveCommand::ExecuteCore(int roomId, std::string playId) {
    LoadingHold loading(this);
    co_return co_await ResultOfCall(FightApi()->PostArchive(roomId, playId, Token()), OnRefusal::Toast);
}

Task<CommonResult<>> PostArchiveCancelCommand::ExecuteCore(int roomId, std::string playId) {
    LoadingHold loading(this);
    co_return co_await ResultOfCall(FightApi()->PostArchiveCancel(roomId, playId, Token()), OnRefusal::Toast);
}

Task<bool> PostArchiveAgreeCommand::ExecuteCore(int roomId, std::string playId, EPauseReason reason) {
    return CallSucceeds(FightApi()->PostArchiveAgree(roomId, playId, reason, Token()), OnRefusal::Toast);
}

Task<bool> PostArchiveRefuseCommand::ExecuteCore(int roomId, std::string playId, EPauseReason reason) {
    LoadingHold loading(this);
    co_return co_await CallSucceeds(FightApi()->PostArchiveRefuse(roomId, playId, reason, Token()), OnRefusal::Toast);
}

Task<bool> PostPartnerOfflineCommand::ExecuteCore(int roomId, std::string playId, int64_t partnerId) {
    return CallSucceeds(FightApi()->PostPartnerOffline(roomId, playId, partnerId, Token()), OnRefusal::Log);
}

} // namespace Zorvik
