/*
 * Fills the rows of a score: points for the answer, a skill, or the total. Each SetData writes
 * texts and colours and ends in Show, which makes the row visible and returns its height for the
 * caller's layout. Only the total keeps a state between calls, the last sum, from which its
 * animation counts on.
 */
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Panels/ScoreboardPanel/ScoreDetails.h"
#include "Tovrin/Scripts/FightContext/FightManager.h"
#include "Tovrin/Scripts/GameContext/Game.h"
#include "engine/assets/Assets.h"
#include "engine/core/Format.h"
#include "engine/core/Strings.h"
#include "foundation/Log.h"
#include "kits/viewhelpers/MethodExtension.h"

namespace Tovrin {

namespace {

int DifficultyText(EnumDifficultyType difficulty) {
    switch (difficulty) {
    case EnumDifficultyType::Novice: return LanguageKey::NoviceAnswered;
    case EnumDifficultyType::Easy: return LanguageKey::EasyAnswered;
    case EnumDifficultyType::Normal: return LanguageKey::NormalAnswered;
    case EnumDifficultyType::SuperHard: return LanguageKey::SuperHardAnswered;
    // Any difficulty without a case of its own shares this text.
    default: return LanguageKey::DifficultAnswered;
    }
}

std::string ReasonText(EnumDetailItemReasonType reason, int combo, EnumDifficultyType difficulty) {
    switch (reason) {
    case EnumDetailItemReasonType::good: return Game::Text(LanguageKey::Correct);
    case EnumDetailItemReasonType::perfect: return Game::Text(LanguageKey::Perfect);
    case EnumDetailItemReasonType::difficulty: return Game::Text(DifficultyText(difficulty));
    case EnumDetailItemReasonType::combo: return Format("{} x{}", Game::Text(LanguageKey::Combo), combo);
    // Covers wrong, oops and whatever else has no case.
    default: return Game::Text(LanguageKey::Wrong);
    }
}

// An attack is shown on its victim's side, with the other player's sprite.
int64_t SkillOwner(const SkillInfo& skill, int64_t lineOwner) {
    // Only the target Self keeps the line's owner; every other target type takes RespUserId.
    if (skill.SkillTable->Target == EnumSkillTargetType::Self) return lineOwner;
    return skill.RespUserId;
}

} // namespace

float ScoreDetailsUI::Show() {
    Board::Show(this);
    return HeightSize();
}

float QuestionDetailsUI::SetData(EnumDetailItemReasonType reason, int score, int combo, EnumDifficultyType difficulty) {
    // The colour follows the reason and not the sign of the score, so a correct answer worth 0 is
    // not coloured as a miss.
    bool isMissed = reason == EnumDetailItemReasonType::wrong || reason == EnumDetailItemReasonType::oops;
    StateText->SetText(ReasonText(reason, combo, difficulty));
    ScoreChangeText->SetText(Format("{}{}", score > 0 ? "+" : "", score));
    ScoreChangeText->SetColor(SongQuizViewDefines::GetScoreTextColor(!isMissed));
    return Show();
}

float SkillDetailsUI::SetData(int64_t userId, int score, const SkillInfo* skill, bool isMini) {
    // Hidden first, because ShowIcon can return early and a reused row would then keep the head of
    // its last skill.
    Board::Show(IconImage, false);
    if (skill) ShowIcon(SkillOwner(*skill, userId));
    SkillNameText->SetText(skill ? skill->SkillTable->Name() : "");
    Board::Show(ComboText, !isMini);
    if (!isMini) ComboText->SetText(skill ? BriefOf(*skill) : "");
    ComboText->SetColor(SongQuizViewDefines::GetScoreTextColor(score >= 0));
    return Show();
}

// Needs the player, a sprite with its table entry and the image itself; if one is lacking, the
// icon stays hidden.
void SkillDetailsUI::ShowIcon(int64_t spriteOwner) {
    auto player = FightManager::ViewModel()->StagePanelData->GetStagePlayerDataByUserId(spriteOwner);
    if (!player) return;
    auto& sprite = player->SkeletonSpriteData.Value();
    if (!sprite || !sprite->ConfigTable) return;
    auto head = SongQuizViewDefines::GetElfImageName(ToLower(sprite->ConfigTable->Code));
    // The rival's game may know more sprites than this one.
    if (!Assets::Contains(head)) return;
    Board::Show(IconImage);
    MethodExtension::UpdateImageSprite(IconImage, head);
}

std::string SkillDetailsUI::BriefOf(const SkillInfo& skill) {
    auto& rule = *skill.SkillTable;
    if (auto words = skill.LanguageParams; !words.empty()) {
        // Evalute is given exactly five words. Two parameters are filled up with three empty ones,
        // and a sixth would be dropped. The skill's own list stays as it is, since this is a copy.
        words.resize(5);
        return Languages::Instance()->Evalute(rule.BriefDescLanguageKey, words[0], words[1], words[2], words[3],
                                              words[4]);
    }
    auto brief = rule.BriefDesc();
    if (brief.empty()) Log::Error(Format("{}号Id的技能描述为null", rule.Id));
    return brief;
}

float TotalScoreUI::SetData(int total, bool playAnim) {
    // Ends a roll that is still running, which would otherwise go on writing its numbers over the
    // new ones.
    Tweens::Complete(this);
    // The new total is stored at once, so Value gives the goal while the text still counts. From
    // 10 to 25, start is 10.
    int start = std::exchange(_currentScoreValue, total);
    auto number = TotalScoreText->GetOrAdd<CanvasGroup>();
    TotalScoreText->SetColor(SongQuizViewDefines::GetScoreTextColor(total >= 0));
    // Without the animation no tween brings scale and alpha back, so both are set here.
    Board::SetScale(number, 1);
    number->SetAlpha(1);
    Write(playAnim ? start : total);
    // The number fades in and grows to 1.5 by 0.2 seconds and is back at 1 by 0.4, while the
    // digits run until 0.5.
    if (playAnim)
        Board::NewSequence(this, EnumViewAnimName::PlayScoreRollAnimation)
            .Insert(0, Tweens::Value(this, start, total, 0.5, [this](int value) { Write(value); }))
            .Insert(0, Tweens::Fade(number, 1, 0.2).From(0))
            .Insert(0, Tweens::Scale(number, 1.5, 0.2))
            .Insert(0.2, Tweens::Scale(number, 1, 0.2));
    return Show();
}

// Unlike an answer's points, a total of 0 gets a plus sign.
void TotalScoreUI::Write(int value) { TotalScoreText->SetText(Format("{}{}", value >= 0 ? "+" : "", value)); }

} // namespace Tovrin
