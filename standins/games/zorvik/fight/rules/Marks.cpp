/*
 * Turns scores, records and finished fights into results, mostly by thresholds from the tables.
 * RateFight adds up the rows of the ratings, each as often as TimesEarned says, and GradeOf turns
 * such a sum into a grade.
 */
#include "standins/games/zorvik/fight/rules/Marks.h"
#include "engine/core/Error.h"

namespace StandIns::CatBand::Arena {
namespace {

// How often a row of the ratings counts.
int TimesEarned(const Rating& rating, const Battle& battle) {
    auto& standing = battle.now;
    if (rating.Score_Type == "win") return 1;
    if (rating.Score_Type == "noRevive") return standing.revives == 0;

    // Parsed only now, since the rows above need no number in their condition.
    int condition = std::stoi(rating.Score_Condition), perfects = 0, combos = 0;
    for (auto& fighter : standing.fighters) {
        perfects += fighter.perfects;
        for (auto [lines, count] : fighter.moves) combos += lines > 1 ? count : 0;
    }
    // Both divisions round down: with 499 of 1000 HP and a condition of 10, 49 percent counts 4
    // times.
    if (rating.Score_Type == "hpLeft") return standing.teamHp * 100 / battle.level.Team_HP_Max / condition;
    if (rating.Score_Type == "perfect") return std::min(perfects, condition);
    if (rating.Score_Type == "combo") return std::min(combos, condition);
    throw Error("There is no rating " + rating.Score_Type);
}

} // namespace

SingResult JudgeTake(const Tables& tables, const Level& level, std::optional<int> score) {
    if (!score) return SingResult::ScoreFail;
    if (*score >= tables.Parameter("G_047")) return SingResult::Perfect;
    if (*score >= tables.Parameter("G_046")) return SingResult::Success;
    return level.IS_LowPass && *score >= tables.Parameter("G_045") ? SingResult::LowPass : SingResult::Fail;
}

VinylNews JudgeVinyl(int held, int score) {
    constexpr int Silver = 10, Golden = 20, Chroma = 30;
    int earned = score >= 98 ? Chroma : score >= 90 ? Golden : score >= 80 ? Silver : 0;
    if (earned > held) return {.newVinylrecord = earned, .isUpgrade = held > 0};
    return {.keepChroma = earned == Chroma};
}

int RateFight(const Battle& battle) {
    int sum = 0;
    for (auto& rating : battle.tables.ratings) sum += rating.Score * TimesEarned(rating, battle);
    return sum;
}

std::string GradeOf(const Tables& tables, int rating) {
    Grade best;
    // The highest threshold that the rating reaches wins, whatever the order of the rows. If A
    // starts at 75, then 74 still gets the grade below.
    for (auto& grade : tables.grades)
        if (grade.Threshold <= rating && grade.Threshold >= best.Threshold) best = grade;
    return best.Rank_Name;
}

} // namespace StandIns::CatBand::Arena
