#include "GameProjects/Games/Zorvik/Scripts/FightContext/Service/FightApiService.h"

#include "GameProjects/GameLauncher/GameLauncherContext.h"
#include "kit/net/HttpService.h"

namespace Zorvik {

namespace {

Held<HttpService> FightServer() { return Launcher::Service<HttpService>(); }

HttpParams OfPlay(int roomId, const std::string& playId) { return {{"roomId", roomId}, {"playId", playId}}; }

HttpParams OfRound(int roomId, const std::string& playId, int roundId,
                   std::initializer_list<HttpParams::Param> more = {}) {
    HttpParams params{{"roomId", roomId}, {"playId", playId}, {"roundId", roundId}};
    for (auto& param : more) params[param.key] = param.value;
    return params;
}

void AddIfGiven(HttpParams& params, const char* key, const std::string& text) {
    if (!text.empty()) params[key] = text;
}

void AddIfGiven(HttpParams& params, const char* key, int64_t number) {
    if (number > 0) params[key] = std::to_string(number);
}

} // namespace

Task<SettingResponseData> FightApiService::PlayerSetting(int roomId, std::string playId) {
    return FightServer()->GET<SettingResponseData>("/v3/api/zorvik/player/setting", OfPlay(roomId, playId));
}

Task<> FightApiService::EventCallback(std::string params) {
    co_await FightServer()->POST("/v3/api/zorvik/event/callback", {{"params", params}});
}

Task<GameSyncResponse> FightApiService::SyncGamePlay(std::string playId, int roomId) {
    HttpParams params;
    AddIfGiven(params, "playId", playId);
    AddIfGiven(params, "roomId", roomId);
    return FightServer()->GET<GameSyncResponse>("/v3/api/zorvik/sync/play", params);
}

Task<PlayRankResponseData> FightApiService::GetPlayRank(std::string playId) {
    return FightServer()->GET<PlayRankResponseData>("/v3/api/zorvik/play/rank", {{"playId", playId}});
}

Task<> FightApiService::SwitchVoice(int64_t roomId, bool isOpen) {
    constexpr auto Path = "/v3/api/zorvik/player/voice";
    HttpParams room{{"roomId", roomId}};
    co_await (isOpen ? FightServer()->POST(Path, room) : FightServer()->DELETE(Path, room));
}

Task<> FightApiService::QuitGame(int roomId, EDeletePlayReason reason) {
    co_await FightServer()->DELETE("/v3/api/zorvik/play", {{"roomId", roomId}, {"reason", EnumName(reason)}});
}

Task<> FightApiService::PlayerSelectCard(int roomId, std::string playId, int roundId, int cardId) {
    co_await FightServer()->POST("/v3/api/zorvik/player/card", OfRound(roomId, playId, roundId, {{"cardId", cardId}}));
}

Task<> FightApiService::PlayerPlayCard(int roomId, std::string playId, int roundId, int cardId, int targetCardId) {
    co_await FightServer()->DELETE(
        "/v3/api/zorvik/player/card",
        OfRound(roomId, playId, roundId, {{"cardId", cardId}, {"targetCardId", targetCardId}}));
}

Task<> FightApiService::PlayerSkipRound(int roomId, std::string playId, int roundId) {
    co_await FightServer()->DELETE("/v3/api/zorvik/player/round", OfRound(roomId, playId, roundId));
}

Task<UsePropResponse> FightApiService::UseProp(int roomId, std::string playId, int roundId, int propId, int cardId) {
    auto params = OfRound(roomId, playId, roundId, {{"propId", propId}});
    AddIfGiven(params, "cardId", cardId);
    return FightServer()->POST<UsePropResponse>("/v3/api/zorvik/prop", params);
}

Task<> FightApiService::Revive(int roomId, std::string playId, int roundId) {
    co_await FightServer()->POST("/v3/api/zorvik/revive", OfRound(roomId, playId, roundId));
}

Task<> FightApiService::SkipRevive(int roomId, std::string playId, int roundId) {
    co_await FightServer()->POST("/v3/api/zorvik/skip/revive", OfRound(roomId, playId, roundId));
}

Task<IM_CardInfo> FightApiService::DebugPlayerCard(std::string playId, std::string cardType, int64_t userId) {
    return FightServer()->PATCH<IM_CardInfo>("/v3/api/zorvik/debug/player/card",
                                             {{"playId", playId}, {"cardType", cardType}, {"userId", userId}});
}

Task<> FightApiService::SelectSnippet(int roomId, std::string playId, int roundId, int snippetId) {
    co_await FightServer()->POST("/v3/api/zorvik/select/snippet",
                                 OfRound(roomId, playId, roundId, {{"snippetId", snippetId}}));
}

Task<> FightApiService::ReportSingScore(int roomId, std::string playId, int roundId, int snippetId, int score,
                                        int duration, std::string acrMusics) {
    auto params = OfRound(roomId, playId, roundId, {{"snippetId", snippetId}, {"score", score}});
    AddIfGiven(params, "duration", duration);
    AddIfGiven(params, "acrMusics", acrMusics);
    co_await FightServer()->POST("/v3/api/zorvik/sing/score", params);
}

Task<> FightApiService::ReportSingRecord(int roomId, std::string playId, int roundId, int cardId, int snippetId,
                                         std::string audioUrl, int score) {
    auto params = OfRound(roomId, playId, roundId,
                          {{"cardId", cardId}, {"snippetId", snippetId}, {"audioUrl", audioUrl}, {"score", score}});
    co_await FightServer()->POST("/v3/api/zorvik/sing/record", params);
}

Task<> FightApiService::SubmitSongQuizAnswer(int roomId, std::string playId, int roundId, int subjectSeq,
                                             int answerId) {
    co_await FightServer()->POST(
        "/v3/api/zorvik/songquiz/answer",
        OfRound(roomId, playId, roundId, {{"subjectSeq", subjectSeq}, {"answerId", answerId}}));
}

Task<PostSingerSingResponseData> FightApiService::ReportSingerSing(int roomId, std::string playId, int roundId,
                                                                   int64_t singerId, int failedCount,
                                                                   int64_t acrCostTime, std::string musics,
                                                                   int mockSuccess) {
    auto params = OfRound(roomId, playId, roundId, {{"singerId", singerId}, {"failedCount", failedCount}});
    AddIfGiven(params, "acrCostTime", acrCostTime);
    AddIfGiven(params, "musics", musics);
    if (mockSuccess != 0) params["mockSuccess"] = std::to_string(mockSuccess);
    return FightServer()->POST<PostSingerSingResponseData>("/v3/api/zorvik/singer/sing", params);
}

Task<> FightApiService::ReportAcrResult(std::string roomId, std::string playId, int roundId, int cardId, int singerId,
                                        int singerSongSeq, std::string acrError, std::string audioUrl,
                                        std::string acrResult) {
    HttpParams params{{"roomId", roomId}, {"playId", playId},     {"roundId", roundId},
                      {"cardId", cardId}, {"singerId", singerId}, {"singerSongSeq", singerSongSeq}};
    AddIfGiven(params, "acrError", acrError);
    AddIfGiven(params, "audioUrl", audioUrl);
    AddIfGiven(params, "acrResult", acrResult);
    // "signer" is the server's spelling.
    co_await FightServer()->POST("/v3/api/zorvik/signer/acr/result", params);
}

Task<> FightApiService::AbandonSingerChallenge(int roomId, std::string playId, int roundId) {
    co_await FightServer()->DELETE("/v3/api/zorvik/singer/challenge", OfRound(roomId, playId, roundId));
}

Task<PostInvitationResponseData> FightApiService::SaveInvitation(int roomId, std::string playId) {
    return FightServer()->POST<PostInvitationResponseData>("/v3/api/zorvik/save/invitation", OfPlay(roomId, playId));
}

Task<> FightApiService::PostArchive(int roomId, std::string playId, CancellationToken token) {
    co_await FightServer()->POST("/v3/api/zorvik/archive", OfPlay(roomId, playId), token);
}

Task<> FightApiService::PostArchiveCancel(int roomId, std::string playId, CancellationToken token) {
    co_await FightServer()->POST("/v3/api/zorvik/archive/cancel", OfPlay(roomId, playId), token);
}

Task<> FightApiService::PostArchiveAgree(int roomId, std::string playId, EPauseReason reason, CancellationToken token) {
    co_await FightServer()->POST("/v3/api/zorvik/archive/agree",
                                 {{"roomId", roomId}, {"playId", playId}, {"reason", EnumName(reason)}}, token);
}

Task<> FightApiService::PostArchiveRefuse(int roomId, std::string playId, EPauseReason reason,
                                          CancellationToken token) {
    co_await FightServer()->POST("/v3/api/zorvik/archive/refuse",
                                 {{"roomId", roomId}, {"playId", playId}, {"reason", EnumName(reason)}}, token);
}

Task<> FightApiService::PostPartnerOffline(int roomId, std::string playId, int64_t partnerId, CancellationToken token) {
    co_await FightServer()->POST("/v3/api/zorvik/partner/offline",
                                 {{"roomId", roomId}, {"playId", playId}, {"partnerId", partnerId}}, token);
}

} // namespace Zorvik
