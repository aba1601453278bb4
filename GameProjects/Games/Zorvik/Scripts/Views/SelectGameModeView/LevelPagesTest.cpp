/*
 * Plays the select screen as a user would, with taps and swipes, and checks the page, the texts,
 * the model and the requests sent. LevelPagesTest opens the screen straight on a level, mostly
 * after a single win, so that open and locked levels lie side by side. AfterAWinTest goes the
 * whole way instead, from a room through a fight to the level that it opens.
 */
#include "Zorvik/Scripts/Config/Tables.h"
#include "Zorvik/Scripts/GameContext/Command/ViewsCommand/ViewCommands.h"
#include "Zorvik/Scripts/GameContext/Match/MatchModel.h"
#include "Zorvik/Scripts/GameContext/ZorvLobbyController.h"
#include "Zorvik/Scripts/Skeleton/BossControl.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/Panels/LevelBossPanel/LevelBossPanel.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/SelectGameModeMediator.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/SelectGameModeView.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/SwitchLevelView/SwitchLevelMediator.h"
#include "Zorvik/Scripts/Views/UnLockLevelView/UnLockLevelMediator.h"
#include "Zorvik/Testing/FightFixture.h"
#include "standins/games/zorvik/ZorvikStandIn.h"

namespace Zorvik {
namespace {

struct LevelPagesTest : ZorvikFixture {
    void OpenOn(const std::string& levelId) {
        Run<SelectGameModeViewCommand>(true, &Level(levelId));
        hand.Wait(1);
    }
    // The win is set before Start, so the game begins with it. The tests then count on 101 and 102
    // being open, and on 103 and 107 being locked.
    void OpenAfterOneWin() {
        PublishNoNotices();
        Say("zorvik win 101");
        Start();
        hand.Wait(2);
        OpenOn("102");
    }
    static const LevelConfigData& Level(const std::string& id) { return Game::Model<Tables>()->TbLevelConfig.Get(id); }
    Ref<LevelBossActor> Page() { return WaitFor<SelectGameModeMediator>()->View()->LevelBossPanel->CurrentBossActor(); }
    // A page can hold two levels; the first one stands for it.
    std::string LevelOnPage() { return Page()->Levels()[0]->LevelID; }
    void Swipe(float distance) {
        // Centred on x = 375: a distance of 700 runs from 25 to 725, and -140 from 445 to 305.
        hand.Drag({Vec2{375 - distance / 2, 900}, Vec2{375 + distance / 2, 900}}, 0.6);
        // Longer than the slider's transition of 0.3 s, so the page has come to rest when its
        // position is read.
        hand.Wait(0.4);
    }
};

TEST_F(LevelPagesTest, ASwipeTurnsOnePageAndALockedLevelSaysWhatOpensIt) {
    OpenAfterOneWin();
    hand.See("First win today: claim it");
    // The slider's default threshold is 150, so -140 springs back to 102 while -160 turns the
    // page. The second 700 finds no page before 101 and stays there. The last swipe, however long,
    // turns just one page, from 102 to 103.
    for (auto [distance, level] :
         {std::pair{-140.f, "102"}, {700, "101"}, {700, "101"}, {-160, "102"}, {-700, "103"}}) {
        Swipe(distance);
        EXPECT_EQ(LevelOnPage(), level) << distance;
        EXPECT_EQ(Page()->GetTransform()->AnchoredPosition().x, 0);
    }
    hand.See("To unlock: Win Set 2");
    hand.Tap("ChallengeModeButton");
    hand.Wait(0.5);
    EXPECT_EQ(Toast(), "Win Set 2");
    // The locked level is refused by the game itself, without asking the server.
    EXPECT_TRUE(Requests("match").empty());
}

TEST_F(LevelPagesTest, ABossWhoComesBackIsGreyOnlyOnHisLockedPage) {
    OpenAfterOneWin();
    // Red alone is enough to tell the grey tint, 0.5, from the full colour, 1.
    auto shade = [this] { return Page()->Owner()->GetInChildren<BossControl>()->SkeletonGraphic()->GetColor().r; };
    // The locked page comes first, so that a tint left behind on the boss would show on 101.
    OpenOn("107");
    EXPECT_EQ(shade(), 0.5f);
    OpenOn("101");
    EXPECT_EQ(shade(), 1);
}

TEST_F(LevelPagesTest, TheEndlessPageExplainsItsMoonsAndOffersBothModes) {
    StartAsVeteran();
    OpenOn("201");
    hand.See("Tries: 3");
    hand.Tap("Blood moon");
    hand.Wait(0.5);
    hand.See("Damage +50%\nLyrics: Hidden\nQuiz questions: 5\nSongs for a singer card: 4");
    // Closes the bubble, whose mask takes the taps while it is shown.
    hand.Tap(Vec2{375, 700});
    hand.Wait(0.3);

    hand.Tap("ConquerorModeButton");
    hand.See("BestConguestDamageNode");
    // The page opened through 201 also holds 202, and this button picks that one.
    EXPECT_EQ(Game::Model<MatchModel>()->MatchData().levelId, "202");
}

TEST_F(LevelPagesTest, TheSwitchListStaysOpenForALockedLevelAndHandsBackAnOpenOne) {
    OpenAfterOneWin();
    hand.Tap("ChallengeModeButton");
    hand.Wait(1);
    hand.Tap("SwitchLevelButton");
    hand.Wait(0.5);
    // A locked level: the list has to be still open a second later.
    hand.Tap("Tangle");
    hand.Wait(1);
    EXPECT_TRUE(IsOpen<SwitchLevelMediator>());
    // The name may be visible more than once, so the one with the greatest y is tapped.
    hand.Tap(
        std::ranges::max(Setup::FindVisible("Baron Boom"), {}, [](auto name) { return Gestures::CenterOf(name).y; }));
    WaitUntilClosed<SwitchLevelMediator>();
    hand.See("Set 1");
    EXPECT_EQ(Game::Model<MatchModel>()->MatchData().levelId, "101");
}

TEST_F(LevelPagesTest, AnOpenedLevelIsEnteredOnlyByItsKey) {
    StartAsVeteran();
    std::vector<std::string> entered;
    std::function<void(const LevelConfigData&)> enter = [&](auto& level) { entered.push_back(level.LevelID); };
    // Both views are closed, 102 by a tap beside the button and 103 by the button itself. Only the
    // second may call enter, which leaves just 103 in the list.
    for (auto [level, place] :
         {std::pair<const char*, Setup::Place>{"102", Vec2{375, 900}}, {"103", "ContinueButton"}}) {
        Run<UnLockLevelViewCommand>(true, &Level(level), enter);
        hand.Wait(1);
        hand.Tap(place);
        WaitUntilClosed<UnLockLevelMediator>();
    }
    EXPECT_EQ(entered, std::vector<std::string>{"103"});
}

using AfterAWinTest = FightFixture;

TEST_F(AfterAWinTest, TheRoomAnnouncesTheOpenedLevelAndItsHostMovesTheTeamThere) {
    auto& server = world.games.Get<StandIns::ZorvikStandIn>();
    server.backstage.Change([](auto& user) { user.guide = StandIns::CatBand::GuideState::skip; });
    PublishNoNotices();
    Say("zorvik set boss 1190");
    Say("zorvik deal sing");
    Start();
    hand.Wait(2);
    Run<SelectGameModeViewCommand>(true, nullptr);
    // The first button opens the room and the second starts the match; each tap waits until the
    // screen has settled.
    for (auto key : {"ChallengeModeButton", "MatchBtn"}) {
        hand.Wait(1.5);
        hand.Tap(key);
    }
    hand.WaitUntil([] { return !IsOpen<SelectGameModeMediator>(); }, "the fight has not begun", 30);
    PlayToTheSettlement();
    hand.Wait(4);
    ZorvLobbyController::ExecuteChooseCampViewCommand(false);
    hand.SeeGone("ChooseCampView");
    // Damages one reply to the home request, so the opened level has to be announced in spite of
    // it.
    world.server.replies.Inject("/v3/api/zorvik/match/home", {.damaged = true}, 1);
    hand.Tap("BackBtn");

    WaitFor<UnLockLevelMediator>();
    hand.Wait(1);
    hand.Tap("ContinueButton");
    hand.WaitUntil([&] { return Game::Model<MatchModel>()->MatchData().levelId == "102"; }, "the room has not moved");
    // The model has moved already; this checks that the server's team has moved with it.
    EXPECT_EQ(server.teams.Current()->levelId, "102");
    hand.See("ReadyBg");
}

} // namespace
} // namespace Zorvik
