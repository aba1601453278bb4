/*
 * Keeps the players' corners of the top panel up to date. The first player list creates the
 * corners and sets the countdown's times; later messages find a corner by its user id and change
 * it in place, so whoever observes it stays bound to the same object. Ids without a corner are
 * skipped, and SetTotals also logs them.
 */
#include "Tovrin/Scripts/FightContext/Model/DataView/TopPanelData.h"
#include "GameLauncher/Service/Microphone.h"
#include "Tovrin/Scripts/FightContext/Model/RoomInfoModel.h"
#include "Tovrin/Scripts/GameContext/Game.h"
#include "engine/core/Format.h"
#include "foundation/Log.h"

namespace Tovrin {

bool PlayerInfoUIData::IsSelf() const { return UserId == RoomInfoModel::UserId(); }

void PlayerInfoUIData::SetData(const IM_RoundStartUserInfo& player) {
    // Must be set before UpdateData, whose choice of microphone state asks IsSelf, which compares
    // this id.
    UserId = player.UserId();
    SpriteId = player.spriteId;
    UpdateData(player.member);
    IsVirtualUser.Set(player.isVirtualUser == 1);
}

void PlayerInfoUIData::UpdateData(const IM_Member& member) {
    Name = member.user.nickname;
    Portrait = member.user.portrait;
    OnLineState.Set(EnumOnlineStateType(member.onlineStatus));
    // The user's own corner shows what is true already, not what the server has heard of it.
    MicSwitch.Set(IsSelf() ? Game::Service<Microphone>()->IsOn().Value() : member.voiceStatus == 1);
}

Held<PlayerInfoUIData> TopPanelData::GetPlayerInfoUiDataByUserId(int64_t userId) const {
    for (auto& player : PlayerInfoUIData.Value())
        if (player->UserId == userId) return player;
    return nullptr;
}

void TopPanelData::UpdatePkInfoData(const IM_PkInfo& pkInfo, int submitDuration, int64_t submitAnswerTimeout,
                                    bool isFastRefresh) {
    if (!PlayerInfoUIData.Value().empty()) {
        // A player without a corner gets none here, and the countdown's arguments go unused.
        for (auto& player : pkInfo.players)
            if (auto known = GetPlayerInfoUiDataByUserId(player.UserId())) known->SetData(player);
        return;
    }
    std::vector<Held<Tovrin::PlayerInfoUIData>> players;
    // Each corner is filled before the list is published below, so observers of the list never
    // meet a blank one.
    for (auto& player : pkInfo.players)
        players.emplace_back(std::make_shared<Tovrin::PlayerInfoUIData>())->SetData(player);
    PlayerInfoUIData.Set(std::move(players));
    // Comes before IsReady, so whoever waits for that finds the times in place.
    TimeCountDownUIData->SetData(submitDuration, submitAnswerTimeout, isFastRefresh);
    IsReady.Set(true);
}

// Refreshes name, portrait, online state and microphone; sprite, score and dealer stay.
void TopPanelData::UpdateUserInfoData(const std::vector<IM_MemberItem>& members) {
    for (auto& [member] : members)
        if (auto player = GetPlayerInfoUiDataByUserId(member.user.userId)) player->UpdateData(member);
}

void TopPanelData::SetDealerUserId(int64_t dealer) {
    // Every corner gets the same id, and each report goes out even if the dealer has not changed.
    for (auto& player : PlayerInfoUIData.Value()) player->SetDealerUserId(dealer);
}

// Totals replace the score and are not added to it: 30 followed by 45 shows 45. An unknown id does
// not stop the rest.
void TopPanelData::SetTotals(const std::vector<RoundResult>& totals) {
    for (auto& [userId, totalScore] : totals) {
        if (auto player = GetPlayerInfoUiDataByUserId(userId))
            player->SetScore(totalScore);
        else
            Log::Error(Format("用户:{} 的 PlayerInfoUiData 不存在", userId));
    }
}

} // namespace Tovrin
