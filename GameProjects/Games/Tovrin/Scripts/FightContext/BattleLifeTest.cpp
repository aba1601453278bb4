/*
 * Plays whole duels against a simulated server, host and rival, and checks how a battle starts,
 * gets through resyncs and lost connections, and ends without leaving sound, a room or a dialog
 * behind. Begin or BeginAnswering brings the duel to a stage, a console line or a changed reply
 * disturbs it, and `hand` waits until the game has settled. What the game sent is then read from
 * Requests, and what it did to the host from `world.host`.
 */
#include "GameLauncher/Common/CommonLanguage/CommonLanguages.h"
#include "GameLauncher/Common/CommonLanguage/ELanguageKey.h"
#include "Tovrin/Scripts/FightContext/ChooseCharacter/ChooseCharacterModel.h"
#include "Tovrin/Scripts/FightContext/DataStruct/RoomActions.h"
#include "Tovrin/Scripts/GameContext/Match/MatchModel.h"
#include "Tovrin/Scripts/Views/Common/GuideView/GuideMediator.h"
#include "Tovrin/Scripts/Views/HomeView/HomeMediator.h"
#include "Tovrin/Scripts/Views/InGame/SettleView/FightSettleView/FightDetailsMediator.h"
#include "Tovrin/Testing/DuelFixture.h"
#include "framework/view/ViewHelper.h"

namespace Tovrin {

namespace {

// How a battle begins and ends, and what it leaves behind.
class BattleLifeTest : public DuelFixture {
protected:
    static Ref<FightController> Battle() { return FightController::Instance(); }
    // Needs a rival in the room; there is no first entry to take before that.
    static int RivalId() { return int(FightManager::RoomInfoModel()->GetOtherUsers().at(0).UserId()); }

    void BeginAnswering(const std::string& questions = "guide") {
        Begin(questions);
        Pick();
        Reach(EnumStateMachineType::FightAnswerQuestionsProgress);
    }
    void AwaitHome() {
        hand.WaitUntil([] { return bool(ViewHelper::GetMediator<HomeMediator>()); }, "the home has not opened");
        EXPECT_FALSE(FightManager::SongFightContext());
    }
    // Replaces the reply to later sync requests, so it must come before the resync that is to meet
    // it. The handler keeps its own copy of the snapshot, as it outlives this call.
    void AnswerSnapshotsWith(SyncPlayResponse snapshot) {
        world.server.On("GET", "/v3/api/tovrin/sync/play", [=](const StandIns::ApiRequest&) { return snapshot; });
    }
    // Waits first, so that a sound or a room that was still on its way would be noticed.
    void ExpectSilence() {
        hand.Wait(3);
        EXPECT_THAT(world.host.voice.audio.Sources(), testing::IsEmpty());
        EXPECT_EQ(world.host.voice.RoomId(), "");
    }
};

TEST_F(BattleLifeTest, AMatchThatIsAnnouncedTwiceStartsOneBattle) {
    StartAsRegular();
    int announced = 0;
    // A change back to false adds 0, so only the matches found are counted.
    auto watch =
        Game::Model<MatchModel>()->IsMatchSuccess().SubscribeChanges([&](bool isFound) { announced += isFound; });
    // Said before Meet, so that the match result which Meet brings about is the message that comes
    // twice.
    Say(Format("message {} twice", RoomActions::MatchResult));
    Meet("guide");
    EXPECT_EQ(announced, 1);
}

// Room 7 is announced while the user is not searching and room 8 during a duel, and the game
// leaves both with a `play` request. The late result names the room of the duel itself, so leaving
// that one would end the duel. Hence exactly 7 and 8 are expected, with the duel still at the
// sprite pick.
TEST_F(BattleLifeTest, AMatchResultTakesOnlyAUserWhoSearchesIntoItsRoom) {
    auto announce = [&](int roomId, std::string matchId) {
        IM_MATCHRESULT result{.matchId = matchId, .roomId = roomId, .imGroupId = "strangers"};
        world.server.rooms.Send({.roomId = roomId}, RoomActions::MatchResult, Json::From(result));
        hand.Wait(1);
    };
    StartAsRegular();
    announce(7, "");
    EXPECT_FALSE(FightManager::Instance()->IsRunning());
    Meet("guide");
    announce(FightManager::RoomInfoModel()->RoomId(), "late");
    announce(8, "");
    std::vector<int> left;
    for (auto& request : Requests("play")) left.push_back(int(request.Number("roomId")));
    EXPECT_THAT(left, testing::ElementsAre(7, 8));
    EXPECT_TRUE(IsIn(EnumStateMachineType::FightSelectSpriteProgress));
}

TEST_F(BattleLifeTest, TheHostsCloseLeavesThePlayOnTheServerAndFetchesNothing) {
    BeginAnswering();
    // Counted before the close, so that only a request which the close itself causes can make a
    // difference.
    auto asked = Requests("home").size();
    Close();
    ExpectSilence();
    EXPECT_EQ(Requests("play").size(), 1);
    EXPECT_EQ(Requests("home").size(), asked);
}

TEST_F(BattleLifeTest, ACloseThatNamesNoGameLeavesNothingRunning) {
    BeginAnswering();
    world.host.CloseGame();
    ExpectSilence();
    EXPECT_FALSE(Game::Context());
    EXPECT_FALSE(FightManager::SongFightContext());
}

TEST_F(BattleLifeTest, ABattleThatTheServerHasForgottenEndsAtHome) {
    ExpectError("该局战斗已异常结束");
    Begin("guide");
    AnswerSnapshotsWith({});
    Battle()->TryReSyncGameConnect();
    AwaitHome();
    EXPECT_EQ(Toast(), Game::Text(LanguageKey::DuelIsOver));
    // The server has no play left to end, so none is reported to it.
    EXPECT_THAT(Requests("play"), testing::IsEmpty());
}

TEST_F(BattleLifeTest, AnEndThatComesWithTheServersForgettingIsShown) {
    BeginAnswering();
    AnswerSnapshotsWith({});
    // Only one reply is delayed. Its 4 seconds let the rival's leaving arrive while the resync is
    // still waiting, so the battle has a result to show by the time the empty snapshot would send
    // the player home.
    world.server.replies.Inject("/v3/api/tovrin/sync/play", {.lateSeconds = 4}, 1);
    Battle()->SyncGameProcessor()->TryReSyncGameContinueConnect();
    Say("tovrin rival leaves");
    hand.See("FightResultView", 20);
}

TEST_F(BattleLifeTest, ADuelThatEndsDuringThePickShowsOnlyTheSpriteThatIsKnown) {
    Begin("guide");
    hand.See("SelectCharacterView");
    hand.Wait(1);
    // Sprite 3 is KLKL in ElfStaticData, the code that is checked below. The rival's pick is not
    // known when the duel ends, so that icon has to stay off.
    Pick(3);
    Say("tovrin rival leaves");
    hand.See("FightDetailsView", 20);
    auto details = ViewHelper::GetMediator<FightDetailsMediator>()->View();
    EXPECT_EQ(details->ElfControl->ElfCode(), "KLKL");
    EXPECT_FALSE(details->OtherDetailsItem->SpriteIcon->Enabled());
}

TEST_F(BattleLifeTest, OnlyADuelThatGoesOnKeepsThePlayerFromAnotherRoom) {
    Begin("guide");
    // Asks anew on each call and reads the last line recorded, so the same lambda serves during
    // the duel and after it. The first argument in that line is the game's consent.
    auto answer = [&] {
        world.host.AskToEnterOtherRoom("invitation");
        hand.Wait(0.1);
        return world.host.calls.Lines("jumpToOtherRoom").back();
    };
    EXPECT_EQ(answer(), "jumpToOtherRoom(false, \"invitation\")");
    Say("tovrin rival leaves");
    Reach(EnumStateMachineType::FightGameOverProgress);
    EXPECT_EQ(answer(), "jumpToOtherRoom(true, \"invitation\")");
}

TEST_F(BattleLifeTest, AFirstDuelEndsTheHomesGuideThoughItsReplyIsLost) {
    AllowError("GetUserGameDataCommand");
    Start();
    hand.See("GuideView");
    Meet("guide");
    // Refused only after the duel has begun. From here on the home can't learn from its reply that
    // the first duel is over, so the guide has to end by what the game knows itself.
    Refuse("home", -1);
    Await(Battle()->DisposeController(EnumQuitGameReasonType::exitGame));
    AwaitHome();
    // Leaves time for a guide that would open late.
    hand.Wait(2);
    EXPECT_FALSE(ViewHelper::GetMediator<GuideMediator>());
}

TEST_F(BattleLifeTest, AfterFiveMinutesWithoutAConnectionOnlyLeavingIsOffered) {
    Begin("guide");
    auto sync = Battle()->SyncGameProcessor();
    world.host.SetOnline(false);
    // Five minutes are 300 seconds. At 295 the battle must not be given up yet, and the 10 seconds
    // allowed next reach to 305, so the limit is tested from both sides.
    hand.Wait(295);
    EXPECT_FALSE(sync->IsNetworkLoss);
    hand.WaitUntil([&] { return sync->IsNetworkLoss; }, "the battle is not given up", 10);
    world.host.SetOnline(true);
    hand.Wait(2);
    // A connection that returns after the battle was given up must not start a resync.
    EXPECT_THAT(Requests("sync/play"), testing::IsEmpty());
    hand.Tap(CommonLanguages::Get(ELanguageKey::Quit));
    AwaitHome();
}

TEST_F(BattleLifeTest, ANewSeasonIsAnnouncedAndClosesTheGame) {
    StartAsRegular();
    Say("tovrin season next");
    AnswerDialog(true);
    hand.WaitUntil([] { return !Game::Context(); }, "the game has not closed");
}

TEST_F(BattleLifeTest, ANewSeasonDisturbsNoDuelAndIsNoNewsToTheHomeAfterIt) {
    BeginAnswering();
    Say("tovrin season next");
    hand.Wait(2);
    EXPECT_EQ(world.host.calls.Count("showDialog"), 0);
    Await(Battle()->DisposeController(EnumQuitGameReasonType::exitGame));
    AwaitHome();
    hand.Wait(3);
    // The count covers the whole test, so 0 means that neither the duel nor the home after it
    // showed a dialog.
    EXPECT_EQ(world.host.calls.Count("showDialog"), 0);
    EXPECT_TRUE(Game::Context());
}

TEST_F(BattleLifeTest, ASnapshotWithoutPlayersKeepsWhatIsKnownOfThem) {
    BeginAnswering();
    Battle()->RequestSwitchVoiceCommand();
    auto room = FightManager::RoomInfoModel();
    hand.WaitUntil([&] { return room->FindSelfUserInfo()->member.voiceStatus == 1; }, "the microphone stays off");

    // The snapshot has the current round's start as its latest message, and no players. Doubled
    // braces are literal ones to Format; the two single pairs take the action and the round's
    // JSON. A resync that took over the missing players would lose the voice status of 1.
    AnswerSnapshotsWith({.latestIm = Format(R"({{"action": "{}", "content": {}}})", RoomActions::RoundStart,
                                            WriteJson(room->RoundStartData()))});
    Resync();
    EXPECT_EQ(room->FindSelfUserInfo()->member.voiceStatus, 1);
}

TEST_F(BattleLifeTest, AResyncAfterATimeOutLeavesTheNextRoundInSequence) {
    BeginAnswering("guide ai");
    auto result = [] { return FightManager::ViewModel()->ScoreBoardData->EnumAnswerResultType.Value(); };
    hand.WaitUntil([&] { return result() == EnumAnswerResultType::oops; }, "the time does not run out", 40);
    Resync();
    // The resync must not wipe the result of the round that has just timed out.
    EXPECT_EQ(result(), EnumAnswerResultType::oops);

    hand.WaitUntil([] { return FightManager::RoomInfoModel()->RoundsId() == 2; }, "no second round", 40);
    Reach(EnumStateMachineType::FightAnswerQuestionsProgress);
    // The one request is Resync's own. Another would mean that round 2 had seemed out of sequence
    // and made the game ask again.
    EXPECT_EQ(Requests("sync/play").size(), 1);
}

TEST_F(BattleLifeTest, ATuneThatIsPlayedAgainDuringItsPauseCanBeStopped) {
    Begin("guide");
    Pick();
    Reach(EnumStateMachineType::FightStartProgress);
    auto tune = [] { return FightManager::RoomInfoModel()->RoundStartData().subject.audioUrl; };
    auto plays = [&] { return std::ranges::count(world.host.voice.audio.Sources(), tune()) > 0; };
    Reach(EnumStateMachineType::FightReportRoundsProgress);
    auto voice = Battle()->TrtcControl();
    hand.WaitUntil(plays, "the question is not played");
    // Ends the game's own playing of the tune, so that what `plays` finds from here on was started
    // by this test.
    voice->StopPlayTRTCAudio();

    auto question = voice->StartPlayTRTCAudio(tune(), 200, INT32_MAX, 100, 2000);
    hand.WaitUntil(std::not_fn(plays), "it makes no pause");
    hand.Wait(0.5);
    voice->StopPlayTRTCAudio();
    // Starts the same tune while the first playback is in its pause. It is not awaited, as it goes
    // on until it is stopped.
    Forget(voice->StartPlayTRTCAudio(tune(), -1, INT32_MAX, 70, 0));
    Await(question);
    // The first playback has ended by now and must have left the second one sounding. This is an
    // ASSERT because stopping a silent tune would prove nothing.
    ASSERT_TRUE(plays());
    voice->StopPlayTRTCAudio();
    EXPECT_FALSE(plays());
}

TEST_F(BattleLifeTest, AListOfTunesGoesRoundUntilItIsStopped) {
    Begin("guide ai");
    auto& urls = FightManager::SongFightContext()->GetModel<ChooseCharacterModel>()->SelectSpriteData().audioUrls;
    auto voice = Battle()->TrtcControl();
    // Holds back the host's answer to the first playAudio; the list has to get on to its next tune
    // all the same.
    world.host.answers.Inject("playAudio", {.held = true}, 1);
    auto list = voice->StartPlayTRTCAudioList({urls.front(), urls.back()});
    // Seeing the first tune again after the last shows that the list goes round.
    for (auto& url : {urls.front(), urls.back(), urls.front()})
        hand.WaitUntil([&] { return world.host.voice.audio.Find(url) != nullptr; }, "not played: " + url, 7);
    voice->StopPlayTRTCAudio();
    Await(list);
    EXPECT_FALSE(world.host.voice.audio.Find(urls.front()));
}

TEST_F(BattleLifeTest, TheRivalsVoiceIsNotLeftLowered) {
    BeginAnswering();
    int rival = RivalId();
    Battle()->TrtcControl()->SetAnswerQuestionsAdjustVolume(true);
    // The volume is read only after a pause, here and below, to give the change time to reach the
    // host.
    hand.Wait(1.2);
    EXPECT_EQ(world.host.voice.RemoteVolume(rival), 50);
    Say("tovrin rival leaves");
    Reach(EnumStateMachineType::FightGameOverProgress);
    hand.Wait(1.2);
    EXPECT_EQ(world.host.voice.RemoteVolume(rival), 100);
    Await(Battle()->DisposeController(EnumQuitGameReasonType::exitGame));
    hand.Wait(1.2);
    // Read again after the disposal, so that neither the duel's end nor the cleaning up leaves the
    // rival at 50.
    EXPECT_EQ(world.host.voice.RemoteVolume(rival), 100);
}

} // namespace

} // namespace Tovrin
