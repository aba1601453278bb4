/*
 * Turns the HP that the boss has lost into the team's place on the friends' board and the total
 * board. SetRankList fills the boards and puts the team just outside; each later
 * UpdatePlayerBossTotalDamageRank stores the damage and moves the places up. The comparisons use
 * that stored damage, so they need an update after each hit. The entries must come with the
 * highest damage first, since a place is counted by the index.
 */
#include "Zorvik/Scripts/Config/Tables.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/GameContext/Game.h"

namespace Zorvik {

const ZorvikFightModel::Board& ZorvikFightModel::BoardOf(PlayRankType rankType) const {
    return rankType == PlayRankType::FriendsRank ? _friendsBoard : _totalBoard;
}

void ZorvikFightModel::SetRankList(const PlayRankResponseData& playRankResponseData) {
    auto fill = [](Board& board, const std::vector<PlayRankData>& entries, int places) {
        // The new value is complete before it is assigned, so the old last place survives. With 3
        // places the team starts at 4.
        board = {.entries = entries, .places = places, .current = places + 1, .last = board.last};
    };
    fill(_friendsBoard, playRankResponseData.friends, playRankResponseData.friendMaxRankItemNum);
    fill(_totalBoard, playRankResponseData.player, playRankResponseData.playerMaxRankItemNum);
    _hasRankData = true;
}

bool ZorvikFightModel::UpdatePlayerBossTotalDamageRank() {
    _teamDamage = BossData->TotalDeductedHp;
    if (!_hasRankData) return false;
    auto newPlace = [this](PlayRankType rankType, const Board& board) {
        return std::min(CalDamageRankNum(rankType, board.places, board.current), board.current);
    };
    int amongFriends = newPlace(PlayRankType::FriendsRank, _friendsBoard);
    int amongAll = newPlace(PlayRankType::TotalRank, _totalBoard);
    if (amongFriends == _friendsBoard.current && amongAll == _totalBoard.current) return false;

    // On a board where the team has stayed, both are its place: an older rise there is not shown again.
    _friendsBoard.last = std::exchange(_friendsBoard.current, amongFriends);
    _totalBoard.last = std::exchange(_totalBoard.current, amongAll);
    Raise(RankListChangeEvent);
    return true;
}

int ZorvikFightModel::CalDamageRankNum(PlayRankType rankType, int rankTotalNum, int currentRank) const {
    if (TeamDamage() < 1) return currentRank;
    auto& entries = BoardOf(rankType).entries;
    // Entries of 1900, 1700 and 1500 on 3 places, with the team at 4, put 3 ahead. Damage of 1700
    // passes 1500 but not its equal, so 2 stay ahead and the place is 3. The number of entries
    // bounds a board that is not full.
    int ahead = std::min({currentRank - 1, rankTotalNum, int(entries.size())});
    while (ahead > 0 && entries[ahead - 1].rankValue < TeamDamage()) --ahead;
    return ahead + 1;
}

bool ZorvikFightModel::IsCanRank(PlayRankType rankType) const {
    return TeamDamage() >= 1 && !BoardOf(rankType).entries.empty();
}

int ZorvikFightModel::GetRankNum(PlayRankType rankType) const {
    return IsCanRank(rankType) ? BoardOf(rankType).current : 0;
}

bool ZorvikFightModel::IsInRank(PlayRankType rankType) const {
    auto& board = BoardOf(rankType);
    return IsCanRank(rankType) && board.current <= board.places;
}

bool ZorvikFightModel::IsLastInRank(PlayRankType rankType) const {
    auto& board = BoardOf(rankType);
    return IsCanRank(rankType) && board.last <= board.places;
}

bool ZorvikFightModel::IsRankFirst(PlayRankType rankType) const {
    // IsCanRank has to come first, because front needs an entry.
    return IsCanRank(rankType) && BoardOf(rankType).entries.front().rankValue < TeamDamage();
}

bool ZorvikFightModel::IsRankCanShow(PlayRankType rankType) const {
    if (IsInRank(rankType)) return true;
    auto above = GetPreviousRankData(rankType);
    // Without this entry in the table, a team outside the board is not shown.
    auto* widestGap = Game::Model<Tables>()->TbGlobalConfig.GetOrDefault("G_059");
    return above && widestGap && above->rankValue - TeamDamage() <= int64_t(widestGap->Values);
}

bool ZorvikFightModel::IsRankUpdate(PlayRankType rankType) const {
    auto& board = BoardOf(rankType);
    return IsRankCanShow(rankType) && board.current != board.last;
}

std::optional<PlayRankData> ZorvikFightModel::GetPreviousRankData(PlayRankType rankType) const {
    auto& board = BoardOf(rankType);
    // Place 3 looks at index 1, the second entry. Place 1 would give -1 and is held at 0, the best
    // of the others.
    int index = std::max(board.current - 2, 0);
    if (!IsCanRank(rankType) || index >= std::ssize(board.entries)) return {};
    return board.entries[index];
}

int64_t ZorvikFightModel::GetPreviousRankDataCurrentBossStageHp(PlayRankType rankType) const {
    auto above = GetPreviousRankData(rankType);
    if (!above || IsRankFirst(rankType) || !IsRankCanShow(rankType)) return -1;
    // A team above with 1700, when 1000 were lost before the present stage, stands at 700 within
    // it.
    return above->rankValue - BossData->BossStageBaseDeductedHp;
}

} // namespace Zorvik
