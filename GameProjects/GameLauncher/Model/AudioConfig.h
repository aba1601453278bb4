#pragma once
#include "GameLauncher/LauncherModule.h"
#include "engine/core/Fields.h"
#include <string>
#include <vector>

namespace GameLauncher {

// One of a game's own sound files. Several may share a name, one for each language.
struct LocalAudioData {
    std::string AudioName;
    bool IsLanguage = false;
    std::string Language;
    // Below the folder of the game's package, with a slash in front.
    std::string AudioPath;
    // "Bgm", "Sound", or any other that the game sets a volume for.
    std::string AudioType;
    FIELDS(AudioName, IsLanguage, Language, AudioPath, AudioType)

    // A file in ".../Languages/ja/" is the Japanese one.
    void SetAudioPath(std::string audioPath);
    static bool IsLanguageAudio(std::string_view audioPath);
    std::string ToString() const;
};

// The table "AudioConfig" of a game's package: which name stands for which file.
struct AudioConfig {
    std::vector<LocalAudioData> AudioNameToPathList;
    FIELDS(AudioNameToPathList)

    // From the running game's packages; an entry that names no language gets that of its path.
    // Empty, and logged, when the table is missing or unreadable.
    static AudioConfig Load();
};

} // namespace GameLauncher
