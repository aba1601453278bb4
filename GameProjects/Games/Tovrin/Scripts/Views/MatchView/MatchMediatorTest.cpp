/*
 * Plays the matching screen as a user would, with a test server and host that can refuse, delay or
 * lose what is sent. A test sets up the trouble first, then opens the search, and judges the
 * outcome by the screen that is left, the last toast and the number of requests. SeeHome holds the
 * shared check for an ending at home, and ConfirmWithoutPick the shared start for a lost pick
 * message.
 */
#include "Tovrin/Scripts/Views/MatchView/MatchMediator.h"
#include "GameLauncher/Common/Loading/LoadingModel.h"
#include "Tovrin/Scripts/FightContext/FightManager.h"
#include "Tovrin/Scripts/GameContext/Define/HttpErrorCode.h"
#include "Tovrin/Scripts/GameContext/Model/UserGameModel.h"
#include "Tovrin/Scripts/Views/HomeView/HomeMediator.h"
#include "Tovrin/Testing/MatchFixture.h"
#include <algorithm>

namespace Tovrin {
namespace {

class Matching : public MatchFixture {
protected:
    // Looked up on each call, because a second match runs on a fresh screen.
    Ref<MatchView> View() const { return ViewHelper::GetMediator<MatchMediator>()->View(); }
    auto Count(const std::string& method, const std::string& path) const {
        return std::ranges::count(Requests(path), method, &StandIns::ApiRequest::method);
    }
    void SeeHome(double seconds = 10) {
        hand.SeeGone("MatchView", seconds);
        EXPECT_TRUE(ViewHelper::GetMediator<HomeMediator>());
        // Home alone is not enough: the battle of the matched room must have ended too.
        EXPECT_FALSE(FightManager::Instance()->IsRunning());
    }
    // The server's word that the sprites are to be picked gets lost.
    void ConfirmWithoutPick() {
        // Has to be said before the search opens, so that the message is already blocked when the
        // server sends it.
        Say("message OSTREL_TOVRIN_SELECT_SPRITE drop");
        OpenMatching();
        WaitForConfirmKey();
        hand.Tap("ConfirmBtn");
    }
};

TEST_F(Matching, ARefusedJoinIsRepeatedUnlessTheUserIsBarred) {
    StartAsRegular();
    world.server.Fail("/v3/api/tovrin/match", {HttpErrorCode::Punishment, "Barred"}, 1);
    OpenMatching();
    SeeHome();
    // One request shows that a barred user is not tried again.
    EXPECT_EQ(Count("POST", "match"), 1);

    Refuse("match");
    OpenMatching();
    hand.See("MatchSuccess");
    // One from the barred search, one refused and one accepted. The refused one opens a new search
    // and sends 0; its repetition sends the time at which that search began.
    ASSERT_EQ(Count("POST", "match"), 3);
    EXPECT_EQ(Requests("match")[1].Number("joinTime"), 0);
    EXPECT_NE(Requests("match")[2].Number("joinTime"), 0);
}

TEST_F(Matching, AJoinWhoseReplyIsLostGoesOnAsTheSameSearch) {
    StartAsRegular();
    world.server.replies.Inject(world.server.WholePath("tovrin/match"), {.damaged = true}, 1);
    OpenMatching();
    WaitForConfirmKey();
    hand.See("ConfirmBtn", 0);
    // The damaged reply leads to a second request, although the match then goes on as usual.
    EXPECT_EQ(Count("POST", "match"), 2);
}

TEST_F(Matching, ANewUsersGuideConfirmsAndBothPortraitsAreTicked) {
    Start();
    OpenMatching();
    hand.See(Game::Text(LanguageKey::TapToAccept), 20);
    hand.Wait(1);
    hand.Tap("ConfirmBtn");
    hand.See("OwnConfirmIcon");
    hand.See("EnemyConfirmIcon");
    hand.See("2/2 ready");
    hand.See("SelectCharacterView");
    // The tap finishes the guide and may press the button too, but a single confirmation must go
    // out.
    EXPECT_EQ(Count("POST", "match/confirm"), 1);
    EXPECT_FALSE(ViewHelper::GetMediator<MatchMediator>());
}

TEST_F(Matching, CancellingAsksFirstAndARefusalKeepsTheSearch) {
    Say("tovrin rival absent");
    StartAsRegular();
    OpenMatching();
    // The first pass has the server refuse the exit, so the screen must remain. The second goes
    // through, which makes two DELETE requests in all.
    for (bool isRefused : {true, false}) {
        hand.Wait(1);
        hand.Tap("CancelMatchBtn");
        hand.See("Stop looking for a rival?");
        hand.Wait(0.5);
        if (isRefused) Refuse("match");
        hand.Tap("Stop");
        hand.Wait(1);
        EXPECT_EQ(bool(ViewHelper::GetMediator<MatchMediator>()), isRefused);
    }
    SeeHome();
    EXPECT_EQ(Count("DELETE", "match"), 2);
}

TEST_F(Matching, ASearchWithoutARivalEndsAtHomeByTheServersWordOrTheClock) {
    StartAsRegular();
    Say("tovrin rival absent");
    OpenMatching();
    hand.Wait(1);
    auto firstTip = View()->MatchTip->GetText();
    hand.See("00:07");
    // The tips must have moved on by the seventh second.
    EXPECT_NE(View()->MatchTip->GetText(), firstTip);
    SeeHome(20);
    EXPECT_EQ(Toast(), Game::Text(LanguageKey::NobodyIsFree));

    Say("tovrin rival absent");
    // Without the server's word only the screen's own limit of 35 seconds is left, so 00:34 is the
    // last time shown and home follows within two seconds.
    Say("message OSTREL_TOVRIN_MATCH_FAILED drop");
    OpenMatching();
    hand.See("00:34", 36);
    SeeHome(2);
    EXPECT_EQ(Toast(), Game::Text(LanguageKey::NoMatch));
}

TEST_F(Matching, ASeasonThatEndsDuringTheSearchCoversNoHome) {
    StartAsRegular();
    // With the game info emptied the season counts as over at the first look at the clock, before
    // a join is sent. The late reply therefore meets the request to leave the queue, and home must
    // not wait for it.
    Game::Model<UserGameModel>()->SetGameInfo({});
    world.server.replies.Inject("/v3/api/tovrin/match", {.lateSeconds = 5}, 1);
    OpenMatching();
    SeeHome(1);
    EXPECT_EQ(Toast(), Game::Text(LanguageKey::SeasonHasEnded));
    EXPECT_EQ(Count("DELETE", "match"), 1);
    hand.Wait(1);
    EXPECT_TRUE(Launcher::Model<LoadingModel>()->IsCanClose());
}

TEST_F(Matching, ARivalWhoDoesNotConfirmLeadsToASecondMatchThatReachesItsPick) {
    StartAsRegular();
    Say("tovrin rival declines");
    OpenMatching();
    WaitForConfirmKey();
    hand.Tap("ConfirmBtn");
    hand.See("MatchingTime", 20);
    EXPECT_EQ(Toast(), Game::Text(LanguageKey::NoMatch));
    // The second search carries on the time of the first, both on the clock and in the joinTime it
    // sends.
    EXPECT_NE(View()->MatchingTime->GetText(), "00:00");
    EXPECT_FALSE(ViewHelper::GetMediator<HomeMediator>());
    hand.See("SelectCharacterView", 20);
    EXPECT_NE(Requests("match").back().Number("joinTime"), 0);
}

TEST_F(Matching, NotConfirmingEndsAtHomeEvenWhenTheCancellationIsLost) {
    StartAsRegular();
    for (bool isLost : {false, true}) {
        // In the second pass no cancellation arrives, so the end of the countdown has to bring the
        // user home.
        if (isLost) Say("message OSTREL_TOVRIN_MATCH_CANCEL drop");
        OpenMatching();
        WaitForConfirmKey();
        SeeHome(20);
        EXPECT_EQ(Toast(), Game::Text(LanguageKey::NoMatch));
    }
}

TEST_F(Matching, AGroupWhoseJoinTheHostNeverAnswersIsLeftWithTheRoom) {
    StartAsRegular();
    // The host does join the group but its answer is lost, so the client has no word of it. The
    // group must still be left in the end.
    world.host.answers.Inject("joinRoom", {.dropped = true});
    OpenMatching();
    hand.See("MatchSuccess");
    auto groupId = Game::Model<MatchModel>()->MatchGroupData().imGroupId;
    EXPECT_TRUE(world.host.messages.IsInGroup(groupId));
    hand.WaitUntil([&] { return !world.host.messages.IsInGroup(groupId); }, "the group is not left", 40);
}

TEST_F(Matching, ALostPickMessageIsFetchedWhenTheCountdownHasEnded) {
    AllowError("尝试执行断线重连机制来抓回战斗");
    StartAsRegular();
    ConfirmWithoutPick();
    // The pick can come only from the snapshot that HandleTimeout asks for.
    hand.See("SelectCharacterView", 20);
}

TEST_F(Matching, APickThatIsFetchedOffersOnlySpritesThatCanBeShown) {
    for (auto unknown : {"HomeDressUp", "没有加载该动作", "尝试执行断线重连机制来抓回战斗"}) AllowError(unknown);
    Say("mood newer");
    StartAsRegular();
    ConfirmWithoutPick();
    hand.See("SelectCharacterView", 20);
    hand.Wait(1.5);
    hand.Tap("SureButton");
    hand.See("Confirmed");
}

TEST_F(Matching, ADuelThatBeginsWithoutTheNetworkIsNotForfeited) {
    AllowError("尝试执行断线重连机制来抓回战斗");
    StartAsRegular();
    // Both gaps are shorter than the 15 seconds of DisconnectTimeout, so the client has to wait
    // for the connection instead of giving up.
    for (double secondsGone : {3, 11}) {
        SCOPED_TRACE(secondsGone);
        // Counted anew in each pass, because closing the game at the end of one leaves the room
        // with a DELETE of its own.
        auto left = Count("DELETE", "play");
        ConfirmWithoutPick();
        // Going offline with less than a second left makes the countdown run out while there is no
        // connection.
        hand.WaitUntil([] { return Game::Model<MatchModel>()->ConformLeftSecond() < 1; }, "the time does not run out",
                       30);
        world.host.SetOnline(false);
        hand.Wait(secondsGone);
        world.host.SetOnline(true);
        hand.SeeGone("MatchView", 10);
        EXPECT_TRUE(FightManager::Instance()->IsGaming());
        EXPECT_EQ(Count("DELETE", "play"), left);
        Restart();
    }
}

TEST_F(Matching, ALostNetworkEndsAtHomeInEveryPhase) {
    AllowError("QuitIMGroup failed");
    AllowError("RequestQuitGameCommand");
    StartAsRegular();
    // The three phases take the three branches of OnDisconnectDurationChanged. The last is the
    // slowest, as it waits and asks the server before it gives up, hence the long limit below.
    for (std::string phase : {"searching", "found", "confirmed"}) {
        SCOPED_TRACE(phase);
        Say("tovrin rival declines");
        OpenMatching();
        phase == "searching" ? hand.Wait(0.5) : WaitForConfirmKey();
        if (phase == "confirmed") {
            hand.Tap("ConfirmBtn");
            hand.See("OwnConfirmIcon");
        }
        world.host.SetOnline(false);
        hand.WaitUntil([] { return bool(ViewHelper::GetMediator<HomeMediator>()); }, "the home does not open", 45);
        SeeHome(1);
        world.host.SetOnline(true);
        hand.Wait(5);
    }
}

TEST_F(Matching, TheLastTicketMayBeGoneAtTheConfirmation) {
    StartAsRegular();
    OpenMatching();
    WaitForConfirmKey();
    // The ticket goes after the match is found, so the refusal falls on the confirmation. It must
    // not be repeated, and the toast comes from the server's cancellation.
    Say("tovrin set tickets 0");
    hand.Tap("ConfirmBtn");
    SeeHome();
    EXPECT_EQ(Toast(), Game::Text(LanguageKey::NoTicketsLeft));
    EXPECT_EQ(Count("POST", "match/confirm"), 1);
}

TEST_F(Matching, TheBackKeyAsksUntilARivalIsFound) {
    StartAsRegular();
    OpenMatching();
    hand.Wait(0.3);
    world.host.PressBack();
    hand.See("Stop looking for a rival?");
    // The question is still open when the rival is found and has to vanish by itself. A further
    // press of the back key must not bring it up again.
    WaitForConfirmKey();
    world.host.PressBack();
    hand.Wait(0.5);
    hand.SeeGone("Stop looking for a rival?", 0);
    hand.Tap("ConfirmBtn");
    hand.See("SelectCharacterView");
}

TEST_F(Matching, ANewUserWhoIgnoresTheGuideCanMatchAgain) {
    Start();
    OpenMatching();
    hand.See(Game::Text(LanguageKey::TapToAccept), 20);
    SeeHome(20);
    // The guide has to go together with the screen it points at.
    hand.SeeGone(Game::Text(LanguageKey::TapToAccept), 0);
    OpenMatching();
    hand.See("MatchSuccess", 20);
    Close();
}

TEST_F(Matching, ClosingTheGameLeavesTheQueueOrTheRoom) {
    StartAsRegular();
    OpenMatching();
    hand.Wait(1);
    Restart();
    // In the queue, closing cancels the search. Once a match is found, it leaves the room instead,
    // as the last check shows.
    EXPECT_EQ(Count("DELETE", "match"), 1);

    OpenMatching();
    WaitForConfirmKey();
    Close();
    hand.Wait(1);
    EXPECT_EQ(Count("DELETE", "play"), 1);
}

} // namespace
} // namespace Tovrin
