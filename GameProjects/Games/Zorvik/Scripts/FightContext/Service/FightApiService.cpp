/*
 * Turns each fight action into one HTTP request: a path, a verb and a set of named parameters. The
 * room, play and round ids mostly come from two small builders, and optional values are added only
 * when they hold something. Two paths, for voice and for cards, serve a pair of actions with the
 * verb telling them apart, so a changed verb changes the meaning. Calls that return data hand back
 * the request's own task, while the others await it and drop the reply. Nothing is kept between
 * calls, and no failure is caught here.
 */
#include "Zorvik/Scripts/FightContext/Service/FightApiService.h"

namespace Zorvik {

namespace {

HttpParams OfPlay(int roomId, const std::string& playId) { return {{"roomId", roomId}, {"playId", playId}}; }

// Names one round and then adds the call's own fields. OfRound(7, "p1", 2, {{"cardId", 5}}) yields
// roomId 7, playId p1, roundId 2 and cardId 5.
HttpParams OfRound(int roomId, const std::string& playId, int roundId,
                   std::initializer_list<HttpParams::Param> more = {}) {
    HttpParams params{{"roomId", roomId}, {"playId", playId}, {"roundId", roundId}};
    for (auto& param : more) params[param.key] = param.value;
    return params;
}

// Leaves the key out altogether when the text is empty, so the request has an absent field and not
// a blank one.
void AddIfGiven(HttpParams& params, const char* key, const std::string& text) {
    if (!text.empty()) params[key] = text;
}

// Zero and negative numbers count as not given: 0 or -1 adds no key, 350 adds "350". A value for
// which 0 is a real answer has to go in directly, as score and failedCount do.
void AddIfGiven(HttpParams& params, const char* key, int64_t number) {
    if (number > 0) params[key] = std::to_string(number);
}

} // namespace

Task<SettingResponseData> FightApiService::PlayerSetting(int roomId, std::string playId) {
    return Http()->GET<SettingResponseData>(Path("player/setting"), OfPlay(roomId, playId));
}

Task<> FightApiService::EventCallback(std::string params) {
    co_await Http()->POST(Path("event/callback"), {{"params", params}});
}

// With a play id and the default room 0, only playId is sent; with an empty play id and room 7,
// only roomId. When both are given, both go out.
Task<GameSyncResponse> FightApiService::SyncGamePlay(std::string playId, int roomId) {
    HttpParams params;
    AddIfGiven(params, "playId", playId);
    AddIfGiven(params, "roomId", roomId);
    return Http()->GET<GameSyncResponse>(Path("sync/play"), params);
}

Task<PlayRankResponseData> FightApiService::GetPlayRank(std::string playId) {
    return Http()->GET<PlayRankResponseData>(Path("play/rank"), {{"playId", playId}});
}

// POST turns the voice on and DELETE turns it off, on the same path with the same parameter.
Task<> FightApiService::SwitchVoice(int64_t roomId, bool isOpen) {
    auto path = Path("player/voice");
    HttpParams room{{"roomId", roomId}};
    co_await (isOpen ? Http()->POST(path, room) : Http()->DELETE(path, room));
}

Task<> FightApiService::QuitGame(int roomId, EDeletePlayReason reason) {
    // The reason travels as the enumerator's name, so renaming one in EDeletePlayReason changes
    // what the server receives.
    co_await Http()->DELETE(Path("play"), {{"roomId", roomId}, {"reason", EnumName(reason)}});
}

// Shares player/card with PlayerPlayCard: selecting is a POST, playing a DELETE.
Task<> FightApiService::PlayerSelectCard(int roomId, std::string playId, int roundId, int cardId) {
    co_await Http()->POST(Path("player/card"), OfRound(roomId, playId, roundId, {{"cardId", cardId}}));
}

// The target is sent even when it is 0, unlike the optional card in UseProp.
Task<> FightApiService::PlayerPlayCard(int roomId, std::string playId, int roundId, int cardId, int targetCardId) {
    co_await Http()->DELETE(Path("player/card"),
                            OfRound(roomId, playId, roundId, {{"cardId", cardId}, {"targetCardId", targetCardId}}));
}

Task<> FightApiService::PlayerSkipRound(int roomId, std::string playId, int roundId) {
    co_await Http()->DELETE(Path("player/round"), OfRound(roomId, playId, roundId));
}

Task<UsePropResponse> FightApiService::UseProp(int roomId, std::string playId, int roundId, int propId, int cardId) {
    auto params = OfRound(roomId, playId, roundId, {{"propId", propId}});
    // A prop used without a card, say propId 3 with cardId 0, sends only the round's ids and
    // propId.
    AddIfGiven(params, "cardId", cardId);
    return Http()->POST<UsePropResponse>(Path("prop"), params);
}

Task<> FightApiService::Revive(int roomId, std::string playId, int roundId) {
    co_await Http()->POST(Path("revive"), OfRound(roomId, playId, roundId));
}

Task<> FightApiService::SkipRevive(int roomId, std::string playId, int roundId) {
    co_await Http()->POST(Path("skip/revive"), OfRound(roomId, playId, roundId));
}

Task<IM_CardInfo> FightApiService::DebugPlayerCard(std::string playId, std::string cardType, int64_t userId) {
    return Http()->PATCH<IM_CardInfo>(Path("debug/player/card"),
                                      {{"playId", playId}, {"cardType", cardType}, {"userId", userId}});
}

Task<> FightApiService::SelectSnippet(int roomId, std::string playId, int roundId, int snippetId) {
    co_await Http()->POST(Path("select/snippet"), OfRound(roomId, playId, roundId, {{"snippetId", snippetId}}));
}

Task<> FightApiService::ReportSingScore(int roomId, std::string playId, int roundId, int snippetId, int score,
                                        int duration, std::string acrMusics) {
    // A score of 0 is still reported, since it goes in unconditionally. A duration of 0 or an
    // empty acrMusics is left out, so score 0 with duration 12 and no music sends just score and
    // duration beside the ids.
    auto params = OfRound(roomId, playId, roundId, {{"snippetId", snippetId}, {"score", score}});
    AddIfGiven(params, "duration", duration);
    AddIfGiven(params, "acrMusics", acrMusics);
    co_await Http()->POST(Path("sing/score"), params);
}

Task<> FightApiService::ReportSingRecord(int roomId, std::string playId, int roundId, int cardId, int snippetId,
                                         std::string audioUrl, int score) {
    auto params = OfRound(roomId, playId, roundId,
                          {{"cardId", cardId}, {"snippetId", snippetId}, {"audioUrl", audioUrl}, {"score", score}});
    co_await Http()->POST(Path("sing/record"), params);
}

Task<> FightApiService::SubmitSongQuizAnswer(int roomId, std::string playId, int roundId, int subjectSeq,
                                             int answerId) {
    co_await Http()->POST(Path("songquiz/answer"),
                          OfRound(roomId, playId, roundId, {{"subjectSeq", subjectSeq}, {"answerId", answerId}}));
}

Task<PostSingerSingResponseData> FightApiService::ReportSingerSing(int roomId, std::string playId, int roundId,
                                                                   int64_t singerId, int failedCount,
                                                                   int64_t acrCostTime, std::string musics,
                                                                   int mockSuccess) {
    auto params = OfRound(roomId, playId, roundId, {{"singerId", singerId}, {"failedCount", failedCount}});
    AddIfGiven(params, "acrCostTime", acrCostTime);
    AddIfGiven(params, "musics", musics);
    // Tested against 0 rather than through AddIfGiven, so a negative value such as -1 is sent too.
    if (mockSuccess != 0) params["mockSuccess"] = std::to_string(mockSuccess);
    return Http()->POST<PostSingerSingResponseData>(Path("singer/sing"), params);
}

Task<> FightApiService::ReportAcrResult(std::string roomId, std::string playId, int roundId, int cardId, int singerId,
                                        int singerSongSeq, std::string acrError, std::string audioUrl,
                                        std::string acrResult) {
    // Built by hand because the room id is text here, while OfRound takes an int.
    HttpParams params{{"roomId", roomId}, {"playId", playId},     {"roundId", roundId},
                      {"cardId", cardId}, {"singerId", singerId}, {"singerSongSeq", singerSongSeq}};
    AddIfGiven(params, "acrError", acrError);
    AddIfGiven(params, "audioUrl", audioUrl);
    AddIfGiven(params, "acrResult", acrResult);
    // "signer" is the server's spelling.
    co_await Http()->POST(Path("signer/acr/result"), params);
}

Task<> FightApiService::AbandonSingerChallenge(int roomId, std::string playId, int roundId) {
    co_await Http()->DELETE(Path("singer/challenge"), OfRound(roomId, playId, roundId));
}

Task<PostInvitationResponseData> FightApiService::SaveInvitation(int roomId, std::string playId) {
    return Http()->POST<PostInvitationResponseData>(Path("save/invitation"), OfPlay(roomId, playId));
}

Task<> FightApiService::PostArchive(int roomId, std::string playId, CancellationToken token) {
    // The caller's token goes on to the request itself, here and in the four calls below.
    co_await Http()->POST(Path("archive"), OfPlay(roomId, playId), token);
}

Task<> FightApiService::PostArchiveCancel(int roomId, std::string playId, CancellationToken token) {
    co_await Http()->POST(Path("archive/cancel"), OfPlay(roomId, playId), token);
}

Task<> FightApiService::PostArchiveAgree(int roomId, std::string playId, EPauseReason reason, CancellationToken token) {
    // OfPlay has no place for further fields, so the list with the reason is spelled out.
    co_await Http()->POST(Path("archive/agree"), {{"roomId", roomId}, {"playId", playId}, {"reason", EnumName(reason)}},
                          token);
}

Task<> FightApiService::PostArchiveRefuse(int roomId, std::string playId, EPauseReason reason,
                                          CancellationToken token) {
    co_await Http()->POST(Path("archive/refuse"),
                          {{"roomId", roomId}, {"playId", playId}, {"reason", EnumName(reason)}}, token);
}

Task<> FightApiService::PostPartnerOffline(int roomId, std::string playId, int64_t partnerId, CancellationToken token) {
    co_await Http()->POST(Path("partner/offline"), {{"roomId", roomId}, {"playId", playId}, {"partnerId", partnerId}},
                          token);
}

} // namespace Zorvik
