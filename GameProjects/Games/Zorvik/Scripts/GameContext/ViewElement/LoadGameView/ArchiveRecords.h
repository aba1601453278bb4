/*
 * Holds the server's reply about saved fights: a list of saves, each with its players and its
 * boss. GetArchivesCommand fetches it and LoadGameModel keeps it.
 */
#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "foundation/TextOfFields.h"
#include "kits/data/User.h"
#include <vector>

namespace Zorvik {

struct ArchiveBoss {
    std::string bossId, stageId;
    int64_t totalHp = 0, hp = 0;
    FIELDS(bossId, stageId, totalHp, hp)

    std::string ToString() const { return "{" + TextOfFields(*this, ":", ",") + "}"; }
};

// A saved fight.
struct ArchiveListItem {
    // The levelId must be found in TbLevelConfig, or LoadGameModel drops the save.
    std::string playId, levelId;
    // In milliseconds since 1970.
    int64_t updateTime = 0;
    std::vector<User> users;
    ArchiveBoss boss;
    int64_t totalDamage = 0;
    FIELDS(playId, levelId, updateTime, users, boss, totalDamage)

    std::string ToString() const { return "{" + TextOfFields(*this, ":", ",") + "}"; }
};

struct GetArchivesResponseData {
    // LoadGameModel::SaveDays() does not come from here but from the game's own tables.
    std::string days;
    std::vector<ArchiveListItem> list;
    FIELDS(days, list)

    std::string ToString() const { return "{" + TextOfFields(*this, ":", ",") + "}"; }
};

} // namespace Zorvik
