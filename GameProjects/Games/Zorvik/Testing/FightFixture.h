#pragma once
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Testing/ZorvikFixture.h"
#include "standins/games/zorvik/fight/Advice.h"
#include "standins/games/zorvik/fight/Fight.h"

namespace Zorvik {

// A fight of the real game against its stand-in, without the select screen. It acts for the person through the fight's
// requests, so that a test touches only the screen that it is about:
//     TEST_F(FightFixture, AnAnswerIsTapped) {
//         Say("zorvik deal songquiz");
//         EnterFight();
//         PlayUntil(Phase::Question);
//         hand.Tap(...);
//     }
class FightFixture : public ZorvikFixture {
protected:
    using Advice = StandIns::CatBand::Arena::Advice;
    using Phase = StandIns::CatBand::Arena::Phase;

    // Starts the game into a fight with a stranger, as a re-entry. Returns with the first pick on the screen.
    void EnterFight(const std::string& levelId = "101", bool isFirst = true);
    // Starts the game, and then a fight as a match does. Returns before its first message.
    void BeginFightAsMatched(const std::string& levelId = "101", bool isFirst = true);
    // For a game that is starting with a fight's room.
    void WaitForReEntry();

    static Held<ZorvikFightModel> Model() { return ZorvikFightModel::Ins(); }
    // The server's side. Raises an Error unless the fight runs there.
    const StandIns::CatBand::Arena::Fight& Server();
    bool IsRunningOnServer();
    // Whether the server's last message has been shown to its end, and nothing blocks the table.
    bool IsAtRest();
    void WaitUntilAtRest(double seconds = 40);
    static bool IsMasked();

    // Waits until something is asked of the person and is on the screen, and gives what a good player would do.
    Advice WaitForAdvice();
    // Does it, and lets the message come that follows.
    void Follow(const Advice& advice);
    void Move() { Follow(WaitForAdvice()); }
    // Plays well until the condition holds, which is tested every frame.
    void PlayUntil(const std::function<bool()>& holds, double seconds = 900);
    // Until that phase is on the screen; it may be the partner's.
    void PlayUntil(Phase phase);
    void PlayToTheSettlement();

    // In the round, both HP, the table, the hands and the props; a line for each.
    std::string DifferencesFromServer();
    void ExpectServersState() { EXPECT_EQ(DifferencesFromServer(), ""); }

    // What the person's takes score.
    int score = 95;

private:
    std::optional<Advice> ShownAdvice();
    bool Send(const Advice& advice);
};

} // namespace Zorvik
