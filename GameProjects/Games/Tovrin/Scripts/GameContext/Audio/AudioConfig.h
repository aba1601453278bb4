#pragma once
#include "GameLauncher/Model/AudioConfig.h"
#include "Tovrin/Scripts/TovrinModule.h"
#include "engine/core/Enum.h"

namespace Tovrin {

// The groups that have a volume each. Music follows the player's music switch, all others the sound switch.
ENUM(EAudioType, NormalSound, DressUpSound, ElfSound, ElfSkillSound, QuestionSound, Music)

// The packaged sounds that the code names. The tables name the others: the sprites' voices and the square's loops.
ENUM(EAudioName, bgm, Normal_Click, Normal_CountdownTimer, Normal_CountdownOver, MatchingPage_Success,
     PickRolePage_Switch, GamePlayPage_RoundScoreAdd, GamePlayPage_HighStreakCorrectAnswer,
     GamePlayPage_LowStreakCorrectAnswer, GamePlayPage_CorrectAnswer, GamePlayPage_PerfectAnswer, GamePlayPage_TimeUp,
     GamePlayPage_WrongAnswer, GamePlayPage_BottomScoreAdd, GamePlayPage_AnswerReveal, GameResultPage_Defeat,
     GameResultPage_Draw, GameResultPage_Victory, RankingPage_AddScore, RankingPage_LoseScore,
     RankingPage_SeasonSettlement, RankingPage_Star, TwoSongsMix, EmojiSongGuess, OverlaySongsGuess, LyricsGuessSong,
     SongGuessTitle, SongGuessLyrics, IntroGuessSong, FirstWordLyrics, MelodyGuessSong, GamePlayPage_TotalScore_Add,
     MainMenuPage_Scene_Upgrade, Normal_Transition, PkPage_Success, RankingPage_BarFull_ScoreUp)

// A packaged sound, with the id under which the voice room plays it.
struct AudioData : LocalAudioData {
    int AudioId = 0;
    FIELDS_OF(LocalAudioData, AudioId)

    const std::string& GetAudioPath() const { return AudioPath; }
    EAudioType Type() const { return ParseEnum<EAudioType>(AudioType).value_or(EAudioType::NormalSound); }
    std::string ToString() const;
};

// The package's table "AudioConfig", and the sprites' voices, which need no rows there: each is a file that is named
// after the sprite's code, "TKL_pick".
struct AudioConfig {
    std::vector<AudioData> AudioNameToPathList;
    FIELDS(AudioNameToPathList)

    // Without rows, and logged, when the table is missing or unreadable.
    static AudioConfig Load();
    // Where the paths of the rows begin.
    static std::string Folder();

    // What has no language or is in the current one, else what is in the default language. Having to fall back on that
    // is logged, and so is finding nothing.
    const AudioData* Find(const std::string& audioName) const;
    std::vector<const AudioData*> SkillSounds(const std::string& elfCode) const;
};

} // namespace Tovrin
