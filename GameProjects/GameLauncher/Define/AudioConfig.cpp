#include "GameProjects/GameLauncher/Define/AudioConfig.h"
#include "engine/core/EngineLog.h"

namespace GameLauncher {

namespace {
constexpr std::string_view _LANGUAGES_DIR_NAME = "/Languages/";
}

void LocalAudioData::SetAudioPath(std::string audioPath) {
    AudioPath = std::move(audioPath);
    IsLanguage = IsLanguageAudio(AudioPath);
    if (!IsLanguage) return;
    auto below = AudioPath.substr(AudioPath.find(_LANGUAGES_DIR_NAME) + _LANGUAGES_DIR_NAME.size());
    Language = below.contains('/') ? below.substr(0, below.find('/')) : "";
    EngineLog::Info(AudioPath + " Language:" + Language);
}

bool LocalAudioData::IsLanguageAudio(std::string_view audioPath) { return audioPath.contains(_LANGUAGES_DIR_NAME); }

std::string LocalAudioData::ToString() const {
    return "AudioName:" + AudioName + " AudioPath:" + AudioPath + " AudioType:" + AudioType;
}

} // namespace GameLauncher
