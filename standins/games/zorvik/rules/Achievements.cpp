/*
 * Works out each achievement's progress from the user's record and the tables on every call. The
 * record keeps just the ids of those earned, which NoteAchievements adds.
 */
#include "standins/games/zorvik/rules/Achievements.h"
#include <algorithm>
#include <set>

namespace StandIns::CatBand {

std::vector<Achievement> AchievementsOf(const Profile& user, const Tables& tables) {
    int cats = std::ranges::count_if(tables.skins, [&](auto& skin) { return skin.IsCat() && user.Owns(skin); });
    // Sets, so a boss met in several levels counts once.
    std::set<std::string> bosses, beaten;
    for (auto& level : tables.levels) {
        bosses.insert(level.BOSS_ID);
        if (!level.IsEndless() && user.RecordOf(level.Level_ID).won) beaten.insert(level.BOSS_ID);
    }

    std::vector<Achievement> all{
        {"badge_first_win", "Opening night", "首演告捷", "Win a fight", "赢得1场对局", user.wins, 1},
        {"badge_ten_wins", "Headliner", "压轴主唱", "Win ten fights", "赢得10场对局", user.wins, 10},
        {"badge_camp", "One of us", "找到组织", "Join a crew", "加入一个阵营", !user.camp.empty(), 1},
        {"badge_cats", "Quartet", "猫咪四重唱", "Own four cats", "拥有四只猫咪", cats, 4},
        {"badge_bosses", "Peace and quiet", "噪音终结者", "Beat every boss", "击败所有Boss", int(beaten.size()),
         int(bosses.size())},
        {"badge_save", "Da capo", "未完待续", "Finish a saved fight", "读取存档并完成对局", user.savesFinished, 1},
    };
    // Twelve wins show as 10 of 10. An earned one shows as full even if its count has dropped, as
    // when three of four cats are left.
    for (auto& one : all)
        if (one.progress > one.target || std::ranges::count(user.achievements, one.id)) one.progress = one.target;
    return all;
}

// Relies on the cap above: a full count equals the target exactly. Earned ones read as full too,
// so the second test keeps them from being added twice.
void NoteAchievements(Profile& user, const Tables& tables) {
    for (auto& one : AchievementsOf(user, tables))
        if (one.progress == one.target && !std::ranges::count(user.achievements, one.id))
            user.achievements.push_back(one.id);
}

} // namespace StandIns::CatBand
