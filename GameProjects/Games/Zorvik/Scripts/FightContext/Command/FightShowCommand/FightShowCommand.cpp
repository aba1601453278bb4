/*
 * Checks shared by the show commands. They log the failing record name or user id, and leave it to
 * the caller to test the result and stop.
 */
#include "Zorvik/Scripts/FightContext/Command/FightShowCommand/FightShowCommand.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/FightContext/ZorvikFightLog.h"

namespace Zorvik {

bool IsEventPresent(bool isPresent, const std::string& recordName) {
    if (!isPresent) ZorvikFightLog::DataIsNullError(recordName);
    return isPresent;
}

Held<PlayerData> PlayerOfEvent(int64_t userId) {
    auto player = ZorvikFightModel::Ins()->GetPlayerData(userId);
    if (!player) ZorvikFightLog::UserIdError(userId);
    return player;
}

} // namespace Zorvik
