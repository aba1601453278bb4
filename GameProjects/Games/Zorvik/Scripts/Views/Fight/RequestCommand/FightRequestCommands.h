#pragma once
#include "GameProjects/Games/Zorvik/Scripts/FightContext/Service/FightResponses.h"
#include "framework/mvs/BaseCommandAsync.h"
#include "framework/mvs/CommonResult.h"

namespace Zorvik {

// The calls of FightApiService as commands of the fight context. Only a cancellation raises: any other failure is
// false, or a result with the server's number and text. "Toasts" says that the player is shown that text.

// Tells the server that an event has been shown.
class EventCallbackCommand : public BaseCommandAsync<std::string> {
    Task<> ExecuteCore(std::string params) override;
};

// Puts the boards into the fight model.
class GetPlayRankCommand : public BaseCommandResultAsync<bool> {
    Task<bool> ExecuteCore() override;
};

// An empty record after a failure.
class GetSyncPlayCommand : public BaseCommandResultAsync<GameSyncResponse, std::string, int> {
    Task<GameSyncResponse> ExecuteCore(std::string playId, int roomId) override;
};

// Toasts.
class UsePropCommand : public BaseCommandResultAsync<CommonResult<UsePropResponse>, int, int> {
public:
    Task<CommonResult<UsePropResponse>> Execute(int propId, int cardId = 0) {
        return BaseCommandResultAsync::Execute(propId, cardId);
    }

private:
    Task<CommonResult<UsePropResponse>> ExecuteCore(int propId, int cardId) override;
};

// Passes the turn.
class DeleteRoundCommand : public BaseCommandResultAsync<bool, int, std::string, int> {
    Task<bool> ExecuteCore(int roomId, std::string playId, int roundId) override;
};

class PostReviveCommand : public BaseCommandResultAsync<bool, int, std::string, int> {
    Task<bool> ExecuteCore(int roomId, std::string playId, int roundId) override;
};

class PostSkipReviveCommand : public BaseCommandResultAsync<bool, int, std::string, int> {
    Task<bool> ExecuteCore(int roomId, std::string playId, int roundId) override;
};

// Chooses what to sing. Toasts.
class PostSnippetCommand : public BaseCommandResultAsync<CommonResult<bool>, int, std::string, int, int> {
    Task<CommonResult<bool>> ExecuteCore(int roomId, std::string playId, int roundId, int snippetId) override;
};

class PostScoreCommand : public BaseCommandResultAsync<bool, int, std::string, int, int, int, int, std::string> {
    Task<bool> ExecuteCore(int roomId, std::string playId, int roundId, int snippetId, int score, int duration,
                           std::string acrMusics) override;
};

class PostRecordCommand : public BaseCommandResultAsync<bool, int, std::string, int, int, int, std::string, int> {
    Task<bool> ExecuteCore(int roomId, std::string playId, int roundId, int cardId, int snippetId, std::string audioUrl,
                           int score) override;
};

// What was recognised during a singer card.
class PostSingCommand : public BaseCommandResultAsync<CommonResult<PostSingerSingResponseData>, int, std::string, int,
                                                      int64_t, int, int64_t, std::string, int> {
    Task<CommonResult<PostSingerSingResponseData>> ExecuteCore(int roomId, std::string playId, int roundId,
                                                               int64_t singerId, int failedCount, int64_t acrCostTime,
                                                               std::string musics, int mockSuccess) override;
};

class PostResultCommand : public BaseCommandResultAsync<bool, std::string, std::string, int, int, int, int, std::string,
                                                        std::string, std::string> {
    Task<bool> ExecuteCore(std::string roomId, std::string playId, int roundId, int cardId, int singerId,
                           int singerSongSeq, std::string acrError, std::string audioUrl,
                           std::string acrResult) override;
};

// Gives up a singer card. Toasts.
class DeleteChallengeCommand : public BaseCommandResultAsync<bool, int, std::string, int> {
    Task<bool> ExecuteCore(int roomId, std::string playId, int roundId) override;
};

// An empty record after a failure.
class PostInvitationCommand : public BaseCommandResultAsync<PostInvitationResponseData, int, std::string> {
    Task<PostInvitationResponseData> ExecuteCore(int roomId, std::string playId) override;
};

// Asks the partner to save. This and the next three toast.
class PostArchiveCommand : public BaseCommandResultAsync<CommonResult<>, int, std::string> {
    Task<CommonResult<>> ExecuteCore(int roomId, std::string playId) override;
};

class PostArchiveCancelCommand : public BaseCommandResultAsync<CommonResult<>, int, std::string> {
    Task<CommonResult<>> ExecuteCore(int roomId, std::string playId) override;
};

class PostArchiveAgreeCommand : public BaseCommandResultAsync<bool, int, std::string, EPauseReason> {
    Task<bool> ExecuteCore(int roomId, std::string playId, EPauseReason reason) override;
};

class PostArchiveRefuseCommand : public BaseCommandResultAsync<bool, int, std::string, EPauseReason> {
    Task<bool> ExecuteCore(int roomId, std::string playId, EPauseReason reason) override;
};

class PostPartnerOfflineCommand : public BaseCommandResultAsync<bool, int, std::string, int64_t> {
    Task<bool> ExecuteCore(int roomId, std::string playId, int64_t partnerId) override;
};

} // namespace Zorvik
