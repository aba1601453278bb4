#pragma once
#include "Tovrin/Scripts/TovrinModule.h"
#include "engine/core/Fields.h"
#include <string>
#include <vector>

namespace Tovrin {

struct UserSeasonLevel {
    int levelId = 0, stars = 0, maxStars = 0;
    // The way to the next star.
    int currentProgressValue = 0, nextProgressValue = 0;
    FIELDS(levelId, stars, maxStars, currentProgressValue, nextProgressValue)
};

struct SeasonStatus {
    int isUnlock = 0;
    // "running" while it is in progress.
    std::string status;
    // Seconds.
    int64_t startTime = 0, endTime = 0, dailyStartTime = 0, dailyEndTime = 0;
    FIELDS(isUnlock, status, startTime, endTime, dailyStartTime, dailyEndTime)

    bool IsRunning() const { return status == "running"; }
};

struct SeasonInfo {
    int seasonId = 0;
    // Also the `Session` of the packaged tables.
    std::string seasonName;
    UserSeasonLevel userSeasonLevel;
    SeasonStatus seasonStatus;
    FIELDS(seasonId, seasonName, userSeasonLevel, seasonStatus)
};

// A reward that waits to be claimed; its id is 0 when there is none.
struct SeasonReward {
    int seasonId = 0;
    std::string message;
    FIELDS(seasonId, message)
};

struct Underage {
    int isOpen = 0;
    FIELDS(isOpen)
};

struct UserUnlockDressUp {
    std::vector<int> spriteIds, resourceIds;
    FIELDS(spriteIds, resourceIds)
};

// One step of unlocks that the user has not been told of.
struct UserNewUnlockDressUp {
    std::string season;
    int stars = 0;
    std::vector<int> spriteIds, resourceIds;
    std::string rewardImgAddr, rewardName;
    int langId = 0;
    FIELDS(season, stars, spriteIds, resourceIds, rewardImgAddr, rewardName, langId)
};

// The reply to GET home.
struct UserGameResponseData {
    // The pages with the rules, and with the season's rewards.
    std::string explainUrl, rewardUrl;
    int isNewSeason = 0;
    SeasonInfo lastSeasonInfo, seasonInfo;
    SeasonReward seasonReward;
    int unclaimedTasks = 0, supplementTickets = 0, defineTickets = 0, currentTickets = 0;
    Underage underage;
    int playNum = 0;
    UserUnlockDressUp unlocked;
    std::vector<UserNewUnlockDressUp> newUnlocks;
    std::vector<std::string> ticketDesc;
    FIELDS(explainUrl, rewardUrl, isNewSeason, lastSeasonInfo, seasonInfo, seasonReward, unclaimedTasks,
           supplementTickets, defineTickets, currentTickets, underage, playNum, unlocked, (newUnlocks, "new"),
           ticketDesc)
};

// What a home reply has to tell: that a season has begun, or what the user has unlocked.
struct HomeNews {
    bool isNewSeason = false;
    SeasonInfo lastSeason, season;
    std::vector<UserNewUnlockDressUp> unlocks;
};

// What the host's version check is asked with.
struct ResVersionStruct {
    std::string ostrelCommonUrl, ostrelGameUrl, appUrl, minVersion, audioUrl;
    FIELDS(ostrelCommonUrl, ostrelGameUrl, appUrl, minVersion, audioUrl)
};

// The reply to GET resource.
struct ResourceResponseData : ResVersionStruct {
    // The configuration that is current.
    int configId = 0;
    std::string configUrl;
    std::string seasonConfigUrl, seasonResourceUrl, playMode;
    FIELDS_OF(ResVersionStruct, configId, configUrl, seasonConfigUrl, seasonResourceUrl, playMode)
};

} // namespace Tovrin
