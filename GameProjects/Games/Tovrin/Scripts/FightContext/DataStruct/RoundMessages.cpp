/*
 * Looks up one player's scores for a round by user id, and logs a missing list and a missing
 * player differently.
 */
#include "Tovrin/Scripts/FightContext/DataStruct/RoundMessages.h"
#include "foundation/Log.h"

namespace Tovrin {

IM_PlayersRound IM_ROUNDSTART::GetPlayerRoundData(int64_t userId) const {
    if (!playersRound) {
        Log::Error("对局异常：玩家轮次分数据缺失");
        return {};
    }
    for (auto& row : *playersRound)
        if (row.userId == userId) return row;
    Log::Error("对局异常：未找到对应玩家的轮次分数据 userId:" + std::to_string(userId));
    return {};
}

} // namespace Tovrin
