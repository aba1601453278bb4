/*
 * Draws a duel's rival to suit the user's career, and then what that rival does with a question.
 * The ear picks the row of a table that sets the rival's speed and its share of right answers. An
 * answer makes its draws when it is constructed, so asking it for its card again changes nothing.
 */
#include "standins/games/tovrin/rules/Rival.h"
#include <algorithm>
#include <cmath>

namespace StandIns::SongQuiz {
namespace {

struct EarTerms {
    // In percent, for the difficulties 10 to 50.
    int rightAt[5];
    float fastest, slowest;
};

constexpr EarTerms EarTable[] = {
    {{85, 70, 55, 40, 30}, 5, 12},
    {{95, 85, 70, 55, 45}, 3, 9},
    {{100, 95, 85, 75, 60}, 1.5, 5},
};

// Whoever wins meets better rivals, and whoever loses worse ones.
Ear DrawEar(const Career& career, Random& random) {
    constexpr int Beginners = 40, Regulars = 45, SharpFromStars = 5, PerWin = 10;
    bool meetsSharp = career.season.Stars() >= SharpFromStars;
    // At Form 0 this gives 40 percent beginners, 45 regulars and 15 sharp ones; without sharp ones
    // the range ends at 85. Each point of Form moves the roll by 10, so from 4 upwards no beginner
    // is left.
    int roll = random.Range(0, meetsSharp ? 100 : Beginners + Regulars) + PerWin * career.Form();
    if (roll < Beginners) return Ear::Beginner;
    return meetsSharp && roll >= Beginners + Regulars ? Ear::Sharp : Ear::Regular;
}

// Goes through the first forty-one people, who have names without a number, before one comes again.
int PersonOfRoom(int room) { return (5 + room * 17) % 41; }

} // namespace

Rival Rival::Draw(const Career& career, Random random) {
    constexpr int StarsApart = 3, FickleFromPlay = 3;
    int stars = career.season.Stars() + random.Range(-StarsApart, StarsApart + 1);
    Rival rival{.person = PersonOfRoom(career.rooms),
                .points = std::clamp(stars * PointsInAStar, FewestPoints, MostPoints),
                .confirmsAfter = random.Range(1.f, 5.f),
                .picksAfter = random.Range(3.f, 8.f),
                .fastest = 8,
                .slowest = 12,
                .isVirtual = true};
    // A first rival keeps the defaults for the rest: a Beginner's ear and Riff as its sprite.
    if (career.playNum == 0) return rival;

    rival.ear = DrawEar(career, random);
    rival.fastest = EarTable[int(rival.ear)].fastest;
    rival.slowest = EarTable[int(rival.ear)].slowest;
    rival.sprite = SpriteId(random.Range(1, SpriteCount + 1));
    rival.isVirtual = random.Chance(0.2);
    if (rival.isVirtual) return rival;

    bool fickle = career.playNum >= FickleFromPlay;
    rival.greets = random.Chance(0.6);
    rival.talks = random.Chance(0.25);
    rival.declines = fickle && random.Chance(0.1);
    rival.givesUp = fickle && random.Chance(0.05);
    return rival;
}

RivalsAnswer::RivalsAnswer(const Rival& rival, const Question& question, Random& random)
    : _seconds(random.Range(rival.fastest, rival.slowest)), _rightCard(question.rightCard) {
    constexpr int TriosHelp = 8;
    constexpr double Soonest = 0.5, Latest = 2;
    // Keeps the proportion: 8.5 seconds between 5 and 12 is halfway and becomes 1.25. The two
    // bounds must differ, or this divides by zero.
    _secondsAfterUser = std::lerp(Soonest, Latest, (_seconds - rival.fastest) / (rival.slowest - rival.fastest));
    bool hasTrio = rival.sprite == SpriteId::Trio;
    std::vector<int> wrongCards;
    for (int card = 1; card <= Question::CardCount; ++card)
        if (card != _rightCard && !(hasTrio && card == question.coveredCard)) wrongCards.push_back(card);
    _wrongCard = wrongCards[random.Range(0, int(wrongCards.size()))];

    // Difficulty 50 is the last column: a Beginner gets 30 percent there, and 38 with Trio.
    int chance = EarTable[int(rival.ear)].rightAt[DifficultyOf(question.kind) / 10 - 1] + (hasTrio ? TriosHelp : 0);
    auto miss = random.Chance(1.0 / 6) ? Answering::late : Answering::wrong;
    _byItself = random.Range(0, 100) < chance ? Answering::right : miss;
}

std::optional<int> RivalsAnswer::Card(Answering told, bool hurried) const {
    auto answering = told == Answering::usual ? _byItself : told;
    // Being told to be late holds even when hurried; a lateness of its own gives way to the wrong
    // card.
    if (answering == Answering::late && (told == Answering::late || !hurried)) return std::nullopt;
    return answering == Answering::right ? _rightCard : _wrongCard;
}

} // namespace StandIns::SongQuiz
