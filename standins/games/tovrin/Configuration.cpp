#include "standins/games/tovrin/Configuration.h"
#include "standins/PackedTexts.h"
#include "standins/games/tovrin/rules/Scoreboard.h"
#include <map>

namespace StandIns::SongQuiz {
namespace {

using Object = Json::Object;
using Array = Json::Array;

// What a sprite is seen to do. A line with the hidden try is not shown on the score board.
enum SpecialEffect { Try = 1, Cast, Fail, Attack, HiddenTry };

// A sprite's texts have the keys that follow this one.
enum SpriteText { SpriteName, AboutSprite, SkillName, SkillDescription, SkillBrief, GainsBrief };
int KeyOf(const SpriteTerms& sprite, SpriteText text) { return 1000 + 10 * int(sprite.id) + text; }

const char* TargetOf(const SpriteTerms& sprite) { return sprite.Attacks() ? "Enemy" : "Self"; }

Json SpriteRow(const SpriteTerms& sprite) {
    std::string code = sprite.code;
    return Object{{"spriteId", int(sprite.id)},
                  {"tag", code},
                  {"multiLang", Array{KeyOf(sprite, SpriteName), KeyOf(sprite, AboutSprite)}},
                  {"skills", Array{sprite.SkillId()}},
                  {"voicePickRes", code + "_pick"},
                  {"voiceVictoryRes", code + "_victory"},
                  {"voiceDefeatRes", code + "_defeat"}};
}

// The game plays a failure once for each of these that is no attack, so there is just one such.
Array SuccessOf(const SpriteTerms& sprite) {
    if (sprite.Attacks()) return {Try, Attack};
    if (sprite.id == SpriteId::Presto) return {HiddenTry};
    return {sprite.id == SpriteId::Trio ? Try : Cast};
}

Json RuleRow(const SpriteTerms& sprite, SpriteText brief = SkillBrief) {
    bool opensRound = sprite.id == SpriteId::Basso || sprite.id == SpriteId::Trio;
    return Object{{"ruleId", sprite.RuleId()},
                  {"skillId", sprite.SkillId()},
                  {"isAttack", int(sprite.Attacks())},
                  {"multiLang", Array{KeyOf(sprite, SkillName), KeyOf(sprite, SkillDescription), KeyOf(sprite, brief)}},
                  {"target", TargetOf(sprite)},
                  {"event", opensRound ? "RoundStart" : "ScoreStart"},
                  {"probability", sprite.chance},
                  {"effectSuccessRes", SuccessOf(sprite)},
                  {"effectFailureRes", sprite.chance < 100 ? Array{Try, Fail} : Array()},
                  {"effectIds", Array{sprite.SkillId()}},
                  {"isShow", 1},
                  {"pityValue", sprite.pity},
                  {"effectHiddenRes", sprite.id == SpriteId::Basso ? "AddScoreNodeAnim" : ""}};
}

Json HooksGainRow() {
    auto row = RuleRow(TermsOf(SpriteId::Hook), GainsBrief);
    row.Set("ruleId", HooksGainRule);
    row.Set("isAttack", 0);
    row.Set("target", "Self");
    row.Set("effectSuccessRes", Array{Cast});
    row.Set("effectFailureRes", Array());
    row.Set("isShow", 0);
    return row;
}

Object OptionsOf(SpriteId sprite) {
    using namespace Points;
    switch (sprite) {
    case SpriteId::Ping: return {{"bonusScore", PingsBonus}};
    case SpriteId::Presto: return {{"bonusCombo", 1}};
    case SpriteId::Duo: return {{"bonusScore", DuosBonus}};
    case SpriteId::Riff:
        return {{"bonusScoreRand", Object{{"min", RiffsStep}, {"max", RiffsMost}, {"step", RiffsStep}}}};
    case SpriteId::Basso: return {{"basicScoreChangedTo", BassosBase}};
    case SpriteId::Forte: return {{"scoreFactor", 200}};
    case SpriteId::Encore: return {{"duplicate", 1}, {"bonusCombo", 1}};
    case SpriteId::Hook: return {{"scoreFactor", 50}};
    case SpriteId::Hush: return {{"scoreFactor", 0}};
    case SpriteId::Patch: return {{"answerResultChangedTo", 3}};
    case SpriteId::Trio: return {{"distractorDecNum", 1}};
    case SpriteId::Doze: return {{"bonusScore", Penalty}};
    }
    return {};
}

Json EffectRow(const SpriteTerms& sprite) {
    return Object{{"effectId", sprite.SkillId()},
                  {"effectType", int(sprite.id)},
                  {"target", TargetOf(sprite)},
                  {"options", OptionsOf(sprite.id)}};
}

Json SpecialEffectRow(SpecialEffect effect, const char* name, const char* action) {
    return Object{{"id", effect},
                  {"name", name},
                  {"action", action},
                  {"voice", effect == Cast || effect == Attack ? Array{"skill"} : Array()},
                  {"skillSettle", int(effect != HiddenTry)}};
}

Json Scoring() {
    using namespace Points;
    auto span = [](int from, int to, int score) -> Json {
        return Object{{"min", from}, {"max", to}, {"score", score}};
    };
    Array rounds, difficulties, combos;
    for (int round = 1; round <= MostRounds; ++round) rounds.push_back(span(round, round, BaseOfRound[round - 1]));
    for (int level = 10; level <= 50; level += 10) difficulties.push_back(span(level, level, level));
    for (int combo = 2; combo * PerCombo < MostForCombo; ++combo)
        combos.push_back(span(combo, combo, combo * PerCombo));
    combos.push_back(span(MostForCombo / PerCombo, 2 * MostRounds, MostForCombo));
    auto perfect = span(0, PerfectWithinMs, Perfect);
    perfect.Set("answerResult", "perfect");
    return Object{{"roundScore", rounds},
                  {"timeScore", Array(1, perfect)},
                  {"difficultyScore", difficulties},
                  {"comboScore", combos},
                  {"resultScore", Object{{"wrong", -Penalty}, {"timeout", -Penalty}}}};
}

Json LanguageRow(const Json& packed, const std::string& inEnglishColumn) {
    auto in = TextsByLanguage(packed);
    auto english = in[inEnglishColumn].empty() ? in["en"] : in[inEnglishColumn];
    return Object{
        {"id", packed["Key"]},
        {"text",
         Object{{"cn", in["zh"]}, {"en", english}, {"tw", in["zh-tw"]}, {"hk", in["zh-hk"]}, {"kr", in["ko"]}}}};
}

} // namespace

Json MakeConfiguration(const Json& packedTexts, const std::string& inEnglishColumn) {
    constexpr int GameOverTimeoutSeconds = 5;
    Json sprites, rules, effects, languages;
    for (auto& sprite : SpriteTable) {
        sprites.Set(std::to_string(int(sprite.id)), SpriteRow(sprite));
        rules.Append(RuleRow(sprite));
        effects.Append(EffectRow(sprite));
    }
    rules.Append(HooksGainRow());
    for (auto& row : packedTexts.Items()) languages.Append(LanguageRow(row, inEnglishColumn));
    Array specialEffects{SpecialEffectRow(Try, "try", "_trycast"), SpecialEffectRow(Cast, "cast", "_selected_skill"),
                         SpecialEffectRow(Fail, "fail", "_castfail"), SpecialEffectRow(Attack, "attack", "_attack"),
                         SpecialEffectRow(HiddenTry, "hidden try", "_trycast")};
    return Object{{"sprites", sprites},
                  {"eventRules", rules},
                  {"effects", effects},
                  {"subjectSettlementCfg", Scoring()},
                  {"specialEffects", specialEffects},
                  {"languages", languages},
                  {"gameOverTimeout", GameOverTimeoutSeconds}};
}

} // namespace StandIns::SongQuiz
