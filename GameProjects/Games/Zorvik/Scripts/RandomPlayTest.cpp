#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/FightContext/FightScreens.h"
#include "Zorvik/Scripts/GameContext/Command/BridgeCommand/AcceptInviteCommand.h"
#include "Zorvik/Testing/ChancyFightFixture.h"
#include "engine/core/Format.h"

// Random taps from several places on, and then a close. OSTREL_SEED gives other chances.
namespace Zorvik {
namespace {

ENUM(Outset, Home, Room, Guide, Fight)

class RandomPlayTest : public ChancyFightFixture, public testing::WithParamInterface<Outset> {
protected:
    void GoToOutset() {
        static constexpr std::array Kinds{"sing", "challenge", "songquiz", "singer"};
        if (GetParam() == Outset::Guide) Say("zorvik user new");
        switch (GetParam()) {
        case Outset::Home: return Start();
        case Outset::Room:
            Start();
            return WalkUntil([] { return Setup::IsVisible("Find a partner"); },
                             {"ChallengeModeButton", "StartGameButton"});
        case Outset::Guide:
            Start();
            return WalkUntil([] { return bool(FightScreens::Game()); }, {"CenterBigButton", "StartGameButton"});
        case Outset::Fight:
            Say(Format("zorvik deal {}", Kinds[dice.Range(0, 4)]));
            Say(Format("zorvik set boss {}", dice.Chance(0.5) ? 0 : 2300));
            return EnterFight("104", dice.Chance(0.5));
        }
    }

    // Friends come and go, and ask the player over.
    void LetFriendsAct() {
        static constexpr std::array Deeds{"invite",       "partner ready", "partner leaves", "partner kicks",
                                          "search quick", "search noshow", "search nobody"};
        constexpr int64_t JuniperId = 20001;
        auto* team = StandIn().teams.Current();
        if (team && dice.Chance(0.3)) return StandIn().teams.Invite(team->matchId, JuniperId);
        // The invitation is still in the chat.
        if (team && Game::Context() && !Fight::Context() && dice.Chance(0.3))
            return Forget(Game::Command<AcceptInviteCommand>()->Execute(team->matchId));
        try {
            Say(Format("zorvik {}", Deeds[dice.Range(0, int(Deeds.size()))]));
        } catch (const Error&) {
            // There is nobody to do it.
        }
    }

    // Random taps alone seldom get a fight anywhere.
    void Play(double seconds) {
        for (double end = frame.RealTime() + seconds; frame.RealTime() < end;) {
            PlayAtRandom(dice.Range(0.1f, 3.f));
            if (!world.host.screen.Covered().Value()) TryMove();
            if (dice.Chance(0.1)) TryBack();
            if (GetParam() == Outset::Room && dice.Chance(0.3)) LetFriendsAct();
        }
    }
};

TEST_P(RandomPlayTest, LogsNoErrorAndLeavesNothingBehind) {
    // A close while the fonts load is logged, and so is a purchase without the fish or the diamonds for it.
    for (auto logged : {"Cancellation 被取消", "失败: 453101", "失败: 450003"}) AllowError(logged);
    Seed(Testing::Setting("OSTREL_SEED", 1));
    Say("sing 80");
    StartAsVeteran();
    CloseAndTakeStock();
    for (int visit = 0; visit < 2; visit++) {
        GoToOutset();
        Play(visit == 0 ? Testing::Setting("OSTREL_SECONDS", 15) : dice.Range(0.1f, 8.f));
        // Longer than the patience of what must always hold.
        if (visit == 0) hand.Wait(15 + hand.extraPatience);
        std::weak_ptr<BaseContext> fight = Fight::Context();
        if (visit == 0 && Game::Context() && !Fight::Context() && !IsRunningOnServer()) WalkHome();
        CloseAndExpectNothingLeft([this] { Say("zorvik user veteran"); });
        EXPECT_TRUE(fight.expired());
    }
}

INSTANTIATE_TEST_SUITE_P(From, RandomPlayTest,
                         testing::Values(Outset::Home, Outset::Room, Outset::Guide, Outset::Fight),
                         [](auto& info) { return std::string(EnumName(info.param)); });

} // namespace
} // namespace Zorvik
