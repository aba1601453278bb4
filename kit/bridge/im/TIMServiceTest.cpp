#include "kit/bridge/im/TIMService.h"
#include "engine/testing/LogCapture.h"
#include "engine/testing/Settings.h"
#include "engine/testing/Stepping.h"
#include "foundation/Log.h"
#include "framework/mvs/Contexts.h"
#include "kit/bridge/im/TIMLatestProcessService.h"
#include "kit/bridge/im/TIMTBSProcessService.h"
#include "standins/World.h"
#include <gmock/gmock.h>
#include <ranges>
#include <thread>

namespace Kesto::Kit::TIM {
namespace {

using namespace Engine::Testing;
using std::string;
using testing::ElementsAre;
using testing::IsEmpty;

// The commands below write here, so a test can check which messages ran, and in what order,
// without touching the service's internals.
struct Game : BaseContext {
    std::vector<string> said;
    std::vector<int> moves;
    std::function<void()> onGap;
};

struct Chat {
    string text;
    FIELDS(text)
};

struct ChatCommand : TIMCommand<Chat> {
    void OnMessage(const Chat& chat, const TIMServerMessage&) override {
        // Ends the game from inside its own command; the text is recorded afterwards, so the
        // context must stay usable until the command returns.
        if (chat.text == "bye") Context()->Destroy();
        Context().As<Game>()->said.push_back(chat.text);
    }
};
struct MembersCommand : ChatCommand {};
// Leaves OnMessage without an override, so no object can be made of it and dispatching its action
// has to fail at the creation of the command.
struct AbstractCommand : TIMCommand<Chat> {};

struct MoveCommand : TIMCommand<Json> {
    void OnMessage(const Json& move, const TIMServerMessage&) override {
        Context().As<Game>()->moves.push_back(move.AtPath("baseInfo.msgSeq").As<int>());
    }
};

struct GapCommand : TIMProcessErrorCommand {
    void ExecuteCore(ETIMProcessErrorType, Held<TIMCommand<>>, const TIMServerMessage*) override {
        Context().As<Game>()->onGap();
    }
};

// CHAT is claimed twice and the first claim must win, or chat texts would end up in MoveCommand.
// MEMBERS names a processor service that the fixture never adds to the game.
const TypeList Types{Declare<ChatCommand>(TIMCommandAttribute{"CHAT"}),
                     Declare<MoveCommand>(TIMCommandAttribute{"CHAT"}),
                     Declare<MoveCommand>(TIMCommandAttribute::Via<TIMTBSProcessService>("MOVE")),
                     Declare<MembersCommand>(TIMCommandAttribute::Via<TIMLatestProcessService>("MEMBERS")),
                     Declare<AbstractCommand>(TIMCommandAttribute{"ABSTRACT"}),
                     Declare<GapCommand>(TIMProcessErrorCommandAttribute{ETIMProcessErrorType::BeforeTimeout})};

// Starts a game with both services, routes for the types above, and a finished join of "group".
// The ordered service stands at number 0 of play "77", so the first MOVE it runs is number 1.
struct RoomMessages : testing::Test {
    LogCapture log;
    StandIns::World world;
    StandIns::Rooms& rooms = world.server.rooms;
    StandIns::Room room{.roomId = 77, .groupId = "group"};
    Held<Game> game = Contexts::Start<Game>(true);
    Held<TIMService> service = std::make_shared<TIMService>();
    Held<TIMTBSProcessService> ordered = std::make_shared<TIMTBSProcessService>();

    RoomMessages() {
        game->AddService(service);
        game->AddService(ordered);
        service->InjectCommands(Types);
        ordered->InjectCommands(Types);
        ordered->Register("baseInfo.roomId", "baseInfo.msgSeq");
        ordered->SetCurrentId("77", 0);
        EXPECT_EQ(Await(service->GroupJoin("group")), (IMResult{0, "JoinRoomSucceed"}));
    }
    // Before the host goes.
    ~RoomMessages() override { game->Destroy(); }
};

// The room id arrives as the text "7" and is written as a number, while the client "x" is ignored
// on reading and stays "server".
TEST(TIMServerMessage, IsAlwaysTheServersAndIsWrittenWithoutItsContent) {
    auto message = TIMServerMessage::Parse(R"({"roomId":"7","action":"A","client":"x","content":{"a":[1]}})");
    EXPECT_EQ(message.content, R"({"a":[1]})");
    EXPECT_EQ(WriteJson(message), R"({"roomId":7,"roomCode":0,"groupId":"","roomType":"","action":"A","sendTime":0,)"
                                  R"("minIMVersion":0,"client":"server"})");
}

TEST_F(RoomMessages, AMessageReachesItsCommandInTheNextTaskStep) {
    world.host.answers.SetAtOnce(true);
    // The same record goes out once as an object and once as a text that holds one; both forms
    // must reach the command alike.
    rooms.Send(room, "CHAT", Json::From(Chat{"object"}));
    rooms.Send(room, "CHAT", WriteJson(Chat{"text"}));
    EXPECT_THAT(game->said, IsEmpty());
    StepFrames(1);
    EXPECT_THAT(game->said, ElementsAre("object", "text"));
}

TEST_F(RoomMessages, ABadMessageIsLoggedAndStopsNoOther) {
    std::pair<const char*, const char*> cases[] = {
        {"{", "Malformed JSON"},
        {"[]", "expected an object"},
        {"{}", "DispatchMsg action is null or empty!"},
        {R"({"action":"chat"})", "Processer Not Found!"},
        {R"({"action":"ABSTRACT"})", "GenCommand Failed!"},
        {R"({"action":"CHAT"})", "OnMessage Parsing Failed:"},
        {R"({"action":"CHAT","content":{"text":[]}})", "OnMessage Parsing Failed:"},
        {R"({"action":"MEMBERS","content":{}})", "TIMLatestProcessService  is null!"},
    };
    // Each bad text is followed by a good message, which must still run, so the game ends up with
    // one "next" for each case. The log is cleared every time because two cases expect the same
    // line.
    for (auto [text, logged] : cases) {
        log.Clear();
        rooms.SendText("group", text);
        rooms.Send(room, "CHAT", Json::From(Chat{"next"}));
        StepFrames(3);
        EXPECT_EQ(log.Count(logged), 1) << text;
    }
    EXPECT_EQ(game->said, std::vector<string>(std::size(cases), "next"));
}

TEST_F(RoomMessages, AVoiceRoomSignatureIsNotLogged) {
    string lines;
    auto listening = Log::InfoEvent.Subscribe([&](auto&, const string& line) { lines += line; });
    rooms.Send(room, "CHAT", Json::Parse(R"({"text":"plain"})"));
    rooms.Send(room, "CHAT", Json::Parse(R"({"trtcConfig":{"userSig":"secret"}})"));
    StepFrames(3);
    // Both messages must have reached the command: the signature is kept out of the log, but its
    // message is not dropped.
    EXPECT_EQ(game->said.size(), 2u);
    EXPECT_TRUE(lines.contains("plain"));
    EXPECT_FALSE(lines.contains("secret"));
}

TEST_F(RoomMessages, EveryGroupOperationEndsWithTheHostsWord) {
    EXPECT_EQ(Await(service->SendMessage(R"({"action":"CHAT","content":{"text":"echo"}})", "group")).code, 0);
    EXPECT_EQ(Await(service->SendMessage("{}", "other")).code, StandIns::MessagePlugin::NotInGroup);
    // This quit fails while the line is up, so the failure is final and the group is not kept for
    // a later attempt.
    EXPECT_EQ(Await(service->GroupQuit("other")), (IMResult{-1, "QuitGroupFailed"}));
    EXPECT_EQ(Await(service->GroupQuit("group")), (IMResult{0, "QuitGroupSucceed"}));
    // The message sent above came back through the group and ran as a CHAT command like any other.
    EXPECT_THAT(game->said, ElementsAre("echo"));
    service->ShowAndroidNotification("Match", "found");
    EXPECT_EQ(world.host.screen.Toast().Value(), "Match: found");

    std::vector<int> statuses;
    service->OnNetworkStatusChanged = [&](int status) { statuses.push_back(status); };
    world.host.SetOnline(false);
    EXPECT_EQ(Await(service->GroupJoin("group")), (IMResult{-1, "JoinRoomFailed"}));
    world.host.SetOnline(true);
    StepFrames(2);
    EXPECT_THAT(statuses, ElementsAre(IMStatus::Disconnected, IMStatus::Connected));

    int signedOut = 0;
    service->SDK()->OnIMOffline = [&] { ++signedOut; };
    world.host.messages.Tell("onUserOffline");
    StepFrames(2);
    EXPECT_EQ(signedOut, 1);
}

TEST_F(RoomMessages, AGroupThatIsQuitOffLineIsLeftWhenTheConnectionIsBack) {
    world.host.SetOnline(false);
    EXPECT_NE(Await(service->GroupQuit("group")).code, 0);
    world.host.SetOnline(true);
    StepFrames(3);
    EXPECT_FALSE(world.host.messages.IsInGroup("group"));
}

TEST_F(RoomMessages, AGroupThatIsJoinedAgainIsNotLeftOnceMoreByTheQuitThatFailedBefore) {
    world.host.SetOnline(false);
    // Lets the service hear of the lost connection first, so that the quit below starts out as
    // disconnected and its failure does not count as settled.
    StepFrames(2);
    world.host.answers.Inject("quitRoom", {.held = true});
    auto quit = service->GroupQuit("group");
    world.host.SetOnline(true);
    StepFrames(3);
    // The fixture's join made the count 1, which the waiting quit remembers; this one makes it 2.
    // When the held failure arrives the line is up again, and only the difference between 1 and 2
    // stops GroupQuit from quitting once more.
    EXPECT_EQ(Await(service->GroupJoin("group")).code, 0);
    world.host.answers.ClearFaults();
    world.host.answers.ReleaseHeld();
    EXPECT_NE(Await(quit).code, 0);
    StepFrames(3);
    EXPECT_TRUE(world.host.messages.IsInGroup("group"));
}

TEST_F(RoomMessages, EmptyArgumentsAreRefusedInALaterStep) {
    world.host.calls.Clear();
    auto join = service->GroupJoin("");
    EXPECT_FALSE(join.Finished());
    EXPECT_EQ(Await(join), (IMResult{-1, "JoinIMGroup id is null or empty!"}));
    EXPECT_EQ(Await(service->GroupQuit("")).desc, "QuitIMGroup id is null or empty!");
    // Both arguments are empty, and the complaint is about the id: it is checked before the text.
    EXPECT_EQ(Await(service->SendMessage("", "")).desc, "SendIMGroupMessage id is null or empty!");
    EXPECT_EQ(Await(service->SendMessage("", "group")).desc, "SendIMGroupMessage msg is null or empty!");
    // The refusals are made on this side; no call has gone to the host.
    EXPECT_THAT(world.host.calls.Lines(), IsEmpty());
}

TEST_F(RoomMessages, ASilentHostLeavesNobodyWaitingPastTheNextJoinOrTheGamesEnd) {
    world.host.answers.Inject("joinRoom", {.held = true});
    auto first = service->GroupJoin("a");
    auto second = service->GroupJoin("b");
    // A new join ends the one still waiting for its answer, while the new one goes on waiting.
    EXPECT_EQ(Await(first).code, -1);
    EXPECT_FALSE(second.Finished());

    // The first text destroys the game, so the second must find no command to run, and the join
    // still waiting is cancelled.
    for (auto text : {"bye", "too late"}) rooms.Send(room, "CHAT", Json::From(Chat{text}));
    EXPECT_THROW(Await(second), CancelledError);
    world.host.answers.ReleaseHeld();
    StepFrames(3);
    EXPECT_THAT(game->said, ElementsAre("bye"));
    EXPECT_EQ(world.host.calls.Count("release"), 1);
    EXPECT_THROW(Await(service->GroupJoin("c")), HostError);
    EXPECT_THAT(log.Errors(), IsEmpty());
}

TEST_F(RoomMessages, WhatTheHostNeverAnswersFailsInTheEnd) {
    for (auto call : {"joinRoom", "quitRoom", "sendMessage"}) world.host.answers.Inject(call, {.dropped = true});
    auto calls = {service->GroupJoin("a"), service->GroupQuit("a"), service->SendMessage("{}", "a")};
    // Stops one second short of the limit, where nothing may have ended yet; the two seconds below
    // then carry the calls past it.
    StepSeconds(TIMBridge::LongestAnswer - 1);
    for (auto& call : calls) EXPECT_FALSE(call.Finished());
    StepSeconds(2);
    for (auto& call : calls) EXPECT_EQ(call.Result().code, -1);
}

TEST_F(RoomMessages, NothingOfAnEarlierStartReachesTheNext) {
    world.host.answers.SetAtOnce(true);
    world.host.answers.Inject("quitRoom", {.held = true});
    rooms.Send(room, "CHAT", Json::From(Chat{"old"}));
    auto quit = service->GroupQuit("group");
    game->Destroy();
    game->Start();
    // Needed again, because destroying the game emptied the routes. Without it the old message
    // would find no command anyway, and the test would prove nothing.
    service->InjectCommands(Types);
    StepFrames(2);
    EXPECT_EQ(quit.Status(), TaskStatus::Cancelled);
    EXPECT_THAT(game->said, IsEmpty());
}

TEST_F(RoomMessages, WithoutThePlugInEveryCallFailsInsteadOfWaiting) {
    game->Destroy();
    world.host.registry.Remove(StandIns::MessagePlugin::ClassName);
    game->Start();
    // The result is read without a step in between, so the call must already have failed when it
    // returns.
    EXPECT_THROW(service->GroupJoin("group").Result(), HostError);
    EXPECT_THROW(service->GroupQuit("group").Result(), HostError);
    EXPECT_THROW(service->SendMessage("{}", "group").Result(), HostError);
}

TEST_F(RoomMessages, ThreadsThatRaceWithEachOtherAndWithTheFrameChangeNothing) {
    constexpr int Count = 1000;
    std::shared_ptr<HostProxy> listener;
    auto spying = world.host.registry.Calling().Subscribe([&](const HostCall& call) {
        // Catches the listener that the service gives to the host, so that the threads can call it
        // directly. The game is restarted below to make that call happen while the spy listens.
        if (call.method == "initialize") listener = call.arguments[0].As<std::shared_ptr<HostProxy>>();
    });
    game->Destroy();
    game->Start();
    service->InjectCommands(Types);
    ordered->SetCurrentId("77", 0);
    // Comes after SetCurrentId, which would end the pause. While paused, the timer does not give
    // up on gaps, so numbers that arrive early stay in the list until the missing ones come.
    ordered->SetPause();

    // Each number is sent by two of the threads.
    std::vector<std::jthread> threads;
    for (int first : {1, 2, 1, 2}) {
        threads.emplace_back([=] {
            // A start of 1 covers the odd numbers up to 999 and a start of 2 the even ones up to
            // 1000.
            for (int number = first; number <= Count; number += 2) {
                auto text =
                    Format(R"({{"action":"MOVE","content":{{"baseInfo":{{"roomId":77,"msgSeq":{}}}}}}})", number);
                listener->Invoke("onReceivedIMMessage", {text});
            }
        });
    }
    EXPECT_TRUE(StepUntil([&] { return game->moves.size() >= Count; }));
    // Destroying the threads joins them, so the last repeats have been delivered before the final
    // steps and would show up as extra moves.
    threads.clear();
    StepFrames(3);
    EXPECT_TRUE(std::ranges::equal(game->moves, std::views::iota(1, Count + 1)));
}

// The lost messages come again once their gap has been reported, as a game would ask its server for them.
TEST_F(RoomMessages, TenThousandShuffledRepeatedAndLostMessagesRunInOrderAndOnce) {
    constexpr int Count = 10'000, Batch = 1000;
    Random random(Setting("OSTREL_SEED", 5));
    int gaps = 0;
    bool gapReported = false;
    game->onGap = [&] { gapReported = true; };
    auto send = [&](int from, int to, int lost) {
        // The room numbers its ordered messages itself, so it is set back to just before the first
        // one wanted.
        rooms.SetLastNumber(room.roomId, from - 1);
        for (int number = from; number <= to; ++number) {
            if (number == lost)
                rooms.deliveries.Inject("MOVE", {.dropped = true}, 1);
            else
                rooms.deliveries.Inject("MOVE", {.held = true, .repeats = number % 7 == 0}, 1);
            rooms.SendOrdered(room, "MOVE");
        }
        rooms.deliveries.ReleaseHeldShuffled(random);
        StepFrames(3);
    };

    for (int last = Batch; last <= Count; last += Batch) {
        // Batches that end on an odd thousand lose one message: 1000 loses 900, 2000 loses none,
        // 3000 loses 2900. Ten batches therefore make five gaps.
        int lost = last % (2 * Batch) ? last - 100 : 0;
        send(last - Batch + 1, last, lost);
        // Longer than the one second between the processor's checks. No waiting time was set, so
        // the first check that finds an early message reports the gap.
        StepSeconds(1.1);
        if (!std::exchange(gapReported, false)) continue;
        ++gaps;
        // In the first batch 1 to 899 have run, and 901 to 1000 were waiting and are forgotten
        // with the report. Sending 900 to 1000 again closes the gap.
        EXPECT_EQ(game->moves.back(), lost - 1);
        send(lost, last, 0);
    }

    EXPECT_TRUE(std::ranges::equal(game->moves, std::views::iota(1, Count + 1)));
    EXPECT_EQ(gaps, 5);
}

} // namespace
} // namespace Kesto::Kit::TIM
