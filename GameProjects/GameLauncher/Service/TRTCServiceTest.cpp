#include "engine/core/Format.h"
#include "engine/io/Random.h"
#include "engine/testing/Settings.h"
#include "setup/testing/VoiceRoomFixture.h"

namespace GameLauncher {
namespace {

using std::string;
using testing::ElementsAre;
using testing::IsEmpty;
using Testing::StepFrames;

struct TRTCServiceTest : VoiceRoomFixture {
    std::vector<string> heard;

    // `what` is copied into the callback, which may run long after the caller's string is gone.
    TRTCService::Done Note(string what) {
        return [this, what](int code) { heard.push_back(Format("{} {}", what, code)); };
    }
    // "-" asks to be in no room.
    void Ask(const string& room, TRTCService::Done done) {
        room == "-" ? voice->ExitTRTC(done) : voice->EnterTRTC(Room(room), done);
    }
    void Ask(const string& room) { Ask(room, Note(room)); }
    ERoomStatus Status() { return voice->Status().Value(); }
    // The changes of room among the new calls.
    std::vector<string> NewMoves() {
        // Takes the new calls as NewCalls does, so a second look shows only what came after the
        // first.
        auto calls = NewCalls();
        std::erase_if(calls,
                      [](auto& call) { return !call.starts_with("connect") && !call.starts_with("disconnect"); });
        return calls;
    }
    void Lose() { host.Drop(), StepFrames(2); }
    void HostFindsTheRoom() { host.Tell("onRtcConnectStatusChanged", {"A", TRTCStatus::Connected}), StepFrames(4); }
    // Holds up one host method at a time. Whatever the fault does to the first request, B must be
    // entered within 20 seconds, which leaves room for the 15 that a transition may take.
    void ExpectOneRequestHeldUp(StandIns::DeliveryFault fault) {
        for (auto call : {"initAudioModule", "connect", "disconnect"}) {
            SCOPED_TRACE(call);
            heard.clear();
            answers.Inject(call, fault);
            Ask("A");
            StepFrames(5);
            // A fault in "disconnect" shows only when a room is left, so A, which was entered
            // normally, is left here.
            if (Status() == ERoomStatus::InRoom) Ask("-");
            // Cleared before B is asked for, so only the request already under way suffers.
            answers.ClearFaults();
            Ask("B");
            Testing::StepSeconds(20);
            EXPECT_THAT(heard, testing::Contains("B 0"));
            EXPECT_EQ(voice->InRoomId(), "B");
            EXPECT_EQ(host.RoomId(), "B");
            Ask("-");
            StepFrames(5);
        }
    }
    // Replaces the host's method by one that throws, so the call itself fails instead of being
    // answered with an error. The two differ in their parameters, and other names change nothing.
    void Refuse(const string& method) {
        auto& methods = world.host.registry.Objects(StandIns::VoicePlugin::ClassName);
        if (method == "connect") methods.Add(method, [](string, bool) { throw Error("Refused"); });
        if (method == "disconnect") methods.Add(method, [] { throw Error("Refused"); });
    }
};

// Being in no room already fulfils "-", and being in A fulfils "A". Both answers are there without
// a frame being stepped.
TEST_F(TRTCServiceTest, WhatIsSoAlreadyIsAnsweredAtOnceWithoutTheHost) {
    Ask("-");
    EXPECT_THAT(NewCalls(), IsEmpty());
    Enter("A");
    Ask("A");
    EXPECT_THAT(heard, ElementsAre("- 0", "A 0"));
    EXPECT_THAT(NewCalls(), IsEmpty());
}

TEST_F(TRTCServiceTest, OnlyTheNewestWaitingRequestIsCarriedOutHoweverTheHostAnswers) {
    std::vector<ERoomStatus> steps;
    auto watching = voice->Status().SubscribeChanges([&](auto status) { steps.push_back(status); });
    Enter("start");
    for (StandIns::DeliveryFault fault : {StandIns::DeliveryFault{}, {.lateSeconds = 0.3}, {.repeats = 2}}) {
        // Leaves the room of the round before, so each round starts from Idle. One second is
        // enough even when the former fault delays answers by 0.3 seconds.
        Ask("-", nullptr);
        Testing::StepSeconds(1);
        answers.Inject("*", fault);
        heard.clear(), steps.clear(), NewCalls();

        for (auto room : {"A", "-", "A", "C", "B"}) Ask(room);
        // The first A is under way at once and no longer waits, which leaves four.
        EXPECT_EQ(voice->WaitListCount(), 4);
        Testing::StepSeconds(2);
        // When A is entered, the waiting "-" and C do not match the state and get -1, the second A
        // does and gets 0. C never reaches the host, and B needs the exit from A first.
        EXPECT_THAT(heard, ElementsAre("A 0", "- -1", "A 0", "C -1", "B 0"));
        EXPECT_THAT(NewMoves(), ElementsAre("connect(\"A\", true)", "disconnect()", "connect(\"B\", true)"));
        using enum ERoomStatus;
        EXPECT_THAT(steps, ElementsAre(Entering, InRoom, Exiting, Idle, Entering, InRoom));
        EXPECT_EQ(voice->InRoomId(), "B");
    }
}

TEST_F(TRTCServiceTest, AHostThatAnswersInsideTheCallIsHeardInOrder) {
    Enter("A");
    answers.SetAtOnce(true);
    answers.Inject("disconnect", {.repeats = 1});
    auto listening = voice->OnTRTCStatusChangedEvent().Subscribe(Note("status"));
    // No frame is stepped after this, so leaving A and entering B both have to finish inside the
    // one call.
    Ask("B");
    EXPECT_THAT(heard, ElementsAre("status 0", "status 1", "B 0", "status 2"));
    EXPECT_EQ(voice->InRoomId(), "B");
}

// Goes through an entry with an empty second value, a refused initialisation, a refused connection
// and a connect call that throws. Each must give exactly one -1 and leave no room behind.
TEST_F(TRTCServiceTest, AFailedEnterEndsIdleAndTheNextOneWorks) {
    auto fails = [&](EnterRoomParams room) {
        heard.clear();
        voice->EnterTRTC(room, Note("enter"));
        StepFrames(5);
        return heard == std::vector<string>{"enter -1"} && Status() == ERoomStatus::Idle && voice->InRoomId().empty();
    };
    EXPECT_TRUE(fails({"A", ""}));
    host.refusesInitialisation = true;
    EXPECT_TRUE(fails(Room("A")));
    host.refusesInitialisation = false, host.refusesToConnect = true;
    EXPECT_TRUE(fails(Room("A")));
    host.refusesToConnect = false;
    Enter("A");
    Refuse("connect");
    // A is left before B is tried, so the failure ends in no room and not back in A.
    EXPECT_TRUE(fails(Room("B")));
    // The service writes requests into its log, and their text must not carry this value.
    EXPECT_FALSE(log.Contains("secret-sig"));
}

// The failed "-" puts the status back to InRoom. B then tries the exit once more, fails and is not
// queued again, which makes two disconnect calls in all.
TEST_F(TRTCServiceTest, ARoomThatCannotBeLeftFailsTheSwitchAfterOneTry) {
    Enter("A");
    Refuse("disconnect");
    Ask("-");
    Ask("B");
    EXPECT_THAT(heard, ElementsAre("- -1", "B -1"));
    EXPECT_THAT(NewMoves(), ElementsAre("disconnect()", "disconnect()"));
    EXPECT_TRUE(log.Contains("fail callback -1: EnterRoomParams B"));
    EXPECT_EQ(voice->InRoomId(), "A");
}

TEST_F(TRTCServiceTest, BehindASilentHostFiftyRequestsWait) {
    answers.Inject("*", {.held = true});
    Ask("A");
    Ask("-");
    // Together with the "-" above, these 49 fill the list to its limit of 50, while A is under way
    // and not counted.
    for (int count = 1; count < 50; ++count) Ask("B", nullptr);
    Testing::StepSeconds(1);
    EXPECT_THAT(heard, IsEmpty());
    Ask("C");
    // C is the 51st, so the "-" at the front is dropped. It gets -1 because the status is still
    // Entering and not Idle.
    EXPECT_THAT(heard, ElementsAre("- -1"));
    EXPECT_EQ(voice->WaitListCount(), 50);
    EXPECT_TRUE(log.Contains("dropping oldest request type= ExitRoomParams"));

    answers.ClearFaults();
    answers.ReleaseHeld();
    StepFrames(10);
    // The requests for B have no callback, so of those that waited only the newest, C, is heard.
    EXPECT_THAT(heard, ElementsAre("- -1", "A 0", "C 0"));
}

TEST_F(TRTCServiceTest, ALostRoomIsEnteredAnewOrFoundAgainButNeverKeptUnwanted) {
    Enter("A");
    Lose();
    EXPECT_EQ(Status(), ERoomStatus::Idle);
    // The status is Idle after the loss, so A is connected at once, without a disconnect before
    // it.
    Ask("A");
    EXPECT_THAT(NewMoves(), ElementsAre("connect(\"A\", true)"));
    StepFrames(3);

    Lose();
    HostFindsTheRoom();
    EXPECT_EQ(voice->InRoomId(), "A");

    Lose();
    // Answered at once, since the service is Idle already, but it also gives the lost room up.
    // When the host finds the room again, the service leaves it.
    Ask("-");
    HostFindsTheRoom();
    EXPECT_THAT(NewMoves(), ElementsAre("disconnect()"));
    EXPECT_EQ(Status(), ERoomStatus::Idle);
}

TEST_F(TRTCServiceTest, TheMicrophoneIsOffOnTheWayInAndOut) {
    // True only if the service reports success and the host's microphone is really on. In the
    // checks below it stands last in its expression, so the state before it is looked at first.
    auto open = [&] {
        bool isOpen = false;
        voice->SetOpen(true, 1, [&](bool success) { isOpen = success; });
        StepFrames(2);
        return isOpen && host.MicrophoneOn();
    };
    EXPECT_FALSE(open());
    Enter("A");
    EXPECT_TRUE(!host.MicrophoneOn() && host.Publishing() && open());
    Lose();
    HostFindsTheRoom();
    // Nobody asked for anything during the loss, so the microphone stays as it was.
    EXPECT_TRUE(host.MicrophoneOn() && host.Publishing());

    Enter("B");
    EXPECT_TRUE(!host.MicrophoneOn() && open());
    Lose();
    Ask("-");
    // No exit is carried out here, as the service is Idle; it is the request itself that closes
    // the microphone of the lost room.
    EXPECT_FALSE(host.MicrophoneOn() || open());

    Enter("C");
    EXPECT_TRUE(open());
    Ask("-");
    EXPECT_FALSE(host.MicrophoneOn());
    // Closing repeats the 1 that was last given to SetOpen.
    EXPECT_EQ(world.host.calls.Calls("enableMicrophone").back().arguments[1], HostValue(1));
}

TEST_F(TRTCServiceTest, AHostThatNeverAnswersHoldsUpOneRequestOnly) { ExpectOneRequestHeldUp({.dropped = true}); }

// At 17 seconds the answer comes after the limit of 15 has passed but within the 20 that the check
// waits, when B has already taken over.
TEST_F(TRTCServiceTest, AnAnswerThatNobodyWaitsForAnyMoreChangesNothing) {
    ExpectOneRequestHeldUp({.lateSeconds = 17});
}

TEST_F(TRTCServiceTest, UnderRandomRequestsAndFaultsEachIsAnsweredOnceAndTheHostAgrees) {
    Random random(Testing::Setting("OSTREL_SEED", 1));
    std::vector<int> answered;
    std::function<void()> ask = [&] {
        // The counter is added before asking, because the callback may run inside Ask. Each
        // callback keeps its own number, as nested requests add further counters.
        answered.push_back(0);
        Ask(string(1, "AB-"[random.Range(0, 3)]), [&, number = answered.size() - 1](int) {
            ++answered[number];
            if (random.Range(0, 4) == 0) ask();
            // InvokeCallback has to catch this, or one caller's error would keep the other
            // requests from being answered.
            if (random.Range(0, 20) == 0) throw Error("A careless caller");
        });
    };
    for (int round = 0; round < 300; ++round) {
        answers.ClearFaults();
        // Not both: a repeat would then come after newer reports, and nobody could tell it from news.
        answers.SetAtOnce(round % 3 == 1);
        answers.Inject("*", {.repeats = round % 3 == 2});
        for (int event = 0; event < 8; ++event) {
            host.refusesToConnect = random.Range(0, 6) == 0;
            random.Range(0, 12) == 0 ? host.Drop() : ask();
            StepFrames(random.Range(0, 3));
        }
        // Gives the requests still open time to end, so that both sides are compared at rest.
        StepFrames(20);
        ASSERT_THAT(answered, testing::Each(1)) << "round " << round;
        ASSERT_EQ(voice->InRoomId(), host.RoomId()) << "round " << round;
    }
}

TEST_F(TRTCServiceTest, ACallbackMayEndTheGame) {
    Ask("A");
    // Called with -1 once A is entered, since B is the newest. The game ends there, so C and B,
    // and D asked afterwards, are neither carried out nor answered.
    Ask("-", [&](int) { game->Destroy(); });
    Ask("C");
    Ask("B");
    StepFrames(10);
    Ask("D");
    EXPECT_THAT(heard, ElementsAre("A 0"));
    EXPECT_EQ(world.host.calls.Count("connect"), 1);

    game->Start();
    Enter("B");
    EXPECT_THAT(log.Errors(), IsEmpty());
}

TEST_F(TRTCServiceTest, TheGameMayEndAsSoonAsItIsToldThatARoomIsBeingEntered) {
    auto watching = voice->Status().SubscribeChanges([&](auto status) {
        // The status changes before the host is called, so the game ends in the middle of starting
        // the transition. The 20 seconds below outlast the time limit, which must have ended with
        // it.
        if (status == ERoomStatus::Entering) game->Destroy();
    });
    Ask("A");
    Testing::StepSeconds(20);
    EXPECT_THAT(heard, IsEmpty());
    EXPECT_FALSE(log.Contains("does not answer"));
}

TEST_F(TRTCServiceTest, APlayEndsWithTheHostsCodeOrIsStoppedByItsCaller) {
    auto played = voice->StartPlayAudio(File("Ding"), 7, 40, {.startTime = 500, .endTime = 800}, {});
    EXPECT_FLOAT_EQ(Heard(File("Ding")).Volume(), 0.4f);
    // From 500 to 800 the sound lasts 0.3 seconds, so it is over by now.
    Testing::StepSeconds(0.4);
    EXPECT_EQ(played.Result(), 0);
    EXPECT_EQ(Testing::Await(voice->StartPlayAudio(File("Missing"), 7, 100, {}, {})), StandIns::VoiceAudio::Unplayable);
    EXPECT_EQ(voice->StartPlayAudio("", 7, 100, {}, {}).Result(), -1);

    CancellationSource caller;
    played = voice->StartPlayAudio(File("Ding"), 8, 100, {}, caller.Token());
    NewCalls();
    caller.Cancel();
    EXPECT_EQ(played.Status(), TaskStatus::Cancelled);
    // A token that is cancelled beforehand keeps the host from being asked at all, so the only new
    // call is the stop for 8.
    EXPECT_EQ(voice->StartPlayAudio(File("Ding"), 9, 100, {}, caller.Token()).Status(), TaskStatus::Cancelled);
    EXPECT_THAT(NewCalls(), ElementsAre("stopAudio(8)"));

    answers.Inject("playAudio", {.dropped = true});
    EXPECT_EQ(Testing::Await(voice->StartPlayAudio(File("Ding"), 7, 100, {.endTime = 10}, {})), -1);
}

TEST_F(TRTCServiceTest, TheEndOfTheGameReleasesTheHostAndSilencesEverything) {
    Enter("A");
    auto played = voice->StartPlayAudio(File("Ding"), 7, 100, {}, game->Token());
    auto listening = voice->OnPlayingBgmEvent().Subscribe(Note("music"));
    // No frame passes before the game ends, so this message must not reach the subscriber
    // afterwards.
    host.Tell("pauseBGM");
    NewCalls();
    game->Destroy();
    voice->StopLocalAudio();
    StepFrames(3);
    EXPECT_EQ(played.Status(), TaskStatus::Cancelled);
    EXPECT_THAT(NewCalls(), testing::IsSupersetOf({"stopAcrRecognition()", "stopMidiRecognition()", "release()"}));
    EXPECT_THAT(heard, IsEmpty());
}

} // namespace
} // namespace GameLauncher
