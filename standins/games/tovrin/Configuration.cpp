/*
 * Builds the configuration as one JSON object out of the sprite table, the scoring constants and
 * the packed texts. Each sprite yields a sprite row, a rule row and an effect row, which refer to
 * each other by the skill's id and to their texts by computed keys. One sprite gets a second rule
 * for its gains. The scoring is written as spans of values with a score for each, and the texts
 * are sorted into the game's language columns.
 */
#include "standins/games/tovrin/Configuration.h"
#include "standins/PackedTexts.h"
#include "standins/games/tovrin/rules/Scoreboard.h"
#include <map>

namespace StandIns::SongQuiz {
namespace {

using Object = Json::Object;
using Array = Json::Array;
using enum SpecialEffect;

// A sprite's texts have the keys that follow this one.
enum SpriteText { SpriteName, AboutSprite, SkillName, SkillDescription, SkillBrief, GainsBrief };
// Each sprite has a block of ten keys, in which the enum's order gives the place: for sprite 3,
// SkillName is 1000 + 30 + 2 = 1032. Moving an entry of the enum would point the rows at other
// texts, and an eleventh would run into the next sprite's block.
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
    // An attack shows the attempt and then the blow. Any other skill shows the one effect that its
    // terms name.
    return sprite.Attacks() ? Array{int(Try), int(Attack)} : Array{int(sprite.skill.success)};
}

// The rule says when a skill fires, at whom and how likely, and leaves what it does to the effect
// row with the same skill id. A chance of 100 can't fail, so such a skill lists no failure
// effects.
Json RuleRow(const SpriteTerms& sprite, SpriteText brief = SkillBrief) {
    auto& skill = sprite.skill;
    return Object{{"ruleId", sprite.RuleId()},
                  {"skillId", sprite.SkillId()},
                  {"isAttack", int(sprite.Attacks())},
                  {"multiLang", Array{KeyOf(sprite, SkillName), KeyOf(sprite, SkillDescription), KeyOf(sprite, brief)}},
                  {"target", TargetOf(sprite)},
                  {"event", skill.opensRound ? "RoundStart" : "ScoreStart"},
                  {"probability", skill.chance},
                  {"effectSuccessRes", SuccessOf(sprite)},
                  {"effectFailureRes", skill.chance < 100 ? Array{int(Try), int(Fail)} : Array()},
                  {"effectIds", Array{sprite.SkillId()}},
                  {"isShow", 1},
                  {"pityValue", skill.pity},
                  {"effectHiddenRes", skill.hiddenShow}};
}

// Starts from the sprite's own rule and overwrites what differs. Skill, event, chance and effect
// ids stay the same, so both rules lead to one effect row. A field added to RuleRow turns up here
// too.
Json GainRow(const SpriteTerms& sprite) {
    auto row = RuleRow(sprite, GainsBrief);
    row.Set("ruleId", sprite.GainRuleId());
    row.Set("isAttack", 0);
    row.Set("target", "Self");
    row.Set("effectSuccessRes", Array{int(Cast)});
    row.Set("effectFailureRes", Array());
    row.Set("isShow", 0);
    return row;
}

// The sprite's id doubles as the type of its effect, so there is one type for each sprite.
Json EffectRow(const SpriteTerms& sprite) {
    return Object{{"effectId", sprite.SkillId()},
                  {"effectType", int(sprite.id)},
                  {"target", TargetOf(sprite)},
                  {"options", Json::From(sprite.skill.options)}};
}

// Only a cast and an attack have a voice, and only the hidden try doesn't settle the skill.
Json SpecialEffectRow(SpecialEffect effect, const char* name, const char* action) {
    return Object{{"id", int(effect)},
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
    // Gives each combo below the cap a row of its own, and all from the cap on a single one. With
    // 10 for a combo and at most 50, the rows for 2, 3 and 4 score 20, 30 and 40, and the last
    // starts at 5 with 50. The cap must be a multiple of PerCombo, or the last row would overlap
    // the one before.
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
    // A text that is missing in the chosen language falls back to English, so that the column has
    // no gap where English has a text. The other columns have no such fallback.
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
    // Hook alone has this further rule. It comes on top of the one that the loop has added.
    rules.Append(GainRow(TermsOf(SpriteId::Hook)));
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
