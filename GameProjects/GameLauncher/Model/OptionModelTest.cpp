/*
 * Exercises the option commands against a game context with real saving, including a second start
 * under another user. Each StartAs builds a new context, so a choice that survives it must have
 * come from the saved table and not from memory.
 */
#include "GameLauncher/Command/CommonBridgeCommand/DeviceCommands.h"
#include "GameLauncher/Command/CommonGameCommand/OptionCommands.h"
#include "kits/savedata/SaveDataService.h"
#include "setup/testing/LauncherFixture.h"

using namespace GameLauncher;
using Kesto::Kit::SaveData::SaveDataService;
using enum OptionType;

namespace {

struct GameOptions : LauncherFixture {
    void StartAs(const std::string& user) {
        // The former game is ended first, so that two contexts do not work on the same saves.
        if (game) game->Destroy();
        game = BaseContext::Create<BaseContext>();
        game->AddService<SaveDataService>();
        // The service must be configured before Start, because OptionModel reads the table in its
        // OnStart. Only the user differs between starts.
        game->GetService<SaveDataService>()->SetSaveDataConfig("", "Zorvik", false, true, user);
        game->AddModel<OptionModel>();
        game->Start();
    }
    bool IsOn(OptionType type) { return game->GetCommand<GetOptionCommand>()->Execute(type); }
    void Set(OptionType type, bool isOn) { game->GetCommand<SetOptionCommand>()->Execute(type, isOn); }

    Held<BaseContext> game;
};

} // namespace

TEST_F(GameOptions, AllAreOnAtFirstAndAChoiceHoldsForTheNextStartOfAnyUser) {
    BootLauncher();
    StartAs("1");
    EXPECT_TRUE(IsOn(Music) && IsOn(Sound) && IsOn(Vibrate));
    std::vector<bool> heard;
    auto listening =
        game->GetCommand<SubscribeOptionCommand>()->Execute(Vibrate, [&](bool on) { heard.push_back(on); });
    Set(Vibrate, false);
    // The first value is the present state, delivered on subscribing; the second is the change.
    EXPECT_THAT(heard, testing::ElementsAre(true, false));

    StartAs("2");
    // User 2 finds Vibrate off as user 1 left it, while the untouched switches are still on.
    EXPECT_TRUE(IsOn(Music) && IsOn(Sound) && !IsOn(Vibrate));
    game->GetCommand<SetVibrateCommand>()->Execute(1);
    // With Vibrate off, the command must not reach the host.
    EXPECT_EQ(world.host.calls.Count("setVibrate"), 0);
    EXPECT_THAT(log.Errors(), testing::IsEmpty());
}

TEST_F(GameOptions, ASwitchThatIsUnknownOrHasNoModelIsOn) {
    StartAs("1");
    Set(OptionType(7), false);
    EXPECT_TRUE(IsOn(OptionType(7)));
    EXPECT_THAT(log.Errors(), testing::IsEmpty());

    // This context has neither the model nor a start, so the commands have to cope without it.
    game = BaseContext::Create<BaseContext>();
    Set(Music, false);
    EXPECT_TRUE(IsOn(Music));
    // Unlike an unknown type, an absent model is logged, once for setting and once for reading.
    EXPECT_EQ(log.Errors().size(), 2u);
}
