/*
 * Drives whole fights through the commands and checks the order in which the game's classes are
 * called. These note their steps in a shared Script as words such as predict1 or stop:Error; a
 * test pushes frames, lets the engine step and compares the words gathered since the last look.
 * The Script also steers the game: it can make a call fail, hold a show open or withhold the
 * answer to a snapshot request.
 */
#include "fightsync/Contexts/FightContext.h"
#include "engine/core/Format.h"
#include "engine/testing/LogCapture.h"
#include "engine/testing/Stepping.h"
#include "fightsync/Contexts/ControlCommands.h"
#include "fightsync/Contexts/FightConfigModel.h"
#include "fightsync/Contexts/PushCommands.h"
#include "fightsync/Core/FrameRawComparer.h"
#include <gmock/gmock.h>
#include <map>

using namespace Orbel::Kit::TBSFight::Contexts;

namespace {

constexpr int Move = 1, OtherMove = 2;

// What the game's classes are told to do, and what has been asked of them.
struct Script {
    std::string calls;
    // The call that raises an error.
    std::string failing;
    // By frame number: shows that last until the test ends them.
    std::map<int, TaskSource<>> longShows;
    // With true, the next frame is taken while this one's show still runs.
    bool releasesEarly = false;
    // Token of the show that began last; frames that are caught up have no show and leave it as it
    // is.
    CancellationToken showToken;
    TaskSource<RemoteSnapshot> snapshot;

    // The call is written down before it fails, so a failing step still appears in the expected
    // text.
    void Note(const std::string& call) {
        calls += (calls.empty() ? "" : " ") + call;
        if (call == failing) throw Error("scripted");
    }
};
// The commands are made from their registered type and get no arguments, so they reach the current
// test's script through this pointer.
Script* script;

class MoveCommand : public RuntimeFrameCommand {
    void Note(const char* step) { script->Note(Format("{}{}", step, FrameData().Num())); }
    void OnBuildPredictedData() override { Note("predict"); }
    void OnBuildCredibleData() override { Note("confirm"); }
    void OnSnapshot() override { Note("keep"); }
    void UndoToSnapshot() override { Note("undo"); }
    void OnBuildFrameTempData() override { SetCanNextFrame(script->releasesEarly); }
    void OnAddChildTasks() override {
        AddChildTask([this](CancellationToken token) {
            Note("show");
            script->showToken = token;
            auto show = script->longShows.find(FrameData().Num());
            return show == script->longShows.end() ? CompletedTask() : show->second.Task();
        });
    }
};

class GameCommand : public IRuntimeCommand {
    void OnFixFrameError(eFixFrameError reason) override { script->Note("fixed:" + EnumName(reason)); }
    void OnFrameRunningStart(bool isRunToLast) override { script->Note(isRunToLast ? "start:caught-up" : "start"); }
    void OnFrameRunningStop(eFrameRunningStopResaon reason) override { script->Note("stop:" + EnumName(reason)); }
    void OnBuildLocalModel() override { script->Note("build"); }
    Task<RemoteSnapshot> ReqRemoteSnapshotAsync(CancellationToken) override {
        script->Note("request");
        return script->snapshot.Task();
    }
};

class Fight : public FightContext {
    TypeList GetAttributeTypes() const override {
        // The second entry has no mark and must be passed over without disturbing those that
        // register MoveCommand by code.
        static const TypeList types{Declare<GameCommand>(AttrRuntimeCmd()), Declare<MoveCommand>(),
                                    Declare<MoveCommand>(AttrRuntiemFrameCmd(Move)),
                                    Declare<MoveCommand>(AttrRuntiemFrameCmd(OtherMove))};
        return types;
    }
};

class FightContextTest : public testing::Test {
protected:
    FightContextTest() {
        script = &game;
        fight->Start();
    }
    // Ends the fight while `game` still exists, since the commands may write there as they stop.
    ~FightContextTest() override { fight->Destroy(); }

    template <class C, class... A> auto Run(A... arguments) { return fight->GetCommand<C>()->Execute(arguments...); }
    void Begin() {
        outcome = Run<StartCommand>(0, false);
        Run<StartFrameProsstorCommand>();
        ASSERT_EQ(Calls(), "build start");
    }
    int Push(int num, int code = Move) { return Run<PushRemoteCommand>(num, code, num, false); }
    void Predict(int payload = 0) { Run<PushLocalCommand>(Move, payload, false); }
    void Answer(int num, bool isOver = false) {
        // A fresh source is in place before the old one completes, so that a request made in
        // response waits for the next Answer.
        std::exchange(game.snapshot, {}).Complete(RemoteSnapshot{num, isOver});
    }
    // Lets the fight settle, and gives what the game was asked since the last time.
    std::string Calls() {
        Testing::StepFrames(12);
        return std::exchange(game.calls, "");
    }

    Testing::LogCapture log;
    Script game;
    Held<Fight> fight = BaseContext::Create<Fight>();
    Task<bool> outcome;
};

TEST_F(FightContextTest, AFightEndsWhenAllShowsHaveEnded) {
    Begin();
    game.releasesEarly = true;
    game.longShows[1];
    auto stopped = Run<StopCommand>();
    Push(1);
    Run<PushRemoteOverCommand>(2, Move, 0);
    // Frame 2 runs although show 1 is still open, but the fight finishes only once that show
    // completes.
    EXPECT_EQ(Calls(), "predict1 confirm1 keep1 show1 predict2 confirm2 keep2 show2");
    game.longShows[1].Complete();
    EXPECT_EQ(Calls(), "stop:Finish");
    EXPECT_TRUE(outcome.Result());
    EXPECT_TRUE(stopped.Result());
    EXPECT_TRUE(log.Errors().empty());

    EXPECT_EQ(Push(3), -1);
    EXPECT_FALSE(Run<StopFrameProsstorCommand>());
    EXPECT_TRUE(log.Contains("PushRemoteCommand 状态无法再添加数据"));
    EXPECT_TRUE(log.Contains("状态错误, 不该调用"));
}

TEST_F(FightContextTest, NothingRunsBeforeTheStartUpAndEarlyFramesAreCaughtUp) {
    EXPECT_FALSE(Run<StartFrameProsstorCommand>());
    outcome = Run<StartCommand>(-1, false);
    // Frame 0 follows the start number -1, so it is accepted and waits for the start-up.
    EXPECT_EQ(Push(0), 0);
    EXPECT_EQ(Calls(), "");
    EXPECT_TRUE(Run<StartFrameProsstorCommand>());
    EXPECT_EQ(Calls(), "predict0 confirm0 keep0 start:caught-up");
}

TEST_F(FightContextTest, PredictionsAreConfirmedOrRolledBack) {
    Begin();
    Predict();
    // The payloads 0 and 1 differ, but with no comparer registered for Move the equal codes are
    // enough to confirm.
    Push(1);
    EXPECT_EQ(Calls(), "predict1 show1 confirm1 keep1 show1");
    Predict();
    // Another code contradicts the prediction, so frame 2 is undone and run again from the
    // server's data.
    Push(2, OtherMove);
    EXPECT_EQ(Calls(), "predict2 show2 stop:Error undo2 predict2 confirm2 keep2 fixed:PredictError start");

    FrameRawComparer::RegisterComparer(Move, [](auto& remote, auto& local) {
        return remote.template GetRawData<int>() == local.template GetRawData<int>();
    });
    // With the comparer, 99 against the server's 3 is a mismatch although the codes agree.
    Predict(99);
    Push(3);
    EXPECT_THAT(Calls(), testing::HasSubstr("undo3"));
}

TEST_F(FightContextTest, CatchingUpWithTheOverFrameEndsTheFight) {
    Begin();
    // Once frame 1 is taken, frames 2, 3 and 4 wait. Three are too many, so they are caught up
    // without shows, and the last of them is the over frame.
    Push(1), Push(2), Push(3), Run<PushRemoteOverCommand>(4, Move, 0);
    EXPECT_EQ(Calls(), "predict1 confirm1 keep1 show1 stop:Error predict2 confirm2 keep2 predict3 confirm3 keep3 "
                       "predict4 confirm4 keep4 fixed:OutOfQueueError start stop:Finish");
    EXPECT_TRUE(outcome.Result());
}

TEST_F(FightContextTest, TwoWaitingFramesAndThoseThatDoNotCountAreNoOverflow) {
    Begin();
    // Frame 4 is pushed as one that does not count, so behind frame 1 only 2 and 3 do, and the
    // shows go on.
    Push(1), Push(2), Push(3), Run<PushRemoteCommand>(4, Move, 0, true);
    EXPECT_THAT(Calls(), testing::EndsWith("show3 predict4 confirm4 keep4 show4"));
}

TEST_F(FightContextTest, AShowThatFailsLateRealignsAndTheOldRunTakesNoMoreFrames) {
    Begin();
    game.releasesEarly = true;
    game.longShows[1];
    Push(1);
    Calls();
    game.longShows[1].Fail(Error("torn"));
    EXPECT_EQ(Calls(), "stop:Error request");
    // The queue accepts both, but neither runs during the resync. Snapshot 2 then covers frame 2
    // and leaves 3 to run, so the server's next number is 4.
    Push(2), Push(3);
    EXPECT_EQ(Calls(), "");
    Answer(2);
    EXPECT_EQ(Calls(), "build start predict3 confirm3 keep3 show3");
    EXPECT_EQ(Push(4), 0);
}

TEST_F(FightContextTest, ResyncsThatAreAskedForDuringOneBringOneMore) {
    Begin();
    // The first request breaks the run; the other two merge into a single further resync, hence
    // two snapshot requests in all.
    for (int asked = 0; asked < 3; ++asked) EXPECT_TRUE(Run<StopFrameProsstorCommand>());
    EXPECT_EQ(Calls(), "stop:UserBreak request");
    Answer(2);
    EXPECT_EQ(Calls(), "build request");
    Answer(5);
    EXPECT_EQ(Calls(), "build start");
}

TEST_F(FightContextTest, WhatCannotBeRepairedRealigns) {
    Begin();
    game.failing = "confirm1";
    Push(1);
    EXPECT_EQ(Calls(), "predict1 confirm1 stop:Error request");
    Answer(10);
    // In sequence only because the answer has already moved the server's number to 10 when it
    // returns.
    Push(11, 77);
    EXPECT_EQ(Calls(), "build start stop:UnKnown request");
    EXPECT_TRUE(log.Contains("没有注册该帧命令处理器, code: 77"));

    Answer(20);
    game.failing = "confirm22";
    // Taking frame 21 leaves three waiting, which brings a catch-up; that fails at frame 22, and
    // so a snapshot is requested.
    Push(21), Push(22), Push(23), Push(24);
    EXPECT_THAT(Calls(), testing::EndsWith("stop:Error predict22 confirm22 request"));
    // An error from this last hook does not change the outcome: a snapshot marked as over still
    // ends the fight with true.
    game.failing = "stop:Finish";
    Answer(30, true);
    EXPECT_EQ(Calls(), "build start stop:Finish");
    EXPECT_TRUE(outcome.Result());
}

TEST_F(FightContextTest, ARunThatEndsInAnErrorLeavesNothingPolling) {
    Begin();
    // Counted while the run waits for a frame, the state it must be back in after the rollback.
    int whileRunning = RunningCoroutines();
    Predict();
    Push(1, OtherMove);
    EXPECT_THAT(Calls(), testing::EndsWith("fixed:PredictError start"));
    EXPECT_EQ(RunningCoroutines(), whileRunning);
}

TEST_F(FightContextTest, AGameThatCanNeverStartDoesNotHoldTheFrameUp) {
    game.failing = "start";
    // Answered in advance, so that no resync has to wait. Only the beginning of the calls is
    // compared, as the attempts go on while frames are stepped.
    game.snapshot.Complete(RemoteSnapshot{0});
    outcome = Run<StartCommand>(0, false);
    Run<StartFrameProsstorCommand>();
    EXPECT_THAT(Calls(), testing::StartsWith("build start request build start"));
}

TEST_F(FightContextTest, ABreakCancelsTheShowAndAnInvalidSnapshotFailsTheFight) {
    Begin();
    game.longShows[1];
    Push(1);
    Calls();
    EXPECT_TRUE(Run<StopFrameProsstorCommand>());
    // Checked before a frame is stepped: the break itself cancels the show.
    EXPECT_TRUE(game.showToken.IsCancelled());
    EXPECT_EQ(Calls(), "stop:UserBreak request");
    Answer(-1);
    EXPECT_FALSE(outcome.Result());
    EXPECT_TRUE(log.Contains("战斗运行异常"));
}

TEST_F(FightContextTest, ARestartAsksForNoSnapshot) {
    auto restart = [&](int num, std::function<bool(const FrameData&)> check) {
        return Run<RestartWithSnapshotCommand>(num, false, check);
    };
    auto reject = [](auto&) { return false; };
    EXPECT_FALSE(restart(1, {}));
    Begin();
    Push(1);
    Calls();
    EXPECT_FALSE(restart(-1, {}));
    // Frame 1 came from the server, so the rejection has no effect and nothing is rebuilt.
    EXPECT_TRUE(restart(1, reject));
    Predict();
    EXPECT_EQ(Calls(), "predict2 show2");
    // A check that throws makes the restart fail, whereas a rejection of the predicted frame 2
    // rebuilds the fight there without a request.
    EXPECT_FALSE(restart(2, [](auto&) -> bool { throw Error("broken"); }));
    EXPECT_TRUE(restart(2, reject));
    EXPECT_EQ(Calls(), "build stop:UserBreak start");
    EXPECT_EQ(Push(3), 0);
}

TEST_F(FightContextTest, QuittingEndsTheFightAndTheShowsOfEarlierRuns) {
    Begin();
    auto stopped = Run<StopCommand>();
    game.releasesEarly = true;
    game.longShows[1];
    Push(1), Push(2), Push(3), Push(4);
    EXPECT_THAT(Calls(), testing::EndsWith("fixed:OutOfQueueError start"));
    // The show of frame 1 outlives the run that overflowed; the shutdown is what cancels it.
    EXPECT_FALSE(game.showToken.IsCancelled());
    frame.Shutdown();
    EXPECT_TRUE(game.showToken.IsCancelled());
    // Read directly, without stepping: the stop has to happen within the shutdown.
    EXPECT_EQ(game.calls, "stop:Stop");
    EXPECT_FALSE(outcome.Result());
    EXPECT_TRUE(stopped.Result());
}

TEST_F(FightContextTest, WrongAndSecondRegistrationsAreRefused) {
    auto config = fight->GetModel<FightConfigModel>();
    // The fixture's start has already registered both of these, so they are duplicates; code 9 is
    // free, but its class is of the wrong kind.
    config->RegistSnapshotCommand(TypeOf<GameCommand>());
    config->RegistRuntimeFrameCommand(Move, TypeOf<MoveCommand>());
    config->RegistRuntimeFrameCommand(9, TypeOf<GameCommand>());
    EXPECT_FALSE(config->IsRegistFrameCmd(9));
    EXPECT_THAT(log.Errors(), testing::ElementsAre(testing::HasSubstr("重复注册快照命令器"),
                                                   testing::HasSubstr("重复注册帧处理命令 1"),
                                                   testing::HasSubstr("注册帧处理器错误")));
}

} // namespace
