/*
 * Holds the local state of the running fight and keeps it in step with the server.
 * SetGameStartInfo builds players, level and boss and has to come before UpdateGameDataInfo, which
 * lays a whole server state over them. The events of a message are sorted into caches by
 * UpdateGameEvent, and the SyncLocalData overloads then apply them one by one to boss, table and
 * hit points. SyncEvents applies all the cached kinds it knows in one go.
 */
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "GameLauncher/Service/Microphone.h"
#include "Zorvik/Scripts/Config/Tables.h"
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/FightContext/Model/ConfigCacheModel.h"
#include "Zorvik/Scripts/FightContext/ZorvikFightLog.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "kits/savedata/SaveDataService.h"

namespace Zorvik {

namespace {

// An empty or unknown stage id and a type that does not parse all count as no moon.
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

void ZorvikFightModel::OnStart() {
    LocalSaveData = FightSaveData()->GetData<ZorvikFightLocalSaveData>(SavaDataKey);
    Keep(Game::Service<Microphone>()->IsOn().Subscribe([this](bool isOn) {
        // The microphone may be switched before the players are known; the flag below is set in
        // either case.
        if (SelfPlayerInfo) SelfPlayerInfo->IsVoiceOpen = isOn;
        IsSelfPlayerVoiceOpen.Set(isOn);
    }));
}

void ZorvikFightModel::OnDestroy() {
    for (auto* counter : {&PropNumChangeEvent, &GamePauseEvent, &RankListChangeEvent}) counter->Dispose();
    for (auto* flag : {&FirstPlayerIsConnect, &SecondPlayerIsConnect, &IsSelfPlayerVoiceOpen}) flag->Dispose();
    // The save service is checked for here, since it may be gone by the time the fight ends.
    if (auto saveData = FightSaveData()) saveData->SetData(SavaDataKey, LocalSaveData);
}

void ZorvikFightModel::SetGameStartInfo(const IM_GameStartInfo& startInfo) {
    GameStartInfo = startInfo;
    // A wrong number of players is logged, and the start goes on with those that came.
    if (startInfo.players.size() != 2)
        ZorvikFightLog::Error(
            Format("服务器下发的玩家数据数量异常，GameStartInfo.players.Length：{0}", startInfo.players.size()));
    for (auto& playerInfo : startInfo.players) {
        // Each player is filed twice, by whose it is and by who moves first. If the own player
        // begins, SelfPlayerInfo and FirstPlayerInfo are the same object, and a change through one
        // shows in the other.
        auto player = std::make_shared<PlayerData>(playerInfo);
        (player->IsSelf() ? SelfPlayerInfo : MemberPlayerInfo) = player;
        (player->IsFirst ? FirstPlayerInfo : SecondPlayerInfo) = player;
    }
    LevelData = std::make_shared<Zorvik::LevelData>(startInfo.levelId);
    // Comes after the level, from which the boss is made.
    BossData = std::make_shared<Zorvik::BossData>(*LevelData);
}

void ZorvikFightModel::UpdateGameDataInfo(const IM_GameDataInfo& baseInfo) {
    BaseInfo = baseInfo;
    BossData->SetInfo(baseInfo.boss.deductedHpTotal, baseInfo.boss.stageId);
    // Takes the total back as BossData holds it, so that both records agree.
    BaseInfo.boss.deductedHpTotal = BossData->TotalDeductedHp;
    PlayerHp = std::max(baseInfo.playerHp, 0);
    GameStage = MoonOfStage(baseInfo.play.stageId);
    CoverCardTable(baseInfo.cardTable);
    for (auto& entry : baseInfo.basicPlayers)
        ApplyToPlayer(entry.userId, [&](PlayerData& player) { player.SetData(entry); });
    CheckServersWordOfMicrophone();
}

// Uses the moon of the moment together with the level's stage setting, where the CardDesc of a
// card leaves the moon out.
std::string ZorvikFightModel::GetCardDesc(ZorvikCardType cardType) const {
    auto* moon = ConfigCacheModel::Ins()->GetGameStageConfig(GameStage, LevelData->ConfigData().GameStage);
    return ZorvikCardInfo::Describe(cardType, moon);
}

// The result says whether the message listed anything, not whether it could be read: a list with
// one empty text returns true and caches nothing. An empty list still clears the caches.
bool ZorvikFightModel::UpdateGameEvent(const std::vector<std::string>& events) {
    std::vector<Held<IM_EventInfo>> eventInfos;
    for (auto& text : events)
        if (auto eventInfo = text.empty() ? nullptr : IM_EventInfo::Read(text)) eventInfos.push_back(eventInfo);
    UpdateGameEvent(eventInfos);
    return !events.empty();
}

// Both caches are emptied first, so that events of the message before are not applied again. Erase
// waves go into a list because one message can hold several and their order counts; of any other
// kind the last one wins.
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

std::pair<Zorvik::BossData, std::vector<ZorvikCardInfo>>
ZorvikFightModel::SyncLocalData(const IM_CardEraseEvent& event) {
    // A copy from before the hit, which the caller gets along with the new cards and can compare
    // with the boss as it is afterwards.
    auto before = *BossData;
    CalAndCacheEarseCardList();
    BossData->BossDeductHp(event.bossDeductHp);
    // Checked after the damage, since that may move the boss to another stage. A difference is
    // only logged, and the local stage stays.
    if (auto& local = BossData->StageConfigData().BossStageID; local != event.bossStageId)
        ZorvikFightLog::Error("本地Boss升阶异常，请排查数据！本地升级后Boss阶段: ", local,
                              "  服务器Boss阶段: ", event.bossStageId);
    UpdateBaseInfoDeductTotalHp(event.bossDeductHp);
    return {before, UpdateNewCardList(event.newCards)};
}

// Here the server names the erased cards, whereas a wave has them worked out locally. The boss
// takes no damage.
std::vector<ZorvikCardInfo> ZorvikFightModel::SyncLocalData(const IM_EraserUsedEvent& event) {
    RecordAndCacheEarseCardList(event.erasedCardIds);
    return UpdateNewCardList(event.newCards);
}

void ZorvikFightModel::SyncLocalData(const IM_RoundOverEvent& event) {
    SetFightProcess(ZorvikProcess::RoundOver);
    // A round that was won changes only the process; a lost one costs hit points and then the
    // hand.
    if (event.IsSuccess()) return;
    PlayerDeductedHp(event.playerDeductedHp);
    PlayerDiscard();
}

// Applies the cached events without showing them, so the boss copy and new cards that the
// overloads return are dropped. The order is fixed: swap, then hammer and eraser, which share one
// record type, then the waves as they came, and the end of the round last. Each step works on the
// table that the one before has left.
void ZorvikFightModel::SyncEvents(int64_t userId) {
    using enum IMEventType;
    if (auto swap = GetEventInfo<IM_SwapCardUsedEvent>(swapCardUsed)) SyncLocalData(*swap, userId);
    for (auto kind : {hammerUsed, eraserUsed})
        if (auto used = GetEventInfo<IM_EraserUsedEvent>(kind)) SyncLocalData(*used);
    for (auto& wave : CardEraseEventList) SyncLocalData(*wave);
    if (auto over = GetEventInfo<IM_RoundOverEvent>(roundOver)) SyncLocalData(*over);
}

void ZorvikFightModel::PlayerDeductedHp(int playerDeductedHp) {
    // Negative damage counts as 0 and so cannot heal, and the result stops at 0: 30 hit points
    // less 50 give 0.
    PlayerHp = std::max(PlayerHp - std::max(playerDeductedHp, 0), 0);
}

// Sets the hit points to the level's recovery value instead of adding it to what is left.
void ZorvikFightModel::PlayerRevive() { PlayerHp = LevelData->ReviveRecoveryHp(); }

} // namespace Zorvik
