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

constexpr Category Categories[] = {
    {EnumCategoryType::guide, 36, EAudioName::SongGuessTitle},
    {EnumCategoryType::prelude, 37, EAudioName::IntroGuessSong},
    {EnumCategoryType::acapella, 38, EAudioName::SongGuessTitle},
    {EnumCategoryType::lyricAudio, 39, EAudioName::LyricsGuessSong},
    {EnumCategoryType::ai, 40, EAudioName::MelodyGuessSong},
    {EnumCategoryType::firstWord, 41, EAudioName::FirstWordLyrics},
    {EnumCategoryType::fillBlank, 42, EAudioName::SongGuessLyrics},
    {EnumCategoryType::parody, 43, EAudioName::TwoSongsMix},
    {EnumCategoryType::overlapped, 44, EAudioName::OverlaySongsGuess},
    {EnumCategoryType::emoji, 210, EAudioName::EmojiSongGuess},
};

} // namespace

Color GetScoreTextColor(bool isGreenOrRed) { return *Color::Parse(isGreenOrRed ? "#40A96F" : "#DB694F"); }

std::string GetElfImageName(const std::string& elfCode) { return "pelorin_playing_img_elf_" + elfCode + "@2x"; }

std::string Language::GetCategoryTypeLanguage(EnumCategoryType category) {
    for (auto& known : Categories)
        if (known.type == category) return Game::Text(known.heading);
    return "[题型多语言缺失]";
}

EAudioName Audio::GetAudioName(EnumCategoryType category) {
    for (auto& known : Categories)
        if (known.type == category) return known.jingle;
    return EAudioName::SongGuessTitle;
}

} // namespace SongQuizViewDefines

} // namespace Tovrin
