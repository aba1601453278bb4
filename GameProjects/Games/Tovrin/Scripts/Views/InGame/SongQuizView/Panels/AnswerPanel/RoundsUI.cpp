/*
 * Keeps the round banner's texts in step with the model through subscriptions made in Init, and
 * puts its nodes back to their starting state in ResetView. The two are independent: a reset moves
 * and fades nodes but leaves the texts and the stored score as they are.
 */
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Panels/AnswerPanel/RoundsUI.h"
#include "Tovrin/Scripts/FightContext/FightManager.h"
#include "Tovrin/Scripts/GameContext/Game.h"
#include "engine/core/Format.h"

namespace Tovrin {

void RoundsUI::Init() {
    _data = FightManager::ViewModel()->AnswerPanelData->RoundUiData;
    AddScoreTipsText->SetText(Game::Text(LanguageKey::ScoreForCorrect));
    Keep(_data->CurrentRound.Subscribe(
        [this](int round) { RoundText->SetText(Board::Spell(round, GetRichNumberStr)); }));
    Keep(_data->QuestionName.Subscribe([this](const std::string& name) { ShowQuestionName(name); }));
    Keep(_data->RoundBasicScore.Subscribe([this](auto& score) {
        if (score) ShowBasicScore(*score);
    }));
}

void RoundsUI::ResetView() {
    RoundsNode->GetTransform()->SetLocalPosition(_roundsNodeOriginLocalPos);
    RoundsNode->SetAlpha(1);
    AddScoreNode->GetTransform()->SetLocalPosition(_addScoreNodeOriginLocalPos);
    Board::SetScale(AddScoreNode, 0.5);
    auto name = QuestionNameTip->GetTransform();
    // Only the sideways place is reset; the height stays as laid out.
    name->SetAnchoredPosition({0, name->AnchoredPosition().y});
    for (auto group : {AddScoreNode, RoundsTip, QuestionNameTip, HardTagImage->Get<CanvasGroup>()}) group->SetAlpha(0);
    Board::Straighten(HardTagImage);
    Board::Hide({TX_luncibobao_UI, TX_defenzengjiatishi_UI});
    AddBeforeScoreText->SetAlpha(1);
    AddAfterScoreText->SetAlpha(0);
}

// The digit 7 gives the sprite whose name ends in topic_7@2x.
std::string RoundsUI::GetRichNumberStr(char digit) {
    return Format("<sprite name=pelorin_playing_img_topic_{}@2x>", std::string(1, digit));
}

void RoundsUI::ShowQuestionName(const std::string& name) {
    float width = 440;
    // Korean gets a narrower box: 380 below Difficult, 336 from there on. The difficulty is read
    // when the name arrives, so the model must have it before the name changes.
    if (Languages::Instance()->CurLanguage() == ELanguage::ko)
        width = DifficultyType() < EnumDifficultyType::Difficult ? 380 : 336;
    auto box = QuestionNameText->GetTransform();
    box->SetSize({width, box->Size().y});
    QuestionNameText->SetText(name);
}

void RoundsUI::ShowBasicScore(const BasicScoreInfoData& score) {
    _basicScore = score;
    // A last score of 0 counts as none: 0 and 200 show 200 in both texts, while 100 and 200 show
    // 100 before and 200 after.
    AddBeforeScoreText->SetText(std::to_string(score.LastScore != 0 ? score.LastScore : score.Score));
    AddAfterScoreText->SetText(std::to_string(score.Score));
}

} // namespace Tovrin
