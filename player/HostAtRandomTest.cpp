#include "player/AllGamesFixture.h"

// OSTREL_SEED gives other chances, and OSTREL_ROUNDS makes it longer.
namespace Player {
namespace {

class HostAtRandomTest : public GameLauncher::ChancyFixture<AllGamesFixture> {
protected:
    // The host wishes for this and that, mostly before the game is ready for it.
    void PlayRound() {
        auto& answers = world.host.answers;
        answers.SetAtOnce(dice.Chance(0.2));
        if (dice.Chance(0.7)) answers.Inject("request", {.lateSeconds = dice.Range(0.1f, 4.f)});
        for (int wishes = dice.Range(1, 12); wishes > 0; --wishes) {
            Wish();
            hand.Wait(dice.Range(0.f, 1.f) * dice.Range(0.f, 3.f));
        }
        answers.ClearFaults();
        answers.SetAtOnce(false);
        world.host.SetFocus(true);
        CloseAndExpectNothingLeft([this] { world.moods.Clear(); });
    }

    void Wish() {
        auto& host = world.host;
        auto game = AnyGame(), shown = host.Game().Value();
        int kind = dice.Range(0, 11);
        if (kind < 5) return host.StartGame(game);
        if (kind < 6) return host.CloseGame();
        if (kind < 8) return PressBack();
        if (kind < 9) return host.SetFocus(!host.Focused().Value());
        if (kind < 10 && !shown.empty()) return PlayAtRandom(dice.Range(0.1f, 2.f));
        // A close that comes late, and a start that cannot be carried out: the host shows the game before again.
        if (game != shown) host.CloseGame(game);
        host.StartGame("Chess");
        shown.empty() ? host.CloseGame() : host.StartGame(shown);
    }

    // While a game loads, the key leaves it, unless the game opens before the key arrives. A page or a dialog of the
    // host's own takes the key first.
    void PressBack() {
        auto& screen = world.host.screen;
        auto isLoading = [] { return Setup::IsVisible("InitLoadingView"); };
        bool mustLeave = isLoading() && screen.Pages().empty() && !screen.Dialog().Value();
        world.host.PressBack();
        hand.Wait(0.1);
        if (mustLeave && isLoading()) EXPECT_EQ(world.host.Game().Value(), "") << witness.Story() << Screen();
    }

    std::string AnyGame() {
        static const std::vector<std::string> games{"Quillmarsh", "Tovrin", "Voskar", "Zorvik"};
        return games[dice.Range(0, int(games.size()))];
    }
};

TEST_F(HostAtRandomTest, OneGameRunsAndItIsTheOneThatTheHostShows) {
    int seed = Testing::Setting("OSTREL_SEED", 1);
    AllowError("无法找到游戏信息");
    BootLauncher();
    for (auto game : {"Quillmarsh", "Tovrin", "Voskar", "Zorvik"}) {
        world.host.StartGame(game);
        hand.Wait(1);
        WaitUntilRunning();
        CloseAndTakeStock();
    }
    for (int round = 0; round < Testing::Setting("OSTREL_ROUNDS", 2) && !HasFailure(); ++round) {
        SCOPED_TRACE(testing::Message() << "OSTREL_SEED=" << seed + round);
        Seed(seed + round);
        PlayRound();
    }
}

} // namespace
} // namespace Player
