#pragma once
#include "engine/io/Random.h"
#include "standins/songbook/Recipe.h"
#include "standins/songbook/Songbook.h"

namespace StandIns::SongQuiz {

// Named as on the wire, and by rising difficulty.
ENUM(QuestionKind, guide, acapella, emoji, prelude, ai, fillBlank, firstWord, parody, lyricAudio, overlapped)

// 10 to 50.
int DifficultyOf(QuestionKind kind);

// What a career remembers of a question.
struct AskedQuestion {
    QuestionKind kind = QuestionKind::guide;
    // By id.
    std::vector<int> songs;
    FIELDS(kind, songs)
};

struct Question {
    static constexpr int CardCount = 4;

    QuestionKind kind;
    // The song that is asked for, or both.
    std::vector<const Song*> songs;
    // A riddle has no sound but the names of three pictures; a rhyme has its words too.
    std::optional<Recipe> sound;
    std::vector<std::string> pictures;
    std::string words;
    // A card has one line or two. Their ids count from 1.
    std::vector<std::string> cards;
    int rightCard = 1;
    // The wrong card that Trio covers.
    int coveredCard = 0;

    // What is played with the answer, for each song.
    std::vector<Recipe> Reveals() const;
};

// Makes the questions of one duel, in which no song comes twice while there is another that fits.
class QuestionSetter {
public:
    // The language is a request's, and `asked` are earlier duels' questions, the newest last. The last duel's songs are
    // taken only when there are no others, and a question comes again when all others of its kind have been asked.
    QuestionSetter(const Songbook& songbook, std::string language, std::vector<AskedQuestion> asked, Random random);

    // The guide's, and seven other kinds by rising difficulty.
    std::vector<Question> WholeDuel();
    // Just these, the right card always first.
    std::vector<Question> ToOrder(const std::vector<QuestionKind>& kinds);
    // With the ones made here, for the next duel's setter; those of more than ten duels ago are forgotten.
    std::vector<AskedQuestion> Asked() const;

private:
    using Songs = std::vector<const Song*>;

    Songs TakeSongs(QuestionKind kind);
    // All but its kind and its songs, the right card first. In the order in which they are played.
    void Write(Question& question);
    std::vector<Songs> Candidates(QuestionKind kind) const;
    int Staleness(const AskedQuestion& question) const;
    // The right one first.
    std::vector<std::string> Cards(QuestionKind kind, const Songs& songs);
    Songs OtherSongs(const Songs& songs);
    std::string Opening(const Song& song) const;
    void Shuffle(Question& question);
    // The songbook's Chinese is simplified.
    std::string Written(const std::string& text) const;

    const Songbook& _songbook;
    std::string _language;
    Tongue _tongue;
    // Earlier duels' questions, and behind them this one's.
    std::vector<AskedQuestion> _asked;
    const int _askedEarlier;
    Songs _answers;
    Random _random;
};

} // namespace StandIns::SongQuiz
