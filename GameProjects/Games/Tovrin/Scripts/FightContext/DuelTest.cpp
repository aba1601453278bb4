#include "GameLauncher/Common/Loading/LoadingModel.h"
#include "Tovrin/Scripts/FightContext/Command/GameOverProgressCommand.h"
#include "Tovrin/Scripts/FightContext/DataStruct/RoomActions.h"
#include "Tovrin/Scripts/FightContext/FightController.h"
#include "Tovrin/Scripts/GameContext/Define/HttpErrorCode.h"
#include "Tovrin/Scripts/GameContext/Model/UserGameModel.h"
#include "Tovrin/Scripts/Views/HomeView/HomeMediator.h"
#include "Tovrin/Scripts/Views/InGame/SongQuizView/SongQuizMediator.h"
#include "Tovrin/Testing/DuelFixture.h"
#include "framework/view/ViewHelper.h"
#include "kit/net/HttpRequestException.h"

namespace Tovrin {

namespace {

using enum EnumStateMachineType;
using StandIns::SongQuiz::RivalSeat;
using StandIns::SongQuiz::UserSeat;

// Plays against the server through the controller, without touching a screen.
class DuelTest : public DuelFixture {
protected:
    static Ref<FightController> Controller() { return FightController::Instance(); }
    // Fetched at each use and not kept, because some tests leave one battle and meet another.
    static Held<SongQuizViewModel> Board() { return FightManager::ViewModel(); }

    // Reaching the phase is not enough: the cards lie face down until the mask's end time has
    // arrived, so that is awaited too, with a short pause after it.
    void AwaitCards() {
        auto countdown = Board()->TopPanelData->TimeCountDownUIData;
        Reach(FightAnswerQuestionsProgress);
        hand.WaitUntil([&] { return countdown->GetArriveAnswerMaskEndTime(); }, "the cards stay covered");
        hand.Wait(0.2);
    }

    // The first card is the right one.
    void Answer(int card = 1) {
        AwaitCards();
        // The 100 is the time used, in milliseconds. The commit itself must succeed; whether the
        // card was right is left to the caller to check.
        EXPECT_TRUE(Await(Controller()->RequestCommitAnswerCommand(card, 100)));
    }

    // Compares both players, each with their own seat on the server, so points credited to the
    // wrong side are found as well as a wrong sum.
    void ExpectServersTotalsAtGameOver() {
        Reach(FightGameOverProgress);
        for (auto& player : Board()->TopPanelData->PlayerInfoUIData.Value())
            EXPECT_EQ(player->Score.Value(), Duel().Scores()[player->IsSelf() ? UserSeat : RivalSeat].total);
    }
};

} // namespace

// Three rounds give the three outcomes: card 1 is perfect, card 2 is wrong, and the third round is
// left without an answer, so that its time runs out and the board ends on oops.
TEST_F(DuelTest, RightWrongAndLateAnswersEndWithTheServersTotals) {
    Begin("guide emoji ai");
    Pick();
    Answer();
    Reach(FightPublicAnswerProgress);
    EXPECT_EQ(Board()->ScoreBoardData->EnumAnswerResultType.Value(), EnumAnswerResultType::perfect);
    EXPECT_EQ(Board()->ScoreBoardData->SettlementDetail.Value()->Detail->Items.at(0).Score, 100);
    EXPECT_TRUE(Board()->ScoreBoardData->IsFullSettlementDetail());
    Answer(2);
    // The second of three questions, which shows that Answer has waited for the new round and has
    // not committed to the old one.
    EXPECT_EQ(Board()->AnswerPanelData->RaiseQuestionUiData->RoundText.Value(), "2/3");
    EXPECT_EQ(Board()->ScoreBoardData->EnumAnswerResultType.Value(), EnumAnswerResultType::wrong);
    Reach(FightPublicAnswerProgress);
    ExpectServersTotalsAtGameOver();
    EXPECT_EQ(Board()->ScoreBoardData->EnumAnswerResultType.Value(), EnumAnswerResultType::oops);
}

TEST_F(DuelTest, AnAttackShowsOnBothBoards) {
    // Fixes the rival's sprite, its wrong answer and the luck, so that the attack does not depend
    // on chance.
    for (auto situation : {"tovrin rival sprite 8", "tovrin rival wrong", "tovrin luck always"}) Say(situation);
    Begin("guide");
    Pick();
    Answer();
    Reach(FightPublicAnswerProgress);
    auto own = Board()->ScoreBoardData->SettlementDetail.Value()->Detail;
    auto rival = Board()
                     ->StagePanelData->StagePlayerDataDic[EnumTeamCamp::RightSolo]
                     ->MiniScoreboardData->SettlementDetail.Value()
                     ->Detail;
    EXPECT_EQ(own->Items.back().Reason, EnumDetailItemReasonType::attacked);
    EXPECT_TRUE(own->GetSkillInfoByRuleId(own->Items.back().RuleId)->IsAttacker);
    EXPECT_EQ(own->RoundScore, Duel().Scores()[UserSeat].total);
    // What the attacker gains is what the rival loses: a last line of 20 on one board has to be
    // -20 on the other.
    EXPECT_EQ(rival->Items.back().Score, -own->Items.back().Score);
}

TEST_F(DuelTest, PhrasesEmotesAndTheMicrophoneReachTheUsersCorner) {
    Begin("guide");
    Pick();
    AwaitCards();
    auto corner = Board()->TopPanelData->GetPlayerInfoUiDataByUserId(Game::UserId());
    Controller()->ExecuteShowShortcut("Hello", "greet");
    Controller()->ExecuteSendEmotion(R"({"emoteId": 1})");
    // The command takes no argument and turns the microphone over, so two calls go on and then
    // off. The corner and the bottom panel have to agree after each.
    for (bool isOn : {true, false}) {
        Controller()->RequestSwitchVoiceCommand();
        hand.Wait(2);
        EXPECT_EQ(corner->MicSwitch.Value(), isOn);
        EXPECT_EQ(Board()->BottomPanelData->IsMicState.Value(), isOn);
    }
    // Checked only after the microphone has been switched twice, so the phrase and the emote must
    // also outlast those updates.
    EXPECT_EQ(corner->Shortcut.Value(), "Hello");
    EXPECT_EQ(corner->Emote.Value().emoteId, 1);
}

// With the member message dropped, the user's corner gets no news from the server, so the test
// looks at the microphone itself.
TEST_F(DuelTest, TheMicrophonesKeyWorksWithoutTheServersWord) {
    Say(Format("message {} drop", RoomActions::MemberChange));
    Begin("guide");
    Pick();
    AwaitCards();
    for (bool isOn : {true, false}) {
        Controller()->RequestSwitchVoiceCommand();
        hand.Wait(1);
        EXPECT_EQ(world.host.voice.MicrophoneOn(), isOn);
    }
}

TEST_F(DuelTest, WhoMutesIsNotHeardWhileTheServerIsSlowAndASnapshotTurnsNoKey) {
    Begin("guide");
    Pick();
    AwaitCards();
    Controller()->RequestSwitchVoiceCommand();
    hand.WaitUntil([&] { return world.host.voice.MicrophoneOn(); }, "nobody hears the player");
    // From here the answer to a voice request is held back, so whatever changes below does so
    // without it.
    world.server.replies.Inject("/v3/api/tovrin/player/voice", {.held = true});
    Controller()->RequestSwitchVoiceCommand();
    // Checked straight after the call, with no waiting: muting has to take effect on the device,
    // the panel and the corner before the server replies.
    EXPECT_FALSE(world.host.voice.MicrophoneOn());
    EXPECT_FALSE(Board()->BottomPanelData->IsMicState.Value());
    EXPECT_FALSE(Board()->TopPanelData->GetPlayerInfoUiDataByUserId(Game::UserId())->MicSwitch.Value());
    // The snapshot arrives while the mute is still unanswered, and must not open the microphone
    // again.
    Resync();
    EXPECT_FALSE(world.host.voice.MicrophoneOn() || Board()->BottomPanelData->IsMicState.Value());
}

TEST_F(DuelTest, WhoLeavesIsNotHeardWhileTheServerIsSlowUnlessItRefuses) {
    AllowError("");
    Begin("guide");
    Controller()->RequestSwitchVoiceCommand();
    hand.WaitUntil([&] { return world.host.voice.MicrophoneOn(); }, "nobody hears the player");
    // The refusal comes first because the battle goes on after it, which leaves a battle to quit
    // in the second pass.
    for (bool isRefused : {true, false}) {
        if (isRefused) Refuse("play");
        // The reply takes 3 seconds. The microphone is off at once and still off after 2, with the
        // leave pending; then a refusal turns it on again, while a success leaves it off.
        world.server.replies.Inject("/v3/api/tovrin/play", {.lateSeconds = 3}, 1);
        auto leaving = Controller()->DisposeController(EnumQuitGameReasonType::exitGame);
        EXPECT_FALSE(world.host.voice.MicrophoneOn());
        hand.Wait(2);
        EXPECT_FALSE(leaving.Finished() || world.host.voice.MicrophoneOn());
        EXPECT_EQ(Await(leaving), !isRefused);
        EXPECT_EQ(world.host.voice.MicrophoneOn(), isRefused);
    }
}

TEST_F(DuelTest, AResyncShowsTheUsersAnswerAgainAndEachLineOnce) {
    // A late rival keeps the round open after the user's answer, which holds the duel in the
    // waiting phase where the resync is to happen.
    Say("tovrin rival late");
    Begin("guide ai");
    Resync();
    EXPECT_TRUE(IsIn(FightSelectSpriteProgress));
    // Its right answers count twice for the combo.
    Pick(2);
    Answer();
    Reach(FightCommitAnswerWaitFinishProgress);
    auto lines = [] { return Board()->ScoreBoardData->SettlementDetail.Value()->Detail->Items.size(); };
    // The lines are counted before and after the resync, because applying the same events twice
    // would add each line again.
    size_t before = lines();
    Resync();
    EXPECT_TRUE(IsIn(FightCommitAnswerWaitFinishProgress));
    EXPECT_EQ(lines(), before);
    auto board = ViewHelper::GetMediator<SongQuizMediator>()->View();
    // One right answer with this sprite makes a combo of 2, and the replayed answer must not raise
    // it further.
    EXPECT_EQ(board->StagePanel->LeftContent->ComboEffectUI->ComboCount(), 2);
    EXPECT_EQ(Board()->AnswerPanelData->ChooseAnswerGroupData->AnswerResultList.Value().at(0).CorrectAnswerId, 1);
    Answer();
    ExpectServersTotalsAtGameOver();
}

TEST_F(DuelTest, TheNetworkMayBeGoneFromThePickIntoTheSecondRound) {
    // Nothing is picked here. The server's own round count is awaited, since the client hears
    // nothing while it is offline, and the answer then needs a board that has caught up with round
    // two.
    Begin("guide ai");
    world.host.SetOnline(false);
    hand.WaitUntil([&] { return Duel().Scores().Round() == 2; }, "the duel does not go on", 90);
    world.host.SetOnline(true);
    Answer();
    ExpectServersTotalsAtGameOver();
}

TEST_F(DuelTest, AGameOverDuringAResyncIsAppliedAfterIt) {
    Begin("guide");
    Pick();
    AwaitCards();
    auto sync = Controller()->SyncGameProcessor();
    sync->TryReSyncGameContinueConnect();
    // True means that the running resync has taken the game over into its keeping. It must then be
    // applied within 3 seconds, without another message.
    EXPECT_TRUE(sync->TryBlockedGameOver({.playId = FightManager::RoomInfoModel()->PlayId()}));
    hand.WaitUntil([] { return IsIn(FightGameOverProgress); }, "the game over was lost", 3);

    // Once the battle is over, a further attempt neither leaves the phase nor asks the server, so
    // the count stays at the one request of the first resync.
    sync->TryReSyncGameContinueConnect(false);
    EXPECT_TRUE(IsIn(FightGameOverProgress));
    EXPECT_EQ(Requests("sync/play").size(), 1);
}

TEST_F(DuelTest, AGameOverThatIsLateStillShowsTheResult) {
    // One game over message is held up for 25 seconds. The totals and the result screen are still
    // required, by whatever way the news comes.
    world.server.rooms.deliveries.Inject(RoomActions::GameOver, {.lateSeconds = 25}, 1);
    Begin("guide");
    Pick();
    Answer();
    ExpectServersTotalsAtGameOver();
    hand.See("FightResultView");
}

TEST_F(DuelTest, WithoutItsVoiceRoomADuelGoesOnAndTheMicrophonesKeySaysWhy) {
    ExpectError("EnterRoom TRTC");
    // Set before Begin, so that the very first entry fails. The duel has to go on to its end all
    // the same.
    world.host.voice.refusesToConnect = true;
    Begin("guide");
    Pick();
    AwaitCards();
    Controller()->RequestSwitchVoiceCommand();
    hand.WaitUntil([&] { return Toast() == Game::Text(LanguageKey::NoVoiceRoom); }, "no reason", 5);
    Answer();
    ExpectServersTotalsAtGameOver();
}

TEST_F(DuelTest, AVoiceRoomThatIsNotEnteredOrLostIsTriedAgainUntilTheDuelIsOver) {
    ExpectError("EnterRoom TRTC");
    auto& voice = world.host.voice;
    voice.refusesToConnect = true;
    Begin("guide");
    hand.Wait(5);
    // Five seconds of refusals may bring only one toast, so the repeated attempts do not keep
    // disturbing the player.
    EXPECT_EQ(world.host.calls.Lines("showToast").size(), 1);
    voice.refusesToConnect = false;
    // No key is pressed in between: the room has to be entered by a repeated attempt, within 3
    // seconds.
    hand.WaitUntil([&] { return !voice.RoomId().empty(); }, "the duel stays silent", 3);
    hand.Wait(0.5);
    Controller()->RequestSwitchVoiceCommand();
    hand.WaitUntil([&] { return voice.MicrophoneOn(); }, "nobody hears the player");
    // Once the room is entered the attempts must stop, so the number of connects may not grow in
    // the next 10 seconds.
    size_t entries = world.host.calls.Lines("connect").size();
    hand.Wait(10);
    EXPECT_EQ(world.host.calls.Lines("connect").size(), entries);

    // A lost room turns the microphone off, but the player's choice is remembered: it comes on
    // again after the new entry without another press.
    voice.Drop();
    hand.Wait(0.5);
    EXPECT_FALSE(voice.MicrophoneOn());
    hand.WaitUntil([&] { return voice.MicrophoneOn(); }, "the player is not heard again", 3);
    Await(Controller()->DisposeController(EnumQuitGameReasonType::exitGame));
    // Longer than the 3 seconds in which a new entry was expected above, so an attempt that
    // outlived the duel would show as a room id.
    hand.Wait(5);
    EXPECT_EQ(voice.RoomId(), "");
}

TEST_F(DuelTest, ARefusedLeaveKeepsTheBattleAndTwoAtOnceAskOnce) {
    ExpectError("将停留在游戏中");
    AllowError("QuitGameCommand");
    Begin("guide");
    Refuse("play");
    EXPECT_FALSE(Await(Controller()->DisposeController(EnumQuitGameReasonType::exitGame)));
    EXPECT_TRUE(IsIn(FightSelectSpriteProgress));

    // Not awaited yet, so the next call meets a leave that is still under way. Both have to
    // succeed.
    auto first = Controller()->DisposeController(EnumQuitGameReasonType::exitGame);
    EXPECT_TRUE(Await(Controller()->DisposeController(EnumQuitGameReasonType::exitGame)));
    EXPECT_TRUE(Await(first));
    // One request was refused and one is shared by the two simultaneous calls; a third would mean
    // that each had asked for itself.
    EXPECT_EQ(Requests("play").size(), 2);
    EXPECT_FALSE(FightManager::SongFightContext());
    EXPECT_TRUE(ViewHelper::GetMediator<HomeMediator>());

    // Whoever leaves is barred for so long.
    hand.Wait(31);
    Meet("guide");
    Pick();
    AwaitCards();
    Close();
    EXPECT_FALSE(FightManager::SongFightContext());
}

TEST_F(DuelTest, WhoLeavesIsNotPutBackAndTheServerIsToldUntilItHasHeard) {
    Say("tovrin set points 200");
    Begin("guide");
    // The first two requests time out. The player is taken home nonetheless, and the leave is sent
    // again in the background.
    world.server.Fail("/v3/api/tovrin/play", {Kesto::Kit::Net::HttpErrno::Timeout, "late"}, 2);
    EXPECT_TRUE(Await(Controller()->DisposeController(EnumQuitGameReasonType::exitGame)));
    EXPECT_TRUE(ViewHelper::GetMediator<HomeMediator>());
    hand.Wait(10);
    // Two timeouts and the one that got through. The reason has to survive the repeats, and
    // nothing is sent after the success.
    EXPECT_EQ(Requests("play").size(), 3);
    EXPECT_EQ(Requests("play").back().Text("reason"), "exitGame");
    EXPECT_EQ(Game::Model<UserGameModel>()->SeasonInfo().userSeasonLevel.currentProgressValue, 50)
        << "the home does not know what it has cost";
}

TEST_F(DuelTest, ALeaveNeedsNoAnswerOnceTheDuelIsOver) {
    Begin("guide");
    // The reply would take 10 seconds, so a leave that ends shortly after the game over has not
    // waited for it.
    world.server.replies.Inject("/v3/api/tovrin/play", {.lateSeconds = 10}, 1);
    auto leaving = Controller()->DisposeController(EnumQuitGameReasonType::exitGame);
    hand.Wait(1);
    EXPECT_TRUE(IsIn(FightSelectSpriteProgress));
    GameOverProgressCommand::Start({.playId = FightManager::RoomInfoModel()->PlayId()});
    // About 1.2 seconds have passed since the leave was asked for. The game over has to finish it
    // now, with the home open and no loading cover left over it.
    hand.Wait(0.2);
    EXPECT_TRUE(leaving.Finished());
    EXPECT_TRUE(ViewHelper::GetMediator<HomeMediator>());
    hand.Wait(1);
    EXPECT_TRUE(Launcher::Model<LoadingModel>()->IsCanClose()) << "the home is covered";
}

TEST_F(DuelTest, AServerThatHasNoSuchDuelAnyMoreEndsItAtHome) {
    AllowError("");
    using Error = StandIns::ApiError;
    // Being at home is not enough; the toast must also tell the player that the duel is over.
    auto expectHome = [&](const std::string& what, double seconds) {
        hand.WaitUntil([] { return bool(ViewHelper::GetMediator<HomeMediator>()); }, what, seconds);
        EXPECT_EQ(Toast(), Game::Text(LanguageKey::DuelIsOver));
    };
    Begin("guide");
    world.server.Fail("/v3/api/tovrin/play", Error(HttpErrorCode::RoomNotExist, "gone"), 1);
    // A leave from a room that the server no longer has counts as done, so the call reports
    // success.
    EXPECT_TRUE(Await(Controller()->DisposeController(EnumQuitGameReasonType::exitGame)));

    Meet("guide");
    // The pick is refused, and so is the sync that may follow it, so neither gives the client a
    // battle to go on with.
    world.server.Fail("/v3/api/tovrin/selected/sprite", Error(HttpErrorCode::RoomNotExist, "gone"), 1);
    world.server.Fail("/v3/api/tovrin/sync/play", Error(HttpErrorCode::RoomNotExist, "gone"), 1);
    Pick();
    expectHome("a refused pick does not end it", 3);

    Meet("guide");
    // Here it is the number of refusals that ends the duel: three syncs in a row fail, and home
    // must be reached within 6 seconds.
    Refuse("sync/play", 3);
    Controller()->TryReSyncGameConnect();
    expectHome("three refusals do not end it", 6);
}

} // namespace Tovrin
