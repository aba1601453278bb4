#pragma once
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Panels/ScoreboardPanel/ScoreDetails.h"

namespace Tovrin {

// A line of a score, or the total. It stays transparent until an animation brings it in.
class ScoreItem : public Component {
public:
    Ref<CanvasGroup> Content;
    // What a line shows.
    Ref<Tovrin::QuestionDetailsUI> QuestionDetailsUI;
    Ref<Tovrin::SkillDetailsUI> SkillDetailsUI;
    // What the total shows.
    Ref<Tovrin::TotalScoreUI> TotalScoreUI;
    bool IsMiniSkillDetailsUI = false;
    FIELDS(Content, QuestionDetailsUI, SkillDetailsUI, TotalScoreUI, IsMiniSkillDetailsUI)

    // The item is one of that score's.
    void SetData(const SettlementDetail::Item& item, const AnswerSettlementDetail& score,
                 EnumDifficultyType difficulty);
    void SetTotalScore(int total, bool playAnim) { TotalScoreUI->SetData(total, playAnim); }
    void ResetView();

    // Raises for a line that is not in use.
    const SettlementDetail::Item& ItemData() const { return _item.value(); }
    int Score() const { return ItemData().Score; }
    // The round's sum up to and with this line.
    int FinalScore() const { return ItemData().FinalScore; }
    bool IsSkill() const;
    // Null for any other line, and for a skill that the server has not described.
    const SkillInfo* Skill() const { return _skill ? &*_skill : nullptr; }
    float Height() const { return GetTransform()->Size().y; }
    bool IsPlayAnim() const { return _isPlayAnim; }
    void SetPlayAnimState(bool isPlayAnim) { _isPlayAnim = isPlayAnim; }

private:
    std::optional<SettlementDetail::Item> _item;
    std::optional<SkillInfo> _skill;
    bool _isPlayAnim = false;
};

// The lines of one player's round, as copies of a template that are used again in the next round.
class ScoreLines {
public:
    void Init(Ref<ScoreItem> lineTemplate);
    void Clear();
    // A score may come again with more items: only those get lines. `board` names the caller in errors.
    void Update(const AnswerSettlementDetail& score, EnumDifficultyType difficulty, const std::string& board);
    const std::vector<Ref<ScoreItem>>& List() const { return _shown; }

private:
    Ref<ScoreItem> TryGetScoreItem();

    Ref<ScoreItem> _template;
    std::vector<Ref<ScoreItem>> _pool, _shown;
};

} // namespace Tovrin
