/*
 * Answers the requests behind the game's home page: its configuration, the home reply with season,
 * tickets and unlocks, and the setting of season points. Home reads the career, marks its news
 * there as told and notes the season it has shown in _seasonTold. UpdateHome compares that note
 * with the season of the moment, and then either has the page refreshed or announces a new season
 * to the user. It runs after a jump of the calendar, at a season's end and after the changes that
 * situations make.
 */
#include "engine/core/Format.h"
#include "engine/io/Encoding.h"
#include "engine/io/Hash.h"
#include "engine/tasks/Timer.h"
#include "standins/LanguageTip.h"
#include "standins/games/tovrin/Configuration.h"
#include "standins/games/tovrin/TovrinStandIn.h"
#include "standins/games/tovrin/rules/Unlocks.h"

namespace StandIns {
namespace {

// A step that has no sprite gives an empty spriteIds list, while its item is listed in either
// case.
Json UnlockNews(const SongQuiz::UnlockStep& step, const SongQuiz::Season& season, const ApiRequest& request) {
    auto sprite = SpriteOf(step);
    return Json::Object{{"season", season.Name()},
                        {"stars", step.stars},
                        {"spriteIds", sprite ? Json::Array{int(*sprite)} : Json::Array()},
                        {"resourceIds", Json::Array{step.item}},
                        {"rewardImgAddr", Format("dress_{}", step.item)},
                        {"rewardName", request.Say(step.english, step.chinese)},
                        {"langId", 0}};
}

// A season id of 0 means that no reward waits. The reply then keeps both keys, with 0 and an empty
// message.
Json SeasonReward(const SongQuiz::Season& season, const ApiRequest& request) {
    auto message = request.Say("Your season reward is here", "赛季奖励待领取");
    return Json::Object{{"seasonId", season.id}, {"message", season.id ? message : ""}};
}

Json::Array TicketLines(const ApiRequest& request) {
    using SongQuiz::Tickets;
    return {request.Say("A duel costs one ticket.", "每场对决消耗一张门票。"),
            Format(request.Say("Below {}, one comes back every {} minutes. Daily tasks bring more.",
                               "不足 {} 张时，每 {} 分钟恢复一张。完成每日任务还能获得更多。"),
                   Tickets::Allowance, Tickets::MinutesForOne)};
}

} // namespace

void TovrinStandIn::ServeHome() {
    Serve("GET", "resource", [this](const ApiRequest& request) { return Resource(request); });
    Serve("GET", "home", [this](const ApiRequest& request) { return Home(request); });
    Serve("POST", "reset/season/exp", [this](const ApiRequest& request) { SetPoints(request.Number("exp")); });
    _days = world.calendar.jumped.Subscribe([this] { UpdateHome(); });
}

// The game keeps the configuration between starts and compares only the id, so that is a checksum.
Json TovrinStandIn::Resource(const ApiRequest& request) {
    // A language other than ja-JP gets the English configuration.
    bool japanese = request.language == "ja-JP";
    auto configuration = SongQuiz::MakeConfiguration(ReadTable("tbtarsellanguage"), japanese ? "ja" : "en");
    // The revision is part of the text, so raising it is enough to change the checksum. An edit
    // comes after it and before the writing, so an edited configuration has an id of its own too.
    configuration.Set("revision", _configurationRevision);
    if (world.server.edit) configuration = world.server.edit(configuration);
    auto text = configuration.Write();
    // Seven hex digits are 28 bits and fit an int. The 1 keeps the id above 0: "0000000" gives 1
    // and "fffffff" gives 268435456.
    int id = 1 + std::stoi(ToHex(Hash::Md5(text)).substr(0, 7), nullptr, 16);

    Json resource = Json::Object{{"configId", id},
                                 {"configUrl", world.cdn.Upload(Format("tovrin-{}.json", id), std::move(text))},
                                 {"minVersion", "3.0.0"},
                                 {"playMode", "tovrin"}};
    for (auto unread :
         {"ostrelCommonUrl", "ostrelGameUrl", "appUrl", "audioUrl", "seasonConfigUrl", "seasonResourceUrl"})
        resource.Set(unread, "");
    return resource;
}

Json TovrinStandIn::Home(const ApiRequest& request) {
    using namespace SongQuiz;
    // This is a copy, taken before the news is marked as told. The reply below therefore still has
    // the old stepsTold and seasonIsNews, and only the next request sees the new ones.
    auto user = *_career;
    // A new user is shown the guides and no pop-ups, so the news waits. Else it is told once.
    bool takesNews = user.playNum > 0;
    Json::Array unlocks;
    if (takesNews) {
        // With two steps told and four reached, steps 2 and 3 are listed and the kept count
        // becomes 4. If no step is new, the list stays empty and the count stays as it is.
        for (int step = user.stepsTold; step < user.StepsReached(); ++step)
            unlocks.push_back(UnlockNews(UnlockSteps[step], user.season, request));
        _career.Change([&](Career& kept) {
            kept.stepsTold += unlocks.size();
            kept.seasonIsNews = false;
        });
    }
    // From here on UpdateHome has a season to compare with. The season's end is in milliseconds
    // and the timer takes seconds: 90000 ms left make 91 seconds. The added second puts the call
    // past the end, when reading the career finds the next season.
    _seasonTold = user.season.id;
    _seasonsEnd =
        Timer::After((user.season.end - world.calendar.Now()) / 1000.0 + 1, [this] { UpdateHome(); }, Clock::Real);

    // Without what is new, so that the game's show can reveal that.
    Json unlocked = Json::Object{{"spriteIds", Json::From(SpritesAfter(user.stepsTold))},
                                 {"resourceIds", Json::From(ItemsAfter(user.stepsTold))}};
    // The surplus over the allowance never falls below 0: with an allowance of 5, 7 tickets give 2
    // and 3 tickets give 0. A new user gets 0 for isNewSeason even if the season is news, and that
    // news is kept for later.
    return Json::Object{{"explainUrl", world.server.Address() + QuizPages::RulesPath},
                        {"rewardUrl", world.server.Address() + QuizPages::RewardsPath},
                        {"isNewSeason", int(takesNews && user.seasonIsNews)},
                        {"lastSeasonInfo", SeasonInfo(user.lastSeason, SeasonStatus::end)},
                        {"seasonInfo", SeasonInfo(user.season, _career.status)},
                        {"seasonReward", SeasonReward(user.rewardedSeason, request)},
                        {"unclaimedTasks", user.tasks.ReadyCount()},
                        {"supplementTickets", std::max(0, user.tickets.count - Tickets::Allowance)},
                        {"defineTickets", Tickets::Allowance},
                        {"currentTickets", user.tickets.count},
                        {"underage", Json::Object{{"isOpen", int(user.underage)}}},
                        {"playNum", user.playNum},
                        {"unlocked", unlocked},
                        {"new", unlocks},
                        {"ticketDesc", TicketLines(request)}};
}

Json TovrinStandIn::SeasonInfo(const SongQuiz::Season& season, SongQuiz::SeasonStatus status) const {
    // There may be no such season, for example no last one. An empty object says so.
    if (season.id == 0) return Json::Object();
    // Season times are the calendar's, which can jump, so they are converted to the clock before
    // they are cut to whole seconds.
    auto start = world.calendar.ToClock(season.start) / 1000, end = world.calendar.ToClock(season.end) / 1000;
    Json times = Json::Object{{"isUnlock", 1},  {"status", EnumName(status)}, {"startTime", start},
                              {"endTime", end}, {"dailyStartTime", start},    {"dailyEndTime", end}};
    return Json::Object{{"seasonId", season.id},
                        {"seasonName", season.Name()},
                        {"userSeasonLevel", Json::From(SongQuiz::Standing::Of(season.points))},
                        {"seasonStatus", times}};
}

// Both ends of the range are allowed. The check comes before the change, so a refused number
// leaves the career as it was. The game is not told from here; a caller that wants this calls
// UpdateHome afterwards.
void TovrinStandIn::SetPoints(int64_t points) {
    using namespace SongQuiz;
    if (points < FewestPoints || points > MostPoints)
        throw ApiError(ApiError::BadRequest, Format("Season points are {} to {}", FewestPoints, MostPoints));
    _career.Change([&](Career& user) { user.SetPoints(points); });
}

void TovrinStandIn::UpdateHome() {
    if (!IsRunning() || _seasonTold == 0) return;
    // Reading the career makes it catch up with the calendar, so the season can change on this
    // very line.
    int season = _career->season.id;
    if (season == _seasonTold) {
        // A room can exist before its duel does, so both are asked.
        if (!CurrentDuel() && !_matchmaker.RoomId()) world.host.Tell("refreshHomePage");
        return;
    }
    // The season told is not updated here, so the message comes again with each call until the
    // game asks for its home. No request is at hand, so the language is the host's.
    auto tips = LanguageTip("A new season has begun! Open the game again to join it.", "新赛季开始啦！请重新进入游戏。",
                            "새 시즌이 시작됐어요! 게임에 다시 들어와 주세요.", world.host.LanguageCode());
    world.server.rooms.SendToUser(SongQuiz::Action("SEASON_START"), Json::Object{{"seasonId", season}, {"tips", tips}});
}

} // namespace StandIns
