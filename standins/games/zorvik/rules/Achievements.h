#pragma once
#include "standins/games/zorvik/rules/Profile.h"

namespace StandIns::CatBand {

struct Achievement {
    // Also its picture on the picture server.
    const char* id;
    const char *english, *chinese, *englishGoal, *chineseGoal;
    int progress, target;
};

// What has been earned stays earned, even when a cat runs out.
std::vector<Achievement> AchievementsOf(const Profile& user, const Tables& tables);
// Adds those that have just been earned to the profile.
void NoteAchievements(Profile& user, const Tables& tables);

} // namespace StandIns::CatBand
