/*
 * Declares the banner's view, which Init ties to the round's data. From then on the number, name
 * and score texts follow the model, and the getters report either the model's present values or
 * the last score received.
 */
#pragma once
#include "Tovrin/Scripts/FightContext/Model/DataView/AnswerPanelData.h"
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Board.h"

namespace Tovrin {

// The banner that opens a round: its number, its kind of question, and what a right answer is worth.
class RoundsUI : public Component {
public:
    Ref<CanvasGroup> RoundsNode, AddScoreNode, RoundsTip, QuestionNameTip;
    Ref<Text> RoundText, QuestionNameText, AddScoreTipsText, AddBeforeScoreText, AddAfterScoreText;
    // Its group fades it, with its word.
    Ref<Image> HardTagImage;
    Ref<ParticleSystem> TX_luncibobao_UI, TX_defenzengjiatishi_UI;
    FIELDS(RoundsNode, AddScoreNode, RoundsTip, QuestionNameTip, RoundText, QuestionNameText, AddScoreTipsText,
           AddBeforeScoreText, AddAfterScoreText, HardTagImage, TX_luncibobao_UI, TX_defenzengjiatishi_UI)

    void Init();
    // Leaves RoundsNode opaque in its starting place and the other groups at alpha 0.
    void ResetView();
    static std::string GetRichNumberStr(char digit);

    // This and DifficultyType read the model directly, so they need Init first.
    EnumCategoryType CategoryType() const { return _data->CategoryType.Value(); }
    EnumDifficultyType DifficultyType() const { return _data->DifficultyType.Value(); }
    int IncreasedBasicScore() const { return _basicScore.Score; }
    bool IsShowIncreasedBasicScoreAnim() const { return _basicScore.IsShowBasicScoreIncreasedAnim; }
    bool IsTriggerDwSkill() const { return _basicScore.IsTriggerDwSkill; }

private:
    void ShowQuestionName(const std::string& name);
    void ShowBasicScore(const BasicScoreInfoData& score);

    Held<RoundUIData> _data;
    // The last score that arrived; an empty one from the model doesn't clear it.
    BasicScoreInfoData _basicScore;
    // Starting places that ResetView restores, fixed here and not read from the scene.
    Vec3 _roundsNodeOriginLocalPos{0, -188, 0}, _addScoreNodeOriginLocalPos{0, -438, 0};
};

} // namespace Tovrin
