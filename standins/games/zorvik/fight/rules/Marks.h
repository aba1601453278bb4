#pragma once
#include "standins/games/zorvik/fight/rules/Battle.h"

// How takes and fights are judged.
namespace StandIns::CatBand::Arena {

// Numbered as on the wire.
ENUM(SingResult, Success = 1, LowPass, Fail, ScoreFail, Perfect)

// Without a score, none has come in time.
SingResult JudgeTake(const Tables& tables, const Level& level, std::optional<int> score);
inline bool Passes(SingResult result) { return result != SingResult::Fail && result != SingResult::ScoreFail; }

// As on the wire.
struct VinylNews {
    int newVinylrecord = 0, isUpgrade = 0, keepChroma = 0;
    FIELDS(newVinylrecord, isUpgrade, keepChroma)
};

// What a score means to somebody who holds this record of the snippet: 0 none, 10 silver, 20 golden, 30 the chroma.
VinylNews JudgeVinyl(int held, int score);

// Of a challenge level that was won.
int RateFight(const Battle& battle);
std::string GradeOf(const Tables& tables, int rating);

} // namespace StandIns::CatBand::Arena
