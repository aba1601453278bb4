/*
 * Plays random fights frame by frame through the real commands and checks that the game ends with
 * the server's list of moves. Simulation holds the random source and both sides' state;
 * MoveCommand and GameCommand change it on behalf of the runtime, while Fight plays the network
 * and the player in Tick. PlayToTheEnd sets the global pointer before it creates the fight, since
 * all of them reach the state through it. The test repeats this over many seeds and then checks
 * that each kind of trouble came up often enough.
 */
#include "engine/core/Format.h"
#include "engine/tasks/Frame.h"
#include "engine/tasks/Wait.h"
#include "engine/testing/LogCapture.h"
#include "engine/testing/Settings.h"
#include "fightsync/Contexts/ControlCommands.h"
#include "fightsync/Contexts/FightContext.h"
#include "fightsync/Contexts/PushCommands.h"
#include "fightsync/Core/FrameRawComparer.h"
#include "fightsync/Core/IRuntimeCommand.h"
#include "fightsync/Core/RuntimeFrameCommand.h"
#include <algorithm>
#include <gtest/gtest.h>
#include <map>
#include <random>

// Whole fights against a server whose messages come late, twice, out of order or never, in a game that predicts, fails
// and breaks at random. OSTREL_SEED=17 in the environment runs one of them again, with its log.

using namespace Orbel::Kit::TBSFight::Contexts;

namespace {

constexpr int MoveCode = 1, MoveCount = 40, MaxTicks = 20'000, TicksOfPatience = 90;

// The state of a fight is the list of its moves: one that is lost, doubled or out of place shows.
using Moves = std::vector<int>;

struct Simulation {
    explicit Simulation(int seed) : random(seed) {}

    // Not by the library's distributions, which differ from one library to the next.
    int Below(int limit) { return int(random() % limit); }
    bool Chance(int percent) { return Below(100) < percent; }

    // Has to stay above the fields below, whose initialisers draw from it in the order of
    // declaration. They give a loss of 0, 4 or 8 percent, failures of 0, 2 or 4 percent, delays up
    // to 30 and shows up to 25 frames.
    std::mt19937 random;
    // How bad things are differs from fight to fight.
    int lossPercent = Below(3) * 4, failurePercent = Below(3) * 2, maxDelay = 1 + Below(30), maxShow = 1 + Below(25);

    Moves server;
    // Frame numbers by the tick of their arrival.
    std::multimap<int, int> underWay;

    // The model with predictions, the model of server frames alone, and the copy of the latter to
    // roll back to.
    Moves predicted, credible, kept;
    int wrongStates = 0;
    std::map<std::string, int> seen;
};
Simulation* simulation;

class MoveCommand : public RuntimeFrameCommand {
    void Apply(Moves& moves) {
        // Frame 5 must find exactly four moves; any other length adds one to the count.
        simulation->wrongStates += std::ssize(moves) != FrameData().Num() - 1;
        moves.push_back(FrameData().GetRawData<int>());
    }
    void OnBuildPredictedData() override { Apply(simulation->predicted); }
    void OnBuildCredibleData() override {
        // Thrown before the move is applied, so predicted may already be one move ahead of
        // credible when the command fails.
        if (simulation->Chance(simulation->failurePercent)) throw Error("The model failed");
        Apply(simulation->credible);
    }
    void OnSnapshot() override { simulation->kept = simulation->credible; }
    void UndoToSnapshot() override { simulation->predicted = simulation->kept; }
    void OnBuildFrameTempData() override { SetCanNextFrame(simulation->Chance(30)); }
    void OnAddChildTasks() override { AddChildTask(Show); }

    static Task<> Show(CancellationToken token) {
        co_await Wait::Frames(1 + simulation->Below(simulation->maxShow), token);
        if (simulation->Chance(simulation->failurePercent)) throw Error("The show failed");
    }
};

class GameCommand : public IRuntimeCommand {
    void OnFixFrameError(eFixFrameError reason) override { ++simulation->seen[EnumName(reason)]; }
    void OnFrameRunningStop(eFrameRunningStopResaon reason) override { ++simulation->seen[EnumName(reason)]; }
    Task<RemoteSnapshot> ReqRemoteSnapshotAsync(CancellationToken token) override {
        // Copied before the wait, so the snapshot can be out of date when it arrives, as with a
        // real server.
        Moves state = simulation->server;
        co_await Wait::Frames(1 + simulation->Below(simulation->maxDelay), token);
        // All three change together after the wait, so a cancelled request leaves the model as it
        // was.
        simulation->predicted = simulation->credible = simulation->kept = state;
        co_return RemoteSnapshot{int(state.size()), state.size() == MoveCount};
    }
};

class Fight : public FightContext {
public:
    void Tick(int tick) {
        // A new move comes in about one tick of ten, so the server needs some 400 ticks for its 40
        // moves.
        if (_world.server.size() < MoveCount && _world.Chance(10)) Announce(tick);
        while (!_world.underWay.empty() && _world.underWay.begin()->first <= tick)
            Receive(_world.underWay.extract(_world.underWay.begin()).mapped(), tick);
        if (_world.Chance(5)) Predict();
        // A lost message is never sent again, so a fight that accepts nothing for more than 90
        // ticks is broken off. The rare random break also hits fights that are going well.
        if (tick - _lastProgress > TicksOfPatience || _world.Below(1000) == 0) {
            GetCommand<StopFrameProsstorCommand>()->Execute();
            _lastProgress = tick;
        }
    }

private:
    TypeList GetAttributeTypes() const override {
        static const TypeList types{Declare<GameCommand>(AttrRuntimeCmd()),
                                    Declare<MoveCommand>(AttrRuntiemFrameCmd(MoveCode))};
        return types;
    }

    void Announce(int tick) {
        // A move is 0 or 1, so a blind prediction is right about half the time.
        _world.server.push_back(_world.Below(2));
        // Each copy is lost or delayed on its own, which makes messages come twice or overtake one
        // another. Numbers start at 1, as the move is already in the list.
        for (int copies = _world.Chance(10) ? 2 : 1; copies > 0; --copies)
            if (!_world.Chance(_world.lossPercent))
                _world.underWay.emplace(tick + _world.Below(_world.maxDelay), int(_world.server.size()));
    }

    // Like the games, it holds on to what has come early. Whether a frame is next is left to the runtime.
    void Receive(int num, int tick) {
        _held.push_back(num);
        std::ranges::sort(_held);
        // Sorted order lets one arrival release those behind it: with 6 and 7 held, the arrival of
        // 5 offers 5, 6 and 7 in one pass.
        if (std::erase_if(_held, [&](int held) { return Push(held) == PushResult::Accepted; })) _lastProgress = tick;
        // Drops what the model already includes, such as second copies and frames covered by a
        // snapshot.
        std::erase_if(_held, [&](int held) { return held <= std::ssize(_world.credible); });
    }

    int Push(int num) {
        // The last move is the one that ends the fight, so it goes in as the over frame.
        if (num == MoveCount)
            return GetCommand<PushRemoteOverCommand>()->Execute(num, MoveCode, _world.server[num - 1]);
        return GetCommand<PushRemoteCommand>()->Execute(num, MoveCode, _world.server[num - 1], _world.Chance(10));
    }

    // One move ahead at most, and each move once.
    void Predict() {
        int next = int(_world.credible.size()) + 1;
        // With five credible moves next is 6. Once 6 has been predicted, the exchange yields 6 <
        // 6, so it is not predicted again after a rollback.
        if (_world.predicted.size() == _world.credible.size() && std::exchange(_lastPredicted, next) < next)
            GetCommand<PushLocalCommand>()->Execute(MoveCode, _world.Below(2), false);
    }

    Simulation& _world = *simulation;
    std::vector<int> _held;
    int _lastProgress = 0, _lastPredicted = 0;
};

void PlayToTheEnd(Simulation& world) {
    simulation = &world;
    FrameRawComparer::RegisterComparer(MoveCode, [](const FrameData& remote, const FrameData& local) {
        return remote.GetRawData<int>() == local.GetRawData<int>();
    });
    auto fight = BaseContext::Create<Fight>();
    fight->Start();
    auto outcome = fight->GetCommand<StartCommand>()->Execute(0, false);
    fight->GetCommand<StartFrameProsstorCommand>()->Execute();
    // The limit turns a fight that hangs into a failed check instead of an endless test.
    for (int tick = 0; tick < MaxTicks && !outcome.Finished(); ++tick) {
        fight->Tick(tick);
        frame.Step();
    }
    frame.Shutdown();

    EXPECT_TRUE(outcome.Result());
    EXPECT_EQ(world.server.size(), size_t(MoveCount));
    EXPECT_EQ(world.credible, world.server);
    EXPECT_EQ(world.predicted, world.server);
    // Equal lists at the end could hide a wrong step that a later snapshot replaced; this count
    // keeps it visible.
    EXPECT_EQ(world.wrongStates, 0) << "frames were applied to a state that they do not follow on from";
}

TEST(SimulatedFight, EndsInTheServersStateForEverySeed) {
    // A chosen seed runs without the log capture and skips the tally below, which makes sense only
    // over many fights.
    if (int chosen = Testing::Setting("OSTREL_SEED", -1); chosen >= 0) {
        Simulation world(chosen);
        return PlayToTheEnd(world);
    }

    std::map<std::string, int> seen;
    // Stops at the first seed that fails, so that the trace names it.
    for (int seed = 0; seed < 300 && !HasFailure(); ++seed) {
        SCOPED_TRACE(Format("OSTREL_SEED={}", seed));
        Testing::LogCapture quiet;
        Simulation world(seed);
        PlayToTheEnd(world);
        for (auto& [what, count] : world.seen) seen[what] += count;
    }
    // Guards the simulation itself: if a change made it too mild, the fights would pass without
    // trying these repairs. After a failure the tally is incomplete and is not checked.
    for (const char* road : {"PredictError", "OutOfQueueError", "Error", "UserBreak"})
        EXPECT_TRUE(HasFailure() || seen[road] > 100) << road << " is hardly tried";
}

} // namespace
