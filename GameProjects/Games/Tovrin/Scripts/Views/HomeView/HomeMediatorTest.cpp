/*
 * Plays the home from the outside: a simulated hand taps and looks, while the simulated host and
 * server in `world` send refreshes, delay or damage replies and count calls. Tests set the
 * player's state with Say, start the game and compare what is on screen with the requests and host
 * calls made. Many depend on timing, so the waits between steps are part of what is tested. Faults
 * injected into the replies stay until they are cleared or used up, which is why loops clear them
 * before the next turn.
 */
#include "Tovrin/Scripts/Views/HomeView/HomeMediator.h"
#include "GameLauncher/Common/CommonLanguage/CommonLanguages.h"
#include "GameLauncher/Common/CommonLanguage/ELanguageKey.h"
#include "GameLauncher/Common/Loading/LoadingModel.h"
#include "Tovrin/Scripts/GameContext/Command/ViewCommands.h"
#include "Tovrin/Scripts/Views/HomeView/DressUp/HomeDressUp.h"
#include "Tovrin/Scripts/Views/MatchView/MatchMediator.h"
#include "Tovrin/Testing/TovrinFixture.h"
#include "standins/games/tovrin/rules/Career.h"
#include "standins/games/tovrin/rules/Unlocks.h"

namespace Tovrin {

namespace {

class TovrinHome : public TovrinFixture {
protected:
    // Looked up on each call, because several tests remove the home and open another; a kept
    // reference would point to the old one.
    static Held<HomeMediator> Home() { return ViewHelper::GetMediator<HomeMediator>(); }
    static Ref<SceneObject> Item(const std::string& path) {
        return Home()->View()->HomeDressUpContent->Owner()->Find(path);
    }
    int Calls(const char* method) const { return world.host.calls.Count(method); }
    int Reports(const std::string& text) const {
        return std::ranges::count_if(world.host.calls.Lines("reportBusiness"),
                                     [&](auto& line) { return line.contains(text); });
    }
    // Longer than the 0.5 s the panels need for a slide, where the second wave starts at 0.2 s and
    // takes 0.3 s.
    void Settle() { hand.Wait(0.7); }
    // Lets movement end first. Tests that need a tap at an exact moment use hand.Tap instead.
    void Tap(const Setup::Place& place) {
        Settle();
        hand.Tap(place);
    }
    void Refresh() {
        world.host.Tell("refreshHomePage");
        Settle();
    }
};

TEST_F(TovrinHome, ANewUserIsLedToMatchingByOneGuideAndNoPopUp) {
    Start();
    hand.See("Tap here to find a rival!");
    Refresh();
    EXPECT_TRUE(Requests("notice").empty());
    Tap("GuideView/Btn_Match");
    hand.WaitUntil([] { return ViewHelper::GetMediator<MatchMediator>() && !Home(); }, "matching has not begun");
    EXPECT_FALSE(ViewHelper::GetMediator<GuideMediator>());
}

TEST_F(TovrinHome, ANewUserWhoLooksAtTheRankingWhenASeasonOpensIsNotLockedInByTheGuide) {
    Say("tovrin season disabled");
    // An empty list keeps the notice window from covering the ranking or the guide.
    world.server.On("GET", "/v3/api/tovrin/notice",
                    [](const StandIns::ApiRequest&) { return Json::Parse(R"({"notices": []})"); });
    Start();
    Tap("NaviBtn_Rank");
    Say("tovrin season running");
    Settle();
    // The season has opened while the ranking is in front, so the guide has to wait for the return
    // to the home tab below.
    EXPECT_FALSE(ViewHelper::GetMediator<GuideMediator>());
    Tap("NaviBtn_Home");
    hand.See("Tap here to find a rival!");
}

TEST_F(TovrinHome, NewsIsToldOnceAndInOrderThoughTheHostRefreshes) {
    Say("tovrin set plays 1");
    Say("tovrin set points 350");
    Start();
    hand.See("Double Time");
    Refresh();
    // Items join the square in the show, which comes after all announcements; finding one here
    // would spoil the surprise.
    EXPECT_FALSE(Item("60/401")) << "the show has been given away";
    for (auto next : {"Tacet", "Triplet", "Bugle Spring"}) {
        Tap("Btn_Enter");
        hand.See(next);
    }
    // TellNews asks for notices only when the news is empty, and this entry is still being told.
    EXPECT_TRUE(Requests("notice").empty());
    Tap("Btn_Skip");
    // HideUI moves the panels for 0.5 s, pauses for 1 s and fades the skip key in for 0.24 s, 1.74
    // s in all. This wait and the 0.7 s within Tap make 2.2 s.
    hand.Wait(1.5);
    Tap("Btn_SkipTween");
    hand.See("NoticeView", 4);
    EXPECT_TRUE(Item("61/501"));
    EXPECT_TRUE(Sound("Dress_Chimes"));
    Tap("Panel/Btn_Close");
    // Neither the told news nor the notice that has been read may come back with a refresh.
    Refresh();
    hand.SeeGone("NoticeView", 1);
    EXPECT_FALSE(Home()->View()->IsMasked());
}

TEST_F(TovrinHome, ACloseDuringTheShowIsQuiet) {
    Say("tovrin set plays 1");
    Start();
    hand.See("Double Time");
    Tap("Btn_Enter");
    hand.Wait(1.2);
    Close();
    Settle();
}

TEST_F(TovrinHome, AFirstReplyThatNeverComesEndsInTheErrorExit) {
    world.server.Fail("/v3/api/tovrin/home", {4, "Too late"}, 2);
    BeginStart();
    EXPECT_TRUE(AnswerDialog(true).contains("could not be loaded"));
}

TEST_F(TovrinHome, AFailedReplyKeepsTheLastOnesSquareMusicAndMedalAndSaysSo) {
    AllowError("GetUserGameDataCommand");
    StartAsRegular();
    // The next visit starts with a refused request, so all it can show is what the last good reply
    // left behind.
    ViewHelper::Remove(Home());
    Settle();
    Refuse("home", -1);
    Run<OpenHomeCommand>();
    hand.WaitUntil([&] { return Toast() == Game::Text(LanguageKey::HomeNotLoaded); }, "nothing is said");
    hand.WaitUntil([&] { return Sound("bgm"); }, "the square is silent");
    EXPECT_TRUE(Item("80/201"));
    hand.See("RankMedalView");

    // Both counts are taken after the toast for opening the home, so the rest of the test sees
    // only what the home asks by itself.
    int told = Calls("showToast"), asked = Requests("home").size();
    hand.Wait(7);
    // From here the replies arrive but are damaged, so that retries meet a second kind of failure.
    world.server.replies.Inject(world.server.WholePath("tovrin/home"), {.damaged = true});
    hand.Wait(15);
    EXPECT_GE(Requests("home").size(), asked + 3);
    EXPECT_EQ(Calls("showToast"), told) << "nobody waits for what the home asks by itself";
}

TEST_F(TovrinHome, RefreshesDuringALateReplyBecomeOneThatComesAfterIt) {
    StartAsRegular();
    auto before = Requests("home").size();
    // The first refresh is held for 3 s while the three turns of the loop take 2.1 s, so the
    // second and third fall within it. They merge into one request, which makes two in all and
    // brings the last value, 4.
    world.server.replies.Inject(world.server.WholePath("tovrin/home"), {.lateSeconds = 3}, 1);
    for (auto tickets : {"tovrin set tickets 2", "tovrin set tickets 3", "tovrin set tickets 4"}) {
        Say(tickets);
        Settle();
    }
    hand.Wait(3);
    hand.See(":4/5");
    EXPECT_EQ(Requests("home").size(), before + 2);
}

TEST_F(TovrinHome, NewsWaitsUntilTheSquareIsSeen) {
    StartAsRegular();
    Tap("NaviBtn_Rank");
    Say("tovrin set points 250");
    Settle();
    // The news has come in, but TellNews holds it back while the ranking covers the square.
    hand.SeeGone("Btn_Enter", 0);
    Tap("NaviBtn_Home");
    hand.See("Btn_Enter");
}

TEST_F(TovrinHome, NewsOutlastsTheVisitThatHasAskedForItAndNothingIsGivenAwayBefore) {
    StartAsRegular();
    Settle();
    // While the player looks for a rival, and when another visit has had its own reply.
    struct Late {
        int seconds, points;
        const char *skill, *sprite;
    };
    // The waits up to the return add up to 0.7 + 2 + 0.7 + 0.7 = 4.1 s, so a reply 2 s late
    // arrives before it and one 8 s late can arrive after it. The points differ so that the second
    // turn has news of its own.
    for (auto late : {Late{2, 250, "Tacet", "9/109"}, {8, 350, "Triplet", "11/111"}}) {
        SCOPED_TRACE(late.skill);
        Say("tovrin rival absent");
        world.server.replies.Inject(world.server.WholePath("tovrin/home"), {.lateSeconds = double(late.seconds)}, 1);
        Say(Format("tovrin set points {}", late.points));
        Tap("Btn_Match");
        hand.See("MatchView");
        hand.Wait(2);
        Tap("CancelMatchBtn");
        Tap("Stop");
        hand.See("HomeView");
        // Runs at every poll, so an item that turns up too early is caught at any moment before
        // the announcement.
        auto isTold = [&] {
            EXPECT_EQ(Item(late.sprite), nullptr) << "the show has been given away";
            return Setup::IsVisible(late.skill);
        };
        hand.WaitUntil(isTold, "the sprite is not announced");

        // It has not been seen until it is closed.
        ViewHelper::Remove(Home(), false);
        Run<OpenHomeCommand>();
        hand.SeeGone(late.skill, 0.1);
        // Removing the home cut TellNews off before it could forget the entry, so the new visit
        // tells it from the start.
        hand.See(late.skill);
        Tap("Btn_Enter");
        Tap("Btn_Enter");
        // The mask is held through announcements and show, so its absence together with the item
        // means that the show is over.
        hand.WaitUntil([&] { return Item(late.sprite) && !Home()->View()->IsMasked(); }, "there is no show", 20);
    }
}

TEST_F(TovrinHome, ADeadLineHoldsTheMatchKeyForOneRequestAndIsToldOnce) {
    StartAsRegular();
    // With 0 tickets too, the player must hear of the dead line and not of missing tickets, as
    // nothing could be checked.
    for (int tickets : {5, 0}) {
        Say(Format("tovrin set tickets {}", tickets));
        // Lets the refresh that follows the ticket change get its answer before the line goes
        // dead.
        hand.Wait(2);
        world.server.replies.Inject("*", {.lateSeconds = 30, .damaged = true});
        int told = Calls("showToast");
        Tap("Btn_Match");
        hand.Wait(1);
        EXPECT_TRUE(world.host.screen.loading.Value()) << "there is no spinner";
        // One request fails after 30 s; 32 s leave room for that one but not for a second.
        hand.WaitUntil([] { return Launcher::Model<LoadingModel>()->IsCanClose(); }, "the keys stay covered", 32);
        EXPECT_FALSE(Home()->View()->IsMasked());
        hand.Wait(1);
        EXPECT_EQ(Calls("showToast"), told + 1);
        hand.SeeGone(Game::Text(LanguageKey::OutOfTickets), 0);
        world.server.replies.ClearFaults();
    }
}

// The home goes on asking by itself; the tap may meet such a try, or come between two.
TEST_F(TovrinHome, ADeadLineHoldsTheMatchKeyForTwoRequestsAtMostWhileTheHomeRetries) {
    AllowError("失败: 4");
    for (int secondOfTap : {10, 33, 130}) {
        SCOPED_TRACE(secondOfTap);
        StartAsRegular();
        Settle();
        Say("tovrin set tickets 0");
        hand.See(":0/5");
        Settle();
        world.server.replies.Inject("*", {.lateSeconds = 30, .damaged = true});
        Refresh();
        hand.Wait(secondOfTap);
        // Not the fixture's Tap, whose extra 0.7 s would shift the chosen second.
        hand.Tap("Btn_Match");
        hand.Wait(1);
        int told = Calls("showToast");
        // At worst the tap waits for a try that has just begun and then for its own, 30 s each.
        hand.WaitUntil([] { return Launcher::Model<LoadingModel>()->IsCanClose(); }, "the keys stay covered", 61);
        hand.Wait(1);
        EXPECT_GT(Calls("showToast"), told) << "nobody knows why it ends";
        world.server.replies.ClearFaults();
        Close();
    }
}

TEST_F(TovrinHome, WithoutANetworkAndOnADeadLineItSaysSoOnce) {
    for (auto logged : {"失败: 3", "失败: 4"}) AllowError(logged);
    for (bool isOnline : {false, true}) {
        SCOPED_TRACE(isOnline);
        StartAsRegular();
        Settle();
        int told = Calls("showToast");
        world.host.SetOnline(isOnline);
        world.server.replies.Inject("*", {.lateSeconds = 30, .damaged = true});
        for (int refreshes = 0; refreshes < 3; ++refreshes) {
            Refresh();
            hand.Wait(10);
        }
        // With three turns of 10.7 s before it, the dead line lasts about 152 s and still brings a
        // single toast.
        hand.Wait(120);
        EXPECT_EQ(Calls("showToast"), told + 1);
        world.server.replies.ClearFaults();
        world.host.SetOnline(true);
        Close();
    }
}

TEST_F(TovrinHome, TheMatchKeySaysWhyNot) {
    StartAsRegular();
    Say("tovrin season end");
    Tap("Btn_Match");
    hand.WaitUntil([&] { return Toast() == "This season has ended"; }, "there is no toast");
    // An ended season is refused before the server is asked.
    EXPECT_TRUE(Requests("match/check").empty());

    Say("tovrin season running");
    world.server.Fail("/v3/api/tovrin/match/check", {443150, "Wait 30 s"});
    Tap("Btn_Match");
    hand.See("Wait 30 s");
    Tap(Game::Text(LanguageKey::Ok));

    Say("tovrin set tickets 0");
    Tap("Btn_Match");
    hand.See(Game::Text(LanguageKey::OutOfTickets));
    Tap(Game::Text(LanguageKey::Ok));
    Settle();
    // Counted over the whole test: agreeing to the ticket message opens the panel, agreeing to the
    // server's refusal above does not.
    EXPECT_EQ(Calls("openDailyTaskPanel"), 1);
    EXPECT_FALSE(Home()->View()->IsMasked());
}

TEST_F(TovrinHome, ATicketThatHasComeBackMeanwhileWillDo) {
    StartAsRegular();
    Say("tovrin set tickets 0");
    hand.See(":0/5");
    // Minutes for one ticket, turned into seconds. No command follows that would announce the
    // ticket, so the screen's last word was 0 when the key is tapped.
    hand.Wait(60 * StandIns::SongQuiz::Tickets::MinutesForOne);
    Tap("Btn_Match");
    hand.See("MatchView");
}

TEST_F(TovrinHome, TabsPanelsAndScrollingReachTheHost) {
    StartAsRegular();
    Tap("NaviBtn_Rank");
    Tap("NaviBtn_Rank");
    // The second tap meets a tab that is already selected and must not reach the host.
    EXPECT_EQ(Calls("switchToRank"), 1);
    auto asked = Requests("home").size();
    Tap("NaviBtn_Home");
    Settle();
    EXPECT_EQ(Requests("home").size(), asked + 1);

    EXPECT_EQ(Reports("tovrin_home_move"), 0);
    hand.Drag({Home()->View()->HomeDressUpSR->Owner(), "Btn_SeasonAward"}, 0.5);
    Tap("Btn_HideAll");
    Tap("Btn_ShowAll");
    Settle();
    // Hiding and showing must end at the exact resting place, without a remainder of the slide.
    EXPECT_EQ(Home()->View()->NavigationBar->AnchoredPosition(), Vec2());
    Close();
    EXPECT_EQ(Reports("tovrin_home_move"), 1);
    EXPECT_EQ(Reports(":2}"), 1);
}

TEST_F(TovrinHome, ADoubleTapThatBringsTheHomeBackOpensNoPage) {
    StartAsRegular();
    Settle();
    // Taken while the home is there, since the tab cannot be located once it is removed.
    Vec2 tab = Setup::WhereToTap("NaviBtn_Record");
    ViewHelper::Remove(Home());
    Run<OpenHomeCommand>();
    hand.Wait(0.2);
    // Comes 0.2 s after the home opens, like the second half of a double tap; the same spot works
    // again once things have settled.
    hand.Tap(tab);
    Settle();
    EXPECT_EQ(Calls("switchToRecord"), 0);
    hand.Tap(tab);
    EXPECT_EQ(Calls("switchToRecord"), 1);
}

TEST_F(TovrinHome, TheSquareKeepsTheHighestLevelAndItsSpritesAnswer) {
    StartAsRegular();
    ExpectError("未找到解锁资源的Id，id：");
    // 203 and 202 belong to the same place, 80, and the higher one stays although the lower comes
    // later. 999 is unknown and only logs the expected error; 801 after it is still placed.
    Home()->View()->Get<HomeDressUp>()->LoadShowDressUp({203, 999, 202, 801});
    EXPECT_EQ(Item("80")->ChildCount(), 1);
    EXPECT_TRUE(Item("80/203"));
    EXPECT_EQ(Item("85/801")->ChildCount(), 1);

    Tap(Item("3/103")->Child(0)->Child(0));
    hand.See("Backbeat");
    Tap("SpriteDetailsView/Popup/Panel/CloseKey");
    hand.SeeGone("Backbeat");
}

TEST_F(TovrinHome, TheHostCanSilenceTheSquareAfterTheHomeWasAway) {
    Say("tovrin set points 250");
    StartAsRegular();
    Settle();
    ViewHelper::Remove(Home(), false);
    Run<OpenHomeCommand>();
    Settle();
    // Without sound at this point the silence below would prove nothing.
    ASSERT_TRUE(Sound("bgm") && Sound("Dress_Water"));
    hand.Tap("Btn_Task");
    hand.WaitUntil([&] { return !Sound("bgm") && !Sound("Dress_Water"); }, "the square still sounds");
}

TEST_F(TovrinHome, EachKeyOpensItsPage) {
    StartAsRegular();
    auto& screen = world.host.screen;
    for (auto key : {"Btn_Desc", "Btn_SeasonAward", "Btn_JoinChat", "Btn_BackPack", "Btn_Task", "Img_SeasonTime"}) {
        Tap(key);
        hand.WaitUntil([&] { return !screen.Pages().empty(); }, std::string(key) + " has opened nothing");
        // The next key must start with no page open, or its wait would succeed at once.
        screen.ClosePage();
    }
    Tap("Btn_LeftBtnExpand");
    for (auto [key, popup] : {std::pair{"Btn_Notice", "NoticeView"}, {"Btn_Setting", "OptionView"}}) {
        Tap(key);
        hand.See(popup);
        Settle();
        world.host.Tell("onBackPressed");
        hand.SeeGone(popup);
    }
    Tap("NaviBtn_Record");
    EXPECT_EQ(Calls("switchToRecord"), 1);
}

TEST_F(TovrinHome, MatchingNeedsTheMicrophoneAndACurrentClient) {
    StartAsRegular();
    world.host.common.allowsMicrophone = false;
    Tap("Btn_Match");
    hand.WaitUntil([&] { return Toast() == CommonLanguages::Get(ELanguageKey::MicrophoneNeeded); },
                   "nothing tells why there is no match");
    world.host.common.allowsMicrophone = true;

    Say("tovrin update app");
    Tap("Btn_Match");
    AnswerDialog(false);
    Settle();
    EXPECT_FALSE(Home()->View()->IsMasked());

    Say("tovrin update packages");
    Tap("Btn_Match");
    hand.WaitUntil([] { return !Game::Context(); }, "the game has not closed");
    // Covers all three attempts: microphone, app update and package update each stop the match
    // before its check.
    EXPECT_TRUE(Requests("match/check").empty());
}

TEST_F(TovrinHome, ANewConfigurationIsLoadedBeforeMatching) {
    StartAsRegular();
    // Compared after the match view is up, which shows that the tap itself brought the new tables
    // in.
    auto before = Game::Model<Tables>()->ConfigId();
    Say("tovrin update config");
    Tap("Btn_Match");
    hand.See("MatchView");
    EXPECT_NE(Game::Model<Tables>()->ConfigId(), before);
}

TEST_F(TovrinHome, ANewSeasonIsSettledThenItsSkippedShowFillsTheSquareAndItsRewardIsClaimed) {
    Say("tovrin set plays 1");
    Say("tovrin set points 3000");
    Say("tovrin season next");
    Start();
    for (auto key : {"Btn_GoOn", "SeasonSettleView/Btn_Close"}) {
        hand.See(key);
        Tap(key);
    }
    // Each step with a sprite has its own announcement, and each needs one tap.
    for (auto& step : StandIns::SongQuiz::UnlockSteps)
        if (SpriteOf(step)) Tap("Btn_Enter");
    Tap("Btn_Skip");
    hand.Wait(1.5);
    Tap("Btn_SkipTween");
    hand.See("NoticeView", 4);
    // A skipped show must leave every layer as a full one would: one item, with no change half
    // done.
    for (auto& layer : Home()->View()->HomeDressUpContent->Owner()->GetAllInChildren<HomeDressUpLayerNode>()) {
        EXPECT_EQ(layer->Owner()->ChildCount(), 1) << layer->Owner()->Name();
        EXPECT_EQ(layer->OldDressUpRes(), layer->NewDressUpRes());
    }
    EXPECT_TRUE(Item("80/203"));
    EXPECT_TRUE(Home()->View()->HomeDressUpSR->Enabled());

    Tap("Panel/Btn_Close");
    Tap("Btn_Receive");
    hand.WaitUntil([&] { return world.host.screen.PressRow(0); }, "there is no reward to claim");
    hand.SeeGone("NoReceiveBg");
    // A claimed reward may lift the tickets above 5.
    hand.See(":8/5");
}

} // namespace

} // namespace Tovrin
