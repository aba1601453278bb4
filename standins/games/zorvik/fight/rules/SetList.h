#pragma once
#include "standins/games/zorvik/fight/rules/Challenges.h"
#include "standins/songbook/Recordings.h"

namespace StandIns::CatBand::Arena {

// Makes the challenges from the songbook, in the user's language. They follow the boss's bar and the moon.
class SetList {
public:
    SetList(const Songbook& songbook, Recordings& recordings, std::string language)
        : _songbook(songbook), _recordings(recordings), _language(std::move(language)) {}

    SnippetChallenge Snippets(Battle& battle, bool forBoth) const;
    QuizChallenge Quiz(const Battle& battle) const;
    Question NextQuestion(Battle& battle) const;
    SingerChallenge DrawSinger(Battle& battle) const;

    // A snippet and its rule as on the wire, as it is without a moon. Its `midi` is for the song pad:
    //     {"hintMs": 1000, "notes": [{"pitch": 60, "ms": 500, "word": "Lit"}, …]}
    Json PlainSnippet(const Song& song, int hintMs) const;
    std::string Title(const Song& song) const { return Written(song.title.In(WordsIn())); }
    // The voice alone, as a partner is heard.
    static Recipe Solo(const Song& song) { return {.take = {song.id}}; }

private:
    Json Snippet(const Song& song, const std::string& rule, std::string lyric, Json midi) const;
    Json MoonlitSnippet(const Song& song, int hintMs, const Moon& moon, Random& random) const;
    Json Midi(const Song& song, int hintMs, bool withWords) const;
    // The right one comes first.
    std::vector<std::string> Answers(QuizCategory category, const Song& song, const Tally& asked, Random& random) const;
    Tongue WordsIn() const { return TongueFor(_language); }
    std::string Written(const std::string& text) const;

    const Songbook& _songbook;
    Recordings& _recordings;
    std::string _language;
};

} // namespace StandIns::CatBand::Arena
