/*
 * Builds ready-made recipes by naming just the fields that matter to each; what is left out, such
 * as a snippet's two lines, comes from the defaults in Recipe.h.
 */
#include "standins/songbook/Recipe.h"
#include "standins/songbook/Singer.h"

namespace StandIns {

Recipe Recipe::WholeSong(const Song& song, Flavour band) {
    return {.take = {.song = song.id, .lines = Song::LineCount}, .band = band, .introBars = WholeIntro};
}

Recipe Recipe::Snippet(const Song& song) { return {.take = {song.id}, .band = song.flavour}; }

Recipe Recipe::OneIntoAnother(const Song& first, const Song& second) {
    // Singer 0 would mean the second song's own, so the first one's is named.
    return {.take = {.song = first.id, .lines = 1},
            .then = Take{.song = second.id, .lines = 1, .singer = first.singer},
            .band = first.flavour};
}

Recipe Recipe::TwoAtOnce(const Song& high, const Song& low) {
    return {.take = {.song = high.id, .singer = Singer::Highest},
            .over = Take{.song = low.id, .singer = Singer::Lowest}};
}

} // namespace StandIns
