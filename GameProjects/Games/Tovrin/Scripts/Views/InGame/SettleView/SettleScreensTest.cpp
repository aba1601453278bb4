#include "Tovrin/Scripts/GameContext/Model/UserGameModel.h"
#include "Tovrin/Scripts/Scene/MainSceneView.h"
#include "Tovrin/Scripts/Views/InGame/SettleView/FightResultView/FightResultMediator.h"
#include "Tovrin/Scripts/Views/InGame/SettleView/FightSettleView/FightDetailsMediator.h"
#include "Tovrin/Scripts/Views/InGame/SettleView/RankSettleView/RankSettleMediator.h"
#include "Tovrin/Scripts/Views/SeasonSettleView/SeasonSettleMediator.h"
#include "Tovrin/Testing/DuelFixture.h"
#include "engine/io/Files.h"
#include "kits/json/JsonExtension.h"
#include "standins/games/tovrin/rules/Rank.h"

namespace Tovrin {

namespace {

using enum EGameResult;
namespace Rules = StandIns::SongQuiz;

class SettleScreensTest : public DuelFixture {
protected:
    template <class Screen> Held<Screen> Open() { return ViewHelper::LoadSubView<MainSceneViewMediator, Screen>(); }

    // The rules' standing and the game's level are different types, so the one is written as JSON
    // and read back as the other.
    static UserSeasonLevel LevelAt(int points) {
        return ReadJson<UserSeasonLevel>(WriteJson(Rules::Standing::Of(points)));
    }

    // The rank screen, as the server's rules have it after such a duel.
    Task<> Settle(int points, EGameResult result) {
        // The screen of the case before may still be open, for example after a skip, and this one
        // has to start afresh.
        ViewHelper::Remove<RankSettleMediator>();
        // The result's value is the index, so this order has to follow that of EGameResult: Win,
        // Fail, Tie.
        auto outcome = std::array{Rules::Outcome::Win, Rules::Outcome::Loss, Rules::Outcome::Tie}[size_t(result)];
        auto change = ReadJson<IM_PlayerSeasonInfo>(WriteJson(Rules::RankChange::After(outcome, points)));
        auto screen = Open<RankSettleMediator>();
        rank = screen->View();
        return screen->Show(LevelAt(points), change, result, {});
    }

    // "Busker Ⅲ **- 50 +150". Only what is wholly there counts.
    std::string RankShown() const {
        auto medal = rank->rankMedalView;
        auto shown = medal->RankName->Label->GetText() + " ";
        for (auto& star : medal->LevelStarGroup->LevelStars()) shown += star->Type() == LevelStarType::Full ? "*" : "-";
        if (medal->LevelStarGroup->IsKing()) shown += medal->Owner()->GetInChildren<KingStar>()->CountText->GetText();
        // InitElement leaves just one of the two plates on, so if it is not scoreAdd it is
        // scoreSub.
        auto change = rank->scoreAdd->Owner()->ActiveSelf() ? rank->scoreAdd : rank->scoreSub;
        for (auto part :
             {medal->Medal->Owner(), medal->RankName->Owner(), medal->LevelStarGroup->Owner(), change->Owner()}) {
            // An element stopped halfway through its entrance would still be partly clear or
            // scaled, even with the right text on it.
            EXPECT_FLOAT_EQ(CanvasGroup::AlphaOf(*part), 1) << shown;
            EXPECT_FLOAT_EQ(part->GetTransform()->LocalScale().x, 1) << shown;
        }
        // The bar runs from 0 to 1 and the number from 0 to 100, and both must stand at the same
        // points.
        EXPECT_FLOAT_EQ(rank->progressBarSlider->Value() * 100, std::stof(rank->scoreCurrent->GetText()));
        return shown + " " + rank->scoreCurrent->GetText() + " " + change->GetText();
    }

    static SeasonInfo Season(std::string name, UserSeasonLevel level) { return {1, std::move(name), level, {}}; }

    Ref<RankSettleView> rank;
};

// The points before the duel, its result, and what RankShown must return once the screen has
// settled.
struct RankCase {
    int points;
    EGameResult result;
    std::string shown;
};

// A hundred points make a star. 950 and the 50 of a tie are 1000, the tenth star and the first of
// Chorister Ⅳ; 1000 less 50 is 950, back at three stars of Busker Ⅰ with 50 over. Golden Ear
// counts its stars instead of showing a row: 12700 is 2 and 12950 is 4. The first case loses
// nothing and the last gains nothing, so their change is 0.
const RankCase RankEdges[] = {
    {100, Fail, "Busker Ⅲ *-- 0 0"},     {150, Win, "Busker Ⅲ *** 0 +150"},
    {350, Win, "Busker Ⅱ **- 0 +150"},    {950, Tie, "Chorister Ⅳ *--- 0 +50"},
    {1000, Fail, "Busker Ⅰ *** 50 -50"},  {3300, Fail, "Soloist Ⅳ **--- 50 -50"},
    {12550, Win, "Golden Ear 2 0 +150"},  {12600, Fail, "Maestro Ⅰ ***** 50 -50"},
    {13000, Fail, "Golden Ear 4 50 -50"}, {17500, Win, "Golden Ear 50 0 0"},
};

} // namespace

TEST(RankSettleAnimData, TheBarRunsOnceForEachStarItPasses) {
    using Runs = std::vector<RankSettleAnimItem>;
    auto runs = [](int points, int gain) {
        return RankSettleAnimData({1, 2, 3, points, 100}, {gain, "", 0, {}}).items;
    };
    // 80 and 50 are 130: the first run fills the star, and the second brings the remaining 30 into
    // the next.
    EXPECT_EQ(runs(80, 50), (Runs{{80, 100}, {0, 30}}));
    // A gain that ends exactly on a full star adds an empty run, so that the bar comes to rest at
    // 0 of the next one.
    EXPECT_EQ(runs(80, 20), (Runs{{80, 100}, {0, 0}}));
    EXPECT_EQ(runs(60, 150), (Runs{{60, 100}, {0, 100}, {0, 10}}));
    EXPECT_EQ(runs(40, 0), (Runs{{40, 40}}));
    // A loss that ends exactly at 0 needs no further run, unlike a gain that ends at 100.
    EXPECT_EQ(runs(50, -50), (Runs{{50, 0}}));
    // 30 less 50 is 20 below the star, so the bar empties and then falls from 100 to 80 in the
    // star before.
    EXPECT_EQ(runs(30, -50), (Runs{{30, 0}, {100, 80}}));
    // From 0 the loss starts in the star before, with a full bar and no empty run ahead of it.
    EXPECT_EQ(runs(0, -100), (Runs{{100, 0}}));
}

TEST_F(SettleScreensTest, EveryEdgeOfTheRanksPlaysToTheServersStanding) {
    StartAsRegular();
    for (auto& [points, result, shown] : RankEdges) {
        auto showing = Settle(points, result);
        // The player with 100 points loses nothing in a defeat, and a toast says that the rank is
        // the lowest.
        if (points == 100)
            hand.WaitUntil([&] { return Toast() == Game::Text(LanguageKey::RankIsLowest); },
                           "no word of the lowest rank");
        hand.See("Btn_GoOn", 15);
        EXPECT_EQ(RankShown(), shown);
        // The back key must not close the screen; its task finishes after the button is tapped.
        world.host.PressBack();
        hand.Wait(0.4);
        EXPECT_FALSE(showing.Finished());
        hand.Tap("Btn_GoOn");
        Await(showing);
    }
}

TEST_F(SettleScreensTest, SkippingAtAnyMomentShowsTheEndAndLeavesItAlone) {
    StartAsRegular();
    auto skip = [&](const RankCase& edge, double seconds) {
        // Nobody taps Btn_GoOn here, so the task is not awaited. The next Settle removes the
        // screen.
        Forget(Settle(edge.points, edge.result));
        hand.Wait(seconds);
        hand.Tap("Btn_Skip");
        // Leaves time for an animation that outlived the skip to spoil the end state.
        hand.Wait(2);
        EXPECT_EQ(RankShown(), edge.shown) << "skipped after " << seconds;
        hand.See("Btn_GoOn", 0);
    };
    for (auto& edge : RankEdges) skip(edge, 0);
    // In the entrance, the bar's bounce, and the changes of the medal.
    for (double seconds : {0.3, 1.8, 7.0, 7.6}) skip(RankEdges[6], seconds);
    // This case goes down from Golden Ear to Maestro, so the medal changes the other way.
    for (double seconds : {4.5, 6.2}) skip(RankEdges[7], seconds);
}

// 250 and 150 are 400, one star more than Busker Ⅲ has room for, and the change names no level to
// follow it. The medal stays at three full stars, while the bar still plays to its end at 0.
TEST_F(SettleScreensTest, ALevelThatTheServerHasNotNamedLeavesTheMedalAtTheLastKnown) {
    ExpectError("changedLevels lacks");
    StartAsRegular();
    auto screen = Open<RankSettleMediator>();
    rank = screen->View();
    Forget(screen->Show(LevelAt(250), {150, "", 2, {}}, Win, {}));
    hand.See("Btn_GoOn", 15);
    EXPECT_EQ(RankShown(), "Busker Ⅲ *** 0 +150");
}

// The sign of the change decides the plate, not the result alone: a tie that takes 20 from 50
// shows 30 and "-20".
TEST_F(SettleScreensTest, PointsLostInADrawAreNotShownAsWon) {
    StartAsRegular();
    auto screen = Open<RankSettleMediator>();
    rank = screen->View();
    Forget(screen->Show(LevelAt(250), {-20, "", 0, {}}, Tie, {}));
    hand.See("Btn_GoOn", 15);
    EXPECT_EQ(RankShown(), "Busker Ⅲ **- 30 -20");
}

TEST_F(SettleScreensTest, TheResultLastsItsTimeOrUntilATap) {
    StartAsRegular();
    for (auto [result, word, sound] : {std::tuple{Win, "VICTORY!", "GameResultPage_Victory"},
                                       {Fail, "DEFEAT", "GameResultPage_Defeat"},
                                       {Tie, "DRAW", "GameResultPage_Draw"}}) {
        auto showing = Open<FightResultMediator>()->Show(result, {});
        hand.Wait(0.4);
        hand.See(word, 0);
        EXPECT_TRUE(Sound(sound));
        // The victory is left to run out: it is still there after 2.2 seconds, in spite of the
        // back key, and finished by 2.6. The other two are ended by a tap.
        if (result == Win) {
            world.host.PressBack();
            hand.Wait(1.8);
            EXPECT_FALSE(showing.Finished());
            hand.Wait(0.2);
        } else {
            hand.Tap("Btn_Skip");
        }
        hand.Wait(0.2);
        EXPECT_TRUE(showing.Finished());
        EXPECT_FALSE(Sound(sound));
        hand.SeeGone("FightResultView", 0);
    }
}

TEST_F(SettleScreensTest, TheDetailsFollowAndShareOnce) {
    StartAsRegular();
    FightDetailsData data{Win, {}};
    // These are references into data, so what is set on them below goes along to SetData.
    auto& [own, rival] = data.detailDataArray;
    own = {{}, 1, 1240, 7, 5};
    rival = {{}, 8, 860, 5, 3};
    own.user.userId = Game::UserId();
    own.user.nickname = "Mika";
    rival.user.userId = 7;
    rival.user.nickname = "Theo";
    auto shared = [&] { return Files::List(world.host.common.AlbumFolder()).size(); };

    Forget(Open<FightDetailsMediator>()->SetData(data, {}, "play", "link"));
    hand.Wait(0.7);
    hand.Tap("Btn_Share");
    hand.Wait(1);
    // The first tap leaves no picture in the album. Of the two quick taps that follow, with the
    // server's answer half a second late, only one may add a picture.
    EXPECT_EQ(shared(), 0);
    world.host.answers.Inject("shareRecordImage", {.lateSeconds = 0.5});
    hand.Tap("Btn_Share");
    hand.Tap("Btn_Share");
    hand.Wait(1);
    EXPECT_EQ(shared(), 1);
    // Sharing must leave the screen as it was, with its texts and buttons in place and the logo
    // gone.
    for (auto there : {"VICTORY!", "1240", "Theo", "Btn_Return", "TKL_correct_victory"}) hand.See(there, 0);
    hand.SeeGone("Logo", 0);

    hand.Tap("Btn_Attention");
    hand.SeeGone("Btn_Attention");
    ViewHelper::Remove<FightDetailsMediator>();
    data.gameResult = Fail;
    own.spriteId = 0;
    Forget(Open<FightDetailsMediator>()->SetData(data, {}, "play", "link"));
    hand.See("DEFEAT");
    // With no time to wait, the button has to be missing from the start on the second screen, not
    // vanish later.
    hand.SeeGone("Btn_Attention", 0);
}

TEST_F(SettleScreensTest, TheSeasonShowsTheRanksThatThereAre) {
    StartAsRegular();
    auto ended = Season("1", LevelAt(7800)), begun = Season("2", LevelAt(3900));
    auto showing = Open<SeasonSettleMediator>()->Show(ended, begun);
    hand.See("Btn_GoOn");
    for (auto text : {"Season 1 is over. Your final rank:", "Virtuoso Ⅴ"}) hand.See(text, 0);
    hand.Tap("Btn_GoOn");
    hand.See("SeasonSettleView/Btn_Close");
    for (auto text : {"Season 2 begins! You start as:", "Soloist Ⅲ"}) hand.See(text, 0);
    hand.Tap("SeasonSettleView/Btn_Close");
    Await(showing);

    // When one of the two seasons is empty, a single page with the close button is shown.
    for (auto [last, current] : {std::pair{ended, SeasonInfo{}}, {{}, begun}}) {
        showing = Open<SeasonSettleMediator>()->Show(last, current);
        hand.See("SeasonSettleView/Btn_Close");
        hand.Tap("SeasonSettleView/Btn_Close");
        Await(showing);
    }
    // With no season at all there is nothing to wait for, so the task is finished as soon as it is
    // returned.
    EXPECT_TRUE(Open<SeasonSettleMediator>()->Show({}, {}).Finished());
    hand.SeeGone("SeasonSettleView", 0);
}

// The level resource is dropped twice and the new season has 8 stars, for which there is no row.
// Both pages must still come up, and removing the screen on the second must finish its task.
TEST_F(SettleScreensTest, TheSeasonCanAlwaysBeLeft) {
    ExpectError("获取 SeasonLevelResource 失败");
    ExpectError("no row of 8 stars");
    StartAsRegular();
    world.host.answers.Inject("getSeasonLevelResource", {.dropped = true}, 2);
    auto showing = Open<SeasonSettleMediator>()->Show(Season("1", LevelAt(100)), Season("2", {1, 1, 8, 0, 100}));
    hand.See("Btn_GoOn");
    hand.Tap("Btn_GoOn");
    hand.See("SeasonSettleView/Btn_Close");
    ViewHelper::Remove<SeasonSettleMediator>();
    Await(showing);
}

// Several screens are open at once, each at a different point, when the game closes. Their tasks
// must finish by themselves, since nobody is left to tap a button.
TEST_F(SettleScreensTest, TheHostMayCloseTheGameInTheMiddleOfThem) {
    StartAsRegular();
    Forget(Settle(950, Tie));
    hand.Wait(5);
    FightDetailsData data;
    for (auto& player : data.detailDataArray) {
        player.user.nickname = "Mika";
        player.spriteId = 1;
    }
    auto details = Open<FightDetailsMediator>()->SetData(data, {}, "play", "link");
    auto result = Open<FightResultMediator>()->Show(Win, {});
    auto season = Open<SeasonSettleMediator>()->Show(Season("1", LevelAt(100)), {});
    hand.Wait(0.3);
    Close();
    hand.Wait(3);
    EXPECT_TRUE(details.Finished() && result.Finished() && season.Finished());
}

// Follows a real duel from the last answer through the result, the rank and the details to the
// home.
TEST_F(SettleScreensTest, ADuelEndsThroughAllThreeAndIsLeftWhateverTheServerSays) {
    Say("tovrin rival wrong");
    Begin("guide");
    Pick();
    Reach(EnumStateMachineType::FightAnswerQuestionsProgress);
    hand.Wait(3);
    Await(FightController::Instance()->RequestCommitAnswerCommand(1, 1000));
    hand.See("VICTORY!", 60);
    hand.See("RankSettleView");
    hand.See("Btn_GoOn", 15);
    hand.Tap("Btn_GoOn");
    hand.See("FightDetailsView");
    world.host.PressBack();
    hand.Wait(1.5);
    EXPECT_TRUE(FightManager::Instance()->IsRunning()) << "the entrance takes no back key";
    hand.See(std::to_string(Duel().Scores()[Rules::UserSeat].total), 0);

    // Both requests are refused from here on, and the way out of the details must not depend on
    // their answers.
    Refuse("play");
    Refuse("home");
    hand.Tap("Btn_Return");
    hand.SeeGone("FightDetailsView", 1);
    EXPECT_FALSE(FightManager::Instance()->IsRunning());
    auto rank = [] { return Game::Model<UserGameModel>()->SeasonInfo().userSeasonLevel.stars; };
    EXPECT_EQ(rank(), 2) << "the next duel begins from here";
    // The count of requests shows that the home was asked for again, even though it is refused.
    hand.WaitUntil([&] { return Requests("home").size() == 3; }, "the home does not ask again", 8);
}

} // namespace Tovrin
