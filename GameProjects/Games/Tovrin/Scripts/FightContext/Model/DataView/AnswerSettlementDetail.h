#pragma once
#include "Tovrin/Scripts/FightContext/DataStruct/GameEventMessages.h"
#include "Tovrin/Scripts/GameContext/Config/ConfigRows.h"
#include "Tovrin/Scripts/GameContext/Config/EElfAnimationType.h"
#include "engine/core/Shared.h"

namespace Tovrin {

// A skill that was tried in this round.
struct SkillInfo {
    // Whose skill it is, and on whose side it shows (0 for the same).
    int64_t RespUserId = 0, DisplayUserId = 0;
    // It came without a score line.
    bool IsAlone = false;
    // Its success is an attack.
    bool IsAttacker = false;
    bool IsSuccess = false;
    Held<const SkillEventRuleTable> SkillTable;
    std::vector<Held<const SpecialEffectsTable>> EffectSuccessTables, EffectFailureTables;
    // What fills the placeholders of the skill's texts.
    std::vector<std::string> LanguageParams;

    void SetData(int64_t respUserId, int64_t displayUserId, const RuleInfo& rule, bool isAlone);
    std::vector<EElfAnimationType> GetEffectSuccessActions() const;
    std::vector<EElfAnimationType> GetEffectFailureActions() const;
    // The skill that silences the rival's answer.
    bool IsRSGJRule() const { return SkillTable->RuleId == 10; }
};

// A player's score in one round. Its lists only grow: the rival's skill may add lines while the first are being shown,
// so walk them by index across a wait.
struct SettlementDetail {
    // One line of the score.
    struct Item {
        // Raises an Error for a reason or a rule that is not known.
        Item(const SettlementItem& item, int index);
        // A line is not meant to change, so every difference is logged as an error.
        void UpdateData(const SettlementItem& item);

        int Index;
        EnumDetailItemReasonType Reason;
        // 0 when no skill is involved.
        int RuleId;
        // Not filled: the icon is that of the rule.
        std::string IconCode;
        // The line's points, the round's score with them, and the combo's count on a combo line.
        int Score, FinalScore, Combo;
        // Whether the line is shown, and whether the sprite acts its skill.
        bool IsShowItem = true, IsShowElfAnimation = true;
    };

    // Of the last response.
    int64_t RespUserId = 0, DisplayUserId = 0;
    int RoundScore = 0;
    // Not filled: the totals come with the reveal, in PlayerInfoUIData.
    int TotalScore = 0;
    std::vector<Held<SkillInfo>> SkillRuleDataList;
    std::vector<Item> Items;

    // The first; empty when there is none.
    Held<SkillInfo> GetSkillInfoByRuleId(int ruleId) const;
    // 0 without a combo line.
    int GetComboCount() const;

    void AddRuleInfo(int64_t respUserId, int64_t displayUserId, const std::optional<RuleInfo>& rule, bool isAlone);
    void AddItems(const std::vector<SettlementItem>& items);
    // Overwrites the lines from the first on, and so loses those of an earlier event.
    [[deprecated("过时方法")]] void SetItems(const std::vector<SettlementItem>& items);
    void SetScore(int score) { RoundScore = score; }
};

// That score with its owner, built up from the round's score events.
struct AnswerSettlementDetail {
    AnswerSettlementDetail(int roundId, int64_t throwUserId, std::optional<Tovrin::OnFinished> onFinished)
        : UserId(throwUserId), RoundId(roundId), OnFinished(std::move(onFinished)) {}

    int64_t UserId;
    int RoundId;
    const Held<SettlementDetail> Detail = std::make_shared<SettlementDetail>();
    // For FightController::RequestPlayerAnimFinishCommand, once the score has been shown.
    std::optional<Tovrin::OnFinished> OnFinished;

    // Takes the responses that show on this player's side; of the other player's event only the skills' lines.
    void UpdateDetail(int64_t throwUserId, const std::vector<EventResponse>& responses);
    void UpdateFinished(int64_t throwUserId, const std::optional<Tovrin::OnFinished>& onFinished);

private:
    void UpdateItems(int64_t throwUserId, SubjectSettlementDetail merged);
};

} // namespace Tovrin
