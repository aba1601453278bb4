/*
 * Derives words, tiles and the rhyme puzzle from syllables that are stored note by note.
 * SyllablesByWord is the base: it drops held notes and groups the syllables that a hyphen links,
 * and Text, Words and Tiles each join or clean these groups in their own way. Gap builds on the
 * Text and Words of the first two lines.
 */
#include "standins/songbook/Song.h"
#include "engine/core/Strings.h"

namespace StandIns {
namespace {

constexpr size_t LongestWholeWord = 5;

// "Morn-" gives "morn-", and "ing," gives "ing".
std::string Bare(std::string syllable) {
    // The hyphen stays, since tiles show it where a word is broken; Whole removes it from unbroken
    // ones.
    std::erase_if(syllable, [](char c) { return std::string_view(",.:;!?").contains(c); });
    return syllable == "I" || syllable.starts_with("I'") ? syllable : ToLower(syllable);
}

std::vector<std::vector<std::string>> SyllablesByWord(const SongLine& line, Tongue tongue) {
    std::vector<std::vector<std::string>> words;
    for (auto& note : line.notes) {
        auto& syllable = note.syllable.In(tongue);
        if (syllable.empty()) continue;
        // A hyphen at the end of the syllable before means that the word goes on: "Morn-" and
        // "ing," land in one group.
        if (words.empty() || !words.back().back().ends_with('-')) words.emplace_back();
        words.back().push_back(syllable);
    }
    return words;
}

std::string Whole(const std::vector<std::string>& syllables) { return ReplaceAll(Join(syllables, ""), "-", ""); }

} // namespace

std::string SongLine::Text(Tongue tongue) const {
    std::vector<std::string> words;
    for (auto& syllables : SyllablesByWord(*this, tongue)) words.push_back(Whole(syllables));
    return Join(words, tongue == Tongue::Chinese ? "" : " ");
}

std::vector<std::string> SongLine::Words(Tongue tongue) const {
    std::vector<std::string> words;
    for (auto& syllables : SyllablesByWord(*this, tongue)) words.push_back(Bare(Whole(syllables)));
    return words;
}

std::vector<std::string> SongLine::Tiles(Tongue tongue) const {
    std::vector<std::string> tiles;
    for (auto& syllables : SyllablesByWord(*this, tongue)) {
        // Counts bytes: a Chinese character has three in UTF-8, and so passes as a whole word.
        if (auto word = Bare(Whole(syllables)); word.size() <= LongestWholeWord)
            tiles.push_back(word);
        else
            for (auto& syllable : syllables) tiles.push_back(Bare(syllable));
    }
    return tiles;
}

std::vector<SongNote> Song::Notes(int firstLine, int lineCount) const {
    std::vector<SongNote> notes;
    // at() throws for a line that the song lacks.
    for (int line = firstLine; line < firstLine + lineCount; ++line)
        notes.insert(notes.end(), lines.at(line).notes.begin(), lines.at(line).notes.end());
    return notes;
}

RhymeGap Song::Gap(Tongue tongue) const {
    auto words = lines[1].Words(tongue);
    auto answer = tongue == Tongue::Chinese ? words.end()[-2] + words.back() : words.back();
    auto text = lines[1].Text(tongue);
    // Cuts at the answer's last occurrence, so an earlier use of the same word stays. Both sides
    // go into small letters, as the answer has lost its capitals but the text has not.
    return {lines[0].Text(tongue), text.substr(0, ToLower(text).rfind(ToLower(answer))) + "____", answer};
}

} // namespace StandIns
