#include "engine/core/Format.h"
#include "engine/io/SystemClock.h"
#include "player/AllGamesFixture.h"
#include "setup/testing/Witness.h"
#include <algorithm>

// The same taps at random through a game's menus, once in a kind world and once in a moody one, where all that others
// send may be late, come again and overtake what was sent before it. OSTREL_SEED gives other taps.
namespace Player {
namespace {

struct Menus {
    std::string game;
    StandIns::Lines situations;
    // The walk keeps away from these keys: behind them, a clock runs, or others wait.
    std::vector<std::string> closedWays;
};

// Each has a world of its own.
class Walk : public AllGamesFixture {
public:
    Walk(const Menus& menus, bool isMoody, int seed) : _menus(menus), _dice(seed), _whims(seed) {
        constexpr int64_t Noon = 1'750'000'000'000;
        SystemClock::SetUnixMilliseconds(Noon);
        BootLauncher();
        for (auto& words : menus.situations) Say(words);
        if (isMoody) BeMoody();
        world.host.StartGame(menus.game);
        hand.Wait(2 * SecondsToSettle);
    }
    ~Walk() override { TearDown(); }

    void Step() {
        Act();
        hand.Wait(SecondsToSettle);
    }
    std::string Story() const { return _witness.Story(); }

    static std::vector<std::string> Texts() {
        std::vector<std::string> texts;
        for (auto& line : Setup::DescribeVisibleObjects())
            if (auto at = line.find('"'); at != std::string::npos) texts.push_back(line.substr(at));
        return texts;
    }

private:
    static constexpr double SecondsToSettle = 8;

    void TestBody() override {}

    void BeMoody() {
        auto whim = [this](std::string_view) {
            return StandIns::DeliveryFault{.lateSeconds = _whims.Chance(0.4) ? _whims.Range(0.f, 1.f) : 0,
                                           .repeats = _whims.Chance(0.2)};
        };
        world.server.replies.whim = world.server.rooms.deliveries.whim = world.host.answers.whim = whim;
        world.server.followUps.overtake = true;
    }

    void Act() {
        auto& screen = world.host.screen;
        if (screen.AnswerDialog(true)) return;
        if (!screen.Pages().empty() || Setup::IsVisible("NoticeView") || _dice.Chance(0.1))
            return world.host.PressBack();
        auto keys = Setup::VisibleHandlers();
        std::erase_if(keys, [this](auto& key) {
            return std::ranges::count(_menus.closedWays, key.first->Name()) || Setup::CoverOf(*key.first, key.second);
        });
        if (!keys.empty()) hand.Tap(keys[_dice.Range(0, int(keys.size()))].second);
    }

    const Menus& _menus;
    Random _dice, _whims;
    Setup::Witness _witness{clock, hand, world};
};

class KindAndMoodyTest : public testing::TestWithParam<Menus> {};

TEST_P(KindAndMoodyTest, TheScreensSayTheSameInTheEnd) {
    int seed = Testing::Setting("OSTREL_SEED", 1), steps = Testing::Setting("OSTREL_STEPS", 8);
    std::vector<std::vector<std::string>> said;
    {
        Walk kind(GetParam(), false, seed);
        for (int i = 0; i < steps; ++i) said.push_back(Walk::Texts()), kind.Step();
    }
    Walk moody(GetParam(), true, seed);
    for (auto& expected : said) {
        ASSERT_EQ(Walk::Texts(), expected) << moody.Story();
        moody.Step();
    }
}

INSTANTIATE_TEST_SUITE_P(
    In, KindAndMoodyTest,
    testing::Values(Menus{"Quillmarsh", {"quillmarsh user level 9"}, {"Btn_Start"}},
                    Menus{"Tovrin", {"tovrin set plays 1", "tovrin set unlocks told"}, {"Btn_Match"}},
                    Menus{"Zorvik", {"zorvik user veteran"}, {"MatchBtn"}}),
    [](auto& info) { return info.param.game; });

} // namespace
} // namespace Player
