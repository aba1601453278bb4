#pragma once
#include "engine/core/Enum.h"
#include "standins/StandInsModule.h"

namespace StandIns::SongQuiz {

ENUM(SpriteId, Ping = 1, Presto, Duo, Riff, Basso, Forte, Encore, Hook, Hush, Patch, Trio, Doze)

// A sprite and its skill. What the skills do is in Scoreboard.cpp.
struct SpriteTerms {
    SpriteId id;
    // In the names of its figures, pictures and sounds.
    const char* code;
    const char *english, *chinese;
    // In percent.
    int chance = 100;
    // After so many failures running, the skill succeeds.
    int pity = 0;

    int SkillId() const { return 100 + int(id); }
    int RuleId() const { return 1 + int(id); }
    bool Attacks() const { return id == SpriteId::Hook || id == SpriteId::Hush; }
};

inline constexpr SpriteTerms SpriteTable[] = {
    {SpriteId::Ping, "TKL", "Ping", "叮叮"},
    {SpriteId::Presto, "GETJ", "Presto", "快快"},
    {SpriteId::Duo, "KLKL", "Duo", "双双"},
    {SpriteId::Riff, "WLGD", "Riff", "乐乐"},
    {SpriteId::Basso, "DW", "Basso", "墩墩"},
    {SpriteId::Forte, "XJZW", "Forte", "响响", 25, 4},
    {SpriteId::Encore, "CY", "Encore", "回回", 20, 4},
    {SpriteId::Hook, "BZJ", "Hook", "勾勾", 25, 4},
    {SpriteId::Hush, "RSGJ", "Hush", "静静", 20, 4},
    {SpriteId::Patch, "SN", "Patch", "补补", 25, 2},
    {SpriteId::Trio, "YYY", "Trio", "三三"},
    {SpriteId::Doze, "DM", "Doze", "盹盹", 40, 2},
};
inline constexpr int SpriteCount = std::size(SpriteTable);

// Hook has a second rule, for the line that shows what it has gained.
inline constexpr int HooksGainRule = 14;

inline const SpriteTerms& TermsOf(SpriteId sprite) { return SpriteTable[int(sprite) - 1]; }

} // namespace StandIns::SongQuiz
