/*
 * Keeps the current round, the player list and the message numbers that other code compares
 * against.
 */
#include "Tovrin/Scripts/FightContext/Model/RoomInfoModel.h"
#include "Tovrin/Scripts/GameContext/Game.h"

namespace Tovrin {

int64_t RoomInfoModel::UserId() { return Game::UserId(); }

void RoomInfoModel::SetMainRoundStartData(IM_ROUNDSTART round) {
    // The first total other than 0 stays, whatever later rounds say.
    if (_maxRoundsId == 0) _maxRoundsId = round.totalRoundNum;
    _roundStartData = std::move(round);
}

// Gives a copy, so changes to it do not reach the list.
std::optional<IM_RoundStartUserInfo> RoomInfoModel::FindUserInfoByUserId(int64_t userId) const {
    for (auto& player : _userInfos)
        if (player.UserId() == userId) return player;
    return {};
}

std::vector<IM_RoundStartUserInfo> RoomInfoModel::GetOtherUsers() const {
    auto others = _userInfos;
    std::erase_if(others, [](auto& player) { return player.UserId() == UserId(); });
    return others;
}

void RoomInfoModel::SetMemberChangeData(const IM_Member& member) {
    for (auto& player : _userInfos)
        if (player.UserId() == member.user.userId) player.member = member;
}

int RoomInfoModel::SetServerMsgSeq(int seqNum) {
    _serverMsgSeq = seqNum;
    // If the first round's message was number 40, number 43 is frame 3.
    return seqNum - OffsetMsgSeq();
}

} // namespace Tovrin
