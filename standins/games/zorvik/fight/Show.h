#pragma once
#include "engine/core/Json.h"
#include "standins/StandInsModule.h"

namespace StandIns::CatBand::Arena {

// The seconds for which the game shows something.
namespace Shown {
inline constexpr double Entrance = 3, EntranceOfASave = 6;
inline constexpr double RoundBanner = 2, MoonRise = 3, Deal = 1.5, SecondPick = 0.5, PicksEnd = 3.5, TurnBanner = 2;
inline constexpr double PlayedCard = 0.5, Swapping = 1, HammerOrEraser = 3, Wave = 2.5, BossBlow = 3.5, Revival = 2;
inline constexpr double ChallengeOpening = 6, Roulette = 4, ChosenSnippet = 1, NextQuestion = 1, Announcement = 2;
inline constexpr double Result = 3.5, BothGivingUp = 2;
} // namespace Shown

// A message's events, and how long the game takes to show them. Its countdowns run whether or not they can be seen, so
// the next phase starts only after the lead.
struct Show {
    double lead = 0;
    Json::Array events;

    void Add(const char* event, Json fields = Json::Object(), double seconds = 0) {
        fields.Set("event", event);
        fields.Set("callbackParams", "");
        events.push_back(std::move(fields));
        lead += seconds;
    }
};

} // namespace StandIns::CatBand::Arena
