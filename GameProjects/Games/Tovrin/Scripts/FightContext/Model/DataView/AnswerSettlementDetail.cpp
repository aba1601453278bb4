/*
 * Turns score events into what one player's board shows for a round. UpdateDetail picks the
 * responses shown on its player's side, records their skills together with their table rows, and
 * merges their score lines; UpdateItems then filters those lines by who caused the event and
 * appends them to Detail. Skills and lines accumulate over the events of a round, whereas the
 * round score is overwritten by the latest event that brought lines.
 */
#include "Tovrin/Scripts/FightContext/Model/DataView/AnswerSettlementDetail.h"
#include "Tovrin/Scripts/FightContext/Model/DataView/TableRows.h"
#include "engine/core/Format.h"
#include "foundation/Log.h"
#include <algorithm>

namespace Tovrin {

namespace {

std::vector<EElfAnimationType> ActionsOf(const std::vector<Held<const SpecialEffectsTable>>& effects) {
    std::vector<EElfAnimationType> actions;
    for (auto& effect : effects) actions.push_back(effect->GetEElfAnimationType());
    return actions;
}

bool IsSkillLine(const SettlementItem& item) {
    auto reason = EnumNamed<EnumDetailItemReasonType>(item.reason);
    return reason == EnumDetailItemReasonType::skillBuff || reason == EnumDetailItemReasonType::attacked;
}

// The answer's own lines count once each; those of skills may repeat.
bool IsIncludeSettlementItem(const std::vector<SettlementItem>& items, const SettlementItem& item) {
    // True means a repeat that is to be left out. With a combo line already in items, a second
    // combo line gives true, while a second skillBuff line gives false.
    return !IsSkillLine(item) && std::ranges::count(items, item.reason, &SettlementItem::reason);
}

} // namespace

void SkillInfo::SetData(int64_t respUserId, int64_t displayUserId, const RuleInfo& rule, bool isAlone) {
    RespUserId = respUserId;
    DisplayUserId = displayUserId;
    IsAlone = isAlone;
    IsSuccess = rule.isEffective == 1;
    LanguageParams = rule.languageParams;
    SkillTable = RuleRow(rule.ruleId);
    // The row must be loaded before the effects, which are looked up through it, and the effects
    // before IsAttacker, which reads their actions.
    EffectSuccessTables = EffectRows(SkillTable->EffectSuccessRes);
    EffectFailureTables = EffectRows(SkillTable->EffectFailureRes);
    // Looks at the success effects whether or not the skill succeeded, so a failed attack also has
    // IsAttacker set.
    IsAttacker = std::ranges::count(GetEffectSuccessActions(), EElfAnimationType::_attack) > 0;
}

std::vector<EElfAnimationType> SkillInfo::GetEffectSuccessActions() const { return ActionsOf(EffectSuccessTables); }
std::vector<EElfAnimationType> SkillInfo::GetEffectFailureActions() const { return ActionsOf(EffectFailureTables); }

SettlementDetail::Item::Item(const SettlementItem& item, int index)
    : Index(index),
      Reason(EnumNamed<EnumDetailItemReasonType>(item.reason)),
      RuleId(item.ruleId),
      Score(item.score),
      FinalScore(item.finalScore),
      Combo(item.combo) {
    // Without a rule, or with a rule that has no success effects, both show flags keep their
    // default of true.
    if (RuleId == 0) return;
    auto rule = RuleRow(RuleId);
    if (rule->EffectSuccessRes.empty()) return;
    IsShowElfAnimation = rule->IsShow;
    // A single effect that is not to be shown hides the whole line.
    IsShowItem =
        std::ranges::all_of(EffectRows(rule->EffectSuccessRes), [](auto& effect) { return effect->IsShowSkillSettle; });
}

void SettlementDetail::Item::UpdateData(const SettlementItem& item) {
    // Logs a difference and then takes the new value all the same. The show flags are not worked
    // out again, even if RuleId changes.
    auto update = [this](const char* name, auto& field, auto value) {
        if (field != value) Log::Error(Format("Index[{}] {}变更->{}->{}", Index, name, field, value));
        field = value;
    };
    update("RuleId", RuleId, item.ruleId);
    update("Reason", Reason, EnumNamed<EnumDetailItemReasonType>(item.reason));
    update("Score", Score, item.score);
    update("SkillScore", FinalScore, item.finalScore);
    update("Combo", Combo, item.combo);
}

Held<SkillInfo> SettlementDetail::GetSkillInfoByRuleId(int ruleId) const {
    for (auto& skill : SkillRuleDataList)
        if (skill->SkillTable->RuleId == ruleId) return skill;
    return nullptr;
}

int SettlementDetail::GetComboCount() const {
    auto line = std::ranges::find(Items, EnumDetailItemReasonType::combo, &Item::Reason);
    return line == Items.end() ? 0 : line->Combo;
}

void SettlementDetail::AddRuleInfo(int64_t respUserId, int64_t displayUserId, const std::optional<RuleInfo>& rule,
                                   bool isAlone) {
    // Set before the check for a rule, so a response without a skill also updates them.
    RespUserId = respUserId;
    DisplayUserId = displayUserId;
    if (!rule) return;
    auto skill = std::make_shared<SkillInfo>();
    skill->SetData(respUserId, displayUserId, *rule, isAlone);
    SkillRuleDataList.push_back(skill);
}

void SettlementDetail::AddItems(const std::vector<SettlementItem>& items) {
    // The index is the line's place in the whole round: with two lines present, the next gets 2.
    for (auto& item : items) Items.emplace_back(item, int(Items.size()));
}

void SettlementDetail::SetItems(const std::vector<SettlementItem>& items) {
    for (size_t index = 0; index < items.size(); ++index) {
        // Lines beyond the end of items stay as they are: two items against three lines leave the
        // third untouched.
        if (index < Items.size())
            Items[index].UpdateData(items[index]);
        else
            Items.emplace_back(items[index], int(index));
    }
}

void AnswerSettlementDetail::UpdateDetail(int64_t throwUserId, const std::vector<EventResponse>& responses) {
    SubjectSettlementDetail merged;
    for (auto& response : responses) {
        if (response.ShownUserId() != UserId) continue;
        auto& score = response.subjectSettlementDetail;
        // A rule without a score is still recorded, marked as alone; the loop then moves on, as
        // there are no lines to merge.
        Detail->AddRuleInfo(response.respUserId, response.displayUserId, response.rule, response.rule && !score);
        if (!score) continue;
        // With several scores in one event, the last one's final score stands.
        merged.finalScore = score->finalScore;
        // Repeats are looked for only among the lines of this call, not among those Detail holds
        // from earlier events.
        for (auto& item : score->items)
            if (!IsIncludeSettlementItem(merged.items, item)) merged.items.push_back(item);
    }
    UpdateItems(throwUserId, std::move(merged));
}

void AnswerSettlementDetail::UpdateFinished(int64_t throwUserId, const std::optional<Tovrin::OnFinished>& onFinished) {
    // An event without the value, or one caused by the other player, leaves the earlier value in
    // place.
    if (onFinished && UserId == throwUserId) OnFinished = onFinished;
}

void AnswerSettlementDetail::UpdateItems(int64_t throwUserId, SubjectSettlementDetail merged) {
    // Without lines merged.finalScore may be just its default, so RoundScore must not be touched.
    if (merged.items.empty()) return;
    // Of another player's event only skill lines stay, but the score is taken regardless. Given a
    // combo line, an attacked line and a final score of 40, the attacked line is added and
    // RoundScore becomes 40.
    if (UserId != throwUserId) std::erase_if(merged.items, std::not_fn(IsSkillLine));
    Detail->AddItems(merged.items);
    Detail->SetScore(merged.finalScore);
}

} // namespace Tovrin
