/*
 * Answers who won and what one player achieved from the lists of a game-over message.
 */
#include "Zorvik/Scripts/FightContext/Model/Data/IMMessages.h"
#include "engine/core/Strings.h"
#include <algorithm>

namespace Zorvik {

namespace {

// Returns a copy, so callers needn't check for a missing user. If an id is listed twice, the first
// entry counts.
template <class Entry> Entry EntryOfUser(const std::vector<Entry>& entries, int64_t userId) {
    auto found = std::ranges::find(entries, userId, &Entry::userId);
    return found == entries.end() ? Entry{} : *found;
}

} // namespace

// Either field is enough, so callers needn't know whether the level was endless.
bool IM_GameOverInfo::IsSuccess() const {
    return EqualsIgnoringCase(result, "success") || EqualsIgnoringCase(endlessResult, "success");
}

IM_TeamStatItemInfo IM_GameOverInfo::GetTeamState(int64_t userId) const { return EntryOfUser(teamStat, userId); }

IM_EreaseStatInfo IM_GameOverInfo::GetEreaseState(int64_t userId) const { return EntryOfUser(eraseStat, userId); }

} // namespace Zorvik
