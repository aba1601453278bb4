/*
 * Finds the two players by user id or by the card in hand, and brings server messages, props and
 * guide vocals to their account. Both kinds of server entry pass through ApplyToPlayer, which
 * looks the player up, lets the entry in and then sets the own microphone's flag back to what the
 * game knows. Arming, disarming and purchases meet in PropNumChangeEvent. PlayerDiscard and the
 * use of props need SetGameStartInfo first, because they use the players without a test.
 */
#include "GameLauncher/Service/Microphone.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/FightContext/ZorvikFightLog.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "engine/core/Format.h"

namespace Zorvik {

Held<PlayerData> ZorvikFightModel::GetPlayerData(int64_t userId) const {
    // Until the game's start has named the players both are empty, and every id gives an empty
    // result.
    for (auto& player : {FirstPlayerInfo, SecondPlayerInfo})
        if (player && player->UserId() == userId) return player;
    return nullptr;
}

Held<PlayerData> ZorvikFightModel::GetSelectCardUserId(int cardId) const {
    for (auto& player : {FirstPlayerInfo, SecondPlayerInfo})
        if (player && player->CurrentCard && player->CurrentCard->CardId() == cardId) return player;
    return nullptr;
}

void ZorvikFightModel::PlayerDiscard() {
    FirstPlayerInfo->UpdateCard({});
    SecondPlayerInfo->UpdateCard({});
}

void ZorvikFightModel::UpdateMemberChange(const IM_GameDataInfo& baseInfo) {
    for (auto& entry : baseInfo.basicPlayers)
        ApplyToPlayer(entry.userId, [&](PlayerData& player) { player.UpdateBasicPlayerInfo(entry); });
}

void ZorvikFightModel::UpdatePlayerState(const std::vector<IM_PlayerInfo>& players) {
    for (auto& entry : players)
        ApplyToPlayer(entry.user.userId, [&](PlayerData& player) { player.UpdateBasicPlayerInfo(entry); });
}

void ZorvikFightModel::ApplyToPlayer(int64_t userId, const std::function<void(PlayerData&)>& apply) {
    auto player = GetPlayerData(userId);
    // An unknown id costs only its own entry: it is logged, and the caller's loop goes on with the
    // rest of the message.
    if (!player) return ZorvikFightLog::UserIdError(userId);
    apply(*player);
    // What the server has heard of the own microphone may be out of date.
    if (player == SelfPlayerInfo) player->IsVoiceOpen = IsSelfPlayerVoiceOpen.Value();
}

// During a challenge it has opened the singers' microphones by itself, however they are.
void ZorvikFightModel::CheckServersWordOfMicrophone() {
    auto& round = BaseInfo.play.round;
    // A missing round counts as no challenge, so the server's word is then taken.
    if (IsNewGuide || !SelfPlayerInfo || (round && round->progressStage == RoundProgressStage::challenge)) return;
    Game::Service<Microphone>()->OnServerSays(SelfPlayerInfo->BasicPlayerInfo.voiceStatus == 1);
}

void ZorvikFightModel::SetNetStatus(bool isOwn, bool isConnect) {
    // The network may go before the game's start has named the players.
    if (auto player = isOwn ? SelfPlayerInfo : MemberPlayerInfo)
        (player == FirstPlayerInfo ? FirstPlayerIsConnect : SecondPlayerIsConnect).Set(isConnect);
}

void ZorvikFightModel::UpdateCurrentChallengePlayerId() {
    auto& round = BaseInfo.play.round;
    // Both a missing round and a round without an acting player come out as 0.
    CurrentChallengePlayerId = round ? round->actionUserId.value_or(0) : 0;
}

namespace {
bool IsAimedProp(ZorvikPropType propType) {
    return propType == ZorvikPropType::hammer || propType == ZorvikPropType::eraser;
}
} // namespace

bool ZorvikFightModel::UseProp(ZorvikPropType propType) {
    auto prop = SelfPlayerInfo->GetPropData(propType);
    if (!prop || !prop->Use()) return false;
    // Asking first keeps a prop that was never armed away from the error in ChangePropUseState.
    if (IsPropArmed(propType)) ChangePropUseState(propType, false);
    return true;
}

bool ZorvikFightModel::ChangePropUseState(ZorvikPropType propType, bool isStartUse) {
    if (!IsAimedProp(propType)) {
        ZorvikFightLog::Error("[玩家修改道具使用状态日志] 当前使用道具 propType:" + EnumName(propType));
        return false;
    }
    // All go to false first, so at most one prop is armed: arming the eraser disarms the hammer.
    CurrentUsePropStateCache = {};
    CurrentUsePropStateCache[size_t(propType)] = isStartUse;
    Raise(PropNumChangeEvent);
    return true;
}

void ZorvikFightModel::ResetPropUseState() {
    CurrentUsePropStateCache = {};
    Raise(PropNumChangeEvent);
}

void ZorvikFightModel::UpdatePlayerPropNum(const ProductData& productData) {
    if (SelfPlayerInfo->UpdatePlayerPropNum(productData)) Raise(PropNumChangeEvent);
}

std::string ZorvikFightModel::GetGuideVocalUsedKey(int64_t userId, int snippetId) const {
    // The round in the key makes a use lapse by itself: user 77 with snippet 5 has 77_2_5 in round
    // 2, and in round 3 the key 77_3_5 is not in the set.
    return Format("{0}_{1}_{2}", userId, Round(), snippetId);
}

void ZorvikFightModel::SaveGuideVocalUsed(int64_t userId, int snippetId) {
    _usedGuideVocals.insert(GetGuideVocalUsedKey(userId, snippetId));
}

bool ZorvikFightModel::GetGuideVocalUsed(int64_t userId, int snippetId) const {
    return _usedGuideVocals.contains(GetGuideVocalUsedKey(userId, snippetId));
}

} // namespace Zorvik
