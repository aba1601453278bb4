#pragma once
#include "Zorvik/Scripts/FightContext/Model/Data/IMMessages.h"

namespace Zorvik {

// The server's replies to FightApiService.

// A snapshot of a play.
struct GameSyncResponse {
    struct RoomInfo {
        std::string imGroupId, trtcRoomId;
        FIELDS(imGroupId, trtcRoomId)
    };

    // Of the room's last ordered message; the fight goes on from here.
    int maxMsgSeq = 0;
    // The last message that changed the state, as JSON: `action`, and `content` as an object or as its text.
    std::string latestIm;
    int configId = 0;
    std::string levelId;
    std::optional<IM_GameDataInfo> baseInfo;
    // What the boss had lost before this round.
    int64_t bossInitDeductTotalHp = 0;
    std::vector<IM_PlayerInfo> players;
    // Only during one.
    std::optional<IM_GamePauseInfo> pause;
    RoomInfo room;
    std::vector<PlayerGold> playersGold;
    FIELDS(maxMsgSeq, latestIm, configId, levelId, baseInfo, bossInitDeductTotalHp, players, pause, room, playersGold)
};

struct SettingResponseData {
    // The saves that the player may still make.
    int saveGameAvailable = 0;
    FIELDS(saveGameAvailable)
};

struct PostInvitationResponseData {
    int saveCountAvailable = 0;
    int64_t expireTime = 0;
    FIELDS(saveCountAvailable, expireTime)
};

// The counts are those after the use.
struct UsePropResponse {
    int isFree = 0, availableNum = 0, usedNum = 0;
    FIELDS(isFree, availableNum, usedNum)
};

ENUM(ESingerSingResult, success, duplicate, failed)

struct PostSingerSingResponseData {
    ESingerSingResult result{};
    int isClear = 0, isCountFailed = 0;
    FIELDS(result, isClear, isCountFailed)

    bool IsClear() const { return isClear == 1; }
    bool IsCountFailed() const { return isCountFailed == 1; }
};

struct UserPairData {
    Kesto::Kit::DataStruct::User user;
    std::string pendantUrl, cat;
    FIELDS(user, pendantUrl, cat)
};

struct UserPair {
    UserPairData left, right;
    FIELDS(left, right)
};

// A team on a board, with its damage.
struct PlayRankData {
    UserPair userPair;
    int64_t rankValue = 0;
    FIELDS(userPair, rankValue)
};

// The friends' board and everybody's, best first, and how many places each has.
struct PlayRankResponseData {
    int friendMaxRankItemNum = 0, playerMaxRankItemNum = 0;
    std::vector<PlayRankData> friends, player;
    FIELDS(friendMaxRankItemNum, playerMaxRankItemNum, friends, player)
};

} // namespace Zorvik
