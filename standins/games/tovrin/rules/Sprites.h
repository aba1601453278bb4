#pragma once
#include "engine/core/Enum.h"
#include "engine/core/Fields.h"
#include "standins/StandInsModule.h"
#include "standins/games/tovrin/rules/Points.h"

namespace StandIns::SongQuiz {

ENUM(SpriteId, Ping = 1, Presto, Duo, Riff, Basso, Forte, Encore, Hook, Hush, Patch, Trio, Doze)

// What a sprite is seen to do. A line with the hidden try is not shown on the score board.
ENUM(SpecialEffect, Try = 1, Cast, Fail, Attack, HiddenTry)

struct BonusRange {
    int min = 0, max = 0, step = 0;
    FIELDS(min, max, step)
};

// A skill's numbers, as the game is told. Factors are in percent.
struct SkillOptions {
    int bonusScore = 0;
    BonusRange bonusScoreRand;
    int bonusCombo = 0, basicScoreChangedTo = 0, scoreFactor = 0, duplicate = 0, answerResultChangedTo = 0;
    int distractorDecNum = 0;
    FIELDS(bonusScore, bonusScoreRand, bonusCombo, basicScoreChangedTo, scoreFactor, duplicate, answerResultChangedTo,
           distractorDecNum)
};

// What the skills do is in Scoreboard.cpp.
struct SpriteSkill {
    // In percent.
    int chance = 100;
    // After so many failures running, the skill succeeds.
    int pity = 0;
    // An attack strikes the rival.
    SpecialEffect success = SpecialEffect::Cast;
    // It works when a round begins, and not with a score.
    bool opensRound = false;
    // What the game is to play in place of its own show.
    const char* hiddenShow = "";
    SkillOptions options;
};

// For the stars of a sprite that every user has.
inline constexpr int FromTheStart = -1;

// One row is all that the server, the host and the game's configuration need to know of a sprite. Besides it a new one
// needs its rule in Scoreboard.cpp, and in content/Tovrin its drawing (art/symbols), the name of that in
// figures/elf.json, its voices (Sprites.score), its place on the square (tbspriteshowconfig) and its texts
// (Sprites.json). The host finds its Japanese and Korean names in standins/Phrasebook.cpp.
struct SpriteTerms {
    SpriteId id;
    // In the names of its figures, pictures and sounds.
    const char* code;
    const char *english, *chinese;
    // The stars of the UnlockStep that brings the sprite.
    int stars;
    SpriteSkill skill;

    int SkillId() const { return 100 + int(id); }
    int RuleId() const { return 1 + int(id); }
    // Of a second rule, for the line that shows what an attack has gained.
    int GainRuleId() const { return 1000 + int(id); }
    bool Attacks() const { return skill.success == SpecialEffect::Attack; }
};

// clang-format off
inline constexpr SpriteTerms SpriteTable[] = {
    {SpriteId::Ping, "TKL", "Ping", "叮叮", FromTheStart, {.options = {.bonusScore = 40}}},
    {SpriteId::Presto, "GETJ", "Presto", "快快", 0,
     {.success = SpecialEffect::HiddenTry, .options = {.bonusCombo = 1}}},
    {SpriteId::Duo, "KLKL", "Duo", "双双", FromTheStart, {.options = {.bonusScore = 80}}},
    {SpriteId::Riff, "WLGD", "Riff", "乐乐", FromTheStart, {.options = {.bonusScoreRand = {10, 50, 10}}}},
    {SpriteId::Basso, "DW", "Basso", "墩墩", 4,
     {.opensRound = true, .hiddenShow = "AddScoreNodeAnim", .options = {.basicScoreChangedTo = 160}}},
    {SpriteId::Forte, "XJZW", "Forte", "响响", 10, {.chance = 25, .pity = 4, .options = {.scoreFactor = 200}}},
    {SpriteId::Encore, "CY", "Encore", "回回", 16,
     {.chance = 20, .pity = 4, .options = {.bonusCombo = 1, .duplicate = 1}}},
    {SpriteId::Hook, "BZJ", "Hook", "勾勾", 5,
     {.chance = 25, .pity = 4, .success = SpecialEffect::Attack, .options = {.scoreFactor = 50}}},
    {SpriteId::Hush, "RSGJ", "Hush", "静静", 2, {.chance = 20, .pity = 4, .success = SpecialEffect::Attack}},
    {SpriteId::Patch, "SN", "Patch", "补补", 7, {.chance = 25, .pity = 2, .options = {.answerResultChangedTo = 3}}},
    {SpriteId::Trio, "YYY", "Trio", "三三", 3,
     {.success = SpecialEffect::Try, .opensRound = true, .options = {.distractorDecNum = 1}}},
    {SpriteId::Doze, "DM", "Doze", "盹盹", 13, {.chance = 40, .pity = 2, .options = {.bonusScore = Points::Penalty}}},
};
// clang-format on
inline constexpr int SpriteCount = std::size(SpriteTable);

inline const SpriteTerms& TermsOf(SpriteId sprite) { return SpriteTable[int(sprite) - 1]; }

} // namespace StandIns::SongQuiz
