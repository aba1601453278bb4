#pragma once
#include "Tovrin/Scripts/GameContext/Model/UserGameResponseData.h"
#include "engine/core/Fields.h"
#include "kits/data/User.h"
#include <vector>

namespace Tovrin {

struct IM_GameOverSeasonInfo {
    int seasonId = 0;
    // "running" or "end".
    std::string status;
    FIELDS(seasonId, status)
};

struct IM_PlayerGameData {
    int totalScore = 0, correctNum = 0, maxComboNum = 0;
    FIELDS(totalScore, correctNum, maxComboNum)
};

// What a battle has done to a player's rank.
struct IM_PlayerSeasonInfo {
    int seasonExp = 0;
    // Why it has done nothing: "low", "full", or "abnormalVictor" when the rival has left.
    std::string expZeroReason;
    int newStars = 0;
    // The levels entered, in order; else the present one.
    std::vector<UserSeasonLevel> changedLevels;
    FIELDS(seasonExp, expZeroReason, newStars, changedLevels)
};

struct IM_GameOverPlayer {
    Kesto::Kit::DataStruct::User user;
    IM_PlayerGameData gameData;
    IM_PlayerSeasonInfo seasonInfo;
    FIELDS(user, gameData, seasonInfo)
};

struct IM_GAMEOVER {
    std::string playId;
    int msgSeq = 0;
    IM_GameOverSeasonInfo seasonInfo;
    // 0 for a tie.
    int64_t victor = 0;
    std::string gameOverReason, qrCodeLink;
    std::vector<IM_GameOverPlayer> players;
    FIELDS(playId, msgSeq, seasonInfo, victor, gameOverReason, qrCodeLink, players)
};

} // namespace Tovrin
