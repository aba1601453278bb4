#pragma once

namespace Quillmarsh {

// The game's texts that the code asks for, by what they say: Game::Text(LanguageKey::LevelNumber, 4). The
// layouts ask for the rest.
namespace LanguageKey {

// The props and the postcard, and what the props do.
inline constexpr int Marker = 22, Magnifier = 24, MagnifierDoes = 25, Broom = 26, Gramophone = 28, GramophoneDoes = 29,
                     Frost = 30, FrostDoes = 31, NewSong = 59, NewSongDoes = 60, Postcard = 80;

// The home and its styles.
inline constexpr int LevelNumber = 2, New = 3, ChangeStyle = 5, StylePassed = 9, PassesNeeded = 45, StyleLocked = 46,
                     PickStyle = 58;

// Each level begins with the next of these tips.
inline constexpr int FirstStartTip = 317, StartTips = 7;

// Energy, acorns and tasks.
inline constexpr int NextPointIn = 1, EnergyBackIn = 49, EnergyIsFull = 50, EnergyIsUnlimited = 52, Minutes = 61,
                     Hours = 62, DailyTasks = 93, TasksGiveAcorns = 103, TooFewAcorns = 110;

// A level.
inline constexpr int TimeIsUp = 37, UnlockLevel = 7, PropLocked = 10, PropUnlocked = 11, TooFast = 63,
                     PropForbidden = 85, PropNotNeeded = 107, SongNotChanged = 94, FinishLevelFirst = 100,
                     AddedSeconds = 280;

// Postcards.
inline constexpr int SeePostcard = 72, SeeSeries = 73, SendPostcard = 74, Somewhere = 90, AFriend = 91, SomeDay = 92,
                     PictureSaved = 386, PictureNotSaved = 387;

// What was won.
inline constexpr int WonEnergy = 340, WonPostcard = 341, WonItems = 342, TapToOpen = 343, TapToContinue = 220;

// Settings, and leaving the game.
inline constexpr int SoundOn = 13, SoundOff = 14, VibrationOn = 15, VibrationOff = 16, Leave = 17, Stay = 106;

} // namespace LanguageKey

} // namespace Quillmarsh
