#pragma once
#include <iterator>

// The points of an answer. What the skills add to them stands in their sprites' rows.
namespace StandIns::SongQuiz::Points {

inline constexpr int BaseOfRound[] = {100, 100, 120, 120, 140, 140, 160, 160};
inline constexpr int Perfect = 40, PerfectWithinMs = 4000, Penalty = 60, PerCombo = 10, MostForCombo = 100;

} // namespace StandIns::SongQuiz::Points
