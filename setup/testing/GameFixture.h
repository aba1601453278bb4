#pragma once
#include "setup/testing/PlayFixture.h"

namespace GameLauncher {

// The base of a game's own fixture: the real game, in English, against its stand-in. A test fails when an error was
// logged that it has not named.
class GameFixture : public PlayFixture {
protected:
    GameFixture(std::string name, const TypeList& types);
    void TearDown() override;

    // Has the host start the game, and returns at once. Situations that are to hold from the start come before it.
    void BeginStart(const std::string& extraJson = {});
    // Each returns when the game has told the host that it runs, or that it is closed.
    void WaitUntilRunning();
    void Start(const std::string& extraJson = {});
    void Close();
    void Restart();

    // Calls up a situation, as a script does: Say("fail postcard/list 500").
    StandIns::Lines Say(const std::string& words);
    // Lets time pass until the task has ended, and gives its value or raises its error.
    template <class T> T Await(Task<T> task) {
        hand.WaitUntil([&] { return task.Finished(); }, "the awaited task has not ended", 30);
        return task.Result();
    }

    // Errors with this in their text may be logged; with ExpectError, one must be by the end of the test.
    void AllowError(std::string text) { _allowed.push_back(std::move(text)); }
    void ExpectError(std::string text);

private:
    void WaitForState(StandIns::GameLayerState state, const char* complaint);

    std::string _name;
    std::vector<std::string> _allowed, _expected;
};

} // namespace GameLauncher
