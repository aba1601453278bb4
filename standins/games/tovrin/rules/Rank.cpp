/*
 * Places season points on a ladder of levels and works out what a duel changes there. The tier
 * table is spread out into single levels, and both looking up a level and placing points go
 * through that list. A duel's outcome becomes points, which are kept within bounds before they are
 * placed.
 */
#include "standins/games/tovrin/rules/Rank.h"
#include <algorithm>

namespace StandIns::SongQuiz {
namespace {

constexpr Tier Tiers[] = {
    {"bronze", "Busker", "街头艺人", "버스커", 3, 3},
    {"silver", "Chorister", "合唱队员", "합창단원", 4, 4},
    {"gold", "Soloist", "独唱新星", "솔리스트", 5, 5},
    {"platinum", "Headliner", "压轴歌手", "헤드라이너", 5, 5},
    {"diamond", "Virtuoso", "演奏名家", "비르투오소", 5, 5},
    {"master", "Maestro", "指挥大师", "마에스트로", 5, 5},
    {"challenger", "Golden Ear", "金耳朵", "황금 귀", 1, 9999},
};

std::vector<RankLevel> AllRankLevels() {
    std::vector<RankLevel> levels;
    int starsBelow = 0;
    for (auto& tier : Tiers) {
        for (int numeral = tier.levels; numeral >= 1; --numeral) {
            // The id is the place in the list counted from 1, which Find relies on. Bronze gives
            // ids 1 to 3 with 0, 3 and 6 stars below.
            levels.push_back({int(levels.size()) + 1, &tier, numeral, starsBelow});
            starsBelow += tier.starsInALevel;
        }
    }
    return levels;
}

} // namespace

std::optional<RankLevel> RankLevel::Find(int id) {
    auto levels = AllRankLevels();
    if (id < 1 || id > std::ssize(levels)) return std::nullopt;
    return levels[id - 1];
}

Standing Standing::Of(int points) {
    int stars = points / PointsInAStar;
    auto levels = AllRankLevels();
    // A full level keeps its last star: 3 stars are still level 1 with 3 of 3, and the 4th opens
    // level 2. Below one star the level would show 0.
    auto level =
        *std::ranges::find_if(levels, [&](auto& one) { return stars <= one.starsBelow + one.tier->starsInALevel; });
    return {level.id, stars - level.starsBelow, level.tier->starsInALevel, points % PointsInAStar};
}

int PointsFor(Outcome outcome) {
    switch (outcome) {
    case Outcome::Win: return 150;
    case Outcome::Tie: return 50;
    case Outcome::RivalLeft: return 0;
    default: return -50;
    }
}

RankChange RankChange::After(Outcome outcome, int pointsBefore) {
    int points = std::clamp(pointsBefore + PointsFor(outcome), FewestPoints, MostPoints);
    // Told after the bounds, so a win at 17,450 points counts as 50.
    RankChange change{.seasonExp = points - pointsBefore,
                      .newStars = points / PointsInAStar - pointsBefore / PointsInAStar};
    // Asked first, since these 0 points would otherwise pass for a bound that was reached.
    if (outcome == Outcome::RivalLeft)
        change.expZeroReason = "abnormalVictor";
    else if (change.seasonExp == 0)
        change.expZeroReason = points == FewestPoints ? "low" : "full";
    // A duel is worth two stars at most and a level has three or more, so one that is entered is also the present one.
    change.changedLevels = {Standing::Of(points)};
    return change;
}

} // namespace StandIns::SongQuiz
