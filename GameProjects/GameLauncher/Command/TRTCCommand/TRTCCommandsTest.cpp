/*
 * Runs the voice room commands against a simulated host, from entering a room to recognising,
 * scoring and playing audio. Run fetches a command from the game and executes it, while Note makes
 * handlers that write what they are told into one shared list, which the tests compare in order.
 * Beyond the normal course, the tests take the services away, cancel while answers are
 * outstanding, and end the game at different moments under faulty delivery.
 */
#include "GameLauncher/Command/TRTCCommand/Acr/AcrCommands.h"
#include "GameLauncher/Command/TRTCCommand/Audio/AudioByIdCommands.h"
#include "GameLauncher/Command/TRTCCommand/Audio/AudioControlCommands.h"
#include "GameLauncher/Command/TRTCCommand/Base/RoomCommands.h"
#include "GameLauncher/Command/TRTCCommand/MidiScore/MidiScoreCommands.h"
#include "GameLauncher/Command/TRTCCommand/User/RoomUserCommands.h"
#include "GameLauncher/Model/TRTCModel.h"
#include "foundation/TextOf.h"
#include "setup/testing/VoiceRoomFixture.h"

namespace GameLauncher {
namespace {

using std::string;
using Testing::Await;
using testing::ElementsAre;
using testing::IsEmpty;
using Testing::StepFrames;

struct TRTCCommandsTest : VoiceRoomFixture {
    // What the handlers were told, in order of arrival and across all subscriptions of a test.
    std::vector<string> heard;

    template <class Command> auto Run(auto... arguments) { return game->GetCommand<Command>()->Execute(arguments...); }
    // A handler of any arguments that writes them down.
    auto Note(string what) {
        // Joins the name and the values with spaces: Note("score") called with 8 and 80 adds
        // "score 8 80".
        return [this, what](const auto&... values) { heard.push_back((what + ... + (" " + TextOf(values)))); };
    }
};

TEST_F(TRTCCommandsTest, ARoomIsEnteredWithTheServersSettingsAndLeft) {
    game->AddModel<TRTCModel>();
    auto model = game->GetModel<TRTCModel>();
    model->SetAcrConfig({"acr.test", "key", "secret-key"}, 2, 500);
    model->SetMidiConfig({.fusionRatio = 0.1f, .midiMaxScore = 100}, 1);
    // The switches are given as numbers: here 2 leaves the first one off and 1 turns the second
    // one on.
    EXPECT_TRUE(!model->AcrResultSwitch && model->ScoreAcrSwitch);
    auto listening = Run<AddTRTCStatusChangedEvent>(Note("status"));

    EnterRoomParams room{"A", "secret-sig", 1400, model->AcrConfigStr, model->ScoreConfigStr};
    EXPECT_EQ(Await(Run<EnterTRTCCommand>(room)), 0);
    auto sent = world.host.calls.Calls("initAudioModule").at(0).arguments;
    EXPECT_EQ(sent[2].As<string>(), R"({"host":"acr.test","accessKey":"key","secretKey":"secret-key"})");
    EXPECT_THAT(sent[3].As<string>(), testing::HasSubstr(R"("fusionRatio":0.1,)"));
    EXPECT_EQ(Run<GetTRTCStatusCommand>(), TRTCStatus::Connected);

    EXPECT_TRUE(Await(Run<SetTRTCOpenCommand>(true, 0)));
    Run<StartLocalAudioCommand>();
    EXPECT_TRUE(host.MicrophoneOn() && host.Publishing());
    Run<StopLocalAudioCommand>();
    EXPECT_FALSE(host.Publishing());
    Await(Run<ExitTRTCCommand>());
    EXPECT_THAT(heard, ElementsAre("status 1", "status 2", "status 0"));
    // The signature and the secret key both begin with "secret-", so one search shows that neither
    // was logged.
    EXPECT_FALSE(log.Contains("secret-"));

    game->Destroy();
    EXPECT_TRUE(!model->AcrConfig && model->AcrConfigStr.empty() && model->ScoreConfigStr.empty());
    // Ending the game clears the configurations but keeps the interval.
    EXPECT_EQ(model->AcrResultSubmitInterval, 500);
}

TEST_F(TRTCCommandsTest, TheOthersInTheRoomAreHeardUntilTheSubscriptionEnds) {
    Enter("A");
    Subscriptions listening;
    listening += Run<AddTRTCRemoteUserEnterRoomEvent>(Note("enters"));
    listening += Run<AddTRTCUserSpeakingStatusChangedEvent>(Note("speaks"));
    listening += Run<AddOrRemoveReceivedCustomMsgCommand>(Note("sends"));
    listening += Run<AddTRTCRemoteUserLeaveRoomEvent>(Note("leaves"));
    // Both visits bring the same events, but the subscriptions end after the first, so nothing of
    // user 2 may be heard.
    for (int visit : {1, 2}) {
        host.UserEnters(visit);
        host.Tell("onUserSpeakingStatusChanged", {visit, true, false});
        host.UserSends(9, "bravo");
        host.UserLeaves(visit, 2);
        // Gives events still on their way time to reach the handlers before Dispose.
        StepFrames(2);
        listening.Dispose();
    }
    EXPECT_THAT(heard, ElementsAre("enters A 1", "speaks 1 " + TextOf(true) + " " + TextOf(false), "sends 9 1 bravo",
                                   "leaves A 1 Kicked"));
    EXPECT_TRUE(Run<SendTRTCCustomMsgCommand>(3, "hello"));
    Run<SetTRTCRemoteAudioVolumeCommand>(5, 40);
    EXPECT_THAT(NewCalls(), ElementsAre("sendCustomCmdMsg(3, \"hello\")", "setRemoteAudioVolume(5, 40)"));
}

TEST_F(TRTCCommandsTest, SingingIsRecognisedAndScored) {
    Run<StartAcrRecognitionCommand>(SingingTurn{"A", "play", 1, 2}, "Moon", 500, true,
                                    [&](int64_t, const string& song) { heard.push_back(song); });
    Run<StartMidiRecognitionCommand>(8, false, "notes",
                                     [&](auto& result) { Note("score")(result.snippetId, result.score); });
    // With an interval of 500 ms, results fall due at 0.5 and 1.0 seconds, which is why "Moon" is
    // expected twice.
    Testing::StepSeconds(1.1);
    Run<StopAcrRecognitionCommand>([&](auto& works) { Note("turn")(works.turn.singerTurn); });
    // The score is expected only after this stop, so it comes last in the list.
    Run<StopMidiRecognitionCommand>();
    StepFrames(2);
    EXPECT_THAT(heard, ElementsAre("Moon", "Moon", "turn 2", "score 8 80"));
}

TEST_F(TRTCCommandsTest, AudioIsSteeredByIdOrByName) {
    auto url = Upload("song");
    Run<PreloadTRTCAudiosCommand>(Json(Json::Array{url}).Write());
    // A hundred loops keep the song from ending by itself before it is stopped below.
    auto song = Run<StartPlayTRTCAudio>(url, 70, 50, PlayOptions{.loopCount = 100, .startTime = 1000});
    Run<PauseTRTCAudioCommand>(70);
    Run<SetTRTCAudioVolumeCommand>(70, 25);
    auto& byId = Heard(url);
    // Volume 25 of 100 becomes 0.25, and a start time of 1000 ms becomes position 1 in seconds.
    EXPECT_TRUE(byId.Paused() && byId.Volume() == 0.25f && byId.Position() == 1);
    Run<ResumeTRTCAudioCommand>(70);
    EXPECT_TRUE(byId.Playing());
    Run<StopPlayTRTCAudioCommand>(70);
    // A play that is stopped by its id still finishes its task, with a code of its own.
    EXPECT_EQ(Await(song), StandIns::VoiceAudio::Stopped);
    Run<ClearTRTCPreloadAudiosCommand>();
    EXPECT_EQ(world.host.calls.Count("clearPreloadAudioCache"), 1);

    auto ding = Run<PlayTRTCLocalSoundCommand>("Ding");
    Run<PauseTRTCLocalAudioCommand>("Ding");
    Run<SetTRTCAudioTypeMuteCommand>("Sound", true);
    auto& byName = Heard(File("Ding"));
    // Muting the type reaches a sound that is already paused, and a paused sound still counts as
    // playing for the query.
    EXPECT_TRUE(byName.Paused() && byName.Volume() == 0 && Run<IsPlayTRTCLocalAudioCommand>("Ding"));
    Run<ResumeTRTCLocalAudioCommand>("Ding");
    EXPECT_TRUE(byName.Playing());
    Run<StopTRTCLocalAudioCommand>("Ding");
    // Stopping by name finishes the waiting task with -1, unlike the 0 of a failed call.
    EXPECT_EQ(Await(ding), -1);
    EXPECT_THAT(log.Errors(), IsEmpty());
}

// The context here has no services, so each command has to fall back by itself.
TEST_F(TRTCCommandsTest, WithoutTheServicesEachGivesItsDefault) {
    struct Mute : BaseContext {};
    game = BaseContext::Create<Mute>();
    // An empty handler returns before the service is looked up, so not even the missing service is
    // logged.
    EXPECT_FALSE(Run<AddOrRemoveReceivedCustomMsgCommand>(nullptr));
    EXPECT_THAT(log.Errors(), IsEmpty());

    // No frame is stepped in this test: without a service the tasks are finished as soon as
    // Execute returns.
    EXPECT_EQ(Run<EnterTRTCCommand>(Room("A")).Result(), -1);
    EXPECT_TRUE(Run<ExitTRTCCommand>().Succeeded());
    EXPECT_FALSE(Run<SetTRTCOpenCommand>(true, 0).Result());
    EXPECT_EQ(Run<StartPlayTRTCAudio>("song", 1, 100, PlayOptions{}).Result(), -1);
    EXPECT_FALSE(Run<SendTRTCCustomMsgCommand>(1, "hello"));
    // One for each of the five commands above that need the service: enter, exit, open, play and
    // send.
    EXPECT_EQ(log.Count("Command的Context找不到TRTCService！"), 5);
    EXPECT_TRUE(log.Contains("SendTRTCCustomMsgCommand"));

    EXPECT_EQ(Run<PlayTRTCLocalSoundCommand>("Ding").Result(), 0);
    EXPECT_FALSE(Run<IsPlayTRTCLocalAudioCommand>("Ding"));
    // The two commands for TRTCControlService add one error each to the five before.
    EXPECT_EQ(log.Errors().size(), 7u);
    EXPECT_THAT(NewCalls(), IsEmpty());
}

TEST_F(TRTCCommandsTest, CancelledBeforeTheHostsAnswerOnlyTheEnterEndsCancelled) {
    // Holds back every answer, so that all three commands are still waiting when the cancel comes.
    answers.Inject("*", {.held = true});
    CancellationSource caller;
    auto enter = game->GetCommand<EnterTRTCCommand>(caller.Token())->Execute(Room("A"));
    auto exit = game->GetCommand<ExitTRTCCommand>(caller.Token())->Execute();
    auto open = game->GetCommand<SetTRTCOpenCommand>(caller.Token())->Execute(true, 0);
    StepFrames(5);
    caller.Cancel();
    // Checked without stepping a frame, because the tasks have to end inside the call to Cancel.
    EXPECT_EQ(enter.Status(), TaskStatus::Cancelled);
    EXPECT_TRUE(exit.Succeeded());
    EXPECT_FALSE(open.Result());
    // The one error comes from the exit, which logs that the room may not have been left but still
    // ends normally.
    EXPECT_EQ(log.Errors().size(), 1u);
}

TEST_F(TRTCCommandsTest, TheGameMayEndAtAnyMomentOfEveryOperation) {
    auto url = Upload("song");
    // The ways in which an answer can arrive: normally, late, twice, held back until released, or
    // not at all.
    std::vector<StandIns::DeliveryFault> faults{
        {}, {.lateSeconds = 0.04}, {.repeats = 1}, {.held = true}, {.dropped = true}};
    int waitingBefore = RunningCoroutines();
    // Five faults, two settings of SetAtOnce and eight frame counts make 80 rounds. Round 37, for
    // example, takes fault 2 (37 % 5), sets at once (7 % 2 = 1) and steps 3 frames (7 / 2) before
    // the game ends.
    for (size_t round = 0; round < faults.size() * 2 * 8; ++round) {
        SCOPED_TRACE(round);
        answers.Inject("*", faults[round % faults.size()]);
        answers.SetAtOnce(round / faults.size() % 2);
        // Used twice in each round, before and after the game is destroyed, so that both sets of
        // tasks meet the same fault.
        auto playAll = [&] {
            Run<StartAcrRecognitionCommand>(SingingTurn{"A"}, "Moon", 10, true, Note("song"));
            Run<StartMidiRecognitionCommand>(8, true, "notes", Note("score"));
            return std::vector<AnyTask>{Run<EnterTRTCCommand>(Room("A")),
                                        Run<SetTRTCOpenCommand>(true, 0),
                                        Run<PlayTRTCAudioCommand>(url, "Net", PlayOptions{}),
                                        Run<PlayTRTCLocalAudioCommand>("Theme", PlayOptions{PlayOptions::Endless}),
                                        Run<StartPlayTRTCAudio>(File("Ding"), 70, 100, PlayOptions{}),
                                        Run<ExitTRTCCommand>(),
                                        Run<EnterTRTCCommand>(Room("B"))};
        };
        auto tasks = playAll();
        StepFrames(round / faults.size() / 2);
        game->Destroy();
        // Results from before the end are allowed; from here on, none may be heard.
        heard.clear();
        // Screens that go after their context still run commands, with a token that nobody will cancel.
        std::ranges::copy(playAll(), std::back_inserter(tasks));
        answers.ClearFaults();
        // The held answers arrive only now, when the game they were meant for has gone.
        answers.ReleaseHeld();
        StepFrames(5);

        for (auto& task : tasks) ASSERT_TRUE(task.Finished());
        ASSERT_THAT(heard, IsEmpty());
        // Nothing may outlive the game: no room, no open microphone and no audio source.
        ASSERT_TRUE(host.RoomId().empty() && !host.MicrophoneOn() && host.audio.Sources().empty());
        game->Start();
    }
    // Coroutines left waiting by any of the rounds would keep the number above where it began.
    EXPECT_TRUE(Testing::StepUntil([&] { return RunningCoroutines() <= waitingBefore; }));
    // Errors are allowed in these rounds only if they speak of a cancel.
    EXPECT_THAT(log.Errors(), testing::Each(testing::HasSubstr("cancel")));
}

} // namespace
} // namespace GameLauncher
