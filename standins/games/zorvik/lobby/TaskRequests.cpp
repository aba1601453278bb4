/*
 * Answers the day's task lists and claims. Progress, status and awards come from the user's record
 * of today, and the rules in DailyTasks decide what is paid; here they get titles in the request's
 * language.
 */
#include "engine/core/Strings.h"
#include "standins/games/zorvik/Refusals.h"
#include "standins/games/zorvik/lobby/LobbyRequests.h"
#include "standins/games/zorvik/rules/DailyTasks.h"

namespace StandIns::CatBand {
namespace {

// The order of the cases matters: dried fish has an empty item id and a skin's id has letters, so
// neither may reach stoi. What remains must be a known prop, as the result of FindProp is used
// unchecked.
std::string TitleOf(const Award& award, const Tables& tables, const ApiRequest& request) {
    if (award.itemType == ItemType::driedFish) return request.Say("Dried fish", "小鱼干");
    if (auto* skin = tables.FindSkin(award.itemId)) return tables.Text(skin->nameKey, request.language);
    auto* prop = FindProp(std::stoi(award.itemId));
    return request.Say(prop->english, prop->chinese);
}

Json::Array WithTitles(const std::vector<Award>& awards, const Tables& tables, const ApiRequest& request) {
    Json::Array list;
    for (auto& award : awards) list.emplace_back(Json::From(award)).Set("title", TitleOf(award, tables, request));
    return list;
}

// Wins go to the challenges, the rest to the tasks, both in the order of DailyTasks. Each task
// needs an entry in today's awards, or at throws.
Json TaskLists(Backstage& backstage, const ApiRequest& request) {
    auto& user = backstage.User();
    Json::Array tasks, challenges;
    for (auto& task : DailyTasks()) {
        Json entry = Json::Object{{"taskId", task.id},
                                  {"name", request.Say(task.english, task.chinese)},
                                  {"desc", request.Say(task.englishGoal, task.chineseGoal)},
                                  {"progress", task.Progress(user.today)},
                                  {"targets", task.target},
                                  {"status", int(task.Status(user.today))},
                                  {"awards", WithTitles({user.today.awards.at(task.id)}, backstage.Data(), request)}};
        (task.IsChallenge() ? challenges : tasks).push_back(entry);
    }
    return Json::Object{
        {"driedFish", user.fish},
        {"explainText", request.Say("Claim your rewards before midnight!", "任务每天零点更新，记得及时领取奖励！")},
        {"dailyTaskExplainText", request.Say("Each of today's first five wins earns a reward, in any set.",
                                             "每天前五场胜利都有奖励，\n哪一场都算。")},
        {"challengeTasks", challenges},
        {"tasks", tasks}};
}

// ClaimTasks skips what is unfinished, claimed or unknown, so a mixed list succeeds with what it
// could pay. The refusal comes after the change, but then nothing was paid.
Json Claim(Backstage& backstage, const ApiRequest& request) {
    auto paid = backstage.Change([&](Profile& user) { return ClaimTasks(user, Split(request.Text("taskId"), ',')); });
    if (paid.empty()) throw Refusals::NothingToClaim.For(request);
    return Json::Object{{"driedFish", backstage.User().fish}, {"awards", WithTitles(paid, backstage.Data(), request)}};
}

} // namespace

void ServeTasks(Backstage& backstage) {
    backstage.Serve("GET", "tasks", [&](auto& request) { return TaskLists(backstage, request); });
    backstage.Serve("POST", "task/rewards/receive", [&](auto& request) { return Claim(backstage, request); });
}

} // namespace StandIns::CatBand
