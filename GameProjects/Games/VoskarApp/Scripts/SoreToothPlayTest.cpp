/*
 * Plays the party game with a simulated hand on the real viewer and checks that the model, the
 * scoreboard and the calls to the host agree. The helpers wait for a state of the party or the
 * screen, while waits of fixed length put an action at a chosen moment of an animation. The sore
 * tooth is set by a spoken command before a press, which makes the outcome of that press certain.
 */
#include "VoskarApp/Scripts/VoskarFixture.h"
#include "engine/motion/Tweens.h"
#include "setup/testing/GameFixture.h"
#include "standins/games/voskar/VoskarStandIn.h"

namespace Voskar {
namespace {

using StandIns::Snapper::ToothParty;

// The real viewer against the stand-in host and its party game.
class SoreToothPlayTest : public GameFixture {
protected:
    SoreToothPlayTest() : GameFixture("Voskar", VoskarTypes()) {}

    // Null when no party is on, so Match and WaitForTurn need a started game.
    const ToothParty* Party() { return world.games.Get<StandIns::VoskarStandIn>().Party(); }
    const auto& Match() { return Party()->Match(); }
    // Needs a scoreboard on the screen.
    std::string Line() { return world.host.screen.scoreboard.Value().value().line; }
    static std::string Tooth(int number) { return ToothParty::ToothName(number); }

    void WaitForLine(std::string line) {
        hand.WaitUntil([&] { return Line().contains(line); }, "nobody says: " + line);
    }
    // A turn is anything that the party awaits from the user, the waking tap as well as a press.
    // It returns once the party awaits something, even if it did so before the call.
    void WaitForTurn() {
        hand.WaitUntil([&] { return Party()->Awaits() != ToothParty::Awaiting::Nothing; }, "the turn does not come");
    }
    // The first wait is for the party to want the waking tap, the second for it to want a tooth.
    void Wake() {
        WaitForTurn();
        hand.Tap(PointOn("jaw"));
        WaitForTurn();
    }
    void Begin() {
        Start();
        Wake();
    }
    // The tooth is made sore just before it is tapped, so this press always bites.
    void PressSoreTooth(int number) {
        Say(Format("voskar sore {}", number));
        hand.Tap(PointOn(Tooth(number)));
    }
    // With the seed that tests have, the rival does not take tooth 10 first.
    void PressAndLetTheRivalBegin() {
        // Tooth 10 is the sore one, so the press on tooth 1 does no harm and passes the turn on.
        Say("voskar sore 10");
        hand.Tap(PointOn(Tooth(1)));
        WaitForLine("Juniper's turn");
    }
    void WaitForDialog() {
        hand.WaitUntil([&] { return world.host.screen.Dialog().Value().has_value(); }, "the host asks nothing");
    }
    // A tooth each: I stands, _ is down, and a space is pulled.
    static std::string Jaw() {
        // With tooth 7 pulled and the others up this gives "IIIIII III".
        std::string jaw;
        for (int number = 1; number <= 10; number++)
            jaw += !Part(Tooth(number))->ActiveSelf() ? ' ' : IsDown(Tooth(number)) ? '_' : 'I';
        return jaw;
    }
};

TEST_F(SoreToothPlayTest, TheModelFollowsTheMatchWhetherTheHostAnswersLaterOrAtOnce) {
    for (bool atOnce : {false, true}) {
        SCOPED_TRACE(atOnce);
        world.host.answers.SetAtOnce(atOnce);
        Start();
        hand.Wait(3);
        // The mouth stays shut for as long as nobody taps the jaw.
        EXPECT_TRUE(IsShut());
        Wake();
        PressSoreTooth(7);
        WaitForLine("You got bitten");
        EXPECT_TRUE(IsShut());
        // The bite was the user's, so the point goes to the other seat. The second bite makes it 0
        // : 2 and ends the match.
        EXPECT_EQ(world.host.screen.scoreboard.Value()->seats[1].points, 1);
        WaitForTurn();
        EXPECT_EQ(Jaw(), "IIIIII III");

        PressSoreTooth(2);
        WaitForDialog();
        EXPECT_THAT(world.host.screen.Dialog().Value()->message, testing::EndsWith("0 : 2."));
        // The mouth opens by itself meanwhile.
        hand.Wait(atOnce ? 0.8 : 2);
        // Accepting starts a new match, for which the pulled teeth are back and the mouth is open.
        world.host.screen.AnswerDialog(true);
        WaitForTurn();
        hand.Wait(3);
        EXPECT_EQ(Jaw(), "IIIIIIIIII");
        EXPECT_FALSE(IsShut());
        Close();
    }
}

TEST_F(SoreToothPlayTest, OnlyTheFirstTapOnAStandingLowerToothCounts) {
    Begin();
    // Taken while tooth 5 still stands, as it is pulled after the next press.
    Vec2 gap = PointOn(Tooth(5));
    PressSoreTooth(5);
    WaitForTurn();
    Say("voskar sore 10");
    hand.Tap(PointOn(Tooth(1)));
    hand.Tap(PointOn(Tooth(2)));
    WaitForTurn();
    hand.Wait(0.5);
    // Of the two quick taps only the one on tooth 1 counted. The second entry is the rival's
    // press.
    ASSERT_THAT(Match().Pressed(), testing::ElementsAre(1, testing::_));

    hand.Tap(PointOn(Tooth(1)));
    hand.Wait(0.1);
    EXPECT_EQ(Line(), "That one is down already");

    // An upper tooth has its origin at the hinge.
    Vec3 onUpper = Part("upper_teeth.3")->GetTransform()->ToWorld({-0.33, -0.15, -3.7});
    // Leaves only the clicks of the next three taps: on a pressed tooth, on the gap and on an
    // upper tooth.
    world.host.calls.Clear();
    for (Vec2 point : {PointOn(Tooth(1)), gap, Camera::Main()->WorldToScreen(onUpper)}) hand.Tap(point);
    hand.Wait(0.5);
    // The host hears of all three taps, and the one through the gap names a part that is no tooth.
    // The party has to turn them down itself, so the presses stay at two.
    EXPECT_THAT(world.host.calls.Lines("onElementClicked"),
                testing::ElementsAre(testing::HasSubstr("lower_teeth.1"), testing::Not(testing::HasSubstr("teeth")),
                                     testing::HasSubstr("upper_teeth.3")));
    EXPECT_EQ(Match().Pressed().size(), 2u);
    EXPECT_EQ(std::ranges::count(Jaw(), '_'), 2);
    EXPECT_EQ(Line(), "Only a lower tooth can be sore");
    hand.Wait(2);
    EXPECT_EQ(Line(), "Your turn: press a tooth");

    world.host.PressBack();
    hand.Wait(0.1);
    EXPECT_FALSE(Launcher::GameContext());
}

TEST_F(SoreToothPlayTest, TheUsersViewComesBackAfterTheRivalAndAtTheNextStart) {
    Begin();
    hand.Drag({Vec2{600, 300}, Vec2{450, 300}}, 0.2);
    Vec3 chosen = Angles();
    // The view must be clearly turned, or coming back to it would prove little.
    ASSERT_GT(chosen.y, 20);
    PressAndLetTheRivalBegin();
    WaitForTurn();
    hand.Wait(0.1);
    // The turn has come, but the view is still on its way back.
    ASSERT_NE(Angles(), chosen);

    // A drag cuts the way back short.
    hand.Drag({Vec2{600, 300}, Vec2{560, 300}}, 0.1);
    Vec3 dragged = Angles();
    hand.Wait(1);
    EXPECT_EQ(world.host.calls.Count("onRotateCanceled"), 1);
    // A second later the view is where the drag left it, so the cancelled rotation does not go on.
    EXPECT_EQ(Angles(), dragged);
    EXPECT_NEAR(dragged.y, chosen.y, 12);
    Restart();
    // The new start takes up the view after the last drag, not the one chosen earlier.
    EXPECT_NEAR(Angles().y, dragged.y, 0.01);
}

TEST_F(SoreToothPlayTest, EveryToothCanBeTappedFromEveryAngleThatADragReaches) {
    Begin();
    for (Vec2 way : {Vec2{700, 200}, {700, -200}, {-700, 200}, {-700, -200}}) {
        hand.Drag({Screen::Size() / 2, Screen::Size() / 2 + way}, 0.1);
        for (int number = 1; number <= 10; number++) {
            // The point is worked out anew for the current view. The nearest hit must be the tooth
            // itself, so no other part may cover it.
            auto hit = MeshCollider::Pick(Camera::Main()->RayThrough(PointOn(Tooth(number))));
            EXPECT_EQ(hit->collider->Owner()->Name(), Tooth(number)) << Angles().x << " " << Angles().y;
        }
    }
}

TEST_F(SoreToothPlayTest, TheRivalWaitsWhileTheAppIsInTheBackground) {
    Begin();
    PressAndLetTheRivalBegin();
    hand.Wait(0.5);
    world.host.SetFocus(false);
    // Long enough for the rival to have pressed, had the game gone on. The single press is the
    // user's own.
    hand.Wait(5);
    EXPECT_EQ(Match().Pressed().size(), 1u);
    world.host.SetFocus(true);
    WaitForTurn();
    EXPECT_EQ(Match().Pressed().size(), 2u);
}

TEST_F(SoreToothPlayTest, AFailedStartIsExplainedAndEndsInTheLobby) {
    ExpectError("Extra not contain filePath");
    BeginStart("{}");
    WaitForDialog();
    EXPECT_THAT(world.host.screen.Dialog().Value()->message, testing::HasSubstr("filePath"));
    world.host.screen.AnswerDialog(true);
    hand.See("Lobby");
    // A failed start must not stand in the way of the next one.
    Begin();
}

TEST_F(SoreToothPlayTest, ACloseAtAnyMomentLeavesNothingBehind) {
    Begin();
    Close();
    hand.See("Lobby");
    // Counted after one full run, so what the first start creates and keeps is part of the
    // baseline.
    size_t tweens = Tweens::Count(), objects = Scenes::FindAll<Transform>(Search::IncludeInactive).size();
    auto closeAndCheck = [&] {
        Close();
        // From here on a line that begins with "on" would be a report from a closed viewer. The
        // wait outlasts the two seconds until a shut mouth opens by itself.
        world.host.calls.Clear();
        hand.Wait(2.5);
        EXPECT_THAT(world.host.calls.Lines(), testing::Each(testing::Not(testing::StartsWith("on"))));
        EXPECT_FALSE(Party() || world.host.screen.scoreboard.Value() || world.host.screen.Dialog().Value());
        EXPECT_EQ(Tweens::Count(), tweens);
        EXPECT_EQ(Scenes::FindAll<Transform>(Search::IncludeInactive).size(), objects);
    };
    // In the press, the ache, the bite, the shut mouth, and behind the dialog.
    for (double seconds : {0.05, 0.4, 0.75, 1.5, 2.7}) {
        SCOPED_TRACE(seconds);
        Begin();
        // The first bite is played to its end. The second, on tooth 4, decides the match, and the
        // close falls into what follows it.
        PressSoreTooth(3);
        WaitForTurn();
        PressSoreTooth(4);
        hand.Wait(seconds);
        closeAndCheck();
    }
    // Random play closes the viewer at moments that the list above does not name.
    for (double seconds : {2, 7, 40}) {
        Start();
        PlayAtRandom(seconds);
        closeAndCheck();
    }
}

} // namespace
} // namespace Voskar
