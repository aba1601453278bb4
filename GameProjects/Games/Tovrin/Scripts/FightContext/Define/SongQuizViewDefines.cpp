/*
 * Holds the colours, image names, headings and jingles that the quiz board looks up. Heading and
 * jingle come from one table, searched from the top by kind of question, so that text and sound
 * stay together.
 */
#include "Tovrin/Scripts/FightContext/Define/SongQuizViewDefines.h"
#include "Tovrin/Scripts/GameContext/Game.h"

namespace Tovrin {

namespace SongQuizViewDefines {
namespace {

struct Category {
    EnumCategoryType type;
    int heading;
    EAudioName jingle;
};

// Has a row for each member of EnumCategoryType. A kind that is added to the enum without a row
// here still compiles, but gets the two fallbacks below.
constexpr Category Categories[] = {
    {EnumCategoryType::guide, LanguageKey::NameSong, EAudioName::SongGuessTitle},
    {EnumCategoryType::prelude, LanguageKey::NameByIntro, EAudioName::IntroGuessSong},
    {EnumCategoryType::acapella, LanguageKey::NameByVoice, EAudioName::SongGuessTitle},
    {EnumCategoryType::lyricAudio, LanguageKey::NameByWords, EAudioName::LyricsGuessSong},
    {EnumCategoryType::ai, LanguageKey::NameByTune, EAudioName::MelodyGuessSong},
    {EnumCategoryType::firstWord, LanguageKey::NameNextWords, EAudioName::FirstWordLyrics},
    {EnumCategoryType::fillBlank, LanguageKey::FinishRhyme, EAudioName::SongGuessLyrics},
    {EnumCategoryType::parody, LanguageKey::NameTurnedSongs, EAudioName::TwoSongsMix},
    {EnumCategoryType::overlapped, LanguageKey::NameOverlaidSongs, EAudioName::OverlaySongsGuess},
    {EnumCategoryType::emoji, LanguageKey::NameByPictures, EAudioName::EmojiSongGuess},
};

} // namespace

// Both texts are constants in a form that Parse can read, so its result is used without a test.
Color GetScoreTextColor(bool isGreenOrRed) { return *Color::Parse(isGreenOrRed ? "#40A96F" : "#DB694F"); }

std::string GetElfImageName(const std::string& elfCode) { return "pelorin_playing_img_elf_" + elfCode + "@2x"; }

std::string Language::GetCategoryTypeLanguage(EnumCategoryType category) {
    for (auto& known : Categories)
        if (known.type == category) return Game::Text(known.heading);
    // Shown on the board in place of a heading, so that a missing row is noticed.
    return "[题型多语言缺失]";
}

EAudioName Audio::GetAudioName(EnumCategoryType category) {
    for (auto& known : Categories)
        if (known.type == category) return known.jingle;
    // A kind without a row is still announced, with the jingle that guide and acapella use.
    return EAudioName::SongGuessTitle;
}

} // namespace SongQuizViewDefines

} // namespace Tovrin
