/*
 * Serves the lobby's home screen: settings, camps, levels, red dots, the guide and saved fights.
 * ServeHome ties each route to its function; those that read build their JSON anew from the
 * profile, the tables and the calendar, and those that write go through Backstage::Change. The
 * camps' order, their passes and the people on stage are not stored here but worked out from the
 * day and the time, so requests agree with one another only while they use the same keys for
 * RandomFor.
 */
#include "engine/core/Format.h"
#include "standins/games/zorvik/Refusals.h"
#include "standins/games/zorvik/lobby/LobbyRequests.h"
#include "standins/games/zorvik/rules/Camps.h"
#include "standins/games/zorvik/rules/DailyTasks.h"
#include <algorithm>

namespace StandIns::CatBand {
namespace {

Json RecognitionSettings() {
    return Json::Object{
        {"acrConfig", Json::Object{{"host", "recognition.example"}, {"accessKey", NewKey()}, {"secretKey", NewKey()}}},
        {"acrResultSwitch", 1},
        {"acrResultSubmitInterval", 1000},
        {"scoreAcrSwitch", 0},
        {"scoreConfig", Json::Object{{"maxCostThr", 0.5},
                                     {"fusionRatio", 0.5},
                                     {"searchStep", 0.1},
                                     {"searchDuration", 2.0},
                                     {"decayThr", 0.5},
                                     {"midiMinScore", 0},
                                     {"midiMaxScore", 100},
                                     {"acrAskDuration", 3}}}};
}

// 0 for no camp.
int RankOf(const std::vector<std::string>& ranked, const std::string& camp) {
    // Ranks count from 1: the third camp lies 2 past the start and gets 3. A name that is not in
    // the list gives 0.
    auto found = std::ranges::find(ranked, camp);
    return found == ranked.end() ? 0 : found - ranked.begin() + 1;
}

// Takes the time since the day began as well as the rank, so the number can differ between two
// requests on one day.
int OthersPasses(const Calendar& calendar, int rank) {
    return Camps::Passes(rank, calendar.Now() - Calendar::StartOf(calendar.Today()));
}

// Today's win counts for the camp that the user is in now, so it goes along when they change
// camps.
bool HasPassedFor(const Profile& user, const std::string& camp) { return user.camp == camp && user.today.wins > 0; }

// Without "passUsers", a camp that has no passes would keep yesterday's number in the game.
Json CampStanding(const Calendar& calendar, const Profile& user, const std::string& camp, int rank) {
    // The bool adds 0 or 1: 12 passes by others and a win by the user make 13.
    return Json::Object{{"rank", rank},
                        {"factionId", camp},
                        {"passUserNum", OthersPasses(calendar, rank) + HasPassedFor(user, camp)},
                        {"passUsers", Json::Array()}};
}

// A user who has passed comes first and can't be crowded out; others fill the rest of the 7
// places. With 40 others, that is the user and 6 of them, or 7 of them without the user.
Json::Array PeopleOnStage(Backstage& backstage, const std::string& camp, int rank) {
    // More would hide one another's portraits.
    constexpr size_t Places = 7;
    constexpr int FirstPerson = 1000, Population = 40'000;
    auto& world = backstage.world;
    auto& tables = backstage.Data();
    Json::Array people;
    auto add = [&](const UserRecord& user, const std::string& catId) {
        people.push_back(Json::Object{{"user", Json::From(user)}, {"catId", catId}});
    };
    if (auto& user = backstage.User(); HasPassedFor(user, camp)) add(world.settings.user, user.Dressed(tables).catId);

    // The camp and the day choose the stream, and the draws below come in a fixed order: the first
    // person's id, then the cats. As the passes grow during the day, people are added behind those
    // who are there, who keep their cats.
    auto random = backstage.RandomFor("stage/" + camp, world.calendar.Today());
    // The count is used as a bound for indices, so the cats have to come first in the skins.
    // People with an odd index wear skin 0; the others draw from 1 up to cats - 1, which takes at
    // least two cats.
    int cats = std::ranges::count_if(tables.skins, &Skin::IsCat);
    int first = FirstPerson + random.Range(0, Population), others = OthersPasses(world.calendar, rank);
    for (int index = 0; index < others && people.size() < Places; ++index)
        add(world.people.Person(first + index), tables.skins[index % 2 ? 0 : random.Range(1, cats)].id);
    return people;
}

Json CampWithPeople(Backstage& backstage, const ApiRequest& request) {
    auto ranked = RankedCamps(backstage);
    // An unknown camp has rank 0. Raised to 1, it shows the leading camp, and the index in the
    // next line can't fall below 0.
    int rank = std::max(1, RankOf(ranked, request.Text("factionId")));
    auto& camp = ranked[rank - 1];
    auto standing = CampStanding(backstage.world.calendar, backstage.User(), camp, rank);
    standing.Set("passUsers", PeopleOnStage(backstage, camp, rank));
    return standing;
}

// Requests that write a camp's name go through here and are refused if it is unknown, unlike
// CampWithPeople, which falls back to the leading camp. So neither camp nor testResult is set to a
// name that Camps does not have.
std::string NamedCamp(const ApiRequest& request) {
    auto camp = request.Text("factionId");
    if (!Camps::Exists(camp)) throw ApiError(ApiError::BadRequest, Format("There is no camp '{}'", camp));
    return camp;
}

void JoinCamp(Backstage& backstage, const ApiRequest& request) {
    auto camp = NamedCamp(request);
    int week = backstage.world.calendar.ThisWeek();
    backstage.Change([&](Profile& user) {
        // Stands before the check of the week, so asking for one's present camp again is not
        // refused.
        if (user.camp == camp) return;
        if (user.campChangeWeek == week) throw Refusals::NoCampChange.For(request);
        // Needs the old camp, so it must stay ahead of the next line. A first choice does not use
        // up the week's change: whoever first joins in week 30 can still change once in week 30,
        // and then not again before week 31.
        if (!user.camp.empty()) user.campChangeWeek = week;
        user.camp = camp;
    });
}

// The dot for achievements compares two counts: 5 earned with 3 seen give 1, and opening the
// host's page for them makes it 5 and 5, which gives 0. The dot for tasks lasts while one is
// completed but has not moved on to another status.
Json RedDots(const Profile& user) {
    auto isClaimable = [&](auto& task) { return task.Status(user.today) == TaskStatus::completed; };
    return Json::Object{{"task", int(std::ranges::any_of(DailyTasks(), isClaimable))},
                        {"achievement", int(std::ssize(user.achievements) > user.achievementsSeen)},
                        {"gallery", int(std::ranges::any_of(user.skins, [](auto& one) { return one.second.isNew; }))}};
}

std::string HighestLevelWon(const Profile& user, const Tables& tables) {
    // The optional keeps "no win" apart from a win at index 0: the first gives an empty text, the
    // second "0". Wins at 3 and 5 give "5".
    std::optional<int> highest;
    for (auto& level : tables.levels)
        if (user.RecordOf(level.Level_ID).won) highest = std::max(highest.value_or(0), level.Level_Index);
    return highest ? std::to_string(*highest) : "";
}

Json Home(Backstage& backstage) {
    auto& calendar = backstage.world.calendar;
    auto& tables = backstage.Data();
    auto& user = backstage.User();
    auto ranked = RankedCamps(backstage);

    Json::Array standings, cats;
    // The size is read before the camp is added, so the ranks run 1, 2, 3 in the order of the
    // list.
    for (auto& camp : ranked) standings.push_back(CampStanding(calendar, user, camp, standings.size() + 1));
    for (auto& skin : tables.skins)
        if (skin.IsCat() && user.Owns(skin)) cats.push_back(skin.id);

    // The value of isChangeFaction follows the rule in JoinCamp, with 1 while this week's change
    // is unused, so the two have to be kept in step.
    return Json::Object{{"explainUrl", HowToPlayLink},
                        {"isNewbie", int(user.guide)},
                        {"maxLevel", HighestLevelWon(user, tables)},
                        {"isChangeFaction", int(user.campChangeWeek != calendar.ThisWeek())},
                        {"checkRealNameSwitcher", 1},
                        {"notice", RedDots(user)},
                        {"userInfo", Json::Object{{"todayPass", int(user.today.wins > 0)},
                                                  {"user", Json::From(backstage.world.settings.user)},
                                                  {"catIds", cats},
                                                  {"catId", user.Dressed(tables).catId},
                                                  {"factionRank", RankOf(ranked, user.camp)},
                                                  {"factionId", user.camp}}},
                        {"factionRanks", standings},
                        {"trtcConfig", Backstage::VoiceAccess()}};
}

void FinishGuide(Backstage& backstage, const ApiRequest& request) {
    auto status = request.Text("status");
    // Parsing alone would not do, as "unfinished" is a GuideState too. The larger state is kept
    // below, so a late "skip" or "finished" can't set the guide back to a lower one.
    if (status != "skip" && status != "finished") throw ApiError(ApiError::BadRequest, "Unknown status " + status);
    backstage.Change([&](Profile& user) { user.guide = std::max(user.guide, *ParseEnum<GuideState>(status)); });
}

Json SavedFights(Backstage& backstage) {
    auto& world = backstage.world;
    auto& tables = backstage.Data();
    Json::Array list;
    for (auto& save : backstage.User().saves) {
        auto* level = tables.FindLevel(save.levelId);
        // A save whose level is not in the tables is left out of the list, but stays in the
        // profile.
        if (!level) continue;
        // The total damage can pass the boss's HP: 1000 HP and 1200 damage give 0, not -200.
        Json boss = Json::Object{{"bossId", level->BOSS_ID},
                                 {"stageId", tables.BarAt(*level, save.totalDamage).BossStage_ID},
                                 {"totalHp", level->Boss_HP_Max},
                                 {"hp", std::max<int64_t>(0, level->Boss_HP_Max - save.totalDamage)}};
        std::vector users{world.settings.user, backstage.Person(save.partnerId).user};
        list.push_back(Json::Object{{"playId", save.playId},
                                    {"levelId", save.levelId},
                                    {"updateTime", world.calendar.ToClock(save.time)},
                                    {"users", Json::From(users)},
                                    {"boss", boss},
                                    {"totalDamage", save.totalDamage}});
    }
    return Json::Object{{"days", Format("{}", tables.SaveLifeMs() / Calendar::DayMs)}, {"list", list}};
}

} // namespace

// The day chooses the stream, so the order holds all day, and a rank from one request fits the
// next.
std::vector<std::string> RankedCamps(const Backstage& backstage) {
    return Camps::Ranked(backstage.RandomFor("camps", backstage.world.calendar.Today()));
}

// The game opens on the last open level and announces the last new one, so the endless ones come first.
Json LevelStates(Backstage& backstage) {
    auto& user = backstage.User();
    // A copy, for the partition reorders it and the tables are shared. Being stable, it keeps the
    // order of the tables within both groups.
    auto levels = backstage.Data().levels;
    std::ranges::stable_partition(levels, &Level::IsEndless);

    Json::Array states;
    for (auto& level : levels) {
        if (!level.Is_Show) continue;
        auto record = user.RecordOf(level.Level_ID);
        Json state = Json::Object{{"levelId", level.Level_ID},
                                  {"isUnlocked", int(user.IsOpen(level))},
                                  {"maxScore", record.bestScore},
                                  {"maxDamage", record.bestDamage}};
        // The field is left out if TriesLeft gives no value. No tries left is a value, and 0 is
        // sent.
        if (auto tries = user.TriesLeft(level)) state.Set("surplusChallengeTimes", *tries);
        states.push_back(state);
    }
    return Json::Object{{"dailyFirstClean", int(FirstWinTask().Status(user.today))}, {"levels", states}};
}

// The handlers keep a reference to backstage, so it has to outlive them.
void ServeHome(Backstage& backstage) {
    backstage.Serve("GET", "config", [](auto&) { return RecognitionSettings(); });
    backstage.Serve("GET", "home", [&](auto&) { return Home(backstage); });
    backstage.Serve("POST", "newbie/finish", [&](auto& request) { FinishGuide(backstage, request); });
    backstage.Serve("GET", "faction", [&](auto& request) { return CampWithPeople(backstage, request); });
    backstage.Serve("POST", "faction", [&](auto& request) { JoinCamp(backstage, request); });
    // Only notes the result; joining a camp takes a POST to "faction". An unknown name throws
    // before anything is assigned.
    backstage.Serve("POST", "finish/test", [&](auto& request) {
        backstage.Change([&](Profile& user) { user.testResult = NamedCamp(request); });
    });
    backstage.Serve("GET", "archives", [&](auto&) { return SavedFights(backstage); });
}

} // namespace StandIns::CatBand
