/*
 * Declares the requests that a running fight makes, each as an asynchronous task to be awaited.
 * Calls within a round carry room, play and round ids, and the caller supplies them every time,
 * since the class declares no state that could fill them in. A plain Task<> tells only that the
 * request has finished, while the others bring back a reply struct.
 */
#pragma once
#include "Zorvik/Scripts/FightContext/Service/FightResponses.h"
#include "Zorvik/Scripts/GameContext/Service/LobbyService.h"

namespace Zorvik {

// QuitGame sends the enumerator's name, not its number, so the spelling here is part of the
// request.
ENUM(EDeletePlayReason, runaway, partnerConfirm, partnerOffline, partnerOfflineArchive, partnerRunaway)

// The fight's calls to the server, which tells their consequences in room messages. Errors are those of HttpService.
class FightApiService : public LobbyService {
public:
    using EDeletePlayReason = Zorvik::EDeletePlayReason;

    // The reply tells how many saves the player may still make.
    Task<SettingResponseData> PlayerSetting(int roomId, std::string playId);
    // With an event's callbackParams.
    Task<> EventCallback(std::string params);
    // By the play, or without one by the room.
    static Task<GameSyncResponse> SyncGamePlay(std::string playId, int roomId = 0);
    Task<PlayRankResponseData> GetPlayRank(std::string playId);
    Task<> SwitchVoice(int64_t roomId, bool isOpen);
    // Static, like SyncGamePlay, so it can be called without a service instance.
    static Task<> QuitGame(int roomId, EDeletePlayReason reason);

    Task<> PlayerSelectCard(int roomId, std::string playId, int roundId, int cardId);
    // Both cards go into the request as given; a 0 is not left out.
    Task<> PlayerPlayCard(int roomId, std::string playId, int roundId, int cardId, int targetCardId);
    Task<> PlayerSkipRound(int roomId, std::string playId, int roundId);
    // The card is 0 for a prop that needs none.
    Task<UsePropResponse> UseProp(int roomId, std::string playId, int roundId, int propId, int cardId = 0);
    Task<> Revive(int roomId, std::string playId, int roundId);
    Task<> SkipRevive(int roomId, std::string playId, int roundId);
    // Only development servers answer it.
    Task<IM_CardInfo> DebugPlayerCard(std::string playId, std::string cardType, int64_t userId);

    Task<> SelectSnippet(int roomId, std::string playId, int roundId, int snippetId);
    // A duration of 0 or less and an empty acrMusics count as not given and are left out.
    Task<> ReportSingScore(int roomId, std::string playId, int roundId, int snippetId, int score, int duration,
                           std::string acrMusics);
    Task<> ReportSingRecord(int roomId, std::string playId, int roundId, int cardId, int snippetId,
                            std::string audioUrl, int score);
    Task<> SubmitSongQuizAnswer(int roomId, std::string playId, int roundId, int subjectSeq, int answerId);
    // acrCostTime is dropped at 0 or below, musics when empty, and mockSuccess only at exactly 0.
    Task<PostSingerSingResponseData> ReportSingerSing(int roomId, std::string playId, int roundId, int64_t singerId,
                                                      int failedCount, int64_t acrCostTime, std::string musics,
                                                      int mockSuccess);
    // Takes the room id as text, unlike the calls around it. Each of the last three texts is left
    // out when empty.
    Task<> ReportAcrResult(std::string roomId, std::string playId, int roundId, int cardId, int singerId,
                           int singerSongSeq, std::string acrError, std::string audioUrl, std::string acrResult);
    Task<> AbandonSingerChallenge(int roomId, std::string playId, int roundId);

    Task<PostInvitationResponseData> SaveInvitation(int roomId, std::string playId);
    // From here on the calls take a token without a default, so the caller must decide what may
    // cancel them.
    Task<> PostArchive(int roomId, std::string playId, CancellationToken token);
    Task<> PostArchiveCancel(int roomId, std::string playId, CancellationToken token);
    Task<> PostArchiveAgree(int roomId, std::string playId, EPauseReason reason, CancellationToken token);
    Task<> PostArchiveRefuse(int roomId, std::string playId, EPauseReason reason, CancellationToken token);
    Task<> PostPartnerOffline(int roomId, std::string playId, int64_t partnerId, CancellationToken token);
};

} // namespace Zorvik
