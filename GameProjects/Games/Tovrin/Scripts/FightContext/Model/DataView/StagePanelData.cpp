/*
 * Fills the sides of the stage from a round's player list and turns answer results and skill rules
 * into animation requests. The first list creates a StagePlayerData for each player, and later
 * lists leave the stage as it is. The setters walk StagePlayerDataDic, so they change nothing
 * while it is still empty. Configuration rows come from TableRows, whose Error for an unknown id
 * passes through to the caller.
 */
#include "Tovrin/Scripts/FightContext/Model/DataView/StagePanelData.h"
#include "Tovrin/Scripts/FightContext/Model/DataView/TableRows.h"
#include "Tovrin/Scripts/FightContext/Model/RoomInfoModel.h"
#include "foundation/Log.h"

namespace Tovrin {

SkeletonSpriteData::SkeletonSpriteData(int spriteId) : Id(spriteId), ConfigTable(SpriteRow(spriteId)) {}

void SkillTipPopupData::SetData(int spriteId) {
    auto sprite = SpriteRow(spriteId);
    // The early return keeps back() off an empty list. Name and Desc stay as they were, which is
    // empty in a tip just built.
    if (sprite->SkillIds.empty()) return Log::Error(sprite->Name() + " 精灵读取技能列表失败,请检查配置表");
    // The last skill counts: with the ids 3 and 8 the tip describes 8.
    auto skill = SkillRow(sprite->SkillIds.back());
    Name = skill->Name();
    Desc = skill->Desc();
}

void ElfContentUIData::SetAnimationType(EElfAnimationType type, bool joinQueue) {
    (joinQueue ? JoinQueueAnimationType : NextAnimationType).Set(type);
}

void ElfContentUIData::SetAnimationTypeByAnswerResult(const std::string& result) {
    using enum EnumAnswerResultType;
    auto type = EnumNamed<EnumAnswerResultType>(result);
    // A result other than these four asks for no animation.
    if (type == wrong || type == oops) SetAnimationType(EElfAnimationType::_wrong_fail, false);
    if (type == good || type == perfect) SetAnimationType(EElfAnimationType::_correct_victory, false);
}

void ElfContentUIData::SetAnimationByRule(const RuleInfo& rule, bool joinQueue) {
    auto row = RuleRow(rule.ruleId);
    if (!row->IsShow) return;
    // Only 1 counts as success. Several effects are set one after another, so the property ends
    // with the last.
    for (auto& effect : EffectRows(rule.isEffective == 1 ? row->EffectSuccessRes : row->EffectFailureRes))
        SetAnimationType(effect->GetEElfAnimationType(), joinQueue);
}

void StagePlayerData::SetUserData(const IM_RoundStartUserInfo& player) {
    IsAnswerComplete = false;
    UserId = player.UserId();
    SkeletonSpriteData.Set(std::make_shared<Tovrin::SkeletonSpriteData>(player.spriteId));
    SkillTipPopupData.Set(std::make_shared<Tovrin::SkillTipPopupData>(player.spriteId));
}

Held<StagePlayerData> StagePanelData::GetStagePlayerDataByUserId(int64_t userId) const {
    for (auto& [camp, player] : StagePlayerDataDic)
        if (player->UserId == userId) return player;
    return nullptr;
}

void StagePanelData::UpdatePkInfoData(const IM_PkInfo& pkInfo) {
    if (IsReady.Value()) return;
    for (auto& player : pkInfo.players) {
        auto side = std::make_shared<StagePlayerData>();
        side->SetUserData(player);
        // The key depends on who the player is, not on the order of the list: the user stands left
        // and the rival right.
        StagePlayerDataDic[side->UserId == RoomInfoModel::UserId() ? EnumTeamCamp::LeftSolo : EnumTeamCamp::RightSolo] =
            side;
    }
    // Set after the loop, so whoever waits for it finds the sides filled.
    IsReady.Set(true);
}

void StagePanelData::SetDifficultyType(EnumDifficultyType difficulty) {
    for (auto& [camp, player] : StagePlayerDataDic) player->MiniScoreboardData->SetDifficultyType(difficulty);
}

void StagePanelData::ClearAnswers() {
    for (auto& [camp, player] : StagePlayerDataDic) player->SetAnswerComplete(false);
}

void StagePanelData::ClearSettlementDetailData() {
    for (auto& [camp, player] : StagePlayerDataDic) player->MiniScoreboardData->ClearSettlementDetailData();
}

} // namespace Tovrin
