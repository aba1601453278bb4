/*
 * Plays the game's side against a whole World, on a frozen clock that is moved by hand. The
 * fixture gathers the room messages in heard, and Next and NextEvent read them forward from a
 * shared position, so a message passed over is not found again. FindRival and ReachPick take the
 * room's and the play's id from these messages, and Ask sends both with each request, so they come
 * before a pick or an answer. Restart makes a new World while the messages and ids stay, which
 * shows what the career on the disk has kept.
 */
#include "standins/games/tovrin/TovrinStandIn.h"
#include "engine/assets/testing/PackedContent.h"
#include "engine/core/Format.h"
#include "engine/core/Strings.h"
#include "engine/interop/HostObject.h"
#include "engine/io/SystemClock.h"
#include "engine/testing/LogCapture.h"
#include "engine/testing/Stepping.h"
#include <gmock/gmock.h>
#include <set>

namespace StandIns::SongQuiz {
namespace {

using namespace testing;

// Plays the game's side of the wire.
struct TovrinServerTest : Test {
    TovrinServerTest() {
        // The clock stops before the world is made, so that nothing in it starts on running time.
        SystemClock::Freeze();
        Restart();
    }

    void Restart() {
        // The subscription and the host object belong to the old world, so they are let go before
        // emplace destroys it.
        listening.Dispose();
        groups.Release();
        world.emplace(WorldSettings{.contentFolder = Testing::PackedContent()});
        world->host.language.Set(HostLanguage::English);
        listening =
            world->server.rooms.arrived.Subscribe([this](auto&, auto& text) { heard.push_back(Json::Parse(text)); });
        groups = HostObject(MessagePlugin::ClassName);
        // The callbacks do nothing, since the tests read the messages from the rooms' own signal
        // above.
        auto listener = HostProxy::Create("com.zv.libostrel.callback.IAppToOstrelIMListener");
        listener->On("onJoinRoomSucceed", [] {});
        listener->On("onReceivedIMMessage", [](std::string) {});
        groups.Call("initialize", listener);
    }

    // The ids of the fixture replace any that the caller passes; until a rival is found both are
    // "0". If no reply comes, value() throws and ends the test.
    HostApiReply Ask(std::string method, const std::string& path, UrlParameters parameters = {}) {
        parameters["roomId"] = roomId;
        parameters["playId"] = playId;
        std::optional<HostApiReply> reply;
        world->host.requests.Ask({method, TovrinStandIn::PathPrefix + path, parameters},
                                 [&](auto got) { reply = got; });
        EXPECT_TRUE(Testing::StepUntil([&] { return reply.has_value(); }));
        return reply.value();
    }
    Json Get(const std::string& path, UrlParameters parameters = {}) {
        return Json::Parse(Ask("GET", path, parameters).data);
    }
    // Answers the error number.
    int Post(const std::string& path, UrlParameters parameters = {}) { return Ask("POST", path, parameters).number; }
    void Say(const std::string& words) { world->situations.Run(SplitWords("tovrin " + words)); }
    const Career& User() { return world->games.Get<TovrinStandIn>().User(); }

    // Clock and frames advance together in steps of a tenth of a second, so timers fire in between
    // as they would in play. One big step would skip those moments.
    void Wait(double seconds) {
        for (constexpr double Step = 0.1; seconds > 0; seconds -= Step) {
            SystemClock::Advance(Step);
            frame.Step(Step);
        }
    }
    // The content of the next message of this name; those before it are passed over.
    Json Next(const std::string& name) {
        // What has already come is looked through before any time passes. After 600 steps, about
        // 60 seconds of play, the wait is given up.
        for (int step = 0; step < 600; ++step, Wait(0.1))
            while (read < heard.size())
                if (heard[read++]["action"].AsText().ends_with(name)) return heard[read - 1]["content"];
        throw Error("No " + name + " has come");
    }
    // Only the last event of each message is compared, so an event with others behind it in the
    // same message is missed. The loop has no end of its own: Next throws when nothing more comes.
    Json NextEvent(const std::string& name) {
        for (;;)
            if (auto event = Next("GAME_EVENTS")["events"].Items().back(); event["eventName"] == Json(name))
                return event;
    }

    // The room's id is kept for the requests that follow, and the group is joined as the game
    // would. A join time of "1" brings a match that needs no confirmation.
    Json FindRival(const std::string& joinTime = "0") {
        EXPECT_EQ(Post("match", {{"matchId", "m"}, {"joinTime", joinTime}}), 0);
        auto result = Next("MATCH_RESULT");
        roomId = result["roomId"].AsText();
        groups.Call("joinRoom", result["imGroupId"].AsText(), false, "");
        return result;
    }
    void ReachPick() {
        FindRival();
        Post("match/confirm");
        playId = Next("SELECT_SPRITE")["playId"].AsText();
    }
    int Pick(SpriteId sprite) {
        return Post("selected/sprite", {{"spriteId", Format("{}", int(sprite))}, {"isConfirm", "1"}});
    }
    int Answer(int round, int card) {
        return Post("answer",
                    {{"roundId", Format("{}", round)}, {"answerId", Format("{}", card)}, {"duration", "2000"}});
    }
    // This reads past all messages up to AnswerStart, so whatever a test needs from ROUND_START
    // has to be taken first.
    void AwaitCards() {
        NextEvent("AnswerStart");
        Wait(1.1);
    }

    // Members are destroyed from the last to the first. The subscription is last because its
    // handler writes to heard and its signal lives in the world.
    Testing::LogCapture log;
    std::optional<World> world;
    HostObject groups;
    std::vector<Json> heard;
    size_t read = 0;
    std::string roomId = "0", playId = "0";
    Subscription listening;
};

int NumberAt(const Json& json, std::string_view path) { return json.AtPath(path).As<int>(); }

// Both counts start at 1 and run on across messages: if one message ends with event 3, the next
// begins with 4. This holds for the messages of a single duel. Only the first round's subject
// comes with pkInfo.
void ExpectNoGaps(const std::vector<Json>& messages) {
    int lastMessage = 0, lastEvent = 0;
    for (auto& message : messages) {
        auto& content = message["content"];
        if (content.Has("msgSeq")) EXPECT_EQ(NumberAt(content, "msgSeq"), ++lastMessage);
        if (content.Has("subject")) EXPECT_EQ(content.Has("pkInfo"), NumberAt(content, "roundId") == 1);
        if (!content.Has("events")) continue;
        for (auto& event : content["events"].Items()) EXPECT_EQ(NumberAt(event, "eventId"), ++lastEvent);
    }
}

TEST_F(TovrinServerTest, AFirstDuelIsWonAndTheHomeTellsOfItsUnlocksOnce) {
    EXPECT_EQ(Get("home")["unlocked"].Write(), R"({"spriteIds":[1,3,4],"resourceIds":[101,201]})");
    ReachPick();
    // Hook is refused and Duo accepted, for a user whose home lists just the sprites 1, 3 and 4.
    EXPECT_EQ(Pick(SpriteId::Hook), ApiError::BadRequest);
    EXPECT_EQ(Pick(SpriteId::Duo), 0);
    // The loop adds up the difficulties. The fixed part below is 2030: eight Perfects at 40 make
    // 320, and the combos make 350, ten times the 35 that 2 to 8 add up to.
    int expected = 0;
    for (int round = 1; round <= MostRounds; ++round) {
        auto subject = Next("ROUND_START")["subject"];
        EXPECT_EQ(Answer(round, 1), TooEarly);
        AwaitCards();
        for (auto& card : subject["answers"].Items())
            if (NumberAt(card, "isCorrect")) EXPECT_EQ(Answer(round, NumberAt(card, "answerId")), 0);
        EXPECT_EQ(Answer(round, 1), TooLate);
        // Two ScoreStart events come in a round. The callback named by the first is posted after
        // the second, and the answer must then be announced less than a second later.
        auto context = NextEvent("ScoreStart").AtPath("onFinished.callbackContext").AsText();
        NextEvent("ScoreStart");
        auto bothScored = world->server.Now();
        Post("event/callback", {{"params", context}});
        EXPECT_LT(NextEvent("AnnounceAnswerStart")["eventTime"].As<int64_t>(), bothScored + 1000);
        expected += NumberAt(subject, "difficulty");
    }
    // The base scores, eight Perfects, the combos 2 to 8, and Duo's four rounds.
    expected += 1040 + 320 + 350 + 320;
    auto end = Next("GAME_OVER");
    EXPECT_EQ(NumberAt(end, "victor"), 10001);
    EXPECT_EQ(NumberAt(end["players"].Items().front(), "gameData.totalScore"), expected);
    ExpectNoGaps(heard);
    // A game that has lost its connection gets the final message from the snapshot, until it
    // leaves the play.
    EXPECT_EQ(Json::Parse(Get("sync/play")["latestIm"].AsText())["content"], end);
    Ask("DELETE", "play", {{"reason", "exitGame"}});
    EXPECT_EQ(Get("sync/play")["latestIm"].AsText(), "");

    Restart();
    // The first reply after the duel has two pieces of news and still the old sprites, so that the
    // show can reveal the others. The second has no news, and sprites 2 and 9 have joined the
    // list.
    auto home = Get("home");
    EXPECT_THAT(home["new"].Items(), SizeIs(2));
    EXPECT_EQ(home.AtPath("unlocked.spriteIds").Write(), "[1,3,4]");
    EXPECT_EQ(NumberAt(home, "currentTickets"), 4);
    EXPECT_EQ(NumberAt(home, "seasonInfo.userSeasonLevel.stars"), 2);
    home = Get("home");
    EXPECT_THAT(home["new"].Items(), IsEmpty());
    EXPECT_EQ(home.AtPath("unlocked.spriteIds").Write(), "[1,2,3,4,9]");
    EXPECT_EQ(Post("match/check"), 0);
}

TEST_F(TovrinServerTest, ADuelGoesOnWithoutTheUserAndASnapshotHoldsTheWholeRound) {
    // The rival is made late and the user does not answer either, so the round has to end by its
    // timeout.
    for (auto words : {"set points 300", "questions emoji guide", "rival late"}) Say(words);
    ReachPick();
    EXPECT_EQ(Post("match"), ApiError::BadRequest);
    EXPECT_THAT(Get("sync/play")["latestIm"].AsText(), HasSubstr("SELECT_SPRITE"));
    for (auto texts = Next("ROUND_START").AtPath("subject.texts"); auto& url : texts.Items())
        EXPECT_EQ(Testing::Await(Web::Send({.url = url.AsText()})).status, 200) << url.AsText();
    auto trio = NextEvent("RoundStart")["respList"].Items().at(0);
    AwaitCards();
    // A card that the sprite has hidden is refused, and the snapshot shows that no answer was
    // recorded.
    EXPECT_EQ(Answer(1, trio["hiddenAnswerIds"].Items().at(0).As<int>()), ApiError::BadRequest);
    EXPECT_FALSE(Get("sync/play").Has("answerInfo"));

    EXPECT_THAT(Next("ANSWER_TIMEOUT")["timeoutUserIds"].Items(), SizeIs(2));
    auto late = Get("sync/play", {{"startEventId", "5"}});
    EXPECT_THAT(late["latestIm"].AsText(), HasSubstr("ROUND_START"));
    EXPECT_THAT(late["events"].Items(), SizeIs(6));
    EXPECT_TRUE(late.Has("answerInfo") && late.Has("pkInfo"));

    Next("ROUND_START");
    // Starting points outside the range are no errors: -1 brings all eight events so far, and 99
    // still brings one.
    EXPECT_THAT(Get("sync/play", {{"startEventId", "-1"}})["events"].Items(), SizeIs(8));
    EXPECT_THAT(Get("sync/play", {{"startEventId", "99"}})["events"].Items(), SizeIs(1));
    // The season ends in the middle of the duel. The duel closes without a victor under the ended
    // season, and the new season's points stay at their lowest.
    Say("season next");
    auto end = Next("GAME_OVER");
    EXPECT_EQ(NumberAt(end, "victor"), 0);
    EXPECT_EQ(end.AtPath("seasonInfo.status").AsText(), "end");
    EXPECT_EQ(User().season.points, FewestPoints);
    ExpectNoGaps(heard);
}

TEST_F(TovrinServerTest, EveryKindOfQuestionHasItsSoundOrItsPictures) {
    // The fixed seed gives the same questions in each run.
    QuestionSetter setter(world->songbook, "en-US", {}, Random(1));
    for (auto& question : setter.ToOrder(EnumValues<QuestionKind>())) {
        if (!question.sound) continue;
        auto url = world->recordings.Address(*question.sound);
        // The sound played must not have the address of the answer's own recording, or the address
        // would give the answer away.
        EXPECT_NE(url, world->recordings.Address(question.Reveals().front()));
        auto reply = Testing::Await(Web::Send({.url = url}));
        // The size shows that there is real sound in the reply and not just a header.
        EXPECT_THAT(reply.body.size(), Gt(5000)) << EnumName(question.kind);
    }
    for (auto* song : world->songbook.Songs())
        for (auto& picture : song->riddle)
            EXPECT_EQ(Testing::Await(Web::Send({.url = world->pictures.Address(picture)})).status, 200) << picture;
}

TEST_F(TovrinServerTest, MatchingEndsWithAReasonWhenSomebodyIsMissing) {
    // The wish holds for one match: the search after it finds a rival again.
    Say("rival absent");
    Post("match", {{"matchId", "m"}});
    EXPECT_EQ(Next("MATCH_FAILED")["reason"].AsText(), "opponentNotFind");

    // Nobody confirms, so the match is cancelled in the user's name. A confirmation that comes
    // after that is still answered with 0.
    FindRival();
    EXPECT_EQ(Next("MATCH_CANCEL")["cancelUserId"].Write(), "[10001]");
    EXPECT_EQ(Post("match/confirm"), 0);

    FindRival();
    // The ticket goes between the match and its confirmation, so the confirmation has to check for
    // it again.
    Say("set tickets 0");
    EXPECT_EQ(Post("match/confirm"), NoTicket);
    EXPECT_EQ(Next("MATCH_CANCEL")["reason"].AsText(), "ticketNotEnough");
    EXPECT_EQ(Post("match/check"), NoTicket);

    for (auto words : {"set tickets 1", "rival declines"}) Say(words);
    FindRival();
    Post("match/confirm");
    EXPECT_THAT(Next("MATCH_CANCEL")["cancelUserId"].As<std::vector<int>>(), ElementsAre(Ne(10001)));
    // Without a confirmation the duel goes straight to the pick and takes the only ticket. The
    // restart ends it unfinished, and the first change of the career gives the ticket back.
    EXPECT_EQ(NumberAt(FindRival("1"), "needConfirm"), 0);
    Next("SELECT_SPRITE");
    EXPECT_EQ(User().tickets.count, 0);
    Restart();
    EXPECT_EQ(User().tickets.count, 1) << "an unfinished duel costs nothing";
}

TEST_F(TovrinServerTest, WhoLeavesLosesAndWhoStaysHasTheTicketBack) {
    Say("set points 500");
    ReachPick();
    // A duel is under way, so the rival leaves it at once. The user wins and has all five tickets
    // again.
    Say("rival leaves");
    EXPECT_EQ(NumberAt(Next("MEMBER_CHANGE")["players"].Items().at(0), "member.onlineStatus"), 2);
    EXPECT_THAT(Next("GAME_OVER").Write(), HasSubstr("abnormalVictor"));
    EXPECT_EQ(User().tickets.count, 5);

    ReachPick();
    Post("player/voice");
    EXPECT_EQ(NumberAt(Next("MEMBER_CHANGE")["players"].Items().at(0), "member.voiceStatus"), 1);
    world->launcherRequests.emotePosted({10001, 5, std::stoi(roomId)});
    EXPECT_THAT(Next("OSTREL_EMOTE")["resultFileName"].AsText(), MatchesRegex("dice_[1-6].png"));
    // The first request leaves the play. The second finds none, so leaving twice is an error but
    // does no harm.
    for (int number : {0, int(NoSuchPlay)}) EXPECT_EQ(Ask("DELETE", "play", {{"reason", "exitGame"}}).number, number);
    EXPECT_EQ(Post("player/voice"), NoSuchPlay);
    // Clearing the list lets the check below prove that no message reaches a user who has left.
    // The position in it stays, so Next is not used after this.
    heard.clear();
    EXPECT_EQ(Post("match/check"), Barred);
    // Who leaves a duel is barred for a while; 31 seconds are enough for it to be over.
    Wait(31);
    EXPECT_EQ(Post("match/check"), 0);
    EXPECT_THAT(heard, IsEmpty());
    EXPECT_EQ(User().season.points, 450);
    EXPECT_EQ(User().playNum, 2);
}

TEST_F(TovrinServerTest, TheConfigurationHasEveryTextThatItNamesAndItsIdFollowsItsText) {
    auto resource = Get("resource");
    auto configuration = Json::Parse(Testing::Await(Web::Send({.url = resource["configUrl"].AsText()})).body);
    std::set<std::string> keys;
    for (auto& row : configuration["languages"].Items()) keys.insert(row["id"].AsText());
    // Event rules and sprites both name texts by key, so they are checked in one list. Its fixed
    // size keeps the test from passing on an empty configuration.
    auto rows = configuration["eventRules"].Items();
    for (auto& [id, sprite] : configuration["sprites"].Members()) rows.push_back(sprite);
    EXPECT_THAT(rows, SizeIs(25));
    for (auto& row : rows)
        for (auto& key : row["multiLang"].Items()) EXPECT_TRUE(keys.contains(key.AsText())) << key.AsText();

    Restart();
    // The revision starts at 1 in each world, so the same text gives the same id and the game need
    // not load it again.
    EXPECT_EQ(Get("resource")["configId"], resource["configId"]);
    Say("update config");
    EXPECT_NE(Get("resource")["configId"], resource["configId"]);
}

TEST_F(TovrinServerTest, ThePlugInAnswersForEveryLevelAndAPanelPaysOnce) {
    std::vector<std::string> told;
    auto listener = HostProxy::Create("com.zv.libostrel.callback.IAppToOstrelTovrin");
    listener->On("onNotifyActiveStatus", [&](int status) { told.push_back(Format("active {}", status)); });
    auto callback = HostProxy::Create("com.zv.libostrel.callback.IOstrelToAppSongQuizCallback");
    callback->On("onSeasonLevelResourceReceived", [&](std::string json) { told.push_back(json); });
    HostObject plugin(TovrinPlugin::ClassName);
    plugin.Call("initialize", listener);
    // One level exists and the other does not. The second still gets its callback, with "null", so
    // the game is not left waiting.
    for (int level : {4, 29}) plugin.Call("getSeasonLevelResource", level, callback);

    Say("rival leaves");
    ReachPick();
    Next("GAME_OVER");
    auto& screen = world->host.screen;
    plugin.Call("switchToRank");
    plugin.Call("openDailyTaskPanel");
    EXPECT_TRUE(screen.PressRow(0));
    // The reward is paid by the first press alone: the five tickets become six and no more.
    EXPECT_FALSE(screen.PressRow(0) || screen.PressRow(1));
    EXPECT_EQ(User().tickets.count, 6);
    screen.Back();
    Wait(0.2);
    EXPECT_THAT(told, ElementsAre(HasSubstr(R"("level":"silver","small_level":4)"), "null", "active 0", "active 1"));
    EXPECT_TRUE(screen.Pages().back().rows.front().highlighted);
    plugin.Call("release");
    EXPECT_THAT(screen.Pages(), IsEmpty());
}

} // namespace
} // namespace StandIns::SongQuiz
