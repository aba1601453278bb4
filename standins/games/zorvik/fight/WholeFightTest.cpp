/*
 * Plays whole fights with a user of varying carelessness and checks every message the server
 * sends. An onlooker keeps its own table, HP and damage, changes them only by what the events say,
 * and compares them with the standing that each message reports. The test drives the clock in
 * small steps, hands new messages to the onlooker, and then answers them with callbacks and moves.
 * At the end, the result and the statistics must agree with what the onlooker has worked out.
 */
#include "engine/core/Format.h"
#include "engine/testing/Settings.h"
#include "standins/games/zorvik/fight/ArenaFixture.h"
#include <set>

namespace StandIns::CatBand::Arena {
namespace {

// Follows a fight as the game does, working out for itself what the events do, and checks each message against that.
class Onlooker {
public:
    void Hear(const Heard& message) {
        SCOPED_TRACE(message.name + " " + message.content.Write());
        EXPECT_FALSE(isOver) << "a message after the end";
        if (!message.content.Has("baseInfo") || message.name == "MEMBER_CHANGE") return;
        // Numbers start at 1 and leave no gap; messages without base info and member changes are
        // outside the count.
        EXPECT_EQ(message.Number("baseInfo.msgSeq"), ++_number);
        if (message.name == "PAUSE") _deadline = 0;
        if (!message.content.Has("events")) return;

        // Times are in milliseconds: each message with events has to come within 5 seconds after
        // the end of the countdown before it.
        if (_deadline) EXPECT_LT(message.time, _deadline + 5000) << "the game would have asked for a snapshot";
        EXPECT_EQ(message["baseInfo.play.round"].IsNull(), message.name == "GAME_START");
        // Comes before the events are worked out, since a finished challenge or a used prop
        // reports the standing from before its cards are erased.
        CheckStanding(message);
        _deadline = message.content.Has("endTime") ? message.Number("endTime") : 0;
        bool hasCallback = false;
        for (auto& event : message.Events()) {
            EXPECT_EQ(event["eventId"].As<int>(), ++_eventId);
            hasCallback |= !event["callbackParams"].AsText().empty();
            // An event's own end time takes precedence over the message's, and the last such event
            // counts.
            if (event.Has("endTime")) _deadline = event["endTime"].As<int64_t>();
            if (message.name == "CHALLENGE_FINISHED" || message.name == "PROP_USED") WorkOut(event);
        }
        isOver = message.name == "GAME_OVER";
        // The game needs a countdown or a callback to go on from, unless the fight is over.
        EXPECT_TRUE(_deadline || hasCallback || isOver) << "nothing would follow a lost message";
        // Only after the events, for the failed card was still on the table in the standing that
        // was just compared.
        if (message["challengeResult"] == Json("fail")) TakeBack(message);
        // A full line may remain only while a played card awaits its challenge.
        if (!Opens(message)) EXPECT_THAT(_table.FullLines(), testing::IsEmpty());
    }

    bool isOver = false;
    // No message sets the starting HP here, so every level in the test must begin with 1000.
    int64_t damage = 0, teamHp = 1000;

private:
    static bool Opens(const Heard& message) {
        return message.Number("baseInfo.play.round.progressStage") == 2 && message.name != "CHALLENGE_FINISHED";
    }

    void CheckStanding(const Heard& message) {
        CardTable told{{}};
        for (auto& row : message["baseInfo.cardTable"].Items())
            for (auto& card : row.Items()) told.cards.push_back(card.As<Card>());
        if (message.name == "GAME_START") {
            _table = told;
            // The opening table uses up the ids 1 to 9, so later cards must have higher ones.
            _lastCardId = CardTable::Cells;
        }
        if (auto played = message.Event("playCardFinished"); played.Has("targetCard")) {
            // Remembers the card that was covered, which returns if the challenge fails.
            _taken = played["targetCard"].As<Card>();
            _table.cards[_table.CellOf(_taken.cardId).value()] = played["playedCard"].As<Card>();
        }
        // A finished challenge lists the blow among its events, and WorkOut subtracts it there;
        // doing it here too would count it twice.
        if (message.name != "CHALLENGE_FINISHED") Suffer(message.Event("roundOver"));
        if (!message.Event("revive").IsNull()) teamHp = 500;
        EXPECT_EQ(WriteJson(told), WriteJson(_table));
        EXPECT_EQ(message.Number("baseInfo.boss.deductedHpTotal"), damage);
        EXPECT_EQ(message.Number("baseInfo.playerHp"), teamHp);
    }

    void WorkOut(const Json& event) {
        Suffer(event);
        // A set, because crossing lines share a cell that gets one new card, and because new cards
        // are listed in ascending order of their cells.
        std::set<int> cells;
        for (int cardId : event["erasedCardIds"].As<std::vector<int>>()) cells.insert(_table.CellOf(cardId).value());
        if (event["event"] == Json("cardErase"))
            for (auto& line : _table.FullLines()) cells.insert(line.begin(), line.end());
        damage += event["bossDeductHp"].As<int64_t>();

        auto newCards = event["newCards"].As<std::vector<Card>>();
        ASSERT_EQ(newCards.size(), cells.size());
        for (auto card = newCards.begin(); int cell : cells) {
            // Ids must rise but may skip, as offered cards take theirs from the same count.
            EXPECT_GT(card->cardId, std::exchange(_lastCardId, card->cardId));
            _table.cards[cell] = *card++;
        }
    }

    void Suffer(const Json& event) { teamHp = std::max<int64_t>(teamHp - event["playerDeductedHp"].As<int>(), 0); }
    void TakeBack(const Heard& message) {
        _table.cards[_table.CellOf(message.Number("playerOrgCard.cardId")).value()] = _taken;
    }

    CardTable _table;
    Card _taken;
    int _number = 0, _eventId = 0, _lastCardId = 0;
    int64_t _deadline = 0;
};

struct WholeFightTest : ArenaFixture {
    // The user is careless so often: uses a prop, plays anywhere, sings badly, gives up or lets the time run out.
    Onlooker PlayThrough(const std::string& levelId, bool userIsFirst, double carelessness) {
        Begin(levelId, userIsFirst);
        Onlooker onlooker;
        for (size_t shown = 0, step = 0; !onlooker.isOver && !HasFailure(); Step()) {
            // At 0.25 seconds a step, this allows 5000 seconds of fight.
            if (++step > 20'000) throw Error("The fight does not end");
            if (shown == heard.size()) continue;
            while (shown < heard.size()) onlooker.Hear(heard[shown++]);
            // Without the callback the server has to go on by itself. The message is copied, since
            // calling back may add to the list it is in.
            if (!random.Chance(carelessness)) CallBack(Heard(heard[shown - 1]));
            // Moves only if the callback has brought no further message, so that the onlooker
            // hears everything before the next move.
            if (auto* fight = Zorvik().fights.Running(); fight && shown == heard.size())
                if (auto advice = Advise(*fight)) random.Chance(carelessness) ? Blunder(*advice) : FollowAdvice();
        }
        return onlooker;
    }

    void Blunder(Advice advice) {
        // Lets the time run out, unless a later step draws another deed.
        if (random.Chance(0.15)) return;
        auto& table = TheFight().Rules().now.table;
        int anyCard = AnyOf(table.cards, random).cardId;
        if (advice.deed == Advice::SingSong) return void(Do("DELETE", "singer/challenge"));
        if (advice.deed == Advice::Play || advice.deed == Advice::Pass) {
            auto prop = AnyOf(std::array{Swap, Hammer, Eraser}, random);
            // Zero means that the prop was accepted. If it was refused, the hand card is played on
            // a random card instead.
            if (Do("POST", "prop", {{"propId", int(prop)}, {"cardId", anyCard}}) == 0) return;
            advice = {Advice::Play, "", TheFight().Rules().Hand().cardId, anyCard};
        }
        if (advice.deed == Advice::Revive) advice.deed = Advice::GiveUp;
        advice.answerId = random.Range(1, 5);
        Follow(advice, random.Range(0, 101));
    }

    void Step() {
        // Both clocks have to advance together, as messages carry the system's time while timers
        // run by the frame's.
        SystemClock::Advance(0.25);
        frame.Step(0.25);
    }

    // The same seed setting repeats the same moves.
    Random random{uint64_t(Testing::Setting("OSTREL_SEED", 1))};
};

TEST_F(WholeFightTest, TheGameEndsEveryFightWithTheServersTableAndHp) {
    const char* levels[] = {"101", "104", "112", "202", "106", "201"};
    int fights = Testing::Setting("OSTREL_FIGHTS", std::size(levels));
    for (int number = 0; number < fights && !HasFailure(); ++number) {
        SCOPED_TRACE(Format("fight {}", number));
        // Gold and props are filled up before each fight, so that earlier ones don't limit what
        // the user can do.
        world->wallet.SetGold(30);
        Zorvik().backstage.Change([](Profile& user) { user.props = {{Swap, 3}, {Hammer, 3}, {Eraser, 3}}; });
        auto& level = *Zorvik().backstage.Data().FindLevel(levels[number % std::size(levels)]);
        auto onlooker = PlayThrough(level.Level_ID, random.Chance(0.5), random.Range(0.f, 0.7f));

        auto& over = heard.back();
        auto& stats = over["teamStat"].Items();
        EXPECT_EQ(stats[0].AtPath("stat.damage").As<int>() + stats[1].AtPath("stat.damage").As<int>(), onlooker.damage);
        bool ranAway = over.Number("reason") == 0;
        // An endless level is won by surviving, any other by dealing the boss's full HP; running
        // away always loses.
        bool won = !ranAway && (level.IsEndless() ? onlooker.teamHp > 0 : onlooker.damage >= level.Boss_HP_Max);
        EXPECT_EQ(over[level.IsEndless() ? "endlessResult" : "result"].AsText(), won ? "success" : "fail");
        EXPECT_EQ(over["grade"].AsText().empty(), !won || level.IsEndless());
        EXPECT_EQ(User().fightsFinished, number + 1);
        EXPECT_EQ(User().pastFights.front().won, won);

        auto count = heard.size();
        // Half a minute in which nothing may arrive any more, such as from a timer left behind.
        Wait(30);
        EXPECT_EQ(heard.size(), count);
        Hear(0);
        world->ClearRecords();
    }
    EXPECT_THAT(log.Errors(), testing::IsEmpty());
}

} // namespace
} // namespace StandIns::CatBand::Arena
