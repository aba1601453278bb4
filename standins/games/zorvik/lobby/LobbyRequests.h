#pragma once
#include "standins/games/zorvik/Backstage.h"

// The requests that only read and change the user's record. Each function plugs its own into the server.
namespace StandIns::CatBand {

// What the home's help key opens.
inline constexpr auto HowToPlayLink = "https://help.example/zorvik";

// The start-up, the guide's end, the camps and the list of saves.
void ServeHome(Backstage& backstage);
void ServeTasks(Backstage& backstage);
void ServeShop(Backstage& backstage);
// The gallery, and dressing.
void ServeWardrobe(Backstage& backstage);

// Today's camps; the first is on rank 1.
std::vector<std::string> RankedCamps(const Backstage& backstage);
// The answer to match/home.
Json LevelStates(Backstage& backstage);

} // namespace StandIns::CatBand
