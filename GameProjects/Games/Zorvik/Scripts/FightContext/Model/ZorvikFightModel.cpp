#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/Config/Tables.h"
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/FightContext/Model/ConfigCacheModel.h"
#include "Zorvik/Scripts/FightContext/ZorvikFightLog.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "kits/savedata/SaveDataService.h"

namespace Zorvik {

namespace {

ZorvikGameStageType MoonOfStage(const std::string& stageId) {
    auto* row = Game::Model<Tables>()->TbGameStageConfig.GetOrDefault(stageId);
    auto moon = row ? ParseEnum<ZorvikGameStageType>(row->GameStageType) : std::nullopt;
    return moon.value_or(ZorvikGameStageType::None);
}

Held<Kesto::Kit::SaveData::SaveDataService> FightSaveData() {
    return Game::Service<Kesto::Kit::SaveData::SaveDataService>();
}

} // namespace

Held<ZorvikFightModel> ZorvikFightModel::Ins() { return Fight::Model<ZorvikFightModel>(); }

void ZorvikFightModel::OnStart() { LocalSaveData = FightSaveData()->GetData<ZorvikFightLocalSaveData>(SavaDataKey); }

void ZorvikFightModel::OnDestroy() {
    for (auto* counter : {&PropNumChangeEvent, &GamePauseEvent, &RankListChangeEvent}) counter->Dispose();
    for (auto* flag : {&FirstPlayerIsConnect, &SecondPlayerIsConnect, &IsSelfPlayerVoiceOpen}) flag->Dispose();
    if (auto saveData = FightSaveData()) saveData->SetData(SavaDataKey, LocalSaveData);
}

void ZorvikFightModel::SetGameStartInfo(const IM_GameStartInfo& startInfo) {
    GameStartInfo = startInfo;
    if (startInfo.players.size() != 2)
        ZorvikFightLog::Error(
            Format("服务器下发的玩家数据数量异常，GameStartInfo.players.Length：{0}", startInfo.players.size()));
    for (auto& playerInfo : startInfo.players) {
        auto player = std::make_shared<PlayerData>(playerInfo);
        (player->IsSelf() ? SelfPlayerInfo : MemberPlayerInfo) = player;
        (player->IsFirst ? FirstPlayerInfo : SecondPlayerInfo) = player;
    }
    LevelData = std::make_shared<Zorvik::LevelData>(startInfo.levelId);
    BossData = std::make_shared<Zorvik::BossData>(*LevelData);
}

void ZorvikFightModel::UpdateGameDataInfo(const IM_GameDataInfo& baseInfo) {
    BaseInfo = baseInfo;
    BossData->SetInfo(baseInfo.boss.deductedHpTotal, baseInfo.boss.stageId);
    BaseInfo.boss.deductedHpTotal = BossData->TotalDeductedHp;
    PlayerHp = std::max(baseInfo.playerHp, 0);
    GameStage = MoonOfStage(baseInfo.play.stageId);
    CoverCardTable(baseInfo.cardTable);
    for (auto& entry : baseInfo.basicPlayers)
        ApplyToPlayer(entry.userId, [&](PlayerData& player) { player.SetData(entry); });
}

std::string ZorvikFightModel::GetCardDesc(ZorvikCardType cardType) const {
    auto* moon = ConfigCacheModel::Ins()->GetGameStageConfig(GameStage, LevelData->ConfigData().GameStage);
    return ZorvikCardInfo::Describe(cardType, moon);
}

bool ZorvikFightModel::UpdateGameEvent(const std::vector<std::string>& events) {
    std::vector<Held<IM_EventInfo>> eventInfos;
    for (auto& text : events)
        if (auto eventInfo = text.empty() ? nullptr : IM_EventInfo::Read(text)) eventInfos.push_back(eventInfo);
    UpdateGameEvent(eventInfos);
    return !events.empty();
}

void ZorvikFightModel::UpdateGameEvent(const std::vector<Held<IM_EventInfo>>& eventInfos) {
    CurrentEventCache.clear();
    CardEraseEventList.clear();
    for (auto& eventInfo : eventInfos) {
        if (eventInfo->event == IMEventType::cardErase)
            CardEraseEventList.push_back(eventInfo.As<IM_CardEraseEvent>());
        else
            CurrentEventCache[eventInfo->event] = eventInfo;
    }
}

void ZorvikFightModel::PlayerDeductedHp(int playerDeductedHp) {
    PlayerHp = std::max(PlayerHp - std::max(playerDeductedHp, 0), 0);
}

void ZorvikFightModel::UpdateBaseInfoDeductTotalHp(int64_t deductedHp) {
    BaseInfo.boss.deductedHpTotal += std::clamp<int64_t>(deductedHp, 0, Zorvik::BossData::MostDamage);
}

void ZorvikFightModel::PlayerRevive() { PlayerHp = LevelData->ReviveRecoveryHp(); }

} // namespace Zorvik
