#pragma once
#include "GameProjects/GameLauncher/LauncherModule.h"
#include "engine/core/Fields.h"
#include <string>
#include <vector>

namespace GameLauncher {

// A sound file that the host's player plays for us. Several entries may share a name, one for each language.
struct LocalAudioData {
    std::string AudioName;
    bool IsLanguage = false;
    // The name of the language's folder.
    std::string Language;
    std::string AudioPath;
    // Goes to the host's player with the file.
    std::string AudioType;
    FIELDS(AudioName, IsLanguage, Language, AudioPath, AudioType)

    // Also takes the language from a path such as "Audio/Languages/en/win.mp3". A file that lies directly in the
    // folder of languages has the empty one; any other path leaves Language as it is.
    void SetAudioPath(std::string audioPath);
    static bool IsLanguageAudio(std::string_view audioPath);
    const std::string& GetAudioPath() const { return AudioPath; }
    std::string ToString() const;
};

// The table "AudioConfig" of a game's package.
struct AudioConfig {
    std::vector<LocalAudioData> AudioNameToPathList;
    FIELDS(AudioNameToPathList)
};

} // namespace GameLauncher
