#pragma once
#include "engine/io/Random.h"
#include "standins/StandInsModule.h"
#include <string>
#include <vector>

// The sixteen camps, which are named by personality type, in lower case.
namespace StandIns::CatBand::Camps {

bool Exists(std::string_view name);
// The first is on rank 1.
std::vector<std::string> Ranked(Random daysChance);
// How many of the others in the camp on this rank have won today.
int Passes(int rank, int64_t millisecondsIntoDay);

} // namespace StandIns::CatBand::Camps
