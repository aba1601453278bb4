/*
 * Tests scoring, ranks, careers, questions and rivals, with fixed seeds wherever something is
 * drawn. Most scoring tests start from a prepared fourth round and compare settlements as text.
 * The question tests read the packed songbook and check whole duels, while the rival tests draw
 * many times and compare the counts with the expected shares.
 */
#include "engine/assets/testing/PackedContent.h"
#include "engine/core/Format.h"
#include "standins/games/tovrin/rules/Rival.h"
#include "standins/games/tovrin/rules/Scoreboard.h"
#include "standins/games/tovrin/rules/Unlocks.h"
#include <gmock/gmock.h>
#include <ranges>
#include <set>

namespace StandIns::SongQuiz {
namespace {

using namespace testing;
using enum SpriteId;
using enum Verdict;

// Each line as "reason points", the rival's with a star; then the failed skills.
std::string Told(const Settlement& settlement) {
    std::string text;
    for (auto& line : settlement.lines)
        text += Format("{}{} {}, ", line.seat == RivalSeat ? "*" : "", line.reason, line.points);
    for (auto seat : settlement.failures) text += seat == RivalSeat ? "*failed, " : "failed, ";
    return text.substr(0, text.size() - 2);
}

// In round 4 at difficulty 30, the user with a combo of 2 unless the sprite has added to that.
Scoreboard InRoundFour(SpriteId users, SpriteId rivals) {
    Scoreboard scores(users, rivals, Random(1));
    // The wrong answer comes first, so that the two right ones after it leave a combo of 2, or 4
    // for Presto. Luck::never keeps attacks and the skills that need luck out of these rounds.
    for (auto verdict : {wrong, good, good}) {
        scores.BeginRound(10);
        scores.Settle(UserSeat, verdict, Luck::never);
        scores.Settle(RivalSeat, wrong, Luck::never);
        scores.EndRound();
    }
    scores.BeginRound(30);
    return scores;
}

TEST(QuizScoring, EverySkillMakesItsLines) {
    struct Case {
        SpriteId users, rivals;
        Verdict verdict;
        Luck luck;
        const char* lines;
        int combo;
    };
    using enum Luck;
    // A base of 120 and a difficulty of 30 make the 150 that Forte doubles and Hush takes. Patch
    // gets 240: the penalty of 60 back, those 150, and 30 for a combo of 3. Encore ends with a
    // combo of 4 but is paid for 3, as its extra step comes after the combo line.
    for (auto& one : std::vector<Case>{
             {Ping, Trio, perfect, usual, "good 120, perfect 40, difficulty 30, combo 30, skillBuff 40", 3},
             {Ping, Trio, good, usual, "good 120, difficulty 30, combo 30", 3},
             {Ping, Hook, oops, always, "oops -60", 0},
             {Presto, Trio, good, usual, "good 120, difficulty 30, combo 60, skillBuff 0", 6},
             {Duo, Trio, good, usual, "good 120, difficulty 30, combo 30, skillBuff 80", 3},
             {Basso, Trio, good, usual, "good 160, difficulty 30, combo 30", 3},
             {Forte, Trio, good, always, "good 120, difficulty 30, combo 30, skillBuff 150", 3},
             {Forte, Hush, good, never, "good 120, difficulty 30, combo 30, failed, *failed", 3},
             {Encore, Trio, good, always, "good 120, difficulty 30, combo 30, skillBuff 120", 4},
             {Trio, Hush, good, always, "good 120, difficulty 30, combo 30, attacked -150", 3},
             {Patch, Hush, wrong, always, "wrong -60, skillBuff 240", 3},
             {Patch, Trio, wrong, never, "wrong -60, failed", 0},
             {Doze, Trio, oops, always, "oops -60, skillBuff 60", 2}}) {
        auto scores = InRoundFour(one.users, one.rivals);
        EXPECT_EQ(Told(scores.Settle(UserSeat, one.verdict, one.luck)), one.lines) << EnumName(one.users);
        EXPECT_EQ(scores[UserSeat].combo, one.combo) << EnumName(one.users);
    }
}

TEST(QuizScoring, HooksGainWaitsForTheThiefsOwnAnswer) {
    // Both boards are copies of one state, so only the order of the two answers differs.
    auto victimFirst = InRoundFour(Duo, Hook), thiefFirst = victimFirst;
    EXPECT_THAT(Told(victimFirst.Settle(UserSeat, perfect, Luck::always)), EndsWith("skillBuff 80, attacked -75"));
    EXPECT_EQ(Told(victimFirst.Settle(RivalSeat, wrong, Luck::always)), "*wrong -60, *skillBuff 75");
    EXPECT_EQ(Told(thiefFirst.Settle(RivalSeat, wrong, Luck::always)), "*wrong -60");
    EXPECT_THAT(Told(thiefFirst.Settle(UserSeat, perfect, Luck::always)), EndsWith("attacked -75, *skillBuff 75"));
    for (auto& scores : {victimFirst, thiefFirst}) {
        // 120, 40, 30, 30 and 80 less 75 make 225, and for the thief 75 less 60 make 15, whichever
        // answered first.
        EXPECT_EQ(scores[UserSeat].roundScore, 225);
        EXPECT_EQ(scores[RivalSeat].roundScore, 15);
        // Totals change in EndRound alone, so this still shows the first three rounds.
        EXPECT_EQ(scores[RivalSeat].total, 0) << "three misses must not take it below 0";
    }
}

TEST(QuizScoring, BadLuckEndsAndRiffDrawsAllItsBonuses) {
    std::set<int> bonuses;
    for (int seed = 0; seed < 30; ++seed) {
        Scoreboard scores(Doze, Riff, Random(seed));
        for (int round = 0, failures = 0; round < MostRounds; ++round) {
            scores.BeginRound(10);
            // Doze tries its skill on each miss, so an empty list of failures means that it worked
            // and the run of bad luck starts anew.
            failures = scores.Settle(UserSeat, wrong).failures.empty() ? 0 : failures + 1;
            ASSERT_LE(failures, 2);
            bonuses.insert(scores.Settle(RivalSeat, good).lines.back().points);
            scores.EndRound();
        }
        EXPECT_EQ(scores.Leader(), RivalSeat);
    }
    EXPECT_THAT(bonuses, ElementsAre(10, 20, 30, 40, 50));
}

TEST(QuizRank, PointsBecomeLevelsAndStayWithinTheirBounds) {
    using enum Outcome;
    // The text is the points gained, the reason for none, the new stars, then the level, its stars
    // and the points towards the next star. A tie at 12,550 makes 126 stars; the 27 levels below
    // the last hold 125, so it is the first star of level 28. Leaving at 12,600 falls back to 125,
    // which still fills level 27.
    for (auto [outcome, before, expected] : {std::tuple{Win, 100, "150 '' 1: 1 2/3 50"},
                                             {Win, 250, "150 '' 2: 2 1/3 0"},
                                             {Loss, 100, "0 'low' 0: 1 1/3 0"},
                                             {Loss, 1000, "-50 '' -1: 3 3/3 50"},
                                             {Tie, 12'550, "50 '' 1: 28 1/9999 0"},
                                             {Left, 12'600, "-50 '' -1: 27 5/5 50"},
                                             {Win, 17'500, "0 'full' 0: 28 50/9999 0"},
                                             {RivalLeft, 2600, "0 'abnormalVictor' 0: 8 1/5 0"}}) {
        auto change = RankChange::After(outcome, before);
        auto& level = change.changedLevels.at(0);
        EXPECT_EQ(Format("{} '{}' {}: {} {}/{} {}", change.seasonExp, change.expZeroReason, change.newStars,
                         level.levelId, level.stars, level.maxStars, level.currentProgressValue),
                  expected);
    }
}

TEST(QuizCareer, TicketsTasksAndSeasonsFollowTheCalendar) {
    constexpr int64_t Minute = 60'000;
    Career user;
    user.CatchUp(0, 1);
    for (int duel = 0; duel < 2; ++duel) {
        user.StakeTicket((60 + 3 * duel) * Minute);
        user.Book({.outcome = Outcome::Win, .rightAnswers = 4}, true);
    }
    EXPECT_THAT(SpritesAfter(user.StepsReached()), ElementsAre(Ping, Presto, Duo, Riff, Basso, Hush, Trio));
    // The first ticket was staked at minute 60, so the calls at 69 and 70 stand just before and at
    // ten minutes after it.
    user.CatchUp(69 * Minute, 1);
    EXPECT_EQ(user.tickets.count, 3);
    user.CatchUp(70 * Minute, 1);
    for (int task : {1, 2, 2}) user.ClaimTask(task);
    EXPECT_EQ(user.tickets.count, 6);
    EXPECT_EQ(user.tasks.ReadyCount(), 1);

    user.SetPoints(2750);
    // Two whole seasons and a minute on, the user is in season 3 with nothing played in season 2,
    // so the reward is still that of season 1.
    user.CatchUp(2 * Season::LengthMs + Minute, 57);
    EXPECT_EQ(user.tasks.ReadyCount(), 0);
    EXPECT_EQ(user.season.id, 3);
    EXPECT_EQ(user.season.points, 600);
    EXPECT_EQ(user.StepsReached(), std::ssize(UnlockSteps));
    EXPECT_EQ(user.rewardedSeason.id, 1);
    user.ClaimSeasonReward();
    user.ClaimSeasonReward();
    EXPECT_EQ(user.tickets.count, 9);
}

void ExpectFairCards(const Question& question, const Songbook& songbook, Tongue tongue) {
    SCOPED_TRACE(EnumName(question.kind));
    // With two songs the last one is compared, since its title ends the card.
    auto& song = *question.songs.back();
    auto answer = question.kind == QuestionKind::fillBlank ? song.Gap(tongue).answer : song.title.In(tongue);
    EXPECT_THAT(question.cards.at(question.rightCard - 1), EndsWith(answer));
    EXPECT_THAT(question.coveredCard, AllOf(Ge(1), Le(4), Ne(question.rightCard)));
    EXPECT_THAT(std::set(question.cards.begin(), question.cards.end()), SizeIs(4));
    EXPECT_THAT(question.cards, Each(MatchesRegex("[^\n]+(\n[^\n]+)?")));
    for (int alike : song.lookAlikes)
        EXPECT_THAT(question.cards, Each(Not(HasSubstr(songbook.Get(alike).title.In(tongue)))));
}

TEST(QuizQuestions, ADuelHasEightKindsByRisingDifficultyFairCardsAndNoSongTwice) {
    Songbook songbook(Testing::PackedContent());
    std::set<QuestionKind> allKinds;
    std::set<int> rightCards;
    for (int seed = 0; seed < 30; ++seed) {
        // The setter is gone after this line, so the questions must stand without it; the songbook
        // outlives both.
        auto questions = QuestionSetter(songbook, seed % 2 ? "zh-CN" : "en-US", {}, Random(seed)).WholeDuel();
        EXPECT_EQ(questions.front().kind, QuestionKind::guide);
        EXPECT_TRUE(std::ranges::is_sorted(questions, {}, [](auto& one) { return DifficultyOf(one.kind); }));
        std::set<QuestionKind> kinds;
        std::set<int> songs;
        for (auto& question : questions) {
            kinds.insert(question.kind);
            rightCards.insert(question.rightCard);
            // Looks at the songs of earlier questions alone, so this question's own must be added
            // afterwards, or its right card could fail.
            for (int answered : songs)
                EXPECT_THAT(question.cards, Each(Not(HasSubstr(songbook.Get(answered).title.en)))) << seed;
            for (auto* song : question.songs) EXPECT_TRUE(songs.insert(song->id).second) << seed;
            ExpectFairCards(question, songbook, seed % 2 ? Tongue::Chinese : Tongue::English);
        }
        // Counted before the merge, which moves kinds out of this set.
        EXPECT_THAT(kinds, SizeIs(MostRounds));
        allKinds.merge(kinds);
    }
    EXPECT_THAT(allKinds, SizeIs(10));
    EXPECT_THAT(rightCards, SizeIs(4));

    // These songs become the setter's last choice for the next duel.
    AskedQuestion earlier{QuestionKind::parody, {1, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16}};
    auto afterMany = QuestionSetter(songbook, "zh-TW", {earlier}, Random(1));
    // ToOrder keeps the right card first, so this is the answer, in traditional characters
    // although the songbook's Chinese is simplified.
    EXPECT_EQ(afterMany.ToOrder({QuestionKind::guide}).front().cards.front(), "生日快樂");
}

TEST(QuizQuestions, AQuestionIsNotAskedAgainForSomeEvenings) {
    constexpr int Duels = 20, SomeDuels = 5;
    Songbook songbook(Testing::PackedContent());
    std::vector<AskedQuestion> asked;
    int repeated = 0;
    for (int duel = 0; duel < Duels; ++duel) {
        QuestionSetter setter(songbook, "en-US", asked, Random(duel));
        for (auto& question : setter.WholeDuel()) {
            AskedQuestion now{question.kind};
            for (auto* song : question.songs) now.songs.push_back(song->id);
            // The newest are last, so the list is read backwards, and 5 duels of 8 questions make
            // 40 to compare with. Of the 160 questions in all, 16 may be repeats.
            repeated += std::ranges::count(asked | std::views::reverse | std::views::take(SomeDuels * MostRounds), now);
        }
        asked = setter.Asked();
    }
    EXPECT_LE(repeated, Duels * MostRounds / 10);
}

TEST(QuizRivals, AreBetterForAUserWhoWins) {
    auto earsFor = [](Outcome outcome) {
        // A playNum of 0 would make each rival a Beginner, and too few stars would rule out Sharp.
        Career user{.playNum = 5, .duels = std::vector(5, DuelRecord{.outcome = outcome})};
        user.SetPoints(1000);
        std::map<Ear, int> ears;
        for (int seed = 0; seed < 300; ++seed) ++ears[Rival::Draw(user, Random(seed)).ear];
        return ears;
    };
    EXPECT_EQ(earsFor(Outcome::Win)[Ear::Beginner], 0);
    EXPECT_NEAR(earsFor(Outcome::Tie)[Ear::Beginner], 120, 30);
    EXPECT_EQ(earsFor(Outcome::Loss)[Ear::Sharp], 0);
}

TEST(QuizRivals, ABeginnerMissesHardQuestionsAndTrioAvoidsTheCoveredCard) {
    Rival rival{.ear = Ear::Beginner, .sprite = Trio, .fastest = 5, .slowest = 12};
    Question question{.kind = QuestionKind::overlapped, .rightCard = 2, .coveredCard = 3};
    Random random(1);
    std::map<int, int> chosen;
    for (int answer = 0; answer < 2000; ++answer)
        ++chosen[RivalsAnswer(rival, question, random).Card(Answering::usual).value_or(0)];
    // 30 percent and 8 for Trio make 38, which is 760 of 2000. A sixth of the other 1240 is late,
    // about 207, counted under 0.
    EXPECT_NEAR(chosen[2], 760, 60);
    EXPECT_NEAR(chosen[0], 207, 40);
    EXPECT_EQ(chosen[3], 0);
}

TEST(QuizRivals, AnswerSoonAfterTheUserAndThenGuessWhereTheyWouldBeLate) {
    Rival rival{.ear = Ear::Beginner, .fastest = 5, .slowest = 12};
    Question question{.kind = QuestionKind::overlapped, .rightCard = 2};
    Random random(1);
    int late = 0;
    for (int round = 0; round < 200; ++round) {
        RivalsAnswer answer(rival, question, random);
        EXPECT_LE(answer.SecondsAfterUser(), 2);
        EXPECT_EQ(answer.Card(Answering::late, true), std::nullopt);
        auto byItself = answer.Card(Answering::usual), hurried = answer.Card(Answering::usual, true);
        late += !byItself;
        // An answer that comes by itself is not changed by hurry; one that would be late becomes a
        // wrong card.
        EXPECT_TRUE(byItself ? hurried == byItself : hurried && hurried != question.rightCard);
    }
    // Without a single late answer the second branch above would have gone untested.
    EXPECT_GT(late, 0);
}

} // namespace
} // namespace StandIns::SongQuiz
