/*
 * Plays whole fights from the outside: requests go in as the game sends them, and the messages and
 * codes that come back are compared. The tests bring a fight to some point with Say, ReachTurn and
 * FollowAdvice, then wait with Next for a message of a given name. The order of calls matters,
 * since orders such as "set boss" take effect only as the next round begins, and advice fits only
 * the phase it was asked in. Several tests keep an advice on purpose and follow it too late.
 */
#include "standins/games/zorvik/fight/ArenaFixture.h"

namespace StandIns::CatBand::Arena {
namespace {

using testing::ElementsAre;

struct FightTest : ArenaFixture {
    // Runs after every test, so an error in the log fails even one whose expectations all held.
    ~FightTest() override { EXPECT_THAT(log.Errors(), testing::IsEmpty()); }

    // Seconds from the sending of a message to the start of one of its events: a startTime of
    // 13500 in a message of 10000 gives 3.5.
    static double LeadOf(const Heard& message, const Json& timed) {
        return (timed["startTime"].As<int64_t>() - message.time) / 1000.0;
    }
    // A snapshot carries the latest message as JSON text inside the JSON, so it has to be parsed a
    // second time.
    static Heard LatestIn(const Json& snapshot) {
        auto latest = Json::Parse(snapshot["latestIm"].AsText());
        return {latest["action"].AsText(), latest["content"]};
    }
    // The first advice plays the card and the second chooses a snippet. The wait between them is
    // needed, as the second exists only once the choice is open.
    Heard ReachTake(const std::string& levelId = "112") {
        ReachTurn(levelId, "sing");
        FollowAdvice();
        Next("SELECT_SNIPPET");
        FollowAdvice();
        return Next("START_SING");
    }
    // Leaves the team with 1 HP and lets the user end the turn without playing, so that the team
    // falls. The orders must come before ReachTurn, because they count from the next round on.
    Heard Fall(const std::string& levelId) {
        Say("set team 1");
        Say("partner skill 0");
        // The partner has a line too, and so uses no prop.
        ReachTurn(levelId, "sing");
        Do("DELETE", "player/round");
        return Next("DYING");
    }
    // Sends the first card on the table as the target with every prop, also with those that act on
    // no card. Returns the result code.
    int UseProp(PropId prop) {
        return Do("POST", "prop", {{"propId", int(prop)}, {"cardId", TheFight().Rules().now.table.cards[0].cardId}});
    }
};

// Requests let the frame's time run while the tests' clock stands.
constexpr double Slack = 0.7;

// The table is three by three and card 10 goes to its middle, cell 4, in place of card 5. There it
// completes the column of 2, 10 and 8, all sing. If the middle is then refilled with a challenge
// card, the diagonal of 1, the new card and 9 makes a second wave.
TEST_F(FightTest, AMoveWithTwoWaves) {
    using enum CardKind;
    auto& tables = Zorvik().backstage.Data();
    Zorvik().backstage.Change([](Profile& user) { user.skins["C_002"] = {}; });
    Standing standing{.table = {{{1, challenge},
                                 {2, sing},
                                 {3, songquiz},
                                 {4, sing},
                                 {5, singer},
                                 {6, songquiz},
                                 {7, singer},
                                 {8, sing},
                                 {9, challenge}}},
                      .lastCardId = 12,
                      .round = 1,
                      .offer = {{10, sing}, {11, songquiz}, {12, challenge}},
                      .teamHp = 1000};
    // The chance with which, after the snippets, the diagonal follows the column, and nothing else.
    for (auto outfits = User().Dressed(tables);; ++standing.chance) {
        // Each pass tries the move on a fresh battle with the next chance. NextChance stands for
        // what the snippets use up in the real fight; without it the trial would draw other cards.
        // The loop ends only when a chance fits, and standing keeps that one for the checkpoint
        // below.
        Battle trial(tables, *tables.FindLevel("101"), {outfits, outfits}, standing);
        trial.now.NextChance();
        trial.now.table = trial.now.table.With(sing, 4);
        auto waves = trial.EraseLines();
        if (waves.size() == 2 && waves[1].combo == 2 && waves[1].eraseInfo[0].cardType == challenge) break;
    }

    CallBack(Begin("101", true, Save{.playId = "example", .levelId = "101", .checkpoint = WriteJson(standing)}));
    auto round = Next("ROUND_START");
    EXPECT_NEAR(LeadOf(round, round.Event("pickCardStart")), 3.5, Slack);
    // The card is right but the round is not. With round 1 the same card is accepted, and a second
    // pick is then refused because the user already has a card.
    EXPECT_EQ(Do("POST", "player/card", {{"cardId", 10}, {"roundId", 2}}), Refused::NotNow);
    EXPECT_EQ(Do("POST", "player/card", {{"cardId", 10}, {"roundId", 1}}), 0);
    EXPECT_EQ(Do("POST", "player/card", {{"cardId", 11}}), Refused::NotNow);
    Next("PICKED_CARD");
    Next("PICKED_CARD");

    auto count = heard.size();
    EXPECT_EQ(Do("DELETE", "player/card", {{"cardId", 10}, {"targetCardId", 5}}), 0);
    EXPECT_EQ(heard.size(), count) << "the message has overtaken the reply";
    EXPECT_THAT(Next("SELECT_SNIPPET").EventNames(), ElementsAre("playCardFinished"));
    FollowAdvice();
    FollowAdvice(78);

    auto finished = Next("CHALLENGE_FINISHED");
    // The start, the round, two picked cards, the choice and the take came before, which makes
    // this the seventh message.
    EXPECT_EQ(finished.Number("baseInfo.msgSeq"), 7);
    // The base info shows the fight before the waves: card 10 lies in the middle, card 5 has gone
    // to the user's hand, and the boss has lost nothing yet. The damage is told only by the
    // cardErase events.
    EXPECT_EQ(finished["baseInfo.cardTable"].Items()[1].Items()[1]["cardId"], Json(10));
    EXPECT_EQ(finished["baseInfo.basicPlayers"].Items()[0].AtPath("card.cardId"), Json(5));
    EXPECT_EQ(finished.Number("baseInfo.boss.deductedHpTotal"), 0);
    EXPECT_EQ(finished.Number("baseInfo.play.round.actionUserId"), PartnerId);
    ASSERT_THAT(finished.EventNames(), ElementsAre("singFinished", "cardErase", "cardErase", "preparePlayCard"));
    auto events = finished.Events();
    auto first = events[1].As<Wave>(), second = events[2].As<Wave>();
    // The last card given out in the standing was 12, so the first new one is 13.
    EXPECT_EQ(std::tuple(first.bossDeductHp, first.bossStageId, first.newCards[0].cardId),
              std::tuple(315, "BS_101_2", 13));
    EXPECT_EQ(std::tuple(second.bossDeductHp, second.bossStageId, second.combo), std::tuple(750, "BS_101_4", 2));
    EXPECT_NEAR(LeadOf(finished, events[3]), 10.5, Slack);
}

// With 1199 already lost, the first wave fells the boss. The events therefore end with roundOver,
// and no preparePlayCard follows.
TEST_F(FightTest, TheKillingBlowEndsTheRoundAndIsRated) {
    Say("set boss 1199");
    ReachTake("101");
    FollowAdvice(98);
    auto finished = Next("CHALLENGE_FINISHED");
    EXPECT_THAT(finished.EventNames(), ElementsAre("singFinished", "cardErase", "roundOver"));
    EXPECT_EQ(finished.Event("singFinished").AtPath("singStatistics.newVinylrecord"), Json(30));
    // Once the outcome is decided the fight can't be saved any more, even though GAME_OVER has yet
    // to come.
    EXPECT_EQ(Do("POST", "archive"), Refused::NotNow);
    CallBack(finished);

    auto over = Next("GAME_OVER");
    EXPECT_LT(over.time - finished.time, 2000);
    EXPECT_EQ(over["grade"].AsText(), "S");
    EXPECT_EQ(over["teamStat"].Items()[0]["isNewRecord"], Json(1));
    EXPECT_EQ(User().RecordOf("101").bestScore, 40 + 30 + 10 + 5);

    // Only the snapshot may say that it is over, for that closes the settlement.
    for (auto path : {"sing/score", "sing/record", "singer/sing", "player/voice"}) EXPECT_EQ(Do("POST", path), 0);
    EXPECT_EQ(Do("DELETE", "player/round"), Refused::NotNow);
    EXPECT_EQ(Do("GET", "sync/play"), Refused::FightIsOver);
    // A finished fight leaves no room to return to; 0 stands for none.
    EXPECT_EQ(Zorvik().fights.TakeRoomToReenter(), 0);
}

// A challenge card lets both players choose, and the partner is quicker here. The user's late
// choice is refused, both takes fail, and the card is lost before a third.
TEST_F(FightTest, AChallengeCardUnderTheBloodMoon) {
    Say("set round 4");
    Say("partner skill 0");
    ReachTurn("104", "challenge");
    FollowAdvice();
    auto choice = Next("SELECT_SNIPPET");
    EXPECT_EQ(choice["baseInfo.play.stageId"].AsText(), "S_002");
    EXPECT_EQ(choice["availableUserIds"].Items().size(), 2);
    auto offered = choice["snippets"].Items()[0];
    auto midi = Json::Parse(offered.AtPath("snippet.midi").AsText());
    EXPECT_EQ(offered["rule"].AsText(), "YC");
    // In this round the lyric shows only the first word of each of the two lines, with dots for
    // the others. The notes below must not give the words away either.
    EXPECT_THAT(offered.AtPath("snippet.lyric").AsText(), testing::MatchesRegex("[^ ]+( •)+\n[^ ]+( •)+"));
    EXPECT_EQ(midi["hintMs"], Json(1100 + 600));
    EXPECT_FALSE(midi["notes"].Items()[0].Has("word"));

    // Asked while the choice is open and followed only after the partner has begun to sing, which
    // leads to the refusal in Choose.
    auto advice = Advise(TheFight()).value();
    EXPECT_EQ(Next("START_SING").Number("singUserId"), PartnerId);
    EXPECT_EQ(Follow(advice), Refused::SnippetIsTaken);
    // The second choice lists every snippet again, the one already sung included.
    EXPECT_EQ(Next("SELECT_SNIPPET")["snippets"], choice["snippets"]);
    FollowAdvice();

    // No score comes, and the third snippet could not save the card.
    auto finished = Next("CHALLENGE_FINISHED");
    EXPECT_EQ(finished["challengeResult"].AsText(), "fail");
    // A take without a score counts as failed, not as missing.
    EXPECT_EQ(finished.Event("singFinished")["singResult"].As<SingResult>(), SingResult::ScoreFail);
    EXPECT_EQ(finished.Event("challengeCardUpdate")["snippets"].Items().size(), 2);
}

// The first question is left to run out and the next two are answered rightly, which is enough to
// win the card.
TEST_F(FightTest, AQuizEndsAsSoonAsItIsDecided) {
    ReachTurn("112", "songquiz");
    FollowAdvice();
    auto question = Next("SONGQUIZ_PROGRESS");
    // While the question is open the message holds 0 in place of the answer.
    EXPECT_EQ(question.Number("subject.answerId"), 0);
    EXPECT_EQ(question.Number("endTime") - question.Number("prepareEndTime"), 10'000);
    // Kept from the open question: it names the answer to be announced, and following it after the
    // time is up must be refused.
    auto advice = Advise(TheFight()).value();

    auto announced = Next("SONGQUIZ_PROGRESS");
    EXPECT_EQ(announced["reason"].As<QuizReason>(), QuizReason::timeout);
    EXPECT_EQ(announced.Event("songquizAnnounceAnswer")["correctAnswerId"], Json(advice.answerId));
    EXPECT_EQ(Follow(advice), Refused::QuestionIsClosed);
    for (int number : {2, 3}) {
        EXPECT_EQ(Next("SONGQUIZ_PROGRESS").Number("subjectSeq"), number);
        FollowAdvice();
        // Question 2 brings the first right answer and question 3 the second, hence one less than
        // the number.
        EXPECT_EQ(Next("SONGQUIZ_PROGRESS").Event("songquizCardUpdate")["correctSubjectNum"], Json(number - 1));
    }
    EXPECT_EQ(Next("CHALLENGE_FINISHED")["challengeResult"].AsText(), "success");
}

// Follows a singer card from its opening through a counted, a repeated and two wrong songs until
// both players have given up.
TEST_F(FightTest, ASingerCardOpensBothMicrophonesAndCountsEachSongOnce) {
    auto microphone = [](const Heard& message) { return message["baseInfo.basicPlayers"].Items()[0]["voiceStatus"]; };
    auto sing = [&](std::string musics) {
        return DataOf(Request("POST", "singer/sing", {{"musics", musics}, {"failedCount", "2"}})).Write();
    };
    Say("partner skill 0");
    ReachTurn("112", "singer");
    FollowAdvice();
    auto opening = Next("SINGER_PROGRESS");
    EXPECT_THAT(opening.EventNames(), ElementsAre("playCardFinished", "randomSinger", "singerCardUpdate"));
    EXPECT_EQ(microphone(opening), Json(1));

    auto song = std::to_string(Advise(TheFight())->songId);
    // Takes a song of a different singer: for ids 1 to 4 the formula gives the next one, so 1
    // leads to 2 and 4 back to 1.
    auto stray = world->songbook.SongsOf(opening.Number("singer.singerId") % 4 + 1).front();
    // The results 0, 1 and 2 are success, duplicate and failed. The same song sent twice moves
    // from the first to the second.
    EXPECT_EQ(sing(song), R"({"result":0,"isClear":0,"isCountFailed":0})");
    EXPECT_EQ(sing(song), R"({"result":1,"isClear":1,"isCountFailed":0})");
    for (auto other : {std::to_string(stray->id), std::string("none")})
        EXPECT_EQ(sing(other), R"({"result":2,"isClear":1,"isCountFailed":1})");
    // A counted song tells the progress but does not lengthen the time.
    EXPECT_EQ(Next("SINGER_PROGRESS")["endTime"], opening["endTime"]);

    EXPECT_EQ(Do("DELETE", "singer/challenge"), 0);
    EXPECT_EQ(Do("DELETE", "singer/challenge"), Refused::NotNow);
    auto finished = Next("CHALLENGE_FINISHED");
    // The lost card clears no line, so the next turn follows the final count directly, without a
    // cardErase. The microphones are closed again.
    EXPECT_THAT(finished.EventNames(), ElementsAre("singerCardGiveUp", "singerCardUpdate", "preparePlayCard"));
    EXPECT_EQ(microphone(finished), Json(0));
}

// The user holds five swaps, one guide vocal and no hammer. Two swaps work and the third is
// refused by the limit rather than the stock, which still has 5 - 2 = 3.
TEST_F(FightTest, PropsHaveLimitsAndComeOutOfTheStock) {
    Zorvik().backstage.Change([](Profile& user) { user.props = {{Swap, 5}, {GuideVocal, 1}}; });
    ReachTurn("112", "sing 0");
    EXPECT_EQ(UseProp(Hammer), Refused::NoProp);
    EXPECT_EQ(UseProp(Swap), 0);
    auto used = Next("PROP_USED");
    EXPECT_THAT(used.EventNames(), ElementsAre("swapCardUsed", "preparePlayCard"));
    EXPECT_EQ(used["baseInfo.basicPlayers"].Items()[0].AtPath("card.cardType").As<CardKind>(), CardKind::sing);
    EXPECT_EQ(Advise(TheFight())->deed, Advice::Play);
    EXPECT_EQ(UseProp(Swap), 0);
    EXPECT_EQ(UseProp(Swap), Refused::LimitReached);
    EXPECT_EQ(User().Stock(Swap), 3);

    ReachTake();
    auto guideVocal = [&] { return DataOf(Request("POST", "prop", {{"propId", "10002"}})).Write(); };
    // Two guide vocals are free, and availableNum counts down the free ones. The third comes out
    // of the stock of one, so a fourth finds none.
    EXPECT_EQ(guideVocal(), R"({"isFree":1,"availableNum":1,"usedNum":1})");
    EXPECT_EQ(guideVocal(), R"({"isFree":1,"availableNum":0,"usedNum":2})");
    EXPECT_EQ(guideVocal(), R"({"isFree":0,"availableNum":0,"usedNum":1})");
    EXPECT_EQ(UseProp(GuideVocal), Refused::NoProp);
}

// Reviving costs 20 gold: 19 is too little, and 45 leaves 25. The second fall is given up instead.
TEST_F(FightTest, AFallenTeamPaysOrGivesUp) {
    EXPECT_THAT(Fall("104").EventNames(), testing::IsEmpty());
    world->wallet.SetGold(19);
    EXPECT_EQ(Do("POST", "revive"), Refused::NoGold);
    world->wallet.SetGold(45);
    EXPECT_EQ(Do("POST", "revive"), 0);
    // The first payment has already raised the team, so a second is refused and takes no gold.
    EXPECT_EQ(Do("POST", "revive"), Refused::NotNow);
    EXPECT_EQ(world->wallet.Gold(), 25);
    auto round = Next("ROUND_START");
    EXPECT_THAT(round.EventNames(), ElementsAre("revive", "pickCardStart"));
    EXPECT_EQ(round.Number("baseInfo.playerHp"), 500);
    EXPECT_NEAR(LeadOf(round, round.Event("pickCardStart")), 2 + 2 + 3 + 1.5, Slack) << "the eclipse rises";

    auto fall = Fall("104");
    EXPECT_EQ(Do("POST", "skip/revive"), 0);
    // After the user gives up, the message comes again with the same end time; the partner's
    // decision gets no extra time.
    EXPECT_EQ(Next("DYING")["endTime"], fall["endTime"]);
    auto over = Next("GAME_OVER");
    EXPECT_EQ(over.Event("reviveGiveUp")["giveUpUserIds"].Items().size(), 2);
    EXPECT_EQ(over["result"].AsText(), "fail");
}

// The partner asks to save during a take, the user sends the score in the pause, and the refusal
// lets the fight go on.
TEST_F(FightTest, APauseMovesTheTimesAndKeepsAScore) {
    auto take = ReachTake();
    auto advice = Advise(TheFight()).value();
    Say("partner saves");
    auto pause = Next("PAUSE");
    EXPECT_EQ(Snapshot().AtPath("pause.promoterUserId"), Json(PartnerId));
    // The advice was asked before the pause. Its score is accepted now, but judged only after
    // CONTINUE.
    EXPECT_EQ(Follow(advice), 0);

    auto resumed = Next("CONTINUE");
    EXPECT_EQ(resumed["reason"].As<ContinueReason>(), ContinueReason::refuseArchive);
    auto snapshot = Snapshot();
    EXPECT_FALSE(snapshot.Has("pause"));
    EXPECT_EQ(snapshot["maxMsgSeq"], resumed["baseInfo.msgSeq"]);
    auto latest = LatestIn(snapshot);
    // The latest message is still the take, and only its times have moved.
    EXPECT_EQ(latest["baseInfo"], take["baseInfo"]);
    // The end moves by the length of the pause and one second more: a pause from 10000 to 15000
    // moves it by 6000.
    EXPECT_EQ(latest.Number("endTime") - take.Number("endTime"), resumed.time - pause.time + 1000);
    EXPECT_EQ(Next("CHALLENGE_FINISHED")["challengeResult"].AsText(), "success");
}

// The user asks twice. The order makes the partner refuse once, so the second request ends the
// fight with a save.
TEST_F(FightTest, ASaveGoesBackToTheTurnsBeginningAndGivesItsPropsBack) {
    Say("set round 2");
    Say("set boss 700");
    auto turn = ReachTurn("104", "sing 0");
    UseProp(Swap);
    auto swapped = Next("PROP_USED").Event("swapCardUsed")["newCard"];
    Say("partner refuses");
    EXPECT_EQ(Do("POST", "archive"), 0);
    // While the partner decides, the user can neither answer their own request nor end the turn.
    EXPECT_EQ(Do("POST", "archive/agree"), Refused::NotNow);
    EXPECT_EQ(Do("DELETE", "player/round"), Refused::NotNow);
    EXPECT_EQ(Next("CONTINUE").Number("userId"), PartnerId);

    EXPECT_EQ(Do("POST", "archive"), 0);
    Next("INTERRUPT");
    EXPECT_EQ(Do("GET", "sync/play"), Refused::FightIsSaved);
    EXPECT_EQ(Get("player/setting")["saveGameAvailable"], Json(2));
    EXPECT_EQ(User().Stock(Swap), 2);

    auto start = Begin("104", false, User().saves.at(0));
    EXPECT_EQ(start.Number("baseInfo.msgSeq"), 1);
    EXPECT_EQ(start.Event("gameStart")["isArchive"], Json(1));
    // The hands stay empty in the first message and come back with ROUND_START.
    EXPECT_FALSE(start["baseInfo.basicPlayers"].Items()[0].Has("card"));
    auto round = Next("ROUND_START");
    EXPECT_THAT(round.EventNames(), ElementsAre("preparePlayCard"));
    EXPECT_EQ(round.Number("bossInitDeductTotalHp"), 700);
    // Compared as text with the turn as it stood before the swap, so every field of these parts
    // must return unchanged.
    for (auto part : {"play", "cardTable", "basicPlayers", "boss"})
        EXPECT_EQ(round["baseInfo"][part].Write(), turn["baseInfo"][part].Write());
    UseProp(Swap);
    // The save restores the chance as well: the same swap brings the same card.
    EXPECT_EQ(Next("PROP_USED").Event("swapCardUsed")["newCard"], swapped);
}

// An absent user first causes a pause. Coming back in time ends it, while a longer absence saves
// the fight.
TEST_F(FightTest, TheFightWaitsAMinuteForAnAbsentUser) {
    ReachTurn("101", "sing");
    world->host.SetOnline(false);
    Wait(30);
    EXPECT_EQ(Next("PAUSE")["reason"].As<PauseReason>(), PauseReason::partnerOffline);
    EXPECT_EQ(std::to_string(Zorvik().fights.TakeRoomToReenter()), roomId);
    world->host.SetOnline(true);
    auto snapshot = Snapshot();
    EXPECT_FALSE(snapshot.Has("pause"));
    // The turn's end has moved with the pause, so the user still has more than 20 seconds to play.
    EXPECT_GT(LatestIn(snapshot).Event("preparePlayCard")["endTime"].As<int64_t>(), world->server.Now() + 20'000);

    world->host.SetOnline(false);
    // The minute starts anew with this second absence: after 59 seconds the fight still runs,
    // after 61 it is saved.
    Wait(59);
    EXPECT_TRUE(Zorvik().fights.IsRunning());
    Wait(2);
    EXPECT_EQ(User().saves.size(), 1);
    EXPECT_EQ(std::to_string(Zorvik().fights.TakeRoomToReenter()), roomId);
    // The room can be taken only once; the call before has used it up.
    EXPECT_EQ(Zorvik().fights.TakeRoomToReenter(), 0);
}

// Goes through three ends: leaving because the partner is away, letting turns run out and running
// away.
TEST_F(FightTest, WaysOfLeaving) {
    auto partnersState = [](const Heard& message) {
        return message["baseInfo.basicPlayers"].Items()[1]["state"].As<Presence>();
    };
    ReachTurn("101", "sing");
    // Accepted but without effect while the partner is present: the fight goes on, as the
    // MEMBER_CHANGE after it shows. Only the same request after "partner away" ends it.
    EXPECT_EQ(Do("DELETE", "play", {{"reason", "partnerOffline"}}), 0);
    Say("partner away");
    EXPECT_EQ(partnersState(Next("MEMBER_CHANGE")), Presence::Offline);
    EXPECT_EQ(Do("DELETE", "play", {{"reason", "partnerOffline"}}), 0);
    EXPECT_EQ(Next("GAME_OVER").Number("reason"), 0);

    // The user lets three turns run out.
    Say("partner skill 0");
    Begin("103");
    for (int round = 0; round < 3; ++round) Next("ROUND_START");
    // After three idle turns it is the partner who quits.
    EXPECT_EQ(partnersState(Next("GAME_OVER")), Presence::Quit);

    ReachTurn("101", "sing");
    FollowAdvice();
    EXPECT_EQ(Do("DELETE", "play", {{"reason", "runaway"}}), 0);
    auto count = heard.size();
    Wait(20);
    // Nothing more may be sent to a user who has run away.
    EXPECT_EQ(heard.size(), count);
    EXPECT_TRUE(User().pastFights.front().ranAway);
}

// The partner begins, so the first take is theirs. Their voice must be heard during it, stop in
// the pause, return afterwards and end with the card.
TEST_F(FightTest, ThePartnerIsHeardInTheVoiceRoomExceptInAPause) {
    Say("deal sing");
    Say("partner skill 1");
    Begin("112", false);
    bool speaks = false;
    auto listener = HostProxy::Create("com.zv.libostrel.callback.IAppToOstrelTrtcListener");
    auto callback = HostProxy::Create("com.zv.libostrel.callback.IOstrelToAppTrtcCallback");
    // A report about anyone else also clears the flag, so it is true only while the latest report
    // says that the partner speaks.
    listener->On("onUserSpeakingStatusChanged", [&](int userId, bool on, bool) { speaks = on && userId == PartnerId; });
    listener->On("onRtcConnectStatusChanged", [](std::string, int) {});
    callback->On("onInitialSucceed", [] {});
    HostObject voice(VoicePlugin::ClassName);
    voice.Call("initialize", listener);
    voice.Call("initAudioModule", 1, "signature", "", "{}", callback);
    voice.Call("connect", TheFight().pairing.trtcRoomId, false);

    Next("START_SING");
    // An ASSERT, since the silence expected later would prove nothing if the partner had never
    // been heard.
    ASSERT_TRUE(Testing::StepUntil([&] { return speaks; }));
    Say("partner saves");
    Wait(1);
    EXPECT_FALSE(speaks);
    EXPECT_EQ(Do("POST", "archive/refuse"), 0);
    Wait(1);
    EXPECT_TRUE(speaks);
    Next("CHALLENGE_FINISHED");
    Wait(0.2);
    EXPECT_FALSE(speaks);
}

TEST_F(FightTest, MicrophonesAndEmotesAreToldToTheRoom) {
    ReachTake();
    // Closing the microphone during one's own take is answered with 0 yet changes nothing.
    EXPECT_EQ(Do("DELETE", "player/voice"), 0);
    EXPECT_EQ(Snapshot()["players"].Items()[0]["voiceStatus"], Json(1)) << "the singer's stays open";
    // A score of 0 ends the take, after which the microphone obeys the user again.
    FollowAdvice(0);
    EXPECT_EQ(Do("POST", "player/voice"), 0);
    EXPECT_EQ(Next("MEMBER_CHANGE")["baseInfo.basicPlayers"].Items()[0]["voiceStatus"], Json(1));
    world->host.common.isRealName = false;
    EXPECT_EQ(Do("POST", "player/voice"), CommonPlugin::NotVerified);

    EXPECT_EQ(Do("POST", "/v3/api/emote", {{"emoteId", 5}, {"source", "zorvik"}, {"type", "emote"}}), 0);
    EXPECT_THAT(Next("EMOTE")["resultFileName"].AsText(), testing::MatchesRegex("dice_[1-6].png"));
}

// The user's best is put into the profile before the fight begins, for the boards are asked with
// that fight's playId. An unknown playId gives an empty board, not an error.
TEST_F(FightTest, TheBoardsHoldTheUsersBest) {
    Zorvik().backstage.Change(
        [](Profile& user) { user.levels["201"] = {.bestDamage = 7000, .bestPartnerId = PartnerId}; });
    auto boards = Get("play/rank", {{"playId", Begin("201")["baseInfo.play.playId"].AsText()}});
    auto &worlds = boards["player"].Items(), &friends = boards["friends"].Items();
    ASSERT_EQ(worlds.size(), 20);
    ASSERT_EQ(friends.size(), 6);
    EXPECT_EQ(worlds.front()["rankValue"], Json(16'000));
    EXPECT_GT(worlds.back()["rankValue"].As<int>(), 2'000);
    EXPECT_EQ(friends.front().AtPath("userPair.left.user.nickname").AsText(), "Mika");
    EXPECT_THAT(Get("play/rank", {{"playId", "unknown"}})["player"].Items(), testing::IsEmpty());
}

// Unlike under the blood moon, the notes here carry their words, and the lyric starts with the
// first of them.
TEST_F(FightTest, TheGuideGetsTunesForThePadWithoutAFight) {
    auto data = Get("newbie/guide/game/data");
    EXPECT_EQ(data["secondSingCardSnippets"].Items().size(), 3);
    auto snippet = data["firstSingCardSnippets"].Items().at(0)["snippet"];
    auto midi = Json::Parse(snippet["midi"].AsText());
    EXPECT_EQ(midi["hintMs"], Json(800));
    EXPECT_EQ(midi["notes"].Items().size(), world->songbook.Get(1).Notes(0, 2).size());
    EXPECT_THAT(snippet["lyric"].AsText(), testing::StartsWith(midi["notes"].Items()[0]["word"].AsText()));
    world->host.common.isRealName = false;
    // An unverified user may open the microphone in room 0, where no fight is; in a fight the same
    // is refused.
    EXPECT_EQ(Post("player/voice", {{"roomId", "0"}}), 0);
}

// The word starts the game itself, as none runs yet. The room comes from the re-entry, and the
// snapshot is already at ROUND_START because the entrance is skipped.
TEST_F(FightTest, ADuelCanBeEnteredAtOnce) {
    Say("duel 104 second");
    EXPECT_EQ(world->host.Game().Value(), GameName);
    roomId = std::to_string(Zorvik().fights.TakeRoomToReenter());
    auto snapshot = Snapshot();
    EXPECT_EQ(LatestIn(snapshot).name, Action("ROUND_START"));
    EXPECT_EQ(snapshot["players"].Items()[1].AtPath("user.nickname").AsText(), "Mika");
}

} // namespace
} // namespace StandIns::CatBand::Arena
