/*
 * Keeps the camps' names, shuffles them into a day's ranking and estimates each camp's wins from
 * its rank and the time.
 */
#include "standins/games/zorvik/rules/Camps.h"
#include <algorithm>

namespace StandIns::CatBand::Camps {
namespace {

constexpr std::string_view Names[] = {"intj", "entj", "infj", "enfj", "istj", "estj", "istp", "estp",
                                      "intp", "entp", "infp", "enfp", "isfj", "esfj", "isfp", "esfp"};

} // namespace

bool Exists(std::string_view name) { return std::ranges::count(Names, name); }

std::vector<std::string> Ranked(Random daysChance) {
    std::vector<std::string> camps(std::begin(Names), std::end(Names));
    daysChance.Shuffle(camps);
    return camps;
}

// The rank must be at least 1. At 00:03 the minutes are -2, which the max turns into 0; at 01:05,
// rank 4 has 2 * 60 / 4 = 30.
int Passes(int rank, int64_t millisecondsIntoDay) {
    constexpr int QuietMinutes = 5, PassesInAMinute = 2;
    int minutes = millisecondsIntoDay / 60'000 - QuietMinutes;
    return std::max(0, PassesInAMinute * minutes / rank);
}

} // namespace StandIns::CatBand::Camps
