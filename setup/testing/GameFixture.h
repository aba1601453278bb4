#pragma once
#include "GameLauncher/Model/RunningGameModel.h"
#include "framework/mvs/BaseCommandAsync.h"
#include "setup/testing/PlayFixture.h"

namespace GameLauncher {

// The base of a game's own fixture: the real game, in English, against its stand-in, on a device that has its packages.
// A test fails when an error was logged that it has not named.
class GameFixture : public PlayFixture {
protected:
    // The prefix is that of the paths of its requests.
    GameFixture(std::string name, const TypeList& types, std::string pathPrefix = {});
    void TearDown() override;

    // Has the host start the game, and returns at once. Situations that are to hold from the start come before it.
    void BeginStart(const std::string& extraJson = {});
    // Each returns when the game has told the host that it runs, or that it is closed.
    void WaitUntilRunning();
    void Close();
    // Returns when the running game can be touched.
    void Start(const std::string& extraJson = {});
    void Restart();

    // Calls up a situation, as a script does: Say("fail postcard/list 500").
    StandIns::Lines Say(const std::string& words);
    // Lets time pass until the task has ended, and gives its value or raises its error.
    template <class T> T Await(Task<T> task) {
        hand.WaitUntil([&] { return task.Finished(); }, "the awaited task has not ended", 30);
        return task.Result();
    }

    // Runs a command of the game, and lets time pass until it has ended.
    template <class Command, class... A> auto Run(A... arguments) {
        auto command = Launcher::GameContext()->GetCommand<Command>();
        if constexpr (std::derived_from<Command, CoreCommandAsync>)
            return Await(command->Execute(arguments...));
        else
            return command->Execute(arguments...);
    }

    // The requests so far for a path below the prefix.
    std::vector<StandIns::ApiRequest> Requests(const std::string& path) const;
    // The next so many of them are refused, with an error that may be logged; -1 for all, 0 for none any more.
    void Refuse(const std::string& path, int times = 1);
    // The host's toast; empty while none shows.
    std::string Toast() const { return world.host.screen.Toast().Value(); }
    // Waits for the host's dialog, and gives its message.
    std::string AnswerDialog(bool isSure);
    // The host's voice that plays a packaged sound, by its name; null while there is none.
    const Voice* Sound(const std::string& name) const;

    // Errors with this in their text may be logged; with ExpectError, one must be by the end of the test.
    void AllowError(std::string text) { _allowed.push_back(std::move(text)); }
    void ExpectError(std::string text);
    // Fails for any other error so far, and forgets them all.
    void JudgeErrors();

private:
    void WaitForState(StandIns::GameLayerState state, const char* complaint);

    std::string _name, _pathPrefix;
    std::vector<std::string> _allowed, _expected;
};

} // namespace GameLauncher
