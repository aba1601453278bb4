/*
 * Turns each operation on matches into one HTTP request with its path, parameters and reply type.
 * The methods are no coroutines: they prepare the parameters during the call and hand back the
 * task of the HTTP layer. PostMatch and GetSync, whose replies bring a room, first tell MatchModel
 * that one was asked for. What a reply means is left to the callers.
 */
#include "Zorvik/Scripts/GameContext/Match/MatchApiService.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/Match/MatchModel.h"

namespace Zorvik {

Task<GetHomeResponseData> MatchApiService::GetHome(CancellationToken token) {
    return Http()->GET<GetHomeResponseData>(Path("match/home"), HttpParams(), token);
}

Task<PostMatchResponseData> MatchApiService::PostMatch(std::string levelId, std::string playId, int voiceStatus,
                                                       CancellationToken token) {
    HttpParams params;
    // An empty id is left out, not sent as an empty value. For a level with voiceStatus 1, the
    // parameters are levelId and voiceStatus, without playId.
    if (!levelId.empty()) params["levelId"] = levelId;
    if (!playId.empty()) params["playId"] = playId;
    params["voiceStatus"] = std::to_string(voiceStatus);
    // Called before the request goes out, so the model knows of it before an answer can arrive.
    Game::Model<MatchModel>()->OnRoomAskedFor();
    return Http()->POST<PostMatchResponseData>(Path("match"), params, token);
}

Task<EmptyHttpRespose> MatchApiService::PatchMatch(std::string matchId, std::string levelId, CancellationToken token) {
    // The reply brings no room. Whether the level has changed must be read from the room itself,
    // as PatchMatchCommand does after a lost answer.
    return Http()->PATCH(Path("match"), {{"matchId", matchId}, {"levelId", levelId}}, token);
}

Task<EmptyHttpRespose> MatchApiService::PatchVoice(std::string matchId, int voiceStatus, CancellationToken token) {
    return Http()->PATCH(Path("match/voice"), {{"matchId", matchId}, {"voiceStatus", voiceStatus}}, token);
}

Task<EmptyHttpRespose> MatchApiService::PostJoin(std::string matchId, CancellationToken token) {
    return Http()->POST(Path("match/join"), {{"matchId", matchId}}, token);
}

Task<EmptyHttpRespose> MatchApiService::PostPrepare(std::string matchId, int prepared, CancellationToken token) {
    // The same path sets and clears the flag, depending on the number sent.
    return Http()->POST(Path("match/prepare"), {{"matchId", matchId}, {"prepared", prepared}}, token);
}

// There is no token here, so a caller cannot cancel this request through one.
Task<EmptyHttpRespose> MatchApiService::PostUserInfoPush() { return Http()->POST(Path("match/user/info/push")); }

Task<PostMatchResponseData> MatchApiService::GetSync(std::string matchId, ESyncAction action, CancellationToken token) {
    HttpParams params;
    if (!matchId.empty()) params["matchId"] = matchId;
    // The enumerator's name itself is sent, so renaming a value of ESyncAction changes the
    // request. None sends no action at all.
    if (action != ESyncAction::None) params["action"] = EnumName(action);
    Game::Model<MatchModel>()->OnRoomAskedFor();
    return Http()->GET<PostMatchResponseData>(Path("match/sync"), params, token);
}

Task<EmptyHttpRespose> MatchApiService::DeleteMatch(std::string matchId, EDeleteMatchReason reason,
                                                    std::optional<int64_t> userId, CancellationToken token) {
    // The reason also travels by its enumerator's name, which ties EDeleteMatchReason to what the
    // server expects.
    HttpParams params{{"matchId", matchId}, {"reason", EnumName(reason)}};
    // Without a user the key is missing altogether; LeaveMatchCommand relies on this when the
    // player leaves on their own.
    if (userId) params["userId"] = std::to_string(*userId);
    return Http()->DELETE(Path("match"), params, token);
}

Task<PostInviteResponseData> MatchApiService::PostInvite(std::string matchId, std::optional<int64_t> userId,
                                                         CancellationToken token) {
    HttpParams params{{"matchId", matchId}};
    if (userId) params["userId"] = std::to_string(*userId);
    return Http()->POST<PostInviteResponseData>(Path("match/invite"), params, token);
}

Task<PostMatchAcceptResponseData> MatchApiService::PostMatchAccept(std::string inviteId, CancellationToken token) {
    return Http()->POST<PostMatchAcceptResponseData>(Path("match/accept"), {{"inviteId", inviteId}}, token);
}

Task<EmptyHttpRespose> MatchApiService::PostRefuse(std::string inviteId, CancellationToken token) {
    return Http()->POST(Path("match/refuse"), {{"inviteId", inviteId}}, token);
}

Task<PostShareResponseData> MatchApiService::PostShare(std::string matchId, std::string shareTo,
                                                       CancellationToken token) {
    return Http()->POST<PostShareResponseData>(Path("match/share"), {{"matchId", matchId}, {"shareTo", shareTo}},
                                               token);
}

Task<EmptyHttpRespose> MatchApiService::PostMatchStart(std::string matchId, CancellationToken token) {
    // PostMatchStartCommand and KeepSearchingCommand both end up here, so a change affects the
    // first start as well as the repeats during a search.
    return Http()->POST(Path("match/start"), {{"matchId", matchId}}, token);
}

Task<EmptyHttpRespose> MatchApiService::PostArchiveStart(std::string matchId, std::string playId,
                                                         CancellationToken token) {
    // This path lies under archive, not match, and names the save along with the room.
    return Http()->POST(Path("archive/start"), {{"matchId", matchId}, {"playId", playId}}, token);
}

Task<EmptyHttpRespose> MatchApiService::PostStopMatch(std::string matchId, std::string levelId,
                                                      CancellationToken token) {
    return Http()->POST(Path("match/stop"), {{"matchId", matchId}, {"levelId", levelId}}, token);
}

Task<EmptyHttpRespose> MatchApiService::PostChangeAccept(std::string inviteMatchId, CancellationToken token) {
    // The id is the one that came with the offer, not that of the player's own room.
    return Http()->POST(Path("level/change/accept"), {{"inviteMatchId", inviteMatchId}}, token);
}

Task<EmptyHttpRespose> MatchApiService::PostMembers(std::string matchId, int roomId, CancellationToken token) {
    // The two ids are of different kinds: matchId is the team's room as text, roomId the fight's
    // room as a number.
    return Http()->POST(Path("room/members"), {{"matchId", matchId}, {"roomId", roomId}}, token);
}

} // namespace Zorvik
