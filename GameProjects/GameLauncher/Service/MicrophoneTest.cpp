/*
 * Plays the microphone service against a simulated host and a scripted server, and compares the
 * key, the device and the requests sent. The fixture notes what the service asks or tells the
 * server in one list and the changes of the key in a string, while its members decide whether the
 * server answers at once, later, with a refusal or not at all. The named tests each fix a few
 * rules by a short story. The play test draws the same events at random, checks after them what
 * must hold in whatever state they lead to, and then makes sure that the key still works.
 */
#include "GameLauncher/Service/Microphone.h"
#include "GameLauncher/Command/CommonGameCommand/HttpCommonCommands.h"
#include "GameLauncher/Command/ServiceCall.h"
#include "GameLauncher/Common/CommonLanguage/CommonLanguages.h"
#include "GameLauncher/Common/CommonLanguage/ELanguageKey.h"
#include "GameLauncher/Service/CommonApiService.h"
#include "engine/core/Format.h"
#include "engine/io/Application.h"
#include "engine/io/Device.h"
#include "engine/io/Random.h"
#include "engine/tasks/Frame.h"
#include "engine/tasks/TaskSource.h"
#include "engine/tasks/Timer.h"
#include "engine/testing/Settings.h"
#include "setup/testing/VoiceRoomFixture.h"

namespace GameLauncher {
namespace {

using std::string;
using testing::ElementsAre;
using testing::IsEmpty;
using Testing::StepFrames;
using Testing::StepSeconds;

constexpr auto NoVoiceRoom = "No voice room";

// Goes through the HTTP layer, unlike the ready-made answers of Request, so that a toast shown on
// the way by a failing command would be noticed.
class TellServerCommand : public ServerCall<&CommonApiService::RequestExitOstrel, Manners::Changes> {};

// Leaves each test in place A and in voice room A, with the microphone off and nothing in the way
// of opening it.
struct MicrophoneTest : VoiceRoomFixture {
    void SetUp() override {
        VoiceRoomFixture::SetUp();
        game->AddService<Microphone>();
        microphone = game->GetService<Microphone>();
        watching = microphone->IsOn().SubscribeChanges([this](bool isOn) {
            // Before it is asked to open, and after it has been told to close.
            EXPECT_FALSE(host.MicrophoneOn());
            // Also catches a flicker between two checks: an "on off " within one step would be
            // missed by looking at the state afterwards.
            key += isOn ? "on " : "off ";
        });
        place = Open("A");
        Enter("A");
    }

    // The default party makes two places belong to the same people, so a choice outlives the
    // change between them. In `place = Open("A")` the new place is entered before the old
    // subscription ends, so that late end must not harm the new place.
    Subscription Open(const string& voiceRoom, const string& party = "friends") {
        return microphone->Enter({.party = party,
                                  .voiceRoomId = voiceRoom,
                                  .noVoiceRoom = NoVoiceRoom,
                                  .askServer = [this] { return Request("ask"); },
                                  .tellServer = [this](bool isOn) { return Request(isOn ? "on" : "off"); }});
    }
    // Notes the request before answering, so that refused and lost ones count too. While
    // isServerSlow is set, the answer stays open in `waiting` until ServerAnswers.
    Task<CommonResult<>> Request(string what) {
        requests.push_back(what);
        if (!isServerSlow) return CompletedTask(serversAnswer);
        waiting.emplace_back();
        return waiting.back().Task();
    }
    // Answers the oldest open request, of which there must be one. It leaves the queue before it
    // is completed, because completing can run the service at once, and that may add the next
    // request.
    void ServerAnswers(CommonResult<> answer) {
        auto next = std::move(waiting.front());
        waiting.pop_front();
        next.Complete(answer);
    }
    // Empties the list as well, so an expectation covers just what has been sent since the last
    // call.
    std::vector<string> NewRequests() { return std::exchange(requests, {}); }

    // On the device and on the key alike.
    testing::AssertionResult IsOn() {
        // Lets pending answers arrive first. What must be true inside a call is therefore asked of
        // host.MicrophoneOn() directly, without frames.
        StepFrames(3);
        if (host.MicrophoneOn() != microphone->IsOn().Value()) return testing::AssertionFailure() << "the key lies";
        return testing::AssertionResult(host.MicrophoneOn());
    }
    string Toast() const { return world.host.screen.Toast().Value(); }

    Held<Microphone> microphone;
    Subscription place, watching;
    string key;
    std::vector<string> requests;
    // The two failures differ in what follows an "ask": after `refusal` the server is told nothing
    // more, after `lost` it is told "off", since it may have consented.
    CommonResult<> serversAnswer = Success(), refusal = Failure(100021, "No"), lost;
    bool isServerSlow = false;
    std::deque<TaskSource<CommonResult<>>> waiting;
};

TEST_F(MicrophoneTest, OnWaitsForTheServerAndOffForNobody) {
    isServerSlow = true;
    microphone->Switch();
    EXPECT_FALSE(IsOn());
    ServerAnswers(Success());
    EXPECT_TRUE(IsOn());

    // From here the host's answers are held back, so the next check shows that closing is sent
    // inside Switch and waits for nobody.
    answers.Inject("*", {.held = true});
    microphone->Switch();
    EXPECT_FALSE(host.MicrophoneOn()) << "who mutes is heard";
    EXPECT_FALSE(IsOn());
    EXPECT_THAT(NewRequests(), ElementsAre("ask", "off"));
}

TEST_F(MicrophoneTest, ATapWhileOnIsBeingAskedForMeansOff) {
    isServerSlow = true;
    microphone->Switch();
    microphone->Switch();
    // The consent comes after the player has changed their mind. The server now takes the player
    // for talking, hence the "off" that follows the "ask".
    ServerAnswers(Success());
    EXPECT_FALSE(IsOn());
    EXPECT_THAT(NewRequests(), ElementsAre("ask", "off")) << "the server believes that the player talks";

    microphone->Switch();
    // Settles the "off" that is still open from above; the new "ask" stays in the queue.
    ServerAnswers(Success());
    EXPECT_THAT(NewRequests(), ElementsAre("ask"));
    microphone->Switch();
    // Two taps lead back to what is being asked for, so the open "ask" still fits: its consent
    // opens the microphone, and nothing else is sent.
    microphone->Switch();
    ServerAnswers(Success());
    EXPECT_TRUE(IsOn());
    EXPECT_THAT(NewRequests(), IsEmpty());
}

TEST_F(MicrophoneTest, ARefusalLeavesItOff) {
    serversAnswer = refusal;
    microphone->Switch();
    EXPECT_FALSE(IsOn());
    serversAnswer = Success();
    world.host.common.allowsMicrophone = false;
    microphone->Switch();
    EXPECT_FALSE(IsOn());
    EXPECT_EQ(Toast(), CommonLanguages::Get(ELanguageKey::MicrophoneNeeded));
    // The refused "ask" needs no taking back. The second one was granted, but the host denied the
    // microphone, so an "off" withdraws it.
    EXPECT_THAT(NewRequests(), ElementsAre("ask", "ask", "off"));
}

TEST_F(MicrophoneTest, AHostThatNeverAnswersIsToldToCloseItAndItsLateYesOpensNothing) {
    answers.Inject("enableMicrophone", {.held = true});
    microphone->Switch();
    // The service's patience with the host ends between 14 and 16 seconds; the test looks on both
    // sides of that.
    StepSeconds(14);
    EXPECT_TRUE(IsOn()) << "the host may have opened it";
    StepSeconds(2);
    EXPECT_FALSE(IsOn());
    EXPECT_EQ(Toast(), CommonLanguages::Get(ELanguageKey::MicrophoneNeeded));

    answers.ClearFaults();
    // Drops the calls made so far, among them the closing when patience ran out. The one expected
    // below must then be an answer to the late yes.
    NewCalls();
    answers.ReleaseHeld();
    StepFrames(3);
    EXPECT_THAT(NewCalls(), testing::Contains(testing::StartsWith("enableMicrophone(false")));
    EXPECT_EQ(key, "on off ");
}

TEST_F(MicrophoneTest, ATakeIsHeardAndHandsItBackAsItWasUnlessItIsMuted) {
    struct Case {
        bool wasOn;
        int taps;
        bool isOnInTheEnd;
    };
    // Taps fall into the take. With {true, 1} the mute also ends the earlier choice, so it is off
    // afterwards; with {true, 2} it is back on. With {false, 2} unmuting counts for the take alone
    // and makes no choice out of it.
    for (auto [wasOn, taps, isOnInTheEnd] : {Case{false, 0, false},
                                             {true, 0, true},
                                             {true, 1, false},
                                             {true, 2, true},
                                             {false, 1, false},
                                             {false, 2, false}}) {
        SCOPED_TRACE(Format("{} {}", wasOn, taps));
        // The case before may have left it on or off, so a tap is made just where the start
        // differs.
        if (microphone->IsOn().Value() != wasOn) microphone->Switch();
        // A take needs no consent: were the server asked, this refusal would keep it silent.
        serversAnswer = refusal;
        microphone->BeginTake("turn", true);
        EXPECT_TRUE(host.MicrophoneOn()) << "it waits for the server";
        serversAnswer = Success();
        for (int tap = 0; tap < taps; ++tap) microphone->Switch();
        // No tap leaves it on, one mutes, and two mute and unmute.
        EXPECT_EQ(IsOn(), taps != 1);
        microphone->EndTake();
        EXPECT_EQ(IsOn(), isOnInTheEnd);
        // Another take is heard anew.
        microphone->BeginTake("", false);
        EXPECT_TRUE(IsOn() && microphone->IsLocked());
        microphone->EndTake();
    }
}

TEST_F(MicrophoneTest, ATakeThatGoesOnAfterABreakIsAsThePlayerLeftIt) {
    for (bool isMuted : {false, true}) {
        microphone->BeginTake(isMuted ? "1" : "2", true);
        if (isMuted) microphone->Switch();
        microphone->EndTake();
        // The same turn name as before carries the mute over. The second pass uses another name,
        // so it begins unmuted.
        microphone->BeginTake(isMuted ? "1" : "2", true);
        EXPECT_EQ(IsOn(), !isMuted);
        microphone->EndTake();
    }
}

TEST_F(MicrophoneTest, ATakeDoesNotWaitForWhatThePlayerHasAskedFor) {
    isServerSlow = true;
    microphone->Switch();
    answers.Inject("enableMicrophone", {.held = true});
    microphone->BeginTake("1", false);
    // Longer than the patience after which a chosen microphone is given up, yet in this take it
    // stays on.
    StepSeconds(20);
    EXPECT_TRUE(IsOn()) << "the singer is cut off";
    ServerAnswers(Success());
    microphone->EndTake();
    EXPECT_TRUE(IsOn());
    // After the take the player's own choice, granted meanwhile, keeps it on, and now the patience
    // with the silent host counts: 16 seconds later it is over.
    StepSeconds(16);
    EXPECT_FALSE(IsOn()) << "nobody knows whether the host has opened it";
}

TEST_F(MicrophoneTest, WhileTheAppSleepsNobodyHearsATakeButWhoeverTalksIsHeard) {
    // Looks at the device right after the pause, with no frame in between, as a sleeping app may
    // not get another. `meanwhile` runs during the sleep.
    auto sleep = [this](auto meanwhile) {
        Application::Paused().Set(true);
        bool isHeard = host.MicrophoneOn();
        meanwhile();
        Application::Paused().Set(false);
        return isHeard;
    };
    auto nothing = [] {};
    microphone->Switch();
    EXPECT_TRUE(sleep(nothing));
    for (bool isMuted : {false, true}) {
        microphone->BeginTake(isMuted ? "1" : "2", true);
        if (isMuted) microphone->Switch();
        EXPECT_FALSE(sleep(nothing));
        EXPECT_EQ(IsOn(), !isMuted);
        microphone->EndTake();
        // In the first pass the choice made before the take survives; in the second the mute has
        // ended it.
        EXPECT_EQ(IsOn(), !isMuted);
    }

    answers.Inject("enableMicrophone", {.held = true});
    microphone->BeginTake("3", false);
    // The host's yes to the opening arrives during the sleep, after the take has been silenced,
    // and must not open it.
    EXPECT_FALSE(sleep([this] { answers.ClearFaults(), answers.ReleaseHeld(), StepFrames(3); }));
    EXPECT_FALSE(host.MicrophoneOn()) << "the host opens it late";
    EXPECT_TRUE(IsOn());

    key.clear();
    auto end = Timer::After(5, [this] { microphone->EndTake(); });
    EXPECT_FALSE(sleep(nothing));
    // One frame of 60 seconds follows the waking, and the timer set for 5 ends the take in it.
    // Reopening directly on waking would put an "on " into `key` before that.
    frame.Step(60);
    EXPECT_FALSE(IsOn());
    EXPECT_EQ(key, "off ") << "who wakes after the take is heard for a moment";
}

TEST_F(MicrophoneTest, WhoLeavesIsNotHeardUnlessThatFails) {
    microphone->Switch();
    auto first = microphone->KeepOff(), second = microphone->KeepOff();
    EXPECT_FALSE(host.MicrophoneOn());
    // Holds are counted: ending one of two must change nothing.
    first = {};
    StepSeconds(30);
    EXPECT_FALSE(IsOn());
    second = {};
    EXPECT_TRUE(IsOn());
    // Keeping it off is no change of the player's choice, so the server hears nothing of it and
    // need not consent again.
    EXPECT_THAT(NewRequests(), ElementsAre("ask"));

    isServerSlow = true;
    microphone->Switch(), ServerAnswers(Success());
    microphone->Switch();
    first = microphone->KeepOff();
    // The consent arrives while it is kept off. It must be remembered, but not opened yet.
    ServerAnswers(Success());
    // Outlasts the patience with the host. As nothing is due from the host now, no toast may
    // appear and the choice must stay.
    StepSeconds(30);
    EXPECT_FALSE(IsOn());
    first = {};
    EXPECT_TRUE(IsOn()) << "the consent has been forgotten";
    EXPECT_EQ(Toast(), "");

    first = microphone->KeepOff();
    place = Open("A");
    EXPECT_TRUE(IsOn()) << "the next place is silenced, too";
    // Ends a hold on the place before. It must not be counted against the present one, where the
    // next KeepOff has to work.
    first = {};
    // A detached hold has no owner to end it, so it lasts until the place is left.
    microphone->KeepOff().Detach();
    EXPECT_FALSE(IsOn());
    place = {};
    EXPECT_FALSE(microphone->KeepOff()) << "there is nothing to leave";
    place = Open("A");
    EXPECT_TRUE(IsOn());
}

TEST_F(MicrophoneTest, TheServerIsToldUntilItHasHeard) {
    microphone->Switch();
    serversAnswer = lost;
    microphone->Switch();
    StepSeconds(7);
    // One "off" at once and two repeats within the 7 seconds.
    EXPECT_THAT(NewRequests(), ElementsAre("ask", "off", "off", "off"));
    Device::SetNetwork(Reachability::NotReachable);
    StepSeconds(60);
    EXPECT_THAT(NewRequests(), IsEmpty()) << "it can hear nothing";
    Device::SetNetwork(Reachability::LocalNetwork);
    serversAnswer = Success();
    StepSeconds(60);
    EXPECT_THAT(NewRequests(), ElementsAre("off"));

    serversAnswer = lost;
    microphone->Switch();
    EXPECT_FALSE(IsOn()) << "nobody knows whether the player may talk";
    // Whether the lost "ask" was granted is unknown, so the "off" puts that right. It is lost too
    // and would be repeated if the place were not left.
    EXPECT_THAT(NewRequests(), ElementsAre("ask", "off"));
    place.Dispose();
    StepSeconds(60);
    EXPECT_THAT(NewRequests(), IsEmpty()) << "a room that has been left is told";
}

TEST_F(MicrophoneTest, WhoMutesAndThinksBetterOfItIsHeardThoughTheServerMissedBoth) {
    microphone->Switch();
    serversAnswer = lost;
    microphone->Switch();
    // The server missed the mute and still describes the player as talking. The next tap wants
    // just that again and must open the microphone, whatever has to be sent for it.
    microphone->OnServerSays(true);
    serversAnswer = Success();
    microphone->Switch();
    EXPECT_TRUE(IsOn());
}

TEST_F(MicrophoneTest, TheServersWordTurnsNoKeyButItsNoDoes) {
    microphone->Switch();
    NewRequests();
    microphone->OnServerSays(false);
    EXPECT_TRUE(IsOn());
    microphone->BeginTake("1", true);
    microphone->OnServerSays(false);
    microphone->EndTake();
    // One "on" for two wrong words of the server: the first was put right, the second fell into a
    // take and was passed over.
    EXPECT_THAT(NewRequests(), ElementsAre("on"));

    serversAnswer = refusal;
    // The correction "on" is refused, and this is the no that turns the key.
    microphone->OnServerSays(false);
    EXPECT_FALSE(IsOn());
    microphone->OnServerSays(true);
    EXPECT_THAT(NewRequests(), ElementsAre("on", "off"));
}

TEST_F(MicrophoneTest, ItIsOnOnlyInThePlacesVoiceRoomAndFollowsTheSamePeople) {
    microphone->Switch();
    Enter("B");
    EXPECT_FALSE(IsOn()) << "it is on before its key is there";
    auto fight = Open("B");
    EXPECT_TRUE(IsOn());
    place.Dispose();
    EXPECT_TRUE(IsOn()) << "what ends late takes away what has begun";

    host.Drop();
    EXPECT_FALSE(IsOn());
    // Without a voice room the tap shows the toast and also drops the choice made earlier, as the
    // next check proves.
    microphone->Switch();
    EXPECT_EQ(Toast(), NoVoiceRoom);
    Enter("B");
    EXPECT_FALSE(IsOn()) << "who has tapped the key in vain is heard later";
    microphone->Switch();
    // Without a tap in between, the choice outlives the loss of the voice room.
    host.Drop(), StepFrames(2), Enter("B");
    EXPECT_TRUE(IsOn());

    fight = {};
    EXPECT_FALSE(IsOn());
    fight = Open("B");
    EXPECT_TRUE(IsOn());
    // Same room, other party: the choice does not pass to people for whom it was not made.
    fight = Open("B", "strangers");
    EXPECT_FALSE(IsOn());
}

TEST_F(MicrophoneTest, OnTheWayIntoTheVoiceRoomAChoiceCanBeMadeAndTakenBack) {
    answers.Inject("connect", {.lateSeconds = 3});
    for (int taps : {1, 2}) {
        // The number of taps serves as the party, so the second pass does not inherit the choice
        // of the first.
        place = Open("B", std::to_string(taps));
        voice->EnterTRTC(Room("B"), nullptr);
        // At most one second passes here, so the taps fall into the 3 seconds of connecting.
        for (int tap = 0; tap < taps; ++tap) StepSeconds(0.5), microphone->Switch();
        EXPECT_FALSE(IsOn());
        StepSeconds(3);
        EXPECT_EQ(IsOn(), taps == 1);
        Enter("A");
    }
}

TEST_F(MicrophoneTest, ATakeThatMustBeHeardIsNotMutedWhileItsVoiceRoomIsAway) {
    microphone->BeginTake("1", false);
    host.Drop();
    StepFrames(2);
    answers.Inject("connect", {.lateSeconds = 3});
    voice->EnterTRTC(Room("A"), nullptr);
    StepSeconds(0.5);
    // IsLocked is false at this moment, because without a voice room the microphone is off. The
    // tap must be turned down because of mayMute itself.
    microphone->Switch();
    StepSeconds(4);
    EXPECT_TRUE(IsOn());
}

// The player, takes, rooms and answers in any order; OSTREL_SEED gives others.
struct MicrophonePlayTest : MicrophoneTest {
    using Deed = std::pair<string, std::function<void()>>;

    bool Chance() { return dice.Chance(0.5); }
    const char* AnyRoom() { return Chance() ? "A" : "B"; }
    // The upper end of Range is excluded: 0, 1 or 2 picks one of the three answers.
    CommonResult<> AnyAnswer() { return std::array{Success(), refusal, lost}[dice.Range(0, 3)]; }

    // A deed may be drawn in whatever state the others have left, so each must bear that, such as
    // an answer with no request open. The tap is listed twice to get two chances in 18.
    std::vector<Deed> Deeds() {
        auto serverAnswers = [this] {
            if (!waiting.empty()) ServerAnswers(AnyAnswer());
        };
        return {
            {"tap", [this] { Tap(); }},
            {"another tap", [this] { Tap(); }},
            {"take", [this] { microphone->BeginTake(std::to_string(dice.Range(0, 3)), Chance()); }},
            {"end of take", [this] { microphone->EndTake(); }},
            {"place", [this] { Stay(AnyRoom(), Chance() ? "friends" : "strangers"); }},
            {"place left", [this] { place = {}; }},
            {"leaving", [this] { leaving = microphone->KeepOff(); }},
            {"leaving failed", [this] { leaving = {}; }},
            {"sleep", [] { Application::Paused().Set(true); }},
            {"waking", [] { Application::Paused().Set(false); }},
            {"voice room", [this] { voice->EnterTRTC(Room(AnyRoom()), nullptr); }},
            {"voice room lost", [this] { host.Drop(); }},
            {"host changes", [this] { ChangeHost(); }},
            {"host answers", [this] { answers.ReleaseHeld(); }},
            {"server changes", [this] { serversAnswer = AnyAnswer(), isServerSlow = Chance(); }},
            {"server answers", serverAnswers},
            {"server speaks", [this] { microphone->OnServerSays(Chance()); }},
            {"time", [this] { Pass(dice.Range(1, 20)); }},
        };
    }
    void Tap() {
        // Read before the tap, which changes it. A locked microphone need not close, since that
        // take may not be muted.
        bool mustClose = microphone->IsOn().Value() && !microphone->IsLocked();
        microphone->Switch();
        if (mustClose) EXPECT_FALSE(host.MicrophoneOn()) << "who mutes is heard";
    }
    void Stay(const string& voiceRoom, const string& party) {
        room = voiceRoom;
        place = Open(voiceRoom, party);
        // The hold was on the place just left and does not silence the new one. If it were kept,
        // ExpectTruth would take the player for leaving.
        leaving = {};
    }
    void ChangeHost() {
        answers.ClearFaults();
        world.host.common.allowsMicrophone = dice.Chance(0.8);
        if (Chance()) answers.Inject("enableMicrophone", {.lateSeconds = 5, .held = Chance()});
    }
    // In few frames.
    static void Pass(int seconds) {
        while (seconds-- > 0) frame.Step(1);
    }

    // Compares the key with the last order to the host instead of the device, because the host may
    // be refusing that order or holding back its answer.
    void ExpectTruth() {
        bool isOn = microphone->IsOn().Value();
        auto told = world.host.calls.Lines("enableMicrophone");
        EXPECT_EQ(isOn, !told.empty() && told.back().starts_with("enableMicrophone(true")) << "the key lies";
        if (isOn) EXPECT_TRUE(place && voice->InRoomId() == room) << "it is on outside its room";
        EXPECT_FALSE(isOn && leaving) << "who leaves is heard";
        EXPECT_FALSE(microphone->IsLocked() && Application::Paused().Value()) << "a take is heard while the app sleeps";
    }
    // Once everybody has come to their senses.
    void ExpectALivingKey() {
        // The server is made quick before the queue is emptied below: requests sent meanwhile are
        // then answered at once and do not refill it.
        world.host.common.allowsMicrophone = true, isServerSlow = false, serversAnswer = Success();
        answers.ClearFaults(), answers.ReleaseHeld();
        Application::Paused().Set(false);
        while (!waiting.empty()) ServerAnswers(Success());
        microphone->EndTake();
        Stay("A", "friends");
        StepFrames(3);
        voice->EnterTRTC(Room("A"), nullptr);
        // Longer than the 5 seconds by which a host may have been late.
        Pass(8);
        // Both values are read before the loop starts, so the taps go to the other state and back
        // again.
        for (bool isOn : {!microphone->IsOn().Value(), microphone->IsOn().Value()}) {
            microphone->Switch();
            EXPECT_EQ(IsOn(), isOn) << "the key is dead";
            // These names differ from each other and from the numbers used in the deeds, so no
            // mute is carried over.
            microphone->BeginTake(isOn ? "last" : "last but one", true);
            EXPECT_TRUE(IsOn());
            microphone->EndTake();
            EXPECT_EQ(IsOn(), isOn) << "a take has changed it";
            NewRequests();
            microphone->OnServerSays(!isOn);
            EXPECT_THAT(NewRequests(), ElementsAre(isOn ? "on" : "off"));
        }
        place = {};
        EXPECT_FALSE(host.MicrophoneOn());
        // ExpectTruth reads an empty list as "off", so the calls may be dropped here, where the
        // microphone has just been closed.
        world.host.calls.Clear();
    }

    // The same default seed gives the same stories, so a failure comes again in the next run.
    Random dice{uint64_t(Testing::Setting("OSTREL_SEED", 1))};
    string room = "A";
    Subscription leaving;
};

TEST_F(MicrophonePlayTest, WhateverComesTheKeyIsTrueAndAlive) {
    auto deeds = Deeds();
    for (int play = 0; play < 40 && !HasFailure(); ++play) {
        string story;
        Stay("A", "friends");
        for (int step = 0; step < 60 && !HasFailure(); ++step) {
            auto& [name, make] = deeds[dice.Range(0, deeds.size())];
            // Added before the deed is done, so a failure's trace ends with the deed that caused
            // it.
            story += name + ", ";
            SCOPED_TRACE(story);
            make();
            ExpectTruth();
            if (Chance()) StepFrames(dice.Range(1, 4));
            ExpectTruth();
        }
        SCOPED_TRACE(story + "and then peace");
        ExpectALivingKey();
    }
}

TEST_F(MicrophoneTest, ThePlayerHearsNothingOfWhatTheServerDoesNot) {
    game->GetCommand<RegisterHttpCommonCommand>()->Execute();
    int told = 0;
    auto tell = [&](bool) {
        ++told;
        return game->GetCommand<TellServerCommand>()->Execute(EGameName::Tovrin);
    };
    auto ask = [] { return CompletedTask(CommonResult<>(Success())); };
    place = microphone->Enter({.voiceRoomId = "A", .askServer = ask, .tellServer = tell});
    microphone->Switch();
    world.server.http.Inject("*", {.cutAfter = 0}, -1);
    microphone->Switch();
    StepSeconds(10);
    // More than one attempt shows that the telling did fail; without that, an empty toast would
    // prove nothing.
    EXPECT_GT(told, 1);
    EXPECT_EQ(Toast(), "");
}

TEST_F(MicrophoneTest, TheEndOfTheGameClosesIt) {
    microphone->Switch();
    ASSERT_TRUE(IsOn());
    game->Destroy();
    EXPECT_FALSE(host.MicrophoneOn());
    // The subscription outlives the service here, and ending it late must do no harm.
    place.Dispose();
    EXPECT_THAT(log.Errors(), IsEmpty());
}

} // namespace
} // namespace GameLauncher
