/*
 * Fills a score's lines from the items of a settlement and keeps them in a pool.
 * ScoreLines::Update gives each new item a line, which shows either its skill or its question row
 * and takes on that row's height. Init has to come before Update, since lines are copied from the
 * template.
 */
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Panels/ScoreboardPanel/ScoreItem.h"
#include "foundation/Log.h"
#include "kits/viewhelpers/MethodExtension.h"

namespace Tovrin {

void ScoreItem::SetData(const SettlementDetail::Item& item, const AnswerSettlementDetail& score,
                        EnumDifficultyType difficulty) {
    // Stored before anything else, because IsSkill reads it through ItemData, which throws while
    // it is empty.
    _item = item;
    // A line that is never brought in must leave no gap.
    Board::Show(this, item.IsShowItem);
    if (IsSkill() && item.RuleId == 0) Log::Error("ScoreItem Skill RuleId is 0");
    if (auto skill = score.Detail->GetSkillInfoByRuleId(item.RuleId); skill && IsSkill()) _skill = *skill;
    float height = IsSkill() ? SkillDetailsUI->SetData(score.UserId, item.Score, Skill(), IsMiniSkillDetailsUI)
                             : QuestionDetailsUI->SetData(item.Reason, item.Score, item.Combo, difficulty);
    GetTransform()->SetSize({GetTransform()->Size().x, height});
}

void ScoreItem::ResetView() {
    _item.reset();
    _skill.reset();
    _isPlayAnim = false;
    Content->SetAlpha(0);
    Board::Hide({QuestionDetailsUI, SkillDetailsUI, this});
}

bool ScoreItem::IsSkill() const {
    return ItemData().Reason == EnumDetailItemReasonType::skillBuff ||
           ItemData().Reason == EnumDetailItemReasonType::attacked;
}

void ScoreLines::Init(Ref<ScoreItem> lineTemplate) {
    _template = lineTemplate;
    _template->ResetView();
}

void ScoreLines::Clear() {
    for (auto& line : std::exchange(_shown, {})) line->ResetView();
}

void ScoreLines::Update(const AnswerSettlementDetail& score, EnumDifficultyType difficulty, const std::string& board) {
    auto& items = score.Detail->Items;
    if (items.empty()) Log::Error("[" + board + "]AnswerSettlementDetail settlementDetail.Items is null");
    for (size_t i = 0; i < items.size(); i++) {
        // Items are matched by position. With 3 lines shown and 5 items, the first 3 are only
        // checked for their reason, and the last 2 get lines.
        if (i < _shown.size()) {
            if (_shown[i]->ItemData().Reason != items[i].Reason) Log::Error("结算项前后数组顺序不匹配");
            continue;
        }
        auto line = _shown.emplace_back(TryGetScoreItem());
        line->SetData(items[i], score, difficulty);
        line->Owner()->SetName("ScoreItem_" + std::string(EnumName(items[i].Reason)));
    }
}

Ref<ScoreItem> ScoreLines::TryGetScoreItem() {
    // The lines in use are the first ones in the pool, so equal sizes mean that none is free.
    // After a round of 4 lines, Clear leaves 4 pooled and 0 shown, and the next round starts again
    // with the first.
    if (_pool.size() == _shown.size()) _pool.push_back(MethodExtension::CopyTargetComponent(_template));
    return _pool[_shown.size()];
}

} // namespace Tovrin
