/*
 * Translates the battle's calls into HTTP requests. Each method builds the named parameters,
 * passes the caller's token on and returns the typed reply, or just completes where there is none.
 * Nothing is kept between calls, and errors go to the caller, where the request commands deal with
 * them.
 */
#include "Tovrin/Scripts/FightContext/Command/Request/SongFightService.h"
#include "GameLauncher/GameLauncherContext.h"
#include "kit/net/HttpService.h"

namespace Tovrin {

namespace {
// Looked up anew for each request, so no handle to the service is held here.
Held<HttpService> Server() { return Launcher::Service<HttpService>(); }
} // namespace

Task<> SongFightService::RequestSelectedSprite(int64_t roomId, std::string playId, int spriteId, bool isConfirm,
                                               CancellationToken token) {
    // The flag travels as a number: 1 for a final choice, 0 for a provisional one.
    co_await Server()->POST(
        "/v3/api/tovrin/selected/sprite",
        {{"roomId", roomId}, {"playId", playId}, {"spriteId", spriteId}, {"isConfirm", int(isConfirm)}}, token);
}

Task<CommitAnswerResponse> SongFightService::RequestCommitAnswer(int64_t roomId, std::string playId, int roundId,
                                                                 int answerId, int64_t duration,
                                                                 CancellationToken token) {
    // An empty play id is sent as "0", so the field always has a value.
    if (playId.empty()) playId = "0";
    return Server()->POST<CommitAnswerResponse>(
        "/v3/api/tovrin/answer",
        {{"roomId", roomId}, {"playId", playId}, {"roundId", roundId}, {"answerId", answerId}, {"duration", duration}},
        token);
}

Task<> SongFightService::RequestEventFinish(std::string eventData, CancellationToken token) {
    // The finish data goes out as one string under "params"; it is not taken apart here.
    co_await Server()->POST("/v3/api/tovrin/event/callback", {{"params", eventData}}, token);
}

Task<SyncPlayResponse> SongFightService::RequestSyncPlayState(int64_t roomId, int startEventId, bool isNeedBasicData,
                                                              CancellationToken token) {
    // The GET's own task is returned, so a failure surfaces where the caller awaits it.
    return Server()->GET<SyncPlayResponse>(
        "/v3/api/tovrin/sync/play",
        {{"roomId", roomId}, {"startEventId", startEventId}, {"isNeedBasicData", int(isNeedBasicData)}}, token);
}

Task<> SongFightService::PostEmote(int emoteId, int roomId, std::string source, std::string type,
                                   CancellationToken token) {
    co_await Server()->POST("/v3/api/emote",
                            {{"emoteId", emoteId}, {"roomId", roomId}, {"source", source}, {"type", type}}, token);
}

Task<> SongFightService::RequestSwitchVoice(int64_t roomId, bool isOpen, CancellationToken token) {
    constexpr auto Path = "/v3/api/tovrin/player/voice";
    HttpParams room{{"roomId", roomId}};
    // One path serves both directions: POST switches the voice on and DELETE switches it off. Only
    // the chosen request is created.
    co_await (isOpen ? Server()->POST(Path, room, token) : Server()->DELETE(Path, room, token));
}

Task<> SongFightService::RequestQuitGame(int64_t roomId, std::string reason, CancellationToken token) {
    // The reason is sent as text; QuitGameCommand passes the enum value's name.
    co_await Server()->DELETE("/v3/api/tovrin/play", {{"roomId", roomId}, {"reason", reason}}, token);
}

Task<IM_MATCHRESULT> SongFightService::RequestReplay(std::string playId, CancellationToken token) {
    // The reply is read as a match result, the type this method promises its caller.
    return Server()->POST<IM_MATCHRESULT>("/v3/api/tovrin/replay", {{"playId", playId}}, token);
}

} // namespace Tovrin
