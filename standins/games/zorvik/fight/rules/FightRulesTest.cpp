/*
 * Plays whole fights through Battle without a server or a clock, and checks the judging of takes
 * and fights and the challenges that SetList makes. Many tests repeat a fight with a different
 * chance and check either each round or the totals over all fights. Where two players act, a test
 * sets `secondMoves` itself before it uses Mover or Hand, for these follow that flag. The levels
 * come from the fixture's tables, so the expected numbers hold only as long as those do.
 */
#include "standins/games/zorvik/LobbyFixture.h"
#include "standins/games/zorvik/fight/rules/SetList.h"
#include <ranges>
#include <set>

namespace StandIns::CatBand::Arena {
namespace {

struct FightRulesTest : LobbyFixture {
    // Both seats wear the same outfits, so they bring no difference between the players. The
    // battle keeps references to the tables and the level, which the fixture holds for the whole
    // test.
    Battle On(const char* levelId, int64_t chance = 1) {
        auto& level = *tables.FindLevel(levelId);
        auto outfits = User().Dressed(tables);
        return {tables, level, {outfits, outfits}, Battle::Fresh(level, chance, true)};
    }

    const Tables& tables = Zorvik().backstage.Data();
    SetList setList{world->songbook, world->recordings, "zh-CN"};
};

// One player moves each round, with the best card in the best cell, so each move must erase at
// least one line.
TEST_F(FightRulesTest, EveryRoundOffersALineAndEveryMoveLeavesTheTableAtRest) {
    for (int chance = 0; chance < 200; ++chance) {
        auto battle = On("101", chance);
        auto& table = battle.now.table;
        while (!battle.BossIsDead()) {
            battle.BeginRound();
            ASSERT_GE(
                std::ranges::count_if(battle.now.offer, [&](auto& card) { return table.HasLineFor(card.cardType); }),
                2);
            // With three cards on offer, a count below 3 means that they are not all of one kind.
            ASSERT_LT(std::ranges::count(battle.now.offer, battle.now.offer[0].cardType, &Card::cardType), 3)
                << "nothing to choose";
            battle.Mover().hand = battle.BestPick();
            battle.Exchange(table.BestPlacing(battle.Hand().cardType).cell);
            auto waves = battle.EraseLines();
            ASSERT_THAT(waves.size(), testing::AllOf(testing::Ge(1), testing::Le(3)));
            // Takes the last wave's damage off again: the boss must still have been alive before
            // it. Waves that bring the damage to 900 and then 1300 pass, as 900 is below 1200; one
            // more wave would leave 1300 and fail.
            ASSERT_LT(battle.now.damage - waves.back().bossDeductHp, 1200) << "a wave after the one that kills";
            ASSERT_THAT(table.FullLines(), testing::IsEmpty());
        }
    }
}

TEST_F(FightRulesTest, APairThatWinsThreeCardsInFourFeelsTheBossOnceOrTwiceButSeldomFalls) {
    constexpr int Fights = 100;
    // One source of luck runs through both levels, apart from the fights' own chances, so the
    // missed moves differ from fight to fight but are the same in each run of the test.
    Random luck{1};
    for (auto levelId : {"102", "103"}) {
        int blows = 0, falls = 0;
        for (int chance = 0; chance < Fights; ++chance) {
            auto battle = On(levelId, chance);
            auto& now = battle.now;
            while (!battle.BossIsDead() && now.teamHp > 0) {
                battle.BeginRound();
                // Both pick before either of them plays, so the second chooses by the table as it
                // is before the first one's move.
                for (bool second : {false, true}) {
                    now.secondMoves = second;
                    battle.Mover().hand = battle.BestPick();
                }
                for (bool second : {false, true}) {
                    now.secondMoves = second;
                    // The place is sought anew for each player, since the first one's move has
                    // changed the table. Without a line the cell would be a mere default, so such
                    // a card is not played at all.
                    auto [cell, lines] = now.table.BestPlacing(battle.Hand().cardType);
                    if (lines == 0 || !luck.Chance(0.75)) continue;
                    battle.Exchange(cell);
                    battle.EraseLines();
                }
                blows += battle.EndRound() > 0;
            }
            falls += now.teamHp == 0;
        }
        // The blows are an average per fight, while the falls are a plain count: 100 / 6 is 16 in
        // whole numbers, so at most 15 fights may be lost.
        EXPECT_THAT(double(blows) / Fights, testing::AllOf(testing::Ge(1), testing::Le(2))) << levelId;
        EXPECT_LT(falls, Fights / 6) << levelId;
    }
}

TEST_F(FightRulesTest, OnceInAFightALineTakesTwoAlike) {
    int fightsWithOne = 0;
    for (int chance = 0; chance < 100; ++chance) {
        auto battle = On("102", chance);
        auto& now = battle.now;
        int rounds = 0;
        while (!battle.BossIsDead() && now.teamHp > 0) {
            battle.BeginRound();
            // The second player picks first here, so that the flag ends on the first player, whose
            // hand and move the lines below mean.
            for (bool second : {true, false}) {
                now.secondMoves = second;
                battle.Mover().hand = battle.BestPick();
            }
            auto kind = battle.Hand().cardType;
            // In such a round nobody lays a card, so the boss loses no HP and EndRound lets it
            // strike. Both players must have come to the same kind on their own, and the third
            // card must be of another.
            if (battle.TakesTwo()) {
                ++rounds;
                EXPECT_EQ(now.fighters[Second].hand->cardType, kind);
                EXPECT_EQ(std::ranges::count(now.offer, kind, &Card::cardType), 2) << "nothing to choose";
                EXPECT_FALSE(now.table.HasLineFor(kind));
                // Some cell must exist where the first card, though it makes no line, leaves a
                // place in which the second one completes it.
                EXPECT_TRUE(std::ranges::any_of(std::views::iota(0, CardTable::Cells),
                                                [&](int cell) { return now.table.With(kind, cell).HasLineFor(kind); }));
            } else {
                battle.Exchange(now.table.BestPlacing(kind).cell);
            }
            battle.EraseLines();
            battle.EndRound();
        }
        EXPECT_LE(rounds, 1);
        // As a fight has one such round at most, the sum of the rounds is also the number of
        // fights with one.
        fightsWithOne += rounds;
    }
    EXPECT_GT(fightsWithOne, 50);
}

TEST_F(FightRulesTest, MoonsStrengthenBothSides) {
    std::map<int, int64_t> stronger;
    // Nobody plays, so the boss strikes in each round. Only blows other than the plain 400 are
    // noted: 480 is 120 percent of it and 600 is 150 percent.
    for (auto battle = On("104"); battle.now.round < 16;) {
        battle.BeginRound();
        if (auto blow = battle.EndRound(); blow != 400) stronger[battle.now.round] = blow;
    }
    EXPECT_EQ(stronger, (decltype(stronger){{2, 480}, {4, 600}, {5, 600}, {8, 480}, {10, 600}, {11, 600}, {14, 480}}));

    // Round 4 of level 104 is one of those with 150 percent above, and the players gain the same:
    // 400 * 150 * 250 / 10,000 is 1500, against 1000 in level 101.
    for (auto [levelId, damage] : {std::pair("101", 400 * 250 / 100), {"104", 400 * 150 * 250 / 10'000}}) {
        auto battle = On(levelId);
        battle.now.round = 4;
        battle.Deal(CardKind::singer, 2);
        battle.Mover().hand = Card{99, CardKind::singer};
        battle.Exchange(battle.now.table.BestPlacing(CardKind::singer).cell);
        EXPECT_EQ(battle.EraseLines().at(0).bossDeductHp, damage);
    }
}

TEST_F(FightRulesTest, TakesAndRecords) {
    using enum SingResult;
    // The scores lie on both sides of the thresholds. Only 50 tells the levels apart, since level
    // 101 has a low pass and level 107 has none.
    for (auto [score, easy, hard] : {std::tuple(49, Fail, Fail),
                                     {50, LowPass, Fail},
                                     {70, Success, Success},
                                     {89, Success, Success},
                                     {90, Perfect, Perfect}}) {
        EXPECT_EQ(JudgeTake(tables, *tables.FindLevel("101"), score), easy) << score;
        EXPECT_EQ(JudgeTake(tables, *tables.FindLevel("107"), score), hard) << score;
    }
    // In turn: too low for a record, a first silver, an upgrade from silver to golden, a second
    // golden that changes nothing, and a chroma for somebody who has one.
    for (auto [held, score, news] :
         {std::tuple(0, 79, VinylNews{}), {0, 80, {10}}, {10, 90, {20, 1}}, {20, 97, {}}, {30, 98, {0, 0, 1}}})
        EXPECT_EQ(JudgeVinyl(held, score), news) << held << " " << score;
}

TEST_F(FightRulesTest, TheRatingCountsPerfectsAndCombosThreeTimesAtMost) {
    auto battle = On("101");
    battle.now.teamHp = 499;
    battle.now.revives = 1;
    // The four perfects count as three. The five moves of one line count for nothing, which leaves
    // two combos. The revive forfeits its own row, so the sum is 77.
    battle.now.fighters = {{.perfects = 2, .moves = {{1, 5}, {2, 1}}}, {.perfects = 2, .moves = {{3, 1}}}};
    EXPECT_EQ(RateFight(battle), 40 + 4 * 3 + 3 * 5 + 2 * 5);
    EXPECT_EQ(GradeOf(tables, 74), "B");
    EXPECT_EQ(GradeOf(tables, 75), "A");
}

TEST_F(FightRulesTest, NoSnippetReturnsUntilAllHaveBeenOffered) {
    auto battle = On("101");
    std::set<const Song*> offered;
    for (int offer = 1; offer <= 9; ++offer) {
        auto songs = setList.Snippets(battle, false).SongsLeft();
        EXPECT_TRUE(std::ranges::any_of(songs, &Song::known));
        offered.insert(songs.begin(), songs.end());
        // Three new songs must join with each offer. Eight offers use up all 24, and only the
        // ninth may repeat some.
        EXPECT_EQ(offered.size(), std::min(3 * offer, 24));
    }
}

TEST_F(FightRulesTest, EachQuestionHasFourAnswersOfWhichTheRightOneFitsTheSound) {
    std::set<QuizCategory> categories;
    // The damage moves the second boss on to a later bar, whose group may ask other categories.
    // Both fights together must bring up all of them.
    for (auto [levelId, damage] : {std::pair("104", 0), {"112", 4000}}) {
        auto battle = On(levelId);
        battle.now.damage = damage;
        for (int count = 0; count < 40; ++count) {
            auto question = setList.NextQuestion(battle);
            auto& song = world->songbook.Get(question.sound.take.song);
            bool hasGap = question.category == QuizCategory::fillBlank;
            categories.insert(question.category);
            EXPECT_EQ(std::set(question.answers.begin(), question.answers.end()).size(), 4);
            // The answers count from 1, hence the step back to an index. The set list speaks
            // simplified Chinese, so the texts must match the songbook's own.
            EXPECT_EQ(question.answers[question.rightAnswer - 1],
                      hasGap ? song.Gap(Tongue::Chinese).answer : song.title.zh);
            EXPECT_EQ(question.texts.size(), hasGap ? 2 : 0);
            EXPECT_GT(world->recordings.TimingOf(question.sound).lengthMs, 1500);
        }
    }
    EXPECT_EQ(categories.size(), EnumValues<QuizCategory>().size());
}

} // namespace
} // namespace StandIns::CatBand::Arena
