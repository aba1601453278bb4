#pragma once
#include "engine/core/Fields.h"
#include "standins/songbook/Song.h"

namespace StandIns {

// Who has the tune. Speaker is the singer, with the steps of pitch shrunk to a third and the notes cut short.
ENUM(Lead, Singer, Speaker, Piano, Chip)

// Some lines of one song.
struct Take {
    int song = 0;
    // The first line is 0. Without any lines a recording is its intro alone.
    int firstLine = 0, lines = Song::SnippetLines;
    // It breaks off after so many notes, unless this is 0.
    int notes = 0;
    Lead lead = Lead::Singer;
    // 0 is the song's own.
    int singer = 0;
    FIELDS(song, firstLine, lines, notes, lead, singer)
};

// All that decides how a recording sounds.
//     Recipe voiceAlone{.take = {song.id}};
//     Recipe robot{.take = {.song = song.id, .firstLine = 2, .lead = Lead::Chip}, .transpose = 7, .speed = 1.25};
//     Recipe prelude{.take = {.song = song.id, .lines = 0}, .band = song.flavour, .introBars = 2};
struct Recipe {
    static constexpr int WholeIntro = 2;

    Take take;
    // Other songs, in the key and tempo of the first: one that follows it, and one that sounds with it. The two that
    // sound together stand left and right, and should share a metre.
    std::optional<Take> then, over;
    std::optional<Flavour> band;
    // The last so many bars of the intro, in which an instrument quotes the opening.
    int introBars = 0;
    // In semitones.
    int transpose = 0;
    double speed = 1;
    FIELDS(take, then, over, band, introBars, transpose, speed)

    // The intro and all lines, sung with the band.
    static Recipe WholeSong(const Song& song, Flavour band);
    // The first two lines, sung with the song's own band.
    static Recipe Snippet(const Song& song);
    // The first line of each, by the first one's singer.
    static Recipe OneIntoAnother(const Song& first, const Song& second);
    // Both snippets without a band: by the highest singer on the left, and the lowest on the right.
    static Recipe TwoAtOnce(const Song& high, const Song& low);
};

} // namespace StandIns
