#pragma once
#include "standins/games/tovrin/rules/Career.h"
#include "standins/games/tovrin/rules/Questions.h"

namespace StandIns::SongQuiz {

ENUM(Ear, Beginner, Regular, Sharp)
// How a rival can be told to answer.
ENUM(Answering, usual, late, right, wrong)

// The other player of a duel, as far as it is drawn beforehand.
struct Rival {
    static constexpr int LeavesWhenBehindBy = 400;

    // A number for People.
    int person = 0;
    int points = FewestPoints;
    Ear ear = Ear::Beginner;
    SpriteId sprite = SpriteId::Riff;
    double confirmsAfter = 0, picksAfter = 0;
    // The time that it takes for an answer.
    float fastest = 0, slowest = 0;
    // A virtual user keeps silent and never leaves.
    bool isVirtual = false;
    bool greets = false, talks = false, declines = false, givesUp = false;
    Answering answering = Answering::usual;

    // The first of a career is slow, so that the guide's hand has time.
    static Rival Draw(const Career& career, Random random);
};

// What a rival will do with one question. Told otherwise, it still takes the same time.
class RivalsAnswer {
public:
    RivalsAnswer(const Rival& rival, const Question& question, Random& random);

    // The time by which it is scored.
    double Seconds() const { return _seconds; }
    // It keeps nobody waiting: once the user has answered, it does so after this time.
    double SecondsAfterUser() const { return _secondsAfterUser; }
    // None when it lets the time run out. Hurried by the user's answer it guesses instead, and wrongly.
    std::optional<int> Card(Answering told, bool hurried = false) const;

private:
    double _seconds, _secondsAfterUser;
    int _rightCard, _wrongCard;
    Answering _byItself;
};

} // namespace StandIns::SongQuiz
