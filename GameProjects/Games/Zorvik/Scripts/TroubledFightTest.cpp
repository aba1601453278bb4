/*
 * Plays fights through the game's own screen while random trouble strikes, and checks that each
 * ends with what the server has booked, or at home with a reason. The test's loop repeats Watch,
 * which compares the screen with the server, Play, which takes a person's next step, and PassBeat,
 * which moves the clock on. Meanwhile a timer runs MakeTrouble, so gusts fall inside those steps
 * as well. The storm has to exist before Begin, which already gives it commands.
 */
#include "GameLauncher/Common/CommonLanguage/CommonLanguages.h"
#include "Zorvik/Moves/GoodPlayer.h"
#include "Zorvik/Scripts/FightContext/Command/FrameCommand/ZorvikFightBehavior.h"
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/FightContext/FightScreens.h"
#include "Zorvik/Scripts/FightContext/Model/Data/BossData.h"
#include "Zorvik/Scripts/FightContext/Model/FightMessageModel.h"
#include "Zorvik/Scripts/Views/Fight/GameView/BloodEffect/BossBloodEffect.h"
#include "Zorvik/Scripts/Views/Fight/GameView/BloodEffect/PlayerBloodEffect.h"
#include "Zorvik/Scripts/Views/Fight/GameView/CardListView/CardListMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameCard/GameCard.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/PlayerView/PlayerView.h"
#include "Zorvik/Scripts/Views/Fight/GameView/PopupSaveView/PopupSaveMediator.h"
#include "Zorvik/Scripts/Views/ZorvSettlementView/ZorvSettlementMediator.h"
#include "Zorvik/Testing/ChancyFightFixture.h"
#include "engine/core/Format.h"
#include "engine/tasks/Timer.h"
#include "setup/testing/Storm.h"
#include <iostream>

// Fights by taps and drags, while chance interferes. OSTREL_SEED gives other chances; among them, every eleventh fight
// is played from its beginning.
namespace Zorvik {
namespace {

using Setup::Storm;

// For how long something has been so, without a break.
class Spell {
public:
    // A failing condition restarts the count, so the result is the seconds since the last failing
    // call. Failing at 10 and holding at 17.5 gives 7.5. A break that falls between two calls goes
    // unseen, so it has to be called often.
    double Note(bool holds) {
        if (!holds) _since = frame.RealTime();
        return frame.RealTime() - _since;
    }

private:
    double _since = frame.RealTime();
};

ENUM(Venue, Matched, Moons, Falls, Save, Survival, Conquest)

class TroubledFightTest : public ChancyFightFixture, public testing::WithParamInterface<Venue> {
protected:
    // The gusts stop before the base class tears down what they use, also when an ASSERT has left
    // the test before CalmStorm. The story comes last, so that a failure found by the base's
    // teardown prints it too.
    void TearDown() override {
        _gusts.Dispose();
        ChancyFightFixture::TearDown();
        if (HasFailure()) std::cout << witness.Story();
    }

    // What goes through shorten is left out of a whole fight; what goes to storm->Make directly
    // holds for both kinds.
    void Begin(bool isWhole) {
        static constexpr std::array Kinds{"sing", "challenge", "songquiz", "singer"};
        auto shorten = [&](const std::string& words) {
            if (!isWhole) storm->Make("zorvik " + words);
        };
        BecomeVeteran();
        storm->Make(Format("sing {}", GetParam() == Venue::Falls ? 10 : 95));
        // The words are built before shorten decides, so the dice are drawn from in a whole fight
        // too.
        shorten(Format("deal {} {}", Kinds[dice.Range(0, 4)], dice.Range(1, 3)));
        switch (GetParam()) {
        case Venue::Matched:
            shorten("set boss 4400");
            Start();
            return WalkIntoFight();
        case Venue::Save:
            shorten("set boss 1200");
            Start();
            return WalkIntoSave();
        case Venue::Moons:
            shorten(Format("set round {}", dice.Range(1, 5)));
            shorten("set boss 1500");
            return EnterFight("104", dice.Chance(0.5));
        case Venue::Falls:
            storm->Make("zorvik partner skill 0");
            shorten("set team 100");
            return EnterFight("107", dice.Chance(0.5));
        case Venue::Survival:
            shorten("set boss 6900");
            shorten("set team 100");
            storm->Make("zorvik partner skill 0.3");
            return EnterFight("201", dice.Chance(0.5));
        case Venue::Conquest: shorten("set round 6"); return EnterFight("202", dice.Chance(0.5));
        }
    }

    static std::vector<std::string> Actions() {
        std::vector<std::string> actions;
        // Codes start at 1, so 0 gets no entry. Repetition is the weight: an even pick from the
        // list meets GameOver a quarter as often as any other action.
        for (auto code = 1; code <= int(ZorvikFightBehavior::GameInterrupt); ++code) {
            // A doom waits for its message, and the end would seldom be spared.
            bool isLast = ZorvikFightBehavior(code) == ZorvikFightBehavior::GameOver;
            actions.insert(actions.end(), isLast ? 1 : 4, ActionOf(ZorvikFightBehavior(code)));
        }
        return actions;
    }

    // From a timer, so that it strikes in the middle of a move too.
    void RaiseStorm() {
        // The spells begin anew here, so the time spent on entering the fight does not count
        // towards their limits.
        _atHome = _dead = _resting = _unaware = {};
        _gusts = Timer::Every(Storm::Beat, [this] { MakeTrouble(); }, Clock::Real);
    }
    void CalmStorm() {
        _gusts.Dispose();
        storm->Calm();
    }

    // In few frames, as on a slow phone.
    void PassBeat() {
        for (int i = 0; i < 3; ++i) clock.Step(Storm::Beat / 3);
    }

    // The chances are for one beat: a partner who is away comes back about once in 50 beats, while
    // one leaves for good about once in 10000.
    void MakeTrouble() {
        storm->Blow();
        // The storm blows in any case, but what follows asks or changes the server's fight and
        // needs one to be running.
        if (!IsRunningOnServer()) return;
        if (!world.host.Game().Value().empty() && dice.Chance(0.002)) Leave();
        bool isAway = Server().IsAway(Other(Server().UserSeat()));
        if (dice.Chance(isAway ? 0.02 : 0.001)) storm->Make(isAway ? "zorvik partner back" : "zorvik partner away");
        if (Server().MayAskToSave() && dice.Chance(0.001)) storm->Make("zorvik partner saves");
        if (dice.Chance(0.0001)) storm->Make("zorvik partner leaves");
        // Begin has set this to 10 for Falls alone, and leaving that venue out keeps it so for the
        // whole fight.
        if (GetParam() != Venue::Falls && dice.Chance(0.01)) Say(Format("sing {}", dice.Range(20, 101)));
    }

    // What a person does who wants to go on.
    void Play() {
        auto& host = world.host;
        // The person acts in about one pass of four, and not while the app lacks focus. A dialog
        // comes before all else, and answering it uses up the pass.
        if (!host.Focused().Value() || !dice.Chance(0.25) || host.screen.AnswerDialog(true)) return;
        if (host.screen.Covered().Value()) return host.PressBack();
        // Offline, one try in five still goes on, so about one pass in twenty can meet the lost
        // connection.
        if (!host.Online().Value() && dice.Chance(0.8)) return;
        if (host.Game().Value().empty()) return BeginStart();
        if (IsRunningOnServer() && HasGivenUp()) return Leave();
        if (TapIfFree("Retry")) return;
        if (TapIfFree("Quit")) return void(hasLeft = true);
        // The question is taken up in a tenth of the tries, so it may stay open for a while; Agree
        // is meant in 3 of 100. Either way the turn goes on to a prop or a move.
        if (IsOpen<PopupSaveMediator>() && dice.Chance(0.1)) TapIfFree(dice.Chance(0.3) ? "Agree" : "Btn1");
        if (dice.Chance(0.05) && UseProp()) return;
        if (!TryMove() && dice.Chance(0.3)) hand.Tap(Vec2{30, 800});
    }

    // With hasLeft set, the test accepts an ending that has neither a settlement nor a message.
    void Leave() {
        hasLeft = true;
        world.host.CloseGame();
    }

    bool UseProp() {
        if (!TapIfFree(dice.Chance(0.5) ? "Btn_Hammer" : "Btn_Eraser")) return false;
        hand.Wait(0.5);
        // Time passes in the wait and a gust may end the fight, so the table is looked up only now
        // and can be null. The prop still counts as used, and Play makes no second move in this
        // pass.
        if (auto table = FightScreens::Table()) hand.Tap(table->GameCardList()[dice.Range(0, 9)]->Owner());
        return true;
    }

    // The game has stood at its home for a while.
    bool HasGivenUp() { return _atHome.Note(IsHomeFree()) > 5; }
    // While the server still runs the fight, standing at home is no end: Play closes the game
    // then, and starts it again in a later pass.
    bool HasEnded() { return IsOpen<ZorvSettlementMediator>() || (!IsRunningOnServer() && (HasGivenUp() || IsTold())); }
    // That the fight has been saved, or has ended without the person.
    static bool IsTold() {
        return IsOpen<PopupSaveMediator>() &&
               (Setup::IsVisible(Game::Text("159")) || Setup::IsVisible(Game::Text("162")));
    }

    // Whenever the last message has been shown, the screen is the server's, and what is asked can be done.
    void Watch() {
        // HasEnded and Play ask HasGivenUp only in some passes. Without a note in each pass, a
        // short absence from home could be missed, and two stays would count as one.
        _atHome.Note(IsHomeFree());
        // The game has 75 seconds online, without a break, to notice that the server's fight is
        // over; losing the connection starts the count again.
        ASSERT_LT(_unaware.Note(!IsRunningOnServer() && world.host.Online().Value()), 75) << "The end is not noticed.\n"
                                                                                          << Screen();
        bool isShown = HasShownAll();
        // While messages are still being shown there is no advice, which also restarts the _dead
        // spell.
        auto advice = isShown ? Advise(Server()) : std::nullopt;
        // Songs are recognised by themselves here, and a take whose score is lost can only run out.
        bool needsKey = advice && advice->deed != Advice::SingSong &&
                        (advice->deed != Advice::Sing || world.host.voice.listening.Scored());
        // A snapshot skips the shows for which the server has left time.
        bool isDead = needsKey && Server().HasPhaseStarted() && !GoodPlayer::NextMove(world);
        // A stray tap may have opened a card's details.
        if (_dead.Note(isDead) > 7) hand.Tap(Vec2{30, 800});
        // The tap comes after 7 seconds and the failure at 9, which leaves two for the tap to
        // help. A spell this long means isDead holds now, and that needs an advice, so its hint
        // can be read.
        ASSERT_LT(_dead.Note(isDead), 9) << advice->hint << " cannot be done.\n" << Screen();

        // The screen is compared only after a full second at the table, and from then on the
        // person counts as back.
        if (_resting.Note(IsAtTable()) < 1) return;
        hasLeft = false;
        ExpectServersScreen();
    }

    void ExpectServersScreen() {
        auto& server = Server().Rules().now;
        auto view = FightScreens::Game()->View();
        for (int cell = 0; cell < 9; ++cell)
            EXPECT_EQ(FightScreens::Table()->GameCardList()[cell]->CardId(), server.table.cards[cell].cardId);
        // The slash ends the number: an expected 50 does not accept a text that begins with
        // "500/".
        EXPECT_THAT(view->PlayerView->PlayerBlood->Text_Hp->GetText(),
                    testing::StartsWith(HpNumber(server.teamHp) + "/"));
        // Unlike the team's figure, this one comes from the game's own model. A stage brought
        // below zero, say to -120, has to read as 0.
        EXPECT_THAT(view->BossBlood->Text_Hp->GetText(),
                    testing::StartsWith(HpNumber(std::max<int64_t>(Model()->BossData->StageCurrentHp(), 0)) + "/"));
        EXPECT_EQ(frame.TimeScale(), 1);
        EXPECT_FALSE(IsLoading());
        EXPECT_FALSE(IsOpen<PopupSaveMediator>());
    }

    // Needs an open settlement and a booked fight: at(0) throws if there is none.
    void ExpectServersResult() {
        auto& booked = StandIn().backstage.User().pastFights.at(0);
        auto& shown = FightMessageModel::Ins()->GameOverInfo().value();
        EXPECT_EQ(Model()->BossData->TotalDeductedHp, booked.damage);
        EXPECT_EQ(shown.grade, booked.grade);
        if (!Model()->LevelData->IsEndless()) EXPECT_EQ(Setup::IsVisible("_rankImage"), booked.won);
        EXPECT_FALSE(IsMasked());
        EXPECT_FALSE(IsLoading());
        EXPECT_FALSE(IsOpen<PopupSaveMediator>());
        EXPECT_EQ(frame.TimeScale(), 1);
    }

    // Empty until the test emplaces it, after the dice have been seeded.
    std::optional<Storm> storm;
    // The person has closed the game or given up, and has not been back at the table since.
    bool hasLeft = false;

private:
    Subscription _gusts;
    Spell _atHome, _dead, _resting, _unaware;
};

TEST_P(TroubledFightTest, EndsWithTheServersResultOrAtHomeWithAReason) {
    // Each of these is the game noticing the trouble, or a request that met it.
    for (auto noticed : {"消息序号间隔超时", "Cancellation 被取消", "no PNG, JPEG", "UploadAudioFile failed",
                         "No network connection", "No Internet Connection", "资源包初始化失败"})
        AllowError(noticed);
    // Six venues and a step of 6 keep the seeds apart: a venue of value 4 with setting 1 gets 10,
    // which Begin then plays whole, as it does 21 and 32.
    int seed = int(GetParam()) + 6 * Testing::Setting("OSTREL_SEED", 0);
    Seed(seed);
    storm.emplace(world, witness, dice, Actions());
    Begin(seed % 11 == 10);

    RaiseStorm();
    for (double end = frame.RealTime() + 3000; !HasEnded(); PassBeat()) {
        ASSERT_LT(frame.RealTime(), end) << "It does not end.\n" << Screen();
        Watch();
        // An ASSERT in Watch leaves only Watch, and an EXPECT leaves nothing, so the loop has to
        // look for failures itself, before Play changes the screen.
        ASSERT_FALSE(HasFailure()) << "At " << frame.RealTime();
        Play();
    }
    EXPECT_TRUE(IsOpen<ZorvSettlementMediator>() || IsTold() || hasLeft) << "No reason was given.";
    CalmStorm();
    // These four seconds pass without gusts, so the screen can settle before it is compared with
    // the booked result.
    hand.Wait(4);
    RecordProperty("ending", IsOpen<ZorvSettlementMediator>() ? "settlement" : IsTold() ? "told" : "left");
    if (IsOpen<ZorvSettlementMediator>()) ExpectServersResult();
    WalkHome();
    EXPECT_EQ(frame.TimeScale(), 1);
    hand.WaitUntil([this] { return world.host.voice.RoomId().empty(); }, "the voice room is not left");
}

INSTANTIATE_TEST_SUITE_P(In, TroubledFightTest,
                         testing::Values(Venue::Matched, Venue::Moons, Venue::Falls, Venue::Save, Venue::Survival,
                                         Venue::Conquest),
                         [](auto& info) { return std::string(EnumName(info.param)); });

} // namespace
} // namespace Zorvik
