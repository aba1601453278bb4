#pragma once

// The game's texts that the code asks for, by what they say: Game::Text(LanguageKey::SeasonName, "2"). The layouts ask
// for the rest.
namespace Tovrin::LanguageKey {

inline constexpr int Ok = 15, Cancel = 14, Leave = 152, GotIt = 10;

// The home.
inline constexpr int HomeNotLoaded = 9, SeasonNotOpen = 116, SeasonHasEnded = 117, SeasonName = 120, DayAndHour = 121,
                     Later = 127, OutOfTickets = 128, SeasonIsOver = 131, SeasonBegins = 133;

// The guides.
inline constexpr int TapToFindRival = 146, TapToAccept = 147;

// Matching.
inline constexpr int StopLooking = 13, KeepLooking = 406, Stop = 407, RivalFound = 23, ConfirmYourDuel = 24,
                     ConfirmedCount = 25, NoTicketsLeft = 26, NoMatch = 29, NobodyIsFree = 195;

// The sprite pick.
inline constexpr int PickYourSprite = 30, Confirmed = 32, RivalIsPicking = 34;

// What becomes of a duel.
inline constexpr int Reconnected = 6, ConfirmLeaving = 54, DuelWithoutSeason = 140, RivalHasLeft = 141,
                     DuelIsOver = 142, NoVoiceRoom = 143, RankIsHighest = 137, RankIsLowest = 138;

// The board.
inline constexpr int RoundNumber = 361, ScoreForCorrect = 198, OptionIsWrong = 46, WaitingForRivalScore = 52,
                     WaitingForRivalAnswer = 53;
inline constexpr int Correct = 206, Wrong = 207, Perfect = 208, Combo = 216;
inline constexpr int NoviceAnswered = 211, EasyAnswered = 212, NormalAnswered = 213, DifficultAnswered = 214,
                     SuperHardAnswered = 215;

// The headings of the questions.
inline constexpr int NameSong = 36, NameByIntro = 37, NameByVoice = 38, NameByWords = 39, NameByTune = 40,
                     NameNextWords = 41, FinishRhyme = 42, NameTurnedSongs = 43, NameOverlaidSongs = 44,
                     NameByPictures = 210;

// The settings.
inline constexpr int MusicOn = 186, MusicOff = 187, SoundOn = 188, SoundOff = 189, VibrationOn = 190,
                     VibrationOff = 191;

} // namespace Tovrin::LanguageKey
