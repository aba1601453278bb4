#pragma once
#include "standins/games/zorvik/fight/rules/Marks.h"
#include "standins/songbook/Recipe.h"

// How the challenges of the four cards stand.
namespace StandIns::CatBand::Arena {

// A challenge of several tries, which ends as soon as it is decided.
struct Tries {
    int allowed = 1, needed = 1;
    int made = 0, good = 0;

    void Count(bool isGood) {
        ++made;
        good += isGood;
    }
    bool IsWon() const { return good >= needed; }
    bool IsDecided() const { return IsWon() || good + allowed - made < needed; }
};

// A sing card or a challenge card.
struct SnippetChallenge {
    struct Snippet {
        const Song* song;
        // As on the wire. It is made once, for a moon shuffles its words.
        Json record;
        bool sung = false;
    };

    // A challenge card's snippets go to whoever takes them.
    bool forBoth = false;
    std::vector<Snippet> snippets;
    Tries tries;
    // Of the takes so far, as on the wire.
    Json::Array results;
    // Of the take that runs, or of the last.
    const Song* song = nullptr;
    Seat singer = First;
    bool scored = false;

    std::vector<const Song*> SongsLeft() const {
        std::vector<const Song*> songs;
        for (auto& snippet : snippets)
            if (!snippet.sung) songs.push_back(snippet.song);
        return songs;
    }
};

// Numbered as on the wire.
ENUM(QuizCategory, guide, prelude, acapella, lyricAudio, ai, firstWord, fillBlank)

struct Question {
    static constexpr int AnswerCount = 4;

    QuizCategory category = QuizCategory::guide;
    // What the room plays.
    Recipe sound;
    std::vector<std::string> texts, answers;
    // The first answer is 1.
    int rightAnswer = 0;
};

struct QuizChallenge {
    Tries tries;
    // The one that is open, or the last. The first is 1.
    int number = 0;
    Question question;
};

struct SingerChallenge {
    struct Sung {
        const Song* song;
        Seat by;
    };

    int singer = 0, needed = 0;
    // The singer's that nobody has sung yet.
    std::vector<const Song*> songsLeft;
    std::vector<Sung> sung;
};

} // namespace StandIns::CatBand::Arena
