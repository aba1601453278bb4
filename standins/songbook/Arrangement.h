#pragma once
#include "engine/assets/packing/Score.h"
#include "standins/songbook/Recipe.h"
#include "standins/songbook/Singer.h"
#include "standins/songbook/Songbook.h"
#include "standins/songbook/Timing.h"

namespace StandIns {

// A recipe laid out in time: which beats of which song sound when, and who has the tune.
// Any thread may use it, also when the songbook is gone.
class Arrangement {
public:
    // Raises an Error for a song, line or singer that does not exist, and for a recipe in which nothing would sound.
    Arrangement(const Recipe& recipe, const Songbook& songbook);

    Timing Times() const;
    // For the synthesiser. The band's tracks have the names of their instruments, and the tune's have none.
    Score Write() const;

private:
    struct Passage {
        std::shared_ptr<const Song> song;
        // The song's beats, and the recording's beat at which the first of them sounds.
        double from, to, at = 0;
        // Semitones into the first song's key, and further into the lead's octave.
        int transpose = 0, octaves = 0;
        // Who has the tune: one of these.
        const Singer* singer = nullptr;
        std::string_view instrument;
        float pan = 0;
        bool spoken = false, isIntro = false;

        std::vector<SongNote> Notes() const;
        double End() const { return at + to - from; }
        Instrument Lead(char vowel, float pitch) const;
    };

    Passage PassageOf(const Take& take, const Song& song) const;
    Passage Intro() const;
    void Append(Passage passage);
    void LayOver(Passage passage);

    double Seconds(const Passage& passage, double beat) const;
    double SoundingSeconds(const Passage& passage, const SongNote& note, const SongNote* next) const;
    void AddTune(Score& score, const Passage& passage) const;
    void AddBand(Score& score, const Passage& passage) const;

    Recipe _recipe;
    std::shared_ptr<const Song> _song;
    // The passages follow each other, and the band plays with them.
    std::vector<Passage> _passages;
    std::optional<Passage> _over;
};

} // namespace StandIns
