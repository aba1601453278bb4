/*
 * Defines the daily tasks, their awards and how they are paid. Progress is read from the counters
 * in Day, so a task needs no state of its own beyond its id among the claimed. DailyAwards picks
 * the awards when a day begins, and ClaimTasks later pays from that stored choice.
 */
#include "standins/games/zorvik/rules/DailyTasks.h"
#include <algorithm>

namespace StandIns::CatBand {
namespace {

// The order is the one in which tasks are listed and paid. c1 must stay the first that counts
// wins, since FirstWinTask takes the first such entry.
constexpr DailyTask AllTasks[] = {
    {"t1", "Sound check", "试音", "Open the game", "进入游戏", nullptr, 1},
    {"t2", "Two sets", "连唱两场", "Finish 2 fights", "完成2场对局", &Day::fights, 2},
    {"t3", "In tune", "不跑调", "Sing 3 songs well", "唱好3段歌", &Day::songsPassed, 3},
    {"t4", "Good ear", "好耳朵", "Get 3 quiz answers right", "猜歌答对3题", &Day::rightAnswers, 3},
    {"t5", "Duet", "好友合唱", "Finish a fight with a friend", "和好友完成1场对局", &Day::fightsWithFriends, 1},
    {"c1", "1 win", "胜1场", "", "", &Day::wins, 1},
    {"c2", "2 wins", "胜2场", "", "", &Day::wins, 2},
    {"c3", "3 wins", "胜3场", "", "", &Day::wins, 3},
    {"c4", "4 wins", "胜4场", "", "", &Day::wins, 4},
    {"c5", "5 wins", "胜5场", "", "", &Day::wins, 5},
};

Award FishAward(int number) { return {ItemType::driedFish, "", number}; }

Award PropAward(PropId id) { return {FindProp(id)->type, std::to_string(id)}; }

// The first of these skins that the user lacks.
Award SkinAward(const Profile& user, const Tables& tables, std::initializer_list<const char*> ids, int fishInstead) {
    for (auto id : ids)
        if (auto* skin = tables.FindSkin(id); skin && !user.OwnsForGood(*skin)) return {skin->Type(), id};
    return FishAward(fishInstead);
}

// An end of 0 means for good, so a skin the user had for some days loses its end.
void Pay(Profile& user, const Award& award) {
    switch (award.itemType) {
    case ItemType::driedFish: user.fish += award.number; break;
    case ItemType::cat:
    case ItemType::cardOutfit: user.skins[award.itemId].end = 0; break;
    default: user.props[std::stoi(award.itemId)] += award.number;
    }
}

} // namespace

// Claimed must be tested first, because the progress stays at the target after the claim.
TaskStatus DailyTask::Status(const Day& day) const {
    if (std::ranges::count(day.claimed, id)) return TaskStatus::received;
    return Progress(day) == target ? TaskStatus::completed : TaskStatus::unfinished;
}

std::span<const DailyTask> DailyTasks() { return AllTasks; }

const DailyTask& FirstWinTask() { return *std::ranges::find_if(AllTasks, &DailyTask::IsChallenge); }

// c4 gives the first of its four cards not yet owned for good, and 200 fish once none is left.
// Each id in AllTasks needs an entry here.
std::map<std::string, Award> DailyAwards(const Profile& user, const Tables& tables) {
    return {{"t1", FishAward(50)},
            {"t2", FishAward(80)},
            {"t3", PropAward(GuideVocal)},
            {"t4", FishAward(60)},
            {"t5", PropAward(Swap)},
            {"c1", FishAward(100)},
            {"c2", PropAward(Hammer)},
            {"c3", FishAward(150)},
            {"c4", SkinAward(user, tables, {"O_301", "O_302", "O_303", "O_304"}, 200)},
            {"c5", SkinAward(user, tables, {"C_007"}, 300)}};
}

// Going through the table makes repeated and unknown ids harmless. Each task is marked as claimed
// as it is paid, so a second claim finds it received.
std::vector<Award> ClaimTasks(Profile& user, const std::vector<std::string>& ids) {
    std::vector<Award> paid;
    for (auto& task : AllTasks) {
        if (!std::ranges::count(ids, task.id) || task.Status(user.today) != TaskStatus::completed) continue;
        user.today.claimed.push_back(task.id);
        Pay(user, paid.emplace_back(user.today.awards.at(task.id)));
    }
    return paid;
}

} // namespace StandIns::CatBand
