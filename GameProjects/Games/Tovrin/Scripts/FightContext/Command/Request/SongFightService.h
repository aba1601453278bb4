/*
 * Gives the battle one coroutine for each request it makes, with a CancellationToken from the
 * caller in every call. Only the commit, the sync and the replay hand back data; after the others
 * the caller knows no more than that the call went through.
 */
#pragma once
#include "Tovrin/Scripts/FightContext/DataStruct/FightResponses.h"
#include "engine/tasks/Task.h"
#include "framework/mvs/ContextItem.h"

namespace Tovrin {

// The battle's calls to the server. Errors are those of HttpService.
class SongFightService : public BaseService {
public:
    Task<> RequestSelectedSprite(int64_t roomId, std::string playId, int spriteId, bool isConfirm,
                                 CancellationToken token);
    // The duration is in milliseconds.
    Task<CommitAnswerResponse> RequestCommitAnswer(int64_t roomId, std::string playId, int roundId, int answerId,
                                                   int64_t duration, CancellationToken token);
    Task<> RequestEventFinish(std::string eventData, CancellationToken token);
    // With the events after `startEventId`.
    Task<SyncPlayResponse> RequestSyncPlayState(int64_t roomId, int startEventId, bool isNeedBasicData,
                                                CancellationToken token);
    // The room id is an int here, as the room messages carry it, while the other room calls take
    // an int64_t.
    Task<> PostEmote(int emoteId, int roomId, std::string source, std::string type, CancellationToken token);
    Task<> RequestSwitchVoice(int64_t roomId, bool isOpen, CancellationToken token);
    Task<> RequestQuitGame(int64_t roomId, std::string reason, CancellationToken token);
    // Answers with the structure of a found match, so the room, the voice settings and the
    // confirmation times are read in the same way.
    Task<IM_MATCHRESULT> RequestReplay(std::string playId, CancellationToken token);
};

} // namespace Tovrin
