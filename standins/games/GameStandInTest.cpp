/*
 * Tests GameStandIn through a made-up game, Marbles, whose whole record is one number. The fixture
 * builds a world for each test, and StartAgain puts a new one in its place, so a record found
 * after that was read back from disk. Say hands a line to the world's situations. In the last test
 * a listener plays the game itself and answers the host's start and close calls.
 */
#include "standins/games/GameStandIn.h"
#include "engine/core/Strings.h"
#include "engine/interop/HostObject.h"
#include "engine/io/Application.h"
#include "engine/io/DateTime.h"
#include "engine/io/FaultyDisk.h"
#include "engine/io/Files.h"
#include "engine/io/SystemClock.h"
#include "engine/testing/LogCapture.h"
#include "engine/testing/Stepping.h"
#include <gmock/gmock.h>

namespace StandIns {
namespace {

using namespace testing;

struct Marbles {
    int count = 3;
    FIELDS(count)
};

struct MarblesStandIn : GameStandIn {
    explicit MarblesStandIn(World& world) : GameStandIn(world, "Marbles") {
        AddWords("user rich [N]", "", [this](const Words& words) {
            // The number is read while the capture is made, so a word that is no number throws
            // before ReplaceUser is called.
            ReplaceUser([this, count = words.Number(0, 99)] { kept.Replace({count}); });
        });
        AddWords("roll left|right", "", [](const Words& words) { return Lines{"rolls " + words[0]}; });
        AddWords("METHOD [ARGUMENTS...]", "", [](const Words& words) -> Lines { return words; });
    }
    std::string StartParameters() override { return WriteJson(*kept); }
    void ForgetUser() override { kept.Replace(); }

    using GameStandIn::random, GameStandIn::RandomFor;
    Kept<Marbles> kept{Name(), world.settings.user};
};

struct GameStandInTest : Test {
    GameStandInTest() { StartAgain(); }

    // emplace destroys the old world before it builds the new one, so references into the old one
    // are dead after this call and game must be set anew.
    void StartAgain(WorldSettings settings = {}) { game = &world.emplace(settings).games.Add<MarblesStandIn>(); }
    Lines Say(std::string_view line) { return world->situations.Run(SplitWords(line)); }

    Testing::LogCapture log;
    std::optional<World> world;
    MarblesStandIn* game;
};

TEST_F(GameStandInTest, RecordWalletAndCalendarOutlastTheWorldButAFailedChangeDoesNot) {
    game->kept.Change([](Marbles& mine) { mine.count = 5; });
    // Raises the count from 5 to 6 before it throws. If Change worked on the kept record itself,
    // the 6 would stay.
    auto refused = [](Marbles& mine) { throw Error(std::to_string(++mine.count)); };
    EXPECT_THROW(game->kept.Change(refused), Error);
    world->wallet.SetGold(40);
    Say("days 2");
    int day = world->calendar.Today();
    {
        // The disk is full until this block ends. Replace should log the path and not throw, and
        // since the 6 reaches no file, the next world reads 5.
        auto full = FaultyDisk::Full(Application::DataFolder(), 4);
        game->kept.Replace({6});
        EXPECT_TRUE(log.Contains(game->kept.Path()));
    }
    StartAgain();
    EXPECT_EQ(game->kept->count, 5);
    EXPECT_EQ(world->wallet.Gold(), 40);
    EXPECT_EQ(world->calendar.Today(), day);
}

TEST_F(GameStandInTest, WhoeverSignsInHasATokenAndARecordOfTheirOwn) {
    constexpr int64_t Somebody = 10002;
    auto first = world->settings.user;
    game->kept.Replace({5});
    EXPECT_EQ(world->server.accounts.UserOf(world->host.requests.Token()), first.userId);

    world->SignIn({.userId = Somebody});
    EXPECT_EQ(world->server.accounts.UserOf(world->host.requests.Token()), Somebody);
    EXPECT_EQ(game->kept->count, 3);
    game->kept.Replace({5});
    world->SignIn(first);
    game->kept.Replace({6});

    // By now the first user has 6, and a new user would have 3, so a 5 can only come from the
    // saved record of Somebody.
    StartAgain({.user = {.userId = Somebody}});
    EXPECT_EQ(game->kept->count, 5);
}

TEST_F(GameStandInTest, ADamagedRecordIsSetAsideAndGivesANewUser) {
    // The closing brace is missing. The file is written before the test first uses the record, so
    // the read below meets the broken text.
    Files::Write(game->kept.Path(), R"({"count": 7)");
    EXPECT_EQ(game->kept->count, 3);
    EXPECT_TRUE(log.Contains(game->kept.Path()));
    game->kept.Replace({4});
    EXPECT_EQ(Files::Read(game->kept.Path() + ".damaged"), R"({"count": 7)");
}

TEST_F(GameStandInTest, TheCalendarJumpsToLocalMidnightsAndLeavesTheClock) {
    constexpr int Zone = -5 * 3600;
    // Five hours behind UTC, Saturday 23:00 is already Sunday 04:00 in UTC, so a calendar that
    // counted UTC days would land a day ahead.
    auto saturdayNight = DateTime{2026, 5, 16, 23, 0}.UnixMilliseconds(Zone);
    SystemClock::Freeze();
    SystemClock::SetZoneOffsetSeconds(Zone);
    SystemClock::SetUnixMilliseconds(saturdayNight);
    auto& calendar = world->calendar;
    int week = calendar.ThisWeek();
    // The first step lasts one hour and ends on Sunday the 17th, still in the old week. The second
    // lasts a day and ends on Monday the 18th, where the next week begins.
    for (auto [day, weeksOn] : {std::pair(17, 0), {18, 1}}) {
        Say("days 1");
        EXPECT_EQ(DateTime::Local(calendar.Now()), (DateTime{2026, 5, day}));
        EXPECT_EQ(calendar.ThisWeek(), week + weeksOn);
    }
    EXPECT_EQ(calendar.ToClock(calendar.Now()), saturdayNight);
    EXPECT_THROW(Say("days 0"), Error);
}

TEST_F(GameStandInTest, TheSeedDecidesEveryChanceAndTheVisitOnlyTheStream) {
    auto draw = [this](int64_t seed, int64_t visit) {
        StartAgain({.seed = seed, .visit = visit});
        return std::pair(game->random.Next(), game->RandomFor("week", 3).Next());
    };
    auto [streamed, weekly] = draw(1, 0);
    EXPECT_THAT(draw(1, 0), Pair(streamed, weekly));
    // A new visit changes random but leaves RandomFor alone; a new seed, below, changes both.
    EXPECT_THAT(draw(1, 1), Pair(Ne(streamed), weekly));
    EXPECT_THAT(draw(2, 0), Pair(Ne(streamed), Ne(weekly)));
}

TEST_F(GameStandInTest, WordsReachTheSituationThatFitsThemBest) {
    // Both roll patterns fit this line, and the one with the literal words wins. The next line
    // fits the catch-all alone.
    EXPECT_THAT(Say("marbles roll left"), ElementsAre("rolls left"));
    EXPECT_THAT(Say("marbles roll up high"), ElementsAre("roll", "up", "high"));
    for (auto [line, complaint] : {std::pair("marbles", "marbles user rich [N]"),
                                   {"marbles user rich very", "not a whole number"},
                                   {"fail nowhere 500", "no request nowhere"},
                                   {"message FOUND thrice", "drop|late|twice"}})
        EXPECT_THAT([&] { Say(line); }, ThrowsMessage<Error>(HasSubstr(complaint)));
}

TEST_F(GameStandInTest, AUserIsReplacedBetweenTheGamesLastSaveAndItsNextStart) {
    using std::string;
    auto save = world->host.common.FileFolder() + "/game/Marbles/10001/SaveData/playerprefs.sav";
    HostClass host(CommonPlugin::ClassName);
    Lines starts;
    auto listener = HostProxy::Create("com.zv.libostrel.callback.IAppToOstrelMessage");
    listener->On("onStartGame", [&](string, int, string, string, string, string, string json) {
        starts.push_back(json);
        host.Call("changeState", 2, "Marbles");
    });
    // Writes the save after reporting the close. If the user's files were cleared before this, the
    // old save would be left for the new user.
    listener->On("onCloseGame", [&](string) {
        host.Call("changeState", 3, "Marbles");
        Files::Write(save, "old");
    });
    host.Call("initialize", listener);

    world->host.StartGame("Marbles");
    for (auto line : {"marbles user rich 8", "marbles user new"}) {
        Say(line);
        Testing::StepFrames(10);
        EXPECT_FALSE(Files::Exists(save));
    }
    // The default 3, then 8 from the line, then 3 again from ForgetUser. An old count here would
    // mean that the game started before its user was replaced.
    EXPECT_THAT(starts, ElementsAre(R"({"count":3})", R"({"count":8})", R"({"count":3})"));
}

} // namespace
} // namespace StandIns
